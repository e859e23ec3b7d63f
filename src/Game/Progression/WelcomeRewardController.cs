/*
 * Runs the queue of start-up windows and nothing else: no reward is worked out, no manager can be
 * hired and nothing is stored. Callers register callbacks by slot with SetOnTakenOrSkipped,
 * Propose starts the lowest slot from 0 up, and each slot goes on through the continuation it is
 * given. The methods for saving, game data and the manager are empty.
 */
namespace Game;

/// <summary>
/// What was earned while nobody looked, and the windows that follow one another at the start of a session.
/// </summary>
[Unbuilt]
public sealed class WelcomeRewardController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ISavable,
        IFullReset,
        IOnVIPStateChange,
        IWelcomeReward,
        IOfflineManagerOffer,
        ILastVisitTime
{
    private readonly SortedDictionary<int, Action<bool, Action>> _onTakenOrSkippedCallbackMap = [];
    private bool _welcomeOfferShowedFirstTime;

    /// <summary>
    /// Handlers are dropped: the manager's state never changes here, so there is nothing to tell.
    /// </summary>
    public event Action<bool> OnManagerBoughtStateChange
    {
        add { }
        remove { }
    }
    public Type ContainerType => typeof(BasicGameDataContainer);
    public bool IsWelcomeRewardApproved => false;
    public double PassiveIncomeMod1 => 1;
    public int TimeLimitInMinutes => 0;
    public bool IsWelcomeDialogTakenOrSkipped { get; private set; }
    public bool IsManagerActive => false;
    public int OfflineTimer => 0;
    public GameTimestamp LastVisitTime => GameTime.Now;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void Init() { }

    public void Save() { }

    public void Reset() { }

    public void FullReset() { }

    public void OnVIPStateChange() { }

    /// <summary>The player is back: whatever waited for him follows.</summary>
    public void Propose(bool resumeFromPause)
    {
        // Before the first pass has ended, a return from pause is ignored, since it would start
        // the queue a second time beside the running one.
        if (!resumeFromPause || _welcomeOfferShowedFirstTime)
            RunAfter(-1);
    }

    public void SetOnTakenOrSkipped(int priority, Action<bool, Action> callback)
    {
        if (!_onTakenOrSkippedCallbackMap.TryAdd(priority, callback))
            throw new InvalidOperationException("Callback at slot " + priority + " is already registered");
    }

    public void SetOnOpenCallBack(Action callback) { }

    public void EnableManager() { }

    public void CancelManager() { }

    /// <summary>Each slot calls for the next one when it has had its turn.</summary>
    private void RunAfter(int priority)
    {
        IsWelcomeDialogTakenOrSkipped = true;
        foreach (var (slot, callback) in _onTakenOrSkippedCallbackMap)
        {
            if (slot <= priority)
                continue;
            // The flag stays false until the last slot has gone on, so each callback of the first
            // pass gets true.
            callback(!_welcomeOfferShowedFirstTime, () => RunAfter(slot));
            return;
        }
        _welcomeOfferShowedFirstTime = true;
    }
}
