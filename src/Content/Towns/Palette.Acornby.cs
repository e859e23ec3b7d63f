using Engine;

namespace Content;

public sealed partial record Palette
{
    /// <summary>
    /// Autumn: gold grass under copper woods, slate roofs, a dark lake with its mist. The council has counted the
    /// leaves.
    /// </summary>
    public static readonly Palette Acornby = new()
    {
        Grass = 0xC9A94E,
        GrassLight = 0xDBBE5E,
        GrassDeep = 0xB8763A,
        Drift = 0xE0904A,
        Paving = 0xBDB6B4,
        Earth = 0xC79C74,
        Road = 0x7F7C8E,
        Kerb = 0xEBDCC2,
        Water = 0x5C9AB6,
        Deep = 0x2F6488,
        Shore = 0xD6BE8C,
        Round = new(0xA8481E, 0xF5A043),
        Fir = new(0x4A5F3C, 0x93A25A),
        Slim = new(0xB98A24, 0xFFDE72),
        Pride = new(0x8E2F2A, 0xE8664A),
        Firs = 14,
        Mist = 0.6f,
        Flowers = [0xF2963A, 0xFFD05A, 0xE0603A, 0xC84A44],
        Wild = Plants.Leaves,
        Bare = 0.5f,
        Walls = [0xFFF0D6, 0xF4DDB8, 0xE8D2BC, 0xF7E3C0, 0xE3D6C8],
        Roofs = [0x6E7C96, 0x5F6C8C, 0x7B88A6, 0x8C6A64, 0x566788],
        Homes = SlateHouses.Kinds,
        Sky = Colour.Hex(0xF3E0C2),
        Light = new(
            new(0.98f, 0.86f, 0.14f),
            new(1.26f, 0.92f, 0.58f),
            new(0.42f, 0.45f, 0.60f),
            new(0.40f, 0.27f, 0.22f),
            new(0.95f, 0.83f, 0.66f),
            4,
            230
        ),
    };
}
