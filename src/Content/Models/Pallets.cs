using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// A wooden pallet for one good: six places a layer, a mat in the good's colour, and over it how full it is.
/// </summary>
internal static class Pallets
{
    private const float Across = 1.5f;
    private const float Deep = 1.08f;

    /// <summary>Money that was earned here, even while the count hangs over a full stack.</summary>
    private const float AboveTheCount = 9.6f;

    private static readonly Dictionary<char, uint> Mats = new()
    {
        ['1'] = 0xF2BE45,
        ['2'] = 0xFFA071,
        ['3'] = 0x7CC65A,
        ['4'] = 0x7CC0EE,
    };
    private static readonly Dictionary<uint, Mesh> Wide = Build(3.9f);
    private static readonly Dictionary<uint, Mesh> Narrow = Build(3.36f);

    private static Dictionary<uint, Mesh> Build(float width) =>
        Mats.Values.ToDictionary(
            colour => colour,
            colour =>
                MeshBuilder.Build(shapes =>
                {
                    shapes.Extra = new(-1, 0);
                    shapes.Box(new(0, 0.03f, 0), new(width, 0.06f, 4), colour, 0.02f);
                    for (int i = 0; i < 5; i++)
                        shapes.Box(
                            new(0, 0.2f, (i - 2) * 0.7f),
                            new(3.3f, 0.14f, 0.58f),
                            i % 2 == 0 ? 0xD0A070u : 0xC49464u
                        );
                    foreach (float x in new[] { -1.3f, 0, 1.3f })
                        shapes.Box(new(x, 0.1f, 0), new(0.34f, 0.12f, 3.3f), Fittings.DarkWood);
                })
        );

    /// <summary>
    /// Cars that fetch something stand at "load", those that bring something at "unload". Narrow ones can stand side by
    /// side, when every other count hangs higher.
    /// </summary>
    public static PalletView Make(
        Node parent,
        Vector3 at,
        string resId,
        CarSpots? load = null,
        CarSpots? unload = null,
        bool narrow = false,
        float countAbove = 0
    )
    {
        var root = new Node("Pallet " + resId, parent) { LocalPosition = at };
        root.Add(
            new MeshView
            {
                Mesh = (narrow ? Narrow : Wide)[Mats[resId["res.t".Length]]],
                Material = Material.Toy,
                CastsShadow = false,
            }
        );
        var points = new Node[6];
        for (int i = 0; i < points.Length; i++)
            points[i] = new Node("Place", root)
            {
                LocalPosition = new((i % 2 - 0.5f) * Across, 0.27f, (i / 2 - 1) * Deep),
            };
        var money = new Node("Money", root) { LocalPosition = new(0, AboveTheCount + countAbove, 0) }.Add(
            new TextMoneyEffectContainer()
        );
        return root.Add(
            new PalletView
            {
                ResId = resId,
                StackPoints = points,
                LoadCarSpots = load,
                UnloadCarSpots = unload,
                TextMoneyEffectContainer = money,
                QuantityCanvas = Boards.Quantity(root, countAbove),
                ResourceAnimation = root.Add(new ResourceAnimation()),
            }
        );
    }

    /// <summary>For pictures: goods without an owner.</summary>
    public static void Fill(PalletView pallet, int count)
    {
        for (int i = 0; i < count; i++)
        {
            var unit = Units.Make(pallet.ResId["res.".Length..], pallet.StackPoints[i % pallet.StackPoints.Length]);
            unit.Node.LocalPosition = new(0, i / pallet.StackPoints.Length, 0);
        }
    }
}
