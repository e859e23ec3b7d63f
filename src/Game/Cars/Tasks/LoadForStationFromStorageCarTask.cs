/*
 * Loads a storage's goods that a given station takes as input. It fixes the goods to the station's
 * input and leaves driving, reserving and loading to LoadFromStorageCarTask. No resource callbacks
 * are passed on, so the base neither asks for other goods nor sets a deadline while waiting for a
 * bay.
 */
namespace Game;

/// <summary>Fetches what one station works on.</summary>
public sealed class LoadForStationFromStorageCarTask(
    Station station,
    BaseStorage storage,
    BaseCar car,
    int index,
    int carSpotId = -1,
    ResourceData? currentResource = null,
    float progress = -1
)
    : LoadFromStorageCarTask(
        CarTaskIds.LoadForStationFromStorageTask,
        storage,
        car,
        index,
        carSpotId,
        currentResource,
        progress
    )
{
    public override void StartTask()
    {
        if (CurrentResource is null && Storage.HasResource(station.InResourceData))
            CurrentResource = station.InResourceData;
        // With nothing to fetch, the task still counts as finished if the car carries cargo or the
        // station has output or is transforming; otherwise it is cancelled.
        if (CurrentResource is not null)
            base.StartTask();
        else if (
            Car.HasLoadedResources
            || station.HasResourceToGive(Car.CarId)
            || station.TransformStartTime is not null
        )
            IsFinished = true;
        else
            IsWorkCancelled = true;
    }

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        station.LeaveStation(Car);
        IsFinished = IsWorkCancelled = true;
    }

    public override string GetEntityID() => base.GetEntityID() + Sep + station.ID;

    /// <summary>
    /// Reads the parts in the order GetEntityID writes them: storage, spot, goods, station. An
    /// unknown storage or station gives null instead of a task.
    /// </summary>
    internal static new LoadForStationFromStorageCarTask? Restore(
        CarTaskSnapshot saved,
        BaseCar car,
        CarTasksController work
    ) =>
        Parts(saved) is [var storageId, var spot, var goods, var stationId, ..]
        && work.Storages.GetStorage(storageId) is { } storage
        && work.FindStation(stationId, car) is { } station
            ? new(station, storage, car, saved.Index, Number(spot), work.Resources.GetDataById(goods), saved.Progress)
            : null;
}
