namespace Game;

/// <summary>What was earned while nobody looked, and the windows that follow one another at the start of a session.</summary>
public sealed class WelcomeRewardController : IGetControllers, IGameDataConsumer, IDatabaseUser, IInit, ISavable, IFullReset, IOnVIPStateChange,
    IWelcomeReward, IOfflineManagerOffer, ILastVisitTime
{
    public event Action<bool> OnManagerBoughtStateChange { add { } remove { } }
    public Type ContainerType => typeof(BasicGameDataContainer);
    public bool IsWelcomeRewardApproved => false;
    public double PassiveIncomeMod1 => 1;
    public int TimeLimitInMinutes => 0;
    public bool IsWelcomeDialogTakenOrSkipped => false;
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
    public void Propose(bool resumeFromPause) { }
    public void SetOnTakenOrSkipped(int priority, Action<bool, Action> callback) { }
    public void SetOnOpenCallBack(Action callback) { }
    public void EnableManager() { }
    public void CancelManager() { }
}
