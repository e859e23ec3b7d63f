using Engine;

namespace Game;

/// <summary>Where more tactics cards come from.</summary>
public sealed class TruckTacticsGetMorePanel : Component
{
    public Button? ToShopButton { get; init; }

    public void SetToShopCallback(Action callback) => ToShopButton?.Clicked.Add(callback);
}
