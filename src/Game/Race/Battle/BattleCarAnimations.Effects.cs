/*
 * Plays a truck's reactions to a fight: push, dodge, flash, jolt and particles. BattleCar calls
 * Hit for the attacker and again for the defender, and only the defender flashes and is pushed.
 * Pushes and dodges share _reaction, so StopReactions can end either. Flash and flicker values go
 * to the views in _materialsWithFlashTimeLine, so UpdateDetailsList has to run after a model is
 * exchanged. Particles go through SetVFX, which switches them on or off, or PlayVFX, which runs
 * them for a set time.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>How a truck takes a hit or slips past it, and its particles.</summary>
public sealed partial class BattleCarAnimations
{
    public const string FlashTimeLineProperty = "_FlashTimeLine";
    private const string FlickerProperty = "_Flicker";
    private const float TorqueMultiplier = 2.2f;
    private const float FlashTime = 0.4f;
    private const float HitVFXDuration = 0.5f;
    private const float HitHeight = 1.5f;
    private const float PushDistance = 1.5f;
    private const float PushTime = 0.223f;
    private const float RecoverTime = 0.3f;
    private const float WreckSlideTime = 0.5f;
    private const float WreckDrop = 4;
    private const float WreckDropTime = 1;
    private const float WreckSway = 1.2f;
    private const float WreckSwayTime = 0.4f;
    private const float DodgeWait = 0.6f;
    private const float DodgeDistance = 1.3f;
    private const float DodgeAngle = 13;
    private const float DodgeStepTime = 0.2f;
    private const float DodgeBackTime = 0.3f;
    private const float DodgeCatchUpTime = 0.75f;
    private const float StunSway = 1.6f;
    private const float StunSwayTime = 0.5f;
    private const float StunHideTime = 1;
    private const float FireHideTime = 1.5f;
    private const float StartVFXTime = 2;
    private const float HealingTime = 1;
    private const float HealingEmissionTime = 0.3f;
    private const float BurnOutHideTime = 2;

    private readonly List<MeshView> _materialsWithFlashTimeLine = [];
    private Tween? _flash;
    private Tween? _reaction;
    /// <summary>
    /// The sway from the moment the stun particles came on, asked for again when they go off.
    /// </summary>
    private float _wiggleStore;

    public required TruckEffects Effects { get; init; }

    /// <summary>Returns whether anything changed.</summary>
    public static bool SetVFX(VFXRoot? root, float timeToHide, bool value)
    {
        // A root that is missing or already in the wanted state is left untouched, and the result
        // lets SetStunVFX skip its own work as well.
        if (root is null || root.IsOn == value)
            return false;

        if (value)
        {
            root.Play();
            return true;
        }
        root.Stop();
        // Stopping and hiding are separate steps, so particles already in the air have timeToHide
        // to fade.
        root.HideAfter(timeToHide);
        return true;
    }

    /// <summary>
    /// Both times count from now, so activeObjTime should be no shorter than emissionTime, or the
    /// effect is hidden while it still emits.
    /// </summary>
    public static void PlayVFX(VFXRoot? root, float activeObjTime, float emissionTime)
    {
        root?.Play();
        root?.StopAfter(emissionTime);
        root?.HideAfter(activeObjTime);
    }

    public void Hit(BattleCar thisCar, BattleCar otherCar, bool isDodge, bool isAgressor)
    {
        // A dodged attack gives neither truck a jolt, flash or particles; Impact shows the dodge
        // text by itself.
        if (isDodge)
            return;

        if (!isAgressor)
        {
            AnimateFlashTimeLine();
            BePushed(thisCar.DirectionFrom(otherCar));
        }
        Impulse(Vector3.UnitZ, thisCar.IsPlayer() ? TorqueMultiplier : -TorqueMultiplier);
        // IsCritVFX tells of the last impact received, so both calls ask the defender. The
        // attacker's own flag may stem from an earlier turn.
        var defender = isAgressor ? otherCar : thisCar;
        if ((defender.IsCritVFX ? Effects.CriticalHit : Effects.Hit) is not { } effect)
            return;

        // Halfway between the trucks and 1.5 units up. It emits for 0.5 seconds and is hidden
        // after 1.
        effect.Node.Position = (thisCar.Node.Position + otherCar.Node.Position) / 2 + HitHeight * Vector3.UnitY;
        PlayVFX(effect, 2 * HitVFXDuration, HitVFXDuration);
    }

    /// <summary>Dodges: out to its own side of the road, and back behind the attacker.</summary>
    public void PlayDodgeAnimation(float delay = 0)
    {
        // The player dodges toward negative x and turns to 180 + 13 = 193 degrees, a rival toward
        // positive x and to 167.
        float side = Car.IsPlayer() ? -1 : 1;
        var home = Car.BattlePosition.Position;
        var aside = new Vector3(side * DodgeDistance, 0, 1);
        // A plain attack lands after 0.8 seconds and a critical one after 1.35. The wait here is
        // 0.6, or 0.6 + 0.55 = 1.15 with the delay that AppendAttack passes, so the dodge starts
        // 0.2 seconds before contact in both cases.
        _reaction = new Sequence(this)
            .Then(DodgeWait + delay)
            .Then(Car.Move(home + aside / 2, DodgeStepTime, Ease.InSine))
            .With(Car.Turn(BattleCar.Heading - side * DodgeAngle * Vector3.UnitY, DodgeStepTime, Ease.InSine))
            .Then(Car.Move(home + aside, DodgeStepTime, Ease.OutSine))
            .With(Car.Turn(BattleCar.Heading, DodgeStepTime, Ease.OutSine))
            .Then(Car.Move(home + Vector3.UnitZ, DodgeBackTime, Ease.InOutSine))
            .Then(Car.Move(home, DodgeCatchUpTime, Ease.InOutSine));
    }

    /// <summary>Ends a dodge or a push, and straightens the truck.</summary>
    public void StopReactions()
    {
        _reaction?.Kill();
        // A dodge that is killed halfway leaves the truck turned, so the facing is reset; the
        // position stays as it is.
        Node.LocalAngles = BattleCar.Heading;
    }

    public void UpdateDetailsList()
    {
        // Views of destroyed models are dropped first, so that SetOnMaterials does not write to
        // them.
        _materialsWithFlashTimeLine.RemoveAll(view => view.Gone);
        FindMaterialsWithFlashTimeLine(Node);
    }

    public void FindMaterialsWithFlashTimeLine(Node current)
    {
        foreach (var view in current.AllBelow<MeshView>())
        {
            // The search covers the whole truck on each update, so known views must be skipped or
            // the list would grow with every swap.
            if (view.Material.Has(FlashTimeLineProperty) && !_materialsWithFlashTimeLine.Contains(view))
                _materialsWithFlashTimeLine.Add(view);
        }
    }

    public void AnimateFlashTimeLine()
    {
        _flash?.Kill();
        SetOnMaterials(FlashTimeLineProperty, 0);
        // The getter returns 0, so the flash runs from its beginning whatever value a killed one
        // had reached.
        _flash = Tween.To(this, () => 0f, share => SetOnMaterials(FlashTimeLineProperty, share), 1, FlashTime);
    }

    public void SetStunVFX(bool value)
    {
        // Without this return a second stun would overwrite the stored sway with the one of a
        // truck already stunned.
        if (!SetVFX(Effects.Stun, StunHideTime, value))
            return;

        if (value)
            _wiggleStore = WiggleFactor;
        SetWiggleFactor(value ? StunSway : _wiggleStore, StunSwayTime);
        SetStartVFX(Effects.StunStart, value);
    }

    public void SetBurnVFX(bool value)
    {
        // The result is not checked, unlike in SetStunVFX, so a truck that burns already gets its
        // start effect again.
        SetVFX(Effects.Fire, FireHideTime, value);
        SetStartVFX(Effects.FireStart, value);
        SetOnMaterials(FlickerProperty, value ? 1 : 0);
    }

    public void PlayHealingVFX() => PlayVFX(Effects.Healing, HealingTime, HealingEmissionTime);

    public void PlayVampireVFX() => PlayVFX(Effects.Vampire, HealingTime, HealingEmissionTime);

    public void SetMoveVfxEnabled(bool value)
    {
        // The two effects are switched in opposition, and the one turned off has two seconds to
        // fade.
        SetVFX(Effects.Move, BurnOutHideTime, value);
        SetVFX(Effects.StopSmoke, BurnOutHideTime, !value);
    }

    public void PlayBreakdownVFX(float duration) => PlayVFX(Effects.Breakdown, duration + BurnOutHideTime, duration);

    public void PlayBurnOutVFX(float duration) => PlayVFX(Effects.BurnOut, duration + BurnOutHideTime, duration);

    private static void SetStartVFX(VFXRoot root, bool value)
    {
        if (value)
            PlayVFX(root, StartVFXTime, StartVFXTime);
        else
            root.Node.Active = false;
    }

    private void SetOnMaterials(string property, float value)
    {
        foreach (var view in _materialsWithFlashTimeLine)
            view.Set(property, value);
    }

    private void BePushed(Vector3 direction)
    {
        // In a combo a push can follow a dodge or another push, and two reactions at once would
        // both move the truck.
        _reaction?.Kill();
        var pushed = Node.Position + PushDistance * direction;
        if (!Car.IsDestroyed())
        {
            _reaction = new Sequence(this)
                .Then(Car.Move(pushed, PushTime, Ease.OutQuad))
                .Then(Car.Move(Car.BattlePosition.Position, RecoverTime, Ease.OutQuad));
            return;
        }
        // X and Z are separate tweens because they differ in easing and length, 0.5 seconds
        // against 1. Each writes its own axis and keeps the others, so they can run together.
        _reaction = new Sequence(this)
            .Then(
                Tween
                    .To(
                        this,
                        () => Node.Position.X,
                        x => Node.Position = Node.Position with { X = x },
                        pushed.X,
                        WreckSlideTime
                    )
                    .Eased(Ease.OutSine)
            )
            .With(
                Tween
                    .To(
                        this,
                        () => Node.Position.Z,
                        z => Node.Position = Node.Position with { Z = z },
                        pushed.Z + WreckDrop,
                        WreckDropTime
                    )
                    .Eased(Ease.InOutSine)
            );
        SetWiggleFactor(WreckSway, WreckSwayTime);
    }
}
