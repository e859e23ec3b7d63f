/*
 * Builds the small plants as meshes, mostly a few copies of a simple turned profile set out in a
 * loop. Meshes with fixed colours are static and made once, while those that depend on a leaf
 * colour are methods that build for the colour given. Each loop sets the builder's position and
 * then draws, and what follows without a new position stays on the same stalk. Profiles list
 * radius, height and colour from the foot upwards, and a radius of 0 closes them.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Small things that grow. They sway.</summary>
internal static class Plants
{
    /// <summary>Three ears on their stalks.</summary>
    public static readonly Mesh Wheat = MeshBuilder.Build(shapes =>
    {
        shapes.Tinted = true;
        shapes.Extra = new(0.2f, 0);
        // Steps of 2.1 radians, about 120 degrees, spread the three ears evenly round a ring.
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.1f);
            // The angles follow the same sine and cosine as the position, so each stalk leans 9
            // degrees outwards.
            shapes.At(new(0.24f * cos, 0, 0.24f * sin), new(9 * sin, 0, -9 * cos));
            shapes.Turned(
                3,
                (0.06f, 0, 0xC9A038),
                (0.08f, 0.7f, 0xE8BA3E),
                (0.3f, 0.95f, 0xF7C945),
                (0, 1.7f - i * 0.08f, 0xFFEB98)
            );
        }
    });

    /// <summary>Five flowers in the view's tint, with their leaves.</summary>
    public static Mesh Flowers(uint leaves) =>
        MeshBuilder.Build(
            shapes =>
            {
                shapes.Extra = new(0.1f, 0);
                for (int i = 0; i < 5; i++)
                {
                    // Steps of 2.4 radians, about 137 degrees, with a distance growing by the
                    // square root, scatter the flowers without rows: the first is 0.13 from the
                    // middle, the last 0.57.
                    var (sin, cos) = MathF.SinCos(i * 2.4f);
                    float away = 0.28f * MathF.Sqrt(i + 0.2f),
                        high = 0.36f + 0.05f * (i % 3);
                    // Has to be switched for each flower: leaves keep the colour given, blossoms
                    // take the tint.
                    shapes.Tinted = false;
                    shapes
                        .At(new(away * cos, 0, away * sin))
                        .Turned(3, (0.14f, 0, MeshBuilder.Mix(leaves, 0, 0.25f)), (0, high, leaves));
                    shapes.Tinted = true;
                    // Starts at the height where the leaf cone ends, at the position set for that
                    // cone.
                    shapes.Turned(5, (0.17f, high, 0xE4E4E4), (0, high + 0.13f, 0xFFFFFF));
                }
            },
            far: shapes =>
            {
                // The far version repeats the angles, distances and heights of the near one, so
                // the flowers stay put when one replaces the other. Change them in both.
                shapes.Extra = new(0.1f, 0);
                for (int i = 0; i < 5; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * 2.4f);
                    float away = 0.28f * MathF.Sqrt(i + 0.2f),
                        high = 0.36f + 0.05f * (i % 3);
                    shapes.Tinted = false;
                    uint leaf = MeshBuilder.Mix(leaves, 0, 0.25f);
                    // One flat triangle stands in for the leaf cone, its normals straight up. The
                    // turn by 40 degrees a flower keeps the triangles from lying parallel.
                    shapes
                        .At(new(away * cos, 0, away * sin), new(0, i * 40, 0))
                        .Triangle(
                            shapes.Point(new(-0.13f, 0.1f, -0.1f), Vector3.UnitY, leaf),
                            shapes.Point(new(0.13f, 0.1f, -0.1f), Vector3.UnitY, leaf),
                            shapes.Point(new(0, 0.1f, 0.15f), Vector3.UnitY, leaf)
                        );
                    shapes.Tinted = true;
                    // A flat square about halfway up the near blossom takes its place.
                    shapes.Tile(
                        new(-0.17f, high + 0.06f, 0),
                        new(0, high + 0.06f, -0.17f),
                        new(0.17f, high + 0.06f, 0),
                        new(0, high + 0.06f, 0.17f),
                        0xFFFFFF
                    );
                }
            }
        );

    /// <summary>The same from close by: tulips, with leaves of their own.</summary>
    public static Mesh Tulips(uint leaves) =>
        MeshBuilder.Build(shapes =>
        {
            uint shade = MeshBuilder.Mix(leaves, 0, 0.25f);
            for (int i = 0; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                float away = 0.28f * MathF.Sqrt(i + 0.2f);
                float high = 0.4f + 0.07f * (i % 3);
                var foot = new Vector3(away * cos, 0, away * sin);
                shapes.Tinted = false;
                // Two leaves a flower, 150 degrees apart; the second flower has them at 40 and 190
                // degrees.
                foreach (int turn in new[] { 40 * i, 40 * i + 150 })
                    shapes
                        .At(foot, new(16, turn, 0))
                        .Turned(3, (0.03f, 0, shade), (0.07f, 0.16f, leaves), (0, 0.42f, leaves));
                // Sets the lean for the stem and for the blossom after it, which therefore stays
                // on the stem's tip.
                shapes.At(foot, new(8 * sin, 0, -8 * cos)).Turned(3, (0.025f, 0, shade), (0.02f, high, leaves));
                shapes.Tinted = true;
                // Begins 0.02 below the stem's end to hide the join. The last ring lies lower than
                // the one before, which hollows the top.
                shapes.Turned(
                    6,
                    (0.02f, high - 0.02f, 0xC8C8C8),
                    (0.12f, high + 0.05f, 0xE0E0E0),
                    (0.135f, high + 0.14f, 0xF4F4F4),
                    (0.07f, high + 0.25f, 0xFFFFFF),
                    (0, high + 0.22f, 0xD0D0D0)
                );
            }
        });

    public static readonly Mesh Reeds = MeshBuilder.Build(shapes =>
    {
        shapes.Extra = new(0.12f, 0);
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.2f);
            // The root of 0 puts the first reed in the very middle. Heights cycle through 1.5, 1.8
            // and 2.1.
            float away = 0.3f * MathF.Sqrt(i),
                high = 1.5f + 0.3f * (i % 3);
            // The foot lies 0.4 below the origin, so the stalks reach under the surface they are
            // set on.
            shapes
                .At(new(away * cos, -0.4f, away * sin), new(8 * sin, 0, -8 * cos))
                .Turned(3, (0.09f, 0, 0x5E8F4A), (0, high, 0xA8CC74));
            // Every second reed carries a head, from 78 to 98 percent of its height; on a reed of
            // 2.1 that is 1.64 to 2.06.
            if (i % 2 == 0)
                shapes.Turned(4, (0.1f, high * 0.78f, 0x7A4E30), (0.1f, high * 0.98f, 0x9A6B45));
        }
    });

    public static readonly Mesh Lily = MeshBuilder.Build(shapes =>
    {
        shapes.Disc(default, 0.8f, 0x8CCB6A, 0x5FA552, 9, 0.08f);
        // The two pads overlap a little, so this one lies 0.01 higher to keep their surfaces from
        // coinciding.
        shapes.Disc(new(1.1f, 0.01f, 0.5f), 0.5f, 0x9AD672, 0x6BB05A, 8, 0.08f);
        // The profile ends at 0.12, below its rim at 0.22, so the yellow heart sits inside the
        // blossom.
        shapes.At(new(0.2f, 0, 0)).Turned(6, (0.1f, 0, 0xF59BB8), (0.34f, 0.22f, 0xFFD3E0), (0, 0.12f, 0xFFE58A));
    });

    /// <summary>A cushion of lavender in the view's tint.</summary>
    public static readonly Mesh Lavender = MeshBuilder.Build(shapes =>
    {
        shapes.Extra = new(0.06f, 0);
        shapes.Tinted = true;
        // Five sides are enough for a cushion this low, and the foot is darker than the top.
        shapes.Turned(5, (0.66f, 0, 0xA8A0B8), (0.54f, 0.5f, 0xE8E4F4), (0, 0.8f, 0xFFFFFF));
    });

    /// <summary>What the trees have dropped. Each has a receipt.</summary>
    public static readonly Mesh Leaves = MeshBuilder.Build(shapes =>
    {
        shapes.Tinted = true;
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float away = 0.4f * MathF.Sqrt(i + 0.3f),
                size = 0.23f + 0.05f * (i % 3);
            // Heights of 0.07, 0.09 and 0.11 keep neighbouring leaves from lying in one plane, and
            // the tilt and turn differ from leaf to leaf.
            shapes.At(new(away * cos, 0.07f + 0.02f * (i % 3), away * sin), new(14 * sin, i * 70, 14 * cos));
            shapes.Tile(
                new(-size, 0, 0),
                new(0, 0, -size * 0.6f),
                new(size, 0, 0),
                new(0, 0, size * 0.6f),
                i % 2 == 0 ? 0xFFFFFFu : 0xE6DCD2u
            );
        }
    });

    /// <summary>
    /// Four blades lean 20 degrees outwards. The foot is mixed 15 percent towards black and the tip
    /// 30 percent towards pale yellow, so both follow the leaf colour given.
    /// </summary>
    public static Mesh Tuft(uint leaves) =>
        MeshBuilder.Build(shapes =>
        {
            shapes.Extra = new(0.15f, 0);
            for (int i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 1.7f);
                shapes
                    .At(new(0.13f * cos, 0, 0.13f * sin), new(20 * sin, 0, -20 * cos))
                    .Turned(
                        3,
                        (0.08f, 0, MeshBuilder.Mix(leaves, 0, 0.15f)),
                        (0, 0.55f, MeshBuilder.Mix(leaves, 0xFFFFB0, 0.3f))
                    );
            }
        });
}
