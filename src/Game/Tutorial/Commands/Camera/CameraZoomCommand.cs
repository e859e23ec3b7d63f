namespace Game;

/// <summary>An even change of the zoom.</summary>
public sealed class CameraZoomCommand(Action finished, ICamera camera, float zoom, float zoomTime)
    : CameraLerpCommand(finished, zoomTime, null, null, new CameraZoomLerp(camera, zoom));
