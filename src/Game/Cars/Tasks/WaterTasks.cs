/*
 * Covers both sides of the water car's work: filling the tank at a tower and spending it on a
 * field. Refilling takes a spot, then runs a timer once per unit until the tank is full. On the
 * field, the pack task chooses a pack and hands it to a work task, which either stops for each
 * point or drives through with the water on. Timed work shares one pattern: a negative Progress
 * means not yet begun, 0 to 1 is the share done, and _time is cleared after each round.
 */
using System.Globalization;

namespace Game;

/// <summary>Fills the tank at a water tower, one unit after the other.</summary>
public sealed class RefillWaterCarTask(WaterStation waterStation, BaseCar car, int index, int carSpotId, float progress) : SiteCarTask(CarTaskIds.RefillWaterTask, car, index, progress)
{
    private readonly WorkTime _time = new();
    private int _spotId = carSpotId;

    /// <summary>
    /// The first timer counts, or 1 if there is none: a timer of 6 at a SpeedMod of 2 gives 3, no
    /// timer gives 0.5.
    /// </summary>
    private float Seconds => (Car.Timers?.Array is { Length: > 0 } timers ? timers[0] : 1) / Car.SpeedMod;

    public override void StartTask()
    {
        if (Car is not WaterCar)
        {
            IsWorkCancelled = true;
            return;
        }
        var spots = waterStation.CarSpots;
        // The saved spot is only a wish; what Choose returns is kept, since GetEntityID and Leave
        // use it later.
        _spotId = spots.Choose(Car, _spotId);
        if (spots.OccupySpot(_spotId, Car, true) is not { } place) return; // asked again in the next frame
        // Work that had begun goes on at its saved progress without a drive, but only after the
        // spot is taken again.
        if (Progress >= 0)
        {
            Begin();
            return;
        }
        DriveTo(spots.GetPathTo(place));
    }

    public override void TickTask()
    {
        if (IsFinished || IsWorkCancelled || IsDriving()) return;
        // No refilling has begun yet, so StartTask runs again; this is how a car without a spot
        // keeps asking.
        if (Progress < 0)
        {
            StartTask();
            return;
        }
        if (!_time.Runs) Begin();
        Progress = _time.Share(Seconds);
        Car.NotifyProgress(Progress, true);
        if (Progress < 1) return;
        var tank = (WaterCar)Car;
        tank.RefillWater();
        _time.Clear();
        // 0 and not -1: the next tick then goes to Begin for another unit and the car keeps its
        // spot.
        Progress = 0;
        Car.EnableProgressBar(false);
        // With room for 3, the task goes on at 2 units and ends at 3.
        IsFinished = tank.WaterUnitsCount >= tank.MaxWaterUnitsCount;
    }

    public override void OnTaskFinished() => Leave();

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        Leave();
    }

    public override string GetEntityID() => waterStation.Id + Sep + _spotId.ToString(CultureInfo.InvariantCulture);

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
        // A car called off on its way never started the animation, so it leaves the tower's view
        // alone.
        if (_time.Runs || IsFinished) waterStation.View.SetWorkAnimationEnabled(false);
        Car.EnableProgressBar(false);
        waterStation.LeaveWaterStation(Car);
        waterStation.CarSpots.Leave(Car, _spotId);
        // Cleared only after the spot is given back, as the call above needs the id.
        _spotId = -1;
        Car.Audio.StopFieldWorkAudio(null);
    }
}

