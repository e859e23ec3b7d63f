/*
 * Stages a ribbon cutting after which the whole house front falls over the man before it, who
 * stands where the window comes down. The front is an actor of its own, hinged at its foot, while
 * the room behind it is fixed scenery that the fall lays open. The trick rests on measures that
 * must agree: the gap in Front, the distance Stands, and the z of 1.4 shared by the front and
 * Percival.
 */
using Engine;

namespace Content;

/// <summary>The ribbon held more than it looked.</summary>
internal static class OpeningFilm
{
    private const float Stands = 2.15f; // metres before the house: there its window comes down
    private const uint Pink = 0xF7A8C0;
    private const uint Ribbon = 0xE2483C;

    public static readonly Film Film = new("Opening", "Crystal.Manager", Palette.Festoon, 8.6f, Play);

    /// <summary>
    /// Built from pieces around a real hole, 2.2 wide, since a man must fit through it. Between
    /// sill and upper trim it is open from 1.4 to 3.7 above the ground, and after the fall these
    /// heights are distances from the house. Stands must stay between them.
    /// </summary>
    private static readonly Mesh Front = MeshBuilder.Build(static shapes =>
    {
        shapes.Extra = new(-1, 0);
        foreach (float side in new[] { -1, 1 })
        {
            shapes.Box(new(side * 2.15f, 2.3f, 0), new(2.1f, 4.6f, 0.24f), Pink);
            shapes.Window(side * 2.15f, 3.1f, 0.1f, 1, 1.2f);
            shapes.FlowerBox(side * 2.15f, 2.3f, 0.3f, 1.2f, 0xFFD34D);
            shapes.Box(new(side * 1.1f, 2.55f, 0.08f), new(0.2f, 2.6f, 0.2f), Fittings.White);
        }
        shapes.Box(new(0, 0.65f, 0), new(2.2f, 1.3f, 0.24f), Pink);
        shapes.Box(new(0, 1.3f, 0.1f), new(2.6f, 0.2f, 0.4f), Fittings.White);
        shapes.Box(new(0, 4.2f, 0), new(2.2f, 0.8f, 0.24f), Pink);
        shapes.Box(new(0, 3.8f, 0.08f), new(2.4f, 0.2f, 0.2f), Fittings.White);
        shapes.Prism([new(-3.2f, 4.6f), new(3.2f, 4.6f), new(0, 6.4f)], -0.12f, 0.12f, Pink);
        shapes.Roof([new(-3.6f, 4.28f), new(0, 6.3f), new(3.6f, 4.28f)], 0.24f, -0.2f, 0.3f, 0xD9688C);
        shapes.Ball(new(0, 5.3f, 0.15f), 0.34f, 0.34f, 0xFFE6D2, 0xFFFFFF);
    });

    /// <summary>What the front hides: three walls and somebody's favourite chair.</summary>
    private static readonly Mesh Room = MeshBuilder.Build(static shapes =>
    {
        // The room reaches from z = 0 back to -4. Furnished at 1.3 and turned by 180 degrees, it
        // lies between 1.3 and 5.3, right behind the front.
        const float deep = 4;
        shapes.Extra = new(-1, 0);
        shapes.Box(new(0, 0.1f, -deep / 2), new(6.2f, 0.12f, deep), 0xC98F62);
        shapes.Box(new(0, 2.2f, -deep), new(6.2f, 4.4f, 0.2f), 0xFFE0B8);
        for (int i = 0; i < 7; i++)
            shapes.Box(new(-2.7f + 0.9f * i, 2.5f, -deep + 0.1f), new(0.42f, 3.8f, 0.04f), 0xFFCFA6);
        shapes.Box(new(0, 0.5f, -deep + 0.12f), new(6.1f, 0.7f, 0.1f), Fittings.White);
        foreach (float side in new[] { -3.05f, 3.05f })
            shapes.Box(new(side, 2.2f, -deep / 2), new(0.2f, 4.4f, deep - 0.3f), 0xF7C9A0);
        shapes.Box(new(0, 2.9f, -deep + 0.16f), new(1.3f, 1.1f, 0.1f), 0xD9A23C);
        shapes.Box(new(0, 2.9f, -deep + 0.2f), new(1.06f, 0.86f, 0.1f), 0x9ED4E8);
        shapes.Ball(new(0, 2.75f, -deep + 0.2f), 0.3f, 0.24f, 0x6FAE5C, 0xA6D566);
        shapes.At(new(0, 0, -2.1f)).Turned(16, (1.5f, 0.17f, 0x8E6FC4), (1.3f, 0.19f, 0xB9A0E6), (0, 0.19f, 0xD6C6F4));
        // The chair is drawn around its own origin; the group moves it to its corner and turns it
        // as a whole.
        shapes.Group(
            new(1.9f, 0.15f, -2.6f),
            -25,
            1,
            static chair =>
            {
                chair.Box(new(0, 0.45f, 0), new(1.4f, 0.5f, 1.2f), 0x5FA8A0, 0.12f);
                chair.Box(new(0, 1.1f, -0.5f), new(1.4f, 1.5f, 0.36f), 0x5FA8A0, 0.16f);
                foreach (float side in new[] { -0.66f, 0.66f })
                    chair.Box(new(side, 0.7f, 0.05f), new(0.3f, 0.75f, 1.1f), 0x74BDB4, 0.13f);
            }
        );
    });

