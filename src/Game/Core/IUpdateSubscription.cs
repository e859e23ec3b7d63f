namespace Game;

/// <summary>
/// Calls at a time, on game time. What was missed in a long frame is made up for within the next one.
/// </summary>
public interface IUpdateSubscription
{
    IUpdateCoroutine Every(float seconds, Action action);

    /// <summary>Runs the action on every frame on which the condition holds, or only on the first one.</summary>
    IUpdateCoroutine On(Func<bool> condition, Action action, bool once);
    IUpdateCoroutine OnceAfter(float seconds, Action action);
    IUpdateCoroutine OnceAfterTicks(int ticks, Action action);
}

public enum CoroutineState
{
    ACTIVE,
    PAUSED,
    DISPOSED,
}

/// <summary>The handle of one timed call.</summary>
public interface IUpdateCoroutine : IDisposable
{
    bool Pause();
    bool Resume();
    CoroutineState State { get; }
}
