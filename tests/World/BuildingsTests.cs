using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.World;

/// <summary>Buildings unlock one after another, and their levels cost and bring exactly what the tables say.</summary>
public sealed class BuildingsTests : GameTest
{
    private static readonly string[] Chain = ["BaseField1", "BaseField2", "BaseLowStation1"];
    private readonly List<string> _told = [];
    private readonly ResourceData[] _goods;
    private readonly FactoryDataContainer _tables;
    private double _coins;
    private DataBaseController _db = null!;
    private FactoryController _buildings = null!;

    public BuildingsTests()
    {
        var data = GameDataBase.LoadFromResources<GameData.GameData>(GameDataBase.GameDataName);
        _goods = data.PrepareContainer<ResourceDataContainer>().ResourceData;
        _tables = data.PrepareContainer<FactoryDataContainer>();
        new Node("Windows").Add(
            new FactoryWindowHolder { FactoryWindowPrefab = Assets.Require<Template<FactoryWindow>>("Windows/Factory") }
        );
        Start();
    }

    [Fact]
    public void TheChainUnlocksOneByOne()
    {
        Assert.Equal("BaseField1 bought, BaseField2 for sale, BaseLowStation1 locked", States());
        Assert.Equal("BaseField1", _buildings.GetLastPurchasedFactoryId());
        _buildings.PurchaseFactory("BaseField2");
        Assert.Equal("BaseField1 bought, BaseField2 for sale, BaseLowStation1 locked", States());
        _coins = 400;
        _told.Clear();
        _buildings.PurchaseFactory("BaseField2");
        _buildings.PurchaseFactory("BaseField2");
        Assert.Equal("BaseField1 bought, BaseField2 bought, BaseLowStation1 for sale", States());
        Assert.Equal(["bought BaseField2", "level BaseField2", "speed BaseField2", "unlocked res.t2g1"], _told);
        Assert.Equal(
            (0, 2, "BaseField2"),
            (_coins, _buildings.GetPurchasedFactoriesCount(), _buildings.GetLastPurchasedFactoryId())
        );
    }

    /// <summary>2.718 ^ (2.5 + 0.13 L), and 40 x 1.19 ^ (g - 1).</summary>
    [Theory]
    [InlineData(1, 13.86999, 1, 40)]
    [InlineData(24, 275.7286, 24, 2185.95)]
    [InlineData(25, 314.0033, 25, 2601.28)]
    [InlineData(400, 4.64081e23, 74, 13091463)]
    public void PricesFollowTheTables(int level, double levelPrice, int growth, double growthPrice)
    {
        var field = _buildings.GetFactoryByID("BaseField1")!;
        _buildings.SetQualityLevel(field, level);
        _buildings.SetGrowthLevel(field, growth, false);
        Assert.Equal(levelPrice, _buildings.GetQualityUpgradePrice(field), levelPrice * 1e-4);
        Assert.Equal(growthPrice, _buildings.GetGrowthUpgradePrice(field), growthPrice * 1e-4);
    }

    [Fact]
    public void TiersMultiplyTheIncome()
    {
        var field = _buildings.GetFactoryByID("BaseField1")!;
        _buildings.SetQualityLevel(field, 9);
        Assert.Equal((1, 1f), (field.CurrentMacroLevel, field.CurrentMacroModTotal));
        _coins = 1000;
        _buildings.IncreaseQualityLevel(field, 1);
        Assert.Equal((10, 2, 2f), (field.CurrentLevel, field.CurrentMacroLevel, field.CurrentMacroModTotal));
        Assert.Equal(1000 - 39.23697, _coins, 0.01);
        _buildings.SetQualityLevel(field, 300);
        Assert.Equal((3, 4f), (field.CurrentMacroLevel, field.CurrentMacroModTotal));

        var tiers = _tables.FactoryMacrosData["BaseField1"];
        int last = tiers.LevelsCount;
        for (int i = 0; i < last; i++)
            _buildings.SetQualityLevel(field, tiers[last].MicroCountRequired - 1);
        Assert.Equal((last, tiers[last - 1].Total), (field.CurrentMacroLevel, field.CurrentMacroModTotal));
        _buildings.SetQualityLevel(field, tiers[last].MicroCountRequired);
        Assert.Equal((last, tiers[last].Total), (field.CurrentMacroLevel, field.CurrentMacroModTotal));

        _buildings.SetQualityLevel(field, 5000);
        _coins = double.MaxValue;
        _buildings.IncreaseQualityLevel(field, 1);
        Assert.Equal((4000, double.MaxValue), (field.CurrentLevel, _coins));
    }

