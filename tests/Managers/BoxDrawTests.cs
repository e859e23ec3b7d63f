/*
 * Checks what boxes give by asking the controller directly, mostly without opening anything on the
 * screen. The data tables are handed to the controller and then changed by the tests, so a draw
 * follows whatever stages, weights and limits were set just before it. Dice are scripted where one
 * outcome is wanted and left free where averages count. Drawing also pays out, so the managers,
 * the currencies and the stored weights tell the result as well as the box does.
 */
using Data.Snapshots;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Managers;

/// <summary>What boxes hold, and whose cards.</summary>
public sealed class BoxDrawTests : StartTest
{
    private const string Free = "FreeLootbox";
    private const string Greta = "BaseField1.Manager";
    private const string Tam = "Field.Manager";

    /// <summary>
    /// The same object that the controller works with: a change made here takes effect in the next
    /// draw.
    /// </summary>
    private readonly LootboxesDataContainer _tables;
    private readonly IGetController _all;
    private readonly LootboxesController _boxes;

    public BoxDrawTests()
    {
        _tables = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<LootboxesDataContainer>();
        _all = Start();
        _boxes = (LootboxesController)_all.Require<ILootboxes>();
        _boxes.AcquireGameData(_tables);
        // Tam is unlocked from the outset, so at least one manager is available before any box is
        // drawn.
        Manager(Tam).Unlock();
    }

    private LootboxData FreeRow => _tables.Lootboxes[Free];

    [Theory]
    [InlineData("FreeLootbox", 3.7, 0.615, 0)]
    [InlineData("PremiumLootbox", 10.48, 0.64, 0.2)]
    [InlineData("SalesLootbox", 6.3, 0.75, 0)]
    public void TenThousandBoxesKeepTheirChancesAndBounds(
        string id,
        double cards,
        double withPoints,
        double withCrystals
    )
    {
        var row = _tables.Lootboxes[id];
        var boxes = Enumerable.Range(0, 10_000).Select(_ => Draw(id)).ToArray();
        // One number per box: the cards of all managers in it added up, and 0 for a box without
        // cards.
        double[] counts =
        [
            .. boxes.Select(box => box.Where(loot => LootKeys.IsCards(loot.Key)).Sum(loot => loot.Value)),
        ];
        // Not only must no box leave the bounds; among ten thousand each bound must also be
        // reached.
        Assert.Equal(row.MinCardsCount, counts.Min());
        Assert.Equal(row.MaxCardsCount, counts.Max());
        Assert.Equal(cards, counts.Average(), 0.06);
        // Dividing by 1e4, the number of boxes, turns the count into a share, which may stray by
        // 0.02.
        Assert.Equal(withPoints, boxes.Count(box => box.ContainsKey("managercoins")) / 1e4, 0.02);
        Assert.Equal(withCrystals, boxes.Count(box => box.ContainsKey("hard")) / 1e4, 0.02);
        var pool = _tables.LootboxContents[id].Pool.Select(entry => Manager(entry.PossibleContent)).ToArray();
        // Each card drawn has reached a manager of the pool, and a manager is unlocked just when
        // he has cards.
        Assert.Equal(counts.Sum(), pool.Sum(manager => manager.CardsCollected));
        Assert.All(pool, manager => Assert.Equal(manager.IsUnlocked, manager.CardsCollected > 0));
    }

    [Theory]
    [InlineData("managerCard soft hard", "managerCard#BaseField1.Manager soft", 3)]
    [InlineData("managerCard soft managercoins", "managerCard#BaseField1.Manager soft managercoins", 1)]
    [InlineData("soft soft hard", "soft", 0)]
    public void TheLastStageMakesUpForMissingCards(string stages, string keys, int cards)
    {
        // In the first row one stage gives one card of the three required, so the last stage
        // supplies the other two instead of hard. In the second the last stage is managercoins and
        // stays so, which leaves the count at one.
        SetStages(stages);
        // Must follow SetStages, which puts the minimum back to 1.
        FreeRow.MinCardsCount = 3;
        FreeRow.LootChancePerStage[2]["managerCard"] = 0.2f; // so that the first stage draws freely
        Dice.Script(0, 0);
        Assert.Equal(keys, string.Join(' ', Draw(Free).Keys));
        Assert.Equal(cards, Manager(Greta).CardsCollected);
    }

