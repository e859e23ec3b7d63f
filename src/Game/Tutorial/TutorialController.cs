namespace Game;

/// <summary>Leads the player through the lessons, one step after the other.</summary>
public sealed class TutorialController : IGetControllers, IGameDataConsumer, IDatabaseUser, IInit, ITick, ISavable, IFullReset, IUpdateSubscriber, IStorageWorkListener, ISoftCurrencyChangedListener, ITutorialControl,
    ITutorialController
{
    public Type ContainerType => typeof(TutorialContainer);
    public bool IsTutorialInProgress => false;
    public TutorialStep CurrentStepType => default;
    public bool IsPrestigeIntroFinished => false;

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }
    public void Init() { }
    public void Tick() { }
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }

    public void OnWorkUpdated(BaseCar car, BaseStorage storage, ResourceData resourceData, StorageWorkType workType) { }
    public void OnSoftCurrencyChanged(double amount) { }
    public void OnTutorialStarted(TutorialStep stepState) { }
    public void OnTutorialEnded(TutorialStep stepState) { }
    public bool IsTutorialFinished(TutorialStep step) => false;
    public bool IsFactoryTutorialFinished(string factoryId) => false;
    public bool IsOrderTutorialFinished() => false;
}
