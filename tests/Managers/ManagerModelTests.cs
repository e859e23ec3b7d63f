/*
 * Checks the arithmetic of the manager classes without a running town: a manager is built from the
 * game's tables and a snapshot, perhaps upgraded, and its values are read. The tables are loaded
 * in the constructor, so each test and each theory row has its own. The helpers Greta and
 * Prudence, and the local functions Tam and Sales, fill in only what a case needs. The expected
 * numbers belong to the tables, so a change of balance there can fail these tests. The last theory
 * leaves the managers and checks how many cards a loot box gives.
 */
using Data.Snapshots;
using Game;
using GameData;
using Xunit;

namespace Tests.Managers;

/// <summary>The five kinds of managers, with the numbers of the real tables.</summary>
public sealed class ManagerModelTests : GameTest
{
    private readonly ManagersDataContainer _tables;

    public ManagerModelTests() =>
        _tables = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<ManagersDataContainer>();

    /// <summary>
    /// The same level opens less in a later town: level 1 gives 49 in town 1 but 24 in town 3,
    /// where level 4 is needed for 49. A locked manager opens nothing.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 1, 0)]
    [InlineData(true, 0, 1, 24)]
    [InlineData(true, 1, 1, 49)]
    [InlineData(true, 4, 1, 75)]
    [InlineData(true, 1, 3, 24)]
    [InlineData(true, 4, 3, 49)]
    public void LevelAndTownOpenGrowth(bool isUnlocked, int level, int town, float growth) =>
        Assert.Equal(growth, Greta(new() { Level = level, IsUnlocked = isUnlocked }, town).CurrentMaxGrowthLevel);

    /// <summary>
    /// From level 2 an upgrade costs 4 cards: 12 become 8, and 3 are too few. One call climbs one
    /// level at most. A locked manager and one at the top keep their cards, and saved values out of
    /// range are brought back, 99 to 10 and -5 to 0.
    /// </summary>
    [Theory]
    [InlineData(false, 2, 12, 2, 12)]
    [InlineData(true, 2, 3, 2, 3)]
    [InlineData(true, 2, 12, 3, 8)]
    [InlineData(true, 10, 12, 10, 12)]
    [InlineData(true, 99, -5, 10, 0)]
    [InlineData(true, -3, 0, 0, 0)]
    public void AnUpgradeTakesTheCardsOfTheNextLevel(
        bool isUnlocked,
        int level,
        int cards,
        int levelAfter,
        int cardsAfter
    )
    {
        var manager = Greta(
            new()
            {
                Level = level,
                CardsCollected = cards,
                IsUnlocked = isUnlocked,
            }
        );
        manager.Upgrade(force: false);
        Assert.Equal((levelAfter, cardsAfter), (manager.Level, manager.CardsCollected));
    }

    [Fact]
    public void KindsDifferBeforeHiringAndAtTheTop()
    {
        TransportationManager Tam(int level) =>
            new(_tables.TransportationManagersData["Field.Manager"], null, 1, new() { Level = level });
        SalesManager Sales(string id, int town, ManagerSnapshot? saved = null) =>
            new(_tables.SalesManagersData[id], null, town, saved);
        // At the top there is no next level, and the kinds answer differently: Tam's next income
        // mode falls back to 1, while Greta's next modifier is 0.
        Assert.Equal(
            [1, 1, 7, 1],
            new[] { Tam(0).GetIncomeMode, Tam(0).GetIncomeModeNext, Tam(10).GetIncomeMode, Tam(10).GetIncomeModeNext }
        );
        Assert.Equal(0, Greta(new() { Level = 10 }).NextLevelModifier);
        // Before hiring, the two sales managers also start from different values, 0 and 1.
        Assert.Equal(0, Sales("Time.Manager", 1).Modifier);
        Assert.Equal(1, Sales("Coins.Manager", 1).Modifier);
        Assert.False(Sales("Coins.Manager", 1).IsUnlocked);
        // Reaching town 2 unlocks this manager, and so does a save that says so in town 1.
        Assert.True(Sales("Coins.Manager", 2).IsUnlocked);
        Assert.True(Sales("Coins.Manager", 1, new() { IsUnlocked = true }).IsUnlocked);
    }

