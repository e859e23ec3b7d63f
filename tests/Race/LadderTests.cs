/*
 * Plays battles of the boss ladder through the race window and checks the result, the reward and
 * the rival that comes next. A test enters the race, sets the strength of the truck with Equip,
 * and then lets a battle run out or breaks into it with a kill, a restart, a pause or time away.
 * Saved data has to be written through BeginWith before Enter, because the race is entered on top
 * of it. Time moves when the test runs the game or advances the clock.
 */
using Data.Snapshots;
using Engine;
using Game;
using Xunit;

namespace Tests.Race;

public sealed class LadderTests : DerbyTest
{
    [Theory]
    [InlineData(false, Enums.GarageLootboxType.WinSmall)]
    [InlineData(true, Enums.GarageLootboxType.WinBig)]
    public void AWinPaysOnceAlsoAfterAKill(bool watches, Enums.GarageLootboxType box)
    {
        Enter();
        Equip(100, 100);
        Win();
        KillAndReturn();
        Assert.Equal([1], Derby.DefeatedBossesIds);
        Assert.Equal(2, Derby.CurrentBossId);
        Assert.False(Window.OpenBossPanelBtn.Node.Active);

        List<Enums.GarageLootboxType> opened = [];
        Get<IGarageLootboxes>().OnGarageLootboxesGeneratedEvent += opened.Add;
        Game.Tap(watches ? Window.RareRewardBtn : Window.BaseRewardBtn);
        Game.Until(() => opened.Count > 0);
        // Raised on the signal itself, so this second click comes even where a tap might no longer
        // reach the button. Paying twice would put two boxes in the list and fail the comparison
        // below.
        Window.BaseRewardBtn.Clicked.Raise();
        Assert.Equal([box], opened);

        KillAndReturn();
        Assert.False(Window.IsWinPanelOpen);
        Assert.True(Get<IGarageController>().HasInventoryItems);
    }

    /// <summary>Up to five seconds pass from there to the window with the boxes.</summary>
    [Theory]
    [InlineData("kill")]
    [InlineData("quit")]
    [InlineData("absence")]
    public void TheLastBlowWinsWhateverComesAfterIt(string end)
    {
        Enter();
        Equip(100, 100);
        Challenge();
        // Stops in the gap after the rival's health has reached zero and before the win panel
        // opens. The interruption below has to fall into this gap, which the next assertion
        // confirms.
        Game.Until(() => Window.BossHealth.HealthRed.Fill == 0, 30);
        Assert.False(Derby.IsWinPanelOpen);
        if (end == "absence")
        {
            Game.Host.Tell(AppEvent.Paused);
            ((LocalClock)Game.Device.Clock).Advance(3600);
            Game.Host.Tell(AppEvent.Resumed);
            // The return after an hour may bring up panels of its own. Up to five are closed, half
            // a second apart, so that none covers the race when it is entered again.
            for (int greetings = 0; greetings < 5; greetings++)
            {
                Game.Run(0.5);
                ViewHolder.CurrentPanel?.CloseInstant();
            }
        }
        else
            Game.Restart(killed: end == "kill");
        Enter();

        Assert.True(Window.IsWinPanelOpen);
        Assert.Equal([1], Derby.DefeatedBossesIds);
        Assert.Equal((2, "2"), (Derby.CurrentBossId, Derby.CurrentBoss.Id));
    }

    [Fact]
    public void ALossKeepsTheRivalAndNewValuesWaitForTheEnd()
    {
        Enter();
        List<bool> results = [];
        Derby.BattleFinished += results.Add;
        Challenge();
        // Waits for the first blow on the player, so that the new parts arrive while the battle is
        // running. The bar must then be neither refilled nor emptied by them; the 5500 hit points
        // show once the battle is over.
        Game.Until(() => Window.PlayerHealth.HealthRed.Fill < 1);
        Equip(900, 900);
        Assert.InRange(Window.PlayerHealth.HealthRed.Fill, 0.1f, 0.9f);
        AwaitRest();

        Assert.Equal([false], results);
        Assert.Equal(1, Derby.CurrentBossId);
        Assert.Equal(5500, Window.RacePlayerBasic.Hp.Value);
    }

