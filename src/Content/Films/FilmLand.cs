/*
 * Furnishes the scenery around a film's set. Lay is the way in: it puts down the ground, then a
 * coast or woods as the palette's Sea decides, then clouds and a meadow. Ground shapes itself by
 * Height and paints itself by Colour, and Woods asks Height again so that houses and trees follow
 * the hills. One noise is passed through all the steps after the ground, so the order of the calls
 * is part of the result. Yard stands apart and makes only a mesh.
 */
using System.Numerics;
using Content.Audio;
using Engine;

namespace Content;

/// <summary>
/// The land behind and before a film's set, in a town's colours: a lawn, then hills with woods and houses, or a beach
/// and the sea.
/// </summary>
internal static class FilmLand
{
    /// <summary>
    /// Up to this z the ground is flat at height 0; beyond it the hills rise or the beach falls.
    /// </summary>
    private const float LawnEnds = 11;
    /// <summary>
    /// Here the beach reaches its lowest point, -0.9, and the ground stays level from there on as
    /// the sea.
    /// </summary>
    private const float BeachEnds = 17;
    private static readonly Vector2 OnGround = new(1, 0);

    public static void Lay(FilmSet set)
    {
        var palette = set.Palette;
        // Shared by the steps below: one more draw in an early step moves whatever is placed after
        // it.
        var noise = new Noise(7);
        set.Furnish(MeshBuilder.Build(shapes => Ground(shapes, palette)), 0, 0, 180);
        if (palette.Sea)
            Coast(set, noise);
        else
            Woods(set, noise);
        Clouds(set, noise);
        Meadow(set, noise);
    }

    /// <summary>A paved place with round corners and a kerb, on which the actors stand.</summary>
    public static Mesh Yard(Palette palette, float width, float depth, uint colour) =>
        MeshBuilder.Build(shapes =>
        {
            const int sides = 48;
            // Its own noise, so the worn spots do not depend on what Lay has drawn.
            var noise = new Noise(3);
            shapes.Extra = OnGround;
            // The kerb lies 0.35 wider all round and 0.02 lower than the paving, which covers all
            // but its rim.
            Patch(0.35f, 0.05f, palette.Kerb, palette.Kerb);
            Patch(0, 0.07f, MeshBuilder.Mix(colour, 0xFFFFFF, 0.14f), colour);
            for (int i = 0; i < 26; i++)
            {
                // Each spot lies 0.001 above the one before, from 0.075 to 0.1, so that
                // overlapping spots do not flicker and all stay above the paving at 0.07.
                var at = new Vector3(0.44f * width * noise.Next(), 0.075f + 0.001f * i, 0.42f * depth * noise.Next());
                uint worn = MeshBuilder.Mix(colour, i % 2 == 0 ? 0xFFFFFFu : 0x5A4A58u, 0.09f);
                shapes.Disc(at, noise.Between(0.12f, 0.4f), worn, worn, 7, 0.2f);
            }

            void Patch(float margin, float height, uint inside, uint edge)
            {
                // The patch is a fan: this point in the middle, then 48 on the rim. The triangles
                // reckon with indexes that follow one another, so no other point may be added in
                // between.
                int middle = shapes.Point(new(0, height, 0), Vector3.UnitY, inside);
                for (int i = 0; i < sides; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                    // Pushes the circle out to a rounded rectangle. Along an axis the factor is 1;
                    // at 45 degrees it is 1 / 0.25^(1/6), about 1.26, so the corner lies at 0.89
                    // of the half width instead of 0.71.
                    float round = 1 / MathF.Pow(MathF.Pow(cos, 6) + MathF.Pow(sin, 6), 1 / 6f);
                    shapes.Point(
                        new((width / 2 + margin) * cos * round, height, (depth / 2 + margin) * sin * round),
                        Vector3.UnitY,
                        edge
                    );
                }
                // The remainder closes the ring: the last triangle, i = 47, joins rim point 48 to
                // rim point 1.
                for (int i = 0; i < sides; i++)
                    shapes.Triangle(middle, middle + 1 + i, middle + 1 + (i + 1) % sides);
            }
        });

    private static float Height(Palette palette, float x, float z)
    {
        // A straight slope: z 14, halfway down the beach, gives -0.45.
        if (palette.Sea)
            return -0.9f * Math.Clamp((z - LawnEnds) / (BeachEnds - LawnEnds), 0, 1);
        float rise = Math.Clamp((z - LawnEnds) / 34, 0, 1);
        // Stays between 0.4 and 5.6, so the hills never dip below the lawn. The smooth rise brings
        // them in from z 11 to 45, with half their height at z 28.
        float hills = 3 + 1.6f * MathF.Sin(0.07f * x + 1) + MathF.Sin(0.15f * x + 0.06f * z);
        return rise * rise * (3 - 2 * rise) * hills;
    }

