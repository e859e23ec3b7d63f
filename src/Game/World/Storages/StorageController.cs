/*
 * Turns the data rows into storages, restores them from the saved snapshots and answers for them
 * by id. Init reads the fields that GetControllers, AcquireDatabase and AcquireGameData fill, so
 * those three have to run first; PostInit works on the order stock that Init has looked up.
 * Afterwards control comes in through events: a changed count leads to saved work and checked
 * orders, a tap, a window or a lesson to ownership. Save writes the whole list of storages at
 * once, so a single changed pallet is enough reason to call it.
 */
using Engine;

namespace Game;

/// <summary>
/// The hub stock and the order stock: what is in them, who may fetch what, and how the player gets the second one.
/// </summary>
public sealed partial class StorageController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        IPostInit,
        ISavable,
        IFullReset,
        IPathZoneHolder,
        ISoftCurrencyChangedListener,
        IOnPrestigeChange,
        ITutorialControl,
        ITutorialBlockSave,
        IStorageController
{
    /// <summary>
    /// Filled by AddStorage during Init, in the order of the data rows; lookups, snapshots and path
    /// zones go through it in that order.
    /// </summary>
    private readonly List<BaseStorage> _storages = [];
    /// <summary>
    /// By storage id. A storage has no entry when the window holder is missing or gave no window.
    /// </summary>
    private readonly Dictionary<string, FactoryWindow> _windows = [];
    private IOrdersController _orders = null!;
    private IResourceController _resources = null!;
    private IWorkController _work = null!;
    private IBundleController _bundle = null!;
    private IStationController _stations = null!;
    private ICarsController _cars = null!;
    private ISoftCurrency _softCurrency = null!;
    private ICamera _camera = null!;
    private IFactoryController _factories = null!;
    private IStorageWorkListener[] _workListeners = [];
    private IResourceUnlockedListener[] _unlockedListeners = [];
    private IPrestige _prestige = null!;
    private ITutorialController _tutorial = null!;
    private IStorageManagers _managers = null!;
    private BaseStorageView[] _views = [];
    private FactoryWindowHolder? _windowHolder;
    private StorageDataContainer? _gameData;
    private DbValue<BaseSnapshots<StorageSnapshot, string>?> _storageSnapshots = null!;
    /// <summary>
    /// True from the start of the stock lesson until a lesson ends or another one starts.
    /// </summary>
    private bool _canBuyByTap;

    public event Action<BaseStorage>? StoragePurchased;
    public event Action? OnInit;

    public Type ContainerType => typeof(StorageDataContainer);
    public string HubStockId => "HubStock";
    public string OrderStockId => "OrderStock";
    /// <summary>
    /// Null before Init, and afterwards too if the row or its view is missing; the same goes for
    /// the order stock.
    /// </summary>
    public BaseStorage? HubStock { get; private set; }
    public BaseStorage? OrderStock { get; private set; }
    public FactoryWindow? OrderStockWindow => _windows.GetValueOrDefault(OrderStockId);
    /// <summary>
    /// While this is true, Save does nothing and remembers nothing: a skipped save is not made up
    /// for later.
    /// </summary>
    public bool IsSavingBlockedByTutorial { private get; set; }

    public void GetControllers(IGetController getHolder)
    {
        _orders = getHolder.Require<IOrdersController>();
        _resources = getHolder.Require<IResourceController>();
        _work = getHolder.Require<IWorkController>();
        _bundle = getHolder.Require<IBundleController>();
        _stations = getHolder.Require<IStationController>();
        _cars = getHolder.Require<ICarsController>();
        _softCurrency = getHolder.Require<ISoftCurrency>();
        _camera = getHolder.Require<ICamera>();
        _factories = getHolder.Require<IFactoryController>();
        _workListeners = getHolder.GetControllers<IStorageWorkListener>();
        _unlockedListeners = getHolder.GetControllers<IResourceUnlockedListener>();
        _prestige = getHolder.Require<IPrestige>();
        _tutorial = getHolder.Require<ITutorialController>();
        _managers = getHolder.Require<IStorageManagers>();
        _views = ViewHolder.GetAllBasicViews<BaseStorageView>();
        _windowHolder = ViewHolder.GetView<FactoryWindowHolder>();
    }

    public void AcquireDatabase(IDataBase db) => _storageSnapshots = new(db, "StorageSnapshots");

    /// <summary>
    /// A container of another type than ContainerType becomes null here, and Init cannot run
    /// without the rows.
    /// </summary>
    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = container as StorageDataContainer;

    public void Init()
    {
        foreach (var row in _gameData!.POIData.Values)
        {
            // A row without a view gets no storage, so GetStorage returns null for its id from
            // then on.
            if (Array.Find(_views, view => view.Id == row.Id) is not { } view)
            {
                Log.Error("NO VIEW FOR STORAGE " + row.Id);
                continue;
            }
            AddStorage(row, view);
        }
        // Only a warning is needed to drop them: Save writes just the storages in the list, so the
        // next one leaves these out.
        foreach (var gone in _storageSnapshots.Value?.Snapshots.Where(saved => GetStorage(saved.ID) is null) ?? [])
            Log.Warning($"Dropped what was saved of {gone.ID}: there is no such storage here");
        HubStock = GetStorage(HubStockId);
        OrderStock = GetStorage(OrderStockId);
        if (OrderStock is { } orders)
        {
            // Hooked up for the order stock alone, since orders are served from it; a change in
            // the hub stock checks no orders.
            orders.ResourceCountChanged += (resource, count) => _orders.CheckOrders(resource.ResourceType, count);
            orders.ResourceCountChanged += (_, _) => _work.ResetWork();
        }
        OnSoftCurrencyChanged(_softCurrency.SoftAmount); // the first amount was told before there were storages
        LocalizationController.LocalizeOnDataLoaded(ShowNames);
        // Told last, so that listeners find both stocks and their contents in place.
        OnInit.Tell();
    }

    /// <summary>Gives the order stock, which belongs to the player from the start from the second city on.</summary>
    public void PostInit()
    {
        // In the first city the finished lesson counts, even if the snapshot says the stock was
        // not bought. GiveOrderStock ignores a stock that is already owned.
        if (_prestige.CurrentPrestige > 1 || _tutorial.IsTutorialFinished(TutorialStep.Stock))
            GiveOrderStock();
        foreach (var pallet in OrderStock?.Pallets ?? [])
            CatchUpWithStations(pallet);
    }

    public void PurchaseStorage(string storageId)
    {
        // The order of the two checks matters: money is spent only once the storage is known to
        // exist and not to be owned, so a second call costs nothing.
        if (GetStorage(storageId) is not { IsPurchased: false } storage || !_softCurrency.TrySpendSoft(storage.Price))
            return;
        // Ownership is set before Save, because the snapshot reads IsPurchased from the storage.
        storage.SetPurchased(true, true);
        Save(); // the money is gone already
        _windowHolder?.CloseWindow();
        StoragePurchased.Tell(storage);
    }

    public void ProcessOrderStockClicked()
    {
        OrderStock?.View.Press();
        // If the stock is owned but the orders window may not open, the other branch can still run
        // during the lesson; PurchaseStorage then returns at once, as the stock is owned.
        if (OrderStock is { IsPurchased: true } && _orders.CanOpenOrdersWindow())
            _orders.ActivateOrdersPanel();
        else if (_canBuyByTap)
            PurchaseStorage(OrderStockId);
    }

    /// <summary>The camera goes there and keeps its zoom.</summary>
    public void LookAtStorage(string storageId)
    {
        if (GetStorage(storageId) is not { } storage)
            return;
        _camera.SetBuildingPanelPosition(storage.View.CameraPos);
        _camera.ResetFromBuildingPanelPosition();
    }

    /// <summary>
    /// Null for an unknown id, and for each id before Init has added its storage.
    /// </summary>
    public BaseStorage? GetStorage(string storageId)
    {
        foreach (var storage in _storages)
        {
            if (storage.StorageId == storageId)
                return storage;
        }
        return null;
    }

    /// <summary>
    /// A missing storage gives -1, which keeps it apart from 0.
    /// </summary>
    public int GetResourceCount(string storageId, ResourceData resourceData) =>
        GetStorage(storageId)?.ResourceCount(resourceData) ?? -1;

    /// <summary>
    /// Read from the data row, so it is known even for a row that got no storage. PurchaseStorage
    /// charges the same Cost, copied into the storage's Price.
    /// </summary>
    public double GetStoragePrice(string storageId) => _gameData!.POIData[storageId].Cost;

    /// <summary>
    /// Adds up all grades of the type, each unit at its own price: units worth 2, 2 and 5 give 9. A
    /// missing storage gives 0.
    /// </summary>
    public double GetEstimatedCostByType(string storageId, ResourceType resourceType) =>
        GetStorage(storageId)
            ?.GetStoredResources()
            .Where(unit => unit.ResourceType == resourceType)
            .Sum(_factories.GetResourcePrice)
        ?? 0;

    /// <summary>
    /// May return fewer than asked for: with 3 in stock and a count of 5 it takes three, logs an
    /// error and stops. The units are gone from the storage when the call returns, whether or not
    /// the caller looks at the result.
    /// </summary>
    public IEnumerable<Resource> RemoveFromStorage(string storageId, ResourceData resourceData, int count)
    {
        var taken = new List<Resource>();
        if (GetStorage(storageId) is not { } storage)
            return taken;
        for (int i = 0; i < count; i++)
        {
            // The view is asked for anew in each round, because the one before has just left the
            // storage.
            if (!storage.TryTake(storage.GetNextResourceView(resourceData), out var unit))
            {
                Log.Error($"Couldn't take {resourceData.ResId} from {storageId}");
                break;
            }
            taken.Add(unit!);
        }
        return taken;
    }

    /// <summary>
    /// The good to sell: never what a station needs; of the rest, that of which there is most beyond what the order
    /// stock already has.
    /// </summary>
    public ResourceData? GetResourceFromBlackStorage(string carId)
    {
        if (HubStock is null)
            return null;
        var needed = _stations.GetAvailableInResources();
        ResourceData? best = null;
        int most = 0;
        foreach (var pallet in HubStock.Pallets)
        {
            var goods = pallet.ResourceData;
            // What is reserved for loading is subtracted; the car's id goes along with the
            // question.
            int free = pallet.Count() - HubStock.GetLoadingReserveCount(goods, carId);
            if (free <= 0 || needed.Contains(goods))
                continue;
            int score = free - (OrderStock?.ResourceCount(goods) ?? 0);
            // The score can be negative, so the first candidate has to win without a comparison.
            // With 3 free against 10 in the order stock the score is -7, with 2 against 4 it is
            // -2: the second is chosen, though both are below the initial 0. On a tie the earlier
            // pallet stays.
            if (best is null || score > most)
            {
                best = goods;
                most = score;
            }
        }
        return best;
    }

    /// <summary>Whether some may go elsewhere: of what a station needs, one jeepful stays.</summary>
    public bool IsLeftUnreservedForStation(ResourceData resourceData) =>
        !_stations.GetAvailableInResources().Contains(resourceData)
        || HubStock?.ResourceCount(resourceData) > _cars.GetTrunkCapacity(CarType.Jeep, -1);

    /// <summary>
    /// Handed to each storage as its callback in AddStorage. The factories work out the reward; the
    /// effect over the pallet only shows it, and is left out if the unit has no resource data.
    /// </summary>
    public void UtilizeResource(Resource resource, BaseStorage storage)
    {
        _factories.UtilizeResource(resource, out double reward);
        if (_resources.GetResourceData(resource) is { } goods)
            storage.EnableTextMoneyEffect(goods, reward);
    }

    public void Save()
    {
        // Before Init the list is empty, and saving it would replace the player's stored goods
        // with nothing.
        if (!IsSavingBlockedByTutorial && _storages.Count > 0)
            _storageSnapshots.Save(new() { Snapshots = [.. _storages.Select(Snapshot)] });
    }

    /// <summary>
    /// Concerns the saved value only; the storages in memory keep their contents.
    /// </summary>
    public void Reset() => _storageSnapshots.Reset();

    public void FullReset() => Reset();

    public void OnPrestigeChange() => Reset();

    /// <summary>Each storage and then its other side.</summary>
    public IPathZone[] GetAllPathZones() =>
        [
            .. _storages.SelectMany(storage =>
                storage.BackZone is { PathZoneId.Length: > 0 } other ? new[] { storage, other } : [storage]
            ),
        ];

    public void OnSoftCurrencyChanged(double amount)
    {
        // The share of the price the player has, not capped here: 150 of 600 gives 0.25, 900 of
        // 600 gives 1.5.
        if (OrderStock is { IsPurchased: false } orders)
            orders.View.SetPurchaseProgress((float)(amount / orders.Price));
    }

    /// <summary>In its own lesson, and only there, a tap buys the order stock.</summary>
    public void OnTutorialStarted(TutorialStep stepState)
    {
        // Any other lesson sets this to false and hides the status panels of all storages until it
        // ends.
        _canBuyByTap = stepState == TutorialStep.Stock;
        foreach (var storage in _storages)
            storage.View.EnableStorageStatusPanel(_canBuyByTap && storage == OrderStock);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        _canBuyByTap = false;
        foreach (var storage in _storages)
            storage.View.EnableStorageStatusPanel(true);
        // Reached at the end of every lesson; only a stock lesson that ended without a purchase
        // leads to the gift.
        if (stepState != TutorialStep.Stock || OrderStock is not { IsPurchased: false })
            return;
        Log.Info("Purchase storage after skipping stock tutorial, since it wasn't purchased");
        GiveOrderStock();
    }

    /// <summary>
    /// A saved game may hold a bought station, but not yet all that follows from it: a pallet for the old kind, or a
    /// truck with a unit of it that was still in the air. Either would keep trucks from ever unloading.
    /// </summary>
    private void CatchUpWithStations(Pallet pallet)
    {
        var type = pallet.ResourceData.ResourceType;
        // Without a station for this type the highest grade is 1 and the loop does not run; with
        // grade 3 it handles 2 and then 3.
        int highest = _stations.GetHighestGradeOfType(type)?.Grade ?? 1;
        for (int grade = 2; grade <= highest; grade++)
        {
            if (_resources.GetResourceData(type, grade) is not { } product || !_factories.IsFactoryPurchased(product))
                continue;
            // Read once per grade, before any listener is told: one that changes the pallet must
            // not keep the following ones from hearing of it. A pallet of grade 1 with product 2
            // tells all listeners; a pallet that already has grade 2 tells only the cars.
            bool isBehind = pallet.ResourceData.Grade < grade;
            foreach (var listener in _unlockedListeners.Where(listener => isBehind || listener is ICarsController))
                listener.OnResourceUnlocked(product);
            _work.SaveWork();
        }
    }

    /// <summary>
    /// Costs nothing and does not save. After a restart PostInit gives the stock again, as long as
    /// its condition holds.
    /// </summary>
    private void GiveOrderStock()
    {
        if (OrderStock is not { IsPurchased: false } orders)
            return;
        orders.SetPurchased(true, false);
        _windowHolder?.CloseWindow();
        StoragePurchased.Tell(orders);
    }

    private void AddStorage(POIData row, BaseStorageView view)
    {
        // Null in a new game, and for a storage that the saved game does not know yet.
        var saved = _storageSnapshots.Value?.Snapshots is { } snapshots
            ? Array.Find(snapshots, one => one.ID == row.Id)
            : null;
        view.InitView();
        var storage = new Storage(
            row.Id,
            view,
            row.Limit,
            _resources,
            row.IsManaged ? _managers.StorageManager : null,
            saved?.PalletSnapshots
        )
        {
            Price = row.Cost,
        };
        if (_bundle.GetTextMoneyEffectPrefab(small: false) is { } money)
            storage.SetTexMoneyEffectPrefab(money);
        storage.SetUtilizeCallback(UtilizeResource);
        view.SetPrice(row.Cost);
        // The hub stock is owned whatever was saved; the order stock only if its snapshot says so.
        if (row.Id == HubStockId)
            storage.SetPurchased(true, false);
        else if (row.Id == OrderStockId)
            storage.SetPurchased(saved is { IsPurchased: true }, false);
        view.EnableOrderTruckColliders(false);
        foreach (var pallet in view.Pallets)
        {
            // Matched by the good's id and not by position; a pallet without a match starts with
            // no saved car spots.
            var spots = saved?.PalletSnapshots is { } pallets
                ? Array.Find(pallets, one => one.PalletResId == pallet.ResId)
                : null;
            pallet.LoadCarSpots?.InitCarSpots(Save, spots?.LoadCarSpotsSnapshots);
            pallet.UnloadCarSpots?.InitCarSpots(Save, spots?.UnloadCarSpotsSnapshots);
        }
        view.BackZone?.WaitingSpots?.InitCarSpots(null, null); // after a restart whoever still waits drives there again
        AddWindow(row);
        _storages.Add(storage);
        // Subscribed once the storage is built and restored, so that nothing raised during that
        // time saves the work.
        storage.ResourceCountChanged += (_, _) => _work.SaveWork();
        storage.WorkUpdated += (car, at, resource, work) =>
        {
            foreach (var listener in _workListeners)
                listener.OnWorkUpdated(car, at, resource, work);
        };
    }

    private void AddWindow(POIData row)
    {
        if (_windowHolder?.AddFactoryWindow(row.Id, false, null, null, null, null) is not { } window)
            return;
        window.SetPurchased(false);
        window.SetPrice(row.Cost);
        // The button needs no check of its own: PurchaseStorage does nothing when the money is
        // short or the storage is owned.
        window.SetPurchaseCallback(() => PurchaseStorage(row.Id));
        if (row.Id == OrderStockId)
            window.SetOnCloseCallBack(() => _camera.ResetFromBuildingPanelPosition());
        _windows[row.Id] = window;
    }

    private void ShowNames()
    {
        // Goes through the views and not the storages, so a view without a data row gets its name
        // too; the hub stock's key is "land.HubStock".
        foreach (var view in _views)
            view.SetDisplayedName(LocalizationController.Localize("land." + view.Id));
    }

    /// <summary>
    /// Units still falling are included through ResourcesToSave, so quitting in the middle of a
    /// drop loses none. The car ids are copied into new collections, so later reservations do not
    /// change a snapshot already made.
    /// </summary>
    private static StorageSnapshot Snapshot(BaseStorage storage) =>
        new()
        {
            ID = storage.StorageId,
            IsPurchased = storage.IsPurchased,
            PalletSnapshots =
            [
                .. storage.Pallets.Select(pallet => new PalletSnapshot
                {
                    ID = pallet.ResourceData.ResId,
                    Resources = [.. pallet.ResourcesToSave().Select(unit => unit.GetSnapshot())],
                    LoadingCarIds = [.. pallet.LoadingCarIds],
                    UnloadingCarIds = [.. pallet.UnloadingCarIds],
                    LoadCarSpotsSnapshots = pallet.View.LoadCarSpots?.GetSnapshots(),
                    UnloadCarSpotsSnapshots = pallet.View.UnloadCarSpots?.GetSnapshots(),
                }),
            ],
        };
}
