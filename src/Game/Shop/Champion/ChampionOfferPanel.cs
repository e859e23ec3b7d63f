/*
 * Shows the offered part with its rewards, price and remaining time, all of which are pushed in
 * through the setters. The item and the seconds are kept in fields, because they can arrive before
 * the texts are loaded or while the panel is hidden. Localize and WriteTime then build the labels
 * from those fields. While the panel runs, each frame also makes the reward card swell and shrink.
 */
using Engine;

namespace Game;

/// <summary>The champion offers one of her parts, with crystals and bolts.</summary>
public sealed class ChampionOfferPanel : PanelBase
{
    private const float ScaleFactor = 1.1f;
    private const float Duration = 1;

    private string? _additionaTxt = "";
    private Item? _currentOfferItem;
    /// <summary>
    /// The last time given, kept while the panel is hidden so that OnShown can write it without
    /// waiting for the next SetTimer.
    /// </summary>
    private long _seconds;
    /// <summary>
    /// Phase of the pulse, from 0 up to but not including 2: it grows until 1 and shrinks after.
    /// </summary>
    private float _pulse;

    public required RealMoneyButton RealMoneyButton { get; init; }
    public required Button OfferGarageItemTooltipButton { get; init; }
    public required RewardCardWithTooltipPanel RewardCard { get; init; }
    public required CurrencyItemPanel HardItemReward { get; init; }
    public required CurrencyItemPanel TruckPartsItemReward { get; init; }
    public required Label DiscountedPriceText { get; init; }
    public required Label DiscountValueText { get; init; }
    public required Label ItemNameHeaderText { get; init; }
    public required Label ItemNameText { get; init; }
    public required SimpleTimer Timer { get; init; }
    public required Image ItemIconImage { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        // Localize runs here and from SetOfferItem, so the names appear whichever comes last, the
        // language data or the item.
        LocalizationController.LocalizeOnDataLoaded(Localize);
    }

    public void SetOfferItem(string currentOffer, Item? currentOfferItem)
    {
        _currentOfferItem = currentOfferItem;
        RealMoneyButton.SetOfferId(currentOffer);
        // Without an item the icon and both names stay as they were.
        if (currentOfferItem is not null)
            ItemIconImage.Sprite = currentOfferItem.Sprite;
        Localize();
    }

    public void SetData(SpecialOfferStageContent reward)
    {
        // Any type with "offer" in it, in lower case, goes to the card; a type that fits no branch
        // changes nothing here.
        if (reward.RewardType.Contains("offer", StringComparison.Ordinal))
            RewardCard.Initialize(reward.RewardCount, reward.RewardType);
        else if (reward.RewardType == "hard")
            HardItemReward.SetCountWithSprite(Amount(Enums.TMPSpriteType.Hard0));
        else if (reward.RewardType == "truck")
            TruckPartsItemReward.SetCountWithSprite(Amount(Enums.TMPSpriteType.TruckParts));

        string Amount(Enums.TMPSpriteType sign) => $"{Enums.TMPSprite[sign]} x{reward.RewardCount}";
    }

    public void SetDiscountedPriceText(int advertiser, string price) =>
        Discount.Show(DiscountValueText, DiscountedPriceText, advertiser, price);

    /// <summary>It may be set in every frame: a text is built only for a new time that is seen.</summary>
    public void SetTimer(long seconds)
    {
        _seconds = Countdown.AsShown(seconds);
        if (Activated)
            WriteTime();
    }

    public void SetOfferGarageItemTooltipButtonCallback(Action callback) =>
        OfferGarageItemTooltipButton.SetOnlyListener(callback);

    protected override void OnShown() => WriteTime();

    protected override void OnFrame() => Pulsate();

    private void Pulsate()
    {
        // One swell and return takes two Durations. The cosine gives 0 at phase 0, 0.5 at 0.5, 1
        // at phase 1 and 0 again at 2, so the scale runs from 1 to 1.1 and back, with no jump
        // where the phase wraps.
        _pulse = (_pulse + Clock.Delta / Duration) % 2;
        float swell = (1 - MathF.Cos(_pulse * MathF.PI)) / 2;
        RewardCard.Node.LocalScale = new(float.Lerp(1, ScaleFactor, swell));
    }

    private void WriteTime() => Timer.SetText(_seconds, _additionaTxt, false, TimeFormatter.TimeType.Hours);

    private void Localize()
    {
        _additionaTxt = LocalizationController.Localize("noads.limited");
        if (_currentOfferItem is null)
            return;

        ItemNameText.Text = LocalizationController.Localize(_currentOfferItem.Name.ToLowerInvariant());
        ItemNameHeaderText.Text = ItemNameText.Text;
    }
}
