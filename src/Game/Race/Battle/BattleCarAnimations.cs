/*
 * Keeps the truck moving with spinning wheels, suspension, springs and a sway made of noise.
 * OnFixed casts rays below the wheels, stores their heights in _wheelPositions and fits
 * RotationBase to the wheels. OnFrame writes those heights to the nodes, turns the wheels and
 * applies the sway. WiggleFactor scales both the sway and the push on the springs, and moves bit
 * by bit after SetWiggleFactor is called. Sway and springs stay idle until SetStoped has been
 * called once.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>What makes a truck look alive. This file: wheels, springs and sway, which rest while nobody looks.</summary>
public sealed partial class BattleCarAnimations : Component
{
    private const float MaxWheelDistance = 0.7f;
    private const float CruisingWheelSpeed = 10;
    private const float WheelDegrees = 0.5f * MathF.PI * 60;
    private const float NoiseScale = 0.3f;
    private const float NoiseSpeed = 1;
    private const float AdditiveNoiseScale = 0.14f;
    private const float AdditiveNoiseSpeed = 2.3f;
    private const float PositionDelay = -0.5f;
    private const float WheelRotationIntensity = 26;
    private const float WheelRotationDelay = 0.4f;
    private const float LookAhead = 6;
    private const float MostOffset = 100;
    private const float Lean = 7;
    private const float Bounce = 5;
    private const float BounceSpeed = 11;
    private const int FrontWheels = 2;

    private const float WheelieBurnOutTime = 0.8f;
    private const float WheelieRiseTime = 0.45f;
    private const float WheelieFallTime = 0.25f;
    private const float WheelieTime = 0.75f;
    private const float FrontSpin = 360;
    private const float RearSpin = 1800;
    private static readonly Vector3 Wheelie = new(0, 0.5f, -0.1f);

    private Vector3[] _wheelPositions = [];
    private Vector3[] _wheelDefaultPositions = [];
    private Vector3[] _rotatorPositions = [];
    private float _wheelSpeed = CruisingWheelSpeed;
    private Tween? _wheelSpeedChange;
    private bool _isStoped;
    private bool _isStartingFromGarage;
    private float _offsetX;
    private float _offsetZ;
    private bool _isWiggle;
    private bool _isWiggleChanging;
    private bool _isWiggleChagingPositive;
    private float _wiggleChangeTarget;
    private float _changingSpeed;

    public required Node RotationBase { get; init; }
    public required SpringBody Body { get; init; }

    /// <summary>The four holders, the front pair first.</summary>
    public required IReadOnlyList<Node> Wheels { get; init; }

    /// <summary>The steering pivots that carry the front holders.</summary>
    public required IReadOnlyList<Node> Rotators { get; init; }
    public required float WheelRadius { get; init; }
    public required int GroundMask { get; init; }
    public required Node WiggleBase { get; init; }
    public required Node WiggleTarget { get; init; }

    public float WiggleFactor { get; private set; } = 1;

    /// <summary>
    /// Looked up on first use and then kept; the BattleCar must sit on the same node.
    /// </summary>
    private BattleCar Car => field ??= Node.Get<BattleCar>()!;

    public void SetStoped(bool isStoped, float wiggleFactor)
    {
        _isStoped = isStoped;
        // Set for a stopping truck too, so that its sway fades out through the factor and does not
        // break off.
        _isWiggle = true;
        SetWiggleFactor(isStoped ? 0 : wiggleFactor, 1);
    }

    public void SetWiggleFactor(float factor, float timeToChange)
    {
        if (factor == WiggleFactor)
            return;

        _isWiggleChanging = true;
        _isWiggleChagingPositive = factor > WiggleFactor;
        _wiggleChangeTarget = factor;
        // This is a rate, and timeToChange is the time for a change of one whole unit. Going from
        // 0.5 to 0 with a time of 0.8 runs at 1.25 per second and takes 0.4 seconds. The time must
        // be above zero.
        _changingSpeed = 1 / timeToChange;
    }

    public void Impulse(Vector3 direction, float strength)
    {
        if (Node.ActiveInTree) // or a closed race would save up its jolts
            Body.Twist(direction * strength);
    }

    public void SmoothStop(float time, float minimalSpeed, Func<float, float> ease) =>
        ChangeWheelSpeed(minimalSpeed, time, ease)
            .OnEnd(() =>
            {
                // The wheels ease down to minimalSpeed only; the jolt covers the last step to a
                // standstill.
                Impulse(-Vector3.UnitX, 1);
                _wheelSpeed = 0;
            });

    public void SmoothStart(float time, float minimalSpeed, Func<float, float> ease)
    {
        // Set before the tween is made, because the tween reads its starting value from this
        // field.
        _wheelSpeed = minimalSpeed;
        Impulse(Vector3.UnitX, 1);
        ChangeWheelSpeed(CruisingWheelSpeed, time, ease);
    }

    /// <summary>The rear wheels spin and the nose lifts.</summary>
    public void StartFromGarageAnimation(Action? onAnimationEnd)
    {
        // Holds off the suspension, which would otherwise pull the lifted front wheels back toward
        // the road.
        _isStartingFromGarage = true;
        PlayBurnOutVFX(WheelieBurnOutTime);
        foreach (var (i, rotator) in Rotators.Index())
        {
            // The rotators carry the front holders, so raising them lifts the front wheels, and
            // OnFixed tilts RotationBase to match.
            var rest = _rotatorPositions[i];
            new Sequence(this)
                .Then(rotator.TweenLocalPosition(rest + Wheelie, WheelieRiseTime).Eased(Ease.OutSine))
                .Then(rotator.TweenLocalPosition(rest, WheelieFallTime).Eased(Ease.InSine));
        }
        // Within the same 0.7 seconds the front wheels are given one turn and the rear ones five.
        foreach (var (i, wheel) in Wheels.Index())
            wheel
                .TweenSpin(new(i < FrontWheels ? FrontSpin : RearSpin, 0, 0), WheelieRiseTime + WheelieFallTime)
                .Eased(Ease.Linear);
        // Fires at 0.75 seconds, just after the rise and fall of 0.45 + 0.25 = 0.7, so the
        // suspension resumes with the front wheels down.
        Tween.Call(
            this,
            WheelieTime,
            () =>
            {
                _isStartingFromGarage = false;
                onAnimationEnd?.Invoke();
            }
        );
    }

    /// <summary>The sway's noise, so many seconds from now.</summary>
    public float Oscilation(float delay)
    {
        // The result depends only on the time and the two offsets, so a negative delay tells where
        // the sway was and a positive one where it will be. It stays within 0.3 + 0.14 = 0.44 to
        // either side.
        double time = Clock.Now + delay;
        return (float)(
            NoiseScale * Math.Sin(_offsetX + NoiseSpeed * time)
            + AdditiveNoiseScale * Math.Sin(_offsetZ + AdditiveNoiseSpeed * time)
        );
    }

    protected override void OnCreated()
    {
        _wheelDefaultPositions = [.. Wheels.Select(wheel => wheel.LocalPosition)];
        // A copy, since OnFixed overwrites these heights while the defaults must stay as they are.
        _wheelPositions = [.. _wheelDefaultPositions];
        _rotatorPositions = [.. Rotators.Select(rotator => rotator.LocalPosition)];
    }

    protected override void OnStarted()
    {
        // Random phases keep two trucks from swaying in step.
        _offsetX = Dice.Float(0, MostOffset);
        _offsetZ = Dice.Float(0, MostOffset);
        UpdateDetailsList();
    }

    protected override void OnFrame()
    {
        TurnWheels();
        if (_isWiggle && WiggleFactor > 0)
            Sway();
        if (_isWiggleChanging)
            ChangeWiggleFactor();
    }

    protected override void OnFixed()
    {
        if (!_isStartingFromGarage)
        {
            for (int i = 0; i < Wheels.Count; i++)
                _wheelPositions[i] = Suspension(i);
        }
        // Wheel 2 to wheel 0 gives the forward line. Crossed with the line from wheel 0 to wheel 1
        // it gives the up direction, just as z cross x gives y. This depends on the order of
        // Wheels: front pair first, and the same side first in both pairs.
        var along = Wheels[0].Position - Wheels[2].Position;
        RotationBase.Rotation = Maths.Look(along, Vector3.Cross(along, Wheels[1].Position - Wheels[0].Position));
        RotationBase.Position = (Wheels[0].Position + Wheels[1].Position + Wheels[2].Position + Wheels[3].Position) / 4;
        Rock();
    }

    private Tween ChangeWheelSpeed(float to, float time, Func<float, float> ease)
    {
        // Two tweens on _wheelSpeed would overwrite each other each frame, so the running one ends
        // first.
        _wheelSpeedChange?.Kill();
        return _wheelSpeedChange = Tween
            .To(this, () => _wheelSpeed, speed => _wheelSpeed = speed, to, time)
            .Eased(ease);
    }

    private void TurnWheels()
    {
        // A stopped truck gets a spin of zero but still goes through the loop, so its wheels keep
        // following the suspension.
        var spin = Maths.Turn(new(_isStoped ? 0 : Clock.Delta * WheelRadius * _wheelSpeed * WheelDegrees, 0, 0));
        for (int i = 0; i < Wheels.Count; i++)
        {
            Wheels[i].LocalPosition = _wheelPositions[i];
            Wheels[i].LocalRotation = Quaternion.Normalize(Wheels[i].LocalRotation * spin); // hours of turning would distort it
        }
    }

    private void Sway()
    {
        WiggleTarget.LocalPosition = new(WiggleFactor * Oscilation(0), 0, LookAhead);
        WiggleBase.LookAt(WiggleTarget.Position);
        // The position lags half a second behind the aim, while the steering below runs 0.4
        // seconds ahead of it. At a factor of 0.5 the front wheels steer by at most 26 * 0.5 *
        // 0.44 = 5.72 degrees.
        WiggleBase.LocalPosition = new(WiggleFactor * Oscilation(PositionDelay), 0, 0);
        for (int i = 0; i < Rotators.Count; i++)
            Rotators[i].LocalAngles = new(0, WheelRotationIntensity * WiggleFactor * Oscilation(WheelRotationDelay), 0);
    }

    private void ChangeWiggleFactor()
    {
        WiggleFactor += (_isWiggleChagingPositive ? 1 : -1) * _changingSpeed * Clock.Delta;
        if (_isWiggleChagingPositive ? WiggleFactor < _wiggleChangeTarget : WiggleFactor > _wiggleChangeTarget)
            return;

        _isWiggleChanging = false;
        WiggleFactor = _isWiggleChagingPositive ? Math.Min(WiggleFactor, 1) : Math.Max(WiggleFactor, 0);
    }

    private Vector3 Suspension(int wheel)
    {
        float reach = MaxWheelDistance + WheelRadius;
        var ray = new Ray(Wheels[wheel].Position, -Vector3.UnitY);
        // While IsMining is set the ray ends at the wheel's reach; otherwise it looks twice as
        // far. A wheel that finds no ground goes to its default position.
        if (!Physics.Cast(ray, Car.IsMining ? reach : 2 * reach, GroundMask, out var hit))
            return _wheelDefaultPositions[wheel];

        // The gap is the air below the tyre. With a radius of 0.4 and ground 0.5 below the centre
        // it is 0.1, and the wheel drops by that much; a negative gap lifts it, and 0.7 is the
        // largest drop. TurnWheels writes the height to the node, so fixed steps between two
        // frames start from the same height.
        float gap = Math.Min(hit.Distance, reach) - WheelRadius;
        return _wheelDefaultPositions[wheel] with { Y = Wheels[wheel].LocalPosition.Y - gap };
    }

    /// <summary>The road is flat, so the springs get their work from the sway and the engine.</summary>
    private void Rock()
    {
        if (!_isWiggle)
            return;

        // Scaled by the step length because this runs on each fixed step; at a factor of zero the
        // springs get nothing from here.
        float share = WiggleFactor * Clock.Step;
        float beat = (float)Math.Sin(_offsetX + BounceSpeed * Clock.Now);
        Body.Twist(new(0, 0, -Lean * share * Oscilation(PositionDelay)));
        Body.Push(new(0, Bounce * share * beat, 0));
    }
}
