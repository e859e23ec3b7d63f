/*
 * Builds the wheat field and returns its CropView. For each place from Harvest.Rows, Point sets up
 * ears, a dark block between them and falling straw, and wraps them in a progress behaviour. The
 * stubble is one instanced view over the same places and hangs from the root, so it stays whatever
 * happens to a single point. Meshes are static and shared, and fixed seeds keep them the same on
 * each run.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Wheat rises green, turns gold, and leaves stubble.</summary>
internal static class WheatCrop
{
    /// <summary>
    /// The stretch along x over which Ears spreads its plants, before they stray.
    /// </summary>
    private const float Length = 2.25f;
    /// <summary>
    /// The distance between rows along z. Ears and Stubble both use it, so the stubble stands where
    /// the wheat stood.
    /// </summary>
    private const float Row = 0.7f;

    private static readonly Mesh Ears = MeshBuilder.Build(shapes =>
    {
        // The draws happen in the order of the arguments below, so one more or one less changes
        // each plant that follows.
        var random = new Random(5);
        shapes.Extra = new(0.2f, 1);
        for (int plant = 0; plant < 18; plant++)
        {
            int row = plant % 5 - 2;
            // plant / 5 is a whole number, the place within the row. The remainder keeps its sign
            // in C#, so row 1 shifts forward by a quarter step, row -1 back, and the even rows not
            // at all. Plant 0 lands at -0.97, plant 1 at -1.13 and plant 17 at 0.91.
            float along = ((plant / 5 + 0.25f + row % 2 * 0.25f) / 3.6f - 0.5f) * Length;
            shapes.Group(
                new(along + Stray(random, 0.16f), 0, row * Row + Stray(random, 0.16f)),
                random.Next(360),
                0.88f + 0.28f * random.NextSingle(),
                Plant
            );
        }
    });

    /// <summary>Darkness between the stalks; it throws the shadow for all of them.</summary>
    private static readonly Mesh Shade = MeshBuilder.Build(shapes =>
        shapes.Prism([new(-0.98f, 0), new(0.98f, 0), new(0.9f, 0.7f), new(-0.9f, 0.7f)], -1.36f, 1.36f, 0xA47A30)
    );

    private static readonly Mesh Stubble = MeshBuilder.Build(shapes =>
    {
        // Four stalks in each of five rows, from -0.84 to 0.84 along x.
        for (int i = 0; i < 20; i++)
            shapes
                .At(new((i / 5 - 1.5f) * 0.56f, 0, (i % 5 - 2) * Row))
                .Turned(3, (0.13f, 0, 0xB98A4A), (0, 0.24f, 0xF0D488));
    });

    /// <summary>
    /// Turned by 80 degrees so that the straw lies almost flat. It has to stay above Falling, which
    /// takes the mesh while static fields are initialised in written order.
    /// </summary>
    private static readonly Mesh Straw = MeshBuilder.Build(shapes =>
        shapes
            .At(default, new(0, 0, 80))
            .Turned(3, (0.04f, -0.6f, 0xD9A840), (0.16f, 0.3f, 0xF7C945), (0, 0.7f, 0xFFEB98))
    );
    private static readonly ParticleLook Falling = new(
        null,
        Straw,
        90,
        0.7f,
        new(0, 3.4f, 0),
        2,
        new(0, -11, 0),
        new(1, 0.8f),
        Colour.White,
        new(1, 1, 1, 0),
        0.16f
    );

    public static CropView Make()
    {
        var root = new Node("Wheat");
        // The arrays make sure that Point runs once per place, since each call adds nodes.
        var packs = Harvest.Rows().Select(pack => pack.Select(at => Point(root, at)).ToArray()).ToArray();
        Matrix4x4[] places = [.. Harvest.Rows().SelectMany(pack => pack).Select(Matrix4x4.CreateTranslation)];
        root.Add(
            new MeshView
            {
                Mesh = Stubble,
                Material = Material.Toy,
                Instances = places,
                CastsShadow = false,
                Stands = true,
            }
        );
        var crop = root.Add(new CropView { Packs = packs });
        crop.Show(1);
        return crop;
    }

    private static ChangeVisualResourceProgressBehaviour Point(Node root, Vector3 at)
    {
        var point = new Node("Point", root) { LocalPosition = at };
        // Half a turn hides that all points share one mesh, and the rows still fall on the same
        // lines because they lie evenly about the middle. At x -3, z -6 the product is 18 and the
        // crop is turned; at x 3, z -6, or on an axis, it is not.
        var crop = new Node("Crop", point) { LocalAngles = new(0, at.X * at.Z > 0 ? 180 : 0, 0) };
        var ears = crop.Add(
            new MeshView
            {
                Mesh = Ears,
                Material = Material.Crop,
                CastsShadow = false,
            }
        );
        crop.Add(new MeshView { Mesh = Shade, Material = Material.Toy });
        // Crop gets the view of the ears alone; the dark block and the stubble are not handed
        // over.
        var wheat = point.Add(
            new ResourcePoint
            {
                Crop = ears,
                TakeVFX = new Node("Straw", point) { LocalPosition = new(0, 0.6f, 0) }.Add(
                    new Particles { Look = Falling, PlaysWhenShown = false }
                ),
            }
        );
        return point.Add(new ChangeVisualResourceProgressBehaviour { ResourcePoint = wheat });
    }

    /// <summary>
    /// Drawn inside a Group, so the places here are relative to a plant that Ears has already
    /// moved, turned and scaled. Three ears 2.1 radians apart go about once round.
    /// </summary>
    private static void Plant(MeshBuilder shapes)
    {
        for (int ear = 0; ear < 3; ear++)
        {
            var (sin, cos) = MathF.SinCos(ear * 2.1f);
            shapes.At(new(0.24f * cos, 0, 0.24f * sin), new(9 * sin, 0, -9 * cos));
            // Each ear is 0.08 shorter than the one before, 1.7, 1.62 and 1.54, and the first has
            // a paler tip, so the three can be told apart.
            shapes.Turned(
                3,
                (0.05f, 0.1f, 0x8A6020),
                (0.29f, 0.98f, 0xE9B034),
                (0, 1.7f - ear * 0.08f, ear == 0 ? 0xFFE488u : 0xFFD860u)
            );
        }
    }

    /// <summary>
    /// Evenly spread from -far up to, but not including, far.
    /// </summary>
    private static float Stray(Random random, float far) => (random.NextSingle() * 2 - 1) * far;
}