    [Fact]
    public void CousinsFollowTheLastRivalAndStayUntilBeaten()
    {
        BeginWith(db =>
        {
            // Eleven rivals are beaten and the twelfth is current, so the next win is the last
            // regular one. The first cousin then has two raises of 1.1 on 19500 hit points, which
            // makes 23595. Beating that cousin brings one with three raises of 1.17 on 1240
            // damage, about 1986, and the list of beaten rivals stays at twelve.
            new DbValue<int>(db, "LastBossIndexSnapshot").Save(12);
            new DbValue<DefeatedBossSnapshot>(db, "DefeatedBossesSnapshot").Save(
                new() { DefeatedBossesIds = [.. Enumerable.Range(1, 11)] }
            );
        });
        Enter();
        Equip(1e5f, 1e5f);
        Win();
        var cousin = Derby.CurrentBoss;
        Assert.Equal("extra", cousin.Id);
        Assert.Equal(19500 * 1.1 * 1.1, cousin.HP, 0.1);
        Assert.Equal(0.03f, cousin.AllPerksValue, 0.0001f);

        KillAndReturn();
        Assert.Equivalent(cousin, Derby.CurrentBoss);
        Window.CloseWinWindow();
        Game.Run(0.5);
        Win();
        Assert.Equal(1240 * 1.17 * 1.17 * 1.17, Derby.CurrentBoss.Damage, 0.1);
        Assert.Equal(12, Derby.DefeatedBossesIds!.Count);
    }

    [Fact]
    public void AScriptNamesWhoStrikes()
    {
        Enter();
        // The first flag of an entry makes the player the striker. Two blows therefore hit the
        // player before the third marks the rival's bar, which is what the wait below looks for.
        Derby.StartBattle(new([new(false, false, false), new(false, false, false), new(true, false, false)]));
        Window.OnBattleStarted();
        Game.Until(() => Window.BossHealth.HealthRed.Fill < 1);

        Assert.InRange(Window.PlayerHealth.HealthRed.Fill, 0.55f, 0.65f); // two blows of about 20
    }

    [Theory]
    [InlineData(GamePauseReason.Rewarded, false)]
    [InlineData(GamePauseReason.LeaveApp, true)]
    public void ABattleRestsDuringAPauseAndAfterAnAbsence(GamePauseReason reason, bool restsOn)
    {
        Enter();
        Challenge();
        Derby.Pause(true, reason);
        // Six seconds are three times what the resumed battle gets below to land a blow, so a full
        // bar shows that it stood still.
        Game.Run(6);
        Assert.Equal(1, Window.BossHealth.HealthRed.Fill);

        Derby.Pause(false, reason);
        Game.Run(2);
        Assert.Equal(restsOn, Window.BossHealth.HealthRed.Fill == 1);
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(3600, false)]
    public void ABattleGoesOnAfterAMomentAwayAndEndsWithTheWelcome(double seconds, bool isFoughtOut)
    {
        Enter();
        Equip(30, 5);
        Challenge();
        Game.Run(2.5);
        Game.Host.Tell(AppEvent.FocusLost);
        Game.Host.Tell(AppEvent.Paused);
        Game.Frames();
        ((LocalClock)Game.Device.Clock).Advance(seconds);
        Game.Host.Tell(AppEvent.Resumed);
        Game.Host.Tell(AppEvent.FocusGained);
        Game.Until(() => !Derby.IsBusy);

        // Five seconds away let the battle run to its win panel. After an hour it is dropped and
        // the race itself is closed, so both values are false.
        Assert.Equal(isFoughtOut, Derby.IsWinPanelOpen);
        Assert.Equal(isFoughtOut, Derby.IsOpen);
    }

    [Fact]
    public void ABattleThatWasCutShortAtAnyMomentLeavesTheNextAlone()
    {
        Enter();
        Equip(100, 100);
        List<bool> results = [];
        Derby.BattleFinished += results.Add;
        // Cuts nine battles short, after 1, 10, 19 and so on up to 73 frames. ForceClose also
        // closes the race, so it has to be activated again before the next round.
        for (int frames = 1; frames < 80; frames += 9) // the first blow falls after 85
        {
            Derby.StartBattle(null);
            Window.OnBattleStarted();
            Game.Frames(frames);
            Derby.ForceClose();
            Assert.False(Derby.IsOpen);
            Derby.ActivateRaceWindow();
        }
        Assert.Empty(results);

        Game.Run(0.5);
        Win();
        // Leaves ten seconds in which anything left over from the cut battles could still report a
        // result or move the ladder on.
        Game.Run(10);
        Assert.Equal([true], results);
        Assert.Equal(2, Derby.CurrentBossId);
    }
}
