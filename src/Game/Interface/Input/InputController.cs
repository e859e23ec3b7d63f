/*
 * Turns touches, wheel and Escape into camera moves, panel actions and clicks on the town. Tick
 * runs each frame: it handles Escape, follows the drag, then zooms by pinch or wheel. Taps on the
 * town take another path: InputView reports the release to PointerUp, which casts a ray and lets
 * ProcessInput pick the controller by layer. GetControllers must run before Init, and both before
 * the first Tick. The tutorial flags and _uiActive hold back parts of all this.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// What the player's pointer and keys mean: a drag, a zoom, a tap on something in the town, a button held down.
/// </summary>
public sealed class InputController
    : IGetControllers,
        IInit,
        ITick,
        ITutorialControl,
        IInputTutorialBehaviour,
        IInputListener,
        IInputBehaviour
{
    private const int FactoryLayer = 6;
    private const int HangarLayer = 11;
    private const int MainStorageLayer = 12;
    private const int TapRepairLayer = 14;
    private const int GarageLayer = 15;
    private const int VipManager = 17;
    /// <summary>
    /// A layer mask with bits 5, 6, 11, 12, 15 and 17: the layers of ProcessInput's switch, and
    /// layer 5, which has no case there. Layer 14 is absent, as PointerUp casts for it separately.
    /// </summary>
    private const int IncludeLayers = 170080;
    /// <summary>
    /// Compared with a squared distance, so a press may drift about 17 pixels and still be a tap.
    /// </summary>
    private const float DeltaDistance = 300;
    private const float RayDistance = 2000;
    private const float TapDrift = 100000;
    /// <summary>
    /// Turns wheel units into pixels of finger spread, so that Roll and Pinch can feed the same
    /// Zoom.
    /// </summary>
    private const float WheelPixels = 70;
    private const float WheelShare = 0.35f;
    private const float WheelRest = 0.5f;

    private readonly Signal _onTapOccured = new();
    private readonly List<Node> _under = [];
    /// <summary>
    /// Where the drag began, written by TrackDrag; PointerUp measures against it to tell a tap from
    /// a drag.
    /// </summary>
    private Vector2 _lastDownPos;
    private Vector2 _lastMousePos;
    private Vector2 _initialTouchPos;
    /// <summary>
    /// True while a drag is being followed. _swipeCompleted is set when the camera reports a swipe
    /// as done, and Drag then rests until the next one begins.
    /// </summary>
    private bool _canSwipe;
    private bool _swipeCompleted;
    private bool _zoomActive = true;
    private bool _uiActive;
    /// <summary>
    /// True between touches: the next touch may set the starting point for WatchTap.
    /// </summary>
    private bool _canAssaignCurrentTouch = true;
    private bool _isInTutorial;
    private bool _isBackButtonAllowed;
    private float _wheel;
    private InputView? _inputView;
    private IFactoryController _factories = null!;
    private ICarsController _cars = null!;
    private IStorageController _storages = null!;
    private IVipManagers _vipManagers = null!;
    private IGarageController _garage = null!;
    private ITutorialController _tutorial = null!;
    private ICamera _camera = null!;
    private IGetCameraInstance _cameraInstance = null!;
    private IAutoTap _autoTap = null!;
    private IncomeViewDropdownMenu? _dropdownMenu;

    public void GetControllers(IGetController getHolder)
    {
        _inputView = ViewHolder.GetView<InputView>();
        _factories = getHolder.Require<IFactoryController>();
        _cars = getHolder.Require<ICarsController>();
        _storages = getHolder.Require<IStorageController>();
        _vipManagers = getHolder.Require<IVipManagers>();
        _garage = getHolder.Require<IGarageController>();
        _tutorial = getHolder.Require<ITutorialController>();
        _camera = getHolder.Require<ICamera>();
        _cameraInstance = getHolder.Require<IGetCameraInstance>();
        _autoTap = getHolder.Require<IAutoTap>();
        _dropdownMenu = ViewHolder.GetView<IncomeViewDropdownMenu>();
    }

    public void Init()
    {
        _inputView?.SubToOnPointerUp(PointerUp);
        // Escape works from the start only if the prestige intro is done and no tutorial is
        // running; otherwise OnTutorialEnded allows it.
        _isBackButtonAllowed = _tutorial is { IsPrestigeIntroFinished: true, IsTutorialInProgress: false };
    }

    public void OnTutorialStarted(TutorialStep stepState)
    {
        // Ends a glide left from the last swipe, so the camera doesn't drift during the step.
        _camera.StopGlide();
        _isInTutorial = true;
        _isBackButtonAllowed = false;
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        _isInTutorial = false;
        _isBackButtonAllowed = true;
    }

    /// <summary>While a flow of the interface owns the screen, the town can't be tapped.</summary>
    public void SetUiState(bool state) => _uiActive = state;

    /// <summary>
    /// Listeners hear of taps only while SetUiState(true) holds, which is also when taps on the
    /// town are ignored.
    /// </summary>
    public void SubToInput(Action listener) => _onTapOccured.Add(listener);

    public void UnsubFromInput(Action listener) => _onTapOccured.Remove(listener);

    public void Tick()
    {
        // One press ends one thing, tried from the front backwards: the reward, the drop-down,
        // then the current panel unless an ad is active.
        if (Input.Hit(Key.Escape) && !_isInTutorial && !_autoTap.IsTapping && _isBackButtonAllowed)
        {
            if (ViewHolder.IsRewardShown)
                ViewHolder.GetView<RewardEffectContainer>()!.EndLast(); // it lies over all windows
            else if (_dropdownMenu is { IsOpen: true })
                _dropdownMenu.CloseMenu();
            else if (!ViewHolder.AdActive)
                ViewHolder.CurrentPanel?.ProcessBackButtonPressed();
        }

        var touches = Input.Touches;
        if (Camera.Main is not null) // else the Derby has the screen
            _wheel += Input.Wheel * WheelPixels;
        // Wheel travel not yet spent counts as zooming too, so the camera stays in that state
        // until Roll has used it up.
        _camera.SetIsSettingZoom(touches.Count == 2 || _wheel != 0);
        // Goes before Drag, because it sets _lastMousePos for a new touch; the first move is then
        // zero and not a jump from the last touch.
        TrackDrag(touches);
        if (!_isInTutorial && _canSwipe && !_swipeCompleted)
            Drag(touches);
        if (_uiActive && touches.Count == 1)
            WatchTap(touches[0]);
        if (_isInTutorial)
        {
            // Wheel travel is thrown away during a tutorial, or it would all be zoomed once the
            // step ends.
            _camera.SetIsSettingZoom(false);
            _wheel = 0;
        }
        else if (touches.Count == 2)
            Pinch(touches[0], touches[1]);
        else if (_wheel != 0)
            Roll();
        if (Input.Released)
            _autoTap.OnPointerUp();
    }

    /// <summary>A press that began on the town ends.</summary>
    public void PointerUp(Vector2 upPos)
    {
        if (
            _uiActive
            || Vector2.DistanceSquared(upPos, _lastDownPos) >= DeltaDistance
            || _cameraInstance.MainCamera is not { } view
        )
            return;
        var ray = view.Camera.Through(upPos);
        // The repair layer is tried alone first, so that a building in front of such a collider
        // can't take its tap. If neither cast hits, nothing happens.
        if (
            !Physics.Cast(ray, RayDistance, 1 << TapRepairLayer, out var hit)
            && !Physics.Cast(ray, RayDistance, IncludeLayers, out hit)
        )
            return;
        if (!_isInTutorial)
            ProcessInput(hit.Collider.Node);
    }

    private void TrackDrag(IReadOnlyList<Touch> touches)
    {
        if (Input.Pressed && _canSwipe) // the last touch ended only one frame ago, perhaps far from here
        {
            _canSwipe = false;
            _camera.StopSwipe();
        }
        if (touches.Count is 1 or 2 && !_canSwipe)
        {
            _zoomActive = false;
            _canSwipe = true;
            _swipeCompleted = false;
            _camera.SetSwipeStatus(true);
            _lastDownPos = _lastMousePos = touches[0].Position;
        }
        else if (touches.Count != 1)
        {
            _canSwipe = false;
            _camera.StopSwipe();
        }
    }

    private void Drag(IReadOnlyList<Touch> touches)
    {
        var at = touches[0].Position;
        // Swipe gets the move since the last frame. It is skipped while _zoomActive is set, which
        // Pinch does and the next drag undoes.
        if (!_zoomActive && _lastMousePos != Vector2.Zero && touches.Count == 1)
            _swipeCompleted = _camera.Swipe(new(at - _lastMousePos, 0));
        _lastMousePos = at;

        Ui.Under(at, _under);
        bool isOnDropdown = false;
        // Any widget under the finger counts, not just the front one, so a drop-down button still
        // keeps the menu open when covered by its own picture.
        foreach (var widget in _under)
            isOnDropdown |= widget.GetAbove<IncomeViewDropdownButton>() is not null;
        if (!isOnDropdown)
            _dropdownMenu?.CloseMenu();
        // what lies behind another widget can't be held down
        if (_under.Count == 0 || _under[0].GetAbove<AutoTapSoftMoneyButton>() is not { IsAutoTapable: true } held)
            return;
        // A held button that can't be pressed reports the failed click instead of repeating.
        if (!held.CanPress)
            held.CallOnClickFailed();
        else if (!Input.Pressed && !Input.Released) // only the frames between them are time for which it was held
            _autoTap.OnTap(held);
    }

    private void WatchTap(Touch touch)
    {
        // Runs every frame of the touch but takes the starting point only in the first. The
        // verdict falls when the touch ends, and the state is then reset for the next one.
        if (_canAssaignCurrentTouch)
        {
            _canAssaignCurrentTouch = false;
            _initialTouchPos = touch.Position;
        }
        if (!touch.Ended)
            return;
        if (MathF.Abs(_initialTouchPos.LengthSquared() - touch.Position.LengthSquared()) <= TapDrift)
            _onTapOccured.Raise();
        _canAssaignCurrentTouch = true;
        _initialTouchPos = Vector2.Zero;
    }

    private void Pinch(Touch first, Touch second)
    {
        _zoomActive = true;
        _camera.SetSwipeStatus(false);
        // Moved is taken off to get last frame's positions: fingers that go from 200 to 230 pixels
        // apart zoom by 30, and closing ones by a negative amount.
        _camera.Zoom(
            Vector2.Distance(first.Position, second.Position)
                - Vector2.Distance(first.Position - first.Moved, second.Position - second.Moved)
        );
    }

    /// <summary>A turn of the wheel is a pinch that takes a few frames.</summary>
    private void Roll()
    {
        // Spends 35 percent of the rest per frame: of 70, first 24.5, leaving 45.5. Below 0.5 the
        // rest goes at once, so _wheel reaches exactly 0 and the zoom state can end.
        float step = MathF.Abs(_wheel) < WheelRest ? _wheel : _wheel * WheelShare;
        _wheel -= step;
        _camera.Zoom(step);
    }

    private void ProcessInput(Node hit)
    {
        if (_camera.IsZoomCutsceneInProgress())
            return;
        // Handled before the panel check, so repair taps count even with a panel open, while the
        // other layers need a free screen.
        if (hit.Layer == TapRepairLayer)
        {
            hit.Get<TapColliderView>()?.OnTap();
            return;
        }
        if (ViewHolder.CurrentPanel is not null)
            return;
        switch (hit.Layer)
        {
            case FactoryLayer:
                // The collider may sit on a child, so the building is looked for upwards from the
                // node that was hit.
                if (hit.GetAbove<BaseFactoryView>() is { } building)
                    _factories.OnFactoryClicked(building.ID);
                break;
            case HangarLayer:
                _cars.OpenCarManagementPanel();
                break;
            case MainStorageLayer:
                _storages.ProcessOrderStockClicked();
                break;
            case GarageLayer:
                _garage.OpenGarageWindow();
                break;
            case VipManager:
                _vipManagers.TryClaimVipManagerReward(VipManagerType.Hard);
                break;
        }
    }
}
