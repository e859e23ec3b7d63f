using Engine;

namespace Game;

/// <summary>Where one kind of goods is stacked, and where cars park that bring or fetch it.</summary>
public class PalletView : Component
{
    public required string ResId { get; set; }

    /// <summary>The places of the lowest layer, at least one.</summary>
    public required Node[] StackPoints { get; init; }
    public CarSpots? LoadCarSpots { get; init; }
    public CarSpots? UnloadCarSpots { get; init; }
    public TextMoneyEffectContainer? TextMoneyEffectContainer { get; init; }
    public QuantityCanvas? QuantityCanvas { get; init; }
    public ResourceAnimation? ResourceAnimation { get; init; }

    public void UpdateResourceID(string resId) => ResId = resId;
}
