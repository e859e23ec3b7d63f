/*
 * Runs the newbie pass in a real town, from its start through seven days to the end popup and the
 * offer after it. Begin claims the tasks that start the week, Reach adds the points for a number
 * of rewards, and EndWith plays on until the offer has been seen once. The device clock jumps over
 * days, and restarts or kills check what was saved. CloseUntil and CloseAll work through the queue
 * of windows that each start or new day brings.
 */
using Content;
using Engine;
using Game;
using Xunit;
using static Game.NewbiePassController;

namespace Tests.Pass;

/// <summary>The week in a real town. It begins at noon.</summary>
public sealed class PassWeekTests : ShopTest
{
    private const int Day = TimeFormatter.DAY;

    public PassWeekTests()
        : base(static () => All.AddTaught(1)) { }

    private NewbiePassController Pass => (NewbiePassController)Get<INewbiePassOffer>();
    private static NewbiePassWindow Week => ViewHolder.GetView<NewbiePassWindow>()!;
    private static NewbiePassEndPopUp End => ViewHolder.GetView<NewbiePassEndPopUp>()!;
    private static NewbieOffer Offer => ViewHolder.GetView<NewbieOffer>()!;
    /// <summary>
    /// The highest day with a mission that is no longer blocked; Max throws if all are blocked.
    /// </summary>
    private int OpenDays => Pass.Missions.Where(one => one.State != TaskState.Blocked).Max(one => one.Day);
    private int Granted => Pass.Rewards.Count(reward => reward.State == TaskState.Completed);

