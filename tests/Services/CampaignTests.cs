/*
 * Plays the ad campaign in a running town, mostly through its button, with the device's ads,
 * clock, tracker and notices replaced by local ones. Arrive brings the town to a known state and
 * has to run again after each restart. Press clicks, waits a few frames and closes the reward's
 * box; Pass moves the clock and lets the game notice. A video adds 600 seconds of boost, three in
 * a day earn a box, and a fourth press claims it.
 */
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Services;

/// <summary>The campaign in the real town, played by its button.</summary>
public sealed class CampaignTests : TownTest
{
    public CampaignTests()
        : base(2) => Arrive();

    private ADCampaignController Campaign => (ADCampaignController)Get<IADCampaign>();
    private OpenADCampaignButton Button => Game.Get<OpenADCampaignButton>();
    private LocalAds Ads => (LocalAds)Game.Device.Ads;

    [Fact]
    public void VideosAddTimeUpToAnHourAndListenersHearStartAndEnd()
    {
        int changes = 0;
        Campaign.SetOnAdChange(() => changes++);
        Assert.Equal(1, Campaign.GetAdMod);
        Press();
        Assert.Equal(1.5f, Campaign.GetAdMod);
        Assert.InRange(Campaign.RemainingActiveTimer, 598, 600);
        // Seven videos would make 4200 seconds, so the total must stop at 3600. The listener has
        // still heard one change, because adding time to a running campaign is not a new start.
        for (int i = 0; i < 6; i++)
            Campaign.ProcessADWathed();
        Assert.Equal(3600, Campaign.RemainingActiveTimer);
        Assert.Equal("<sprite=0> Max.", Button.AdCampaignRemainigTimeText!.Text);
        Assert.Equal(1, changes);
        // This leaves about 3540.5 seconds, just short of an hour, and the text rounds down to
        // 59m.
        Pass(60 - 0.5);
        Assert.Equal("<sprite=0> 59m", Button.AdCampaignRemainigTimeText.Text);
        Pass(3540);
        Assert.Equal(2, changes);
        Assert.Equal(1, Campaign.GetAdMod);
        Assert.True(Button.Indication!.Active);
    }

    [Theory]
    [InlineData(2, false, false, "0/3")]
    [InlineData(2, false, true, "0/3")]
    [InlineData(3, false, false, "3/3")]
    [InlineData(3, false, true, "3/3")]
    [InlineData(3, true, false, "0/3")]
    [InlineData(3, true, true, "0/3")]
    public void MidnightEndsAllButAFullCountAndTheBoost(int videos, bool claims, bool isKilled, string count)
    {
        // The videos are watched 300 seconds before midnight. The first 200 seconds stay within
        // the day and the next 200 end 100 seconds after it. No frame runs between that second
        // step and the kill, so in the killed rows the day changes while the game is not running.
        Pass(DayChecker.GetSecondsUntilNextDay - 300);
        for (int i = 0; i < videos + (claims ? 1 : 0); i++)
            Press();
        Pass(200);
        Assert.Equal(claims, Button.RewardInactive!.Active);
        Assert.Equal(claims ? "0/3" : videos + "/3", Button.RewardWatchCounterText!.Text);
        ((LocalClock)Game.Device.Clock).Advance(200);
        if (isKilled)
        {
            Game.Restart(killed: true);
            Arrive();
        }
        Game.Frames(2);
        var button = Game.Get<OpenADCampaignButton>(hiddenToo: true);
        Assert.Equal(count, button.RewardWatchCounterText!.Text);
        Assert.False(button.RewardInactive!.Active);
        Assert.Equal(count == "3/3", button.ClaimsReward);
        // The boost runs on through midnight and the restart: 400 seconds have gone by, so three
        // videos leave 1800 - 400 = 1400. The 30 seconds of slack are for frames and loading.
        Assert.InRange(Campaign.RemainingActiveTimer, videos * 600 - 430, videos * 600 - 400);
    }

    [Fact]
    public void TheDaysBoxOpensAndAKillKeepsWhatWasInIt()
    {
        for (int i = 0; i < 3; i++)
            Press();
        int before = Cards();
        // A plain tap is used because Press would close the box at once, and the test has to see
        // it open before counting the cards.
        Game.Tap(Button);
        Game.Until(() => ViewHolder.CurrentPanel is LootboxOpenAnimationView, 2);
        int after = Cards();
        Assert.InRange(after, before + 1, int.MaxValue);

        Game.Restart(killed: true);
        Arrive();
        Assert.Equal(after, Cards());
        Assert.False(Campaign.CanTakeReward());
    }

    [Fact]
    public void TheDaysBoxIsGivenOnce()
    {
        // Three videos and the claim. The claim adds no activation, so the extra video below makes
        // the total 4, and the direct TakeReward must then give no second box.
        for (int i = 0; i < 4; i++)
            Press();
        Campaign.ProcessADWathed();
        Campaign.TakeReward();
        var sent = ((LocalTracker)Game.Device.Tracker).Sent;
        Assert.Single(sent, one => one.Values.Contains(("action_group", "adv x3 reward")));
        Assert.Equal(4, Campaign.TotalActivationCount);
    }

