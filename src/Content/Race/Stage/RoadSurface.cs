/*
 * Builds the flat ground of one tile as a single mesh, coloured from a palette and varied by a
 * variant number. Roadside calls Shade, Pond and Path while it places scenery, then Finish last,
 * which adds land, asphalt, kerbs and wear to the same MeshBuilder and makes the mesh. Overlapping
 * layers are kept apart by small steps in height, so a new layer needs a height of its own or it
 * will flicker against its neighbour. Grass and asphalt take their variation from Drift, which
 * does not depend on the variant at the tile's ends.
 */
using System.Numerics;
using Content.Audio;
using Engine;
using Game;

namespace Content;

/// <summary>All that is flat on one tile of the Derby's road: meadow, asphalt, kerbs, paint and patches.</summary>
internal sealed class RoadSurface(Palette palette, int variant)
{
    public const float HalfRoad = 6;
    public const float HalfLand = 55;

    /// <summary>The pit stop comes and goes on this side, so nothing tall may stand nearer to the road.</summary>
    public const float PitSide = -14.5f;

    /// <summary>Where the grass begins on that side. Low plants pass under the pit stop's deck.</summary>
    public const float Shoulder = -9.8f;
    /// <summary>
    /// Below the asphalt, which lies at 0. The land grid runs on underneath the road, so this gap
    /// is what keeps grass from showing through.
    /// </summary>
    public const float LandHeight = -0.08f;

    private const float Length = TrackCreator.Step;
    private const float KerbWidth = 0.7f;

    /// <summary>
    /// Steps along z in every grid. Colours are taken at the grid's points, so fewer rows would
    /// blur the drifts.
    /// </summary>
    private const int Rows = 16;

    /// <summary>
    /// Land and Wear both draw from this one source in turn, so an extra draw in Land also moves
    /// what Wear places.
    /// </summary>
    private readonly MeshBuilder _shapes = new();
    private readonly Noise _noise = new(17 + variant * 31);

    /// <summary>Greyer than the town's streets, or a plum truck would be lost on it in the evening.</summary>
    private readonly uint _asphalt = MeshBuilder.Mix(palette.Road, 0x7C8694, 0.7f);
    /// <summary>
    /// Counts the shades laid so far, to give neighbours different heights.
    /// </summary>
    private int _marks;

    public Mesh Finish()
    {
        Land();
        Asphalt();
        Kerbs();
        Wear();
        return _shapes.ToMesh();
    }

    /// <summary>Darker grass at the foot of a tree.</summary>
    public void Shade(float x, float z, float radius)
    {
        // A disc that would reach past either end of the tile is left out. The height cycles
        // through eight steps, from 0.02 to 0.034 above the land, so overlapping shades do not
        // share a plane, and even the highest stays below a pond's shore at 0.045. The second
        // colour is the meadow's own at that spot, to blend the shade into the grass.
        if (z > radius && z < Length - radius)
            _shapes.Disc(
                new(x, LandHeight + 0.02f + _marks++ % 8 * 0.002f, z),
                radius,
                MeshBuilder.Mix(Meadow(x, z), 0x30404A, 0.3f),
                Meadow(x, z),
                8
            );
    }

    public void Pond(float x, float z, float radius)
    {
        // The shore is 1.1 wider than the water and 0.015 lower, so it shows as a ring around it.
        _shapes.Disc(new(x, LandHeight + 0.045f, z), radius + 1.1f, palette.Shore, palette.Shore, 28, 0.025f);
        _shapes.Disc(new(x, LandHeight + 0.06f, z), radius, palette.Deep, palette.Water, 28, 0.025f);
    }

    /// <summary>
    /// The ends may come in either order, as the width is their absolute distance: 6 and 13 give a
    /// strip 7 wide around x = 9.5.
    /// </summary>
    public void Path(float fromX, float toX, float z) =>
        Patch((fromX + toX) / 2, z, MathF.Abs(toX - fromX), 1.6f, LandHeight + 0.045f, palette.Paving);

    /// <summary>Between -1 and 1, and the same at both ends of every tile, so that no seam shows.</summary>
    private float Drift(float x, float z)
    {
        // One full turn per tile. At z = 0 and z = Length both sin(turn) and sin(turn / 2) are
        // zero, so the variant's own term vanishes and 0.5 * sin(0.23 * x) is left for every
        // variant. Each half is at most 0.5 in size, which keeps the sum within -1 and 1.
        float turn = z / Length * MathF.Tau;
        float own = MathF.Sin(turn / 2) * MathF.Sin(x * 0.31f + variant * 2.1f + turn * 2);
        return 0.5f * MathF.Sin(x * 0.23f + 2 * MathF.Sin(turn)) + 0.5f * own;
    }

