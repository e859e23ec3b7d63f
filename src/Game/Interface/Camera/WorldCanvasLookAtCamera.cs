/*
 * Copies the camera's rotation, turned half round, onto its node as soon as a camera is found.
 * Creation and start both try, and ResetCamera takes the rotation afresh. With continuous updating
 * on, each frame tries again until that succeeds and then reapplies the stored rotation, not the
 * camera's present one.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Turns a label in the world towards the player, once.</summary>
public sealed class WorldCanvasLookAtCamera : Component
{
    private Quaternion _targetRot;
    private bool _isInit;
    private bool _updateContinuously;

    /// <summary>None: the main one.</summary>
    public Camera? Camera { get; init; }
    public bool UpdateContinuously
    {
        init => _updateContinuously = value;
    }

    public void SetUpdateContinuously(bool updateContinuously) => _updateContinuously = updateContinuously;

    public void ResetCamera()
    {
        _isInit = false;
        Init();
    }

    public void Init()
    {
        if (_isInit || (Camera ?? Engine.Camera.Main) is not { } camera)
            return;
        // The half turn makes the label face back along the camera's line of sight.
        _targetRot = camera.Node.Rotation * Maths.Turn(new(0, 180, 0));
        Node.Rotation = _targetRot;
        _isInit = true;
    }

    protected override void OnCreated() => Init();

    protected override void OnStarted() => Init();

    protected override void OnFrame()
    {
        if (!_updateContinuously)
            return;
        Init();
        if (_isInit)
            Node.Rotation = _targetRot;
    }
}
