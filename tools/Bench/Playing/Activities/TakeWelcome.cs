/*
 * Claims the welcome dialog's coins, by the doubling button if the player takes video offers, and
 * checks that they arrive.
 */
using Game;

namespace Bench;

/// <summary>Takes what the firm earned while he was away.</summary>
internal sealed class TakeWelcome(Player player) : Activity(player)
{
    public override Priority Priority => Priority.Prompt;

    public override bool TryDo()
    {
        if (ViewHolder.CurrentPanel is not WelcomeDialogPanel dialog)
            return false;

        Finger.Wait(0.7);
        Player.Read(dialog);
        double before = Get<ISoftCurrency>().SoftAmount;
        if (!Finger.Touch(Player.TakesVideoOffers ? dialog.Multiply2Button.Node : dialog.ClaimButton.Node))
            return false;

        // Both must hold within the 5 seconds: the dialog has gone and the balance exceeds the one
        // read before the touch.
        if (Finger.Until(() => !dialog.Activated && Get<ISoftCurrency>().SoftAmount > before, 5))
            Log.Note("was welcomed back");
        else
            Log.Blame("The welcome was claimed and brought no coins.");
        return true;
    }
}
