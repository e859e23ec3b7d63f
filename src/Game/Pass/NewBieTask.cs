/*
 * Holds one mission's goal, progress and state, and passes changes on. The constructor reads the
 * goal from the mission's row; setting Progress or State then redraws the attached row, if there
 * is one. A new State also reaches the callback given to SetOnStateChangedCallback.
 */
using System.Globalization;

namespace Game;

/// <summary>A mission of the first week, and how far the player is with it.</summary>
public sealed class NewBieTask
{
    /// <summary>
    /// Keeps the day above the low 16 bits of Id: day 2 and mission 5 give 131072 | 5 = 131077. A
    /// MissionID must stay below 65536, or it would run into the day.
    /// </summary>
    private const int DayShift = 16;
    private Action<NewBieTask>? _stateChanged;

    public NewBieTask(int day, NewbiePassMissions row)
    {
        Day = day;
        MissionId = row.MissionID;
        Type = row.Object;
        Icon = row.Icon;
        Reward = row.Reward;
        if (Type is TaskType.OpenLootbox or TaskType.Build)
        {
            TargetValue = 1;
            TargetName = row.Target;
            return;
        }

        TargetValue = int.TryParse(row.Target, CultureInfo.InvariantCulture, out int number) ? number : 0;
        TargetName = TargetValue.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>What it is saved under.</summary>
    public int Id => MissionId | (Day << DayShift);
    public int Day { get; }
    public int MissionId { get; }
    public TaskType Type { get; }
    public string Icon { get; }
    public int TargetValue { get; }
    public string TargetName { get; }

    /// <summary>In points of the pass.</summary>
    public int Reward { get; }
    public NewbieMissionReward? View { get; set; }

    public int Progress
    {
        get;
        set
        {
            field = value;
            View?.UpdateProgress();
        }
    }

    public TaskState State
    {
        get;
        set
        {
            // Stored first, because the row and the callback both read State back from the
            // mission.
            field = value;
            View?.SetState();
            _stateChanged?.Invoke(this);
        }
    }

    public void SetOnStateChangedCallback(Action<NewBieTask> stateChanged) => _stateChanged = stateChanged;
}
