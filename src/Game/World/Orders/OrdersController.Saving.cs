/*
 * Writes the orders into one snapshot and builds them up again from it. AcquireDatabase must run
 * first, since it creates the stored values that everything else uses. UpdateOrdersFromSnap then
 * restores the orders, settles the current one and sets the cooldowns, and only after that does
 * Save write anything. Restoring also has to make one object again of the manager's order, which
 * the snapshot may hold twice.
 */
using Engine;

namespace Game;

/// <summary>
/// Saves everything about the orders as one record. Times are kept as seconds that are left, so they stand still while
/// the game is closed.
/// </summary>
public sealed partial class OrdersController
{
    private DbValue<OrdersControllerSnapshot?> _ordersSnapshot = null!;
    private DbValue<GameTimestamp?> _orderWaitTime = null!;
    private DbValue<GameTimestamp?> _skipTimeout = null!;
    private DbValue<int> _completedOrders = null!;
    private DbValue<int> _garageOrdersCompleted = null!;
    private DbValue<bool> _isFirstTimer = null!;
    private bool _isRestored;

    public int GetCompletedOrders => _completedOrders.Value;
    /// <summary>
    /// Answers 0 even before AcquireDatabase has run.
    /// </summary>
    public int GetCompletedGarageOrders => _garageOrdersCompleted?.Value ?? 0;

    /// <summary>
    /// The strings are the names under which the values are stored. Keep them exactly as spelled:
    /// under a changed key, what players have saved would not be found.
    /// </summary>
    public void AcquireDatabase(IDataBase db)
    {
        _ordersSnapshot = new(db, "OrdersControllerSnapshot");
        _orderWaitTime = new(db, "OrderWaitTime");
        _completedOrders = new(db, "totalCopleteedOrders");
        _garageOrdersCompleted = new(db, "garageOrdersCompleted");
        _isFirstTimer = new(db, "IsFirstTimer");
        _skipTimeout = new(db, "warehouse.ordersTimerSkipTimeout");
        _orderGenerator.SetDbValue(new(db, "orders.orderGeneratorLastUsedResourceIndex", -1));
    }

    /// <summary>Not before the saved orders are read: there would be nothing in their place.</summary>
    public void Save()
    {
        // An early save would overwrite the stored orders with empty lists before they were read.
        if (IsSavingBlockedByTutorial || !_isRestored)
            return;
        _ordersSnapshot.Save(
            new()
            {
                ManualOrdersCooldownRemaining = Remaining(_nextManualOrdersTimestamp),
                WorkshopOrderCooldownRemaining = -1,
                ManagerOrderCooldownRemaining = Remaining(_nextManagerOrderTimestamp),
                IsManualOrdersAvailable = ManualOrderIsAvailable,
                ManualOrders = Array.ConvertAll(_manualOrders, static order => order.GetSnapshot()),
                ManagerOrder = _managerOrder?.GetSnapshot(),
                OrderQueue = [.. _orderQueue.Select(order => order.GetSnapshot())],
                CurrentOrder = CurrentOrder?.GetSnapshot(),
            }
        );
        _orderWaitTime.Save();

        // A time that has come is stored as -1. Restoring takes only values above 0 as a wait, so
        // -1 means "now" there.
        static float Remaining(GameTimestamp? time) => IsDue(time) ? -1 : SecondsTo(time);
    }

    /// <summary>Counters go on.</summary>
    public void Reset() => _ordersSnapshot.Reset();

    public void OnPrestigeChange() => Reset();

    public void FullReset()
    {
        _ordersSnapshot.Reset();
        _orderWaitTime.Reset();
        _completedOrders.Reset();
        _isFirstTimer.Reset();
    }

    /// <summary>
    /// The order of steps matters. Settling may finish, clear or accept the current order anew, so
    /// whether a manual order is taken is worked out afterwards. The cooldowns come last, so the
    /// saved ones win over any that were set on the way.
    /// </summary>
    private void UpdateOrdersFromSnap()
    {
        if (_ordersSnapshot.Value is { } saved)
        {
            RestoreOrders(saved);
            SettleCurrentOrder();
            _isManualOrderTaken =
                CurrentOrder is { State: < OrderState.RewardClaimed } current && !IsManagers(current)
                || _orderQueue.Exists(order => !IsManagers(order));
            // 90 saved seconds become a time 90 seconds from now, but not further away than the
            // present cooldown, so a shortened cooldown also holds for old saves. During a sudden
            // sale there is no wait.
            _nextManualOrdersTimestamp =
                saved.ManualOrdersCooldownRemaining > 0 && !_suddenSaleActive
                    ? InSeconds(saved.ManualOrdersCooldownRemaining).ClampFromNow((long)_ordersCooldown)
                    : GameTime.Now;
            // The wait goes on only if the manager is automated; otherwise his next order is due
            // now.
            _nextManagerOrderTimestamp =
                saved.ManagerOrderCooldownRemaining > 0 && _orderManager is { IsAutomated: true }
                    ? InSeconds(saved.ManagerOrderCooldownRemaining).ClampFromNow(_storageManager!.OrderCooldown)
                    : GameTime.Now;
        }
        // Set even when nothing was saved, or a new game could never make its first save.
        _isRestored = true;
    }