/// <summary>Waters what is dry until the tank is empty, one unit a pack.</summary>
public sealed class WaterResourcePackCarTask(Field field, BaseCar car, Action<BaseCar, ResourceData>? rewardCallback, int index, Action? onEndWatering, int harvestPackId, int harvestPointId, float progress, bool frontToBack)
    : FieldWorkCarTask(CarTaskIds.WaterPackTask, field, car, rewardCallback, index, onEndWatering, harvestPackId, harvestPointId, frontToBack, progress)
{
    private WaterCar Tank => (WaterCar)Car;
    protected override bool CanGoOn => Tank.WaterUnitsCount > 0;

    public override void StartTask()
    {
        // Tank casts the car, so any other kind must be turned away before the base class starts
        // work.
        if (Car is WaterCar) base.StartTask();
        else IsWorkCancelled = true;
    }

    protected override int FindPack() => Field.GetVacantReadyForWateringPackId();

    /// <summary>
    /// The choice hangs on the field alone; both tasks get the same pack, point, direction and
    /// progress, so either can resume saved work.
    /// </summary>
    protected override BaseCarTask MakeWork(HarvestPackView pack, int pointId, bool frontToBack, float progress) => Field.FieldTargetAnimations is { } ways
        ? new AnimatedWaterResourceCarTask(Field, ways, pack, Tank, pointId, frontToBack, progress)
        : new WaterResourceCarTask(Field, pack, Tank, pointId, frontToBack, progress);

    protected override void CompletePack(HarvestPackView pack)
    {
        Tank.UseWater();
        // Only dry points are watered, so those the work task has already done aren't watered
        // twice.
        foreach (var point in pack.Points) if (!point.IsReadyToGrow) point.WaterResource();
    }

    protected override void LeavePack(HarvestPackView pack)
    {
        Field.LeaveHarvestPack(pack);
        Field.RemoveFromWateringQueue(pack);
    }

    protected override void Leave()
    {
        // Water and sound are stopped here too, as the work task may end without turning the
        // nozzles off itself, for instance on an empty tank.
        Car.CarView.EnableWater(false);
        Car.Audio.StopFieldWorkAudio(Field);
        base.Leave();
    }
}

/// <summary>Waters one point after the other: from one place where goods are collected, else from beside each.</summary>
public sealed class WaterResourceCarTask(Field field, HarvestPackView pack, WaterCar car, int harvestPointId, bool frontToBack, float progress) : SiteCarTask("", car, 0, progress)
{
    private readonly WorkTime _time = new();
    /// <summary>
    /// With 5 points, a saved id of 5 becomes -1 and the search starts over.
    /// </summary>
    private int _pointId = harvestPointId < pack.Points.Length ? harvestPointId : -1;

    private float Seconds => @field.HarvestTime / Car.SpeedMod;

    public override void StartTask()
    {
        if (_pointId < 0) _pointId = FindPoint();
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
        // With CollectOnInteractionPoint the whole pack is watered from one place; otherwise each
        // point has its own.
        var place = field.CollectOnInteractionPoint ? pack.InteractionPoint : pack.Points[_pointId].HarvestPoint;
        DriveTo(new([place.Position]));
    }

    public override void TickTask()
    {
        if (IsFinished) return;
        // Tested before driving, so a car whose tank is empty doesn't finish its way to the point.
        if (car.WaterUnitsCount <= 0)
        {
            IsFinished = true;
            return;
        }
        if (IsDriving()) return;
        if (!_time.Runs) Begin();
        Progress = _time.Share(Seconds);
        Car.NotifyProgress(Progress, true);
        if (Progress < 1) return;
        pack.Points[_pointId].WaterResource();
        // Forgets the point so that StartTask searches again; the search starts from the end given
        // by frontToBack and skips what is ready to grow.
        _pointId = -1;
        _time.Clear();
        // At a shared interaction point the car needn't move, so 0 skips the drive.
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
        // The timer gets the saved share, so work broken off at 0.4 resumes there.
        _time.Start(Seconds, Progress);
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
            // For 4 points going back to front, i = 0 gives point 3 and i = 3 gives point 0.
            int point = frontToBack ? i : pack.Points.Length - 1 - i;
            if (!pack.Points[point].IsReadyToGrow) return point;
        }
        return -1;
    }
}

/// <summary>Drives through the crop with open nozzles.</summary>
public sealed class AnimatedWaterResourceCarTask(Field field, FieldTargetAnimations ways, HarvestPackView pack, WaterCar car, int harvestPointId, bool frontToBack, float progress)
    : DriveThroughPackCarTask(field, ways, pack, car, harvestPointId, frontToBack, progress)
{
    /// <summary>
    /// The same limit as when stopping at each point: without a unit in the tank no point is
    /// watered.
    /// </summary>
    protected override bool CanWork => car.WaterUnitsCount > 0;
    protected override void Work(ResourceHarvestPointView point) => point.WaterResource();
    /// <summary>
    /// The base class says when work is shown, and the water follows it on and off.
    /// </summary>
    protected override void ShowWork(bool works) => car.EnableWater(works);
}
