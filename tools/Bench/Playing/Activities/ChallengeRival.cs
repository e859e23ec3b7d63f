using Game;

namespace Bench;

/// <summary>Challenges a rival who isn't much stronger, and after a loss waits until his truck has grown.</summary>
internal sealed class ChallengeRival(Player player) : DerbyVisit(player)
{
    private const double Daring = 0.95;
    private const double GrowthAfterLoss = 1.03;
    private const double LongestBattle = 600;
    private double _lostWith;

    public override Priority Priority => Priority.Collect;

    protected override bool IsWorthTheWay =>
        Derby.IsWinPanelOpen
        || IsIdle
            && Derby.GetPlayerPowerRating()
                > Math.Max(CarRaceController.PowerOf(Derby.CurrentBoss) * Daring, _lostWith * GrowthAfterLoss);

    protected override bool Visit() => (Derby.IsWinPanelOpen || Fight()) && (!Derby.IsWinPanelOpen || TakeReward());

    private bool Fight()
    {
        if (!Finger.Press(Window.OpenBossPanelBtn.Node))
            return false;
        Player.Read(Window);
        Finger.Press(Window.StartBattleBtn.Node);
        if (!Derby.IsBusy || !SeeThrough(LongestBattle))
            return false;
        _lostWith = Derby.IsWinPanelOpen ? 0 : Derby.GetPlayerPowerRating();
        Log.Note(Derby.IsWinPanelOpen ? "beat a rival" : "lost to a rival");
        return true;
    }

    /// <summary>The big box, if he takes what a video brings and no mission asks for the small one.</summary>
    private bool TakeReward()
    {
        Finger.Wait(0.5);
        Player.Read(Window);
        bool needsSmall = ((NewbiePassController)Player.Town.Require<INewbiePassOffer>()).Missions.Any(mission =>
            mission is { State: TaskState.Active, TargetName: nameof(Enums.GarageLootboxType.WinSmall) }
        );
        Finger.Touch(Player.TakesVideoOffers && !needsSmall ? Window.RareRewardBtn.Node : Window.BaseRewardBtn.Node);
        return Finger.Until(() => !Derby.IsWinPanelOpen, 2 * Patience);
    }
}
