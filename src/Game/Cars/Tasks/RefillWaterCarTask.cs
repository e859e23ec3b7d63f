/*
 * Refills a water car's tank unit by unit at a water station. StartTask claims a spot and drives
 * there, or resumes at a saved progress; TickTask runs the clock and adds one unit when Progress
 * reaches 1, until the tank is full. A Progress below 0 means that the car has not arrived, and it
 * makes TickTask try for a spot again. Leave gives back the spot and the station on both finish
 * and cancel.
 */
using System.Globalization;

namespace Game;

/// <summary>Fills the tank at a water tower, one unit after the other.</summary>
public sealed class RefillWaterCarTask(
    WaterStation waterStation,
    BaseCar car,
    int index,
    int carSpotId = -1,
    float progress = -1
) : SiteCarTask(CarTaskIds.RefillWaterTask, car, index, progress)
{
    private readonly WorkTime _time = new();
    private int _spotId = carSpotId;

    /// <summary>
    /// Without timers one second is the base: at a SpeedMod of 2 that makes 0.5 seconds, and a
    /// first timer of 4 makes 2.
    /// </summary>
    private float Seconds => (Car.Timers?.Array is { Length: > 0 } timers ? timers[0] : 1) / Car.SpeedMod;

    public override void StartTask()
    {
        // The cast to WaterCar in TickTask relies on this check.
        if (Car is not WaterCar)
        {
            IsWorkCancelled = true;
            return;
        }
        var spots = waterStation.CarSpots;
        _spotId = spots.Choose(Car, _spotId);
        if (spots.OccupySpot(_spotId, Car, true) is not { } place)
            return; // asked again in the next frame
        // A restored car already stands at its spot, so it works on without driving.
        if (Progress >= 0)
        {
            Begin();
            return;
        }
        DriveTo(spots.GetPathTo(place));
    }

    public override void TickTask()
    {
        if (IsFinished || IsWorkCancelled || IsDriving())
            return;
        if (Progress < 0)
        {
            StartTask();
            return;
        }
        if (!_time.Runs)
            Begin();
        Progress = _time.Share(Seconds);
        Car.NotifyProgress(Progress, true);
        if (Progress < 1)
            return;
        var tank = (WaterCar)Car;
        tank.RefillWater();
        _time.Clear();
        // Stays at 0 rather than -1, so the next unit begins in the next frame without a new
        // search for a spot.
        Progress = 0;
        Car.EnableProgressBar(false);
        IsFinished = tank.WaterUnitsCount >= tank.MaxWaterUnitsCount;
    }

    public override void OnTaskFinished() => Leave();

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        Leave();
    }

    public override string GetEntityID() => waterStation.Id + Sep + _spotId.ToString(CultureInfo.InvariantCulture);

    internal static RefillWaterCarTask? Restore(CarTaskSnapshot saved, BaseCar car, CarTasksController work)
    {
        if (
            Parts(saved) is not [var towerId, var spot, ..]
            || work.WaterStations.GetWaterStation(towerId) is not { } tower
        )
            return null;
        // The station is claimed again on restore; Leave later releases it.
        tower.OccupyWaterStation(car);
        return new(tower, car, saved.Index, Number(spot), saved.Progress);
    }

    private void Begin()
    {
        _time.Start(Seconds, Progress);
        Car.NotifyProgress(Progress, true);
        Car.EnableProgressBar(true);
        waterStation.View.SetWorkAnimationEnabled(true);
        Car.Audio.StartFieldWorkAudio(null);
    }

    private void Leave()
    {
        // A car cancelled on its way has no clock running, so it leaves the animation alone.
        if (_time.Runs || IsFinished)
            waterStation.View.SetWorkAnimationEnabled(false);
        Car.EnableProgressBar(false);
        waterStation.LeaveWaterStation(Car);
        waterStation.CarSpots.Leave(Car, _spotId);
        _spotId = -1;
        Car.Audio.StopFieldWorkAudio(null);
    }
}
