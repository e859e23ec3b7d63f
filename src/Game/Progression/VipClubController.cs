/*
 * Answers as a club that nobody has joined: each property returns a constant and each method has
 * an empty body, so no call changes what a later one returns.
 */
namespace Game;

/// <summary>The club whose members earn more and see no advertisement.</summary>
[Unbuilt]
public sealed class VipClubController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IFullReset,
        IUpdateSubscriber,
        ITutorialControl,
        IVipClub
{
    public Type ContainerType => typeof(BasicGameDataContainer);
    public bool Purchased => false;
    public bool PurchasedOld => false;
    public bool ManagerCardClaimed => false;
    /// <summary>
    /// Neutral both as a factor and as a divisor: the welcome reward is multiplied by it, and its
    /// triple payout uses 3 / VIPMod, so 0 must not be returned here.
    /// </summary>
    public float VIPMod => 1;
    public bool IsNew => false;
    public bool IsFrenzyEnabled => false;
    public long TimeUnitilTickets => 0;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init() { }

    public void Tick() { }

    public void FullReset() { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    public void SetPurchased(bool value) { }

    public void CloseBunner() { }

    public void ClaimCard() { }

    /// <summary>
    /// Drops the callback, so whoever passes one is not called back.
    /// </summary>
    public void SetOnPurchasedStateChangedCallback(Action callback) { }

    public void ProcessPurchase() { }

    public void TryActivateBanner() { }

    public void OnAdsFrenzyOfferPurchased() { }
}
