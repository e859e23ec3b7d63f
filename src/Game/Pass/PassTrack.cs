/*
 * Binds each cell to its reward and draws the progress on a bar where one reward is one unit.
 */
using Engine;

namespace Game;

/// <summary>The rewards along their bar, and the points that fill it.</summary>
public sealed class PassTrack
{
    public required Slider ProgressBar { get; init; }
    public required Label CurrentPointsText { get; init; }
    public required IReadOnlyList<NewbieRewards> Rewards { get; init; }

    public void InitRewards(IReadOnlyDictionary<int, PassRewardState> rewards, Action<PassRewardState>? claim)
    {
        ProgressBar.Max = rewards.Count;
        foreach (var (place, cell) in Rewards.Index())
            cell.SetRewardData(rewards[place + 1], claim);
    }

    public void SetPassProgress(int openedStep, float stepTreshold, int eventPointsValue)
    {
        CurrentPointsText.Text = $"{eventPointsValue}";
        // With three steps opened and half of the next one reached, 3 + 0.5 puts the bar at 3.5.
        ProgressBar.Value = openedStep + stepTreshold;
    }
}
