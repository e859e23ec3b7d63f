/*
 * Builds the rows for managers and loot boxes, with ten levels for each manager and point costs
 * taken from the shared Points array. FieldData and StationData must be set before Fill runs,
 * because each field and station gets a manager of its own. Order matters inside Fill too: the box
 * pools at the end are collected from the manager tables set above them. The ids made here, such
 * as Time.Manager, are repeated as plain text in the rewards of Progress and PassTables, so a
 * rename has to be carried there by hand.
 */
namespace DataTool;

static class Managers
{
    /// <summary>
    /// Level l reads index l - 1 of the arrays below, so a higher number without longer arrays
    /// makes Fill throw.
    /// </summary>
    public const int Levels = 10;
    // What a level costs in cards and in points; the first level of the first field's manager is free of points, the hire lesson needs it.
    public static readonly int[] Cards = [1, 2, 4, 6, 9, 13, 18, 25, 35, 50], Points = [10, 20, 35, 55, 80, 120, 180, 270, 400, 600];
    static readonly float[] Building = [1.2f, 1.4f, 1.65f, 1.9f, 2.2f, 2.5f, 2.9f, 3.3f, 3.8f, 4.4f], Transport = [1.3f, 1.6f, 2, 2.4f, 2.9f, 3.5f, 4.2f, 5, 6, 7];

