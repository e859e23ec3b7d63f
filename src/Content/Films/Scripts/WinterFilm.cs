/*
 * Stages a short advertisement in which a lump of snow drops on a parasol, slides off onto the
 * woman beside it and ends up as a snowman in sunglasses. The meshes and particles are made once,
 * with the class, and Play books the whole story in advance by seconds. The lump, the woman and
 * the snowman are separate things that replace one another on nearly the same spot, so their times
 * and places have to agree.
 */
using Engine;

namespace Content;

/// <summary>A sunny day, says the council.</summary>
internal static class WinterFilm
{
    private const uint Snow = 0xFFFFFF;

    public static readonly Film Film = new("Winter", "BaseField4.Manager", Palette.Mildfrost, 8.6f, Play);

    private static readonly Mesh Heap = MeshBuilder.Build(static shapes =>
    {
        shapes.Extra = new(-1, 0);
        shapes.Ball(default, 1, 0.8f, 0xD4E2F0, Snow, 12, 7);
        shapes.Ball(new(0.7f, -0.1f, 0.2f), 0.6f, 0.55f, 0xD4E2F0, Snow, 10, 6);
        shapes.Ball(new(-0.7f, -0.1f, 0.1f), 0.65f, 0.5f, 0xD4E2F0, Snow, 10, 6);
    });

    private static readonly Mesh Glasses = MeshBuilder.Build(static shapes => shapes.Sunglasses());

    /// <summary>
    /// At 1.5 down a second for 5 seconds a flake sinks about 7.5, enough to reach the ground from
    /// the height of 7 where Play releases it. Size and colour are the same at both ends, so it
    /// doesn't fade on the way.
    /// </summary>
    private static readonly ParticleLook Flakes = new(
        null,
        MeshBuilder.Build(static shapes =>
        {
            shapes.Extra = new(-1, 0.5f);
            shapes.Ball(default, 1, 1, Snow, Snow, 6, 4);
        }),
        16,
        5,
        new(0.3f, -1.5f, 0),
        1.7f,
        default,
        new(0.07f, 0.07f),
        Colour.White,
        Colour.White
    );

    private static readonly ParticleLook Powder = Effects.Dust with
    {
        Mesh = Effects.Puff(1, Snow, Snow),
        First = new(1, 1, 1, 0.9f),
        Size = new(0.3f, 1),
    };

    private static void Play(FilmSet set)
    {
        set.Shows(0.3f, 8, 4.8f);
        foreach (float x in new[] { -4, 0, 4f })
            set.Bursts(0, Flakes, x, 7, 1);
        set.Furnish(set.Greenery.Fir, -1.9f, 2.6f, 40, 1.35f);
        var parasol = set.Thing(SeaSights.Parasol, -1.4f, 0.4f, 180, 1.25f, 0xFF7F6E);
        var celia = set.Person("BaseField3.Manager", 0.4f, -0.6f);
        celia.Raises(0.5f, 160).Raises(1.5f, 20);
        set.Hear(0.5f, "WindowOpen");

        var lump = set.Thing(Heap, -1.4f, 0.4f, 0, 0.75f);
        // Thing takes only a place on the ground, so the height is set here, before the lump
        // appears at 1.9.
        lump.Place.LocalPosition = new(-1.4f, 6.6f, 0.6f);
        lump.Comes(1.9f).Goes(1.9f, 0.45f, new(-1.4f, 3.2f, 0.4f), Ease.InQuad).Squashes(2.35f, 0.4f);
        parasol.Squashes(2.35f, 0.25f);
        set.Hear(2.35f, "ResourceSoftDrop");
        celia.Looks(2.4f, -50, -15).Looks(3, 0);
        parasol.Leans(3, 0.5f, new(0, 0, 20));
        // The slide ends at 3.6, exactly when the drop begins, and the parasol springs back at
        // that moment because its load is gone. The drop lands at 3.8 with the powder and the
        // thud; only then, at 3.9, does the woman vanish beneath the grown lump.
        lump.Goes(3.1f, 0.5f, new(0.1f, 2.9f, 0.4f), Ease.InQuad).Goes(3.6f, 0.2f, new(0.4f, 0.6f, -0.3f), Ease.Linear);
        parasol.Leans(3.6f, 0.6f, default, Ease.OutBack);
        lump.Grows(3.6f, 0.3f, 2.1f).Squashes(3.85f, 0.2f);
        set.Bursts(3.8f, Powder, 0.4f, 0.6f, -0.6f);
        set.Hear(3.8f, "BoxLand");
        celia.Leaves(3.9f);

        var cow = set.Thing(Animals.CowBody, 11.5f, -0.2f, -80, 1.1f, 0xE2604E);
        cow.Walks(3.3f, 2, new(3.4f, 0, -0.2f), 0.08f).Leans(5.5f, 0.25f, new(12, 0, 0)).Leans(6.1f, 0.2f, default);
        set.Hear(5.5f, "Cow2");

        var snowman = set.Thing(Props.Snowman, 0.4f, -0.3f, 0, 1.15f);
        snowman.Wears(Glasses, new(0, 2.05f, 0.06f), 1.12f);
        snowman.Comes(6.4f).Squashes(6.45f, -0.35f, 0.7f);
        // The lump goes 0.05 after the snowman has come, so the spot is never empty, and powder
        // has been flying since 6.35 to cover the exchange.
        lump.Leaves(6.45f);
        set.Bursts(6.35f, Powder, 0.4f, 1.2f, -0.2f);
        set.Hear(6.4f, "BoxBurst");
        cow.Hops(6.5f, 0.4f);
        set.Moves(7, 0.8f, 0.9f, 5.6f, 3.8f);
        snowman.Sways(7.2f, 0.8f, 8, 2);
        set.Hear(7.2f, "Reward", 0.8f);
    }
}
