using Engine;

namespace Game;

// What other features will bring. Whoever brings it removes it here.

/// <summary>Offers the neon sign.</summary>
public sealed class NeonOfferWindow : PanelBase;

/// <summary>Where more tactics cards come from.</summary>
public sealed class TruckTacticsGetMorePanel : Component
{
    public Button? ToShopButton { get; init; }
    public void SetToShopCallback(Action callback) => ToShopButton?.Clicked.Add(callback);
}