    [Fact]
    public void PalletsGainTheSumOfAllLevelsOfTheirGoods()
    {
        var manager = Prudence(5);
        // Gains add up over the levels instead of replacing each other: 3 and 5 make 8 for
        // ResType1. Levels that favour ResType2 do not count towards it.
        Assert.Equal(3 + 5, manager.GetPalletCapacityIncrease(ResourceType.ResType1));
        Assert.Equal(4, manager.GetPalletCapacityIncrease(ResourceType.ResType2));
        Assert.Equal(0, Prudence(0).GetPalletCapacityIncrease(ResourceType.ResType1));
    }

    [Fact]
    public void AutomationTellsOnlyOfChanges()
    {
        var manager = Prudence(2);
        var told = new List<bool>();
        manager.AddOnAutomationStateChangeCallback(told.Add);
        // Automation is already on at level 2, so the first wish changes nothing. The second is
        // told as false, the third repeats it silently, and the fourth is told as true.
        foreach (bool wish in new[] { true, false, false, true })
            manager.IsAutomated = wish;
        Assert.Equal([false, true], told);
        // The snapshot has IsActive set here too, but level 1 is too low for automation.
        Assert.False(Prudence(1).IsAutomated);
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 4)]
    public void AWaitingPresentKeepsItsLevel(bool isCoolingDown, float reward)
    {
        var saved = new ManagerSnapshot
        {
            Level = 1,
            CardsCollected = 99,
            CooldownEnd = isCoolingDown ? GameTime.Now.AddMinutes(5) : null,
        };
        var vip = new VipManager(_tables.VipManagersData["Crystal.Manager"], null, 1, saved);
        // The 99 cards pay for both upgrades. During a cooldown the reward follows the level to 4
        // at once; a present that already waits stays at 2.
        vip.Upgrade(force: false);
        vip.Upgrade(force: false);
        Assert.Equal(reward, vip.CurrentReward);
        // Clearing the cache drops the kept reward, so both cases then read 4.
        vip.ClearCache();
        Assert.Equal(4, vip.CurrentReward);
    }

    [Theory]
    [InlineData(0, "--")]
    [InlineData(1, "0.7")]
    public void ThePayIsPredictedOnlyWhereItRises(int level, string now)
    {
        string line = ManagerTexts.OrderReward(Prudence(level));
        Assert.Contains(now, line, StringComparison.Ordinal);
        Assert.Equal(level > 0, line.Contains("TriangleGreen", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(1, 3, 5, 1, 3)] // of 1, 3 and 5 only 3 stays within 3 to 5
    [InlineData(1, 10, 10, 1, 0)]
    public void TheLastCardStageKeepsTheBounds(int first, int second, int third, int given, int count)
    {
        var box = new LootboxData
        {
            MinCardsCount = 3,
            MaxCardsCount = 5,
            LootChancePerStage = [new() { ["managerCard"] = 1 }, new() { ["managerCard"] = 0.1f }],
            ManagerChancePerStage =
            [
                new()
                {
                    // Written through the indexer, so the repeated 10 of the second row replaces
                    // its earlier weight instead of failing as a duplicate. The fitting 3 of the
                    // first row has the smallest weight, so it would rarely be drawn by luck.
                    [first] = 100,
                    [second] = 1,
                    [third] = 100,
                },
            ],
        };
        // The cards already given count towards the bounds. With 1 given, 1 + 1 = 2 is too few, 1
        // + 5 = 6 too many, and 1 + 3 = 4 fits. With 1 + 10 = 11 nothing fits, so the answer is 0.
        Assert.Equal(count, box.GetManagerCardsCount(0, given));
    }

    private StationManager Greta(ManagerSnapshot saved, int town = 1) =>
        new(
            _tables.ManufacturerManagersData["BaseField1.Manager"],
            _tables.GetTierData("BaseField1.Manager"),
            town,
            saved
        );

    private StorageManager Prudence(int level) =>
        new(
            _tables.StorageManagersData["Storage.Manager"],
            _tables.GetTierData("Storage.Manager"),
            1,
            new() { Level = level, IsActive = true }
        );
}
