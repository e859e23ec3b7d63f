/*
 * Lets the agent follow its own path, at a speed that grows from 0 after each entry, and watches
 * the angle between its nose and the place it steers to. If that is too wide, it leads the agent
 * over turn points until the angle is small enough, then back to the waypoint. Where no turn point
 * is found, the maneuver state takes over.
 */
using System.Numerics;
using Engine;

namespace Game.Rigs;

/// <summary>The waypoint car sets off gently, and turns round in arcs when its way lies behind it.</summary>
internal sealed class SimpleMoveForwardState(SimpleCarController car) : ISimpleCarState
{
    private const float AccTime = 1;
    private const float TurnsAbove = 1.1f; // times the threshold, so that it doesn't begin again as soon as it ends
    private readonly Agent _agent = car.Agent;
    private readonly float _stoppingDistance = car.Agent.StopDistance;
    /// <summary>
    /// Read before Update scales the agent's speed, so it stays the full one.
    /// </summary>
    private readonly float _speed = car.Agent.Speed;
    private double _entryTime;
    private bool _isTurnRound;
    private Vector3 _turnPoint;

    private float Angle => Maths.Angle(_agent.Node.Forward, car.RealDest - car.At);

    public void EnterState() => _entryTime = Clock.Now;

    public void ExitState()
    {
        _isTurnRound = false;
        _agent.Speed = _speed;
        _agent.StopDistance = _stoppingDistance;
    }

    public void Update()
    {
        _agent.Speed = _speed * Math.Min((float)(Clock.Now - _entryTime) / AccTime, 1);
        if (Vector3.Distance(car.At, car.CurrentDestination) <= _stoppingDistance)
        {
            // Reaching the waypoint also ends an unfinished turn, or the agent would go on to the
            // old turn point's successor.
            EndTurn();
            car.TakeNextWayPoint();
        }
        if (!car.OverrideMovementCtrl || !_agent.Enabled || _agent.Stopped || _agent.Pending)
            return;
        if (_isTurnRound)
        {
            GoOnTurning();
            return;
        }
        // Renewed only outside a turn, for during one the agent steers to the turn point instead.
        car.RealDest = _agent.SteersTo;
        // With a threshold of 90 a turn begins above 99 and ends below 90.
        if (Angle <= TurnsAbove * car.TurnAngleThreshold)
            return;
        _isTurnRound = true;
        _agent.Brakes = false;
        _agent.StopDistance = car.TurnStoppingDistance;
        TakeTurnPoint();
    }

    private void GoOnTurning()
    {
        // A new point is due when this one is reached, or lies beside or behind the car because it
        // was missed.
        var way = _turnPoint - car.At;
        if (Angle < car.TurnAngleThreshold)
        {
            EndTurn();
            _agent.GoTo(car.CurrentDestination);
        }
        else if (Vector3.Dot(way, _agent.Node.Forward) <= 0 || way.Length() <= car.TurnStoppingDistance)
            TakeTurnPoint();
    }

    private void TakeTurnPoint()
    {
        // On failure ExitState clears the turn, so callers must not touch the agent afterwards.
        if (car.TryFindTurnPoint(car.IsRealDestLeft, backwards: false, out _turnPoint))
            _agent.GoTo(_turnPoint);
        else
            car.SetState(car.Maneuver);
    }

    private void EndTurn()
    {
        _isTurnRound = false;
        _agent.StopDistance = _stoppingDistance;
    }
}
