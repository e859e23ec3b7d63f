/*
 * Compares what buildings have reserved with what the car tasks say, and reports the differences
 * as text. Look walks over production lines, the two stocks, a water tower and the trucks, and the
 * overloads of Look and Check break each building down to plain lists of car ids. A car on a list
 * is a fault at once if no task of its own names the building. Reserved places and trucks with
 * unwanted loads are faults only after lasting longer than a flight, so their start times are
 * remembered between calls.
 */
using Engine;

namespace Game;

/// <summary>
/// Looks for promises that nobody keeps: cars on the lists of buildings to which no task leads them, and places kept
/// for units that never come. For tests; the game itself needs none of it.
/// </summary>
public sealed class ReservationAudit(IGetController controllers)
{
    /// <summary>Seconds. Every unit lands sooner.</summary>
    private const double LongestFlight = 10;
    private readonly IFactoryController _factories = controllers.Require<IFactoryController>();
    private readonly IStorageController _storages = controllers.Require<IStorageController>();
    private readonly IWaterStationController? _towers = controllers.Require<IWaterStationController>();
    private readonly ICarTasksController _tasks = controllers.Require<ICarTasksController>();
    /// <summary>
    /// When each point was first seen reserved; the entry goes once the point is seen free.
    /// </summary>
    private readonly Dictionary<Node, double> _keptSince = [];
    private readonly CarsController _fleet = (CarsController)controllers.Require<ICarsController>();
    private readonly Dictionary<BaseCar, double> _unwantedSince = [];
    /// <summary>
    /// Look returns this very list and clears it at the next call, so a caller who wants to keep
    /// the faults has to copy them.
    /// </summary>
    private readonly List<string> _faults = [];

    /// <summary>
    /// To be asked about once a second, between two frames. Each fault names the building, the list and the car.
    /// </summary>
    public IReadOnlyList<string> Look()
    {
        _faults.Clear();
        foreach (var building in _factories.GetCurrentProductionLinesInPrestige())
        {
            if (building is Field field)
                Look(field);
            else if (building is Station station)
                Look(station);
        }
        foreach (string id in new[] { _storages.HubStockId, _storages.OrderStockId })
        {
            if (_storages.GetStorage(id) is { } storage)
                Look(storage);
        }
        if (_towers?.GetFreeWaterStation() is { } tower)
        {
            Check(tower.Id, "refilling", tower.RefillingCarsIds);
            Check(tower.Id, "bays", tower.CarSpots);
        }
        foreach (var car in _fleet.Cars.Where(car => car.CarType == CarType.Truck))
            LookAtLoad(car);
        return _faults;
    }

    private void LookAtLoad(BaseCar truck)
    {
        // Finds the first loaded unit that the order stock refuses. Without an order stock the
        // comparison gives null, not false, so no unit counts as refused.
        var unwanted = Array.Find(
            truck.GetLoadedResources(),
            unit => _storages.OrderStock?.HasPlaceForResource(unit, null, canUnloadToFullStock: true) == false
        );
        if (unwanted is null)
            _unwantedSince.Remove(truck);
        else if (!_unwantedSince.TryAdd(truck, Clock.Now) && Clock.Now - _unwantedSince[truck] > LongestFlight)
            _faults.Add($"{truck.CarId} can't unload: no pallet takes {unwanted.ResourceType} {unwanted.Grade}");
    }

    private void Look(Field field)
    {
        Check(field.ID, "harvesting", field.HarvestingCarsIds);
        Check(field.ID, "watering", field.WateringCarsIds);
        // Vacant packs are left out first, so the remaining ones are expected to have a car id.
        Check(field.ID, "packs", [.. field.HarvestPacks.Where(pack => !pack.IsVacant).Select(pack => pack.CarId!)]);
        Check(field.ID, "toolshed", field.Toolshed.Spots);
    }

    private void Look(Station station)
    {
        Check(station.ID, "working", station.WorkingCarsIds, station.InResourceData.ResId); // also while a jeep takes everything but that to the hub stock
        Check(station.ID, "in bays", station.InCarSpots);
        Check(station.ID, "out bays", station.OutCarSpots);
        Check(station.ID, station.InPallet);
        Check(station.ID, station.OutPallet);
    }

    private void Look(BaseStorage storage)
    {
        foreach (var pallet in storage.Pallets)
        {
            Check(storage.StorageId, pallet);
            Check(storage.StorageId, "bays to load " + pallet.ResourceData.ResId, pallet.View.LoadCarSpots);
            Check(storage.StorageId, "bays to unload " + pallet.ResourceData.ResId, pallet.View.UnloadCarSpots);
        }
    }

    private void Check(string building, Pallet pallet)
    {
        string good = pallet.ResourceData.ResId;
        Check(building, "unloading " + good, pallet.UnloadingCarIds);
        Check(building, "loading " + good, pallet.LoadingCarIds);
        foreach (var point in pallet.Points)
        {
            // The clock belongs to the point, not to a unit, and works as for the trucks above.
            if (!pallet.IsReserved(point))
                _keptSince.Remove(point);
            else if (!_keptSince.TryAdd(point, Clock.Now) && Clock.Now - _keptSince[point] > LongestFlight)
                _faults.Add($"{building}: {point.Name} for {good} is kept for nothing");
        }
    }

    private void Check(string building, string list, CarSpots? bays)
    {
        // A building without such bays passes null and is skipped. An occupied bay without a car
        // id is listed as "nobody" instead of being dropped, so it is checked as well.
        if (bays is not null)
            Check(
                building,
                list,
                [.. bays.CarSpotArray.Where(bay => bay.IsOccupied).Select(bay => bay.CarId ?? "nobody")]
            );
    }

    /// <summary>
    /// Makes two independent checks per entry, so one car can cause both faults. The optional orFor
    /// names a second workplace that also justifies being on the list.
    /// </summary>
    private void Check(string building, string list, IReadOnlyList<string> carIds, string? orFor = null)
    {
        foreach (var (i, car) in carIds.Index())
        {
            if (!IsWorkingAt(car, building, orFor))
                _faults.Add($"{building}, {list}: {car} has nothing to do there");
            // Only earlier entries are searched: a car at positions 0 and 2 is reported as double
            // once, at 2.
            if (carIds.Take(i).Contains(car))
                _faults.Add($"{building}, {list}: {car} stands there twice");
        }
    }

    private bool IsWorkingAt(string carId, string building, string? orFor)
    {
        foreach (string work in _tasks.GetWorkplaces(carId))
        {
            // A workplace can join several names with a bar: "A|B_BackZone" justifies a car at A
            // and at B. Whole parts are compared, so an id that merely begins like another doesn't
            // match, and a null orFor matches nothing.
            foreach (string part in work.Split('|'))
            {
                if (part == building || part == building + "_BackZone" || part == orFor)
                    return true;
            }
        }
        return false;
    }
}
