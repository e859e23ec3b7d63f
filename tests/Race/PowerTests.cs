using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests;

/// <summary>What the power on the cards is worth: thousands of battles with the game's own rivals and parts.</summary>
public sealed class PowerTests : GameTest
{
    private const int Battles = 400;
    private const int FirstWithTactics = 5;

    private readonly CarRaceDataContainer _data = GameDataBase
        .Load<GameData.GameData>(GameDataBase.GameDataName)
        .PrepareContainer<CarRaceDataContainer>();

    public PowerTests() => CarRaceController.SetRating(_data.RatingData, _data.PerksData.MaxPerksValue);

    [Theory]
    [InlineData(0.75, 0, 0.2)]
    [InlineData(1, 0.35, 0.65)]
    [InlineData(1.3, 0.8, 1)]
    public void EqualPowerWinsAboutHalf(float power, double least, double most)
    {
        foreach (var rival in _data.TrackBossesData.Skip(1)) // the first one must lose the lesson
        {
            int wins = 0;
            for (int battle = 0; battle < Battles; battle++)
            {
                if (Wins(Truck(rival, power), rival))
                    wins++;
            }
            Assert.True(
                wins >= least * Battles && wins <= most * Battles,
                $"{power} times the power of rival {rival.Id} wins {wins} of {Battles} battles"
            );
        }
    }

    /// <summary>With random perks, as a player has them who meets this rival, and with just so much of the rival's power.</summary>
    private ItemData Truck(TruckBossesData rival, float power)
    {
        int stage = (int)rival.Rep;
        var parts = _data.TruckItemPowerData["1"].TruckItemPowerDatas;
        var sum = new ItemData("");
        foreach (var _ in Enum.GetValues<ItemType>())
        {
            var part = parts[Math.Min(stage / 2 + Dice.Int(0, 2), parts.Length - 1)];
            sum += new ItemData("", part, Effects(part.Rarity == ItemRarity.Epic ? 2 : 1));
        }
        for (int card = 0; card < 3 && stage >= FirstWithTactics; card++)
            sum += new ItemData(Effects(1), stage / 2f);

        var basic = _data.PlayerBaseData;
        var truck = new PlayerValues(sum, basic.BaseHP, basic.BaseDmg, CarRaceController.HpMod, CarRaceController.DamageMod);
        float scale = power * (float)CarRaceController.PowerOf(rival) / truck.BattleRate;
        return new(truck.ToItemData()) { ClearHP = truck.HP * scale, ClearDamage = truck.Damage * scale };
    }

    private static HashSet<BattleEffecType> Effects(int count)
    {
        var kinds = Enum.GetValues<BattleEffecType>();
        HashSet<BattleEffecType> effects = [];
        while (effects.Count < count)
            effects.Add(kinds[Dice.Int(0, kinds.Length)]);
        return effects;
    }

    private bool Wins(ItemData player, TruckBossesData rival)
    {
        var boss = rival.ToItemData();
        player.CalculateAntiPerks(boss);
        boss.CalculateAntiPerks(player);
        var own = new Fighter(player, boss, _data.PerksData, _data.SpreadData, null) { IsPlayer = true };
        var other = new Fighter(boss, player, _data.PerksData, _data.SpreadData, null);
        var (mover, waiting) = player.Speed >= rival.Speed ? (own, other) : (other, own);
        while (own.Hp > 0 && other.Hp > 0)
        {
            foreach (var attack in mover.BeginTurn(waiting).Attacks)
            {
                if (mover.Strike(waiting, attack) is { Steals: true } blow)
                    mover.Steal(blow.Damage);
            }
            (mover, waiting) = (waiting, mover);
        }
        return own.Hp > 0;
    }
}
