using System.Globalization;

namespace Game;

/// <summary>
/// Chains that go on after a restart. Buildings, cars and chains are saved at different moments, so what cars hold at
/// the buildings is made anew from their chains.
/// </summary>
public sealed partial class CarTasksController
{
    private IPathZoneHolder[] _zoneHolders = [];

    private bool TryActivateFromSave(BaseCar car)
    {
        if (!_loadedTasks.Remove(car.CarId, out var saved))
            return false;
        var tasks = new List<BaseCarTask>();
        foreach (var snapshot in saved)
        {
            if (Restore(snapshot, car, (snapshot.EntityID ?? "").Split('|')) is { } task)
                tasks.Add(task);
        }
        if (tasks.Count == 0)
            return false;
        StartChain(car, tasks);
        return true;
    }

    /// <summary>None: that kind isn't taken up again, or what it worked on is gone.</summary>
    private BaseCarTask? Restore(CarTaskSnapshot task, BaseCar car, string[] parts)
    {
        var index = task.Index;
        var progress = task.Progress;
        return task.ID switch
        {
            CarTaskIds.ReturnToHangarTask when _hangar is not null && parts.Length > 1 => new ToHangarCarTask(
                _hangar,
                _pathController,
                car,
                index,
                Number(1),
                progress
            ),
            CarTaskIds.FieldPathTask when FieldFor(task.EntityID) is { } field => new PathZoneCarPathTask(
                field,
                _pathController,
                task.ID,
                car,
                index,
                progress
            ),
            CarTaskIds.StoragePathTask
            or CarTaskIds.StationPathTask when _pathController.GetZoneById(task.EntityID) is { } zone =>
                new PathZoneCarPathTask(zone, _pathController, task.ID, car, index, progress),
            CarTaskIds.FromFieldToStoragePathTask when _pathController.GetZoneById(task.EntityID) is { } zone =>
                new FromFieldToStockCarPathTask(zone, _pathController, task.ID, car, index, progress),
            CarTaskIds.EquipToolTask
            or CarTaskIds.UnequipToolTask when parts.Length > 1 && FieldFor(parts[0]) is { } field =>
                new EquipToolCarTask(field, car, index, task.ID == CarTaskIds.EquipToolTask, Number(1), progress),
            CarTaskIds.HarvestPackTask when parts.Length > 3 && WorkAt(parts[0]) is { } field => new HarvestPackCarTask(
                field,
                car,
                RewardCarTask,
                index,
                OnHarvestComplete,
                Number(1),
                Number(2),
                Flag(3),
                progress
            ),
            CarTaskIds.WaterPackTask when parts.Length > 3 && WorkAt(parts[0]) is { } field =>
                new WaterResourcePackCarTask(
                    field,
                    car,
                    RewardCarTask,
                    index,
                    OnWaterComplete,
                    Number(1),
                    Number(2),
                    progress,
                    Flag(3)
                ),
            CarTaskIds.RefillWaterTask when parts.Length > 1 && _waterStations.GetWaterStation(parts[0]) is { } tower =>
                Refill(tower),
            CarTaskIds.UnloadToStorageTask when parts.Length > 3 && _storages.GetStorage(parts[0]) is { } storage =>
                storage.StorageId == _storages.HubStockId
                    ? new UnloadToStorageCarTask(
                        storage,
                        car,
                        index,
                        Number(3),
                        Goods(2),
                        Goods(1),
                        Goods(4),
                        RewardBlackStorageTask,
                        progress,
                        null
                    )
                    : new UnloadToStorageCarTask(
                        storage,
                        car,
                        index,
                        Number(3),
                        Goods(2),
                        Goods(1),
                        Goods(4),
                        null,
                        progress,
                        RewardCarTask
                    ),
            CarTaskIds.LoadFromStorageTask when parts.Length > 2 && _storages.GetStorage(parts[0]) is { } storage =>
                new LoadFromStorageCarTask(
                    storage,
                    car,
                    index,
                    () => _storages.GetResourceFromBlackStorage(car.CarId),
                    _storages.IsLeftUnreservedForStation,
                    Number(1),
                    Goods(2),
                    progress
                ),
            CarTaskIds.LoadForStationFromStorageTask
                when parts.Length > 3
                    && _storages.GetStorage(parts[0]) is { } storage
                    && StationFor(parts[3]) is { } station => new LoadForStationFromStorageCarTask(
                station,
                storage,
                car,
                index,
                Number(1),
                Goods(2),
                progress
            ),
            CarTaskIds.UnloadToStationTask when parts.Length > 1 && StationFor(parts[0]) is { } station =>
                new UnloadToStationCarTask(station, car, RewardCarTask, index, Number(1), progress),
            CarTaskIds.WaitForResourceAtStation
                when parts.Length > 1
                    && StationFor(parts[0]) is { } station
                    && long.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out long seconds) =>
                new WaitForResourceAtStationTask(station, car, seconds, index, progress),
            CarTaskIds.LoadFromStationTask when parts.Length > 1 && StationFor(parts[0]) is { } station =>
                new LoadFromStationCarTask(station, car, index, Number(1), progress),
            _ => null,
        };

