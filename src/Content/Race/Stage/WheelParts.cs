/*
 * Draws wheels round the origin with the axle along x, each in a method that adds solids to a
 * given MeshBuilder. All lists nine of these methods without running them, while Plain stays
 * outside the set and is called directly with a rim colour. Tyre turns the rubber or steel ring
 * that several wheels start from, and Rings puts a pair of hoops on the two faces. Most details
 * are single solids longer than the wheel is thick, so one shape shows on both sides.
 */
using static Content.Coachwork;

namespace Content;

/// <summary>Wheels at twice their size, turning about x. Both faces are alike, so one model serves left and right.</summary>
internal static class WheelParts
{
    /// <summary>
    /// The usual outer edge. Hoops that form a rim get their centre line from it: 1.2 less the
    /// hoop's own thickness.
    /// </summary>
    private const float Radius = 1.2f;

    public static readonly PartSet All = new(
        [PramWheel, CableDrum, BarrowWheel, Spare],
        [GravelTyre, RoadSlick, SnowStuds],
        Millstone,
        ForgedRim,
        new(0.3f, 1.05f, 0.45f),
        0.9f
    );

    /// <summary>An everyday wheel with a painted rim.</summary>
    public static void Plain(MeshBuilder shapes, uint rim)
    {
        // The tyre leaves its middle open up to 0.68, and the disc after it has radius 0.7, so its
        // edge is sunk in the tyre and no gap shows. The other wheels that use Tyre keep the same
        // 0.02.
        Tyre(shapes, 0.45f, 0.68f, Rubber);
        shapes.Puck(default, Across, 0.7f, 0.76f, rim);
        shapes.Puck(default, Across, 0.24f, 0.98f, Chrome);
        foreach (var way in Around(Across, 5))
            shapes.Puck(way * 0.46f, Across, 0.1f, 0.79f, Darker(rim, 0.6f));
    }

    /// <summary>
    /// Turns a profile of radius and x, from the inner edge of one face over the tread to the
    /// other. With half 0.45 and inner 0.68 it goes through (0.68, -0.36), (0.78, -0.45), (1.04,
    /// -0.45) and (1.2, -0.27), then mirrored. Keep inner + 0.1 below outer - 0.16, or the side
    /// walls fold back on themselves.
    /// </summary>
    private static void Tyre(MeshBuilder shapes, float half, float inner, uint colour, float outer = Radius) =>
        shapes.Lathe(
            default,
            Across,
            22,
            (inner, -half * 0.8f, colour),
            (inner + 0.1f, -half, colour),
            (outer - 0.16f, -half, Lighter(colour, 0.06f)),
            (outer, -half * 0.6f, colour),
            (outer, half * 0.6f, colour),
            (outer - 0.16f, half, Lighter(colour, 0.06f)),
            (inner + 0.1f, half, colour),
            (inner, half * 0.8f, colour)
        );

    /// <summary>
    /// Here x is the distance from the wheel's middle plane, and side mirrors it onto the other
    /// face.
    /// </summary>
    private static void Rings(MeshBuilder shapes, float x, float radius, float thickness, uint colour)
    {
        foreach (int side in Sides)
            shapes.Hoop(Across * side * x, Across, radius, thickness, colour);
    }

    private static void PramWheel(MeshBuilder shapes)
    {
        shapes.Hoop(default, Across, Radius - 0.14f, 0.14f, White);
        shapes.Hoop(default, Across, 0.9f, 0.07f, 0xF2A0B4);
        // Odd and even spokes leave the hub at x = 0.2 and -0.2 and meet the rim at x = 0. The
        // count must be even, or the first and last would be neighbours on the same side.
        foreach (var (i, way) in Around(Across, 14).Index())
            shapes.Tube(Across * (i % 2 - 0.5f) * 0.4f, way * 0.9f, 0.035f, Chrome);
        shapes.Puck(default, Across, 0.24f, 0.6f, 0xF2A0B4);
        shapes.Tied(Upward * 1.03f, Ahead, 0.2f);
    }

