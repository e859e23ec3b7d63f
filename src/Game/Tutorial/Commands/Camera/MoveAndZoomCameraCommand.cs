/*
 * Notes the camera's place and zoom at the start, then blends both towards their targets in each
 * tick with one shared eased share, until the time is up.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A glide to a place and a zoom that is slow at both ends. It never ends in its start.</summary>
public class MoveAndZoomCameraCommand(
    Action finished,
    ICamera camera,
    float moveTime,
    Func<Vector3> getPosition,
    float zoom
) : CommandBase(finished)
{
    private Vector3 _start;
    private Vector3 _target;
    private float _startZoom;
    private float _elapsed;

    /// <summary>
    /// Overridden to true, it makes each tick ask for the target again, while the start point stays
    /// as noted.
    /// </summary>
    protected virtual bool FollowsTarget => false;

    public override void StartCommand()
    {
        _start = camera.GetMovingObjectPosition();
        _target = getPosition();
        _startZoom = camera.CurrentZoom;
        _elapsed = 0;
    }

    public override void Tick()
    {
        if (FollowsTarget)
            _target = getPosition();
        _elapsed += Clock.Delta;
        // Comparing first keeps a move time of zero from dividing: t is 1, and the first tick
        // lands on the target and finishes.
        float t = _elapsed >= moveTime ? 1 : _elapsed / moveTime;
        // Flat at both ends: t 0.25 gives about 0.16, and 0.5 gives 0.5.
        float share = t * t * (3 - 2 * t);
        camera.SetPosition(Vector3.Lerp(_start, _target, share));
        camera.SetZoom(float.Lerp(_startZoom, zoom, share));
        if (t >= 1)
            Finish();
    }
}
