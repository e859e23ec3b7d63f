using System.Globalization;

namespace Game;

/// <summary>
/// Stands at a building's car spot and moves cargo unit by unit. Its progress is -1 on the way there, 0 while it works,
/// 1 afterwards.
/// </summary>
public abstract class CargoCarTask(
    string id,
    BaseCar car,
    int index,
    int carSpotId,
    float progress,
    Action<BaseCar, ResourceData>? rewardCallback = null
) : SiteCarTask(id, car, index, progress, rewardCallback)
{
    private CarSpots? _spots;

    /// <summary>All places are taken.</summary>
    public bool WaitsForSpot => Progress < 0 && SpotId < 0 && !IsFinished;

    /// <summary>
    /// Flies between car and building; whoever gave it away counts on its landing, whatever becomes of the task.
    /// </summary>
    protected bool IsUnitInFlight { get; set; }

    /// <summary>The car was called away.</summary>
    protected bool IsOver { get; private set; }
    protected int SpotId { get; private set; } = carSpotId;
    protected string SpotText => SpotId.ToString(CultureInfo.InvariantCulture);

    /// <summary>Where cars stand for what it does now. Without any it works from where it is.</summary>
    protected abstract CarSpots? Spots { get; }

    protected abstract void MoveUnit();

    public override void TickTask()
    {
        if (IsFinished || IsWorkCancelled || IsDriving())
            return;
        if (Progress < 0)
            StartTask(); // no place was free yet
        else if (Progress == 0 && !IsUnitInFlight)
            MoveUnit();
    }

    public override void OnTaskFinished()
    {
        base.OnTaskFinished();
        Leave();
    }

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        IsOver = true;
        Leave();
    }

    /// <summary>Where all places are taken it stays on the road, and is asked again.</summary>
    protected void GoToSpot()
    {
        if (Spots is not { } spots)
        {
            Progress = 0;
            return;
        }
        int saved = SpotId;
        SpotId = spots.Choose(Car, saved);
        if (spots.OccupySpot(SpotId, Car, true) is not { } place)
            return;
        _spots = spots;
        if (saved >= 0 && saved != SpotId)
            Progress = -1;
        if (Progress >= 0)
            return;
        DriveTo(spots.GetPathTo(place));
    }

    protected void LeaveSpot()
    {
        _spots?.Leave(Car, SpotId);
        _spots = null;
        SpotId = -1;
    }

    protected void Finish()
    {
        LeaveSpot();
        Progress = 1;
        IsFinished = true;
    }

    /// <summary>Gives back everything that it holds at the building.</summary>
    protected virtual void Leave()
    {
        LeaveSpot();
        Car.CanManual = false;
        Car.EnableProgressBar(false);
    }
}

internal static class StorageExtensions
{
    public static PalletView? PalletOf(this BaseStorage storage, ResourceData? goods)
    {
        for (int i = 0; goods is not null && i < storage.Pallets.Count; i++)
        {
            if (storage.Pallets[i].ResourceData == goods)
                return storage.Pallets[i].View;
        }
        return null;
    }
}
