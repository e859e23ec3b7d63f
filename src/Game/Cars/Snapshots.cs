/*
 * Carries the state of cars, their parking places and their tasks between the running game and a
 * save, as plain fields without behaviour.
 */
namespace Data.Snapshots;

// What is saved of cars. Fields stand in the order in which files hold them.

public class CarSnapshot : BaseSnapshot<string>
{
    public float PosX;
    public float PosY;
    public float PosZ;
    public float EulX;
    public float EulY;
    public float EulZ;
    public string? CurrentZoneId;
    public int DriverGrade;
    public float Speed;
    public float Trans;
    public float TrunkCapacity;
    public int WaterUnitsCount;
    public int MaxWaterUnitsCount;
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
    public string? CarId;
    public string? EntityID;
    public int Index;
    /// <summary>
    /// Its meaning depends on the kind of task: a node number on a route, a share from 0 to 1 on
    /// the way through a pack, or -1 before the work begins.
    /// </summary>
    public float Progress;
}
