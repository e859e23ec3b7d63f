namespace DataTool.Play;

/// The sum of a truck: hit points, attack, speed and the seven perks with their counterparts, in the order Stun, Steal, Burn, Dodge, Crit, Regen, Combo.
class Truck
{
    public double Hp, Dmg, Speed; public readonly double[] Perk = new double[7], Anti = new double[7];
    public double Power(TruckBasicData.RatingData r) => Hp * r.HPMod + Dmg * (r.DmgMod + (Speed + Perk.Sum() + Anti.Sum()) * r.PerkMod);
}
class Part { public int Slot; public double Hp, Dmg; public ItemRarity Rarity; public int Stars; public List<(int effect, double value)> Effects = []; public double Rate(TruckBasicData.RatingData r) => Hp * r.HPMod + Dmg * r.DmgMod; }

partial class Session
{
    readonly Part?[] parts = new Part?[6];
    public int RaceLevel = 1, Exp, Generator = 1, Boss = 1, BossesBeaten; public double GeneratorEnds = -1; double pity;
    readonly Dictionary<string, (int level, int count)> cards = []; int chestLevel = 1, chestXp;
    TruckBasicData Truck => T.TruckBasicData[0];
    public bool RaceOpen => City.Number > 2 || City.Number > 1 && Done.Contains("Derby");
    PlayerTruckLvl LevelRow => T.PlayerTruckLvl.First(l => l.Level == Math.Min(RaceLevel, T.PlayerTruckLvl.Last(x => x.PrestigeRequered <= City.Number).Level));

    public Truck Mine()
    {
        var me = new Truck { Hp = Truck.PlayerBaseData.BaseHP, Dmg = Truck.PlayerBaseData.BaseDmg };
        foreach (var p in parts.OfType<Part>()) { me.Hp += p.Hp; me.Dmg += p.Dmg; foreach (var (e, v) in p.Effects) if (e < 7) me.Perk[e] += v; else me.Speed += v; }
        int used = 0;
        foreach (var (id, c) in cards.Where(c => c.Value.level > 0).OrderByDescending(c => T.TruckTacticsData.First(x => x.Id == c.Key).Rarity))
        {
            var row = T.TruckTacticsData.First(x => x.Id == id);
            me.Hp += row.BaseHp + row.AddHp * (c.level - 1); me.Dmg += row.BaseDamage + row.AddDamage * (c.level - 1);
            if (used++ >= 3) continue;
            bool anti = row.Perk.StartsWith("Anti"); int kind = (int)Enum.Parse<BattleEffecType>(anti ? row.Perk[4..] : row.Perk);
            double v = Math.Min(row.MaxPerk, row.BasePerk + row.AddPerk * (c.level - 1));
            if (kind == 7) me.Speed += v; else (anti ? me.Anti : me.Perk)[kind] += v;
        }
        return me;
    }
    public static Truck Of(TruckBossesData b)
    {
        var t = new Truck { Hp = b.HP, Dmg = b.Damage, Speed = b.Speed };
        double[] p = [b.Stun, b.Steal, b.Burn, b.Dodge, b.Crit, b.Regen, b.Combo], a = [b.AntiStun, b.AntiSteal, b.AntiBurn, b.AntiDodge, b.AntiCrit, b.AntiRegen, b.AntiCombo];
        p.CopyTo(t.Perk, 0); a.CopyTo(t.Anti, 0); return t;
    }
    public Truck NextBoss()
    {
        var row = T.TruckBossesData.FirstOrDefault(b => b.Id == Boss.ToString());
        if (row != null) return Of(row);
        var last = Of(T.TruckBossesData[^1]); int n = Boss - T.TruckBossesData.Length + 1;
        return new Truck { Hp = last.Hp * Math.Pow(Truck.ExtraBattleData.HPRate, n), Dmg = last.Dmg * Math.Pow(Truck.ExtraBattleData.DmgRate, n) };
    }

    public Part Roll()
    {
        var rows = T.TruckItemsGenData.First(x => x.Level == Math.Min(Generator, T.TruckItemsGenData.Length)).ItemsGenDatas;
        double r = Math.Min(100, R.NextDouble() * 100 + pity), sum = 0; var row = rows.First(x => (sum += x.Chance) >= r || sum >= 100);
        pity = row is { Rarity: ItemRarity.Common, Stars: 1 } ? pity + 1 : 0;
        int level = R.Next(LevelRow.MinItemLvl, LevelRow.MaxItemLvl + 1);
        var power = T.TruckItemsPowerData.First(x => x.Level == level).TruckItemPowerDatas.First(x => x.Rarity == row.Rarity && x.Stars == row.Stars);
        var p = new Part { Slot = R.Next(6), Rarity = row.Rarity, Stars = row.Stars, Hp = power.HPmin + R.NextDouble() * (power.HPmax - power.HPmin), Dmg = power.DMGmin + R.NextDouble() * (power.DMGmax - power.DMGmin) };
        int e = R.Next(8); if (power.Perk > 0) { p.Effects.Add((e, power.Perk)); if (row.Rarity == ItemRarity.Epic) p.Effects.Add(((e + 1 + R.Next(7)) % 8, power.Perk)); }
        return p;
    }
    public void Recycle(Part p)
    {
        var row = T.TruckExpData.First(x => x.Stars == p.Stars).TruckExpRarityData.Last(x => x.Rarity == p.Rarity);
        Earn(City.TotalIncome * row.CashMod, "race"); Exp += row.Exp;
        var now = LevelRow; var next = T.PlayerTruckLvl.FirstOrDefault(l => l.Level == now.Level + 1);
        if (Exp >= now.ExpNext && next != null && City.Number >= next.PrestigeRequered) { RaceLevel++; Exp = 0; Event("race level " + RaceLevel, RaceLevel % 5 == 0); } else if (Exp >= now.ExpNext) Exp = now.ExpNext - 1;
    }
    public void PitStop()
    {
        if (!Pay("truck", 1)) return;
        var p = Roll(); var old = parts[p.Slot];
        if (old == null || p.Rate(Truck.RatingData) > old.Rate(Truck.RatingData)) { parts[p.Slot] = p; if (old != null) Recycle(old); } else Recycle(p);
    }
    public void GivePart(int slot, double hp, double dmg) => parts[slot] ??= new Part { Slot = slot, Hp = hp, Dmg = dmg, Stars = 1 };

