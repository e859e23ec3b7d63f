/*
 * Draws the loads that can stand on the bed, each in a method that adds simple solids to the
 * MeshBuilder it is handed. All only refers to these methods, as a list of four, a list of three
 * and two single ones, so nothing is drawn until one is called with a builder. The four of the
 * first list also call Strapped, which ties them down. The bed lies at y = 0 and fronts face
 * positive z. Details stand a few hundredths out of the body behind them, so whoever resizes a
 * body must move what lies on it.
 */
using System.Numerics;
using static Content.Coachwork;

namespace Content;

/// <summary>What stands on the truck's bed. It is seen over the cab, so its tell-tale features are high up.</summary>
internal static class TrunkParts
{
    public static readonly PartSet All = new(
        [HenCoop, Bathtub, Wardrobe, FruitCrates],
        [ToolChest, SteelBox, MailBox],
        BankSafe,
        ForgedHull,
        new(0.6f, 1.6f, 0.6f),
        1.4f
    );

    /// <summary>
    /// Lays two bands, at y and y + 0.1, and puts the tie midway between them on the front. The
    /// 0.06 added to width and depth makes the bands stand out 0.03 on each side, so callers pass
    /// the outer size of the load at that height; with less, the bands sink into it.
    /// </summary>
    private static void Strapped(MeshBuilder shapes, float y, float width, float depth)
    {
        foreach (float up in new[] { 0, 0.1f })
            shapes.Box(new(0, y + up, 0), new(width + 0.06f, 0.05f, depth + 0.06f), Twine);
        shapes.Tied(new(width / 4, y + 0.05f, depth / 2), Across, 0.07f);
    }

    private static void HenCoop(MeshBuilder shapes)
    {
        shapes.Prism(
            [new(-0.8f, 0), new(0.8f, 0), new(0.8f, 1.1f), new(0, 1.7f), new(-0.8f, 1.1f)],
            -0.7f,
            0.7f,
            0xE8C27A
        );
        foreach (int side in Sides)
        {
            // The gable falls 0.6 over a run of 0.8, which is about 37 degrees, so each plank lies
            // along its slope, and side mirrors the tilt. The slope is 1 long and the walls are
            // 1.4 deep, so planks of 1.3 by 1.7 leave eaves all round.
            shapes.Plank(new(side * 0.5f, 1.4f, 0), new(1.3f, 0.1f, 1.7f), new(0, 0, side * -37), 0xC9614E, 0.03f);
            foreach (float z in Spaced(-0.45f, 0.45f, 4))
                shapes.Box(new(side * 0.8f, 0.72f, z), new(0.03f, 0.5f, 0.18f), DarkWood);
        }
        shapes.Puck(new(0, 0.92f, 0.7f), Ahead, 0.34f, 0.04f, 0x5A3A30);
        shapes.Knob(new(0, 0.8f, 0.72f), 0.17f, Cream);
        Strapped(shapes, 0.25f, 1.6f, 1.4f);
        // The body's lowest point is 2.02 - 0.34 = 1.68, just under the ridge at 1.7, so it sits
        // on the roof. Head, tail, beak and comb are placed by absolute height and must move along
        // with it.
        shapes.Knob(new(0, 2.02f, 0.2f), 0.34f, White); // its tenant
        shapes.Knob(new(0, 2.38f, 0.44f), 0.19f, White);
        shapes.Tube(new(0, 2.05f, 0), new(0, 2.4f, -0.3f), 0.2f, White, 0.04f);
        shapes.Tube(new(0, 2.37f, 0.58f), new(0, 2.33f, 0.8f), 0.08f, Yellow, 0.005f);
        shapes.Box(new(0, 2.6f, 0.44f), new(0.07f, 0.18f, 0.26f), Red, 0.03f);
    }

