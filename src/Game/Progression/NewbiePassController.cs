/*
 * Takes part in the game's life cycle as the newcomers' pass while keeping no state: the callbacks
 * for time, saving, spending and tutorials have empty bodies. Only ContainerType and
 * OnPurchaseOffer give an answer.
 */
namespace Game;

/// <summary>Seven days of small goals for new players.</summary>
[Unbuilt]
public sealed class NewbiePassController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IPause,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        IHardCurrencySpentListener,
        ITruckPartsCurrencySpentListener,
        IManagerPointsSpentListener,
        ITutorialControl,
        INewbiePassOffer
{
    /// <summary>
    /// The stored name is a literal with the plus sign that .NET puts before nested types, so
    /// renaming this class or moving the enum doesn't alter it.
    /// </summary>
    [StoredAs("Controllers.NewbiePassController+EventState")]
    public enum EventState
    {
        Inactive,
        Active,
        Finished,
    }

    public Type ContainerType => typeof(NewbiePassDataContainer);

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init() { }

    public void Tick() { }

    public void Pause(bool pauseStatus, GamePauseReason reason) { }

    public void Save() { }

    public void Reset() { }

    public void FullReset() { }

    public void OnHardCurrencySpent(int amount) { }

    public void OnTruckPartsCurrencySpent(int amount) { }

    public void OnManagerPointsSpent(int amount) { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    /// <summary>
    /// The list is new and empty on each call, so a caller may loop over it or add to it.
    /// </summary>
    public void OnPurchaseOffer(out List<string> purchaseRewards) => purchaseRewards = [];
}
