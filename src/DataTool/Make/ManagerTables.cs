/*
 * Builds the tables for the managers of buildings, transport, storage, sales and the crystal one,
 * with costs and effects for each level. Each runs a row builder over the levels, and the builders
 * look up the shared cost and multiplier arrays at level - 1. Buildings are taken from the field
 * and station tables, which must be filled first. The ids made here are the ones
 * CardBoxTables.Fill later collects or names for its pools.
 */
namespace DataTool;

/// <summary>What managers cost and do.</summary>
internal static class ManagerTables
{
    /// <summary>
    /// The cost and multiplier arrays have exactly this many entries. Raising it without extending
    /// them makes the fill fail with an index error. CityTables also uses it as the upper storage
    /// level.
    /// </summary>
    public const int Levels = 10;
    // What a level costs.
    private static readonly int[] Cards = [1, 2, 4, 5, 7, 9, 12, 18, 28, 40];
    private static readonly int[] Points = [10, 20, 35, 45, 60, 85, 120, 170, 240, 350];
    // What it multiplies.
    private static readonly float[] Building = [1.2f, 1.4f, 1.65f, 1.9f, 2.2f, 2.5f, 2.9f, 3.3f, 3.8f, 4.4f];
    private static readonly float[] Transport = [1.3f, 1.6f, 2, 2.4f, 2.9f, 3.5f, 4.2f, 5, 6, 7];

    public static void Fill(Tables t)
    {
        // Fields come before stations, and this order carries over to both the manager rows and
        // the tier rows.
        string[] buildings = [.. t.FieldData.Select(row => row.FieldId), .. t.StationData.Select(row => row.StationId)];
        t.ManufacturerManagerData = [.. buildings.Select(id => new ManufacturerManagerData
        {
            ManagerID = id + ".Manager",
            Icon = id + ".Manager",
            // The first field's manager is hired in a lesson, which gives a card and no points.
            LevelData = Each(level => new ManufacturerManagerLevelData
            {
                Level = level,
                Modifier = Building[level - 1],
                CardCost = Cards[level - 1],
                CoinCost = id == "BaseField1" && level == 1 ? 0 : Points[level - 1],
            }),
        })];
        t.TransportationManagerData = [Driver("Field", CarType.Pickup), Driver("Delivery", CarType.Truck), Driver("Station", CarType.Jeep), Driver("Water", CarType.WaterCar)];
        t.StorageManagerData = [new() { ManagerID = "Storage.Manager", Icon = "Storage.Manager", LevelData = Each(Storage) }];
        // Modifier has a different meaning in each row, so a reader has to know the manager: at
        // level 10 Time gives 50 seconds and Coins a factor of 2.
        t.SalesManagerData =
        [
            Sales("Time", city: 1, level => 5 * level),               // seconds off the wait for new orders
            Sales("Product", city: 2, level => 5 * level),            // percent on the size of an order
            Sales("Coins", city: 2, level => 1 + 0.1 * level),        // factor on manager points
            Sales("Truckparts", city: 3, level => 1 + 0.1 * level),   // factor on the truck parts of garage orders
        ];
        t.VipManagerData =
        [
            new()
            {
                // The same text stands in the premium pool of CardBoxTables, so both must change
                // together. Cards cost 1, 3, 5 and so on up to 19, and points twice the usual.
                ManagerID = "Crystal.Manager",
                Icon = "Crystal.Manager",
                type = VipManagerType.Hard,
                LevelData = Each(level => new VipManagerLevelData { Level = level, Effect1 = level + 1, Effect2 = 60, CardCost = level * 2 - 1, CoinCost = Points[level - 1] * 2 }),
            },
        ];
        // The buildings share one set of levels and storage has its own. Drivers, sales managers
        // and the crystal manager get no tier rows.
        t.ManagerTierData = [.. buildings.Select(id => Tiers(id, CityTables.GrowthLevels)), Tiers("Storage", CityTables.StorageLevels)];
    }

    /// <summary>
    /// Passes levels from 1, not 0, which is why the arrays are read at level - 1.
    /// </summary>
    private static T[] Each<T>(Func<int, T> level) => [.. Enumerable.Range(1, Levels).Select(level)];

    private static TransportationManagerData Driver(string name, CarType car) => new()
    {
        ManagerID = name + ".Manager",
        CarType = car,
        LevelData = Each(level => new TransportationManagerLevelData { Level = level, IncomeMod = Transport[level - 1], CostCard = Cards[level - 1], CostCoin = Points[level - 1] }),
    };

    /// <summary>
    /// Level 1 gives capacity 3, order size 4, a wait of 142 seconds and income 0.7; level 10 gives
    /// 8, 22, 70 and 1.6. Capacity rises only at even levels through the integer division, and the
    /// pallet value runs from 1 to 4 and starts again at level 5. The wait would turn negative from
    /// level 19.
    /// </summary>
    private static StorageManagerLevelData Storage(int level) => new()
    {
        Level = level,
        CardCost = Cards[level - 1],
        CoinCost = Points[level - 1],
        StorageCapacityIncrease = 3 + level / 2,
        ResourcePalletsAffected = (level - 1) % 4 + 1,
        OrderSize = 2 + 2 * level,
        OrderCooldownSeconds = 150 - 8 * level,
        IncomeModifier = Math.Round(0.6 + 0.1 * level, 2),
    };

    /// <summary>
    /// Points cost half as much again, cut to a whole number: 45 becomes 67. The multiplication has
    /// to come first, as 3 / 2 alone would be 1.
    /// </summary>
    private static SalesManagerData Sales(string name, int city, Func<int, double> effect) => new()
    {
        ManagerID = name + ".Manager",
        AccessTier = city,
        Icon = name + ".Manager",
        LevelData = Each(level => new SalesManagerLevelData { Level = level, Modifier = Nice.F(effect(level)), CardCost = Cards[level - 1], CoinCost = Points[level - 1] * 3 / 2 }),
    };

    /// <summary>
    /// The place in the array is the tier, starting at 1, so the third pair of GrowthLevels gives
    /// tier 3 the levels 2 and 5.
    /// </summary>
    private static ManagerTierData Tiers(string id, (int First, int Second)[] levels) => new()
    {
        ManagerID = id + ".Manager",
        LevelData = [.. levels.Select((level, i) => new ManagerTierLevelData { Tier = i + 1, Level1Tier = level.First, Level2Tier = level.Second })],
    };
}
