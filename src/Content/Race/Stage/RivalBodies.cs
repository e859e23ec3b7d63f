/*
 * Holds the table of the rivals' bodies, the pieces they share and the first six builders. A
 * builder adds solids to the MeshBuilder it is given, with x across, y up from the road and z
 * towards the front, and leaves the turning wheels out. Chassis gives the frame and mudguards, Cab
 * a closed cab that calls Face for its grille and lamps, and Driver and Beacon go where a truck
 * needs them. RivalTrucks numbers the trucks by their places in All, starting from 1, so
 * reordering the table changes which rival drives what.
 */
using System.Numerics;
using static Content.Coachwork;

namespace Content;

/// <summary>The twelve rivals' trucks without their wheels, which sit where Rizozor's do. None is wider than 3.</summary>
internal static partial class RivalBodies
{
    private const uint Skin = 0xF6C9A0;

    /// <summary>In the order in which they are met, each with the paint of its rims.</summary>
    public static readonly (Action<MeshBuilder> Build, uint Rims)[] All =
    [
        (IceCreamVan, 0xF7A8C0),
        (BeachTipper, Red),
        (Boat, White),
        (Sweeper, Yellow),
        (ChestnutStove, Red),
        (LogTruck, 0xF0B060),
        (MagnetCrane, White),
        (Gritter, Chrome),
        (Snowplough, Yellow),
        (Limousine, Brass),
        (TrumpetLorry, Brass),
        (BrindlesTruck, White),
    ];

    /// <summary>
    /// Frame, bumper and a mudguard over each wheel. The guards follow Rizozor.WheelsAt: a hub at y
    /// 0.6 puts the guard's middle at 1.3 and its underside at 1.21, just clear of a wheel with a
    /// radius of 0.6. Raise WheelRadius and the hubs rise with it, but the 0.7 here does not.
    /// </summary>
    private static void Chassis(MeshBuilder shapes, uint wings)
    {
        shapes.Box(new(0, 0.75f, 0), new(1.7f, 0.4f, 5), Steel, 0.08f);
        shapes.Box(new(0, 0.68f, 2.58f), new(2.4f, 0.28f, 0.3f), Chrome, 0.12f);
        foreach (var hub in Rizozor.WheelsAt)
            shapes.Box(hub + new Vector3(0, 0.7f, 0), new(0.62f, 0.18f, 1.4f), wings, 0.09f);
    }

    /// <summary>A flat-nosed cab over the front axle.</summary>
    private static void Cab(MeshBuilder shapes, uint paint, uint roof, float width = 2.1f)
    {
        // Sizes hang on width, while heights and depths are fixed, so LogTruck can ask for a cab
        // of 1.2 and still get one that fits the chassis.
        shapes.Box(new(0, 1.38f, 1.7f), new(width, 1.1f, 1.6f), paint, 0.2f);
        shapes.Box(new(0, 2.2f, 1.66f), new(width - 0.2f, 0.85f, 1.4f), Glass, 0.16f);
        shapes.Box(new(0, 2.68f, 1.64f), new(width, 0.26f, 1.58f), roof, 0.13f);
        shapes.Box(new(0, 2.2f, 1.05f), new(width - 0.06f, 0.9f, 0.35f), paint, 0.08f);
        // Gleams on the windscreen. Their places are shares of the width, -0.46 and -0.25 on a cab
        // of 2.1, and z 2.365 brings them just in front of the glass, which ends at 2.36.
        foreach (float x in new[] { -0.22f, -0.12f })
            shapes.Plank(new(x * width, 2.22f, 2.365f), new(0.08f, 0.42f, 0.02f), new(0, 0, 24), 0xD6F0FA);
        // The front pillars cover the glass's corners: at a width of 2.1 the glass ends at x 0.95
        // and the pillar reaches from 0.84 to 0.98.
        foreach (int side in Sides)
            shapes.Box(new(side * (width / 2 - 0.14f), 2.2f, 2.31f), new(0.14f, 0.85f, 0.14f), paint, 0.05f);
        Face(shapes, new(0, 1.3f, 2.5f), width);
    }

