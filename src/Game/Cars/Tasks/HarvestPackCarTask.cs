/*
 * Harvests a field pack by pack and turns a finished pack into cargo for the car.
 * HarvestPackCarTask supplies the harvest steps to FieldWorkCarTask: it finds a ripe pack, builds
 * the task that works on it, and books the yield when the pack is complete.
 * AnimatedHarvestResourceCarTask is the variant that harvests points while the car drives past
 * them. Both stop taking on work once the trunk has no room.
 */
using Engine;

namespace Game;

/// <summary>Harvests what is ripe until the trunk is full. How depends on what grows there.</summary>
public sealed class HarvestPackCarTask(
    Field field,
    BaseCar car,
    Action<BaseCar, ResourceData>? rewardCallback,
    int index,
    Action? onHarvest,
    int harvestPackId = -1,
    int harvestPointId = -1,
    bool frontToBack = true,
    float progress = -1
)
    : FieldWorkCarTask(
        CarTaskIds.HarvestPackTask,
        field,
        car,
        rewardCallback,
        index,
        onHarvest,
        harvestPackId,
        harvestPointId,
        frontToBack,
        progress
    )
{
    /// <summary>
    /// Looked up afresh on each read, so it follows what the car has equipped now; a field without
    /// a toolshed gives null, and callers must cope with that.
    /// </summary>
    private BaseAttachmentView? Tool => Field.Toolshed is { } shed ? Car.GetEquippedTool(shed.ToolType) : null;
    protected override bool CanGoOn => Car.CanLoadResource;

    protected override int FindPack() => Field.GetVacantReadyForHarvestingPackId(Car.Position);

    protected override BaseCarTask MakeWork(HarvestPackView pack, int pointId, bool frontToBack, float progress)
    {
        // Drive-through animations win over CollectOnInteractionPoint, and frontToBack matters to
        // that variant alone; the other two stand still.
        if (Field.FieldTargetAnimations is { } ways)
            return new AnimatedHarvestResourceCarTask(Field, ways, pack, Tool, Car, pointId, frontToBack, progress);
        return Field.CollectOnInteractionPoint
            ? new HarvestEggCarTask(Field, pack, Tool, Car, pointId, progress)
            : new HarvestResourceCarTask(Field, pack, Tool, Car, pointId, progress);
    }

    protected override void CompletePack(HarvestPackView pack)
    {
        // The yield goes into the trunk before a view is looked for, so the cargo counts even if
        // the pool has none to show.
        Car.LoadResource(Field.HarvestResource(pack));
        if (ResourcePoolController.Instance?.GetProduceFromPool(Field.Resource) is { } view)
        {
            var body = Car.CarView.Node;
            view.Node.Put(null, Keep.Nothing);
            view.Node.Position = body.Position + body.Forward * view.Length;
            view.Node.Active = true;
            Car.StartLoadingResource(view, null);
        }
        // Points that the work task has not harvested are harvested now, so the pack does not stay
        // partly ripe after its yield was paid out.
        foreach (var point in pack.Points)
        {
            if (point.IsReadyForHarvesting)
                point.HarvestResource();
        }
    }

    protected override void LeavePack(HarvestPackView pack) => Field.LeaveHarvestPack(pack);

    protected override void Leave()
    {
        Tool?.EndWork();
        base.Leave();
    }
}

/// <summary>Drives through the crop, and harvests what it passes.</summary>
public sealed class AnimatedHarvestResourceCarTask(
    Field field,
    FieldTargetAnimations ways,
    HarvestPackView pack,
    BaseAttachmentView? attachment,
    BaseCar car,
    int harvestPointId,
    bool frontToBack,
    float progress
) : DriveThroughPackCarTask(field, ways, pack, car, harvestPointId, frontToBack, progress)
{
    protected override bool CanWork => Car.CanLoadResource;

    protected override void Work(ResourceHarvestPointView point) => point.HarvestResource();

    protected override void ShowWork(bool works)
    {
        // The attachment may be null; the crop is then harvested without a tool being shown at
        // work.
        if (works)
            attachment?.StartWork();
        else
            attachment?.EndWork();
    }
}
