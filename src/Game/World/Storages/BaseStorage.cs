/*
 * Keeps the goods of a storage on pallets, one for each ResourceData, and tells listeners when
 * units come or go. The constructor builds the pallets from the view, then restores the saved
 * units and reservations. A car usually asks for room or stock, reserves by its id, takes a car
 * spot, moves units with TryGive or TryTake, and then lifts the reservation and leaves the spot.
 * Nearly all of these go through Find, so a good without a pallet ends in false, null, 0 or
 * nothing done.
 */
using Engine;

namespace Game;

/// <summary>
/// Sent with WorkUpdated to say which kind of work a car has begun.
/// </summary>
public enum StorageWorkType
{
    UnloadStarted,
    LoadStarted,
}

/// <summary>
/// A storage with one pallet for each kind of goods: gives and takes units, and keeps what cars on their way have
/// reserved. Whatever it has no pallet for, it refuses.
/// </summary>
public abstract class BaseStorage : IPathZone
{
    /// <summary>
    /// The array is fixed once built; a pallet may change its good through UpdatePalletResource but
    /// keeps its index.
    /// </summary>
    private readonly Pallet[] _pallets;
    private readonly IStorageManager? _manager;
    private readonly int _baseCapacity;
    private Action<Resource, BaseStorage>? _utilizeCallback;

    protected BaseStorage(
        string storageId,
        BaseStorageView view,
        int baseCapacity,
        IResourceController resources,
        IStorageManager? manager,
        PalletSnapshot[]? snapshots
    )
    {
        StorageId = storageId;
        View = view;
        _baseCapacity = baseCapacity;
        _manager = manager;
        // Capacities depend on the manager's bonuses, so they are worked out again whenever it
        // reports a change.
        manager?.AddOnManagerAnyStateChangeCallback(RefreshPalletCapacities);
        var pallets = new List<Pallet>();
        foreach (var palletView in view.Pallets)
        {
            // A pallet view with an unknown resource is logged and skipped. The pallets can
            // therefore be fewer than the views, and an index into one list needn't fit the other.
            if (resources.GetDataById(palletView.ResId) is not { } data)
            {
                Log.Error($"Storage {storageId} has a pallet for {palletView.ResId}, which is no resource");
                continue;
            }
            var pallet = new Pallet(palletView, CapacityFor(data.ResourceType), data);
            // When two views name the same good, the later one takes over the earlier one's slot:
            // views for A, B and A again give two pallets, the second A and then B. This keeps
            // Find unambiguous.
            int same = pallets.FindIndex(other => other.ResourceData == data);
            if (same >= 0)
                pallets[same] = pallet;
            else
                pallets.Add(pallet);
        }
        // Must be set before Restore, which looks up pallets in this array.
        _pallets = [.. pallets];
        foreach (var snapshot in snapshots ?? [])
            Restore(snapshot, resources);
    }

    public event Action<BaseCar, BaseStorage, ResourceData, StorageWorkType>? WorkUpdated;

    /// <summary>Tells the new count of a good.</summary>
    public event Action<ResourceData, int>? ResourceCountChanged;
    public event Action<ResourceData>? ResourceRemoved;
    public event Action<ResourceData>? ResourcePlaced;
    public event Action<ResourceData, BaseCar>? ResourcePlacedByCar;

    public string StorageId { get; }
    public BaseStorageView View { get; }
    public bool IsPurchased { get; private set; }
    public double Price { get; set; }

    /// <summary>In the order of the view. Looked for by type, the first one counts.</summary>
    public IReadOnlyList<Pallet> Pallets => _pallets;
    public virtual PathNode[] PathNodes => View.PathNodes;
    public virtual string? PathZoneId => StorageId;
    public abstract IPathZone? BackZone { get; }

    /// <summary>
    /// The view gets both a level, 1 or 0, and a state, so the buildings and the status sign change
    /// together.
    /// </summary>
    public void SetPurchased(bool purchased, bool animate)
    {
        IsPurchased = purchased;
        View.SetViewLevel(purchased ? 1 : 0, animate);
        View.SetFactoryState(purchased ? FactoryState.Purchased : FactoryState.Default);
    }

