/*
 * Adds up the play time and feeds the statistics window. Init builds the lines, sets Refresh as
 * the opening callback and subscribes it to events that change the figures; Refresh then
 * recomputes lines and totals, but only while the window is open. Tick counts time with or without
 * a window and saves it at intervals. AcquireDatabase must precede Tick and Save, and
 * GetControllers must precede Init, which looks up other controllers through Get.
 */
using Engine;

namespace Game;

/// <summary>Counts the play time, and keeps the statistics window true while it is open.</summary>
public sealed partial class StatisticController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        ISavable,
        IFullReset,
        IHardCurrencyChangedListener,
        ITutorialControl
{
    private const float SavesEvery = 10;

    private IGetController _controllers = null!;
    private IFactoryController _factories = null!;
    private StatisticContainer _gameData = new();
    private StatsWindow? _statsWindow;
    private OpenStatsButton? _openStatsButton;
    private DbValue<float> _gameStartTime = null!;
    private float _timer;

    /// <summary>In seconds. A float, as it is saved, would stop growing by frames.</summary>
    public double PlayTime { get; private set; }

    public Type ContainerType => typeof(StatisticContainer);

    public void GetControllers(IGetController getHolder)
    {
        _controllers = getHolder;
        _factories = getHolder.Require<IFactoryController>();
        _statsWindow = ViewHolder.GetView<StatsWindow>();
        _openStatsButton = ViewHolder.GetView<OpenStatsButton>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _gameStartTime = new(db, "GameStart");
        PlayTime = _gameStartTime.Value;
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = (StatisticContainer)container;

    public void Init()
    {
        // Covers a lesson finished in an earlier run; OnTutorialEnded covers one that ends in this
        // run.
        _openStatsButton?.Enable(Get<ITutorialController>().IsTutorialFinished(TutorialStep.Fields));
        // Without a window there is nothing to refresh, so no lines are built and no events
        // subscribed.
        if (_statsWindow is null)
            return;

        BuildLines(_statsWindow);
        _statsWindow.SetOnOpenCallBack(Refresh);
        ViewHolder.GetView<BuildingsWindow>()?.StatisticsButton.Clicked.Add(OpenStatistics);
        Subscribe();
    }

    public void Tick()
    {
        PlayTime += Clock.RealDelta;
        if (_statsWindow is { Activated: true })
            _statsWindow.UpdateUpdateTotalGameTime((float)PlayTime);

        _timer += Clock.RealDelta;
        if (_timer <= SavesEvery)
            return;

        // Set to zero rather than reduced by 10, so the fraction of a second above the limit is
        // dropped from the interval; PlayTime loses nothing.
        _timer = 0;
        Save();
    }

    /// <summary>
    /// Only the stored copy is a float. Near 1,000,000 seconds neighbouring floats lie 0.0625
    /// apart, so adding a frame of 0.016 to a float would change nothing, whereas the double still
    /// grows.
    /// </summary>
    public void Save() => _gameStartTime.Save((float)PlayTime);

    public void Reset() { }

    public void FullReset()
    {
        PlayTime = 0;
        Save();
    }

    public void OpenStatistics() => _statsWindow?.Activate();

    public void MoveToBuilding(string factoryID)
    {
        _factories.LookAtFactory(factoryID);
        _factories.GetFactoryWindow(factoryID)?.Activate();
    }

    /// <summary>
    /// Goes to the window at once, open or not, without a full Refresh.
    /// </summary>
    public void OnHardCurrencyChanged(int amount) => _statsWindow?.UpdateTotalHard(amount);

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        if (stepState == TutorialStep.Fields)
            _openStatsButton?.Enable(true);
    }

    /// <summary>
    /// Must run once only: a second call would double every Refresh. The handlers drop their
    /// arguments because Refresh reads all figures anew.
    /// </summary>
    private void Subscribe()
    {
        _factories.FactoryLevelUpgraded += _ => Refresh();
        _factories.FactorySpeedUpgraded += _ => Refresh();
        _factories.FactoryPurchased += _ => Refresh();
        Get<INeonSign>().OnNeonSignStateChange += _ => Refresh();
        Get<IManagerController>().OnUpgradeManager += _ => Refresh();
        Get<IADCampaign>().SetOnAdChange(Refresh);
        Get<IGarageController>().ItemsInUseChanged += _ => Refresh();
        Get<ICarsController>().CarPurchased += _ => Refresh();
        Get<IOfflineManagerOffer>().OnManagerBoughtStateChange += _ => Refresh();
        Get<IPlayerTasks>().OnTaskCompleted += Refresh;
        Get<IOrdersController>().OrderFinished += _ => Refresh();
    }

    /// <summary>A closed window catches up when it opens, so that a held upgrade button costs nothing here.</summary>
    private void Refresh()
    {
        if (_statsWindow is not { Activated: true } window)
            return;

        // The figures in _lines must be new before the window reads them.
        UpdateLines();
        window.UpdateLines(_lines);
        window.UpdateTotalIncome(Get<IFactoryIncome>().GetTotalIncomeWithMods());
        window.UpdateTotalMulty(Get<IFactoryIncome>().GetAllMods);
        window.UpdateTotalCars(Get<ICarsController>().TotalCars);
        window.UpdateTotalHard(Get<IHardCurrency>().HardCurrBalance);
        window.UpdateTotalOrders(Get<IOrdersController>().GetCompletedOrders);
        window.UpdateTotalOfflineTimer(Get<IOfflineManagerOffer>().OfflineTimer);
        window.UpdateMissionsComleted(Get<IPlayerTasks>().GetCompletedTasksCountOnAllPrestiges);
        window.SetCurrentPrestige(Get<IPrestige>().CurrentPrestige);
        window.UpdateUpdateTotalGameTime((float)PlayTime);
    }

    private T Get<T>()
        where T : class => _controllers.Require<T>();
}
