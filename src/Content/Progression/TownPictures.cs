/*
 * Models a small round scene for each town, and one for whatever lies beyond the last, and offers
 * each as a photo. Add pairs every entry of Towns with a template and registers the photo under
 * the town's number, counted from 1; Of finds it again by that number. Make creates one
 * TownPictures per model, lays the ground, then runs the town's own builder. The builders place
 * things by x and z through the small helpers at the end, and all of these hang on the shared
 * _island.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Each town on a round piece of its ground, in its own light: its landmark, a few houses, its trees.</summary>
public sealed partial class TownPictures
{
    private const float Radius = 15;
    private const int Size = 640;

    /// <summary>
    /// The order gives the numbers: the first entry becomes "Photos/Town1". Beyond has to stay
    /// last, so that it is the picture for the number after the last designed town.
    /// </summary>
    private static readonly (string Name, Palette Palette, Action<TownPictures> Build)[] Towns =
    [
        .. TownDesign.All.Select(town => (town.Name, town.Palette, town.Picture)),
        ("Beyond", Palette.Haulwick, town => town.Beyond()),
    ];

    private readonly Node _root = new("Town");
    private readonly Node _island;
    private readonly Palette _palette;
    private readonly Greenery _green;

    private TownPictures(Palette palette)
    {
        _palette = palette;
        _green = new(palette);
        // Only the island is turned. The camera hangs on the root, so the builders can think in
        // left, right, front and back of the picture.
        _island = new("Island", _root) { LocalAngles = new(0, Gallery.View.Y - 180, 0) }; // +z faces the camera, +x lies to the left
        _root.Add(new Camera { Light = palette.Light, Enabled = false });
    }

    public static void Add()
    {
        // The loop variables are new in each round, so every lambda keeps its own palette and
        // builder.
        foreach (var (place, (name, palette, build)) in Towns.Index())
        {
            var model = new Template<Node>(() => Make(palette, build));
            Assets.Add("Photos/Town" + (place + 1), () => Sprite.Photo("Town" + name, Size, model));
        }
        Gallery.Add("Progression/Towns", (screen, _) => Sample(screen));
    }

    /// <summary>
    /// Numbers run from 1 to Towns.Length, whose last is Beyond. Zero, negative and higher numbers
    /// give null.
    /// </summary>
    public static Sprite? Of(int town) =>
        town >= 1 && town <= Towns.Length ? Assets.Require<Sprite>("Photos/Town" + town) : null;

    private static Node Make(Palette palette, Action<TownPictures> build)
    {
        var town = new TownPictures(palette);
        town.Ground();
        build(town);
        return town._root;
    }

    private static void Sample(Rect screen)
    {
        Kit.Surface(Kit.Fill("Ground", screen, -20, -20, -20, -20), "Plate", Colours.Panel);
        // Two columns of 520 fill the width of 1040, and the height of 1560 holds three rows, so
        // the box has room for six pictures.
        var grid = Kit.Lines(Kit.Box("Towns", screen, Kit.Middle, 0, 0, 1040, 1560), 2, 0);
        for (int town = 1; town <= Towns.Length; town++)
            new Rect("Town", grid) { Extra = new(520) }.Add(new Image { Sprite = Of(town) });
    }

    /// <summary>
    /// The towns share this plan: the street crosses at z = 4, the landmark stands behind it at
    /// negative z, and water lies in front. As +x is left, House 0 at 9.5 stands on the left of the
    /// picture.
    /// </summary>
    internal void Haulwick()
    {
        Street();
        Pond(8, 9, 3.4f);
        Put(Landmarks.School, 0, -5.5f, 15, turn: -14);
        House(0, 9.5f, -1.5f, -30);
        House(1, -9.5f, -1.5f, 25);
        Trees(_green.Pride, (7.5f, -9.5f, 9), (-7.5f, -9.5f, 10), (-9, 9, 5));
        Put(Props.HayBale, -3.5f, 11.5f, 2.4f);
        Flowers();
    }

    internal void Tarriport()
    {
        Street();
        // Three overlapping ponds make one harbour, from x = -4.6 - 3.4 = -8 to 8. Pond explains
        // why their waters do not clash.
        Pond(0, 10.6f, 4);
        Pond(4.6f, 10, 3.4f);
        Pond(-4.6f, 10, 3.4f);
        Put(SeaSights.Lighthouse, 0, -6, 21);
        House(0, 8.5f, -2.5f, -30);
        House(1, -8.5f, -2.5f, 25);
        Trees(_green.Fir, (6.5f, -10, 12), (-7, -10, 13), (-11, 7.5f, 7));
        Put(SeaSights.Sailboat, 3.5f, 10.5f, 5.5f, turn: 70, tint: _palette.Roofs[0]);
        Put(SeaSights.Parasol, 11, 7.5f, 3.4f, tint: _palette.Flowers[0]);
    }

    internal void Acornby()
    {
        Street();
        Pond(-6.5f, 9.6f, 3.4f);
        Put(AutumnSights.CouncilHall, 0, -5, 16, turn: -14);
        House(1, 10, -1.5f, -30);
        House(2, -10, -1.5f, 25);
        Trees(_green.Round, (8, -9.5f, 11), (9, 9, 5.5f));
        Trees(_green.Pride, (-8, -9.5f, 12), (3.5f, 12, 3.6f));
        Flowers();
    }

    internal void Mildfrost()
    {
        Street();
        Pond(6.5f, 9.6f, 3.4f);
        Put(WinterSights.TownHall, 0, -5, 16, turn: -14);
        House(0, 10, -1.5f, -30);
        House(2, -10, -1.5f, 25);
        Trees(_green.Fir, (8, -9.5f, 13), (-8, -9.5f, 14), (-10, 8.5f, 7));
        Put(Props.Snowman, -3.5f, 11, 4.4f);
    }

    internal void Festoon()
    {
        Street();
        // The wheel is not a single mesh for Put to scale, so a node of its own gives it place and
        // size.
        var fair = new Node("Fair", _island) { LocalPosition = new(0, 0, -7), LocalScale = new(0.62f) };
        BigWheel.Put(fair, new(Vector2.Zero, 0));
        House(0, 9.5f, -2, -25, 10);
        House(2, -9.5f, -2, 25, 10);
        Put(FairSights.Stall, 7, 9.5f, 4.4f, turn: -20, tint: _palette.Roofs[0]);
        Trees(_green.Slim, (-9.5f, 8.5f, 6.5f), (-6.5f, 10.5f, 5));
        Flowers();
    }

    /// <summary>Of the town after the last one: a road over a hill. Nobody has seen more of it.</summary>
    private void Beyond()
    {
        const float Hill = 7;
        // Thirteen rings run from the rim at 15 to the centre: ring 0 has height 0, ring 6 at
        // radius 7.5 has 3.5, and ring 12 has the full 7. Make has already laid the flat ground,
        // so the hill rises from its edge.
        Shape(shapes =>
        {
            shapes.Turned(32, [.. Enumerable.Range(0, 13).Select(ring => Slope(Radius * (1 - ring / 12f)))]);
            // Each tile ends at z - 0.5, where the next begins, so the road has no gaps. It runs
            // from 14.4 over the top at z = 0 to about -4, and so disappears behind the hill.
            for (float z = Radius - 0.6f; z > -4; z -= 0.5f)
            {
                shapes.Tile(Edge(z, 1), Edge(z, -1), Edge(z - 0.5f, -1), Edge(z - 0.5f, 1), _palette.Earth);
            }
        });
        // Put leaves things at height 0, so each tree is lifted to the slope afterwards, less 0.2
        // to sink its foot. The first, at (8, -3), is about 8.5 from the centre, where the hill is
        // 2.74 high, and so stands at 2.54.
        foreach (
            var (tree, x, z, size) in new[]
            {
                (_green.Round, 8f, -3f, 8f),
                (_green.Pride, -7, -2, 7),
                (_green.Fir, -10.5f, 5, 7),
                (_green.Bush, 9, 8, 3),
                (_green.Slim, 11.5f, 2, 6),
            }
        )
            Put(tree, x, z, size).LocalPosition = new(x, HeightAt(x, z) - 0.2f, z);

        // Half a cosine wave: flat at the top, flat at the rim. Math.Min holds points outside the
        // radius at 0, where the wave would otherwise rise again.
        static float HeightAt(float x, float z) =>
            Hill / 2 * (1 + MathF.Cos(MathF.PI * Math.Min(1, MathF.Sqrt(x * x + z * z) / Radius)));
        (float, float, uint) Slope(float radius) =>
            (radius, HeightAt(radius, 0), MeshBuilder.Mix(_palette.GrassLight, _palette.Grass, radius / Radius));
        // The side is 1 or -1. Half the width is 0.9 + 0.1 * z, so the road narrows from 2.34 at z
        // = 14.4 to 0.49 at -4.1, and the sine bends both edges alike. The 0.2 keeps it above the
        // facets of the hill.
        static Vector3 Edge(float z, int side)
        {
            float x = 2.2f * MathF.Sin(z * 0.42f) + side * (0.9f + 0.1f * z);
            return new(x, HeightAt(x, z) + 0.2f, z);
        }
    }

    private void Ground() =>
        Shape(shapes =>
            shapes.Turned(
                40,
                (Radius - 1.6f, -2.8f, 0x9C7048),
                (Radius - 0.1f, -1, 0xC49A68),
                (Radius + 0.3f, -0.9f, _palette.GrassDeep),
                (Radius + 0.3f, -0.3f, _palette.Grass),
                (Radius - 0.3f, 0, _palette.Grass),
                (0, 0, _palette.GrassLight)
            )
        );

    /// <summary>Across the front, with the firm's truck on it.</summary>
    private void Street()
    {
        // Kerb, road and dashes lie at 0.05, 0.1 and 0.15, so that none flickers through another.
        // The kerb's corner at (13.7, 4 + 2.1) is 14.997 from the centre, just inside the radius
        // of 15; a longer or wider street would stick out over the edge. Seven dashes fit, the
        // last from 10.2 to 11.9.
        Shape(shapes =>
        {
            shapes.Extra = new(-1, 0); // swept of snow
            shapes.Strip([new(-13.7f, 4), new(13.7f, 4)], 0.05f, 4.2f, _palette.Kerb);
            shapes.Strip([new(-13.8f, 4), new(13.8f, 4)], 0.1f, 3.5f, _palette.Road);
            for (float x = -12; x < 12; x += 3.7f)
                shapes.Strip([new(x, 4), new(x + 1.7f, 4)], 0.15f, 0.25f, 0xFFFFFF);
        });
        var truck = Vehicles.Parked(_island);
        // The height is that of the road's surface, 0.1.
        truck.LocalPosition = new(1, 0.1f, 4.4f);
        truck.LocalAngles = new(0, -90, 0);
        truck.LocalScale = new(0.85f);
    }

    private void Pond(float x, float z, float radius) =>
        Shape(shapes =>
        {
            shapes.Extra = new(-1, 0);
            shapes.Disc(new(x, 0.02f, z), radius + 0.4f, _palette.Shore, _palette.Shore, 24);
            // The height depends on x so that overlapping waters differ: 0.049 at x = 4.6 and 0.04
            // at 0. All shores lie at 0.02, below every water, which hides the shores between
            // joined ponds. This holds only while x is above -10.
            shapes.Disc(new(x, 0.04f + 0.002f * x, z), radius, _palette.Water, _palette.Water, 24);
        });

    private void House(int kind, float x, float z, float turn, float size = 7)
    {
        // The kind must be a valid index of Homes, while the colours wrap around. Walls take the
        // colour one further on than the roof's: with three of each, kind 2 gets wall 0 and roof
        // 2. The roof is a child of the walls and shares their place, turn and scale, so the size
        // counts the walls alone.
        var house = _palette.Homes[kind];
        var walls = Put(house.Walls, x, z, size, turn, _palette.Walls[(kind + 1) % _palette.Walls.Length]);
        new Node("Roof", walls).Add(
            new MeshView
            {
                Mesh = house.Roof,
                Material = Material.Toy,
                Tint = Colour.Hex(_palette.Roofs[kind % _palette.Roofs.Length]),
            }
        );
    }

    private void Trees(Mesh tree, params (float X, float Z, float Size)[] places)
    {
        // The turn follows from x, so copies of one tree show different sides, yet every build
        // looks the same.
        foreach (var (x, z, size) in places)
            Put(tree, x, z, size, turn: x * 40);
    }

    private void Flowers()
    {
        // The depth steps through 8, 9.8 and 8.9, which breaks up the row. Tints go by threes, 0,
        // 0, 0, 1, 1, 1, 2, so the palette needs at least three flower colours.
        for (int i = 0; i < 7; i++)
            Put(_green.Flowers, -3 + i * 0.9f, 8 + i * 5 % 3 * 0.9f, 1.7f, turn: i * 50, tint: _palette.Flowers[i / 3]);
    }

    private void Shape(Action<MeshBuilder> shapes) =>
        new Node("Ground", _island).Add(new MeshView { Mesh = MeshBuilder.Build(shapes), Material = Material.Toy });

    /// <summary>Scaled so that its longest side has that size: on a postcard nothing has its true one.</summary>
    private Node Put(Mesh mesh, float x, float z, float size, float turn = 0, uint tint = 0xFFFFFF)
    {
        // A mesh of 4 by 2 by 10 put at size 15 is scaled by 1.5 to 6 by 3 by 15. The mesh must
        // have points, since Aggregate throws on none. It is not centred: its own origin lands on
        // x and z.
        var extent = mesh.Points.Aggregate(Vector3.Max) - mesh.Points.Aggregate(Vector3.Min);
        var thing = new Node("Thing", _island)
        {
            LocalPosition = new(x, 0, z),
            LocalAngles = new(0, turn, 0),
            LocalScale = new(size / Math.Max(extent.Y, Math.Max(extent.X, extent.Z))),
        };
        thing.Add(
            new MeshView
            {
                Mesh = mesh,
                Material = Material.Toy,
                Tint = Colour.Hex(tint),
            }
        );
        return thing;
    }
}
