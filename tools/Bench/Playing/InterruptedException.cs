namespace Bench;

/// <summary>A lesson, a window or a reward has taken over the screen in the middle of an activity.</summary>
internal sealed class InterruptedException : Exception;
