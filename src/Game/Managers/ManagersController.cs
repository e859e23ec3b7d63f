/*
 * Builds the managers from game data and saved snapshots, keeps them by ID, and answers who is
 * unlocked, hired or responsible for what. GetControllers, AcquireDatabase and AcquireGameData
 * have to come before Init, which uses what they store. Init creates the managers, and from then
 * on their callbacks carry state changes to views, factories, listeners and analytics. The other
 * parts of the class share _managers, and Save writes it as one snapshot.
 */
using Engine;

namespace Game;

/// <summary>
/// Managers of buildings, storages, sales and cars: who is hired, and how far he came. This file: start, save, and who
/// is found by what.
/// </summary>
public sealed partial class ManagersController
    : IGameDataConsumer,
        IDatabaseUser,
        IGetControllers,
        IInit,
        ISavable,
        ITutorialControl,
        IStationManagers,
        ICardInventory,
        ITransportationManagers,
        IGetManager,
        IManagerController,
        IStorageManagers,
        ISalesManagers,
        IFullReset,
        IVipManagers,
        IFixedTick,
        IManagerPointsChangedListener
{
    public const string PortraitsPath = "Sprites/Managers/ManagersSprites";
    private const string Ending = ".Manager";
    private const string StorageManagerId = "Storage.Manager";

    /// <summary>
    /// Keeps the order of adding, which the collection window and the snapshot follow. An ID added
    /// twice replaces the earlier manager in his place.
    /// </summary>
    private readonly OrderedDictionary<string, IManager> _managers = [];
    private readonly Dictionary<CarType, TransportationManager> _managersByCarType = new(5);
    /// <summary>
    /// An empty container until AcquireGameData replaces it; CreateManagers would then find
    /// whatever a new one holds.
    /// </summary>
    private ManagersDataContainer _gameData = new();
    private SpriteHolderbyId _sprites = null!;
    private DbValue<ManagersSnapshot?> _snapshot = null!;
    /// <summary>
    /// Empty until AcquireDatabase runs, so a FullReset before that has nothing to clear.
    /// </summary>
    private ISavable[] _savedValues = [];
    /// <summary>
    /// The prestige at the time the managers were created; it is not updated afterwards.
    /// </summary>
    private int _currentTier;

    private IManagerPointCurrency _points = null!;
    private IHardCurrency _hard = null!;
    private IAnalyticsController _analytics = null!;
    private IPrestige _prestige = null!;
    private ICarsController _cars = null!;
    private IFactoryController _factories = null!;
    private ITutorialController _tutorial = null!;
    private IStorageController _storages = null!;
    private IShopController _shop = null!;
    private IOrdersController _orders = null!;
    private ICarTasksController _carTasks = null!;

    public event Action<ITransportationManager>? OnTransportationManagerUpgrade;
    public event Action? OnUpgrade;
    public event Action<IManager>? OnUpgradeManager;

    /// <summary>
    /// Names the container class that AcquireGameData casts to, so the two have to change together.
    /// </summary>
    public Type ContainerType => typeof(ManagersDataContainer);
    public IEnumerable<IManager> Managers => _managers.Values;
    public IStorageManager? StorageManager => GetManagerByID(StorageManagerId) as IStorageManager;

    /// <summary>
    /// Holds back view updates, analytics, unlock counting and VIP rewards until the manager lesson
    /// is done.
    /// </summary>
    private bool IsLessonOver => _tutorial.IsTutorialFinished(TutorialStep.Managers);

    public void GetControllers(IGetController getHolder)
    {
        _points = getHolder.Require<IManagerPointCurrency>();
        _hard = getHolder.Require<IHardCurrency>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _prestige = getHolder.Require<IPrestige>();
        _cars = getHolder.Require<ICarsController>();
        _factories = getHolder.Require<IFactoryController>();
        _tutorial = getHolder.Require<ITutorialController>();
        _storages = getHolder.Require<IStorageController>();
        _shop = getHolder.Require<IShopController>();
        _orders = getHolder.Require<IOrdersController>();
        _carTasks = getHolder.Require<ICarTasksController>();
        _sprites = Assets.Require<SpriteHolderbyId>(PortraitsPath);
        FindViews();
    }

    public void AcquireDatabase(IDataBase db)
    {
        // The strings are keys in the save; a renamed key would no longer find the value stored
        // under the old one.
        _snapshot = new(db, "managers.snapshot");
        _vipClubManagerGiven = new(db, "VipClubManagerGiven");
        _savedValues =
        [
            _snapshot,
            _vipClubManagerGiven,
            // Nothing reads these three, but save files hold them.
            new DbValue<GameTimestamp?>(db, "managers.hardManagerCooldownEnd"),
            new DbValue<int>(db, "DeliveredCornToCleanerStock"),
            new DbValue<int>(db, "DeliveredRes1ToOrderStock"),
        ];
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = (ManagersDataContainer)container;

    public void Init()
    {
        _factories.FactoryPurchased += OnFactoryPurchased;
        // Has to come before CreateManagers, which places each manager's figure as its last step.
        _figures = ViewHolder.GetView<ManagersViewHolder>();
        CreateManagers();
        // Needs the givers that CreateManagers has just registered, and comes before the first
        // tick reads their cooldowns.
        LimitCooldowns();
        InitWindows();
        // Runs after the windows are ready, so that the refresh in OnUnlocked reaches them.
        UnlockManagersOfBoughtBuildings();
        CheckCanPurchaseManagers(_points.MangerPointBalance);
        SubscribeUnlockConditions();
    }

    public void Save() =>
        _snapshot.Save(new() { Snapshots = [.. _managers.Values.Select(manager => manager.GetSnapshot())] });

    /// <summary>
    /// Managers outlast a plain reset; only FullReset clears what is stored.
    /// </summary>
    public void Reset() { }

    public void FullReset()
    {
        foreach (var value in _savedValues)
            value.Reset();
    }

    public IManager? GetManagerByID(string managerId) => _managers.GetValueOrDefault(managerId);

    public Sprite? GetSprite(string id) => _sprites.GetSprite(id);

    /// <summary>
    /// Counts unlocked managers at this level or above, so level 0 counts all the unlocked ones.
    /// </summary>
    public int GetManagersByLevel(int level) => Unlocked<IManager>().Count(manager => manager.Level >= level);

    /// <summary>
    /// Counts the hired ones: a manager who is unlocked but still at level 0 is not included.
    /// </summary>
    public int GetAllUnlockedManagers() => GetManagersByLevel(1);

    public IStationManager? GetStationManager(string manufacturerId) =>
        GetManagerByID(manufacturerId + Ending) as IStationManager;

    /// <summary>
    /// Active means unlocked here, whether he has been hired or not.
    /// </summary>
    public IStationManager[] GetActiveStationManagers() => Unlocked<IStationManager>();

    public string[] GetUnlockedStationManagerStrArr() => [.. GetActiveStationManagers().Select(manager => manager.ID)];

    public string[] GetAllStationManagers() =>
        [.. _managers.Values.OfType<IStationManager>().Select(manager => manager.ID)];

    public double GetStationManagerModifier(string manufacturerId) => 1;

    public bool CanUpgradeToOptimization1(string manufacturerId) =>
        GetStationManager(manufacturerId) is { CanUpgradeToOptimization1: true };

    public bool CanUpgradeToOptimization2(string manufacturerId) =>
        GetStationManager(manufacturerId) is { CanUpgradeToOptimization2: true };

    public int ManagerRequiredForOptimization(string id, int optimizationMacroLevel) =>
        _gameData.GetTierData(id)?.AtTier(_prestige.CurrentPrestige)?.LevelAtMacroLevel(optimizationMacroLevel) ?? 1;

    public ITransportationManager? GetManagerByType(CarType carType) => _managersByCarType.GetValueOrDefault(carType);

    public ITransportationManager[] GetActiveTransportationManagers() => Unlocked<ITransportationManager>();

    public IStorageManager[] GetActiveStorageManagers() => Unlocked<IStorageManager>();

    public ISalesManager[] GetActiveSalesManagers() =>
        [
            .. Enum.GetValues<SaleManagerType>()
                .Select(GetActiveSalesManager)
                .OfType<ISalesManager>()
                .Where(manager => manager.IsUnlocked),
        ];

    public string[] GetActiveSalesManagersStr() => [.. GetActiveSalesManagers().Select(manager => manager.ID)];

    /// <summary>
    /// May return a locked manager in spite of its name; GetActiveSalesManagers does the filtering.
    /// </summary>
    public ISalesManager? GetActiveSalesManager(SaleManagerType type) =>
        GetManagerByID(EventAffectedId(type.ToString())) as ISalesManager;

    public List<IManager> GetAllWorkshopManagers() =>
        [.. _managers.Values.Where(manager => Names(manager, "Workshop"))];

    /// <summary>Every manager works during every event.</summary>
    public bool AppropriateEventId(string eventId) => true;

    /// <summary>The dot of the common tab is never held back.</summary>
    public bool IsCommonTabStickerVisible() => true;

    /// <summary>The sales manager of a type. An event may add its scene to the type's name.</summary>
    private static string EventAffectedId(string name) =>
        name.Replace(".space", "", StringComparison.Ordinal).Replace(".sky", "", StringComparison.Ordinal) + Ending;

    /// <summary>
    /// Case matters here, so Field does not match field.
    /// </summary>
    private static bool Names(IManager manager, string word) => manager.ID.Contains(word, StringComparison.Ordinal);

    /// <summary>The others have no card in the collection, and nothing is reported of them.</summary>
    private static bool IsInCollection(IManager manager) =>
        manager switch
        {
            IStationManager => Names(manager, "Field") || Names(manager, "Station"),
            ITransportationManager => !Names(manager, "ToWorkshop"),
            _ => true,
        };

    private static string GetManagerAnalyticsID(IManager manager) => ManagerKind.Of(manager).Report;

    private T[] Unlocked<T>()
        where T : IManager => [.. _managers.Values.OfType<T>().Where(manager => manager.IsUnlocked)];

    private void CreateManagers()
    {
        _currentTier = _prestige.CurrentPrestige;
        // Each row is joined with its tier table and its saved snapshot, which is null for a
        // manager the save does not know.
        foreach (var row in _gameData.ManufacturerManagersData)
            AddStationManager(new(row, _gameData.GetTierData(row.ID), _currentTier, Saved(row)));
        foreach (var row in _gameData.TransportationManagersData)
            AddTransportationManager(new(row, _gameData.GetTierData(row.ID), _currentTier, Saved(row)));
        foreach (var row in _gameData.StorageManagersData)
            AddStorageManager(new(row, _gameData.GetTierData(row.ID), _currentTier, Saved(row)));
        foreach (var row in _gameData.SalesManagersData)
            AddUnlockedByRule(new SalesManager(row, _gameData.GetTierData(row.ID), _currentTier, Saved(row)));
        foreach (var row in _gameData.VipManagersData)
            AddVipManager(new(row, _gameData.GetTierData(row.ID), _currentTier, Saved(row)));
        // A second pass, so views and figures are refreshed only when managers of all kinds are
        // registered.
        foreach (var manager in _managers.Values)
        {
            UpdateManagerUIView(manager);
            InitManagerViewGO(manager);
        }
    }

    private ManagerSnapshot? Saved(IManagerData row) => _snapshot.Value?.GetManagerSnapshot(row.ID);

    private void Add<TDataType>(ManagerBase<TDataType> manager)
        where TDataType : IManagerData
    {
        _managers[manager.ID] = manager;
        manager.AddOnManagerAnyStateChangeCallback(() => UpdateManagerUIView(manager));
        // Those outside the collection get no analytics callbacks, so their unlocks and upgrades
        // go unreported.
        if (IsInCollection(manager))
            manager.SetCallbacks(UnlockAnalytics, UpgradeManagerAnalytics);
        // Only managers listed in the quest data get a requirement from here; the others keep what
        // they were built with.
        if (_gameData.ManagerQuestData.TryGetValue(manager.ID, out int requirement))
            manager.SetRequirement(requirement);
    }

    private void AddStationManager(StationManager manager)
    {
        Add(manager);
        _factories.SetManager(manager, GetSprite(manager.ID), OpenManagerWindow); // the card there attaches itself
        manager.AddOnManagerAnyStateChangeCallback(() => _factories.OnManagerUpdate(manager));
    }

    private void AddTransportationManager(TransportationManager manager)
    {
        Add(manager);
        // If two rows name the same car type, the later one answers for it, while both stay
        // reachable by ID.
        _managersByCarType[manager.CarType] = manager;
        manager.AddOnManagerAnyStateChangeCallback(() => OnTransportationManagerUpgrade.Tell(manager));
    }

    private void AddStorageManager(StorageManager manager)
    {
        Add(manager);
        manager.AddOnAutomationStateChangeCallback(_ => Save()); // the orders' window has a switch, too
    }

    private void AddUnlockedByRule<TDataType>(ManagerBase<TDataType> manager)
        where TDataType : IManagerData
    {
        Add(manager);
        // The manager was built before Add set his callbacks, so an unlock during construction
        // went unreported. It is made up for here when the save does not show him as unlocked; a
        // missing snapshot counts as locked.
        if (manager.IsUnlocked && _snapshot.Value?.GetManagerSnapshot(manager.ID) is not { IsUnlocked: true })
            UnlockAnalytics(manager);
    }

    private void AddVipManager(VipManager manager)
    {
        AddUnlockedByRule(manager);
        manager.AddOnManagerAnyStateChangeCallback(() =>
            UpdateManagerViewGOState(VipFigure(manager), manager, immediately: false)
        );
        // Only givers enter this dictionary, and with it the ticking, the claims and the lookups
        // by type.
        if (manager.IsGiver)
            _givingVipManagers[manager.ManagerType] = manager;
    }

    private void UpdateManagerUIView(IManager manager)
    {
        // Updates are dropped, not queued, before the lesson ends; OnTutorialEnded then calls each
        // manager to catch up.
        if (IsLessonOver)
            manager.UpdateViews();
    }

    private void UnlockAnalytics(IManager manager) => ReportAfterLesson(manager);

    private void UpgradeManagerAnalytics(IManager manager) => ReportAfterLesson(manager);

    private void ReportAfterLesson(IManager manager)
    {
        if (IsLessonOver)
            Report(manager);
    }

    private void Report(IManager manager)
    {
        // Level 0 means not hired yet, so a mere unlock sends nothing.
        if (manager.Level > 0)
            _analytics.OnManagerAction(manager.ID, GetManagerAnalyticsID(manager), manager.Level);
    }
}
