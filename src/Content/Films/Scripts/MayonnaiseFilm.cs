/*
 * Shows two people failing to open a giant jar, until a hen's peck blows off the lid and cream
 * rains on both. Jar, lid and the performers on top are separate actors that only seem to touch.
 * They stay together because their heights derive from LidAt and their moves share times and
 * eases. Whoever changes one of a pair must change the other.
 */
using Engine;

namespace Content;

/// <summary>Two people can't open a jar. A hen can.</summary>
internal static class MayonnaiseFilm
{
    /// <summary>
    /// The jar's upper rim. The lid's origin and the fountain's source are here too; the lid's top
    /// is 0.28 higher.
    /// </summary>
    private const float LidAt = 2.2f;
    private const uint Cream = 0xFFF0B4;

    public static readonly Film Film = new("Mayonnaise", "BaseLowStation2.Manager", Palette.Tarriport, 9, Play);

    private static readonly Mesh Jar = MeshBuilder.Build(static shapes =>
    {
        shapes.Extra = new(-1, 0);
        // Two rings at one height, as at 0.5 and 1.4, give the label a sharp edge instead of a
        // blend of colours.
        shapes.Turned(
            24,
            (1, 0, 0xE0C47C),
            (1.12f, 0.12f, 0xF2DE9C),
            (1.15f, 0.5f, 0xF2DE9C),
            (1.16f, 0.5f, 0xFF9A6A),
            (1.16f, 1.4f, 0xFFB58C),
            (1.15f, 1.4f, 0xF8E8B0),
            (1.08f, 1.75f, 0xFFF3C0),
            (0.84f, 2, 0xFFF3C0),
            (0.84f, LidAt, 0xFFF8D8),
            (0, LidAt, Cream)
        );
        foreach (float x in new[] { -0.16f, 0.2f })
            shapes.Ball(new(x, 0.95f, 1.02f), 0.26f, 0.34f, 0xFFF2E0, 0xFFFFFF); // eggs on the label
    });

    private static readonly Mesh Lid = MeshBuilder.Build(static shapes =>
    {
        shapes.Extra = new(-1, 0);
        // The skirt hangs 0.16 below the lid's origin and is wider than the jar's neck, 0.94
        // against 0.84, so it closes over it.
        shapes.Turned(
            24,
            (0.94f, -0.16f, 0x3F7FC0),
            (0.97f, -0.1f, 0x4F90D8),
            (0.97f, 0.2f, 0x63A8EC),
            (0.88f, 0.28f, 0x8CC6F8),
            (0, 0.28f, 0x8CC6F8)
        );
        // The rest of the lid is round, so this bar is what shows that it turns.
        shapes.Box(new(0, 0.27f, 0), new(0.9f, 0.05f, 0.24f), 0xFFFFFF);
    });

    /// <summary>
    /// Its drops are meshes, so FilmSet.Refine makes them finer along with the actors.
    /// </summary>
    private static readonly ParticleLook Fountain = new(
        null,
        MeshBuilder.Build(static shapes => shapes.Ball(default, 1, 0.9f, 0xF2DE9C, 0xFFF8D8, 7, 4)),
        170,
        1.1f,
        new(0, 8.5f, 0),
        3,
        new(0, -15, 0),
        new(0.24f, 0.14f),
        new(1.1f, 1.1f, 1.1f),
        new(1.1f, 1.1f, 1.1f, 0.8f),
        0.55f
    );

