/*
 * Hands out boxes, cards, points and manager levels through the game's own controllers. Find turns
 * a name such as Field into the ID Field.Manager for both cards and hire. Hire then covers the
 * price of one upgrade before it asks for it.
 */
using Desktop;
using Game;

namespace Bench;

/// <summary>Boxes, cards, points and hired managers.</summary>
internal sealed class ManagerShortcuts : IShortcuts
{
    private const int CardsAtOnce = 10;
    /// <summary>
    /// Added by hire=all to the names from GetAllStationManagers. Each must be known to Find: a
    /// Refusal stops the loop there, with the earlier ones already hired.
    /// </summary>
    private static readonly string[] BesideBuildings =
    [
        "Field",
        "Delivery",
        "Station",
        "Water",
        "Storage",
        "Time",
        "Product",
        "Coins",
        "Truckparts",
        "Crystal",
    ];

    public string Help =>
        "box=FreeLootbox, PremiumLootbox or SalesLootbox, cards=MANAGER (ten, as in Storage), points=AMOUNT, hire=MANAGER or all (one level, as a present)";

    public bool Take(IGetController controllers, string what, string value)
    {
        switch (what)
        {
            case "box":
                controllers.Require<ILootboxes>().Open(value, LootboxActionBy.free);
                return true;
            case "cards":
                controllers.Require<ICardInventory>().CollectCards(Find(controllers, value).ID, CardsAtOnce);
                return true;
            case "points":
                GivePoints(controllers, (int)Arguments.Number(value));
                return true;
            case "hire":
                // Cuts each ID at its first dot, because Find appends the ending again:
                // Abc.Manager becomes Abc.
                var buildings = controllers
                    .Require<IStationManagers>()
                    .GetAllStationManagers()
                    .Select(id => id.Split('.')[0]);
                foreach (string name in value == "all" ? buildings.Concat(BesideBuildings) : [value])
                    Hire(controllers, Find(controllers, name));
                return true;
            default:
                return false;
        }
    }

    private static IManager Find(IGetController controllers, string name) =>
        controllers.Require<IGetManager>().GetManagerByID(name + ".Manager")
        ?? throw new Refusal($"\"{name}\" is no manager.");

    private static void GivePoints(IGetController controllers, int points) =>
        controllers.Require<IManagerPointCurrency>().AddManagerPointCurrency("bench", "bench", "bench", points, "free");

    /// <summary>
    /// Gives just the cards and points that the manager's next upgrade costs, then has it upgraded.
    /// Both must be there before HandleUpgradeManager is called, and the costs are read while they
    /// still belong to the present level.
    /// </summary>
    private static void Hire(IGetController controllers, IManager manager)
    {
        manager.Unlock();
        manager.CollectCards(manager.UpgradeCardCost);
        GivePoints(controllers, manager.UpgradeCoinCost);
        ((ManagersController)controllers.Require<IGetManager>()).HandleUpgradeManager(manager.ID);
    }
}
