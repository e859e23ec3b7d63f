using Engine;

namespace Game;

/// <summary>The car follows a point that moves by itself.</summary>
public sealed class FieldAnimatedTargetTask(
    FieldTargetAnimations ways,
    int route,
    float length,
    bool invert,
    BaseCar car,
    int index,
    float progress
) : BaseCarTask("", car, index, progress)
{
    private const float NearlyThere = 0.95f;
    private const float Reach = 1;
    private const int FramesBeforeTurning = 3; // until then the point may still lie where it was left
    private Node? _target;
    private int _ticks;
    private bool _turnedNode = true;

    public override void StartTask()
    {
        _ticks = 0;
        ways.SetStartPosition(route, invert);
        _target = ways.PlayAnimation(route, Progress, length, invert);
        var agent = Car.MovingAgent.Agent;
        _turnedNode = agent.TurnsNode;
        agent.TurnsNode = false;
        Car.Audio.StartEngineLoop();
    }

    public override void TickTask()
    {
        _ticks++;
        if (IsFinished || _target is not { } target)
            return;
        var agent = Car.MovingAgent.Agent;
        if (_ticks > 1 && Nav.Nearest(target.Position, Reach, out var ground))
            agent.Place(ground); // at first the point lies at the start, also for a car that goes on half way
        if (_ticks >= FramesBeforeTurning)
            agent.Node.Rotation = target.Rotation;
        bool plays = ways.IsPlaying(route);
        if (plays)
            Progress = ways.GetProgress(route, invert);
        else if (Progress < NearlyThere)
            Log.Notice($"Animation stopped playing at {Progress} progress");
        if (plays && Progress < NearlyThere)
            return;
        Progress = 1;
        IsFinished = true;
    }

    public override void OnTaskFinished()
    {
        Car.MovingAgent.Agent.TurnsNode = _turnedNode;
        Car.Audio.StopEngineLoop();
    }

    public override void OnWorkCancelled() => OnTaskFinished();

    public override string GetEntityID() => "";
}