    /// <summary>A grille between two lamps.</summary>
    private static void Face(MeshBuilder shapes, Vector3 at, float width)
    {
        foreach (float y in Spaced(-0.16f, 0.16f, 3))
            shapes.Box(at + Upward * y, new(width * 0.36f, 0.08f, 0.06f), Steel);
        foreach (int side in Sides)
        {
            // Grille and lamps are all shares of the width, so they never touch: the grille ends
            // at 0.18 of it and the lamp's rim starts at 0.225.
            var lamp = at + Across * side * width * 0.33f;
            shapes.Puck(lamp, Ahead, width * 0.105f, 0.14f, Chrome);
            // The lens is thicker than its rim, 0.18 against 0.14, and so stands 0.02 out of it
            // instead of being hidden inside.
            shapes.Glowing(() => shapes.Puck(lamp, Ahead, width * 0.08f, 0.18f, 0xFFEFB0));
        }
    }

    /// <summary>
    /// Everything is measured from the centre of the head. The coat ends 0.22 below it, within the
    /// head's radius of 0.32, so no neck is needed, and the eyes lie about 0.31 out, so they break
    /// the surface.
    /// </summary>
    private static void Driver(MeshBuilder shapes, Vector3 head, uint coat)
    {
        shapes.Tube(head - Upward * 0.9f, head - Upward * 0.22f, 0.42f, coat, 0.28f);
        shapes.Knob(head, 0.32f, Skin);
        foreach (int side in Sides)
            shapes.Knob(head + new Vector3(side * 0.11f, 0.04f, 0.29f), 0.04f, Rubber);
    }

    /// <summary>
    /// The point given is the middle of the lamp's foot. The last ring has radius 0, which closes
    /// the dome 0.34 above it.
    /// </summary>
    private static void Beacon(MeshBuilder shapes, Vector3 at) =>
        shapes.Glowing(() =>
            shapes.Lathe(at, Upward, 10, (0.2f, 0, 0xF08A24), (0.17f, 0.26f, 0xFFB040), (0, 0.34f, 0xFFD070))
        );

    private static void IceCreamVan(MeshBuilder shapes)
    {
        const uint pink = 0xF7A0BC;
        const uint mint = 0x8FE0C4;
        Chassis(shapes, mint);
        Cab(shapes, pink, Cream);
        shapes.Box(new(0, 1.35f, -0.75f), new(2.2f, 1, 3.5f), pink, 0.18f);
        shapes.Box(new(0, 2.35f, -0.75f), new(2.2f, 1.3f, 3.5f), Cream, 0.25f);
        // A single box through the whole body makes the hatch on both sides, standing 0.015 out of
        // each.
        shapes.Box(new(0, 2.2f, -0.75f), new(2.23f, 0.65f, 2.1f), 0x6A5570);
        foreach (int side in Sides)
        {
            // An awning of six strips, each 0.4 wide and set 0.4 apart so that they meet edge to
            // edge. The sign of side makes the outer edge hang down on either flank.
            foreach (var (i, z) in Spaced(-1.75f, 0.25f, 6).Index())
                shapes.Plank(
                    new(side * 1.24f, 2.64f, z),
                    new(0.5f, 0.06f, 0.4f),
                    new(0, 0, side * -28),
                    i % 2 == 0 ? Red : White
                );
        }
        // The cone stands on its tip and leans forward along way; rings and scoops are placed by
        // their distance along that line, so they lean with it.
        var tip = new Vector3(0, 2.9f, -1.2f);
        var way = Vector3.Normalize(new(0, 1, 0.35f));
        shapes.Tube(tip, tip + way * 1.7f, 0.12f, 0xE8B060, 0.72f);
        // The cone widens from 0.12 to 0.72 over a length of 1.7, which is 0.353 for each unit.
        // The same slope gives each ring the cone's radius at its height, about 0.3 at 0.5.
        foreach (float along in Spaced(0.5f, 1.6f, 4))
            shapes.Hoop(tip + way * along, way, 0.12f + along * 0.353f, 0.04f, 0xC4843C);
        shapes.Knob(tip + way * 1.95f + Across * 0.36f, 0.56f, mint);
        shapes.Knob(tip + way * 1.95f - Across * 0.36f, 0.56f, 0x9A6244);
        shapes.Knob(tip + way * 2.5f, 0.55f, pink);
        shapes.Knob(tip + way * 3.1f, 0.17f, Red);
    }

