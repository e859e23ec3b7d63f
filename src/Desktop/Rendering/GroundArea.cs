using System.Numerics;

namespace Desktop;

/// <summary>A part of the ground that lies straight before the camera; half its width and depth.</summary>
internal readonly record struct GroundArea(Vector2 Middle, Vector2 Ahead, Vector2 Half)
{
    public Vector2 Right => new(Ahead.Y, -Ahead.X);

    public GroundArea Grown(float factor, float metres) => this with { Half = Half * factor + new Vector2(metres) };

    public bool Holds(in GroundArea other)
    {
        var away = other.Middle - Middle;
        return Vector2.Dot(Ahead, other.Ahead) > 0.999f
            && Half.Y < 2 * other.Half.Y + 30
            && MathF.Abs(Vector2.Dot(away, Right)) + other.Half.X + 6 < Half.X
            && MathF.Abs(Vector2.Dot(away, Ahead)) + other.Half.Y + 6 < Half.Y;
    }

    /// <summary>Whether it shows at least half as far as the other one's middle part.</summary>
    public bool Shares(in GroundArea other)
    {
        var away = other.Middle - Middle;
        return Vector2.Dot(Ahead, other.Ahead) > 0.999f
            && MathF.Abs(Vector2.Dot(away, Right)) + other.Half.X / 2 < Half.X
            && MathF.Abs(Vector2.Dot(away, Ahead)) + other.Half.Y / 2 < Half.Y;
    }

    /// <summary>Whether a point, or the shadow that something there casts, may lie on it.</summary>
    public bool Touches(Vector3 point, float radius)
    {
        var away = new Vector2(point.X, point.Z) - Middle;
        return MathF.Abs(Vector2.Dot(away, Right)) < Half.X + radius
            && MathF.Abs(Vector2.Dot(away, Ahead)) < Half.Y + radius;
    }

    /// <summary>
    /// Slides every point along the sun's rays down to the floor, so that equal places share a ray; the highest thing
    /// is the nearest.
    /// </summary>
    public Matrix4x4 From(Vector3 sun, float floor)
    {
        Vector2 slant = new Vector2(sun.X, sun.Z) / sun.Y,
            right = Right / Half.X,
            ahead = Ahead / Half.Y;
        const float range = 60,
            lowest = -20;
        float x = Vector2.Dot(right, slant),
            z = Vector2.Dot(ahead, slant);
        return new(
            right.X,
            ahead.X,
            0,
            0,
            -x,
            -z,
            -2 / range,
            0,
            right.Y,
            ahead.Y,
            0,
            0,
            floor * x - Vector2.Dot(right, Middle),
            floor * z - Vector2.Dot(ahead, Middle),
            1 + 2 * (floor + lowest) / range,
            1
        );
    }
}
