/*
 * Shows a coupon pack with the button that fits its price. EnableButton chooses by price type; for
 * free packs SetTimerText then decides between button and countdown.
 */
using Engine;

namespace Game;

/// <summary>A pack of coupons.</summary>
public sealed class TacticsCouponsOfferPanel : ShopOfferPanel
{
    public required BaseMoneyButton HardButton { get; init; }
    public required BaseMoneyButton RealButton { get; init; }
    public required Button FreeButton { get; init; }
    public required Countdown TimerButton { get; init; }

    public void EnableButton(PriceType priceType)
    {
        // Both free views are on at first; SetTimerText leaves one, the countdown at 30 seconds,
        // the button at 0.
        bool isFree = priceType is PriceType.ADS or PriceType.FreeTime;
        FreeButton.Node.Active = isFree;
        TimerButton.Node.Active = isFree;
        HardButton.Node.Active = priceType == PriceType.Hard;
        RealButton.Node.Active = priceType == PriceType.Real;
        // Anything but Hard yields RealButton, free packs included.
        SetButton(priceType == PriceType.Hard ? HardButton : RealButton);
    }

    public void SetOfferAmount(int amount) => SetAdditionalText($"<sprite=0> {amount}");

    public void SetTimerText(long seconds)
    {
        FreeButton.Node.Active = seconds <= 0;
        TimerButton.Node.Active = seconds > 0;
        if (seconds > 0)
            TimerButton.Set(seconds);
    }
}
