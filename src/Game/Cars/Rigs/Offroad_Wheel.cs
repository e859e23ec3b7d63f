using Engine;

namespace Game.Rigs;

/// <summary>One wheel of the off-road car, and what it did in the last move.</summary>
public sealed class Offroad_Wheel
{
    public required WheelCollider WheelCollider { get; init; }

    /// <summary>What is seen of it; a child of the collider's node.</summary>
    public Node? Renderer { get; init; }
    public bool Steering { get; init; }
    public float BrakeTorq { get; internal set; }
    public float CurrentRPM { get; internal set; }
    public bool IsGrounded { get; internal set; }
}
