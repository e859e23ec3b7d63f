using Engine;

namespace Game;

/// <summary>Nobody waits.</summary>
public sealed class EmptyQueueOrderPanel : Component;
