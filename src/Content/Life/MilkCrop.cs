/*
 * Builds the milking stalls and returns their CropView. Stalls and glass jars are the same
 * everywhere, so each kind is one mesh view with an instance per place from Harvest.Places. The
 * milk changes from stall to stall, so Point gives each its own node. Cows stand in some stalls by
 * number and others stroll past; they are not tied to the points.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Stalls with a rail for the cow and a jar that fills while she thinks.</summary>
internal static class MilkCrop
{
    private static readonly Mesh Stall = MeshBuilder.Build(shapes =>
    {
        shapes.Box(new(0, 0.06f, 0), new(4.2f, 0.12f, 2.6f), 0xE8C987, 0.05f);
        // The two rails stand either side of x -0.55, where the trough, the hay and later the cow
        // are centred.
        foreach (float x in new[] { -2.1f, 0.95f })
        {
            foreach (float z in new[] { -1.2f, 1.2f })
                shapes.Box(new(x, 0.65f, z), new(0.2f, 1.3f, 0.2f), 0xFFF6E6);
            foreach (float y in new[] { 0.55f, 1.1f })
                shapes.Box(new(x, y, 0), new(0.12f, 0.16f, 2.4f), 0xF3E6D2);
        }
        shapes.Box(new(-0.55f, 0.5f, -1.25f), new(2.8f, 0.7f, 0.7f), 0x7CC0EE, 0.08f);
        shapes.Ball(new(-0.55f, 0.85f, -1.25f), 1.1f, 0.3f, 0xD9A844, 0xF7DC84, 7, 3);
        // At moves the frame to the jar's spot, and the lid below is drawn in it too. Shapes meant
        // for the stall itself have to come before this.
        shapes
            .At(new(1.65f, 0.1f, 0.3f))
            .Turned(10, (0.62f, 0, 0x8E99A8), (0.62f, 0.2f, 0xC7D3DF), (0.5f, 0.2f, 0xC7D3DF));
        shapes.Turned(10, (0.3f, 2.15f, 0x4F93D0), (0.34f, 2.35f, 0x7CC0EE), (0, 2.4f, 0xA6D8F7));
    });
    /// <summary>
    /// Kept out of Stall because it needs a see-through material. It starts at 0.2, on the foot,
    /// and ends at radius 0.3 and height 2.15, just where the lid begins, so these numbers must
    /// move along with those in Stall.
    /// </summary>
    private static readonly Mesh Glass = MeshBuilder.Build(shapes =>
        shapes.Turned(10, (0.56f, 0.2f, 0xBFE3F2), (0.56f, 1.7f, 0xE2F4FA), (0.3f, 2.15f, 0xFFFFFF))
    );
    /// <summary>
    /// The base lies at height 0, the node's origin, so scaling the node raises the surface and
    /// leaves the bottom in place. The radius of 0.49 keeps it inside the glass of 0.56.
    /// </summary>
    private static readonly Mesh Milk = MeshBuilder.Build(shapes =>
        Glowing(shapes, 0.25f).Turned(10, (0.49f, 0, 0xE4EAF2), (0.49f, 1.5f, 0xFFFFFF), (0, 1.5f, 0xFFFFFF))
    );

    /// <summary>
    /// Hands the builder back so that the setting can stand at the head of a chain, ahead of the
    /// shape it is for.
    /// </summary>
    private static MeshBuilder Glowing(MeshBuilder shapes, float light)
    {
        shapes.Extra = new(-1, light);
        return shapes;
    }

    public static CropView Make()
    {
        var root = new Node("Milk");
        Matrix4x4[] places = [.. Harvest.Places().Select(Matrix4x4.CreateTranslation)];
        root.Add(
            new MeshView
            {
                Mesh = Stall,
                Material = Material.Toy,
                Instances = places,
                Stands = true,
            }
        );
        // The offset is the jar's place from Stall, and Point uses the same x and z for the milk.
        // Move one and the other two must follow.
        root.Add(
            new MeshView
            {
                Mesh = Glass,
                Material = Material.Fade,
                Tint = new(1, 1, 1, 0.38f),
                Instances =
                [
                    .. Harvest.Places().Select(at => Matrix4x4.CreateTranslation(at + new Vector3(1.65f, 0.1f, 0.3f))),
                ],
                CastsShadow = false,
            }
        );
        // A stall has one jar, so each pack holds a single point.
        var packs = Harvest.Places().Select(stall => new[] { Point(root, stall) }).ToArray();
        int[] empty = [1, 2, 5, 7]; // six cows, of whom two are always somewhere else
        foreach (var (number, stall) in Harvest.Places().Index())
        {
            // The number is the stall's index in Harvest.Places, so a new order there would leave
            // other stalls empty and put cows in the strollers' way. The angle varies between 172
            // and 188 degrees: stall 0 gets 172, stall 3 gets 180 + 5 - 8 = 177.
            if (!empty.Contains(number))
                Animals.Cow(root, stall + new Vector3(-0.55f, 0.1f, 0.25f), 180 + number * 13 % 17 - 8, number);
        }
        // only past empty stalls: there is no room between two cows
        Animals.StrollingCow(root, [new(-7.6f, 0, -6.3f), new(-2, 0, -6.2f), new(6, 0, -6.4f), new(-5, 0, -6.3f)], 1);
        Animals.StrollingCow(root, [new(6.8f, 0, -2.1f), new(3, 0, -2.2f), new(-7, 0, -2), new(1, 0, -2.1f)], 2);
        var crop = root.Add(new CropView { Packs = packs });
        crop.Show(1);
        return crop;
    }

    /// <summary>
    /// The height of 0.32 is the jar's 0.1 plus 0.22, which sets the milk 0.02 above the foot. The
    /// node that shows the milk is also the one passed as Filling, so its scale belongs to the
    /// behaviour.
    /// </summary>
    private static ChangeScaleResourceProgressBehaviour Point(Node root, Vector3 stall)
    {
        var milk = new Node("Milk", root) { LocalPosition = stall + new Vector3(1.65f, 0.32f, 0.3f) };
        milk.Add(
            new MeshView
            {
                Mesh = Milk,
                Material = Material.Toy,
                CastsShadow = false,
            }
        );
        return milk.Add(new ChangeScaleResourceProgressBehaviour { Filling = milk });
    }
}
