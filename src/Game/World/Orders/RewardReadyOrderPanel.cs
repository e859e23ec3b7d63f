using Engine;

namespace Game;

/// <summary>A full truck has left, and its client pays.</summary>
public sealed class RewardReadyOrderPanel : ShownOrder
{
    public required Button ClaimRewardButton { get; init; }
    public Rect? ClaimButtonRect => ClaimRewardButton.Node as Rect;

    public void SetClaimRewardButtonCallback(Action callback)
    {
        ClaimRewardButton.SetOnlyListener(callback);
    }
}
