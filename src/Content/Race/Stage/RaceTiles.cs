using CustomCollections;
using Engine;
using Game;

namespace Content;

/// <summary>The road's tiles and light by town. The first town has no Derby, and borrows the second's.</summary>
internal static class RaceTiles
{
    private const int FirstTown = 2;

    private static readonly (Palette Palette, Func<Mesh[]> Specialities)[] Towns =
    [
        (Palette.Tarriport, () => [SeaSights.Parasol, SeaSights.BeachHut]),
        (Palette.Acornby, () => [RaceProps.Toadstools.Value, Props.HayBale]),
        (Palette.Mildfrost, () => [Props.Snowman, Props.Snowman]),
        (Palette.Festoon, () => [Props.Yard[5], FairSights.Stall]),
    ];

    public static RaceTileHolderSO Holder { get; } = new(ByTown());

    public static Palette PaletteOf(int town) => Towns[Math.Clamp(town - FirstTown, 0, Towns.Length - 1)].Palette;

    /// <summary>The town's own light, with the sun moved round to the camera's left.</summary>
    public static Daylight LightOf(int town)
    {
        var light = PaletteOf(town).Light;
        return light with { Sun = new(-0.8f * light.Sun.X, light.Sun.Y, -0.36f * light.Sun.X) };
    }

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