    [Fact]
    public void AMissionAndARewardAreClaimedByTapsAndSurviveKills()
    {
        Begin();
        Assert.Equal(TaskState.Ready, Mission(TaskType.Login).State);
        // Generating a box is what completes the box mission, so both missions can be claimed
        // below.
        Get<ILootboxes>().Generate("FreeLootbox", LootboxActionBy.free, false);
        // The missions get their views from the open window, so it has to be opened before their
        // buttons are tapped.
        Game.Tap(ViewHolder.GetView<OpenNewbiePassPanelButton>()!);
        Game.Run(0.6);
        Game.Tap(Mission(TaskType.Login).View!.RewardButton);
        Game.Tap(Mission(TaskType.OpenLootbox).View!.RewardButton);
        // No frame is asked for between the last tap and the kill, so the claim itself must have
        // been saved.
        Kill();
        Assert.Equal(15, Pass.Points);
        Assert.Equal(1, Week.Track.ProgressBar.Value);

        int before = Crystals;
        Open(Week);
        Game.Tap(Week.Track.Rewards[0].ClaimButton!);
        Kill();
        Assert.Equal(before + 20, Crystals);
        Assert.Equal(1, Granted);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThirtyDaysOpenSevenAndEndOnce(bool closedEachNight)
    {
        Begin();
        int ends = 0;
        int logins = 0;
        // From here each round starts half a second before a midnight, and advancing by one second
        // crosses it.
        WaitForMidnight();
        for (int day = 1; day < 30; day++)
        {
            // The count of open days grows by one a night and stops at seven: on day 3 it is 3
            // before midnight and 4 after, on day 20 it stays 7.
            Assert.Equal(Math.Min(day, MaxDays), OpenDays);
            DeviceClock.Advance(1);
            // Nightly restarts cover the week and the nights around its end; the later nights pass
            // in one run.
            if (closedEachNight && day <= MaxDays + 2)
                Restart();
            Game.Frames(3);
            Assert.Equal(Math.Min(day + 1, MaxDays), OpenDays);
            ends += CloseAll();
            // Overwritten each night, so the final value tells that every day's login was earned
            // and still waits to be claimed.
            logins = Pass.Missions.Count(one => one is { Type: TaskType.Login, State: TaskState.Ready });
            WaitForMidnight();
            ends += CloseAll();
        }

        Assert.Equal(MaxDays, logins);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void MissedDaysOpenAtOnceAndCountAsOne()
    {
        Begin();
        DeviceClock.Advance(3 * Day);
        Kill();
        CloseUntil(Week);
        // The second kill falls on the same day and must not count as another login.
        Kill();
        CloseAll();
        Assert.Equal(4, OpenDays);
        // Day 1 and the return make two logins, though four days are open.
        Assert.Equal(2, Pass.Missions.Single(one => one is { Type: TaskType.Login, Day: 4 }).Progress);
    }

    /// <summary>
    /// Four rewards reached are too few for the offer; five are enough.
    /// </summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void TheBackKeyClaimsAndOnlyAGoodWeekBringsTheOffer(int reached, bool isOffered)
    {
        Begin();
        Reach(reached);
        DeviceClock.Advance(365 * Day);
        Kill();
        CloseUntil(End);
        Assert.Equal(reached, Granted);
        Assert.Equal(reached, End.Track.Rewards.Count(cell => cell.ReadyState.Active));
        Assert.Equal("Claim", End.ClaimAllRewardsButton.Caption!.Text);

        bool wentOn = false;
        // Fires when the startup queue gets past the pass. The last loop clears windows until
        // then, so a popup or offer that blocked the queue would fail the test.
        Get<IWelcomeReward>().SetOnTakenOrSkipped(99, (_, _) => wentOn = true);
        Game.Run(0.5);
        Game.Press(Key.Escape);
        // The back key has to claim like the button does, and the claimed box opens as proof.
        Game.Until(() => Get<ILootboxes>().IsLootboxWindowActive);
        ViewHolder.CurrentPanel!.CloseInstant();
        Game.Until(() => !End.Activated);
        Assert.Equal(isOffered, Offer.Activated);
        Game.Until(() =>
        {
            ClearScreen();
            return wentOn;
        });
    }

    [Fact]
    public void TheOffersTimeRunsWhileItStandsInTheStartupQueue()
    {
        Begin();
        Reach(5);
        DeviceClock.Advance(365 * Day);
        Kill();
        CloseUntil(End);
        Game.Run(0.5);
        Game.Press(Key.Escape);
        Game.Until(() => Get<ILootboxes>().IsLootboxWindowActive);
        ViewHolder.CurrentPanel!.CloseInstant();
        Game.Until(() => Offer.Activated);
        // The timer's text is read only after a second on screen, and five more seconds must
        // change it.
        Game.Run(1);
        string shown = Offer.Timer.TimeText.Text;
        Game.Run(5);
        Assert.NotEqual(shown, Offer.Timer.TimeText.Text);
    }

    [Fact]
    public void WhoWasAwayBehindTheEndIsWelcomedBeforeItsBoxOpens()
    {
        Begin();
        Reach(5);
        Wait(MaxDays * Day + 1);
        Assert.Same(End, ViewHolder.CurrentPanel);
        // The pause hits while the end popup is open; the ten minutes away call for a welcome
        // dialog.
        Game.Host.Tell(AppEvent.Paused);
        DeviceClock.Advance(600);
        Game.Host.Tell(AppEvent.Resumed);
        Game.Until(() => ViewHolder.CurrentPanel is WelcomeDialogPanel);
        // Two seconds in which the box must not open over the dialog.
        Game.Run(2);
        Assert.IsType<WelcomeDialogPanel>(ViewHolder.CurrentPanel);
        ViewHolder.CurrentPanel.Close();
        Game.Until(() => ViewHolder.CurrentPanel is LootboxOpenAnimationView);
        ViewHolder.CurrentPanel!.CloseInstant();
        Game.Until(() => Offer.Activated);
    }

    [Fact]
    public void AWeekThatLeftNothingToClaimIsClosed()
    {
        Begin();
        DeviceClock.Advance(365 * Day);
        Kill();
        CloseUntil(End);
        Assert.Equal("Close", End.ClaimAllRewardsButton.Caption!.Text);
    }

    [Fact]
    public void AKillAtTheEndGrantsNothingTwice()
    {
        Begin();
        Reach(5);
        int before = Crystals;
        Wait(MaxDays * Day + 1);
        Assert.Equal(EventState.Finished, Pass.State);
        // Read before any tap on the popup: the rewards are already credited when the week ends.
        int after = Crystals;
        Kill();
        Assert.InRange(after - before, 60, 100); // the box may hold some, too
        // The restart finds the popup unclaimed and must not credit the rewards again.
        Assert.Equal(after, Crystals);
        Assert.Equal(5, Granted);
        Assert.Equal(OfferIds.NewbiePassOffer2, Offer.RealMoneyButton.OfferName);
    }

    [Fact]
    public void TheLastChanceStillSellsWhatWasNeverReached()
    {
        EndWith(9);
        // A day and two seconds later the offer comes back, now as its last chance.
        Wait(Day + 2);
        CloseUntil(Offer);
        Game.Run(0.6);
        Check("it says so", Offer.LastChance.Active);

        int before = Crystals;
        Buy(Offer.RealMoneyButton);
        Game.Until(() => !Offer.Activated);
        Assert.Equal(before + 400, Crystals);
        Assert.Equal(1, Get<ITruckTactics>().GetTacticsCount("legendary06"));
    }

    [Fact]
    public void ALateAnswerOfTheStorePaysOnlyWhatWasNeverReached()
    {
        EndWith(9);
        DeviceClock.Advance(2 * Day);
        Kill();
        Check("the offer is gone", !ViewHolder.GetView<OpenNewbieOffer>()!.Node.Active);
        // Called directly, as a purchase confirmed after the offer has left the screen would do.
        Pass.OnPurchaseOffer(out var rewards);
        // Each entry joins an id and an amount: "legendary061" is one "legendary06" and "Hard400"
        // is 400 crystals, the same as the last chance sells.
        Assert.Equal(["legendary061", "Hard400", "TruckParts40", "managerCard#Crystal.Manager3"], rewards);
    }

    [Fact]
    public void ARunningWeekMakesNoGarbage()
    {
        Begin();
        // A first tick lets one-time allocations happen before the measuring.
        Pass.Tick();
        // The property looks the controller up at each use, so a local keeps that lookup out of
        // the measured loop.
        var pass = Pass;
        long looking = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            pass.Tick();
        Assert.Equal(looking, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>
    /// Login occurs on several days; First takes the earliest listed.
    /// </summary>
    private NewBieTask Mission(TaskType kind) => Pass.Missions.First(one => one.Type == kind);

    private void Begin()
    {
        var tasks = (PlayerTasksController)Get<IPlayerTasks>();
        for (int claimed = 0; claimed < 5; claimed++)
        {
            // Checked before each claim, so the week may start with the fifth task and no sooner.
            Assert.Equal(EventState.Inactive, Pass.State);
            tasks.ClaimTask(tasks.ActiveTasks[0]);
        }

        CloseUntil(Week);
        ClearScreen();
    }

    private void Reach(int rewards)
    {
        // Rewards are counted from 1: Reach(5) reads the threshold at index 4.
        int threshold = Pass.Rewards.ElementAt(rewards - 1).RewardData.Threshold;
        // Claims a made-up mission worth the whole threshold. After Begin nothing has been
        // claimed, so the points land exactly on it.
        Pass.ClaimMission(new(1, new() { Reward = threshold }));
        Game.Frames();
    }

    private void EndWith(int rewards)
    {
        Begin();
        Reach(rewards);
        Wait(MaxDays * Day + 1);
        // The offer is seen and put away once, so callers start from a week that is over and a
        // clear screen.
        CloseUntil(Offer);
        ClearScreen();
    }

    private void Wait(double seconds)
    {
        DeviceClock.Advance(seconds);
        Game.Frames(2);
    }

    /// <summary>Until half a second before it.</summary>
    private void WaitForMidnight() => Wait((DeviceClock.Utc.Date.AddDays(1) - DeviceClock.Utc).TotalSeconds - 0.5);

    private void Restart()
    {
        Game.Restart();
        Arrive();
    }

    /// <summary>
    /// Closes one window per check until the wanted one is on top. An empty screen just waits,
    /// since the window may still be queued.
    /// </summary>
    private void CloseUntil(PanelBase window) =>
        Game.Until(() =>
        {
            if (ViewHolder.CurrentPanel != window)
                ViewHolder.CurrentPanel?.CloseInstant();
            return ViewHolder.CurrentPanel == window;
        });

    /// <summary>How often the end's popup was among the windows.</summary>
    private int CloseAll()
    {
        int ends = 0;
        while (ViewHolder.CurrentPanel is { } window)
        {
            ends += window == End ? 1 : 0;
            window.CloseInstant();
            // Three frames give the next queued window time to open before the loop decides that
            // none is left.
            Game.Frames(3);
        }

        return ends;
    }
}
