namespace Engine;

/// <summary>States, each with a clip, and the ways between them. Holds no state and may be shared by players.</summary>
public sealed class StateMachine
{
    public const string Any = "*";
    public const string End = "";
    internal readonly List<(string Name, Clip? Clip, string? Next, Func<StateMark>? Mark)> _states = [];
    internal readonly List<(string From, string To, string Name, bool? Flag)> _ways = [];

    /// <summary>
    /// The first one is where players begin. Next is entered when the clip has ended; without one the last pose stays.
    /// </summary>
    public StateMachine State(string name, Clip? clip = null, string? next = null, Func<StateMark>? mark = null)
    {
        _states.Add((name, clip, next, mark));
        return this;
    }

    /// <summary>A trigger leads from a state (or any) to another.</summary>
    public StateMachine On(string trigger, string to, string from = Any)
    {
        _ways.Add((from, to, trigger, null));
        return this;
    }

    /// <summary>Adds a way on: while a flag has that value, a state (or any other) is left for another.</summary>
    public StateMachine While(string flag, bool value, string to, string from = Any)
    {
        _ways.Add((from, to, flag, value));
        return this;
    }

    /// <summary>Triggers and flags in the order of their first use.</summary>
    public IReadOnlyList<string> Inputs => [.. _ways.Select(way => way.Name).Distinct()];

    internal (string Name, Clip? Clip, string? Next, Func<StateMark>? Mark) Find(string name)
    {
        foreach (var state in _states)
        {
            if (state.Name == name)
                return state;
        }
        return (name, null, null, null);
    }

    public Clip? Clip(string name)
    {
        foreach (var state in _states)
        {
            if (state.Clip?.Name == name)
                return state.Clip;
        }
        return null;
    }
}