    [Fact]
    public void WhileTheCampaignIsFullATicketStays()
    {
        for (int i = 0; i < 4; i++)
            Press(); // the last one claims the day's box
        // Three videos gave 1800 seconds and these three fill the campaign to 3600. A press now
        // must show the hint and keep the ticket; a minute later there is room and the ticket is
        // spent.
        for (int i = 0; i < 3; i++)
            Campaign.ProcessADWathed();
        var tickets = Get<IAdSkipTickets>();
        tickets.AddTickets("", "", "", 1, "");
        Press();
        Assert.Equal(1, tickets.TicketCount);
        Assert.True(Game.Get<HintBubble>().Bubble.Active);

        Pass(60);
        Press();
        Assert.Equal(0, tickets.TicketCount);
    }

    [Fact]
    public void ADoubleClickWithTheLastTicketStartsNoVideo()
    {
        Get<IAdSkipTickets>().AddTickets("", "", "", 1, "");
        Game.Tap(Button);
        // The second tap comes with no ticket left and must neither add an activation nor fall
        // back to a video.
        Game.Tap(Button);
        Game.Frames(3);
        Assert.Equal(1, Campaign.TotalActivationCount);
    }

    [Theory]
    [InlineData("watched", 1)]
    [InlineData("closed", 0)]
    [InlineData("failed", 0)]
    [InlineData("no fill", 0)]
    [InlineData("ticket", 1)]
    [InlineData("member", 1)]
    [InlineData("killed", 0)]
    public void EveryEndingReleasesTheLocksAndPaysAtMostOnce(string ending, int paid)
    {
        // Only "watched" tells of a reward, followed by the closing. "killed" tells nothing, so
        // its video is still open when the game restarts. The ticket and member rows must pay
        // without needing any news from here.
        Ads.Script = (unit, tell) =>
        {
            if (ending == "watched")
                tell(new(AdNews.Rewarded, unit));
            if (ending == "failed")
                tell(new(AdNews.DisplayFailed, unit));
            if (ending is "watched" or "closed")
                tell(new(AdNews.Hidden, unit));
        };
        if (ending == "no fill")
        {
            Ads.Fills = false;
            Ads.Show("rewarded");
            Ads.Show("highCPM");
        }
        if (ending == "ticket")
            Get<IAdSkipTickets>().AddTickets("", "", "", 1, "");
        AdController.AdsEnabled = ending != "member";
        Assert.Equal(ending is not ("ticket" or "member"), Button.AdsIcon!.Active);
        Press();
        if (ending == "killed")
        {
            Game.Restart(killed: true);
            Arrive();
        }
        Assert.Equal(paid, Campaign.TotalActivationCount);
        Assert.Null(BaseButton.PressedNow);
        Assert.False(ViewHolder.AdActive);
        Assert.False(Game.Get<OpenADCampaignButton>(hiddenToo: true).LoadingIcon!.Active);
    }

    [Fact]
    public void AVideosRevenueIsToldOnceThoughTheServiceIsStartedAgain()
    {
        // The service was already used by the town, so a second listener left by this call would
        // report the revenue twice.
        AdController.InitializeAdSdk();
        Ads.Script = VideoScreen.Play;
        Press();
        Assert.Single(((LocalTracker)Game.Device.Tracker).Sent, one => one.What == "RevenueAdv");
    }

    [Fact]
    public void ATickWithinTheSameSecondMakesNoGarbage()
    {
        for (int i = 0; i < 4; i++)
            Press();
        // The controller is fetched before measuring so that the lookup is not counted. The
        // comparison is exact: a single allocation in a hundred ticks fails the test.
        var campaign = Campaign;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            GameTime.Cache();
            campaign.Tick();
        }
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void MinimisingPlansOneSetOfRemindersAndReturningCancelsIt()
    {
        Press();
        var planned = ((LocalNotices)Game.Device.Notices).Planned;
        // Leaving the game can raise both events, and the second must not plan the set again. The
        // list was taken beforehand, so it has to follow later changes.
        Game.Host.Tell(AppEvent.FocusLost);
        Game.Host.Tell(AppEvent.Paused);
        Game.Frames();
        Assert.Single(planned, one => one.Title == "The posters are down");
        Game.Host.Tell(AppEvent.Resumed);
        Game.Frames();
        Assert.Empty(planned);
    }

    private void Arrive()
    {
        ReachTown();
        Game.Frames(2);
        // With a ticket in hand a press would spend it instead of starting a video, so the tests
        // begin with none.
        Get<IAdSkipTickets>().RemoveTickets(int.MaxValue, out _);
        Game.Frames(2);
        ViewHolder.GetView<VipClubOfferWindow>()!.CloseInstant(); // it is proposed when the tickets are gone
    }

    /// <summary>Of the managers whose cards the day's box may hold.</summary>
    private int Cards()
    {
        var managers = (ManagersController)Get<ICardInventory>();
        var drivers = Enum.GetValues<CarType>().Select(managers.GetManagerByType);
        var makers = managers.GetAllStationManagers().Select(managers.GetManagerByID);
        // A missing manager gives null, which Sum leaves out. The level is counted along with the
        // cards, so a gain in either raises the total.
        return makers.Concat(drivers).Sum(one => one?.CardsCollected + one?.Level) ?? 0;
    }

    private void Press()
    {
        Button.OnClick();
        Game.Frames(3);
        ViewHolder.GetView<LootboxOpenAnimationView>()!.Close(); // the reward's box hides the button
    }

    private void Pass(double seconds)
    {
        ((LocalClock)Game.Device.Clock).Advance(seconds);
        Game.Frames(2);
    }
}
