using Engine;

namespace Game;

/// <summary>A block of the shop whose packs are made as the catalogue names them.</summary>
public sealed class ShopGridOffer : Component
{
    public required Rect ContentHolder { get; init; }
    public required Template<ShopOfferPanel> OfferPrefab { get; init; }

    /// <summary>A second look for packs of the same block.</summary>
    public Template<ShopOfferPanel>? AltOfferPrefab { get; init; }
    public Template<FreeOfferWithTimerPanel>? FreeOfferWithTimerPanel { get; init; }

    /// <summary>How much of it the player has.</summary>
    public Label? CounterText { get; init; }
}