    private static void Bathtub(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.65f, 0), new(2, 0.9f, 1.25f), 0xE6EEF2, 0.4f);
        shapes.Box(new(0, 1.05f, 0), new(2.25f, 0.16f, 1.45f), White, 0.08f);
        shapes.Box(new(0, 1.1f, 0), new(1.9f, 0.1f, 1.12f), 0x6CC8E6, 0.05f);
        // The half step turns the four directions onto the diagonals, where x and z are both about
        // 0.71. A foot thus stands near x 0.81, z 0.49 and leans inwards to 0.67, 0.39, ending
        // inside the tub, whose underside is at 0.2.
        foreach (var way in Around(Upward, 4, 0.5f))
            shapes.Tube(
                way * new Vector3(1.15f, 0, 0.7f),
                way * new Vector3(0.95f, 0, 0.55f) + Upward * 0.4f,
                0.09f,
                0xD9B25E,
                0.15f
            );
        shapes.Bent(0.06f, Chrome, new(-0.98f, 1, 0), new(-0.98f, 2.1f, 0), new(-0.75f, 2.3f, 0), new(-0.5f, 2.2f, 0));
        // Starts close to the pipe's last point and widens from 0.07 to 0.27, which makes the
        // shower head.
        shapes.Tube(new(-0.52f, 2.22f, 0), new(-0.38f, 2, 0), 0.07f, Chrome, 0.27f);
        foreach (int side in Sides)
            shapes.Knob(new(-0.98f, 1.25f, side * 0.3f), 0.14f, side < 0 ? Blue : Red);
        // The size follows way.X, so the lumps of foam differ by up to 0.04 either way from 0.2.
        foreach (var way in Around(Upward, 4))
            shapes.Knob(way * 0.22f + new Vector3(-0.35f, 1.2f, -0.1f), 0.2f + 0.04f * way.X, White);
        shapes.Knob(new(0.45f, 1.28f, 0.1f), 0.27f, Yellow);
        shapes.Knob(new(0.5f, 1.6f, 0.24f), 0.18f, Yellow);
        shapes.Tube(new(0.52f, 1.58f, 0.36f), new(0.56f, 1.56f, 0.56f), 0.08f, 0xF07A2C, 0.04f);
        Strapped(shapes, 0.6f, 1.9f, 1.2f);
    }

    private static void Wardrobe(MeshBuilder shapes)
    {
        shapes.Box(new(0, 1.05f, 0), new(1.6f, 2.1f, 1), DarkWood, 0.04f);
        shapes.Box(new(0, 2.15f, 0), new(1.85f, 0.16f, 1.2f), Wood, 0.05f);
        shapes.Puck(new(0, 2.15f, 0.5f), Ahead, 0.36f, 0.12f, Wood);
        foreach (int side in Sides)
        {
            // Each door spans 0.04 to 0.74 from the middle, which leaves a dark gap of 0.08
            // between the two. Door, panel and knob step forwards in z, so that none is buried in
            // the one behind it.
            shapes.Box(new(side * 0.39f, 1.15f, 0.51f), new(0.7f, 1.65f, 0.06f), Wood, 0.02f);
            shapes.Box(new(side * 0.43f, 1.4f, 0.55f), new(0.4f, 0.85f, 0.02f), side < 0 ? 0xBFE4F2 : DarkWood);
            shapes.Knob(new(side * 0.11f, 1.15f, 0.58f), 0.07f, Yellow);
        }
        shapes.Plank(new(0.85f, 1.45f, 0.45f), new(0.24f, 0.75f, 0.1f), new(0, 0, 28), Red, 0.04f); // a sleeve is caught in the door
        // The depth is 1.1 although the body is 1 deep, because the doors reach z = 0.54. The
        // bands come out at 0.58; a depth of 1 would put them at 0.53, inside the doors.
        Strapped(shapes, 0.6f, 1.6f, 1.1f);
    }

    private static void FruitCrates(MeshBuilder shapes)
    {
        Crate(new(-0.48f, 0, 0), 0, 0xF29A2E);
        Crate(new(0.48f, 0, 0.1f), 0, 0x9CCB4A);
        // The fruit below reaches up to 0.8 + 0.195 = 0.995, so a crate standing at 0.85 settles
        // into it instead of floating above.
        Crate(new(-0.1f, 0.85f, -0.25f), 80, Red);
        // The lower crates reach from -0.48 - 0.45 to 0.48 + 0.45, hence the width of 1.86.
        Strapped(shapes, 0.3f, 1.86f, 1.5f);

        // Builds one crate round its own origin and lets Group place and turn it, so the numbers
        // inside don't depend on where it stands.
        void Crate(Vector3 at, float turn, uint fruit) =>
            shapes.Group(
                at,
                turn,
                1,
                crate =>
                {
                    crate.Box(new(0, 0.33f, 0), new(0.82f, 0.66f, 1.3f), DarkWood);
                    // The slats stand 0.04 out of the dark core on each side, and the core shows
                    // through the gaps between them.
                    foreach (float y in Spaced(0.1f, 0.62f, 3))
                        crate.Box(new(0, y, 0), new(0.9f, 0.18f, 1.38f), 0xE8C088);
                    // Two columns by three rows: i % 2 picks x = -0.19 or 0.19, and the
                    // whole-number i / 2 picks z = -0.4, 0 or 0.4. For i = 3 that is x = 0.19, z =
                    // 0.
                    for (int i = 0; i < 6; i++)
                        crate.Knob(new((i % 2 - 0.5f) * 0.38f, 0.8f, (i / 2 - 1) * 0.4f), 0.195f, fruit);
                }
            );
    }

    private static void ToolChest(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.65f, 0), new(1.8f, 1.3f, 1.2f), Blue, 0.08f);
        foreach (float y in Spaced(0.26f, 1.02f, 3))
        {
            shapes.Box(new(0, y, 0.6f), new(1.56f, 0.3f, 0.08f), Lighter(Blue, 0.15f), 0.03f);
            shapes.Box(new(0, y, 0.66f), new(0.9f, 0.07f, 0.07f), White);
        }
        shapes.Box(new(0, 1.3f, 0), new(1.6f, 0.03f, 1), Rubber);
        shapes.Plank(new(0, 1.7f, -0.7f), new(1.8f, 0.9f, 0.12f), new(-15, 0, 0), Blue, 0.05f);
        // Shares the lid's tilt and is 0.02 wider and thicker than the lid, so the stripe shows at
        // its edges and faces.
        shapes.Plank(new(0, 1.7f, -0.69f), new(1.82f, 0.2f, 0.14f), new(-15, 0, 0), White);
        // Both tools start at 1.2, below the chest's top at 1.3, so their lower ends are hidden.
        // The ring's centre continues the shaft's line by another (-0.05, 0.15).
        shapes.Beam(new(-0.3f, 1.2f, 0.1f), new(-0.55f, 1.95f, 0.1f), 0.14f, Chrome);
        shapes.Hoop(new(-0.6f, 2.1f, 0.1f), Ahead, 0.18f, 0.08f, Chrome);
        shapes.Tube(new(0.3f, 1.2f, 0.1f), new(0.5f, 1.95f, 0.1f), 0.07f, Red);
        // The handle leans 0.2 over 0.75, about 15 degrees, and the head takes the same tilt to
        // sit square on it.
        shapes.Plank(new(0.5f, 2, 0.1f), new(0.55f, 0.24f, 0.24f), new(0, 0, -15), Iron, 0.04f);
    }

    private static void SteelBox(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.8f, 0), new(1.85f, 1.55f, 1.7f), Blue, 0.05f);
        // One offset serves two sets of ribs. As z it places hoops that also show on the roof; as
        // x it places bars on front and back, which end at 1.4, below the roof.
        foreach (float along in Spaced(-0.6f, 0.6f, 5))
        {
            shapes.Box(new(0, 0.82f, along), new(1.95f, 1.6f, 0.12f), Lighter(Blue, 0.14f));
            shapes.Box(new(along, 0.75f, 0), new(0.12f, 1.3f, 1.78f), Lighter(Blue, 0.14f));
        }
        // Slightly larger than both sets of ribs (1.98 against 1.95, 1.82 against 1.78), so the
        // band covers them.
        shapes.Box(new(0, 1.1f, 0), new(1.98f, 0.24f, 1.82f), White);
        foreach (var way in Around(Upward, 4, 0.5f))
        {
            foreach (float y in new[] { 0.14f, 1.52f })
                shapes.Box(way * new Vector3(1.22f, 0, 1.1f) + Upward * y, new(0.3f), Chrome, 0.05f);
        }
    }

    private static void MailBox(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.55f, 0), new(1.5f, 1.1f, 1.7f), Blue);
        // The radius is half the box's width and the centre lies on its top edge, which gives a
        // rounded roof. A length of 1.69 against 1.7 keeps the end discs out of the plane of the
        // box's faces.
        shapes.Puck(new(0, 1.1f, 0), Ahead, 0.75f, 1.69f, Blue);
        shapes.Puck(new(0, 1.1f, 0.4f), Ahead, 0.77f, 0.22f, White);
        shapes.Box(new(0, 0.55f, 0.4f), new(1.54f, 1.1f, 0.22f), White);
        shapes.Box(new(0, 1.3f, 0.85f), new(1, 0.16f, 0.04f), Rubber);
        // The rear end reaches back to about z = 0.75, behind the slot at 0.85, so the letter
        // looks half posted.
        shapes.Plank(new(0, 1.36f, 1.02f), new(0.72f, 0.03f, 0.55f), new(-12, 10, 0), Cream);
        shapes.Knob(new(0.02f, 1.38f, 1.08f), 0.07f, Red);
        shapes.Knob(new(0, 0.5f, 0.87f), 0.12f, White);
        shapes.Box(new(0.8f, 1.55f, -0.1f), new(0.07f, 1.5f, 0.1f), Red);
        shapes.Box(new(0.8f, 2.1f, -0.4f), new(0.07f, 0.42f, 0.6f), Red);
    }

    private static void BankSafe(MeshBuilder shapes)
    {
        shapes.Box(new(0, 1, 0), new(1.75f, 1.85f, 1.5f), Violet, 0.16f);
        shapes.Box(new(0, 1.02f, 0.74f), new(1.42f, 1.5f, 0.08f), Brass, 0.04f);
        // Smaller than the brass plate behind it by 0.08 on each side, and that rest remains
        // visible as a frame.
        shapes.Box(new(0, 1.02f, 0.78f), new(1.26f, 1.34f, 0.08f), Darker(Violet, 0.15f), 0.04f);
        var dial = new Vector3(0, 1.1f, 0.92f);
        shapes.Hoop(dial, Ahead, 0.34f, 0.06f, Brass);
        foreach (var way in Around(Ahead, 5))
            shapes.Tube(dial, dial + way * 0.5f, 0.05f, Brass);
        shapes.Knob(dial, 0.14f, Cream);
        foreach (var way in Around(Upward, 4, 0.5f))
        {
            foreach (float y in new[] { 0.14f, 1.86f })
                shapes.Knob(way * new Vector3(1.1f, 0, 0.92f) + Upward * y, 0.17f, Brass);
        }
        foreach (int side in Sides)
        {
            shapes.Hoop(new(side * 0.88f, 1.1f, 0), Across, 0.34f, 0.05f, Brass);
            shapes.Box(new(side * 0.22f, 2.02f, 0), new(0.36f, 0.2f, 0.75f), Yellow, 0.04f);
        }
        // The safe's top is at 1.925 and the lower bars fill 1.92 to 2.12, so this one, from 2.12
        // to 2.32, rests on them.
        shapes.Plank(new(0, 2.22f, 0), new(0.36f, 0.2f, 0.75f), new(0, 20, 0), Yellow, 0.04f);
    }

    private static void ForgedHull(MeshBuilder shapes)
    {
        // The order matters: the first two corners must be the bottom edge, because the glowing
        // seams below start at the second corner and finish at the first.
        Vector2[] outline =
        [
            new(-0.95f, 0),
            new(0.95f, 0),
            new(1.05f, 0.9f),
            new(0.6f, 1.55f),
            new(-0.6f, 1.55f),
            new(-1.05f, 0.9f),
        ];
        shapes.Prism(outline, -0.85f, 0.85f, Steel);
        foreach (float z in Spaced(-0.55f, 0.55f, 3))
            shapes.Tube(new(0, 1.5f, z), new(0, 2.15f, z - 0.25f), 0.24f, Iron, 0.01f);
        shapes.Glowing(() =>
        {
            // Runs from the second corner up, over the top and down to the first. Six points give
            // five stretches, so the bottom edge stays without a seam.
            foreach (float z in Spaced(-0.85f, 0.85f, 3))
                shapes.Bent(
                    0.05f,
                    Ember,
                    [.. outline.Skip(1).Append(outline[0]).Select(corner => new Vector3(corner, z))]
                );
            // The bars shorten with height, from 1.1 wide at y = 0.5 to 0.74 at y = 1.1.
            foreach (float y in Spaced(0.5f, 1.1f, 3))
                shapes.Box(new(0, y, 0.86f), new(1.4f - y * 0.6f, 0.1f, 0.03f), Ember);
        });
    }
}