    private static void Play(FilmSet set)
    {
        set.Shows(0.8f, 9.2f, 4.8f);
        set.Thing(Jar, 0);
        var lid = set.Thing(Lid, 0);
        lid.Place.LocalPosition = new(0, LidAt, 0);
        var mireille = set.Person("BaseLowStation2.Manager", -2.2f, 0, 25);
        var paco = set.Person("manual3", 2.5f, 0.3f, -30);

        mireille.Raises(0.4f, 150).Turns(0.8f, 0.2f, 90).Leaps(0.9f, 0.4f, new(0, LidAt + 0.3f, 0), 0.9f);
        // Three full turns, with the same start, time and ease as the lid's, so that she seems to
        // turn it. Both end at 2.5, before she jumps off.
        mireille.Spins(1.4f, 1.1f, new(0, 1080, 0), Ease.InOutSine);
        lid.Spins(1.4f, 1.1f, new(0, 1080, 0), Ease.InOutSine);
        set.Hear(1.4f, "DerbyDodge");
        set.Hear(1.9f, "DerbyDodge");
        mireille.Leaps(2.6f, 0.4f, new(-2.2f, 0, -0.2f), 0.5f).Turns(2.6f, 0.3f, 20).Raises(2.6f, 0);
        mireille.Squashes(3).Sways(3, 1.3f, 12, 3);

        paco.Looks(2.9f, -20).Turns(3.1f, 0.2f, -90).Walks(3.2f, 0.3f, new(1.75f, 0, 0)).Squashes(3.5f, 0.2f);
        // Thrown back from the jar that he hit at 3.5, he lies at 3.55 + 0.35 = 3.9, when the thud
        // is heard.
        paco.Goes(3.5f, 0.3f, new(2, 0, -0.1f), Ease.OutQuad).Leans(3.55f, 0.35f, new(-84, 0, 0), Ease.InQuad);
        set.Hear(3.5f, "ResourceGlassDrop");
        set.Hear(3.9f, "ResourceSackDrop");
        paco.Leans(5, 0.5f, default).Turns(5.1f, 0.4f, -40);

        var hen = set.Hen(-11, -1.2f, 80);
        // She lands exactly on the lid's top, 0.28 above its origin.
        hen.Walks(3.2f, 1.4f, new(-1.2f, 0, -1.2f), 0.2f).Leaps(4.7f, 0.45f, new(0, LidAt + 0.28f, 0), 1);
        set.Hear(4.2f, "Hen1");
        hen.Turns(5, 0.2f, 0).Squashes(5.15f, 0.15f);
        mireille.Looks(4.9f, 30, -10);
        hen.Leans(5.7f, 0.12f, new(38, 0, 0)).Leans(5.85f, 0.12f, default);
        set.Hear(5.8f, "AnyButtonClick");

        set.Hear(6.2f, "BoxBurst");
        // Hen and lid rise in step, from 2.48 to 13 and from 2.2 to 12.7, far out of the picture.
        hen.Goes(6.2f, 0.35f, new(0, 13, 0), Ease.Linear);
        lid.Goes(6.2f, 0.35f, new(0, 12.7f, 0), Ease.Linear);
        set.Bursts(6.2f, Fountain, 0, LidAt);
        mireille.IsCovered(6.75f, Cream, 0.66f).Hops(6.25f, 0.3f).Looks(7, 0, 0);
        paco.IsCovered(6.75f, Cream, 0.66f).Hops(6.25f, 0.3f).Turns(7, 0.2f, 0);
        set.Hear(6.8f, "ResourceSackDrop");

        lid.Place.LocalAngles = default;
        // The first move shifts the lid sideways within 0.01 seconds while it is out of sight; the
        // second drops it on Paco's head at 7.95, when he is squashed.
        lid.Goes(7.5f, 0.01f, new(2, 12, -0.1f)).Goes(7.55f, 0.4f, new(2, 2.68f, -0.1f), Ease.InQuad);
        paco.Squashes(7.95f, 0.35f);
        set.Hear(7.95f, "ResourceCanDrop");
        // The same trick for the hen. She ends at 2.96, which is the lid's 2.68 plus its 0.28.
        hen.Goes(7.9f, 0.01f, new(2, 9, -0.1f)).Goes(8, 0.35f, new(2, 2.96f, -0.1f), Ease.OutQuad).Squashes(8.35f);
        set.Hear(8.4f, "Hen3");
        set.Moves(8.1f, 0.5f, 0.8f, 6.4f, 4.4f);
        mireille.Looks(8.3f, 45);
    }
}
