using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Services;

public sealed class RateUsTests : ScreenTest
{
    private readonly DataBaseController _saves;
    private readonly RateUsPanel _panel;
    private Action<IOrder?>? _finishOrder;
    private Action<bool>? _finishBattle;
    private int _orders;
    private int _letters;
    private bool _isInLesson;

    public RateUsTests()
    {
        _saves = new(); // not sooner: it would read the files of the test before
        _panel = Assets.Require<Template<RateUsPanel>>(RateUsWindows.Path).Make(Front);
        _panel.SetPanelHolder(null);
        _panel.Initialize();
    }

    /// <summary>
    /// Reads the saves afresh: 1 after a plain close or a review that failed, 2 after a rating, 3
    /// after a dislike, whether or not a letter was written.
    /// </summary>
    private int State => new DbValue<int>(_saves, "RateUsState").Value;

    [Theory]
    [InlineData("Close", null, 1, 0)]
    [InlineData("Like Close", null, 1, 0)]
    [InlineData("Like Rate", null, 2, 0)]
    [InlineData("Like Rate", "Unavailable", 1, 0)]
    [InlineData("Dislike Close", null, 3, 0)]
    [InlineData("Dislike Tell", null, 3, 1)]
    public void TheThirdOrderAsksAndTheAnswerIsKept(string taps, string? reviewError, int state, int letters)
    {
        ((LocalReview)Game.Device.Review).Error = reviewError;
        Start(town: 1);
        FinishOrder();
        FinishOrder();
        Assert.False(_panel.Activated);
        // The third order falls within a lesson, so the panel must wait. Once the lesson ends it
        // opens by itself, without another order.
        _isInLesson = true;
        FinishOrder();
        Assert.False(_panel.Activated);
        _isInLesson = false;
        Game.Run(1);
        // The back button must not dismiss the panel; otherwise the taps that follow would find no
        // buttons.
        _panel.ProcessBackButtonPressed();
        Tap(taps);
        // A fourth order must not ask again, whatever the answer was.
        FinishOrder();
        Assert.False(_panel.Activated);
        Assert.Equal(state, State);
        Assert.Equal(letters, _letters);
    }

    [Fact]
    public void InALaterTownAWonRaceAsksOnceMore()
    {
        int ratings = 0;
        ((LocalReview)Game.Device.Review).Show = () => ratings++;
        Start(town: 2);
        _finishBattle!(false);
        Game.Run(1);
        Assert.False(_panel.Activated);
        // Two wins with no frame between them may open the panel just once.
        _finishBattle(true);
        _finishBattle(true);
        Game.Run(1);
        Tap("Like Rate");
        Assert.Equal(1, ratings);
        Check("the second win asks no more", !_panel.Activated);
        _finishBattle(true);
        Game.Run(1);
        Assert.False(_panel.Activated);
    }

    private void Start(int town)
    {
        var neighbours = new Nobody(
            StandIn.For<IPrestige>(("CurrentPrestige", _ => town)),
            StandIn.For<ITutorialController>(
                ("IsTutorialInProgress", _ => _isInLesson),
                ("IsTutorialFinished", _ => true)
            ),
            StandIn.For<IOrdersController>(
                ("GetCompletedOrders", _ => _orders),
                ("add_OrderFinished", with => _finishOrder = (Action<IOrder?>)with[0]!)
            ),
            StandIn.For<ICarRaceController>(
                ("CurrentBossId", _ => 1),
                ("add_BattleFinished", with => _finishBattle = (Action<bool>)with[0]!)
            ),
            StandIn.For<ISendSupportEmail>(("OpenSupportEmailForm", _ => _letters++))
        );
        // The driver and the ticker need each other, so the driver joins the screen first and gets
        // its ticker afterwards. Until then its frames do nothing.
        var driver = Front.Add(new Driver());
        driver.Ticker = new(neighbours, driver);
        var controller = new RateUsController(driver);
        controller.GetControllers(neighbours);
        controller.AcquireDatabase(_saves);
        controller.ReceiveSubscriberObject(driver.Ticker);
        controller.Init();
    }

    private void FinishOrder()
    {
        // The count goes up before the event, so a handler that asks for it already sees the new
        // order.
        _orders++;
        _finishOrder!(null);
        Game.Run(0.5);
    }

    private void Tap(string buttons)
    {
        foreach (string name in buttons.Split(' '))
        {
            // Buttons are looked up one at a time, because the second may appear only after the
            // first has been tapped.
            Game.Tap(Game.Get<Button>(name));
            Game.Run(1);
        }
    }

    private sealed class Driver : Component
    {
        public Ticker? Ticker { get; set; }

        protected override void OnFrame() => Ticker?.TickCoroutines();
    }
}
