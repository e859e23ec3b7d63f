/*
 * Shows a timed pack with a variable list of rewards, the time left and a reduced price. It has no
 * clock of its own: the caller passes in the seconds.
 */
using Engine;

namespace Game;

/// <summary>A list of rewards for a while, for less.</summary>
public sealed class StarterPackOfferWindow : PanelBase
{
    public required RealMoneyButton RealMoneyButton { get; init; }
    public required Node RewardHolder { get; init; }
    public required SimpleTimer Timer { get; init; }
    public required Node Advertizer { get; init; }
    public required Label AdvertizerText { get; init; }
    public required Label PriceText { get; init; }

    public void SetOfferId(string id) => RealMoneyButton.SetOfferId(id);

    public void SetTime(long seconds) => Timer.SetTime(seconds, null, true, TimeFormatter.TimeType.Hours);

    public void SetAdvertizer(int advertizer, string discountedPrice)
    {
        // The badge hides at 0 percent, but the struck-out price is written all the same.
        Advertizer.Active = advertizer > 0;
        AdvertizerText.Text = $"-{advertizer}%";
        PriceText.Text = $"<s>{discountedPrice}</s>";
    }

    public void InitRewards(
        IEnumerable<(int Count, Sprite? Sprite, string Word)> rewards,
        Template<RewardItem> rewardPrefab
    )
    {
        // Makes one new item for each reward and removes none, so a second call adds to those
        // already there.
        foreach (var reward in rewards)
            rewardPrefab.Make(RewardHolder).Init(reward);
    }
}
