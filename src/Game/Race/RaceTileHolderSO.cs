using CustomCollections;
using Engine;

namespace Game;

/// <summary>The pieces of road that the Derby's track is laid of, by city.</summary>
public sealed class RaceTileHolderSO(SerializableDictionary<int, List<Template<TrackTile>>?> tylesByPrestige)
{
    /// <summary>A city without tiles of its own borrows those of the first that has some.</summary>
    public List<Template<TrackTile>>? GetTilesByPrestige(int prestige) =>
        tylesByPrestige.TryGetValue(prestige, out var own)
            ? own
            : tylesByPrestige.Values.Find(static city => city.Value is not null)?.Value;
}
