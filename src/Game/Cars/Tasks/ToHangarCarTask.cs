/*
 * Sends an idle car home in two legs: first to the hangar's zone, if it is elsewhere, then to a
 * parking spot inside. StartTask picks the leg by the car's current zone, and TickTask drives
 * whichever leg is set. With neither set, TickTask calls StartTask again, which starts the second
 * leg after the first and also retries when no spot could be had.
 */
namespace Game;

/// <summary>Home to a free parking place, as there is nothing to do.</summary>
public sealed class ToHangarCarTask(
    HangarView hangarView,
    IPathController pathController,
    BaseCar car,
    int index,
    int spotId = -1,
    float progress = -1
) : BaseCarTask(CarTaskIds.ReturnToHangarTask, car, index, progress)
{
    private int _spotId = spotId;
    private PathZoneCarPathTask? _toHangar;
    private ToSinglePointCarTask? _toSpot;

    public override void StartTask()
    {
        if (Car.CurrentZone != (IPathZone)hangarView)
        {
            _toHangar = new(hangarView, pathController, "", Car, -1, -1);
            _toHangar.StartTask();
            return;
        }
        var spots = hangarView.ParkingSpots;
        // A saved spot is kept only if its id is in range and no other car stands there. With 4
        // spots, ids -1 and 4 both lead to a new choice.
        if (
            _spotId < 0
            || _spotId >= spots.CarSpotArray.Length
            || spots.GetSpot(_spotId) is { IsOccupied: true } taken && taken.CarId != Car.CarId
        )
            _spotId = spots.GetVacantSpotId(Car);
        if (spots.OccupySpot(_spotId, Car, true) is not { } place)
            return;
        _toSpot = new(spots.GetPathTo(place), Car, -1, true);
        _toSpot.StartTask();
    }

    public override void TickTask()
    {
        // Read before the leg is ticked, so the end of the parking drive shows one tick later.
        IsFinished = _toSpot is { IsFinished: true };
        if (IsFinished)
            return;
        if (_toHangar is { } drive)
        {
            drive.TickTask();
            if (!drive.IsFinished)
                return;
            drive.OnTaskFinished();
            _toHangar = null;
        }
        else if (_toSpot is not null)
            _toSpot.TickTask();
        else
            StartTask();
    }

    public override void OnTaskFinished() => Car.CanManual = false;

    public override void OnWorkCancelled()
    {
        Car.ForceStop();
        Car.CanManual = false;
        // Only a spot still being driven to is given back; a car already parked keeps its own.
        if (_toSpot is { IsFinished: false })
            hangarView.ParkingSpots.LeaveSpot(_spotId, true);
    }

    public override string GetEntityID() =>
        hangarView.Node.Name + Sep + _spotId.ToString(System.Globalization.CultureInfo.InvariantCulture);

    internal static ToHangarCarTask? Restore(CarTaskSnapshot saved, BaseCar car, CarTasksController work) =>
        Parts(saved) is [_, var spot, ..] && work.Hangar is { } hangar
            ? new(hangar, work.Paths, car, saved.Index, Number(spot), saved.Progress)
            : null;
}
