using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The lighter way to seat a body: four rays measure the slope now and then, and the body leans towards it.
/// </summary>
public sealed class CarRotation : Component
{
    private readonly float[] _anglesBuffer = new float[4];
    private Quaternion _targetRotation = Quaternion.Identity;
    private Quaternion _oldRotation = Quaternion.Identity;
    private float _rotUpdateTimer;

    public required Agent Agent { get; init; }
    public required Node Body { get; init; }

    /// <summary>Left front, right front, left rear, right rear.</summary>
    public required Node[] RayOrigins { get; init; }
    public float GroundDist { get; init; } = 1;
    public float RotUpdateTime { get; init; } = 0.1f;
    public int GroundLayerMask { get; init; }

    /// <summary>The share of what is missing that it leans in a frame.</summary>
    public float Sensitivity { get; init; } = 0.2f;

    protected override void OnFixed()
    {
        if (_rotUpdateTimer > 0)
            return;
        for (int i = 0; i < RayOrigins.Length; i++)
        {
            if (Physics.Cast(new(RayOrigins[i].Position, -RayOrigins[i].Up), GroundDist, GroundLayerMask, out var hit))
                _anglesBuffer[i] = 90 - Maths.Angle(hit.Normal, Node.Forward);
        }
        _targetRotation = CalculateBodyRotation(_anglesBuffer[0], _anglesBuffer[1], _anglesBuffer[2], _anglesBuffer[3]);
        _rotUpdateTimer = RotUpdateTime;
    }

    protected override void OnFrame()
    {
        if (Agent.Stopped)
            Body.LocalRotation = Quaternion.Slerp(_oldRotation, _targetRotation, Sensitivity);
        else
            Body.LocalRotation = _oldRotation = Quaternion.Slerp(Body.LocalRotation, _targetRotation, Sensitivity);
        _rotUpdateTimer = Math.Max(0, _rotUpdateTimer - Clock.Delta);
    }

    public static Quaternion CalculateBodyRotation(
        float leftFront,
        float rightFront,
        float leftRear,
        float rightRear
    ) =>
        Maths.Turn(
            new(
                (leftFront + rightFront + leftRear + rightRear) / 4,
                0,
                (rightFront + rightRear) / 2 - (leftFront + leftRear) / 2
            )
        );
}
