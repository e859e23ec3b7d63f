/*
 * Plays town 1 through its building controller and compares unlocking, prices, tiers, looks,
 * saving and income with the tables. The constructor loads its own copy of the tables, reaches the
 * town and empties the wallet, so each test starts from zero money. Arrive fetches the controller
 * and makes its events write to _told; Kill restarts the game and calls Arrive again, because the
 * old controller and its subscriptions end with the run. States sums up the buildings and their
 * boards in one comparable line.
 */
using Game;
using GameData;
using Xunit;

namespace Tests.World;

/// <summary>Buildings unlock one after another, and their levels cost and bring exactly what the tables say.</summary>
public sealed class BuildingsTests : TownTest
{
    private static readonly string[] Chain = ["BaseField1", "BaseField2", "BaseLowStation1"];
    private readonly List<string> _told = [];
    private readonly FactoryDataContainer _tables;
    private FactoryController _buildings = null!;

    public BuildingsTests()
        : base(town: 1)
    {
        _tables = GameDataBase
            .LoadFromResources<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<FactoryDataContainer>();
        Arrive();
        Wallet.SetSoftAmount(0);
    }

    [Fact]
    public void TheChainUnlocksOneByOne()
    {
        Assert.Equal("BaseField1 bought, BaseField2 for sale, BaseLowStation1 locked", States());
        Assert.Equal("BaseField1", _buildings.GetLastPurchasedFactoryId());
        // With an empty wallet the purchase is refused, and the states stay as they were.
        _buildings.PurchaseFactory("BaseField2");
        Assert.Equal("BaseField1 bought, BaseField2 for sale, BaseLowStation1 locked", States());
        // 400 is exactly the price: the first call leaves 0, and the second finds the building
        // bought, so it neither charges nor raises an event.
        Wallet.SetSoftAmount(400);
        _told.Clear();
        _buildings.PurchaseFactory("BaseField2");
        _buildings.PurchaseFactory("BaseField2");
        Assert.Equal("BaseField1 bought, BaseField2 bought, BaseLowStation1 for sale", States());
        Assert.Equal(["bought BaseField2", "level BaseField2", "speed BaseField2", "unlocked res.t2g1"], _told);
        Assert.Equal(
            (0, 2, "BaseField2"),
            (Wallet.SoftAmount, _buildings.GetPurchasedFactoriesCount(), _buildings.GetLastPurchasedFactoryId())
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
        // A price depends on the level the building has now: level 1 costs 2.718 ^ 2.63 = 13.87,
        // growth 1 costs 40 x 1.19 ^ 0 = 40. The tolerance is a share of the price, as one fixed
        // number can't suit both 13.87 and 4.6e23.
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
        Wallet.SetSoftAmount(1000);
        // The step is paid at the price of the level being left, 2.718 ^ (2.5 + 0.13 x 9) =
        // 39.237, and reaching 10 doubles the multiplier.
        _buildings.IncreaseQualityLevel(field, 1);
        Assert.Equal((10, 2, 2f), (field.CurrentLevel, field.CurrentMacroLevel, field.CurrentMacroModTotal));
        Assert.Equal(1000 - 39.23697, Wallet.SoftAmount, 0.01);
        _buildings.SetQualityLevel(field, 300);
        Assert.Equal((3, 4f), (field.CurrentMacroLevel, field.CurrentMacroModTotal));

        var tiers = _tables.FactoryMacrosData["BaseField1"];
        int last = tiers.LevelsCount;
        // Setting the same level once per tier lets the tier settle, whether a call climbs one
        // tier or several. One level short of the last requirement, the multiplier is still that
        // of the tier before.
        for (int i = 0; i < last; i++)
            _buildings.SetQualityLevel(field, tiers[last].MicroCountRequired - 1);
        Assert.Equal((last, tiers[last - 1].Total), (field.CurrentMacroLevel, field.CurrentMacroModTotal));
        // Completing the last tier changes the multiplier only; the tier number has already
        // reached its end.
        _buildings.SetQualityLevel(field, tiers[last].MicroCountRequired);
        Assert.Equal((last, tiers[last].Total), (field.CurrentMacroLevel, field.CurrentMacroModTotal));

        _buildings.SetQualityLevel(field, 5000);
        // Money can't be what stops the level here: 4000 is the top, for the 5000 set above as for
        // the step that follows.
        Wallet.SetSoftAmount(double.MaxValue);
        _buildings.IncreaseQualityLevel(field, 1);
        Assert.Equal((4000, double.MaxValue), (field.CurrentLevel, Wallet.SoftAmount));
    }

    /// <summary>Level 10 completes the first tier.</summary>
    [Theory]
    [InlineData(8)]
    [InlineData(9)]
    public void TheNextLevelEarnsWhatWasForetold(int level)
    {
        // Going from 8 to 9 stays within the first tier, while 9 to 10 also takes the multiplier
        // from 1 to 2, which the forecast has to include.
        var field = _buildings.GetFactoryByID("BaseField1")!;
        _buildings.SetQualityLevel(field, level);
        double now = _buildings.GetActualIncomeWithMods(field);
        double foretold = _buildings.IncomeAtNextLevel(field);
        // Asking for the forecast must leave the building as it is. The comparisons are exact, so
        // forecast and real income have to come from the same arithmetic.
        Assert.Equal(now, _buildings.GetActualIncomeWithMods(field));
        _buildings.SetQualityLevel(field, level + 1);
        Assert.Equal(foretold, _buildings.GetActualIncomeWithMods(field));
        Assert.InRange(foretold, now * 1.01, now * 3);
    }

    [Fact]
    public void GrowthChangesTheLookAndEndsAt75()
    {
        var field = _buildings.GetFactoryByID("BaseField1")!;
        // Far more than a growth step costs, yet small enough for a charge of millions to show in
        // the last comparison.
        Wallet.SetSoftAmount(1e12);
        foreach (var (growth, look) in new[] { (1, 1), (24, 1), (25, 2), (49, 2), (50, 3), (75, 3) })
        {
            _buildings.SetGrowthLevel(field, growth, false);
            Assert.Equal(look, field.View.CurrentLevelView!.Level);
        }
        _buildings.IncreaseGrowthLevel(field, 1);
        Assert.Equal((75, 1e12), (field.CurrentGrowthLevel, Wallet.SoftAmount));
    }

    [Fact]
    public void EverythingIsWhereItWasLeft()
    {
        Wallet.SetSoftAmount(400);
        _buildings.PurchaseFactory("BaseField2");
        Wallet.SetSoftAmount(1e6);
        // Twelve steps from level 1 give 13, past the 10 that completes a tier, so the tier and
        // its multiplier have to come back after the restart too.
        for (int i = 0; i < 12; i++)
            _buildings.IncreaseQualityLevel(_buildings.GetFactoryByID("BaseField2")!, 1);
        for (int i = 0; i < 4; i++)
            _buildings.IncreaseGrowthLevel(_buildings.GetFactoryByID("BaseField1")!, 1);
        _buildings.EnableNeonSign(true);
        Kill();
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
        // Prestige takes the purchases back to the first building but leaves the sign on, and the
        // second restart shows that this state was saved as well.
        _buildings.OnPrestigeChange();
        Kill();
        Assert.Equal("BaseField1 bought, BaseField2 for sale, BaseLowStation1 locked", States());
        Assert.True(_buildings.IsNeonOfferActive);
    }

    /// <summary>Campaign 2, sign by the table, garage 1.5, city 4.</summary>
    [Fact]
    public void WhatRaisesAllIncomeMultiplies()
    {
        Assert.Equal(1, _buildings.GetAllMods);
        // Each replacement swaps one collaborator inside the controller, found by its interface.
        // The factors are multiplied, 2 x 1.5 x 4 = 12; added up they would give 7.5.
        StandIn.Replace<IADCampaign>(_buildings, ("IsActive", _ => true), ("GetAdMod", _ => 2f));
        StandIn.Replace<IGarageController>(_buildings, ("GetGlobalIncomeBonus", _ => 1.5f));
        StandIn.Replace<IPrestige>(_buildings, ("GetPrestigeMod", _ => 4));
        Assert.Equal(2 * 1.5f * 4, _buildings.GetAllMods);
        _buildings.EnableNeonSign(true);
        Assert.Equal(12 * _tables.Offers.NeonMod, _buildings.GetAllMods, 0.0001f);
        StandIn.Replace<IFieldController>(_buildings, ("GetResourcePrice", _ => 7.0));
        // The reward is the price with all modifiers, divided by the good's mark-up and scaled by
        // the coefficient. The wallet began at zero, so afterwards it holds the reward alone.
        _buildings.UtilizeResource(new Resource(ResourceType.ResType1, 1, "BaseField1", 1, 1), out double reward);
        Assert.Equal(
            7
                * _buildings.GetAllMods
                / _tables.GetResourceMarkup(ResourceType.ResType1, 1)
                * _tables.Utilize.UtilizeCoeff,
            reward,
            0.001
        );
        Assert.Equal(reward, Wallet.SoftAmount);
    }

    /// <summary>
    /// The order of the cases matters: a bought building is not asked about its boards, "for sale"
    /// needs the board and the controller to agree, and "bare" gives away a building whose board
    /// fits no state.
    /// </summary>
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

    private void Arrive()
    {
        ReachTown();
        _buildings = (FactoryController)Buildings;
        _buildings.FactoryPurchased += factory => _told.Add("bought " + factory.ID);
        _buildings.FactoryLevelUpgraded += factory => _told.Add("level " + factory.ID);
        _buildings.FactorySpeedUpgraded += factory => _told.Add("speed " + factory.ID);
        // Replacing the first entry works because GetControllers hands out the list that is in
        // use. The recorder must pass the good on to the real listener, or the town would miss the
        // unlocking.
        var listeners = Controllers.GetControllers<IResourceUnlockedListener>();
        var first = listeners[0];
        listeners[0] = StandIn.For<IResourceUnlockedListener>(
            (
                "OnResourceUnlocked",
                good =>
                {
                    _told.Add("unlocked " + ((ResourceData)good[0]!).ResId);
                    first.OnResourceUnlocked((ResourceData)good[0]!);
                    return null;
                }
            )
        );
    }

    /// <summary>
    /// Lets the game run on before the kill so that pending saves can be written, then points
    /// _buildings and the event log at the new run.
    /// </summary>
    private void Kill()
    {
        Game.Frames();
        Game.Restart(killed: true);
        Arrive();
    }
}
