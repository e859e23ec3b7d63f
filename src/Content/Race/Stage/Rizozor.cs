/*
 * Builds the player's truck and says where its exchangeable parts go. Shell joins Nose, Cab and
 * Bed into one mesh, made on first use and shared by each Body. Park sets up a standing truck: the
 * body, four plain wheels and an anchor for each kind of part. The rivals borrow WheelsAt and
 * WheelScale, so a change to either moves or resizes their wheels as well.
 */
using System.Numerics;
using Engine;
using Game;
using static Content.Coachwork;

namespace Content;

/// <summary>The player's race truck without its parts, and where they go. Its front is z.</summary>
internal static class Rizozor
{
    /// <summary>
    /// Also the height of the hubs in WheelsAt, which puts the road at y 0.
    /// </summary>
    public const float WheelRadius = 0.6f;

    /// <summary>Wheels are built twice as large as they are worn.</summary>
    public const float WheelScale = 0.5f;

    private const uint Plum = 0x7B4C9E;
    private const uint Brindle = 0xE8A45C;

    /// <summary>
    /// The three anchors are measured from the truck's origin, on the road midway between the
    /// axles, and lie on its centre line.
    /// </summary>
    public static readonly Vector3 FenderAt = new(0, 0.8f, 2.55f);
    public static readonly Vector3 ChargerAt = new(0, 1.78f, 1.72f);
    public static readonly Vector3 TrunkAt = new(0, 1.5f, -1.6f);

    /// <summary>The front pair first, and of each pair the one at -x.</summary>
    public static readonly Vector3[] WheelsAt =
    [
        new(-1.1f, WheelRadius, 1.55f),
        new(1.1f, WheelRadius, 1.55f),
        new(-1.1f, WheelRadius, -1.55f),
        new(1.1f, WheelRadius, -1.55f),
    ];

    /// <summary>
    /// Later puts off the building until Value is first read, so loading the class costs no mesh.
    /// </summary>
    private static readonly Lazy<Mesh> Shell = Later(shapes =>
    {
        Nose(shapes);
        Cab(shapes);
        Bed(shapes);
    });
    private static readonly Lazy<Mesh> OwnWheel = Later(shapes => WheelParts.Plain(shapes, Cream));

    public static Node Body(Node? parent) => Painted("Body", Shell.Value, parent);

    /// <summary>What it rolls on before the first pit stop, at twice its size.</summary>
    public static Node Wheel(Node? parent) => Painted("Wheel", OwnWheel.Value, parent);

    /// <summary>
    /// Builds the standing truck below a node and returns its anchors. A part from <see cref="TruckParts.Models"/> fits
    /// an anchor as it is; each wheel's anchor has the plain wheel as its first child.
    /// </summary>
    public static TransformByType[] Park(Node truck)
    {
        Body(truck);
        // The anchors carry the scale of 0.5, so whatever hangs below one, the plain wheel or a
        // bought one, is built at double size and needs no scaling of its own.
        Node[] wheels =
        [
            .. WheelsAt.Select(at => new Node("Wheels", truck) { LocalPosition = at, LocalScale = new(WheelScale) }),
        ];
        foreach (var anchor in wheels)
            Wheel(anchor);
        // One entry for each kind of part. Wheels alone has four anchors, in the order of
        // WheelsAt; the others have one.
        return
        [
            new(ItemType.Fender, [new Node("Fender", truck) { LocalPosition = FenderAt }]),
            new(ItemType.Charger, [new Node("Charger", truck) { LocalPosition = ChargerAt }]),
            new(ItemType.Wheels, wheels),
            new(ItemType.Trunk, [new Node("Trunk", truck) { LocalPosition = TrunkAt }]),
        ];
    }

