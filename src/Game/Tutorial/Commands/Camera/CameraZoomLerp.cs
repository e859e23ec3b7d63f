/*
 * Blends the zoom between two values that Init notes, so Init has to run before the first Lerp.
 */
namespace Game;

/// <summary>The camera's zoom.</summary>
public sealed class CameraZoomLerp(ICamera camera, Func<float> getTargetZoom) : ICameraLerp
{
    private float _initZoom;
    private float _targetZoom;

    public CameraZoomLerp(ICamera camera, float targetZoom)
        : this(camera, () => targetZoom) { }

    public void Init()
    {
        _initZoom = camera.CurrentZoom;
        _targetZoom = getTargetZoom();
    }

    /// <summary>
    /// From 10 to 20, a share of 0.25 gives 12.5 and one of 1.3 gives 20.
    /// </summary>
    public void Lerp(float t) => camera.SetZoom(float.Lerp(_initZoom, _targetZoom, Math.Clamp(t, 0, 1)));
}
