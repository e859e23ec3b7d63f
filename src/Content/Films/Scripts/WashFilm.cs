/*
 * Stages a short advertisement in which a mud-brown jeep drives into a car wash and a shrunken one
 * comes out. The meshes are built once, with the class; Play puts them on the set and books
 * movements, bursts and sounds. Play itself waits for nothing: VideoScreen runs it through while
 * building the film, and a booking starts with the second at which it happens. Things that belong
 * together are matched only by their times, so moving one means moving its partners.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Wool isn't the only thing that shrinks.</summary>
internal static class WashFilm
{
    private const float Small = 0.42f;

    public static readonly Film Film = new("Wash", "Water.Manager", Palette.Tarriport, 8.6f, Play);

    private static readonly Mesh House = MeshBuilder.Build(static shapes =>
    {
        const uint blue = 0x5FB4DC;
        foreach (float x in new[] { -1.8f, 1.8f })
        {
            foreach (float z in new[] { -1.6f, 1.6f })
                shapes.Box(new(x, 1.9f, z), new(0.36f, 3.8f, 0.36f), Fittings.White);
        }
        shapes.Box(new(0, 2.1f, 1.55f), new(3.4f, 3.6f, 0.2f), blue);
        for (int i = 0; i < 3; i++)
            shapes.Box(new(-1.05f + 1.05f * i, 2.1f, 1.66f), new(0.5f, 3.5f, 0.06f), 0x8AD0EE);
        shapes.Box(new(0, 4, 0), new(4.6f, 0.5f, 4.2f), 0xFFD34D, 0.16f);
        shapes.Ball(new(0, 5, 1.2f), 0.62f, 0.62f, 0x6CBDE2, 0xFFFFFF, 12, 8);
        foreach (var (x, y, size) in new[] { (-0.95f, 4.7f, 0.36f), (0.9f, 4.65f, 0.42f), (0.75f, 5.4f, 0.22f) })
            shapes.Ball(new(x, y, 1.2f), size, size, 0x8AD0EE, 0xFFFFFF, 10, 6);
    });

    /// <summary>Strips that hang in both gates.</summary>
    private static readonly Mesh Curtain = MeshBuilder.Build(static shapes =>
    {
        uint[] paints = [0xF4705F, 0xFFF6E6];
        // Strips 0.38 wide at steps of 0.42 leave gaps of 0.04, and an odd number of them gives
        // both edges the same colour.
        for (int i = 0; i < 7; i++)
            shapes.Box(new(0, 1.85f, -1.26f + 0.42f * i), new(0.12f, 3.6f, 0.38f), paints[i % 2]);
    });

    private static readonly ParticleLook Foam = Effects.Smoke with
    {
        PerSecond = 34,
        Life = 1.2f,
        Speed = new(0, 2.4f, 0),
        Spread = 2.2f,
        Size = new(0.2f, 0.5f),
        First = new(1.6f, 1.65f, 1.7f, 0.9f),
        Last = new(1.6f, 1.65f, 1.7f, 0),
        Length = 2,
    };

    private static void Play(FilmSet set)
    {
        set.Shows(0.4f, 10, 5.4f);
        set.Yard(40, 8, set.Palette.Paving, 0, -1);
        var house = set.Thing(House, -0.2f, 0.8f);
        // The gates hang 1.9 to either side of the house's centre at -0.2, just outside its posts,
        // so the three x values belong together.
        Actor entrance = set.Thing(Curtain, -2.1f, 0.8f),
            exit = set.Thing(Curtain, 1.7f, 0.8f);
        var lotte = set.Person("Water.Manager", -1.2f, -2.3f, 0);
        var joaquim = set.Person("Station.Manager", 3.7f, -1.4f, -40);
        var jeep = set.Model(body => Vehicles.Parked(body, CarType.Jeep), -12, 0.8f, 90);
        jeep.IsCovered(0, 0x7A5238, 0.72f);

        jeep.Goes(0.1f, 1.6f, new(-0.2f, 0, 0.8f), Ease.OutSine);
        set.Hear(0.1f, "CarEngineSlowDown");
        entrance.Sways(0.9f, 1.2f, 16, 3);
        lotte.Looks(0.5f, -50).Raises(0.6f, 150).Looks(1.6f, 0).Raises(1.9f, 60);

        // It came to rest inside the house at 0.1 + 1.6 = 1.7, so it vanishes there and not on the
        // road. The small one is a second model, which appears at 4.2.
        jeep.Leaves(1.9f);
        // The rounds are 0.6 apart and a sway lasts 0.6, so one begins as the last ends, and the
        // house is still by 3.7, before the bell.
        foreach (float at in new[] { 1.9f, 2.5f, 3.1f })
        {
            house.Sways(at, 0.6f, 2.2f, 4);
            house.Squashes(at, 0.05f, 0.5f);
            set.Hear(at, "CarWaterField", 0.8f);
        }
        set.Bursts(1.9f, Foam, -2.3f, 1.4f, 0.2f);
        set.Bursts(2.1f, Foam, 2.2f, 1.4f, 0.2f);
        set.Bursts(2.2f, Foam, -0.2f, 4.2f, 0.2f);
        set.Bursts(2, Effects.Splash with { Length = 1.7f }, 2.4f, 0.8f, -0.4f);
        joaquim.Looks(2.2f, 25).Looks(3, 0);

        set.Hear(4, "Bell");
        var clean = set.Model(body => Vehicles.Parked(body, CarType.Jeep), 0.6f, 0.6f, 90);
        clean.Place.LocalScale = new(Small);
        clean.Comes(4.2f).Goes(4.3f, 1, new(3.1f, 0, -0.5f), Ease.OutSine).Squashes(5.3f, 0.12f);
        exit.Sways(4.4f, 1, 12, 3);
        set.Bursts(5.2f, Effects.Sparkles with { PerSecond = 26, Length = 0.8f }, 3.1f, 1, -0.6f);
        set.Hear(5.2f, "CashGain");

        joaquim.Looks(5.4f, -20, 28).Looks(6.1f, 0).Turns(6.1f, 0.3f, 0);
        lotte.Raises(5.3f, 160).Raises(6.3f, 0, 0.6f).Looks(6.3f, 45, 10);
        joaquim.Turns(6.8f, 0.2f, 90).Leaps(6.8f, 0.4f, new(2.9f, 0.62f, -0.5f), 0.9f);
        clean.Squashes(7.2f, 0.3f);
        set.Hear(7.2f, "ResourceSoftDrop");
        clean.Goes(7.6f, 0.9f, new(14, 0, -0.5f), Ease.InQuad);
        // He isn't attached to the jeep. He landed 0.2 behind its centre at 6.8 + 0.4 = 7.2, and
        // both now travel 10.9 with the same start, length and easing; any difference would slide
        // him off. They are gone at 8.5, just within the film's 8.6 seconds.
        joaquim.Goes(7.6f, 0.9f, new(13.8f, 0.62f, -0.5f), Ease.InQuad).Leans(7.6f, 0.3f, new(-14, 0, 0));
        set.Hear(7.6f, "CarEngineSpeedUp");
    }
}
