/*
 * Checks the VIP club over days of device time: joining, the midnight gift, the sale, the
 * proposals after videos and the ads frenzy. Join buys the membership through the offer window,
 * and SpendAllTickets empties the tickets, which starts a frenzy for a member and proposes the
 * club to others. Time moves by jumps of the device clock, followed by a few frames in which the
 * game notices them. Kill tests what was saved, and ClearScreen returns the window types that
 * opened.
 */
using Content;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Offers;

public sealed class VipClubTests : SideOfferTest
{
    private const double Day = 24 * 3600;
    private const double FrenzySeconds = 30 * 60;

    public VipClubTests()
        : base(3)
    {
        Arrive();
        ClearScreen();
    }

    private static VipClubOfferWindow Offer => View<VipClubOfferWindow>();
    private static VipClubTicketsBanner Gift => View<VipClubTicketsBanner>();
    private static AdsFrenzyPopupWindow Frenzy => View<AdsFrenzyPopupWindow>();
    private VipClubController Club => (VipClubController)Get<IVipClub>();
    /// <summary>
    /// Follows the device's UTC clock and is computed anew at each access, so it stays right after
    /// every jump.
    /// </summary>
    private double UntilMidnight => (DeviceClock.Utc.Date.AddDays(1) - DeviceClock.Utc).TotalSeconds;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhereTheDailyClubIsNotOfferedAMemberIsOneForGood(bool joinedTheDailyOne)
    {
        // A member of the daily club still has VIPMod 1 and sees ads; the changed tables below
        // must turn that membership into the permanent one.
        if (joinedTheDailyOne)
        {
            Join();
            Assert.Equal(1, Club.VIPMod);
            Assert.True(AdController.AdsEnabled);
        }
        var tables = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<BasicGameDataContainer>();
        // One test row with A1 at 0 is what takes the daily club off offer here.
        tables.ABTestData = new([new ABTestData { Version = "0.1", A1 = 0 }]);
        Club.AcquireGameData(tables);
        if (joinedTheDailyOne)
            Assert.True(Club.PurchasedOld);
        else
        {
            Join();
            // The restart loads the unmodified tables, so what is asserted next must come from the
            // saved membership.
            Kill(); // with the usual tables again
            Assert.False(Club.IsNew);
            Assert.False(AdController.AdsEnabled);
        }
        Assert.Equal(tables.Default.Offers.VIPMod, Club.VIPMod);
        Assert.False(View<VipOfferBtn>().Node.Active);
    }

    [Theory]
    [InlineData(false, 30)]
    [InlineData(true, 3)]
    public void TheGiftComesOnceAfterEveryMidnight(bool closesAtNight, int days)
    {
        Join();
        int bolts = Bolts;
        int tickets = Tickets.TicketCount;
        for (int day = 1; day <= days; day++)
        {
            // Stops about a second and a half before midnight, where the gift must still be
            // closed.
            Pass(UntilMidnight - 2);
            Pass(0.5);
            Assert.False(Gift.Activated);
            // Only the clock moves, without frames, so in the case with kills the new day is first
            // noticed by the restarted game.
            DeviceClock.Advance(3);
            if (closesAtNight)
                Kill();
            Assert.Single(ClearScreen(), typeof(VipClubTicketsBanner));
            // Ten bolts a day, counted from the start: after day 3 exactly 30 more, so a missed or
            // doubled gift shows at once.
            Assert.Equal(bolts + 10 * day, Bolts);
            // No ticket was spent, so the gift has none to refill.
            Assert.Equal(tickets, Tickets.TicketCount);
        }
    }

    [Fact]
    public void TheGiftTellsHowManyTicketsItAdds()
    {
        Join();
        Pass(UntilMidnight + 2);
        Assert.True(Gift.Activated);
        // With all tickets in hand the amount is hidden; after two are removed, the next gift
        // shows x2.
        Assert.False(Gift.AdTicketAmount.Node.ActiveInTree);
        ClearScreen();
        Tickets.RemoveTickets(2, out _);
        Pass(UntilMidnight + 2);
        Assert.Equal("x2", Gift.AdTicketAmount.Text);
    }

    [Fact]
    public void AYearAwayADoubleClickAndAKillBringOneGift()
    {
        Join();
        int bolts = Bolts;
        int coupons = Get<ITacticsCouponsCurrency>().TacticsCouponsAmount;
        // A whole year still makes a single gift of 10 bolts and 25 coupons, not 365 of them.
        Pass(365 * Day);
        // The second click comes before any frame has run, so the first one must already have used
        // the gift up.
        Gift.Button.Clicked.Raise();
        Gift.Button.Clicked.Raise();
        Game.Frames();
        Kill();
        Assert.DoesNotContain(typeof(VipClubTicketsBanner), ClearScreen());
        Assert.Equal(bolts + 10, Bolts);
        Assert.Equal(coupons + 25, Get<ITacticsCouponsCurrency>().TacticsCouponsAmount);
    }