    /// <summary>Gets the units that find no place.</summary>
    public void SetUtilizeCallback(Action<Resource, BaseStorage> callback) => _utilizeCallback = callback;

    /// <summary>A unit for which there is no room is sold instead, when the giver agrees.</summary>
    public virtual bool TryGive(
        Resource? resource,
        ResourceData resourceData,
        out bool isUtilized,
        Node? to = null,
        bool notifyResourceCountChanged = true,
        bool withAudio = true,
        BaseCar? car = null,
        bool utilizeOnFullStock = false
    )
    {
        isUtilized = false;
        // Without a unit or a pallet for the good nothing happens, not even a sale on full stock.
        if (resource is null || Find(resourceData) is not { } pallet)
            return false;
        if (!pallet.TryPlaceView(resource, to, null, withAudio))
        {
            if (!utilizeOnFullStock)
                return false;
            // The result is true here although nothing was stored, so a caller must check
            // isUtilized to tell a sold unit from a placed one. No count or placed event is
            // raised, since the stock hasn't changed.
            isUtilized = true;
            _utilizeCallback?.Invoke(resource, this);
            return true;
        }
        // Turning this off silences only the count; the placed events below are still raised. The
        // count is read after placing, so it includes the new unit.
        if (notifyResourceCountChanged)
            ResourceCountChanged.Tell(resourceData, pallet.Count());
        if (car is not null)
            ResourcePlacedByCar.Tell(resourceData, car);
        ResourcePlaced.Tell(resourceData);
        return true;
    }

    public virtual bool TryTake(BaseResourceView? resourceView, out Resource? resource)
    {
        resource = null;
        if (
            resourceView?.Data is not { } data
            || Find(data) is not { } pallet
            || !pallet.TryRemoveView(resourceView, out resource)
        )
            return false;
        // Raised after the removal, so listeners get the count that is left.
        ResourceCountChanged.Tell(data, pallet.Count());
        ResourceRemoved.Tell(data);
        return true;
    }

    /// <summary>A free place, reserved; on a full pallet the last one, if the unit may be sold there.</summary>
    public virtual Node? GetNextPlace(ResourceData resourceData, string? carId, bool utilizeOnFullStock) =>
        Find(resourceData) is { } pallet
            ? pallet.GetNextTo() ?? (utilizeOnFullStock ? pallet.GetLastPoint() : null)
            : null;

    public virtual BaseResourceView? GetNextResourceView(ResourceData resourceData) =>
        Find(resourceData)?.GetNextResourceView();

    /// <summary>
    /// Hands the pallet the two events, so that it can raise them as the units land.
    /// </summary>
    public void AirDropResource(ResourceData resourceData, IReadOnlyList<Resource> resources) =>
        Find(resourceData)?.AirDropResources(resources, ResourcePlaced, ResourceCountChanged);

    /// <summary>The pallet keeps its place. Returns what no longer belongs on it.</summary>
    public IReadOnlyList<Resource> UpdatePalletResource(ResourceData oldResource, ResourceData newResource) =>
        Find(oldResource)?.UpdateStoredResource(newResource) ?? [];

    /// <summary>
    /// A car holds at most one reservation on a pallet, and each id stands for one unit. Stock
    /// isn't checked here, so ask HasResource first.
    /// </summary>
    public virtual void ReserveToLoadFrom(ResourceData resourceData, string carId)
    {
        if (Find(resourceData) is { } pallet && !pallet.LoadingCarIds.Contains(carId))
            pallet.LoadingCarIds.Add(carId);
    }

    public virtual void LeaveReserveToLoadFrom(ResourceData? resourceData, string? carId)
    {
        // Can be called for a car without a good or an id; removing an id that isn't listed
        // changes nothing.
        if (resourceData is not null && !string.IsNullOrEmpty(carId))
            Find(resourceData)?.LoadingCarIds.Remove(carId);
    }

    /// <summary>How many units others have reserved, without that car's own.</summary>
    public int GetLoadingReserveCount(ResourceData resourceData, string? carId) =>
        Find(resourceData)?.LoadingBesides(carId) ?? 0;

