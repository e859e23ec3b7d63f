/*
 * Builds the layer that points at things during lessons: a shield, a tap panel, a glowing frame
 * and a hand that presses in a loop. Build puts the nodes together and gives them to the view,
 * which it returns. Press is the loop's pose for a moment between 0 and 1, and moves only the
 * picture and the ring. The shield, the panel, the frame and the hand all start inactive.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The hand that shows what to press, and the rings that spread from its fingertip.</summary>
internal static class TutorialPointer
{
    private const float PressSeconds = 1.1f;
    private const float RingSide = 230;

    /// <summary>How far the hand draws back between two presses.</summary>
    private const float Swing = 26;

    public static void Add() => Gallery.Add("Tutorial/Hand", (screen, _) => Sample(screen));

    /// <summary>The shield goes behind what the layer holds already, the hand in front of it.</summary>
    public static TutorialIndicatorsView Build(Rect layer)
    {
        var shield = Catcher("Shield", layer);
        shield.Index = 0;
        var root = Kit.Fill("Indicators", layer);
        var tapPanel = Catcher("TapPanel", root);
        var effect = new Rect("Effect", root) { Active = false };
        Kit.Icon(Kit.Fill("Glow", effect, -40, -40, -40, -40), "Kit/GoldFrame");

        var pointer = new Rect("Hand", root) { Active = false };
        pointer.Add(new Image());
        // Made before the hand, so that the hand is drawn over it.
        var ring = Kit.Icon(Kit.Box("Ring", pointer, Kit.Middle, 0, 0, RingSide, RingSide), "Kit/Ripple");
        // Pivots on its top right corner, so a turn swings the hand about that corner and leaves
        // the corner where it is.
        var hand = new Rect("Turn", pointer) { Pivot = Kit.TopRight, Extra = new(200) };
        // A node of its own for the clip to move. The view holds the parent, so turning the hand
        // and pressing with it do not overwrite each other.
        var picture = Kit.Fill("Picture", hand);
        Kit.Icon(picture, "Kit/Hand");
        var press = new Clip("press", PressSeconds, (_, t) => Press(picture, ring, t), loop: true);
        pointer.Add(new StatePlayer { Machine = new StateMachine().State("Press", press) });
        return root.Add(
            new TutorialIndicatorsView
            {
                Shield = shield,
                TutorialTapPanel = tapPanel.Add(new TutorialTapPanel()),
                Root = pointer,
                Hand = hand,
                Effect = effect,
                ClickButton = pointer.Add(new Button()),
                PointerEventsDetector = pointer.Add(new TutorialPointerEventsDetector()),
            }
        );
    }

    /// <summary>
    /// A full-size image that starts switched off. The shield and the tap panel are both made this
    /// way, so a change here reaches both.
    /// </summary>
    private static Rect Catcher(string name, Rect parent)
    {
        var catcher = Kit.Fill(name, parent);
        catcher.Active = false;
        catcher.Add(new Image());
        return catcher;
    }

    /// <summary>At 0 the finger touches down.</summary>
    private static void Press(Rect hand, Image ring, float t)
    {
        // Rises from 0 to 1 at half time and falls back to 0, so the loop closes without a jump.
        // At 0.5 the hand is 26 back on both axes and 1.08 times its size.
        float away = MathF.Sin(t * MathF.PI);
        hand.Offset = new(-Swing * away);
        hand.LocalScale = new(1 + 0.08f * away);
        // Grows from 0.3 of its size to all of it, which is 69 to 230 across, quickly at first and
        // then slower.
        ring.Node.LocalScale = new(0.3f + 0.7f * Ease.OutQuad(t));
        // Opaque for the first half, then fading: 0.5 at three quarters and 0 at the end. The ring
        // is thus invisible when it snaps back to its small size.
        ring.Colour = Colour.Hex(0xFFFFFF, Math.Min(1, 2 * (1 - t)));
    }

    private static void Sample(Rect screen)
    {
        // The screen has to be there first, because the hand is shown on the orders button that is
        // looked up in it below.
        Gallery.Put("Hud/Screen", screen, screen);
        var pointer = new Template<TutorialIndicatorsView>(() => Build(Kit.Fill("Pointer", screen))).Make(screen);
        pointer.ShowTutorialHand(
            screen.GetBelow<OpenOrdersPanelButton>()!.Rect!,
            TutorialIndicatorsView.FromBottomLeftCornerAngle
        );
    }
}
