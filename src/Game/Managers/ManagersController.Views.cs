/*
 * Finds the windows and the button, fills the manager collection, and shows the figures of hired
 * managers in the town. FindViews runs from GetControllers and InitWindows later from Init, once
 * the managers exist. Views that were not found stay null and calls on them are skipped, so the
 * same code runs without a screen. The callbacks given to the windows lead back into
 * HandleUpgradeManager, ChangeAutomatizationState and TryClaimVipManagerReward.
 */
using Engine;

namespace Game;

// Windows, the round button and the figures. A town without a screen has only the figures.
public sealed partial class ManagersController
{
    private OpenManagersWindowButton? _button;
    private ManagersWindow? _managersWindow;
    private ManagerWindow? _managerWindow;
    private BuyManagerUpgradeResourcesOfferWindow? _offerWindow;
    private RewardEffectContainer? _rewardEffect;
    private IncomeView? _incomeView;
    private TransformMover _settingsMover = null!;
    private ManagersViewHolder? _figures;

    public void OpenManagersWindow() => _managersWindow?.Activate();

    public void OpenManagersWindow(ITransportationManager? manager)
    {
        OpenManagersWindow();
        // A null manager matches neither type and so leads to the Farm tab.
        var tab = manager is ISalesManager or IVipManager ? TabsType.Sales : TabsType.Farm;
        _managersWindow?.ScrollTo((int)tab, manager);
    }

    public void OpenManagerWindow(string managerId)
    {
        // Before the lesson starts the window stays shut, whoever asks for it.
        if ((IsLessonOver || IsLessonRunning) && GetManagerByID(managerId) is { } manager)
            _managerWindow?.Activate(manager, _points.MangerPointBalance);
    }

    public void OpenManagerWindow(CarType carType)
    {
        // A car whose manager is still locked opens nothing, while the overload by ID shows locked
        // managers too.
        if (GetManagerByType(carType) is { IsUnlocked: true } manager)
            OpenManagerWindow(manager.ID);
    }

    public void GotoShop() => _shop.ShowLootboxes();

    private void FindViews()
    {
        _button = ViewHolder.GetView<OpenManagersWindowButton>();
        _managersWindow = ViewHolder.GetView<ManagersWindow>();
        _managerWindow = ViewHolder.GetView<ManagerWindow>();
        _offerWindow = ViewHolder.GetView<BuyManagerUpgradeResourcesOfferWindow>();
        _rewardEffect = ViewHolder.GetView<RewardEffectContainer>();
        _incomeView = ViewHolder.GetView<IncomeView>();
        // Made even when there is no settings button, with a null node, so the field itself can be
        // used without a null check.
        _settingsMover = new(ViewHolder.GetView<OpenSettingsButton>()?.Node);
    }

    private void InitWindows()
    {
        _managerWindow?.Init(_sprites, HandleUpgradeManager, ChangeAutomatizationState);
        _managerWindow?.SetClaimCallback(TryClaimVipManagerReward);
        _button?.onClick.Add(OpenManagersWindow);
        _button?.SetUnlocked(IsLessonOver);
        _button?.Enable(_tutorial.IsTutorialFinished(TutorialStep.Stock));
        _shop.SetOnIndicationChangedCallback(UpdateButtonIndication);
        // Only the collection depends on this window, so the button and the shop callback are set
        // up before leaving.
        if (_managersWindow is not { } window)
            return;
        FillCollection(window);
        window.SetGoToShop(GotoShop);
        window.SetOnOpenCallBack(() =>
        {
            _incomeView?.OverlapWindowByCurrencyLayout(window.Node, true);
            _settingsMover.MoveInfront(window.Node);
        });
        window.SetOnCloseCallBack(() =>
        {
            _incomeView?.OverlapWindowByCurrencyLayout(window.Node, false);
            _settingsMover.MoveBack();
        });
    }

    private void FillCollection(ManagersWindow window)
    {
        // Groups keep the order in which the managers were added, which is the order of the data
        // rows. The query is lazy, but ToLookup below runs it just once.
        var groups = _managers
            .Values.Where(IsInCollection)
            .GroupBy(manager => ManagerKind.Of(manager).Group)
            .Select(group => (group.Key, group.ToList()));
        var bySales = groups.ToLookup(group => group.Key == ManagerKind.Sales);
        // A lookup answers a key it does not hold with an empty sequence, so a town without sales
        // managers still gets a valid, empty Sales tab.
        window.InitCollection([.. bySales[false]], OpenManagerWindow, _sprites, TabsType.Farm);
        window.InitCollection([.. bySales[true]], OpenManagerWindow, _sprites, TabsType.Sales);
        window.BindingNavBtns();
        window.AfterAddManagersView();
        window.ShowCollection(TabsType.Farm);
    }

    private void ChangeAutomatizationState(IAutomatingManager manager, bool value)
    {
        manager.IsAutomated = value;
        // An automating manager need not be an IManager, hence the test. Nothing is saved here
        // directly; AddStorageManager hooks a save to the automation callback.
        if (manager is IManager changed)
            UpdateManagerUIView(changed);
    }

    private void UpdateButtonIndication() =>
        _button?.Indication.SetActiveOptimize(
            _managerCanUpgrade || _waitingRewards.Count > 0 || _shop.CanShowLootboxIndication
        );

    private ManagerViewGO? Figure(IManager manager) =>
        _figures?.ManagerViews.FirstOrDefault(figure => figure.Id == manager.ID);

    private VipManagerViewGO? VipFigure(VipManager manager) =>
        _figures?.VipManagersViewsMap.GetValueOrDefault(manager.ManagerType);

    /// <summary>
    /// The building's ID is the part before the first dot: BaseField1.Manager belongs to
    /// BaseField1.
    /// </summary>
    private BaseFactory? BuildingOf(IManager manager) => _factories.GetFactoryByID(manager.ID.Split('.')[0]);

    private void InitManagerViewGO(IManager manager)
    {
        if (Figure(manager) is not { } figure)
        {
            Log.Notice("Error initializing manager with id " + manager.ID); // small towns have no place for him
            return;
        }
        if (manager is IStationManager)
            BuildingOf(manager)?.View.SetManagerViewGO(figure);
        UpdateManagerViewGOState(figure, manager, immediately: true);
    }

    private void UpdateManagerViewGOState(ManagerViewGO? figure, IManager manager, bool immediately)
    {
        // A station manager also needs a purchased building; other kinds have work as soon as they
        // are hired.
        bool hasWork = manager is not IStationManager || BuildingOf(manager) is { IsPurchased: true };
        if (manager.Level > 0 && hasWork)
            figure?.EnableManager(immediately);
        else
            figure?.DisableManager(immediately);
    }
}
