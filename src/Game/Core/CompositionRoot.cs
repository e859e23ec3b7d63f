/*
 * Turns the start of the main scene into a running game and then hands the engine's events on to
 * it. OnStarted leads to InitControllers, which opens the database, has AddControllers fill a
 * fresh registry, builds the collections, spreads database and game data and then initialises the
 * controllers. After that the ticker takes the frame calls, and the Initer takes pause, focus,
 * exit and destruction. Frame, pause and focus calls wait for IsRunning, because the fields they
 * use are set during InitControllers. Quit and destruction can meet a half-built game, so they
 * check for null themselves.
 */
using Engine;

namespace Game;

/// <summary>
/// Builds the whole game when the main scene starts, and passes on every call of the engine from then on.
/// </summary>
public sealed class CompositionRoot : Component, ILoad
{
    private const float TimeSyncLimit = 10; // seconds
    private const float TimeSyncPeriod = 60; // seconds
    /// <summary>
    /// Static, so it outlives the component that opened it; InitControllers disposes the old one
    /// before it opens the next.
    /// </summary>
    private static DataBaseController? DbController;

    private readonly GameDataController _gameDataController = new();
    /// <summary>
    /// Starts as an empty registry, so Controllers isn't null even before InitControllers puts the
    /// real one in its place.
    /// </summary>
    private ControllerHolder _controllersHolder = new();
    private Compositor? _compositor;
    private Ticker? _ticker;
    private Initer? _initer;
    private NotificationsManager? _notificationManager;
    private IGameSaver _gameSaver = null!;
    /// <summary>
    /// Changed only through SetLoadStatus, which this class doesn't call itself; the Initer is
    /// handed this component when it is built.
    /// </summary>
    private bool _isLoaded;

    /// <summary>
    /// Static state isn't tied to a component, so the callback resets all three static members
    /// together. It only drops the database reference and doesn't dispose it.
    /// </summary>
    static CompositionRoot() =>
        Host.Fresh(() =>
        {
            DbController = null;
            Coroutiner = null;
            GameLoaded = false;
        });

    public required MainCameraView MainCameraView { get; init; }

    /// <summary>Where controllers run their routines.</summary>
    public static CompositionRoot? Coroutiner { get; private set; }

    /// <summary>From the start of the main scene until it is about to be loaded again.</summary>
    public static bool GameLoaded { get; set; }

    /// <summary>
    /// Reads the field at each call. A reference taken before InitControllers points to the
    /// registry that was replaced, so ask again rather than keep it.
    /// </summary>
    public IGetController Controllers => _controllersHolder;

    /// <summary>All controllers have started.</summary>
    public bool IsRunning => _isLoaded && GameLoaded;

    public void SetLoadStatus(bool status) => _isLoaded = status;

    protected override void OnStarted()
    {
        // Both are set before InitControllers, so that controllers can already reach Coroutiner
        // while they are built and initialised. IsRunning still waits for the load status.
        Coroutiner = this;
        GameLoaded = true;
        Initer.Count(InitControllers);
    }

    protected override void OnFrame()
    {
        if (!IsRunning)
            return;
        // Controllers tick first and routines after them, so a routine sees what the controllers
        // did in the same frame.
        _ticker!.Tick();
        _ticker.TickCoroutines();
    }

    protected override void OnFixed()
    {
        if (IsRunning)
            _ticker!.FixedTick();
    }

    protected override void OnLate()
    {
        if (IsRunning)
            _ticker!.LateTick();
    }

    protected override void OnApp(AppEvent what)
    {
        // Quit comes before the IsRunning check, because the database may be open although the
        // controllers haven't finished starting. All other events are dropped until then.
        if (what == AppEvent.Quit)
            Quit();
        else if (!IsRunning)
            return;
        else if (what is AppEvent.Paused or AppEvent.Resumed)
            Pause(what == AppEvent.Paused);
        else
        {
            // Whatever is left counts as a change of focus, and anything but FocusGained as its
            // loss. FocusGained gives Pause(false) and then OnFocusChanged(true). A new kind of
            // AppEvent would land here as a loss of focus unless it gets a branch of its own.
            bool focused = what == AppEvent.FocusGained;
            Log.Guard(Pause, !focused);
            _initer!.OnFocusChanged(focused);
        }
    }

    protected override void OnDestroyed()
    {
        // The Initer is null if the component goes before InitControllers got that far. Tweens are
        // killed last, so those that controllers start while being destroyed end as well.
        if (_initer is not null)
            Log.Guard(_initer.OnDestroy);
        Tween.KillAll();
    }

