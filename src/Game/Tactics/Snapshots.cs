namespace Data.Snapshots;

// What is saved of truck tactics. Fields stand in the order in which files hold them.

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
