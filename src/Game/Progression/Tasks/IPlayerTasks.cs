/*
 * Names the states of a task and the kinds of reward, and gives other code its view of the tasks:
 * counts, a claim event, and lookups whose null answer callers must handle.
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

public interface IPlayerTasks
{
    int GetCompletedTasksCountOnAllPrestiges { get; }
    int GetCompletedTasksOnCurrentPrestige { get; }
    int GetTotalTasksCount { get; }

    /// <summary>Tells of every claim.</summary>
    event Action OnTaskCompleted;
    PlayerTask? GetPlayerTask(int taskNumber);
    PlayerTask? GetPurchasePrestigeTask();
    bool AllTaskOnPrestigeCompleted { get; }
}
