/*
 * Holds a car at a station until it can reserve a finished unit. StartTask ends the task at once
 * if a unit is there or the wait isn't worth it; otherwise TickTask asks again each tick. The
 * length of the wait is judged only at the start.
 */
using System.Globalization;

namespace Game;

/// <summary>Waits at a station that is about to be done with a unit; anything longer isn't worth it.</summary>
public sealed class WaitForResourceAtStationTask(
    Station station,
    BaseCar car,
    long waitTimeTreshold,
    int index,
    float progress = 0
) : BaseCarTask(CarTaskIds.WaitForResourceAtStation, car, index, progress)
{
    /// <summary>
    /// Not a mere question: when the station has something to give, reading this also tries to
    /// reserve it for the car.
    /// </summary>
    private bool HasUnit => station.HasResourceToGive(Car.CarId) && station.TryReserveOutToLoadFrom(Car, false);

    public override void StartTask()
    {
        if (HasUnit)
            IsFinished = true;
        else if (!IsWorthWaiting())
        {
            // IsWorthWaiting may have reserved before it found the wait too long, so that is
            // undone here.
            station.LiftLoadFromOutReserve(Car);
            IsFinished = true;
        }
    }

    /// <summary>
    /// Once finished, the short circuit keeps HasUnit from reserving again.
    /// </summary>
    public override void TickTask() => IsFinished = IsFinished || HasUnit;

    public override void OnTaskFinished() { }

    public override void OnWorkCancelled() { }

    public override string GetEntityID() => station.ID + Sep + waitTimeTreshold.ToString(CultureInfo.InvariantCulture);

    internal static WaitForResourceAtStationTask? Restore(
        CarTaskSnapshot saved,
        BaseCar car,
        CarTasksController work
    ) =>
        Parts(saved) is [var stationId, var wait, ..]
        && long.TryParse(wait, CultureInfo.InvariantCulture, out long seconds)
        && work.FindStation(stationId, car) is { } station
            ? new(station, car, seconds, saved.Index, saved.Progress)
            : null;

    private bool IsWorthWaiting()
    {
        if (!Car.CanLoadResource)
            return false;
        // A car without a reservation waits only if no other has one and its own attempt succeeds.
        if (
            !station.IsReservedOutToLoadFrom(Car)
            && (station.OutResourceReservedIds.Length > 0 || !station.TryReserveOutToLoadFrom(Car, true))
        )
            return false;
        // With a threshold of 10, 10 seconds left is still worth it and 11 is not. Without an end
        // time there is nothing to wait for.
        return station.TransformEndTime is { } end && GameTime.SecondsUntil(end) <= waitTimeTreshold;
    }
}
