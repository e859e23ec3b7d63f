/*
 * Ties one case to three buttons, of which at most one is seen. InitView gives all three the same
 * onPress and hides them, then UpdateView shows the one that fits the price kind. The view does
 * not watch the case, so UpdateView has to be called again after IsUsed changes.
 */
using Engine;

namespace Game;

/// <summary>The place of one case, with the button of its price.</summary>
public sealed class SpecialDeliveryCaseView : Component
{
    public required Button FreeButton { get; init; }
    public required HardMoneyButton HardMoneyButton { get; init; }
    public required RewardAdButton RewardAdButton { get; init; }
    public required Image BoxIcon { get; init; }
    public required Sprite ActiveSprite { get; init; }
    public required Sprite InactiveSprite { get; init; }
    public required Node ClaimedCheckmark { get; init; }
    public SpecialDeliveryCaseOffer? CaseOffer { get; private set; }

    /// <summary>The button of its price; a case for money has none.</summary>
    public Node? PriceButton =>
        CaseOffer?.PriceType switch
        {
            PriceType.FreeTime => FreeButton.Node,
            PriceType.Hard => HardMoneyButton.Node,
            PriceType.ADS => RewardAdButton.Node,
            _ => null,
        };

    public void InitView(SpecialDeliveryCaseOffer offer, Func<SpecialDeliveryCaseOffer, bool> onPress)
    {
        CaseOffer = offer;
        // Listeners are added here and hold this offer, so a second InitView would leave those of
        // the first in place.
        FreeButton.Clicked.Add(() => onPress(offer));
        HardMoneyButton.onClick.Add(() => onPress(offer));
        RewardAdButton.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "special delivery", "open case", offer.ItemId),
            result =>
            {
                // Any result other than NotWatched opens the case.
                if (result != AdWatchResult.NotWatched)
                    onPress(offer);
            }
        );
        if (offer.PriceType == PriceType.Hard)
            HardMoneyButton.SetPrice(offer.Price);
        // All three are hidden first, because UpdateView touches only the button of this case's
        // price.
        FreeButton.Node.Active = false;
        HardMoneyButton.Node.Active = false;
        RewardAdButton.Node.Active = false;
        Node.Active = true;
        UpdateView();
    }

    public void UpdateView()
    {
        if (CaseOffer is null)
        {
            Log.Error("Case offer is NULL");
            return;
        }

        BoxIcon.Sprite = CaseOffer.IsUsed ? InactiveSprite : ActiveSprite;
        // A used case hides its button and shows the checkmark; where the price kind has no
        // button, this does nothing.
        PriceButton?.Active = !CaseOffer.IsUsed;
        ClaimedCheckmark.Active = CaseOffer.IsUsed;
    }
}
