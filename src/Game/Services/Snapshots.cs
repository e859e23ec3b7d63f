/*
 * Keeps the names of events already sent for lookup; the lookups add nothing, so a caller must
 * record a name in the list itself.
 */
namespace Data.Snapshots;

// Which events were told already.

public class AnalyticsSnapshot
{
    public List<string> SentEvents = [];

    public bool IsEventSent(string name) => SentEvents.Contains(name);
}

public class TutorialAnalyticsSnapshot
{
    public List<string> SentStartEvents = [];
    public List<string> SentEndEvents = [];

    public bool IsEventSent(string name, bool start) => (start ? SentStartEvents : SentEndEvents).Contains(name);
}
