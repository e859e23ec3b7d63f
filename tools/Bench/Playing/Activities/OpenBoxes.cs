/*
 * Handles the box animation when it is the current panel: waits or taps until the show has ended,
 * then reads the rewards and closes the panel.
 */
using Game;

namespace Bench;

/// <summary>Sees a box through: he watches one, hurries the next by taps, and skips the third.</summary>
internal sealed class OpenBoxes(Player player) : Activity(player)
{
    private const double Patience = 40;
    private int _boxes;

    public override Priority Priority => Priority.Prompt;

    public override bool TryDo()
    {
        if (ViewHolder.CurrentPanel is not LootboxOpenAnimationView panel)
            return false;
        // Boxes 0, 3, 6 are watched, 1, 4, 7 tapped through and 2, 5, 8 skipped.
        int manner = _boxes++ % 3;
        for (double end = Log.Time + Patience; panel is { Activated: true, ShowEnded: false } && Log.Time < end; )
        {
            Finger.Wait(0.7);
            if (manner == 1)
                Finger.Touch(panel.SkipStageFullscreenButton.Node);
            else if (manner == 2)
                Finger.Touch(panel.SkipButton.Node);
        }
        Finger.Wait(0.8);
        // The panel can be gone by now, and then there is no list to read or close.
        if (!panel.Activated)
            return true;
        Player.Read(panel);
        if (Finger.Touch(panel.CloseButton!.Node))
            Log.Note("opened a box");
        else
        {
            Log.Blame("A box never came to its list of rewards.");
            // Closed by code, or the panel would stay in front and hold him here.
            panel.Close();
        }
        Finger.Wait(0.5);
        return true;
    }
}
