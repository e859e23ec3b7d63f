namespace Game;

/// <summary>Marks the lesson: from here on it counts as finished, so that a restart doesn't play it again.</summary>
public sealed class MarkCompletedCommand(Action finished, Action markCompleted)
    : SingleActionCommand(finished, markCompleted);
