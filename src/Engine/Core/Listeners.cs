namespace Engine;

/// <summary>
/// Tells what has happened. A listener that fails ends neither the others nor whoever tells of it: he may still owe
/// something.
/// </summary>
public static class Listeners
{
    public static void Tell(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Log.Guard(listener);
    }

    public static void Tell<T>(this Action<T>? listeners, T what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Log.Guard(listener, what);
    }

    public static void Tell<TFirst, TSecond>(this Action<TFirst, TSecond>? listeners, TFirst first, TSecond second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Log.Guard(listener, first, second);
    }

    /// <summary>Tells those who listen by an interface.</summary>
    public static void Tell<TListener, T>(this TListener[] listeners, Action<TListener, T> call, T what)
    {
        foreach (var listener in listeners)
            Log.Guard(call, listener, what);
    }
}
