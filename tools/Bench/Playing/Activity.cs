namespace Bench;

/// <summary>What the player attends to first.</summary>
internal enum Priority
{
    /// <summary>Nothing else can be pressed meanwhile.</summary>
    Lesson,

    /// <summary>A window that opened by itself and has something to take.</summary>
    Prompt,
    TidyUp,
    Clients,

    /// <summary>What is free or owed.</summary>
    Collect,
    Spend,
    Leisure,
}

/// <summary>One thing that the player does, by taps and drags. A class of this kind is found by itself, and made anew in each town.</summary>
internal abstract class Activity(Player player)
{
    private const double RestSeconds = 300;
    private double _restsUntil;

    public abstract Priority Priority { get; }

    protected Player Player { get; } = player;
    protected Finger Finger => Player.Finger;
    protected PlayLog Log => Player.Log;

    /// <summary>What didn't answer is left alone for a while.</summary>
    protected bool IsResting => Log.Time < _restsUntil;

    protected void Rest() => _restsUntil = Log.Time + RestSeconds;

    /// <summary>False: there is nothing to do, and no time has passed.</summary>
    public abstract bool TryDo();

    protected T Get<T>()
        where T : class => Player.Town.Require<T>();
}
