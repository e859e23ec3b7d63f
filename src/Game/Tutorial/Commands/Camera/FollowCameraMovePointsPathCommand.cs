/*
 * Samples a path by the share of time that has passed and puts the camera there, with the path's
 * own zoom. The start shows the first point at once, and the frame that reaches the end finishes
 * the command.
 */
using Engine;

namespace Game;

/// <summary>The flight over a town.</summary>
public sealed class FollowCameraMovePointsPathCommand(
    Action finished,
    ICamera camera,
    CameraMovePointsView path,
    float seconds,
    Action<float>? progress
) : CommandBase(finished)
{
    private float _elapsed;

    public override void StartCommand()
    {
        _elapsed = 0;
        LookAt(0);
    }

    public override void Tick()
    {
        _elapsed += Clock.Delta;
        float share = _elapsed / seconds;
        // The callback gets the raw share, which can pass 1 in the last frame: 5.1 of 5 seconds
        // gives 1.02, while the path is sampled at 1.
        progress?.Invoke(share);
        LookAt(Math.Min(share, 1));
        if (share >= 1)
            Finish();
    }

    private void LookAt(float share)
    {
        camera.LookAtPosition(
            path.SamplePosition(share),
            forceBeyondBorders: true,
            useLookAtOffset: false,
            snapToPosition: true,
            zoom: true
        );
        camera.SetZoom(path.SampleZoom(share));
    }
}
