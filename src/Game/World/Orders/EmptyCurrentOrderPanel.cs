using Engine;

namespace Game;

/// <summary>Shows that nobody is being served.</summary>
public sealed class EmptyCurrentOrderPanel : Component;
