/*
 * Models the garage: rolling parts, summing them into a truck and fighting rivals. VisitPitStop
 * pays one truck part, has Roll draw a piece, and fits it or recycles it; Recycle turns the spare
 * into coins and experience, and the race level reached that way selects through LevelRow what
 * later rolls can give. MyTruck and NextRival build fresh sums for Fight, which returns the
 * outcome and leaves Rival and RivalsBeaten to its caller. Rolls and battles draw from the same
 * Random, so the order of draws shapes a seeded run.
 */
namespace DataTool.Play;

/// <summary>
/// The sum of a truck. Perks stand in the order of <see cref="BattleEffecType"/>, whose last one, speed, stands apart.
/// </summary>
internal sealed class Truck
{
    public double Hp;
    public double Damage;
    public double Speed;
    public readonly double[] Perks = new double[7];
    public readonly double[] Against = new double[7];

    /// <summary>
    /// Perks and resistances scale with damage, not health: modifiers 1, 2 and 0.1 with health 100,
    /// damage 10 and a perk sum of 20 give 100 + 10 * (2 + 2) = 140.
    /// </summary>
    public double Rating(TruckBasicData.Rating by) =>
        Hp * by.HPMod + Damage * (by.DmgMod + (Speed + Perks.Sum() + Against.Sum()) * by.PerkMod);
}

internal sealed record Part(int Slot, double Hp, double Damage, ItemRarity Rarity = ItemRarity.Common, int Stars = 1)
{
    public List<(int Effect, double Value)> Effects { get; } = [];

    /// <summary>
    /// Effects do not count here, so VisitPitStop compares pieces by health and damage alone.
    /// </summary>
    public double Rating(TruckBasicData.Rating by) => Hp * by.HPMod + Damage * by.DmgMod;
}

internal sealed partial class Session
{
    private const int SpeedEffect = 7;
    private readonly Part?[] _parts = new Part?[6];
    private int _experience;
    private double _luck;

    public int RaceLevel { get; private set; } = 1;
    public int PitStop { get; set; } = 1;

    /// <summary>When the pit stop's upgrade is ready; -1 when none is under way.</summary>
    public double PitStopReady { get; set; } = -1;
    public int Rival { get; set; } = 1;
    public int RivalsBeaten { get; set; }
    public bool RaceIsOpen => City.Number > 2 || City.Number > 1 && Done.Contains("Derby");
    public TruckBasicData RaceBasic => Tables.TruckBasicData[0];
    /// <summary>
    /// The city limits the level in force: at RaceLevel 12, with 10 the last level allowed here,
    /// row 10 applies. Last relies on the table rising by level.
    /// </summary>
    private PlayerTruckLvl LevelRow =>
        Tables.PlayerTruckLvl.First(row =>
            row.Level
            == Math.Min(RaceLevel, Tables.PlayerTruckLvl.Last(level => level.PrestigeRequered <= City.Number).Level)
        );

    public Truck MyTruck()
    {
        var truck = new Truck { Hp = RaceBasic.PlayerBaseData.BaseHP, Damage = RaceBasic.PlayerBaseData.BaseDmg };
        foreach (var part in _parts.OfType<Part>())
        {
            truck.Hp += part.Hp;
            truck.Damage += part.Damage;
            foreach (var (effect, value) in part.Effects)
            {
                // Perks has indexes 0 to 6, so effect 7 has to go to Speed.
                if (effect == SpeedEffect)
                    truck.Speed += value;
                else
                    truck.Perks[effect] += value;
            }
        }
        AddCards(truck);
        return truck;
    }

    public Truck NextRival()
    {
        if (Tables.TruckBossesData.FirstOrDefault(row => row.Id == Rival.ToString()) is { } known)
            return Of(known);
        var last = Of(Tables.TruckBossesData[^1]);
        int after = Rival - Tables.TruckBossesData.Length + 1;
        // Past the table, health and damage grow by powers of the rates, while speed, perks and
        // resistances stay 0.
        return new()
        {
            Hp = last.Hp * Math.Pow(RaceBasic.ExtraBattleData.HPRate, after),
            Damage = last.Damage * Math.Pow(RaceBasic.ExtraBattleData.DmgRate, after),
        };
    }

