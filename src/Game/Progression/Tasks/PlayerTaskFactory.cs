/*
 * Turns a row of task data into the matching PlayerTask, chosen by the row's Main and, for gained
 * or spent currencies, by its Object as well. Make picks the class, and Get fetches only the
 * controllers that this class needs, at the time of the call, so they have to be available by
 * then. The claim callback is handed on to the prestige task alone. Rows that yield null are
 * dropped by PlayerTasksController when it builds its line of tasks.
 */
namespace Game;

/// <summary>Which class of task a row of the table becomes.</summary>
public sealed class PlayerTaskFactory(IGetController controllers, Action<PlayerTask> claim)
{
    /// <summary>
    /// Matched exactly against the row's Main, case included. A single letter can tell two kinds
    /// apart, as with trainManagers and trainManager, and a string changed here without the table
    /// makes its rows yield no task.
    /// </summary>
    public const string LevelUpEntity = "lvlup";
    public const string CollectResource = "collect";
    public const string PurchaseFactory = "buyfactory";
    public const string PurchaseCar = "buymachine";
    public const string PurchaseStorage = "buystock";
    public const string UpgradeDriver = "driverup";
    public const string CompleteOrder = "submit";
    public const string GainCurrency = "gain";
    public const string SpendCurrency = "spend";
    public const string SpeedUpEntity = "speedup";
    public const string Unload = "unload";
    public const string Prestige = "prestige";
    public const string KillBoss = "kill";
    public const string TrainManagers = "trainManagers";
    public const string TrainSingleManager = "trainManager";
    public const string OpenLootboxes = "openLootbox";
    public const string GetDerbyLevel = "derbyLevel";

    /// <summary>
    /// Matched against the row's Object, and only for the gain and spend kinds. Each pair needs its
    /// own arm in Make: spend with truck has one, while spend with soft or gain with TacticsCoupons
    /// falls through to null.
    /// </summary>
    public const string SOFT_OBJECT = "soft";
    public const string TOKEN_OBJECT = "token";
    public const string PARTS_OBJECT = "truck";
    public const string TACTICSCOUPONS_OBJECT = "TacticsCoupons";

    /// <summary>Makes a task of a row; nothing of a kind or a currency that isn't known.</summary>
    public PlayerTask? Make(PlayerTaskData row) =>
        (row.Main, row.Object) switch
        {
            (LevelUpEntity, _) => new LevelUpEntityPlayerTask(row, Get<IFactoryController>()),
            (SpeedUpEntity, _) => new SpeedUpEntityPlayerTask(row, Get<IFactoryController>()),
            (CollectResource, _) => new CollectResourcePlayerTask(row, MakerOf(row.Object), Get<IFactoryController>()),
            (PurchaseFactory, _) => new PurchaseFactoryPlayerTask(row, Get<IFactoryController>()),
            (PurchaseCar, _) => new PurchaseCarPlayerTask(row, Get<ICarsController>()),
            (UpgradeDriver, _) => new UpgradeDriverPlayerTask(row, Get<ICarsController>()),
            (PurchaseStorage, _) => new PurchaseStoragePlayerTask(row, Get<IStorageController>()),
            (Unload, _) => new UnloadToStoragePlayerTask(
                row,
                Get<IStorageController>().GetStorage(row.Object),
                Get<IOrdersController>()
            ),
            (CompleteOrder, _) => new CompleteOrdersPlayerTask(row, Get<IOrdersController>()),
            (GainCurrency, SOFT_OBJECT) => new GainSoftPlayerTask(row, Get<IFactoryIncome>()),
            (GainCurrency, TOKEN_OBJECT) => new GainTokenPlayerTask(row, Get<IOrdersController>()),
            (GainCurrency, PARTS_OBJECT) => new GainTruckPartsPlayerTask(row, Get<IOrdersController>()),
            (SpendCurrency, PARTS_OBJECT) => new SpendTruckPartsPlayerTask(row, Get<ICarRaceController>()),
            (SpendCurrency, TACTICSCOUPONS_OBJECT) => new SpendTacticsCouponsPlayerTask(
                row,
                Get<ITruckTactics>(),
                Get<ICarRaceController>()
            ),
            (Prestige, _) => new PrestigePlayerTask(row, Get<IPrestige>(), claim),
            (KillBoss, _) => new KillBossPlayerTask(row, Get<ICarRaceController>()),
            (GetDerbyLevel, _) => new DerbyLevelPlayerTask(row, Get<ICarRaceController>()),
            (TrainManagers, _) => new TrainManagersPlayerTask(row, Get<IManagerController>()),
            (TrainSingleManager, _) => new TrainSingleManagerPlayerTask(
                row,
                Get<IManagerController>(),
                Get<IGetManager>()
            ),
            (OpenLootboxes, _) => new OpenLootboxesPlayerTask(row, Get<ILootboxes>(), Get<IShopController>()),
            _ => null,
        };

    /// <summary>
    /// Finds the building of a collect task in two steps, first the resource by its ID and then the
    /// factory for that resource. An unknown ID gives null, which is handed to the task in place of
    /// a building.
    /// </summary>
    private BaseFactory? MakerOf(string resourceId) =>
        Get<IResourceController>().GetDataById(resourceId) is { } resource
            ? Get<IFactoryController>().GetFactory(resource)
            : null;

    private T Get<T>()
        where T : class => controllers.Require<T>();
}
