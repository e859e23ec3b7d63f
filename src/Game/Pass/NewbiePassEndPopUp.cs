using Engine;

namespace Game;

/// <summary>The track as it stood when the week ended. Its controller closes it, after the rewards were shown.</summary>
public sealed class NewbiePassEndPopUp : PanelBase
{
    private readonly Signal _giveAllRewards = new();

    public required PassTrack Track { get; init; }
    public required Button ClaimAllRewardsButton { get; init; }

    public override void Initialize()
    {
        ViewHolder.AddView(this);
        CloseButton?.Clicked.Add(OnClose);
        ClaimAllRewardsButton.Clicked.Add(OnClose);
    }

    public void InitRewards(IReadOnlyDictionary<int, PassRewardState> rewards) => Track.InitRewards(rewards, null);

    public void SetClaimCallback(Action callback) => _giveAllRewards.Add(callback);

    public void BlockUpdate()
    {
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
