using Engine;

namespace Game;

/// <summary>How finds look in the garage, by id.</summary>
public sealed class GarageItemViewWorldHolder
{
    public Dictionary<string, Template<Node>> Items { get; init; } = [];
}
