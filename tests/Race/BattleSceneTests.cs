/*
 * Plays derby battles on a stage and checks their timing, health, effects and end reports. Arrive
 * brings both trucks into place without starting a turn, after which TimeOfTurn makes single turns
 * by hand. Fight instead chains turns through the callbacks of CarHit until a defeat is reported,
 * and the test itself has to run the game meanwhile. Fight fills _results and _turns, while
 * PlayerHealth and BossHealth list the health values so far, beginning with the full one.
 */
using System.Numerics;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Race;

public sealed class BattleSceneTests : RaceStageTest
{
    /// <summary>For each defeat that was reported: whether the player was moving, which makes him the winner.</summary>
    private readonly List<bool> _results = [];
    /// <summary>
    /// Turns begun by Fight, counted so that one started after a forced close is noticed.
    /// </summary>
    private int _turns;

    /// <summary>
    /// A plain hit takes 30 of the rival's 100. With Crit at 100 it takes 60, and the turn lasts
    /// 0.55 seconds longer.
    /// </summary>
    [Theory]
    [InlineData(0, 1.7, 70)]
    [InlineData(100, 2.25, 40)]
    public void AnAttackTakesItsTimeAndReportsOnce(float crit, double seconds, float left)
    {
        Arrive(Player(new("") { Crit = crit }), Rival());
        Assert.InRange(TimeOfTurn(isPlayerMove: true), seconds, seconds + 0.07);
        Assert.Equal([100, left], BossHealth);
    }

    [Fact]
    public void AntiPerksCountTwice()
    {
        var rival = Rival();
        rival.AntiRegen = 10;
        Arrive(Player(new("") { Regen = 25 }), rival);
        TimeOfTurn(isPlayerMove: false);
        TimeOfTurn(isPlayerMove: true);
        // The rival's hit takes 10. The player then regains 25 - 10 - 10 = 5 percent of 100, so
        // AntiRegen is subtracted twice.
        Assert.Equal([100, 90, 95], PlayerHealth);
    }