    private static void CableDrum(MeshBuilder shapes)
    {
        // The outer windings reach 0.22 + 0.12 = 0.34, just inside the flanges, which begin at
        // 0.35.
        foreach (float x in Spaced(-0.22f, 0.22f, 3))
            shapes.Hoop(Across * x, Across, 0.88f, 0.12f, Red);
        foreach (int side in Sides)
        {
            shapes.Puck(Across * side * 0.42f, Across, Radius, 0.14f, 0xE0B074);
            // Each seam is a chord of a circle with radius √1.38, about 1.17, so it stops just
            // short of the flange's edge. At y = 0.72 it is about 1.86 long. A y beyond that
            // radius would make the root NaN.
            foreach (float y in Spaced(-0.72f, 0.72f, 4))
                shapes.Box(new(side * 0.49f, y, 0), new(0.02f, 0.04f, 2 * MathF.Sqrt(1.38f - y * y)), DarkWood);
        }
        shapes.Puck(default, Across, 0.2f, 1.04f, Rubber);
        foreach (var way in Around(Across, 4, 0.5f))
            shapes.Puck(way * 0.62f, Across, 0.09f, 1.08f, Iron);
    }

    private static void BarrowWheel(MeshBuilder shapes)
    {
        // 0.93 + 0.27 reaches the full radius of 1.2.
        shapes.Hoop(default, Across, 0.93f, 0.27f, 0x5A5560);
        shapes.Hoop(default, Across, 0.66f, 0.11f, Red);
        foreach (var way in Around(Across, 4))
            shapes.Tube(default, way * 0.66f, 0.12f, Red);
        shapes.Puck(default, Across, 0.22f, 0.5f, Red);
        shapes.Puck(default, Across, 0.08f, 1, Chrome);
        shapes.Tied(Upward * 0.92f, Ahead, 0.3f);
    }

    private static void Spare(MeshBuilder shapes)
    {
        Tyre(shapes, 0.3f, 0.76f, Rubber);
        shapes.Puck(default, Across, 0.78f, 0.46f, Yellow);
        shapes.Puck(default, Across, 0.2f, 0.6f, Iron);
        foreach (var way in Around(Across, 6))
            shapes.Puck(way * 0.52f, Across, 0.12f, 0.49f, Rubber);
        // The tilts are 87 and 3 degrees, so the strips cross almost at right angles. They are
        // 0.64 wide on a tyre of 0.6 and therefore show on both faces.
        foreach (int side in Sides)
            shapes.Plank(new(0, 0.66f, 0.72f), new(0.64f, 0.5f, 0.15f), new(45 + side * 42, 0, 0), 0xF2C9A0); // a plaster
    }

    private static void GravelTyre(MeshBuilder shapes)
    {
        // The tyre is smaller than usual because the lugs stand on it: they reach 1.05 + 0.16 =
        // 1.21.
        Tyre(shapes, 0.5f, 0.58f, Rubber, 1.08f);
        for (int i = 0; i < 20; i++)
        {
            // Each lug is built at the top and turned into place, 18 degrees apart. Its x
            // alternates between -0.28 and 0.28, so the two rows are staggered.
            shapes
                .At(default, new(i * 18 + 9, 0, 0))
                .Box(new((i % 2 - 0.5f) * 0.56f, 1.05f, 0), new(0.52f, 0.32f, 0.34f), 0x555263);
        }
        // The placing set by At stays in force; without this reset all that follows would keep the
        // last lug's turn of 351 degrees.
        shapes.At(default);
        shapes.Puck(default, Across, 0.6f, 0.86f, Blue);
        Rings(shapes, 0.45f, 0.58f, 0.06f, White);
        shapes.Puck(default, Across, 0.22f, 1.1f, White);
    }