    private static readonly Mesh Post = MeshBuilder.Build(static shapes =>
    {
        shapes.Turned(8, (0.3f, 0, 0xD9A23C), (0.1f, 0.15f, 0xFFD34D), (0.09f, 1.3f, 0xFFD34D));
        shapes.Ball(new(0, 1.4f, 0), 0.17f, 0.17f, 0xF0A52C, 0xFFE58A);
    });

    /// <summary>
    /// It starts at x = 0 and not at its middle, so leaning turns it about the end at the post and
    /// it hangs down from there.
    /// </summary>
    private static readonly Mesh Half = MeshBuilder.Build(static shapes =>
    {
        shapes.Extra = new(-1, 0);
        shapes.Box(new(0.95f, 0, 0), new(1.9f, 0.26f, 0.06f), Ribbon);
    });

    private static readonly ParticleLook Party = Effects.Sparkles with
    {
        PerSecond = 26,
        Life = 1.4f,
        Speed = new(0, 1.5f, -1),
        Spread = 3.6f,
        Pull = new(0, -3.5f, 0),
    };

    private static void Play(FilmSet set)
    {
        set.Shows(0, 7.8f, 5.6f);
        set.Yard(13, 11, set.Palette.Paving, 0, -1.6f);
        set.Furnish(FairSights.Lights, 0, 6.2f);
        set.Furnish(Room, 0, 1.3f);
        var front = set.Thing(Front, 0, 1.4f);
        // Measured from the front's own z, so both must change together.
        var percival = set.Person("Crystal.Manager", 0, 1.4f - Stands);
        // At z = 3.4 the cow stands inside the room, hidden until the front is down.
        var cow = set.Thing(Animals.CowBody, 2.1f, 3.4f, -15, 1.2f, 0x63B0F2);
        // The two face opposite ways, so each reaches from its post to the middle at x = 0. That
        // is also why both fall with the same angle of -82.
        Actor left = set.Thing(Half, -1.9f, -1.9f, 180),
            right = set.Thing(Half, 1.9f, -1.9f);
        // Thing sets them on the ground; this lifts them to the height of the ribbon, near the top
        // of the posts.
        foreach (var half in new[] { left, right })
            half.Place.LocalPosition += new System.Numerics.Vector3(0, 1.15f, 0);
        foreach (float x in new[] { -1.9f, 1.9f })
            set.Furnish(Post, x, -1.9f);

        percival.Raises(0.6f, 160).Looks(0.7f, 25).Looks(1.2f, -25).Looks(1.6f, 0).Raises(1.7f, 40, 0.12f);
        set.Hear(1.75f, "AnyButtonClick");
        // Starts 0.05 after the snip is heard, so the cut seems to cause the fall.
        left.Leans(1.8f, 0.45f, new(0, 0, -82), Ease.InQuad);
        right.Leans(1.8f, 0.45f, new(0, 0, -82), Ease.InQuad);
        set.Hear(2, "Reward", 0.8f);
        percival.Leans(2.3f, 0.4f, new(28, 0, 0)).Leans(2.9f, 0.3f, default);

        set.Hear(3.1f, "ResourceWoodDrop", 0.5f);
        // A small lean first, as a warning, then the fall from 3.7 to 4.6. Thud and dust come at
        // 4.55, as it is about to lie flat.
        front.Leans(3.1f, 0.5f, new(3, 0, 0)).Leans(3.7f, 0.9f, new(89.5f, 0, 0), Ease.InCubic);
        set.Hear(4.55f, "BoxLand");
        // The middle is left out, since Percival stands there and should be seen unharmed.
        foreach (float x in new[] { -3.2f, -1.6f, 1.6f, 3.2f })
            set.Bursts(4.55f, Effects.Dust, x, 0.3f, -1.6f);
        // The hop begins just after the thud, as if the ground had shaken him.
        percival.Hops(4.58f, 0.16f, 0.2f).Looks(5.2f, 60).Looks(5.8f, -60, 0, 0.5f).Looks(6.4f, 0);

        set.Hear(5.3f, "Cow1");
        // The target's height of 0.24 lifts the cow onto the fallen front, whose walls are that
        // thick.
        cow.Turns(5.5f, 0.3f, -60).Walks(5.6f, 1, new(2.5f, 0.24f, -0.1f), 0.08f);
        cow.Leans(6.7f, 0.2f, new(14, 0, 0)).Leans(6.95f, 0.2f, default);
        percival.Leans(6.9f, 0.15f, new(0, 0, 9)).Leans(7.1f, 0.3f, default).Raises(7.1f, 165);
        // Starts at 6.9, when the cow's bow is deepest, and falls from 5.2, high above the stage.
        foreach (float x in new[] { -2.4f, 0, 2.4f })
            set.Bursts(6.9f, Party, x, 5.2f, 2);
        set.Hear(6.9f, "CashGain");
    }
}
