using System.Globalization;
using Engine;

namespace Game;

/// <summary>Harvests what is ripe until the trunk is full. How depends on what grows there.</summary>
public sealed class HarvestPackCarTask(Field field, BaseCar car, Action<BaseCar, ResourceData>? rewardCallback, int index, Action? onHarvest, int harvestPackId, int harvestPointId, bool frontToBack, float progress)
    : FieldWorkCarTask(CarTaskIds.HarvestPackTask, field, car, rewardCallback, index, onHarvest, harvestPackId, harvestPointId, frontToBack, progress)
{
    private BaseAttachmentView? Tool => Field.Toolshed is { } shed ? Car.GetEquippedTool(shed.ToolType) : null;
    protected override bool CanGoOn => Car.CanLoadResource;

    protected override int FindPack() => Field.GetVacantReadyForHarvestingPackId(Car.Position);

    protected override BaseCarTask MakeWork(HarvestPackView pack, int pointId, bool frontToBack, float progress)
    {
        if (Field.FieldTargetAnimations is { } ways) return new AnimatedHarvestResourceCarTask(Field, ways, pack, Tool, Car, pointId, frontToBack, progress);
        return Field.CollectOnInteractionPoint ? new HarvestEggCarTask(Field, pack, Tool, Car, pointId, progress) : new HarvestResourceCarTask(Field, pack, Tool, Car, pointId, progress);
    }

    protected override void CompletePack(HarvestPackView pack)
    {
        Car.LoadResource(Field.HarvestResource(pack));
        if (ResourcePoolController.Instance?.GetProduceFromPool(Field.Resource) is { } view)
        {
            var body = Car.CarView.Node;
            view.Node.Put(null, Keep.Nothing);
            view.Node.Position = body.Position + body.Forward * view.Length;
            view.Node.Active = true;
            Car.StartLoadingResource(view, null);
        }
        foreach (var point in pack.Points) if (point.IsReadyForHarvesting) point.HarvestResource();
    }

    protected override void LeavePack(HarvestPackView pack) => Field.LeaveHarvestPack(pack);

    protected override void Leave()
    {
        Tool?.EndWork();
        base.Leave();
    }
}

/// <summary>Stands at the pack and takes one point after the other, each in its time.</summary>
public class HarvestResourceCarTask(Field field, HarvestPackView pack, BaseAttachmentView? attachment, BaseCar car, int harvestPointId, float progress) : SiteCarTask("", car, 0, progress)
{
    private readonly WorkTime _time = new();

    protected Field Field => @field;
    protected BaseAttachmentView? Attachment => attachment;
    protected int PointId { get; private set; } = Math.Max(harvestPointId, 0);
    protected ResourceHarvestPointView Point => pack.Points[PointId];
    protected float Seconds => @field.HarvestTime / Car.SpeedMod;
    /// <summary>The car was called away; what still comes in has nobody to take it.</summary>
    protected bool IsOver { get; private set; }

    public override void StartTask()
    {
        if (PointId >= pack.Points.Length) (IsFinished, Progress) = (true, -1);
        else if (Progress >= 0) Begin();
        else if (PointId == 0) DriveTo(new([pack.InteractionPoint.Position]));
    }

    public override void TickTask()
    {
        if (IsFinished || HasNoRoom(_time.Runs) || IsDriving()) return;
        if (!_time.Runs) Begin();
        Work();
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

    public override string GetEntityID() => PointId.ToString(CultureInfo.InvariantCulture);

    protected virtual void Begin()
    {
        _time.Start(Seconds, Progress);
        Progress = Math.Max(Progress, 0);
        Car.NotifyProgress(Progress, true);
        Car.EnableProgressBar(true);
        attachment?.StartWork();
        Car.Audio.StartFieldWorkAudio(field);
    }

    protected virtual void Work()
    {
        Progress = _time.Share(Seconds);
        Car.NotifyProgress(Progress, true);
        if (Progress >= 1) OnAnimEnd();
    }

    /// <summary>The point is harvested; the next one follows at once.</summary>
    protected virtual void OnAnimEnd()
    {
        Point.HarvestResource();
        PointId++;
        _time.Clear();
        Car.Audio.StopFieldWorkAudio(field);
        if (PointId < pack.Points.Length && IsAnyReady())
        {
            Progress = 0;
            StartTask();
            return;
        }
        IsFinished = true;
        Car.EnableProgressBar(false);
        attachment?.EndWork();
    }

    /// <summary>Nothing was begun that must still be ended.</summary>
    private protected bool HasNoRoom(bool isWorking)
    {
        if (Car.CanLoadResource || isWorking || PointId > 0) return false;
        (IsFinished, Progress) = (true, -1);
        return true;
    }

    private void End()
    {
        IsOver = true;
        Car.Audio.StopFieldWorkAudio(field);
        Car.EnableProgressBar(false);
    }

    private bool IsAnyReady()
    {
        foreach (var point in pack.Points) if (point.IsReadyForHarvesting) return true;
        return false;
    }
}

/// <summary>Stands at the pack while its goods fly into the tool, one after the other.</summary>
public sealed class HarvestEggCarTask(Field field, HarvestPackView pack, BaseAttachmentView? attachment, BaseCar car, int harvestPointId, float progress)
    : HarvestResourceCarTask(field, pack, attachment, car, harvestPointId, progress)
{
    private bool _isCollecting;

    public override void TickTask()
    {
        if (IsFinished || HasNoRoom(_isCollecting) || IsDriving() || _isCollecting) return;
        if (Attachment is not HarvestKitAttachmentView kit || Point.ResourceView is not { } goods)
        {
            Log.Notice("Missing egg like harvesting attachment!");
            OnAnimEnd();
            return;
        }
        _isCollecting = true;
        Attachment.StartWork();
        Car.Animations.HarvestEgg(kit, goods, Seconds, OnAnimEnd, Field.ResourceType);
    }

    protected override void Begin() => Car.Audio.StartFieldWorkAudio(Field);

    protected override void OnAnimEnd()
    {
        _isCollecting = false;
        if (!IsOver) base.OnAnimEnd();
    }
}

/// <summary>Drives through the crop, and harvests what it passes.</summary>
public sealed class AnimatedHarvestResourceCarTask(Field field, FieldTargetAnimations ways, HarvestPackView pack, BaseAttachmentView? attachment, BaseCar car, int harvestPointId, bool frontToBack, float progress)
    : DriveThroughPackCarTask(field, ways, pack, car, harvestPointId, frontToBack, progress)
{
    protected override bool CanWork => Car.CanLoadResource;
    protected override void Work(ResourceHarvestPointView point) => point.HarvestResource();

    protected override void ShowWork(bool works)
    {
        if (works) attachment?.StartWork();
        else attachment?.EndWork();
    }
}
