using Engine;

namespace Content;

public sealed partial record Palette
{
    /// <summary>
    /// A long violet evening: lavender fields in dusky meadows, pink houses, every lamp lit, and a ribbon across
    /// whatever is left to open.
    /// </summary>
    public static readonly Palette Festoon = new()
    {
        Grass = 0x7CC47E,
        GrassLight = 0xA4DA8C,
        GrassDeep = 0x559E84,
        Drift = 0xBA98EA,
        Verge = 0x8CC878,
        Paving = 0xC6C2DA,
        Earth = 0xDDA468,
        Road = 0x7C7692,
        Kerb = 0xFFE6CC,
        Water = 0x8FB6E6,
        Deep = 0x6A8FD0,
        Shore = 0xE8C9A0,
        Round = new(0x4E8A50, 0xACD484),
        Fir = new(0x387058, 0x7EBC80),
        Slim = new(0x447C58, 0x90C886),
        Pride = new(0x9A5FC4, 0xF0B4E6),
        Firs = 55,
        Evergreen = Slenders.Cypress,
        Slender = leaves => Slenders.Cypress(leaves, false),
        Flowers = [0xB38CF2, 0x9A74E4, 0xC9A4F6, 0xE79AD8],
        Wild = Plants.Lavender,
        Bare = 0.57f,
        Walls = [0xFFC2CF, 0xFFD9C8, 0xF7A8C0, 0xFFE6D2, 0xF5B6D6],
        Roofs = [0xD9688C, 0xB95A9A, 0xC9527A, 0xE8806E, 0x8F62B8],
        Homes = TallHouses.Kinds,
        Dusk = 1,
        Sky = Colour.Hex(0xB98FC0),
        Light = new(
            new(1.15f, 0.72f, 0.16f),
            new(1.28f, 0.74f, 0.50f),
            new(0.43f, 0.39f, 0.72f),
            new(0.40f, 0.26f, 0.38f),
            new(0.82f, 0.58f, 0.80f),
            6,
            250
        )
        {
            Lamps = 1,
        },
    };
}
