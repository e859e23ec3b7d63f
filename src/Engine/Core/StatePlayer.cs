namespace Engine;

/// <summary>Walks a machine and plays its clips on its node.</summary>
public sealed class StatePlayer : Component
{
    private readonly Dictionary<string, StateMark> _marks = [];
    private readonly HashSet<string> _triggers = [];
    private readonly Dictionary<string, bool> _flags = [];
    private readonly Queue<(StateMark Mark, Func<StateMark, Action?> Which)> _due = new();
    private (string Name, Clip? Clip, string? Next, Func<StateMark>? Mark) _now = (StateMachine.End, null, null, null);
    private float _share;

    public required StateMachine Machine { get; init; }
    public float Speed { get; set; } = 1;

    /// <summary>False: whenever it is shown it begins anew in the first state, with no trigger set.</summary>
    public bool KeepsState { get; set; }
    public string State => _now.Name;

    /// <summary>Share of the state's clip; 1 when it has ended or there is none.</summary>
    public float Progress => _now.Clip is null ? 1 : _share;
    public float Seconds => _now.Clip?.Seconds ?? 0;

    /// <summary>Enters a state now; marks and calls follow in this frame's clip step.</summary>
    public void Play(string state, float progress = 0)
    {
        Mark(State, mark => mark.Left);
        _now = Machine.Find(state);
        _share = progress;
        if (_now.Clip?.Pose is { } pose)
            Log.Guard(pose, Node, _share);
        Mark(State, mark => mark.Entered);
    }

    /// <summary>Latched until a way uses it; setting it twice is setting it once.</summary>
    public void Set(string trigger) => _triggers.Add(trigger);

    public void Clear(string trigger) => _triggers.Remove(trigger);

    public bool IsSet(string trigger) => _triggers.Contains(trigger);

    public void Flag(string flag, bool value) => _flags[flag] = value;

    /// <summary>The first mark of that class, in the order of the states.</summary>
    public T? Mark<T>()
        where T : StateMark => Machine._states.Select(state => MarkOf(state.Name)).OfType<T>().FirstOrDefault();

    protected internal override void OnShown()
    {
        if (KeepsState && State != StateMachine.End)
            return;
        _triggers.Clear();
        _due.Clear();
        _now = Machine.Find(StateMachine.End);
        if (Machine._states.Count > 0)
            Play(Machine._states[0].Name);
    }

    internal void Move(float delta)
    {
        Tell();
        var (name, clip, next, _) = _now;
        bool ended = clip is null || clip.Ends(_share);
        if (!ended)
        {
            float before = _share,
                after = clip!.Move(Node, ref _share, delta * Speed);
            clip.Tell(Node, before, after);
            ended = clip.Ends(after);
        }
        if (State != name)
            return;
        foreach (var way in Machine._ways)
        {
            if (way.From != State && (way.From != StateMachine.Any || way.Flag is not null && way.To == State))
                continue;
            if (way.Flag is { } value ? _flags.GetValueOrDefault(way.Name) != value : !_triggers.Remove(way.Name))
                continue;
            Play(way.To);
            Tell();
            return;
        }
        if (!ended || next is null)
            return;
        Play(next);
        Tell();
    }

    private StateMark? MarkOf(string state)
    {
        if (_marks.TryGetValue(state, out var mark))
            return mark;
        return Machine.Find(state).Mark is { } make ? _marks[state] = make() : null;
    }

    private void Mark(string state, Func<StateMark, Action?> which)
    {
        if (MarkOf(state) is { } mark)
            _due.Enqueue((mark, which));
    }

    private void Tell()
    {
        for (int count = _due.Count; count > 0 && _due.TryDequeue(out var due); count--)
        {
            if (due.Which(due.Mark) is { } call)
                Log.Guard(call);
        }
    }
}