    private uint Meadow(float x, float z)
    {
        float drift = Drift(x, z);
        uint wild = MeshBuilder.Mix(
            palette.Grass,
            drift > 0 ? palette.GrassLight : palette.GrassDeep,
            MathF.Abs(drift)
        );
        uint lawn = MeshBuilder.Mix(palette.Lawn, palette.LawnLight, (drift + 1) / 2);
        // Mown lawn lies near the road and wild grass beyond. The share of wild grass is 0 from x
        // = -14 to 11 and reaches 1 at x = -16.5 and 13.5. The offset of 1.5 makes the lawn wider
        // on the pit stop's side.
        return MeshBuilder.Mix(lawn, wild, Math.Clamp((MathF.Abs(x + 1.5f) - 12.5f) / 2.5f, 0, 1));
    }

    /// <summary>With two ruts, where trucks drive to the pit stop.</summary>
    private uint Gravel(float x, float z)
    {
        uint gravel = MeshBuilder.Mix(palette.Earth, palette.Paving, 0.4f + 0.4f * Drift(x * 5, z));
        // The exact comparison works because Grid hands over the column values unchanged. These
        // two must stay the same literals as in the column list in Land, or the ruts disappear.
        return Coachwork.Darker(gravel, x is -8.9f or -7.4f ? 0.17f : 0.05f);
    }

    private void Land()
    {
        Grid([.. Coachwork.Spaced(-HalfLand, HalfLand, 45)], LandHeight, Meadow);
        Grid([Shoulder, -9.3f, -8.9f, -8.5f, -7.8f, -7.4f, -7, -HalfRoad], LandHeight + 0.03f, Gravel);
        // Tufts of grass colour with radii from 0.4 to 0.9 lie over the straight edge of the
        // gravel and make it ragged. They sit at 0.045, just above the gravel's 0.03.
        for (float z = 0.6f; z < Length; z += 1.1f)
            _shapes.Disc(
                new(Shoulder - 0.2f, LandHeight + 0.045f, z),
                0.65f + 0.25f * _noise.Next(),
                Meadow(Shoulder, z),
                Meadow(Shoulder, z),
                9
            );
        var puddle = new Vector3(-8.2f, LandHeight + 0.05f, 8 + 9 * variant);
        _shapes.Disc(puddle, 1.05f, Coachwork.Darker(palette.Earth), Gravel(-8.9f, puddle.Z), 12, 0.12f);
        _shapes.Disc(
            puddle + 0.012f * Vector3.UnitY,
            0.7f,
            Coachwork.Lighter(palette.Water, 0.4f),
            palette.Water,
            12,
            0.14f
        );
    }

    private void Asphalt()
    {
        Grid(
            [.. Coachwork.Spaced(-HalfRoad, HalfRoad, 21)],
            0,
            (x, z) =>
            {
                // Peaks at 1 where |x| is 1.2 or 3.6, the two wheel tracks of a lane centred on
                // 2.4, and falls to 0 within 0.6 on either side. At x = 3 the inner distance is
                // 0.6, so the result is 1 - 0.6 / 0.6 = 0.
                float ruts = MathF.Max(0, 1 - MathF.Abs(MathF.Abs(MathF.Abs(x) - 2.4f) - 1.2f) / 0.6f);
                uint bleached = MeshBuilder.Mix(
                    _asphalt,
                    palette.Kerb,
                    0.05f + 0.05f * Drift(x * 2, z) + 0.002f * x * x
                );
                return MeshBuilder.Mix(bleached, 0x4A4660, 0.13f * ruts);
            }
        );
        // Each dash is centred in its eighth of the tile, so half a gap is left at both ends and
        // the rhythm goes on across the seam.
        for (int i = 0; i < 8; i++)
            Patch(0, (i + 0.5f) * Length / 8, 0.26f, 2.6f, 0.016f, 0xFFF6E0);
        foreach (int side in Coachwork.Sides)
            Patch(side * (HalfRoad - 0.45f), Length / 2, 0.16f, Length, 0.016f, 0xF3EBDC);
    }

