using Engine;

namespace Game;

/// <summary>The investor's page: what she pays now, and how many visits are left until she brings crystals.</summary>
public sealed class InvestorBoostOfferView : Component
{
    public required Label RewardText { get; init; }
    public required Label SpecialRewardCountText { get; init; }
    public required IReadOnlyList<Image> ProgressImgs { get; init; }
    public required Sprite WatchedSprite { get; init; }
    public required Sprite NoWatchedSprite { get; init; }

    public void SetSoftReward(double amount) => RewardText.Text = Utils.ShortString(amount) ?? "";

    public void SetSpecialReward(int amount) => SpecialRewardCountText.Text = $"x{amount}";

    public void SetSpecialRewardProgress(int current)
    {
        for (int i = 0; i < ProgressImgs.Count; i++)
            ProgressImgs[i].Sprite = i < current ? WatchedSprite : NoWatchedSprite;
    }

    /// <summary>The special reward stands in the same place for members of the club.</summary>
    public void SetSpecialRewardPosition(bool vipClubPurchased) { }
}
