/*
 * Builds the tactics cards, the chest's chances by level and the steps of its free rewards. Tiers
 * feeds both cards and chances: each perk of a tier becomes a card through Card, and each tier
 * takes one chance from every row of Levels.
 */
namespace DataTool;

/// <summary>Tactics cards, and what the chest gives of them.</summary>
internal static class TacticsTables
{
    /// <summary>
    /// Cards of one tier share all these numbers and differ only in perk and Id.
    /// </summary>
    private sealed record Tier(Enums.TruckTacticsRarity Rarity, int Stars, int MaxLevel, int Hp, int Damage, float Perk, params string[] Perks);

    /// <summary>From the best down, as the cards are numbered.</summary>
    private static readonly Tier[] Tiers =
    [
        new(Enums.TruckTacticsRarity.excellent, 2, 5, 260, 65, 15, "Crit"),
        new(Enums.TruckTacticsRarity.excellent, 1, 5, 210, 52, 13, "Combo"),
        new(Enums.TruckTacticsRarity.legendary, 2, 5, 160, 40, 11, "Stun", "Steal"),
        new(Enums.TruckTacticsRarity.legendary, 1, 5, 120, 30, 9, "Regen", "Burn"),
        new(Enums.TruckTacticsRarity.epic, 2, 6, 85, 21, 7.5f, "Dodge", "Combo", "AntiCrit"),
        new(Enums.TruckTacticsRarity.epic, 1, 6, 60, 15, 6, "AntiSteal", "AntiStun", "AntiCombo"),
        new(Enums.TruckTacticsRarity.rare, 2, 8, 34, 9, 4, "AntiBurn", "AntiRegen", "AntiDodge", "Stun"),
        new(Enums.TruckTacticsRarity.rare, 1, 8, 24, 6, 3, "Crit", "Steal", "Combo", "Regen"),
        new(Enums.TruckTacticsRarity.common, 2, 10, 12, 3, 2, "Crit", "Dodge", "Burn", "AntiStun", "AntiSteal"),
        new(Enums.TruckTacticsRarity.common, 1, 10, 8, 2, 1.5f, "AntiBurn", "AntiDodge", "AntiCrit", "AntiCombo", "AntiRegen"),
    ];

    /// <summary>
    /// For each level of the chest: experience to the next one, and the chances in percent from the weakest tier up.
    /// </summary>
    private static readonly (int Experience, float[] Chances)[] Levels =
    [
        (15, [70, 22, 7, 1, 0, 0, 0, 0, 0, 0]),
        (25, [62, 25, 10, 3, 0, 0, 0, 0, 0, 0]),
        (40, [54, 27, 13, 5, 1, 0, 0, 0, 0, 0]),
        (60, [46, 28, 16, 7.5f, 2, 0.5f, 0, 0, 0, 0]),
        (80, [38, 28, 19, 10, 4, 1, 0, 0, 0, 0]),
        (100, [31, 27, 21, 13, 5.75f, 2, 0.25f, 0, 0, 0]),
        (120, [25, 25, 23, 16, 7, 3, 0.75f, 0.25f, 0, 0]),
        (140, [20, 23, 24, 18, 9, 4, 1.25f, 0.5f, 0.25f, 0]),
        (160, [16, 21, 24, 20, 11, 5, 1.5f, 0.75f, 0.5f, 0.25f]),
        (180, [12, 19, 24, 22, 13, 6, 2, 1, 0.5f, 0.5f]),
    ];

    public static void Fill(Tables t)
    {
        // The number runs on through all tiers: excellent01, excellent02, legendary03, up to
        // common30. A perk added in the middle therefore shifts the Id of every card after it.
        t.TruckTacticsData = [.. Tiers.SelectMany(tier => tier.Perks, Card).Select((card, i) =>
        {
            card.Id = $"{card.Rarity}{i + 1:00}";
            return card;
        })];
        // Tiers run from the best down and chances from the weakest up, hence the Reverse: at
        // level 1, 70 goes to common with one star. Zip stops at the shorter list, so each row
        // needs ten chances; they add up to 100.
        t.TruckTacticsGenData = [.. Levels.Select((level, i) => new TruckTacticsGenData
        {
            Level = i + 1,
            XpForNextLevel = level.Experience,
            ChancesData = [.. Tiers.Reverse().Zip(level.Chances, (tier, chance) => new TruckTacticsGenChanceData { TacticsRarity = tier.Rarity, Stars = tier.Stars, ChanceValue = chance })],
        })];
        (int Packs, int Cards)[] free = [(3, 3), (6, 4), (9, 5), (12, 6), (15, 8)];
        t.TacticalChestRewardData = [.. free.Select((step, i) => new TacticalChestRewardData { Level = i + 1, Use = step.Packs, Value = step.Cards })];
    }

    /// <summary>
    /// Whole division drops the rest: damage 2 / 4 gives 0, which Max lifts to 1. AddPerk spreads
    /// the way from BasePerk to MaxPerk over the levels after the first: 15 * 1.5 / 4 is 5.625
    /// before Nice.F, and four such steps lead from 15 to 37.5. MaxLevel must be above 1.
    /// </summary>
    private static TruckTacticsData Card(Tier tier, string perk) => new()
    {
        Rarity = tier.Rarity,
        Stars = tier.Stars,
        MaxLevel = tier.MaxLevel,
        Perk = perk,
        BaseHp = tier.Hp,
        BaseDamage = tier.Damage,
        BasePerk = tier.Perk,
        MaxPerk = tier.Perk * 2.5f,
        AddHp = tier.Hp / 4,
        AddDamage = Math.Max(1, tier.Damage / 4),
        AddPerk = Nice.F(tier.Perk * 1.5 / (tier.MaxLevel - 1)),
    };
}