    [Fact]
    public void AStunCostsTheTurnAndItsStarsGoWithTheNextOne()
    {
        Arrive(Player(new("") { Stun = 100 }), Rival());
        TimeOfTurn(isPlayerMove: true);
        Assert.InRange(TimeOfTurn(isPlayerMove: false), 1.5, 1.8);
        Assert.Equal([100], PlayerHealth);
        Assert.True(View.BossCar.Animations.Effects.Stun.IsOn);
        // The rival moves twice in a row, because a player's turn in between could stun him again.
        TimeOfTurn(isPlayerMove: false);
        Assert.Equal([100, 90], PlayerHealth);
        Assert.False(View.BossCar.Animations.Effects.Stun.IsOn);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATruckDodgesAwayFromTheOneThatChargesIt(bool isPlayerMove)
    {
        var rival = Rival();
        rival.Dodge = 100;
        Arrive(Player(new("") { Dodge = 100 }), rival);
        View.CarHit(isPlayerMove, () => { }, () => { });
        Game.Run(1);
        float x = (isPlayerMove ? View.BossCar : View.PlayerCar).Node.Position.X;
        Assert.Equal(isPlayerMove ? 3.7 : -3.7, x, 0.1);
        Assert.Equal([100, 100], [.. PlayerHealth, .. BossHealth]);
    }

    /// <summary>
    /// The player moves first and needs four hits of 30. A rival who hits for 10 is too slow to
    /// stop him, while one who hits for 60 wins with his second hit, in turn four.
    /// </summary>
    [Theory]
    [InlineData(10, true, true)]
    [InlineData(60, true, false)]
    [InlineData(10, false, true)]
    public void ABattleEndsOnceWithTheStrongerTruckMovingSeenOrNot(float rivalDamage, bool isOpen, bool isWon)
    {
        if (!isOpen)
            View.Deactivate();
        Fight(Player(), Rival(rivalDamage));
        Game.Run(25);
        Assert.Equal([isWon], _results);
        Assert.Equal(isWon, View.BossCar.IsDestroyed());
    }

    [Fact]
    public void ATruckThatBurnsOutLosesInItsOpponentsTurn()
    {
        var rival = Rival();
        rival.HP = 2;
        // Hits take nothing now, so the steps from 2 to 0 come from burning alone. The defeat must
        // arrive through the callback of a player's turn, hence the single true.
        View.SetZeroDmg(true);
        Fight(Player(new("") { Burn = 100 }), rival);
        Game.Run(15);
        Assert.Equal([2, 1, 0], BossHealth);
        Assert.Equal([true], _results);
    }

    [Fact]
    public void NewValuesReachTheTruckOnlyAfterTheBattle()
    {
        Arrive(Player(), Rival());
        TimeOfTurn(isPlayerMove: false);
        View.SetPlayerData(Player(new("") { ClearHP = 400 }));
        // Still 100 less the rival's hit of 10. The 400 extra points count once the battle is
        // closed, which gives 500.
        Assert.Equal(90, View.PlayerCar.Fighter.Hp);
        View.ForceCloseBattle();
        Assert.Equal(500, View.PlayerCar.Fighter.Hp);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(100)]
    public void ABattleClosedAtAnyMomentLeavesNothingBehind(float rivalDamage)
    {
        var player = Player(
            new("")
            {
                Steal = 50,
                Burn = 100,
                Crit = 100,
            }
        );
        // Each pass closes a new battle three frames later than the last, until one reaches its
        // natural end before the close. That last pass is checked too.
        for (int frames = 0; _results.Count == 0; frames += 3)
        {
            Fight(player, Rival(rivalDamage));
            Game.Frames(frames);
            View.ForceCloseBattle();
            // Counted after the close, so that what the close itself reports is allowed and
            // anything in the next five seconds is not.
            int reports = Reports();
            Game.Run(5);
            Assert.Equal(reports, Reports());
            Assert.Equal(0, Vector3.Distance(View.PlayerCar.IdlePosition.Position, View.PlayerCar.Node.Position), 0.01);
            Assert.Equal(0, Maths.Angle(-Vector3.UnitZ, View.PlayerCar.Node.Forward), 0.1);
        }

        int Reports() => _turns + _results.Count + PlayerHealth.Count + BossHealth.Count;
    }

    [Fact]
    public void TheRivalAnswersOnceAfterThePlayersFirstAttack()
    {
        var panel = Gallery.Show("Derby/Battle/Stun").GetBelow<FightingPanel>()!;
        Game.Until(() => panel.PlayerDialogEffect.Node.Active);
        Assert.False(panel.BossDialogEffect.Node.Active);
        Game.Until(() => panel.BossDialogEffect.Node.Active, 2);
        Assert.Equal("I tidy up. That’s all.", panel.BossDialogEffect.EffectTxt.Text);
        // Looks at 3, 4 and so on up to 10 seconds after the answer, to catch a second one.
        for (int second = 0; second < 8; second++)
        {
            Game.Run(second == 0 ? 3 : 1);
            Assert.False(panel.BossDialogEffect.Node.Active);
        }
    }

    [Fact]
    public void TheOrangeFillTrailsTheRedOneWhichStopsAtZero()
    {
        var bar = Gallery.Show("Derby/Battle/Stun").GetBelow<FightingPanel>()!.BossHealth;
        bar.SetMaxHealth(200);
        // The argument acts as the health that is left, not as the amount lost: -20 is shown as 0
        // of 200.
        bar.TakeDamage(-20);
        Game.Run(0.15);
        Assert.EndsWith(" 0/200", bar.TotalHealthText.Text);
        Assert.Equal(0, bar.HealthRed.Fill);
        Assert.Equal(1, bar.HealthOrange.Fill);
        Game.Run(0.5);
        Assert.Equal(0, bar.HealthOrange.Fill);
    }

    private void Arrive(PlayerValues player, TruckBossesData rival)
    {
        // The empty callback keeps the battle from going on by itself after the arrival.
        View.StartBoss(rival, player, () => { }, null);
        Game.Run(3.2);
    }

    private double TimeOfTurn(bool isPlayerMove)
    {
        double start = Clock.Now;
        bool isOver = false;
        // isOver is set by the first callback alone; a defeat reported through the second does not
        // set it.
        View.CarHit(isPlayerMove, () => isOver = true, () => { });
        Game.Until(() => isOver, 10);
        return Clock.Now - start;
    }

    private void Fight(PlayerValues player, TruckBossesData rival)
    {
        View.StartBoss(rival, player, () => Turn(true), null);

        void Turn(bool isPlayerMove)
        {
            _turns++;
            // One callback passes the turn to the other side, the other records who was moving
            // when a truck fell. The chain ends when a turn reports a defeat and starts no further
            // turn.
            View.CarHit(isPlayerMove, () => Turn(!isPlayerMove), () => _results.Add(isPlayerMove));
        }
    }
}
