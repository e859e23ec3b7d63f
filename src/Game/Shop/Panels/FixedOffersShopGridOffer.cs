using Engine;

namespace Game;

/// <summary>A block whose panels stand ready, and are handed out in their order.</summary>
public sealed class FixedOffersShopGridOffer : Component
{
    private int _currentIndex;

    public required IReadOnlyList<ShopOfferPanel> Offers { get; init; }

    public ShopOfferPanel? GetNextOffer() => _currentIndex < Offers.Count ? Offers[_currentIndex++] : null;
}
