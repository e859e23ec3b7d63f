using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Whatever lives in a scene: a node or a component on it. A destroyed one counts as absent.</summary>
public abstract class Entity
{
    internal Node? _node;

    /// <summary>A component's node; a node is its own.</summary>
    public Node Node => _node ?? throw new InvalidOperationException(GetType().Name + " is on no node yet");
    public bool Gone { get; internal set; }
}

public static class Entities
{
    public static bool Exists([NotNullWhen(true)] this Entity? entity) => entity is { Gone: false };
}
