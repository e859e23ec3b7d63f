/*
 * Takes a snapshot of what the player owns and later tells what a second snapshot lacks. Of reads
 * the town's controllers once and turns them into plain numbers and texts, so the result doesn't
 * change as the game plays on. Missing is asked of the earlier snapshot and is given the later
 * one. It first compares what lasts from town to town, and only if the town is the same does
 * MissingInTown compare coins, buildings, cars, goods and the order.
 */
using Game;

namespace Bench;

/// <summary>Everything that a player would miss.</summary>
internal sealed record Inventory(double Coins, string Buildings, string Cars, int Units, string Places, string Orders)
{
    private const string TownKey = "town";
    private const string NoOrder = "none";

    /// <summary>What moves with him, by name.</summary>
    private Dictionary<string, double> Lasting { get; init; } = [];

    /// <summary>Units of the order at the dock, and how many orders were sold before it.</summary>
    private (int Units, int Sold) Dock { get; init; }

    /// <summary>The next town is bought: a start takes him there.</summary>
    private bool IsMoving { get; init; }

    public static Inventory Of(IGetController town)
    {
        var buildings = town.Require<IFactoryController>().GetCurrentProductionLinesInPrestige();
        var storages = town.Require<IStorageController>();
        var fleet = (CarsController)town.Require<ICarsController>();
        var orders = town.Require<IOrdersController>();
        var types = Enum.GetValues<CarType>();
        // Each place that can hold goods adds its own count, so that a loss can be told place by
        // place as well as in the sum.
        var units = new List<(string Place, int Count)> { ("order", orders.CurrentOrder?.ResourceCollected ?? 0) };
        foreach (var storage in new[] { storages.HubStock, storages.OrderStock })
        {
            if (storage is not null)
                units.Add((storage.StorageId, storage.GetStoredResources().Count()));
        }
        // A unit being refined has left the incoming pallet and hasn't reached the outgoing one.
        // With 3 in, 2 out and work under way, the station counts 6.
        foreach (var station in buildings.OfType<Station>())
            units.Add((station.ID, station.InResourceCount + station.OutResourceCount + (IsAtWork(station) ? 1 : 0)));
        // A load that is about to be dropped isn't counted, or the drop would later look like lost
        // goods.
        foreach (var car in fleet.Cars.Where(car => !IsThrowingAway(car, buildings)))
            units.Add((car.CarId, car.TrunkLoad));
        return new(
            town.Require<ISoftCurrency>().SoftAmount,
            string.Join(
                ' ',
                buildings.Select(one => one.IsPurchased ? $"{one.ID} {one.CurrentLevel}/{one.CurrentGrowthLevel}" : "")
            ) + (storages.OrderStock is { IsPurchased: true } ? " order storage" : ""),
            string.Join(' ', types.Select(type => fleet.GetPurchasedCarsCount(type) + "/" + fleet.GetGrade(type))),
            units.Sum(place => place.Count),
            string.Join(", ", units.Where(place => place.Count > 0).Select(place => place.Place + " " + place.Count)),
            orders.CurrentOrder is { } order ? order.ResourceCount + " units" : NoOrder
        )
        {
            Lasting = LastingOf(town),
            Dock = (orders.CurrentOrder?.ResourceCount ?? 0, orders.GetCompletedOrders),
            IsMoving = town.Require<IPrestige>().IsNextPrestigePending,
        };
    }

