/*
 * Satisfies its interfaces without offering anything: the methods have empty bodies and the offer
 * properties give constants, so CanShow and IsPurchased are false and CurrentOffer is empty.
 * ContainerType still names CarRaceDataContainer. Only SetShowInThisSession holds a value, which
 * nothing here reads.
 */
namespace Game;

/// <summary>After lost races: parts of the champion's truck, one after the other.</summary>
[Unbuilt]
public sealed class RizozorOffersChainController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IPause,
        IFullReset,
        IUpdateSubscriber,
        IChampionOffer
{
    public Type ContainerType => typeof(CarRaceDataContainer);
    public bool IsPurchased => false;
    public bool CanShow => false;
    public bool SetShowInThisSession { get; set; }
    public string CurrentOffer => "";
    public bool AllreadyPurchased => false;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init() { }

    public void Tick() { }

    public void Pause(bool pauseStatus, GamePauseReason reason) { }

    public void FullReset() { }

    /// <summary>
    /// The callback is not invoked, so callers can't wait for it.
    /// </summary>
    public void ActivateOffer(Action? callback) { }

    public void InitOffer() { }

    public void OnPurchase() { }
}
