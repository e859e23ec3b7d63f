/*
 * Chooses the next chain of tasks for a car from its type, its cargo and the zone it stands in.
 * ActivateByType leads to one method per type, which reserves the field, station or tower its
 * chain needs and hands the list to StartChain. A car is judged anew once its chain has ended, so
 * a chain may cover just one leg of a longer round. ToHangar is the common last resort, and its
 * false for a parked car lets that car rest. StandAside and LeaveWaitingSpot move cars in and out
 * of the hub's waiting spots.
 */
namespace Game;

/// <summary>What a car does next. Whatever a chain will use is reserved while it is built.</summary>
public sealed partial class CarTasksController
{
    private const long StationWait = 5; // seconds

    private BaseStorage? HubStock => Storages.HubStock;
    private CarSpots? WaitingSpots => HubStock?.View.BackZone?.WaitingSpots;

    /// <summary>False: there is nothing to do, and it rests until somebody asks again.</summary>
    private bool ActivateByType(BaseCar car) =>
        car.CarType switch
        {
            CarType.Pickup => ActivatePickup(car),
            CarType.Truck => ActivateTruck(car),
            CarType.Jeep => ActivateJeep(car),
            CarType.WaterCar => car is WaterCar tank && ActivateWaterCar(tank),
            _ => false,
        };

    /// <summary>
    /// An empty pickup goes harvesting. A loaded one tries to unload first, and goes back to the
    /// fields with a partly filled trunk only when the hub has no pallet for what it carries.
    /// </summary>
    private bool ActivatePickup(BaseCar car)
    {
        if (!car.HasLoadedResources)
            return ToField(car);
        if (HubStock is not { } hub)
            return ToHangar(car);
        // Goods are named, and so reserved, only for a car that starts from the hangar. From
        // elsewhere null is passed and the chain starts without a reservation.
        bool isAtHome = car.CurrentZone == Hangar;
        if (FirstFor(hub, Loaded(car)) is { } goods)
            return UnloadToBlackStorage(car, hub, isAtHome ? goods : null);
        // Nothing aboard has a pallet, yet a car on the road still drives to the hub. The zone
        // check keeps one that is already there from being sent again.
        if (!isAtHome && car.CurrentZone != hub)
            return UnloadToBlackStorage(car, hub, null);
        return car.CanLoadResource ? ToField(car) : ToHangar(car);
    }

    private bool ToField(BaseCar car)
    {
        if (Fields.GetFieldForHarvesting(car) is not { } field)
            return ToHangar(car);
        // Reserved before the chain exists, so that the claim stands when the next car looks for a
        // field.
        field.ReserveField(car);
        return StartChain(
            car,
            [
                Drive(field, CarTaskIds.FieldPathTask, car, 0),
                new EquipToolCarTask(field, car, 1, isEquipping: true),
                new HarvestPackCarTask(field, car, RewardCarTask, 2, OnHarvestComplete),
                new EquipToolCarTask(field, car, 3, isEquipping: false),
            ]
        );
    }

    /// <summary>
    /// Without goods the reservation is skipped and the chain starts in any case. With goods a
    /// refused reservation gives false, and the car rests instead of driving to a pallet it can't
    /// use.
    /// </summary>
    private bool UnloadToBlackStorage(BaseCar car, BaseStorage hub, ResourceData? goods)
    {
        if (goods is not null && !hub.TryReserveToUnloadTo(goods, car.CarId, true))
            return false;
        return StartChain(
            car,
            [
                car.CurrentZone is Field
                    ? new FromFieldToStockCarPathTask(hub, Paths, CarTaskIds.FromFieldToStoragePathTask, car, 0)
                    : Drive(hub, CarTaskIds.StoragePathTask, car, 0),
                new UnloadToStorageCarTask(
                    hub,
                    car,
                    1,
                    currentResource: goods,
                    resourceRewardCallback: RewardBlackStorageTask
                ),
            ]
        );
    }

