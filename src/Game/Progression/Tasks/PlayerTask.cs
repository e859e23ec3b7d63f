using System.Globalization;
using Engine;

namespace Game;

/// <summary>One thing to reach, and what it is worth. It watches its part of the game and counts by itself while it is active.</summary>
public abstract class PlayerTask(PlayerTaskData data)
{
    private const double Tolerance = 0.1;

    /// <summary>Tells of every assignment, also of the state that it has.</summary>
    public event Action<PlayerTask, PlayerTaskState>? PlayerTaskStateChanged;
    public event Action<PlayerTask>? ProgressChanged;

    public int Number => data.TaskNumber;
    public string TargetObject => data.Object;
    public string Main => data.Main;
    public string TaskType => data.TaskType;
    public double Target { get; protected set; } = data.Target;
    public PlayerTaskRewardType RewardType { get; } =
        Enum.TryParse<PlayerTaskRewardType>(data.RewardType, out var type) ? type : PlayerTaskRewardType.none;
    public double Reward => data.Reward;
    public string RewardInfo => data.RewardInfo;
    public string Description => data.Description;
    public PlayerTaskState CurrentState { get; private set; }

    public double Progress
    {
        get;
        set
        {
            field = value;
            ProgressChanged.Tell(this);
        }
    }

    /// <summary>A mission counts only what happens after it has begun.</summary>
    public bool IsTypeMission => TaskType == "mission";

    /// <summary>How full its bar is.</summary>
    public float Share => Target > 0 ? (float)(Progress / Target) : 0;

    public string TextKey => "task_" + Number.ToString(CultureInfo.InvariantCulture);
    public virtual string ProgressToDisplay => Progress.ToString("F0", CultureInfo.InvariantCulture);
    public virtual string TargetToDisplay => Target.ToString("F0", CultureInfo.InvariantCulture);

    /// <summary>The sign of the currency that its text speaks of.</summary>
    public virtual object[] LocParams => [];
    public virtual bool CanUpdateTarget => false;

    protected bool IsActive => CurrentState == PlayerTaskState.Active;

    public void SetState(PlayerTaskState state)
    {
        CurrentState = state;
        PlayerTaskStateChanged.Tell(this, state);
    }

    public bool IsTargetReached() => IsTargetReached(Progress);

    public bool IsTargetReached(double progress) => progress - Target >= -Tolerance;

    /// <summary>What was done before the task began may finish it at once.</summary>
    public void InitCheck()
    {
        if (!IsTypeMission)
            OnInitCheck();
    }

    /// <summary>Takes the player to where it is done.</summary>
    public abstract void GoTo();

    protected virtual void OnInitCheck() { }

    protected void Reach(double progress)
    {
        if (!IsActive)
            return;

        Progress = progress;
        if (IsTargetReached())
            Finish();
    }

    protected void Add(double amount) => Reach(Progress + amount);

    protected void Finish()
    {
        if (IsActive)
            SetState(PlayerTaskState.Finished);
    }
}