    /// <summary>
    /// Units already there and units on their way in must stay below the maximum. With a maximum of
    /// 10, 7 stored and 2 other cars unloading, 9 is below 10 and there is room; with 3 others
    /// there is none. The car's own reservation is left out, so it doesn't block itself.
    /// </summary>
    public bool HasPlaceForResource(ResourceData? resourceData, string? carId, bool canUnloadToFullStock) =>
        resourceData is not null
        && Find(resourceData) is { } pallet
        && (canUnloadToFullStock || pallet.UnloadingBesides(carId) + pallet.Count() < pallet.MaxCount);

    public bool HasPlaceForResource(Resource resource, string? carId, bool canUnloadToFullStock) =>
        HasPlaceForResource(ResourceController.GetResourceDataByResource(resource), carId, canUnloadToFullStock);

    public bool TryReserveToUnloadTo(ResourceData resourceData, string carId, bool reserveFullStock)
    {
        // With reserveFullStock the check for room is skipped, but a pallet is still needed.
        if (
            Find(resourceData) is not { } pallet
            || !reserveFullStock && !HasPlaceForResource(resourceData, carId, false)
        )
            return false;
        // Reserving twice keeps one entry and still returns true.
        if (!pallet.UnloadingCarIds.Contains(carId))
            pallet.UnloadingCarIds.Add(carId);
        return true;
    }

    /// <summary>
    /// True means that there is a pallet for the good, not that the car had a reservation on it.
    /// </summary>
    public bool TryLiftReserveToUnloadTo(ResourceData? resourceData, string carId)
    {
        if (resourceData is null || Find(resourceData) is not { } pallet)
            return false;
        pallet.UnloadingCarIds.Remove(carId);
        return true;
    }

    /// <summary>
    /// Gives -1 when the good has no spots; LeaveCarSpot ignores negative ids, so that value can be
    /// passed on to it.
    /// </summary>
    public int GetVacantCarSpot(ResourceData resourceData, BaseCar car, bool isLoading) =>
        Spots(resourceData, isLoading)?.GetVacantSpotId(car) ?? -1;

    public Node? OccupyCarSpot(ResourceData resourceData, int spotId, BaseCar car, bool isLoading) =>
        Spots(resourceData, isLoading)?.OccupySpot(spotId, car, true);

    public void LeaveCarSpot(ResourceData? resourceData, int spotId, bool isLoading)
    {
        if (resourceData is not null && spotId >= 0)
            Spots(resourceData, isLoading)?.LeaveSpot(spotId, true);
    }

    public virtual void OnUnloadWorkStarted(BaseCar car, ResourceData resourceData) =>
        WorkUpdated?.Invoke(car, this, resourceData, StorageWorkType.UnloadStarted);

    public int ResourceCount(ResourceData resourceData) => Find(resourceData)?.Count() ?? 0;

    /// <summary>
    /// Counts the first pallet of that type only. With two grades of one type on separate pallets,
    /// the second isn't included; ask by ResourceData for that.
    /// </summary>
    public int ResourceCount(ResourceType resourceType) => Find(resourceType)?.Count() ?? 0;

    public int ResourceCapacity(ResourceType resourceType) => Find(resourceType)?.MaxCount ?? 0;

    /// <summary>Whether there is a unit that nobody has reserved.</summary>
    public bool HasResource(ResourceData resourceData) => Find(resourceData) is { } pallet && HasFree(pallet);