    private static void BeachTipper(MeshBuilder shapes)
    {
        const uint sand = 0xF3D698;
        Chassis(shapes, Red);
        Cab(shapes, Yellow, Red);
        // The bottom of the bucket. Sand, handle and spade are all placed from here, so moving
        // this point moves the whole load.
        var foot = new Vector3(0, 1.2f, -0.95f);
        shapes.Pot(foot, 1, 1.4f, 1.8f, 0x3FC0DC, sand);
        shapes.Hoop(foot + Upward * 1.8f, Upward, 1.36f, 0.11f, White);
        shapes.Hoop(foot + Upward * 0.8f, Upward, 1.17f, 0.06f, White);
        // The handle is half an ellipse from rim to rim. The -sin in z lays it back: its ends stay
        // beside the rim, while its top is 3.2 above the foot and 1 behind it.
        shapes.Bent(
            0.07f,
            Red,
            [
                .. Spaced(0, MathF.PI, 9)
                    .Select(turn =>
                        foot + new Vector3(1.42f * MathF.Cos(turn), 1.7f + 1.5f * MathF.Sin(turn), -MathF.Sin(turn))
                    ),
            ]
        );
        shapes.Tube(foot + Upward * 1.5f, foot + Upward * 2.5f, 0.7f, sand, 0.55f);
        // Six battlements. Their cubes reach down to 2.48 and so sink 0.02 into the tower, which
        // ends at 2.5.
        foreach (var way in Around(Upward, 6))
            shapes.Box(foot + way * 0.42f + Upward * 2.6f, new(0.24f), sand);
        shapes.Tube(foot + new Vector3(0.9f, 1.5f, 0.4f), foot + new Vector3(1.05f, 2.7f, 0.5f), 0.08f, Red);
        shapes.Plank(foot + new Vector3(1.08f, 2.95f, 0.52f), new(0.62f, 0.75f, 0.1f), new(0, 20, -6), Red, 0.05f);
    }

    private static void Boat(MeshBuilder shapes)
    {
        const uint navy = 0x3A6296;
        // The hull seen from above, as x and z, from the stern at -2.5 to the bow at 3. Each Deck
        // scales it about the origin, and the rail runs along it at full size.
        Vector2[] plan =
        [
            new(-0.9f, -2.5f),
            new(0.9f, -2.5f),
            new(1.2f, -0.8f),
            new(1.15f, 1.2f),
            new(0.7f, 2.3f),
            new(0, 3),
            new(-0.7f, 2.3f),
            new(-1.15f, 1.2f),
            new(-1.2f, -0.8f),
        ];
        // Bottom to top: a narrower red keel, the hull, and planking that rises 0.03 above the
        // hull's edge so that it shows.
        Deck(0.82f, 0.6f, 1.25f, Red);
        Deck(1, 1.25f, 1.85f, navy);
        Deck(0.9f, 1.8f, 1.88f, 0xE0B074);
        // The first point is added again at the end, as the rail would otherwise stay open between
        // the last corner and the first.
        shapes.Bent(0.09f, White, [.. plan.Append(plan[0]).Select(at => new Vector3(at.X, 1.9f, at.Y))]);
        shapes.Box(new(0, 2.45f, 0.2f), new(1.45f, 1.2f, 1.5f), White, 0.12f);
        // Two boxes of glass, one a little wider than the cabin for the side windows and one that
        // reaches 0.02 past its front for the windscreen.
        shapes.Box(new(0, 2.65f, 0.35f), new(1.48f, 0.42f, 0.9f), Glass);
        shapes.Box(new(0, 2.65f, 0.35f), new(1.1f, 0.42f, 1.24f), Glass);
        shapes.Box(new(0, 3.1f, 0.25f), new(1.7f, 0.16f, 1.8f), navy, 0.08f);
        // The funnel. Two rings at one height with different colours give a hard edge between the
        // bands, and the last point, lower than the rim, makes the top a hollow 0.1 deep.
        shapes.Lathe(
            new(0, 1.85f, -1.4f),
            new(0, 1, -0.12f),
            16,
            (0.45f, 0, Yellow),
            (0.45f, 1.5f, Yellow),
            (0.45f, 1.5f, White),
            (0.45f, 1.85f, White),
            (0.45f, 1.85f, navy),
            (0.45f, 2.1f, navy),
            (0, 2, Rubber)
        );
        shapes.Tube(new(0, 1.85f, 2.3f), new(0, 3.2f, 2.3f), 0.05f, Wood);
        shapes.Box(new(0, 2.98f, 2), new(0.04f, 0.36f, 0.6f), Red);
        foreach (int side in Sides)
        {
            shapes.Hoop(new(side * 1.26f, 1.62f, 0.4f), Across, 0.28f, 0.1f, 0xFF7A48);
            // Part of the body's mesh, not one of the four wheels that RivalTrucks adds as nodes,
            // so it cannot turn on its own. The three discs share a centre and grow thicker as
            // they grow smaller, so each shows on the last.
            shapes.Puck(new(side * 1.1f, 0.6f, 0), Across, 0.6f, 0.44f, Rubber); // the third axle
            shapes.Puck(new(side * 1.1f, 0.6f, 0), Across, 0.35f, 0.46f, White);
            shapes.Puck(new(side * 1.1f, 0.6f, 0), Across, 0.12f, 0.52f, Chrome);
        }

        void Deck(float size, float from, float to, uint colour)
        {
            // A prism is drawn in x and y and grows along z. The quarter turn about x lays the
            // outline flat and turns z into height with its sign reversed, hence -to and -from: a
            // deck from 0.6 to 1.25 is drawn from -1.25 to -0.6.
            shapes.At(default, new(90, 0, 0)).Prism([.. plan.Select(at => at * size)], -to, -from, colour);
            // Puts the builder back to its plain placing; the shapes that follow would otherwise
            // be laid over too.
            shapes.At(default);
        }
    }

