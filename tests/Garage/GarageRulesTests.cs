using Data.Snapshots;
using Engine;
using Game;
using Xunit;
using static Game.Enums;

namespace Tests.Garage;

/// <summary>The controller alone, with the real tables and saved values.</summary>
public sealed class GarageRulesTests : GameTest
{
    private readonly DataBaseController _db;
    private readonly List<string> _reports = [];
    /// <summary>
    /// Tests change rows and tuning in place, and the controllers from Start see the changes, since
    /// they are handed this very object.
    /// </summary>
    private readonly GarageDataContainer _tables;
    private ILootboxInstance? _shown;

    public GarageRulesTests()
    {
        _db = new();
        _tables = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<GarageDataContainer>();
    }

    [Fact]
    public void EveryFindHasItsNamePowersPictureAndModel()
    {
        var pictures = Assets.Require<SpriteHolderbyId>("Garage/GarageItemsSpriteHolder");
        var models = Assets.Require<GarageItemViewWorldHolder>("Garage/GarageItemViewWorldHolder");
        Assert.All(
            _tables.GarageItemData.Values.Select(row => GarageItem.Of(row, [])),
            item =>
            {
                string[] keys =
                [
                    item.ID,
                    item.RarityType + ".garage",
                    .. item.Bonuses.Select(bonus => bonus.GetLocalizationId),
                ];
                // A text that is missing comes back as its own key, so getting the key back means
                // that a translation is lacking.
                Assert.All(keys, key => Assert.NotEqual(key, LocalizationController.Localize(key, 1)));
                Assert.NotNull(pictures.GetSprite(item.ID));
                var model = models.GetView(item)!.Make();
                // Men are animated, and models for other slots must not be.
                Assert.Equal(item.SlotType == GarageItemSlotType.Man, model.TryGetAnimationProgress(out _));
                int triangles = model.Node.AllBelow<MeshView>().Sum(view => view.Mesh.Triangles.Length) / 3;
                Assert.InRange(triangles, 1, 1500); // four of them stand in a town
            }
        );
    }

    [Theory]
    [InlineData(1.25f, 2)]
    [InlineData(1.75f, 4)]
    public void LoadsAreSummedThenRoundedToEven(float each, int load)
    {
        // Two different slots, so that both finds can be in use together. The sums are 2.5 and
        // 3.5; rounding halves up would turn the first into 3, and cutting off would turn the
        // second into 3.
        foreach (string id in new[] { "common_man01", "common_lounge01" })
        {
            _tables.GarageItemData[id].Power1 = "watercar.load";
            _tables.GarageItemData[id].Value1 = each;
        }
        var garage = Start(Owned("common_man01", inUse: true), Owned("common_lounge01", inUse: true));

        Assert.Equal(load, garage.GetLoadBonus(CarType.WaterCar));
        Assert.Equal(0, garage.GetLoadBonus(CarType.Pickup));
    }

    [Fact]
    public void UnknownFindsAreDroppedAndASlotHoldsOne()
    {
        // Two of the four are no known finds, one of them with no id at all, and must not stop the
        // loading. Both men are saved as in use, but they share a slot, and only rare_man02 keeps
        // it.
        var garage = Start(
            Owned("common_man01", inUse: true),
            Owned("golden_goose01"),
            Owned(null!),
            Owned("rare_man02", inUse: true)
        );

        Assert.Equal(["rare_man02", "common_man01"], garage.GetAllItems().Select(item => item.ID));
        Assert.Equal("rare_man02", Assert.Single(garage.GetItemsInUse()).ID);
    }

    [Fact]
    public void TheLargestNumberRenumbersTheInventory()
    {
        // The next find would get int.MaxValue, after which no higher number exists. The inventory
        // is then numbered anew from 0, with the new find included.
        var garage = Start(Owned("common_man01", number: 7), Owned("epic_man01", number: int.MaxValue - 1));
        garage.TryAddGarageItem("common_man02");

        Assert.Equal([0, 1, 2], garage.GetAllItems().Select(item => item.AcquireNumber));
    }

    [Fact]
    public void KindsAndLevelsAreReportedOnceAcrossRestarts()
    {
        for (int run = 0; run < 2; run++)
        {
            var garage = Start();
            // The second run starts with what the first one left, so only the seven new copies are
            // merged. They reach levels 2 and 3 again, yet nothing is reported twice, because the
            // database remembers what has been told.
            var before = garage.GetAllItems();
            for (int i = 0; i < 7; i++)
                garage.TryAddGarageItem("common_man01");
            var fresh = garage.GetAllItems().Except(before).ToArray();
            garage.MergeItemsInto(fresh[1..], fresh[0]);
        }

        Assert.Equal(
            ["get module Man common_man01 1", "levelup Man common_man01 2", "levelup Man common_man01 3"],
            _reports
        );
    }

