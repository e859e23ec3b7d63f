using System.Numerics;

namespace Game.Rigs;

/// <summary>How the off-road car drives on one kind of ground. Stiffness: x forwards, y sideways.</summary>
public sealed record MotorConfig(
    float MotorPower,
    float BrakingTorque,
    float MaxSpeed,
    float SteeringAngle,
    Vector2 Stiffness
);
