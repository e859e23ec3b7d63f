using System.Globalization;
using Engine;

namespace Game;

/// <summary>The town's line of tasks: one is active at a time, and its claim begins the next.</summary>
public sealed partial class PlayerTasksController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ISavable,
        IFullReset,
        ISoftCurrencyChangedListener,
        ISoftCurrencyGainedListener,
        ITruckPartsCurrencyGainedListener,
        ITruckPartsCurrencySpentListener,
        IManagerPointsGainedListener,
        ITacticsCouponsSpentListener,
        IOnPrestigeChange,
        ITutorialControl,
        ITutorialBlockSave,
        IPlayerTasks
{
    public const string DirNameForSprites = "PlayerTasks/PlayerTasksSpriteHolder";

    private readonly List<PlayerTask> _activeTasks = [];
    private PlayerTask[] _tasks = [];
    private PlayerTask? _prestigeTask;
    private PlayerTasksContainer _gameData = new();
    private PlayerTaskFactory _factory = null!;
    private PlayerTaskRewards _rewards = null!;
    private IPrestige _prestige = null!;
    private ITutorialController _tutorial = null!;
    private IAnalyticsController _analytics = null!;
    private PlayerTasksWindow? _window;
    private PlayerTaskTopBarView? _topBar;
    private PlayerTasksProgressBar? _progressBar;

    public event Action? OnTaskCompleted;

    public Type ContainerType => typeof(PlayerTasksContainer);
    public int GetCompletedTasksCountOnAllPrestiges => _claimedCount?.Value ?? 0;
    public int GetTotalTasksCount => _tasks.Length;
    public bool AllTaskOnPrestigeCompleted => GetCompletedTasksOnCurrentPrestige >= _tasks.Length;

    /// <summary>Being worked on or waiting for their claim; more than one only after an odd save.</summary>
    public IReadOnlyList<PlayerTask> ActiveTasks => _activeTasks;

    public int GetCompletedTasksOnCurrentPrestige
    {
        get
        {
            int claimed = 0;
            foreach (var task in _tasks)
            {
                if (task.CurrentState == PlayerTaskState.Claimed)
                    claimed++;
            }
            return claimed;
        }
    }

    public void GetControllers(IGetController getHolder)
    {
        _prestige = getHolder.Require<IPrestige>();
        _tutorial = getHolder.Require<ITutorialController>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _factory = new(getHolder, ClaimTask);
        _rewards = new(getHolder, ViewHolder.GetView<RewardEffectContainer>());
        _window = ViewHolder.GetView<PlayerTasksWindow>();
        _topBar = ViewHolder.GetView<PlayerTaskTopBarView>();
        _progressBar = ViewHolder.GetView<PlayerTasksProgressBar>();
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = (PlayerTasksContainer)container;

    public void Init()
    {
        WireViews();
        BuildTasks();
        Restore();
        _activeTasks.AddRange(
            _tasks.Where(task => task.CurrentState is PlayerTaskState.Active or PlayerTaskState.Finished)
        );
        AddActiveTasks();
        foreach (var task in _activeTasks)
            InitActiveTask(task);

        _window?.InitTopBar(isInit: true);
        _progressBar?.InitProgressBar(_tasks);
        _window?.SetAllTaskCompleted(_activeTasks.Count == 0);
        ShowBars(_tutorial.IsTutorialFinished(TutorialStep.IntroNew));
        Save();
    }

    public PlayerTask? GetPlayerTask(int taskNumber)
    {
        foreach (var task in _tasks) // lessons ask in every frame
        {
            if (task.Number == taskNumber)
                return task;
        }
        return null;
    }

    public PlayerTask? GetPurchasePrestigeTask() => _prestigeTask;

    /// <summary>Pays it, whatever its state, and begins the next. Reward and claim are saved in one frame.</summary>
    public void ClaimTask(PlayerTask task)
    {
        _window?.ClaimTopTask(task);
        if (_prestigeTask is null && task == _tasks[^1]) // no town follows
            _window?.Activate(); // behind the reward it tells that all is done
        Log.Guard(_rewards.Pay, task); // else it could be claimed, and paid, again
        _claimedCount!.Save(_claimedCount.Value + 1);

        task.PlayerTaskStateChanged -= OnTaskStateChanged;
        task.ProgressChanged -= OnProgressChanged;
        task.SetState(PlayerTaskState.Claimed);
        task.Progress = task.Target;
        _activeTasks.Remove(task);
        foreach (var next in AddActiveTasks())
            InitActiveTask(next);
        foreach (var waiting in _activeTasks)
            _window?.InitPlayerTaskPanel(waiting); // one that found no card before

        _progressBar?.OnTasksUpdated();
        OnTaskCompleted.Tell();
        Save();
        _window?.InitTopBar(isInit: false);
        _analytics.OnTaskCompleted(_claimedCount.Value.ToString(CultureInfo.InvariantCulture));
        _window?.SetAllTaskCompleted(_activeTasks.Count == 0);
    }

    public void GoTo(PlayerTask task)
    {
        // a lesson's hand may press the bar just before it can claim; a window would then cover what it points at
        if (_tutorial.IsTutorialInProgress)
            return;

        _window?.Close();
        task.GoTo();
    }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        if (stepState == TutorialStep.IntroNew)
            ShowBars(true);
        foreach (var task in _activeTasks)
            task.InitCheck(); // what came with the lesson counts, as a town's first cars
    }

    private void WireViews()
    {
        if (_window is null)
            return;

        var sprites = Assets.Require<PlayerTasksSpriteHolder>(DirNameForSprites);
        _window.Init(GetRewardSprites);
        _window.SetPlayerTaskTopBar(_topBar);
        _window.SetOnClaimCallback(ClaimTask);
        _window.SetOnGoToCallback(GoTo);
        _progressBar?.SetSpriteHolder(GetRewardSprites);
        ViewHolder.GetView<OpenPlayerTasksWindowButton>()?.onClick.Add(_window.Activate);

        PlayerTasksRewardSprites? GetRewardSprites(PlayerTask task) =>
            sprites.GetRewardSprites(task.RewardType, task.RewardInfo);
    }

    private void BuildTasks()
    {
        PlayerTask[] built =
        [
            .. _gameData
                .PlayerTaskData.Where(row => row.Prestige == _prestige.CurrentPrestige)
                .Select(_factory.Make)
                .OfType<PlayerTask>(),
        ];
        _prestigeTask = built.OfType<PrestigePlayerTask>().LastOrDefault();
        _tasks = [.. built.Order(new PlayerTaskComparer())];
    }

    /// <summary>The first task that hasn't begun, unless another one is still open.</summary>
    private PlayerTask[] AddActiveTasks()
    {
        if (
            _activeTasks.Count > 0
            || Array.Find(_tasks, task => task.CurrentState == PlayerTaskState.Inactive) is not { } next
        )
            return [];

        _activeTasks.Add(next);
        return [next];
    }

    private void InitActiveTask(PlayerTask task)
    {
        if (task.CurrentState == PlayerTaskState.Inactive)
            task.SetState(PlayerTaskState.Active);
        task.PlayerTaskStateChanged += OnTaskStateChanged;
        task.ProgressChanged += OnProgressChanged;
        (task as IUpdatableTargetPlayerTask)?.UpdateTarget();
        _window?.InitPlayerTaskPanel(task);
        task.InitCheck();
    }

    private void OnTaskStateChanged(PlayerTask task, PlayerTaskState state)
    {
        if (state != PlayerTaskState.Finished)
            return;

        _window?.EnableClaim(task);
        Save();
    }

    /// <summary>
    /// What was done can't be done again, so its count is saved with it. Coins come all the time, and wait for the next
    /// saving of all.
    /// </summary>
    private void OnProgressChanged(PlayerTask task)
    {
        _window?.UpdateProgress(task);
        if (task is not GainSoftPlayerTask)
            Save();
    }

    private void ShowBars(bool show)
    {
        _topBar.SetActiveOptimize(show && !AllTaskOnPrestigeCompleted);
        _progressBar.SetActiveOptimize(show && _tasks.Length > 0);
    }
}