    [Fact]
    public void CoinsAloneAreDoubled()
    {
        SetStages("managerCard soft managercoins");
        double before = _all.Require<ISoftCurrency>().SoftAmount;
        _boxes.Generate(Free, LootboxActionBy.prestige, isMultiplierSoft: true);
        double income = _all.Require<IFactoryIncome>().GetTotalIncomeWithMods();
        // The box pays SoftMod times the income, and the flag doubles that. The card count below
        // stays at one, so the doubling does not touch cards.
        Assert.Equal(before + 2 * FreeRow.SoftMod * income, _all.Require<ISoftCurrency>().SoftAmount, 3);
        Assert.Equal(1, Manager(Greta).CardsCollected + Manager(Tam).CardsCollected);
    }

    [Fact]
    public void WhoIsPassedOverBecomesMoreLikely()
    {
        _tables.LootboxContents[Free].WeightMod = 2;
        _tables.LootboxContents[Free].Pool =
        [
            new() { PossibleContent = Greta, Weight = 10 },
            new() { PossibleContent = Tam, Weight = 10 },
        ];
        // The first box holds three cards; from the next SetStages on, each box holds one.
        SetStages("managerCard managerCard managerCard");
        Dice.Script(0, 0, 0.99);
        Draw(Free);
        Assert.Equal([12, 8], Weights());
        SetStages("managerCard soft soft");
        // This roll moves the weights from 12 and 8 to 14 and 6: the one passed over gains 2. The
        // roll of 0 further down turns them to 6 and 12.
        Dice.Script(0.99);
        Draw(Free);
        Assert.Equal([14, 6], Weights());
        Dice.Script(0);
        Draw(Free);
        Assert.Equal([6, 12], Weights());

        // Three boxes are drawn already and the loop adds 246, which makes 249. The weights are
        // still stored then, and the 250th box clears them.
        for (int box = 3; box < 249; box++)
            Draw(Free);
        Assert.NotEmpty(Weights());
        Draw(Free);
        Assert.Empty(Weights());
    }

    [Fact]
    public void AFailedDrawGivesCoinsAndIsReported()
    {
        bool hasFailed = false;
        // Throws at the first question and answers true from then on, so just one draw is
        // disturbed.
        object? FailOnce(object?[] asked)
        {
            bool fails = !hasFailed;
            hasFailed = true;
            return fails ? throw new InvalidOperationException("no inventory") : true;
        }

        SetStages("managerCard managercoins managercoins");
        _boxes.GetControllers(
            new Nobody(
                StandIn.For<ICardInventory>(("CanDropManagerCards", FailOnce)),
                StandIn.For<IFactoryIncome>(("GetTotalIncomeWithMods", _ => 10.0))
            )
        );
        // The stages offer a card and manager coins, yet soft is the only key left after the
        // failure.
        Assert.Equal("soft", string.Join(' ', Draw(Free).Keys));
        Assert.Contains(((LocalTracker)Game.Device.Tracker).Sent, one => one.What == "ROLLMANAGERCARD position: ");
    }

    [Fact]
    public void AnUnknownBoxIsRefusedAndOneWithoutAScreenCompletes()
    {
        Assert.Throws<ArgumentException>(() => _boxes.Open("Hatbox", LootboxActionBy.free));
        var told = new List<string>();
        // Without a screen the boxes complete within the call: no frame is run before the order is
        // checked.
        _boxes.MultipleOpening([Free, Free], () => told.Add("one"), () => told.Add("all"));
        Assert.Equal(["one", "one", "all"], told);
        Assert.False(_boxes.IsOpening);
    }

    private IManager Manager(string id) => _all.Require<IGetManager>().GetManagerByID(id)!;

    private Dictionary<string, double> Draw(string id) =>
        _boxes.Generate(id, LootboxActionBy.free, false).LootDictionary;

    /// <summary>
    /// Makes a new DbValue at each call, so the weights come from the database and not from a copy
    /// held by the test.
    /// </summary>
    private float[] Weights() =>
        [
            .. new DbValue<DynamicWeightsSnapshot>(
                _all.Require<IDataBase>(),
                "lootboxes.dynamicWeights"
            ).Value.Snapshots.Select(item => item.Weight),
        ];

    /// <summary>One kind of loot for each stage; a stage of cards gives one.</summary>
    private void SetStages(string keys)
    {
        // A single entry with chance 1 makes the outcome of each stage certain.
        FreeRow.LootChancePerStage = [.. keys.Split(' ').Select(key => new Dictionary<string, float> { [key] = 1 })];
        FreeRow.ManagerChancePerStage = [new() { [1] = 1 }, new() { [1] = 1 }, new() { [1] = 1 }];
        FreeRow.MinCardsCount = 1;
    }
}
