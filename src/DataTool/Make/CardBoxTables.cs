/*
 * Fills two lists of the shared Tables object: what a card box gives at each stage, and which
 * managers its cards may name. The stage rows are literals shaped by Cards and Counts, while Pool
 * builds the contents from manager rows that are already in the same object. A box has an entry in
 * both lists, and its LootboxesType ties the two together.
 */
namespace DataTool;

/// <summary>
/// Boxes of manager cards: three stages each, of which the first always gives enough cards for what the box promises.
/// </summary>
internal static class CardBoxTables
{
    /// <summary>
    /// Needs the manufacturer, transport and sales managers that ManagerTables.Fill puts into t, so
    /// it has to run after that. A manager added later gets no place in a pool.
    /// </summary>
    public static void Fill(Tables t)
    {
        t.LootboxData =
        [
            new()
            {
                // The card limits follow from the counts and must change with them. The minimum is
                // the smallest first count. The maximum is the largest first count plus the
                // largest later one, since just one later stage can give managerCard: here 4 + 1 =
                // 5, in the premium box 10 + 4 = 14.
                LootboxID = LootboxesType.FreeLootbox,
                MinCardsCount = 3,
                MaxCardsCount = 5,
                LootChancePerStage = [Cards, new() { ["soft"] = 0.55f, ["managercoins"] = 0.45f }, new() { ["managerCard"] = 0.3f, ["soft"] = 0.4f, ["managercoins"] = 0.3f }],
                ManagerChancePerStage = Counts(new() { [3] = 0.6f, [4] = 0.4f }, later: new() { [1] = 1 }),
                SoftMod = 1.5f,
                ManagerCoinsMinMod = 1.5f,
                ManagerCoinsMaxMod = 3,
            },
            new()
            {
                LootboxID = LootboxesType.PremiumLootbox,
                MinCardsCount = 8,
                MaxCardsCount = 14,
                LootChancePerStage = [Cards, new() { ["managerCard"] = 0.6f, ["managercoins"] = 0.4f }, new() { ["soft"] = 0.4f, ["managercoins"] = 0.4f, ["hard"] = 0.2f }],
                ManagerChancePerStage = Counts(new() { [8] = 0.6f, [10] = 0.4f }, later: new() { [2] = 0.6f, [4] = 0.4f }),
                SoftMod = 5,
                ManagerCoinsMinMod = 8,
                ManagerCoinsMaxMod = 14,
            },
            new()
            {
                LootboxID = LootboxesType.SalesLootbox,
                MinCardsCount = 5,
                MaxCardsCount = 9,
                LootChancePerStage = [Cards, new() { ["managerCard"] = 0.5f, ["managercoins"] = 0.5f }, new() { ["soft"] = 0.5f, ["managercoins"] = 0.5f }],
                ManagerChancePerStage = Counts(new() { [5] = 0.6f, [6] = 0.4f }, later: new() { [1] = 0.6f, [3] = 0.4f }),
                SoftMod = 5,
                ManagerCoinsMinMod = 8,
                ManagerCoinsMaxMod = 14,
            },
        ];
        (string, float)[] workers = [.. t.ManufacturerManagerData.Select(row => (row.ManagerID, 100f)), .. t.TransportationManagerData.Select(row => (row.ManagerID, 100f)), ("Storage.Manager", 100)];
        t.LootboxContentsData =
        [
            Pool(LootboxesType.FreeLootbox, workers),
            Pool(LootboxesType.PremiumLootbox, [.. workers, ("Crystal.Manager", 80)]),
            Pool(LootboxesType.SalesLootbox, [.. t.SalesManagerData.Select(row => (row.ManagerID, 100f))]),
        ];
    }

    /// <summary>
    /// Builds a new dictionary at each read, so the boxes do not share one.
    /// </summary>
    private static Dictionary<string, float> Cards => new() { ["managerCard"] = 1 };

    /// <summary>
    /// Stages two and three hold the same dictionary object, so a change made through one shows in
    /// the other.
    /// </summary>
    private static List<Dictionary<int, float>> Counts(Dictionary<int, float> first, Dictionary<int, float> later) => [first, later, later];

    private static LootboxContentsData Pool(LootboxesType box, (string Manager, float Weight)[] pool) =>
        new() { LootboxID = box.ToString(), WeightMod = 4, Pool = [.. pool.Select(card => new LootboxContentData { PossibleContent = card.Manager, Weight = card.Weight })] };
}
