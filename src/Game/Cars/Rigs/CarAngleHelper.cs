using Engine;

namespace Game.Rigs;

/// <summary>Marks a node in a test scene.</summary>
public sealed class CarAngleHelper : Component;