    public static void Fill(Tables t)
    {
        // Fields come before stations, and the manager rows and tier rows keep this order.
        string[] buildings = [.. t.FieldData.Select(f => f.FieldId), .. t.StationData.Select(s => s.StationId)];
        // The exception goes by the exact id BaseField1 and level 1. That level still costs one
        // card, and level 2 costs 20 points again.
        t.ManufacturerManagerData = [.. buildings.Select(b => new ManufacturerManagerData
        {
            ManagerID = b + ".Manager", Icon = b + ".Manager",
            LevelData = [.. Enumerable.Range(1, Levels).Select(l => new ManufacturerManagerLevelData { Level = l, Modifier = Building[l - 1], CardCost = Cards[l - 1], CoinCost = b == "BaseField1" && l == 1 ? 0 : Points[l - 1] })],
        })];
        t.TransportationManagerData = [.. new[] { ("Field", CarType.Pickup), ("Delivery", CarType.Truck), ("Station", CarType.Jeep), ("Water", CarType.WaterCar) }.Select(m => new TransportationManagerData
        {
            ManagerID = m.Item1 + ".Manager", CarType = m.Item2,
            LevelData = [.. Enumerable.Range(1, Levels).Select(l => new TransportationManagerLevelData { Level = l, IncomeMod = Transport[l - 1], CostCard = Cards[l - 1], CostCoin = Points[l - 1] })],
        })];
        // Whole-number division and remainder shape these values: level 1 gives capacity 3 + 0,
        // pallets 1 and a cooldown of 180, level 10 gives 8, 2 and 90. Pallets start over at 1 on
        // level 5. From level 19 the cooldown would be zero or less.
        t.StorageManagerData = [new()
        {
            ManagerID = "Storage.Manager", Icon = "Storage.Manager",
            LevelData = [.. Enumerable.Range(1, Levels).Select(l => new StorageManagerLevelData
            {
                Level = l, CardCost = Cards[l - 1], CoinCost = Points[l - 1], StorageCapacityIncrease = 3 + l / 2, ResourcePalletsAffected = (l - 1) % 4 + 1,
                OrderSize = 4 + 2 * l, OrderCooldownSeconds = 190 - 10 * l, IncomeModifier = Math.Round(0.6 + 0.1 * l, 2),
            })],
        }];
        // The unit of mod differs from manager to manager. Points are multiplied before the
        // whole-number division, so level 3 costs 35 * 3 / 2 = 52.
        SalesManagerData Sales(string name, int city, Func<int, double> mod) => new()
        {
            ManagerID = name + ".Manager",
            AccessTier = city,
            Icon = name + ".Manager",
            LevelData = [.. Enumerable.Range(1, Levels).Select(l => new SalesManagerLevelData { Level = l, Modifier = Nice.F(mod(l)), CardCost = Cards[l - 1], CoinCost = Points[l - 1] * 3 / 2 })],
        };
        t.SaleManagersFill(
            Sales("Time", 1, l => 5 * l),             // seconds off the wait for new orders
            Sales("Product", 2, l => 5 * l),          // percent on the size of an order
            Sales("Coins", 2, l => 1 + 0.1 * l),      // factor on manager points
            Sales("Truckparts", 3, l => 1 + 0.1 * l)); // factor on the truck parts of garage orders
        // Cards follow their own line here, 1, 3, 5 up to 19, and not the Cards array.
        t.VipManagerData = [new()
        {
            ManagerID = "Crystal.Manager", Icon = "Crystal.Manager", type = VipManagerType.Hard,
            LevelData = [.. Enumerable.Range(1, Levels).Select(l => new VipManagerLevelData { Level = l, Effect1 = l + 1, Effect2 = 60, CardCost = l * 2 - 1, CoinCost = Points[l - 1] * 2 })],
        }];

        // Manager level for growth beyond 24 and beyond 49; for the storage manager the first number is the level that runs orders by itself.
        (int, int)[] growth = [(1, 4), (1, 4), (2, 5), (2, 6), (3, 7)]; int[] automation = [2, 2, 3, 4, 5];
        // Each city reads one entry of growth and automation, so both need Production.Cities
        // entries. In city 3 a building asks for levels 2 and 5, the storage for 3 and 10.
        t.ManagerTierData = [.. buildings.Append("Storage").Select(b => new ManagerTierData
        {
            ManagerID = b + ".Manager",
            LevelData = [.. Enumerable.Range(1, Production.Cities).Select(c => new ManagerTierLevelData { Tier = c, Level1Tier = b == "Storage" ? automation[c - 1] : growth[c - 1].Item1, Level2Tier = b == "Storage" ? Levels : growth[c - 1].Item2 })],
        })];

        // Three stages for each box. The first stage always gives cards, enough for the least count that a box promises.
        LootboxData Box(LootboxesType id, int min, int max, Dictionary<int, float> first, Dictionary<string, float> second, Dictionary<string, float> third, Dictionary<int, float> more, float soft, float from, float to) => new()
        {
            LootboxID = id,
            MinCardsCount = min,
            MaxCardsCount = max,
            LootChancePerStage = [new() { ["managerCard"] = 1 }, second, third],
            ManagerChancePerStage = [first, more, more],
            SoftMod = soft,
            ManagerCoinsMinMod = from,
            ManagerCoinsMaxMod = to,
        };
        // The card counts must agree with the stages: FreeLootbox can reach 4 + 1 = 5,
        // PremiumLootbox 10 + 4 = 14 and SalesLootbox 6 + 3 = 9. The chances within each stage add
        // up to 1.
        t.LootboxData =
        [
            Box(LootboxesType.FreeLootbox, 3, 5, new() { [3] = 0.6f, [4] = 0.4f }, new() { ["soft"] = 0.55f, ["managercoins"] = 0.45f }, new() { ["managerCard"] = 0.3f, ["soft"] = 0.4f, ["managercoins"] = 0.3f }, new() { [1] = 1 }, 1.5f, 1.5f, 3),
            Box(LootboxesType.PremiumLootbox, 8, 14, new() { [8] = 0.6f, [10] = 0.4f }, new() { ["managerCard"] = 0.6f, ["managercoins"] = 0.4f }, new() { ["soft"] = 0.4f, ["managercoins"] = 0.4f, ["hard"] = 0.2f }, new() { [2] = 0.6f, [4] = 0.4f }, 5, 8, 14),
            Box(LootboxesType.SalesLootbox, 5, 9, new() { [5] = 0.6f, [6] = 0.4f }, new() { ["managerCard"] = 0.5f, ["managercoins"] = 0.5f }, new() { ["soft"] = 0.5f, ["managercoins"] = 0.5f }, new() { [1] = 0.6f, [3] = 0.4f }, 5, 8, 14),
        ];
        // Sales managers and Crystal.Manager are left out here, so they get into a pool only where
        // a line below adds them.
        string[] rare = [.. t.ManufacturerManagerData.Select(m => m.ManagerID), .. t.TransportationManagerData.Select(m => m.ManagerID), "Storage.Manager"];
        // The box id is text here but an enum value in Box, so the two spellings have to be kept
        // alike by hand.
        LootboxContentsData Pool(string id, params (string id, float weight)[] pool) => new() { LootboxID = id, WeightMod = 4, Pool = [.. pool.Select(p => new LootboxContentData { PossibleContent = p.id, Weight = p.weight })] };
        t.LootboxContentsData =
        [
            Pool("FreeLootbox", [.. rare.Select(r => (r, 100f))]),
            Pool("PremiumLootbox", [.. rare.Select(r => (r, 100f)), ("Crystal.Manager", 80f)]),
            Pool("SalesLootbox", [.. t.SalesManagerData.Select(s => (s.ManagerID, 100f))]),
        ];
    }
    /// <summary>
    /// Replaces the whole table; params lets the call list its rows one by one with a note beside
    /// each.
    /// </summary>
    static void SaleManagersFill(this Tables t, params SalesManagerData[] rows) => t.SalesManagerData = rows;
}
