using CustomCollections;
using Engine;
using Game;

namespace Content;

/// <summary>The road's tiles and light by town. The first town has no Derby, and borrows the second's.</summary>
internal static class RaceTiles
{
    private const int FirstTown = 2;
    private const float LowestSun = 0.95f;

    private static readonly Colour Floodlight = new(1, 0.94f, 0.76f);
    private static readonly Colour FloodlitSky = new(0.42f, 0.52f, 0.6f);

    private static readonly (Palette Palette, Func<Mesh[]> Specialities)[] Towns =
    [
        (Palette.Tarriport, () => [SeaSights.Parasol, SeaSights.BeachHut]),
        (Palette.Acornby, () => [RaceProps.Toadstools.Value, Props.HayBale]),
        (Palette.Mildfrost, () => [Props.Snowman, Props.Snowman]),
        (Palette.Festoon, () => [Props.Yard[5], FairSights.Stall]),
    ];

    public static RaceTileHolderSO Holder { get; } = new(ByTown());

    public static Palette PaletteOf(int town) => Towns[Math.Clamp(town - FirstTown, 0, Towns.Length - 1)].Palette;

    /// <summary>The town's own light from the camera's left, and whiter, so that a truck's paint holds its own against the evening.</summary>
    public static Daylight LightOf(int town)
    {
        var light = PaletteOf(town).Light;
        return light with
        {
            Sun = new(-0.8f * light.Sun.X, Math.Max(light.Sun.Y, LowestSun), -0.4f * light.Sun.X),
            SunLight = Mixed(light.SunLight, Floodlight),
            Sky = Mixed(light.Sky, FloodlitSky),
        };
    }

    private static Colour Mixed(Colour a, Colour b) => new((a.R + b.R) / 2, (a.G + b.G) / 2, (a.B + b.B) / 2);

    private static SerializableDictionary<int, List<Template<TrackTile>>?> ByTown()
    {
        var tiles = new SerializableDictionary<int, List<Template<TrackTile>>?>();
        foreach (var (i, (palette, specialities)) in Towns.Index())
        {
            var greenery = new Lazy<Greenery>(() => new(palette));
            tiles[FirstTown + i] = [.. Enumerable.Range(0, Roadside.Variants).Select(Tile)];

            Template<TrackTile> Tile(int variant)
            {
                var roadside = new Lazy<Roadside>(() => new(palette, greenery.Value, specialities(), variant));
                return new(() => roadside.Value.Make());
            }
        }
        return tiles;
    }
}
