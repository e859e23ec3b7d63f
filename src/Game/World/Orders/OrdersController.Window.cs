/*
 * Shows the state of the orders in the orders window and on the button that opens it.
 * GetControllers fetches the views through FindViews; Init then calls ListenToStock and
 * BindWindow, which gives the window its callbacks. After that TickWait calls RefreshStock,
 * UpdateWindow and UpdateOpenOrdersButtonState, which read the shared state and push it to the
 * views. RefreshStock also sets _isEmpty, on which the rest of the class decides whether clients
 * come, so it has to run even without a window.
 */
using Engine;

namespace Game;

/// <summary>
/// What the player sees of the orders. All of it follows from the state, and showing the same again costs nothing.
/// </summary>
public sealed partial class OrdersController
{
    private static readonly ResourceType[] Types = Enum.GetValues<ResourceType>();
    /// <summary>
    /// Keeps null as well: a portrait that wasn't found is not looked for again.
    /// </summary>
    private readonly Dictionary<(OrderType, int), Sprite?> _portraits = [];
    private SpriteHolderbyId? _portraitHolder;
    private IncomeView? _incomeView;
    /// <summary>
    /// Needed because single types can change while the totals don't, say 5 and 3 units becoming 4
    /// and 4. It starts as true so that the first RefreshStock draws.
    /// </summary>
    private bool _isStockStale = true;
    private (int Units, int Places) _shownStock = (-1, -1);

    public OrdersWindow? OrdersWindow { get; private set; }
    private OpenOrdersPanelButton? OpenButton { get; set; }
    private NewResourceGradeAvailablePopup? GradePopup { get; set; }

    public void ActivateOrdersPanel() => OrdersWindow?.Activate();

    private void FindViews()
    {
        OrdersWindow = ViewHolder.GetView<OrdersWindow>();
        OpenButton = ViewHolder.GetView<OpenOrdersPanelButton>();
        GradePopup = ViewHolder.GetView<NewResourceGradeAvailablePopup>();
        _incomeView = ViewHolder.GetView<IncomeView>();
        OpenButton?.onClick.Add(ActivateOrdersPanel);
    }

    /// <summary>
    /// The handlers only raise a flag, so many changes between two ticks cost one redraw. A
    /// purchased factory counts because it can change the load while units and places stay the
    /// same.
    /// </summary>
    private void ListenToStock()
    {
        _factories.FactoryPurchased += _ => _isStockStale = true;
        if (Stock is { } stock)
            stock.ResourceCountChanged += (_, _) => _isStockStale = true;
    }

    /// <summary>
    /// Init calls it after UpdateOrdersFromSnap, because it ends by showing the current order and
    /// the offers that exist by then.
    /// </summary>
    private void BindWindow()
    {
        if (OrdersWindow is not { } window)
            return;
        // Good for the portrait at this moment only; OnTutorialEnded sets it again. The click
        // callback below asks the tutorial anew and so follows later progress.
        bool knowsManagers = _tutorial.IsTutorialFinished(TutorialStep.Managers);
        window.SetOnOpenCallBack(() => _incomeView?.OverlapWindowByCurrencyLayout(window.Node, true));
        window.SetOnCloseCallBack(() => _incomeView?.OverlapWindowByCurrencyLayout(window.Node, false));
        window.SetOnOpenCallBack(() =>
        {
            if (!_tutorial.IsTutorialInProgress)
                RenewOutdatedOffers();
            _isStockStale = true;
            RefreshStock();
            window.ManagerOrderStatusPanel.SetAutomationEnabled(_orderManager is { IsAutomated: true });
        });
        for (int i = 0; i < window.QueueOrders.Count; i++)
        {
            // A for loop has one variable for all its rounds. Without this copy each callback
            // would see its final value, QueueOrders.Count, and no panel would cancel its own
            // order.
            int place = i;
            window.QueueOrders[i].SetRejectCallback(() => CancelQueuedOrder(place));
        }
        window.WaitNewOrders.SetHardPercentageTable(_gameData.OrderCooldownSkipHardPriceData);
        window.WaitNewOrders.SetOnClickGetNow(SkipWait, _skipTimeout, SkipTimeout);
        window.CurrentManualOrder.SetCancelCallBack(CancelCurrentOrder);
        window.ManagerOrderLocked.SetPortrait(knowsManagers);
        window.ManagerOrderLocked.SetButtonCallback(() =>
        {
            if (_tutorial.IsTutorialFinished(TutorialStep.Managers))
                _managers.OpenManagersWindow();
        });
        if (_storageManager is { } manager)
            LocalizationController.LocalizeOnDataLoaded(() =>
                window.ManagerOrderLocked.SetRequirementText(manager, _orderManager?.AutomationLevelRequirement ?? 0)
            );
        window.ManagerOrderStatusPanel.SetOnAutomationToggle(isOn =>
        {
            if (_orderManager is { } automating)
                automating.IsAutomated = isOn;
        });
        window.CompletedManualOrder.SetClaimRewardButtonCallback(ClaimManualOrderReward);
        var offers = window.NewOrders;
        offers.SetVipClub(_vipClub);
        offers.Init();
        offers.SetTakeOrderCallBack(
            () => AcceptManualOrder(offers.CurrentSelectedOrder, false),
            () => AcceptManualOrder(offers.CurrentSelectedOrder, true)
        );
        offers.SetCancelOrderCallback(CancelOrders);
        _vipClub.SetOnPurchasedStateChangedCallback(() =>
        {
            if (ManualOrderIsAvailable && !_isManualOrderTaken)
                ShowOffers();
        });
        if (CurrentOrder is { } order)
            ShowCurrentOrder(order);
        if (ManualOrderIsAvailable && !_isManualOrderTaken)
            ShowOffers();
    }

