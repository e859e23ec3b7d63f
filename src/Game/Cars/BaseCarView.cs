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
}

public sealed class CarView : BaseCarView
{
    private readonly Dictionary<AttachmentType, BaseAttachmentView> _currentAttachments = [];

    public override required CarMovingAgent CarMovingAgent { get; init; }
    public override required TrunkView Trunk { get; init; }
    public override required CarAnimations Animations { get; init; }
    public override required TextMoneyEffectContainer TextMoneyEffectContainer { get; init; }
    public override required Node TapPanel { get; init; }
    public override required Node CameraPosition { get; init; }
    public override CarLightView? CarLightView { get; init; }
    public override float SpeedMultiplier { get; set; }
    public override bool IsMovingBackwards { get; set; }
    public required Image ProgressBar { get; init; }
    /// <summary>Shown and hidden together with what it fills.</summary>
    public required Node ProgressBoard { get; init; }
    public required TapColliderView[] TapColliders { get; init; }
    public AttachmentPoint[] AttachmentPoints { get; init; } = [];
    public WaterAnimation? WaterAnimation { get; init; }
    public Node? NitroFx { get; init; }

    public override void EnableProgressBar(bool enabled) => ProgressBoard.Active = enabled;
    public override void SetProgress(float progress, bool isFilling) => ProgressBar.Fill = isFilling ? progress : 1 - progress;

    public override void EnableTapPanel(bool enabled)
    {
        TapPanel.Active = enabled;
        foreach (var collider in TapColliders) collider.Node.Active = enabled;
    }

    public override void SetTapCarCallback(Action? callback)
    {
        foreach (var collider in TapColliders) collider.SetOnTapCallback(callback);
    }

    /// <summary>Without a place for it, it stays where it is.</summary>
    public override void SetAttachment(BaseAttachmentView attachment)
    {
        if (Array.Find(AttachmentPoints, point => point.Type == attachment.AttachmentType) is not { } place) return;
        attachment.Node.Put(place.Point, Keep.Nothing);
        _currentAttachments[attachment.AttachmentType] = attachment;
    }

    /// <summary>Whoever takes it off also puts it elsewhere.</summary>
    public override BaseAttachmentView? RemoveAttachment(AttachmentType type) => _currentAttachments.Remove(type, out var attachment) ? attachment : null;

    public override void SetCarLightState(CarLightState state) => CarLightView?.SetCarLightState(state);
    public override void EnableWater(bool enabled) => WaterAnimation?.EnableWater(enabled);
    public override void EnableNitro(bool enabled) => NitroFx?.Active = enabled;
}

/// <summary>What can be tapped on a car keeps facing the camera, whatever way the car drives.</summary>
public sealed class CarTapColliderLootAtCamera : Component
{
    private System.Numerics.Vector3 _angles;

    protected override void OnStarted()
    {
        if (Camera.Main is { } camera) _angles = camera.Node.Angles * new System.Numerics.Vector3(-1, 1, 1);
        Node.Angles = _angles;
    }

    protected override void OnFrame() => Node.Angles = _angles;
}
