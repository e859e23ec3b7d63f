using System.Globalization;
using Engine;

namespace Desktop;

/// <summary>
/// Reminders while the window is minimised: in its title and on the desktop. Nothing is installed in the system, so none
/// comes after quitting.
/// </summary>
public sealed class DesktopNotices(ITracker report, Action<string?> showInTitle, Action<Reminder> showOnDesktop)
    : INotices
{
    private const string Service = "reminders";
    private readonly List<Reminder> _planned = [];
    private bool _isShown;

    public void Register(NoticeChannel channel) =>
        report.Send(Service, "channel", ("id", channel.Id), ("name", channel.Name), ("importance", channel.Importance));

    public void CancelPlanned()
    {
        if (_planned.Count > 0)
            report.Send(Service, "cancel", ("count", _planned.Count));
        _planned.Clear();
    }

    public void CancelShown()
    {
        if (_isShown)
            showInTitle(null);
        _isShown = false;
    }

    public void Plan(string channel, Reminder reminder)
    {
        _planned.Insert(_planned.FindLastIndex(other => other.FireTime <= reminder.FireTime) + 1, reminder);
        report.Send(
            Service,
            "plan",
            ("name", reminder.Name),
            ("at", reminder.FireTime.ToString("s", CultureInfo.InvariantCulture)),
            ("title", reminder.Title),
            ("text", reminder.Text)
        );
    }

    /// <summary>Shows each one whose time has come, once.</summary>
    public void ShowDue(DateTime local)
    {
        while (_planned is [var next, ..] && next.FireTime <= local)
        {
            _planned.RemoveAt(0);
            _isShown = true;
            report.Send(Service, "show", ("name", next.Name));
            showInTitle(next.Title);
            showOnDesktop(next);
        }
    }
}
