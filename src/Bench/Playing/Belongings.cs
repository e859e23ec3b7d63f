/*
 * Takes a snapshot of what a player owns and tells what a later snapshot lacks. Of reads the
 * town's controllers and changes nothing; Missing is called on the earlier snapshot with the later
 * one as its argument. Coins and units are numbers that may grow freely, while buildings, cars and
 * the order are kept as text and must stay the same.
 */
using Engine;
using Game;

namespace Bench;

/// <summary>Everything that a player would miss.</summary>
internal sealed record Belongings(double Coins, string Buildings, string Cars, int Units, string Orders)
{
    public static Belongings Of(IGetController town)
    {
        var buildings = town.GetController<IFactoryController>()!.GetCurrentProductionLinesInPrestige();
        var storages = town.GetController<IStorageController>()!;
        var fleet = (CarsController)town.GetController<ICarsController>()!;
        var orders = town.GetController<IOrdersController>()!;
        // Goods are summed over storages, stations, car trunks and the current order, so a unit
        // that only moves from one of these to another isn't counted as lost.
        int units = 0;
        foreach (var storage in new[] { storages.HubStock, storages.OrderStock }) units += storage?.GetStoredResources().Count() ?? 0;
        foreach (var station in buildings.OfType<Station>()) units += station.InResourceCount + station.OutResourceCount;
        var types = Enum.GetValues<CarType>();
        // Cars are found by name, such as Pickup_0, and a number without a car is skipped. With
        // two pickups called Pickup_0 and Pickup_3 the search goes on to 3 and stops there; 100
        // numbers are the limit for each type.
        foreach (var type in types) for (int i = 0, found = 0; found < fleet.GetPurchasedCarsCount(type) && i < 100; i++)
            if (fleet.GetCar(type + "_" + i) is { } car) (found, units) = (found + 1, units + car.TrunkLoad);
        return new(town.GetController<ISoftCurrency>()!.SoftAmount,
            string.Join(' ', buildings.Select(one => one.IsPurchased ? $"{one.ID} {one.CurrentLevel}/{one.CurrentGrowthLevel}" : "")) + (storages.OrderStock is { IsPurchased: true } ? " order storage" : ""),
            string.Join(' ', types.Select(type => fleet.GetPurchasedCarsCount(type) + "/" + fleet.GetGrade(type))),
            units + (orders.CurrentOrder?.ResourceCollected ?? 0), orders.CurrentOrder is { } order ? $"{order.State}, {order.ResourceCount} units" : "no order");
    }

    /// <summary>What is gone, if anything.</summary>
    public string? Missing(Belongings later)
    {
        var lost = new List<string>();
        // A hundredth of a coin is forgiven, as sums of doubles needn't match to the last digit.
        if (later.Coins < Coins - 0.01) lost.Add($"{Coins - later.Coins:0.##} coins");
        if (later.Buildings != Buildings) lost.Add($"of buildings ({Buildings}) only ({later.Buildings})");
        if (later.Cars != Cars) lost.Add($"of cars ({Cars}) only ({later.Cars})");
        if (later.Units < Units) lost.Add($"{Units - later.Units} units of goods");
        if (later.Orders != Orders) lost.Add($"the order ({Orders}) became ({later.Orders})");
        return lost.Count == 0 ? null : string.Join(", ", lost);
    }
}
