/*
 * Shows one offer whose rewards have a fixed label for each kind, bought through a single
 * real-money button. The caller passes in the offer id, the rewards and the sale; the window keeps
 * no state beyond what its labels and nodes show.
 */
using Engine;

namespace Game;

/// <summary>Crystals, coffee and cards together, once.</summary>
public sealed class MasterOfferWindow : PanelBase
{
    public required RealMoneyButton BuyButton { get; init; }
    public required Label HardRewardAmountText { get; init; }
    public required Label ManagerCoinsRewardAmountText { get; init; }
    public required Label ManagerCardsRewardAmountText { get; init; }
    public required Label MasterOfferSaleLabelText { get; init; }
    public required Label DiscountedPriceText { get; init; }
    public required IReadOnlyList<Node> SaleObjects { get; init; }

    public void SetOfferID(string offerID) => BuyButton.SetOfferId(offerID);

    /// <summary>
    /// A label without a matching reward keeps its old text. A "managercoins" reward of 20 gives
    /// the icon and "x20"; a type that is neither currency goes to the card label without an icon.
    /// </summary>
    public void SetRewards(IEnumerable<SpecialOfferStageContent> rewards)
    {
        foreach (var reward in rewards)
        {
            string count = $"x{reward.RewardCount}";
            if (reward.RewardType == "hard")
                HardRewardAmountText.Text = Enums.TMPSprite[Enums.TMPSpriteType.Hard0] + count;
            else if (reward.RewardType == "managercoins")
                ManagerCoinsRewardAmountText.Text = Enums.TMPSprite[Enums.TMPSpriteType.LeadTokenNew] + count;
            else
                ManagerCardsRewardAmountText.Text = count;
        }
    }

    public void SetMasterOfferSaleValue(int advertizer, string discountedPrice)
    {
        DiscountedPriceText.Text = $"<s>{discountedPrice}</s>";
        MasterOfferSaleLabelText.Text = $"-{advertizer}%";
        // At 0 percent the texts are still written, but these nodes hide.
        foreach (var saleObject in SaleObjects)
            saleObject.Active = advertizer > 0;
    }
}
