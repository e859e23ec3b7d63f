/*
 * Shows one car: it switches nodes on and off and passes calls on to the parts the car is built
 * from. Lights, water and nitro are optional, and calls for a missing one do nothing, so callers
 * needn't know how a car is equipped. Attachments are kept by type, put on with SetAttachment and
 * handed back by RemoveAttachment.
 */
using Engine;

namespace Game;

public sealed class CarView : BaseCarView
{
    /// <summary>
    /// Holds what SetAttachment has placed, one per type.
    /// </summary>
    private readonly Dictionary<AttachmentType, BaseAttachmentView> _currentAttachments = [];

    public override required CarMovingAgent CarMovingAgent { get; init; }
    public override required TrunkView Trunk { get; init; }
    public override required CarAnimations Animations { get; init; }
    public override required TextMoneyEffectContainer TextMoneyEffectContainer { get; init; }
    public override required Node TapPanel { get; init; }
    public override required Node CameraPosition { get; init; }
    public override CarLightView? CarLightView { get; init; }
    public override float CurrentSpeed => 1;
    public override float SpeedMultiplier { get; set; }
    public override bool IsMovingBackwards { get; set; }
    public override bool IsDebug { get; init; }
    public required Image ProgressBar { get; init; }

    /// <summary>Shown and hidden together with what it fills.</summary>
    public required Node ProgressBoard { get; init; }
    public required TapColliderView[] TapColliders { get; init; }
    public AttachmentPoint[] AttachmentPoints { get; init; } = [];
    public WaterAnimation? WaterAnimation { get; init; }
    public Node? NitroFx { get; init; }

    public override void EnableProgressBar(bool enabled) => ProgressBoard.Active = enabled;

    /// <summary>
    /// Filling shows the progress itself, emptying what is left of it: 0.25 gives a fill of 0.25 or
    /// of 0.75.
    /// </summary>
    public override void SetProgress(float progress, bool isFilling) =>
        ProgressBar.Fill = isFilling ? progress : 1 - progress;

    /// <summary>
    /// Panel and colliders are switched together, so the car takes no taps while its panel is
    /// hidden.
    /// </summary>
    public override void EnableTapPanel(bool enabled)
    {
        TapPanel.Active = enabled;
        foreach (var collider in TapColliders)
            collider.Node.Active = enabled;
    }

    /// <summary>
    /// All colliders share one callback, so it doesn't matter which part of the car is tapped.
    /// </summary>
    public override void SetTapCarCallback(Action? callback)
    {
        foreach (var collider in TapColliders)
            collider.SetOnTapCallback(callback);
    }

    /// <summary>Without a place for it, it stays where it is.</summary>
    public override void SetAttachment(BaseAttachmentView attachment)
    {
        // The first point of a matching type is used. Without one nothing is recorded either, so
        // RemoveAttachment won't find the attachment later.
        if (Array.Find(AttachmentPoints, point => point.Type == attachment.AttachmentType) is not { } place)
            return;
        // A second attachment of the same type replaces the entry but doesn't move the node of the
        // former one; RemoveAttachment hands that out if it is called first.
        attachment.Node.Put(place.Point, Keep.Nothing);
        _currentAttachments[attachment.AttachmentType] = attachment;
    }

    /// <summary>Whoever takes it off also puts it elsewhere.</summary>
    public override BaseAttachmentView? RemoveAttachment(AttachmentType type) =>
        _currentAttachments.Remove(type, out var attachment) ? attachment : null;

    public override void SetCarLightState(CarLightState state) => CarLightView?.SetCarLightState(state);

    public override void EnableWater(bool enabled) => WaterAnimation?.EnableWater(enabled);

    public override void EnableNitro(bool enabled) => NitroFx?.Active = enabled;

    /// <summary>The hangar's list shows it for all cars.</summary>
    public override void SetDebugCarInfo(in CarInfo info) { }
}
