namespace Data.Snapshots;

// What is saved of the garage and of truck tactics. Fields stand in the order in which files hold them.

public class GarageSnapshot : BaseSnapshot<string>
{
    public GarageItemSnapshot[]? GarageItemSnapshots;
    public string[]? UsedAnalyticsMessages;
}

/// <summary>One owned item. Several may be of the same kind.</summary>
public class GarageItemSnapshot : BaseSnapshot<string>
{
    public int XPPoints;
    public int AcquireNumber;
    public bool IsInUse;

    /// <summary>No longer marked as new.</summary>
    public bool IsReviewed;
}

public class TruckTacticSnapshot : BaseSnapshot<string>
{
    public int Level;
    public int Count;
    public bool IsUsed;

    /// <summary>-1 when it is in none.</summary>
    public int EquippedSlotNum;
}

public class TruckTacticsSnapshot : BaseSnapshots<TruckTacticSnapshot, string>;

public class TruckTacticsChestSnapshot : BaseSnapshot<int>
{
    public int Level;
    public int CurrentXp;
}

public class TacticalChestRewardSnapshot : BaseSnapshot<int>
{
    public int Level;
    public int UseCount;
}

public class LegendaryTacticsSnapshot : BaseSnapshot<int>
{
    public int CollectedCount;
    public GameTimestamp? LegendaryEndTimestamp;
    public bool IsLegendaryCollected;
}
