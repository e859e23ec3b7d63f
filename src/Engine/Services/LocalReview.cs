namespace Engine;

/// <summary>Takes no rating anywhere.</summary>
public sealed class LocalReview : IReview
{
    public string? Error { get; set; }

    /// <summary>What the player sees in place of a store's form.</summary>
    public Action? Show { get; set; }

    public void Request(Action<string?> done) => MainThread.Post(() => done(Error));

    public void Launch(Action<string?> done)
    {
        if (Error is null)
            Show?.Invoke();
        MainThread.Post(() => done(Error));
    }
}
