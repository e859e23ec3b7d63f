using Engine;

namespace Game;

/// <summary>The water that all nests of a yard share. It sinks while their eggs grow.</summary>
public sealed class EggWaterView : Component
{
    private readonly List<float> _progressContributors = [];

    public required Node WaterMovingObject { get; init; }
    public required float FullY { get; init; }
    public required float EmptyY { get; init; }

    public int GetContributorIndex()
    {
        _progressContributors.Add(0);
        return _progressContributors.Count - 1;
    }

    /// <summary>A dry nest counts as an empty trough.</summary>
    public void ContributeProgress(int nest, float progress, bool isWatered)
    {
        _progressContributors[nest] = isWatered ? progress : 1;
        float sum = 0;
        foreach (float share in _progressContributors)
            sum += share;
        WaterMovingObject.LocalPosition = new(
            0,
            FullY + (EmptyY - FullY) * Math.Clamp(sum / _progressContributors.Count, 0, 1),
            0
        );
    }
}
