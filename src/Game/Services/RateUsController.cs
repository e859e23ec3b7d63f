using Engine;

namespace Game;

/// <summary>Asks now and then how the player likes the game.</summary>
[Unbuilt]
public sealed class RateUsController(Component coroutiner) : IGetControllers, IDatabaseUser, IInit, IUpdateSubscriber
{
    private readonly Component _coroutiner = coroutiner;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init() { }
}
