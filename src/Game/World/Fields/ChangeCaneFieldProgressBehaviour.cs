/*
 * Hands growth progress to a ResourceCanePoint as its stage; the two ready flags are ignored.
 */
using Engine;

namespace Game;

public sealed class ChangeCaneFieldProgressBehaviour : Component, IResourceProgressBehaviour
{
    public required ResourceCanePoint ResourcePoint { get; init; }

    public void OnProgressChanged(float progress, bool isReadyForHarvesting, bool isReadyToGrow) =>
        ResourcePoint.SetStage(progress);
}
