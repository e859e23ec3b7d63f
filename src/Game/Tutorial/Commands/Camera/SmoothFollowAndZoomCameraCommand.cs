using System.Numerics;

namespace Game;

/// <summary>A glide that closes in on something that moves.</summary>
public sealed class SmoothFollowAndZoomCameraCommand(
    Action finished,
    ICamera camera,
    float moveTime,
    Func<Vector3> getPosition,
    float zoom
) : MoveAndZoomCameraCommand(finished, camera, moveTime, getPosition, zoom)
{
    protected override bool FollowsTarget => true;
}
