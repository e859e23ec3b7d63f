using Engine;

namespace Game;

// Packs for real money differ only in what they hold.

public sealed class HardCurrencyShopOffer : ShopOfferPanel;

public sealed class ManagersCoinsOffer : ShopOfferPanel;

public class AdCouponOffer : ShopOfferPanel;

/// <summary>An offer of twice the tickets, with the usual number crossed out.</summary>
public sealed class AdCouponOfferX2 : AdCouponOffer
{
    public required Label OldOfferCountText { get; init; }

    public void SetOldOfferCount(string count) => OldOfferCountText.Text = $"<s>{count}</s>";

    /// <summary>Fills the panel by the count of the ordinary pack.</summary>
    public void Fill(string id, int count)
    {
        SetOfferId(id);
        SetLocId(OfferIds.NameKey(id));
        SetAdditionalText($"{count * 2}");
        SetOldOfferCount($"{count}");
        Node.Active = true;
    }
}