    /// <summary>
    /// Serves both pause and focus, so leaving the app may bring it twice in a row with the same
    /// value; what it calls has to bear that. Progress is saved only on leaving, while
    /// notifications are told of both directions. Each step has its own guard, so that one failure
    /// doesn't keep the next from running.
    /// </summary>
    private void Pause(bool pauseStatus)
    {
        if (!pauseStatus)
            GameTime.Cache(); // whoever hears of the return measures up to now, not up to the last tick
        Log.Guard(_initer!.Pause, pauseStatus, GamePauseReason.LeaveApp); // whatever fails there, progress is saved
        if (pauseStatus)
            Log.Guard(_gameSaver.SaveAll);
        Log.Guard(_notificationManager!.RegisterNotifications, pauseStatus);
    }

    private void Quit()
    {
        if (IsRunning) // controllers that haven't started would save nothing over something, and know no times
        {
            Log.Guard(_gameSaver.SaveAll);
            Log.Guard(_notificationManager!.RegisterNotifications, true);
        }
        // Comes after SaveAll, so that whoever writes to the database while saving still finds it
        // open. It stands outside the IsRunning check because InitControllers opens the database
        // long before the game runs.
        if (DbController is not null)
            Log.Guard(DbController.Dispose);
        if (_initer is not null)
            Log.Guard(_initer.OnExit);
    }

    /// <summary>
    /// The order of the steps matters: controllers must be registered before collections are made
    /// from them, must know each other before data is spread, and must have their data before Init.
    /// </summary>
    private void InitControllers()
    {
        DbController?.Dispose();
        DbController = new();
        _controllersHolder = new();
        _compositor = new(_controllersHolder);
        var prestige = AddControllers(_compositor, DbController);
        AddCollections(_compositor);
        // Added after AddCollections, so the Initer stands in none of the collections and is
        // registered only under the four keys given here.
        _initer = new(_controllersHolder, this, this);
        _compositor.AddController(
            _initer,
            typeof(IPauseBehavior),
            typeof(IInitBehavior),
            typeof(IDestroyBehavior),
            typeof(IPostInitBehaviour)
        );

        // Needs the registered bundle controller and the current prestige, so it can't move ahead
        // of AddControllers.
        PlaceTown(prestige.CurrentPrestige);
        Log.Info("Spreading controllers");
        _compositor.GetControllers(_controllersHolder);
        DbController.GetControllers(_controllersHolder);
        Log.Info("Spreading database");
        DbController.SpreadDataBase();
        // Comes after the database spread, and before the game data spread and Init, so the call
        // for a pending prestige is made before the controllers are initialised.
        if (prestige.IsNextPrestigePending)
            prestige.OnNextPrestige(false);
        Log.Info("Spreading gamedata");
        _gameDataController.SpreadGameData("");
        Log.Info("Spreading coroutines");
        _ticker!.Init();
        Log.Info("Initializing controllers");
        _initer.Init();
        Log.Info("Initialization completed");

        // This is _gameDataController, registered under IGameSaver in AddControllers. Pause and
        // Quit use it only once IsRunning holds.
        _gameSaver = Controllers.Require<IGameSaver>();
        _notificationManager!.RegisterNotifications(false);
        // Syncs once now and then every 60 seconds through the ticker, which this class drives
        // only while IsRunning holds.
        SyncTime();
        _ticker.Every(TimeSyncPeriod, SyncTime);
    }

    /// <summary>Before any controller looks for its views.</summary>
    private void PlaceTown(int city)
    {
        var towns = Controllers.Require<IBundleController>().GetPrestigePrefabHolder();
        // Both the holder in the scene and a town for this city are needed. If either is missing,
        // an error is logged and the start goes on without placing a town.
        if (ViewHolder.GetView<PrestigeHolder>() is { } holder && towns?.GetPrestigeLevelPrefab(city) is { } town)
            holder.LoadPrestigeView(town);
        else
            Log.Error("Error loading prestige");
    }

    private static void SyncTime() => GameTime.TrySyncTime(TimeSyncLimit, null);

