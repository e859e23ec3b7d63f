/*
 * Sets the goods, the fields and stations that make them, the levels at which income doubles, the
 * stocks, the order in which buildings follow each other, and the cities. Goods, buildings and
 * cities refer to each other by text ids, so an id has to change in all tables at once. FieldData
 * and StationData are filled before FactoryMacrosData, which gets one entry for each of their ids.
 * Managers and the order tables read what is set here and so have to run later. ProductionTables
 * assigns many of the same tables, and the later call wins.
 */
namespace DataTool;

static class Production
{
    /// <summary>
    /// Managers makes one tier row for each city from this number. The rows of PrestigeData are
    /// written out separately and must be kept in step.
    /// </summary>
    public const int Cities = 5;

    public static void Fill(Tables t)
    {
        // The id repeats type and grade, res.t2g1 being type 2 and grade 1. ResSeq is the place in
        // the chain, and MaxResSeq of a city is compared by eye with it when rows change.
        t.ResourceData =
        [
            new() { ResId = "res.t1g1", ResType = 1, Grade = 1, ResSeq = 1, ResMaterial = "Straw" },
            new() { ResId = "res.t2g1", ResType = 2, Grade = 1, ResSeq = 2, ResMaterial = "Tray" },
            new() { ResId = "res.t1g2", ResType = 1, Grade = 2, ResSeq = 3, ResMaterial = "Sack" },
            new() { ResId = "res.t3g1", ResType = 3, Grade = 1, ResSeq = 4, ResMaterial = "Wood" },
            new() { ResId = "res.t2g2", ResType = 2, Grade = 2, ResSeq = 5, ResMaterial = "Glass" },
            new() { ResId = "res.t3g2", ResType = 3, Grade = 2, ResSeq = 6, ResMaterial = "Cube" },
            new() { ResId = "res.t4g1", ResType = 4, Grade = 1, ResSeq = 7, ResMaterial = "Can" },
            new() { ResId = "res.t4g2", ResType = 4, Grade = 2, ResSeq = 8, ResMaterial = "Soft" },
        ];

        // Each building of the chain costs about 15 times the one before it and earns about 9 times as much at the same level.
        // name, price, product, growth s, income, income per level, level price exponents, growth price and its factor, harvest s for a point
        FieldData Field(int n, double price, float grow, double income, float perLevel, float a, float b, float speed, float speedMod, float harvest) => new()
        {
            FieldId = "BaseField" + n,
            BuildCost = price,
            ResId = "res.t" + n + "g1",
            BaseSlots = 4,
            PriceMod = 0.125f,
            BaseGrow = grow,
            BaseIncome = income,
            ModIncome = perLevel,
            BaseLevelCost = a,
            ModLevelCost = b,
            BaseSpeedCost = speed,
            ModSpeedCost = speedMod,
            Pack = 8,
            HarvestTimer = harvest,
            HarvestUp = Nice.F(harvest * 0.6 / 74),
        };
        // The number also picks the good, so field 3 makes res.t3g1. Income per level is a fifth
        // of the base income in each row, as in 40 and 8.
        t.FieldData =
        [
            Field(1, 0, 20, 40, 8, 2.8f, 0.06f, 40, 1.19f, 1.6f),
            Field(2, 400, 24, 200, 40, 5.3f, 0.06f, 400, 1.19f, 1.6f),
            Field(3, 20e6, 28, 6000, 1200, 9.6f, 0.06f, 60e3f, 1.19f, 1.6f),
            Field(4, 2e12, 32, 1.2e6, 240e3f, 17f, 0.06f, 60e6f, 1.19f, 1.6f),
        ];
        // Station n turns grade 1 of good type n into grade 2. For ModGrow, 74 steps make up six
        // tenths of the time: 12 * 0.6 / 74 gives 0.0973.
        StationData Station(int n, float price, int grow, double income, float perLevel, float a, float b, float speed, float speedMod) => new()
        {
            StationId = "BaseLowStation" + n,
            BuildCost = price,
            ResInId = "res.t" + n + "g1",
            ResOutId = "res.t" + n + "g2",
            BaseCrops = 12,
            BaseGrow = grow,
            ModGrow = Nice.F(grow * 0.6 / 74),
            BaseIncome = income,
            ModIncome = perLevel,
            BaseLevelCost = a,
            ModLevelCost = b,
            BaseSpeedCost = speed,
            ModSpeedCost = speedMod,
        };
        t.StationData =
        [
            Station(1, 100e3f, 12, 1000, 200, 8.1f, 0.06f, 5000, 1.19f),
            Station(2, 500e6f, 14, 35e3, 7e3f, 12.2f, 0.06f, 700e3f, 1.19f),
            Station(3, 15e9f, 16, 200e3, 40e3f, 14.4f, 0.06f, 8e6f, 1.19f),
        ];

        // At these levels the income of a building doubles: every 25, from 400 every 50, from 1000 every 100, from 2000 every 250.
        var tiers = Enumerable.Range(1, 3750).Where(l => l % (l <= 400 ? 25 : l <= 1000 ? 50 : l <= 2000 ? 100 : 250) == 0);
        // The levels 400 and 450 are neighbours, as 425 is no multiple of 50. The query gives 16
        // levels up to 400, then 12, 10 and 7, which makes 45 for each building.
        t.FactoryMacrosData = [.. t.FieldData.Select(f => f.FieldId).Concat(t.StationData.Select(s => s.StationId)).Select(id =>
        {
            // Declared inside the lambda, so each building starts from 1 again and does not go on
            // from the total of the one before.
            float total = 1;
            // The doubling happens before the value is stored: level 25 gets 2, level 50 gets 4,
            // level 400 gets 65536. Powers of two stay exact in a float, up to the last one here,
            // 2 to the 45th.
            return new FactoryMacrosData { EntityID = id, LevelData = [.. tiers.Select(n => new FactoryMacrosLevelData { MicroCountRequired = n, Mod = 2, Total = total *= 2 })] };
        })];
        t.ResourceMarkupData = [.. Enumerable.Range(1, 4).Select(type => new ResourceMarkupData { ResourceType = type, Grades = [new() { Grade = 1, Markup = 1 }, new() { Grade = 2, Markup = 1.2f }] })];
        t.POIData =
        [
            new() { Id = "HubStock", Limit = 20, Cost = 0, IsManaged = true },
            new() { Id = "OrderStock", Limit = 20, Cost = 300, IsManaged = true },
        ];
        // Prev links the buildings into one chain that starts at -1. Prestige is the city where a
        // building joins, and Product must be the good that its field or station row makes.
        t.ProductionBuildings =
        [
            new() { ID_factory = "BaseField1", Prestige = 1, Product = "res.t1g1", Prev = "-1" },
            new() { ID_factory = "BaseField2", Prestige = 1, Product = "res.t2g1", Prev = "BaseField1" },
            new() { ID_factory = "BaseLowStation1", Prestige = 1, Product = "res.t1g2", Prev = "BaseField2" },
            new() { ID_factory = "BaseField3", Prestige = 2, Product = "res.t3g1", Prev = "BaseLowStation1" },
            new() { ID_factory = "BaseLowStation2", Prestige = 2, Product = "res.t2g2", Prev = "BaseField3" },
            new() { ID_factory = "BaseLowStation3", Prestige = 3, Product = "res.t3g2", Prev = "BaseLowStation2" },
            new() { ID_factory = "BaseField4", Prestige = 4, Product = "res.t4g1", Prev = "BaseLowStation3" },
        ];

        // The unlocks are a flat list of up to four pairs, name first and value second.
        PrestigeData City(int n, double price, int mod, double start, int seq, string reward, int parts, params string[] unlocks)
        {
            // Missing places become the text 0: city 4 gives one pair, so Unlock2 to Value4 are
            // all 0.
            string U(int i) => i < unlocks.Length ? unlocks[i] : "0";
            return new() { LocationTier = n, PriceSoft = price, ModLocation = mod, ModShow = mod, StartingSoftCurrency = start, MaxResSeq = seq, Reward = reward, RewardTruck = parts, Unlock1 = U(0), Value1 = U(1), Unlock2 = U(2), Value2 = U(3), Unlock3 = U(4), Value3 = U(5), Unlock4 = U(6), Value4 = U(7) };
        }
        // MaxResSeq matches the last good whose building has joined by then: 3 in city 1, 5 in
        // city 2, 6 in city 3, and 7 in cities 4 and 5. The income factor doubles from city to
        // city, from 1 to 16.
        t.PrestigeData =
        [
            City(-1, 0, 1, 0, 0, "0", 0),
            City(1, 0, 1, 300, 3, "0", 0),
            City(2, 65e6, 2, 300, 5, "ShopSmall", 6, "product", "res.t3g1", "product", "res.t2g2", "derby", "1", "global", "delivery"),
            City(3, 30e9, 4, 1000, 6, "PremiumLootbox", 15, "product", "res.t3g2", "global", "tactics"),
            City(4, 3e12, 8, 3000, 7, "ShopBig", 25, "product", "res.t4g1"),
            City(5, 60e12, 16, 10000, 7, "ShopEpic", 40, "global", "final"),
        ];
    }
}
