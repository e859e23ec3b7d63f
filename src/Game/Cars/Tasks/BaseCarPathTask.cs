/*
 * Hands a route to the car, then copies the car's place on it into the progress with each tick,
 * until the route is driven and the car has caught up with its agent. Manual control, where asked
 * for, is opened at the start and closed by either ending.
 */
namespace Game;

/// <summary>A drive along a route. Its progress is the node that the car heads for.</summary>
public abstract class BaseCarPathTask(
    NodePath? path,
    string id,
    BaseCar car,
    int index,
    float progress,
    bool needManual
) : BaseCarTask(id, car, index, progress)
{
    protected NodePath? Path { get; set; } = path;

    public override void StartTask()
    {
        if (Path is not null)
            Car.SetPath(Path, (int)MathF.Round(Progress));
        if (needManual)
            Car.CanManual = true;
    }

    public override void TickTask()
    {
        // Without a path the task neither moves on nor ends by itself, until a subclass sets one.
        if (IsFinished || Path is null)
            return;
        Progress = Car.NextNodeId - 1;
        IsFinished = HasDrivenIt && Car.IsAtTheAgentPosition;
    }

    public override void OnTaskFinished()
    {
        if (needManual)
            Car.CanManual = false;
    }

    public override void OnWorkCancelled()
    {
        if (needManual)
            Car.CanManual = false;
        Car.ForceStop();
    }

    /// <summary>
    /// The route is compared too, so the end of some other route doesn't count as the end of this
    /// one.
    /// </summary>
    protected bool HasDrivenIt => Car.CurrentPath == Path && Car.PathIsFinished;

    /// <summary>The last node is ahead, and near enough.</summary>
    protected bool IsNearTheEnd(float distance) =>
        Path is not null && Car.NextNodeId > Path.LastNodeId && Car.MovingAgent.Agent.Remaining <= distance;
}
