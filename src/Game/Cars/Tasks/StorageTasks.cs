/*
 * Moves cargo between cars and storages, one unit at a time. The loading tasks take goods out,
 * either what a callback names or what a station needs; UnloadToStorageCarTask brings the trunk's
 * goods in. Each settles on one CurrentResource, reserves it, goes to a bay of the matching pallet
 * and then moves units until a landing shows that it must change goods or finish. A change
 * releases bay and reservation, clears CurrentResource, sets Progress to -1 and runs StartTask
 * again. Finishing means that the car may go on; cancelling means that the work failed.
 */
using Engine;

namespace Game;

/// <summary>Fills the trunk at a storage. What it takes is asked anew for each kind of goods.</summary>
public class LoadFromStorageCarTask : CargoCarTask
{
    private const double Patience = 5; // seconds
    /// <summary>
    /// Null in tasks built through the private protected constructor, which then neither ask for
    /// goods nor time out.
    /// </summary>
    private readonly Func<ResourceData?>? _getResource;
    private readonly Func<ResourceData, bool>? _canCollect;
    /// <summary>While all bays of its goods are taken. After that it leaves them to those who stand there.</summary>
    private double? _waitsUntil;

    public LoadFromStorageCarTask(BaseStorage storage, BaseCar car, int index, Func<ResourceData?> getResourceCallback, Func<ResourceData, bool> canCollectResourceCallback, int carSpotId, ResourceData? currentResource, float progress)
        : this(CarTaskIds.LoadFromStorageTask, storage, car, index, carSpotId, currentResource, progress) => (_getResource, _canCollect) = (getResourceCallback, canCollectResourceCallback);

    private protected LoadFromStorageCarTask(string id, BaseStorage storage, BaseCar car, int index, int carSpotId, ResourceData? currentResource, float progress) : base(id, car, index, carSpotId, progress) =>
        (Storage, CurrentResource) = (storage, currentResource);

    public ResourceData? CurrentResource { get; protected set; }
    public bool LoadInProgress => IsUnitInFlight;
    /// <summary>When the unit in flight has landed.</summary>
    public Action? EndLoadCallback { get; set; }
    protected BaseStorage Storage { get; }
    /// <summary>
    /// The bays belong to the pallet of the current goods, so other goods can mean another bay.
    /// </summary>
    protected override CarSpots? Spots => Storage.PalletOf(CurrentResource)?.LoadCarSpots;

    public override void StartTask()
    {
        if (!Car.CanLoadResource)
        {
            IsFinished = true;
            return;
        }
        CurrentResource ??= _getResource?.Invoke();
        // A null deadline makes the comparison false, so the time limit applies to a task that has
        // been waiting for a bay.
        if (CurrentResource is null || Clock.Now > _waitsUntil)
        {
            if (Car.HasLoadedResources) IsFinished = true;
            else IsWorkCancelled = true;
            return;
        }
        Storage.ReserveToLoadFrom(CurrentResource, Car.CarId);
        GoToSpot();
        // Repeated starts keep the first deadline: waiting from 20 lasts until 25, however often
        // StartTask runs in between. As soon as the car no longer waits, it is cleared.
        _waitsUntil = _getResource is not null && WaitsForSpot ? _waitsUntil ?? Clock.Now + Patience : null;
    }

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        // A unit in flight reports its own landing through OnLoaded, so calling here as well would
        // report too early.
        if (!IsUnitInFlight) EndLoadCallback?.Invoke();
    }

    public override string GetEntityID() => string.Join(Sep, Storage.StorageId, SpotText, CurrentResource?.ResId ?? "");

    protected override void MoveUnit()
    {
        var goods = CurrentResource!;
        // A missing callback gives null, which is not false, so the unit may be taken.
        if (_canCollect?.Invoke(goods) == false)
        {
            ChangeResource();
            return;
        }
        if (Storage.GetNextResourceView(goods) is not { } next)
        {
            GiveUp();
            return;
        }
        // Position, rotation and scale are noted before the unit leaves the storage; the flying
        // view starts from them.
        var (at, turn, size) = (next.Node.Position, next.Node.Rotation, next.Node.LocalScale);
        if (!Storage.TryTake(next, out var unit))
        {
            GiveUp();
            return;
        }
        IsUnitInFlight = true;
        // The unit counts as cargo from here on, though its view is still to fly.
        Car.LoadResource(unit);
        Storage.LeaveReserveToLoadFrom(goods, Car.CarId);
        if (ResourcePoolController.Instance?.GetProduceFromPool(goods) is not { } view)
        {
            OnLoaded();
            return;
        }
        view.Node.Put(null, Keep.Nothing);
        (view.Node.Position, view.Node.Rotation, view.Node.LocalScale, view.Node.Active) = (at, turn, size, true);
        Car.StartLoadingResource(view, OnLoaded);
    }

    protected override void Leave()
    {
        base.Leave();
        Storage.LeaveReserveToLoadFrom(CurrentResource, Car.CarId);
    }

    private void OnLoaded()
    {
        IsUnitInFlight = false;
        EndLoadCallback?.Invoke();
        // A cancelled task still has its landing reported above, but it must not choose goods or
        // finish a second time.
        if (IsOver) return;
        if (!Car.CanLoadResource || !Storage.HasAnyResource()) Finish();
        else if (!Storage.HasResource(CurrentResource!) || _canCollect?.Invoke(CurrentResource!) == false) ChangeResource();
    }

    /// <summary>Others lie on another pallet.</summary>
    private void ChangeResource()
    {
        // Must run while CurrentResource still names the old goods, since bay and reservation are
        // found through it.
        LeaveSpot();
        Storage.LeaveReserveToLoadFrom(CurrentResource, Car.CarId);
        CurrentResource = null;
        Progress = -1;
        StartTask();
    }

    private void GiveUp()
    {
        Log.Notice("Couldn't take resource from storage, abort");
        IsWorkCancelled = true;
    }
}

