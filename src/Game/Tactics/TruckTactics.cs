/*
 * Pairs a fixed table row with the player's level, copies and use flag, and works out the card's
 * bonuses from both. Level stays between 0 and the row's MaxLevel. At the top level Count is
 * pinned to MaxLevel, which is why SetLevel runs SetCount again. Whoever sets both must set the
 * level first, because SetCount judges by the level it finds.
 */
using Engine;

namespace Game;

/// <summary>One card of the table, and how far the player has come with it.</summary>
public sealed class TruckTactics
{
    private const string AntiPrefix = "Anti";
    private readonly TruckTacticsData _data;

    public TruckTactics(TruckTacticsData data)
    {
        _data = data;
        IsAnti = data.Perk.Contains(AntiPrefix, StringComparison.Ordinal);
        // "AntiCrit" is cut to "Crit" before parsing. An unknown name is only logged: the card
        // still exists, with PerkType at the enum's default value.
        if (!Enum.TryParse(IsAnti ? data.Perk[AntiPrefix.Length..] : data.Perk, out BattleEffecType perk))
            Log.Error($"The tactics card {data.Id} has an unknown perk: {data.Perk}");
        PerkType = perk;
    }

    public string Id => _data.Id;
    public Enums.TruckTacticsRarity Rarity => _data.Rarity;
    public int Stars => _data.Stars;
    public BattleEffecType PerkType { get; }

    /// <summary>It keeps the rival's perk of that kind off.</summary>
    public bool IsAnti { get; }

    /// <summary>Names the perk's picture and text: "crit", "anticrit".</summary>
    public string PerkId => (IsAnti ? "anti" : "") + PerkType.ToString().ToLowerInvariant();

    public int Level { get; private set; }

    /// <summary>Copies held, the card itself included.</summary>
    public int Count { get; private set; }
    public bool IsUsed { get; private set; }
    public bool IsMaxLevel => Level >= _data.MaxLevel;

    public void SetLevel(int level)
    {
        Level = Math.Clamp(level, 0, _data.MaxLevel);
        SetCount(Count);
    }

    /// <summary>Copies beyond the top level are lost.</summary>
    public void SetCount(int count) => Count = IsMaxLevel ? _data.MaxLevel : count;

    public void SetIsUsed(bool isUsed) => IsUsed = isUsed;

    public int GetCountForLevelUp() => GetCountForLevelUp(Level);

    /// <summary>
    /// With a MaxLevel of 5, level 1 asks for 2 copies and level 4 for 5; the cap keeps level 5 at
    /// 5.
    /// </summary>
    public int GetCountForLevelUp(int level) => Math.Min(level + 1, _data.MaxLevel);

    public bool CanUpgrade() => !IsMaxLevel && Count >= GetCountForLevelUp();

    public float GetPerkValue() => GetPerkValue(Level);

    /// <summary>
    /// Level 1 gives BasePerk itself. With a base of 2, a step of 0.5 and a top of 3, level 2 gives
    /// 2.5 and level 5 gives 3, not 4. Hp and damage grow the same way, but without a cap.
    /// </summary>
    public float GetPerkValue(int level) => Math.Min(_data.BasePerk + _data.AddPerk * (level - 1), _data.MaxPerk);

    public float GetMaxPerkValue() => _data.MaxPerk;

    public int GetHpBonus() => GetHpBonus(Level);

    public int GetHpBonus(int level) => _data.BaseHp + _data.AddHp * (level - 1);

    public int GetDamageBonus() => GetDamageBonus(Level);

    public int GetDamageBonus(int level) => _data.BaseDamage + _data.AddDamage * (level - 1);

    public int GetMaxLevel() => _data.MaxLevel;

    public override string ToString() => Id;
}
