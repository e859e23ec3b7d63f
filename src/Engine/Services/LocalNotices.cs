/*
 * Plan adds to a list that CancelPlanned empties; the channel is dropped, and the other calls do
 * nothing.
 */
namespace Engine;

/// <summary>Keeps the plan and shows nothing.</summary>
public sealed class LocalNotices : INotices
{
    public List<Reminder> Planned { get; } = [];

    public void Register(NoticeChannel channel) { }

    public void CancelPlanned() => Planned.Clear();

    public void CancelShown() { }

    public void Plan(string channel, Reminder reminder) => Planned.Add(reminder);
}
