namespace Game;

/// <summary>Saved games are there, or have their place, but the system keeps it shut. Nothing is damaged.</summary>
public sealed class SavesShutException(string path, bool isFull, Exception cause) : IOException(cause.Message, cause)
{
    public string Path { get; } = path;

    /// <summary>It can be read, but takes nothing new.</summary>
    public bool IsFull { get; } = isFull;
}
