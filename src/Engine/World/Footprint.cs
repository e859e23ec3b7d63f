using System.Numerics;

namespace Engine;

/// <summary>The ground that a body covers, in x and z. Half: of its width and of its length.</summary>
public readonly record struct Footprint(Vector2 At, Vector2 Ahead, Vector2 Half)
{
    public Vector2 Right => new(Ahead.Y, -Ahead.X);

    public static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    /// <summary>
    /// The room between the two; less than it really is where corner faces corner. Below zero: how deep they lie in one
    /// another.
    /// </summary>
    public float GapTo(in Footprint other)
    {
        float x = other.At.X - At.X,
            y = other.At.Y - At.Y;
        float along = MathF.Abs(Ahead.X * other.Ahead.X + Ahead.Y * other.Ahead.Y),
            across = MathF.Abs(Ahead.X * other.Ahead.Y - Ahead.Y * other.Ahead.X);
        float a = MathF.Abs(x * Ahead.X + y * Ahead.Y) - Half.Y - other.Half.Y * along - other.Half.X * across;
        float b = MathF.Abs(x * Ahead.Y - y * Ahead.X) - Half.X - other.Half.X * along - other.Half.Y * across;
        float c = MathF.Abs(x * other.Ahead.X + y * other.Ahead.Y) - other.Half.Y - Half.Y * along - Half.X * across;
        float d = MathF.Abs(x * other.Ahead.Y - y * other.Ahead.X) - other.Half.X - Half.X * along - Half.Y * across;
        return float.MaxNative(float.MaxNative(a, b), float.MaxNative(c, d));
    }

    internal float GapTo(Vector2 point) => GapTo(new Footprint(point, Ahead, Vector2.Zero));

    /// <summary>Radians to the right, from where it looks to a direction.</summary>
    internal float AngleTo(Vector2 way) => MathF.Atan2(Vector2.Dot(way, Right), Vector2.Dot(way, Ahead));

    internal Footprint Turned(float radians)
    {
        var (sin, cos) = MathF.SinCos(radians);
        return this with { Ahead = Vector2.Normalize(Ahead * cos + Right * sin) };
    }

    /// <summary>Where it is after an arc of this length, in which it turns by so much.</summary>
    internal Footprint Driven(float length, float radians)
    {
        var turned = Turned(radians);
        return turned with { At = At + Vector2.Normalize(Ahead + turned.Ahead) * length };
    }

    internal Footprint Towards(in Footprint other, float share) =>
        new(Vector2.Lerp(At, other.At, share), Vector2.Normalize(Vector2.Lerp(Ahead, other.Ahead, share)), Half);
}
