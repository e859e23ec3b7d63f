/*
 * Tells whether a position lies within a polygon on the ground. OnCreated turns the corners into
 * edges once, so points moved later have no effect, and until then IsInside finds nothing.
 */
using System.Numerics;
using Engine;

namespace Game;

public enum ZoneType
{
    None,
    SafeZone,
    BreakZone,
    FieldZone,
}

/// <summary>A piece of ground of some kind, by its corners.</summary>
public sealed class CarZoneView : Component
{
    private ZoneEdge[] _edges = [];

    public required ZoneType ZoneType { get; init; }
    public required Node[] Points { get; init; }

    /// <summary>Seen from above.</summary>
    public bool IsInside(Vector3 position)
    {
        bool inside = false;
        foreach (var (x1, x2, y1, y2) in _edges)
        {
            // Counts the edges to the right of the position; an odd number means inside. In a
            // square from 0 to 10, (5, 5) crosses one edge and (-1, 5) two. An edge with y1 equal
            // to y2 fails the first test, so the division never meets a zero.
            if (position.Z < y2 != position.Z < y1 && position.X < x1 + (x2 - x1) * (position.Z - y1) / (y2 - y1))
                inside = !inside;
        }
        return inside;
    }

    protected override void OnCreated()
    {
        var corners = Array.ConvertAll(Points, point => point.Position);
        // The modulo closes the outline: of four corners, the last is joined to the first.
        _edges = [.. corners.Select((corner, i) => Edge(corner, corners[(i + 1) % corners.Length]))];
        ViewHolder.AddView(this);
    }

    private static ZoneEdge Edge(Vector3 from, Vector3 to) => new(from.X, to.X, from.Z, to.Z);

    /// <summary>Its two ends, seen from above.</summary>
    private readonly record struct ZoneEdge(float X1, float X2, float Y1, float Y2);
}
