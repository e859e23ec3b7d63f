using Engine;

namespace Game;

/// <summary>Places for cars that wait in front of a building, the first one first.</summary>
public sealed class CarQueueSpots : Component
{
    public required IReadOnlyList<Node> Spots { get; init; }
}
