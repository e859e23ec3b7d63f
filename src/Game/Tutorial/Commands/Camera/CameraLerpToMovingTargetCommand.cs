using System.Numerics;
using Engine;

namespace Game;

/// <summary>Leads the camera towards something that moves, until it is near enough.</summary>
public sealed class CameraLerpToMovingTargetCommand(
    Action finished,
    IGetCameraInstance cameraInstance,
    ICamera camera,
    ICameraFollow follow,
    Node target,
    float distanceThreshold = 5
) : CommandBase(finished)
{
    private const float Pull = 5; // share of the way, a second
    private MainCameraView? _view;

    /// <summary>Where the rig stands when the target is in the middle.</summary>
    public Vector3 TargetPosition => _view!.Node.ToLocal(target.Position + follow.TargetOffset) with { Y = 0 };

    public override void StartCommand() => _view = cameraInstance.MainCamera;

    public override void Tick()
    {
        camera.SetPosition(
            Vector3.Lerp(camera.GetMovingObjectPosition(), TargetPosition, Math.Min(1, Pull * Clock.Delta))
        );
        if (follow.IsInRangeWithTarget(target, distanceThreshold))
            Finish();
    }
}
