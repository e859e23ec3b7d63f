using Engine;

namespace Game;

/// <summary>The cell of a reward. Its button lies in the ready state, so nothing else can be claimed.</summary>
public sealed class NewbieRewards : Component
{
    private PassRewardState? _passRewardState;
    private bool _canUpdate = true;

    public required Image Image { get; init; }
    public required Node ActiveState { get; init; }
    public required Node ReadyState { get; init; }
    public required Node ClaimedState { get; init; }
    public required Label ValueRewardsText { get; init; }

    /// <summary>Only in the pass's own window.</summary>
    public Label? ValuePointsText { get; init; }

    /// <summary>Only in the pass's own window.</summary>
    public Button? ClaimButton { get; init; }

    /// <summary>It only tells what the player has from what the offer would add.</summary>
    public bool IsOffer { get; init; }

    public static Sprite? PictureOf(string reward) =>
        Assets.Require<SpriteHolderbyId>("Sprites/RewardsSpriteHolder").GetSprite(reward.ToLowerInvariant());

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

        ClaimedState.Active = state == TaskState.Completed;
        ReadyState.Active = state == TaskState.Ready && !IsOffer;
        ActiveState.Active = !ClaimedState.Active && !ReadyState.Active;
        ValueRewardsText.Node.Active = state != TaskState.Completed && !IsOffer;
    }

    /// <summary>It keeps the look of this moment.</summary>
    public void BlockUpdate() => _canUpdate = false;
}
