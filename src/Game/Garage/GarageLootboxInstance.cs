namespace Game;

/// <summary>A garage box whose finds have been given, ready to be shown.</summary>
public sealed record GarageLootboxInstance(string LootboxId, IReadOnlyList<KeyValuePair<string, double>> LootboxContent)
    : ILootboxInstance;
