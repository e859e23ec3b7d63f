using System.Numerics;

namespace Game;

/// <summary>A glide to a place that is slow at both ends.</summary>
public sealed class MoveCameraCommand(Action finished, ICamera camera, Func<Vector3> getPosition, float moveTime)
    : CameraLerpCommand(finished, moveTime, SmoothStep, null, new CameraPositionLerp(camera, getPosition));
