namespace Bench;

/// <summary>A lesson has taken over the screen in the middle of an activity.</summary>
internal sealed class InterruptedException : Exception;
