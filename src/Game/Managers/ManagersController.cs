using Engine;

namespace Game;

/// <summary>Managers of buildings, storages, sales and cars: who is hired, and how far he came.</summary>
[Unbuilt]
public sealed class ManagersController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        IFixedTick,
        ISavable,
        IFullReset,
        IManagerPointsChangedListener,
        ITutorialControl,
        IStationManagers,
        ICardInventory,
        ITransportationManagers,
        IGetManager,
        IManagerController,
        IStorageManagers,
        ISalesManagers,
        IVipManagers
{
    private const string Ending = ".Manager";
    private readonly Dictionary<string, UnhiredManager> _managers = [];
    private ManagersDataContainer _gameData = new();
    private IFactoryController _factories = null!;
    private int _currentTier = 1;

    public event Action<ITransportationManager> OnTransportationManagerUpgrade
    {
        add { }
        remove { }
    }
    public event Action OnUpgrade
    {
        add { }
        remove { }
    }
    public event Action<IManager> OnUpgradeManager
    {
        add { }
        remove { }
    }
    public event Action OnAnyVipManagerStateChange
    {
        add { }
        remove { }
    }
    public Type ContainerType => typeof(ManagersDataContainer);
    public bool HasCardInProgress => false;
    public IStorageManager? StorageManager => Find("Storage");

    public void GetControllers(IGetController getHolder)
    {
        _factories = getHolder.Require<IFactoryController>();
        _currentTier = getHolder.Require<IPrestige>().CurrentPrestige;
    }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container)
    {
        _gameData = (ManagersDataContainer)container;
        foreach (string id in _gameData.ManufacturerManagersData.Keys.Concat(_gameData.StorageManagersData.Keys))
            _managers[id] = new(id);
        foreach (var type in Enum.GetValues<SaleManagerType>())
            _managers[type + Ending] = new(type + Ending)
            {
                ManagerType = type,
                Modifier = type is SaleManagerType.Coins or SaleManagerType.Income or SaleManagerType.Truckparts
                    ? 1
                    : 0,
            };
    }

    public void Init()
    {
        foreach (string id in _gameData.ManufacturerManagersData.Keys)
            _factories.SetManager(_managers[id], null, _ => { });
    }

    public void FixedTick() { }

    public void Save() { }

    public void Reset() { }

    public void FullReset() { }

    public void OnManagerPointsChanged(int currentAmount) { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    public IStationManager? GetStationManager(string manufacturerId) => Find(manufacturerId);

    public IStationManager[] GetActiveStationManagers() => [];

    public string[] GetUnlockedStationManagerStrArr() => [];

    public string[] GetAllStationManagers() => [];

    public double GetStationManagerModifier(string manufacturerId) => 1;

    public bool CanUpgradeToOptimization1(string manufacturerId) => false;

    public bool CanUpgradeToOptimization2(string manufacturerId) => false;

    public int ManagerRequiredForOptimization(string id, int optimizationMacroLevel) =>
        _gameData
            .GetTierData(id)
            ?.LevelData.ElementAtOrDefault(_currentTier - 1)
            ?.LevelAtMacroLevel(optimizationMacroLevel)
        ?? 1;

    public void OnStationPurchase(string manufacturerId) { }

    public IManager? GetTutorialManager() => null;

    public void OpenTutorialManagerWindow() { }

    public void UpgradeTutorialManager() { }

    public bool CanDropManagerCards(string managerId) => false;

    public bool CanDropParkManagerCards(string managerId) => false;

    public void CollectCards(string managerId, int cardCount) { }

    public float GetCardRatio(string managerId) => 0;

    public ITransportationManager? GetManagerByType(CarType carType) => null;

    public ITransportationManager[] GetActiveTransportationManagers() => [];

    public void OpenManagerWindow(CarType carType) { }

    public IManager? GetManagerByID(string managerId) => _managers.GetValueOrDefault(managerId);

    public int GetManagersByLevel(int level) => 0;

    public int GetAllUnlockedManagers() => 0;

    public void OpenManagersWindow() { }

    public void OpenManagersWindow(ITransportationManager? manager) { }

    public void OpenManagerWindow(string managerId) { }

    public Sprite? GetSprite(string id) => null;

    public IStorageManager[] GetActiveStorageManagers() => [];

    public ISalesManager[] GetActiveSalesManagers() => [];

    public string[] GetActiveSalesManagersStr() => [];

    public ISalesManager? GetActiveSalesManager(SaleManagerType type) => Find(type.ToString());

    public IVipManager[] GetAllAvailableVipManagers() => [];

    public IVipManager? GetVipManagerByType(VipManagerType type) => null;

    public float GetVipMangerEffect1ByType(VipManagerType type) => 0;

    public float GetVipMangerEffect2ByType(VipManagerType type) => 0;

    public void TryClaimVipManagerReward(VipManagerType type) { }

    public int GetWarehouseManagerStorageCapacity(int id) => 0;

    public void OnVIPClubPurchase() { }

    private UnhiredManager? Find(string of) => _managers.GetValueOrDefault(of + Ending);
}
