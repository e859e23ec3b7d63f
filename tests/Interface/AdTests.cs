using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>Videos, from the request to the reward, and what becomes of them when something is missing.</summary>
public sealed class AdTests : ScreenTest
{
    private readonly AdController _ads = new();
    private readonly List<string> _told = [];
    private readonly LocalAds _service;

    public AdTests()
    {
        _service = (LocalAds)Game.Device.Ads;
        // The ticker needs a component to exist first, and the driver needs the ticker, so the
        // driver is added empty and given its ticker afterwards; until then its OnFrame does
        // nothing.
        var ticker = new Ticker(new Nobody(_ads), Front.Add(new Driver()));
        Front.Get<Driver>()!.Ticker = ticker;
        _ads.GetControllers(
            new Nobody(
                StandIn.For<IPauseBehavior>(
                    (
                        "Pause",
                        what =>
                        {
                            _told.Add((bool)what[0]! ? "pause" : "on");
                            return null;
                        }
                    )
                )
            )
        );
        _ads.AcquireDatabase(new DataBaseController());
        _ads.AcquireGameData(
            GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName).PrepareContainer<BasicGameDataContainer>()
        );
        _ads.ReceiveSubscriberObject(ticker);
        _ads.Init();
        Game.Frames(2);
    }

    /// <summary>
    /// The second Ask comes while the first video is running and is answered at once with
    /// "NotWatched", ahead of the first one's "Watched". In the second half the service reports
    /// Hidden twice without a reward, which must still yield one answer and one "on".
    /// </summary>
    [Fact]
    public void TheRewardComesBeforeTheGameGoesOn()
    {
        Ask();
        Ask();
        Game.Frames(2);
        Assert.Equal(["pause", "NotWatched", "Watched", "on"], _told);
        _told.Clear();
        _service.Script = (unit, tell) =>
        {
            tell(new(AdNews.Hidden, unit));
            tell(new(AdNews.Hidden, unit));
        };
        Ask();
        Game.Frames(2);
        Assert.Equal(["pause", "NotWatched", "on"], _told);
    }

    /// <summary>
    /// The wait is bounded: nothing is told after 5.5 seconds, "NotWatched" after 6.5, and the game
    /// is never paused for it. Without a network the answer comes in the call itself, with no frame
    /// run.
    /// </summary>
    [Fact]
    public void AVideoThatNeverComesIsGivenUp()
    {
        _ads.OnDestroy();
        _service.Fills = false;
        foreach (string unit in new[] { "rewarded", "highCPM" })
            _service.Show(unit); // used up
        Game.Frames(2);
        Ask();
        Game.Run(5.5);
        Assert.Empty(_told);
        Game.Run(1);
        Assert.Equal(["NotWatched"], _told);
        ((LocalNetwork)Game.Device.Network).Reach = Reach.None;
        Ask();
        Assert.Equal(["NotWatched", "NotWatched"], _told);
    }

    [Fact]
    public void AMemberWhoAsksAnywayIsAnswered()
    {
        AdController.AdsEnabled = false;
        Ask();
        Assert.Equal(["SkippedWitVipClub"], _told);
    }

    /// <summary>
    /// The empty script sends no news, so the request stays open until OnDestroy answers it.
    /// </summary>
    [Fact]
    public void WhoWaitsIsToldThoughTheTownGoes()
    {
        _service.Script = static (_, _) => { };
        Ask();
        _ads.OnDestroy();
        Assert.Equal(["pause", "NotWatched"], _told);
    }

    /// <summary>
    /// Club tickets are used up before own ones: with 1 and 5, spending 2 takes one of each and
    /// leaves 4. The flag is true even if the club paid only a part, and the count stops at 0.
    /// </summary>
    [Theory]
    [InlineData(1, 5, 1, 5, true)]
    [InlineData(1, 5, 2, 4, true)]
    [InlineData(0, 5, 2, 3, false)]
    [InlineData(0, 0, 1, 0, false)]
    public void TicketsOfTheClubGoFirst(int club, int own, int spent, int left, bool ofClub)
    {
        _ads.SetVipTickets(club);
        _ads.AddTickets("", "", "", own, "");
        _ads.RemoveTickets(spent, out bool usedClub);
        Assert.Equal((left, ofClub), (_ads.TicketCount, usedClub));
    }

    [Fact]
    public void TheVideoIsPlayedToItsEndOrLeft()
    {
        _service.Script = VideoScreen.Play;
        Ask();
        Game.Frames();
        double before = Clock.Now;
        Game.Run(5.9);
        // Clock.Now is game time, which stands still during the video although Game.Run lets
        // frames pass.
        Check("the game stands still", Clock.Now == before);
        Check("the game stands still", _told.Count == 1);
        Game.Run(3.2);
        Ask();
        Game.Frames();
        Game.Tap(Game.Get<Button>("Close"));
        Game.Frames(2);
        Assert.Equal(["pause", "Watched", "on", "pause", "NotWatched", "on"], _told);
        Check("and goes on", Clock.Scale == 1);
    }

    /// <summary>
    /// Without insisting, the scene goes on at once and no pause is told. While an insisted
    /// advertisement runs, a video request gets "NotWatched" and a second interruption goes
    /// straight on; the first one's "goes on" waits for Hidden.
    /// </summary>
    [Fact]
    public void OnlyWhoInsistsGetsAnAdvertisementBetweenTwoScenes()
    {
        var end = () => { };
        // Keeps the Hidden news back in end, so that the test chooses when the advertisement
        // finishes.
        _service.Script = (unit, tell) => end = () => tell(new(AdNews.Hidden, unit));
        Interrupt(insists: false);
        Assert.Equal(["goes on"], _told);
        _told.Clear();
        Interrupt(insists: true);
        Ask();
        Interrupt(insists: true);
        Assert.Equal(["pause", "starts", "NotWatched", "goes on"], _told);
        _told.Clear();
        end();
        Game.Frames(2);
        Assert.Equal(["goes on", "on"], _told);
        Ask();
        Check("a video can be watched again", _ads.WatchingAd);
    }

    private void Interrupt(bool insists) =>
        _ads.ShowInterstitialAd(null, () => _told.Add("goes on"), () => _told.Add("starts"), insists);

    private void Ask() =>
        _ads.ShowRewardedAd(new(AdInfo.AdType.Rewarded, "", "", ""), result => _told.Add(result.ToString()));

    private sealed class Driver : Component
    {
        public Ticker? Ticker { get; set; }

        protected override void OnFrame() => Ticker?.TickCoroutines();
    }
}
