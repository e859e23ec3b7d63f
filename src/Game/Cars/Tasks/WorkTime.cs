namespace Game;

/// <summary>A piece of work that takes time by the game's clock. How long may change while it runs.</summary>
internal sealed class WorkTime
{
    private GameTimestamp? _start;

    public bool Runs => _start is not null;

    /// <summary>A share of it may be done already.</summary>
    public void Start(float seconds, float done = 0) =>
        _start = GameTime.Now.SubtractMilliseconds((int)MathF.Round(seconds * Math.Clamp(done, 0, 1) * 1000));

    public float Share(float seconds) =>
        seconds > 0 ? Math.Clamp(-GameTime.TicksUntil(_start!) / (seconds * TimeSpan.TicksPerSecond), 0, 1) : 1;

    public void Clear() => _start = null;
}
