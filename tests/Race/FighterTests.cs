/*
 * Checks the combat rules on bare Fighter objects built by Pair. BeginTurn heals and burns the
 * mover and rolls its attacks, Strike applies one attack to the other truck, and Steal returns
 * health to the thief. Scripted draws are used up in a fixed order: crit, dodge and combo for each
 * attack in BeginTurn, then spread, stun and burn in Strike. A change of that order in the rules
 * breaks the scripts here.
 */
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Race;

/// <summary>The combat rules without a scene. Draws are scripted in the order in which the rules ask for them.</summary>
public sealed class FighterTests : GameTest
{
    /// <summary>
    /// An effect happens when the draw is below its chance. Chances are capped at 0.75, so a draw
    /// of 1 always fails.
    /// </summary>
    private const double Never = 1;
    /// <summary>
    /// Halfway between 0.5 and 1.5 the spread is 1, so a hit takes exactly 100.
    /// </summary>
    private const double Middle = 0.5;

    private static readonly TruckBasicData.Perks Perks = new()
    {
        StunCounts = 2,
        BurnCounts = 2,
        CritMod = 1.5f,
        ComboChance = 0.5f,
        BurnDmgMod = 0.1f,
    };
    private static readonly TruckBasicData.Spread Spread = new() { MinimalDmg = 0.5f, MaxDmg = 1.5f };

    /// <summary>
    /// The cap of 0.75 is static state that other tests set differently, so it is set anew before
    /// each test.
    /// </summary>
    public FighterTests() => CarRaceController.SetRating(new(), 0.75f);

    /// <summary>
    /// The perk is capped before its opposite is subtracted: 200 against 70 gives 75 - 70 = 5
    /// percent, so 0.04 happens and 0.06 does not. 10 against 20 falls below zero, where even a
    /// draw of 0 fails.
    /// </summary>
    [Theory]
    [InlineData(30, 0, 0.29, true)]
    [InlineData(30, 0, 0.31, false)]
    [InlineData(30, 10, 0.19, true)]
    [InlineData(30, 10, 0.21, false)]
    [InlineData(200, 0, 0.76, false)]
    [InlineData(200, 70, 0.04, true)]
    [InlineData(200, 70, 0.06, false)]
    [InlineData(10, 20, 0, false)]
    public void EachChanceIsThePerkLessItsOppositeBothCapped(float perk, float opposite, double draw, bool happens)
    {
        var (critical, first) = Pair(new("") { Crit = perk }, new("") { AntiCrit = opposite });
        Dice.Script(draw, Never, Never);
        Assert.Equal(happens, critical.BeginTurn(first).Attacks[0].IsCrit);

        var (slow, nimble) = Pair(new("") { AntiDodge = opposite }, new("") { Dodge = perk });
        Dice.Script(Never, draw, Never);
        Assert.Equal(happens, slow.BeginTurn(nimble).Attacks[0].IsDodged);

        var (stunning, second) = Pair(new("") { Stun = perk }, new("") { AntiStun = opposite });
        Dice.Script(Middle, draw, Never);
        Assert.Equal(happens, stunning.Strike(second, default).Stuns);

        var (burning, third) = Pair(new("") { Burn = perk }, new("") { AntiBurn = opposite });
        Dice.Script(Middle, Never, draw);
        Assert.Equal(happens, burning.Strike(third, default).Burns);

        var (eager, fourth) = Pair(new("") { Combo = perk }, new("") { AntiCombo = opposite });
        // The third draw decides the combo; the last three serve the second attack, if there is
        // one.
        Dice.Script(Never, Never, draw, Never, Never, Never);
        Assert.Equal(happens ? 2 : 1, eager.BeginTurn(fourth).Attacks.Count);
    }

    /// <summary>
    /// With 100 damage, draw 0 gives 50 and draw 1 gives 150. A crit turns the middle 100 into 150,
    /// and a dodge makes it 0 even for a crit.
    /// </summary>
    [Theory]
    [InlineData(0, false, false, 50)]
    [InlineData(1, false, false, 150)]
    [InlineData(0.5, true, false, 150)]
    [InlineData(0.5, true, true, 0)]
    public void DamageFollowsSpreadCritAndDodge(double draw, bool isCrit, bool isDodged, float damage)
    {
        var (attacker, defender) = Pair(new("") { Steal = 10 }, new(""));
        Dice.Script(draw, Never, Never);
        var blow = attacker.Strike(defender, new(isCrit, isDodged));
        Assert.Equal(1000 - damage, defender.Hp);
        // Stealing has no roll of its own: with a Steal of 10, each hit that is not dodged steals.
        Assert.Equal(!isDodged, blow.Steals);
    }

    [Fact]
    public void EachAttackOfAComboHasItsOwnRollsAndHalvesTheChanceOfTheNext()
    {
        var (attacker, defender) = Pair(new("") { Combo = 60, Crit = 50 }, new("") { Dodge = 50 });
        // Three draws per attack. The combo chance starts at 0.6 and is halved each time: 0.59
        // passes, 0.29 passes below 0.3, and 0.16 fails above 0.15, which ends the turn after
        // three attacks.
        Dice.Script(0.1, Never, 0.59, Never, 0.1, 0.29, Never, Never, 0.16);
        Assert.Equal([new(true, false), new(false, true), new(false, false)], attacker.BeginTurn(defender).Attacks);
    }

