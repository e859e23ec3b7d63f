using Engine;

namespace Game;

/// <summary>The track as it stood when the week ended. Its controller closes it, after the rewards were shown.</summary>
public sealed class NewbiePassEndPopUp : PanelBase
{
    private readonly Signal _giveAllRewards = new();
    private IReadOnlyDictionary<int, PassRewardState> _rewards = new Dictionary<int, PassRewardState>();

    public required PassTrack Track { get; init; }
    public required Button ClaimAllRewardsButton { get; init; }
    public required TextLocalizationComponent Answer { get; init; }

    public override void Initialize()
    {
        ViewHolder.AddView(this);
        CloseButton?.Clicked.Add(OnClose);
        ClaimAllRewardsButton.Clicked.Add(OnClose);
    }

    public void InitRewards(IReadOnlyDictionary<int, PassRewardState> rewards)
    {
        _rewards = rewards;
        Track.InitRewards(rewards, null);
    }

    public void SetClaimCallback(Action callback) => _giveAllRewards.Add(callback);

    /// <summary>From now on it shows what is there to claim, also once that is granted.</summary>
    public void BlockUpdate()
    {
        Answer.LocalizationKey = _rewards.Values.Any(reward => reward.State == TaskState.Ready) ? "claim" : "close";
        foreach (var cell in Track.Rewards)
            cell.BlockUpdate();
    }

    public override void ProcessBackButtonPressed() => OnClose();

    public void OnClose()
    {
        ClaimAllRewardsButton.Node.Active = false;
        CloseButton?.Node.Active = false;
        _giveAllRewards.Raise();
    }
}
