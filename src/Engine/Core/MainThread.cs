namespace Engine;

/// <summary>The way back from other threads.</summary>
public static class MainThread
{
    private static readonly System.Collections.Concurrent.ConcurrentQueue<Action> Queue = new();

    /// <summary>
    /// Takes an action from any thread and runs it in the queue's step of the next frame that comes to it.
    /// </summary>
    public static void Post(Action action) => Queue.Enqueue(action);

    /// <summary>
    /// Runs work on a worker and hands its result to the queue. Without Device.Workers the work is done at once, in the
    /// caller.
    /// </summary>
    public static void Work<T>(Func<T> work, Action<T> done)
    {
        void Do()
        {
            try
            {
                var result = work();
                Post(() => done(result));
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
        if (Device.Current.Workers)
            ThreadPool.QueueUserWorkItem(_ => Do());
        else
            Do();
    }

    internal static void Step()
    {
        for (int count = Queue.Count; count > 0 && Queue.TryDequeue(out var action); count--)
            Log.Guard(action);
    }

    internal static void Reset() => Queue.Clear();
}
