/*
 * Cuts a pack down to the one button its price needs and, for the free pack, alternates between
 * button and countdown. SetUseButtonCallback wires all four buttons, three of which SetBuyButton
 * destroys, so it belongs before that. Tick and EnableFreeeTakeTxt need the free button and fit
 * only a pack that kept it.
 */
using Engine;

namespace Game;

/// <summary>A pack of bolts. It is made with a button for every kind of price, and keeps one.</summary>
public sealed class TruckPartsResourceOffer : ShopOfferPanel
{
    public required Countdown Timer { get; init; }
    public required Node Indication { get; init; }
    public required BasicMoneyButton FreeButton { get; init; }
    public required HardMoneyButton HardButton { get; init; }
    public required RealMoneyButton RealMoneyButton { get; init; }
    public required RewardAdButton RewardButton { get; init; }

    public void SetUseButtonCallback(Action action, Action<bool> rewardCallback)
    {
        FreeButton.onClick.Add(action);
        HardButton.onClick.Add(action);
        RealMoneyButton.onClick.Add(action);
        RewardButton.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "shop", "spares", "free"),
            result =>
            {
                // Every result except NotWatched counts, and the callback then gets true.
                if (result != AdWatchResult.NotWatched)
                    rewardCallback(true);
            }
        );
    }

    public void SetBuyButton(PriceType type)
    {
        Timer.Node.Active = false;
        FreeButton.Interactable = false;
        EnableIndication(false);
        // Types without an arm of their own, such as FreeTime, keep the free button.
        BaseButton kept = type switch
        {
            PriceType.Hard => HardButton,
            PriceType.Real => RealMoneyButton,
            PriceType.ADS => RewardButton,
            _ => FreeButton,
        };
        BaseButton[] all = [FreeButton, HardButton, RealMoneyButton, RewardButton];
        foreach (var other in all.Where(button => button != kept))
            other.Node.Destroy();
        kept.Node.Active = true;
        // BuyButton is set only if the kept button is a BaseMoneyButton; otherwise it stays as it
        // was.
        if (kept is BaseMoneyButton paying)
            SetButton(paying);
    }

    /// <summary>The free pack's button and dot, or else its timer.</summary>
    public void EnableFreeeTakeTxt(bool state)
    {
        ShowTake(state);
        EnableIndication(state);
    }

    public void EnableIndication(bool state) => Indication.Active = state;

    public void Tick(long truckSec)
    {
        // The dot is left alone here; EnableIndication sets it.
        ShowTake(truckSec <= 0);
        if (truckSec > 0)
            Timer.Set(truckSec);
    }

    private void ShowTake(bool canTake)
    {
        Timer.Node.Active = !canTake;
        FreeButton.Node.Active = canTake;
        // Tick can come often, so the flag is written only on a change.
        if (FreeButton.Interactable != canTake)
            FreeButton.Interactable = canTake;
    }
}
