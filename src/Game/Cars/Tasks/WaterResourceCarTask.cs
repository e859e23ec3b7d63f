/*
 * Waters the dry points of one pack in turn. StartTask finds a point and either drives to it or,
 * when Progress is 0 or more, starts the timer on the spot. TickTask fills the progress bar,
 * waters the point when it is full and calls StartTask for the next, until FindPoint returns -1 or
 * the tank is empty.
 */
using System.Globalization;

namespace Game;

/// <summary>
/// Waters one point after the other: from one place where goods are collected, else from beside each.
/// </summary>
public sealed class WaterResourceCarTask(
    Field field,
    HarvestPackView pack,
    WaterCar car,
    int harvestPointId,
    bool frontToBack,
    float progress
) : SiteCarTask("", car, 0, progress)
{
    private readonly WorkTime _time = new();
    /// <summary>
    /// An id beyond the pack becomes -1, which makes StartTask search; a negative one stays as it
    /// is.
    /// </summary>
    private int _pointId = harvestPointId < pack.Points.Length ? harvestPointId : -1;

    /// <summary>
    /// A HarvestTime of 6 at a SpeedMod of 2 gives 3.
    /// </summary>
    private float Seconds => @field.HarvestTime / Car.SpeedMod;

    public override void StartTask()
    {
        if (_pointId < 0)
            _pointId = FindPoint();
        if (_pointId < 0)
        {
            Finish();
            return;
        }
        if (Progress >= 0)
        {
            Begin();
            return;
        }
        var place = field.CollectOnInteractionPoint ? pack.InteractionPoint : pack.Points[_pointId].HarvestPoint;
        DriveTo(new([place.Position]));
    }

    public override void TickTask()
    {
        if (IsFinished)
            return;
        if (car.WaterUnitsCount <= 0)
        {
            IsFinished = true;
            return;
        }
        if (IsDriving())
            return;
        // After a drive the timer hasn't been started yet; this is the first tick on the spot.
        if (!_time.Runs)
            Begin();
        Progress = _time.Share(Seconds);
        Car.NotifyProgress(Progress, true);
        if (Progress < 1)
            return;
        pack.Points[_pointId].WaterResource();
        _pointId = -1;
        _time.Clear();
        // 0 starts the next point from where the car stands, -1 makes it drive there first.
        Progress = field.CollectOnInteractionPoint ? 0 : -1;
        Car.EnableProgressBar(false);
        StartTask();
    }

    public override void OnTaskFinished()
    {
        base.OnTaskFinished();
        End();
    }

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        End();
    }

    public override string GetEntityID() => _pointId.ToString(CultureInfo.InvariantCulture);

    private void Begin()
    {
        _time.Start(Seconds, Progress);
        // Turns the -1 of a fresh point into 0, so the bar starts empty.
        Progress = Math.Max(Progress, 0);
        Car.NotifyProgress(Progress, true);
        Car.EnableProgressBar(true);
        car.EnableWater(true);
        Car.Audio.StartFieldWorkAudio(field);
    }

    private void Finish()
    {
        IsFinished = true;
        car.EnableWater(false);
        Car.Audio.StopFieldWorkAudio(field);
    }

    private void End()
    {
        Car.EnableProgressBar(false);
        Car.Audio.StopFieldWorkAudio(field);
    }

    /// <summary>The next dry one in the direction of the work, or -1.</summary>
    private int FindPoint()
    {
        for (int i = 0; i < pack.Points.Length; i++)
        {
            // With 3 points and frontToBack false the order is 2, 1, 0.
            int point = frontToBack ? i : pack.Points.Length - 1 - i;
            if (!pack.Points[point].IsReadyToGrow)
                return point;
        }
        return -1;
    }
}