    private void RestoreOrders(OrdersControllerSnapshot saved)
    {
        // Restored gives null for an order that can't be used, and OfType drops those, so the
        // length checked next counts only sound orders.
        _manualOrders = [.. (saved.ManualOrders ?? []).Select(Restored).OfType<IOrder>()];
        if (_manualOrders.Length != _gameData.OrdersBasic.DefaultOrdersData.ManualOrderCount)
            _manualOrders = []; // there is a tab for each: better new clients than a gap
        ManualOrderIsAvailable = saved.IsManualOrdersAvailable && _manualOrders.Length > 0;
        // If no portrait is above 1, the clients are numbered anew: 1, 1, 1 becomes 1, 2, 3. A
        // single index of 2 or more leaves them all as saved.
        if (Array.TrueForAll(_manualOrders, static order => order.PortraitIndex < 2))
        {
            for (int i = 0; i < _manualOrders.Length; i++)
                _manualOrders[i].SetPortraitIndex(i + 1);
        }
        // Adds to the queue without emptying it, so it has to be empty before restoring.
        _orderQueue.AddRange((saved.OrderQueue ?? []).Select(Restored).OfType<IOrder>());
        CurrentOrder = Restored(saved.CurrentOrder);

        // his order lies in two places of the record, but there is only one
        bool isQueued = _orderQueue.Exists(IsManagers);
        // The queued object is preferred over the separate copy, so that the queue and
        // _managerOrder mean the same order and progress on one shows in the other.
        _managerOrder = _orderQueue.Find(IsManagers) ?? Restored(saved.ManagerOrder);
        if (_managerOrder is null)
            return;
        // Puts the manager's order in its one place. If the current order is his, it is replaced
        // by the shared object. If another's is being filled and his isn't queued, his joins the
        // queue. If nothing is current or queued, his becomes the current one.
        if (CurrentOrder is { } current && IsManagers(current))
            CurrentOrder = _managerOrder;
        else if (CurrentOrder is not null && !isQueued)
            _orderQueue.Add(_managerOrder);
        else if (CurrentOrder is null && _orderQueue.Count == 0)
            CurrentOrder = _managerOrder;
    }

    /// <summary>A game that was left between two steps goes on with the next one.</summary>
    private void SettleCurrentOrder()
    {
        if (CurrentOrder is not { } order)
            return;
        // All units are there, but the state lags behind, so accepting is done again. This comes
        // first and holds for manual and manager's orders alike.
        if (
            order.ResourceCollected == order.ResourceCount
            && order.State is (OrderState.Created or OrderState.Accepted)
        )
            order.SetAccepted();
        else if (IsManagers(order))
        {
            // The reward was already claimed, so only the closing step is left.
            if (order.State == OrderState.RewardClaimed)
                ManagerOrderDone();
        }
        else if (order.State == OrderState.RewardClaimed)
            ManualOrderDone();
        else if (order.State == OrderState.Created)
        {
            // The place is freed first, so that the order doesn't find itself in the way when it
            // is accepted like a new one.
            CurrentOrder = null;
            AcceptManualOrder(order, false);
        }
    }

    /// <summary>None when nobody knows any more what was ordered. A client who only has to pay still does.</summary>
    private BaseOrder? Restored(OrderSnapshot? snapshot)
    {
        if (snapshot is null)
            return null;
        // The enums are checked because a stored number may match no known value. The count must
        // be above 0, since the progress panel divides by it. A completed order may name a
        // resource that no longer exists, because nothing of it has to be loaded any more.
        bool isSound =
            Enum.IsDefined(snapshot.OrderType)
            && Enum.IsDefined(snapshot.OrderState)
            && snapshot.ResourceCount > 0
            && snapshot.ResourceCollected >= 0
            && double.IsFinite(snapshot.SoftCurrencyReward)
            && (
                snapshot.OrderState == OrderState.Completed
                || _resources.GetResourceData(snapshot.ResourceType, snapshot.ResourceGrade) is not null
            );
        if (isSound)
            return new(snapshot);
        Log.Warning(
            $"Dropped a saved order of {snapshot.ResourceCount} x {snapshot.ResourceType}, grade {snapshot.ResourceGrade}"
        );
        return null;
    }
}