    private static Dictionary<string, double> LastingOf(IGetController town)
    {
        var derby = town.Require<ICarRaceController>();
        var lessons = town.Require<ITutorialController>();
        var owned = new Dictionary<string, double>
        {
            [TownKey] = town.Require<IPrestige>().CurrentPrestige,
            ["claimed tasks"] = town.Require<IPlayerTasks>().GetCompletedTasksCountOnAllPrestiges,
            ["finished lessons"] = Enum.GetValues<TutorialStep>().Count(lessons.IsTutorialFinished),
            ["level in the Derby"] = derby.PlayerLevel,
            ["level of the pit stop"] = derby.GetPitStopLvl,
            ["beaten rivals"] = derby.DefeatedBossesIds?.Count ?? 0,
            ["power of the truck"] = Math.Floor(derby.GetPlayerPowerRating()),
        };
        foreach (var currency in Currency.All)
            owned[currency.Name] = currency.BalanceIn(town)();
        foreach (var manager in ((ManagersController)town.Require<IGetManager>()).Managers)
        {
            owned["level of " + manager.ID] = manager.Level;
            owned["cards of " + manager.ID] = manager.CardsCollected;
        }
        // Items of one kind share an ID and are summed as a group, since a dictionary can hold
        // each name only once. Two finds with 10 and 15 points give a count of 2 and an experience
        // of 25.
        foreach (var finds in town.Require<IGarageController>().GetAllItems().GroupBy(find => find.ID))
        {
            owned["finds " + finds.Key] = finds.Count();
            owned["experience of " + finds.Key] = finds.Sum(find => find.XPPoints);
            owned["put up " + finds.Key] = finds.Count(find => find.IsInUse);
        }
        foreach (var card in ((TruckTacticsController)town.Require<ITruckTactics>()).Inventory)
        {
            owned["level of " + card.Id] = card.Level;
            owned["copies of " + card.Id] = card.Count;
        }
        return owned;
    }

    /// <summary>
    /// Then a unit lies on neither pallet. After a restart the work may be a little behind, but the unit is still in
    /// it.
    /// </summary>
    private static bool IsAtWork(Station station) =>
        station is { TransformEndTime: not null, IsEndingTransform: false };

    /// <summary>Trucks drop what a new station refines, but only once the unit in the air has landed.</summary>
    private static bool IsThrowingAway(BaseCar car, BaseFactory[] buildings) =>
        car.CarType == CarType.Truck
        && buildings
            .OfType<Station>()
            .Any(station => station.IsPurchased && car.HasResourceInTrunk(station.InResourceData));

    /// <summary>
    /// Turns the text of Cars back into numbers: "2/1 0/0" gives 2, 1, 0, 0, which is count and
    /// grade for each type in the order of the enum.
    /// </summary>
    private static IEnumerable<int> Numbers(string text) => text.Split(' ', '/').Select(int.Parse);

    /// <summary>What is gone, if anything.</summary>
    public string? Missing(Inventory later)
    {
        var lost = new List<string>();
        foreach (var (name, had) in Lasting)
        {
            // A name that the later snapshot doesn't know counts as 0, so a find that has vanished
            // is reported, while one that is new is never looked at.
            if (later.Lasting.GetValueOrDefault(name) is var has && has < had)
                lost.Add($"{name} ({had} became {has})");
        }
        // In another town the coins, buildings and goods aren't comparable and are passed over. If
        // the next town was already bought, a later snapshot must show him there; finding him
        // still in the old one is the whole loss.
        if (later.Lasting[TownKey] == Lasting[TownKey])
            lost.AddRange(IsMoving ? ["the town that he had bought"] : MissingInTown(later));
        return lost.Count == 0 ? null : string.Join(", ", lost);
    }

    private List<string> MissingInTown(Inventory later)
    {
        var lost = new List<string>();
        // Allows for rounding: of 1000 coins about a hundredth may go, of 1e15 about a thousand,
        // since a double is coarser there.
        if (later.Coins < Coins * (1 - 1e-12) - 0.01)
            lost.Add($"{Coins - later.Coins:0.##} coins");
        // Levels are compared as text and not as numbers, so the two texts must be equal.
        if (later.Buildings != Buildings)
            lost.Add($"of buildings ({Buildings}) only ({later.Buildings})");
        // Both lists have the same types in the same order, so the pairs match. More cars or a
        // higher grade pass; one smaller number is enough for a loss.
        if (Numbers(later.Cars).Zip(Numbers(Cars)).Any(pair => pair.First < pair.Second)) // the end of an intro gives one
            lost.Add($"of cars ({Cars}) only ({later.Cars})");
        bool isSold = later.Dock.Sold > Dock.Sold; // the manager's truck may leave full while the game still starts
        // A sale may take the whole order away: with 40 units before and an order of 15, 25 are
        // enough if the count of sold orders has risen, and 40 are needed if it hasn't.
        if (later.Units < Units - (isSold ? Dock.Units : 0))
            lost.Add($"{Units - later.Units} units of goods (of {Places} only {later.Places})");
        if (Orders != NoOrder && later.Orders != Orders && !isSold) // the manager may take one at the start
            lost.Add($"the order ({Orders}) became ({later.Orders})");
        return lost;
    }
}
