/*
 * Splits the camera over the town into narrow roles, all implemented by CameraController, so that
 * a caller can ask for just looking, following, locking or a city scene. The roles act on one
 * shared state: a lock taken through one of them also stops zooming and panning asked for through
 * another.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Where the player looks. Zooms are negative: the nearest is -40.</summary>
public interface ICamera
{
    /// <summary>
    /// The closest zoom, and so the greater number; MinZoom is the farthest.
    /// </summary>
    float MaxZoom { get; }
    float MinZoom { get; }
    float WorkZoom { get; }
    float FactoryZoom { get; }
    float WelcomeZoom { get; }
    float CurrentZoom { get; }
    bool IsMoving { get; }
    bool Swipe(Vector3 deltaPos);
    void StopSwipe();

    /// <summary>Ends the glide that follows a drag, which would carry the camera away from where it is sent.</summary>
    void StopGlide();
    void Zoom(float value);
    void SetZoom(float zoom);
    /// <summary>
    /// Pass true while fingers set the zoom and false afterwards, so that an overstretched zoom can
    /// spring back.
    /// </summary>
    void SetIsSettingZoom(bool isSetting);
    void SetPositionAndZoomWithCoef(Vector3 position, float zoom, bool forceZoom, bool snapToPos);

    /// <summary>Looks at a building while its window is open.</summary>
    void SetBuildingPanelPosition(Vector3 position, bool snapToPos = false);
    /// <summary>
    /// Ends what SetBuildingPanelPosition began, by restoring the zoom remembered there.
    /// </summary>
    void ResetFromBuildingPanelPosition();
    void SetSwipeStatus(bool status);
    void SetPosition(Vector3 position);
    void SetPositionSmooth(Vector3 position, float transitionTime);
    void LookAtPosition(
        Vector3 position,
        bool forceBeyondBorders,
        bool useLookAtOffset,
        bool snapToPosition,
        bool zoom
    );
    /// <summary>
    /// In the rig's local space; zero when there is no rig.
    /// </summary>
    Vector3 GetMovingObjectPosition();
    bool IsZoomCutsceneInProgress();
    void CancelZoomCutscene();
}

public interface ICameraZoomListener
{
    float CurrentZoom { get; }
    void SetVisibilityListener(Action<bool> listener);
    void SetLODListener(Action<bool> listener);
    void SetZoomListener(Action listener);
}

public interface IGetCameraInstance
{
    MainCameraView? MainCamera { get; }
}

public interface IGetCameraZoomInterval
{
    (float Min, float Max) GetZoomInterval();
    (float Zoom, float Lod) GetZoomRatio();
}

public interface ICameraFollow
{
    Vector3 TargetOffset { get; }
    /// <summary>
    /// Null ends the following and unlocks the camera.
    /// </summary>
    void SetTarget(Node? target, bool snapToTarget);
    bool IsInRangeWithTarget(Node target, float minDistance);
}

public interface ICameraSwitcher
{
    void SwitchToLootboxCamera(bool state);
}

public interface ICameraLock
{
    /// <summary>
    /// Shares its flag with SetTarget and the city scenes, so the last of them to write it wins.
    /// </summary>
    void Lock(bool lockState);
}

public interface ICameraUpgradesUAndUiBehaviour
{
    void EnableAt(Vector3 position, Quaternion rotation, Vector3 target);
    void Disable();
    void SwitchTo(Vector3 position, Quaternion rotation, Vector3 target);
}

public interface ICameraNewCityEffect
{
    void EnableNewCityEffect(Action? finalCallback);
    void EnableCityEnterEffect(Action? finalCallback);
    /// <summary>
    /// Also glides the rig to movePos, given in its local space, unless that is zero.
    /// </summary>
    void EnableCityEnterEffect(Action? finalCallback, Vector3 movePos);
    float EnterCityAnimationLength { get; }
}
