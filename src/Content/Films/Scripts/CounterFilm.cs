/*
 * Shows a customer ringing at a counter until a dog in a cap pops up behind it, ducks, and returns
 * with a lifebuoy. The meshes are built once, when the class is initialised, and Play places them
 * and books the moves. What Play sets directly on a Place holds from the start, while moves wait
 * for their time. Scenery furnished with facing 0 is turned by 180 degrees, so a mesh's x and z
 * change sign on the set.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Gerald has just left. Somebody minds the shop.</summary>
internal static class CounterFilm
{
    /// <summary>
    /// Middle of the counter's slab, which is 0.14 thick, so things on it stand at Top + 0.07.
    /// </summary>
    private const float Top = 1.3f;
    private const uint Blue = 0x4F8FC8;

    /// <summary>
    /// Static fields are filled from top to bottom, so the meshes below are still null here. That
    /// does no harm while only the delegate is passed on and Play runs later.
    /// </summary>
    public static readonly Film Film = new("Counter", "gerald", Palette.Haulwick, 8.6f, Play);

    private static readonly Mesh Shop = MeshBuilder.Build(static shapes =>
    {
        shapes.Box(new(0, 1.9f, -1.6f), new(5, 3.8f, 0.3f), 0xF3DDB6);
        foreach (float x in new[] { -2.4f, 2.4f })
            shapes.Box(new(x, 1.9f, -0.3f), new(0.24f, 3.8f, 0.24f), Fittings.White);
        shapes.Awning(0, 3.7f, -0.4f, 5.4f, 1.9f, Blue);
        foreach (float y in new[] { 1.9f, 2.75f })
            shapes.Box(new(0, y, -1.25f), new(4.4f, 0.1f, 0.5f), 0xB98458);
        uint[] paints = [0xE2604E, 0xF7C948, 0x6CC08B, 0x63B0F2, 0xF59BB8];
        for (int i = 0; i < 12; i++)
        {
            // Six to a row, 0.76 apart. The heights are the upper faces of the shelves: 1.9 + 0.05
            // and 2.75 + 0.05.
            var at = new Vector3(-1.9f + i % 6 * 0.76f, i < 6 ? 1.95f : 2.8f, -1.25f);
            // Steps of 3 through five paints give 0, 3, 1, 4, 2, 0 and so on, so neighbours
            // differ, and so do goods one above the other.
            uint paint = paints[i * 3 % 5];
            if (i % 3 == 0)
                shapes.Box(at + new Vector3(0, 0.22f, 0), new(0.44f, 0.44f, 0.36f), paint, 0.05f);
            else
                shapes
                    .At(at)
                    .Turned(10, (0.17f, 0, paint), (0.2f, 0.4f, paint), (0.12f, 0.5f, 0xFFF3DE), (0, 0.5f, 0xFFF3DE));
            // Back to the origin, since the next box is given in the coordinates of the whole
            // shop.
            shapes.At(default);
        }
    });

    private static readonly Mesh Counter = MeshBuilder.Build(static shapes =>
    {
        shapes.Box(new(0, Top / 2, 0), new(4.1f, Top, 0.8f), 0xC9875A, 0.06f);
        for (int i = 0; i < 5; i++)
            shapes.Box(
                new(-1.6f + 0.8f * i, 0.6f, 0.41f),
                new(0.66f, 0.86f, 0.06f),
                i % 2 == 0 ? 0xD99A68u : 0xE0A878u
            );
        shapes.Box(new(0, Top, 0), new(4.4f, 0.14f, 1.05f), 0x9A6B48, 0.05f);
        shapes
            .At(new(1.5f, Top + 0.07f, 0.1f))
            .Turned(12, (0.18f, 0, 0xF4705F), (0.2f, 0.36f, 0xFF8F7C), (0.15f, 0.36f, 0x6F4530), (0, 0.3f, 0x6F4530));
        shapes.At(default).Box(new(-0.75f, Top + 0.3f, 0.15f), new(0.62f, 0.44f, 0.04f), 0xFFFBF0);
        // Each line is 0.08 shorter and its middle 0.04 further on, so all three end at x = -0.58,
        // like written text.
        for (int i = 0; i < 3; i++)
            shapes.Box(
                new(-0.78f + 0.04f * i, Top + 0.42f - 0.11f * i, 0.18f),
                new(0.4f - 0.08f * i, 0.035f, 0.02f),
                0x7D6757
            );
    });

    private static readonly Mesh Bell = MeshBuilder.Build(static shapes =>
    {
        shapes.Turned(
            14,
            (0.28f, 0, 0x6A4A3C),
            (0.28f, 0.06f, 0x6A4A3C),
            (0.25f, 0.08f, 0xF0A52C),
            (0.22f, 0.22f, 0xFFD34D),
            (0.1f, 0.32f, 0xFFF0B0),
            (0, 0.33f, 0xFFF0B0)
        );
        shapes.Ball(new(0, 0.38f, 0), 0.06f, 0.06f, 0xE2604E, 0xFF8F7C);
    });

    private static readonly Mesh Cap = MeshBuilder.Build(static shapes => shapes.Cap(Blue));

    private static readonly Mesh Lifebuoy = MeshBuilder.Build(static shapes =>
    {
        const int pieces = 16;
        // Two pieces share a colour, which makes eight bands. The last beam ends at a full turn,
        // where the first began, and closes the ring.
        for (int i = 0; i < pieces; i++)
            shapes.Beam(At(i), At(i + 1), 0.3f, i / 2 % 2 == 0 ? 0xF4604Eu : 0xFFFFFFu);

        static Vector3 At(int piece)
        {
            var (sin, cos) = MathF.SinCos(piece * MathF.Tau / pieces);
            return new(0.62f * cos, 0, 0.62f * sin);
        }
    });

    private static void Play(FilmSet set)
    {
        set.Shows(0.5f, 7.4f, 4.4f);
        set.Yard(10, 9, set.Palette.Paving, 0, -0.8f);
        set.Furnish(Shop, 0, 1.2f);
        set.Furnish(Counter, 0, -0.2f);
        var bell = set.Thing(Bell, 1.45f, -0.2f);
        // Thing puts everything on the ground, so the bell is lifted onto the slab afterwards.
        bell.Place.LocalPosition = new(1.45f, Top + 0.07f, -0.3f);
        // Steam for the cup on the counter: its mesh position (1.5, 0.1), turned by 180 degrees
        // around z = -0.2, comes to x = -1.5 and z = -0.3. Move the cup and this must follow.
        set.Bursts(
            0,
            Effects.Smoke with
            {
                Size = new(0.07f, 0.24f),
                Speed = new(0.03f, 0.5f, 0),
                Spread = 0.06f,
                Life = 1.6f,
            },
            -1.5f,
            Top + 0.5f,
            -0.3f
        );

        var zoya = set.Person("manual2", 10.5f, -1, -80);
        zoya.Walks(0, 1.3f, new(2.6f, 0, -1));
        // The arm starts up 0.12 before each ring and sinks 0.05 after it, so the bell is struck
        // while it is up.
        foreach (float at in new[] { 1.6f, 3, 3.25f, 3.5f })
        {
            zoya.Raises(at - 0.12f, 95, 0.1f).Raises(at + 0.05f, 40, 0.1f);
            bell.Squashes(at, 0.3f, 0.2f);
            set.Hear(at, "Bell");
        }
        zoya.Looks(2, 25).Looks(2.5f, -25).Raises(3.8f, 0);

        var cargo = set.Cargo(-0.1f, 1.85f);
        cargo.Wears(Cap, new(0, 1.6f, 0.94f), 0.9f);
        // The buoy comes at 6.3, while the dog is down between 6.1 and 6.9, so nobody sees it
        // appear.
        var buoy = cargo.Wears(Lifebuoy, new(0, 1.05f, 0.72f), 1.1f).Comes(6.3f);
        buoy.Place.LocalAngles = new(72, 0, 0);
        // Starts below the ground, out of sight. The later heights -0.62, 0.2 and 0.55 bring him
        // up further each time.
        cargo.Place.LocalPosition += new Vector3(0, -2.2f, 0);
        cargo.Goes(4, 0.5f, At(-0.62f)).Goes(5, 0.18f, At(0.2f), Ease.OutBack);
        set.Hear(5.05f, "Dog");
        zoya.Hops(5.1f, 0.35f).Looks(5, 0);
        cargo.Leans(5.45f, 0.2f, new(0, 0, 12)).Leans(5.7f, 0.15f, default);
        cargo.Goes(5.9f, 0.2f, At(-2.2f), Ease.InQuad);
        set.Hear(6.15f, "ResourceCanDrop", 0.7f);
        set.Hear(6.4f, "ResourceWoodDrop", 0.7f);
        cargo.Goes(6.9f, 0.22f, At(0.55f), Ease.OutBack);
        set.Hear(7, "Dog");
        set.Moves(7.1f, 0.6f, 1, 5.6f, 3.6f);
        zoya.Turns(7.4f, 0.3f, -20).Looks(7.4f, 0).Raises(7.7f, 160);
        set.Hear(7.7f, "CashGain");

        // Only the height changes; x and z are those at which the dog was set up behind the
        // counter.
        static Vector3 At(float y) => new(-0.1f, y, 1.85f);
    }
}
