/*
 * Presses the campaign's button when it has a box to give or when a video is worthwhile, then
 * waits for the game to show the effect. Which effect counts depends on what the button offered
 * before the press.
 */
using Game;

namespace Bench;

/// <summary>Keeps the campaign running, watches enough for the day's box, and claims it.</summary>
internal sealed class RunCampaign(Player player) : Activity(player)
{
    private const float ExtendsBelow = 60; // seconds

    public override Priority Priority => Priority.Collect;

    public override bool TryDo()
    {
        if (
            IsResting
            || Player.Awaits(TutorialStep.Ads)
            || ViewHolder.GetView<OpenADCampaignButton>() is not { } button
        )
            return false;
        var campaign = Get<IADCampaign>();
        // A box is claimed in any case. Only the part after the \"or\" depends on whether he takes
        // video offers: time is short, or the watch reward is showing.
        bool isWanted =
            button.ClaimsReward
            || Player.TakesVideoOffers
                && (campaign.RemainingActiveTimer < ExtendsBelow || button.RewardWatchBlock!.ActiveInTree);
        if (!isWanted || !Finger.Sees(button.Node))
            return false;
        // Both are read before the touch, because the touch changes them.
        bool claims = button.ClaimsReward;
        int before = campaign.TotalActivationCount;
        Finger.Touch(button.Node);
        if (Finger.Until(() => claims ? !button.ClaimsReward : campaign.TotalActivationCount > before, 20))
            Log.Note(claims ? "claimed the campaign's box" : "extended the campaign");
        else if (ViewHolder.CurrentPanel is null) // else a window came before the press
        {
            Log.Blame("The campaign's button was pressed and brought nothing.");
            Rest();
        }
        Finger.Wait(1);
        return true;
    }
}
