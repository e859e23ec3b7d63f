/*
 * Wraps MeshBuilder in short calls that take measures as doubles, from which the finds are put
 * together. Mesh is the way in: it sets up a builder and runs a model's method on it. The builder
 * carries state from call to call, namely the placement set by At and the Extra value. Tilted,
 * Lathe and Star, and whatever is built on them, leave the placement at its default, so a caller's
 * own At does not outlast them. Glowing instead puts back the Extra it found.
 */
using System.Numerics;
using Engine;
using Spot3 = (double X, double Y, double Z);

namespace Content.Finds;

/// <summary>The few shapes and paints that all finds are made of. Measures are metres; the front is +z.</summary>
internal static class Joinery
{
    /// <summary>
    /// Shared paints, written as red, green and blue bytes.
    /// </summary>
    public const uint Wood = 0xD2A06A;
    public const uint OldWood = 0xA37C58;
    public const uint Rust = 0xB5673F;
    public const uint Rope = 0xEBD9AE;
    public const uint Steel = 0xBCC8D6;
    public const uint Iron = 0x565A6E;
    public const uint Rubber = 0x3F3D4C;
    public const uint Cream = 0xFFF3DC;
    public const uint Snow = 0xFFFFFF;
    public const uint Red = 0xE2504A;
    public const uint Orange = 0xF59040;
    public const uint Yellow = 0xF9CE48;
    public const uint Green = 0x6CB85A;
    public const uint Mint = 0x6FD0B8;
    public const uint Blue = 0x4F93D0;
    public const uint Pink = 0xF48FB0;
    public const uint Violet = 0x8E5FD0;
    public const uint Brass = 0xF2B83C;
    public const uint Glass = 0x9FDCF4;
    public const uint Lamplight = 0xFFE9A0;

    /// <summary>Left and right, or back and front.</summary>
    public static readonly int[] Sides = [-1, 1];

    /// <summary>
    /// Models write plain double literals; positions, sizes and angles are narrowed to float here.
    /// </summary>
    public static Vector3 Vector(Spot3 at) => new((float)at.X, (float)at.Y, (float)at.Z);

    /// <summary>A box round its middle.</summary>
    public static void Block(this MeshBuilder shapes, Spot3 at, Spot3 size, uint colour, double round = 0) =>
        shapes.Box(Vector(at), Vector(size), colour, (float)round);

    /// <summary>The same, turned by degrees.</summary>
    public static void Tilted(
        this MeshBuilder shapes,
        Spot3 at,
        Spot3 angles,
        Spot3 size,
        uint colour,
        double round = 0
    )
    {
        // The block is built round the origin and then placed, so it turns about its own middle.
        shapes.At(Vector(at), Vector(angles)).Block(default, size, colour, round);
        // At stays in force until it is set again; without this the next shape would be tilted
        // too.
        shapes.At(default);
    }

    public static void Bar(this MeshBuilder shapes, Spot3 from, Spot3 to, double thickness, uint colour) =>
        shapes.Beam(Vector(from), Vector(to), (float)thickness, colour);

    /// <summary>Bars from each point to the next: frames, hoses, wires.</summary>
    public static void Wire(this MeshBuilder shapes, double thickness, uint colour, params Spot3[] points)
    {
        // Starts at the second point, so n points give n - 1 bars, and one point or none gives
        // nothing. The line is not closed; repeat the first point for a loop.
        for (int i = 1; i < points.Length; i++)
            shapes.Bar(points[i - 1], points[i], thickness, colour);
    }

    /// <summary>A body turned about its own y, from foot to top.</summary>
    public static void Lathe(
        this MeshBuilder shapes,
        Spot3 at,
        Spot3 angles,
        int sides,
        params (double Radius, double Height, uint Colour)[] outline
    )
    {
        // The outline is read in the order given, as radius and height before the turn. Two rings
        // with the same radius and height but different colours give a sharp edge between paints,
        // where otherwise one would fade into the other.
        shapes
            .At(Vector(at), Vector(angles))
            .Turned(sides, [.. outline.Select(ring => ((float)ring.Radius, (float)ring.Height, ring.Colour))]);
        shapes.At(default);
    }

    /// <summary>An upright cylinder on its foot.</summary>
    public static void Drum(
        this MeshBuilder shapes,
        Spot3 foot,
        double radius,
        double height,
        uint colour,
        uint? top = null
    ) =>
        shapes.Lathe(
            foot,
            default,
            radius > 0.6 ? 16 : 8,
            (radius, 0, Wardrobe.Darker(colour)),
            (radius, height, colour),
            (radius, height, top ?? colour),
            (0, height, top ?? colour)
        );