    private static void Sweeper(MeshBuilder shapes)
    {
        const uint green = 0x4FA67A;
        Chassis(shapes, White);
        Cab(shapes, White, green, 1.9f);
        Beacon(shapes, new(0, 2.8f, 1.6f));
        shapes.Box(new(0, 1.95f, -0.9f), new(2.15f, 1.7f, 3.2f), green, 0.5f);
        shapes.Box(new(0, 1.9f, -0.9f), new(2.18f, 0.26f, 2.3f), White);
        shapes.Bent(
            0.2f,
            Rubber,
            new(0.7f, 2.7f, -1.6f),
            new(0.8f, 3.3f, -1.1f),
            new(1.2f, 3.1f, -0.2f),
            new(1.3f, 0.7f, 0)
        );
        // Leaves strewn by sines and remainders of i instead of a random source, so the heap is
        // the same at each build. They lie at y 2.86, 2.95 and 3.04, above the body's top at 2.8.
        for (int i = 0; i < 14; i++)
            shapes.Plank(
                new(0.5f * MathF.Sin(i * 2.4f) - 0.2f, 2.86f + i % 3 * 0.09f, -0.9f + MathF.Cos(i * 1.7f)),
                new(0.5f, 0.04f, 0.32f),
                new(i * 7 % 30, i * 50, 12),
                i % 2 == 0 ? 0xF0923Cu : 0xD8552Eu
            );
        foreach (int side in Sides)
        {
            var hub = new Vector3(side * 0.8f, 0.1f, 3.1f);
            shapes.Tube(hub, hub + Upward * 0.45f, 0.62f, Yellow, 0.34f);
            // Bristles run from the collar at the top of the brush down to a radius of 0.68, just
            // outside the cone's 0.62, so they are not buried in it.
            foreach (var way in Around(Upward, 14))
                shapes.Tube(hub + way * 0.32f + Upward * 0.47f, hub + way * 0.68f, 0.05f, 0xE8832C);
            shapes.Puck(hub + Upward * 0.5f, Upward, 0.36f, 0.12f, green);
            shapes.Bent(
                0.07f,
                Steel,
                hub + Upward * 0.5f,
                hub + new Vector3(0, 0.9f, -0.1f),
                new(side * 0.7f, 0.9f, 2.4f)
            );
        }
    }

