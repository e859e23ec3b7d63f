/*
 * Drives the truck between the scene's marker nodes and builds the motion of an attack. SentTo
 * places a drive on the shared _tween queue, behind the texts and pauses already there, whereas
 * DriveAndWait starts a sequence of its own. TryHit calls AppendAttack for each rolled attack
 * while it builds the turn, so positions are read at that moment and not when the motion plays.
 * Impact, called from the middle of that motion, applies the blow.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The truck's drives between the scene's points, and the motion of an attack.</summary>
public sealed partial class BattleCar
{
    public const float BattleSway = 0.5f;

    /// <summary>The way that trucks face while they drive.</summary>
    public static readonly Vector3 Heading = new(0, 180, 0);

    private const float WinDriveTime = 2;
    private const float WinWait = 1.5f;
    private const float EnemyWinWait = 2;
    private const float StartSway = 1.5f;
    private const float CalmTime = 0.8f;
    private const float Swerve = 12;
    /// <summary>
    /// The lead-up to an impact lasts 0.4 + 0.4 = 0.8 seconds for a plain attack and 0.6 + 0.35 +
    /// 0.4 = 1.35 for a critical one. The wait in PlayDodgeAnimation rests on these sums.
    /// </summary>
    private const float WindUpTime = 0.4f;
    private const float CritWindUpTime = 0.6f;
    private const float CritAimTime = 0.35f;
    private const float WindUpDistance = 1.5f;
    private const float CritWindUpDistance = 2;
    private const float ChargeTime = 0.4f;
    private const float SwerveShare = 0.8f;
    private const float BackOffTime = 0.5f;
    private const float ReturnTime = 0.4f;
    private const float LeastDistance = 0.00001f;

    public required Node IdlePosition { get; init; }
    public required Node BattlePosition { get; init; }
    public required Node HitPoint { get; init; }
    public required Node FailPosition { get; init; }
    public required Node WinPosition { get; init; }
    public required Node GaragePosition { get; init; }

    /// <summary>It is on its way into the pit stop or out of it.</summary>
    public bool IsMining { get; set; }
    public Vector3 HitPosition => HitPoint.Position;

    /// <summary>One unit long, or zero when the two stand in the same place.</summary>
    public Vector3 DirectionFrom(BattleCar other)
    {
        var way = Node.Position - other.Node.Position;
        // Normalizing a zero vector would give NaN and spoil the positions computed from it, so
        // trucks that coincide yield no direction and hence no push.
        return way.Length() < LeastDistance ? Vector3.Zero : Vector3.Normalize(way);
    }

    public void SentTo(Node target, float time, Action? callback, Func<float, float> ease)
    {
        // Held, so that the queue decides when the drive starts. The callback is not tied to the
        // current battle, unlike the one in DriveAndWait.
        var drive = new Sequence(this).Hold().Then(Move(target.Position, time, ease));
        if (callback is not null)
            drive.Then(callback);
        _tween.AddSequenceAndPlay(drive);
    }

    public void SentToWin() => SentToWin(WinDriveTime, null);

    public void SentToWin(float time, Action? callback) => DriveAndWait(IdlePosition, time, WinWait, callback);

    public void SentEnemyToWin(float time, Action? callback) => DriveAndWait(WinPosition, time, EnemyWinWait, callback);

    public void SentToFail(float time, Action? callback, Func<float, float> ease) =>
        SentTo(FailPosition, time, callback, ease);

    public void SentToStart(float time)
    {
        BreakOff();
        // The queue is emptied before the drive home is added to it, or that drive would wait
        // behind old texts.
        _tween.Destroy();
        SentTo(IdlePosition, time, null, Ease.OutQuad);
        StartingAnimation(StartSway);
    }

    /// <summary>Stands there at once; whatever drive it was on is over.</summary>
    public void PutAt(Node place)
    {
        _tween.Destroy();
        // Sequences that the truck owns but keeps off the queue, such as those of DriveAndWait,
        // would go on moving it after the position is set.
        Tween.KillAll(this);
        Node.Position = place.Position;
        Node.LocalAngles = Heading;
    }

    public void StartingAnimation(float wiggleFactor) => Animations.SetStoped(false, wiggleFactor);

    public void StopingAnimation() => Animations.SetStoped(true, 0);

    internal Tween Move(Vector3 to, float time, Func<float, float> ease) => Node.TweenPosition(to, time).Eased(ease);

    internal Tween Turn(Vector3 angles, float time, Func<float, float> ease) =>
        Node.TweenTurn(angles, time).Eased(ease);

    private void DriveAndWait(Node target, float time, float wait, Action? callback)
    {
        var drive = new Sequence(this).Then(Move(target.Position, time, Ease.InOutSine));
        // Without a callback the wait is left out too, since nothing would follow it.
        if (callback is not null)
            drive.Then(wait).Then(InThisBattle(callback));
    }

    /// <summary>Wind-up, charge, impact, back-off and return.</summary>
    private void AppendAttack(Sequence sequence, Attack attack)
    {
        // The player charges at 180 - 12 = 168 degrees and winds up at -168, the same facing as
        // 192, so the nose swings to one side and then to the other. A rival mirrors this with 192
        // and -192.
        var swerve = new Vector3(0, IsPlayerCar ? -Swerve : Swerve, 0);
        var away = -(Heading + swerve);
        // Measured from where the truck stands while the turn is built, so the attacks of a combo
        // share one starting spot.
        var back = Node.Position + DirectionFrom(Target) * (attack.IsCrit ? CritWindUpDistance : WindUpDistance);
        float windUp = attack.IsCrit ? CritWindUpTime : WindUpTime;
        // Takes effect while the turn is being built, not as a step of the sequence; Impact brings
        // the sway back.
        SetSwayOfBoth(0, CalmTime);

        // The dodge is timed by its own attack: in a combo the first one may well hit.
        if (attack.IsDodged)
            sequence.Then(() =>
                Target.Animations.PlayDodgeAnimation(attack.IsCrit ? CritWindUpTime + CritAimTime - WindUpTime : 0)
            );
        sequence.Then(Move(back, windUp, Ease.InOutSine)).With(Turn(away, windUp, Ease.InOutSine));
        if (attack.IsCrit)
            sequence.Then(Turn(Heading, CritAimTime, Ease.InOutSine));
        sequence
            .Then(Turn(Heading + swerve, ChargeTime * SwerveShare, Ease.OutQuad))
            .With(Move(Target.HitPosition, ChargeTime, Ease.InSine))
            .With(Turn(Heading, ChargeTime * (1 - SwerveShare), Ease.InOutSine))
            .Then(() => Impact(attack))
            .Then(Move(back, BackOffTime, Ease.OutSine))
            .With(Turn(away, BackOffTime, Ease.InOutSine))
            .Then(Move(BattlePosition.Position, ReturnTime, Ease.InOutSine))
            .With(Turn(Heading, ReturnTime, Ease.InOutSine));
    }

    private void SetSwayOfBoth(float factor, float timeToChange)
    {
        Animations.SetWiggleFactor(factor, timeToChange);
        Target.Animations.SetWiggleFactor(factor, timeToChange);
    }
}
