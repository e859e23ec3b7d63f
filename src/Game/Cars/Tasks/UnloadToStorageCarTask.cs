/*
 * Carries the trunk's contents into a storage, staying with one kind of goods while the car has it
 * and the storage takes it. StartTask settles CurrentResource, reserves room and drives to a spot
 * of that pallet. Each unit goes through MoveUnit and OnUnloaded, and GoOn then decides whether to
 * stay, change to another kind or finish. The reservation belongs to CurrentResource and the car,
 * so it is lifted before the kind changes.
 */
using Engine;

namespace Game;

/// <summary>
/// Empties the trunk into a storage, one kind of goods after the other. What finds no room there is sold.
/// </summary>
public sealed class UnloadToStorageCarTask(
    BaseStorage storage,
    BaseCar car,
    int index,
    int carSpotId = -1,
    ResourceData? targetResource = null,
    ResourceData? currentResource = null,
    ResourceData? excludeResource = null,
    Action<BaseCar, ResourceData>? resourceRewardCallback = null,
    float progress = -1,
    Action<BaseCar, ResourceData>? rewardCallback = null
) : CargoCarTask(CarTaskIds.UnloadToStorageTask, car, index, carSpotId, progress, rewardCallback)
{
    public ResourceData? CurrentResource { get; private set; } = currentResource;
    public ResourceData? TargetResource { get; private set; } = targetResource;
    public bool UnloadInProgress => IsUnitInFlight;

    /// <summary>When the unit in flight has landed.</summary>
    public Action? EndUnloadCallback { get; set; }
    /// <summary>
    /// Follows CurrentResource: another kind of goods means another pallet and other spots.
    /// </summary>
    protected override CarSpots? Spots => storage.PalletOf(CurrentResource)?.UnloadCarSpots;

    public override void StartTask()
    {
        // A restored or running kind is kept while the trunk still holds it; otherwise its
        // reservation is lifted and a new kind chosen.
        if (Car.HasLoadedResources && (CurrentResource is null || !Car.HasResourceInTrunk(CurrentResource)))
        {
            storage.TryLiftReserveToUnloadTo(CurrentResource, Car.CarId);
            CurrentResource = Choose();
        }
        // An empty trunk, no suitable kind or a refused reservation all end the task at once,
        // without a drive.
        if (
            !Car.HasLoadedResources
            || CurrentResource is null
            || !storage.TryReserveToUnloadTo(CurrentResource, Car.CarId, true)
        )
            IsFinished = true;
        else
            GoToSpot();
    }

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        IsWorkCancelled = true;
        // With a unit in flight the callback is left to OnUnloaded, so that it comes after the
        // landing.
        if (!IsUnitInFlight)
            EndUnloadCallback?.Invoke();
    }

    public override string GetEntityID() =>
        string.Join(
            Sep,
            storage.StorageId,
            CurrentResource?.ResId ?? "",
            TargetResource?.ResId ?? "",
            SpotText,
            excludeResource?.ResId ?? ""
        );

    internal static UnloadToStorageCarTask? Restore(CarTaskSnapshot saved, BaseCar car, CarTasksController work)
    {
        // Four parts are required, in the order GetEntityID writes them; the fifth, the excluded
        // goods, may be absent and is then looked up as an empty id.
        if (
            Parts(saved) is not [var storageId, var current, var target, var spot, .. var rest]
            || work.Storages.GetStorage(storageId) is not { } storage
        )
            return null;
        bool isHub = storageId == work.Storages.HubStockId;
        // The hub pays through the callback that is skipped for utilized units, other storages
        // through the one that is called for each unit given.
        return new(
            storage,
            car,
            saved.Index,
            Number(spot),
            work.Resources.GetDataById(target),
            work.Resources.GetDataById(current),
            work.Resources.GetDataById(rest is [var excluded, ..] ? excluded : ""),
            isHub ? work.RewardBlackStorageTask : null,
            saved.Progress,
            isHub ? null : work.RewardCarTask
        );
    }

    protected override void MoveUnit()
    {
        var goods = CurrentResource!;
        if (storage.GetNextPlace(goods, Car.CarId, true) is not { } place)
        {
            Log.Error($"{Car.CarId} got NULL for _to during UnloadToStorageTask with {goods.ResId}");
            EndUnloadCallback?.Invoke();
            // Without a place the unit stays in the trunk, and GoOn reserves anew or looks for
            // other goods.
            GoOn();
            return;
        }
        IsUnitInFlight = true;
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
        Car.UnloadResource(goods, out var unit);
        EndUnloadCallback?.Invoke();
        // The unit has left the trunk by now, so the storage must settle here whether it is stored
        // or utilized.
        if (!storage.TryGive(unit, goods, out bool isUtilized, place, true, false, Car, true))
        {
            IsWorkCancelled = true; // the pallet is for something else by now
            return;
        }
        RewardCallback?.Invoke(Car, goods);
        if (!isUtilized)
            resourceRewardCallback?.Invoke(Car, goods);
        if (!IsOver)
            GoOn();
    }

    private void GoOn()
    {
        // Lifted first in every case: the next unit of the same kind needs a new reservation, and
        // another kind must not leave this one behind.
        storage.TryLiftReserveToUnloadTo(CurrentResource, Car.CarId);
        if (!Car.HasLoadedResources)
        {
            Finish();
            return;
        }
        // Same goods and room for them: the car stays on its spot with the new reservation.
        if (Car.HasResourceInTrunk(CurrentResource!) && storage.TryReserveToUnloadTo(CurrentResource!, Car.CarId, true))
            return;
        // Must come before CurrentResource is cleared, as Spots is found through it.
        LeaveSpot();
        CurrentResource = null;
        // A negative progress makes the restart begin from the drive, since the next pallet may
        // have other spots.
        Progress = -1;
        StartTask();
    }

    /// <summary>What was asked for comes first; then what lies on top, if it belongs here.</summary>
    private ResourceData? Choose()
    {
        // While the asked goods are in the trunk nothing else is tried: if the storage won't take
        // them, null ends the task. Once they are gone the target is dropped and the rest follows.
        if (TargetResource is { } target && Car.HasResourceInTrunk(target))
            return IsTaken(target) ? target : null;
        TargetResource = null;
        var trunk = Car.GetLoadedResources();
        // The last unit is the top one. The index needs a trunk that isn't empty, which StartTask
        // checks before it calls.
        var top = ResourceController.GetResourceDataByResource(trunk[^1]);
        if (IsTaken(top))
            return top;
        // With A, B, C loaded and C refused, A is tried next, then B; units of the same kind as
        // the top are passed over.
        foreach (var unit in trunk)
        {
            if (ResourceController.GetResourceDataByResource(unit) is { } goods && goods != top && IsTaken(goods))
                return goods;
        }
        return null;
    }

    private bool IsTaken(ResourceData? goods) =>
        goods is not null && goods != excludeResource && storage.HasPlaceForResource(goods, null, true);
}
