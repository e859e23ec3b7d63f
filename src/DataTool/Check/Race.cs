/*
 * Holds two groups of checks: Garage for garage items, their boxes and the tactics cards, Race for
 * rivals, race levels and the parts that the pit stop makes. Many rules compare tables with each
 * other, so that a level, rarity or kind named in one also has its row in the others. Levels are
 * often required to run from 1 without gaps, which lets the length of a table stand for its
 * highest level. Some lookups throw on a missing row, and the caller then reports the group as cut
 * short.
 */
using Game;

static partial class Test
{
    public static void Garage(Tables t)
    {
        string[] slots = ["man", "trailer", "lounge", "utility"]; var rarities = Enum.GetValues<Enums.GarageItemRarityType>();
        string powers = "none fieldcar.income fieldcar.speed fieldcar.load watercar.income watercar.speed watercar.load deliverycar.income deliverycar.speed deliverycar.load stationcar.income stationcar.speed stationcar.load t1.income t2.income t3.income t4.income order.soft order.lead order.truck offline.income investor.income ads.income baseField1.growth baseField2.growth baseField3.growth baseField4.growth";
        foreach (var i in t.GarageItemData)
        {
            // The id epic_lounge03 splits into rarity, slot and a number of two digits. The prefix
            // is tested first, so the id is long enough when its last two characters are cut out.
            Must(slots.Contains(i.SlotTypeString) && i.Id.StartsWith($"{i.RarityType}_{i.SlotTypeString}") && int.TryParse(i.Id[^2..], out _), i.Id + ": named rarity_slotNN");
            Must(new[] { i.Power1, i.Power2, i.Power3 }.All(p => OneOf(p, powers)), i.Id + ": unknown power; an unused one is called none, never empty");
            Must(i.LevelCap >= 1 && i.BaseXP > 0 && i.IncomeBaseBonus > 0, i.Id + ": level cap, experience and income bonus above 0");
        }
        // The pass names epic_lounge03 directly, so removing or renaming this item would break a
        // reward there.
        Must(Single(t.GarageItemData.Select(i => i.Id)) && t.GarageItemData.Any(i => i.Id == "epic_lounge03"), "GarageItemData: ids differ, and epic_lounge03 exists, the pass gives it");
        foreach (var r in rarities)
        {
            // The items hold the rarity as an enum and the levelling rows as text, so the text
            // must match the enum's name exactly, including upper and lower case.
            var items = t.GarageItemData.Where(i => i.RarityType == r).ToArray(); var levels = t.GarageItemsLevelingData.Where(l => l.Rarity == r.ToString()).OrderBy(l => l.Level).ToArray();
            Must(items.Length > 0 && slots.All(s => items.Any(i => i.SlotTypeString == s)), r + ": a find for each slot");
            // Levels run from 1 without gaps, so the number of rows equals the highest level and
            // can be compared with the largest LevelCap. A rarity without any rows passes Counts
            // but then fails at levels[0], which throws and ends this group.
            Must(Counts(levels.Select(l => l.Level)) && levels[0].LevelXP == 0 && Rises(levels.Select(l => (double)l.LevelXP)) && levels.Length >= items.Max(i => i.LevelCap), "GarageItemsLevelingData " + r + ": from level 1 with 0 experience, rising, up to the highest LevelCap");
        }
        Must(Same(t.GarageLootboxData.Select(l => l.Id), Enum.GetNames<Enums.GarageLootboxType>()), "GarageLootboxData: WinSmall, WinBig, ShopSmall, ShopBig, ShopEpic");
        // Expects the box to exist, since First throws otherwise. An entry with a count of 0
        // doesn't count as content.
        bool Has(string box, Enums.GarageItemRarityType r) => t.GarageLootboxData.First(l => l.Id == box).Items.Any(i => i.RarityType == r && i.Count > 0);
        Must(Has("WinSmall", Enums.GarageItemRarityType.common) && Has("WinSmall", Enums.GarageItemRarityType.rare) && Has("WinBig", Enums.GarageItemRarityType.common) && Has("WinBig", Enums.GarageItemRarityType.rare) && Has("WinBig", Enums.GarageItemRarityType.epic), "GarageLootboxData: the window after a race shows common and rare for WinSmall, epic too for WinBig");

        // tactics cards
        string perks = "Stun Steal Burn Dodge Crit Regen Combo";
        foreach (var c in t.TruckTacticsData)
        {
            // The prefix Anti is cut off before the lookup, so AntiStun is judged as Stun. Speed
            // has no such counterpart: AntiSpeed is refused.
            Must(c.Perk == "Speed" || OneOf(c.Perk.StartsWith("Anti") ? c.Perk[4..] : c.Perk, perks), c.Id + ": unknown perk " + c.Perk);
            Must(c.MaxLevel >= 2 && c.BaseHp >= c.AddHp && c.BaseDamage >= c.AddDamage && c.MaxPerk >= c.BasePerk, c.Id + ": at least 2 levels, and a level adds no more than the card has");
            Must(c.Id.StartsWith(c.Rarity.ToString()), c.Id + ": the id begins with the rarity");
        }
        Must(Single(t.TruckTacticsData.Select(c => c.Id)) && t.TruckTacticsData.Any(c => c.Id == "epic12") && t.TruckTacticsData.Count(c => c.Rarity == Enums.TruckTacticsRarity.legendary) >= 2, "TruckTacticsData: ids differ, epic12 exists, two legendary cards or more");
        foreach (var g in t.TruckTacticsGenData)
        {
            Must(Hundred(g.ChancesData.Select(c => c.ChanceValue)), $"TruckTacticsGenData {g.Level}: quarters that add up to 100");
            // Compares pairs of rarity and stars in both directions. The cards are reduced to
            // distinct pairs but the chances are not, so a pair listed twice here makes the counts
            // differ and fails.
            Must(g.XpForNextLevel > 0 && Same(g.ChancesData.Select(c => (c.TacticsRarity, c.Stars)), t.TruckTacticsData.Select(c => (c.Rarity, c.Stars)).Distinct()), $"TruckTacticsGenData {g.Level}: a chance for every rarity and star count that has cards, and no other");
        }
        var chest = t.TruckBasicData[0].TacticalChestData;
        Must(Counts(t.TruckTacticsGenData.Select(g => g.Level)) && Counts(t.TacticalChestRewardData.Select(g => g.Level)) && t.TacticalChestRewardData.All(r => r.Use >= 1 && r.Value >= 1), "TruckTacticsGenData, TacticalChestRewardData: levels from 1 without gaps, Use and Value 1 or more");
        // The list pattern also demands exactly two numbers for the small pack, so a longer or
        // shorter list fails like a price above 50.
        Must(chest.SmallPackRewardAndCost.Intervals is [>= 1, > 0 and <= 50] && chest.LargePackRewardAndCost.Intervals.Length == 2, "TacticalChest: a pack is [cards, coupons]; the small one costs 50 at most, the lesson gives no more");
    }

