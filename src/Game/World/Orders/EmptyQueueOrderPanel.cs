using Engine;

namespace Game;

/// <summary>Shows that nobody waits.</summary>
public sealed class EmptyQueueOrderPanel : Component;
