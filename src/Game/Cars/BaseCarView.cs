using Engine;

namespace Game;

/// <summary>Where on a car a kind of tool sits.</summary>
public sealed record AttachmentPoint(AttachmentType Type, Node Point);

/// <summary>A car as it is seen in the town: all that the rules ask of its looks.</summary>
public abstract class BaseCarView : Component
{
    public abstract required CarMovingAgent CarMovingAgent { get; init; }
    public abstract required TrunkView Trunk { get; init; }
    public abstract required CarAnimations Animations { get; init; }
    public abstract required TextMoneyEffectContainer TextMoneyEffectContainer { get; init; }
    public abstract required Node TapPanel { get; init; }

    /// <summary>Where the camera sits that rides along.</summary>
    public abstract required Node CameraPosition { get; init; }
    public abstract CarLightView? CarLightView { get; init; }
    public abstract float CurrentSpeed { get; }
    public abstract float SpeedMultiplier { get; set; }
    public abstract bool IsMovingBackwards { get; set; }
    public abstract void EnableProgressBar(bool enabled);
    public abstract void EnableTapPanel(bool enabled);
    public abstract void SetTapCarCallback(Action? callback);
    public abstract void SetProgress(float progress, bool isFilling);
    public abstract void SetAttachment(BaseAttachmentView attachment);
    public abstract BaseAttachmentView? RemoveAttachment(AttachmentType type);
    public abstract void SetCarLightState(CarLightState state);
    public abstract void EnableWater(bool enabled);
    public abstract void EnableNitro(bool enabled);

    /// <summary>A view may show what the car does.</summary>
    public abstract bool IsDebug { get; init; }
    public abstract void SetDebugCarInfo(in CarInfo info);
}

/// <summary>What can be tapped on a car keeps facing the camera, whatever way the car drives.</summary>
public sealed class CarTapColliderLootAtCamera : Component
{
    private System.Numerics.Vector3 _angles;

    protected override void OnStarted()
    {
        if (Camera.Main is { } camera)
            _angles = camera.Node.Angles * new System.Numerics.Vector3(-1, 1, 1);
        Node.Angles = _angles;
    }

    protected override void OnFrame() => Node.Angles = _angles;
}
