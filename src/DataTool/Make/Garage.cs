/*
 * Fills the tables of garage items, their levels and boxes, and those of the tactics cards and
 * their chests. Items come from crossing three rarities with four slots and three numbers, where
 * Item picks powers from the slot and scales them by the rarity. The cards list is the source for
 * both the cards and the chest chances, so its order fixes card ids as well as the meaning of each
 * chance column. Everything is computed from literals in Fill, and no other table has to be ready.
 */
namespace DataTool;

static class Garage
{
    /// <summary>
    /// GarageTables.Fill assigns the item, leveling and box tables too, so the later of the two
    /// calls decides what they hold.
    /// </summary>
    public static void Fill(Tables t)
    {
        // Each slot has its own theme: the man helps the fields, the trailer the carrying, the lounge the money, the tools the growth.
        (string slot, string[] powers, float[] values)[] slots =
        [
            ("man", ["fieldcar.income", "watercar.income", "fieldcar.speed", "t1.income", "t3.income"], [0.10f, 0.10f, 0.3f, 0.06f, 0.06f]),
            ("trailer", ["fieldcar.load", "deliverycar.load", "stationcar.load", "deliverycar.income", "stationcar.income"], [0.6f, 0.8f, 0.6f, 0.10f, 0.10f]),
            ("lounge", ["order.soft", "order.lead", "offline.income", "investor.income", "ads.income"], [0.08f, 0.6f, 0.08f, 0.08f, 0.05f]),
            ("utility", ["baseField1.growth", "baseField2.growth", "baseField3.growth", "baseField4.growth", "order.truck"], [0.8f, 0.8f, 0.8f, 0.8f, 0.4f]),
        ];
        (Enums.GarageItemRarityType rarity, int cap, int income, int perLevel, int xp, float strength)[] kinds =
            [(Enums.GarageItemRarityType.common, 5, 2, 1, 10, 1), (Enums.GarageItemRarityType.rare, 8, 4, 1, 40, 2), (Enums.GarageItemRarityType.epic, 10, 8, 2, 160, 3.5f)];
        // Gives 3 * 4 * 3 = 36 items, with ids such as common_man01.
        t.GarageItemData = [.. from k in kinds from s in slots from n in Enumerable.Range(1, 3) select Item(k, s, n)];
        GarageItemData Item((Enums.GarageItemRarityType rarity, int cap, int income, int perLevel, int xp, float strength) k, (string slot, string[] powers, float[] values) s, int n)
        {
            // The number of powers comes from the numeric value of the rarity, so reordering that
            // enum changes how many an item gets. Powers start as "none", which is what the unused
            // places keep.
            int count = 1 + (int)k.rarity; var i = new GarageItemData { Id = $"{k.rarity}_{s.slot}{n:00}", SlotTypeString = s.slot, Power1 = "none", Power2 = "none", Power3 = "none", RarityType = k.rarity, LevelCap = k.cap, IncomeBaseBonus = k.income, IncomeBonusMod = k.perLevel, BaseXP = k.xp };
            // Steps of two around five entries do not meet the same one twice in three picks, so
            // the powers of an item differ. Number 3 takes entries 2, 4 and 1. Each slot needs
            // five powers and five values for this.
            int P(int at) => (n - 1 + at * 2) % 5; bool Whole(string p) => p.Contains("load") || p.Contains("growth") || p is "order.lead" or "order.truck";      // shown without decimals
            // Whole powers get at least 1, or a common order.truck would round from 0.4 to 0. An
            // epic deliverycar.load has 0.8 * 3.5 = 2.8 and becomes 3.
            float V(int at) => Whole(s.powers[P(at)]) ? MathF.Max(1, MathF.Round(s.values[P(at)] * k.strength)) : Nice.F(s.values[P(at)] * k.strength);
            i.Power1 = s.powers[P(0)]; i.Value1 = V(0);
            if (count > 1) { i.Power2 = s.powers[P(1)]; i.Value2 = V(1); }
            if (count > 2) { i.Power3 = s.powers[P(2)]; i.Value3 = V(2); }
            return i;
        }
        // The experience is a running total that starts at 0: common needs 20 for level 2 and 60
        // for level 3, before rounding. Rows go up to level 10 for each rarity, whatever its
        // LevelCap.
        t.GarageItemsLevelingData = [.. from k in kinds from l in Enumerable.Range(1, 10) select new GarageItemsLevelingData { Rarity = k.rarity.ToString(), Level = l, LevelXP = (int)Nice.Round(k.xp * 2.0 * (l - 1) * l / 2) }];
        // A rarity with count 0 gets no row at all, so ShopEpic lists just rare and epic.
        GarageLootboxData Box(Enums.GarageLootboxType id, float common, float rare, float epic) => new()
        {
            Id = id.ToString(),
            Items = [.. new (Enums.GarageItemRarityType, float)[] { (Enums.GarageItemRarityType.common, common), (Enums.GarageItemRarityType.rare, rare), (Enums.GarageItemRarityType.epic, epic) }.Where(x => x.Item2 > 0).Select(x => new GarageLootboxItemData { RarityType = x.Item1, Count = x.Item2 })],
        };
        t.GarageLootboxData = [Box(Enums.GarageLootboxType.WinSmall, 1, 0.15f, 0), Box(Enums.GarageLootboxType.WinBig, 2, 0.35f, 0.05f), Box(Enums.GarageLootboxType.ShopSmall, 2, 1, 0), Box(Enums.GarageLootboxType.ShopBig, 3, 2, 0.25f), Box(Enums.GarageLootboxType.ShopEpic, 0, 2, 1)];

        // Tactics cards, numbered from the best down; the first half of a rarity has two stars. Strength of a tier: hit points, attack, perk.
        (Enums.TruckTacticsRarity r, int stars, int top, int hp, int dmg, float perk, string[] perks)[] cards =
        [
            (Enums.TruckTacticsRarity.excellent, 2, 5, 260, 65, 15, ["Crit"]), (Enums.TruckTacticsRarity.excellent, 1, 5, 210, 52, 13, ["Combo"]),
            (Enums.TruckTacticsRarity.legendary, 2, 5, 160, 40, 11, ["Stun", "Steal"]), (Enums.TruckTacticsRarity.legendary, 1, 5, 120, 30, 9, ["Regen", "Burn"]),
            (Enums.TruckTacticsRarity.epic, 2, 6, 85, 21, 7.5f, ["Dodge", "Speed", "AntiCrit"]), (Enums.TruckTacticsRarity.epic, 1, 6, 60, 15, 6, ["AntiSteal", "AntiStun", "AntiCombo"]),
            (Enums.TruckTacticsRarity.rare, 2, 8, 34, 9, 4, ["AntiBurn", "AntiRegen", "AntiDodge", "Stun"]), (Enums.TruckTacticsRarity.rare, 1, 8, 24, 6, 3, ["Crit", "Steal", "Combo", "Regen"]),
            (Enums.TruckTacticsRarity.common, 2, 10, 12, 3, 2, ["Speed", "Dodge", "Burn", "AntiStun", "AntiSteal"]), (Enums.TruckTacticsRarity.common, 1, 10, 8, 2, 1.5f, ["AntiBurn", "AntiDodge", "AntiCrit", "AntiCombo", "AntiRegen"]),
        ];
        // Counts on across rarities, so the ids run from excellent01 to common30. A perk inserted
        // in the list shifts the ids of all cards after it.
        int next = 0;
        t.TruckTacticsData = [.. from c in cards from perk in c.perks select new TruckTacticsData
        {
            // AddPerk spreads the gain of 1.5 times the base over the steps from level 1 to the
            // top, so that the last one arrives at MaxPerk, apart from rounding; the top level
            // must be above 1. Integer division cuts the other gains: 34 / 4 gives 8 hit points,
            // and an attack of 3 would gain 0 without the minimum of 1.
            Id = $"{c.r}{++next:00}", Rarity = c.r, Stars = c.stars, MaxLevel = c.top, Perk = perk, BaseHp = c.hp, BaseDamage = c.dmg,
            BasePerk = c.perk, MaxPerk = c.perk * 2.5f, AddHp = c.hp / 4, AddDamage = Math.Max(1, c.dmg / 4), AddPerk = Nice.F(c.perk * 1.5 / (c.top - 1)),
        }];
        // Chances of a tier by chest level in percent, from the weakest tier up; quarters add up to exactly 100.
        var tiers = cards.Reverse().ToArray();
        // Column i belongs to tiers[i], the reversed cards list, so a tier added there needs a
        // column in each row. The strongest tier has a chance only at level 10.
        float[][] chances =
        [
            [70, 22, 7, 1, 0, 0, 0, 0, 0, 0], [62, 25, 10, 3, 0, 0, 0, 0, 0, 0], [54, 27, 13, 5, 1, 0, 0, 0, 0, 0], [46, 28, 16, 7.5f, 2, 0.5f, 0, 0, 0, 0], [38, 28, 19, 10, 4, 1, 0, 0, 0, 0],
            [31, 27, 21, 13, 5.75f, 2, 0.25f, 0, 0, 0], [25, 25, 23, 16, 7, 3, 0.75f, 0.25f, 0, 0], [20, 23, 24, 18, 9, 4, 1.25f, 0.5f, 0.25f, 0], [16, 21, 24, 20, 11, 5, 1.75f, 0.75f, 0.5f, 0], [12, 19, 24, 22, 13, 6, 2.25f, 1, 0.5f, 0.25f],
        ];
        // Read by row index of chances, so it needs at least as many entries as that has rows.
        int[] xp = [15, 25, 40, 60, 90, 130, 180, 240, 320, 400];
        // Zero chances keep their rows here, so each level lists all ten tiers.
        t.TruckTacticsGenData = [.. chances.Select((row, l) => new TruckTacticsGenData { Level = l + 1, XpForNextLevel = xp[l], ChancesData = [.. row.Select((c, i) => new TruckTacticsGenChanceData { TacticsRarity = tiers[i].r, Stars = tiers[i].stars, ChanceValue = c })] })];
        t.TacticalChestRewardData = [new() { Level = 1, Use = 3, Value = 3 }, new() { Level = 2, Use = 6, Value = 4 }, new() { Level = 3, Use = 9, Value = 5 }, new() { Level = 4, Use = 12, Value = 6 }, new() { Level = 5, Use = 15, Value = 8 }];
    }
}
