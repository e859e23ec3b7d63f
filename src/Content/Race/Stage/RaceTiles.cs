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

    private static readonly TownDesign[] Towns = [.. TownDesign.All.Skip(FirstTown - 1)];

    private static readonly Lazy<Roadside>[][] Roadsides = [.. Towns.Select(RoadsidesOf)];

    public static RaceTileHolderSO Holder { get; } = new(ByTown());

    public static Palette PaletteOf(int town) => Towns[PlaceOf(town)].Palette;

    /// <summary>Works out that town's tiles on another thread; whoever needs one sooner waits for it.</summary>
    public static void Begin(int town)
    {
        if (Device.Current.Workers)
            Task.Run(() => Array.ForEach(Roadsides[PlaceOf(town)], roadside => _ = roadside.Value));
    }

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

    private static int PlaceOf(int town) => Math.Clamp(town - FirstTown, 0, Towns.Length - 1);

    private static Lazy<Roadside>[] RoadsidesOf(TownDesign town)
    {
        var greenery = new Lazy<Greenery>(() => new(town.Palette));
        return
        [
            .. Enumerable
                .Range(0, Roadside.Variants)
                .Select(variant => new Lazy<Roadside>(() =>
                    new(town.Palette, greenery.Value, town.Roadside(), variant)
                )),
        ];
    }

    private static SerializableDictionary<int, List<Template<TrackTile>>?> ByTown()
    {
        var tiles = new SerializableDictionary<int, List<Template<TrackTile>>?>();
        foreach (var (i, roadsides) in Roadsides.Index())
            tiles[FirstTown + i] = [.. roadsides.Select(one => new Template<TrackTile>(() => one.Value.Make()))];
        return tiles;
    }
}