    private static void Ground(MeshBuilder shapes, Palette palette)
    {
        float[] across = [.. Coachwork.Spaced(-80, 80, 41)];
        // Rows lie about 2 apart near the set and about 5 apart in the distance, where less detail
        // is seen.
        float[] away = [.. Coachwork.Spaced(-30, 22, 27), .. Coachwork.Spaced(25, 100, 16)];
        shapes.Extra = OnGround;
        foreach (var (row, z) in away.Index())
        {
            foreach (var (column, x) in across.Index())
            {
                float step = 0.5f;
                float here = Height(palette, x, z);
                // The normal comes from the fall in height over half a metre each way. Flat lawn
                // gives (0, 0.5, 0); the beach drops 0.075 in that step and gives (0, 0.5, 0.075),
                // leaning towards the sea.
                var normal = new Vector3(
                    here - Height(palette, x + step, z),
                    step,
                    here - Height(palette, x, z + step)
                );
                int point = shapes.Point(new(x, here, z), normal, Colour(palette, x, z));
                // Joins the point to its left neighbour and to the two in the row before. The
                // first row and column have no such neighbours, and the indexes hold only while
                // each row adds exactly across.Length points.
                if (row > 0 && column > 0)
                    shapes.Quad(point, point - 1, point - 1 - across.Length, point - across.Length);
            }
        }
    }

    private static uint Colour(Palette palette, float x, float z)
    {
        // Two waves of half strength each, so it stays within -1 and 1 and gives the same patches
        // every time.
        float drift =
            0.5f * MathF.Sin(0.35f * x + 1.4f * MathF.Sin(0.3f * z)) + 0.5f * MathF.Sin(0.21f * z - 0.13f * x);
        // Has to come before the sand, whose condition is true here as well. The water begins at z
        // 15, on the slope, and turns from the light to the deep colour between z 17 and 57.
        if (palette.Sea && z > BeachEnds - 2)
            return MeshBuilder.Mix(palette.Water, palette.Deep, Math.Clamp((z - BeachEnds) / 40, 0, 1));
        // By the sea, sand begins between z -11 and -9 along a wavering line, so lawn is left only
        // on the viewer's side.
        if (palette.Sea && z > -10 + drift)
            return MeshBuilder.Mix(palette.Shore, 0xFFFFFF, 0.15f + 0.12f * drift);
        // At drift 0 either choice gives the plain lawn colour, so light and dark patches meet
        // without an edge.
        return MeshBuilder.Mix(
            palette.Lawn,
            drift > 0 ? palette.LawnLight : palette.GrassDeep,
            0.7f * MathF.Abs(drift)
        );
    }

    private static void Woods(FilmSet set, Noise noise)
    {
        var (palette, green) = (set.Palette, set.Greenery);
        foreach (var (number, x) in new[] { -19f, -7, 9, 22 }.Index())
        {
            float z = 27 + 4 * (number % 2);
            var house = palette.Homes[number % palette.Homes.Length];
            // Sunk by 0.3, because the ground slopes under the house and would leave a gap at its
            // lower side.
            float height = Height(palette, x, z) - 0.3f;
            foreach (
                var (mesh, tint) in new[]
                {
                    (house.Walls, palette.Walls[number % palette.Walls.Length]),
                    (house.Roof, palette.Roofs[number % palette.Roofs.Length]),
                }
            )
                set.Furnish(mesh, tint, [(x, height, z, 1, 180 + 12 * noise.Next())]);
        }
        // There are 36 trees either way: 36 firs, or twelve of each of the three kinds.
        Mesh[] kinds = palette.Firs > 60 ? [green.Fir] : [green.Round, green.Pride, green.Fir];
        foreach (var (number, kind) in kinds.Index())
            set.Furnish(
                kind,
                0xFFFFFF,
                Grove(36 / kinds.Length)
                    .Select(at =>
                        (at.X, Height(palette, at.X, at.Z) - 0.1f, at.Z, 1 + 0.25f * noise.Next(), 360 * noise.Next())
                    )
            );

        IEnumerable<(float X, float Z)> Grove(int count)
        {
            for (int i = 0; i < count; i++)
            {
                // Drawn first because the spread depends on it: the factor grows from 21 at z 15
                // to 48 at z 60, as the view widens with distance. The numbers are drawn only
                // while the sequence is read, so a second reading would give other places.
                float z = noise.Between(15, 60);
                yield return (noise.Next() * (12 + z * 0.6f), z);
            }
        }
    }

