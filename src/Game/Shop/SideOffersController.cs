/*
 * Meets the interfaces of a side-offer controller with empty methods, so calls return at once and
 * change nothing. The one value it gives is ContainerType, which names BoostersContainer as its
 * data.
 */
namespace Game;

/// <summary>Boosters that are offered at the side of the screen.</summary>
[Unbuilt]
public sealed class SideOffersController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IUpdateSubscriber,
        ITutorialControl,
        ITransportBoost
{
    /// <summary>
    /// Both accessors are empty: a handler is not kept, so it is never called, and removing it is
    /// harmless.
    /// </summary>
    public event Action<CarType, float> OnTransportBoostChanged
    {
        add { }
        remove { }
    }
    public Type ContainerType => typeof(BoostersContainer);

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init() { }

    public void Tick() { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }
}
