using Game;

namespace Data.Snapshots;

// What is saved of tasks and of the newcomers' pass. Fields stand in the order in which files hold them.

public class PlayerTaskSnapshot : BaseSnapshot<int>
{
    /// <summary>The name of a <see cref="PlayerTaskState"/>.</summary>
    public string? State;
    public double Progress;

    /// <summary>Counts only when it was updated.</summary>
    public double Target;
    public bool IsTargetUpdated;
}

public class NewbiePassSnap
{
    /// <summary>By the number of the mission, in spite of its name.</summary>
    public Dictionary<int, TaskProgress> MissionsByDay = [];
}

public class TaskProgress
{
    public int Progress;
    public TaskState State;
}

public class PassRewardsStateSnap
{
    public Dictionary<int, PassRewardStateSnap> PassRewardState = [];
}

public class PassRewardStateSnap
{
    public int Id;
    public TaskState State;
}
