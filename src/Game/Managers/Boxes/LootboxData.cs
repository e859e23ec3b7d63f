using Engine;
using Game;

namespace GameData;

/// <summary>A box of manager cards: what its three stages may hold, and how likely.</summary>
public class LootboxData : IGameDataTypeString
{
    private const float LeastCardChance = 0.1f;

    public LootboxesType LootboxID;
    public int MinCardsCount;
    public int MaxCardsCount;
    public List<Dictionary<string, float>> LootChancePerStage = [];
    public List<Dictionary<int, float>> ManagerChancePerStage = [];
    public float SoftMod;
    public float ManagerCoinsMinMod;
    public float ManagerCoinsMaxMod;
    public string ID => LootboxID.ToString();

    /// <summary>None, if rounding leaves a rest beyond the last weight.</summary>
    public string? GetRandomLoot(int stage) =>
        LootChancePerStage[stage].Keys.RandomElement(LootChancePerStage[stage].Values);

    public bool HasManagerCardsLootAfter(int stage) =>
        LootChancePerStage
            .Skip(stage + 1)
            .Any(later => later.GetValueOrDefault(LootKeys.ManagerCard) > LeastCardChance);

    /// <summary>The last stage that can give cards keeps the box within its bounds; earlier ones draw freely.</summary>
    public int GetManagerCardsCount(int stage, int currentCount)
    {
        var chances = ManagerChancePerStage[stage];
        bool isFree = HasManagerCardsLootAfter(stage);
        int[] counts = [.. chances.Keys.Where(count => isFree || IsWithinBounds(currentCount + count))];
        if (counts.Length > 0)
            return counts.RandomElement(counts.Select(count => chances[count]));
        if (isFree || currentCount + chances.Keys.Max() >= MinCardsCount)
            return 0;
        Log.Error("Manager cards not enough to fit inside lootbox, recheck the GDD");
        return MinCardsCount - currentCount;
    }

    public float RandomCoinsMod() => Dice.Float(ManagerCoinsMinMod, ManagerCoinsMaxMod);

    private bool IsWithinBounds(int cards) => cards >= MinCardsCount && cards <= MaxCardsCount;
}