    [Fact]
    public void TheSaleOpensAfterTwoDaysShowsItselfOnceARunAndClosesForGood()
    {
        Club.OnTutorialEnded(TutorialStep.IntroNew);
        // Two days are 172,800 seconds: at 172,790 the sale is hidden, and the last ten bring it.
        Pass(2 * Day - 10);
        Assert.False(View<VipOfferBtn>().Sale.Active);
        Pass(10);
        Assert.True(View<VipOfferBtn>().Sale.Active);
        Assert.Single(ClearScreen(), typeof(VipClubOfferWindow));

        Kill();
        Assert.True(Offer.SaleHolder.Active);
        Assert.Single(ClearScreen(), typeof(VipClubOfferWindow));
        // Runs the welcome again within the same run, which must not show the window a second
        // time.
        Get<IWelcomeReward>().Propose(resumeFromPause: true);
        Assert.DoesNotContain(typeof(VipClubOfferWindow), ClearScreen());

        // The sale has ended a day later, and the restart must not revive it.
        Pass(Day);
        Assert.False(Offer.SaleHolder.Active);
        Kill();
        Assert.DoesNotContain(typeof(VipClubOfferWindow), ClearScreen());
    }

    [Fact]
    public void TheBackKeyLeavesTheHelpBeforeTheWindow()
    {
        Offer.Activate();
        Game.Run(Slide);
        Press(Offer.OpenToolTipPanel);
        Game.Press(Key.Escape);
        Game.Run(Slide);
        Assert.False(Offer.ToolTipPanel.Active);
        Assert.True(Offer.MainPanel.ActiveInTree);
        Game.Press(Key.Escape);
        Game.Run(Slide);
        Assert.False(Offer.Activated);
    }

    [Fact]
    public void TheSecondVideoProposesTheClubOnceARun()
    {
        // The first video proposes nothing, the second opens the window, the third is past the
        // run's one proposal.
        foreach (int proposals in new[] { 0, 1, 0 })
        {
            Get<IAdController>().ShowRewardedAd(new(AdInfo.AdType.Rewarded, "", "", ""), _ => { });
            Game.Run(2);
            Assert.Equal(proposals, ClearScreen().Count(window => window == typeof(VipClubOfferWindow)));
        }
        // Running out of tickets would propose the club too, but this run has used its proposal;
        // after the kill it does.
        SpendAllTickets();
        Assert.Null(ViewHolder.CurrentPanel);

        Kill();
        ClearScreen();
        SpendAllTickets();
        Assert.True(Offer.Activated);
    }

    [Fact]
    public void AFrenzySurvivesAKillEndsWithItsLastChanceAndComesOnceADay()
    {
        Join();
        Tickets.RemoveTickets(Tickets.TicketCount, out _);
        // The shop covers the screen, so the kill strikes while the frenzy has begun but its
        // window was never shown.
        View<ShopWindow>().Activate(); // its window has to wait
        Game.Frames();
        Kill();
        Assert.Single(ClearScreen(), typeof(AdsFrenzyPopupWindow));
        Assert.True(View<ShopWindow>().AdsX2GridOffer.Node.Active);

        // When the half hour is over the frenzy is still enabled, but in its second state, the
        // last chance.
        Pass(FrenzySeconds);
        Assert.False(Frenzy.InFrenzyBeginsState);
        Assert.True(Club.IsFrenzyEnabled);
        Assert.Single(ClearScreen(), typeof(AdsFrenzyPopupWindow));
        Assert.False(View<ShopWindow>().AdsX2GridOffer.Node.Active);
        // A second emptying on the same day must not start another frenzy.
        SpendAllTickets();
        Assert.False(Club.IsFrenzyEnabled);

        Pass(UntilMidnight + 2);
        // Puts the midnight gift away first, so that the tickets are emptied after it was taken.
        ClearScreen();
        SpendAllTickets();
        Assert.True(Frenzy.InFrenzyBeginsState);
        Assert.True(Frenzy.Activated);
    }

    [Fact]
    public void AnOpenFrenzyTurnsIntoItsLastChanceAndAPurchaseEndsIt()
    {
        Join();
        SpendAllTickets();
        Pass(FrenzySeconds);
        Assert.False(Frenzy.TimerGO.Active);

        ((LocalStore)Game.Device.Store).Script = PurchaseSheet.Ask;
        var pack = (AdCouponOfferX2)Frenzy.AdsX2GridOffer.Offers[0];
        Press(pack.BuyButton!);
        var sheet = Assert.Single(Scenes.Shown<PurchaseSheet>());
        // The sheet must name the same amount as the pack that was pressed.
        Assert.Contains(
            sheet.Node.AllBelow<Label>(),
            label => label.Text.EndsWith(pack.AdditionalText!.Text, StringComparison.Ordinal)
        );
        Game.Run(Slide);
        Press(sheet.Confirm);
        // The tickets stood at zero, so the count now equals the pack's amount exactly.
        Assert.Equal(pack.AdditionalText!.Text, $"{Tickets.TicketCount}");
        Assert.False(Club.IsFrenzyEnabled);
        Assert.False(Frenzy.Activated);
    }

    /// <summary>
    /// Leaves a member and a clear screen. The check at the end makes a failed purchase stop here
    /// and not in a later assertion.
    /// </summary>
    private void Join()
    {
        Press(View<VipOfferBtn>());
        Press(Offer.RealMoneyButton);
        ClearScreen();
        Assert.True(Club.Purchased);
    }

    private void SpendAllTickets()
    {
        Tickets.RemoveTickets(Tickets.TicketCount, out _);
        // Gives the window that may follow time to open.
        Game.Run(Slide);
    }
}
