using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>
/// Which taps on the town count, and what they lead to. One thing stands in the middle of the picture.
/// </summary>
public sealed class TapTests : ScreenTest
{
    private readonly InputController _input = new();
    private readonly List<string> _heard = [];
    private readonly MainCameraView _view;
    private bool _isCutscene;
    private Vector3 _dragged;

    public TapTests()
    {
        ViewHolder.Reset();
        var ground = Kit.Fill("Ground", Front);
        ground.Add(new Image());
        ground.Add(new InputView { InputType = InputType.MainScreen });
        _view = Build(() => CameraRig.Build(Palette.Haulwick));
        _view.Init();
        _input.GetControllers(
            new Nobody(
                StandIn.For<ICamera>(
                    ("IsZoomCutsceneInProgress", _ => _isCutscene),
                    ("Swipe", moved => Drag((Vector3)moved[0]!))
                ),
                StandIn.For<IGetCameraInstance>(("MainCamera", _ => _view)),
                StandIn.For<IAutoTap>(),
                StandIn.For<ICarsController>(Told("OpenCarManagementPanel")),
                StandIn.For<IStorageController>(Told("ProcessOrderStockClicked")),
                StandIn.For<IGarageController>(Told("OpenGarageWindow")),
                StandIn.For<IVipManagers>(Told("TryClaimVipManagerReward")),
                StandIn.For<ITutorialController>(("IsPrestigeIntroFinished", _ => true))
            )
        );
        // Init follows GetControllers, so the controller has its partners before it starts.
        _input.Init();
        // The controller is no component and gets no frames of its own; without this node its Tick
        // would not be called.
        new Node("Driver").Add(new Driver { Input = _input });
        Game.Frames(2);
    }

    /// <summary>
    /// Layers 11, 12, 15 and 17 each lead to a different controller, while 14 calls the thing's own
    /// tap callback and is reached even through a wall or an open window. The last two rows mark
    /// the limit of a tap: 17 pixels of drift still count, 18 do not.
    /// </summary>
    [Theory]
    [InlineData(11, "", "OpenCarManagementPanel")]
    [InlineData(12, "", "ProcessOrderStockClicked")]
    [InlineData(15, "", "OpenGarageWindow")]
    [InlineData(17, "", "TryClaimVipManagerReward")]
    [InlineData(14, "", "car")]
    [InlineData(11, "wall before it", "")]
    [InlineData(14, "wall before it", "car")]
    [InlineData(11, "window", "")]
    [InlineData(14, "window", "car")]
    [InlineData(11, "lesson", "")]
    [InlineData(11, "scene", "")]
    [InlineData(11, "flow", "")]
    [InlineData(11, "17 pixels", "OpenCarManagementPanel")]
    [InlineData(11, "18 pixels", "")]
    public void ATapOpensWhatItMeets(int layer, string meanwhile, string opened)
    {
        // The ray from the camera through the middle of the screen, which is also where the tap
        // lands.
        var ahead = _view.Camera.Through(new(Screen.Width / 2f, Screen.Height / 2f));
        // The thing stands 300 along the ray; the wall below is put at 200, and so is met first.
        Put(layer, 300).Node.Add(new TapColliderView()).SetOnTapCallback(() => _heard.Add("car"));
        if (meanwhile == "wall before it")
            Put(5, 200);
        if (meanwhile == "window")
            ViewHolder.PushPanel(new Plain());
        if (meanwhile == "lesson")
            _input.OnTutorialStarted(TutorialStep.Fields);
        if (meanwhile == "flow")
            _input.SetUiState(true);
        _isCutscene = meanwhile == "scene";
        // "17 pixels" gives a drift of 17 to the right from its first two characters, so such a
        // case needs a number of two digits. Other cases give 0.
        Vector2 at = new(Screen.Width / 2f, Screen.Height / 2f),
            drift =
                new(meanwhile.EndsWith("pixels", StringComparison.Ordinal) ? int.Parse(meanwhile[..2], null) : 0, 0);
        Game.Drag(at, at + drift, 0.1);
        // Joined into one string, so an unexpected second call shows up too, and "" demands that
        // nothing was heard.
        Assert.Equal(opened, string.Join(' ', _heard));

        Collider Put(int on, float far) =>
            new Node("Thing") { Layer = on, Position = ahead.From + ahead.Direction * far }.Add(
                new Collider { Size = new(30) }
            );
    }

    [Fact]
    public void TheBackKeyClosesTheTopWindowUnlessALessonRuns()
    {
        var window = new Plain();
        window.SetOnBack(() => _heard.Add("back"));
        ViewHolder.PushPanel(window);
        Game.Press(Key.Escape);
        _input.OnTutorialStarted(TutorialStep.Fields);
        Game.Press(Key.Escape);
        _input.OnTutorialEnded(TutorialStep.Fields);
        Game.Press(Key.Escape);
        // Three presses but two entries: the one made during the lesson is dropped, not kept for
        // later.
        Assert.Equal(["back", "back"], _heard);
    }

    [Fact]
    public void TwoQuickTapsFarApartAreNoDrag()
    {
        Game.Drag(new(10, 10), new(10, 10));
        Game.Drag(new(700, 1200), new(700, 1200));
        // If the second touch were measured from the first, a move of (690, 1190) would be seen
        // here.
        Assert.Equal(Vector3.Zero, _dragged);
    }

    private (string, Func<object?[], object?>) Told(string what) =>
        (
            what,
            _ =>
            {
                _heard.Add(what);
                return null;
            }
        );

    private bool Drag(Vector3 by)
    {
        // Summed over all calls, so a single stray swipe leaves a trace.
        _dragged += by;
        return false;
    }

    private sealed class Driver : Component
    {
        public required InputController Input { get; init; }

        protected override void OnFrame() => Input.Tick();
    }

    private sealed class Plain : PanelBase
    {
        private Action? _back;

        public void SetOnBack(Action back) => _back = back;

        public override void ProcessBackButtonPressed() => _back?.Invoke();
    }
}
