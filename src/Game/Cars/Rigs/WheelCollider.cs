using System.Numerics;
using Engine;

namespace Game.Rigs;

/// <summary>A wheel as a ray that hangs down from its node: a spring that carries, and a tyre that grips.</summary>
public sealed class WheelCollider : Component
{
    private const float SlipEndsIn = 0.08f; // seconds, as long as the tyre holds

    public required int GroundMask { get; init; }
    public float Radius { get; init; } = 0.52f;
    public float Travel { get; init; } = 0.4f;
    public float Spring { get; init; } = 20_000;
    public float Damper { get; init; } = 2500;

    public float MotorTorque { get; set; }
    public float BrakeTorque { get; set; }

    /// <summary>Degrees to the right.</summary>
    public float SteerAngle { get; set; }

    /// <summary>How much of its load it can pass on: x forwards, y sideways.</summary>
    public Vector2 Stiffness { get; set; } = Vector2.One;
    public bool IsGrounded { get; private set; }
    public float Rpm { get; private set; }

    /// <summary>How far its hub hangs below the node.</summary>
    public float Drop { get; private set; }

    /// <summary>The force that the ground gives the body in this step, and where.</summary>
    internal Vector3 Touch(RigidBody body, out Vector3 at)
    {
        var up = Node.Up;
        IsGrounded = Physics.Cast(new(Node.Position, -up), Travel + Radius, GroundMask, out var hit);
        at = hit.Point;
        Drop = IsGrounded ? hit.Distance - Radius : Travel;
        if (!IsGrounded)
            return Vector3.Zero;

        var velocity = body.VelocityAt(at);
        float load = Math.Max(0, Spring * (Travel - Drop) - Damper * Vector3.Dot(velocity, up));
        var heading = Vector3.Transform(Vector3.UnitZ, Node.Rotation * Maths.Turn(new(0, SteerAngle, 0)));
        var side = Vector3.Normalize(Vector3.Cross(hit.Normal, heading));
        var ahead = Vector3.Cross(side, hit.Normal);
        float rolling = Vector3.Dot(velocity, ahead);
        Rpm = rolling / (MathF.Tau * Radius) * 60;

        float grip = body.Mass / body.Wheels.Length / SlipEndsIn;
        float forwards = MotorTorque / Radius - Within(rolling * grip, BrakeTorque / Radius);
        float sideways = -Vector3.Dot(velocity, side) * grip;
        return hit.Normal * load
            + ahead * Within(forwards, load * Stiffness.X)
            + side * Within(sideways, load * Stiffness.Y);
    }

    private static float Within(float force, float most) => Math.Clamp(force, -most, most);
}
