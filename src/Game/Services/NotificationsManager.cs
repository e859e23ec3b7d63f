namespace Game;

/// <summary>Reminders for the time when the game is closed.</summary>
[Unbuilt]
public sealed class NotificationsManager : IGetControllers, IGameDataConsumer, INotificationManager
{
    public Type ContainerType => typeof(BasicGameDataContainer);

    public void GetControllers(IGetController getHolder) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void RegisterNotifications(bool register) { }
}
