/*
 * Drives a path but counts as finished within 1.5 times the agent's stopping distance of its end.
 * With a stopping distance of 2, that is 3.
 */
namespace Game;

/// <summary>As that, but it need not stand exactly there.</summary>
public sealed class ToSinglePointWithPrematureFinish(NodePath path, BaseCar car, int index, bool needManual)
    : BaseCarPathTask(path, "", car, index, -1, needManual)
{
    private float _stoppingDistance;

    public override void StartTask()
    {
        _stoppingDistance = Car.MovingAgent.StoppingDistance * 1.5f;
        base.StartTask();
    }

    public override void TickTask()
    {
        // The base tick comes first, as the line below then replaces the IsFinished it leaves.
        base.TickTask();
        IsFinished = HasDrivenIt || IsNearTheEnd(_stoppingDistance);
    }

    public override string GetEntityID() => "";
}
