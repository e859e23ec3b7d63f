/*
 * Opens the day's six cases with scripted draws and checks payment, rewards, levels, the change of
 * day and what outlives a kill. Dice supplies the draw, so a test chooses the reward by its
 * number. OpenCase goes through the HUD button and the window as a player would, while other tests
 * call TryUseCaseOffer directly to set a kill or a change of clock at an exact moment. After Kill
 * the state comes from what was saved. Midnight clears the used marks, but the count of opened
 * cases runs on until the level is raised.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Delivery;

/// <summary>The cases of the day, opened by their buttons.</summary>
public sealed class DeliveryTests : ShopTest
{
    // Draws that fall on these entries at the first level.
    private const double Coins = 0;
    private const double FiveBolts = 0.6;
    private const double EightCrystals = 0.8;
    private const double SalesCards = 0.96;

    private static SpecialDeliveryWindow Cases => ViewHolder.GetView<SpecialDeliveryWindow>()!;
    private static OpenSpecialDeliveryButton HudButton => ViewHolder.GetView<OpenSpecialDeliveryButton>()!;
    private SpecialDeliveryController Delivery => (SpecialDeliveryController)Get<ISpecialDelivery>();

    [Fact]
    public void AllSixCasesArePaidAndCountedAndTheSurplusCarriesOver()
    {
        GiveCrystals(100);
        int crystals = Crystals;
        int bolts = Balance(PurchaseAmountType.TruckParts);
        for (int i = 0; i < 6; i++)
            OpenCase(i, FiveBolts);
        // Three of the cases cost 15, 25 and 40 crystals, 80 together. The other three take none.
        Assert.Equal(crystals - 15 - 25 - 40, Crystals);
        Assert.Equal(bolts + 6 * 5, Balance(PurchaseAmountType.TruckParts));
        // Six cases are open where the level asks for five. The bar stops at 0.95 although six of
        // five would overfill it.
        Assert.Equal(@"6\5", HudButton.Counter.Text);
        Assert.Equal(0.95f, Cases.ProgressBarFill.Fill);

        Open(Cases);
        Game.Tap(Cases.UpgradeButton);
        Kill();
        // The 23 crystals are the reward for the raised level. It has to be saved at once, as the
        // kill follows the tap directly.
        Assert.Equal(crystals - 80 + 23, Crystals);
        Assert.Equal(2, Delivery.GetCurrentLevel());
        // Five of the six opened cases went into the first level. The one left over counts towards
        // the six that the second level asks for.
        Assert.Equal(@"1\6", Cases.CasesOpenCountText.Text);
        Assert.False(Cases.UpgradeButton.Node.Active);
        Assert.All(Cases.CaseViews, view => Assert.True(view.ClaimedCheckmark.Active));
    }

    [Fact]
    public void WhatIsNotPaidForStaysClosed()
    {
        ((LocalAds)Game.Device.Ads).Script = (_, _) => { };
        // Each way to pay is closed: the video never answers, the crystals are spent and the
        // tickets are taken away.
        Get<IHardCurrency>().TrySpendHard("", "", "", Crystals);
        Get<IAdSkipTickets>().RemoveTickets(Get<IAdSkipTickets>().TicketCount, out _);
        Game.Run(1); // the club's offer comes when the tickets are gone, and is put away
        OpenCase(1, Coins);
        Assert.False(Delivery.TryUseCaseOffer(Delivery.Cases[5]));
        // No case is open yet, so this call must change nothing.
        Delivery.UpgradeLevel();
        Assert.Equal(0, Delivery.CasesOpen);
        Assert.Equal(1, Delivery.GetCurrentLevel());
    }

    [Fact]
    public void TheBackKeyLeavesTheChancesBeforeTheWindow()
    {
        Open(Cases);
        Game.Tap(Cases.OpenInfoButton);
        // The first press closes only the chances and leaves the cases behind them on the screen.
        // The second press closes the window.
        Game.Press(Key.Escape);
        Game.Run(1);
        Assert.False(Cases.InfoPanel.Node.Active);
        Assert.True(Cases.CaseViews[0].Node.ActiveInTree);
        Game.Press(Key.Escape);
        Game.Run(1);
        Assert.False(Cases.Activated);
    }

    [Fact]
    public void AKillAtAnyFrameLeavesCaseAndRewardTogether()
    {
        GiveCrystals(100);
        // Each pair is the number of frames before the kill and the case to open. A used case
        // can't be opened again, so each round takes another one.
        foreach (var (frames, index) in new[] { (1, 3), (2, 4), (30, 5) })
        {
            // The draw wins eight crystals and the case costs its price, and both must be in the
            // balance after the kill.
            int expected = Crystals - Delivery.Cases[index].Price + 8;
            Dice.Script(EightCrystals);
            Delivery.TryUseCaseOffer(Delivery.Cases[index]);
            Game.Frames(frames);
            Kill();
            // The refusal shows that the used mark was saved. Together with the balance it proves
            // that neither half was saved alone.
            Assert.False(Delivery.TryUseCaseOffer(Delivery.Cases[index]));
            Assert.Equal(expected, Crystals);
        }
    }

    [Fact]
    public void CoinsAreTheInvestorsMeanAndSurviveAKill()
    {
        Open(Cases);
        double mean = Get<IInvestorReward>().GetMeanInvestorReward();
        Assert.InRange(mean, 10, double.MaxValue); // well above the tolerance below
        double expected = Wallet.SoftAmount + mean;
        Dice.Script(Coins);
        Delivery.TryUseCaseOffer(Delivery.Cases[0]);
        Game.Frames();
        Kill();
        Assert.Equal(expected, Wallet.SoftAmount, tolerance: 1);
    }

    [Fact]
    public void CardsGoToAManagerOrAreDrawnAgain()
    {
        var managers = Get<ISalesManagers>().GetActiveSalesManagers();
        // The first manager can take no more cards, so the draw of 0 below falls on the second,
        // now the first of those who can.
        RaiseToTop(managers[0]);
        var manager = managers[1];
        int cards = manager.CardsCollected;
        // The first number chooses the reward, the second the manager who gets it.
        Dice.Script(SalesCards, 0);
        Delivery.TryUseCaseOffer(Delivery.Cases[1]);
        Assert.Equal(cards + 2, manager.CardsCollected);

        // With no manager to take them, cards can't be granted. The reward is then drawn again,
        // and the second number gives five bolts.
        StandIn.Replace<ISalesManagers>(Delivery, ("GetActiveSalesManagersStr", _ => Array.Empty<string>()));
        int bolts = Balance(PurchaseAmountType.TruckParts);
        Dice.Script(SalesCards, FiveBolts);
        Delivery.TryUseCaseOffer(Delivery.Cases[0]);
        Assert.Equal(bolts + 5, Balance(PurchaseAmountType.TruckParts));
    }

    [Theory]
    [InlineData(0.975)]
    [InlineData(0.99)]
    public void ABoxFromACaseIsShown(double draw)
    {
        OpenCase(0, draw);
        Game.Until(() => ViewHolder.CurrentPanel is LootboxOpenAnimationView, 5);
        Assert.True(Delivery.Cases[0].IsUsed);
    }

    [Theory]
    [InlineData(false, 30)]
    [InlineData(true, 3)]
    public void EveryMidnightFreesTheCasesOnce(bool isClosedAtNight, int days)
    {
        for (int day = 0; day < days; day++)
        {
            Dice.Script(FiveBolts);
            Assert.True(Delivery.TryUseCaseOffer(Delivery.Cases[0]));
            // Two seconds are left before midnight and one of them is run, so the case must still
            // be used at the check below.
            DeviceClock.Advance(DayChecker.GetSecondsUntilNextDay - 2);
            Game.Run(1);
            Assert.True(Delivery.Cases[0].IsUsed);
            if (isClosedAtNight)
            {
                // The clock is set almost an hour past midnight and the kill follows directly, so
                // it is the next start that has to find the new day.
                DeviceClock.Advance(3600);
                Kill();
                continue;
            }

            // The time left jumps from about a second to a whole day when midnight passes, which
            // ends the loop. Eight steps of half a second are the limit.
            for (int step = 0; step < 8 && DayChecker.GetSecondsUntilNextDay < 10; step++)
            {
                DeviceClock.Advance(0.5);
                Game.Frames();
            }

            Game.Run(0.5);
        }

        // One case was opened on each day, so a count that midnight cleared or doubled would show
        // here.
        Assert.Equal(days, Delivery.CasesOpen);
    }

    [Fact]
    public void AClockSetBackFreesNothing()
    {
        OpenCase(0, FiveBolts);
        // Three days back is another date too, so a check for a merely different day would free
        // the cases.
        DeviceClock.Utc = DeviceClock.Utc.AddDays(-3);
        Kill();
        Assert.True(Delivery.Cases[0].IsUsed);
    }

    [Fact]
    public void AYearMinimisedFreesTheCasesOnceAndKeepsTheCount()
    {
        OpenCase(0, FiveBolts);
        // The pause is told before the clock jumps, so the game sees the year as one long absence.
        Game.Host.Tell(AppEvent.Paused);
        DeviceClock.Advance(365.0 * TimeFormatter.DAY);
        Game.Host.Tell(AppEvent.Resumed);
        Game.Run(3);
        Arrive();
        Assert.True(Delivery.TryUseCaseOffer(Delivery.Cases[0]));
        Game.Run(1);
        // Hundreds of midnights were missed, but they free the case once and not once for each.
        Assert.False(Delivery.TryUseCaseOffer(Delivery.Cases[0]));
        Assert.Equal(2, Delivery.CasesOpen);
    }

    [Fact]
    public void AResetIsNotUndoneByTheNextSave()
    {
        OpenCase(0, FiveBolts);
        Delivery.Reset();
        // If the controller still held the old state after the reset, this save would write it
        // back.
        Delivery.Save();
        Game.Frames();
        Kill();
        Assert.False(Delivery.Cases[0].IsUsed);
        Assert.Equal(0, Delivery.CasesOpen);
    }

    [Fact]
    public void TheMarkTellsTheBestThatWaits()
    {
        Assert.Equal((true, false), Marks());
        OpenCase(0, FiveBolts);
        Assert.Equal((false, true), Marks());
        OpenCase(1, FiveBolts);
        OpenCase(2, FiveBolts);
        // The three cases left cost crystals, and those raise no mark.
        Assert.Equal((false, false), Marks());

        (bool Plain, bool Video) Marks()
        {
            Game.Run(0.6);
            return (HudButton.Indication!.Active, HudButton.AdsIndication.Active);
        }
    }

    [Fact]
    public void PastTheLastLevelRewardsBeginAgainAndChancesStay()
    {
        // The level is written straight to the database. The game takes it up only when it starts
        // again, hence the kill.
        new DbValue<int>(Get<IDataBase>(), "SpecialDeliveryLevel").Save(21);
        Game.Frames();
        Kill();
        // The first level's reward was 23 crystals too, so after the last level the rewards start
        // over.
        Assert.Equal("x23", Cases.UpgradeButtonRewardTexts[0].Text);
        Assert.Equal(@"0\24", Cases.CasesOpenCountText.Text);

        Open(Cases);
        Game.Tap(Cases.OpenInfoButton);
        var list = Cases.InfoPanel;
        Assert.False(list.SelectNextLevel.Node.Active);
        Assert.Equal("12.00%", list.InfoCards[0].ChanceText.Text);
        Game.Tap(list.SelectPreviousLevel);
        // One step back shows 19, so the list ends at level 20 although the player is at 21. The
        // number stands between markup tags, hence the brackets.
        Assert.Contains(">19<", list.SelectedLevelText.Text, StringComparison.Ordinal);
        Assert.All(list.InfoCards, card => Assert.NotNull(card.Icon.Sprite));
        Assert.Same(Cases.GetSprite("Hard", "", "_small"), list.InfoCards[6].Icon.Sprite);
        Assert.Same(Cases.GetSprite("Hard", "", ""), list.InfoCards[7].Icon.Sprite);
    }

    /// <summary>
    /// Opens a case from a cleared screen, and taps only once the window has finished opening. It
    /// doesn't check that the case opened, so tests of a refusal can use it too.
    /// </summary>
    private void OpenCase(int index, double draw)
    {
        ClearScreen();
        Game.Run(0.3);
        Game.Tap(HudButton);
        Game.Until(() => Cases is { Activated: true, IsOpening: false }, 2);
        var view = Cases.CaseViews[index];
        Dice.Script([.. Enumerable.Repeat(draw, 200)]); // the town draws too
        Game.Tap(view.PriceButton!);
        Game.Run(0.5);
        // Many of the 200 scripted draws are left over. The seed puts an end to them and keeps
        // later draws repeatable.
        Dice.Seed(1);
    }
}
