using System.Numerics;
using Engine;

namespace Content;

/// <summary>The paints and shapes that the Derby's trucks and their parts are made of.</summary>
internal static class Coachwork
{
    public const uint Cream = 0xFFF3DC;
    public const uint White = 0xF8F8F4;
    public const uint Rubber = 0x403E4E;
    public const uint Iron = 0x666A7E;
    public const uint Chrome = 0xC9D3DF;
    public const uint Glass = 0x79B4D4;
    public const uint Wood = 0xC98F5A;
    public const uint DarkWood = 0x8F5E3C;
    public const uint Twine = 0xF0DCA4;
    public const uint Red = 0xE2503F;
    public const uint Yellow = 0xFFC93C;
    public const uint Green = 0x62B35A;
    public const uint Blue = 0x4F93D0;
    public const uint Violet = 0x8A55D0;
    public const uint Brass = 0xF2BC4A;
    public const uint Steel = 0x4A4E60;
    public const uint Ember = 0xFF8455;

    public static readonly int[] Sides = [-1, 1];
    public static readonly Vector3 Across = Vector3.UnitX;
    public static readonly Vector3 Upward = Vector3.UnitY;
    public static readonly Vector3 Ahead = Vector3.UnitZ;

    private const float Degree = MathF.PI / 180;
    private static readonly Vector2 NoSnow = new(-1, 0);

    /// <summary>A mesh that is made when it is first seen. No snow lies on it.</summary>
    public static Lazy<Mesh> Later(Action<MeshBuilder> build) =>
        new(() =>
            MeshBuilder.Build(shapes =>
            {
                shapes.Extra = NoSnow;
                build(shapes);
            })
        );

    /// <summary>
    /// A picture in plain daylight. Else it would keep the light of the town that happens to be seen when it is taken.
    /// </summary>
    public static Sprite Portrait(string name, int size, Func<Node> model) =>
        Sprite.Photo(name, size, new(() => model().Add(new Camera { Enabled = false }).Node));

    /// <summary>A node that shows a mesh in paint that can flash and burn.</summary>
    public static Node Painted(string name, Mesh mesh, Node? parent = null) =>
        new Node(name, parent).Add(new MeshView { Mesh = mesh, Material = Material.Truck }).Node;

    /// <summary>So many directions at right angles to one of the three axes, evenly round it.</summary>
    public static IEnumerable<Vector3> Around(Vector3 axis, int count, float first = 0)
    {
        var start = axis == Upward ? Ahead : Upward;
        for (int i = 0; i < count; i++)
            yield return Vector3.Transform(
                start,
                Quaternion.CreateFromAxisAngle(axis, (i + first) * MathF.Tau / count)
            );
    }

    /// <summary>So many places from one end to the other, both ends among them.</summary>
    public static IEnumerable<float> Spaced(float from, float to, int count) =>
        Enumerable.Range(0, count).Select(i => from + (to - from) * i / (count - 1));

    public static uint Darker(uint colour, float share = 0.25f) => MeshBuilder.Mix(colour, 0x2A2140, share);

    public static uint Lighter(uint colour, float share = 0.25f) => MeshBuilder.Mix(colour, 0xFFFFFF, share);

    /// <summary>A body turned about any axis.</summary>
    public static void Lathe(
        this MeshBuilder shapes,
        Vector3 foot,
        Vector3 axis,
        int sides,
        params (float Radius, float Height, uint Colour)[] outline
    )
    {
        axis = Vector3.Normalize(axis);
        var angles = new Vector3(MathF.Acos(Math.Clamp(axis.Y, -1, 1)), MathF.Atan2(axis.X, axis.Z), 0) / Degree;
        shapes.At(foot, angles).Turned(sides, outline);
        shapes.At(default);
    }

    /// <summary>A round bar with closed ends; it may taper.</summary>
    public static void Tube(
        this MeshBuilder shapes,
        Vector3 from,
        Vector3 to,
        float radius,
        uint colour,
        float? endRadius = null
    )
    {
        float length = Vector3.Distance(from, to);
        float end = endRadius ?? radius;
        int sides = Math.Max(radius, end) switch
        {
            < 0.07f => 5,
            < 0.25f => 9,
            _ => 18,
        };
        uint foot = Darker(colour, 0.08f);
        shapes.Lathe(
            from,
            to - from,
            sides,
            (0, 0, foot),
            (radius, 0, foot),
            (end, length, colour),
            (0, length, colour)
        );
    }

    /// <summary>A tube that bends at each of its points.</summary>
    public static void Bent(this MeshBuilder shapes, float radius, uint colour, params Vector3[] points)
    {
        for (int i = 1; i < points.Length; i++)
        {
            shapes.Tube(points[i - 1], points[i], radius, colour);
            if (i > 1)
                shapes.Knob(points[i - 1], radius, colour);
        }
    }

