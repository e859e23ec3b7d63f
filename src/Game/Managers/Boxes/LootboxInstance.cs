namespace Game;

/// <summary>One box of cards that has been drawn: its loot, in the order in which it came.</summary>
public sealed class LootboxInstance(
    string id,
    LootboxesType type,
    IEnumerable<KeyValuePair<string, double>>? loot,
    bool isMultiplierSoft
) : ILootboxInstance
{
    public string ID => id;
    public LootboxesType LootboxID => type;
    public IReadOnlyList<KeyValuePair<string, double>> Loot { get; } =
    [.. (loot ?? []).Select(entry => isMultiplierSoft ? DoubleCoins(entry) : entry)];
    public Dictionary<string, double> LootDictionary => new(Loot);
    public string LootboxId => ID;
    public IReadOnlyList<KeyValuePair<string, double>> LootboxContent => Loot;

    /// <summary>The loot of both in one box. Nothing, if they are of different kinds.</summary>
    public static LootboxInstance? Combine(LootboxInstance box1, LootboxInstance box2)
    {
        if (box1.ID != box2.ID || box1.LootboxID != box2.LootboxID)
            return null;
        var sums = box1.Loot.Concat(box2.Loot).AggregateBy(entry => entry.Key, 0.0, (sum, entry) => sum + entry.Value);
        return new(box1.ID, box1.LootboxID, sums, isMultiplierSoft: false);
    }

    private static KeyValuePair<string, double> DoubleCoins(KeyValuePair<string, double> entry) =>
        entry.Key.Contains("soft", StringComparison.OrdinalIgnoreCase) ? new(entry.Key, entry.Value * 2) : entry;
}
