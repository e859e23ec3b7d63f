/*
 * Moves the camera along with an object in a routine on routineHost, so the following outlives the
 * command, which finishes at once. The same command object must be started again to stop it.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Switches following on or off with each start; the script goes on meanwhile.</summary>
public sealed class CameraFollowObjectCommand(
    Action finished,
    ICamera camera,
    Func<Node> getObject,
    Component routineHost,
    Vector3 offset
) : CommandBase(finished)
{
    private Routine? _following;

    public bool IsFollowing => _following is { Running: true };

    public override void StartCommand()
    {
        if (IsFollowing)
            _following!.Stop();
        else
            _following = routineHost.Run(Follow(getObject()));
        Finish();
    }

    private IEnumerator Follow(Node target)
    {
        // Ends by itself once the target is gone, and the next start then follows anew.
        while (target.Exists())
        {
            camera.SetPosition(target.LocalPosition + offset);
            yield return null;
        }
    }
}
