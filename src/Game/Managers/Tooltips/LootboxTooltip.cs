/*
 * Shows the content of one box with its price controls. InitLootboxTooltip fills the sheet,
 * InitOfferButtons wires the controls for the offer's price, and afterwards SetFreeButtonActive
 * and UpdateTime keep the video offer current. Those two each store one flag and then call
 * ShowVideoOrTimer, which decides from both flags, so they may come in either order.
 */
using Engine;

namespace Game;

/// <summary>What a box may hold, and in the shop the button that buys it.</summary>
public sealed class LootboxTooltip : BaseTooltipPanel
{
    private ShownSeconds _shownSeconds;
    private bool _isFree;
    private bool _isWaiting;

    public required Image Icon { get; init; }
    public required Label LootboxIdText { get; init; }
    public required Node Rewards { get; init; }
    public required Template<TooltipReward> Reward { get; init; }
    public required Node CurrencyBlock { get; init; }
    public required Template<TooltipCurrency> Currency { get; init; }
    public required Node ButtonsBlock { get; init; }
    public required HardMoneyButton HardMoneyButton { get; init; }
    public required RewardAdButton RewardAdButton { get; init; }
    public required Button FreeButton { get; init; }
    public required Node TimerPanel { get; init; }
    public required Label TimerText { get; init; }

    /// <summary>
    /// Makes new rows and removes none, so a second call on one sheet would list the content twice.
    /// </summary>
    public void InitLootboxTooltip(
        string lootboxId,
        Sprite? icon,
        IReadOnlyList<TooltipRewardData> rewards,
        IReadOnlyList<TooltipCurrencyData> currencies,
        Action? closeCallback
    )
    {
        Icon.Sprite = icon;
        foreach (var reward in rewards)
            Reward.Make(Rewards).SetData(reward);
        foreach (var currency in currencies)
            Currency.Make(CurrencyBlock).SetData(currency);
        CurrencyBlock.Active = currencies.Count > 0;
        Follow(LootboxIdText, lootboxId);
        SetCloseButtonCallback(closeCallback);
    }

    public void InitOfferButtons(
        PriceType priceType,
        bool isGarage,
        string typeAsString,
        string offerID,
        int price,
        Action<string> processOnBuyCallback
    )
    {
        // Other price types leave the controls as they are, with no listener attached.
        if (priceType is not (PriceType.ADS or PriceType.Hard))
            return;
        bool forVideo = priceType == PriceType.ADS;
        HardMoneyButton.Node.Active = !forVideo;
        RewardAdButton.Node.Active = forVideo;
        // Only a first state: SetFreeButtonActive and ShowVideoOrTimer settle later which of the
        // two stays.
        FreeButton.Node.Active = forVideo;
        if (!forVideo)
        {
            HardMoneyButton.onClick.Add(() => processOnBuyCallback(offerID));
            HardMoneyButton.SetPrice(price);
            return;
        }
        FreeButton.Clicked.Add(() => processOnBuyCallback(offerID));
        RewardAdButton.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "shop", isGarage ? "garage lootboox" : "lootbox", typeAsString),
            result =>
            {
                // Only NotWatched stops the purchase.
                if (result != AdWatchResult.NotWatched)
                    processOnBuyCallback(offerID);
            }
        );
    }

    public void SetFreeButtonActive(bool free)
    {
        _isFree = free;
        FreeButton.Node.Active = free;
        ShowVideoOrTimer();
    }

    /// <summary>May be called in every frame.</summary>
    public void UpdateTime(long seconds)
    {
        // At 0 seconds the wait is over and the video button returns, unless the box is free.
        _isWaiting = seconds > 0;
        ShowVideoOrTimer();
        // A hidden sheet is ruled out before Changes is asked, so a value that was not drawn is
        // not passed to it.
        if (_isWaiting && Node.ActiveInTree && _shownSeconds.Changes(seconds))
            TimerText.Text =
                "<sprite=0>" + TimeFormatter.CreateTimeText(seconds, TimeFormatter.TimeType.Hours, false, -1, true);
    }

    public void ShowButton(bool show) => ButtonsBlock.Active = show;

    /// <summary>
    /// Shows the video or the time until the next box. They share one place with the free button, which goes first.
    /// </summary>
    private void ShowVideoOrTimer()
    {
        // Free hides both; otherwise waiting shows the timer and not waiting the video, so at most
        // one of the two is active.
        TimerPanel.Active = _isWaiting && !_isFree;
        RewardAdButton.Node.Active = !_isWaiting && !_isFree;
    }
}
