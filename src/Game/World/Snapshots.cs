/*
 * Carries saved state as plain fields, with no logic beyond a comparison of goods. The classes
 * nest like the town does: a field holds harvest packs, which hold their goods, and a storage
 * holds pallets. StationController fills a StationSnapshot from a running station and finds it
 * again by ID on loading. Many arrays and texts may be null, so a reader has to check them before
 * use.
 */
using Game;

namespace Data.Snapshots;

// What is saved of the town: buildings, goods and orders. Fields stand in the order in which files hold them.

public class FactorySnapshot : BaseSnapshot<string>
{
    public bool IsUnlocked;
    public bool IsPurchased;

    /// <summary>Quality: the tier, and the level within all tiers.</summary>
    public int CurrentMacro;
    public int CurrentQualityLevel;
    public int CurrentGrowthLevel;
}

/// <summary>In the order in which they were bought.</summary>
public class PurchasedFactoriesSnapshot
{
    /// <summary>
    /// New ids go at the end, or the order of purchase is lost.
    /// </summary>
    public List<string> PurchasedIds = [];
}

public class FieldSnapshot : BaseSnapshot<string>
{
    public ToolshedSnapshot? ToolShedSnapshot;
    public bool IsUnlocked;
    public bool IsPurchased;
    public HarvestPackSnapshot[]? HarvestPackSnapshots;
    public string[]? HarvestingCarsIds;
    public string[]? WateringCarsIds;
}

public class HarvestPackSnapshot : BaseSnapshot<int>
{
    public string? CarId;
    public FieldResourceSnapshot[]? ResourceSnapshots;
    public int WateringQueueId;
}

public class FieldResourceSnapshot : BaseSnapshot<int>
{
    public float GrowProgress;
    public float CurrentGrowTime;
    public bool IsReadyToGrow;
}

public class ToolshedSnapshot : BaseSnapshot<int>
{
    public BaseSnapshots<CarSpotSnapshot, int>? CarSpotsSnapshots;
    public int[]? TakenToolsIds;
}

/// <summary>One unit of a good.</summary>
public class ResourceSnapshot : BaseSnapshot<string>
{
    public ResourceType ResourceType;
    public int Grade;
    public string? ProducedBy;
    /// <summary>
    /// A station prices a unit with this level and not with its own current one, so a later upgrade
    /// doesn't change the level part of the price.
    /// </summary>
    public int ProducedAtLevel;
    public int ProducedAtOptimizationLevel;

    /// <summary>Anything else doesn't belong where that good is stacked.</summary>
    public bool IsOf(GameData.ResourceData good) => ResourceType == good.ResourceType && Grade == good.Grade;
}

public class StationSnapshot : BaseSnapshot<string>
{
    public string[]? WorkingCarsIds;
    public int InResourceCount;
    public int InResourceReserved;
    /// <summary>
    /// Can exceed the length of OutResources, because it also counts finished units for which the
    /// pallet has no place.
    /// </summary>
    public int OutResourceCount;
    public int OutResourceReserved;
    public ResourceSnapshot[]? InResources;
    public ResourceSnapshot[]? OutResources;
    public int TransformProcessIndex;
    public string[]? InResourceReservedIds;
    public string[]? OutResourceReservedIds;
    /// <summary>
    /// A fraction from 0 to 1 of the running part, 0 while idle. On loading, a value outside that
    /// range starts the part from its beginning.
    /// </summary>
    public float SavedWorkProgress;
    public CarSpotSnapshot[]? InSpotsSnapshots;
    public CarSpotSnapshot[]? OutSpotsSnapshots;
    public GameTimestamp? TransformStartTime;
    /// <summary>
    /// Null means that no work was running. Otherwise loading restarts the work and sets both times
    /// anew from the present moment.
    /// </summary>
    public GameTimestamp? TransformEndTime;
}

public class PalletSnapshot : BaseSnapshot<string>
{
    public ResourceSnapshot[]? Resources;
    public string[]? LoadingCarIds;
    public string[]? UnloadingCarIds;
    public CarSpotSnapshot[]? LoadCarSpotsSnapshots;
    public CarSpotSnapshot[]? UnloadCarSpotsSnapshots;

    /// <summary>
    /// Reads the inherited key, so the two can't differ.
    /// </summary>
    public string? PalletResId => ID;
}

public class StorageSnapshot : BaseSnapshot<string>
{
    public bool IsPurchased;
    public PalletSnapshot[]? PalletSnapshots;
}

public class WaterStationSnapshot : BaseSnapshot<string>
{
    public CarSpotSnapshot[]? CarSpotSnapshots;
    public string[]? RefillingCarsIds;
}

public class OrderSnapshot : BaseSnapshot<int>
{
    public OrderType OrderType;
    public OrderState OrderState;
    public ResourceType ResourceType;
    public int ResourceGrade;
    public bool IsGoodDeal;
    public int ResourceCount;
    public int ResourceCollected;
    public double SoftCurrencyReward;
    public double HardCurrencyReward;
    public int ManagerPointsReward;
    public string LootboxReward = "";
    public bool IsDouble;
    public int PortraitIndex;
}

public class OrdersControllerSnapshot : BaseSnapshots<OrderSnapshot, int>
{
    /// <summary>Whole seconds, -1 when nothing is waited for.</summary>
    public float ManualOrdersCooldownRemaining;
    public float WorkshopOrderCooldownRemaining;
    public float ManagerOrderCooldownRemaining;
    public bool IsManualOrdersAvailable;
    public OrderSnapshot[]? ManualOrders;
    public OrderSnapshot? ManagerOrder;
    public OrderSnapshot[]? OrderQueue;
    public OrderSnapshot? CurrentOrder;
}
