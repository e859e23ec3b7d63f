namespace DataTool.Play;

/// Runs routines that yield seconds to wait. Now counts the seconds played, Away the seconds between sessions.
class Clock
{
    readonly PriorityQueue<IEnumerator<double>, (double, long)> queue = new();
    long order;
    public double Now, Away;
    public double Real => Now + Away;
    public void Start(IEnumerable<double> routine) => queue.Enqueue(routine.GetEnumerator(), (Now, order++));
    public void Clear() => queue.Clear();
    public void Run(double until, Func<bool> stop)
    {
        while (!stop() && queue.TryPeek(out var r, out var when) && when.Item1 <= until)
        {
            queue.Dequeue();
            Now = Math.Max(Now, when.Item1);
            if (r.MoveNext()) queue.Enqueue(r, (Now + Math.Max(0.05, r.Current), order++));
        }
        if (!stop()) Now = Math.Max(Now, until);
    }
}
