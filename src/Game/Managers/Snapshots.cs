namespace Data.Snapshots;

// What is saved of managers and of luck. Fields stand in the order in which files hold them.

public class ManagerSnapshot : BaseSnapshot<string>
{
    public int Level;
    public int CardsCollected;
    public bool IsUnlocked;
    public bool IsActive;
    public int UnlockConditionCounter;
    public GameTimestamp? CooldownEnd;
}

public class ManagersSnapshot : BaseSnapshots<ManagerSnapshot, string>
{
    public ManagerSnapshot? GetManagerSnapshot(string id) => Snapshots?.FirstOrDefault(saved => saved?.ID == id);
}

/// <summary>How likely one thing is to be drawn next.</summary>
public class DynamicWeightItemSnapshot : BaseSnapshot<string>
{
    public float Weight;
    public int MissedRollsCount;
    public int LootboxCount;
}

public class DynamicWeightsSnapshot : BaseSnapshots<DynamicWeightItemSnapshot, string>;