    [Fact]
    public void WeightsChangeInsideABoxAndAreKept()
    {
        var tuning = _tables.BasicGameData.DynamicWeightsData;
        tuning.BaseWeight = 10;
        tuning.DroppedMultiplier = 0.01f;
        tuning.NotDroppedMultiplier = 200;
        tuning.MinWeight = 1;
        // With the two scripted throws, 2.7 comes to two finds.
        _tables.GarageLootboxData["ShopSmall"].Items = [new() { RarityType = GarageItemRarityType.rare, Count = 2.7f }];
        Dice.Script(0.01, 0.01); // the same throw twice: by then the first find has lost its weight
        Open(Start(), GarageLootboxType.ShopSmall);
        Assert.Equal([new("rare_man01", 1), new("rare_man02", 1)], _shown!.LootboxContent);

        Start().Save();
        // Read through a new DbValue, so the numbers come from the database and not from a
        // controller's memory. The first man falls from 10 to 0.1, is lifted to the minimum of 1
        // and then grows to 200. The second grows to 2000 and falls to 20. The third would reach
        // 10 * 200 * 200 = 400,000 but is held at 100,000.
        var weights = new DbValue<DynamicWeightsSnapshot>(_db, "GarageItemsDynamicWeights").Value.Snapshots;
        Assert.Equal(
            [200, 20, 100_000],
            weights.Where(one => one.ID.StartsWith("rare_man", StringComparison.Ordinal)).Select(one => one.Weight)
        );

        // A throw of 1 takes the last find in the row of weights. With a multiplier of 1 a drop no
        // longer lowers its weight, so the same find comes twice.
        Dice.Script(1, 1);
        tuning.DroppedMultiplier = 1;
        Open(Start(), GarageLootboxType.ShopSmall);
        Assert.Equal([new("rare_utility03", 2)], _shown.LootboxContent);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void TenThousandDrawsKeepTheirChances(int seed)
    {
        Dice.Seed(seed);
        const int draws = 10_000;
        const int perBox = 20;
        var box = _tables.GarageLootboxData["WinBig"];
        var entries = box.Items;
        box.Items = [.. Enumerable.Repeat(entries, perBox).SelectMany(same => same)]; // each box is saved, which takes time
        Dictionary<string, double> drawn = [];
        var garage = Start();
        for (int i = 0; i < draws / perBox; i++)
        {
            Open(garage, GarageLootboxType.WinBig);
            foreach (var (id, count) in _shown!.LootboxContent)
                drawn[id] = drawn.GetValueOrDefault(id) + count;
            // Merging everything into one find after each box keeps the inventory from growing
            // over 500 boxes.
            var all = garage.GetAllItems();
            garage.MergeItemsInto(all[1..], all[0]);
        }

        foreach (var entry in entries)
        {
            var kinds = _tables.GarageItemData.Values.Where(row => row.RarityType == entry.RarityType).ToArray();
            double expected = draws * entry.Count;
            // Count is the mean number of finds per draw: 0.25 would mean 2,500 of that rarity,
            // give or take 150. Within a rarity each kind may stray by 40 percent from an equal
            // share. A kind that was never drawn has no entry in drawn, and the lookup throws.
            Assert.InRange(kinds.Sum(row => drawn[row.Id]), expected - 150, expected + 150);
            Assert.All(kinds, row => Assert.InRange(drawn[row.Id] * kinds.Length / expected, 0.6, 1.4));
        }
    }

    private static GarageItemSnapshot Owned(string id, bool inUse = false, int number = 0) =>
        new()
        {
            ID = id,
            IsInUse = inUse,
            AcquireNumber = number,
        };

    private static void Open(GarageController garage, GarageLootboxType type) =>
        garage.OpenGarageItemsLootbox("test", "test", "test", type, LootboxActionBy.free, "free", 1, null);

    /// <summary>With these finds saved; without any, with what the last one left.</summary>
    private GarageController Start(params GarageItemSnapshot[] saved)
    {
        // Written before the controller exists, because it loads its finds from the database while
        // it is being set up.
        if (saved.Length > 0)
            new DbValue<GarageSnapshot>(_db, "GarageSnapshot").Save(new() { GarageItemSnapshots = saved });
        var garage = new GarageController();
        garage.GetControllers(
            new Nobody(
                StandIn.For<ILootboxes>(("Open", args => _shown = (ILootboxInstance?)args[0])),
                StandIn.For<IAnalyticsController>(("OnGarageItem", Report))
            )
        );
        garage.AcquireDatabase(_db);
        garage.AcquireGameData(_tables);
        garage.Init();
        return garage;
    }

    private object? Report(object?[] words)
    {
        _reports.Add(string.Join(" ", words));
        return null;
    }
}
