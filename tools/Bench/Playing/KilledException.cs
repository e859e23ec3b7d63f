namespace Bench;

/// <summary>The game's process is gone in the middle of whatever the player was doing.</summary>
internal sealed class KilledException : Exception;
