namespace Engine;

/// <summary>Remembers the latest events, and of older ones only their names.</summary>
public sealed class LocalTracker : ITracker
{
    private const int MostKept = 1000;
    private readonly HashSet<(string Service, string What)> _names = [];

    public List<(string Service, string What, (string Key, object? Value)[] Values)> Sent { get; } = [];

    /// <summary>The answer that comes at once, when it is set.</summary>
    public Install? KnownInstall { get; set; }

    public void Send(string service, string what, params (string Key, object? Value)[] values)
    {
        lock (Sent)
        {
            if (Sent.Count >= MostKept)
                Sent.RemoveRange(0, MostKept / 2);
            Sent.Add((service, what, values));
            _names.Add((service, what));
        }
    }

    public bool HasSent(string service, string what)
    {
        lock (Sent)
            return _names.Contains((service, what));
    }

    public void AskInstall(Action<Install> answer)
    {
        if (KnownInstall is null)
            MainThread.Post(() => answer(Install.Local));
        else
            answer(KnownInstall);
    }
}