    /// <summary>
    /// A truck's round is two chains: one to the hub's back zone with loading, then one from there
    /// to the order stock. Without a hub or a purchased order stock it goes home.
    /// </summary>
    private bool ActivateTruck(BaseCar car)
    {
        if (HubStock is not { } hub || Storages.OrderStock is not { IsPurchased: true } orders)
            return ToHangar(car);
        // The goods are looked up when the task calls the function, not while the chain is built.
        // Both chains below use this task with index 1, though it comes first in the second one.
        var load = new LoadFromStorageCarTask(
            hub,
            car,
            1,
            () => Storages.GetResourceFromBlackStorage(car.CarId),
            Storages.IsLeftUnreservedForStation
        );
        if (car.CurrentZone != hub.BackZone)
            return StartChain(car, [Drive(hub.BackZone, CarTaskIds.StoragePathTask, car, 0), load]);
        // An empty truck in the back zone rests unless CanFetch finds goods and a bay. There a
        // spot id of 0 or more passes and a negative one fails; a null from a missing pallet or
        // missing spots passes too, because null is not below 0.
        if (!car.HasLoadedResources && !CanFetch(car, hub))
            return false;
        return StartChain(
            car,
            [
                load,
                Drive(orders, CarTaskIds.StoragePathTask, car, 2),
                new UnloadToStorageCarTask(orders, car, 3, rewardCallback: RewardCarTask),
            ]
        );
    }

    /// <summary>There are goods for it, and a bay to load them in.</summary>
    private bool CanFetch(BaseCar car, BaseStorage hub) =>
        Storages.GetResourceFromBlackStorage(car.CarId) is { } goods
        && hub.PalletOf(goods)?.LoadCarSpots?.GetVacantSpotId(car) is not < 0;

    /// <summary>
    /// The order of the checks matters: station, hub, empty trunk, then what the cargo consists of.
    /// Goods the station doesn't take in are brought to the hub before the station is served.
    /// </summary>
    private bool ActivateJeep(BaseCar car)
    {
        var station = _stations.GetWorkingStation(car.CarId);
        // Without a station an empty jeep goes home. A loaded one unloads at the hub if a pallet
        // fits, and otherwise rests with its cargo.
        if (station is null)
            return !car.HasLoadedResources
                ? ToHangar(car)
                : HubStock is { } stock
                    && FirstFor(stock, Loaded(car)) is { } own
                    && UnloadToBlackStorage(car, stock, null, own);
        if (HubStock is not { } hub)
            return ToHangar(car);
        if (!car.HasLoadedResources)
        {
            if (car.CurrentZone != hub.BackZone)
                return ToStation(car, hub, station, true, true);
            // Empty in the back zone, it goes straight to the station if there is output to fetch
            // or a transformation has begun. Otherwise it goes home, which also gives up the
            // station.
            return station.HasResourceToGive(car.CarId) || station.TransformStartTime is not null
                ? ToStation(car, hub, station, false, false)
                : ToHangar(car);
        }
        var loaded = Loaded(car);
        // One entry per unit, so the counts compare units. With 6 units aboard, 4 of them foreign
        // and no room left, 4 < 6 sends the jeep to the station with the other 2; with 6 foreign
        // ones it goes home.
        var foreign = loaded.FindAll(goods => goods != station.InResourceData);
        if (foreign.Count == 0)
            return ToStation(car, hub, station, car.CanLoadResource, true);
        if (FirstFor(hub, foreign) is { } other)
            return UnloadToBlackStorage(car, hub, station, other);
        if (car.CanLoadResource)
            return ToStation(car, hub, station, true, true);
        return foreign.Count < loaded.Count ? ToStation(car, hub, station, false, true) : ToHangar(car);
    }

    /// <summary>
    /// For jeeps. The station stays reserved during the trip to the hub, and its input goods are
    /// excluded from unloading so that they remain aboard for it.
    /// </summary>
    private bool UnloadToBlackStorage(BaseCar car, BaseStorage hub, Station? station, ResourceData goods)
    {
        station?.Reserve(car);
        return StartChain(
            car,
            [
                Drive(hub, CarTaskIds.StoragePathTask, car, 0),
                new UnloadToStorageCarTask(
                    hub,
                    car,
                    1,
                    targetResource: goods,
                    excludeResource: station?.InResourceData,
                    resourceRewardCallback: RewardBlackStorageTask
                ),
            ]
        );
    }

    /// <summary>
    /// The flags leave out whole legs, but a step keeps its index: with both false the chain holds
    /// just 4, 5 and 6.
    /// </summary>
    private bool ToStation(BaseCar car, BaseStorage hub, Station station, bool loadFromHub, bool unloadAtStation)
    {
        // The pattern demands a zone, so a car without one never matches a station whose unload
        // zone is null. This comes before Reserve because ToHangar makes the jeep leave the
        // station.
        if (car.CurrentZone is { } zone && zone == station.UnloadZone)
            return ToHangar(car);
        station.Reserve(car);
        var tasks = new List<BaseCarTask>();
        if (loadFromHub)
            tasks.AddRange([
                Drive(hub.BackZone, CarTaskIds.StoragePathTask, car, 0),
                new LoadForStationFromStorageCarTask(station, hub, car, 1),
            ]);
        if (unloadAtStation)
            tasks.AddRange([
                Drive(station.UnloadZone, CarTaskIds.StationPathTask, car, 2),
                new UnloadToStationCarTask(station, car, RewardCarTask, 3),
            ]);
        tasks.AddRange([
            Drive(station, CarTaskIds.StationPathTask, car, 4),
            new WaitForResourceAtStationTask(station, car, StationWait, 5),
            new LoadFromStationCarTask(station, car, 6),
        ]);
        return StartChain(car, tasks);
    }