    private static Truck Of(TruckBossesData rival)
    {
        var truck = new Truck
        {
            Hp = rival.HP,
            Damage = rival.Damage,
            Speed = rival.Speed,
        };
        // Fight indexes both lists by BattleEffecType, so they must keep its order.
        double[] perks = [rival.Stun, rival.Steal, rival.Burn, rival.Dodge, rival.Crit, rival.Regen, rival.Combo];
        double[] against =
        [
            rival.AntiStun,
            rival.AntiSteal,
            rival.AntiBurn,
            rival.AntiDodge,
            rival.AntiCrit,
            rival.AntiRegen,
            rival.AntiCombo,
        ];
        perks.CopyTo(truck.Perks, 0);
        against.CopyTo(truck.Against, 0);
        return truck;
    }

    /// <summary>Spends one truck part on a new piece and keeps the better one.</summary>
    public void VisitPitStop()
    {
        if (!Pay("truck", 1))
            return;
        var part = Roll();
        var old = _parts[part.Slot];
        // On a tie the old piece stays.
        bool better = old is null || part.Rating(RaceBasic.RatingData) > old.Rating(RaceBasic.RatingData);
        if (better)
            _parts[part.Slot] = part;
        // One piece is left over, except when the new one fills an empty slot.
        if ((better ? old : part) is { } spare)
            Recycle(spare);
    }

    /// <summary>A part that a lesson gives.</summary>
    public void Fit(Part part) => _parts[part.Slot] ??= part;

    private Part Roll()
    {
        var chances = Tables
            .TruckItemsGenData.First(row => row.Level == Math.Min(PitStop, Tables.TruckItemsGenData.Length))
            .ItemsGenDatas;
        // Luck shifts the draw towards later rows: with chances 70, 20 and 10, a draw of 68 takes
        // the first row, but with a luck of 3 the second. The limit of 100 keeps luck from pushing
        // it past the last row.
        double drawn = Math.Min(100, Random.NextDouble() * 100 + _luck),
            sum = 0;
        var kind = chances.First(chance => (sum += chance.Chance) >= drawn || sum >= 100);
        // Each one-star common piece adds 1; anything better starts again at 0.
        _luck = kind is { Rarity: ItemRarity.Common, Stars: 1 } ? _luck + 1 : 0;
        int level = Random.Next(LevelRow.MinItemLvl, LevelRow.MaxItemLvl + 1);
        var power = Tables
            .TruckItemsPowerData.First(row => row.Level == level)
            .TruckItemPowerDatas.First(row => row.Rarity == kind.Rarity && row.Stars == kind.Stars);
        double Between(float least, float most) => least + Random.NextDouble() * (most - least);
        var part = new Part(
            Random.Next(6),
            Between(power.HPmin, power.HPmax),
            Between(power.DMGmin, power.DMGmax),
            kind.Rarity,
            kind.Stars
        );
        int effect = Random.Next(8);
        if (power.Perk <= 0)
            return part;
        part.Effects.Add((effect, power.Perk));
        // An offset of 1 to 7 modulo 8 cannot hit the first effect again: 6 with a random 3 gives
        // 10 % 8 = 2.
        if (kind.Rarity == ItemRarity.Epic)
            part.Effects.Add(((effect + 1 + Random.Next(7)) % 8, power.Perk));
        return part;
    }

    private void Recycle(Part part)
    {
        var worth = Tables
            .TruckExpData.First(row => row.Stars == part.Stars)
            .TruckExpRarityData.Last(row => row.Rarity == part.Rarity);
        Earn(City.TotalIncome * worth.CashMod, "race");
        _experience += worth.Exp;
        var now = LevelRow;
        if (_experience < now.ExpNext)
            return;
        // A rise needs a next row that the city allows, and drops surplus experience. Otherwise it
        // is held one point short: with ExpNext 100, 95 + 10 becomes 0 after a rise and 99 without
        // one.
        if (
            Tables.PlayerTruckLvl.FirstOrDefault(row => row.Level == now.Level + 1) is { } next
            && City.Number >= next.PrestigeRequered
        )
        {
            RaceLevel++;
            _experience = 0;
            Event("race level " + RaceLevel, note: RaceLevel % 5 == 0);
        }
        else
            _experience = now.ExpNext - 1;
    }

