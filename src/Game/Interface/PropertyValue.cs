using Engine;

namespace Game;

/// <summary>Marks a view that shows a property.</summary>
public sealed class PropertyValue : Component;
