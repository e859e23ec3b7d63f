/*
 * Sends an agent round the waypoints and lets this node follow it smoothly in fixed steps. In each
 * frame the current state, forward or maneuver, steers the agent; the two hand over to each other
 * through SetState and share RealDest and the turn settings kept here. OnCreated must build the
 * states before OnStarted sends the agent off and OnFrame updates them.
 */
using System.Numerics;
using Engine;

namespace Game.Rigs;

/// <summary>Drives from waypoint to waypoint for ever, to try out ground and turn circles without a town.</summary>
public sealed class SimpleCarController : Component, IReversing
{
    private const float SampleRadius = 0.3f;
    private ISimpleCarState? _currentState;
    private Vector3 _bodySpeed;

    public required Agent Agent { get; init; }
    public required Node[] WayPoints { get; init; }

    /// <summary>False: the agent finds its way round by itself.</summary>
    public bool OverrideMovementCtrl { get; init; } = true;
    public bool DebugTurnMarkers { get; init; }

    /// <summary>Put on each turn point while the markers are on.</summary>
    public Node? TurnMarker { get; init; }
    public float TurnRadius { get; set; } = 4;
    public int TurnDegreeStepValue { get; set; } = 120;
    public int TurnAngleThreshold { get; init; } = 90;
    public float TurnStoppingDistance { get; init; } = 0.1f;

    public int DestId { get; private set; }
    public Vector3 CurrentDestination { get; private set; }
    public bool IsMovingBackwards { get; internal set; }
    public bool HasArrived => !Agent.Pending && Agent.Remaining <= Agent.StopDistance;

    internal ISimpleCarState Forward { get; private set; } = null!;
    internal ISimpleCarState Maneuver { get; private set; } = null!;

    /// <summary>Where the agent steered to before the car began to turn round.</summary>
    internal Vector3 RealDest { get; set; }
    internal Vector3 At => Agent.Node.Position;
    internal bool IsRealDestLeft => Vector3.Dot(RealDest - At, Agent.Node.Right) < 0;

    internal void SetState(ISimpleCarState state)
    {
        // The old state leaves first, because its exit restores settings that the entry of the new
        // one may change again.
        _currentState?.ExitState();
        _currentState = state;
        state.EnterState();
    }

    internal void TakeNextWayPoint()
    {
        // DestId counts on without wrapping and already names the next waypoint: with three, the
        // places run 0, 1, 2, 0. The array must not be empty, or the remainder throws.
        CurrentDestination = WayPoints[DestId++ % WayPoints.Length].Position;
        Agent.GoTo(CurrentDestination);
    }

    /// <summary>Without one, the point is the real destination.</summary>
    internal bool TryFindTurnPoint(bool isLeft, bool backwards, out Vector3 point)
    {
        var node = Agent.Node;
        // Backing to the right swings the nose to the left, so the side changes over with the
        // direction of travel.
        var side = isLeft == backwards ? node.Right : -node.Right;
        var heading = backwards ? -node.Forward : node.Forward;
        float angle = float.DegreesToRadians(TurnDegreeStepValue);
        // The angle runs from the side towards the heading. Backing with 40 degrees and radius 3
        // gives a point 2.30 to the side and 1.93 behind.
        var candidate = At + (side * MathF.Cos(angle) + heading * MathF.Sin(angle)) * TurnRadius;
        // Set before the checks, so that both failures hand back the real destination.
        point = RealDest;
        if (!Nav.Straight(At, candidate))
        {
            Log.Notice("No Clear path to target");
            return false;
        }
        if (!Nav.Nearest(candidate, SampleRadius, out var ground))
        {
            if (DebugTurnMarkers)
                Log.Info("Couldn't sample position");
            return false;
        }
        point = ground;
        if (DebugTurnMarkers)
            TurnMarker?.Position = point;
        return true;
    }

    protected override void OnCreated()
    {
        Agent.Node.Put(Node.Parent); // it drives ahead, and the body follows
        // Both states copy the agent's and the car's settings as they are built, and go back to
        // these copies on exit.
        Forward = new SimpleMoveForwardState(this);
        Maneuver = new SimpleManeuverState(this);
        SetState(Forward);
    }

    protected override void OnStarted() => TakeNextWayPoint();

    protected override void OnFrame() => _currentState!.Update();

    protected override void OnFixed()
    {
        Node.Position = Maths.Damp(Node.Position, At, ref _bodySpeed, Clock.Step * 10, Clock.Step);
        // With a step of 0.02 it turns by a fifth of what is left.
        Node.Rotation = Quaternion.Lerp(Node.Rotation, Agent.Node.Rotation, Clock.Step * 10);
    }
}
