using Engine;

namespace Game;

/// <summary>The worlds of all cities.</summary>
public sealed class PrestigeViewPrefabHolder(Template<Node>[] cities)
{
    /// <summary>The city's world; beyond the last city, the last one's.</summary>
    public Template<Node>? GetPrestigeLevelPrefab(int prestigeLevel) =>
        cities.Length == 0 ? null : cities[Math.Clamp(prestigeLevel - 1, 0, cities.Length - 1)];
}
