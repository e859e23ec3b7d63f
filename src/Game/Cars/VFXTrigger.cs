using Engine;

namespace Game;

/// <summary>What wheels throw up.</summary>
public enum VFXType
{
    None,
    Wheat,
    Puddle,
}

/// <summary>Such ground; it has a trigger for a collider.</summary>
public sealed class VFXTrigger : Component
{
    public required VFXType Type { get; init; }
}
