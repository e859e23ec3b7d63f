/*
 * Rebuilds chains from snapshots and brings fields, stations, storages and towers in line with
 * them. LoadWork sets the order: ReleaseAll wipes the reservations, TryActivateFromSave then
 * restores the chains car by car, and AbandonPacks comes last to clear what no chain has claimed.
 * Restore picks the task class by the saved id and passes this controller along, through which the
 * task can reach the other controllers and FindStation.
 */
namespace Game;

/// <summary>
/// Chains that go on after a restart. Buildings, cars and chains are saved at different moments, so what cars hold at
/// the buildings is made anew from their chains.
/// </summary>
public sealed partial class CarTasksController
{
    /// <summary>
    /// Empty until GetControllers fills it; before that Zones yields nothing and the clean-up
    /// methods do nothing.
    /// </summary>
    private IPathZoneHolder[] _zoneHolders = [];

    /// <summary>
    /// The entry is removed at once, so a saved chain is taken up a single time. If none of its
    /// tasks can be restored, false sends the car on to ActivateByType.
    /// </summary>
    private bool TryActivateFromSave(BaseCar car)
    {
        if (!_loadedTasks.Remove(car.CarId, out var saved))
            return false;
        var tasks = new List<BaseCarTask>();
        foreach (var snapshot in saved)
        {
            // A task that can't be restored is left out without ending the chain. The others keep
            // their saved order.
            if (Restore(snapshot, car) is { } task)
                tasks.Add(task);
        }
        if (tasks.Count == 0)
            return false;
        StartChain(car, tasks);
        return true;
    }

    /// <summary>None: that kind isn't taken up again, or what it worked on is gone.</summary>
    private BaseCarTask? Restore(CarTaskSnapshot saved, BaseCar car) =>
        saved.ID switch
        {
            CarTaskIds.ReturnToHangarTask => ToHangarCarTask.Restore(saved, car, this),
            CarTaskIds.FieldPathTask
            or CarTaskIds.StoragePathTask
            or CarTaskIds.StationPathTask
            or CarTaskIds.FromFieldToStoragePathTask => PathZoneCarPathTask.Restore(saved, car, this),
            CarTaskIds.EquipToolTask or CarTaskIds.UnequipToolTask => EquipToolCarTask.Restore(saved, car, this),
            CarTaskIds.HarvestPackTask or CarTaskIds.WaterPackTask => FieldWorkCarTask.Restore(saved, car, this),
            CarTaskIds.RefillWaterTask => RefillWaterCarTask.Restore(saved, car, this),
            CarTaskIds.UnloadToStorageTask => UnloadToStorageCarTask.Restore(saved, car, this),
            CarTaskIds.LoadFromStorageTask => LoadFromStorageCarTask.Restore(saved, car, this),
            CarTaskIds.LoadForStationFromStorageTask => LoadForStationFromStorageCarTask.Restore(saved, car, this),
            CarTaskIds.UnloadToStationTask => UnloadToStationCarTask.Restore(saved, car, this),
            CarTaskIds.WaitForResourceAtStation => WaitForResourceAtStationTask.Restore(saved, car, this),
            CarTaskIds.LoadFromStationTask => LoadFromStationCarTask.Restore(saved, car, this),
            _ => null,
        };

    /// <summary>The station, which the car serves again.</summary>
    internal Station? FindStation(string id, BaseCar car)
    {
        // ReleaseAll has emptied the station's list of working cars, so the reservation is made
        // again here. An unknown id gives null and reserves nothing.
        var station = _stations.GetStation(id);
        station?.Reserve(car);
        return station;
    }

    /// <summary>Nobody holds anything, and every tool that no car wears lies in its shed.</summary>
    private void ReleaseAll()
    {
        // Has to run before the first chain is restored, as it would wipe the claims of restored
        // chains too.
        foreach (var zone in Zones())
        {
            switch (zone)
            {
                case Field field:
                    field.SetHarvestingCarsIds([]);
                    field.SetWateringCarsIds([]);
                    foreach (var pack in field.HarvestPacks)
                        field.LeaveHarvestPack(pack);
                    // Derived from the place itself: one that holds a tool becomes free, an empty
                    // one counts as taken.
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

        // Clears both directions, as a pallet keeps loading and unloading cars in separate lists.
        static void Release(Pallet pallet)
        {
            pallet.LoadingCarIds.Clear();
            pallet.UnloadingCarIds.Clear();
        }
    }

    /// <summary>Half a harvest that nobody goes on with would block its pack for ever.</summary>
    private void AbandonPacks()
    {
        // Runs after the chains are restored. Earlier, packs that a saved chain is about to claim
        // would still look vacant and lose their progress.
        foreach (var zone in Zones())
        {
            if (zone is not Field { IsPurchased: true } field)
                continue;
            foreach (var pack in field.HarvestPacks)
            {
                // A pack claimed by a restored chain isn't vacant and keeps its state. That of a
                // car whose saved chain was dropped is given up here.
                if (pack.IsVacant)
                    field.AbandonHarvestPack(pack);
            }
        }
    }

    /// <summary>
    /// Evaluated anew on each enumeration, so the holders are asked again for their current zones.
    /// </summary>
    private IEnumerable<IPathZone> Zones() => _zoneHolders.SelectMany(holder => holder.GetAllPathZones());
}
