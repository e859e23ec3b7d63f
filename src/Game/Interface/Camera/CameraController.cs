using System.Numerics;
using Engine;

namespace Game;

/// <summary>Where the camera over the town stands.</summary>
public sealed class CameraController(Component coroutiner) : IGetControllers, IInit, IFixedTick, ILateTick,
    IGetCameraInstance, ICamera, ICameraUpgradesUAndUiBehaviour, ICameraZoomListener, ICameraLock, ICameraNewCityEffect, IGetCameraZoomInterval, ICameraSwitcher, ICameraFollow
{
    private readonly Component _coroutiner = coroutiner;

    public MainCameraView? MainCamera => null;
    public float MaxZoom => -40;
    public float MinZoom => -280;
    public float WorkZoom => -140;
    public float FactoryZoom => -210;
    public float WelcomeZoom => -232;
    public float CurrentZoom => WorkZoom;
    public bool IsMoving => false;
    public float EnterCityAnimationLength => 0;
    public Vector3 TargetOffset => default;

    public void GetControllers(IGetController getHolder) { }
    public void Init() { }
    public void LateTick() { }
    public void FixedTick() { }

    public bool Swipe(Vector3 deltaPos) => false;
    public void StopSwipe() { }
    public void Zoom(float value) { }
    public void SetZoom(float zoom) { }
    public void SetIsSettingZoom(bool isSetting) { }
    public void SetPositionAndZoomWithCoef(Vector3 position, float zoom, bool forceZoom, bool snapToPos) { }
    public void SetBuildingPanelPosition(Vector3 position, bool snapToPos = false) { }
    public void ResetFromBuildingPanelPosition() { }
    public void SetSwipeStatus(bool status) { }
    public void SetPosition(Vector3 position) { }
    public void SetPositionSmooth(Vector3 position, float transitionTime) { }
    public void LookAtPosition(Vector3 position, bool forceBeyondBorders, bool useLookAtOffset, bool snapToPosition, bool zoom) { }
    public Vector3 GetMovingObjectPosition() => default;
    public bool IsZoomCutsceneInProgress() => false;
    public void CancelZoomCutscene() { }
    public void EnableAt(Vector3 position, Quaternion rotation, Vector3 target) { }
    public void Disable() { }
    public void SwitchTo(Vector3 position, Quaternion rotation, Vector3 target) { }
    public void SetVisibilityListener(Action<bool> listener) { }
    public void SetLODListener(Action<bool> listener) { }
    public void SetZoomListener(Action listener) { }
    public void Lock(bool lockState) { }
    public void EnableNewCityEffect(Action? finalCallback) { }
    public void EnableCityEnterEffect(Action? finalCallback) { }
    public void EnableCityEnterEffect(Action? finalCallback, Vector3 movePos) { }
    public (float Min, float Max) GetZoomInterval() => default;
    public (float Zoom, float Lod) GetZoomRatio() => default;
    public void SwitchToLootboxCamera(bool state) { }
    public void SetTarget(Node? target, bool snapToTarget) { }
    public bool IsInRangeWithTarget(Node target, float minDistance) => false;
}