    public bool HasAnyResource()
    {
        foreach (var pallet in _pallets)
        {
            if (HasFree(pallet))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Unlike the lookups by type, this goes through all pallets, so a free unit of a later grade
    /// counts too.
    /// </summary>
    public bool HasResourceType(ResourceType resourceType)
    {
        foreach (var pallet in _pallets)
        {
            if (pallet.ResourceData.ResourceType == resourceType && HasFree(pallet))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Evaluated while it is enumerated, so copy it before changing the pallets in a loop over it.
    /// </summary>
    public IEnumerable<Resource> GetStoredResources() => _pallets.SelectMany(pallet => pallet.PeekResources());

    /// <summary>
    /// Computed afresh from the base each time, so repeated calls don't add up the bonus.
    /// </summary>
    public void RefreshPalletCapacities()
    {
        foreach (var pallet in _pallets)
            pallet.UpdateMaxCount(CapacityFor(pallet.ResourceData.ResourceType));
    }

    public void SetTexMoneyEffectPrefab(Template<TextMoneyEffect> effectPrefab)
    {
        foreach (var pallet in _pallets)
            pallet.View.TextMoneyEffectContainer?.SetPrefab(effectPrefab);
    }

    public void EnableTextMoneyEffect(ResourceData resourceData, double profit) =>
        Find(resourceData)?.View.TextMoneyEffectContainer?.EnableMoneyEffect(profit);

    public void PlayPlaceAudio(ResourceData resourceData) => Find(resourceData)?.TriggerPlaceAudio(resourceData);

    private void Restore(PalletSnapshot snapshot, IResourceController resources)
    {
        if (resources.GetDataById(snapshot.PalletResId) is not { } data)
        {
            Log.Warning(
                $"{StorageId}: dropped what was saved of {snapshot.PalletResId}, which is no resource any more"
            );
            return;
        }
        // The view names the good a pallet starts with, but the save may hold another of the same
        // type that it was switched to. If no pallet has the saved good, the one for the type's
        // data at 1 is switched before the units are placed.
        if (Find(data) is null && resources.GetResourceData(data.ResourceType, 1) is { } raw)
            UpdatePalletResource(raw, data);
        if (Find(data) is not { } pallet)
            return;
        foreach (var item in snapshot.Resources ?? [])
        {
            // Units of another good are skipped. The first that doesn't fit ends the loop: of 10
            // saved units on a pallet for 8, the last 2 are dropped. Placing directly on the
            // pallet raises none of this class's events.
            if (item.IsOf(data) && !pallet.TryPlaceView(new Resource(item), null, null, false))
                break;
        }
        // Reservations come back with the units, so that cars still on their way keep their claim.
        // The lists are copied, and a missing one becomes empty.
        pallet.LoadingCarIds = [.. snapshot.LoadingCarIds ?? []];
        pallet.UnloadingCarIds = [.. snapshot.UnloadingCarIds ?? []];
    }

    /// <summary>
    /// Compares the whole data and not just its type, so another grade isn't a match.
    /// </summary>
    private Pallet? Find(ResourceData resourceData)
    {
        foreach (var pallet in _pallets)
        {
            if (pallet.ResourceData == resourceData)
                return pallet;
        }
        return null;
    }

    private Pallet? Find(ResourceType resourceType)
    {
        foreach (var pallet in _pallets)
        {
            if (pallet.ResourceData.ResourceType == resourceType)
                return pallet;
        }
        return null;
    }

    /// <summary>
    /// Car spots belong to the pallet views, so this searches those by ResId and not the pallets.
    /// </summary>
    private CarSpots? Spots(ResourceData resourceData, bool isLoading)
    {
        foreach (var view in View.Pallets)
        {
            if (view.ResId == resourceData.ResId)
                return isLoading ? view.LoadCarSpots : view.UnloadCarSpots;
        }
        return null;
    }

    /// <summary>
    /// A base of 10 and an increase of 5 give 15; without a manager the base alone counts.
    /// </summary>
    private int CapacityFor(ResourceType resourceType) =>
        _baseCapacity + (_manager?.GetPalletCapacityIncrease(resourceType) ?? 0);

    /// <summary>
    /// Each loading car claims one unit: 3 units and 2 cars leave one free, 3 cars leave none. A
    /// car that has already reserved is counted as well, so it can get false for its own unit.
    /// </summary>
    private static bool HasFree(Pallet pallet) => pallet.Count() > pallet.LoadingCarIds.Count;
}

/// <summary>The hub stock and the order stock.</summary>
public sealed class Storage(
    string storageId,
    BaseStorageView view,
    int baseCapacity,
    IResourceController resources,
    IStorageManager? manager,
    PalletSnapshot[]? snapshots
) : BaseStorage(storageId, view, baseCapacity, resources, manager, snapshots)
{
    public override IPathZone? BackZone => View.BackZone;
}
