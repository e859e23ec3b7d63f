/*
 * Builds the meshes that stand along the track, all from simple shapes in code. Each public field
 * is lazy: the mesh is made when its Value is first read, and later readers share it. The private
 * methods add their shapes to a builder they are given, so ConeAt, Tyres and Flags serve both as
 * props of their own and as pieces of the pit stop. Nothing is random; variety comes from index
 * arithmetic, so a mesh has the same look in each run.
 */
using System.Numerics;
using Engine;
using static Content.Coachwork;

namespace Content;

/// <summary>What makes a road a race track: cones, tyres, flags, a crowd, the pit stop and the finish.</summary>
internal static class RaceProps
{
    private const uint Lilac = 0xA78FE6;
    /// <summary>
    /// Shared by PitFloor, which builds the deck up to this height, and PitStop, which lifts the
    /// crew on to it. The two must agree or the crew would float or sink.
    /// </summary>
    private const float DeckHeight = 0.5f;
    /// <summary>
    /// Finish takes the first five by index, so the list must not get shorter than that. The other
    /// users wrap round with a remainder.
    /// </summary>
    private static readonly uint[] Gay = [Red, Yellow, 0x5FB8E8, 0x78D0A0, 0xF59BB8, Lilac, White];
    private static readonly uint[] Skins = [0xFFDCC2, 0xF6C9A0, 0xD99F6C, 0xA86F48, 0x7A4E36];

    public static readonly Lazy<Mesh> Cone = Later(shapes => ConeAt(shapes, default));
    public static readonly Lazy<Mesh> TyreWall = Later(shapes =>
    {
        // The stacks are 1.1 apart and a tyre is 1.12 wide, so neighbours just touch.
        foreach (var (i, z) in Spaced(-1.65f, 1.65f, 4).Index())
            Tyres(shapes, new(0, 0, z), 2, i % 2 == 0 ? Red : White);
    });

    /// <summary>Eleven long, along z.</summary>
    public static readonly Lazy<Mesh> Bunting = Later(shapes => Flags(shapes, new(0, 0, -5.5f), new(0, 0, 5.5f), 3));

    /// <summary>Four long, along z.</summary>
    public static readonly Lazy<Mesh> Fence = Later(shapes =>
    {
        // Posts at -1 and 1 under rails 4 long: fences set end to end every 4 keep their posts an
        // even 2 apart.
        foreach (float z in new[] { -1, 1 })
            shapes.Box(new(0, 0.55f, z), new(0.2f, 1.1f, 0.2f), White);
        foreach (float y in new[] { 0.45f, 0.85f })
            shapes.Box(new(0, y, 0), new(0.08f, 0.16f, 4), Cream);
    });

    /// <summary>Three rows of people who look towards -x.</summary>
    public static readonly Lazy<Mesh> Stand = Later(shapes =>
    {
        for (int row = 0; row < 3; row++)
        {
            // Steps of 0.5, 1.1 and 1.7. The box is centred at half its height, so each step
            // reaches down to the ground, and the fans stand on its top.
            float height = 0.5f + row * 0.6f;
            shapes.Box(new(row * 1.1f, height / 2, 0), new(1.1f, height, 10), row % 2 == 0 ? Wood : Lighter(Wood));
            for (int seat = 0; seat < 8; seat++)
            {
                // A number for each seat, which settles whether it is taken and how its fan looks.
                int number = row * 11 + seat * 3;
                // Leaves one gap in each row, moving along by a seat: numbers 9, 23 and 37, which
                // are seats 3, 4 and 5. So 21 of the 24 places are filled.
                if (number % 7 != 2)
                    Fan(shapes, new(row * 1.1f, height, seat * 1.2f - 4.3f + row % 2 * 0.3f), number);
            }
        }
        // Ten boards, each 1 wide and 1 apart, close the whole front of 10 just before the first
        // step.
        foreach (var (i, z) in Spaced(-4.5f, 4.5f, 10).Index())
            shapes.Box(new(-0.62f, 0.4f, z), new(0.08f, 0.8f, 1), i % 2 == 0 ? Lilac : Cream);
    });

