/*
 * Backs a car towards one turn point after another, turning it on the way, until it faces far
 * enough from its first heading or can't go on. EnterState picks the side from RealDest, which
 * must be set before; Tick steers, shakes a jammed car and asks FindTurnPoint for the next point.
 * Finish gives the agent its real destination again and raises IsManeuverFinished, which stops
 * Tick. ExitState clears that flag, so it has to be read before the exit.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Backs out of a dead end until the car has turned by about a right angle.</summary>
public sealed class ManeuverCarState(CarMovingAgent moving, BaseCarView carView) : ICarState
{
    private readonly CarMovingAgent _moving = moving;
    private readonly Agent _agent = moving.Agent;
    private readonly JamCheck _jam = new(moving);
    private Vector3 _start;
    private Vector3 _initialForward;
    private Vector3 _turnPoint;
    private Quaternion _targetRotation;
    private Quaternion _initialRotation;
    private float _initialDistance = 0.001f;
    /// <summary>
    /// Cosine at which the car has turned enough: 0.1 is about 84 degrees, -0.25 about 104.
    /// </summary>
    private float _dotThreshold;
    private float _accelerationTime = 1;
    private float _speedFactor = 0.6f;
    private double _entryTime;
    /// <summary>
    /// Time of the last exit, in spite of its name; -1 until there was one.
    /// </summary>
    private double _lastEntryTime = -1;
    private bool _leftTurn;
    private bool _shakeForward = true;

    public bool IsManeuverFinished { get; private set; }
    public int Entries { get; private set; }
    public int Shakes { get; private set; }
    private Vector3 At => _agent.Node.Position;

    public void EnterState()
    {
        Entries++;
        carView.IsMovingBackwards = true;
        _agent.Velocity = Vector3.Zero;
        _agent.Brakes = _agent.MovesNode = _agent.TurnsNode = false;
        _start = At;
        _initialForward = _agent.Node.Forward;
        _moving.IsRoundDestinationSet = false;
        _leftTurn = _moving.IsLeft(_moving.RealDest);
        _dotThreshold = Dice.Float(-0.25f, 0.1f);
        _entryTime = Clock.Now;
        _accelerationTime = Dice.Float(1, 1.5f);
        _jam.Reset();
        IsManeuverFinished = false;
        _speedFactor = Dice.Float(0.4f, 0.7f);
        // Back within 0.2 seconds or four frames of the last exit, whichever is longer: the car
        // isn't backed again but shifted, spun by 90 degrees and released.
        if (_lastEntryTime > 0 && _entryTime - _lastEntryTime < Math.Max(0.2f, 4 * Clock.Delta))
        {
            Shake();
            _agent.Node.Spin(new(0, 90, 0));
            Finish();
            return;
        }
        if (!FindTurnPoint())
        {
            Finish();
            return;
        }
        _moving.IsRoundDestinationSet = true;
        _agent.MovesNode = true;
        _agent.StopDistance = _moving.TurnStoppingDistance;
    }

    public void ExitState()
    {
        carView.IsMovingBackwards = false;
        _agent.Velocity = Vector3.Zero;
        _agent.MovesNode = _agent.TurnsNode = true;
        _moving.IsRoundDestinationSet = false;
        _lastEntryTime = Clock.Now;
        IsManeuverFinished = false;
    }

    public void Tick()
    {
        if (IsManeuverFinished)
            return;
        if (_jam.IsJammed())
            Shake();
        // FindTurnPoint has to come last, because it replaces the turn point and the rotation and
        // distance measured from it.
        if (
            _agent.WaitsFor is not null
            && _agent.Velocity.Length() < 1
            && _agent.Sweeps(_turnPoint)
            && !FindTurnPoint()
        )
        {
            Finish();
            return;
        } // somebody came since
        _moving.Steering = _agent.SteersTo;
        var way = _moving.Steering - At;
        // Half a second into a ramp of one second gives 0.5; with a speed factor of 0.6 the car
        // backs at 0.3 of its default speed.
        float share = Math.Clamp((float)(Clock.Now - _entryTime) / _accelerationTime, 0, 1);
        _agent.Velocity =
            way.Length() <= 1e-5f || !_moving.IsRoundDestinationSet
                ? Vector3.Zero
                : Vector3.Normalize(way) * (_moving.DefaultSpeed * share * _speedFactor);
        _moving.AgentPending = _agent.Pending;
        _moving.NextPos = _agent.NextPosition;
        _moving.Distance = _moving.GetDistanceToDestination;
        // Reaching the point ends the manoeuvre here only if there is ground ahead to drive off
        // on; otherwise the checks below go on.
        if (
            _moving.IsCurrentDestinationReached
            && Nav.Nearest(At + _agent.Node.Forward * (1.8f * _moving.StoppingDistance), 5, out _)
        )
        {
            Finish();
            return;
        }
        float distance = Vector3.Distance(At, _turnPoint);
        // Rotation follows the way covered, not the time: with 4 to go at first and 1 left, three
        // quarters of the turn are done.
        _agent.Node.Rotation = Quaternion.Slerp(
            _initialRotation,
            _targetRotation,
            Math.Clamp(1 - distance / _initialDistance, 0, 1)
        );
        if ((distance <= _moving.TurnStoppingDistance || distance > _initialDistance) && !FindTurnPoint())
        {
            Finish();
            return;
        }
        if (Vector3.Dot(_initialForward, _agent.Node.Forward) <= _dotThreshold)
            Finish();
    }

    private void Shake()
    {
        Log.Info("Shake jam from maneuver");
        _jam.Shake(_shakeForward ? 1 : -1);
        _shakeForward = !_shakeForward;
        Shakes++;
    }

    private bool FindTurnPoint()
    {
        if (!_moving.TryFindTurnPoint(_leftTurn, true, out _turnPoint, true, CarsController.DebugCars) || !KeepClear())
            return false;
        // The car backs towards the point, so its nose must look away from it. If the point is too
        // near to give a direction, the old target stays.
        if (Vector3.Distance(_turnPoint, At) > 1e-3f)
            _targetRotation = Maths.Look(At - _turnPoint, Vector3.UnitY);
        _initialRotation = _agent.Node.Rotation;
        _initialDistance = Math.Max(Vector3.Distance(_turnPoint, At), 0.001f);
        _moving.SetDestination(_turnPoint, false, false);
        return true;
    }

    /// <summary>
    /// Between other cars it backs straight. False: that doesn't work either, and it is out far enough to go forwards.
    /// </summary>
    private bool KeepClear()
    {
        const float hop = 1.2f,
            farEnough = 2;
        if (!_agent.Sweeps(_turnPoint))
            return true;
        // With no free spot behind, a car within 2 of its start still keeps the blocked point and
        // gets true; farther out the manoeuvre ends.
        if (!Nav.Nearest(At - _agent.Node.Forward * hop, 0, out var behind) || _agent.Sweeps(behind))
            return Vector3.Distance(At, _start) <= farEnough;
        _turnPoint = behind;
        return true;
    }

    private void Finish()
    {
        _agent.Velocity = Vector3.Zero;
        _moving.IsRoundDestinationSet = _moving.IsTurningRound = false;
        _agent.StopDistance = _moving.StoppingDistance;
        _moving.SetDestination(_moving.CurrentDestination, true, true);
        IsManeuverFinished = true;
    }
}
