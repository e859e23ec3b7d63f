/*
 * Runs the trade with clients: makes offers, loads the accepted order from the stock and pays for
 * it. Init sets up managers, truck and window, then subscribes TickWait, which loads a unit,
 * places the manager's order, makes offers when the wait is over and refreshes the views. An
 * accepted order becomes CurrentOrder or waits in _orderQueue. ManualOrderDone and
 * ManagerOrderDone end an order: they clear it, set the next wait and move up the queue.
 * GetControllers creates the generator that AcquireGameData fills, so it comes first, and both
 * come before Init.
 */
using Engine;

namespace Game;

/// <summary>
/// Clients who buy from the order stock. They offer orders together; the player accepts one, a truck comes for it and
/// is loaded unit by unit, and the client pays. The storage's manager places orders of his own in between.
/// </summary>
public sealed partial class OrdersController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        IResourceUnlockedListener,
        IOnPrestigeChange,
        ITutorialControl,
        ITutorialBlockSave,
        IOrdersController
{
    private const float TickPeriod = 0.05f;
    private const float LeastCooldown = 0.1f;
    private const double Reaction = 0.4; // seconds in which nobody sees that the next order has moved up
    private const int SkipTimeout = 30;
    private const string OrderHolder = "Order/OrderHolder";
    /// <summary>
    /// Accepted orders behind CurrentOrder, first come first served. OnResourceUnlocked can
    /// complete one while it waits here.
    /// </summary>
    private readonly List<IOrder> _orderQueue = [];
    /// <summary>
    /// The offers on the table. Empty once one of them is accepted, though ManualOrderIsAvailable
    /// stays true until that order is done.
    /// </summary>
    private IOrder[] _manualOrders = [];
    /// <summary>
    /// The manager's open order, whether it is CurrentOrder or still in _orderQueue. While it is
    /// set, TickWait places no other.
    /// </summary>
    private IOrder? _managerOrder;
    /// <summary>
    /// True from acceptance to ManualOrderDone, which keeps the player from taking a second order.
    /// Offers can be chosen while ManualOrderIsAvailable is true and this is false.
    /// </summary>
    private bool _isManualOrderTaken;
    /// <summary>
    /// Written by RefreshStock. Starting as true keeps TickWait from placing an order before the
    /// stock was first counted.
    /// </summary>
    private bool _isEmpty = true;
    private bool _suddenSaleActive;
    private bool _tryShowResourceUpgradePopup;
    private double _movedUpAt;
    private float _ordersCooldown;
    private GameTimestamp? _nextManualOrdersTimestamp; // none: due now
    private GameTimestamp? _nextManagerOrderTimestamp; // none: due now

    private OrderGenerator _orderGenerator = null!;
    private OrderViewHolder? _orderHolder;
    private IStorageManager? _storageManager;
    /// <summary>
    /// The same object as _storageManager, or null if that one can't automate. So where this isn't
    /// null, _storageManager isn't either.
    /// </summary>
    private IAutomatingManager? _orderManager;
    private ISalesManager? _timeManager;
    private OrdersDataContainer _gameData = new();

    private ISoftCurrency _softCurrency = null!;
    private IStorageController _storages = null!;
    private IStationController _stations = null!;
    private IResourceController _resources = null!;
    private IFactoryController _factories = null!;
    private ITutorialController _tutorial = null!;
    private IHardCurrency _hardCurrency = null!;
    private IManagerPointCurrency _managerPoints = null!;
    private ITruckPartsResourceCurrency _truckParts = null!;
    private ILootboxes _lootboxes = null!;
    private IStorageManagers _storageManagers = null!;
    private ISalesManagers _salesManagers = null!;
    private IManagerController _managers = null!;
    private IPrestige _prestige = null!;
    private IVipClub _vipClub = null!;
    private IGarageController _garage = null!;
    private IAnalyticsController _analytics = null!;
    private IBundleController _bundle = null!;
    private IUpdateSubscription? _updates;

    public event Action<IOrder>? OrderFinished;

    public Type ContainerType => typeof(OrdersDataContainer);
    public IOrder? CurrentOrder { get; private set; }
    public bool ManualOrderIsAvailable { get; private set; }
    public bool IsSavingBlockedByTutorial { private get; set; }

    private BaseStorage? Stock => _storages.OrderStock;

    public void GetControllers(IGetController getHolder)
    {
        _softCurrency = getHolder.Require<ISoftCurrency>();
        _storages = getHolder.Require<IStorageController>();
        _stations = getHolder.Require<IStationController>();
        _resources = getHolder.Require<IResourceController>();
        _factories = getHolder.Require<IFactoryController>();
        _tutorial = getHolder.Require<ITutorialController>();
        _hardCurrency = getHolder.Require<IHardCurrency>();
        _managerPoints = getHolder.Require<IManagerPointCurrency>();
        _truckParts = getHolder.Require<ITruckPartsResourceCurrency>();
        _lootboxes = getHolder.Require<ILootboxes>();
        _storageManagers = getHolder.Require<IStorageManagers>();
        _salesManagers = getHolder.Require<ISalesManagers>();
        _managers = getHolder.Require<IManagerController>();
        _prestige = getHolder.Require<IPrestige>();
        _vipClub = getHolder.Require<IVipClub>();
        _garage = getHolder.Require<IGarageController>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _bundle = getHolder.Require<IBundleController>();
        _orderGenerator = new(getHolder);
        FindViews();
    }

    /// <summary>
    /// A container of another type than ContainerType fails the cast. The cooldown set here lacks
    /// the time manager's bonus, which Init adds through UpdateCooldown.
    /// </summary>
    public void AcquireGameData(IPartialGameDataContainer container)
    {
        _gameData = (OrdersDataContainer)container;
        _orderGenerator.SetGameData(_gameData);
        _ordersCooldown = _gameData.OrdersBasic.OrderTimersData.NewOrderCooldown;
    }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _updates = subscriptionObject;

    public void Init()
    {
        _storageManager = _storageManagers.StorageManager;
        _orderManager = _storageManager as IAutomatingManager;
        _timeManager = _salesManagers.GetActiveSalesManager(SaleManagerType.Time);
        // Switching on starts a full wait, so his first order doesn't come at once. Switching off
        // leaves null, which IsDue reads as due; TickWait therefore asks for IsAutomated as well.
        _orderManager?.AddOnAutomationStateChangeCallback(isAutomated =>
            _nextManagerOrderTimestamp = isAutomated ? InSeconds(_storageManager!.OrderCooldown) : null
        );
        // Unlike above, a wait that is already running is kept and only a missing one is started,
        // so a change halfway through doesn't set it back.
        _storageManager?.AddOnManagerAnyStateChangeCallback(() =>
            _nextManagerOrderTimestamp = _orderManager is { IsAutomated: true }
                ? _nextManagerOrderTimestamp ?? InSeconds(_storageManager.OrderCooldown)
                : null
        );
        _timeManager?.AddOnManagerAnyStateChangeCallback(UpdateCooldown);
        UpdateCooldown();
        _prestige.PrestigePurchased += _ => ClaimManualOrderReward();
        ListenToStock();
        _orderHolder = _bundle.GetItem<Template<OrderViewHolder>>(OrderHolder)?.Make();
        _orderHolder?.Init(_prestige.CurrentPrestige);
        UpdateOrdersFromSnap();
        // This order was accepted before, so its truck stands there at once instead of arriving. A
        // completed one needs no truck.
        if (CurrentOrder is { State: OrderState.Accepted } order && _orderHolder is not null)
        {
            _orderHolder.Client = order.PortraitIndex;
            _orderHolder.SetIdle();
        }
        BindWindow();
        if (!_isFirstTimer.Value)
            TickWait();
        OpenButton?.Enable(CanOpenOrdersWindow());
        _updates?.Every(TickPeriod, TickWait);
        UpdateOpenOrdersButtonState();
    }

    public bool CanOpenOrdersWindow() =>
        _prestige.CurrentPrestige switch
        {
            1 => _tutorial.IsTutorialFinished(TutorialStep.Stock),
            2 => _tutorial.IsTutorialFinished(TutorialStep.Derbygate),
            _ => true,
        };

    public double GetEstimatedCostByType(ResourceType resourceType) =>
        _storages.GetEstimatedCostByType(_storages.OrderStockId, resourceType);

    /// <summary>One unit for the current order. What it doesn't ask for isn't loaded.</summary>
    public void SubmitResource(Resource? resource)
    {
        // Type and grade must both match. A unit that doesn't is ignored, and the caller isn't
        // told.
        if (
            resource is null
            || CurrentOrder is not { } order
            || resource.ResourceType != order.ResourceType
            || resource.Grade != order.ResourceGrade
        )
            return;
        order.CollectResource();
        OrdersWindow?.CurrentManualOrder.SetDeliveredProductsCount(order.ResourceCollected, order.ResourceCount);
        _orderHolder?.LoadResources(resource);
        // Read after CollectResource, which may have completed the order, and after LoadResources,
        // so that the last unit is on board before the truck leaves.
        if (order.State == OrderState.Completed)
            _orderHolder?.Depart();
    }

    public void ClaimManualOrderReward()
    {
        // Called by the button, by the tick before a prestige move and by the purchase itself, so
        // it has to do nothing when there is nothing to claim. The manager's orders are paid in
        // ManagerOrderDone.
        if (CurrentOrder is not { State: OrderState.Completed } order || IsManagers(order))
            return;
        order.SetRewardClaimed();
        Log.Guard(PayFor, order); // only now: whatever fails there, nothing is paid twice
        Save();
        ManualOrderDone();
        // From here on only the local order will do: ManualOrderDone has cleared CurrentOrder or
        // put the next one there.
        _completedOrders.Save(_completedOrders.Value + 1);
        OrderFinished.Tell(order);
        UpdateWindow();
        _analytics.OnOrderCompleted(
            order.Type switch
            {
                OrderType.GarageOrder => "garage",
                OrderType.VipOrder => "vip",
                _ => "simple",
            }
        );
    }

    /// <summary>Whoever waited is sent home, and new clients come at once.</summary>
    public void PrepareForFullOrderStockTutorial()
    {
        if (SecondsTo(_nextManualOrdersTimestamp) > 0)
            _nextManualOrdersTimestamp = null;
        if (_orderQueue.Contains(_managerOrder!))
            _managerOrder = null;
        // A player's order in the queue is the one he took, and the Clear below drops it. Without
        // this reset _isManualOrderTaken would stay true and TickWait would make no new offers. If
        // his order is the current one, it goes on and the flags stay.
        if (_orderQueue.Exists(order => !IsManagers(order)))
        {
            ManualOrderIsAvailable = false;
            _isManualOrderTaken = false;
        }
        _orderQueue.Clear();
        UpdateWindow();
    }

    /// <summary>Starts or ends a sale; while it runs, new clients come without a wait.</summary>
    public void EnableSuddenSale(bool enable)
    {
        // ManualOrderDone reads the flag when it sets the next wait, so ending the sale changes
        // nothing for clients who are already here.
        _suddenSaleActive = enable;
        if (enable)
        {
            _nextManualOrdersTimestamp = null;
            TickWait();
        }
        Log.Notice($"ENABLE SUDDEN SALE {enable}");
    }

    /// <summary>
    /// What the storage had of the old kind is sold, and whoever ordered it gets along with what he has.
    /// </summary>
    public void OnResourceUnlocked(ResourceData resourceData)
    {
        if (resourceData.Grade <= 1 || !_factories.IsFactoryPurchased(resourceData) || Stock is not { } stock)
            return; // also told of what can merely be bought
        // When grade 3 is unlocked, grade 2 is the old one. Grade 1 has none before it and was
        // turned away above.
        if (_resources.GetResourceData(resourceData.ResourceType, resourceData.Grade - 1) is not { } old)
            return;
        double sum = 0;
        foreach (var unit in stock.UpdatePalletResource(old, resourceData))
            sum += _factories.GetResourcePrice(unit);
        Pay(sum);
        _isStockStale = true;
        GradePopup?.SetInfoText(old.ResId, sum);
        _tryShowResourceUpgradePopup = stock.IsPurchased; // nobody hears news of a storage he doesn't have

        // CancelOrders may start a wait. OfferOrders lifts it if it gets new offers; if not, the
        // wait runs.
        if (ManualOrderIsAvailable && !_isManualOrderTaken)
            CancelOrders();
        OfferOrders();
        // The old grade has been replaced in the stock, so the order is completed with what was
        // loaded instead of waiting for more.
        if (CurrentOrder is { State: OrderState.Accepted } current && Wants(current))
        {
            current.SetCompleted();
            _orderHolder?.Depart();
        }
        // Queued orders are completed where they stand and keep their turn. MakeCurrent then calls
        // no truck for them, and they are settled like others that are completed.
        var settled = _orderQueue.FindAll(Wants);
        settled.ForEach(order => order.SetCompleted());
        if (settled.Count > 0)
            SendAwayIdleTruck();

        bool Wants(IOrder order) => order.ResourceType == old.ResourceType && order.ResourceGrade == old.Grade;
    }

    public void OnTutorialStarted(TutorialStep stepState)
    {
        // In prestige 2 CanOpenOrdersWindow waits for this step to be finished, but the button is
        // already needed when it starts.
        if (stepState == TutorialStep.Derbygate)
            OpenButton?.Enable(true);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        OpenButton?.Enable(CanOpenOrdersWindow());
        OrdersWindow?.ManagerOrderLocked.SetPortrait(_tutorial.IsTutorialFinished(TutorialStep.Managers));
        // The step that just ended counts as finished, whether or not the tutorial already reports
        // it so.
        if (CurrentOrder is { } order)
            OrdersWindow?.CurrentManualOrder.SetCancelOrderButtonActive(
                stepState == LessonOf(order) || CanCancel(order)
            );
    }

    // others may tell and ask, but nothing follows from it
    public void CheckOrders(ResourceType resourceType, int count) { }

    public void CallTutorialOrderTruck() { }

    private static bool IsManagers(IOrder order) => order.Type == OrderType.ManagerGeneratedOrder;

    private static GameTimestamp InSeconds(float seconds) => GameTime.Now.AddSeconds(seconds);

    private static bool IsDue(GameTimestamp? time) => time is null || GameTime.TicksUntil(time) <= 0;

    /// <summary>Whole ones; 0 without a time, below it when the time has passed.</summary>
    private static long SecondsTo(GameTimestamp? time) => time is null ? 0 : GameTime.SecondsUntil(time);

    /// <summary>
    /// The manager's orders have no case here, as ManagerOrderDone pays them. For a GarageOrder,
    /// ManagerPointsReward is paid out as truck parts; a VipOrder opens a lootbox instead of
    /// calling Pay.
    /// </summary>
    private void PayFor(IOrder order)
    {
        switch (order.Type)
        {
            case OrderType.DefaultOrder:
                Pay(order.SoftCurrencyReward);
                _managerPoints.AddManagerPointCurrency(
                    "warehouse",
                    "reward",
                    "reward",
                    order.ManagerPointsReward,
                    "free"
                );
                break;
            case OrderType.GarageOrder:
                _garageOrdersCompleted.Save(_garageOrdersCompleted.Value + 1);
                Pay(order.SoftCurrencyReward);
                _truckParts.AddTruckPartsCurrency("garage", "reward", "reward", order.ManagerPointsReward, "free");
                break;
            case OrderType.VipOrder:
                _analytics.OnLootboxAction("warehouse", "vip-order", "vip-order", _lootboxes.FreelootboxID, "adv", 1);
                _lootboxes.Open(_lootboxes.FreelootboxID, LootboxActionBy.free);
                break;
        }
        if (order.SoftCurrencyReward > 0)
        {
            ViewHolder.GetView<RewardEffectContainer>()?.SimpleMoneyEffect(CurrencyTypes.Soft);
            AudioController.CallTrigger("Reward");
        }
    }

    /// <summary>A damaged number must never reach the wallet.</summary>
    private void Pay(double reward)
    {
        // NaN, infinity and negative numbers are logged and not paid. 0 passes silently, as when
        // an unlocked grade found nothing to sell.
        if (double.IsFinite(reward) && reward > 0)
            _softCurrency.AddSoft(reward);
        else if (reward != 0)
            Log.Error($"An order's reward of {reward} is not paid");
    }

    private static TutorialStep LessonOf(IOrder order) =>
        order.Type == OrderType.GarageOrder ? TutorialStep.GarageOrderReward : TutorialStep.Reward;

    /// <summary>
    /// A finished GarageOrderReward frees all orders; a finished Reward frees those that aren't
    /// garage orders.
    /// </summary>
    private bool CanCancel(IOrder order) =>
        _tutorial.IsTutorialFinished(LessonOf(order)) || _tutorial.IsTutorialFinished(TutorialStep.GarageOrderReward);

    /// <summary>
    /// The bonus is cut to whole seconds and can't push the wait below 0: a cooldown of 60 with a
    /// bonus of 15.7 gives 45, with 80 it gives 0. A wait already running keeps its end.
    /// </summary>
    private void UpdateCooldown() =>
        _ordersCooldown = Math.Max(
            0,
            _gameData.OrdersBasic.OrderTimersData.NewOrderCooldown - (int)(_timeManager?.Modifier ?? 0)
        );

    /// <summary>Twenty times a second.</summary>
    private void TickWait()
    {
        // Loading comes first, so that an order completed by this unit is counted, settled and
        // shown in the same tick.
        LoadUnit();
        if (
            !_isEmpty // a moment ago: the first goods in an empty storage are the player's
            && _managerOrder is null
            && _orderManager is { IsAutomated: true }
            && IsDue(_nextManagerOrderTimestamp)
            && Stock is { } stock
            && _tutorial.IsOrderTutorialFinished()
        )
            PlaceManagerOrder(stock);
        // Brings _isEmpty up to date for the offers below. Goods reaching an empty storage can
        // bring offers in this tick, but a manager's order in the next at the earliest.
        RefreshStock();
        if (!_isEmpty && !ManualOrderIsAvailable)
        {
            if (!_isManualOrderTaken && IsDue(_nextManualOrdersTimestamp))
                OfferOrders();
            else if (!IsDue(_nextManualOrdersTimestamp))
                OrdersWindow?.WaitNewOrders.SetTimeInSeconds(SecondsTo(_nextManualOrdersTimestamp), _ordersCooldown);
        }
        // When no offer is left uncancelled, the next wait starts. The length matters: TrueForAll
        // is true for an empty array, and after an acceptance the array is empty while
        // ManualOrderIsAvailable is still true, so the order just taken would be ended here.
        if (
            ManualOrderIsAvailable
            && _manualOrders.Length > 0
            && Array.TrueForAll(_manualOrders, static order => order.State == OrderState.Cancelled)
        )
            ManualOrderDone();
        // Nobody has to claim the manager's orders; the tick settles one as soon as it is both
        // current and completed.
        if (CurrentOrder is { State: OrderState.Completed } done && IsManagers(done))
            ManagerOrderDone();
        if (_prestige.IsNextPrestigePending)
            ClaimManualOrderReward(); // the move forgets all orders, but this one is earned
        Stock?.View.SetCompletedOrderIconActive(
            CurrentOrder is { State: OrderState.Completed } paid && !IsManagers(paid)
        );
        UpdateWindow();
        UpdateOpenOrdersButtonState();
        // The flag stays set until no panel is open and no tutorial runs, so the news is delayed,
        // not lost.
        if (!_tryShowResourceUpgradePopup || ViewHolder.CurrentPanel is not null || _tutorial.IsTutorialInProgress)
            return;
        _tryShowResourceUpgradePopup = false;
        GradePopup?.Activate();
    }

    /// <summary>
    /// One unit per call, so at most twenty a second from the timer. Without an _orderHolder there
    /// is no arriving truck to wait for, and loading goes on.
    /// </summary>
    private void LoadUnit()
    {
        if (
            CurrentOrder is not { State: OrderState.Accepted } order
            || _orderHolder is { IsTruckArriving: true }
            || Stock is not { } stock
        )
            return;
        if (
            _resources.GetResourceData(order.ResourceType, order.ResourceGrade) is not { } good
            || !stock.HasResource(good)
        )
            return;
        if (stock.TryTake(stock.GetNextResourceView(good), out var unit))
            SubmitResource(unit);
    }

    /// <summary>
    /// Runs when the window opens outside a tutorial. One sold-out offer replaces them all;
    /// otherwise only those that pay too little get a new reward.
    /// </summary>
    public void RenewOutdatedOffers()
    {
        if (!ManualOrderIsAvailable || _isManualOrderTaken || Stock is not { } stock)
            return;
        // An offer for 10 units counts as sold with 4 left, since 8 < 10, if some other type has
        // at least 5. With 5 left it stays.
        if (Array.Exists(_manualOrders, order => IsSold(order, stock)))
            OfferOrders();
        else
            RaiseOffers(Array.FindAll(_manualOrders, _orderGenerator.PaysTooLittle));
    }

    /// <summary>Not even half of it is left, while there is enough of something else.</summary>
    private static bool IsSold(IOrder order, BaseStorage stock) =>
        2 * stock.ResourceCount(order.ResourceType) < order.ResourceCount
        && Array.Exists(Types, type => 2 * stock.ResourceCount(type) >= order.ResourceCount);

    private void RaiseOffers(IOrder[] orders)
    {
        if (orders.Length == 0)
            return;
        foreach (var order in orders)
            order.RaiseSoftCurrencyReward(_orderGenerator.DrawSoftReward(order));
        ShowOffers();
        Save();
    }

    private void OfferOrders()
    {
        _orderGenerator.SetCanGenerateVip(_tutorial.IsTutorialFinished(TutorialStep.Managers));
        var orders = _orderGenerator.GenerateManualOrders();
        // Nothing has changed yet, so a wait that is over stays over and the next tick tries
        // again.
        if (orders.Length == 0)
            return;
        _manualOrders = orders;
        if (!IsDue(_nextManualOrdersTimestamp))
            _nextManualOrdersTimestamp = null; // a finer good brought them early
        ShowOffers();
        ManualOrderIsAvailable = true;
        Save();
    }

    private void AcceptManualOrder(IOrder? order, bool isDouble)
    {
        // The order is null when nothing is selected. A second click finds the first order no
        // longer open or _isManualOrderTaken set, so rewards aren't doubled twice.
        if (order is not { State: OrderState.Created } || _isManualOrderTaken)
            return;
        _isManualOrderTaken = true;
        order.SetAccepted();
        if (isDouble)
        {
            order.DoubleSoftCurrencyReward();
            order.DoubleManagerPointsReward();
            order.SetDouble();
        }
        // Behind another order it waits its turn, and TryDequeueOrder calls its truck later.
        if (CurrentOrder is not null)
            _orderQueue.Add(order);
        else
            MakeCurrent(order, fast: _tutorial.CurrentStepType is TutorialStep.Order or TutorialStep.Derbygate);
        _manualOrders = [];
        Save();
    }

    private void MakeCurrent(IOrder order, bool fast)
    {
        CurrentOrder = order;
        ShowCurrentOrder(order);
        if (order.State == OrderState.Accepted)
            CallTruck(order, fast); // a finer kind may have completed it while it waited
    }

    private void CallTruck(IOrder order, bool fast)
    {
        if (_orderHolder is null)
            return;
        _orderHolder.Client = order.PortraitIndex;
        _orderHolder.Arrive(fast);
    }

    /// <summary>All clients are sent home.</summary>
    private void CancelOrders()
    {
        foreach (var order in _manualOrders)
            order.SetCancelled();
        ManualOrderDone();
    }

    /// <summary>The next clients are on their way.</summary>
    private void ManualOrderDone()
    {
        // Null means due now. With a cooldown of 45 the next clients come in 45 seconds; during a
        // sale, or at 0.1 and below, they come with the next tick that finds goods.
        _nextManualOrdersTimestamp =
            _suddenSaleActive || _ordersCooldown <= LeastCooldown ? null : InSeconds(_ordersCooldown);
        ManualOrderIsAvailable = false;
        _isManualOrderTaken = false;
        _manualOrders = [];
        // The manager's order may be the current one while the player's was queued or only
        // offered; it must go on.
        if (CurrentOrder is { } current && !IsManagers(current))
            CurrentOrder = null;
        TryDequeueOrder();
        Save();
    }

    private void TryDequeueOrder()
    {
        if (CurrentOrder is not null || _orderQueue.Count == 0)
            return;
        var next = _orderQueue[0];
        _orderQueue.RemoveAt(0);
        _movedUpAt = Clock.RealNow;
        MakeCurrent(next, fast: false);
    }

    /// <summary>What is on board is gone.</summary>
    private void CancelCurrentOrder()
    {
        // A completed order can't be cancelled, only settled.
        if (CurrentOrder is not { State: OrderState.Accepted } order)
            return;
        if (Input.IsRepeated || Clock.RealNow - _movedUpAt < Reaction)
            return; // that click was meant for the order before it
        // Has to come before the Done methods: they may move up the next order, whose truck would
        // otherwise be sent away.
        _orderHolder?.Depart();
        if (IsManagers(order))
            ManagerOrderDone();
        else
            ManualOrderDone();
        TryDequeueOrder();
    }

    private void CancelQueuedOrder(int index)
    {
        if (index >= _orderQueue.Count)
            return;
        var order = _orderQueue[index];
        // ManagerOrderDone pays by state, so even a completed order of the manager must be marked
        // as cancelled before that call.
        order.SetCancelled();
        // Removed before the Done methods run, because they may take the first order of the queue.
        _orderQueue.RemoveAt(index);
        if (IsManagers(order))
            ManagerOrderDone();
        else
            ManualOrderDone();
        SendAwayIdleTruck();
    }

    /// <summary>It may have come for an order that still waited behind another one.</summary>
    private void SendAwayIdleTruck()
    {
        if (CurrentOrder is not { State: OrderState.Accepted })
            _orderHolder?.Depart();
    }

    /// <summary>A price of 0: it was paid for with a video.</summary>
    private void SkipWait(int price)
    {
        if (ManualOrderIsAvailable || _isManualOrderTaken || IsDue(_nextManualOrdersTimestamp))
            return; // there is no wait to pay for
        if (price > 0 && !_hardCurrency.TrySpendHard("warehouse", "speedup", "order", price))
            return;
        // The next tick finds it due and makes the offers, if there are goods in stock. When the
        // spending above fails, the wait stays as it was.
        _nextManualOrdersTimestamp = GameTime.Now;
        Save(); // with what was paid
    }

    private void PlaceManagerOrder(BaseStorage stock)
    {
        var generator = new ManagerOrderGenerator(_gameData, stock, _stations, _storages, _garage, _storageManager!);
        // Without an order the timestamp stays due, so the next tick asks again.
        if (generator.GetManagerOrder() is not { } order)
            return;
        _managerOrder = order;
        order.SetAccepted();
        // He joins the queue whenever somebody waits there, so nobody is overtaken.
        if (_orderQueue.Count > 0 || CurrentOrder is { State: not OrderState.RewardClaimed })
            _orderQueue.Add(order);
        else
        {
            // Not through MakeCurrent, which would call the truck as well; the call below serves
            // both cases.
            CurrentOrder = order;
            ShowCurrentOrder(order);
        }
        CallTruck(order, fast: false);
        Save();
    }

    private void ManagerOrderDone()
    {
        // Only a completed order pays. A cancelled one just makes way for the next wait.
        if (_managerOrder is { State: OrderState.Completed } done)
        {
            Pay(done.SoftCurrencyReward);
            _completedOrders.Save(_completedOrders.Value + 1);
            _analytics.OnOrderCompleted("manager");
        }
        // The wait runs from the end of an order, not from its start.
        _nextManagerOrderTimestamp = _orderManager is { IsAutomated: true }
            ? InSeconds(_storageManager!.OrderCooldown)
            : null;
        _managerOrder = null;
        // If his order was cancelled in the queue, the player's current one stays in place.
        if (CurrentOrder is { } current && IsManagers(current))
            CurrentOrder = null;
        TryDequeueOrder();
        Save();
    }
}
