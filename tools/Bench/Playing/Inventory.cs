using Game;

namespace Bench;

/// <summary>Everything that a player would miss.</summary>
internal sealed record Inventory(double Coins, string Buildings, string Cars, int Units, string Places, string Orders)
{
    public static Inventory Of(IGetController town)
    {
        var buildings = town.Require<IFactoryController>().GetCurrentProductionLinesInPrestige();
        var storages = town.Require<IStorageController>();
        var fleet = (CarsController)town.Require<ICarsController>();
        var orders = town.Require<IOrdersController>();
        var types = Enum.GetValues<CarType>();
        var units = new List<(string Place, int Count)> { ("order", orders.CurrentOrder?.ResourceCollected ?? 0) };
        foreach (var storage in new[] { storages.HubStock, storages.OrderStock })
        {
            if (storage is not null)
                units.Add((storage.StorageId, storage.GetStoredResources().Count()));
        }
        foreach (var station in buildings.OfType<Station>())
            units.Add((station.ID, station.InResourceCount + station.OutResourceCount + (IsAtWork(station) ? 1 : 0)));
        foreach (var car in fleet.Cars)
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
            orders.CurrentOrder is { } order ? order.ResourceCount + " units" : "none"
        );
    }

    /// <summary>
    /// Then a unit lies on neither pallet. After a restart the work may be a little behind, but the unit is still in
    /// it.
    /// </summary>
    private static bool IsAtWork(Station station) =>
        station is { TransformEndTime: not null, IsEndingTransform: false };

    private static IEnumerable<int> Numbers(string text) => text.Split(' ', '/').Select(int.Parse);

    /// <summary>What is gone, if anything.</summary>
    public string? Missing(Inventory later)
    {
        var lost = new List<string>();
        if (later.Coins < Coins - 0.01)
            lost.Add($"{Coins - later.Coins:0.##} coins");
        if (later.Buildings != Buildings)
            lost.Add($"of buildings ({Buildings}) only ({later.Buildings})");
        if (Numbers(later.Cars).Zip(Numbers(Cars)).Any(pair => pair.First < pair.Second)) // the end of an intro gives one
            lost.Add($"of cars ({Cars}) only ({later.Cars})");
        if (later.Units < Units)
            lost.Add($"{Units - later.Units} units of goods (of {Places} only {later.Places})");
        if (later.Orders != Orders)
            lost.Add($"the order ({Orders}) became ({later.Orders})");
        return lost.Count == 0 ? null : string.Join(", ", lost);
    }
}
