/*
 * Shows the objects that the controller hands over and sends clicks back through its callbacks.
 * The missions and the claim action are set first, the rewards after them. Days count from 1 and
 * the panels from 0, hence the day - 1 in the lookups.
 */
namespace Game;

/// <summary>The first week: the track of rewards above the missions of one day.</summary>
public sealed class NewbiePassWindow : PanelBase
{
    private Action<PassRewardState>? _claimReward;
    private string? _additionText;

    /// <summary>From day 1 on.</summary>
    public required IReadOnlyList<DayPanel> DaysPanels { get; init; }
    public required PassTrack Track { get; init; }
    public required SimpleTimer Timer { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        // The text is fetched when the localization data is there; until then it is null.
        LocalizationController.LocalizeOnDataLoaded(() => _additionText = LocalizationController.Localize("time.pass"));
    }

    public void Initialize(
        IReadOnlyDictionary<int, List<NewBieTask>> missionsByDay,
        Action<NewBieTask> claimMission,
        Action<PassRewardState> claimReward
    )
    {
        _claimReward = claimReward;
        // Every panel needs an entry for its day, even an empty list, as a missing key throws:
        // seven panels ask for days 1 to 7.
        foreach (var (place, panel) in DaysPanels.Index())
            panel.SetDay(place + 1, missionsByDay[place + 1], claimMission, SetSelectedDay);
    }

    public void InitRewards(IReadOnlyDictionary<int, PassRewardState> rewards) =>
        Track.InitRewards(rewards, _claimReward);

    public override void Activate()
    {
        base.Activate();
        MissionClaimed();
    }

    public void MissionClaimed() => DaysPanels.FirstOrDefault(panel => panel.IsSelected)?.ScrollToNextMission();

    public void SetUnlockDay(int day, bool isUnlocked) => DaysPanels[day - 1].SetUnlock(isUnlocked);

    public void ShowIndication(int day, bool value) => DaysPanels[day - 1].ShowIndication(value);

    public void SetAllComplete(int day, bool value) => DaysPanels[day - 1].AllClaimed(value);

    public void SetSelectedDay(int day)
    {
        // Clearing all of them first leaves one panel selected, the one that MissionClaimed then
        // finds.
        foreach (var panel in DaysPanels)
            panel.SetNotSelected();
        DaysPanels[day - 1].Select();
    }

    /// <summary>May be called in every frame; a closed window writes nothing.</summary>
    public void SetTime(long seconds)
    {
        if (!Activated)
            return;

        // At 0 the timer disappears; below an hour, as at 3599, the third argument becomes true.
        Timer.Node.Active = seconds > 0;
        Timer.SetTime(seconds, _additionText, seconds < TimeFormatter.HOUR, TimeFormatter.TimeType.Days);
    }
}
