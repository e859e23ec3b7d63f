/*
 * Tests the dialog that pays for the time a player was away: how much, how often, and when it may
 * appear among other windows. Leave moves the device clock between the events of pausing and
 * resuming, Return also waits for the dialog, and Claim presses its button and measures the coins.
 * Sums are given in minutes of absence and multiplied by AMinute. Many tests kill and restart the
 * game between these steps, since an absence has to be paid once whatever interrupts it. Films and
 * purchases are held open by scripts that store their answer in a local action, which the test
 * calls later.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Progression;

public sealed class WelcomeTests : ProgressionTest
{
    /// <summary>
    /// A float on purpose of the sums: widened to double it is about 0.400000006, and a plain 0.4
    /// would give slightly different amounts.
    /// </summary>
    private const double OfflineShare = 0.4f;

    private static WelcomeDialogPanel Dialog => View<WelcomeDialogPanel>();
    private LocalClock DeviceClock => (LocalClock)Game.Device.Clock;
    /// <summary>
    /// Worked out from the current income at each use, so a sum must be compared while the income
    /// is still the one that was paid by.
    /// </summary>
    private double AMinute => Get<IFactoryIncome>().GetTotalIncomeNoMods() * OfflineShare;

    /// <summary>
    /// The third number is what is paid: 500 minutes are cut to the limit of two hours, 120.
    /// </summary>
    [Theory]
    [InlineData("closed", 30, 30)]
    [InlineData("minimised", 30, 30)]
    [InlineData("minimised", 500, 120)]
    [InlineData("asleep", 30, 30)]
    [InlineData("offline", 30, 30)]
    public void AnAbsenceIsPaidExactlyOnce(string how, int minutes, int paid)
    {
        Settle();
        if (how == "offline")
            ((LocalNetwork)Game.Device.Network).Reach = Reach.None;
        if (how == "closed")
        {
            Get<IGameSaver>().SaveAll();
            DeviceClock.Advance(minutes * 60);
            Game.Restart(killed: true);
        }
        else
            Leave(minutes * 60, isTold: how != "asleep");
        Game.Until(() => Scenes.Find<CompositionRoot>() is { IsRunning: true });
        Get<IGameSaver>().SaveAll(); // an autosave before the absence is measured must not swallow it
        Game.Until(() => ViewHolder.CurrentPanel is WelcomeDialogPanel);
        ReachTown();
        ((LocalNetwork)Game.Device.Network).Reach = Reach.Local;

        // Saved and killed with the dialog open and unclaimed. The absence must still be owed
        // after the restart, and in full.
        Get<IGameSaver>().SaveAll();
        Game.Restart(killed: true);
        Settle();
        Assert.Equal(paid * AMinute, Claim(), 3);

        double coins = Wallet.SoftAmount;
        Game.Frames();
        Game.Restart(killed: true);
        Settle();
        // The second kill comes after the claim, so now nothing may be owed and the coins must
        // still be there.
        Assert.False(Dialog.Activated);
        Assert.True(Wallet.SoftAmount >= coins);
    }

    [Fact]
    public void WhoLeavesAgainBehindTheDialogIsPaidForBoth()
    {
        Settle();
        Return(10);
        Leave(50 * 60);
        Game.Frames(3);
        // The 10 minutes not yet claimed and the 50 that followed are paid as one sum.
        Assert.Equal(60 * AMinute, Claim(), 3);
        // Ten seconds are too short to open the dialog again.
        Leave(10);
        Game.Frames(3);
        Assert.False(Dialog.Activated && !Dialog.IsOpening);
    }

    /// <summary>After the longer one the town starts anew.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(50)]
    public void WhoLeavesBehindTheFilmThatDoublesIsPaidForBoth(int minutes)
    {
        Settle();
        Return(10);
        Game.Run(0.5);
        double before = Wallet.SoftAmount;
        // Does nothing until the script puts the film's answer in its place. The film then stays
        // in front until the test calls end.
        Action end = () => { };
        ((LocalAds)Game.Device.Ads).Script = (unit, tell) => end = () => tell(new(AdNews.Rewarded, unit));
        Game.Tap(Dialog.Multiply2Button);
        Game.Frames(3);
        Leave(minutes * 60);
        Game.Run(1);
        end();
        Game.Run(3);
        // Needed for the longer absence, after which the town has to be reached again before the
        // dialog can be read.
        Settle();
        Assert.True(Dialog.Activated);
        Claim();
        // The film doubles the first 10 minutes alone: 20 + 10 = 30 or 20 + 50 = 70. The tolerance
        // is half a minute's worth of coins.
        Assert.Equal(10 * 2 + minutes, (Wallet.SoftAmount - before) / AMinute, 0.5);
    }

    /// <summary>The time servers are silent, and he leaves again before his absence is measured.</summary>
    [Fact]
    public void ARestlessPlayerIsPaidOnce()
    {
        Settle();
        Return(10);
        Leave(30 * 60);
        // One second more, straight after the half hour. It must neither replace the 30 minutes
        // nor add them again to the first 10.
        Leave(1);
        Game.Run(1);
        Assert.Equal(40 * AMinute, Claim(), 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoLeavesBehindAnotherWindowOfTheStartIsPaidAfterIt(bool isKilled)
    {
        Settle();
        // With this flag stored, the restart opens another window ahead of the welcome dialog.
        new DbValue<bool>(Get<IDataBase>(), "shop.masterOfferActivated").Save(true);
        Game.Restart();
        Game.Until(() => ViewHolder.CurrentPanel is MasterOfferWindow { IsOpening: false });
        Leave(50 * 60);
        Game.Run(1);
        Get<IGameSaver>().SaveAll();
        Game.Frames();
        // Either way the absence has been saved while the other window was in front, and the
        // dialog must come once that window is gone.
        if (isKilled)
            Game.Restart(killed: true);
        else
            ViewHolder.CurrentPanel!.Close();
        Game.Until(() => ViewHolder.CurrentPanel is WelcomeDialogPanel);
        ReachTown();
        Assert.Equal(50 * AMinute, Claim(), 3);
        Game.Run(3);
        Assert.False(Dialog.Activated);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoLeavesBehindTheStoresSheetOrAFilmIsPaidWhenThatCloses(bool isFilm)
    {
        Settle();
        // Both scripts keep their answer back, and the case decides which one is used. The answers
        // are a cancelled purchase and a film closed without reward.
        Action end = () => { };
        ((LocalStore)Game.Device.Store).Script = (product, answer) => end = () => LocalStore.Cancel(product, answer);
        ((LocalAds)Game.Device.Ads).Script = (unit, tell) => end = () => tell(new(AdNews.Hidden, unit));
        if (isFilm)
            Get<IAdController>().ShowRewardedAd(new(AdInfo.AdType.Rewarded, "", "", ""), _ => { });
        else
            Get<IRealOfferPurchase>().RealOfferPurchase("Hard3", null);
        Game.Frames(3);
        Leave(7 * 60);
        Game.Run(1);
        Get<IGameSaver>().SaveAll();
        // The sheet or the film is still open here, so the dialog has to wait although the absence
        // is long enough.
        Assert.False(Dialog.Activated);

        end();
        Game.Until(() => ViewHolder.CurrentPanel is WelcomeDialogPanel);
        Assert.Equal(7 * AMinute, Claim(), 3);
    }

    [Fact]
    public void ABoxWaitsUntilTheDialogHasPaid()
    {
        Settle();
        Return(10);
        Get<ILootboxes>().Open("FreeLootbox", LootboxActionBy.free);
        Game.Run(1);
        // The box was asked for a second ago but may not cover the dialog; it follows after the
        // claim.
        Assert.Same(Dialog, ViewHolder.CurrentPanel);
        Assert.Equal(10 * AMinute, Claim(), 3);
        Game.Until(() => ViewHolder.CurrentPanel is LootboxOpenAnimationView);
    }

    /// <summary>Each of these gives a box to who comes back, and it is granted already: only its show can be missed.</summary>
    [Theory]
    [InlineData("film")]
    [InlineData("purchase")]
    [InlineData("open box")]
    public void ABoxThatIsDueAtTheReturnComesAfterTheDialog(string behind)
    {
        Settle();
        Action end = () => { };
        if (behind == "film")
        {
            ((LocalAds)Game.Device.Ads).Script = (unit, tell) => end = () => tell(new(AdNews.Rewarded, unit));
            Get<IAdController>().ShowRewardedAd(new(AdInfo.AdType.Rewarded, "", "", ""), _ => OpenBox());
        }
        else if (behind == "purchase")
        {
            ((LocalStore)Game.Device.Store).Script = (product, answer) =>
                end = () => LocalStore.Approve(product, answer);
            Get<IRealOfferPurchase>().RealOfferPurchase("Hard3", _ => OpenBox());
        }
        else
        {
            // The second box is asked for while the first is being shown. Nothing is held back
            // here, so end stays the empty action.
            OpenBox();
            OpenBox();
        }
        Game.Run(1);
        Leave(7 * 60);
        Game.Frames();
        end();
        Game.Until(() => ViewHolder.CurrentPanel is WelcomeDialogPanel);
        // Gives a box that ignores the dialog the time to push in front of it before the check.
        Game.Run(1);
        Assert.Same(Dialog, ViewHolder.CurrentPanel);
        Claim();
        Game.Until(() => ViewHolder.CurrentPanel is LootboxOpenAnimationView);

        void OpenBox() => Get<ILootboxes>().Open("FreeLootbox", LootboxActionBy.free);
    }

    /// <summary>
    /// The dialog opens from 300 seconds on. A clock set back by 3000 gives a negative absence,
    /// which counts as none.
    /// </summary>
    [Theory]
    [InlineData(299, false)]
    [InlineData(300, true)]
    [InlineData(-3000, false)]
    public void AShortAbsenceOrAClockSetBackPaysNothing(int seconds, bool opens)
    {
        Settle();
        Leave(seconds);
        Game.Frames(3);
        Assert.Equal(opens, Dialog.Activated);
    }

    [Fact]
    public void TriplingPaysAtTheCloseAndOnlyThisTime()
    {
        Settle();
        Get<IHardCurrency>().AddHardCurrency("", "", "", 100, "free");
        int crystals = Crystals;
        Return(10);
        double before = Wallet.SoftAmount;
        Dialog.Multiply3Button.OnClick();
        // A second click before the dialog has closed must not charge again: 40 crystals go once.
        Dialog.Multiply3Button.OnClick();
        Dialog.ProcessBackButtonPressed();
        // Closing has only begun, and the coins arrive when it is done.
        Assert.Equal(before, Wallet.SoftAmount);
        Assert.Equal(crystals - 40, Crystals);
        Game.Run(1);
        // Three times 10 minutes, with up to one more minute's worth allowed for what comes in
        // during the second that ran.
        Assert.InRange(Wallet.SoftAmount - before, 30 * AMinute - 0.01, 31 * AMinute);

        Return(10);
        // The next absence is paid at its plain worth, so the tripling did not carry over.
        Assert.Equal(10 * AMinute, Claim(), 3);
    }

    /// <summary>
    /// The frames set how far the closing has come when the kill strikes. The price must be gone
    /// and the coins paid at each of these moments.
    /// </summary>
    [Theory]
    [InlineData("crystals", 1)]
    [InlineData("crystals", 14)]
    [InlineData("crystals", 17)]
    [InlineData("ticket", 1)]
    public void AKillAfterMultiplyingPaysWhatWasBoughtOnce(string price, int frames)
    {
        Settle();
        Get<IHardCurrency>().AddHardCurrency("", "", "", 100, "free");
        Get<IAdSkipTickets>().AddTickets("", "", "", 1, "free");
        Return(100);
        Game.Run(0.5);
        bool triples = price == "crystals";
        int crystals = Crystals - (triples ? 40 : 0);
        // 100 minutes are worth 300 when tripled for crystals and 200 when doubled for the ticket.
        double coins = Wallet.SoftAmount + (triples ? 300 : 200) * AMinute;
        if (triples)
            Dialog.Multiply3Button.OnClick();
        else
            Dialog.Multiply2Button.OnClick();
        Game.Frames(frames);

        // The first restart pays what was bought, the second must not pay it again. The range
        // allows five minutes' worth above, far less than a second payment of 200 or 300.
        for (int kills = 0; kills < 2; kills++)
        {
            Game.Restart(killed: true);
            Settle();
            Assert.False(Dialog.Activated);
            Assert.Equal(crystals, Crystals);
            Assert.InRange(Wallet.SoftAmount, coins - AMinute, coins + 5 * AMinute);
        }
    }

    [Fact]
    public void TheNightPorterRaisesTheOpenReward()
    {
        Settle();
        Return(500);
        // 500 minutes are 8h 20m, shown and paid as two hours until the manager is hired. The
        // limit then grows to ten hours, and the whole absence fits in.
        Assert.Equal("2h\\2h", Dialog.AbsentTimeProgressText.Text);
        Game.Run(0.5);
        Game.Tap(Dialog.HireManagerButton);
        Game.Until(() => Get<IOfflineManagerOffer>().IsManagerActive);
        Assert.Equal("8h 20m\\10h", Dialog.AbsentTimeProgressText.Text);
        Assert.Equal(500 * AMinute, Claim(), 3);
    }

    /// <summary>Else the dialog would close behind it, and with it the chance to double the coins.</summary>
    [Fact]
    public void EscapeReachesOnlyTheRewardInFrontOfTheDialog()
    {
        Settle();
        Return(10);
        View<RewardEffectContainer>().EnableRewardEffect(100, RewardType.Hard);
        Game.Run(0.3);
        Game.Press(Key.Escape);
        Game.Frames();
        // This press must be swallowed by the fading reward and not fall through to the dialog.
        // The one after the wait closes the dialog.
        Game.Press(Key.Escape); // while it still fades
        WaitForRewards();
        Assert.Same(Dialog, ViewHolder.CurrentPanel);
        Game.Press(Key.Escape);
        Assert.Null(ViewHolder.CurrentPanel);
    }

    [Fact]
    public void TheClubsOfferOpensFromTheDialog()
    {
        Settle();
        Return(10);
        Game.Run(0.5);
        Game.Tap(Dialog.VipButton);
        Assert.IsType<VipClubOfferWindow>(ViewHolder.CurrentPanel);
    }

    [Fact]
    public void TheQueueWaitsForTheWindowThatReplacedTheDialog()
    {
        Settle();
        int passes = 0;
        // The callback stands for the next step of the start, and counting its calls shows both
        // that it waits and that it comes once.
        Get<IWelcomeReward>().SetOnTakenOrSkipped(0, (_, _) => passes++);
        Return(10);
        View<SettingsWindow>().Activate();
        Game.Run(1);
        Assert.Equal(0, passes);
        View<SettingsWindow>().Close();
        Game.Run(1);
        Assert.Equal(1, passes);
    }

    /// <summary>Ninety minutes away, thirty of them under a campaign that doubles, for a member whose club doubles too.</summary>
    [Theory]
    [InlineData(false, 120 * 2)]
    [InlineData(true, 120 * 3)]
    public void CampaignAndClubMultiply(bool triples, int minutesWorth)
    {
        Settle();
        double paid = 0;
        var campaignEnd = GameTime.Now.AddSeconds(30 * 60 + 1);
        var welcome = new WelcomeRewardController();
        welcome.GetControllers(
            new Nobody(
                Get<ITutorialController>(),
                Get<IPrestige>(),
                Get<INeonSign>(),
                Get<IFactoryIncome>(),
                StandIn.For<ISoftCurrency>(("AddSoft", added => paid += (double)added[0]!)),
                StandIn.For<IHardCurrency>(("HardCurrBalance", _ => 40), ("TrySpendHard", _ => true)),
                StandIn.For<IVipClub>(("VIPMod", _ => 2f), ("IsNew", _ => true)),
                StandIn.For<IADCampaign>(("AdCampaignTimer", _ => campaignEnd), ("GetAdModMulty", _ => 2f))
            )
        );
        welcome.AcquireDatabase(Get<IDataBase>());
        welcome.AcquireGameData(
            GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName).PrepareContainer<BasicGameDataContainer>()
        );
        welcome.Init();
        // The clock moves after Init and is cached before Propose, so that the ninety minutes lie
        // between the two.
        DeviceClock.Advance(90 * 60);
        GameTime.Cache();
        welcome.Propose(false);
        if (triples)
            Dialog.Multiply3Button.onClick.Raise();
        Dialog.Close();
        Assert.Equal(minutesWorth * AMinute, paid, 3);
    }

    /// <summary>
    /// 7259 seconds exceed the limit by less than a minute, and the sentence still says that all
    /// was counted; at 7260 a full minute is lost and it changes. The limit of 3,600,001 is shown
    /// as endless.
    /// </summary>
    [Theory]
    [InlineData(7259, 7200, "kept count", "2h\\2h")]
    [InlineData(7260, 7200, "Gerald", "2h\\2h")]
    [InlineData(600, 3_600_001, "kept count", "10m\\" + WelcomeDialogPanel.Endless)]
    public void TheSentenceTellsWhetherAllWasPaid(long absent, long limit, string said, string progress)
    {
        Settle();
        Dialog.SetTime(absent, limit);
        Assert.Contains(said, Dialog.AbsentTimeText.Text, StringComparison.Ordinal);
        Assert.False(Dialog.UncountedAbsence.Active);
        // Ninety days. The other notice replaces the sentence, while the progress text stays as
        // the first call left it, as the last assertion shows.
        Dialog.SetTime(7_776_000, limit);
        Assert.Equal("", Dialog.AbsentTimeText.Text);
        Assert.True(Dialog.UncountedAbsence.Active);
        Assert.Equal(progress, Dialog.AbsentTimeProgressText.Text);
    }

    /// <summary>A machine that slept tells of it only when it wakes.</summary>
    private void Leave(double seconds, bool isTold = true)
    {
        // Here the clock jumps before Paused, so both events arrive at the same late time and the
        // absence cannot be read from the gap between them.
        if (!isTold)
            DeviceClock.Advance(seconds);
        Game.Host.Tell(AppEvent.Paused);
        if (isTold)
            DeviceClock.Advance(seconds);
        Game.Host.Tell(AppEvent.Resumed);
    }

    /// <summary>
    /// Needs at least 5 minutes, as a shorter absence opens no dialog and the wait would not be
    /// met.
    /// </summary>
    private void Return(int minutes)
    {
        Leave(minutes * 60);
        Game.Until(() => ViewHolder.CurrentPanel is WelcomeDialogPanel);
        ReachTown();
    }

    /// <summary>
    /// Raises the click directly and reads the wallet with no frame between, so the difference is
    /// the payment alone and can be compared to three decimals.
    /// </summary>
    private double Claim()
    {
        double before = Wallet.SoftAmount;
        Dialog.ClaimButton.Clicked.Raise();
        return Wallet.SoftAmount - before;
    }
}
