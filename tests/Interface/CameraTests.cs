/*
 * Tests the camera's movement and zoom with a real rig but no town around it. The constructor
 * builds the view and a CameraController without neighbours, and Driver passes the fixed and late
 * ticks on to it, so a requested movement takes effect as a test runs frames. Most tests call the
 * controller directly; the dragging test goes through the host's pointer and the Dragging
 * component instead. Positions are read from _rig, the node that the view moves.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>The camera over the town alone, on an empty ground.</summary>
public sealed class CameraTests : GameTest
{
    private readonly CameraController _camera;
    private readonly MainCameraView _view;
    private readonly Node _rig;

    public CameraTests()
    {
        // ViewHolder is static, so it is reset before this test's view is built.
        ViewHolder.Reset();
        Layers.Name(0, "Terrain");
        _view = new Template<MainCameraView>(() => CameraRig.Build(Palette.Haulwick)).Make();
        _view.Init();
        _rig = _view.MovingObject;
        var driver = new Node("Driver").Add(new Driver());
        _camera = driver.Camera = new(driver);
        _camera.GetControllers(new Nobody());
        _camera.Init();
    }

    /// <summary>
    /// Three phases: one swipe, the glide after it, then 60 hard swipes towards a corner. The last
    /// phase must end inside X -80 to 70 and Z 200 to 400, with at least one coordinate exactly on
    /// its border.
    /// </summary>
    [Fact]
    public void ADragMovesTheTownAndLetsItGlide()
    {
        var start = _rig.LocalPosition;
        _camera.Swipe(new(100, 0, 0));
        Game.Frames();
        // For 100 pixels the ratio is 1 - 100/240 = 0.583, so the factor (2 - ratio) / 2 is 0.708
        // and the expected step is 100 * 0.37 * 0.708 * 40 / Dpi, about 1048 / Dpi.
        float first = Vector3.Distance(start, _rig.LocalPosition),
            ratio = 1 - 100 / 240f;
        Check(
            "half of it in the first frame: " + first,
            MathF.Abs(first - 100 * 0.37f * (2 - ratio) / 2 / Screen.Dpi * 40) < 0.001f
        );
        float before = first;
        for (int i = 0; i < 60; i++)
        {
            var at = _rig.LocalPosition;
            _camera.StopSwipe();
            Game.Frames();
            float step = Vector3.Distance(at, _rig.LocalPosition);
            // A step of 10 is followed by 8, then 6.4. The tolerance also admits the last jump to
            // nothing, since after 60 frames the step must be exactly 0 and not merely small.
            Check("each step a fifth shorter", MathF.Abs(step - before * 0.8f) < 0.001f);
            before = step;
        }
        Check("until it rests", before == 0);
        for (int i = 0; i < 60; i++)
        {
            _camera.Swipe(new(-400, 300, 0));
            Game.Frames();
        }
        Assert.InRange(_rig.LocalPosition.X, -80, 70);
        Assert.InRange(_rig.LocalPosition.Z, 200, 400);
        Check("it rests on a border", _rig.LocalPosition.X is -80 or 70 || _rig.LocalPosition.Z is 200 or 400);
    }

    /// <summary>
    /// There are two limits: while fingers hold the zoom it may pass -280 and stops at -380; once
    /// they let go it returns to -280 by itself. The held phase runs a whole second to show that
    /// the spring waits for the release.
    /// </summary>
    [Fact]
    public void AZoomTooFarSpringsBack()
    {
        var told = new List<bool>();
        _camera.SetLODListener(told.Add);
        _camera.SetIsSettingZoom(true);
        _camera.Zoom(-320);
        Check("to -300, whose share is that of a pinch", _camera.CurrentZoom == -300);
        Check("to -300, whose share is that of a pinch", MathF.Abs(_camera.GetZoomRatio().Zoom - 0.2353f) < 0.0001f);
        Check("to -300, whose share is that of a pinch", told is [true]);
        Game.Run(1);
        Check("fingers hold it", _camera.CurrentZoom == -300);
        _camera.Zoom(-1000);
        Check("no farther than this", _camera.CurrentZoom == -380);
        _camera.SetIsSettingZoom(false);
        Game.Run(2);
        Check("and it comes back", _camera.CurrentZoom == -280);
        Check("and it comes back", _view.Camera.Far == 640);
    }

    [Fact]
    public void ABuildingIsFramedAndLeftAgain()
    {
        _camera.SetZoom(-100);
        _camera.SetBuildingPanelPosition(new(20, 0, 300));
        Game.Run(2);
        Check("it glides there", _camera.CurrentZoom == -210);
        Check("it glides there", Vector3.Distance(_rig.LocalPosition, new(20, 0, 300)) < 0.01f);
        Check("it glides there", !_camera.IsMoving);
        // What is checked is the returned true; the rig's position isn't looked at after this
        // swipe.
        Check("the finger that is still down doesn't drag", _camera.Swipe(new(50, 0, 0)));
        _camera.ResetFromBuildingPanelPosition();
        // No time runs between the reset and this check, so the old zoom must be back within the
        // call.
        Check("back", _camera.CurrentZoom == -100);
        Game.Host.Resize(1080, 2400);
        // With true as the last argument the zoom is reached at once, without the glide of the
        // first call. On 1080 x 2400 it is -266 instead of -210.
        _camera.SetBuildingPanelPosition(new(20, 0, 300), true);
        Check("a tall screen stands back: " + _camera.CurrentZoom, MathF.Abs(_camera.CurrentZoom + 266) < 0.01f);
    }

    [Fact]
    public void ItFollowsWhatDrives()
    {
        var car = new Node("Car") { Position = new(10, 0, 20) };
        _camera.SetTarget(car, false);
        Game.Run(2);
        Check("there", _camera.IsInRangeWithTarget(car, 0.1f));
        Check("there", _rig.LocalPosition.Y == 0);
        car.Position += new Vector3(5, 0, 0);
        // No frame has run since the car moved 5, so the camera is still farther than 4 behind.
        Check("it lags", !_camera.IsInRangeWithTarget(car, 4));
        _camera.SetTarget(null, false);
        var rest = _rig.LocalPosition;
        Game.Run(1);
        Check("and is let go", _rig.LocalPosition == rest);
    }

    /// <summary>
    /// Before each frame the test asks where the camera would be drawn for a pointer position that
    /// the game hasn't handled yet. The ground point under that pointer must stay where it was in
    /// the first round, within 0.05. After the frame, the drawn position may differ from the
    /// camera's node by less than 6.
    /// </summary>
    [Fact]
    public void TheGroundStaysUnderTheDraggingPointer()
    {
        var input = new Dragging { Camera = _camera };
        _view.Node.Add(input);
        Game.Host.Pointer(new(300, 600), true);
        Game.Frames(2);
        Game.Host.Pointer(new(310, 600), true);
        Game.Frames();
        Vector3 held = default;
        for (int i = 1; i < 20; i++)
        {
            Vector2 newest = new(310 + 8 * i, 600 + 3 * i);
            var ground = Ground(_view.Camera.Drawn(1, newest, 0.01f).Translation, newest);
            if (i == 1)
                held = ground;
            Check(
                $"between two frames too: {Vector3.Distance(ground, held)} off",
                Vector3.Distance(ground, held) < 0.05f
            );
            Game.Host.Pointer(newest, true);
            Game.Frames();
            Check(
                "the rules are near by",
                Vector3.Distance(_view.Camera.Drawn(1, newest, 0.01f).Translation, _view.Camera.Node.Position) < 6
            );
        }

        // Follows the ray from the given position to height 0: from height 100 with way.Y = -0.5
        // the factor is -200, so the point lies 200 along the ray. It needs a ray that isn't
        // level, as way.Y divides.
        Vector3 Ground(Vector3 from, Vector2 pixel)
        {
            var way = _view.Camera.Through(pixel).Direction;
            return from - way * (from.Y / way.Y);
        }
    }

    /// <summary>
    /// The range includes its lower end: -200 shows the sign, while -99 is just past -100 and hides
    /// it.
    /// </summary>
    [Theory]
    [InlineData(-280, false)]
    [InlineData(-200, true)]
    [InlineData(-140, true)]
    [InlineData(-99, false)]
    public void DetailsShowAtTheirZoom(float zoom, bool shown)
    {
        var sign = new Node("Sign").Add(new ZoomViewListener { Min = -200, Max = -100 });
        // This listener is destroyed before the zoom changes, so the change must also cope with
        // one that has gone.
        new Node("Other").Add(new ZoomViewListener { Min = -200, Max = -100 }).Node.Destroy();
        _camera.SetZoom(zoom);
        Assert.Equal(shown, sign.Node.Active);
    }

    private sealed class Driver : Component
    {
        public CameraController Camera { get; set; } = null!;

        protected override void OnFixed() => Camera.FixedTick();

        protected override void OnLate() => Camera.LateTick();
    }

    private sealed class Dragging : Component
    {
        private Vector2 _last;
        public required CameraController Camera { get; init; }

        protected override void OnFrame()
        {
            if (Input.Touches.Count == 0)
                return;
            // In the frame of the press only the position is stored; otherwise the first swipe
            // would span the way from wherever the last touch ended.
            if (!Input.Pressed)
                Camera.Swipe(new(Input.Touches[0].Position - _last, 0));
            _last = Input.Touches[0].Position;
        }
    }
}
