using Engine;

namespace Game;

/// <summary>The light round the legendary card of a pack.</summary>
public sealed class TruckTacticsUIItemLegendaryEffect : Component
{
    public Node? Effect { get; init; }

    public void EnableEffect(bool isOn) => Effect?.Active = isOn;
}
