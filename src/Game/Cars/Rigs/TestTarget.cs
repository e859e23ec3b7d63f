using Engine;

namespace Game.Rigs;

/// <summary>Marks a point of a test course.</summary>
public sealed class TestTarget : Component;