    private static void Nose(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.72f, 0), new(1.6f, 0.34f, 5), Steel, 0.08f);
        shapes.Box(new(0, 1.25f, 1.65f), new(1.6f, 0.85f, 1.6f), Plum, 0.22f);
        shapes.Box(new(0, 1.65f, 1.62f), new(1.42f, 0.3f, 1.56f), Cream, 0.14f);
        shapes.Box(new(0, 1.25f, 2.43f), new(0.92f, 0.72f, 0.14f), Chrome, 0.07f);
        foreach (float x in Spaced(-0.3f, 0.3f, 5))
            shapes.Box(new(x, 1.25f, 2.5f), new(0.07f, 0.54f, 0.03f), Steel);
        foreach (int side in Sides)
        {
            // A mudguard in three pieces: a flat top, a front tilted by 38 degrees and a back
            // tilted by -55, which together bend round the wheel.
            shapes.Box(new(side * 1.03f, 1.3f, 1.55f), new(0.66f, 0.2f, 1.1f), Plum, 0.1f);
            shapes.Plank(new(side * 1.03f, 1.16f, 2.2f), new(0.66f, 0.18f, 0.56f), new(38, 0, 0), Plum, 0.09f);
            shapes.Plank(new(side * 1.03f, 1.05f, 0.87f), new(0.66f, 0.18f, 0.75f), new(-55, 0, 0), Plum, 0.09f);
            var lamp = new Vector3(side * 0.88f, 1.6f, 2.05f);
            // The lamp's shell is turned about the axis that points ahead, from a closed back 0.2
            // behind its centre to the rim.
            shapes.Lathe(
                lamp,
                Ahead,
                14,
                (0, -0.2f, Chrome),
                (0.2f, -0.08f, Chrome),
                (0.28f, 0.2f, Chrome),
                (0.22f, 0.22f, White)
            );
            // The glowing lens starts at the rim's inner radius of 0.22, a hair behind its edge,
            // and bulges out to 0.32, so no gap shows between the two.
            shapes.Glowing(() =>
                shapes.Lathe(lamp, Ahead, 14, (0.22f, 0.21f, 0xFFD776), (0.14f, 0.29f, 0xFFEFB0), (0, 0.32f, 0xFFFBE6))
            );
        }
    }

    private static void Cab(MeshBuilder shapes)
    {
        shapes.Box(new(0, 1.32f, 0.2f), new(2.1f, 1.05f, 1.6f), Plum, 0.16f);
        // The belt is 0.04 larger than the body both ways, so it shows as a band all the way
        // round.
        shapes.Box(new(0, 1.8f, 0.2f), new(2.14f, 0.12f, 1.64f), Cream, 0.06f);
        shapes.Box(new(0, 2.15f, 0.16f), new(1.84f, 0.76f, 1.34f), Glass, 0.14f);
        shapes.Box(new(0, 2.6f, 0.16f), new(2.04f, 0.26f, 1.56f), Cream, 0.13f);
        shapes.Box(new(0, 2.15f, 0.84f), new(0.08f, 0.7f, 0.06f), Cream);
        // Two gleams on one half of the windscreen and one on the other, at z 0.835, just in front
        // of the glass, which ends at 0.83.
        foreach (float x in new[] { -0.6f, -0.42f, 0.35f })
            shapes.Plank(new(x, 2.15f, 0.835f), new(0.08f, 0.42f, 0.02f), new(0, 0, 24), 0xD6F0FA);
        foreach (int side in Sides)
        {
            shapes.Box(new(side * 0.24f, 2.735f, 0.16f), new(0.24f, 0.02f, 1.32f), Plum);
            shapes.Box(new(side * 0.9f, 2.15f, 0.78f), new(0.15f, 0.76f, 0.15f), Cream, 0.05f);
            shapes.Box(new(side * 0.9f, 2.15f, -0.4f), new(0.15f, 0.76f, 0.3f), Cream, 0.05f);
            shapes.Box(new(side * 1.12f, 0.74f, 0), new(0.44f, 0.1f, 1.4f), Iron, 0.04f);
            // Stripes on the doors, shrinking towards the front: 0.7, 0.6 and 0.5 high. They are
            // centred just outside the body's side at 1.05, so about 0.02 of each shows.
            foreach (var (i, z) in Spaced(-0.2f, 0.44f, 3).Index())
                shapes.Plank(
                    new(side * 1.055f, 1.3f, z),
                    new(0.03f, 0.7f - 0.1f * i, 0.17f - 0.03f * i),
                    new(20, 0, 0),
                    Brindle
                );
        }
        shapes.Tube(new(1, 1.95f, 0.8f), new(1.36f, 2.15f, 0.85f), 0.035f, Chrome); // the one mirror
        shapes.Puck(new(1.38f, 2.24f, 0.85f), Ahead, 0.19f, 0.08f, Cream);
        shapes.Bent(0.1f, Chrome, new(-1.12f, 0.9f, -0.66f), new(-1.12f, 2.75f, -0.66f), new(-1.12f, 2.95f, -0.88f));
    }

    private static void Bed(MeshBuilder shapes)
    {
        shapes.Box(new(0, 1.15f, -1.6f), new(1.7f, 0.55f, 1.9f), Plum, 0.1f);
        // Five boards 0.4 apart and 0.37 wide, which leaves a gap of 0.03 between neighbours.
        foreach (float x in Spaced(-0.8f, 0.8f, 5))
            shapes.Box(new(x, 1.44f, -1.6f), new(0.37f, 0.12f, 1.9f), Wood);
        foreach (int side in Sides)
        {
            // The rear mudguards lie over the wheels at x 1.1, with a flap hanging behind each and
            // a tail light on its end.
            shapes.Box(new(side * 1.1f, 1.42f, -1.6f), new(0.5f, 0.3f, 2), Plum, 0.12f);
            shapes.Box(new(side * 1.14f, 1.6f, -1.6f), new(0.2f, 0.12f, 2), Cream, 0.06f);
            shapes.Box(new(side * 1.1f, 0.9f, -2.4f), new(0.5f, 0.8f, 0.06f), Rubber);
            shapes.Knob(new(side * 1.1f, 1.42f, -2.6f), 0.11f, Red);
        }
    }
}
