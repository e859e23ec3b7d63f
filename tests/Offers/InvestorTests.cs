/*
 * Drives the investor's side button and the boost offer window through rewarded visits, expiry, a
 * failed video, a refusal and presses during animations. The constructor brings a town with a
 * clear screen, so every test begins without open windows. Open shows the button, lets it slide in
 * and presses it; the tests then act on the window and read wallet, button and clock.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Offers;

public sealed class InvestorTests : SideOfferTest
{
    public InvestorTests()
        : base(1)
    {
        Arrive();
        ClearScreen();
    }

    private IInvestorController Investor => Get<IInvestorController>();
    private InvestorSideOfferBtn Button => Investor.InvestorSideOffer!;

    [Fact]
    public void EveryFifthVisitBringsCrystalsAlsoAcrossAKill()
    {
        int crystals = Get<IHardCurrency>().HardCurrBalance;
        for (int visit = 1; visit <= 6; visit++)
        {
            Open();
            double coins = Wallet.SoftAmount;
            string promised = Window.Investor.RewardText.Text;
            Game.Tap(Window.AdButton);
            Game.Until(() => !ViewHolder.Contains(Window));
            Assert.Equal(promised, Utils.ShortString(Wallet.SoftAmount - coins));
            // Kills right after the visits before and at the fifth; neither may lose coins or the
            // progress count.
            if (visit is 4 or 5)
            {
                coins = Wallet.SoftAmount;
                Game.Frames();
                Kill();
                Assert.InRange(Wallet.SoftAmount, coins, double.MaxValue);
            }
            ClearScreen();
            Assert.False(Button.Node.Active);
            // Visits 1 to 4 add no crystals; visit 5 adds 15, and visit 6 leaves the total there.
            Assert.Equal(crystals + (visit < 5 ? 0 : 15), Get<IHardCurrency>().HardCurrBalance);
            // The marks start over with the fifth visit: 1, 2, 3, 4, 0, 1.
            Assert.Equal(
                visit % 5,
                Window.Investor.ProgressImgs.Count(mark => mark.Sprite == Window.Investor.WatchedSprite)
            );
        }
    }

    [Fact]
    public void SheLeavesAfterAMinuteUnlessHerButtonWasPressed()
    {
        Investor.ShowInvestorSideOffer();
        Pass(30);
        // Half of the minute is gone, and the frames that ran take slightly more, hence a range
        // ending at 0.5.
        Assert.InRange(Button.OnScreenTimerRing!.Fill, 0.45f, 0.5f);
        Pass(30);
        Game.Run(Slide);
        Assert.False(Button.Node.Active);

        Open();
        ClearScreen();
        // Ten times her usual stay; having been pressed once, the button has to remain.
        Pass(600);
        Game.Run(Slide);
        Assert.True(Button.Node.ActiveInTree);
    }

    [Fact]
    public void AVideoThatFailsLeavesHerWaitingAndARefusalBringsHerBackSooner()
    {
        Ads.Script = (unit, tell) => tell(new(AdNews.DisplayFailed, unit));
        Open();
        Press(Window.AdButton);
        Assert.True(Window.Activated);
        Assert.False(View<RewardEffectContainer>().Showing);
        // Whatever the failure put on top is closed first, because the window's own close button
        // is needed next.
        while (ViewHolder.CurrentPanel is { } top && top != Window)
            top.CloseInstant();

        Press(Window.CloseButton!);
        double refused = Clock.Now;
        Game.Until(() => Button.Node.Active, 130);
        // The return is measured from the refusal: two minutes, with slack for frames.
        Assert.InRange(Clock.Now - refused, 119, 120.1);
    }

    [Fact]
    public void HerButtonTakesNoPressWhileItSlidesAndSlidesAgainWithTheMainScreen()
    {
        Investor.ShowInvestorSideOffer();
        Game.Frames(2);
        // Raised directly, so that the button's own state has to refuse the press, two frames into
        // a slide of half a second.
        Button.Button.Clicked.Raise();
        Assert.False(Window.Activated);

        Game.Run(Slide);
        View<PanelHolder>().SetActiveAllMainHUDButtons(false);
        View<PanelHolder>().SetActiveAllMainHUDButtons(true);
        Game.Frames(2);
        Assert.True(Button.IsEnterAnimInProgress);

        Game.Run(Slide);
        // The leaving animation must refuse a press just as the entering one does.
        Button.TriggerEndAnim();
        Game.Frames(2);
        Button.Button.Clicked.Raise();
        Assert.False(Window.Activated);
    }

    private void Open()
    {
        Investor.ShowInvestorSideOffer();
        Game.Run(Slide);
        Press(Button);
    }
}