    public static void Race(Tables t)
    {
        var b = t.TruckBasicData[0]; int cities = t.PrestigeData.Length - 1, n = t.TruckBossesData.Length;
        // Ids are text and must equal the position plus one, so they have neither gaps nor another
        // order.
        Must(n >= 2 && t.TruckBossesData.Select((x, i) => x.Id == (i + 1).ToString()).All(x => x), "TruckBossesData: ids 1, 2, 3 ..., two or more");
        Must(Rises(t.TruckBossesData.Select(x => (double)x.HP)), "TruckBossesData: each rival is stronger than the last");
        // Takes the worst case for the player: hit uses the lowest spread of damage, and the rule
        // below gives the rival the highest.
        var first = t.TruckBossesData[0]; double hp = b.PlayerBaseData.BaseHP + 54, hit = (b.PlayerBaseData.BaseDmg + 30) * b.SpreadData.MinimalDmg;
        // Rounding up gives the hits the player needs, and the rival strikes once less because the
        // player is taken to strike first. With 100 hit points against a hit of 30 that is 4 hits,
        // so the rival strikes 3 times, and those together must stay below the player's hit
        // points.
        Must((Math.Ceiling(first.HP / hit) - 1) * first.Damage * b.SpreadData.MaxDmg < hp && first.Speed <= 0, "rival 1: must lose against the truck of the lesson (base + 54 hit points, + 30 attack), even with bad luck");
        Must(b.PerksData.BurnDmgMod is > 0 and < 1 && b.PerksData.ComboChance is > 0 and < 1 && b.PerksData.MaxPerksValue is > 0 and <= 1, "TruckBasicData.Perks: BurnDmgMod, ComboChance, MaxPerksValue are fractions of 1, or battles never end");

        var levels = t.PlayerTruckLvl;
        // The last row asks for a city beyond the last one, so it serves as an end mark that
        // players don't reach.
        Must(Counts(levels.Select(l => l.Level)) && levels[0].PrestigeRequered == 1 && NeverFalls(levels.Select(l => (double)l.PrestigeRequered)) && levels[^1].PrestigeRequered > cities, "PlayerTruckLvl: from 1 without gaps, level 1 open in city 1, the last row needs a city that does not exist");
        // The lambda carries the running sum from row to row, so it relies on table order and on
        // each row being visited once. With ExpNext of 100 and 150 the first three totals must be
        // 0, 100 and 250. All stops at the first wrong row.
        int sum = 0; Must(levels.All(l => { bool ok = l.ExpTotal == sum; sum += l.ExpNext; return ok && l.ExpNext > 0; }), "PlayerTruckLvl: ExpTotal is the sum of all ExpNext before");
        Must(levels.All(l => l.MinItemLvl >= 1 && l.MinItemLvl <= l.MaxItemLvl && l.ScrapPower > 0), "PlayerTruckLvl: part levels from MinItemLvl to MaxItemLvl");

        // The kinds of the first level are the measure for the rest: the other levels, the power
        // table, the unlock levels and the experience table are compared with them below.
        var kinds = t.TruckItemsGenData[0].ItemsGenDatas.Select(i => (i.Rarity, i.Stars)).ToArray();
        // The highest part level is the largest MaxItemLvl plus the champion's LvlMod: 50 and 5
        // would need 55 rows.
        Must(Counts(t.TruckItemsPowerData.Select(p => p.Level)) && t.TruckItemsPowerData.Length >= levels.Max(l => l.MaxItemLvl) + b.RizozorChampionData.LvlMod, "TruckItemsPowerData: every part level that a player or the champion's offer can reach");
        // The tempered part with 1 star is added by hand, so its row is demanded even when the
        // generator doesn't list that kind.
        foreach (var p in t.TruckItemsPowerData)
            Must(kinds.Append((ItemRarity.Tempered, 1)).All(k => p.TruckItemPowerDatas.Any(x => x.Rarity == k.Item1 && x.Stars == k.Item2 && x.HPmin <= x.HPmax && x.DMGmin <= x.DMGmax && x.HPmin > 0)), $"TruckItemsPowerData {p.Level}: every kind of part, and a tempered one with 1 star");
        foreach (var g in t.TruckItemsGenData)
        {
            // SequenceEqual compares the order too, so the same kinds in another order fail.
            Must(g.ItemsGenDatas.Select(i => (i.Rarity, i.Stars)).SequenceEqual(kinds) && kinds.All(k => k.Rarity != ItemRarity.Ascendant), $"TruckItemsGenData {g.Level}: the same kinds in the same order at every level, none ascendant");
            Must(Hundred(g.ItemsGenDatas.Select(i => i.Chance)), $"TruckItemsGenData {g.Level}: quarters that add up to 100");
        }
        foreach (var (r, s) in kinds)
        {
            // Reads the announced level by reflection from a public field whose name joins rarity
            // and stars, such as Tempered1 for a tempered part with 1 star. Renaming such a field
            // still compiles but makes GetField return null here, which ends the group. The true
            // level is the first row with a chance above 0, so the rows must be in rising order.
            int opens = t.TruckItemsGenData.First(g => g.ItemsGenDatas.Any(i => i.Rarity == r && i.Stars == s && i.Chance > 0)).Level, said = (int)typeof(TruckBasicData.RarityUnlock).GetField($"{r}{s}")!.GetValue(b.RarityUnlockData)!;
            Must(opens == said, $"RarityUnlock.{r}{s}: says pit stop level {said}, the chance leaves 0 at {opens}");
        }
        // PlayerLevel may reach one less than the number of race levels, because the last row of
        // PlayerTruckLvl is the end mark.
        Must(Counts(t.TruckItemsGenData.Select(g => g.Level)) && t.ItemGeneratorCostData.Select(g => g.Level).SequenceEqual(t.TruckItemsGenData.Select(g => g.Level)) && t.ItemGeneratorCostData.All(g => g.Time > 0 && g.PlayerLevel <= levels.Length - 1), "ItemGeneratorCostData: the levels of TruckItemsGenData, a time above 0, a race level that exists");
        // Negating the values lets Rises test for a strict fall: 50, 20, 0 passes, 50, 50, 0
        // fails.
        Must(Rises(t.TruckItemGenSkipData.Select(s => -(double)s.TimerPercent)) && t.TruckItemGenSkipData[^1].TimerPercent == 0, "TruckItemGenSkipData: falling, the last row at 0 %, or finishing near the end is free");
        // A star count without a row becomes an empty list, so it is reported as a failed check
        // instead of ending the group.
        foreach (int s in kinds.Select(k => k.Stars).Distinct()) Must(Same(t.TruckExpData.FirstOrDefault(e => e.Stars == s)?.TruckExpRarityData.Select(r => r.Rarity) ?? [], Enum.GetValues<ItemRarity>()), $"TruckExpData: {s} stars, every rarity");
    }
}
