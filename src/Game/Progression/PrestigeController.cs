namespace Game;

/// <summary>The row of cities, and the move to the next one.</summary>
public sealed class PrestigeController(DbValue<int> currentPrestige) : IGetControllers, IGameDataConsumer, IDatabaseUser, IInit, IPostInit, IFullReset, IUpdateSubscriber, ISoftCurrencyChangedListener, ITutorialControl,
    IPrestige
{
    public event Action OnPrestigeChengedEvent { add { } remove { } }
    public event Action<int> PrestigePurchased { add { } remove { } }
    public Type ContainerType => typeof(PrestigeDataConteiner);
    public int GetPrestigeMod => 1;
    public int GetPrestigeModShow => 1;
    public int CurrentPrestige => currentPrestige.Value;
    public int MaxPrestige => 1;
    public double NextTierSoftCurrencyCost => -1;
    public bool IsFinishPrestigePanelActive => false;
    public bool IsNextPrestigePending => false;

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }
    public void Init() { }
    public void PostInit() { }
    public void FullReset() { }

    public void OnSoftCurrencyChanged(double amount) { }
    public void OnTutorialStarted(TutorialStep stepState) { }
    public void OnTutorialEnded(TutorialStep stepState) { }
    public void OnNextPrestige(bool reloadScene) { }
    public void ActivatePrestigePanel() { }
    public bool IsResourceAvailableOnCurrentPrestige(string resourceId, out int availableAtPrestigeNum)
    {
        availableAtPrestigeNum = 0;
        return false;
    }
}