    public static readonly Lazy<Mesh> Toadstools = Later(shapes =>
    {
        // Three of them round a centre, at sizes 1, 0.75 and 0.5. The profile goes up the stem,
        // out to the brim slightly below the stem's top, and in to a closed tip.
        foreach (var (i, way) in Around(Upward, 3).Index())
            shapes.Group(
                way * 0.5f,
                0,
                1 - 0.25f * i,
                one =>
                    one.Turned(
                        8,
                        (0.16f, 0, Cream),
                        (0.12f, 0.5f, Cream),
                        (0.5f, 0.46f, Darker(Red)),
                        (0.36f, 0.74f, Red),
                        (0.1f, 0.85f, Red),
                        (0, 0.86f, White)
                    )
            );
    });

    /// <summary>A lay-by round the place where the truck stops. Whatever stands up is on the side away from the road.</summary>
    public static readonly Lazy<Mesh> PitStop = Later(shapes =>
    {
        PitFloor(shapes);
        ConeAt(shapes, new(-1.5f, 0.05f, -4.5f));
        // Raises the crew as a group, so heights in PitCrew count from the deck and not from the
        // road.
        shapes.Group(Upward * DeckHeight, 0, 1, PitCrew);
    });

    public static readonly Lazy<Mesh> Finish = Later(shapes =>
    {
        // Half the distance between the posts. The banner has to match it: 20 squares of 0.7 make
        // 14, twice this value.
        const float half = 7;
        const float top = 7.5f;
        // One counter walks 12 columns by 3 rows. The whole-number division gives the column and
        // the remainder the row; an even sum of the two is white, which makes the chequers.
        for (int i = 0; i < 12 * 3; i++)
            shapes.Box(
                new(i / 3 - 5.5f, 0.02f, i % 3 - 1),
                new(1, 0.04f, 1),
                (i / 3 + i % 3) % 2 == 0 ? White : Rubber
            );
        // The same scheme for the banner, with 20 columns and 2 rows, the second row 0.7 lower.
        for (int i = 0; i < 20 * 2; i++)
            shapes.Box(
                new((i / 2 - 9.5f) * 0.7f, top - i % 2 * 0.7f, 0),
                new(0.7f, 0.7f, 0.2f),
                (i / 2 + i % 2) % 2 == 0 ? White : Rubber
            );
        foreach (int side in Sides)
        {
            shapes.Tube(new(side * half, 0, 0), new(side * half, top + 0.5f, 0), 0.24f, Lilac);
            // Five balls in a ring on each post, at heights of 8.3 and 8.8 in turn.
            foreach (var (i, way) in Around(Upward, 5).Index())
                shapes.Knob(way * 0.55f + new Vector3(side * half, top + 0.8f + i % 2 * 0.5f, 0), 0.5f, Gay[i]);
        }
    });

    private static void ConeAt(MeshBuilder shapes, Vector3 at)
    {
        const uint orange = 0xFF7A30;
        shapes.Box(at + Upward * 0.04f, new(0.62f, 0.08f, 0.62f), orange);
        // Where the colour changes, the same point is given twice, once in each colour. That keeps
        // the edge of the stripe sharp instead of blending along the side.
        shapes.Lathe(
            at,
            Upward,
            9,
            (0.25f, 0.08f, orange),
            (0.18f, 0.35f, orange),
            (0.18f, 0.35f, White),
            (0.13f, 0.55f, White),
            (0.13f, 0.55f, orange),
            (0.06f, 0.82f, orange),
            (0, 0.82f, orange)
        );
    }

    /// <summary>
    /// Stacks count tyres upwards from at. The last one takes the colour top and the others are
    /// rubber, so a count of 1 gives a coloured tyre alone and 0 adds nothing.
    /// </summary>
    private static void Tyres(MeshBuilder shapes, Vector3 at, int count, uint top)
    {
        for (int i = 0; i < count; i++)
        {
            uint colour = i == count - 1 ? top : Rubber;
            // The step of 0.38 equals the height of the profile, so each tyre rests on the one
            // below. The last point dips to 0.1 in the middle, which makes the hollow.
            shapes.Lathe(
                at + Upward * i * 0.38f,
                Upward,
                10,
                (0.45f, 0, Darker(colour)),
                (0.56f, 0.18f, colour),
                (0.47f, 0.38f, colour),
                (0.28f, 0.38f, colour),
                (0, 0.1f, Darker(colour, 0.9f))
            );
        }
    }

