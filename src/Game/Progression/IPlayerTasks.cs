/*
 * Defines the states and reward kinds of a player task and how others ask for progress. PlayerTask
 * joins a fixed data row to a changeable state, and IPlayerTasks hands tasks out by number, with
 * null meaning that there is none.
 */
namespace Game;

public enum PlayerTaskState
{
    Inactive,
    Active,
    Finished,
    Claimed,
}

public enum PlayerTaskRewardType
{
    none,
    currency,
    prestige,
    managercards,
    lootboxmanagers,
    lootboxgarage,
}

/// <summary>One thing to reach, and what it is worth.</summary>
public abstract class PlayerTask(PlayerTaskData data)
{
    public PlayerTaskData Data => data;
    public int Number => data.TaskNumber;
    public PlayerTaskState CurrentState { get; set; }
}

public interface IPlayerTasks
{
    int GetCompletedTasksCountOnAllPrestiges { get; }
    int GetCompletedTasksOnCurrentPrestige { get; }
    int GetTotalTasksCount { get; }

    /// <summary>After every claim.</summary>
    event Action OnTaskCompleted;
    PlayerTask? GetPlayerTask(int taskNumber);
    PlayerTask? GetPurchasePrestigeTask();
    bool AllTaskOnPrestigeCompleted { get; }
}
