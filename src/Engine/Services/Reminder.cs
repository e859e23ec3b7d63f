namespace Engine;

/// <summary>A message to a player who is away. It is due at a time of the machine's local clock.</summary>
public sealed record Reminder(string Name, string Title, string Text, DateTime FireTime)
{
    public Colour Colour { get; init; }
    public string SmallIcon { get; init; } = "";
    public string LargeIcon { get; init; } = "";
    public bool ShowsWholeText { get; init; }
    public bool CancelsOnTap { get; init; }
}
