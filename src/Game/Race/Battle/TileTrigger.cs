using Engine;

namespace Game;

/// <summary>Marks a collider that sends every tile which touches it back to the pool.</summary>
public sealed class TileTrigger : Component;
