/*
 * Puts a player at the end of the game without playing it, in two steps around the game's start.
 * Begin writes the Derby's levels into the saves beforehand; Reach then works on the running
 * town's controllers and raises managers, buildings, drivers, garage and tactics. It goes through
 * the controllers' own upgrades, handing out the cards and coins they cost.
 */
using Content;
using Data.Snapshots;
using Game;

namespace Bench;

/// <summary>A player in the last town who has brought everything to its top, and has its tasks before him.</summary>
internal static class Summit
{
    private const double Fortune = 1e300;
    private const int Levels = 4000;
    private const int Growth = 75;
    private const int Copies = 99;
    private const int Parts = 400;

    /// <summary>Before the start: the Derby reads its levels only then.</summary>
    public static void Begin()
    {
        All.AddTaught(FullTown.Number);
        var derby = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<CarRaceDataContainer>();
        // The highest levels are taken from the last rows of the tables, and the keys must be
        // those under which the game looks for them.
        using var saves = new DataBaseController();
        new DbValue<PlayerRaceSnap>(saves, "PlayerLevelSnapshot").Save(
            new() { Lvl = derby.PlayerTruckLvlData.Last().Level }
        );
        new DbValue<int>(saves, "ItemGeneratorLvlSnapshot").Save(derby.ItemGeneratorCostData.Last().Level);
    }

    public static void Reach(IGetController town)
    {
        LivingTown.Furnish(town);
        RaiseManagers(town); // growth and drivers hang on them
        RaiseTown(town);
        var tables = GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName);
        var finds = tables.PrepareContainer<GarageDataContainer>().GarageItemData;
        // The cards must be there before UpgradeAll, which has only these copies to work with.
        FullTown.FillGarage(town, [.. finds.Select(find => find.Id)]);
        foreach (var card in tables.PrepareContainer<TruckTacticsDataContainer>().TruckTacticsData)
            town.Require<ITruckTactics>().AddTacticsById("bench", "bench", "", card.Id, Copies, "free");
        ((TruckTacticsController)town.Require<ITruckTactics>()).UpgradeAll();
        new RaceShortcuts().Take(town, "parts", $"{Parts}");
    }

    private static void RaiseManagers(IGetController town)
    {
        foreach (var manager in ((ManagersController)town.Require<IGetManager>()).Managers)
        {
            manager.Unlock();
            // Counts the missing levels once, so it ends even if an upgrade does not take. The
            // cost is read anew at each level, just before its cards are handed over.
            for (int level = manager.Level; level < manager.MaxLevel; level++)
            {
                manager.CollectCards(manager.UpgradeCardCost);
                manager.Upgrade(force: true);
            }
        }
    }

    private static void RaiseTown(IGetController town)
    {
        var wallet = town.Require<ISoftCurrency>();
        var buildings = (FactoryController)town.Require<IFactoryController>();
        var fleet = (CarsController)town.Require<ICarsController>();
        wallet.SetSoftAmount(Fortune);
        foreach (var building in buildings.GetCurrentProductionLinesInPrestige())
        {
            buildings.SetMacroLevel(building, buildings.Macros(building)!.LevelsCount); // a jump raises it by one only
            // The amount is what is missing, not the goal: from level 1 it asks for 3999 more.
            buildings.IncreaseQualityLevel(building, Levels - building.CurrentLevel);
            // Filled up again after each purchase, so that no building finds the purse emptied by
            // the one before.
            wallet.SetSoftAmount(Fortune);
            buildings.IncreaseGrowthLevel(building, Growth - building.CurrentGrowthLevel);
            wallet.SetSoftAmount(Fortune);
        }
        foreach (var type in Enum.GetValues<CarType>())
        {
            // Upgrades until the grade no longer rises. From grade 1 with a top of 2: 0 < 1
            // upgrades to 2, 1 < 2 tries again, and 2 < 2 ends it. A type at grade 0 is left out.
            for (int grade = 0; grade < fleet.GetGrade(type); fleet.UpgradeDrivers(type))
                grade = fleet.GetGrade(type);
        }
        wallet.SetSoftAmount(0);
    }
}