/// <summary>Fetches what one station works on.</summary>
public sealed class LoadForStationFromStorageCarTask(Station station, BaseStorage storage, BaseCar car, int index, int carSpotId, ResourceData? currentResource, float progress)
    : LoadFromStorageCarTask(CarTaskIds.LoadForStationFromStorageTask, storage, car, index, carSpotId, currentResource, progress)
{
    public override void StartTask()
    {
        // Goods that were restored or chosen before are kept. After a change of goods this runs
        // again and takes the station's input if the storage still has some.
        if (CurrentResource is null && Storage.HasResource(station.InResourceData)) CurrentResource = station.InResourceData;
        // Without goods the trip to the station can still be worthwhile: for cargo in the trunk,
        // for output to fetch or for a transformation under way. If none applies, the work is
        // cancelled.
        if (CurrentResource is not null) base.StartTask();
        else if (Car.HasLoadedResources || station.HasResourceToGive(Car.CarId) || station.TransformStartTime is not null) IsFinished = true;
        else IsWorkCancelled = true;
    }

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        // The car will not come to the station now, so its claim there is given up too.
        station.LeaveStation(Car);
        IsFinished = IsWorkCancelled = true;
    }

    public override string GetEntityID() => base.GetEntityID() + Sep + station.ID;
}

