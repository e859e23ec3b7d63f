/*
 * Steers a rig node over the town and the zoom of the view on it. Drags, windows and guides mostly
 * write a goal, _desiredPosition, and LateTick carries the rig there, at once or eased; a followed
 * target is handled in FixedTick instead. _lock keeps LateTick from moving the rig to the goal,
 * and _swipeLocked makes a running drag ineffective after the camera was placed. GetControllers
 * has to run before Init, which uses what it fetched. Between frames, HoldGround offers the camera
 * a corrected position without touching the rig.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Where the camera over the town stands: dragged, zoomed, or led by a window, a guide or a scene.</summary>
/// <remarks>Places are those of the rig in the view's own space; zooms are negative, and nearer to 0 is closer to the ground.</remarks>
public sealed partial class CameraController(Component coroutiner)
    : IGetControllers,
        IInit,
        IFixedTick,
        ILateTick,
        IGetCameraInstance,
        ICamera,
        ICameraUpgradesUAndUiBehaviour,
        ICameraZoomListener,
        ICameraLock,
        ICameraNewCityEffect,
        IGetCameraZoomInterval,
        ICameraSwitcher,
        ICameraFollow
{
    private const float ClosestZoom = -40;
    private const float FarthestZoom = -280;
    /// <summary>
    /// A pinch may pull out this far, but LateTick eases the zoom back to FarthestZoom once the
    /// pinch is over.
    /// </summary>
    private const float MinManualZoom = -380;
    private const float UsualZoom = -140;
    private const float FactoryWindowZoom = -210;
    private const float ZoomOffset = 170;
    private const float LodRatio = 0.6f;
    private const float MobileZoomMult = 0.5f;
    private const float SpeedMult = 40;
    private const float GroundTurn = 32.76f;
    private const float Smoothing = 0.5f;
    /// <summary>
    /// The share of the glide lost per call of StopSwipe, not per second.
    /// </summary>
    private const float Decay = 0.2f;
    private const float Still = 0.001f;
    /// <summary>
    /// A squared distance: the rig counts as arrived within 0.00001 units.
    /// </summary>
    private const float EqualSquared = 1e-10f;

    /// <summary>
    /// Added to a target's world position to get the rig's world position that frames it.
    /// </summary>
    private static readonly Vector3 WorldPosOffsetLock = new(45.29631f, 100, 99.6511f);
    private static readonly Vector3 WorldPosOffsetLookAt = new(49.01277f, 100, 107.57f);
    private static readonly List<Action<bool>> OnEntityVisibilityChanged = [];

    private readonly List<Action<bool>> _onLODStatusChanged = [];
    private readonly List<Action> _onZoom = [];
    private readonly CameraConfig _defaultConfig = new();
    private IWelcomeReward _welcomeReward = null!;
    private ITutorialController _tutorial = null!;
    private IPrestige _prestige = null!;
    private PanelHolder? _panelHolder;
    private LootboxCameraView? _lootboxCamera;
    private IncomeView? _incomeView;
    private CameraConfig? _currentConfig;
    /// <summary>
    /// 1 at the closest zoom and falling towards 0 farther out. It scales the drag speed and the
    /// margin that SetPosition allows past the bounds.
    /// </summary>
    private float _zoomRatio;
    /// <summary>
    /// The zoom to return to when a building's window closes. The first value, -1, would be clamped
    /// to -40.
    /// </summary>
    private float _cachedZoom = -1;
    /// <summary>
    /// The rig's goal in its local space. Exactly zero means no goal, and LateTick then leaves the
    /// rig alone.
    /// </summary>
    private Vector3 _desiredPosition;
    /// <summary>
    /// The smoothed drag of the last frames. It outlives the touch and so drives the glide.
    /// </summary>
    private Vector3 _cachedDeltaPos;
    /// <summary>
    /// The world point on the ground that the drag took hold of; it only counts while _holdsGround
    /// is set.
    /// </summary>
    private Vector3 _held;
    private Vector2 _swipeAccumulator;
    private Node? _target;
    private bool _lock;
    /// <summary>
    /// Set whenever the camera is placed by code and released by StopSwipe, so a finger still down
    /// can't drag the camera off its new place.
    /// </summary>
    private bool _swipeLocked;
    private bool _smoothSetPosition;
    private bool _isSmoothMoving;
    private bool _isManualSettingZoom;
    /// <summary>
    /// Cleared on each change of zoom, because the same pixel then looks at other ground.
    /// </summary>
    private bool _holdsGround;

    /// <summary>
    /// Static state outlives a controller, so its reset is handed to Host.Fresh.
    /// </summary>
    static CameraController() =>
        Host.Fresh(() =>
        {
            OnEntityVisibilityChanged.Clear();
            EnteringCityFirstTime = false;
        });

    public MainCameraView? MainCamera { get; private set; }
    public float MaxZoom => ClosestZoom;
    public float MinZoom => FarthestZoom;
    public float WorkZoom => UsualZoom;
    public float FactoryZoom => FactoryWindowZoom;
    /// <summary>
    /// Four fifths of the way out: -40 + 0.8 · -240 = -232.
    /// </summary>
    public float WelcomeZoom => ClosestZoom + 0.8f * (FarthestZoom - ClosestZoom);
    public float CurrentZoom { get; private set; }
    public Vector3 TargetOffset => WorldPosOffsetLock;
    public bool IsMoving => Rig is { } rig && Vector3.Distance(rig.LocalPosition, _desiredPosition) > 1;

    /// <summary>
    /// Null while the view or its moving node is missing, so methods test it before they touch the
    /// rig.
    /// </summary>
    private Node? Rig => MainCamera.Exists() && MainCamera.MovingObject.Exists() ? MainCamera.MovingObject : null;
    private CameraConfig Bounds => _currentConfig ?? _defaultConfig;

    /// <summary>Read anew each time, since a window can be resized.</summary>
    private static float Dpi => Screen.Dpi is var dpi and > 0 ? dpi : 480;

    public void GetControllers(IGetController getHolder)
    {
        _welcomeReward = getHolder.Require<IWelcomeReward>();
        _tutorial = getHolder.Require<ITutorialController>();
        _prestige = getHolder.Require<IPrestige>();
        MainCamera = ViewHolder.GetView<MainCameraView>();
        _panelHolder = ViewHolder.GetView<PanelHolder>();
        _lootboxCamera = ViewHolder.GetView<LootboxCameraView>();
        _incomeView = ViewHolder.GetView<IncomeView>();
    }

    public void Init()
    {
        _currentConfig = MainCamera?.GetCameraConfig(_prestige.CurrentPrestige);
        OnEntityVisibilityChanged.Clear();
        SetZoom(UsualZoom);
        // The goal starts where the rig stands, or the first LateTick would pull it elsewhere.
        if (Rig is { } rig)
            _desiredPosition = rig.LocalPosition;
        if (MainCamera.Exists())
            MainCamera.Camera.Late = HoldGround;
        // The flight locks the camera, and its callback gives it back to the player.
        if (EnteringCityFirstTime)
            EnableCityEnterEffect(() => _lock = false);
        if (_tutorial.IsPrestigeIntroFinished)
            _welcomeReward.SetOnTakenOrSkipped(2, OnWelcomeTakenOrSkipped);
    }

    public (float Min, float Max) GetZoomInterval() => (FarthestZoom, ClosestZoom);

    public (float Zoom, float Lod) GetZoomRatio() => (_zoomRatio, LodRatio);

    public void SetVisibilityListener(Action<bool> listener) => OnEntityVisibilityChanged.Add(listener);

    public void SetLODListener(Action<bool> listener) => _onLODStatusChanged.Add(listener);

    public void SetZoomListener(Action listener) => _onZoom.Add(listener);

    public void Lock(bool lockState) => _lock = lockState;

    public void SetSwipeStatus(bool status) { }

    public Vector3 GetMovingObjectPosition() => Rig?.LocalPosition ?? Vector3.Zero;

    public void SwitchToLootboxCamera(bool state)
    {
        _panelHolder?.EnableAllHUD(!state);
        if (_lootboxCamera.Exists())
            _lootboxCamera.Camera.Depth = state ? 2 : -2;
    }

    /// <summary>
    /// Turns the main camera view off, and Disable turns it on again. None of the arguments is
    /// read.
    /// </summary>
    public void EnableAt(Vector3 position, Quaternion rotation, Vector3 target) => MainCamera.SetActiveOptimize(false);

    public void Disable() => MainCamera.SetActiveOptimize(true);

    /// <summary>
    /// Only the position is used, and it is not held to the bounds.
    /// </summary>
    public void SwitchTo(Vector3 position, Quaternion rotation, Vector3 target) => _desiredPosition = position;

    /// <summary>One frame of a drag, in pixels. True: it is used up until the finger lifts.</summary>
    public bool Swipe(Vector3 deltaPos)
    {
        if (_swipeLocked)
            return true;
        // A drag has to stick to the finger, so LateTick goes to the goal in one step instead of
        // easing.
        _smoothSetPosition = false;
        // The farther out, the faster: the factor is 1 at ratio 1 and 2 at ratio 0.
        var moved = new Vector3(
            deltaPos.X * 0.37f * (2 - _zoomRatio),
            deltaPos.Y * 0.47f * (2 - _zoomRatio),
            deltaPos.Z
        );
        // An open window takes the swipe and the town stays still.
        if (ViewHolder.CurrentPanel is { } panel)
            return SwipeWindow(panel, new(moved.X, moved.Y));

        if (!_holdsGround && Input.Touches.Count == 1 && deltaPos != Vector3.Zero && MainCamera.Exists())
        {
            // The pointer has already moved by deltaPos, so subtracting it finds the ground under
            // the finger before this move. The empty swipe sent by Zoom can't take hold, since its
            // delta is zero.
            _holdsGround = true;
            _held = GroundAt(Input.Touches[0].Position - new Vector2(deltaPos.X, deltaPos.Y));
        }
        // Each call closes half the gap: a steady move of 10 gives 5, 7.5, 8.75. Below Still it
        // snaps, since halving alone would only creep closer.
        _cachedDeltaPos += (moved - _cachedDeltaPos) * Smoothing;
        if (Vector3.Distance(_cachedDeltaPos, moved) < Still)
            _cachedDeltaPos = moved;
        Pan();
        return false;
    }

    /// <summary>Called in every frame without a finger, so that the town glides on and slows down.</summary>
    public void StopSwipe()
    {
        _swipeLocked = false;
        _holdsGround = false;
        _swipeAccumulator = Vector2.Zero;
        if (ViewHolder.CurrentPanel is not null)
            return;
        // Keeps four fifths per call: 10, 8, 6.4. Under Still the glide is cut to zero and Pan no
        // longer writes a goal.
        _cachedDeltaPos -= _cachedDeltaPos * Decay;
        if (_cachedDeltaPos.Length() < Still)
            _cachedDeltaPos = Vector3.Zero;
        else
            Pan();
    }

    public void StopGlide() => _cachedDeltaPos = Vector3.Zero;

    public void Zoom(float value)
    {
        if (
            _lock
            || IsZoomCutsceneInProgress()
            || _tutorial.IsTutorialInProgress
            || ViewHolder.CurrentPanel is not null
        )
            return;
        // Positive values come closer: 10 moves the zoom by 5.
        CurrentZoom = Math.Clamp(CurrentZoom + MobileZoomMult * value, MinManualZoom, ClosestZoom);
        _holdsGround = false;
        MainCamera?.SetZoom(CurrentZoom);
        // Measured over the wider range of a pinch, -40 to -380: a zoom of -210 gives 0.5.
        _zoomRatio = 1 - (CurrentZoom - ClosestZoom) / (MinManualZoom - ClosestZoom);
        // True at about -176 and farther out. Listeners hear it on each zoom, not only when it
        // changes.
        bool isFar = _zoomRatio - LodRatio <= float.Epsilon;
        // Counting by index lets a listener add another during the call; a foreach over the list
        // would throw.
        for (int i = 0; i < _onLODStatusChanged.Count; i++)
            _onLODStatusChanged[i](isFar);
        for (int i = 0; i < _onZoom.Count; i++)
            _onZoom[i]();
        ZoomViewListener.NotifyZoomChanged(CurrentZoom);
        // An empty drag halves what is left of the smoothed one and sets the goal anew from the
        // rig's place, within bounds.
        Swipe(Vector3.Zero);
    }

    /// <summary>
    /// Takes any zoom without clamping, so callers keep the range. It tells ZoomViewListener but,
    /// unlike Zoom, neither the LOD listeners nor those in _onZoom. The ratio here spans -40 to
    /// -280, so -160 gives 0.5.
    /// </summary>
    public void SetZoom(float zoom)
    {
        CurrentZoom = zoom;
        _holdsGround = false;
        MainCamera?.SetZoom(zoom);
        _zoomRatio = 1 - (zoom - ClosestZoom) / (FarthestZoom - ClosestZoom);
        ZoomViewListener.NotifyZoomChanged(zoom);
    }

    /// <summary>
    /// While this is true, LateTick does not pull an overstretched zoom back. A request made when
    /// Zoom would refuse to work leaves it false.
    /// </summary>
    public void SetIsSettingZoom(bool isSetting) =>
        _isManualSettingZoom =
            isSetting
            && !_lock
            && !IsZoomCutsceneInProgress()
            && !_tutorial.IsTutorialInProgress
            && ViewHolder.CurrentPanel is null;

    /// <summary>Frames a point. Tall screens stand farther back.</summary>
    public void SetPositionAndZoomWithCoef(Vector3 position, float zoom, bool forceZoom, bool snapToPos)
    {
        // A screen of 1080 by 2400 has a ratio of about 2.22, which makes -140 about -177.
        float tall = Screen.Height / (float)Screen.Width;
        if (tall > 1.9f)
            zoom *= tall * 0.57f;
        // Unforced, the zoom is clamped and becomes CurrentZoom. Forced, it goes to the view alone
        // and CurrentZoom keeps its old value.
        if (!forceZoom)
            CurrentZoom = zoom = Math.Clamp(zoom, FarthestZoom, ClosestZoom);
        _holdsGround = false;
        MainCamera?.SetZoom(zoom);
        _swipeLocked = true;
        _smoothSetPosition = !snapToPos;
        _desiredPosition = position;
        if (snapToPos && Rig is { } rig)
            rig.LocalPosition = position;
    }

    public void SetBuildingPanelPosition(Vector3 position, bool snapToPos = false)
    {
        // Must come first, because the next call overwrites CurrentZoom.
        _cachedZoom = CurrentZoom;
        SetPositionAndZoomWithCoef(position, FactoryWindowZoom, false, snapToPos);
    }

    /// <summary>
    /// Brings back the zoom only; the rig stays where the window put it.
    /// </summary>
    public void ResetFromBuildingPanelPosition() => SetZoom(Math.Clamp(_cachedZoom, FarthestZoom, ClosestZoom));

    public void SetPosition(Vector3 position)
    {
        _swipeLocked = true;
        // The closer the zoom, the farther past the bounds the rig may go: 170 units at ratio 1,
        // none at ratio 0.
        _desiredPosition = Bounded(position, ZoomOffset * _zoomRatio);
        if (Rig is { } rig)
            rig.LocalPosition = _desiredPosition;
    }

    public void SetPositionSmooth(Vector3 position, float transitionTime) =>
        coroutiner.Run(Glide(position, transitionTime));

    public void LookAtPosition(
        Vector3 position,
        bool forceBeyondBorders,
        bool useLookAtOffset,
        bool snapToPosition,
        bool zoom
    )
    {
        if (zoom)
            SetZoom(UsualZoom);
        if (Rig is not { } rig)
            return;
        // The rig is moved for a moment so that its node turns the world position into a local
        // one; it is put back below unless the caller wants to snap.
        var before = rig.LocalPosition;
        rig.Position = position + (useLookAtOffset ? WorldPosOffsetLookAt : WorldPosOffsetLock);
        var place = rig.LocalPosition with { Y = 0 };
        if (!forceBeyondBorders)
            place = Bounded(place, 0);
        rig.LocalPosition = snapToPosition ? place : before;
        _desiredPosition = place;
        _smoothSetPosition = !snapToPosition;
    }

    /// <summary>Follows something until it is told to follow nothing.</summary>
    public void SetTarget(Node? target, bool snapToTarget)
    {
        _target = target;
        // Following needs the lock, which keeps LateTick from pulling the rig to its goal. A null
        // target also releases a lock set through Lock.
        _lock = target.Exists();
        if (Rig is not { } rig)
            return;
        if (!_lock)
        {
            // The old goal may lie far off, so the rig's present place becomes the goal before
            // LateTick takes over again.
            _desiredPosition = rig.LocalPosition;
            return;
        }
        SetZoom(UsualZoom);
        if (snapToTarget)
            rig.Position = target!.Position + WorldPosOffsetLock;
    }

    public bool IsInRangeWithTarget(Node target, float minDistance)
    {
        if (Rig is not { } rig)
            return false;
        // Height is dropped here because FixedTick keeps the rig at a local height of 0.
        var wanted = MainCamera!.Node.ToLocal(target.Position + WorldPosOffsetLock) with { Y = 0 };
        return Vector3.Distance(rig.LocalPosition, wanted) <= minDistance;
    }

    public void FixedTick()
    {
        if (IsCityEffectRunning || !_lock || !_target.Exists() || Rig is not { } rig)
            return;
        // Closes a share of the gap per step, a fifth for a step of 0.02 seconds; the clamp
        // prevents overshooting on long steps.
        rig.Position += (_target.Position + WorldPosOffsetLock - rig.Position) * Math.Clamp(10 * Clock.Step, 0, 1);
        // The goal moves along with the rig, so nothing jumps when the following ends.
        rig.LocalPosition = _desiredPosition = rig.LocalPosition with { Y = 0 };
    }

    public void LateTick()
    {
        if (!MainCamera.Exists() || Rig is not { } rig)
            return;
        float share = Math.Clamp(10 * Clock.Delta, 0, 1);
        // A city scene has the rig to itself; otherwise the goal counts only while nothing holds
        // the lock.
        if (IsCityEffectRunning)
            MoveCityEffect(rig);
        else if (
            !_lock
            && _desiredPosition != Vector3.Zero
            && Vector3.DistanceSquared(_desiredPosition, rig.LocalPosition) >= EqualSquared
        )
            rig.LocalPosition += (_desiredPosition - rig.LocalPosition) * (_smoothSetPosition ? share : 1);

        if (_isManualSettingZoom || IsCityEffectRunning || IsZoomCutsceneInProgress() || CurrentZoom >= FarthestZoom)
            return;
        // Eases back from beyond -280 and snaps within the last unit, which easing alone would
        // only approach.
        SetZoom(CurrentZoom >= FarthestZoom - 1 ? FarthestZoom : CurrentZoom + (FarthestZoom - CurrentZoom) * share);
    }

    private IEnumerator Glide(Vector3 position, float transitionTime)
    {
        // A glide asked for while another runs is dropped, not queued.
        if (_isSmoothMoving || Rig is not { } rig)
            yield break;
        _isSmoothMoving = true;
        var start = rig.LocalPosition;
        for (float t = 0; t < transitionTime; )
        {
            yield return null;
            t += Clock.Delta;
            // Goes through SetPosition, so each step is held to the bounds and swipes stay locked.
            SetPosition(start + (position - start) * Math.Clamp(t / transitionTime, 0, 1));
        }
        // Lands exactly on the end, and is the whole move when transitionTime is zero or less.
        SetPosition(position);
        _isSmoothMoving = false;
    }

    private bool SwipeWindow(PanelBase panel, Vector2 moved)
    {
        _cachedDeltaPos = Vector3.Zero;
        _swipeAccumulator += moved;
        // The panel hears nothing until the moves add up to more than a fifth of the screen's
        // width.
        if (_swipeAccumulator.Length() <= 0.2f * Screen.Width)
            return false;
        float angle = MathF.Atan2(_swipeAccumulator.Y, _swipeAccumulator.X) * (180 / MathF.PI);
        // Adding 360 keeps the angle positive, and 22.5 more centres each 45 degree sector on its
        // direction: 100 degrees becomes 122.5, sector 2, straight up; -90 becomes 292.5, sector
        // 6, straight down.
        var (horizontal, vertical) = (int)MathF.Floor((angle + 382.5f) % 360 / 45) switch
        {
            0 => (1, 0),
            1 => (1, 1),
            2 => (0, 1),
            3 => (-1, 1),
            4 => (-1, 0),
            5 => (-1, -1),
            6 => (0, -1),
            _ => (1, -1),
        };
        panel.OnSwipe(horizontal, vertical);
        _swipeAccumulator = Vector2.Zero;
        return true;
    }

    /// <summary>One step of the smoothed drag over the ground.</summary>
    private void Pan()
    {
        if (Rig is not { } rig)
            return;
        // Dividing by the dots per inch makes the same finger travel move the town equally far on
        // screens of different density.
        float right = _cachedDeltaPos.X / Dpi * SpeedMult,
            up = _cachedDeltaPos.Y / Dpi * SpeedMult;
        // Turns the drag from screen axes to the rig's: a pure move to the right of 1 becomes
        // about 0.84 in x and -0.54 in z.
        var (sin, cos) = MathF.SinCos(GroundTurn * MathF.PI / 180);
        _desiredPosition = Bounded(
            rig.LocalPosition + new Vector3(right * cos + up * sin, 0, up * cos - right * sin),
            0
        );
    }

    /// <summary>
    /// Limits x and z and lets the height through. A minimum above its maximum makes Math.Clamp
    /// throw.
    /// </summary>
    private Vector3 Bounded(Vector3 place, float margin)
    {
        var bounds = Bounds;
        return new(
            Math.Clamp(place.X, bounds.MinPositionX - margin, bounds.MaxPositionX + margin),
            place.Y,
            Math.Clamp(place.Z, bounds.MinPositionZ - margin, bounds.MaxPositionZ + margin)
        );
    }

    /// <summary>
    /// In the pictures between two frames, the ground that a drag took hold of stays under the pointer.
    /// </summary>
    private Vector3? HoldGround(Vector2 pointer)
    {
        if (!_holdsGround || _lock || IsCityEffectRunning || ViewHolder.CurrentPanel is not null || Rig is not { } rig)
            return null;
        var view = MainCamera!.Node;
        // Shifts the rig's place by the gap between the held ground and the ground now under the
        // pointer: held at x 10 with 7 under the pointer gives +3. The bounds apply here too, so
        // at the edge the ground slips.
        var shifted = Bounded(view.ToLocal(rig.Position + _held - GroundAt(pointer)), 0);
        // Gives the camera the same shift in world space; neither the rig nor its goal is written.
        return MainCamera.Camera.Node.Position + view.ToWorld(shifted) - rig.Position;
    }

    /// <summary>
    /// Follows the ray to the world plane y = 0: from height 100 with a direction y of -0.5 it runs
    /// 200 units. The ray must not be level, as its y is the divisor.
    /// </summary>
    private Vector3 GroundAt(Vector2 pixel)
    {
        var ray = MainCamera!.Camera.Through(pixel);
        return ray.From - ray.Direction * (ray.From.Y / ray.Direction.Y);
    }
}