    /// <summary>A round face that looks ahead: a gauge, a lamp, a porthole.</summary>
    public static void Dial(this MeshBuilder shapes, Spot3 at, double radius, uint rim, uint face) =>
        shapes.Lathe(
            at,
            (90, 0, 0),
            10,
            (radius, -0.08, rim),
            (radius, 0.05, rim),
            (radius * 0.75, 0.06, rim),
            (radius * 0.75, 0.06, face),
            (0, 0.09, face)
        );

    /// <summary>
    /// The face bulges to 0.09 at its middle, so the needle lies at 0.1 to stay visible. It ends
    /// about 0.64 of the radius from the centre, inside the rim, which begins at 0.75.
    /// </summary>
    public static void Gauge(this MeshBuilder shapes, Spot3 at, double radius, uint rim)
    {
        shapes.Dial(at, radius, rim, Snow);
        shapes.Bar((at.X, at.Y, at.Z + 0.1), (at.X + radius * 0.45, at.Y + radius * 0.45, at.Z + 0.1), 0.06, Red);
    }

    /// <summary>
    /// Height is measured from the middle, like the radius, and equals it when left out; a smaller
    /// one flattens the ball. Only the radius decides how fine the mesh is.
    /// </summary>
    public static void Orb(this MeshBuilder shapes, Spot3 at, double radius, uint colour, double? height = null) =>
        shapes.Ball(
            Vector(at),
            (float)radius,
            (float)(height ?? radius),
            Wardrobe.Darker(colour),
            colour,
            radius > 0.25 ? 8 : 5,
            radius > 0.25 ? 5 : 3
        );

    /// <summary>A tyre on its rim; without angles it faces ahead.</summary>
    public static void Wheel(this MeshBuilder shapes, Spot3 at, double radius, uint hub, Spot3? angles = null) =>
        shapes.Lathe(
            at,
            angles ?? (90, 0, 0),
            radius > 0.3 ? 12 : 8,
            (radius, -radius * 0.3, Rubber),
            (radius, radius * 0.22, Rubber),
            (radius * 0.58, radius * 0.34, 0x585568),
            (radius * 0.58, radius * 0.3, hub),
            (0, radius * 0.36, hub)
        );

    /// <summary>A cart's wheel that faces ahead.</summary>
    public static void Spoked(this MeshBuilder shapes, Spot3 at, double radius, uint rim, uint spokes)
    {
        // The outline runs up the outside and back down the inside without reaching radius 0, so
        // the middle stays open for the spokes.
        double inner = radius * 0.8;
        shapes.Lathe(
            at,
            (90, 0, 0),
            12,
            (radius, -0.08, rim),
            (radius, 0.08, rim),
            (inner, 0.08, rim),
            (inner, -0.08, rim)
        );
        // Each bar crosses the whole wheel, so three at 15, 75 and 135 degrees look like six
        // spokes. A length of 1.8 radii reaches 0.9 to each side, which ends inside the rim
        // between 0.8 and 1.
        for (int i = 0; i < 3; i++)
            shapes.Tilted(at, (0, 0, 15 + i * 60), (radius * 1.8, 0.11, 0.1), spokes);
        shapes.Block(at, (0.22, 0.22, 0.26), rim);
    }

    /// <summary>A convex outline seen from the front, drawn out to both sides of z.</summary>
    public static void Profile(
        this MeshBuilder shapes,
        double z,
        double depth,
        uint colour,
        params (double X, double Y)[] outline
    ) =>
        shapes.Prism(
            [.. outline.Select(point => new Vector2((float)point.X, (float)point.Y))],
            (float)(z - depth / 2),
            (float)(z + depth / 2),
            colour
        );

    /// <summary>The upper half of an oval, seen from the front.</summary>
    public static void Arch(this MeshBuilder shapes, Spot3 foot, Spot3 size, uint colour) =>
        shapes.Profile(
            foot.Z,
            size.Z,
            colour,
            [
                .. Enumerable
                    .Range(0, 9)
                    .Select(i => Math.SinCos(i * Math.PI / 8))
                    .Select(way => (foot.X + way.Cos * size.X / 2, foot.Y + way.Sin * size.Y)),
            ]
        );

