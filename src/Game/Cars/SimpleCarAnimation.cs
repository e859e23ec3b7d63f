/*
 * Fits the wheels to the ground in two halves. Each fixed step casts a ray down from every wheel
 * holder, stores where that wheel should sit, and lays the body across the holders as they stand
 * now. Each frame moves the holders to the stored places, steers the front rotators and rolls the
 * wheels. The body thus follows the wheels with a short delay, and the fixed step keeps working
 * until the holders have caught up.
 */
using System.Numerics;
using Engine;

namespace Game;

public sealed record AnimWheel(string Name, Node Holder);

/// <summary>
/// Makes a car look as if it rolled: wheels find the ground, turn and steer, and the body sits on them.
/// </summary>
public sealed class SimpleCarAnimation : Component
{
    private const float LeastWay = 1e-5f;
    /// <summary>
    /// Local places, written by the fixed step and applied by the next frame. There is room for
    /// four, so a longer Wheels array would run past the end.
    /// </summary>
    private readonly Vector3[] _wheelPositions = new Vector3[4];
    private readonly Vector3[] _wheelDefaultPositions = new Vector3[4];
    private BaseCarView? _carView;
    private Vector3 _lastPlace;
    private Vector3 _lastBody;
    private Quaternion _lastTurn;
    private bool _isSettled;

    /// <summary>Front left, front right, back left, back right.</summary>
    public required AnimWheel[] Wheels { get; init; }

    /// <summary>The body, in the middle between the wheels.</summary>
    public required Node RotationBase { get; init; }
    public required Node RotatorFL { get; init; }
    public required Node RotatorFR { get; init; }
    public required Agent Agent { get; init; }
    public IReversing? SimpleCarController { get; init; }
    public int GroundMask { get; init; }
    public float WheelRadius { get; init; } = 0.52f;
    public float MaxWheelDistance { get; init; } = 0.7f;

    /// <summary>Degrees a second.</summary>
    public float WheelRotSpeed { get; init; } = 50;

    /// <summary>So much less than 1 may the cosine of a front wheel's angle be.</summary>
    public float MaxWheelAngleRad { get; init; } = 0.02f;

    public AnimWheel[] GetWheels() => Wheels;

    protected override void OnCreated()
    {
        _carView = Node.Get<BaseCarView>();
        for (int i = 0; i < Wheels.Length; i++)
            _wheelPositions[i] = _wheelDefaultPositions[i] = Wheels[i].Holder.LocalPosition;
    }

    protected override void OnFrame()
    {
        for (int i = 0; i < Wheels.Length; i++)
            Wheels[i].Holder.LocalPosition = _wheelPositions[i];
        var velocity = Agent.Velocity;
        Steer(velocity);

        // where a car is carried through a crop, its agent has no speed of its own
        float pace =
            Clock.Delta > 0 ? Math.Max(velocity.Length(), Vector3.Distance(Node.Position, _lastBody) / Clock.Delta) : 0;
        _lastBody = Node.Position;
        if (pace < 0.01f)
            return;
        // The cap keeps a jump in position, which reads as a huge pace, from whirling the wheels.
        // The first frame is such a case, as _lastBody still lies at the origin.
        float angle = Math.Min(pace, 2 * Agent.Speed) * 0.5f * MathF.PI * WheelRadius * Clock.Delta * 60;
        foreach (var wheel in Wheels)
            wheel.Holder.Spin(new(angle, 0, 0));
    }

    protected override void OnFixed()
    {
        bool hasMoved = Node.Position != _lastPlace || Node.Rotation != _lastTurn;
        if (!hasMoved && _isSettled)
            return;
        _lastPlace = Node.Position;
        _lastTurn = Node.Rotation;
        _isSettled = true;
        for (int i = 0; i < Wheels.Length; i++)
        {
            // The drop is taken from where the holder is now, so several fixed steps within one
            // frame give the same result and don't add up. With the default radius of 0.52, a hit
            // at 0.8 lowers the wheel by 0.28 and one at 0.4 raises it by 0.12; a single pass
            // lowers it by 0.7 at most.
            var holder = Wheels[i].Holder;
            if (
                Physics.Cast(
                    new(holder.Position, -Vector3.UnitY),
                    2 * (MaxWheelDistance + WheelRadius),
                    GroundMask,
                    out var hit
                )
            )
                _wheelPositions[i] =
                    holder.LocalPosition
                    - new Vector3(0, Math.Min(hit.Distance, MaxWheelDistance + WheelRadius) - WheelRadius, 0);
            else
                _wheelPositions[i] = _wheelDefaultPositions[i];
            // Stays false while a holder is still more than 0.0001 from its target, so a parked
            // car is worked on until a frame has moved its wheels there.
            _isSettled &= Vector3.DistanceSquared(_wheelPositions[i], holder.LocalPosition) < 1e-8f;
        }
        Vector3 frontLeft = Wheels[0].Holder.Position,
            frontRight = Wheels[1].Holder.Position,
            backLeft = Wheels[2].Holder.Position,
            backRight = Wheels[3].Holder.Position;
        // Forward runs along the left wheels, and up stands square to that and to the front axle,
        // so the body pitches and rolls with the ground.
        RotationBase.Rotation = Maths.Look(
            frontLeft - backLeft,
            Vector3.Cross(frontLeft - backLeft, frontRight - frontLeft)
        );
        RotationBase.Position = (frontLeft + frontRight + backLeft + backRight) / 4;
    }

    private void Steer(Vector3 velocity)
    {
        if (velocity.Length() <= LeastWay)
            return;
        var way = Vector3.Normalize(velocity);
        if (_carView is { IsMovingBackwards: true } || SimpleCarController is { IsMovingBackwards: true })
        {
            var ahead = RotationBase.Forward;
            // Mirrors only the part along the body, so the wheels point ahead while the car backs
            // up: with ahead (0, 0, 1), a way of (0.6, 0, -0.8) becomes (0.6, 0, 0.8).
            way -= 2 * Vector3.Dot(way, ahead) * ahead;
        }
        if (way.Length() <= 0.001f)
            return;
        var before = RotatorFL.Rotation;
        var target = Maths.Look(way, Vector3.UnitY);
        float most = Clock.Delta * WheelRotSpeed;
        RotatorFL.Rotation = Maths.TurnTowards(RotatorFL.Rotation, target, most);
        RotatorFR.Rotation = Maths.TurnTowards(RotatorFR.Rotation, target, most);
        // Compares cosines, not radians: by default 11 degrees (0.982) passes and 12 degrees
        // (0.978) is undone. Both wheels then take the left one's earlier rotation.
        if (MathF.Cos(RotatorFL.LocalAngles.Y * MathF.PI / 180) < 1 - MaxWheelAngleRad)
            RotatorFL.Rotation = RotatorFR.Rotation = before;
    }
}
