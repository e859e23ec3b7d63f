/*
 * Hands growth progress unchanged to a ResourcePoint as its stage, leaving both ready flags aside.
 */
using Engine;

namespace Game;

public sealed class ChangeVisualResourceProgressBehaviour : Component, IResourceProgressBehaviour
{
    public required ResourcePoint ResourcePoint { get; init; }

    public void OnProgressChanged(float progress, bool isReadyForHarvesting, bool isReadyToGrow) =>
        ResourcePoint.SetStage(progress);
}
