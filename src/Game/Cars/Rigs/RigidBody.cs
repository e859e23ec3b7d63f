using System.Numerics;
using Engine;

namespace Game.Rigs;

/// <summary>
/// A mass that falls and is pushed by its wheels. It touches nothing else, and turns as readily about every axis.
/// </summary>
public sealed class RigidBody : Component
{
    private const float Gravity = 9.81f;
    private const float SpinDamping = 1.5f; // share a second

    public float Mass { get; init; } = 1200;
    public float Inertia { get; init; } = 2400;
    public WheelCollider[] Wheels { get; init; } = [];
    public Vector3 Velocity { get; set; }

    /// <summary>Radians a second.</summary>
    public Vector3 AngularVelocity { get; set; }

    /// <summary>In its own space.</summary>
    public Vector3 CenterOfMass { get; set; }

    public Vector3 VelocityAt(Vector3 point) =>
        Velocity + Vector3.Cross(AngularVelocity, point - Node.ToWorld(CenterOfMass));

    protected override void OnFixed()
    {
        var centre = Node.ToWorld(CenterOfMass);
        var force = new Vector3(0, -Gravity * Mass, 0);
        var torque = Vector3.Zero;
        foreach (var wheel in Wheels)
        {
            var push = wheel.Touch(this, out var at);
            force += push;
            torque += Vector3.Cross(at - centre, push);
        }
        Velocity += force * (Clock.Step / Mass);
        AngularVelocity = (AngularVelocity + torque * (Clock.Step / Inertia)) * (1 - SpinDamping * Clock.Step);

        float spin = AngularVelocity.Length();
        if (spin > 1e-6f)
        {
            var turn = Quaternion.CreateFromAxisAngle(AngularVelocity / spin, spin * Clock.Step);
            Node.Rotation = Quaternion.Normalize(turn * Node.Rotation);
        }
        Node.Position += centre + Velocity * Clock.Step - Node.ToWorld(CenterOfMass); // it turns about that centre
    }
}