    private static void RoadSlick(MeshBuilder shapes)
    {
        Tyre(shapes, 0.6f, 0.76f, 0x34323F);
        // The hoops cover radius 0.925 to 1.015, within the flat part of the side wall between
        // 0.86 and 1.04.
        Rings(shapes, 0.59f, 0.97f, 0.045f, White);
        shapes.Puck(default, Across, 0.78f, 0.7f, Darker(Blue, 0.6f));
        Rings(shapes, 0.48f, 0.74f, 0.08f, Blue);
        foreach (int side in Sides)
        {
            foreach (var way in Around(Across, 5))
                shapes.Tube(Across * side * 0.5f, way * 0.74f + Across * side * 0.42f, 0.15f, Blue, 0.08f);
        }
        shapes.Puck(default, Across, 0.19f, 1.3f, White);
    }

    private static void SnowStuds(MeshBuilder shapes)
    {
        Tyre(shapes, 0.44f, 0.7f, 0x3F5478, 1.08f);
        shapes.Puck(default, Across, 0.72f, 0.76f, Blue);
        foreach (int side in Sides)
        {
            // The two rows are shifted a quarter step in opposite directions, so they lie half a
            // step, 15 degrees, apart. Studs start at radius 1, inside the tyre's 1.08, and taper
            // to a point at 1.3.
            foreach (var way in Around(Across, 12, side * 0.25f))
                shapes.Tube(way + Across * side * 0.24f, way * 1.3f + Across * side * 0.32f, 0.12f, White, 0.01f);
        }
        // Three bars through the centre, at 30, 90 and 150 degrees, make six arms. Being 0.82 wide
        // on a disc of 0.76, they show on both faces.
        for (int i = 0; i < 3; i++)
            shapes.Plank(default, new(0.82f, 1.1f, 0.1f), new(30 + i * 60, 0, 0), White); // a snowflake
        foreach (var way in Around(Across, 6, 0.5f))
            shapes.Puck(way * 0.42f, Across, 0.11f, 0.83f, White);
    }

    private static void Millstone(MeshBuilder shapes)
    {
        const uint stone = 0xC4BCCB;
        shapes.Puck(default, Across, Radius - 0.04f, 0.9f, stone);
        shapes.Puck(default, Across, Radius, 0.42f, Violet);
        Rings(shapes, 0.43f, 1.13f, 0.07f, Brass);
        // The z of 0.22 shifts each furrow sideways, so it runs past the centre instead of towards
        // it. The width of 0.92 lets it stand 0.01 out of the stone on either face.
        for (int i = 0; i < 10; i++)
            shapes
                .At(default, new(i * 36 + 18, 0, 0))
                .Box(new(0, 0.72f, 0.22f), new(0.92f, 0.62f, 0.06f), Darker(stone, 0.4f));
        // Ends the furrows' turning; the square axle below would otherwise add their last 342
        // degrees to its own 45.
        shapes.At(default);
        shapes.Puck(default, Across, 0.46f, 1, Violet);
        shapes.Plank(default, new(1.14f, 0.4f, 0.4f), new(45, 0, 0), Brass, 0.04f);
    }

    private static void ForgedRim(MeshBuilder shapes)
    {
        Tyre(shapes, 0.52f, 0.82f, Steel);
        foreach (int side in Sides)
        {
            foreach (var way in Around(Across, 6))
                shapes.Tube(Across * side * 0.4f, way * 0.86f + Across * side * 0.36f, 0.2f, Steel, 0.09f);
            shapes.Tube(Across * side * 0.4f, Across * side * 0.95f, 0.3f, Iron, 0.02f);
        }
        shapes.Glowing(() =>
        {
            // The disc ends at x = 0.3, behind the spokes that start at 0.4, so the glow is seen
            // between them.
            shapes.Puck(default, Across, 0.84f, 0.6f, Ember);
            Rings(shapes, 0.5f, 1.06f, 0.05f, Ember);
        });
    }
}