        int Number(int part) =>
            int.TryParse(parts[part], NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
        bool Flag(int part) => bool.TryParse(parts[part], out bool flag) && flag;
        ResourceData? Goods(int part) => part < parts.Length ? _resources.GetDataById(parts[part]) : null;

        Field? FieldFor(string? id) => id is null ? null : _fields.GetField(id);

        // only its own work gives a field free again
        Field? WorkAt(string id)
        {
            var field = FieldFor(id);
            field?.ReserveField(car);
            return field;
        }

        Station? StationFor(string id)
        {
            var station = _stations.GetStation(id);
            station?.Reserve(car);
            return station;
        }

        RefillWaterCarTask Refill(WaterStation tower)
        {
            tower.OccupyWaterStation(car);
            return new(tower, car, index, Number(1), progress);
        }
    }

    /// <summary>Nobody holds anything, and every tool that no car wears lies in its shed.</summary>
    private void ReleaseAll()
    {
        foreach (var zone in Zones())
        {
            switch (zone)
            {
                case Field field:
                    field.SetHarvestingCarsIds([]);
                    field.SetWateringCarsIds([]);
                    foreach (var pack in field.HarvestPacks)
                        field.LeaveHarvestPack(pack);
                    foreach (var place in field.Toolshed.ToolPlaces)
                        place.IsToolTaken = place.Tool is null;
                    field.Toolshed.Spots.Clear();
                    break;
                case Station station:
                    station.SetWorkingCarsIds([]);
                    Release(station.InPallet);
                    Release(station.OutPallet);
                    station.InCarSpots?.Clear();
                    station.OutCarSpots?.Clear();
                    break;
                case BaseStorage storage:
                    foreach (var pallet in storage.Pallets)
                    {
                        Release(pallet);
                        pallet.View.LoadCarSpots?.Clear();
                        pallet.View.UnloadCarSpots?.Clear();
                    }
                    break;
                case WaterStation tower:
                    tower.SetRefillingCars([]);
                    tower.CarSpots.Clear();
                    break;
            }
        }

        static void Release(Pallet pallet)
        {
            pallet.LoadingCarIds.Clear();
            pallet.UnloadingCarIds.Clear();
        }
    }

    /// <summary>Half a harvest that nobody goes on with would block its pack for ever.</summary>
    private void AbandonPacks()
    {
        foreach (var zone in Zones())
        {
            if (zone is not Field { IsPurchased: true } field)
                continue;
            foreach (var pack in field.HarvestPacks)
            {
                if (pack.IsVacant)
                    field.AbandonHarvestPack(pack);
            }
        }
    }

    private IEnumerable<IPathZone> Zones() => _zoneHolders.SelectMany(holder => holder.GetAllPathZones());
}
