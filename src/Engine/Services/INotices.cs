namespace Engine;

/// <summary>Reminders for a player who is away.</summary>
public interface INotices
{
    void Register(NoticeChannel channel);
    void CancelPlanned();
    void CancelShown();
    void Plan(string channel, Reminder reminder);
}
