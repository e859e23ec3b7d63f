using Engine;

namespace Game.Rigs;

/// <summary>Marks a node in a test scene from which the way to a target is measured.</summary>
public sealed class SimualationTest : Component;
