namespace Data.Snapshots;

// What is saved of cars. Fields stand in the order in which files hold them.

public class CarSnapshot : BaseSnapshot<string>
{
    public float PosX, PosY, PosZ, EulX, EulY, EulZ;
    public string? CurrentZoneId;
    public int DriverGrade;
    public float Speed, Trans, TrunkCapacity;
    public int WaterUnitsCount, MaxWaterUnitsCount;
    public float WaterRefillSpeed;
    public string[]? ResourceInTruckIds;
    public ResourceSnapshot[]? ResourcesInTrunk;
    public string[]? AttachmentsIds;
    public bool IsInHangar;
}

/// <summary>One parking place.</summary>
public class CarSpotSnapshot : BaseSnapshot<int>
{
    public string? CarId;
    public bool IsOccupied;
    public string? CarAtTheSpot;
}

public class CarTaskSnapshot : BaseSnapshot<string>
{
    public string? CarId, EntityID;
    public int Index;
    public float Progress;
}
