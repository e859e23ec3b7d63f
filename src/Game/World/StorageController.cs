/*
 * Answers storage requests with fixed neutral values: no stock, no resources, counts and prices of
 * 0, and false for each yes-or-no question. The lifecycle, tutorial and currency callbacks have
 * empty bodies, so their order doesn't matter here. Callers can rely on the two stock ids, but
 * must cope with a null storage.
 */
namespace Game;

/// <summary>The hub stock and the order stock.</summary>
public sealed class StorageController : IGetControllers, IGameDataConsumer, IDatabaseUser, IInit, IPostInit, ISavable, IFullReset, IPathZoneHolder, ISoftCurrencyChangedListener, IOnPrestigeChange, ITutorialControl, ITutorialBlockSave,
    IStorageController
{
    /// <summary>
    /// The accessors are empty: a handler added here isn't kept and won't be called.
    /// </summary>
    public event Action<BaseStorage> StoragePurchased { add { } remove { } }
    public event Action OnInit { add { } remove { } }
    public Type ContainerType => typeof(StorageDataContainer);
    public string HubStockId => "HubStock";
    public string OrderStockId => "OrderStock";
    public BaseStorage? HubStock => null;
    public BaseStorage? OrderStock => null;
    public FactoryWindow? OrderStockWindow => null;

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void Init() { }
    public void PostInit() { }
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }

    /// <summary>
    /// An empty array, not null, so whoever gathers path zones can loop over it.
    /// </summary>
    public IPathZone[] GetAllPathZones() => [];
    public void OnSoftCurrencyChanged(double amount) { }
    public void OnPrestigeChange() { }
    public void OnTutorialStarted(TutorialStep stepState) { }
    public void OnTutorialEnded(TutorialStep stepState) { }
    public bool IsSavingBlockedByTutorial { private get; set; }
    /// <summary>
    /// Gives an empty sequence whatever the count, so a caller must go by what it receives and not
    /// by what it asked for.
    /// </summary>
    public IEnumerable<Resource> RemoveFromStorage(string storageId, ResourceData resourceData, int count) => [];
    public int GetResourceCount(string storageId, ResourceData resourceData) => 0;
    public BaseStorage? GetStorage(string storageId) => null;
    public ResourceData? GetResourceFromBlackStorage(string carId) => null;
    public bool IsLeftUnreservedForStation(ResourceData resourceData) => false;
    public void ProcessOrderStockClicked() { }
    public void LookAtStorage(string storageId) { }
    /// <summary>
    /// False whatever the condition, so callers see no room in either stock.
    /// </summary>
    public bool CheckFreeSpace(string storageId, float condition) => false;
    public float GetTotalStorageLoadPercent(string storageId, bool onlyAvailablePallets) => 0;
    public void AddProductPack(string storageId, float mod, float condition) { }
    public double GetStoragePrice(string storageId) => 0;
    public double GetEstimatedCostByType(string storageId, ResourceType resourceType) => 0;
}
