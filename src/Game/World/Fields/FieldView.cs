using Engine;

namespace Game;

/// <summary>
/// A field in the town. Its crop stands beside the looks of its levels, so that nothing that grows is lost when they
/// change.
/// </summary>
public sealed class FieldView : BaseFactoryView
{
    /// <summary>What grows here.</summary>
    public required ResourceType ResourceType { get; init; }
    public required ToolshedView Toolshed { get; init; }

    /// <summary>Everything that grows, shown once the field is bought.</summary>
    public required FieldLayoutView Layout { get; init; }
    public HarvestPackView[] HarvestPacks => Layout.HarvestPacks;

    /// <summary>How near a car that follows a pack's route must come to a point.</summary>
    public float HarvestDistance { get; init; } = 1.2f;
    public FieldTargetAnimations? FieldTargetAnimations => Layout.FieldTargetAnimations;
    public Node? AnimalFieldAudio { get; init; }

    public override void SetViewLevel(int level, bool animate)
    {
        base.SetViewLevel(level, animate);
        Layout.Node.Active = Toolshed.Node.Active = level > 0;
        if (level > 0)
            AnimalFieldAudio.SetActiveOptimize(true);
    }

    protected override void OnCreated() => ViewHolder.AddView(this);
}
