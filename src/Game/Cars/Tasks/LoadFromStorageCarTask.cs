/*
 * Loads goods from a storage until the trunk is full or nothing suitable is left. StartTask
 * settles on one kind of goods, reserves it and sends the car to a bay of its pallet; MoveUnit
 * then takes one unit, and OnLoaded decides whether to stay, change goods or finish. A change of
 * goods clears CurrentResource and runs StartTask again. CurrentResource therefore drives the bay,
 * the reservation and the saved ID, and must not change before the old bay and reservation are
 * given up.
 */
using Engine;

namespace Game;

/// <summary>Fills the trunk at a storage. What it takes is asked anew for each kind of goods.</summary>
public class LoadFromStorageCarTask : CargoCarTask
{
    private const double Patience = 5; // seconds
    private readonly Func<ResourceData?>? _getResource;
    private readonly Func<ResourceData, bool>? _canCollect;

    /// <summary>While all bays of its goods are taken. After that it leaves them to those who stand there.</summary>
    private double? _waitsUntil;

    public LoadFromStorageCarTask(
        BaseStorage storage,
        BaseCar car,
        int index,
        Func<ResourceData?> getResourceCallback,
        Func<ResourceData, bool> canCollectResourceCallback,
        int carSpotId = -1,
        ResourceData? currentResource = null,
        float progress = -1
    )
        : this(CarTaskIds.LoadFromStorageTask, storage, car, index, carSpotId, currentResource, progress)
    {
        _getResource = getResourceCallback;
        _canCollect = canCollectResourceCallback;
    }

    /// <summary>
    /// Leaves both callbacks null: such a task keeps to the goods it is given, accepts them without
    /// asking, and waits for a bay without a deadline.
    /// </summary>
    private protected LoadFromStorageCarTask(
        string id,
        BaseStorage storage,
        BaseCar car,
        int index,
        int carSpotId,
        ResourceData? currentResource,
        float progress
    )
        : base(id, car, index, carSpotId, progress)
    {
        Storage = storage;
        CurrentResource = currentResource;
    }

    public ResourceData? CurrentResource { get; protected set; }
    public bool LoadInProgress => IsUnitInFlight;

    /// <summary>When the unit in flight has landed.</summary>
    public Action? EndLoadCallback { get; set; }
    protected BaseStorage Storage { get; }
    protected override CarSpots? Spots => Storage.PalletOf(CurrentResource)?.LoadCarSpots;

    public override void StartTask()
    {
        if (!Car.CanLoadResource)
        {
            IsFinished = true;
            return;
        }
        CurrentResource ??= _getResource?.Invoke();
        // Comparing with a null deadline gives false, so a task that is not waiting cannot time
        // out here.
        if (CurrentResource is null || Clock.Now > _waitsUntil)
        {
            // A car with some cargo can go on with what it has; an empty one has no reason to, so
            // its work is cancelled.
            if (Car.HasLoadedResources)
                IsFinished = true;
            else
                IsWorkCancelled = true;
            return;
        }
        Storage.ReserveToLoadFrom(CurrentResource, Car.CarId);
        GoToSpot();
        // The first deadline is kept while StartTask is repeated: waiting from 100 sets 105, a
        // call at 103 keeps 105, and a call after 105 gives up. Getting a bay clears it.
        _waitsUntil = _getResource is not null && WaitsForSpot ? _waitsUntil ?? Clock.Now + Patience : null;
    }

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        // With a unit in flight, OnLoaded makes this call when it lands.
        if (!IsUnitInFlight)
            EndLoadCallback?.Invoke();
    }

    public override string GetEntityID() => string.Join(Sep, Storage.StorageId, SpotText, CurrentResource?.ResId ?? "");

    /// <summary>
    /// Expects storage, spot and goods in the order of GetEntityID. The callbacks cannot be saved,
    /// so they are rebuilt from the storages; if the goods are not found, StartTask asks for new
    /// ones.
    /// </summary>
    internal static LoadFromStorageCarTask? Restore(CarTaskSnapshot saved, BaseCar car, CarTasksController work) =>
        Parts(saved) is [var storageId, var spot, var goods, ..] && work.Storages.GetStorage(storageId) is { } storage
            ? new(
                storage,
                car,
                saved.Index,
                () => work.Storages.GetResourceFromBlackStorage(car.CarId),
                work.Storages.IsLeftUnreservedForStation,
                Number(spot),
                work.Resources.GetDataById(goods),
                saved.Progress
            )
            : null;

    protected override void MoveUnit()
    {
        var goods = CurrentResource!;
        // Asked again for each unit, because the answer can change while the car drives or loads.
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
        // Read before the unit is taken, so the pooled view can start exactly where the stored one
        // lay.
        var at = next.Node.Position;
        var turn = next.Node.Rotation;
        var size = next.Node.LocalScale;
        if (!Storage.TryTake(next, out var unit))
        {
            GiveUp();
            return;
        }
        IsUnitInFlight = true;
        Car.LoadResource(unit);
        Storage.LeaveReserveToLoadFrom(goods, Car.CarId);
        if (ResourcePoolController.Instance?.GetProduceFromPool(goods) is not { } view)
        {
            // Without a view there is no flight to wait for, so the landing is handled at once.
            OnLoaded();
            return;
        }
        view.Node.Put(null, Keep.Nothing);
        view.Node.Position = at;
        view.Node.Rotation = turn;
        view.Node.LocalScale = size;
        view.Node.Active = true;
        Car.StartLoadingResource(view, OnLoaded);
    }

    protected override void Leave()
    {
        base.Leave();
        Storage.LeaveReserveToLoadFrom(CurrentResource, Car.CarId);
    }

    private void OnLoaded()
    {
        // Cleared first, so the callback already sees LoadInProgress as false. The callback also
        // runs for a task that is over, but such a task takes no further step.
        IsUnitInFlight = false;
        EndLoadCallback?.Invoke();
        if (IsOver)
            return;
        if (!Car.CanLoadResource || !Storage.HasAnyResource())
            Finish();
        else if (!Storage.HasResource(CurrentResource!) || _canCollect?.Invoke(CurrentResource!) == false)
            ChangeResource();
    }

    /// <summary>Others lie on another pallet.</summary>
    private void ChangeResource()
    {
        // The bay and the reservation both hang on CurrentResource, so they are released before it
        // is cleared. StartTask is virtual, so a derived task makes its own choice of the next
        // goods.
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
