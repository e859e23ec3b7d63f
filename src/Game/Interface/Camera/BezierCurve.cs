using System.Numerics;
using Engine;

namespace Game;

public readonly record struct BezierCurvePoint(Node Point, Node LeftHandle, Node RightHandle);

/// <summary>A way through the air, for cameras.</summary>
public sealed class BezierCurve : Component
{
    /// <summary>At least one.</summary>
    public required BezierCurvePoint[] Points { get; init; }

    /// <summary>The place at a share of the way; shares outside 0..1 go on along the first or last stretch.</summary>
    public Vector3 SampleCurve(float t)
    {
        if (Points.Length == 1)
            return Points[0].Point.Position;
        float along = (Points.Length - 1) * t;
        int first = Math.Clamp((int)MathF.Floor(along), 0, Points.Length - 2);
        float s = along - first,
            rest = 1 - s;
        Vector3 from = Points[first].Point.Position,
            leaves = Points[first].LeftHandle.Position;
        Vector3 comes = Points[first + 1].RightHandle.Position,
            to = Points[first + 1].Point.Position;
        return rest * rest * rest * from + 3 * rest * rest * s * leaves + 3 * rest * s * s * comes + s * s * s * to;
    }

    /// <summary>Its handles stay where they are.</summary>
    public void SetEndPosition(Vector3 endPosition) => Points[^1].Point.Position = endPosition;
}
