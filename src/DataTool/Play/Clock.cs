namespace DataTool.Play;

/// <summary>Runs routines that yield seconds to wait.</summary>
internal sealed class Clock
{
    private readonly PriorityQueue<IEnumerator<double>, (double At, long Order)> _waiting = new();
    private long _order;

    /// <summary>Seconds played.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds between sittings and in front of advertisements: the world stands still, days go by.</summary>
    public double Away { get; set; }
    public double Real => Now + Away;

    public void Start(IEnumerable<double> routine) => _waiting.Enqueue(routine.GetEnumerator(), (Now, _order++));

    public void Clear() => _waiting.Clear();

    public void Run(Func<bool> stop)
    {
        while (!stop() && _waiting.TryDequeue(out var routine, out var when))
        {
            Now = Math.Max(Now, when.At);
            if (routine.MoveNext())
                _waiting.Enqueue(routine, (Now + Math.Max(0.05, routine.Current), _order++));
        }
    }
}
