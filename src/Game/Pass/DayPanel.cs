/*
 * Ties a day's tab to its mission list, which is visible while the day is selected. The setters
 * store one flag each and call Refresh, which works out the tab's look from them, so they may come
 * in any order. Scrolling to a claimable mission is put off to the next OnFrame.
 */
using Engine;
using static Game.DayButton;

namespace Game;

/// <summary>A day of the pass: its tab and the list of its missions.</summary>
public sealed class DayPanel : Component
{
    private const float ScrollSpeed = 5;

    private bool _isUnlocked;
    private bool _completed;
    private bool _needUpdate;

    public required DayButton SelectButton { get; init; }
    public required Label DayText { get; init; }
    public required IReadOnlyList<NewbieMissionReward> MissionRewards { get; init; }
    public required ScrollView Scroll { get; init; }
    public required Node Indication { get; init; }

    public bool IsSelected { get; private set; }

    /// <summary>
    /// Call once for a panel, as each call adds another listener to the tab.
    /// </summary>
    public void SetDay(int day, IReadOnlyList<NewBieTask> missions, Action<NewBieTask> claim, Action<int> select)
    {
        SelectButton.OnClick.Add(() => select(day));
        DayText.Text = $"{day}";
        foreach (var (place, row) in MissionRewards.Index())
        {
            // With 3 missions and 5 rows the last two rows are hidden; missions beyond the last
            // row aren't shown.
            row.Node.Active = place < missions.Count;
            if (place < missions.Count)
                row.SetTask(missions[place], claim);
        }

        SetNotSelected();
    }

    public void SetNotSelected()
    {
        IsSelected = false;
        Refresh();
    }

    public void Select()
    {
        IsSelected = true;
        Refresh();
        ScrollToNextMission();
    }

    public void SetUnlock(bool isUnlocked)
    {
        _isUnlocked = isUnlocked;
        Refresh();
    }

    public void AllClaimed(bool state)
    {
        _completed = state;
        Refresh();
    }

    public void ShowIndication(bool value) => Indication.Active = value;

    public void ScrollToNextMission() => _needUpdate = true;

    protected override void OnFrame()
    {
        if (!_needUpdate)
            return;

        // Cleared before the search, so a day with nothing ready doesn't search again each frame.
        _needUpdate = false;
        if (MissionRewards.FirstOrDefault(static row => row.IsReady) is not { } ready)
            return;

        // Brings the layout up to date first, as the list may have just become visible and the
        // scroll needs the row's real place.
        Ui.LayOut();
        Run(ScrollRectUtilities.FocusOnItemCoroutine(Scroll, (Rect)ready.Node, ScrollSpeed));
    }

    private void Refresh()
    {
        Scroll.Node.Active = IsSelected;
        // The order sets the priority: a completed day looks completed even while selected, though
        // its list stays open.
        SelectButton.SetState(
            _completed ? NewbieDayBtnState.Completed
            : IsSelected ? NewbieDayBtnState.Selected
            : _isUnlocked ? NewbieDayBtnState.Active
            : NewbieDayBtnState.Blocked
        );
    }
}