    /// <summary>
    /// Two poles and a sagging string of 12 pennants between them. The feet may lie in any
    /// direction from each other, as Hung works along the line between them.
    /// </summary>
    private static void Flags(MeshBuilder shapes, Vector3 from, Vector3 to, float height)
    {
        const int flags = 12;
        foreach (var foot in new[] { from, to })
            shapes.Tube(foot, foot + Upward * height, 0.065f, White);
        // A pennant is a single triangle and must be seen from behind too. The setting belongs to
        // the shared builder, so it is put back below, before other shapes follow.
        shapes.TwoSided = true;
        for (int i = 0; i < flags; i++)
        {
            // The right corner of one pennant is the left corner of the next, so the string has no
            // gaps.
            var left = Hung(i);
            var right = Hung(i + 1);
            uint colour = Gay[i % Gay.Length];
            var normal = new Vector3(-1, 0.6f, 0);
            shapes.Triangle(
                shapes.Point(left, normal, colour),
                shapes.Point(right, normal, colour),
                shapes.Point((left + right) / 2 + new Vector3(-0.2f, -0.75f, 0), normal, colour)
            );
        }
        shapes.TwoSided = false;

        // The sine is 0 at both ends and 1 in the middle, so the string meets the tops of the
        // poles and sags by 0.6 halfway: with a height of 3 it hangs at 2.4 at step 6.
        Vector3 Hung(float step) =>
            Vector3.Lerp(from, to, step / flags) + Upward * (height - 0.6f * MathF.Sin(step / flags * MathF.PI));
    }

    /// <summary>
    /// The number alone decides the looks. Number 12 gets coat 60 % 7 = 4, skin 12 % 5 = 2, dark
    /// hair as it is even, and a flag as it divides by four.
    /// </summary>
    private static void Fan(MeshBuilder shapes, Vector3 at, int number)
    {
        uint coat = Gay[number * 5 % Gay.Length];
        uint skin = Skins[number % Skins.Length];
        shapes.Ball(at + Upward * 0.4f, 0.36f, 0.5f, Darker(coat, 0.15f), coat, 6, 4);
        shapes.Ball(at + Upward * 1.05f, 0.27f, 0.27f, skin, skin, 7, 4);
        shapes.Ball(
            at + new Vector3(0.06f, 1.2f, 0.03f),
            0.27f,
            0.19f,
            DarkWood,
            number % 2 == 0 ? DarkWood : coat,
            6,
            3
        );
        if (number % 4 != 0)
            return;

        shapes.Beam(at + new Vector3(-0.2f, 0.6f, -0.3f), at + new Vector3(-0.3f, 1.9f, -0.45f), 0.05f, White);
        shapes.Box(at + new Vector3(-0.3f, 1.7f, -0.15f), new(0.03f, 0.4f, 0.6f), coat);
    }

    private static void PitFloor(MeshBuilder shapes)
    {
        // Three slabs, each 0.01 higher than the last, so that their tops do not flicker in one
        // plane. The yellow one is 0.2 larger on each side than the grey one and shows as a
        // painted frame.
        shapes.Box(default, new(4, 0.05f, 10), 0xB8B0B4);
        shapes.Box(new(0, 0.01f, 0), new(3.7f, 0.05f, 7.6f), Yellow);
        shapes.Box(new(0, 0.02f, 0), new(3.3f, 0.05f, 7.2f), 0x8A8298);
        // Two rows of eight squares at each end, from z = 4 to 5 and mirrored, which fills the
        // floor beyond the yellow frame.
        for (int i = 0; i < 8 * 2; i++)
        {
            foreach (int end in Sides)
                shapes.Box(
                    new(i / 2 * 0.5f - 1.75f, 0.01f, end * (4.25f + i % 2 * 0.5f)),
                    new(0.5f, 0.05f, 0.5f),
                    (i / 2 + i % 2) % 2 == 0 ? White : Steel
                );
        }
        foreach (var (i, z) in Spaced(-4.69f, 4.69f, 16).Index())
        {
            // The middle is lowered by 0.05 and the height raised by 0.1, so the top comes out at
            // exactly DeckHeight. Planks 0.6 wide stand about 0.625 apart and leave narrow gaps.
            shapes.Box(
                new(-3.9f, DeckHeight / 2 - 0.05f, z),
                new(3.5f, DeckHeight + 0.1f, 0.6f),
                i % 3 == 0 ? Darker(Wood, 0.08f) : Wood
            );
            shapes.Box(
                new(-2.05f, DeckHeight / 2, z),
                new(0.25f, DeckHeight + 0.08f, 0.625f),
                i % 2 == 0 ? Lilac : Cream
            );
        }
        // A dark block with its top at 0.42, below the planks, so the gaps between them look dark
        // instead of open.
        shapes.Box(new(-3.9f, DeckHeight / 2 - 0.08f, 0), new(3.4f, DeckHeight, 9.9f), DarkWood);
    }