    private static void ChestnutStove(MeshBuilder shapes)
    {
        const uint copper = 0xD07A48;
        Chassis(shapes, Red);
        shapes.Puck(new(0, 1.75f, 1), Ahead, 0.92f, 2.9f, 0x55505E);
        foreach (float z in Spaced(-0.3f, 2.4f, 3))
            shapes.Hoop(new(0, 1.75f, z), Ahead, 0.92f, 0.075f, copper);
        // The fire closes the front of the drum, which ends at z 2.45. The bars that follow stand
        // outside Glowing, so they stay dark against it.
        shapes.Glowing(() => shapes.Puck(new(0, 1.7f, 2.45f), Ahead, 0.58f, 0.06f, 0xFF8A2C));
        foreach (float x in Spaced(-0.36f, 0.36f, 4))
            shapes.Box(new(x, 1.7f, 2.5f), new(0.09f, 1.15f, 0.06f), Rubber);
        shapes.Pot(new(0, 2.6f, 1.5f), 0.65f, 0.85f, 0.3f, copper, Rubber);
        // Seven chestnuts in a ring and an eighth in the middle: Upward * 0.3 has no sideways
        // part, so it only lifts that one by 0.14.
        foreach (var way in Around(Upward, 7).Append(Upward * 0.3f))
            shapes.Knob(way * 0.46f + new Vector3(0, 2.98f, 1.5f), 0.2f, 0x8F4426);
        shapes.Bent(
            0.17f,
            Iron,
            new(-0.45f, 2.4f, 0.2f),
            new(-0.45f, 3.5f, 0.2f),
            new(-0.7f, 3.8f, 0.1f),
            new(-0.7f, 4.2f, 0.1f)
        );
        shapes.Tube(new(-0.7f, 4.25f, 0.1f), new(-0.7f, 4.55f, 0.1f), 0.38f, copper, 0.01f);
        shapes.Box(new(0, 1.5f, -1.5f), new(2.1f, 1.1f, 2), Red, 0.14f);
        Driver(shapes, new(0.2f, 2.75f, -1), 0x8A5CA8);
        // Hair: a ball almost as large as the head, set higher and further back, so that it covers
        // the crown and leaves the face free.
        shapes.Knob(new(0.2f, 2.88f, -1.1f), 0.31f, 0xD8D8E0);
        shapes.Knob(new(0.2f, 3.25f, -1.15f), 0.17f, 0xD8D8E0);
        foreach (int side in Sides)
            shapes.Ball(new(side * 0.55f, 2.3f, -2.05f), 0.42f, 0.5f, 0xB8945E, 0xE0C48E);
    }

    private static void LogTruck(MeshBuilder shapes)
    {
        Chassis(shapes, Steel);
        foreach (int side in Sides)
        {
            uint paint = side < 0 ? 0x4F9A58u : 0xE0703Cu;
            // Cab builds about x 0, so Group moves it aside. Two cabs of 1.2 at 0.68 leave a gap
            // of 0.16 between them.
            shapes.Group(new(side * 0.68f, 0, 0), 0, 1, twin => Cab(twin, paint, paint, 1.2f));
            shapes.Knob(new(side * 0.68f, 2.92f, 1.64f), 0.19f, Cream);
            foreach (float z in new[] { -1.9f, 0.2f })
                shapes.Box(new(side * 1.2f, 2, z), new(0.12f, 1.7f, 0.14f), Red);
        }
        // A pile of three, two and one logs.
        for (int row = 0; row < 3; row++)
        {
            for (int i = 0; i < 3 - row; i++)
            {
                var middle = new Vector3(
                    (i - (2 - row) / 2f) * 0.76f,
                    1.75f + row * 0.66f,
                    -0.95f + (i + row) % 2 * 0.15f
                );
                // Bark, cut wood and heart share a centre, each thinner and a little longer than
                // the last, which draws the rings on both ends of the log.
                shapes.Puck(middle, Ahead, 0.39f, 3.3f, row == 1 ? DarkWood : 0xA06C44);
                shapes.Puck(middle, Ahead, 0.31f, 3.34f, 0xF0D09A);
                shapes.Puck(middle, Ahead, 0.14f, 3.36f, Wood);
            }
        }
        shapes.Tube(new(0.1f, 3.3f, -1), new(0.45f, 4, -1.2f), 0.08f, DarkWood, 0.04f);
        shapes.Knob(new(0.5f, 4.05f, -1.2f), 0.24f, Green);
    }
}
