/*
 * Builds the egg yard: a trough with its water, nests with three points each, and hens that walk
 * between them. Make puts it together and returns the CropView with one pack per nest. A single
 * EggWaterView is created first and handed to each point, so all the nests share one water level.
 * The hens take their routes from Stops and have no link to the points.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Three clutches to a nest, and the trough that all hens drink from.</summary>
internal static class EggCrop
{
    private static readonly Mesh Clutch = MeshBuilder.Build(shapes =>
    {
        // The side also shifts each egg along z, by 0.06 one way or the other, so the pair lies
        // askew.
        foreach (float side in new[] { -0.2f, 0.2f })
            shapes.Ball(new(side, 0.05f, side * 0.3f), 0.22f, 0.3f, 0xF0D8BE, 0xFFFAF0, 6, 4);
    });
    private static readonly Mesh Trough = MeshBuilder.Build(shapes =>
    {
        shapes.Box(new(0, 0.08f, 0), new(24, 0.16f, 1.3f), 0x7A5A48);
        foreach (float side in new[] { -0.62f, 0.62f })
            shapes.Box(new(0, 0.34f, side), new(24.2f, 0.62f, 0.16f), 0xC9976A);
        // Seven bars, 4 apart, run from -12 to 12. They are 1.5 deep where the trough measures 1.4
        // across its walls, so they stand out by 0.05 on both sides and do not flicker against
        // them.
        for (int i = 0; i < 7; i++)
            shapes.Box(new(-12 + i * 4, 0.32f, 0), new(0.26f, 0.7f, 1.5f), 0x9A6B48);
    });
    /// <summary>
    /// The gap between the walls is 1.08 wide. At 1.1 the water reaches 0.01 into each, which
    /// leaves no slit along the edge.
    /// </summary>
    private static readonly Mesh Surface = MeshBuilder.Build(shapes =>
        shapes.Box(default, new(23.8f, 0.04f, 1.1f), 0x6CC8DE)
    );

    public static CropView Make()
    {
        var root = new Node("Eggs");
        var trough = new Node("Trough", root) { LocalPosition = new(0, 0.1f, -10.1f) };
        trough.Add(
            new MeshView
            {
                Mesh = Trough,
                Material = Material.Toy,
                Stands = true,
            }
        );
        var surface = new Node("Water", trough);
        surface.Add(
            new MeshView
            {
                Mesh = Surface,
                Material = Material.Water,
                CastsShadow = false,
            }
        );
        // Made before the packs because each point needs it. Both heights are in the trough's own
        // frame and lie between the top of its floor at 0.16 and the rim at 0.65; keep them there
        // if the mesh changes.
        var water = trough.Add(
            new EggWaterView
            {
                WaterMovingObject = surface,
                FullY = 0.56f,
                EmptyY = 0.18f,
            }
        );
        // The places -1, 0 and 1 put the clutches at -1.25, 0 and 1.25 along x. ToArray matters at
        // both levels, since Point adds nodes whenever the query runs.
        var packs = Harvest
            .Places()
            .Select(nest =>
                Enumerable
                    .Range(-1, 3)
                    .Select(place => Point(root, nest + new Vector3(place * 1.25f, 1.15f, 0), water))
                    .ToArray()
            )
            .ToArray();
        // The fixed seed gives the same walks each time. All hens draw from this one source in
        // turn, nine numbers apiece, so another draw inside Stops would change the route of each
        // hen after the first.
        var random = new Random(23);
        for (int hen = 0; hen < 15; hen++)
            Animals.Hen(root, Stops(random, hen), hen);
        var crop = root.Add(new CropView { Packs = packs });
        crop.Show(1);
        return crop;
    }

    /// <summary>Hens keep to the grass between nests and lanes.</summary>
    private static Vector3[] Stops(Random random, int hen)
    {
        // The lane follows from the hen's number: of fifteen, four walk at -14.1, four at -2.4 and
        // seven at -6.5. The start x is drawn once, so that a hen's four stops stay near each
        // other.
        float z = (hen % 4) switch
            {
                0 => -14.1f,
                1 => -2.4f,
                _ => -6.5f,
            },
            x = random.NextSingle() * 24 - 12;
        // Stops lie up to 4.5 from x, which alone could reach 16.5; the clamp holds them within
        // 13.5. Along z they stray by 0.35 at most, which keeps the hen in her lane.
        return
        [
            .. Enumerable
                .Range(0, 4)
                .Select(_ => new Vector3(
                    Math.Clamp(x + random.NextSingle() * 9 - 4.5f, -13.5f, 13.5f),
                    0,
                    z + random.NextSingle() * 0.7f - 0.35f
                )),
        ];
    }

    /// <summary>
    /// The eggs get a node of their own below the point, so that the behaviour, which sits on the
    /// point, can be given them apart from itself.
    /// </summary>
    private static EggResourceProgressBehaviour Point(Node root, Vector3 at, EggWaterView water)
    {
        var point = new Node("Point", root) { LocalPosition = at };
        var egg = new Node("Eggs", point);
        egg.Add(
            new MeshView
            {
                Mesh = Clutch,
                Material = Material.Toy,
                CastsShadow = false,
            }
        );
        return point.Add(new EggResourceProgressBehaviour { Egg = egg, Water = water });
    }
}
