using Engine;

namespace Game;

/// <summary>What grows on one field: its packs in the order of the plan, each with its growing points.</summary>
public sealed class CropView : Component
{
    public required IResourceProgressBehaviour[][] Packs { get; init; }

    /// <summary>All points of a pack alike.</summary>
    public void Show(int pack, float progress)
    {
        foreach (var point in Packs[pack])
            point.OnProgressChanged(progress, progress >= 1, true);
    }

    public void Show(float progress)
    {
        for (int pack = 0; pack < Packs.Length; pack++)
            Show(pack, progress);
    }
}
