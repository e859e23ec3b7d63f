/*
 * Fills the tables of the race: basic rules, race levels, truck parts, the generator that makes
 * them, and bosses. Fill computes most rows from short formulas and from arrays that belong
 * together by position, above all kinds, whose order the chances follow. Each table is assigned as
 * a whole. RaceTables.Fill assigns the same ones, so if both run on one Tables object, the later
 * call decides.
 */
namespace DataTool;

static class Race
{
    /// <summary>
    /// Parts need rows beyond the last race level, because MaxItemLvl lies one above the level: the
    /// extra row 61 already points to part level 62.
    /// </summary>
    const int Levels = 60, PartLevels = 66;

    public static void Fill(Tables t)
    {
        t.TruckBasicData = [new()
        {
            PlayerBaseData = new() { BaseHP = 100, BaseDmg = 10 }, RatingData = new() { HPMod = 1, DmgMod = 5, PerkMod = 0.08f },
            PerksData = new() { StunCounts = 1, BurnCounts = 2, CritMod = 1.5f, ComboChance = 0.5f, BurnDmgMod = 0.06f, MaxPerksValue = 0.75f }, SpreadData = new() { MinimalDmg = 0.9f, MaxDmg = 1.1f },
            RarityUnlockData = new() { Common1 = 1, Common2 = 1, Rare1 = 1, Rare2 = 3, Epic1 = 5, Epic2 = 8, Tempered1 = 11, Tempered2 = 99, Ascendant1 = 99, Ascendant2 = 99 },
            AutolootData = new() { PlayerLvlReq = 5, ChekingValue = 1.05f, TimeToGarage = 1, TimeToRace = 1 }, ChampionOfferData = new() { ItemLvl = "1", Stars = 1 }, ExtraBattleData = new() { HPRate = 1.15f, DmgRate = 1.12f },
            TacticalChestData = new() { SmallPackRewardAndCost = new(5, 50), LargePackRewardAndCost = new(16, 150), RewardPackCooldownInSec = 0, RewardPackDailyLimit = 3, RewardPackSize = 3, LegendaryTargetCount = 60, LegendaryTimerInHours = 72 },
            RizozorChampionData = new() { LvlMod = 2, OfferTimer = 24, OfferTimerCooldown = 24, LooseCount = 3 },
        }];

        int[] reach = [1, 12, 25, 40, Levels];   // the highest race level that a city allows
        // Makes one row more than there are levels. For level 61 FindIndex would return -1 and so
        // city 0, hence the fixed 99. Otherwise the first bound not below the level decides: 12
        // gives city 2, 13 gives city 3.
        t.PlayerTruckLvl = [.. Enumerable.Range(1, Levels + 1).Select(l => new PlayerTruckLvl
        {
            Level = l, ExpNext = (int)Nice.Round(14 + 5 * Math.Pow(l, 1.25)), PrestigeRequered = l > Levels ? 99 : Array.FindIndex(reach, r => l <= r) + 1,
            MinItemLvl = Math.Max(1, l - 2), MaxItemLvl = Math.Min(l + 1, PartLevels), ScrapPower = 2 + l / 8,
        })];
        // ExpTotal is what all lower levels took together, without the row's own ExpNext, so level
        // 1 has 0. The rows must be in rising order.
        int sum = 0; foreach (var l in t.PlayerTruckLvl) { l.ExpTotal = sum; sum += l.ExpNext; }

        (ItemRarity r, int stars, double strength, float perk, int exp, float cash)[] kinds =
        [
            (ItemRarity.Common, 1, 1, 1, 2, 0.04f), (ItemRarity.Common, 2, 1.12, 1.5f, 3, 0.06f), (ItemRarity.Rare, 1, 1.3, 2.5f, 5, 0.09f), (ItemRarity.Rare, 2, 1.5, 3.5f, 7, 0.13f),
            (ItemRarity.Epic, 1, 1.75, 4.5f, 12, 0.2f), (ItemRarity.Epic, 2, 2.05, 6, 16, 0.28f), (ItemRarity.Tempered, 1, 2.5, 9, 25, 0.4f),
        ];
        t.TruckItemsPowerData = [.. Enumerable.Range(1, PartLevels).Select(l => new TruckItemsPowerData
        {
            Level = l, TruckItemPowerDatas = [.. kinds.Select(k =>
            {
                // Six percent more per level, compounded: at level 13 the factor is about 2.01, so
                // the weakest kind goes from 16-22 to 32-44 hit points.
                double s = k.strength * Math.Pow(1.06, l - 1);
                return new TruckItemPowerData { Rarity = k.r, Stars = k.stars, HPmin = (float)Math.Round(16 * s), HPmax = (float)Math.Round(22 * s), DMGmin = (float)Math.Round(7 * s, 1), DMGmax = (float)Math.Round(11 * s, 1), Perk = k.perk };
            })],
        })];

        // Chances in percent by generator level, same kinds in the same order, quarters that add up to exactly 100.
        float[][] chances =
        [
            [72, 24, 4, 0, 0, 0, 0], [66, 26, 8, 0, 0, 0, 0], [60, 27, 11, 2, 0, 0, 0], [54, 28, 14, 4, 0, 0, 0], [48, 28, 17, 6, 1, 0, 0], [42, 28, 20, 8, 2, 0, 0], [37, 27, 22, 10.5f, 3.5f, 0, 0], [32, 26, 24, 12.5f, 5, 0.5f, 0],
            [27, 25, 25, 15, 7, 1, 0], [23, 23, 26, 17, 9, 2, 0], [19, 21, 26, 19, 11, 3.5f, 0.5f], [15.5f, 19, 26, 20.5f, 13, 5, 1], [12, 17, 25, 22, 15.5f, 6.75f, 1.75f], [9, 15, 24, 23, 17.5f, 8.75f, 2.75f], [6, 13, 22, 24, 20, 11, 4],
        ];
        int[] crystals = [15, 20, 30, 40, 55, 70, 90, 110, 135, 160, 190, 220, 250, 300, 300], level = [2, 4, 7, 10, 13, 16, 20, 24, 28, 32, 37, 42, 47, 52, 60];
        float[] minutes = [3, 10, 20, 40, 60, 90, 120, 180, 240, 300, 360, 480, 600, 720, 720];
        // Column i of a row belongs to kinds[i], so a new kind needs a new column at the same
        // position in each row.
        t.TruckItemsGenData = [.. chances.Select((row, l) => new TruckItemsGenData { Level = l + 1, ItemsGenDatas = [.. row.Select((c, i) => new TruckItemGenData { Rarity = kinds[i].r, Stars = kinds[i].stars, Chance = c })] })];
        // The three arrays need equal length, since crystals sets the number of rows and indexes
        // the others. TimeSkip is a quarter of the time but at least 5: 3 minutes give 5, 40 give
        // 10.
        t.ItemGeneratorCostData = [.. crystals.Select((c, i) => new ItemGeneratorCostData { Level = i + 1, PlayerLevel = level[i], CrystalCost = c, Time = minutes[i], TimeSkip = Math.Max(5, minutes[i] / 4) })];
        t.TruckItemGenSkipData = [new() { TimerPercent = 100, CostPercent = 100 }, new() { TimerPercent = 75, CostPercent = 80 }, new() { TimerPercent = 50, CostPercent = 55 }, new() { TimerPercent = 25, CostPercent = 30 }, new() { TimerPercent = 0, CostPercent = 10 }];
        ItemRarity[] all = Enum.GetValues<ItemRarity>();
        // Takes the best kind of the rarity with at most s stars: Epic gives 12 for one star and
        // 16 for two. A rarity without a kind gets the last one; without DefaultIfEmpty, Last
        // would throw.
        t.TruckExpData = [.. new[] { 1, 2 }.Select(s => new TruckExpData { Stars = s, TruckExpRarityData = [.. all.Select(r => { var k = kinds.Where(k => k.r == r && k.stars <= s).DefaultIfEmpty(kinds[^1]).Last(); return new TruckExpRarityData { Rarity = r, Exp = k.exp, CashMod = k.cash }; })] })];

        // Bosses: the first belongs to the lesson. Hit points and attack follow the truck that a player has when he should meet them.
        (double hp, double dmg, string perks)[] bosses =
        [
            (150, 20, ""), (330, 26, "Speed 2"), (680, 44, "Regen 2"), (1000, 62, "Dodge 6"), (1800, 98, "Burn 10"), (2700, 135, "Combo 12 AntiCrit 4"),
            (3800, 180, "Steal 8 AntiDodge 4"), (5600, 260, "Stun 7 AntiStun 6"), (8000, 360, "Crit 15 AntiCombo 6"), (12000, 510, "Dodge 9 Regen 3 AntiSteal 8"), (19000, 780, "Stun 9 Combo 15 AntiBurn 8"),
            (32000, 1250, "Stun 6 Steal 6 Burn 6 Dodge 6 Crit 6 Regen 2 Combo 6 AntiStun 5 AntiSteal 5 AntiBurn 5 AntiDodge 5 AntiCrit 5 AntiRegen 5 AntiCombo 5"),
        ];
        t.TruckBossesData = [.. bosses.Select((b, i) =>
        {
            // Whole-number division raises Speed by one every three bosses. Perks are written
            // afterwards, so "Speed 2" replaces the 0 of the second boss.
            var row = new TruckBossesData { Id = (i + 1).ToString(), Rep = i + 1, HP = (float)b.hp, Damage = (float)b.dmg, Speed = i / 3, SpriteName = "", MeshName = "" };
            var words = b.perks.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // Words come in pairs of name and value. The name must match a public field exactly,
            // capitals included, or GetField returns null and the call throws.
            for (int w = 0; w < words.Length; w += 2) typeof(TruckBossesData).GetField(words[w])!.SetValue(row, float.Parse(words[w + 1], System.Globalization.CultureInfo.InvariantCulture));
            return row;
        })];
    }
}
