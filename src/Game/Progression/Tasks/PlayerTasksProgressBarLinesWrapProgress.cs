using Engine;

namespace Game;

/// <summary>Which stretch of the line the strip shows, and how many there are.</summary>
public sealed class PlayerTasksProgressBarLinesWrapProgress : Component
{
    private int _maxCount;

    public required Label CountText { get; init; }

    public void SetWrapsCount(int count) => _maxCount = count;

    public void SetProgress(int currentWrap) => CountText.Text = $"{currentWrap + 1}\\{_maxCount}";
}
