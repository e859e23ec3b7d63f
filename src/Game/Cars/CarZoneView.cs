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
    private (Vector2 A, Vector2 B)[] _edges = [];

    public required ZoneType ZoneType { get; init; }
    public required Node[] Points { get; init; }

    /// <summary>Seen from above.</summary>
    public bool IsInside(Vector3 position)
    {
        bool inside = false;
        foreach (var (a, b) in _edges)
        {
            if (
                position.Z < b.Y != position.Z < a.Y
                && position.X < a.X + (b.X - a.X) * (position.Z - a.Y) / (b.Y - a.Y)
            )
                inside = !inside;
        }
        return inside;
    }

    protected override void OnCreated()
    {
        var corners = Array.ConvertAll(Points, point => new Vector2(point.Position.X, point.Position.Z));
        _edges = [.. corners.Select((corner, i) => (corner, corners[(i + 1) % corners.Length]))];
        ViewHolder.AddView(this);
    }
}
