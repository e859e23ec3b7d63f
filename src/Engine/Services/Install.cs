namespace Engine;

/// <summary>How this copy of the game came to its player. What isn't known is empty.</summary>
public sealed record Install(
    string Id,
    string Network,
    string Campaign,
    string AdGroup,
    string TrackerName = "",
    string TrackerToken = ""
)
{
    public static Install Local { get; } = new("local", "", "", "");
}
