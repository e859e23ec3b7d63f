/*
 * Moves cars along node paths. BaseCarPathTask hands the path to the car, copies the car's
 * position on it into Progress each tick, and ends when the car has driven it. The derived tasks
 * differ in where the path comes from and how close to its end the car must get:
 * PathZoneCarPathTask asks a path controller for a road between zones, while the others are given
 * their path. CurrentZone is the link between zone drives, as the end of one is the start of the
 * next.
 */
using Engine;

namespace Game;

/// <summary>A drive along a route. Its progress is the node that the car heads for.</summary>
public abstract class BaseCarPathTask(NodePath? path, string id, BaseCar car, int index, float progress, bool needManual) : BaseCarTask(id, car, index, progress)
{
    protected NodePath? Path { get; set; } = path;

    public override void StartTask()
    {
        // A saved progress is a node number: 3 lets the car resume at node 3.
        if (Path is not null) Car.SetPath(Path, (int)MathF.Round(Progress));
        if (needManual) Car.CanManual = true;
    }

    public override void TickTask()
    {
        if (IsFinished || Path is null) return;
        // With NextNodeId at 4, progress 3 is saved, and that is the node StartTask hands to
        // SetPath after a restore.
        Progress = Car.NextNodeId - 1;
        IsFinished = HasDrivenIt && Car.IsAtTheAgentPosition;
    }

    public override void OnTaskFinished()
    {
        if (needManual) Car.CanManual = false;
    }

    public override void OnWorkCancelled()
    {
        if (needManual) Car.CanManual = false;
        // A cancelled car is stopped at once; otherwise it would follow the path on without a
        // task.
        Car.ForceStop();
    }

    /// <summary>
    /// Compares the path too, so a different route that the car has finished does not end this
    /// task.
    /// </summary>
    protected bool HasDrivenIt => Car.CurrentPath == Path && Car.PathIsFinished;

    /// <summary>The last node is ahead, and near enough.</summary>
    protected bool IsNearTheEnd(float distance) => Path is not null && Car.NextNodeId > Path.LastNodeId && Car.MovingAgent.Agent.Remaining <= distance;
}

/// <summary>Along a route that is already known.</summary>
public sealed class CarPathTask(NodePath path, string id, BaseCar car, int index, float progress, bool needManual) : BaseCarPathTask(path, id, car, index, progress, needManual)
{
    public override string GetEntityID() => "";
}

/// <summary>To a place in the town, by the roads.</summary>
public class PathZoneCarPathTask(IPathZone? zone, IPathController? pathController, string id, BaseCar car, int index, float progress) : BaseCarPathTask(null, id, car, index, progress, false)
{
    private const double AskAgainAfter = 1; // seconds
    private double _askedAt;

    protected float StoppingDistance { get; set; }

    public override void StartTask()
    {
        StoppingDistance = Car.MovingAgent.StoppingDistance * 1.5f;
        // StoppingDistance is set above even on this early exit, and no path is asked for when the
        // car is already in the zone.
        if (Car.CurrentZone == zone) { IsFinished = true; return; }
        // A car leaving a hangar gives its parking spot back before it drives off.
        if (Car.CurrentZone is HangarView hangar) hangar.ParkingSpots.LeaveSpot(hangar.ParkingSpots.GetVacantSpotId(Car), true);
        if (Path is null && pathController is null)
        {
            Log.Error("Can't start " + ID + ", path and pathcontroller are null");
            IsWorkCancelled = IsFinished = true;
            return;
        }
        FindPath();
        base.StartTask();
    }

    public override void TickTask()
    {
        if (IsFinished) return;
        if (Path is null) // no road leads there, or not yet
        {
            // Without a path the controller is asked about once a second: after a try at 10, the
            // next comes at 11 or later.
            if (Clock.Now < _askedAt + AskAgainAfter) return;
            FindPath();
            base.StartTask();
            return;
        }
        Progress = Car.NextNodeId - 1;
        // Unlike the base, this does not wait for the car to reach the agent's position; being
        // close to the last node is enough.
        IsFinished = HasDrivenIt || IsNearTheEnd(StoppingDistance);
    }

    public override void OnTaskFinished()
    {
        base.OnTaskFinished();
        // Set on finishing alone: a cancelled car keeps its old zone, from which the next path is
        // then sought.
        Car.CurrentZone = zone;
    }

    public override string GetEntityID() => zone?.PathZoneId ?? "";

    private void FindPath()
    {
        _askedAt = Clock.Now;
        // An existing path is kept. Without a target or a current zone nothing is asked, and Path
        // stays null for the next try.
        if (zone is not null && Car.CurrentZone is { } from) Path ??= pathController?.GetPath(Car, from, zone);
    }
}

/// <summary>Cars that come from a field may queue before the stock.</summary>
public sealed class FromFieldToStockCarPathTask(IPathZone? zone, IPathController? pathController, string id, BaseCar car, int index, float progress) : PathZoneCarPathTask(zone, pathController, id, car, index, progress)
{
    private const float Near = 10;

    public override void StartTask()
    {
        // The base sets StoppingDistance itself, so the wider value has to be written after it.
        base.StartTask();
        StoppingDistance = Near;
    }
}

/// <summary>Straight to one place: part of another task.</summary>
public sealed class ToSinglePointCarTask(NodePath path, BaseCar car, int index, bool needManual) : BaseCarPathTask(path, "", car, index, -1, needManual)
{
    public override string GetEntityID() => "";
}

/// <summary>As that, but it need not stand exactly there.</summary>
public sealed class ToSinglePointWithPrematureFinish(NodePath path, BaseCar car, int index, bool needManual) : BaseCarPathTask(path, "", car, index, -1, needManual)
{
    private float _stoppingDistance;

    public override void StartTask()
    {
        _stoppingDistance = Car.MovingAgent.StoppingDistance * 1.5f;
        base.StartTask();
    }

    public override void TickTask()
    {
        base.TickTask();
        // Overwrites the verdict of the base, which would also demand that the car stands at the
        // agent's position.
        IsFinished = HasDrivenIt || IsNearTheEnd(_stoppingDistance);
    }

    public override string GetEntityID() => "";
}
