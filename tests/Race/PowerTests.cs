/*
 * Measures the power rating by simulated battles, without a window. Truck builds a random player
 * with a set share of a rival's power, Wins fights one battle between two Fighter objects, and the
 * share of wins over many battles is compared with the limits. A second test compares the
 * champion's parts with those of the pit stop straight from the data tables. The rating has to be
 * set up before any power is computed, which the constructor does.
 */
using System.Globalization;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Race;

/// <summary>What the power on the cards is worth: thousands of battles with the game's own rivals and parts.</summary>
public sealed class PowerTests : GameTest
{
    /// <summary>
    /// At an even chance, 400 battles give a standard deviation of 2.5 percentage points, so the
    /// limits of 0.3 and 0.7 lie far outside mere luck.
    /// </summary>
    private const int Battles = 400;
    private const int LevelsBetweenRivals = 4;
    private const int FirstWithRareParts = 3;
    private const int FirstWithTactics = 5;

    private readonly CarRaceDataContainer _data;

    public PowerTests()
    {
        _data = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<CarRaceDataContainer>();
        // Set on the type and not on an instance; PowerOf and BattleRate are read later on this
        // basis.
        CarRaceController.SetRating(_data.RatingData, _data.PerksData.MaxPerksValue);
    }

    [Theory]
    [InlineData(0.75, 0, 0.2)]
    [InlineData(1, 0.3, 0.7)]
    [InlineData(1.3, 0.8, 1)]
    public void EqualPowerWinsAboutHalf(float power, double least, double most)
    {
        List<string> unfair = [];
        foreach (var rival in _data.TrackBossesData.Skip(1)) // the first one must lose the lesson
        {
            double share = Enumerable.Range(0, Battles).Count(_ => Wins(Truck(rival, power), rival)) / (double)Battles;
            if (share < least || share > most)
                unfair.Add($"rival {rival.Id} is beaten in {share:P0} of the battles");
        }
        Assert.Empty(unfair);
    }

    [Fact]
    public void TheChampionsPartsBeatWhatThePitStopMakes()
    {
        const float lead = 1.15f;
        List<string> weak = [];
        foreach (var level in _data.PlayerTruckLvlData.SkipLast(1))
        {
            var own = Parts(level.MaxItemLvl).Last(part => part.Rarity == ItemRarity.Epic);
            var hers = Parts(level.Level + _data.RizozorChampion.LvlMod)
                .First(part => part.Rarity == ItemRarity.Tempered);
            // Compares the lowest hit points of both parts: if the pit stop's best epic part
            // starts at 100, hers must start at 115 or more.
            if (hers.HPmin < lead * own.HPmin)
                weak.Add($"at level {level.Level} she sells {hers.HPmin} for {own.HPmin}");
        }
        Assert.Empty(weak);
    }

    private TruckItemPowerData[] Parts(int level) =>
        _data.TruckItemPowerData[level.ToString(CultureInfo.InvariantCulture)].TruckItemPowerDatas;

    /// <summary>With random perks, as a player has them who meets this rival, and with just so much of the rival's power.</summary>
    private ItemData Truck(TruckBossesData rival, float power)
    {
        int stage = (int)rival.Rep;
        var parts = Parts(LevelsBetweenRivals * (stage - 1));
        var sum = new ItemData("");
        foreach (var _ in Enum.GetValues<ItemType>())
        {
            // Integer division moves the choice up one kind every three stages: stages 1 and 2
            // draw kind 0 or 1, stages 3 to 5 kind 2 or 3, stage 12 kind 5 or 6. The upper bound
            // of Dice.Int is left out.
            int kind = (stage < FirstWithRareParts ? 0 : stage / 3 + 1) + Dice.Int(0, 2);
            var part = parts[kind];
            sum += new ItemData("", part, Effects(part.Rarity == ItemRarity.Epic ? 2 : 1));
        }
        for (int card = 0; card < 3 && stage >= FirstWithTactics; card++)
            sum += new ItemData(Effects(1), stage / 2f);

        var basic = _data.PlayerBaseData;
        var truck = new PlayerValues(
            sum,
            basic.BaseHP,
            basic.BaseDmg,
            CarRaceController.HpMod,
            CarRaceController.DamageMod
        );
        // Brings the random truck to the wanted power: at 1.3 against a rival of 1000, a truck
        // rated 500 gets a scale of 2.6. Hit points and damage are both multiplied by it, while
        // the perks stay as drawn.
        float scale = power * (float)CarRaceController.PowerOf(rival) / truck.BattleRate;
        return new(truck.ToItemData()) { ClearHP = truck.HP * scale, ClearDamage = truck.Damage * scale };
    }

    private static HashSet<BattleEffecType> Effects(int count)
    {
        var kinds = Enum.GetValues<BattleEffecType>();
        HashSet<BattleEffecType> effects = [];
        // Draws again on a duplicate until enough different effects are found, so a count above
        // the number of kinds would loop forever.
        while (effects.Count < count)
            effects.Add(kinds[Dice.Int(0, kinds.Length)]);
        return effects;
    }

    private bool Wins(ItemData player, TruckBossesData rival)
    {
        var boss = rival.ToItemData();
        // Both sides are adjusted to each other before the fighters are built from them. This
        // changes the values passed in, which is why each battle gets a new truck and a new boss.
        player.CalculateAntiPerks(boss);
        boss.CalculateAntiPerks(player);
        var own = new Fighter(player, boss, _data.PerksData, _data.SpreadData, null) { IsPlayer = true };
        var other = new Fighter(boss, player, _data.PerksData, _data.SpreadData, null);
        // At equal speed the player moves first.
        var (mover, waiting) = player.Speed >= rival.Speed ? (own, other) : (other, own);
        while (own.Hp > 0 && other.Hp > 0)
        {
            // The attacks of a turn are all carried out before the loop looks at the hit points
            // again; then the two change places.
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
