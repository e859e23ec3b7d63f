/*
 * Models the loot boxes out of simple shapes. Each method builds one box: a body standing on the
 * origin, and its moving parts as BoxLid, whose meshes have the hinge as their origin so that
 * BoxActor can turn and shift them by a share. The small methods at the end, from Hollow to Heart,
 * are the shared pieces. Many of them set the builder's frame with At, which holds for the shapes
 * after it until it is set again, so the order of calls matters.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>A part of a box that moves when it opens: built round its hinge, turned and shifted so far.</summary>
internal sealed record BoxLid(Mesh Mesh, Vector3 Hinge, Vector3 Turn, Vector3 Shift = default);

/// <summary>A box that stands on its origin with its front to z. Light comes out at the height of its mouth.</summary>
internal sealed record BoxModel(string Name, Mesh Body, float Mouth, params BoxLid[] Lids);

/// <summary>The eight boxes, after their icons.</summary>
internal static class BoxModels
{
    private const uint Gold = 0xFFC83C;
    private const uint Steel = 0xD5E0EC;
    private const uint Dark = 0x544B6C;
    private const uint Cream = 0xFFF3DA;
    private const uint Wood = 0xE2A965;
    private const uint DarkWood = 0xB5773C;
    private const uint Leather = 0x96603D;
    private const uint Red = 0xEE5F50;
    private const uint Violet = 0xA274EA;
    private const uint Plum = 0x66528C;
    private const uint Mint = 0x66CCAC;
    private const uint Blue = 0x56A4EC;
    private const uint Orange = 0xF7923F;
    /// <summary>
    /// How thick the walls of a box are. Hollow also fits its bright floor by it, and Rim adds to
    /// it to cover the wall's edge.
    /// </summary>
    private const float Wall = 0.14f;

    /// <summary>
    /// Degrees about x. Lids are built forward from the hinge at their rear edge, so this swings
    /// the front up and over, 22 degrees past upright.
    /// </summary>
    private static readonly Vector3 Back = new(-112, 0, 0);
    /// <summary>
    /// Tips the y axis forward to z, so that something turned round y, such as a disc, looks out of
    /// the front.
    /// </summary>
    private static readonly Vector3 Facing = new(90, 0, 0);

    /// <summary>
    /// Has to stay below Back and Facing. Static members are initialised in written order, and the
    /// methods called here read both; above them they would still be zero, and the lids would not
    /// turn.
    /// </summary>
    public static IReadOnlyList<BoxModel> All { get; } =
    [Carton(), Chest(), Suitcase(), Toolbox(), Crate(), Bucket(), Drawers(), Safe()];

    private static BoxModel Carton()
    {
        var body = MeshBuilder.Build(shapes =>
        {
            Hollow(shapes, new(2.3f, 1.75f, 2), Wood, 0.04f);
            shapes.Box(new(0, 1.56f, 1), new(0.5f, 0.38f, 0.03f), Cream);
            shapes.Box(new(1.15f, 0.55f, 0.2f), new(0.03f, 0.5f, 0.8f), Cream);
            shapes.Box(new(1.15f, 1.3f, 0), new(0.04f, 0.16f, 0.7f), Leather, 0.02f);
            Heart(shapes, new(0, 0.8f, 1), 0.46f);
        });
        // The mouth is as high as the body, 1.75, and the flaps are hinged there too. The name is
        // the trigger that BoxActor.Make listens for, so it is more than a label.
        return new("FreeLootbox", body, 1.75f, Flap(1), Flap(-1));

        static BoxLid Flap(float side) =>
            new(
                MeshBuilder.Build(shapes =>
                {
                    // Built from the hinge inward: the right flap reaches from 1.15 to 0.01, so
                    // the two almost meet in the middle. The turn of 140 degrees has the opposite
                    // sign to the side, which lifts each flap outward.
                    Slab(shapes, new(-side * 0.57f, 0.03f, 0), new(1.14f, 0.06f, 2), Wood, Cream, 0.02f);
                    shapes.Box(new(-side * 1.02f, 0.06f, 0), new(0.25f, 0.02f, 2.03f), Cream);
                }),
                new(side * 1.15f, 1.75f, 0),
                new(0, 0, -side * 140)
            );
    }

    private static BoxModel Chest()
    {
        var body = MeshBuilder.Build(shapes =>
        {
            Hollow(shapes, new(2.7f, 1.25f, 1.8f), Violet, 0.06f);
            // A rim 0.1 larger than the body stands out by 0.05 all round, enough to keep the two
            // faces apart.
            Rim(shapes, new(2.8f, 0.2f, 1.9f), 1.16f, Gold);
            Rim(shapes, new(2.8f, 0.2f, 1.9f), 0.1f, Gold);
            // These straps cover x from 0.74 to 1.06 on either side, the same stretch as the gold
            // bands on the lid, so a strap seems to run over the whole chest.
            foreach (float x in new[] { -0.9f, 0.9f })
            {
                shapes.Box(new(x, 0.62f, 0.9f), new(0.32f, 1.2f, 0.12f), Gold, 0.04f);
                shapes.Ball(new(x, 0.62f, 0.96f), 0.08f, 0.08f, Gold, Cream);
            }
            shapes.Box(new(0, 0.92f, 0.96f), new(0.66f, 0.76f, 0.2f), Gold, 0.1f);
            shapes.Ball(new(0, 0.98f, 1.02f), 0.11f, 0.11f, 0x6A4018, 0x6A4018);
            shapes.Box(new(0, 0.82f, 1.06f), new(0.09f, 0.26f, 0.05f), 0x6A4018);
        });
        var lid = MeshBuilder.Build(shapes =>
        {
            Vault(shapes, 0.9f, -1.35f, 1.35f, Violet);
            // The radius of 0.96 against 0.9 lets the bands stand out from the barrel.
            Vault(shapes, 0.96f, -1.06f, -0.74f, Gold);
            Vault(shapes, 0.96f, 0.74f, 1.06f, Gold);
            Slab(shapes, new(0, 0.05f, 0.9f), new(2.8f, 0.14f, 1.9f), Gold, 0xD9699A, 0.05f);
        });
        return new("PremiumLootbox", body, 1.25f, new BoxLid(lid, new(0, 1.27f, -0.9f), Back));
    }

    private static BoxModel Suitcase()
    {
        var body = MeshBuilder.Build(shapes =>
        {
            Hollow(shapes, new(2.9f, 1.35f, 1.4f), Mint, 0.07f);
            Rim(shapes, new(2.96f, 0.1f, 1.46f), 1.31f, Cream);
            foreach (float side in new[] { -1, 1 })
            {
                // The straps sit at 0.92 and are 0.32 wide on body and lid alike. Move them in
                // both places, or they break at the seam.
                shapes.Box(new(side * 0.92f, 0.66f, 0.7f), new(0.32f, 1.32f, 0.1f), Leather, 0.03f);
                shapes.Box(new(side * 0.92f, 1.05f, 0.76f), new(0.42f, 0.3f, 0.08f), Gold, 0.04f);
                shapes.Box(new(side * 1.32f, 0.16f, 0.57f), new(0.36f, 0.34f, 0.36f), Leather, 0.1f);
            }
            Star(shapes, new(0, 0.68f, 0.7f), 0.48f, 0.23f, 5, Gold);
        });
        var lid = MeshBuilder.Build(shapes =>
        {
            Slab(shapes, new(0, 0.24f, 0.7f), new(2.9f, 0.48f, 1.4f), Mint, Cream, 0.2f);
            // Slightly higher and deeper than the lid, so the strap wraps round it on top, front
            // and back.
            shapes.Box(new(-0.92f, 0.25f, 0.7f), new(0.32f, 0.54f, 1.5f), Leather, 0.15f);
            shapes.Box(new(0.92f, 0.25f, 0.7f), new(0.32f, 0.54f, 1.5f), Leather, 0.15f);
            Handle(shapes, new(0, 0.45f, 0.7f), 0.5f, 0.5f, Leather);
        });
        return new("SalesLootbox", body, 1.35f, new BoxLid(lid, new(0, 1.35f, -0.7f), Back));
    }

    private static BoxModel Toolbox()
    {
        var body = MeshBuilder.Build(shapes =>
        {
            Hollow(shapes, new(2.7f, 1.1f, 1.45f), Red, 0.05f);
            Rim(shapes, new(2.76f, 0.14f, 1.51f), 0.07f, Dark);
            shapes.Box(new(0, 0.9f, 0.76f), new(0.56f, 0.46f, 0.14f), Steel, 0.06f);
            shapes.Box(new(0, 0.45f, 0.73f), new(2.2f, 0.08f, 0.05f), 0xC9473F, 0.02f);
        });
        var lid = MeshBuilder.Build(shapes =>
        {
            Slab(shapes, new(0, 0.08f, 0.73f), new(2.84f, 0.16f, 1.58f), Red, Dark, 0.05f);
            shapes.Prism([new(-1.38f, 0.15f), new(-1.1f, 0.6f), new(1.1f, 0.6f), new(1.38f, 0.15f)], 0.04f, 1.42f, Red);
            // The foot at 0.58 is sunk 0.02 into the top of the prism at 0.6, so that no gap shows
            // beneath the handle.
            Handle(shapes, new(0, 0.58f, 0.73f), 0.65f, 0.55f, Steel);
        });
        return new("WinSmall", body, 1.1f, new BoxLid(lid, new(0, 1.1f, -0.73f), Back));
    }

    private static BoxModel Crate()
    {
        var body = MeshBuilder.Build(shapes =>
        {
            Hollow(shapes, new(2.3f, 1.8f, 2), DarkWood, 0.02f);
            Rim(shapes, new(2.44f, 0.28f, 2.14f), 0.14f, Wood);
            Rim(shapes, new(2.44f, 0.28f, 2.14f), 1.67f, Wood);
            foreach (float x in new[] { -1.08f, 1.08f })
            {
                shapes.Box(new(x, 0.9f, 0.93f), new(0.3f, 1.8f, 0.3f), Wood, 0.04f);
                shapes.Box(new(x, 0.9f, -0.93f), new(0.3f, 1.8f, 0.3f), Wood, 0.04f);
                // One slanting beam on each side wall, and below one more across the front. Each
                // runs between the two rims, which hide its ends.
                shapes.Beam(new(x, 0.25f, -0.85f), new(x, 1.55f, 0.85f), 0.24f, Wood);
            }
            shapes.Beam(new(1, 0.25f, 0.93f), new(-1, 1.55f, 0.93f), 0.24f, Wood);
            // The two ribbons lean apart, 16 degrees each way. Their frame stays set afterwards,
            // but Star sets its own and then clears it.
            foreach (float side in new[] { -1, 1 })
                shapes
                    .At(new(side * 0.22f, 0.72f, 1.1f), new(0, 0, side * 16))
                    .Box(default, new(0.3f, 0.9f, 0.05f), Blue);
            // Ten points with an inner radius near the outer one make a rosette. It lies in front
            // of the ribbons, and the disc that follows starts at 1.18, inside its depth, so the
            // layers leave no gap.
            Star(shapes, new(0, 1.2f, 1.1f), 0.58f, 0.46f, 10, Gold);
            shapes
                .At(new(0, 1.2f, 1.18f), Facing)
                .Turned(16, (0.32f, 0, Cream), (0.3f, 0.08f, Cream), (0, 0.1f, Cream));
        });
        var lid = MeshBuilder.Build(shapes =>
        {
            // Five planks, 0.49 apart and 0.47 wide, leave slits of 0.02. Together they measure
            // 2.43, to match the rim of 2.44.
            for (int plank = -2; plank <= 2; plank++)
                Slab(shapes, new(plank * 0.49f, 0.08f, 1.05f), new(0.47f, 0.16f, 2.16f), Wood, DarkWood, 0.04f);
        });
        return new("WinBig", body, 1.8f, new BoxLid(lid, new(0, 1.81f, -1.05f), Back));
    }

    private static BoxModel Bucket()
    {
        var body = MeshBuilder.Build(shapes =>
        {
            shapes.Turned(28, (0.92f, 0, Steel), (0.95f, 0.14f, Steel), (0.9f, 0.15f, 0x3F82D0), (1.18f, 1.7f, Blue));
            // The profile goes up the outside, over the lip and down the inside to 1.4, which
            // gives the bucket an inner wall.
            shapes.Turned(
                28,
                (1.18f, 1.68f, Steel),
                (1.28f, 1.76f, Steel),
                (1.2f, 1.86f, Steel),
                (1.08f, 1.8f, Steel),
                (1, 1.4f, Blue)
            );
            // The inner wall is about 1.01 wide at this height, so the disc's 1.05 reaches into it
            // and closes the bucket.
            shapes.Disc(new(0, 1.45f, 0), 1.05f, 0xFFFFFF, Gold, 20);
            // The wall widens from 0.9 to 1.18 over a height of 1.55, which is a slope of about 10
            // degrees; the first angle lays the tool flat against it. The forked ends below are
            // placed in this frame, along the shaft.
            shapes.At(new(0, 0.9f, 1.05f), new(10, 0, 35)).Box(default, new(0.17f, 0.8f, 0.1f), Steel, 0.04f);
            foreach (float end in new[] { -0.36f, 0.36f })
            {
                shapes.Box(new(0, end, 0), new(0.44f, 0.16f, 0.12f), Steel, 0.05f);
                shapes.Box(new(-0.16f, end * 1.35f, 0), new(0.13f, 0.3f, 0.12f), Steel, 0.05f);
                shapes.Box(new(0.16f, end * 1.35f, 0), new(0.13f, 0.3f, 0.12f), Steel, 0.05f);
            }
        });
        var lid = MeshBuilder.Build(shapes =>
        {
            // The centre is 1.15 in front of the hinge, which itself lies 1.15 behind the middle,
            // so the closed lid sits centred. The profile starts under the lid, goes out to the
            // edge and returns over the top, so both sides are covered. The knob below uses the
            // same frame.
            shapes
                .At(new(0, 0, 1.15f))
                .Turned(
                    28,
                    (0, 0.08f, Blue),
                    (0.9f, 0.05f, 0x3F82D0),
                    (0.92f, -0.06f, Steel),
                    (1.04f, -0.06f, Steel),
                    (1.06f, 0, Steel),
                    (1.2f, 0, Steel),
                    (1.15f, 0.1f, Steel),
                    (0.5f, 0.24f, Steel),
                    (0, 0.26f, Steel)
                );
            shapes.Ball(new(0, 0.36f, 0), 0.2f, 0.16f, Blue, Blue, 12, 6);
        });
        var bail = MeshBuilder.Build(shapes =>
        {
            // Twelve straight beams make half a ring. Each is drawn 0.05 of a step too long at
            // both ends, so that the joints overlap instead of opening on the outside.
            for (int piece = 0; piece < 12; piece++)
                shapes.Beam(Round(piece - 0.05f), Round(piece + 1.05f), 0.1f, Steel);

            static Vector3 Round(float piece) =>
                1.32f * new Vector3(MathF.Cos(piece * MathF.PI / 12), MathF.Sin(piece * MathF.PI / 12), 0);
        });
        // Lid and bail open by the same share but about different hinges, the bail at 1.55 below
        // the lip.
        return new(
            "ShopSmall",
            body,
            1.85f,
            new BoxLid(lid, new(0, 1.86f, -1.15f), Back),
            new BoxLid(bail, new(0, 1.55f, 0), new(-150, 0, 0))
        );
    }

    private static BoxModel Drawers()
    {
        var body = MeshBuilder.Build(shapes =>
        {
            // Group lifts the whole cabinet by 0.36 to make room for the feet, which puts its top
            // at 2.21, the height of the hinge below.
            shapes.Group(new(0, 0.36f, 0), 0, 1, cabinet => Hollow(cabinet, new(2.2f, 1.85f, 1.6f), Orange, 0.05f));
            foreach (float x in new[] { -0.8f, 0.8f })
            {
                shapes.Ball(new(x, 0.22f, 0.55f), 0.23f, 0.23f, Dark, Dark, 12, 8);
                shapes.Ball(new(x, 0.22f, -0.55f), 0.23f, 0.23f, Dark, Dark, 12, 8);
            }
        });
        var top = MeshBuilder.Build(shapes =>
            Slab(shapes, new(0, 0.11f, 0.85f), new(2.5f, 0.22f, 1.85f), Dark, Orange, 0.09f)
        );
        var drawer = MeshBuilder.Build(shapes =>
        {
            shapes.Box(new(0, 0, -0.35f), new(1.7f, 0.36f, 0.7f), Gold);
            shapes.Box(default, new(1.84f, 0.46f, 0.14f), Cream, 0.06f);
            shapes.Box(new(0, 0, 0.1f), new(0.64f, 0.12f, 0.12f), 0x8794A8, 0.05f);
        });
        // The lower a drawer, the further it comes out, so they form steps and none hides the one
        // beneath. They are 0.56 apart with fronts 0.46 high.
        return new(
            "ShopBig",
            body,
            2.2f,
            new BoxLid(top, new(0, 2.21f, -0.85f), Back),
            Drawer(0.72f, 0.6f),
            Drawer(1.28f, 0.4f),
            Drawer(1.84f, 0.2f)
        );

        // No turn, only a shift towards the front. All three share one mesh. Its box reaches 0.7
        // back, so even the longest way of 0.6 leaves the rear end at 0.72, still behind the front
        // wall at 0.8.
        BoxLid Drawer(float height, float way) => new(drawer, new(0, height, 0.82f), default, new(0, 0, way));
    }

    private static BoxModel Safe()
    {
        var body = MeshBuilder.Build(shapes =>
        {
            // Raised by 0.2 to stand on its feet, so the top is at 2.05, which is used again below
            // as mouth and hinge.
            shapes.Group(new(0, 0.2f, 0), 0, 1, safe => Hollow(safe, new(2.3f, 1.85f, 1.8f), Plum, 0.07f));
            shapes.Box(new(0, 1.1f, 0.9f), new(1.85f, 1.5f, 0.14f), Violet, 0.07f);
            foreach (float x in new[] { -0.85f, 0.85f })
            {
                shapes.Box(new(x, 0.13f, 0.6f), new(0.44f, 0.26f, 0.44f), Gold, 0.08f);
                shapes.Box(new(x, 0.13f, -0.6f), new(0.44f, 0.26f, 0.44f), Gold, 0.08f);
            }
        });
        var wheel = MeshBuilder.Build(shapes =>
        {
            shapes.Box(default, new(1.24f, 0.13f, 0.13f), Gold, 0.06f);
            shapes.Box(default, new(0.13f, 1.24f, 0.13f), Gold, 0.06f);
            // Begins and ends at -0.08 without a back, which is never seen: with its hinge at 1.05
            // the ring touches the door, whose front is at 0.97.
            shapes
                .At(default, Facing)
                .Turned(
                    20,
                    (0.47f, -0.08f, Gold),
                    (0.47f, 0.06f, Gold),
                    (0.4f, 0.11f, Cream),
                    (0.32f, 0.06f, Gold),
                    (0.32f, -0.08f, Gold)
                );
            shapes.Ball(default, 0.15f, 0.15f, Gold, Cream, 10, 6);
        });
        var lid = MeshBuilder.Build(shapes =>
        {
            Slab(shapes, new(0, 0.13f, 0.9f), new(2.4f, 0.26f, 1.9f), Plum, Gold, 0.11f);
            shapes
                .At(new(0, 0.26f, 0.9f))
                .Turned(10, (0.5f, 0, Gold), (0.56f, 0.24f, Gold), (0.46f, 0.24f, Gold), (0, 0.34f, Red));
            // Five points, 72 degrees apart, each with a fresh frame about the middle of the lid.
            // The prism lies 0.44 to 0.54 out, against the ring, and carries its pearl at the tip.
            for (int point = 0; point < 5; point++)
            {
                shapes.At(new(0, 0.26f, 0.9f), new(0, 72 * point, 0));
                shapes.Prism([new(-0.3f, 0.2f), new(0, 0.66f), new(0.3f, 0.2f)], 0.44f, 0.54f, Gold);
                shapes.Ball(new(0, 0.68f, 0.49f), 0.08f, 0.08f, Cream, Cream);
            }
        });
        // The wheel counts as a lid too: it turns 135 degrees about z where it is, while the real
        // lid swings back.
        return new(
            "ShopEpic",
            body,
            2.05f,
            new BoxLid(lid, new(0, 2.05f, -0.9f), Back),
            new BoxLid(wheel, new(0, 1.1f, 1.05f), new(0, 0, 135))
        );
    }

    /// <summary>Four walls round something bright.</summary>
    private static void Hollow(MeshBuilder shapes, Vector3 size, uint colour, float round)
    {
        // Walls wants the height of the middle, so half of the size puts the foot of the box at 0.
        Walls(shapes, size, size.Y / 2, Wall, colour, round);
        // The floor lies only 0.32 below the edge, so the open box looks full of light. It is a
        // whole Wall smaller than the outside and so reaches half a wall in on each side: 2.56 in
        // the chest, where the gap measures 2.42.
        shapes.Box(new(0, size.Y - 0.32f, 0), new(size.X - Wall, 0.1f, size.Z - Wall), 0xFFF2B0);
    }

    /// <summary>
    /// Thicker than the wall by 0.08. In the chest the rim stands out 0.05 and reaches in 0.03
    /// further than the wall, so it covers the edge from both sides.
    /// </summary>
    private static void Rim(MeshBuilder shapes, Vector3 size, float height, uint colour) =>
        Walls(shapes, size, height, Wall + 0.08f, colour, 0.04f);

    private static void Walls(MeshBuilder shapes, Vector3 size, float height, float thickness, uint colour, float round)
    {
        // The size is measured outside: for 2.7 and 0.14 the middle of a wall is at 1.28 and its
        // face at 1.35. Both pairs run the full length and overlap in the corners.
        foreach (float side in new[] { -1, 1 })
        {
            shapes.Box(new(side * (size.X - thickness) / 2, height, 0), size with { X = thickness }, colour, round);
            shapes.Box(new(0, height, side * (size.Z - thickness) / 2), size with { Z = thickness }, colour, round);
        }
    }

    /// <summary>A lid is seen from below, where the builder leaves shapes open; so it gets a lining.</summary>
    private static void Slab(MeshBuilder shapes, Vector3 middle, Vector3 size, uint colour, uint lining, float round)
    {
        // Turned upside down, so the lining's closed side faces down and its open one is hidden in
        // the slab. It sticks out by 0.01 below and is smaller by the rounding, so it does not
        // show at the edges.
        shapes.At(middle, new(180, 0, 0));
        shapes.Box(new(0, size.Y / 2 - 0.02f, 0), new(size.X - round, 0.06f, size.Z - round), lining);
        // Back to the plain frame for the slab itself, and it is left so: a frame the caller has
        // set is lost after this call.
        shapes.At(default).Box(middle, size, colour, round);
    }

    /// <summary>Half a barrel along x, whose rear edge is the hinge.</summary>
    private static void Vault(MeshBuilder shapes, float radius, float from, float to, uint colour)
    {
        const int Staves = 14;
        // Fifteen points from 0 to 180 degrees, pressed to 0.9 of their height.
        var outline = Enumerable
            .Range(0, Staves + 1)
            .Select(i => new Vector2(
                radius * MathF.Cos(i * MathF.PI / Staves),
                0.9f * radius * MathF.Sin(i * MathF.PI / Staves)
            ));
        // A prism runs along z, and the quarter turn about y lays it along x, so from and to are x
        // values. At 0.9 forward, a barrel of radius 0.9 has its rear edge right on the hinge.
        shapes.At(new(0, 0.1f, 0.9f), new(0, 90, 0)).Prism([.. outline], from, to, colour);
        shapes.At(default);
    }

    private static void Handle(MeshBuilder shapes, Vector3 foot, float halfWidth, float height, uint colour)
    {
        // The foot is the point midway between the posts, and the height goes to the middle of the
        // bar. The bar is 0.2 longer than the distance of the posts, so it covers both.
        shapes.Box(foot + new Vector3(-halfWidth, height / 2, 0), new(0.18f, height, 0.2f), colour, 0.08f);
        shapes.Box(foot + new Vector3(halfWidth, height / 2, 0), new(0.18f, height, 0.2f), colour, 0.08f);
        shapes.Box(foot + new Vector3(0, height, 0), new(2 * halfWidth + 0.2f, 0.22f, 0.24f), colour, 0.1f);
    }

    private static void Star(MeshBuilder shapes, Vector3 at, float outer, float inner, int points, uint colour)
    {
        // Half the angle between two points, 36 degrees for five. Each point is a kite from the
        // centre over two inner corners to its tip, and neighbours share an inner corner, so the
        // kites close up. A kite stays convex, which a whole star is not.
        var (sin, cos) = MathF.SinCos(MathF.PI / points);
        for (int point = 0; point < points; point++)
        {
            shapes.At(at, new(0, 0, 360f * point / points));
            shapes.Prism(
                [default, new(inner * sin, inner * cos), new(0, outer), new(-inner * sin, inner * cos)],
                0,
                0.1f,
                colour
            );
        }
        shapes.At(default);
    }

    /// <summary>Two halves, since prisms are convex.</summary>
    public static void Heart(MeshBuilder shapes, Vector3 at, float size)
    {
        // The right half, with x from 0 up. Its first and last corners lie on x 0, where the
        // mirrored half meets it, and the last one, at 0.5, makes the notch.
        Vector2[] half =
        [
            new(0, -1),
            new(0.8f, -0.15f),
            new(1, 0.25f),
            new(0.95f, 0.6f),
            new(0.72f, 0.85f),
            new(0.42f, 0.9f),
            new(0.15f, 0.76f),
            new(0, 0.5f),
        ];
        // The size scales the depth as well: at 0.46 the heart is about 0.07 thick.
        shapes.At(at, default, size);
        shapes.Prism(half, 0, 0.16f, Red);
        shapes.Prism([.. half.Select(point => point with { X = -point.X })], 0, 0.16f, Red);
        shapes.At(default);
    }
}
