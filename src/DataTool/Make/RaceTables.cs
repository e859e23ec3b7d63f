using System.Globalization;

namespace DataTool;

/// <summary>The race: its rules, parts for the truck, the pit stop that makes them, and the rivals.</summary>
internal static class RaceTables
{
    public const int Levels = 70;
    private const int PartLevels = 76;

    /// <summary>With the first race level that a town allows, parts grow by so many levels more: there, new bolts are worth more.</summary>
    private const int JumpWithTown = 3;

    private sealed record Kind(ItemRarity Rarity, int Stars, double Strength, float Perk, int Experience, float Cash);

    /// <summary>
    /// Six levels make up for the best kind: were they further apart, a lucky part would stay the best of its slot for
    /// forty pit stops.
    /// </summary>
    private static readonly Kind[] Kinds =
    [
        new(ItemRarity.Common, 1, 1, 1, 3, 0.04f),
        new(ItemRarity.Common, 2, 1.04, 1.5f, 5, 0.06f),
        new(ItemRarity.Rare, 1, 1.09, 2.5f, 8, 0.09f),
        new(ItemRarity.Rare, 2, 1.14, 3.5f, 11, 0.13f),
        new(ItemRarity.Epic, 1, 1.2, 4.5f, 18, 0.2f),
        new(ItemRarity.Epic, 2, 1.27, 6, 24, 0.28f),
        new(ItemRarity.Tempered, 1, 1.36, 9, 38, 0.4f),
    ];

    /// <summary>
    /// The pit stop level by level: what the next level asks for and takes, and the chances of all kinds in percent.
    /// </summary>
    private static readonly (int RaceLevel, int Crystals, float Minutes, float[] Chances)[] PitStop =
    [
        (2, 15, 3, [72, 24, 4, 0, 0, 0, 0]),
        (4, 20, 10, [66, 26, 8, 0, 0, 0, 0]),
        (7, 30, 20, [60, 27, 11, 2, 0, 0, 0]),
        (10, 40, 40, [54, 28, 14, 4, 0, 0, 0]),
        (13, 55, 60, [48, 28, 17, 6, 1, 0, 0]),
        (16, 70, 90, [42, 28, 20, 8, 2, 0, 0]),
        (20, 90, 120, [37, 27, 22, 10.5f, 3.5f, 0, 0]),
        (24, 110, 180, [32, 26, 24, 12.5f, 5, 0.5f, 0]),
        (28, 135, 240, [27, 25, 25, 15, 7, 1, 0]),
        (32, 160, 300, [23, 23, 26, 17, 9, 2, 0]),
        (37, 190, 360, [19, 21, 26, 19, 11, 3.5f, 0.5f]),
        (42, 220, 480, [15.5f, 19, 26, 20.5f, 13, 5, 1]),
        (47, 250, 600, [12, 17, 25, 22, 15.5f, 6.75f, 1.75f]),
        (52, 300, 720, [9, 15, 24, 23, 17.5f, 8.75f, 2.75f]),
        (60, 300, 720, [6, 13, 22, 24, 20, 11, 4]),
    ];

    /// <summary>
    /// The first belongs to the lesson. Hit points and attack follow the truck that a player has when he should meet
    /// them, and are such that equal power wins half of the races. Repairs and theft are worth several times as much as
    /// other perks but count the same in the power, so that later rivals resist them.
    /// </summary>
    private static readonly (float Hp, float Damage, string Perks)[] Rivals =
    [
        (150, 20, ""),
        (270, 28, "Speed 2"),
        (430, 56, "Regen 2"),
        (630, 62, "Dodge 6 AntiRegen 1"),
        (850, 86, "Burn 10 AntiRegen 2"),
        (1220, 117, "Combo 12 AntiCrit 4 AntiRegen 2"),
        (1860, 200, "Steal 8 AntiDodge 4 AntiSteal 4 AntiRegen 2"),
        (2250, 195, "Stun 7 AntiStun 6 AntiSteal 4 AntiRegen 3"),
        (3750, 320, "Crit 15 AntiCombo 6 AntiSteal 4 AntiRegen 3"),
        (6950, 532, "Dodge 9 Regen 3 AntiSteal 8 AntiRegen 3"),
        (9700, 814, "Stun 9 Combo 15 AntiBurn 8 AntiSteal 5 AntiRegen 4"),
        (19500, 1240, "Stun 4 Steal 2 Burn 4 Dodge 3 Crit 4 Regen 0.5 Combo 4 AntiStun 2 AntiSteal 4 AntiBurn 2 AntiDodge 2 AntiCrit 2 AntiRegen 4 AntiCombo 2"),
    ];