    [Fact]
    public void GrowthChangesTheLookAndEndsAt75()
    {
        var field = _buildings.GetFactoryByID("BaseField1")!;
        _coins = 1e12;
        foreach (var (growth, look) in new[] { (1, 1), (24, 1), (25, 2), (49, 2), (50, 3), (75, 3) })
        {
            _buildings.SetGrowthLevel(field, growth, false);
            Assert.Equal(look, field.View.CurrentLevelView!.Level);
        }
        _buildings.IncreaseGrowthLevel(field, 1);
        Assert.Equal((75, 1e12), (field.CurrentGrowthLevel, _coins));
    }

    [Fact]
    public void EverythingIsWhereItWasLeft()
    {
        _coins = 400;
        _buildings.PurchaseFactory("BaseField2");
        _coins = 1e6;
        for (int i = 0; i < 12; i++)
            _buildings.IncreaseQualityLevel(_buildings.GetFactoryByID("BaseField2")!, 1);
        for (int i = 0; i < 4; i++)
            _buildings.IncreaseGrowthLevel(_buildings.GetFactoryByID("BaseField1")!, 1);
        _buildings.EnableNeonSign(true);
        Start(again: true);
        Assert.Equal("BaseField1 bought, BaseField2 bought, BaseLowStation1 for sale", States());
        var first = _buildings.GetFactoryByID("BaseField1")!;
        var second = _buildings.GetFactoryByID("BaseField2")!;
        Assert.Equal(
            (1, 5, 13, 2, 2f, true),
            (
                first.CurrentLevel,
                first.CurrentGrowthLevel,
                second.CurrentLevel,
                second.CurrentMacroLevel,
                second.CurrentMacroModTotal,
                _buildings.IsNeonOfferActive
            )
        );
        _buildings.OnPrestigeChange();
        Start(again: true);
        Assert.Equal("BaseField1 bought, BaseField2 for sale, BaseLowStation1 locked", States());
        Assert.True(_buildings.IsNeonOfferActive);
    }

    /// <summary>Campaign 2, sign by the table, garage 1.5, city 4.</summary>
    [Fact]
    public void WhatRaisesAllIncomeMultiplies()
    {
        Assert.Equal(1, _buildings.GetAllMods);
        Start(again: true, boosted: true);
        Assert.Equal(2 * 1.5f * 4, _buildings.GetAllMods);
        _buildings.EnableNeonSign(true);
        Assert.Equal(12 * _tables.Offers.NeonMod, _buildings.GetAllMods, 0.0001f);
        _coins = 0;
        _buildings.UtilizeResource(new Resource(ResourceType.ResType1, 1, "BaseField1", 1, 1), out double reward);
        Assert.Equal(
            7
                * _buildings.GetAllMods
                / _tables.GetResourceMarkup(ResourceType.ResType1, 1)
                * _tables.Utilize.UtilizeCoeff,
            reward,
            0.001
        );
        Assert.Equal(reward, _coins);
    }

    private string States() =>
        string.Join(
            ", ",
            Chain.Select(id =>
            {
                var building = _buildings.GetFactoryByID(id)!;
                var board = building.View.FactoryStatus!;
                return id
                    + (
                        building.IsPurchased ? " bought"
                        : board.UnlockedFactoryStatusPanel.Active && building.IsUnlocked ? " for sale"
                        : board.LockedFactoryStatusPanel.Active ? " locked"
                        : " bare"
                    );
            })
        );

