using Engine;

namespace Game;

/// <summary>The crop of a field: its packs, and the ways that cars take through them.</summary>
public sealed class FieldLayoutView : Component
{
    public required HarvestPackView[] HarvestPacks { get; init; }

    /// <summary>Only where cars drive through the crop.</summary>
    public FieldTargetAnimations? FieldTargetAnimations { get; init; }
}
