/*
 * Runs two damped springs, one for position and one for rotation. Push and Twist add only to the
 * speeds; OnFixed turns speed into offset and writes the node's pose as rest plus offset, with the
 * rest pose taken once in OnCreated.
 */
using System.Numerics;

namespace Engine;

/// <summary>A body on springs: pushes and twists swing its node out of rest and back. For looks only.</summary>
public sealed class SpringBody : Component
{
    public float Stiffness { get; set; } = 60;
    public float Damping { get; set; } = 6;
    private Vector3 _shift;
    private Vector3 _shiftSpeed;
    private Vector3 _turn;
    private Vector3 _turnSpeed;
    private Vector3 _rest;
    private Quaternion _restTurn;

    public void Push(Vector3 impulse) => _shiftSpeed += impulse;

    public void Twist(Vector3 impulse) => _turnSpeed += impulse;

    protected internal override void OnCreated()
    {
        _rest = Node.LocalPosition;
        _restTurn = Node.LocalRotation;
    }

    protected internal override void OnFixed()
    {
        if (
            _shift == Vector3.Zero
            && _shiftSpeed == Vector3.Zero
            && _turn == Vector3.Zero
            && _turnSpeed == Vector3.Zero
        )
            return;
        // Speed changes first and the new speed then moves the offset; the other order would feed
        // energy into the swing.
        _shiftSpeed += (-_shift * Stiffness - _shiftSpeed * Damping) * Clock.Step;
        _turnSpeed += (-_turn * Stiffness - _turnSpeed * Damping) * Clock.Step;
        _shift += _shiftSpeed * Clock.Step;
        _turn += _turnSpeed * Clock.Step;
        // Exact zeros let the early return above stop the work, after one last write of the rest
        // pose.
        if (_shift.Length() + _shiftSpeed.Length() + _turn.Length() + _turnSpeed.Length() < 1e-4f)
            _shift = _shiftSpeed = _turn = _turnSpeed = Vector3.Zero;
        Node.LocalPosition = _rest + _shift;
        Node.LocalRotation = _restTurn * Maths.Turn(_turn * (180 / MathF.PI));
    }
}
