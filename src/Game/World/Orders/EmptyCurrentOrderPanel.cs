using Engine;

namespace Game;

/// <summary>Nobody is being served.</summary>
public sealed class EmptyCurrentOrderPanel : Component;
