using Engine;

namespace Game;

/// <summary>The combat rules for one side of one battle. It knows no scene and no time, only hit points and draws.</summary>
public sealed class Fighter(
    ItemData data,
    ItemData enemyData,
    TruckBasicData.Perks raceData,
    TruckBasicData.Spread spreadData,
    DerbyBattleConfig? battleConfig
)
{
    /// <summary>
    /// The own turns after which a truck heals no more: two that heal faster than they hit would never finish.
    /// </summary>
    public const int TurnsWithHealing = 40;

    private const float PerCent = 100;
    private const float Certain = 101;
    private const float TestDamage = 1;

    private int _turns;

    public static float MaxRate => CarRaceController.MaxPerkValue;

    public bool IsPlayer { get; init; }

    /// <summary>Every hit and every burn takes one point.</summary>
    public bool IsTestBattle { get; set; }
    public float MaxHp { get; } = data.ClearHP;
    public float Hp { get; set; } = data.ClearHP;
    public float HpShare => Math.Clamp(Hp / MaxHp, 0, 1);
    public int StunnedTurns { get; private set; }
    public int BurningTurns { get; private set; }

    /// <summary>Fire took its last point. It loses as soon as its opponent has the turn.</summary>
    public bool IsBurntOut { get; private set; }
    public float Combo { get; private set; }
    public float Regen => CheatSelectPerk.Regen ? Certain : Chance(data.Regen, enemyData.AntiRegen);

    private bool CanHeal => _turns <= TurnsWithHealing && !IsBurntOut;
    private bool IsComboForced => IsPlayer && CheatSelectPerk.Combo;

    public static float GetRandom() => Dice.Float(0, PerCent);

    /// <summary>Heals, burns, and rolls all attacks of the turn. None of them has landed yet.</summary>
    public BattleTurn BeginTurn(Fighter defender)
    {
        if (IsBurntOut || defender.IsBurntOut)
            return new(0, 0, false, []);

        _turns++;
        float healed = Regenerate();
        float burnt = Burn();
        if (IsBurntOut)
            return new(healed, burnt, false, []);
        if (StunnedTurns == 0)
            return new(healed, burnt, false, PlanAttacks());

        StunnedTurns--;
        return new(healed, burnt, true, []);
    }

    /// <summary>One planned attack lands. What it steals is given back later, by <see cref="Steal"/>.</summary>
    public Blow Strike(Fighter defender, Attack attack)
    {
        float dealt = defender.CalculateDamageWithProtection(CalculateDamage(), attack.IsDodged);
        if (dealt <= 0)
            return default;

        bool stuns = Roll(data.Stun, enemyData.AntiStun) || IsPlayer && CheatSelectPerk.Stun;
        bool burns = Roll(data.Burn, enemyData.AntiBurn) || IsPlayer && CheatSelectPerk.Burn;
        bool steals = data.Steal > Math.Min(enemyData.AntiSteal, MaxRate) || IsPlayer && CheatSelectPerk.Steal;
        if (attack.IsCrit)
            dealt *= raceData.CritMod;
        defender.Hp -= dealt;
        if (burns)
            defender.BurningTurns = raceData.BurnCounts;
        if (stuns)
            defender.StunnedTurns = raceData.StunCounts;
        return new(dealt, stuns, burns, steals && CanHeal);
    }

    /// <summary>Takes its share of the damage that it dealt, and tells how much that was.</summary>
    public float Steal(float dealt)
    {
        float amount = dealt * data.Steal / PerCent;
        AddHP(amount);
        return amount;
    }

    public void AddHP(float regen) => Hp = Math.Min(Hp + regen, MaxHp);

    public void ResetEffects()
    {
        StunnedTurns = 0;
        BurningTurns = 0;
    }

    public float CalculateDamage() =>
        Dice.Float(data.ClearDamage * spreadData.MinimalDmg, data.ClearDamage * spreadData.MaxDmg);

    public float CalculateDamageWithProtection(float damage, bool isDodged)
    {
        if (isDodged)
            return 0;
        return IsTestBattle ? TestDamage : damage;
    }

    public bool IsCritHit() =>
        CheatSelectPerk.IsCrit || (battleConfig?.GetCurrentConfig()?.IsCritHit ?? Roll(data.Crit, enemyData.AntiCrit));

    public bool IsCombo() => GetRandom() < Chance(Combo, IsComboForced ? 0 : enemyData.AntiCombo);

    /// <summary>The chance of a turn's first extra attack, before the cap.</summary>
    public float GetCombo()
    {
        if (IsComboForced)
            return Certain;
        if (battleConfig?.GetCurrentConfig() is { } step)
            return step.IsCombo ? Certain : 0;
        return data.Combo;
    }

    private static float Chance(float perk, float antiPerk) => Math.Min(perk, MaxRate) - Math.Min(antiPerk, MaxRate);

    private static bool Roll(float perk, float antiPerk) => GetRandom() <= Chance(perk, antiPerk);

    private float Regenerate()
    {
        if (Regen <= 0 || Hp >= MaxHp || !CanHeal)
            return 0;

        float amount = MaxHp * Regen / PerCent;
        AddHP(amount);
        return amount;
    }

    private float Burn()
    {
        if (BurningTurns == 0)
            return 0;

        BurningTurns--;
        float loss = IsTestBattle ? TestDamage : Hp * raceData.BurnDmgMod;
        Hp -= loss;
        IsBurntOut = Hp <= 0;
        return loss;
    }

    private List<Attack> PlanAttacks()
    {
        Combo = Math.Min(GetCombo(), MaxRate);
        List<Attack> attacks = [PlanAttack()];
        while (IsCombo())
        {
            Combo *= raceData.ComboChance;
            attacks.Add(PlanAttack());
        }
        return attacks;
    }

    private Attack PlanAttack() =>
        new(IsCritHit(), Roll(enemyData.Dodge, data.AntiDodge) || !IsPlayer && CheatSelectPerk.Dodge);
}
