/*
 * Turns the results that a Fighter computes into drives, texts, particles and health reports. Init
 * or SetData must create the Fighter, and Target must be set, before TryHit starts a turn. A turn
 * runs on two tracks: the attack motion in _animSeq, whose Impact callbacks strike, and the texts
 * and pauses in _tween. The caller's callback comes at the end of the motion, or from the text
 * queue when the truck is stunned. The _battle counter lets BreakOff silence actions that still
 * wait in the queue.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>A truck of the Derby. This file plays out over time what its <see cref="Fighter"/> decides.</summary>
public sealed partial class BattleCar : Component, IBatlleCar
{
    private const float ShortTextTime = 0.7f;
    private const float LongTextTime = 1.5f;

    /// <summary>Effect texts, pauses and drives, one after another.</summary>
    private readonly TweenChain _tween = new();
    /// <summary>
    /// Filled in OnCreated. Two texts for one effect make ToDictionary throw, and ShowEffect throws
    /// for an effect without a text.
    /// </summary>
    private Dictionary<BattleEffecType, EffectTxt> _effects = [];
    private Sequence? _animSeq;
    private Fighter? _fighter;
    private TruckBasicData.Perks _raceData = new();
    private TruckBasicData.Spread _spreadData = new();
    private Action<float>? _onHealthChanged;
    private bool _isDestroyed;
    private bool _isTestBtl;
    /// <summary>
    /// This flag and the next are raised when the truck loses a turn or burns on its own turn, not
    /// when the blow lands. HideWornOffEffects therefore leaves the particles alone until their
    /// effect has been shown.
    /// </summary>
    private bool _stunVFXstatus;
    private bool _burnVFXstatus;

    /// <summary>Changes whenever a battle begins or is broken off: what was queued before then does nothing.</summary>
    private int _battle;

    public event Action? OnHitEvent;
    public event Action<BattleEffecType>? EffectShown;

    public required bool IsPlayerCar { get; init; }
    public required BattleCarAnimations Animations { get; init; }
    public required HealhTxt HealthText { get; init; }
    public required IReadOnlyList<EffectTxt> EffectTexts { get; init; }

    /// <summary>The opponent. The two know one another, so it is set after both are built.</summary>
    public BattleCar Target { get; set; } = null!;

    /// <summary>Whether the last impact on this truck was critical.</summary>
    public bool IsCritVFX { get; private set; }
    public Fighter Fighter => _fighter ?? throw new InvalidOperationException("The truck has no values yet");
    public string Health => Fighter.Hp.ToString(CultureInfo.CurrentCulture);

    public bool IsPlayer() => IsPlayerCar;

    public bool IsDestroyed() => _isDestroyed;

    public void Init(ItemData values, ItemData enemyItemsData, DerbyBattleConfig? battleConfig)
    {
        BreakOff();
        // Uses the perks and spread stored at this moment, so SetParrameters has to come first to
        // count for this battle.
        _fighter = NewFighter(values, enemyItemsData, battleConfig);
        ResetEffects();
        ReportHealth();
    }

    /// <summary>New values and full hit points, between battles.</summary>
    public void SetData(ItemData itemData) => _fighter = NewFighter(itemData, new(""), null);

    public void SetParrameters(TruckBasicData.Perks raceData, TruckBasicData.Spread spreadData)
    {
        _raceData = raceData;
        _spreadData = spreadData;
    }

    public void SetTestBtl(bool isTestBtl)
    {
        _isTestBtl = isTestBtl;
        // Covers a fighter that exists already; NewFighter hands the stored flag to later ones.
        _fighter?.IsTestBattle = isTestBtl;
    }

    public void SetHealthChangeCallback(Action<float> onHealthChanged) => _onHealthChanged = onHealthChanged;

    /// <summary>
    /// Writes the hit points without calling the health callback, which AddHP does call.
    /// </summary>
    public void SetHP(float hp) => Fighter.Hp = hp;

    public void AddHP(float regen)
    {
        Fighter.AddHP(regen);
        ReportHealth();
    }

    public void ResetEffects()
    {
        _fighter?.ResetEffects();
        _isDestroyed = false;
        _stunVFXstatus = false;
        _burnVFXstatus = false;
        Animations.SetStunVFX(false);
        Animations.SetBurnVFX(false);
    }

    /// <summary>Ends its attack where it is. Nothing that this battle has queued takes effect any more.</summary>
    public void BreakOff()
    {
        _battle++;
        // The attack's callbacks are not wrapped in InThisBattle, so the counter alone would not
        // stop them. The opponent's reaction runs on until its own BreakOff.
        _animSeq?.Kill();
        Animations.StopReactions();
    }

    public void ShowEffect(BattleEffecType type, float value)
    {
        _effects[type].ShowEffect(value);
        EffectShown?.Invoke(type);
    }

    public void TryHit(Action afterHitCallBack)
    {
        _animSeq?.Kill();
        // Done before BeginTurn, so it judges by the counts as they stood before this turn.
        HideWornOffEffects();
        var turn = Fighter.BeginTurn(Target.Fighter);
        ShowHealing(turn.Healed);
        ShowBurning(turn.Burnt);
        if (turn.IsStunned)
        {
            // A lost turn ends on the text queue and has no sequence. If healing and burning are
            // shown too and the queue was empty, the callback comes after 0.7 + 2 * 0.7 + 1.5 =
            // 3.6 seconds.
            Queue(LongTextTime, ShowStunned);
            _tween.AddAndPlay(InThisBattle(afterHitCallBack));
            return;
        }

        _animSeq = new Sequence(this);
        foreach (var (i, attack) in turn.Attacks.Index())
        {
            // The first attack is no combo. Each further one adds a text to the queue, which runs
            // beside the motion.
            if (i > 0)
                Queue(LongTextTime, () => ShowEffect(BattleEffecType.Combo, 0));
            AppendAttack(_animSeq, attack);
        }
        _animSeq.Then(() =>
        {
            // Or-ing keeps a truck that is already destroyed in that state; ResetEffects clears
            // it.
            Target._isDestroyed |= Target.Fighter.Hp <= 0;
            afterHitCallBack();
        });
    }

    protected override void OnCreated() => _effects = EffectTexts.ToDictionary(text => text.EffecType);

    private Fighter NewFighter(ItemData own, ItemData enemy, DerbyBattleConfig? battleConfig) =>
        new(own, enemy, _raceData, _spreadData, battleConfig) { IsPlayer = IsPlayerCar, IsTestBattle = _isTestBtl };

    private void HideWornOffEffects()
    {
        if (_stunVFXstatus && Fighter.StunnedTurns == 0)
        {
            _stunVFXstatus = false;
            Animations.SetStunVFX(false);
        }
        if (_burnVFXstatus && Fighter.BurningTurns == 0)
        {
            _burnVFXstatus = false;
            Animations.SetBurnVFX(false);
        }
    }

    private void ShowHealing(float amount)
    {
        if (amount <= 0)
            return;

        ShowEffect(BattleEffecType.Regen, amount);
        ReportHealth();
        Animations.PlayHealingVFX();
        Queue(ShortTextTime);
    }

    private void ShowBurning(float loss)
    {
        if (loss <= 0)
            return;

        // The text waits its turn behind a healing pause, while the health report and the damage
        // number below change at once. With the pause at the end, burning holds the queue for 1.4
        // seconds.
        Queue(
            ShortTextTime,
            () =>
            {
                _burnVFXstatus = true;
                ShowEffect(BattleEffecType.Burn, loss);
            }
        );
        ReportHealth();
        HealthText.SetDamage(loss);
        Queue(ShortTextTime);
    }

    private void ShowStunned()
    {
        _stunVFXstatus = true;
        ShowEffect(BattleEffecType.Stun, 0);
    }

    private void Impact(Attack attack)
    {
        // Strike settles the numbers first. IsCritVFX must then be set before ShowBlow and Hit,
        // which read it to choose the critical text and particles.
        var blow = Fighter.Strike(Target.Fighter, attack);
        Target.IsCritVFX = attack.IsCrit;
        if (attack.IsDodged)
            Target.ShowEffect(BattleEffecType.Dodge, 0);
        if (blow.Damage > 0)
            Target.ShowBlow(blow);
        Animations.Hit(this, Target, attack.IsDodged, isAgressor: true);
        Target.Animations.Hit(Target, this, attack.IsDodged, isAgressor: false);
        SetSwayOfBoth(BattleSway, 2 * (ChargeTime + BackOffTime));
    }

    private void ShowBlow(Blow blow)
    {
        if (blow.Stuns)
            Animations.SetStunVFX(true);
        if (blow.Burns)
            Animations.SetBurnVFX(true);
        if (IsCritVFX)
            Queue(LongTextTime, () => ShowEffect(BattleEffecType.Crit, blow.Damage));
        OnHitEvent?.Invoke();
        HealthText.SetDamage(blow.Damage);
        ReportHealth();
        if (!blow.Steals)
            return;

        // Seen from the truck that was hit, Target is the attacker. Its particles start at once,
        // but Steal waits in the victim's queue, behind the critical text if there is one.
        Target.Animations.PlayVampireVFX();
        Queue(LongTextTime, () => Target.Steal(blow.Damage));
    }

    private void Steal(float dealt)
    {
        if (Fighter.Hp <= 0)
            return; // the text waited for longer than the thief lasted

        ShowEffect(BattleEffecType.Steal, Fighter.Steal(dealt));
        ReportHealth();
    }

    private void ReportHealth() => _onHealthChanged?.Invoke(Fighter.Hp);

    /// <summary>Takes so long on the effect queue, and does something when it starts.</summary>
    private void Queue(float time, Action? start = null)
    {
        // Only the start action is guarded: after BreakOff the pause itself still takes its time,
        // unless the queue is destroyed.
        var item = new Sequence(this).Hold();
        if (start is not null)
            item.Then(InThisBattle(start));
        _tween.AddSequenceAndPlay(item.Then(time));
    }

    private Action InThisBattle(Action action)
    {
        // The number is captured when the action is wrapped. An action wrapped while it was 3
        // finds 4 after BreakOff and does nothing.
        int battle = _battle;
        return () =>
        {
            if (battle == _battle)
                action();
        };
    }
}
