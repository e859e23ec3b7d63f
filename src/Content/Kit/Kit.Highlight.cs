using Engine;
using Game;

namespace Content;

/// <summary>The light that a lesson puts on what it talks about.</summary>
public static partial class Kit
{
    private const float HighlightSeconds = 2.4f;

    private static readonly StateMachine Glowing = new StateMachine()
        .State("Off", new Clip("off", 0, static (glow, _) => Glow(glow, 0)))
        .State("On", new Clip("on", 0.8f, static (glow, t) => Glow(glow, MathF.Sin(t * MathF.PI)), loop: true))
        .On("On", "On")
        .On("Off", "Off");

    /// <summary>A frame of light round the box, unseen until a lesson starts it. Add it last, so that it lies in front.</summary>
    public static TutorialUIAnimation Highlight(Rect on, float beyond = 40)
    {
        var glow = Fill("Highlight", on, -beyond, -beyond, -beyond, -beyond);
        Icon(glow, "Kit/GoldFrame", 0xFFFFFF, 0);
        return on.Add(
            new TutorialUIAnimation
            {
                Animator = glow.Add(new StatePlayer { Machine = Glowing }),
                OnTrigger = "On",
                OffTrigger = "Off",
                OnDuration = HighlightSeconds,
            }
        );
    }

    private static void Glow(Node glow, float strength)
    {
        glow.Get<Image>()!.Colour = Colour.Hex(0xFFFFFF, Math.Min(1, 2 * strength));
        glow.LocalScale = new(1 + 0.04f * strength);
    }
}