    /// <summary>One battle; also tells how many seconds its scene takes.</summary>
    public bool Fight(Truck mine, Truck rival, out double seconds)
    {
        var spread = RaceBasic.SpreadData;
        var rules = RaceBasic.PerksData;
        // In all these arrays index 0 is the player and 1 the rival, so 1 - who is the opponent.
        Truck[] trucks = [mine, rival];
        double[] health = [mine.Hp, rival.Hp];
        int[] stunned = [0, 0],
            burning = [0, 0];
        // Resistance is taken off here and, capped, once more in Chance: a perk of 50 against 10
        // is 40 here and 30 there.
        double[][] perks =
        [
            [.. mine.Perks.Select((perk, i) => Math.Max(0, perk - rival.Against[i]))],
            [.. rival.Perks.Select((perk, i) => Math.Max(0, perk - mine.Against[i]))],
        ];
        // MaxPerksValue is a fraction, perks are percentages: 0.75 caps them at 75.
        double Cap(double value) => Math.Min(value, rules.MaxPerksValue * 100);
        double Chance(int who, BattleEffecType perk) =>
            Cap(perks[who][(int)perk]) - Cap(trucks[1 - who].Against[(int)perk]);
        bool Drawn(int who, BattleEffecType perk) => Random.NextDouble() * 100 <= Chance(who, perk);
        void Heal(int who, double by) => health[who] = Math.Min(trucks[who].Hp, health[who] + by);

        seconds = 4;
        // At equal speed the player strikes first.
        int turn = mine.Speed >= rival.Speed ? 0 : 1;
        // The turn passes in the loop header, so the continue of a stunned truck still hands over.
        // After 400 rounds without a winner the battle counts as lost.
        for (int round = 0; round < 400; round++, turn = 1 - turn)
        {
            int other = 1 - turn;
            seconds += 1.8;
            if (Chance(turn, BattleEffecType.Regen) is > 0 and var regen)
                Heal(turn, trucks[turn].Hp * regen / 100);
            if (burning[turn] > 0)
            {
                burning[turn]--;
                health[turn] -= health[turn] * rules.BurnDmgMod;
            }
            if (stunned[turn] > 0)
            {
                // A stunned truck loses its strike, but the healing and burning above still apply
                // to it.
                stunned[turn]--;
                continue;
            }
            // Each follow-up shrinks the next one's chance: 40 with ComboChance 0.5 goes 40, 20,
            // 10, each less the opponent's capped resistance.
            double combo = Cap(perks[turn][(int)BattleEffecType.Combo]);
            do
            {
                bool crit = Drawn(turn, BattleEffecType.Crit),
                    dodge = Drawn(other, BattleEffecType.Dodge);
                // In a do loop continue jumps to the condition, so a dodged strike has no effect
                // and adds no time, but a combo can still follow it.
                if (dodge)
                    continue;
                double damage =
                    trucks[turn].Damage
                    * (spread.MinimalDmg + Random.NextDouble() * (spread.MaxDmg - spread.MinimalDmg))
                    * (crit ? rules.CritMod : 1);
                if (Drawn(turn, BattleEffecType.Stun))
                    stunned[other] = rules.StunCounts;
                if (Drawn(turn, BattleEffecType.Burn))
                    burning[other] = rules.BurnCounts;
                health[other] -= damage;
                double steal =
                    perks[turn][(int)BattleEffecType.Steal] - Cap(trucks[other].Against[(int)BattleEffecType.Steal]);
                if (steal > 0)
                    Heal(turn, damage * steal / 100);
                seconds += 0.8;
            } while (
                Random.NextDouble() * 100 < combo - Cap(trucks[other].Against[(int)BattleEffecType.Combo])
                && (combo *= rules.ComboChance) > 0
            );
            // Tested only after the whole chain of strikes; the truck that struck is the winner,
            // so index 0 means the player won.
            if (health[other] <= 0)
                return turn == 0;
        }
        return false;
    }
}
