/*
 * Builds the cane field as a tree of nodes and returns its CropView. Make asks Harvest.Rows for
 * packs of places, and Point sets up each place with ground, a bush holding one node per height,
 * and the particles for taking it. The meshes are static, so they are built once and shared by all
 * the points. Clump, Blade and Seat only shape those meshes and play no part after that.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Cane in four heights and the stubble. The last one bears plumes: it is done.</summary>
internal static class CaneCrop
{
    /// <summary>
    /// The index is the stage number: Point names and fills its nodes in this order and passes them
    /// on as Stages. A plume colour of 0 means no plume, which is why black cannot be used as one.
    /// </summary>
    private static readonly Mesh[] Heights =
    [
        Stubble(),
        Clump(9, 0.9f, 0),
        Clump(10, 1.3f, 0),
        Clump(11, 1.75f, 0),
        Clump(11, 2.5f, 0xF7DCCB),
    ];
    private static readonly Mesh Ground = MeshBuilder.Build(shapes =>
        shapes.Disc(default, 1.35f, 0x7A5638, 0xA2734B, 10, 0.08f)
    );
    /// <summary>
    /// Must stay above Leaves. Static fields are initialised in the order they are written, so
    /// Leaves would otherwise be given a null mesh.
    /// </summary>
    private static readonly Mesh Leaf = MeshBuilder.Build(shapes =>
        shapes.Box(default, new(0.8f, 0.04f, 0.16f), 0x8FD068)
    );
    private static readonly ParticleLook Leaves = new(
        null,
        Leaf,
        70,
        0.8f,
        new(0, 3.6f, 0),
        2.2f,
        new(0, -9, 0),
        new(1, 0.7f),
        Colour.White,
        new(1, 1, 1, 0),
        0.16f
    );

    public static CropView Make()
    {
        var root = new Node("Cane");
        // ToArray runs the queries here and once. Point adds nodes to the root as a side effect,
        // so a lazy sequence would plant the field again each time somebody walked through it.
        var packs = Harvest.Rows().Select(pack => pack.Select(at => Point(root, at)).ToArray()).ToArray();
        root.Add(new CaneFieldBuilder());
        var crop = root.Add(new CropView { Packs = packs });
        crop.Show(1);
        return crop;
    }

    /// <summary>
    /// Returns the progress behaviour, which is what a pack in CropView holds. The ground hangs
    /// from the point and not from the bush, so scaling or hiding the bush leaves it as it is.
    /// </summary>
    private static ChangeCaneFieldProgressBehaviour Point(Node root, Vector3 at)
    {
        var point = new Node("Point", root) { LocalPosition = at };
        new Node("caneFieldGround", point).Add(
            new MeshView
            {
                Mesh = Ground,
                Material = Material.Toy,
                CastsShadow = false,
            }
        );
        var bush = new Node("cane_stage3", point); // shoots up as a whole when the field is built
        var stages = new Node[Heights.Length];
        for (int stage = 0; stage < stages.Length; stage++)
        {
            // The turn is computed from the place, so neighbours differ yet the field looks the
            // same on each run. A point at x 1, z 2 gives 71 + 74 = 145 degrees, and its stage 1
            // gives 235.
            stages[stage] = new Node("Height" + stage, bush)
            {
                LocalAngles = new(0, at.X * 71 + at.Z * 37 + stage * 90, 0),
            };
            stages[stage].Add(new MeshView { Mesh = Heights[stage], Material = Material.Crop });
        }
        var cane = point.Add(
            new ResourceCanePoint
            {
                Stages = stages,
                TakeVFX = new Node("Leaves", point) { LocalPosition = new(0, 1, 0) }.Add(
                    new Particles { Look = Leaves, PlaysWhenShown = false }
                ),
            }
        );
        return point.Add(new ChangeCaneFieldProgressBehaviour { ResourcePoint = cane });
    }

    private static Mesh Stubble() =>
        MeshBuilder.Build(shapes =>
        {
            // Each entry of Turned is radius, height and colour. The last has radius 0, which
            // closes the cut end with a pale top.
            for (int i = 0; i < 9; i++)
                shapes.At(Seat(i, 9)).Turned(4, (0.13f, 0, 0x6E8F44), (0.11f, 0.22f, 0x9CC05C), (0, 0.23f, 0xE6E8B0));
        });

    /// <summary>From afar two leaves of five are hidden among the others.</summary>
    private static Mesh Clump(int canes, float high, uint plume) =>
        Clump(canes, high, plume, 5) with
        {
            Far = Clump(canes, high, plume, 3),
            FarBelow = 0.0068f,
        };

    /// <summary>
    /// The loop over leaves starts at 5 - leaves, so a smaller count drops the lowest ones first.
    /// With 3, only leaves 2, 3 and 4 remain, at 0.6, 0.75 and 0.9 of the cane's size. They keep
    /// the turn and height they have in the full mesh, so nothing jumps when the far one takes
    /// over.
    /// </summary>
    private static Mesh Clump(int canes, float high, uint plume, int leaves) =>
        MeshBuilder.Build(shapes =>
        {
            shapes.Extra = new(0.06f, 1);
            for (int i = 0; i < canes; i++)
            {
                // i * 7 % 5 runs 0, 2, 4, 1, 3 and repeats, so canes differ in height without a
                // random source. With high at 2.5 they range from 2.25 to 2.65.
                float size = high * (0.9f + 0.04f * (i * 7 % 5));
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                // This frame holds for the stalk, its leaves and its plume alike, since neither
                // Blade nor the plume sets another. The tilt of 5 degrees uses the same 2.4
                // radians per cane as Seat, which ties it to the side the cane stands on.
                shapes.At(Seat(i, canes), new(5 * sin, i * 50, -5 * cos));
                shapes.Turned(3, (0.12f, 0, 0x5E7F38), (0.11f, size * 0.5f, 0x8FC04E), (0.07f, size * 0.95f, 0xB4DC6C));
                for (int leaf = 5 - leaves; leaf < 5; leaf++)
                    Blade(shapes, leaf * 2.2f + i, size * (0.3f + 0.15f * leaf), 0.45f + 0.24f * size);
                // The plume starts at 0.95 of the size, just where the stalk ends, so the two must
                // be changed together. Its tip at 1.32 puts the tallest cane of the last stage at
                // about 3.5.
                if (plume != 0)
                    shapes.Turned(
                        4,
                        (0.05f, size * 0.95f, 0xD9B89C),
                        (0.17f, size * 1.1f, plume),
                        (0, size * 1.32f, 0xFFF6EC)
                    );
            }
        });

    /// <summary>A leaf that rises from the stalk and hangs over.</summary>
    private static void Blade(MeshBuilder shapes, float turn, float high, float length)
    {
        var (sin, cos) = MathF.SinCos(turn);
        Vector3 away = new(cos, 0, sin),
            aside = new Vector3(-sin, 0, cos) * 0.13f,
            up = Vector3.Normalize(new Vector3(cos * 0.5f, 1, sin * 0.5f));
        // The blade climbs to this bend and then drops to its tip. With length 1 the bend is 0.5
        // out and 0.62 up, the tip 1.25 out but only 0.28 up.
        var bend = away * length * 0.5f + Vector3.UnitY * (high + length * 0.62f);
        int a = Point(Vector3.UnitY * high - aside, 0x3F8038),
            b = Point(Vector3.UnitY * high + aside, 0x3F8038),
            c = Point(bend + aside, 0x7CC65A),
            d = Point(bend - aside, 0x7CC65A);
        // A blade has no thickness, so it has to be visible from both sides. The flag stays on the
        // builder, so it is cleared below before the caller goes on to closed shapes.
        shapes.TwoSided = true;
        shapes.Quad(a, b, c, d);
        // Takes up c and d again, so the tip joins the quad without a seam.
        shapes.Triangle(d, c, Point(away * length * 1.25f + Vector3.UnitY * (high + length * 0.28f), 0xC0EC86));
        shapes.TwoSided = false;

        int Point(Vector3 at, uint colour) => shapes.Point(at, up, colour);
    }

    private static Vector3 Seat(int number, int of)
    {
        // Turning 2.4 radians per step, close to the golden angle, keeps seats from lining up, and
        // the square root spreads them evenly over the area. Seat 0 of 9 lies 0.21 from the middle
        // and seat 8 lies 1.10. For numbers below the count the radius stays under 1.15, inside
        // the ground disc of 1.35.
        var (sin, cos) = MathF.SinCos(number * 2.4f);
        return new Vector3(cos, 0, sin) * (1.15f * MathF.Sqrt((number + 0.3f) / of));
    }
}