    /// <summary>
    /// ConvertAll keeps the order, so icon and portrait i belong to offer i. Call it after new
    /// offers or a changed reward, since UpdateWindow merely switches the panel on and off.
    /// </summary>
    private void ShowOffers() =>
        OrdersWindow?.NewOrders.SetOrdersList(
            _manualOrders,
            Array.ConvertAll(_manualOrders, IconOf),
            Array.ConvertAll(_manualOrders, PortraitOf)
        );

    /// <summary>
    /// The cancel button is set here and in OnTutorialEnded but not by UpdateWindow, so a new
    /// current order has to pass through here.
    /// </summary>
    private void ShowCurrentOrder(IOrder order)
    {
        if (OrdersWindow is not { } window)
            return;
        window.CurrentManualOrder.SetOrderValue(order, IconOf(order), PortraitOf(order));
        window.CurrentManualOrder.SetCancelOrderButtonActive(CanCancel(order));
    }

    /// <summary>How full the order stock is, of what, and what it is worth.</summary>
    private void RefreshStock()
    {
        int units = 0;
        int places = 0;
        if (Stock is { } stock)
        {
            foreach (var type in Types)
            {
                units += stock.ResourceCount(type);
                places += stock.ResourceCapacity(type);
            }
        }
        // Must come before the early return: TickWait and UpdateWindow rely on it even when
        // nothing is redrawn.
        _isEmpty = units <= 0;
        if (!_isStockStale && _shownStock == (units, places))
            return;
        _isStockStale = false;
        _shownStock = (units, places);

        // The load counts only types that are available, while units and places count them all.
        // With 30 of 40 usable places filled it is 0.75, whatever lies in the others.
        int inUse = 0;
        int usable = 0;
        foreach (var type in Types)
        {
            int count = Stock?.ResourceCount(type) ?? 0;
            int capacity = Stock?.ResourceCapacity(type) ?? 0;
            OrdersWindow?.SetLoaded(
                IconOf(type, _stations.GetHighestGradeOfType(type)?.Grade ?? 1),
                count,
                capacity,
                type
            );
            if (_factories.IsResourceTypeAvailable(type))
            {
                inUse += count;
                usable += capacity;
            }
        }
        // Without usable places the division would give NaN or infinity, so the load is 0.
        float load = usable > 0 ? (float)inUse / usable : 0;
        bool warns = load >= _gameData.OrdersBasic.DefaultOrdersData.OrderStockLoadThresholdForWarning;
        OrdersWindow?.SetCurrentLoad(
            units,
            load,
            warns,
            Stock?.GetStoredResources().Sum(_factories.GetResourcePrice) ?? 0
        );
        OpenButton?.SetIsWarning(warns);
    }

    private void UpdateWindow()
    {
        if (OrdersWindow is not { } window)
            return;
        // It is 0 without a timestamp but can also be 0 with one, so a test that must tell the two
        // apart looks at the timestamp itself.
        long wait = SecondsTo(_nextManualOrdersTimestamp);
        // A completed order of the manager isn't offered for claiming: TickWait ends it through
        // ManagerOrderDone before it calls UpdateWindow.
        bool isCompleted = CurrentOrder is { State: OrderState.Completed } done && !IsManagers(done),
            isFilled = CurrentOrder is { State: OrderState.Accepted };
        window.EmptyCurrentOrder.Node.Active = CurrentOrder is null;
        window.CompletedManualOrder.Node.Active = isCompleted;
        window.CurrentManualOrder.Node.Active = isFilled;
        if (isCompleted)
            window.CompletedManualOrder.SetOrderValue(CurrentOrder!, IconOf(CurrentOrder!), PortraitOf(CurrentOrder!));
        if (isFilled)
            window.CurrentManualOrder.SetOrderValue(CurrentOrder!, IconOf(CurrentOrder!), PortraitOf(CurrentOrder!));
        // Has to follow the lines above, because it reads whether CompletedManualOrder is active.
        UpdateManagerBlock(window);
        window.EmptyQueueOrder.Node.Active = _orderQueue.Count == 0;
        for (int i = 0; i < window.QueueOrders.Count; i++)
        {
            var panel = window.QueueOrders[i];
            panel.Node.Active = i < _orderQueue.Count;
            if (i < _orderQueue.Count)
                panel.SetOrderValue(_orderQueue[i], IconOf(_orderQueue[i]), PortraitOf(_orderQueue[i]));
        }
        window.NewOrders.Node.Active = ManualOrderIsAvailable && !_isManualOrderTaken;
        window.CharacterPanel.Node.Active = !ManualOrderIsAvailable || _isManualOrderTaken;

        // decided before it is shown, so that the panel doesn't come and go twenty times a second
        bool isWaitShown =
            !_isEmpty && !ManualOrderIsAvailable && CurrentOrder is null && wait >= 1 && !_isManualOrderTaken;
        // The first case that fits wins: a reward to claim, an order under way with no wait
        // running, an empty stock, then the wait. If none fits, the texts stay as they are.
        if (isCompleted)
            window.CharacterPanel.SetOrderCompletedStateTexts();
        else if (CurrentOrder is { State: OrderState.Accepted or OrderState.Completed } && wait <= 0)
            window.CharacterPanel.SetOrderInProgressStateTexts();
        else if (_isEmpty)
            window.CharacterPanel.SetEmptyStateTexts();
        else if (ManualOrderIsAvailable ? wait >= 1 : wait > 0 || _nextManualOrdersTimestamp is not null)
        {
            window.CharacterPanel.SetOrderCooldownStateTexts();
            // Widens the first decision. With 12 seconds left and the manager's order being
            // loaded, that one was false because CurrentOrder is set, yet the wait is shown. It
            // also stays shown when the timestamp has passed but no offers have come.
            isWaitShown = !ManualOrderIsAvailable && !_isManualOrderTaken;
        }
        window.WaitNewOrders.Node.Active = isWaitShown;
    }

