/*
 * Runs enumerators as coroutines on behalf of a component. The constructor walks the first stretch
 * at once; later Step resumes a routine when its wait is over, in a later frame than its last
 * walk. Yielded enumerators are stacked in _steps and run to their end before the outer one goes
 * on. All holds the running routines until they end, fail or are stopped.
 */
using System.Collections;

namespace Engine;

public sealed class Routine
{
    private static readonly List<Routine> All = [];
    /// <summary>
    /// Step goes over this copy, because a routine may start or stop others and so change All.
    /// </summary>
    private static readonly List<Routine> Walked = [];
    private readonly Component _host;
    private readonly Stack<IEnumerator> _steps = new();
    private Func<bool>? _wait;
    private long _since;

    internal Routine(Component host, IEnumerator first)
    {
        _host = host;
        // A refused routine never has Running set, so another one waiting for it goes on at once.
        if (!host.Exists() || !host.Node.ActiveInTree)
        {
            Log.Error("Routine on a hidden host: " + host.GetType().Name);
            return;
        }
        Running = true;
        _steps.Push(first);
        // Listed before the first walk, so that a Stop during that walk finds it and takes it out.
        All.Add(this);
        Advance();
    }

    public bool Running { get; private set; }

    public void Stop()
    {
        if (!Running)
            return;
        Running = false;
        All.Remove(this);
    }

    internal static void Step()
    {
        Walked.Clear();
        Walked.AddRange(All);
        foreach (var routine in Walked)
        {
            if (!routine.Running || routine._since >= Clock.Frame)
                continue;
            using (Meter.For(routine._steps.Peek()))
                routine.Advance();
        }
    }

    internal static void EndAll(Component host)
    {
        for (int i = All.Count - 1; i >= 0; i--)
        {
            if (All[i]._host == host)
                All[i].Stop();
        }
    }

    internal static void Reset() => All.Clear();

    private void Advance()
    {
        try
        {
            if (_wait is null || _wait())
                Walk();
        }
        catch (Exception exception)
        {
            // An error inside a nested enumerator ends the whole stack, not just the inner one;
            // other routines go on.
            Log.Exception(exception);
            Stop();
        }
    }

    private void Walk()
    {
        _since = Clock.Frame;
        _wait = null;
        while (Running)
        {
            var top = _steps.Peek();
            bool more = top.MoveNext();
            // The step may have stopped its own routine, for example by ending its host; what it
            // yielded no longer counts.
            if (!Running)
                return;
            if (!more)
            {
                _steps.Pop();
                if (_steps.Count == 0)
                    Stop();
                continue;
            }
            // Yielding null rests until a later frame, while a yielded enumerator is entered
            // within this one.
            if (top.Current is null)
                return;
            if (top.Current is IEnumerator inner)
            {
                _steps.Push(inner);
                continue;
            }
            _wait = WaitFor(top.Current);
            // Asked at once, so waiting for something already done costs no frame.
            if (!_wait())
                return;
            _wait = null;
        }
    }

    private static Func<bool> WaitFor(object what) =>
        what switch
        {
            Routine other => () => !other.Running,
            SceneWork work => () => work.Done,
            Wait.Waiting waiting => waiting.Begin(),
            _ => throw new NotSupportedException("A routine cannot wait for " + what),
        };
}
