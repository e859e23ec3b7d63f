/*
 * Produces the garage items, the experience their levels need and the contents of garage boxes.
 * Kinds holds what depends on rarity and Slots what depends on the place in the garage; Find
 * combines one of each with a number from 1 to 3 into an item. Box pairs its counts with Kinds by
 * position. Fill replaces three lists of Tables and reads none, so it does not depend on other
 * tables.
 */
namespace DataTool;

/// <summary>Finds for the garage, and the boxes they come in.</summary>
internal static class GarageTables
{
    /// <summary>
    /// Strength scales the values of the powers; the other numbers are copied into the item as they
    /// are, and Experience also sets the leveling table.
    /// </summary>
    private sealed record Kind(Enums.GarageItemRarityType Rarity, int LevelCap, int Income, int IncomePerLevel, int Experience, float Strength);
    /// <summary>
    /// Find wraps around at five, so Powers must have at least five entries, and a sixth would not
    /// be picked.
    /// </summary>
    private sealed record Slot(string Name, (string Name, float Value)[] Powers);

    /// <summary>
    /// The order matters: Box takes its counts as common, rare, epic. A kind without a count is
    /// dropped by Zip, without an error.
    /// </summary>
    private static readonly Kind[] Kinds =
    [
        new(Enums.GarageItemRarityType.common, 5, 2, 1, 10, 1),
        new(Enums.GarageItemRarityType.rare, 8, 4, 1, 40, 2),
        new(Enums.GarageItemRarityType.epic, 10, 8, 2, 160, 3.5f),
    ];

    /// <summary>
    /// Each has its own theme: the man helps the fields, the trailer the carrying, the lounge the money, the tools the
    /// growth.
    /// </summary>
    private static readonly Slot[] Slots =
    [
        new("man", [("fieldcar.income", 0.10f), ("watercar.income", 0.10f), ("fieldcar.speed", 0.3f), ("t1.income", 0.06f), ("t3.income", 0.06f)]),
        new("trailer", [("fieldcar.load", 0.6f), ("deliverycar.load", 0.8f), ("stationcar.load", 0.6f), ("deliverycar.income", 0.10f), ("stationcar.income", 0.10f)]),
        new("lounge", [("order.soft", 0.08f), ("order.lead", 0.6f), ("offline.income", 0.08f), ("investor.income", 0.08f), ("ads.income", 0.05f)]),
        new("utility", [("baseField1.growth", 0.8f), ("baseField2.growth", 0.8f), ("baseField3.growth", 0.8f), ("baseField4.growth", 0.8f), ("order.truck", 0.4f)]),
    ];

    public static void Fill(Tables t)
    {
        // The number chooses the powers and ends the id, so the three items of a slot and rarity
        // differ in what they do, not in strength class.
        t.GarageItemData = [.. from kind in Kinds from slot in Slots from number in Enumerable.Range(1, 3) select Find(kind, slot, number)];
        // Total experience, not the step from the level before: an epic item needs 160 * 2 * 9 *
        // 10 / 2 = 14400 for level 10, before rounding. Level 1 comes out as 0.
        t.GarageItemsLevelingData = [.. from kind in Kinds
            from level in Enumerable.Range(1, 10)
            select new GarageItemsLevelingData { Rarity = kind.Rarity.ToString(), Level = level, LevelXP = (int)Nice.Round(kind.Experience * 2.0 * (level - 1) * level / 2) }];
        t.GarageLootboxData =
        [
            Box(Enums.GarageLootboxType.WinSmall, 2, 0.25f, 0),
            Box(Enums.GarageLootboxType.WinBig, 3, 0.5f, 0.05f),
            Box(Enums.GarageLootboxType.ShopSmall, 2, 1, 0),
            Box(Enums.GarageLootboxType.ShopBig, 3, 2, 0.25f),
            Box(Enums.GarageLootboxType.ShopEpic, 0, 2, 1),
        ];
    }

    /// <summary>The rarer, the more powers: one, two or three.</summary>
    private static GarageItemData Find(Kind kind, Slot slot, int number)
    {
        (string Name, float Value) Power(int place)
        {
            // Compares with the numeric value of the rarity: an item whose rarity has the value 1
            // fills places 0 and 1 and leaves the third as "none" with 0.
            if (place > (int)kind.Rarity) return ("none", 0);
            // Moves on by two per place, which cannot repeat a power within three places: number 2
            // takes entries 1, 3 and 0.
            var (name, value) = slot.Powers[(number - 1 + place * 2) % 5];
            bool isWhole = name.Contains("load") || name.Contains("growth") || name is "order.lead" or "order.truck"; // shown without decimals
            // Rounding can hide the step between rarities: fieldcar.load is 0.6 for common and 1.2
            // for rare, and both become 1, while epic has 2.1 and becomes 2. The minimum keeps
            // small values from vanishing.
            return (name, isWhole ? MathF.Max(1, MathF.Round(value * kind.Strength)) : Nice.F(value * kind.Strength));
        }
        var first = Power(0);
        var second = Power(1);
        var third = Power(2);
        return new()
        {
            Id = $"{kind.Rarity}_{slot.Name}{number:00}",
            SlotTypeString = slot.Name,
            Power1 = first.Name,
            Value1 = first.Value,
            Power2 = second.Name,
            Value2 = second.Value,
            Power3 = third.Name,
            Value3 = third.Value,
            RarityType = kind.Rarity,
            LevelCap = kind.LevelCap,
            IncomeBaseBonus = kind.Income,
            IncomeBonusMod = kind.IncomePerLevel,
            BaseXP = kind.Experience,
        };
    }

    /// <summary>A count below 1 is a chance.</summary>
    private static GarageLootboxData Box(Enums.GarageLootboxType id, params float[] counts) => new()
    {
        Id = id.ToString(),
        Items = [.. Kinds.Zip(counts).Where(item => item.Second > 0).Select(item => new GarageLootboxItemData { RarityType = item.First.Rarity, Count = item.Second })],
    };
}
