/*
 * Builds the level rewards and the chance table of special deliveries. Fill first makes one reward
 * row per level, then one pool row per entry of Things, and last writes the chances of each level
 * into those pool rows. Rows and Things are matched by index alone, so their order must stay the
 * same.
 */
using System.Globalization;

namespace DataTool;

/// <summary>Delivered cases: what they hold shifts slowly from small to good things.</summary>
internal static class DeliveryTables
{
    private const int Levels = 20;

    /// <summary>Chances in percent at the first and at the last level. The first thing takes the rest.</summary>
    private static readonly (string What, string Value, float First, float Last)[] Things =
    [
        ("Soft", "1", 30, 12),
        ("CoinsManager", "15", 16, 8),
        ("CoinsManager", "40", 5, 13),
        ("TruckParts", "5", 14, 8),
        ("TruckParts", "15", 4, 12),
        ("AdSkipTicket", "2", 8, 8),
        ("Hard", "8", 10, 8),
        ("Hard", "25", 3, 9),
        ("CardManagersProduction", "3", 5, 9),
        ("CardManagersSales", "2", 2, 5),
        ("GarageLootbox", "ShopSmall", 1, 5),
        ("Lootbox", "PremiumLootbox", 2, 3),
    ];

    public static void Fill(Tables t)
    {
        t.SpecialDeliveryLevelData =
        [
            .. Enumerable
                .Range(1, Levels)
                .Select(level =>
                {
                    var (what, value) = Reward(level);
                    // MaxOpen runs from 5 at level 1 to 24 at level 20; the cap of 30 starts to
                    // matter beyond level 26.
                    return new SpecialDeliveryLevelData
                    {
                        Level = level,
                        MaxOpen = Math.Min(30, 4 + level),
                        RewardType = what,
                        RewardValue = value,
                    };
                }),
        ];
        t.SpecialDeliveryPoolData =
        [
            .. Things.Select(thing => new SpecialDeliveryPoolData { RewardID = thing.What, Value = thing.Value }),
        ];
        // Has to follow the creation of the pool rows, because it writes into their LevelData.
        for (int level = 1; level <= Levels; level++)
        {
            float rest = 100;
            // Starts at 1 because entry 0 takes the remainder. Its own 30 and 12 are not read
            // here; they equal what the others leave at both ends, 100 - 70 and 100 - 88.
            for (int i = 1; i < Things.Length; i++)
            {
                var (_, _, first, last) = Things[i];
                // A straight line between the two ends, rounded to quarters, which a float holds
                // exactly, so each level adds up to 100. The second thing at level 2: 16 - 8 / 19
                // is about 15.58 and becomes 15.5.
                float chance = MathF.Round((first + (last - first) * (level - 1) / (Levels - 1)) * 4) / 4;
                t.SpecialDeliveryPoolData[i].LevelData[level] = chance;
                rest -= chance;
            }
            t.SpecialDeliveryPoolData[0].LevelData[level] = rest;
        }
    }

    private static (string What, string Value) Reward(int level)
    {
        string Text(int amount) => amount.ToString(CultureInfo.InvariantCulture);
        // The kind of reward repeats every five levels while the amounts grow: AdSkipTicket gives
        // 2 at level 4 and 5 at level 19. Levels 5 and 10 give the premium box, 15 and 20 the
        // sales box.
        return (level % 5) switch
        {
            1 => ("Hard", Text(20 + 3 * level)),
            2 => ("TruckParts", Text(8 + level)),
            3 => ("CoinsManager", Text(30 + 5 * level)),
            4 => ("AdSkipTicket", Text(2 + level / 5)),
            _ => ("Lootbox", level < 15 ? "PremiumLootbox" : "SalesLootbox"),
        };
    }
}
