using Game;

namespace Data.Snapshots;

// What is saved of the town: buildings, goods and orders. Fields stand in the order in which files hold them.

public class FactorySnapshot : BaseSnapshot<string>
{
    public bool IsUnlocked, IsPurchased;
    /// <summary>Quality: the tier, and the level within all tiers.</summary>
    public int CurrentMacro, CurrentQualityLevel;
    public int CurrentGrowthLevel;
}

/// <summary>In the order in which they were bought.</summary>
public class PurchasedFactoriesSnapshot { public List<string> PurchasedIds = []; }

public class FieldSnapshot : BaseSnapshot<string>
{
    public ToolshedSnapshot? ToolShedSnapshot;
    public bool IsUnlocked, IsPurchased;
    public HarvestPackSnapshot[]? HarvestPackSnapshots;
    public string[]? HarvestingCarsIds, WateringCarsIds;
}

public class HarvestPackSnapshot : BaseSnapshot<int>
{
    public string? CarId;
    public FieldResourceSnapshot[]? ResourceSnapshots;
    public int WateringQueueId;
}

public class FieldResourceSnapshot : BaseSnapshot<int>
{
    public float GrowProgress, CurrentGrowTime;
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
    public int ProducedAtLevel, ProducedAtOptimizationLevel;

    /// <summary>Anything else doesn't belong where that good is stacked.</summary>
    public bool IsOf(GameData.ResourceData good) => ResourceType == good.ResourceType && Grade == good.Grade;
}

public class StationSnapshot : BaseSnapshot<string>
{
    public string[]? WorkingCarsIds;
    public int InResourceCount, InResourceReserved, OutResourceCount, OutResourceReserved;
    public ResourceSnapshot[]? InResources, OutResources;
    public int TransformProcessIndex;
    public string[]? InResourceReservedIds, OutResourceReservedIds;
    public float SavedWorkProgress;
    public CarSpotSnapshot[]? InSpotsSnapshots, OutSpotsSnapshots;
    public GameTimestamp? TransformStartTime, TransformEndTime;
}

public class PalletSnapshot : BaseSnapshot<string>
{
    public ResourceSnapshot[]? Resources;
    public string[]? LoadingCarIds, UnloadingCarIds;
    public CarSpotSnapshot[]? LoadCarSpotsSnapshots, UnloadCarSpotsSnapshots;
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
    public int ResourceCount, ResourceCollected;
    public double SoftCurrencyReward, HardCurrencyReward;
    public int ManagerPointsReward;
    public string LootboxReward = "";
    public bool IsDouble;
    public int PortraitIndex;
}

public class OrdersControllerSnapshot : BaseSnapshots<OrderSnapshot, int>
{
    /// <summary>Whole seconds, -1 when nothing is waited for.</summary>
    public float ManualOrdersCooldownRemaining, WorkshopOrderCooldownRemaining, ManagerOrderCooldownRemaining;
    public bool IsManualOrdersAvailable;
    public OrderSnapshot[]? ManualOrders;
    public OrderSnapshot? ManagerOrder;
    public OrderSnapshot[]? OrderQueue;
    public OrderSnapshot? CurrentOrder;
}