    /// <summary>The order binds: all collections and all calls follow it.</summary>
    private PrestigeController AddControllers(Compositor compositor, DataBaseController db)
    {
        compositor.AddController(_gameDataController, typeof(IGameSaver));
        compositor.AddController(db, typeof(IDataBase));
        // The registry is still nearly empty here; the ticker's Init follows once everything is
        // registered and spread.
        _ticker = new(_controllersHolder, this);
        // The view is initialised before the CameraController is built.
        MainCameraView.Init();
        var prestige = new PrestigeController(new DbValue<int>(db, SavedTown.NumberKey, 1));
        // The place in the collections comes from the order of AddController, not of construction:
        // this one is built early but added last, so it stands last in each collection it belongs
        // to.
        var game = new GameController();

        compositor.AddController(
            new CameraController(this),
            typeof(IGetCameraInstance),
            typeof(ICamera),
            typeof(ICameraUpgradesUAndUiBehaviour),
            typeof(ICameraZoomListener),
            typeof(ICameraLock),
            typeof(ICameraNewCityEffect),
            typeof(IGetCameraZoomInterval),
            typeof(ICameraSwitcher),
            typeof(ICameraFollow)
        );
        compositor.AddController(new BundleController(), typeof(IBundleController), typeof(IGetAudioBundle));
        compositor.AddController(new AudioController(), typeof(IAudioController));
        compositor.AddController(prestige, typeof(IPrestige));
        compositor.AddController(
            new CurrencyController(),
            typeof(ISoftCurrency),
            typeof(IHardCurrency),
            typeof(IManagerPointCurrency),
            typeof(ITruckPartsResourceCurrency),
            typeof(ITacticsCouponsCurrency),
            typeof(ICurrencyTutorialAccess)
        );
        compositor.AddController(new ResourceController(), typeof(IResourceController));
        compositor.AddController(new SocialSdkController(), typeof(ISocialSdkController));
        compositor.AddController(new ResourcePoolController(), typeof(IResourcePoolController));
        compositor.AddController(
            new InputController(),
            typeof(IInputTutorialBehaviour),
            typeof(IInputListener),
            typeof(IInputBehaviour)
        );
        compositor.AddController(new AutoTapController(), typeof(IAutoTap));
        // Stands ahead of the storage and orders controllers. Its Init subscribes to their events,
        // so with calls in this order it already listens when theirs run.
        compositor.AddController(new WorkController(), typeof(IWorkController));
        // Added without keys, so it is reached through the collections of the interfaces it
        // implements.
        compositor.AddController(new TooltipController());
        compositor.AddController(new GarageController(), typeof(IGarageController), typeof(IGarageLootboxes));
        compositor.AddController(
            new FactoryController(),
            typeof(IFactoryController),
            typeof(IFactoryIncome),
            typeof(ISpeedMod),
            typeof(INeonSign)
        );
        compositor.AddController(
            new ManagersController(),
            typeof(IStationManagers),
            typeof(ICardInventory),
            typeof(ITransportationManagers),
            typeof(IGetManager),
            typeof(IManagerController),
            typeof(IStorageManagers),
            typeof(ISalesManagers),
            typeof(IVipManagers)
        );
        compositor.AddController(new FieldController(), typeof(IFieldController));
        compositor.AddController(new StationController(), typeof(IStationController));
        compositor.AddController(new StorageController(), typeof(IStorageController));
        compositor.AddController(new WaterStationController(), typeof(IWaterStationController));
        compositor.AddController(new PathController(), typeof(IPathController));
        compositor.AddController(new OrdersController(), typeof(IOrdersController));
        compositor.AddController(new CarTasksController(), typeof(ICarTasksController));
        compositor.AddController(
            new CarsController(),
            typeof(ICarsController),
            typeof(IGetTutorialCar),
            typeof(IInvestorCar),
            typeof(ICarsSpeed)
        );
        compositor.AddController(new TutorialController(), typeof(ITutorialController));
        compositor.AddController(new PlayerTasksController(), typeof(IPlayerTasks));
        compositor.AddController(new AdController(), typeof(IAdController), typeof(IAdSkipTickets), typeof(IPayer));
        compositor.AddController(new ADCampaignController(), typeof(IADCampaign));
        compositor.AddController(new VipClubController(), typeof(IVipClub));
        compositor.AddController(new SideOffersController(), typeof(ITransportBoost));
        compositor.AddController(new LootboxesController(), typeof(ILootboxes));
        compositor.AddController(new InvestorController(), typeof(IInvestorController), typeof(IInvestorReward));
        compositor.AddController(new SpecialDeliveryController(), typeof(ISpecialDelivery));
        compositor.AddController(
            new ShopController(),
            typeof(IRealOfferPurchase),
            typeof(IShopController),
            typeof(IRestorePurchases),
            typeof(IOpenShop)
        );
        compositor.AddController(
            new WelcomeRewardController(),
            typeof(IWelcomeReward),
            typeof(IOfflineManagerOffer),
            typeof(ILastVisitTime)
        );
        compositor.AddController(new CheatsController(), typeof(IAddCheatTab), typeof(ICheatsActivate));
        compositor.AddController(new StatisticController());
        compositor.AddController(new BuildingsController(), typeof(IBuildingsController));
        compositor.AddController(new SettingsController(), typeof(ISendSupportEmail));
        compositor.AddController(new AnalyticsController(), typeof(IAnalyticsController));
        compositor.AddController(
            new PPECoefficientsController(),
            typeof(IBlockedAttributionTokens),
            typeof(IPPECoefficients)
        );
        // The field is assigned within the call, so the registry and this class share one
        // instance; Pause and Quit need it.
        compositor.AddController(_notificationManager = new(), typeof(INotificationManager));
        compositor.AddController(new CarRaceController(), typeof(ICarRaceController));
        compositor.AddController(new RizozorOffersChainController(), typeof(IChampionOffer));
        compositor.AddController(new TruckTacticsController(), typeof(ITruckTactics));
        compositor.AddController(new NewbiePassController(), typeof(INewbiePassOffer));
        compositor.AddController(new RateUsController(this));
        compositor.AddController(game, typeof(IGamePaused));
        return prestige;
    }

