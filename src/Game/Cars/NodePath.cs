using System.Numerics;

namespace Game;

/// <summary>One route: positions to drive through, in order.</summary>
public sealed class NodePath(List<Vector3?> nodes, bool allowAutobreak = false, bool allowAcceleration = true)
{
    public NodePath(Vector3 position, bool allowAutobreak = false, bool allowAcceleration = true)
        : this([position], allowAutobreak, allowAcceleration) { }

    public int LastNodeId { get; private set; } = nodes.Count - 1;

    /// <summary>
    /// It ends in a bay that is entered in this direction. A car that came otherwise turns to stand like this, or the
    /// other way round.
    /// </summary>
    public Vector3? Along { get; init; }
    public bool AllowAutobreak { get; set; } = allowAutobreak;
    public bool AllowAcceleration { get; set; } = allowAcceleration;

    public Vector3? TakeNode(int index) => index < nodes.Count ? nodes[index] : null;

    public void RemoveAt(int index)
    {
        nodes.RemoveAt(index);
        LastNodeId = nodes.Count - 1;
    }

    public void AddNode(Vector3 node)
    {
        nodes.Add(node);
        LastNodeId = nodes.Count - 1;
    }
}