    /// One battle by the combat rules; the time that the scene needs is returned in seconds.
    public bool Fight(Truck me, Truck boss, out double seconds)
    {
        var s = Truck.SpreadData; var k = Truck.PerksData; double cap = k.MaxPerksValue * 100;
        double[] hp = [me.Hp, boss.Hp], full = [me.Hp, boss.Hp]; Truck[] who = [me, boss]; int[] stun = [0, 0], burn = [0, 0];
        double[][] perk = [me.Perk.Select((p, i) => Math.Max(0, p - boss.Anti[i])).ToArray(), boss.Perk.Select((p, i) => Math.Max(0, p - me.Anti[i])).ToArray()];
        double C(double x) => Math.Min(x, cap); bool Draw(int a, int i) => R.NextDouble() * 100 <= C(perk[a][i]) - C(who[1 - a].Anti[i]);
        int turn = me.Speed >= boss.Speed ? 0 : 1; seconds = 4;
        for (int n = 0; n < 400; n++, turn = 1 - turn)
        {
            int o = 1 - turn; seconds += 1.8;
            double regen = C(perk[turn][5]) - C(who[o].Anti[5]); if (regen > 0) hp[turn] = Math.Min(full[turn], hp[turn] + full[turn] * regen / 100);
            if (burn[turn] > 0) { burn[turn]--; hp[turn] -= hp[turn] * k.BurnDmgMod; }
            if (stun[turn] > 0) { stun[turn]--; continue; }
            double combo = C(perk[turn][6]);
            do
            {
                bool crit = Draw(turn, 4), dodge = Draw(o, 3);
                if (dodge) continue;
                double d = who[turn].Dmg * (s.MinimalDmg + R.NextDouble() * (s.MaxDmg - s.MinimalDmg)) * (crit ? k.CritMod : 1);
                if (Draw(turn, 0)) stun[o] = k.StunCounts;
                if (Draw(turn, 2)) burn[o] = k.BurnCounts;
                hp[o] -= d; double steal = perk[turn][1] - C(who[o].Anti[1]); if (steal > 0) hp[turn] = Math.Min(full[turn], hp[turn] + d * steal / 100);
                seconds += 0.8;
            } while (R.NextDouble() * 100 < combo - C(who[o].Anti[6]) && (combo *= k.ComboChance) > 0);
            if (hp[o] <= 0) return turn == 0;
        }
        return false;
    }

    // ---- tactics cards ----
    public int CardsOwned => cards.Count; public bool AllMaxed => T.TruckTacticsData.All(x => cards.TryGetValue(x.Id, out var c) && c.level >= x.MaxLevel);
    public void OpenPack(int n, bool legendary)
    {
        for (int i = 0; i < n + (legendary ? 1 : 0); i++)
        {
            var open = T.TruckTacticsData.Where(x => !(cards.TryGetValue(x.Id, out var c) && c.level >= x.MaxLevel)).ToArray(); if (open.Length == 0) return;
            TruckTacticsData got;
            if (i == n) { var l = T.TruckTacticsData.Where(x => x.Rarity == Enums.TruckTacticsRarity.legendary).ToArray(); got = l[R.Next(l.Length)]; }
            else
            {
                double r = R.NextDouble() * 99.99, sum = 0; TruckTacticsGenChanceData? tier = null;
                foreach (var c in T.TruckTacticsGenData.First(g => g.Level == Math.Min(chestLevel, T.TruckTacticsGenData.Length)).ChancesData.Where(c => c.ChanceValue > 0))
                { sum += c.ChanceValue; if (!open.Any(x => x.Rarity == c.TacticsRarity && x.Stars == c.Stars)) continue; tier = c; if (r < sum) break; }
                var pool = tier == null ? open : [.. open.Where(x => x.Rarity == tier.TacticsRarity && x.Stars == tier.Stars)]; got = pool[R.Next(pool.Length)];
            }
            var have = cards.GetValueOrDefault(got.Id); have.count++; if (have.count == 1 && have.level == 0) have.level = 1;
            while (have.level < got.MaxLevel && have.count >= Math.Min(have.level + 1, got.MaxLevel)) { have.count -= Math.Min(have.level + 1, got.MaxLevel) - 1; have.level++; }
            cards[got.Id] = have; Count("sticker");
            if (chestLevel < T.TruckTacticsGenData.Length && ++chestXp >= T.TruckTacticsGenData[chestLevel - 1].XpForNextLevel) { chestLevel++; chestXp = 0; }
        }
        Event("tactics pack");
    }
}
