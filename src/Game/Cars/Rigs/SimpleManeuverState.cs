/*
 * Steers the agent by hand, setting its velocity and rotation in each frame while it backs from
 * one turn point to the next. EnterState fixes the side and the first heading and narrows the
 * turn; ExitState puts the settings back and sends the agent to the waypoint again. It gives way
 * to the forward state at the waypoint, after a right angle, or when no further turn point can be
 * had.
 */
using System.Numerics;
using Engine;

namespace Game.Rigs;

/// <summary>The waypoint car backs round, point by point, until it has turned by a right angle.</summary>
internal sealed class SimpleManeuverState(SimpleCarController car) : ISimpleCarState
{
    private const float AccTime = 1;
    private const float SpeedShare = 0.6f;
    private const float Radius = 3;
    private const int DegreeStep = 40;
    private readonly Agent _agent = car.Agent;
    /// <summary>
    /// These copies are taken at construction, before EnterState overwrites the values.
    /// </summary>
    private readonly float _usualRadius = car.TurnRadius;
    private readonly int _usualStep = car.TurnDegreeStepValue;
    private readonly float _stoppingDistance = car.Agent.StopDistance;
    private double _entryTime;
    private bool _isLeft;
    private Vector3 _startForward;
    private Vector3? _turnPoint;
    private float _startDistance;
    private Quaternion _startRotation;
    private Quaternion _targetRotation;

    public void EnterState()
    {
        car.IsMovingBackwards = true;
        car.TurnRadius = Radius;
        car.TurnDegreeStepValue = DegreeStep;
        _agent.TurnsNode = false;
        _agent.StopDistance = car.TurnStoppingDistance;
        _entryTime = Clock.Now;
        // Chosen once, so that the side doesn't change while the car turns.
        _isLeft = car.IsRealDestLeft;
        _startForward = _agent.Node.Forward;
        _turnPoint = null;
    }

    public void ExitState()
    {
        car.IsMovingBackwards = false;
        car.TurnRadius = _usualRadius;
        car.TurnDegreeStepValue = _usualStep;
        _agent.TurnsNode = true;
        _agent.StopDistance = _stoppingDistance;
        _agent.Velocity = Vector3.Zero;
        _agent.GoTo(car.CurrentDestination);
    }

    public void Update()
    {
        bool hasArrived = Vector3.Distance(car.At, car.CurrentDestination) <= _stoppingDistance;
        // The next waypoint is taken before the change of state, since ExitState sends the agent
        // to the current destination.
        if (hasArrived)
            car.TakeNextWayPoint();
        // The product reaches 0 at a right angle. HasTurnPoint stays last, as it may send the
        // agent on and fills in the fields used below.
        if (hasArrived || Vector3.Dot(_startForward, _agent.Node.Forward) <= 0 || !HasTurnPoint())
        {
            car.SetState(car.Forward);
            return;
        }
        var way = _agent.SteersTo - car.At;
        // Half a second after entry this is 0.5 * 0.6, so 30 percent of the agent's speed.
        float speed = _agent.Speed * Math.Min((float)(Clock.Now - _entryTime) / AccTime, 1) * SpeedShare;
        _agent.Velocity = way.Length() > 1e-5f ? Vector3.Normalize(way) * speed : Vector3.Zero;
        // With 3 to go at first and 1.5 left, half the turn is done. Straying farther off gives a
        // negative share, which the clamp holds at 0.
        float done = 1 - Vector3.Distance(car.At, _turnPoint!.Value) / _startDistance;
        _agent.Node.Rotation = Quaternion.Slerp(_startRotation, _targetRotation, Math.Clamp(done, 0, 1));
        car.Node.Position = car.At;
    }

    /// <summary>The one it backs to, or the next when it is there.</summary>
    private bool HasTurnPoint()
    {
        if (_turnPoint is { } point && Vector3.Distance(car.At, point) > car.TurnStoppingDistance)
            return true;
        if (!car.TryFindTurnPoint(_isLeft, backwards: true, out var next))
            return false;
        _turnPoint = next;
        _startDistance = Vector3.Distance(car.At, next);
        _startRotation = _agent.Node.Rotation;
        // The nose points away from the place it backs to. With a step of 40 degrees a point turns
        // it by about 50, so the second leads past the right angle.
        _targetRotation = Maths.Look(car.At - next, Vector3.UnitY);
        return _agent.GoTo(next);
    }
}