    private static void Coast(FilmSet set, Noise noise)
    {
        set.Furnish(SeaSights.Lighthouse, 0xFFFFFF, [(-19, -0.6f, 44, 1, 0)]);
        set.Furnish(SeaSights.Rocks, 0xFFFFFF, [(-17, -0.85f, 38, 2.2f, 0), (15, -0.85f, 30, 1.3f, 70)]);
        // At -0.9 the boats stand level with the sea. Heights on the coast are written out rather
        // than asked of Height, so a change there must be repeated here.
        set.Furnish(SeaSights.Sailboat, 0xFF7F6E, [(7, -0.9f, 46, 1, 60), (-5, -0.9f, 70, 1.1f, 120)]);
        set.Furnish(SeaSights.BeachHut, 0x5FC4D8, [(-9.5f, -0.1f, 13, 1, 165), (13, -0.1f, 13.5f, 1, 190)]);
        set.Furnish(SeaSights.BeachHut, 0xFF8F7C, [(-13, -0.1f, 13.5f, 1, 170)]);
        set.Furnish(
            set.Greenery.Fir,
            0xFFFFFF,
            new[] { -16, -6.6f, 7.4f, 10, 18 }.Select(x => (x, 0f, 10 + 2 * noise.Next(), 1.05f, 200 * noise.Next()))
        );
    }

    private static void Clouds(FilmSet set, Noise noise)
    {
        var cloud = MeshBuilder.Build(shapes =>
        {
            shapes.Extra = new(-1, 0.55f);
            foreach (
                var (x, y, size) in new[] { (0, 0, 3.4f), (3.4f, -0.7f, 2.3f), (-3.6f, -0.8f, 2.5f), (6, -1.2f, 1.3f) }
            )
                shapes.Ball(new(x, y, 0), size, size * 0.75f, 0xF4F6FA, 0xFFFFFF, 10, 6);
        });
        // One mesh serves all five clouds. They hang at z 112, behind the ground's far edge at
        // 100.
        set.Furnish(
            cloud,
            0xFFFFFF,
            new[] { (-13f, 12.5f), (9, 16), (27, 11), (-31, 17), (48, 16) }.Select(at =>
                (at.Item1, at.Item2, 112f, 0.75f + 0.2f * noise.Next(), 0f)
            )
        );
    }

    /// <summary>Flowers behind the actors and at the picture's lower edge, where an upright window shows much ground.</summary>
    private static void Meadow(FilmSet set, Noise noise)
    {
        var palette = set.Palette;
        // A palette without a wild flower of its own gets tulips.
        var wild = palette.Wild ?? Plants.Tulips(palette.GrassDeep);
        foreach (var (number, colour) in palette.Flowers.Index())
            set.Furnish(wild, colour, Clumps(number), isLow: true);
        // These stay short of z 11, where the ground is still flat, so height 0 fits both kinds of
        // land.
        set.Furnish(
            set.Greenery.Tuft,
            0xFFFFFF,
            Enumerable
                .Range(0, 16)
                .Select(_ => (noise.Between(-16, 16), 0f, noise.Between(5, 10), 1.3f, 360 * noise.Next()))
        );
        // The turn is made from x, so each bush stands differently without another draw.
        set.Furnish(
            set.Greenery.Bush,
            0xFFFFFF,
            new[] { -14f, -11.5f, 12.5f, 15 }.Select(x => (x, 0f, 6 + 2 * noise.Next(), 1.1f, 100 * x))
        );

        IEnumerable<(float, float, float, float, float)> Clumps(int number)
        {
            for (int drift = 0; drift < 4; drift++)
            {
                // Each colour gets three drifts of six flowers behind the actors and a fourth of
                // four in front, 22 in all.
                bool isNear = drift == 3;
                // In front the colours stand side by side: numbers 0 to 3 give -3.9, -1.3, 1.3 and
                // 3.9, which is centred for four colours.
                float x = isNear ? 2.6f * number - 3.9f : noise.Between(-13, 13);
                float z = isNear ? -8.4f : noise.Between(6, 9.5f);
                for (int i = 0; i < (isNear ? 4 : 6); i++)
                    yield return (
                        x + 1.1f * noise.Next(),
                        0,
                        z + 0.7f * noise.Next(),
                        (isNear ? 0.8f : 1.2f) + 0.2f * noise.Next(),
                        360 * noise.Next()
                    );
            }
        }
    }
}
