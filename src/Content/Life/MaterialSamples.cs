/*
 * Adds one gallery piece with a row of four trucks and a shade disc in front of each. Each row of
 * Trucks gives one truck a shader value to show, and the disc beside it takes its strength from
 * the same index. The values are set on the mesh views and not on the materials, so the samples
 * can differ while they share a material.
 */
using Engine;
using Game;

namespace Content;

/// <summary>
/// What materials can do that no other gallery piece shows: a truck that was hit and burns, and shade of any strength.
/// </summary>
internal static class MaterialSamples
{
    /// <summary>
    /// One truck per row, in this order from left to right. The first has a flash of 0 and serves
    /// as the plain one to compare with.
    /// </summary>
    private static readonly (string Value, float To)[] Trucks =
    [
        ("_FlashTimeLine", 0),
        ("_FlashTimeLine", 0.4f),
        ("_FlashTimeLine", 1),
        ("_Flicker", 1),
    ];
    /// <summary>
    /// A cone only 0.01 high, so it is practically flat but still has an upper side to draw.
    /// </summary>
    private static readonly Mesh Disc = MeshBuilder.Build(shapes =>
        shapes.Turned(24, (2.2f, 0, 0x2A2140), (0, 0.01f, 0x2A2140))
    );

    public static void Add() =>
        Gallery.Add(
            "Effects/Materials",
            (_, world) =>
            {
                foreach (var (index, (value, to)) in Trucks.Index())
                {
                    // Each round makes a truck of its own from the template, because its views are
                    // changed below.
                    var truck = Assets.Require<Template<BaseCarView>>("Cars/TruckView").Make(world).Node;
                    truck.LocalPosition = new(index * 5, 0, 0);
                    foreach (var view in truck.AllBelow<MeshView>())
                    {
                        // Only the parts painted with Toy change over. Parts with another material
                        // keep it, and do not get the value either.
                        if (view.Material != Material.Toy)
                            continue;
                        view.Material = Material.Truck;
                        view.Set(value, to);
                    }
                    var shade = new Node("Shade", world) { LocalPosition = new(index * 5, 0, 7) }.Add(
                        new MeshView
                        {
                            Mesh = Disc,
                            Material = Material.Shade,
                            CastsShadow = false,
                        }
                    );
                    // Gives 0.25, 0.5, 0.75 and 1. The 4 is the number of rows in Trucks: with a
                    // fifth row the last disc would get 1.25, so change both together.
                    shade.Set("_AlphaMultiplier", (index + 1) / 4f);
                }
            }
        );
}