    /// <summary>A short, wide cylinder round its middle.</summary>
    public static void Puck(
        this MeshBuilder shapes,
        Vector3 middle,
        Vector3 axis,
        float radius,
        float thickness,
        uint colour
    )
    {
        var half = Vector3.Normalize(axis) * thickness / 2;
        shapes.Tube(middle - half, middle + half, radius, colour);
    }

    public static void Hoop(
        this MeshBuilder shapes,
        Vector3 middle,
        Vector3 axis,
        float radius,
        float thickness,
        uint colour
    )
    {
        int steps = thickness < 0.08f ? 4 : 8;
        var outline = new (float, float, uint)[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / steps);
            outline[i] = (radius - thickness * cos, -thickness * sin, colour);
        }
        shapes.Lathe(middle, axis, radius < 0.3f ? 10 : 20, outline);
    }

    /// <summary>A whole ball, which may be seen from below too.</summary>
    public static void Knob(this MeshBuilder shapes, Vector3 middle, float radius, uint colour)
    {
        bool small = radius < 0.2f;
        shapes
            .At(middle, new(10, 0, 0))
            .Ball(
                default,
                radius,
                radius,
                Darker(colour, 0.12f),
                Lighter(colour, 0.12f),
                small ? 7 : 14,
                small ? 4 : 8
            );
        shapes.At(default);
    }

    /// <summary>A box that is turned.</summary>
    public static void Plank(
        this MeshBuilder shapes,
        Vector3 middle,
        Vector3 size,
        Vector3 angles,
        uint colour,
        float round = 0
    )
    {
        shapes.At(middle, angles).Box(default, size, colour, round);
        shapes.At(default);
    }

    /// <summary>A bell that opens from a narrow pipe, dark inside.</summary>
    public static void Horn(this MeshBuilder shapes, Vector3 from, Vector3 to, float radius, uint colour)
    {
        float length = Vector3.Distance(from, to);
        shapes.Lathe(
            from,
            to - from,
            14,
            (radius * 0.2f, 0, colour),
            (radius * 0.3f, length * 0.55f, colour),
            (radius * 0.55f, length * 0.85f, colour),
            (radius, length, Lighter(colour)),
            (radius * 0.85f, length, Lighter(colour)),
            (0, length * 0.75f, Darker(colour, 0.8f))
        );
    }

    /// <summary>A bowl or pot that is open at the top.</summary>
    public static void Pot(
        this MeshBuilder shapes,
        Vector3 foot,
        float footRadius,
        float radius,
        float height,
        uint colour,
        uint inside
    ) =>
        shapes.Lathe(
            foot,
            Upward,
            18,
            (footRadius, 0, Darker(colour, 0.12f)),
            (radius, height, colour),
            (radius * 0.88f, height, colour),
            (radius * 0.85f, height * 0.85f, Darker(inside, 0.15f)),
            (0, height * 0.85f, inside)
        );

    /// <summary>Whatever is built in here gives off light.</summary>
    public static void Glowing(this MeshBuilder shapes, Action build)
    {
        shapes.Extra = NoSnow with { Y = 0.55f };
        build();
        shapes.Extra = NoSnow;
    }

    /// <summary>Three turns of string and the loose ends of the knot.</summary>
    public static void Tied(this MeshBuilder shapes, Vector3 at, Vector3 axis, float radius)
    {
        foreach (float along in Spaced(-0.07f, 0.07f, 3))
            shapes.Hoop(at + axis * along, axis, radius, 0.04f, Twine);
        var knot = at + (axis == Ahead ? Upward : Ahead) * radius;
        foreach (int side in Sides)
            shapes.Tube(knot, knot + new Vector3(side * 0.14f, -0.2f, 0.1f), 0.035f, Twine);
    }

    /// <summary>Zora's red scarf: a bow with two loose ends.</summary>
    public static void Scarf(this MeshBuilder shapes, Vector3 at, float size)
    {
        const uint red = 0xF02E3C;
        shapes.Knob(at, 0.17f * size, Darker(red, 0.12f));
        foreach (int side in Sides)
        {
            shapes
                .At(at, new(-25, 0, side * 12), size)
                .Prism(
                    [new(0, 0), new(side * 0.5f, -0.2f), new(side * 0.62f, 0.05f), new(side * 0.5f, 0.32f)],
                    -0.06f,
                    0.06f,
                    red
                );
            shapes.Prism(
                [new(0, 0), new(side * 0.42f, -0.55f), new(side * 0.3f, -0.8f), new(side * 0.1f, -0.6f)],
                0.07f,
                0.12f,
                Darker(red, 0.08f)
            );
            shapes.At(default);
        }
    }
}
