namespace Data.Snapshots;

// What is saved of the garage. Fields stand in the order in which files hold them.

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
