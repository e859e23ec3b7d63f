/*
 * Make hangs a percentage text, a check mark and an exclamation mark on an existing round button,
 * then hands all parts to a new OpenOrdersPanelButton. Each entry of States ties one state to the
 * face sprite, the nodes that belong to it and, for two of them, the clip that calls the player.
 * The buttons share the one Moods machine, but each call of Make adds its own StatePlayer to the
 * icon.
 */
using Engine;
using Game;

namespace Content;

/// <summary>
/// The button of the order storage on the main screen: how long until clients come, how full their truck is, or a nod
/// when the player is wanted.
/// </summary>
internal static class OrdersButton
{
    /// <summary>
    /// The sine makes one full turn in the first 0.4 of 1.6 seconds: the icon swells to 1.09 at
    /// 0.1, shrinks to 0.91 at 0.3, then rests at 1 until the loop restarts. Idle writes 1 too, or
    /// a swing cut short would leave the icon at an odd size.
    /// </summary>
    private static readonly StateMachine Moods = new StateMachine()
        .State("Idle", new Clip("idle", 0, static (body, _) => Scale(body, 1)))
        .State(
            "Call",
            new Clip(
                "call",
                1.6f,
                static (body, t) => Scale(body, t < 0.4f ? 1 + 0.09f * MathF.Sin(t / 0.4f * MathF.Tau) : 1),
                loop: true
            )
        );

    public static OpenPanelButton Make(RoundParts at)
    {
        var body = at.Button.Face!.Node;
        // The percentage goes into the same pill as the time, so a state has to list the pill
        // together with just one of the two texts.
        var pill = (Rect)at.Time.Node.Parent!;
        pill.Offset = new(0, 34); // above the button's name
        var percent = Kit.Text(Kit.Fill("Percent", pill, 8, 8), TextStyle.Small, Colours.PlumRim);
        var done = Kit.Box("Done", body, Kit.TopRight, 8, 8, 68, 68);
        Kit.Icon(done, "Icons/check");
        var full = Kit.Box("Full", body, Kit.TopLeft, -6, 6, 60, 60);
        Kit.Icon(full, "Icons/exclamation");
        // No state lists this mark, so it is hidden here and handed over on its own as
        // OverflowBackgroundOverride.
        full.Active = false;
        var face = at.Button.Face.Sprite;
        return new OpenOrdersPanelButton
        {
            Indication = at.Dot,
            Icon = at.Icon,
            Background = at.Button.Face,
            CooldownText = at.Time,
            ProgressText = percent,
            OverflowBackgroundOverride = full,
            Animator = at.Icon.Node.Add(new StatePlayer { Machine = Moods }),
            States =
            [
                new(OpenOrdersPanelButtonState.None, face, []),
                new(OpenOrdersPanelButtonState.OrdersAvailable, face, [at.Dot], "Call"),
                new(OpenOrdersPanelButtonState.OrdersCooldown, face, [pill, at.Time.Node]),
                new(OpenOrdersPanelButtonState.OrderInProgress, face, [pill, percent.Node]),
                new(OpenOrdersPanelButtonState.OrderCompleted, face, [done], "Call"),
            ],
        };
    }

    private static void Scale(Node body, float by) => body.LocalScale = new(by);
}
