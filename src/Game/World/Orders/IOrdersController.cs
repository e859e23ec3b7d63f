namespace Game;

/// <summary>Clients who buy from the order stock.</summary>
public interface IOrdersController
{
    /// <summary>The reward of an order that the player had accepted was claimed.</summary>
    event Action<IOrder> OrderFinished;
    IOrder? CurrentOrder { get; }
    bool ManualOrderIsAvailable { get; }
    void CheckOrders(ResourceType resourceType, int count);
    void ActivateOrdersPanel();

    /// <summary>A lesson points at one of the offers, so this has to happen before it starts.</summary>
    void RenewOutdatedOffers();
    OrdersWindow? OrdersWindow { get; }
    int GetCompletedOrders { get; }
    int GetCompletedGarageOrders { get; }
    double GetEstimatedCostByType(ResourceType resourceType);
    void SubmitResource(Resource? resource);
    void ClaimManualOrderReward();
    void PrepareForFullOrderStockTutorial();
    void EnableSuddenSale(bool enable);
    void CallTutorialOrderTruck();
    bool CanOpenOrdersWindow();
}
