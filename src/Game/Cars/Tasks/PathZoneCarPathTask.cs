/*
 * Drives a car from its current zone to another one over a path from the path controller.
 * StartTask frees a hangar spot, looks for a path and starts the drive; while there is no path,
 * TickTask repeats the search at intervals. On finishing, the target becomes the car's
 * CurrentZone, which later zone drives start from.
 */
using Engine;

namespace Game;

/// <summary>To a place in the town, by the roads.</summary>
public class PathZoneCarPathTask(
    IPathZone? zone,
    IPathController? pathController,
    string id,
    BaseCar car,
    int index,
    float progress = 0
) : BaseCarPathTask(null, id, car, index, progress, false)
{
    private const double AskAgainAfter = 1; // seconds
    private double _askedAt;

    protected float StoppingDistance { get; set; }

    public override void StartTask()
    {
        StoppingDistance = Car.MovingAgent.StoppingDistance * 1.5f;
        if (Car.CurrentZone == zone)
        {
            IsFinished = true;
            return;
        }
        if (Car.CurrentZone is HangarView hangar)
            hangar.ParkingSpots.LeaveSpot(hangar.ParkingSpots.GetVacantSpotId(Car), true);
        // Without a controller no later search could succeed, so the task ends here instead of
        // retrying.
        if (Path is null && pathController is null)
        {
            Log.Error("Can't start " + ID + ", path and pathcontroller are null");
            IsWorkCancelled = IsFinished = true;
            return;
        }
        FindPath();
        // With Path still null this starts no drive; TickTask calls it again after the next
        // search.
        base.StartTask();
    }

    public override void TickTask()
    {
        if (IsFinished)
            return;
        if (Path is null) // no road leads there, or not yet
        {
            if (Clock.Now < _askedAt + AskAgainAfter)
                return;
            FindPath();
            base.StartTask();
            return;
        }
        Progress = Car.NextNodeId - 1;
        IsFinished = HasDrivenIt || IsNearTheEnd(StoppingDistance);
    }

    public override void OnTaskFinished()
    {
        base.OnTaskFinished();
        Car.CurrentZone = zone;
    }

    public override string GetEntityID() => zone?.PathZoneId ?? "";

    /// <summary>
    /// The entity ID is the zone's ID; a zone that cannot be found gives null. The task ID then
    /// picks the variant, because cars from a field stop at a greater distance.
    /// </summary>
    internal static PathZoneCarPathTask? Restore(CarTaskSnapshot saved, BaseCar car, CarTasksController work)
    {
        if (work.Paths.GetZoneById(saved.EntityID) is not { } zone)
            return null;
        return saved.ID == CarTaskIds.FromFieldToStoragePathTask
            ? new FromFieldToStockCarPathTask(zone, work.Paths, saved.ID, car, saved.Index, saved.Progress)
            : new PathZoneCarPathTask(zone, work.Paths, saved.ID!, car, saved.Index, saved.Progress);
    }

    private void FindPath()
    {
        _askedAt = Clock.Now;
        // Keeps a path that was already found, so a repeated start does not change the route.
        if (zone is not null && Car.CurrentZone is { } from)
            Path ??= pathController?.GetPath(Car, from, zone);
    }
}
