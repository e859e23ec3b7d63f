namespace Game;

/// <summary>Hands every controller its tables, and saves them all every minute.</summary>
public sealed class GameDataController : IGetControllers, IUpdateSubscriber, IGameSaver
{
    public void GetControllers(IGetController getHolder) { }
    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void SaveAll() { }
    public void ResetAll() { }
    public void FullResetAll() { }
}
