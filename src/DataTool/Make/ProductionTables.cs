namespace DataTool;

/// <summary>Goods, and the buildings that make and keep them.</summary>
internal static class ProductionTables
{
    /// <summary>
    /// The pace of the whole game hangs on this, together with the ten levels after which the income doubles: a tier costs
    /// 3.7 times as much as the one before and brings twice as much.
    /// </summary>
    private const float LevelCostMod = 0.13f;
    private const float GrowthCostMod = 1.19f;
    /// <summary>Seconds for one of the points of a pack.</summary>
    private const float Harvest = 1.25f;

    public static void Fill(Tables t)
    {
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

        // Along the chain a building earns 5 times as much as the one before it at the same level, and its levels cost 14 times as much.
        // Then whoever buys what pays best gets something from every good: with 10 times as much, the first ones brought a thousandth.
        t.FieldData =
        [
            Field(1, price: 0, ripening: 10, income: 32, priceMod: 0.155f, levelCost: 2.5f, growthCost: 40),
            Field(2, price: 400, ripening: 10, income: 240, priceMod: 0.135f, levelCost: 5.3f, growthCost: 400),
            Field(3, price: 8.5e6, ripening: 12, income: 4000, priceMod: 0.13f, levelCost: 10.4f, growthCost: 60e3f),
            Field(4, price: 6e9, ripening: 14, income: 500e3, priceMod: 0.13f, levelCost: 18.2f, growthCost: 60e6f),
        ];
        t.StationData =
        [
            Station(1, price: 60e3f, work: 12, income: 1000, levelCost: 7.5f, growthCost: 5000),
            Station(2, price: 76e6f, work: 14, income: 25e3, levelCost: 12.9f, growthCost: 700e3f),
            Station(3, price: 680e6f, work: 16, income: 125e3, levelCost: 14.7f, growthCost: 8e6f),
        ];

        t.FactoryMacrosData = [.. t.FieldData.Select(field => Tiers(field.FieldId)), .. t.StationData.Select(station => Tiers(station.StationId))];
        t.ResourceMarkupData = [.. Enumerable.Range(1, 4).Select(type => new ResourceMarkupData
        {
            ResourceType = type,
            Grades = [new() { Grade = 1, Markup = 0.85f }, new() { Grade = 2, Markup = 1 }],
        })];
        t.POIData =
        [
            new() { Id = "HubStock", Limit = 30, Cost = 0, IsManaged = true },
            new() { Id = "OrderStock", Limit = 20, Cost = 300, IsManaged = true },
        ];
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
    }

    private static FieldData Field(int number, double price, float ripening, double income, float priceMod, float levelCost, float growthCost) => new()
    {
        FieldId = "BaseField" + number,
        BuildCost = price,
        ResId = $"res.t{number}g1",
        BaseSlots = 4,
        PriceMod = priceMod,
        BaseGrow = ripening,
        BaseIncome = income,
        ModIncome = (float)(income / 5),
        BaseLevelCost = levelCost,
        ModLevelCost = LevelCostMod,
        BaseSpeedCost = growthCost,
        ModSpeedCost = GrowthCostMod,
        Pack = 8,
        HarvestTimer = Harvest,
        HarvestUp = Faster(Harvest),
    };

    private static StationData Station(int number, float price, int work, double income, float levelCost, float growthCost) => new()
    {
        StationId = "BaseLowStation" + number,
        BuildCost = price,
        ResInId = $"res.t{number}g1",
        ResOutId = $"res.t{number}g2",
        BaseCrops = 12,
        BaseGrow = work,
        ModGrow = Faster(work),
        BaseIncome = income,
        ModIncome = (float)(income / 5),
        BaseLevelCost = levelCost,
        ModLevelCost = LevelCostMod,
        BaseSpeedCost = growthCost,
        ModSpeedCost = GrowthCostMod,
    };

    /// <summary>At full growth a work takes two fifths of its time.</summary>
    private static float Faster(float time) => Nice.F(time * 0.6 / 74);

    /// <summary>
    /// The levels at which the income doubles: every 10, from 600 every 50, from 1000 every 100, from 2000 every 250.
    /// </summary>
    private static FactoryMacrosData Tiers(string id)
    {
        float total = 1;
        var levels = Enumerable.Range(1, 3750).Where(level => level % (level <= 600 ? 10 : level <= 1000 ? 50 : level <= 2000 ? 100 : 250) == 0);
        return new() { EntityID = id, LevelData = [.. levels.Select(level => new FactoryMacrosLevelData { MicroCountRequired = level, Mod = 2, Total = total *= 2 })] };
    }
}
