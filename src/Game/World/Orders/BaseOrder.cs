/*
 * Holds one order from offer to claimed reward, for clients, the manager and the garage alike.
 * Each public constructor fixes the type, the goods and the kind of pay, and hands the common part
 * to the private constructor. After that the goods stay the same, while state, loaded units,
 * rewards, the double mark and the portrait can still change. The state setters don't look at the
 * state before, so the caller has to keep their order. GetSnapshot and the snapshot constructor
 * are a pair that saves an order and brings it back.
 */
using System.Globalization;

namespace Game;

/// <summary>The one kind of order that there is. Whoever holds it sees every change of it.</summary>
public class BaseOrder : IOrder
{
    /// <summary>An order of a client who came by himself.</summary>
    public BaseOrder(
        int resourceCount,
        ResourceType resourceType,
        int resourceGrade,
        double softCurrencyReward,
        int managerPointsReward,
        bool isGoodDeal,
        bool isDouble,
        int portraitIndex
    )
        : this(OrderType.DefaultOrder, resourceCount, resourceType, resourceGrade)
    {
        SoftCurrencyReward = softCurrencyReward;
        ManagerPointsReward = managerPointsReward;
        IsGoodDeal = isGoodDeal;
        IsDouble = isDouble;
        PortraitIndex = portraitIndex;
    }

    /// <summary>An order of the storage's manager.</summary>
    public BaseOrder(int resourceCount, ResourceType resourceType, int resourceGrade, double softCurrencyReward)
        : this(OrderType.ManagerGeneratedOrder, resourceCount, resourceType, resourceGrade) =>
        SoftCurrencyReward = softCurrencyReward;

    /// <summary>Paid with a box.</summary>
    public BaseOrder(int resourceCount, ResourceType resourceType, int resourceGrade, string lootboxReward)
        : this(OrderType.VipOrder, resourceCount, resourceType, resourceGrade) => LootboxReward = lootboxReward;

    /// <summary>An order of the garage, which also pays in truck parts.</summary>
    public BaseOrder(
        int resourceCount,
        ResourceType resourceType,
        int resourceGrade,
        double softCurrencyReward,
        int garagePartsReward
    )
        : this(OrderType.GarageOrder, resourceCount, resourceType, resourceGrade)
    {
        SoftCurrencyReward = softCurrencyReward;
        // Truck parts share the field of the manager points, so RewardString and
        // DoubleManagerPointsReward work for both; the type tells which of the two is meant.
        ManagerPointsReward = garagePartsReward;
    }

    /// <summary>
    /// Takes state and progress straight from the snapshot instead of replaying the setters, so an
    /// accepted order with 3 of 10 units loaded comes back just so.
    /// </summary>
    public BaseOrder(OrderSnapshot snapshot)
        : this(snapshot.OrderType, snapshot.ResourceCount, snapshot.ResourceType, snapshot.ResourceGrade)
    {
        State = snapshot.OrderState;
        IsGoodDeal = snapshot.IsGoodDeal;
        ResourceCollected = snapshot.ResourceCollected;
        IsDouble = snapshot.IsDouble;
        PortraitIndex = snapshot.PortraitIndex;
        SoftCurrencyReward = snapshot.SoftCurrencyReward;
        HardCurrencyReward = snapshot.HardCurrencyReward;
        ManagerPointsReward = snapshot.ManagerPointsReward;
        // A snapshot may have no box, but the property is not nullable, so null becomes the same
        // empty text that orders without a box start with.
        LootboxReward = snapshot.LootboxReward ?? "";
    }

    /// <summary>
    /// Leaves the state at its default, which is Created, and the rewards at zero or empty; the
    /// public constructors fill in what their type pays.
    /// </summary>
    private BaseOrder(OrderType type, int resourceCount, ResourceType resourceType, int resourceGrade)
    {
        Type = type;
        ResourceCount = resourceCount;
        ResourceType = resourceType;
        ResourceGrade = resourceGrade;
    }

