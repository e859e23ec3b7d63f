namespace Game;

/// <summary>From here on the lesson counts as finished, so that a restart doesn't play it again.</summary>
public sealed class MarkCompletedCommand(Action finished, Action markCompleted)
    : SingleActionCommand(finished, markCompleted);
