namespace Game;

/// <summary>Clients who buy from the order stock.</summary>
public sealed class OrdersController : IGetControllers, IGameDataConsumer, IDatabaseUser, IInit, ISavable, IFullReset, IUpdateSubscriber, IResourceUnlockedListener, IOnPrestigeChange, ITutorialControl, ITutorialBlockSave,
    IOrdersController
{
    public event Action<IOrder> OrderFinished { add { } remove { } }
    public Type ContainerType => typeof(OrdersDataContainer);
    public IOrder? CurrentOrder => null;
    public bool ManualOrderIsAvailable => false;
    public OrdersWindow? OrdersWindow => null;
    public int GetCompletedOrders => 0;
    public int GetCompletedGarageOrders => 0;

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }
    public void Init() { }
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }

    public void OnResourceUnlocked(ResourceData resourceData) { }
    public void OnPrestigeChange() { }
    public void OnTutorialStarted(TutorialStep stepState) { }
    public void OnTutorialEnded(TutorialStep stepState) { }
    public bool IsSavingBlockedByTutorial { private get; set; }
    public void CheckOrders(ResourceType resourceType, int count) { }
    public void ActivateOrdersPanel() { }
    public double GetEstimatedCostByType(ResourceType resourceType) => 0;
    public void SubmitResource(Resource resource) { }
    public void ClaimManualOrderReward() { }
    public void PrepareForFullOrderStockTutorial() { }
    public void EnableSuddenSale(bool enable) { }
    public void CallTutorialOrderTruck() { }
    public bool CanOpenOrdersWindow() => false;
}