    private bool ActivateWaterCar(WaterCar car)
    {
        bool isParked = IsParked(car);
        // A car on the road refills when it is empty, a parked one as soon as it isn't full. With
        // 3 of 10 units the first goes watering and the second to a tower. If no tower is free, no
        // field is tried either.
        if (car.WaterUnitsCount <= 0 || isParked && car.WaterUnitsCount < car.MaxWaterUnitsCount)
        {
            if (WaterStations.GetFreeWaterStation() is { } tower)
            {
                tower.OccupyWaterStation(car);
                return StartChain(
                    car,
                    [Drive(tower, CarTaskIds.WaterStationPathTask, car, 0), new RefillWaterCarTask(tower, car, 1)]
                );
            }
        }
        else if (Fields.GetFieldForWatering(car) is { } field)
        {
            field.ReserveField(car);
            return StartChain(
                car,
                [
                    Drive(field, CarTaskIds.FieldPathTask, car, 0),
                    new WaterResourcePackCarTask(field, car, RewardCarTask, 1, OnWaterComplete),
                ]
            );
        }
        if (isParked)
            return false;
        // Without work it first drives to the hub's back zone. The next activation finds it there
        // and sends it home.
        if (HubStock?.BackZone is not { } back || car.CurrentZone == back || car.CurrentZone == Hangar)
            return ToHangar(car);
        return StartChain(car, [Drive(back, CarTaskIds.StoragePathTask, car, 0)]);
    }

    private bool ToHangar(BaseCar car)
    {
        // False for a parked car ends the search for work. A jeep that is already parked therefore
        // keeps its station; one that drives home leaves it.
        if (Hangar is null || IsParked(car))
            return false;
        if (car.CarType == CarType.Jeep)
            _stations.GetWorkingStation(car.CarId)?.LeaveStation(car);
        return StartChain(car, [new ToHangarCarTask(Hangar, Paths, car, 0)]);
    }

    /// <summary>Where it waits for goods or for a bay it would be in everybody's way.</summary>
    private void StandAside(BaseCar car)
    {
        if (WaitingSpots is not { } spots || car.CurrentZone != HubStock!.BackZone)
            return;
        // Read before OccupySpot, which may change the answer. CheckTasks calls this every frame
        // for a waiting car, and without the flag its path would be set again each time.
        bool isSent = spots.GetSpotIdByCar(car) >= 0 && car.CurrentPath is not null;
        if (spots.OccupySpot(spots.GetVacantSpotId(car), car, false) is not { } place)
            return;
        car.CanManual = true;
        if (!isSent)
            car.SetPath(spots.GetPathTo(place));
    }

    /// <summary>False: it had none.</summary>
    private bool LeaveWaitingSpot(BaseCar car)
    {
        // The pattern fails for null and for a negative id alike, so past this line both the spots
        // and a valid id are there.
        if (WaitingSpots?.GetSpotIdByCar(car) is not (>= 0 and var spot))
            return false;
        WaitingSpots.LeaveSpot(spot, false);
        car.CanManual = car.CurrentTask is SiteCarTask;
        return true;
    }

    private PathZoneCarPathTask Drive(IPathZone? to, string id, BaseCar car, int index) =>
        new(to, Paths, id, car, index);

    /// <summary>
    /// The null check comes first, since a missing hangar would otherwise equal the missing zone of
    /// a car.
    /// </summary>
    private bool IsParked(BaseCar car) => Hangar is not null && car.CurrentZone == Hangar && Hangar.IsCarParked(car);

    /// <summary>
    /// Units without resource data are dropped and equal goods are not merged, so the count is that
    /// of the known units.
    /// </summary>
    private List<ResourceData> Loaded(BaseCar car) =>
        [.. car.GetLoadedResources().Select(unit => Resources.GetResourceData(unit)).OfType<ResourceData>()];

    /// <summary>The first of them for which there is a pallet.</summary>
    private static ResourceData? FirstFor(BaseStorage storage, List<ResourceData> goods) =>
        goods.Find(one => storage.HasPlaceForResource(one, null, true));
}
