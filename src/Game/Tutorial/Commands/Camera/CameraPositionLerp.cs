/*
 * Blends the rig's position between two points that Init notes, so Init has to run before the
 * first Lerp.
 */
using System.Numerics;

namespace Game;

/// <summary>The place of the camera's rig.</summary>
public sealed class CameraPositionLerp(ICamera camera, Func<Vector3> getTargetPos) : ICameraLerp
{
    private Vector3 _initPos;
    private Vector3 _targetPos;

    public CameraPositionLerp(ICamera camera, Vector3 targetPos)
        : this(camera, () => targetPos) { }

    public void Init()
    {
        _initPos = camera.GetMovingObjectPosition();
        // Asked once per Init: a target that moves afterwards isn't followed.
        _targetPos = getTargetPos();
    }

    public void Lerp(float t) => camera.SetPosition(Vector3.Lerp(_initPos, _targetPos, Math.Clamp(t, 0, 1)));
}
