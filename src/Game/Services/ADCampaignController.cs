namespace Game;

/// <summary>More income for some minutes after each advertisement.</summary>
[Unbuilt]
public sealed class ADCampaignController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        ITutorialControl,
        IADCampaign
{
    public Type ContainerType => typeof(BasicGameDataContainer);
    public bool IsActive => false;
    public float GetAdModMulty => 1;
    public float RemainingActiveTimer => 0;
    public GameTimestamp? AdCampaignTimer => null;
    public float GetAdMod => 1;
    public int TotalActivationCount => 0;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init() { }

    public void Tick() { }

    public void Save() { }

    public void Reset() { }

    public void FullReset() { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    public void ProcessPassiveIncomeCollected() { }

    public void SetOnAdChange(Action callback) { }
}
