/*
 * Takes a car from node to node of its path. EnterState may first aim at a point straight ahead to
 * gain speed. Tick then sets the brakes, takes the next node when one is reached, shakes a jammed
 * car, and either drives the last stretch by hand or lets the agent steer, with TurnRound laying
 * arcs when the target is too far to the side. When it finds no way on, NeedManeuver goes up and
 * Tick does nothing more until the state is left. Entry and exit both reset the flags shared
 * through the moving agent.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Drives along the route: sets off gently, turns round in arcs, ends the last stretch by hand.</summary>
public sealed class MoveForwardCarState(BaseCar car) : ICarState
{
    private readonly CarMovingAgent _moving = car.MovingAgent;
    private readonly Agent _agent = car.MovingAgent.Agent;
    private readonly JamCheck _jam = new(car.MovingAgent);
    /// <summary>
    /// Kept from the entry, so that the exit undoes the ramp's lower speed.
    /// </summary>
    private float _defaultSpeed;
    private float _accelerationTime = 0.6f;
    private float _endingTime;
    private float _endingTargetTime = 1;
    private double _entryTime;
    private bool _accelerating;
    private bool _endingStarted;
    private Vector3 _turnPoint;
    private Vector3 _accelerationTarget;
    private Vector3 _endingStart;

    public bool NeedManeuver { get; private set; }
    public int Shakes { get; private set; }
    private Vector3 At => _agent.Node.Position;

    public void EnterState()
    {
        _defaultSpeed = _moving.DefaultSpeed;
        _moving.IsTurningRound = _moving.IsRoundDestinationSet = false;
        _agent.StopDistance = _moving.StoppingDistance;
        _endingStarted = _accelerating = false;
        _jam.Reset();
        _agent.TurnsNode = true;
        _agent.Speed = _moving.DefaultSpeed;
        _accelerationTime = Dice.Float(0.6f, 1.2f);
        car.Audio.StartEngineLoop();
        car.Audio.PlaySpeedUpEngine();
        // With a stopping distance of 2 the destination must be at least 5 away, and the run-up
        // aims 5 to 7 ahead.
        if (
            car.CurrentPath!.AllowAcceleration
            && Vector3.Distance(At, _moving.CurrentDestination) >= 2.5f * _moving.StoppingDistance
        )
        {
            var ahead = At + _agent.Node.Forward * (_moving.StoppingDistance * Dice.Float(2.5f, 3.5f));
            if (!Nav.Nearest(ahead, 3, out _accelerationTarget))
            {
                NeedManeuver = true;
                _moving.RealDest = _agent.SteersTo; // by that it knows to which side to back out
                return;
            }
            _moving.SetDestination(_accelerationTarget, false, false);
            _accelerating = true;
        }
        _entryTime = Clock.Now;
        NeedManeuver = false;
        _agent.Brakes = car.IsHeadingForLastNode;
        _moving.InManual = false;
    }

    public void ExitState()
    {
        NeedManeuver = false;
        _moving.IsTurningRound = _moving.IsRoundDestinationSet = false;
        _agent.Speed = _defaultSpeed;
        _agent.StopDistance = _moving.StoppingDistance;
        _moving.InManual = _moving.InEndManual = false;
        _agent.TurnsNode = true;
        _endingStarted = false;
    }

    public void Tick()
    {
        if (NeedManeuver || _agent.Pending)
            return;
        if (!_moving.IsTurningRound && !_moving.InEndManual && car.NextNodeId <= 1)
            _moving.CheckAgentDestination();
        bool allowed = car.CurrentPath?.AllowAutobreak ?? false;
        if (car.IsHeadingForLastNode && !_agent.Brakes && !_moving.IsTurningRound)
            _agent.Brakes = allowed;
        // Arcs end at turn points, not at the goal, so the car mustn't brake for them; a missing
        // path counts as one without braking.
        if (_moving.IsTurningRound || !allowed)
            _agent.Brakes = false;
        if (_moving.IsCurrentDestinationReached)
        {
            _agent.TurnsNode = true;
            // False ends the tick at once, so nothing below drives on with a node that wasn't
            // taken.
            if (!car.TakeNextNode())
                return;
        }
        if (_jam.IsJammed())
        {
            Log.Info("Shake jam " + car.CarId);
            _jam.Shake(1);
            Shakes++;
        }
        Accelerate();
        _moving.AgentPending = _agent.Pending;
        _moving.NextPos = _agent.NextPosition;
        _moving.Distance = _moving.GetDistanceToDestination;
        // Asked again, since taking a node or ending the run-up may have set a destination whose
        // route isn't ready.
        if (_agent.Pending)
            return;
        // Taken before TurnRound can change the agent, for the standstill test at the end.
        var velocity = _agent.Velocity;
        if (
            car.CanManual
            && car.IsHeadingForLastNode
            && (_moving.Distance < _moving.ManualTreshold || _moving.InManual)
        )
        {
            var way = _moving.CurrentDestination - At;
            var direction = way.Length() <= 1e-5f ? Vector3.Zero : Vector3.Normalize(way);
            // Driving by hand needs ground near a point 2 ahead, except in the final glide or
            // within the stopping distance, where the car is about to stop anyway.
            if (
                Nav.Nearest(At + direction * 2, 1, out _)
                || _moving.InEndManual
                || _moving.Distance <= _moving.StoppingDistance
            )
            {
                DriveManually(direction);
                return;
            }
        }
        // Manual driving had begun but its conditions have lapsed: the agent gets its steering and
        // stop distance back.
        if (_moving.InEndManual || _moving.InManual)
        {
            _endingStarted = false;
            _agent.TurnsNode = true;
            _moving.InManual = _moving.InEndManual = false;
            _agent.StopDistance = _moving.IsTurningRound ? _moving.TurnStoppingDistance : _moving.StoppingDistance;
        }
        if (!TurnRound())
            return;
        if (velocity.Length() >= 0.01f || _accelerating)
            return;
        // The car stands though it isn't in its run-up: the agent's own wish gets it going, and
        // without one it has to back out.
        if (_agent.WishedVelocity.Length() > 0)
            _agent.Velocity = _agent.WishedVelocity;
        else
            NeedManeuver = true;
    }

    private void Accelerate()
    {
        if (!_accelerating)
        {
            _agent.Speed = _moving.DefaultSpeed;
            return;
        }
        float share = Math.Clamp((float)(Clock.Now - _entryTime) / _accelerationTime, 0, 1);
        _agent.Brakes = false;
        // Speed grows with time: 0.3 seconds into a ramp of 0.6 gives half. A path that forbids
        // acceleration gets full speed at once.
        _agent.Speed = _moving.DefaultSpeed * (car.CurrentPath?.AllowAcceleration ?? true ? share : 1);
        _moving.Steering = _agent.SteersTo;
        if (share < 1 && Vector3.Distance(At, _accelerationTarget) >= 1.1f * _moving.StoppingDistance)
            return;
        _moving.SetDestination(_moving.CurrentDestination, true, true);
        _accelerating = false;
    }

    /// <summary>False: no turn point, a manoeuvre must help.</summary>
    private bool TurnRound()
    {
        if (!_moving.IsTurningRound)
        {
            _moving.RealDest = _agent.SteersTo;
            // Small angles need no arc, and on a detour the agent's own way round counts.
            if (
                (_moving.Angle = Maths.Angle(_agent.Node.Forward, _moving.RealDest - At)) < _moving.TurnDegreeTreshold
                || _agent.IsOnDetour
            )
                return true;
            _moving.IsTurningRound = true;
            _agent.Brakes = _moving.IsRoundDestinationSet = _accelerating = false;
            _agent.StopDistance = _moving.StoppingDistance;
            if (!FindTurnPoint())
                return false;
            _moving.IsRoundDestinationSet = true;
            _agent.StopDistance = _moving.TurnStoppingDistance;
        }
        _moving.Angle = Maths.Angle(_agent.Node.Forward, _moving.RealDest - At);
        // A point beside or behind the nose counts as passed too, so a car that missed it gets a
        // new one instead of circling it.
        bool passed =
            Vector3.Dot(_turnPoint - At, _moving.Node.Forward) <= 0
            || Vector3.Distance(_turnPoint, At) <= _moving.TurnStoppingDistance;
        if (_moving.Angle >= _moving.TurnDegreeTreshold)
        {
            if (passed && !FindTurnPoint())
                return false;
            if (!_agent.Sweeps(_turnPoint) && !_agent.IsOnDetour)
                return true; // else there is no room for arcs, and the agent knows better
        }
        // The car faces its target closely enough, or has no room: the agent gets the real node
        // again.
        _moving.SetDestination(_moving.CurrentDestination, true, true);
        _moving.IsTurningRound = _moving.IsRoundDestinationSet = false;
        _agent.StopDistance = _moving.StoppingDistance;
        return true;
    }

    private bool FindTurnPoint()
    {
        if (!_moving.TryFindTurnPoint(_moving.RealDest, false, out _turnPoint, CarsController.DebugCars))
        {
            NeedManeuver = true;
            return false;
        }
        _moving.SetDestination(_turnPoint, false, false);
        return true;
    }

    private void DriveManually(Vector3 direction)
    {
        _moving.IsTurningRound = _moving.IsRoundDestinationSet = false;
        _agent.StopDistance = 0.5f;
        _agent.Brakes = false;
        _moving.InManual = true;
        _agent.TurnsNode = false;
        // Fast and far enough, the car is still driven by velocity; otherwise it is placed point
        // by point, which also brings in one that has all but stopped.
        if (_agent.Velocity.Length() > 0.1f && _moving.Distance > 1.3f * _moving.StoppingDistance)
        {
            var velocity = direction * (_agent.Velocity.Length() * Clock.Delta * 100);
            _agent.Velocity =
                velocity.Length() > _moving.DefaultSpeed
                    ? Vector3.Normalize(velocity) * _moving.DefaultSpeed
                    : velocity;
            Face(direction);
            _moving.InEndManual = false;
        }
        else
        {
            _moving.InEndManual = true;
            if (!_endingStarted)
            {
                _endingStarted = true;
                _endingStart = At;
                _endingTime = 0;
                // At 3 away with a speed of 6 the glide takes 0.5 seconds; the floor avoids
                // dividing by zero.
                _endingTargetTime = Math.Max(_moving.Distance / _moving.DefaultSpeed, 0.001f);
            }
            else
                _endingTime += Clock.Delta;
            _agent.Velocity = Vector3.Zero;
            var target = Vector3.Lerp(
                _endingStart,
                _moving.CurrentDestination,
                Math.Clamp(_endingTime / _endingTargetTime, 0, 1)
            );
            // Without ground near the target the car stays where it stands this frame, but the
            // glide's time runs on.
            if (!Nav.Nearest(target, 1, out var ground))
            {
                Log.Info(
                    $"Next manual position {target} for {car.CarId} is not on the navmesh, assigning its own position instead..."
                );
                ground = _moving.Node.Position;
            }
            _agent.Place(ground);
            Face(direction);
        }
        if (!_moving.IsCurrentDestinationReached)
            return;
        // Reset before the next node is taken, so that the next glide measures its own start and
        // time.
        _endingStarted = false;
        _agent.TurnsNode = true;
        car.TakeNextNode();
    }

    private void Face(Vector3 direction)
    {
        // A zero direction gives no heading to look along. At 0.02 seconds a frame the car turns
        // by a fifth of the angle left; from 0.1 seconds on, by all of it.
        if (direction != Vector3.Zero)
            _agent.Node.Rotation = Quaternion.Slerp(
                _agent.Node.Rotation,
                Maths.Look(direction, Vector3.UnitY),
                Math.Min(1, Clock.Delta * 10)
            );
    }
}