    public OrderType Type { get; }
    public OrderState State { get; private set; }
    public bool IsGoodDeal { get; }
    public ResourceType ResourceType { get; }
    public int ResourceGrade { get; }
    public double SoftCurrencyReward { get; private set; }
    public double HardCurrencyReward { get; }
    public int ManagerPointsReward { get; private set; }
    public string LootboxReward { get; } = "";
    public int ResourceCount { get; }
    public int ResourceCollected { get; private set; }
    public bool IsDouble { get; private set; }
    /// <summary>
    /// Orders of the manager, the garage and VIP clients are built without a portrait and keep this
    /// 1 until SetPortraitIndex is called.
    /// </summary>
    public int PortraitIndex { get; private set; } = 1;

    /// <summary>
    /// Built anew at each read, so a doubled or raised reward shows at once. TryParse also accepts
    /// a bare number, so IsDefined must confirm the box before it serves as a key; a name that is
    /// no box gives an empty text. A new order type needs its own arm here, or reading this throws.
    /// </summary>
    public string RewardString =>
        Type switch
        {
            OrderType.DefaultOrder => Coins + " " + Enums.TMPSprite[Enums.TMPSpriteType.LeadTokenNew1] + " " + Points,
            OrderType.ManagerGeneratedOrder => Coins,
            OrderType.VipOrder => Enum.TryParse<LootboxesType>(LootboxReward, out var box) && Enum.IsDefined(box)
                ? Enums.TMPLootboxSprite[box] + " x1"
                : "",
            OrderType.GarageOrder => Coins + " " + Enums.TMPSprite[Enums.TMPSpriteType.PitStopKits] + " " + Points,
            _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, null),
        };

    public string RewardStringForNewOrderBlock => RewardString;

    private string Coins => Enums.TMPSprite[Enums.TMPSpriteType.SoftNew1] + " " + Utils.ShortString(SoftCurrencyReward);
    private string Points => ManagerPointsReward.ToString(CultureInfo.CurrentCulture);

    /// <summary>
    /// Each call doubles again, 100 to 200 and then to 400, and IsDouble stays as it was; SetDouble
    /// marks the order separately.
    /// </summary>
    public void DoubleSoftCurrencyReward() => SoftCurrencyReward *= 2;

    /// <summary>Never lowers it.</summary>
    public void RaiseSoftCurrencyReward(double reward) => SoftCurrencyReward = Math.Max(SoftCurrencyReward, reward);

    public void DoubleManagerPointsReward() => ManagerPointsReward *= 2;

    /// <summary>
    /// Call it once for each loaded unit. With a count of 3 the third call completes the order. The
    /// number isn't capped, and a call at or past the count sets Completed whatever the state was,
    /// so don't call it after the claim.
    /// </summary>
    public void CollectResource()
    {
        ResourceCollected++;
        if (ResourceCollected >= ResourceCount)
            State = OrderState.Completed;
    }

    public void SetAccepted() => State = OrderState.Accepted;

    public void SetCancelled() => State = OrderState.Cancelled;

    public void SetCompleted() => State = OrderState.Completed;

    public void SetRewardClaimed() => State = OrderState.RewardClaimed;

    public void SetExpired() => State = OrderState.Expired;

    public void SetDouble() => IsDouble = true;

    public void SetPortraitIndex(int portraitIndex) => PortraitIndex = portraitIndex;

    /// <summary>
    /// Copies the values as they are now, so later changes of the order don't reach the snapshot. A
    /// new property that must survive saving has to be added both here and in the snapshot
    /// constructor. The reward texts are left out because they are derived.
    /// </summary>
    public OrderSnapshot GetSnapshot() =>
        new()
        {
            OrderType = Type,
            OrderState = State,
            ResourceType = ResourceType,
            ResourceGrade = ResourceGrade,
            IsGoodDeal = IsGoodDeal,
            ResourceCount = ResourceCount,
            ResourceCollected = ResourceCollected,
            SoftCurrencyReward = SoftCurrencyReward,
            HardCurrencyReward = HardCurrencyReward,
            ManagerPointsReward = ManagerPointsReward,
            LootboxReward = LootboxReward,
            IsDouble = IsDouble,
            PortraitIndex = PortraitIndex,
        };
}
