using Engine;

namespace Game;

/// <summary>Eggs are there or not; until then only the water tells how long they take.</summary>
public sealed class EggResourceProgressBehaviour : Component, IResourceProgressBehaviour
{
    private int _contributorIndex = -1;

    public required Node Egg { get; init; }
    public required EggWaterView Water { get; init; }

    public void OnProgressChanged(float progress, bool isReadyForHarvesting, bool isReadyToGrow)
    {
        Egg.Active = progress >= 0.99f;
        if (_contributorIndex < 0)
            _contributorIndex = Water.GetContributorIndex();
        Water.ContributeProgress(_contributorIndex, progress, isReadyToGrow);
    }
}
