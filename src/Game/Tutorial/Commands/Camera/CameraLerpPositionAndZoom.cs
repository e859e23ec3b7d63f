/*
 * Joins a position lerp and a zoom lerp under one clock and one map, so both get the same share at
 * each tick; CameraLerpCommand does the timing and the finishing.
 */
using System.Numerics;

namespace Game;

/// <summary>A glide to a place and a zoom.</summary>
public sealed class CameraLerpPositionAndZoom(
    Action finished,
    ICamera camera,
    Func<Vector3> getPosition,
    Func<float> getZoom,
    float duration,
    Func<float, float>? map = null,
    Func<bool>? prematureFinish = null
)
    : CameraLerpCommand(
        finished,
        duration,
        map,
        prematureFinish,
        new CameraPositionLerp(camera, getPosition),
        new CameraZoomLerp(camera, getZoom)
    )
{
    /// <summary>
    /// For a fixed goal: wraps both values in functions that return them unchanged.
    /// </summary>
    public CameraLerpPositionAndZoom(
        Action finished,
        ICamera camera,
        Vector3 position,
        float zoom,
        float duration,
        Func<float, float>? map = null,
        Func<bool>? prematureFinish = null
    )
        : this(finished, camera, () => position, () => zoom, duration, map, prematureFinish) { }
}