    private void UpdateManagerBlock(OrdersWindow window)
    {
        window.SetManagerOrderBlockVisible(_tutorial.IsTutorialFinished(TutorialStep.Managers));
        window.ManagerOrderLocked.Node.Active = _orderManager is { CanBeAutomated: false };
        window.ManagerOrderStatusPanel.Node.Active = _orderManager is { CanBeAutomated: true };
        if (_orderManager is not { CanBeAutomated: true })
            return;
        // His wait is shown while it runs and he has no order. If he has one while the player's
        // completed order is unclaimed, the panel asks for the claim; otherwise it tells whether
        // he is switched on.
        if (_managerOrder is null && !IsDue(_nextManagerOrderTimestamp))
            window.ManagerOrderStatusPanel.SetTimeInSeconds(SecondsTo(_nextManagerOrderTimestamp));
        else if (_managerOrder is not null && window.CompletedManualOrder.Node.Active)
            window.ManagerOrderStatusPanel.SetWaitsForClaim();
        else
            window.ManagerOrderStatusPanel.SetTurnedOn(_orderManager.IsAutomated);
    }

    /// <summary>
    /// The cases are ordered by urgency: a completed order, one in progress, offers, nothing in
    /// stock, the wait. If none fits, the button keeps its last state.
    /// </summary>
    private void UpdateOpenOrdersButtonState()
    {
        if (OpenButton is not { } button)
            return;
        if (CurrentOrder is { State: OrderState.Completed })
            button.SetState(OpenOrdersPanelButtonState.OrderCompleted);
        else if (CurrentOrder is { } order)
        {
            // The cast comes before the division, so 3 of 12 units give 0.25.
            button.SetPercentText((float)order.ResourceCollected / order.ResourceCount);
            button.SetState(OpenOrdersPanelButtonState.OrderInProgress);
        }
        else if (ManualOrderIsAvailable && !_isManualOrderTaken)
            button.SetState(OpenOrdersPanelButtonState.OrdersAvailable);
        else if (_isEmpty)
            button.SetState(OpenOrdersPanelButtonState.None);
        else if (!ManualOrderIsAvailable && _nextManualOrdersTimestamp is not null)
        {
            button.SetState(OpenOrdersPanelButtonState.OrdersCooldown);
            button.SetCooldownText(SecondsTo(_nextManualOrdersTimestamp));
        }
    }

    private Sprite? IconOf(IOrder order) => IconOf(order.ResourceType, order.ResourceGrade);

    private Sprite? IconOf(ResourceType type, int grade) =>
        _bundle.GetResourceDataHolder(type)?.GetData(grade)?.ResSprite;

    private Sprite? PortraitOf(IOrder order)
    {
        // Only a DefaultOrder has several portraits; the other types share key 1. An index of 0 is
        // raised to 1 and gives "manual1", while a VipOrder with index 3 gives "vip".
        var key = (order.Type, order.Type == OrderType.DefaultOrder ? Math.Max(1, order.PortraitIndex) : 1);
        if (_portraits.TryGetValue(key, out var known))
            return known;
        _portraitHolder ??= _bundle.GetItem<SpriteHolderbyId>("Sprites/OrderClientPortraitHolder");
        return _portraits[key] = _portraitHolder?.GetSprite(
            order.Type switch
            {
                OrderType.ManagerGeneratedOrder => "manager",
                OrderType.VipOrder => "vip",
                OrderType.GarageOrder => "garage",
                _ => "manual" + key.Item2.ToString(System.Globalization.CultureInfo.InvariantCulture),
            }
        );
    }
}
