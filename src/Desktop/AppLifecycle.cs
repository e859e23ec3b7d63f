using Engine;

namespace Desktop;

/// <summary>Turns what becomes of the window and the machine into what the game is told.</summary>
public sealed class AppLifecycle(Action<AppEvent> tell)
{
    private const long Sleep = 5 * TimeSpan.TicksPerSecond;
    private long _uptime = -1;
    private bool _closed;

    public bool Away { get; private set; }

    /// <summary>
    /// Looks once before every frame what has become of the program. A leap of the uptime means that the machine slept.
    /// </summary>
    public void Look(bool away, long uptime, bool closes)
    {
        bool slept = _uptime >= 0 && uptime - _uptime > Sleep;
        _uptime = uptime;
        if (away && !Away)
            Tell(AppEvent.FocusLost, AppEvent.Paused);
        if (!away && Away)
            Tell(AppEvent.Resumed, AppEvent.FocusGained);
        if (!away && !Away && slept)
            Tell(AppEvent.FocusLost, AppEvent.Paused, AppEvent.Resumed, AppEvent.FocusGained);
        Away = away;
        if (closes && !_closed)
            Tell(AppEvent.Quit);
        _closed |= closes;
    }

    private void Tell(params ReadOnlySpan<AppEvent> events)
    {
        foreach (var what in events)
            tell(what);
    }
}
