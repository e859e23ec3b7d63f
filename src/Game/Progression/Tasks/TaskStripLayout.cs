namespace Game;

/// <summary>How a line of tasks is cut into the stretches that the strip shows, and how the strip stands at rest.</summary>
public sealed class TaskStripLayout
{
    private const int MinSocketsCount = 4;
    private const int MaxSocketsCount = 5;

    /// <summary>Claimed sockets that stay in sight after a slide.</summary>
    private const int MinClaimedDisplayedCount = 1;

    private readonly int _tasks;
    private readonly bool _endsWithMove;
    private readonly List<int> _lineStarts = [0];

    public TaskStripLayout(int tasks, bool endsWithMove)
    {
        _tasks = tasks;
        _endsWithMove = endsWithMove;
        Sockets = Math.Clamp(tasks, MinSocketsCount, MaxSocketsCount);
        InitLinesWrapData();
    }

    /// <summary>In sight at a time.</summary>
    public int Sockets { get; }
    public int LastSlot => Sockets - 1;

    /// <summary>Neighbouring ones share a task.</summary>
    public int Lines => _lineStarts.Count;

    public int GetCurrentWrapID(int firstUnclaimed)
    {
        int line = _lineStarts.FindIndex(start => firstUnclaimed >= start && firstUnclaimed <= start + LastSlot);
        return line < 0 ? Lines - 1 : line;
    }

    /// <summary>What the sockets hold after the strip has slid on.</summary>
    public Ids GetIds(int firstUnclaimed) =>
        IdsFrom(Math.Max(0, Math.Min(firstUnclaimed - MinClaimedDisplayedCount, _tasks - Sockets)));

    public bool IsOnlyMoveLeft(int firstUnclaimed) => _endsWithMove && firstUnclaimed >= _tasks - 1;

    public Rest RestAt(int firstUnclaimed)
    {
        int line = GetCurrentWrapID(firstUnclaimed);
        int first = _lineStarts[line];
        int slot = firstUnclaimed < _tasks ? firstUnclaimed - first : LastSlot;
        return new(line, IdsFrom(first), slot, IsOnlyMoveLeft(firstUnclaimed));
    }

    private void InitLinesWrapData()
    {
        while (_lineStarts[^1] + Sockets < _tasks)
            _lineStarts.Add(Math.Min(_lineStarts[^1] + LastSlot - MinClaimedDisplayedCount + 1, _tasks - Sockets));
    }

    private Ids IdsFrom(int first) =>
        new(first, Math.Min(first + LastSlot, _tasks - 1), Math.Min(first + LastSlot + Sockets, _tasks - 1));

    /// <summary>Places in the line of tasks: those in sight, and the last one that waits hidden to slide in.</summary>
    public readonly record struct Ids(int FirstShown, int LastShown, int LastPlaced);

    /// <param name="Line">Counted from 0.</param>
    /// <param name="Tasks">What the sockets hold.</param>
    /// <param name="Slider">The socket that the fill reaches.</param>
    /// <param name="IsPrestigeLine">The coins for the move are shown in place of the sockets.</param>
    public readonly record struct Rest(int Line, Ids Tasks, int Slider, bool IsPrestigeLine);
}
