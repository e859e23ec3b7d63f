/*
 * Implements the task interfaces with fixed answers: counts are 0, lookups give null, and the
 * currency, prestige and tutorial callbacks have empty bodies. Readers such as the statistics
 * window can query it and subscribe to it at any time, since no answer depends on earlier calls.
 */
namespace Game;

/// <summary>What there is to reach in each city, and what it is worth.</summary>
[Unbuilt]
public sealed class PlayerTasksController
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
    /// <summary>
    /// Handlers are accepted and dropped, so nothing subscribed here is called or kept alive.
    /// </summary>
    public event Action OnTaskCompleted
    {
        add { }
        remove { }
    }
    public Type ContainerType => typeof(PlayerTasksContainer);
    public int GetCompletedTasksCountOnAllPrestiges => 0;
    public int GetCompletedTasksOnCurrentPrestige => 0;
    public int GetTotalTasksCount => 0;
    /// <summary>
    /// Stays false although 0 of 0 tasks are done, so empty counts don't pass for a completed city.
    /// </summary>
    public bool AllTaskOnPrestigeCompleted => false;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void Init() { }

    public void Save() { }

    public void Reset() { }

    public void FullReset() { }

    public void OnSoftCurrencyChanged(double amount) { }

    public void OnSoftCurrencyGained(double amount) { }

    public void OnTruckPartsCurrencyGained(int amount) { }

    public void OnTruckPartsCurrencySpent(int amount) { }

    public void OnManagerPointsGained(int amount) { }

    public void OnTacticsCouponsAmountSpent(int spentAmount) { }

    public void OnPrestigeChange() { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    public bool IsSavingBlockedByTutorial { private get; set; }

    /// <summary>
    /// Null for every number, so callers need a branch for a missing task.
    /// </summary>
    public PlayerTask? GetPlayerTask(int taskNumber) => null;

    public PlayerTask? GetPurchasePrestigeTask() => null;
}
