using Engine;

namespace Game;

/// <summary>The cell of a reward. Its button lies in the ready state, so nothing else can be claimed.</summary>
public sealed class NewbieRewards : Component
{
    private PassRewardState? _passRewardState;
    private bool _canUpdate = true;
    private bool _isOffer;

    public required Image Image { get; init; }
    public required Node ActiveState { get; init; }
    public required Node ReadyState { get; init; }
    public required Node ClaimedState { get; init; }
    public required Label ValueRewardsText { get; init; }

    /// <summary>Only in the pass's own window.</summary>
    public Label? ValuePointsText { get; init; }

    /// <summary>Only in the pass's own window.</summary>
    public Button? ClaimButton { get; init; }

    public static Sprite? PictureOf(string reward) =>
        Assets.Require<SpriteHolderbyId>("Sprites/RewardsSpriteHolder").GetSprite(reward.ToLowerInvariant());

    /// <summary>It only tells what the player has from what the offer would add.</summary>
    public void SetIsOffer() => _isOffer = true;

    public void SetRewardData(PassRewardState state, Action<PassRewardState>? claim)
    {
        _passRewardState = state;
        state.SetView(this);
        var data = state.RewardData;
        Image.Sprite = PictureOf(data.Reward);
        ValueRewardsText.Text = $"X{data.RewardValue}";
        ValuePointsText?.Text = $"{Enums.TMPSprite[Enums.TMPSpriteType.NewbiePassCurrency1]} {data.Threshold}";
        if (claim is not null)
            ClaimButton?.Clicked.Add(() => claim(state));
        SetState();
    }

    public void SetState()
    {
        if (!_canUpdate || _passRewardState is not { State: var state })
            return;

        if (state == TaskState.Completed)
        {
            SetStateCompleted();
            return;
        }
        ClaimedState.Active = false;
        ReadyState.Active = state == TaskState.Ready && !_isOffer;
        ActiveState.Active = !ReadyState.Active;
        ValueRewardsText.Node.Active = !_isOffer;
    }

    public void SetStateCompleted()
    {
        ClaimedState.Active = true;
        ReadyState.Active = false;
        ActiveState.Active = false;
        ValueRewardsText.Node.Active = false;
    }

    /// <summary>It keeps the look of this moment.</summary>
    public void BlockUpdate() => _canUpdate = false;
}
