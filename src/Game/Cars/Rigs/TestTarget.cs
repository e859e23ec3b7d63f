using Engine;

namespace Game.Rigs;

/// <summary>A point of a test course that knows the next one.</summary>
public sealed class TestTarget : Component
{
    public TestTarget? NextPoint { get; set; }
}
