/*
 * Ties watering into the field work of the base class: which pack comes next, which task waters
 * it, and what is booked when it is done or left. A pack costs one unit of water however many
 * points it has. The car goes on to further packs while the tank holds any.
 */
namespace Game;

/// <summary>Waters what is dry until the tank is empty, one unit a pack.</summary>
public sealed class WaterResourcePackCarTask(
    Field field,
    BaseCar car,
    Action<BaseCar, ResourceData>? rewardCallback,
    int index,
    Action? onEndWatering,
    int harvestPackId = -1,
    int harvestPointId = -1,
    float progress = -1,
    bool frontToBack = true
)
    : FieldWorkCarTask(
        CarTaskIds.WaterPackTask,
        field,
        car,
        rewardCallback,
        index,
        onEndWatering,
        harvestPackId,
        harvestPointId,
        frontToBack,
        progress
    )
{
    /// <summary>
    /// The cast relies on StartTask, which cancels the work for any other kind of car.
    /// </summary>
    private WaterCar Tank => (WaterCar)Car;
    protected override bool CanGoOn => Tank.WaterUnitsCount > 0;

    public override void StartTask()
    {
        if (Car is WaterCar)
            base.StartTask();
        else
            IsWorkCancelled = true;
    }

    protected override int FindPack() => Field.GetVacantReadyForWateringPackId();

    /// <summary>
    /// Fields with target animations are watered while driving through, others point by point.
    /// </summary>
    protected override BaseCarTask MakeWork(HarvestPackView pack, int pointId, bool frontToBack, float progress) =>
        Field.FieldTargetAnimations is { } ways
            ? new AnimatedWaterResourceCarTask(Field, ways, pack, Tank, pointId, frontToBack, progress)
            : new WaterResourceCarTask(Field, pack, Tank, pointId, frontToBack, progress);

    protected override void CompletePack(HarvestPackView pack)
    {
        // The unit is used at completion, not per point, so the tank doesn't run dry through its
        // own pack halfway.
        Tank.UseWater();
        foreach (var point in pack.Points)
        {
            // Points the work didn't reach are watered here, so a completed pack has none left
            // out.
            if (!point.IsReadyToGrow)
                point.WaterResource();
        }
    }

    protected override void LeavePack(HarvestPackView pack)
    {
        Field.LeaveHarvestPack(pack);
        // The pack leaves the watering queue as well as the car, or it would stay listed there.
        Field.RemoveFromWateringQueue(pack);
    }

    protected override void Leave()
    {
        Car.CarView.EnableWater(false);
        Car.Audio.StopFieldWorkAudio(Field);
        base.Leave();
    }
}
