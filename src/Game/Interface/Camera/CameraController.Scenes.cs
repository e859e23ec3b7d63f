/*
 * Runs two kinds of scene: a routine that zooms in frame by frame after the welcome reward, and
 * the flights out of and into a city, which LateTick steps through MoveCityEffect. The flights set
 * _lock and share one clock, _newCityEffectTime, while two flags tell which of them runs. They
 * write the zoom straight to MainCamera, so CurrentZoom stays the fixed start of the blend. Each
 * scene reports its end through a callback kept in a field.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

// The short scenes that the camera plays by itself: the descent at the start of a session, and the ways out of one city and into the next.
public sealed partial class CameraController
{
    private const float ZoomCutsceneSeconds = 1.5f;
    private const float NewCityEffectTimer = 2.5f;
    private const float NewCityEffectZoom = 120;
    private const float EnterCityZoom = 50;

    /// <summary>Once a city was left for the next one, every later start of the main scene flies in.</summary>
    private static bool EnteringCityFirstTime;

    private static readonly Vector3 NewCityEffectPosition = new(-15, 0, 75);

    private Routine? _zoomCutscene;
    private Action? _onZoomCutsceneFinished;
    private Action? _newCityEffectCallback;
    private Action? _enterCityEffectCallback;
    private bool _isZoomCutsceneInProgress;
    private bool _newCityEffectEbabled;
    private bool _enterCityEffectEnabled;
    private bool _cityEnterTutorialEnabled;
    private float _newCityEffectTime;
    private Vector3 _newCityEffectStartPosition;
    private Vector3 _newCityEffectEndPosition;

    public float EnterCityAnimationLength => NewCityEffectTimer;

    private bool IsCityEffectRunning => _newCityEffectEbabled || _enterCityEffectEnabled;

    public bool IsZoomCutsceneInProgress() => _isZoomCutsceneInProgress;

    public void CancelZoomCutscene()
    {
        if (!_isZoomCutsceneInProgress)
            return;
        // A stopped routine never reaches its own last steps, so the lines below do them here:
        // bring the HUD back, land on -140 and call back.
        _zoomCutscene?.Stop();
        _isZoomCutsceneInProgress = false;
        _panelHolder?.EnableAllHUD(true);
        SetZoom(UsualZoom);
        _onZoomCutsceneFinished?.Invoke();
    }

    public void EnableNewCityEffect(Action? finalCallback)
    {
        _lock = true;
        _newCityEffectEbabled = true;
        _newCityEffectCallback = finalCallback;
        if (Rig is { } rig)
            rig.LocalPosition = NewCityEffectPosition;
    }

    public void EnableCityEnterEffect(Action? finalCallback)
    {
        _lock = true;
        _enterCityEffectEnabled = true;
        // Only the start of the blend is set here; the view itself moves in the next LateTick.
        CurrentZoom = NewCityEffectZoom;
        _enterCityEffectCallback = finalCallback;
    }

    public void EnableCityEnterEffect(Action? finalCallback, Vector3 movePos)
    {
        EnableCityEnterEffect(finalCallback);
        _cityEnterTutorialEnabled = true;
        if (movePos != Vector3.Zero)
        {
            // The start is read at the call, so the rig glides from wherever it stands now.
            _newCityEffectStartPosition = GetMovingObjectPosition();
            _newCityEffectEndPosition = movePos;
        }
    }

    /// <summary>
    /// Init hands this to the welcome reward. The caller's goOn runs at once unless a session
    /// starts with an approved reward; then it waits until the descent ends or is cancelled.
    /// </summary>
    private void OnWelcomeTakenOrSkipped(bool isSessionStart, Action goOn)
    {
        void Finish()
        {
            goOn();
            _incomeView?.LockDropdownOpen(false);
        }

        if (!isSessionStart || !_welcomeReward.IsWelcomeRewardApproved)
        {
            Finish();
            return;
        }
        _zoomCutscene?.Stop();
        _isZoomCutsceneInProgress = true;
        _zoomCutscene = coroutiner.Run(ZoomIn(Finish));
    }

    private IEnumerator ZoomIn(Action finished)
    {
        _onZoomCutsceneFinished = finished;
        _panelHolder?.EnableAllHUD(false);
        _isZoomCutsceneInProgress = true;
        double start = Clock.Now;
        // A camera already at -140 or closer skips the flight. Otherwise the first step starts
        // from -280 whatever the zoom was, and half the way gives -210. Without a camera the way
        // counts as 1, which ends the loop after one pass.
        while (CurrentZoom < UsualZoom)
        {
            float way = MainCamera?.ZoomCutsceneCurve.At((float)(Clock.Now - start) / ZoomCutsceneSeconds) ?? 1;
            SetZoom(FarthestZoom + (UsualZoom - FarthestZoom) * Math.Clamp(way, 0, 1));
            yield return null;
        }
        _isZoomCutsceneInProgress = false;
        _panelHolder?.EnableAllHUD(true);
        _onZoomCutsceneFinished?.Invoke();
        _onZoomCutsceneFinished = null;
    }

    private void MoveCityEffect(Node rig)
    {
        _newCityEffectTime += Clock.Delta;
        float share = Math.Clamp(_newCityEffectTime / NewCityEffectTimer, 0, 1);
        if (_newCityEffectEbabled)
            LeaveCity(share);
        else
            EnterCityCameraLerp(rig, share);
    }

    private void LeaveCity(float share)
    {
        if (share >= 1)
        {
            _newCityEffectTime = NewCityEffectTimer;
            _newCityEffectEbabled = false;
            _newCityEffectCallback?.Invoke();
            EnteringCityFirstTime = true;
        }
        // Each frame blends from the same CurrentZoom: starting at -140, half the time gives -10.
        MainCamera!.SetZoom(CurrentZoom + share * (NewCityEffectZoom - CurrentZoom));
    }

    private void EnterCityCameraLerp(Node rig, float share)
    {
        MainCamera!.SetZoom(CurrentZoom + (EnterCityZoom - CurrentZoom) * share);
        // The weight share² · (3 - 2 · share) starts and ends gently: a quarter of the time covers
        // about 0.16 of the way.
        if (_cityEnterTutorialEnabled)
            rig.LocalPosition =
                _newCityEffectStartPosition
                + (_newCityEffectEndPosition - _newCityEffectStartPosition) * (share * share * (3 - 2 * share));
        if (_newCityEffectTime < NewCityEffectTimer)
            return;
        _newCityEffectTime = 0;
        // Until now this was the start of the blend; it takes over the zoom on screen so that
        // later zooming goes on from there.
        CurrentZoom = MainCamera.CurrentZoom;
        _enterCityEffectEnabled = false;
        _enterCityEffectCallback?.Invoke();
        _cityEnterTutorialEnabled = false;
        _newCityEffectStartPosition = _newCityEffectEndPosition = Vector3.Zero;
    }
}
