/*
 * Calls listeners in the order in which they were added, each under Log.Guard, so that one which
 * throws doesn't keep the rest from running. Changes replace the array instead of writing to it,
 * so a Raise under way keeps to the listeners it began with.
 */
namespace Engine;

/// <summary>An ordered list of listeners. They may add, remove and clear while it is raised.</summary>
public sealed class Signal
{
    private Action[] _listeners = [];

    public void Add(Action listener) => _listeners = [.. _listeners, listener];

    public void Remove(Action listener)
    {
        // Of equal listeners only the latest goes; an unknown one changes nothing.
        int last = Array.LastIndexOf(_listeners, listener);
        if (last >= 0)
            _listeners = [.. _listeners[..last], .. _listeners[(last + 1)..]];
    }

    public void Clear() => _listeners = [];

    public void Raise()
    {
        foreach (var listener in _listeners)
            Log.Guard(listener);
    }
}

public sealed class Signal<T>
{
    private Action<T>[] _listeners = [];

    public void Add(Action<T> listener) => _listeners = [.. _listeners, listener];

    public void Remove(Action<T> listener)
    {
        int last = Array.LastIndexOf(_listeners, listener);
        if (last >= 0)
            _listeners = [.. _listeners[..last], .. _listeners[(last + 1)..]];
    }

    public void Clear() => _listeners = [];

    public void Raise(T value)
    {
        foreach (var listener in _listeners)
            Log.Guard(listener, value);
    }
}
