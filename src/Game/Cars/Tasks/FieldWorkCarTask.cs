/*
 * Takes one pack after another: occupies it, has a task from MakeWork go through it, completes and
 * leaves it, pays the reward, and starts over while CanGoOn allows. Subclasses choose the packs
 * and say what completing one means. The fields for the present pack and its work are reset
 * together between packs, and StartTask reads that as a call to look for a new one. Restore builds
 * a saved task that goes on at its pack and point.
 */
using System.Globalization;
using System.Numerics;

namespace Game;

/// <summary>Works through a field, pack by pack. Every pack counts once, however many points it has.</summary>
public abstract class FieldWorkCarTask : BaseCarTask
{
    private readonly Action? _onPackDone;
    private HarvestPackView? _pack;
    private BaseCarTask? _work;
    private int _packId;
    private int _pointId;
    private bool _frontToBack;
    private float _progress;

    private protected FieldWorkCarTask(
        string id,
        Field field,
        BaseCar car,
        Action<BaseCar, ResourceData>? rewardCallback,
        int index,
        Action? onPackDone,
        int packId,
        int pointId,
        bool frontToBack,
        float progress
    )
        : base(id, car, index, progress, rewardCallback)
    {
        Field = field;
        _onPackDone = onPackDone;
        _packId = packId;
        _pointId = pointId;
        _frontToBack = frontToBack;
    }

    /// <summary>That of the present pack.</summary>
    public override float Progress
    {
        // Getter and setter don't mirror each other: reading asks the running work, or gives -1
        // without one, while setting only stores the value that the next work starts from.
        get => _work?.Progress ?? -1;
        set => _progress = value;
    }
    protected Field Field { get; }

    /// <summary>Room in the trunk, water in the tank.</summary>
    protected abstract bool CanGoOn { get; }

    /// <summary>A free pack that wants this work, or -1.</summary>
    protected abstract int FindPack();
    protected abstract BaseCarTask MakeWork(HarvestPackView pack, int pointId, bool frontToBack, float progress);
    protected abstract void CompletePack(HarvestPackView pack);
    protected abstract void LeavePack(HarvestPackView pack);

    public override void StartTask()
    {
        Car.CanManual = true;
        // A pack number outside the field, such as -1, means that one has yet to be found. A valid
        // one comes from a save and keeps its saved point, direction and progress.
        bool isNew = _packId < 0 || _packId >= Field.PackCount;
        if (isNew)
        {
            _packId = FindPack();
            _pointId = -1;
        } // a saved task that had no pack yet knows no point either
        _pack = Field.OccupyHarvestPack(_packId, Car.CarId);
        // No pack, or one without points, ends the task here, so a first and a last point exist
        // for the code below.
        if (_pack is not { Points: { Length: > 0 } points })
        {
            IsFinished = true;
            return;
        }
        // A new pack is entered from its nearer end. A resumed one keeps its direction, because
        // its saved point was reached in that order.
        if (isNew)
            _frontToBack =
                Vector3.Distance(Car.Position, points[0].Node.Position)
                < Vector3.Distance(Car.Position, points[^1].Node.Position);
        _work = MakeWork(_pack, _pointId, _frontToBack, _progress);
        _work.StartTask();
    }

    public override void TickTask()
    {
        if (IsFinished)
            return;
        if (_work is not { } work || _pack is not { } pack)
        {
            IsFinished = true;
            return;
        }
        work.TickTask();
        if (!work.IsFinished)
            return;
        // The pack stays in _pack here, so that Leave abandons it when the task is finished.
        if (work.Progress < 0 && !CanGoOn) // it hasn't even begun
        {
            IsFinished = true;
            return;
        }
        // Cleared before the calls below, so that if one of them cancels the task, Leave doesn't
        // abandon a pack that is already done.
        _work = null;
        _pack = null;
        _progress = -1;
        _packId = -1;
        _pointId = -1;
        work.OnTaskFinished();
        CompletePack(pack);
        LeavePack(pack);
        RewardCallback?.Invoke(Car, Field.Resource); // only now: whatever fails here, no pack is paid twice
        _onPackDone?.Invoke();
        if (CanGoOn)
            StartTask();
        else
            IsFinished = true;
    }

    public override void OnTaskFinished()
    {
        // Work is still set here only if it ended before it began, or if the task was finished
        // from outside.
        _work?.OnTaskFinished();
        Leave();
    }

    public override void OnWorkCancelled()
    {
        _work?.OnWorkCancelled();
        Leave();
    }

    /// <summary>
    /// The order must match the pattern in Restore: pack 3 at point 5, driven front to back, gives
    /// the field's ID, 3, 5 and True.
    /// </summary>
    public override string GetEntityID() =>
        string.Join(
            Sep,
            Field.ID,
            _packId.ToString(CultureInfo.InvariantCulture),
            _work?.GetEntityID() ?? "0",
            _frontToBack ? "True" : "False"
        );

    internal static FieldWorkCarTask? Restore(CarTaskSnapshot saved, BaseCar car, CarTasksController work)
    {
        if (
            Parts(saved) is not [var fieldId, var pack, var point, var order, ..]
            || work.Fields.GetField(fieldId) is not { } field
        )
            return null;
        // The field is reserved for the car before the task starts; Leave gives it up again.
        field.ReserveField(car);
        // Text that can't be read as a truth value counts as back to front.
        bool frontToBack = bool.TryParse(order, out bool isForward) && isForward;
        // Any ID other than that of harvesting is restored as watering.
        return saved.ID == CarTaskIds.HarvestPackTask
            ? new HarvestPackCarTask(
                field,
                car,
                work.RewardCarTask,
                saved.Index,
                work.OnHarvestComplete,
                Number(pack),
                Number(point),
                frontToBack,
                saved.Progress
            )
            : new WaterResourcePackCarTask(
                field,
                car,
                work.RewardCarTask,
                saved.Index,
                work.OnWaterComplete,
                Number(pack),
                Number(point),
                saved.Progress,
                frontToBack
            );
    }

    protected virtual void Leave()
    {
        // Between packs this is null, so only a pack still being worked on is abandoned.
        if (_pack is not null)
            Field.AbandonHarvestPack(_pack);
        _pack = null;
        _work = null;
        Field.LeaveField(Car);
        Car.CanManual = false;
    }
}