/// <summary>Empties the trunk into a storage, one kind of goods after the other. What finds no room there is sold.</summary>
public sealed class UnloadToStorageCarTask(BaseStorage storage, BaseCar car, int index, int carSpotId, ResourceData? targetResource, ResourceData? currentResource, ResourceData? excludeResource, Action<BaseCar, ResourceData>? resourceRewardCallback, float progress, Action<BaseCar, ResourceData>? rewardCallback)
    : CargoCarTask(CarTaskIds.UnloadToStorageTask, car, index, carSpotId, progress, rewardCallback)
{
    public ResourceData? CurrentResource { get; private set; } = currentResource;
    public ResourceData? TargetResource { get; private set; } = targetResource;
    public bool UnloadInProgress => IsUnitInFlight;
    /// <summary>When the unit in flight has landed.</summary>
    public Action? EndUnloadCallback { get; set; }
    protected override CarSpots? Spots => storage.PalletOf(CurrentResource)?.UnloadCarSpots;

    public override void StartTask()
    {
        // Goods still in the trunk are kept, as after a restore. Otherwise the old reservation is
        // lifted before new goods are chosen, because it is tied to the old ones.
        if (Car.HasLoadedResources && (CurrentResource is null || !Car.HasResourceInTrunk(CurrentResource)))
        {
            storage.TryLiftReserveToUnloadTo(CurrentResource, Car.CarId);
            CurrentResource = Choose();
        }
        // Finding no goods or no place finishes the task rather than cancelling it; the car keeps
        // what it carries.
        if (!Car.HasLoadedResources || CurrentResource is null || !storage.TryReserveToUnloadTo(CurrentResource, Car.CarId, true)) IsFinished = true;
        else GoToSpot();
    }

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        IsWorkCancelled = true;
        // With a unit in flight, OnUnloaded makes this call on landing.
        if (!IsUnitInFlight) EndUnloadCallback?.Invoke();
    }

    /// <summary>
    /// The order is storage, current goods, target goods, spot, excluded goods; whatever reads a
    /// saved ID must split it the same way.
    /// </summary>
    public override string GetEntityID() => string.Join(Sep, storage.StorageId, CurrentResource?.ResId ?? "", TargetResource?.ResId ?? "", SpotText, excludeResource?.ResId ?? "");

    protected override void MoveUnit()
    {
        var goods = CurrentResource!;
        if (storage.GetNextPlace(goods, Car.CarId, true) is not { } place)
        {
            Log.Error($"{Car.CarId} got NULL for _to during UnloadToStorageTask with {goods.ResId}");
            // No unit flies, so no landing would report the end; it is reported here before GoOn
            // looks for another way.
            EndUnloadCallback?.Invoke();
            GoOn();
            return;
        }
        IsUnitInFlight = true;
        // Goods and place are captured for the landing, which stays right even if CurrentResource
        // has changed by then.
        Car.StartUnloadingResource(goods, place, () => OnUnloaded(goods, place), () => storage.PlayPlaceAudio(goods));
        storage.OnUnloadWorkStarted(Car, goods);
    }

    protected override void Leave()
    {
        base.Leave();
        storage.TryLiftReserveToUnloadTo(CurrentResource, Car.CarId);
    }

    private void OnUnloaded(ResourceData goods, Node place)
    {
        IsUnitInFlight = false;
        // The unit leaves the trunk on landing, not at the start of the flight, so until then it
        // still counts as loaded.
        Car.UnloadResource(goods, out var unit);
        EndUnloadCallback?.Invoke();
        // A refused unit pays no reward and cancels the task.
        if (!storage.TryGive(unit, goods, out bool isUtilized, place, true, false, Car, true))
        {
            IsWorkCancelled = true; // the pallet is for something else by now
            return;
        }
        RewardCallback?.Invoke(Car, goods);
        if (!isUtilized) resourceRewardCallback?.Invoke(Car, goods);
        // A unit that lands after the task is over is still stored and rewarded, but no further
        // one follows.
        if (!IsOver) GoOn();
    }

    private void GoOn()
    {
        // Lifted and then asked for anew, so the reservation matches what is still to come. With a
        // trunk of A, A and B, the car stays at its bay after the first A; after the second it
        // leaves, and StartTask chooses again.
        storage.TryLiftReserveToUnloadTo(CurrentResource, Car.CarId);
        if (!Car.HasLoadedResources)
        {
            Finish();
            return;
        }
        if (Car.HasResourceInTrunk(CurrentResource!) && storage.TryReserveToUnloadTo(CurrentResource!, Car.CarId, true)) return;
        LeaveSpot();
        CurrentResource = null;
        Progress = -1;
        StartTask();
    }

    /// <summary>What was asked for comes first; then what lies on top, if it belongs here.</summary>
    private ResourceData? Choose()
    {
        // A target in the trunk is the sole candidate: if the storage does not take it, the result
        // is null and the task finishes. Once it is no longer in the trunk, the target is dropped
        // and the other goods get their turn.
        if (TargetResource is { } target && Car.HasResourceInTrunk(target)) return IsTaken(target) ? target : null;
        TargetResource = null;
        var trunk = Car.GetLoadedResources();
        // Needs a trunk that is not empty, which StartTask checks before it calls this.
        var top = ResourceController.GetResourceDataByResource(trunk[^1]);
        if (IsTaken(top)) return top;
        // Searches from the first unit loaded; the top goods were refused just above and are
        // skipped.
        foreach (var unit in trunk) if (ResourceController.GetResourceDataByResource(unit) is { } goods && goods != top && IsTaken(goods)) return goods;
        return null;
    }

    /// <summary>
    /// Excluded goods are refused even if the storage has room for them.
    /// </summary>
    private bool IsTaken(ResourceData? goods) => goods is not null && goods != excludeResource && storage.HasPlaceForResource(goods, null, true);
}