    private void Start(bool again = false, bool boosted = false)
    {
        if (again)
            _db.Dispose();
        if (again)
            ViewHolder.Reset();
        if (again)
            new Node("Windows").Add(
                new FactoryWindowHolder
                {
                    FactoryWindowPrefab = Assets.Require<Template<FactoryWindow>>("Windows/Factory"),
                }
            );
        _db = new();
        var buildings = _buildings = new();
        Func<object?[], object?> own =
                factory =>
                {
                    ((BaseFactory)factory[0]!).IsUnlocked = ((BaseFactory)factory[0]!).IsPurchased = true;
                    return null;
                },
            unlock = factory => ((BaseFactory)factory[0]!).IsUnlocked = true,
            price = _ => 7.0,
            income = _ => 100.0;
        var fields = StandIn.For<IFieldController>(
            ("SetPurchased", own),
            ("SetUnlocked", unlock),
            ("GetResourcePrice", price),
            ("GetIncome", income),
            (
                "InitFactory",
                _ =>
                    Register(
                        id => new Field(
                            _tables.FieldData[id],
                            (FieldView)View(id),
                            Good(_tables.FieldData[id].ResId),
                            4,
                            4,
                            null,
                            null
                        ),
                        Chain[..2]
                    )
            )
        );
        var stations = StandIn.For<IStationController>(
            ("SetPurchased", own),
            ("SetUnlocked", unlock),
            ("GetResourcePrice", price),
            ("GetIncome", income),
            (
                "InitFactory",
                _ =>
                    Register(
                        id => new Station(
                            _tables.StationData[id],
                            (StationView)View(id),
                            Good(_tables.StationData[id].ResInId),
                            Good(_tables.StationData[id].ResOutId),
                            StandIn.For<IStationController>()
                        ),
                        Chain[2..]
                    )
            )
        );
        var wallet = StandIn.For<ISoftCurrency>(
            ("SoftAmount", _ => _coins),
            ("HasSoft", price => (double)price[0]! <= _coins),
            ("AddSoft", amount => _coins += (double)amount[0]!),
            (
                "TrySpendSoft",
                price =>
                {
                    if ((double)price[0]! > _coins)
                        return false;
                    _coins -= (double)price[0]!;
                    return true;
                }
            )
        );
        var resources = StandIn.For<IResourceController>(
            ("GetNextToUnlock", after => Array.Find(_goods, good => good.ResSeq == (int)after[0]! + 1))
        );
        var holder = new ControllerHolder();
        var all = new Compositor(holder);
        all.AddController(fields, typeof(IFieldController));
        all.AddController(stations, typeof(IStationController));
        all.AddController(resources, typeof(IResourceController));
        all.AddController(wallet, typeof(ISoftCurrency));
        all.AddController(
            StandIn.For<IResourceUnlockedListener>(
                (
                    "OnResourceUnlocked",
                    good =>
                    {
                        _told.Add("unlocked " + ((ResourceData)good[0]!).ResId);
                        return null;
                    }
                )
            )
        );
        all.AddController(StandIn.For<ICamera>(), typeof(ICamera));
        all.AddController(
            StandIn.For<IADCampaign>(("IsActive", _ => boosted), ("GetAdMod", _ => 2f)),
            typeof(IADCampaign)
        );
        all.AddController(StandIn.For<IPrestige>(("GetPrestigeMod", _ => boosted ? 4 : 1)), typeof(IPrestige));
        all.AddController(
            StandIn.For<IGarageController>(("GetGlobalIncomeBonus", _ => boosted ? 1.5f : 1f)),
            typeof(IGarageController)
        );
        all.AddController(StandIn.For<IStationManagers>(), typeof(IStationManagers));
        all.AddController(StandIn.For<ITutorialController>(), typeof(ITutorialController));
        all.AddController(StandIn.For<IBuildingsController>(), typeof(IBuildingsController));
        all.AddController(StandIn.For<IAutoTap>(), typeof(IAutoTap));
        all.AddControllerCollection<IFactory>();
        all.AddControllerCollection<IResourceUnlockedListener>();
        buildings.FactoryPurchased += factory => _told.Add("bought " + factory.ID);
        buildings.FactoryLevelUpgraded += factory => _told.Add("level " + factory.ID);
        buildings.FactorySpeedUpgraded += factory => _told.Add("speed " + factory.ID);
        buildings.GetControllers(holder);
        buildings.AcquireDatabase(_db);
        buildings.AcquireGameData(_tables);
        buildings.Init();

        object? Register(Func<string, BaseFactory> make, string[] ids)
        {
            foreach (string id in ids)
                buildings.RegisterFactory(make(id));
            return null;
        }
        static BaseFactoryView View(string id) => Assets.Require<Template<BaseFactoryView>>("Buildings/" + id).Make();
        ResourceData Good(string id) => Array.Find(_goods, good => good.ResId == id)!;
    }
}