    private static void PitCrew(MeshBuilder shapes)
    {
        // Borrows the first rare trunk of the truck parts as scenery, turned and at 0.7 of its
        // size. A change to that part shows here too.
        shapes.Group(new(-3.3f, 0, 0.3f), 150, 0.7f, TrunkParts.All.Rare[0]);
        Tyres(shapes, new(-2.9f, 0, 2.3f), 4, Yellow);
        Tyres(shapes, new(-4.1f, 0, 2.8f), 3, Red);
        Tyres(shapes, new(-4.7f, 0, -2.6f), 2, White);
        shapes.Lathe(
            new(-4.4f, 0, -1.2f),
            Upward,
            14,
            (0.48f, 0, Darker(Green)),
            (0.48f, 0.5f, Green),
            (0.52f, 0.55f, Cream),
            (0.48f, 0.6f, Green),
            (0.48f, 1.2f, Green),
            (0.42f, 1.2f, Cream),
            (0, 1.15f, Green)
        );
        // Stands on the barrel above: same x and z, and just over its lid, whose middle is at
        // 1.15.
        shapes.Group(new(-4.4f, 1.16f, -1.2f), 30, 0.5f, ChargerParts.All.Common[0]);
        Flags(shapes, new(-5.4f, 0, 4.6f), new(-2.3f, 0, 4.6f), 3.2f);
        shapes.Group(new(-3.1f, 0, -3.2f), 190, 1, Tilda);
    }

    /// <summary>In her red boiler suit, a spanner in her hair, holding up the sign to stop.</summary>
    private static void Tilda(MeshBuilder shapes)
    {
        const uint skin = 0x8A5A3E;
        const uint hair = 0x352838;
        foreach (int side in Sides)
        {
            shapes.Tube(new(side * 0.17f, 0, 0), new(side * 0.15f, 0.7f, 0), 0.15f, Red);
            shapes.Box(new(side * 0.17f, 0.07f, 0.07f), new(0.26f, 0.14f, 0.42f), Rubber, 0.05f);
            shapes.Knob(new(side * 0.12f, 1.66f, 0.3f), 0.045f, hair);
        }
        shapes.Box(new(0, 0.98f, 0), new(0.68f, 0.75f, 0.46f), Red, 0.18f);
        shapes.Knob(new(0, 1.63f, 0), 0.34f, skin);
        // Set back by 0.1, so the hair covers the crown and the back of the head but leaves the
        // face and eyes at +z free.
        shapes.Knob(new(0, 1.74f, -0.1f), 0.33f, hair);
        shapes.Knob(new(0, 2.12f, -0.14f), 0.19f, hair);
        shapes.Beam(new(-0.35f, 2.05f, -0.1f), new(0.35f, 2.22f, -0.1f), 0.07f, Chrome);
        shapes.Bent(0.1f, Red, new(0.3f, 1.2f, 0), new(0.56f, 0.95f, 0), new(0.34f, 0.75f, 0.05f));
        shapes.Tube(new(-0.3f, 1.2f, 0), new(-0.68f, 1.3f, 0.2f), 0.1f, Red);
        shapes.Knob(new(-0.72f, 1.32f, 0.22f), 0.12f, skin);
        // The pole passes through the raised hand, and its top at 2.3 runs into the disc, whose
        // lower edge is at 2.15.
        shapes.Tube(new(-0.72f, 0.7f, 0.22f), new(-0.76f, 2.3f, 0.22f), 0.04f, White);
        shapes.Puck(new(-0.76f, 2.55f, 0.24f), Ahead, 0.4f, 0.08f, Red);
        shapes.Box(new(-0.76f, 2.55f, 0.28f), new(0.54f, 0.14f, 0.03f), White);
    }
}