    private void Kerbs()
    {
        // Must be even, or two stones of one colour would meet where tiles join.
        const int stones = 20;
        for (int i = 0; i < stones; i++)
        {
            uint colour = i % 2 == 0 ? 0xE8604E : palette.Kerb;
            float z = (i + 0.5f) * Length / stones;
            _shapes.Box(new(HalfRoad + KerbWidth / 2, 0.02f, z), new(KerbWidth, 0.24f, Length / stones), colour);
            Patch(-HalfRoad - KerbWidth / 2, z, KerbWidth, Length / stones, 0.004f, colour); // flat: the way into the pit stop
        }
    }

    /// <summary>Repairs, a drain, skid marks and chippings: they are what shows the speed in an upright window.</summary>
    private void Wear()
    {
        for (int i = 0; i < 4; i++)
        {
            float x = 3.9f * _noise.Next();
            float z = 5.5f + i * 11 + 2 * _noise.Next();
            uint tar = MeshBuilder.Mix(_asphalt, i % 2 == 0 ? 0x4A4660 : palette.Kerb, 0.2f);
            // With x within 3.9 and a half width of at most 1.15, a repair ends at 5.05, short of
            // the edge line that begins at 5.47. The smaller patch on top is 0.004 higher.
            Patch(x, z, 1.7f + 0.6f * _noise.Next(), 2.6f + _noise.Next(), 0.005f, tar);
            Patch(x + 0.7f, z + 1.2f, 1.1f, 1.2f, 0.009f, MeshBuilder.Mix(tar, 0x4A4660, 0.12f));
        }
        var drain = new Vector3(variant % 2 == 0 ? 4.4f : -4.5f, 0.012f, 11 + 7 * variant);
        _shapes.Disc(drain, 0.62f, 0x55516A, 0x55516A);
        _shapes.Disc(drain with { Y = 0.02f }, 0.48f, 0x8A86A0, 0x6E6A84);
        float skid = 2.2f * _noise.Next();
        foreach (int side in Coachwork.Sides)
            _shapes.Strip(
                [
                    .. Coachwork
                        .Spaced(0, 1, 12)
                        .Select(share => new Vector2(
                            skid + side + 1.4f * MathF.Sin(share * 4 + variant),
                            14 + share * 15
                        )),
                ],
                0.012f,
                0.26f,
                MeshBuilder.Mix(_asphalt, 0x3A364C, 0.26f)
            );
        for (int i = 0; i < 70; i++)
        {
            bool blown = i % 3 == 0; // petals, leaves or snow from the verge
            // The product of two draws is mostly small, so petals gather near 5.2 at the road's
            // edges and thin out towards 2.7. The last draw picks the side. Chippings lie on the
            // gravel, between -9.2 and -7.
            float x = blown
                ? MathF.CopySign(5.2f - MathF.Abs(2.5f * _noise.Next() * _noise.Next()), _noise.Next())
                : -8.1f + 1.1f * _noise.Next();
            uint colour = blown ? palette.Flowers[i % palette.Flowers.Length] : palette.Kerb;
            _shapes.Disc(
                new(x, blown ? 0.02f : -0.03f, Length / 2 * (1 + 0.98f * _noise.Next())),
                0.13f + 0.05f * _noise.Next(),
                colour,
                colour,
                5,
                0.25f
            );
        }
    }

    private void Patch(float x, float z, float width, float length, float height, uint colour) =>
        _shapes.Tile(
            new(x - width / 2, height, z - length / 2),
            new(x + width / 2, height, z - length / 2),
            new(x + width / 2, height, z + length / 2),
            new(x - width / 2, height, z + length / 2),
            colour
        );

    /// <summary>
    /// Points are added row by row, and from the second row and column on each new point closes a
    /// quad with its left neighbour and the two points one row back. This counts on consecutive
    /// indices from Point, so the colour function must not add shapes itself. The last row falls
    /// exactly on z = Length, where Drift matches the next tile's start.
    /// </summary>
    private void Grid(float[] columns, float height, Func<float, float, uint> colour)
    {
        for (int row = 0; row <= Rows; row++)
        {
            float z = row * Length / Rows;
            foreach (var (i, x) in columns.Index())
            {
                int point = _shapes.Point(new(x, height, z), Vector3.UnitY, colour(x, z));
                if (row > 0 && i > 0)
                    _shapes.Quad(point, point - 1, point - 1 - columns.Length, point - columns.Length);
            }
        }
    }
}
