using Engine;

namespace Game;

/// <summary>Something that fills up, such as a jar of milk.</summary>
public sealed class ChangeScaleResourceProgressBehaviour : Component, IResourceProgressBehaviour
{
    public required Node Filling { get; init; }

    public void OnProgressChanged(float progress, bool isReadyForHarvesting, bool isReadyToGrow) =>
        Filling.LocalScale = new(1, progress, 1);
}