    [Fact]
    public void AScriptDecidesTheCritButItsComboIsCappedAndMayFail()
    {
        var (attacker, defender) = Pair(new(""), new(""), new([new(true, true, true)]));
        // The crit uses no draw, so these two are dodge and combo. 0.76 lies just above the cap,
        // and the scripted combo fails.
        Dice.Script(Never, 0.76);
        Assert.Equal([new Attack(true, false)], attacker.BeginTurn(defender).Attacks);
    }

    [Fact]
    public void AStunnedTruckStillHealsAndBurnsAndANewHitRestartsTheCounts()
    {
        var (attacker, defender) = Pair(
            new("")
            {
                Stun = 50,
                Burn = 50,
                AntiRegen = 5,
            },
            new("") { Regen = 10 }
        );
        // Both hits stun and burn. They leave 800 health and counts of 2, not 4, because the
        // second hit restarts them.
        Dice.Script(Middle, 0, 0, Middle, 0, 0);
        attacker.Strike(defender, default);
        attacker.Strike(defender, default);

        var first = defender.BeginTurn(attacker);
        // Regen 10 less AntiRegen 5 heals 5 percent of 1000. Burning comes after that and takes 10
        // percent of the current health: 800 + 50 = 850, so 85.
        Assert.Equal(50, first.Healed);
        Assert.Equal(85, first.Burnt, 0.01);
        Assert.Empty(first.Attacks);
        Assert.True(defender.BeginTurn(attacker).IsStunned);
        var third = defender.BeginTurn(attacker);
        Assert.Single(third.Attacks);
        Assert.Equal(0, third.Burnt);
    }

    [Theory]
    [InlineData(900, 920)]
    [InlineData(990, 1000)]
    public void StealingHealsByItsShareUpToFullHealth(float before, float after)
    {
        var (thief, _) = Pair(new("") { Steal = 20 }, new(""));
        thief.Hp = before;
        // The full share is returned even when less fits: from 990 the thief gains 10, but the
        // result is still 20.
        Assert.Equal(20, thief.Steal(100));
        Assert.Equal(after, thief.Hp);
    }

    [Fact]
    public void AnEqualOppositeStopsStealingAndRepairs()
    {
        var (thief, guarded) = Pair(new("") { Steal = 20, Regen = 20 }, new("") { AntiSteal = 20, AntiRegen = 20 });
        // Lowered so that there is room for healing, and a result of 0 cannot come from full
        // health.
        thief.Hp = 500;
        Assert.Equal(0, thief.BeginTurn(guarded).Healed);
        Assert.False(thief.Strike(guarded, default).Steals);
    }

    [Fact]
    public void TenThousandBattlesWithRandomPerksAllEnd()
    {
        const int mostTurns = 2000;
        for (int battle = 0; battle < 10_000; battle++)
        {
            var (mover, other) = Pair(RandomPerks(), RandomPerks());
            int turns = 0;
            // Looks at the health of the truck about to move. Sides swap after each turn, so one
            // that was struck down is found at the next check.
            for (; mover.Hp > 0 && turns < mostTurns; turns++)
            {
                foreach (var attack in mover.BeginTurn(other).Attacks)
                {
                    if (mover.Strike(other, attack) is { Steals: true } blow)
                        mover.Steal(blow.Damage);
                }
                (mover, other) = (other, mover);
            }
            // Reaching mostTurns means that the battle did not end.
            Assert.InRange(turns, 1, mostTurns - 1);
        }
    }

    private static ItemData RandomPerks()
    {
        return new("")
        {
            Steal = Some(),
            Stun = Some(),
            Dodge = Some(),
            Crit = Some(),
            Combo = Some(),
            Burn = Some(),
            Regen = Some(),
            AntiSteal = Some(),
            AntiStun = Some(),
            AntiDodge = Some(),
            AntiCrit = Some(),
            AntiCombo = Some(),
            AntiBurn = Some(),
            AntiRegen = Some(),
        };

        // Draws below zero become 0, so about half of the perks are absent, while others go up to
        // 120 and test the cap.
        static float Some() => Math.Max(0, Dice.Float(-120, 120));
    }

    /// <summary>Both have 1000 hit points and hit for 100.</summary>
    private static (Fighter First, Fighter Second) Pair(
        ItemData first,
        ItemData second,
        DerbyBattleConfig? script = null
    )
    {
        var truck = new ItemData("") { ClearHP = 1000, ClearDamage = 100 };
        // Each fighter gets its own values first and its opponent's second, so that the opponent's
        // anti-perks can count against it.
        return (
            new(first + truck, second + truck, Perks, Spread, script),
            new(second + truck, first + truck, Perks, Spread, script)
        );
    }
}
