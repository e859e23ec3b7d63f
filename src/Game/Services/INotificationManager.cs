namespace Game;

public interface INotificationManager
{
    /// <summary>Takes back all reminders; with true it plans new ones.</summary>
    void RegisterNotifications(bool register);
}
