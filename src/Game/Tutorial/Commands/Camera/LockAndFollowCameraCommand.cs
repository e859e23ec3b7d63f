using Engine;

namespace Game;

/// <summary>Locks the camera onto a target; without one it is released where it is.</summary>
public class LockAndFollowCameraCommand(Action finished, ICameraFollow follow, Node? target) : CommandBase(finished)
{
    protected virtual Node? Target => target;

    public override void StartCommand()
    {
        follow.SetTarget(Target, snapToTarget: false);
        Finish();
    }
}
