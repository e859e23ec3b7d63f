/*
 * Defines what panels, generators and the storage may know of an order and do to it. Goods, type
 * and the good deal are read-only here, while the methods change progress, state and pay on the
 * shared object.
 */
namespace Game;

/// <summary>
/// The type decides which rewards an order carries, how RewardString words them and which buttons
/// accept it.
/// </summary>
public enum OrderType
{
    DefaultOrder,
    ManagerGeneratedOrder,
    VipOrder,
    GarageOrder,
}

/// <summary>
/// Created has to stay first: a new order doesn't set its state and so begins with the enum's zero
/// value.
/// </summary>
public enum OrderState
{
    Created,
    Accepted,
    Completed,
    RewardClaimed,
    Cancelled,
    Expired,
}

/// <summary>What one client wants, how much of it is loaded, and what he pays.</summary>
public interface IOrder
{
    OrderType Type { get; }
    OrderState State { get; }
    bool IsGoodDeal { get; }
    ResourceType ResourceType { get; }
    int ResourceGrade { get; }
    double SoftCurrencyReward { get; }
    double HardCurrencyReward { get; }

    /// <summary>Truck parts, for an order of the garage.</summary>
    int ManagerPointsReward { get; }
    string LootboxReward { get; }
    int ResourceCount { get; }
    int ResourceCollected { get; }
    string RewardString { get; }
    string RewardStringForNewOrderBlock { get; }
    bool IsDouble { get; }
    int PortraitIndex { get; }
    void DoubleSoftCurrencyReward();
    void RaiseSoftCurrencyReward(double reward);
    void DoubleManagerPointsReward();
    void CollectResource();
    void SetAccepted();
    void SetCancelled();
    void SetCompleted();
    void SetRewardClaimed();
    void SetExpired();
    OrderSnapshot GetSnapshot();
    void SetDouble();
    void SetPortraitIndex(int portraitIndex);
}
