using Engine;
using Game;

namespace Bench;

/// <summary>Follows the dot on the pass's button: first the missions, day by day, then one reward of the track.</summary>
internal sealed class FollowPass(Player player) : Activity(player)
{
    public override Priority Priority => Priority.Collect;

    /// <summary>A mission of that kind is open and not yet done.</summary>
    public static bool AsksFor(Player player, TaskType kind) =>
        ((NewbiePassController)player.Town.Require<INewbiePassOffer>()).Missions.Any(mission =>
            mission.Type == kind && mission.State == TaskState.Active
        );

    public override bool TryDo()
    {
        if (ViewHolder.GetView<OpenNewbiePassPanelButton>() is not { Indication.ActiveInTree: true } open)
            return false;
        if (!Finger.Press(open.Node))
            return false;

        var window = ViewHolder.GetView<NewbiePassWindow>()!;
        Finger.Wait(0.5);
        if (ViewHolder.CurrentPanel != window)
            return true;

        Player.Read(window);
        foreach (var day in window.DaysPanels.Where(day => day.Indication.Active))
        {
            if (!day.IsSelected)
                Finger.Touch(day.SelectButton.SelectButton.Node);
            Finger.Wait(0.4);
            foreach (var row in day.MissionRewards.Where(row => row.IsReady))
                Claim(row.RewardButton, "claimed the mission \"" + row.MissionRewardText.Text + "\"");
        }

        if (window.Track.Rewards.FirstOrDefault(cell => cell.ReadyState.Active) is { } reached)
            Claim(reached.ClaimButton!, "claimed a reward of the pass");
        return true; // the reward and the window are closed like anything else that lies before the town
    }

    private void Claim(Button button, string what)
    {
        if (Finger.Touch(button.Node))
            Log.Note(what);
        Finger.Wait(0.4);
    }
}