    public static void Fill(Tables t)
    {
        t.TruckBasicData =
        [
            new()
            {
                PlayerBaseData = new() { BaseHP = 100, BaseDmg = 10 },
                RatingData = new() { HPMod = 1, DmgMod = 5, PerkMod = 0.04f },
                PerksData = new() { StunCounts = 1, BurnCounts = 2, CritMod = 1.5f, ComboChance = 0.5f, BurnDmgMod = 0.06f, MaxPerksValue = 0.75f },
                SpreadData = new() { MinimalDmg = 0.9f, MaxDmg = 1.1f },
                RarityUnlockData = new() { Common1 = 1, Common2 = 1, Rare1 = 1, Rare2 = 3, Epic1 = 5, Epic2 = 8, Tempered1 = 11, Tempered2 = 99, Ascendant1 = 99, Ascendant2 = 99 },
                AutolootData = new() { PlayerLvlReq = 5, ChekingValue = 1.02f, TimeToGarage = 1, TimeToRace = 1 },
                ChampionOfferData = new() { ItemLvl = "1", Stars = 1 },
                ExtraBattleData = new() { HPRate = 1.1f, DmgRate = 1.17f },
                TacticalChestData = new()
                {
                    SmallPackRewardAndCost = new(5, 50),
                    LargePackRewardAndCost = new(16, 150),
                    RewardPackCooldownInSec = 0,
                    RewardPackDailyLimit = 3,
                    RewardPackSize = 3,
                    LegendaryTargetCount = 60,
                    LegendaryTimerInHours = 72,
                },
                RizozorChampionData = new() { LvlMod = 2, OfferTimer = 24, OfferTimerCooldown = 72, LooseCount = 5 },
            },
        ];
        FillLevels(t);
        FillParts(t);
        t.TruckBossesData = [.. Rivals.Select((rival, i) => Rival(i, rival.Hp, rival.Damage, rival.Perks))];
    }

    private static void FillLevels(Tables t)
    {
        t.PlayerTruckLvl = [.. Enumerable.Range(1, Levels + 1).Select(level => new PlayerTruckLvl
        {
            Level = level,
            ExpNext = (int)Nice.Round(14 + 5 * Math.Pow(level, 1.25)),
            PrestigeRequered = level > Levels ? 99 : Array.FindIndex(CityTables.TruckLevels, top => level <= top) + 1,
            MinItemLvl = Jumps(level) > Jumps(level - 1) ? level : Math.Max(1, level - 1),
            MaxItemLvl = level,
            ScrapPower = 2 + level / 8,
        })];
        int total = 0;
        foreach (var level in t.PlayerTruckLvl)
        {
            level.ExpTotal = total;
            total += level.ExpNext;
        }
    }

    /// <summary>Up to that level: one with each town after the second, in which the Derby begins.</summary>
    private static int Jumps(int level) => CityTables.TruckLevels[1..^1].Count(top => level > top);

    private static void FillParts(Tables t)
    {
        t.TruckItemsPowerData = [.. Enumerable.Range(1, PartLevels).Select(level => new TruckItemsPowerData
        {
            Level = level,
            TruckItemPowerDatas = [.. Kinds.Select(kind => Power(kind, kind.Strength * Math.Pow(1.06, level - 1 + JumpWithTown * Jumps(level))))],
        })];
        t.TruckItemsGenData = [.. PitStop.Select((level, i) => new TruckItemsGenData
        {
            Level = i + 1,
            ItemsGenDatas = [.. Kinds.Zip(level.Chances, (kind, chance) => new TruckItemGenData { Rarity = kind.Rarity, Stars = kind.Stars, Chance = chance })],
        })];
        t.ItemGeneratorCostData = [.. PitStop.Select((level, i) => new ItemGeneratorCostData
        {
            Level = i + 1,
            PlayerLevel = level.RaceLevel,
            CrystalCost = level.Crystals,
            Time = level.Minutes,
            TimeSkip = Math.Max(5, MathF.Ceiling(level.Minutes / 4)),
        })];
        (float Left, float Cost)[] skips = [(100, 100), (75, 80), (50, 55), (25, 30), (0, 10)];
        t.TruckItemGenSkipData = [.. skips.Select(skip => new TruckItemGenSkipData { TimerPercent = skip.Left, CostPercent = skip.Cost })];
        t.TruckExpData = [.. Enumerable.Range(1, 2).Select(stars => new TruckExpData { Stars = stars, TruckExpRarityData = [.. Enum.GetValues<ItemRarity>().Select(rarity => Worth(rarity, stars))] })];
    }

    private static TruckItemPowerData Power(Kind kind, double strength) => new()
    {
        Rarity = kind.Rarity,
        Stars = kind.Stars,
        HPmin = (float)Math.Round(18 * strength),
        HPmax = (float)Math.Round(20 * strength),
        DMGmin = (float)Math.Round(8.5 * strength, 1),
        DMGmax = (float)Math.Round(9.5 * strength, 1),
        Perk = kind.Perk,
    };

    /// <summary>Of an old part. Kinds that are never made count as the best one.</summary>
    private static TruckExpRarityData Worth(ItemRarity rarity, int stars)
    {
        var kind = Kinds.LastOrDefault(kind => kind.Rarity == rarity && kind.Stars <= stars) ?? Kinds[^1];
        return new() { Rarity = rarity, Exp = kind.Experience, CashMod = kind.Cash };
    }

    private static TruckBossesData Rival(int place, float hp, float damage, string perks)
    {
        var rival = new TruckBossesData { Id = $"{place + 1}", Rep = place + 1, HP = hp, Damage = damage, Speed = place / 3 };
        foreach (string[] perk in perks.Split(' ', StringSplitOptions.RemoveEmptyEntries).Chunk(2))
            typeof(TruckBossesData).GetField(perk[0])!.SetValue(rival, float.Parse(perk[1], CultureInfo.InvariantCulture));
        return rival;
    }
}