    /// <summary>Four legs under the corners of something.</summary>
    public static void Legs(
        this MeshBuilder shapes,
        Spot3 top,
        double width,
        double depth,
        double thickness,
        uint colour
    )
    {
        // The height of the top is also the length of the legs, which stand on y = 0. Width and
        // depth run between the middles of the legs, so the outer measure is one thickness more.
        foreach (int x in Sides)
        {
            foreach (int z in Sides)
                shapes.Block(
                    (top.X + x * width / 2, top.Y / 2, top.Z + z * depth / 2),
                    (thickness, top.Y, thickness),
                    colour
                );
        }
    }

    public static void Crate(this MeshBuilder shapes, Spot3 foot, Spot3 size, uint colour)
    {
        // A core, a little smaller than the crate, that shows between the slats. Width and depth
        // must be over 0.1, or its size drops to zero or below.
        shapes.Block((foot.X, foot.Y + size.Y / 2, foot.Z), (size.X - 0.1, size.Y - 0.04, size.Z - 0.1), 0x7A5A40);
        // The slats cover 0 to 0.26, 0.37 to 0.63 and 0.74 to 1 of the height, so they fill the
        // given size exactly and leave two gaps of 0.11.
        for (int i = 0; i < 3; i++)
            shapes.Block(
                (foot.X, foot.Y + size.Y * (0.13 + i * 0.37), foot.Z),
                (size.X, size.Y * 0.26, size.Z),
                colour
            );
    }

    /// <summary>
    /// The handle spans 0.445 to 0.795 of the size from the middle, so its inner end sinks into the
    /// wall at 0.5.
    /// </summary>
    public static void Mug(this MeshBuilder shapes, Spot3 foot, double size, uint colour)
    {
        shapes.Drum(foot, size * 0.5, size, colour, 0x6B4034);
        shapes.Block(
            (foot.X + size * 0.62, foot.Y + size * 0.5, foot.Z),
            (size * 0.35, size * 0.5, size * 0.18),
            colour
        );
    }

    /// <summary>Steam or smoke that grows as it rises.</summary>
    public static void Puffs(this MeshBuilder shapes, Spot3 from, double size)
    {
        shapes.Glowing(() =>
        {
            // Sideways the puffs sit at -0.3, 0.7 and -0.3 of the size, with radii of 0.6, 0.85
            // and 1.1, so the trail zigzags as it widens.
            for (int i = 0; i < 3; i++)
                shapes.Orb(
                    (from.X + (i % 2 - 0.3) * size, from.Y + i * size * 1.7, from.Z),
                    size * (0.6 + i * 0.25),
                    Snow
                );
        });
    }

    /// <summary>
    /// Shapes made inside lights get the glow. Only Y is replaced, so the X that Mesh set still
    /// holds, and restoring the old value lets calls be nested.
    /// </summary>
    public static void Glowing(this MeshBuilder shapes, Action lights)
    {
        var extra = shapes.Extra;
        shapes.Extra = extra with { Y = 0.55f };
        lights();
        shapes.Extra = extra;
    }

    /// <summary>A star that faces ahead.</summary>
    public static void Star(this MeshBuilder shapes, Spot3 at, double radius, uint colour)
    {
        // Each point is a triangle with its base through the centre, and the five bases overlap to
        // fill the middle. The angle is absolute, as At replaces the last placement: 0, 72, 144,
        // 216 and 288 degrees.
        for (int i = 0; i < 5; i++)
        {
            shapes.At(Vector(at), new(0, 0, i * 72));
            shapes.Profile(0, 0.08, colour, (-radius * 0.33, 0), (radius * 0.33, 0), (0, radius));
        }
        shapes.At(default);
    }

    /// <summary>Enamel with a brass edge: what the best finds stand on.</summary>
    public static void Podium(this MeshBuilder shapes, double radius) =>
        shapes.Lathe(
            default,
            default,
            18,
            (radius, 0, 0xC98F2A),
            (radius, 0.14, Brass),
            (radius - 0.14, 0.15, Brass),
            (radius - 0.14, 0.15, 0x7A4FBC),
            (0, 0.15, 0xAE88E8)
        );

    /// <summary>
    /// Inside part, measures count from its own origin, so one method can be set down several times
    /// with another place, turn or scale.
    /// </summary>
    public static void Part(this MeshBuilder shapes, Spot3 at, double turn, double scale, Action<MeshBuilder> part) =>
        shapes.Group(Vector(at), (float)turn, (float)scale, part);

    /// <summary>No snow lies on a find.</summary>
    public static Mesh Mesh(Action<MeshBuilder> model) =>
        MeshBuilder.Build(shapes =>
        {
            // Has to come before the model, because shapes take the value in force when they are
            // made and Glowing returns to it.
            shapes.Extra = new(-1, 0);
            model(shapes);
        });
}
