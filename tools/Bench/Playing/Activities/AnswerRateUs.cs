/*
 * Answers the rating window while it is the current panel: first the like button, if the review
 * content is shown, then the rating. Both go through Press, and when that fails TryDo still
 * returns true, because he has spent time on it.
 */
using Engine;
using Game;

namespace Bench;

/// <summary>Says that he likes the game, and rates it.</summary>
internal sealed class AnswerRateUs(Player player) : Activity(player)
{
    public override Priority Priority => Priority.Prompt;

    public override bool TryDo()
    {
        if (ViewHolder.CurrentPanel is not RateUsPanel window)
            return false;
        Finger.Wait(1);
        if (window.ReviewContent.Active && !Press(window, window.LikeButton))
            return true;
        if (!Press(window, window.RateUsButton))
            return true;
        if (Finger.Until(() => !window.Activated, 1))
            Log.Note("rated the game");
        else
            Log.Blame("The game was rated and the question is still there.");
        return true;
    }

    /// <summary>Waits for a reward that may still lie over the window.</summary>
    private bool Press(RateUsPanel window, Button button)
    {
        // When the ten seconds run out with the window still in front, the press is tried all the
        // same, and its failure is what gets blamed.
        Finger.Until(() => Finger.Sees(button.Node) || ViewHolder.CurrentPanel != window, 10);
        if (ViewHolder.CurrentPanel != window)
            return false;
        Player.Read(window);
        if (Finger.Press(button.Node))
            return true;
        Log.Blame($"{Finger.Name(button.Node)} can't be reached.");
        // With the window closed, the next TryDo doesn't meet the same button again.
        Player.Close(window);
        return false;
    }
}
