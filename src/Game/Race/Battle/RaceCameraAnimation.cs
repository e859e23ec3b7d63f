/*
 * Glides this component's node between marked views, one sequence at a time: the moves go through
 * Begin, which kills the running sequence before it makes the next. Shake moves the child camera's
 * node instead, so a jolt adds to a glide without disturbing it. Glide also tweens _fov, from
 * which OnLate works out the camera's real angle for the window's shape.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves the Derby's camera between its views.</summary>
public sealed class RaceCameraAnimation : Component
{
    private const float FovIdle = 36;
    private const float FovBattle = 36;
    private const float MoveDuration = 1;
    private const float ApproachShare = 0.84f;
    private const float ArrivalTime = 0.16f;
    private const float ShakeTime = 0.3f;
    private const float ShakeSpeed = 19;

    /// <summary>A narrower window would cut off the trucks, a wider one show the ends of the road.</summary>
    private const float NarrowestAspect = 9f / 16;
    private const float WidestAspect = 16f / 9;

    private Sequence? _cameraSequnce;
    private Tween? _shake;
    private Vector3 _startPosition;
    private Vector3 _startRotation;
    /// <summary>
    /// The angle for a window within the aspect limits. Change this one and not Camera.Fov, which
    /// OnLate overwrites.
    /// </summary>
    private float _fov = FovIdle;

    /// <summary>On a child of this node, so that it can shake while this one glides.</summary>
    public required Camera Camera { get; init; }
    public required Node IdlePosition { get; init; }
    public required Node BattlePosition { get; init; }
    public required Node GaragePosition { get; init; }

    /// <summary>Shows the pit stop together with the lane beside it.</summary>
    public required Node PassingPosition { get; init; }
    public required Node GarageSwitchPostion1 { get; init; }
    public required Node GarageSwitchPostion2 { get; init; }

    public void Idle(float time) => Glide(IdlePosition, FovIdle, time);

    public void Battle(float time, Action onFinish) => Glide(BattlePosition, FovBattle, time).Then(onFinish);

    public void Passing(float time) => Glide(PassingPosition, FovIdle, time);

    /// <summary>
    /// A time of 2 gives 1.68 s to the first switch point, a jump to the second, and 0.16 s to the
    /// garage. The last leg doesn't scale with time.
    /// </summary>
    public void Garage(float time) =>
        Begin()
            .Then(Node.TweenTo(GarageSwitchPostion1, ApproachShare * time).Eased(Ease.InSine))
            .Then(Node.TweenTo(GarageSwitchPostion2, 0))
            .Then(Node.TweenTo(GaragePosition, ArrivalTime).Eased(Ease.OutSine));

    public void MoveToGarage() => MoveCameraToTarget(GaragePosition.LocalPosition, GaragePosition.LocalAngles);

    public void MoveCameraToStart() => MoveCameraToTarget(_startPosition, _startRotation);

    public void MoveCameraToTarget(Vector3 position, Vector3 rotation) =>
        Begin()
            .Then(Node.TweenLocalPosition(position, MoveDuration).Eased(Ease.Linear))
            .With(Node.TweenTurn(rotation, MoveDuration).Eased(Ease.Linear));

    /// <summary>A jolt sideways that dies away.</summary>
    public void Shake(float distance)
    {
        // Two jolts at once would write the same position. Displace sets the position outright, so
        // the camera has to rest at its parent's origin: the offset starts at the full distance
        // along X and is zero when share reaches 1.
        _shake?.Kill();
        _shake = Tween.To(this, () => 0f, Displace, 1, ShakeTime).Eased(Ease.Linear);

        void Displace(float share) =>
            Camera.Node.LocalPosition =
                distance
                * (1 - share)
                * new Vector3(MathF.Cos(share * ShakeSpeed), MathF.Sin(share * ShakeSpeed) / 2, 0);
    }

    protected override void OnCreated()
    {
        _startPosition = Node.LocalPosition;
        _startRotation = Node.LocalAngles;
    }

    protected override void OnLate()
    {
        float aspect = (float)Screen.Width / Screen.Height;
        // Within the limits this is 1. At an aspect of 0.45 it is 0.5625 / 0.45 = 1.25, which
        // opens the angle until the width seen is that of 9:16. It scales the tangent of the half
        // angle, because the visible extent grows with that and not with the angle.
        float widening = Math.Clamp(aspect, NarrowestAspect, WidestAspect) / aspect;
        Camera.Fov = 2 * float.RadiansToDegrees(MathF.Atan(widening * MathF.Tan(float.DegreesToRadians(_fov / 2))));
    }

    private Sequence Glide(Node point, float fov, float time) =>
        Begin()
            .Then(Node.TweenTo(point, time).Eased(Ease.InOutSine))
            .With(Tween.To(this, () => _fov, value => _fov = value, fov, time).Eased(Ease.InOutSine));

    private Sequence Begin()
    {
        _cameraSequnce?.Kill();
        return _cameraSequnce = new(this);
    }
}