    /// <summary>
    /// Each line registers an array of the controllers added so far that implement the interface,
    /// in the order in which they were added. An interface whose controllers are to be called as a
    /// group needs its own line here, and a new controller has to be added in AddControllers to be
    /// part of it.
    /// </summary>
    private static void AddCollections(Compositor compositor)
    {
        compositor.AddControllerCollection<IGetControllers>();
        compositor.AddControllerCollection<IGameDataConsumer>();
        compositor.AddControllerCollection<IDatabaseUser>();
        compositor.AddControllerCollection<IInit>();
        compositor.AddControllerCollection<IPostInit>();
        compositor.AddControllerCollection<ITick>();
        compositor.AddControllerCollection<ILateTick>();
        compositor.AddControllerCollection<IFixedTick>();
        compositor.AddControllerCollection<IPause>();
        compositor.AddControllerCollection<IFocus>();
        compositor.AddControllerCollection<IExit>();
        compositor.AddControllerCollection<IDestroy>();
        // WorkController picks the owners it saves together from this collection.
        compositor.AddControllerCollection<ISavable>();
        compositor.AddControllerCollection<IFullReset>();
        compositor.AddControllerCollection<IUpdateSubscriber>();
        compositor.AddControllerCollection<IInternetUser>();
        compositor.AddControllerCollection<IFactory>();
        compositor.AddControllerCollection<IPathZoneHolder>();
        compositor.AddControllerCollection<IResourceUnlockedListener>();
        compositor.AddControllerCollection<IStorageWorkListener>();
        compositor.AddControllerCollection<ISoftCurrencyChangedListener>();
        compositor.AddControllerCollection<ISoftCurrencyGainedListener>();
        compositor.AddControllerCollection<ISoftCurrencySpentListener>();
        compositor.AddControllerCollection<IHardCurrencyChangedListener>();
        compositor.AddControllerCollection<IHardCurrencyGainedListener>();
        compositor.AddControllerCollection<IHardCurrencySpentListener>();
        compositor.AddControllerCollection<ITruckPartsCurrencyChangedListener>();
        compositor.AddControllerCollection<ITruckPartsCurrencyGainedListener>();
        compositor.AddControllerCollection<ITruckPartsCurrencySpentListener>();
        compositor.AddControllerCollection<IManagerPointsChangedListener>();
        compositor.AddControllerCollection<IManagerPointsGainedListener>();
        compositor.AddControllerCollection<IManagerPointsSpentListener>();
        compositor.AddControllerCollection<ITacticsCouponsChangedListener>();
        compositor.AddControllerCollection<ITacticsCouponsGainedListener>();
        compositor.AddControllerCollection<ITacticsCouponsSpentListener>();
        compositor.AddControllerCollection<IOnPrestigeChange>();
        compositor.AddControllerCollection<IOnVIPStateChange>();
        compositor.AddControllerCollection<ITutorialControl>();
        compositor.AddControllerCollection<ITutorialBlockSave>();
    }
}
