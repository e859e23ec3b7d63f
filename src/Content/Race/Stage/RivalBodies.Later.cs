/*
 * Builds the bodies of rivals 7 to 12, numbered by their places in All. Each method adds coloured
 * solids to the MeshBuilder it is given and returns nothing; x runs across the truck, y up from
 * the road and z towards its front. Chassis comes first in each, then either the shared Cab or a
 * front of the truck's own with Face set on it. Trim is made a few hundredths larger than the body
 * it lies on, since faces in the same plane would fight for the same pixels.
 */
using System.Numerics;
using static Content.Coachwork;

namespace Content;

/// <summary>The rivals of Mildfrost and Festoon.</summary>
internal static partial class RivalBodies
{
    private static void MagnetCrane(MeshBuilder shapes)
    {
        const uint magpie = 0x36405E;
        Chassis(shapes, White);
        Cab(shapes, magpie, White);
        shapes.Box(new(0, 1.3f, -0.85f), new(2.1f, 0.5f, 3.3f), magpie, 0.1f);
        shapes.Box(new(0, 2, -1.4f), new(1.5f, 1, 1.7f), 0x3FA8B8, 0.2f);
        var foot = new Vector3(0, 2.3f, -1.5f);
        var tip = new Vector3(0, 5.9f, 2.2f);
        // The two beams start 0.35 from the middle and end 0.15 from it, so the jib narrows
        // towards its tip.
        foreach (int side in Sides)
            shapes.Beam(foot + Across * side * 0.35f, tip + Across * side * 0.15f, 0.16f, Yellow);
        // A rung is as long as the gap between the beams at its height: 0.7 at share 0 and 0.3 at
        // share 1, twice the beams' offsets. Change those offsets and this formula must follow.
        foreach (float share in Spaced(0.1f, 0.9f, 6))
            shapes.Box(Vector3.Lerp(foot, tip, share), new(0.7f - 0.4f * share, 0.12f, 0.12f), Rubber);
        shapes.Puck(tip, Across, 0.24f, 0.5f, Iron);
        // Centre of the horseshoe magnet, whose bow has a radius of 0.62. The cable stops 0.6
        // above it, inside the bow's thickness, so that no gap shows.
        var arch = new Vector3(0, 4.5f, 2.3f);
        shapes.Tube(tip, arch + Upward * 0.6f, 0.045f, Rubber);
        // Half a turn from +x over the top to -x, which leaves the magnet's mouth open downwards.
        shapes.Bent(
            0.25f,
            Red,
            [.. Spaced(0, MathF.PI, 7).Select(turn => arch + 0.62f * new Vector3(MathF.Cos(turn), MathF.Sin(turn), 0))]
        );
        foreach (int side in Sides)
        {
            // The poles carry on where the bow ends, at 0.62 to either side. The red piece starts
            // 0.05 higher to overlap the bow, and the white tip begins just where the red one
            // stops.
            var pole = arch + Across * side * 0.62f;
            shapes.Tube(pole + Upward * 0.05f, pole - Upward * 0.25f, 0.25f, Red);
            shapes.Tube(pole - Upward * 0.25f, pole - Upward * 0.62f, 0.25f, White);
            shapes.Hoop(
                new(side * 0.6f, 1.72f, 0.2f),
                new(side * 0.4f, 1, 0.2f),
                0.26f,
                0.08f,
                side < 0 ? Chrome : Brass
            ); // found, she says
        }
    }

    private static void Gritter(MeshBuilder shapes)
    {
        const uint orange = 0xF28A2E;
        Chassis(shapes, Steel);
        Cab(shapes, 0x5B86A8, 0x5B86A8);
        // The hopper's cross-section as x and y, drawn out from z -2.4 to 0.7. It widens from 1.1
        // at the foot to 2.6 at y 2.5, and above that its sides are upright.
        shapes.Prism(
            [new(-0.55f, 1), new(0.55f, 1), new(1.3f, 2.5f), new(1.3f, 2.9f), new(-1.3f, 2.9f), new(-1.3f, 2.5f)],
            -2.4f,
            0.7f,
            orange
        );
        // Slanted stripes for the hopper's upright rim. At 2.63 they stand 0.015 out of either
        // side, and tilted by 25 degrees they still fit between y 2.5 and 2.9.
        foreach (float z in Spaced(-2.1f, 0.4f, 6))
            shapes.Plank(new(0, 2.7f, z), new(2.63f, 0.36f, 0.16f), new(25, 0, 0), Rubber);
        shapes.Lathe(new(0, 2.9f, -0.85f), Upward, 10, (1.25f, 0, 0xDCE8F2), (0.6f, 0.35f, White), (0, 0.55f, White));
        shapes.Lathe(
            new(0, 3.1f, -0.85f),
            new(0.2f, 1, 0.1f),
            12,
            (0.6f, 0, 0xBFE2F2),
            (0.42f, 1.15f, White),
            (0.48f, 1.15f, Iron),
            (0.48f, 1.4f, Chrome),
            (0.3f, 1.62f, Chrome),
            (0, 1.68f, Chrome)
        ); // a salt cellar
        // The holes in the cellar's lid. The cellar leans along (0.2, 1, 0.1), so the ring's
        // centre is moved to where that axis comes out on top, and the holes on the +x side,
        // towards which it leans, sit up to 0.04 lower.
        foreach (var way in Around(Upward, 6))
            shapes.Knob(way * 0.2f + new Vector3(0.32f, 4.69f - 0.04f * way.X, -0.69f), 0.05f, Rubber);
        shapes.Puck(new(0, 0.5f, -2.8f), Upward, 0.5f, 0.1f, Yellow);
        foreach (int side in Sides)
            Beacon(shapes, new(side * 0.65f, 2.8f, 1.8f));
        // Icicles from the front edge of Cab's roof, which ends at z 2.43. The remainder of i by 3
        // makes them 0.25, 0.35 and 0.45 long in turn, and each tapers almost to a point.
        foreach (var (i, x) in Spaced(-0.85f, 0.85f, 7).Index())
            shapes.Tube(new(x, 2.6f, 2.44f), new(x, 2.35f - i % 3 * 0.1f, 2.44f), 0.08f, 0xDDF2FA, 0.005f);
    }

    private static void Snowplough(MeshBuilder shapes)
    {
        Chassis(shapes, Rubber);
        Cab(shapes, 0xC8403C, White);
        shapes.Box(new(0, 1.75f, -0.9f), new(2.1f, 1.3f, 3.2f), 0xC8403C, 0.2f);
        shapes.Ball(new(0, 2.4f, -1), 0.95f, 0.55f, 0xDCE8F2, White, 10);
        shapes.Puck(new(0, 2.92f, 1.6f), Upward, 0.5f, 0.3f, Rubber); // the professor's cap
        // Turned by 45 degrees, the square board points a corner ahead and one to each side. Its
        // half diagonal is about 0.95, so the tassel's cord, which bends at x 0.9, falls close to
        // the side corner.
        shapes.Plank(new(0, 3.1f, 1.6f), new(1.35f, 0.08f, 1.35f), new(0, 45, 0), Rubber);
        shapes.Bent(0.04f, Yellow, new(0, 3.17f, 1.6f), new(0.9f, 3.17f, 1.7f), new(1, 2.7f, 1.7f));
        foreach (int side in Sides)
        {
            shapes.Tube(new(side * 0.9f, 1.5f, 0.6f), new(side * 0.9f, 3.4f, 0.6f), 0.12f, Chrome);
            // One wing of the plough, built about its own origin and then moved and turned as a
            // whole. The sign of side turns the two wings opposite ways; inside the lambda it also
            // mirrors the stripes and the heap of snow.
            shapes.Group(
                new(side * 0.72f, 0, 3.15f),
                side * 28,
                1,
                wing =>
                {
                    // Three flat plates stand in for a curved blade: the lowest tilts by -30
                    // degrees, the middle one is upright and the top one tilts by 25.
                    wing.Plank(new(0, 0.42f, 0.2f), new(1.75f, 0.85f, 0.12f), new(-30, 0, 0), Yellow);
                    wing.Box(new(0, 1.05f, 0), new(1.64f, 0.6f, 0.12f), Yellow);
                    wing.Plank(new(0, 1.55f, 0.1f), new(1.7f, 0.5f, 0.12f), new(25, 0, 0), Yellow, 0.05f);
                    foreach (float x in Spaced(-0.5f, 0.5f, 3))
                        wing.Plank(new(x, 1.05f, 0.06f), new(0.2f, 0.58f, 0.03f), new(0, 0, side * 25), Rubber);
                    wing.Box(new(0, 0.08f, 0.42f), new(1.8f, 0.1f, 0.2f), Chrome);
                    wing.Ball(new(side * 0.1f, 0.2f, 0.5f), 0.42f, 0.3f, 0xDCE8F2, White);
                }
            );
        }
    }

    private static void Limousine(MeshBuilder shapes)
    {
        const uint paint = 0xF4F0F8;
        const uint ribbon = 0xE8385C;
        Chassis(shapes, 0x3C3656);
        // An open car has no use for Cab, so the body, windscreen, Face and Driver are placed one
        // by one.
        shapes.Box(new(0, 1.25f, -0.15f), new(2, 0.85f, 5.4f), paint, 0.3f);
        shapes.Box(new(0, 1.66f, -0.9f), new(1.6f, 0.08f, 2.9f), 0x8E2F48, 0.04f);
        shapes.Box(new(0, 1.85f, -2.25f), new(1.7f, 0.6f, 0.35f), 0xB03C5A, 0.15f);
        shapes.Plank(new(0, 1.92f, 0.65f), new(1.7f, 0.6f, 0.06f), new(-20, 0, 0), Glass, 0.03f);
        // The ribbon is 2.03 wide on a body of 2, and so shows 0.015 on both flanks; the strip
        // over the bonnet rises 0.01 above the paint in the same way.
        shapes.Box(new(0, 1.26f, -0.15f), new(2.03f, 0.16f, 4.8f), ribbon);
        shapes.Box(new(0, 1.26f, 1.6f), new(0.26f, 0.87f, 1.7f), ribbon, 0.1f);
        shapes.Scarf(new(0, 1.8f, 2), 0.8f);
        Face(shapes, new(0, 1.2f, 2.55f), 1.9f);
        Driver(shapes, new(0, 2.6f, -0.2f), 0x3C3656);
        // The hat's brim lies 0.25 above the centre of the driver's head, which has a radius of
        // 0.32, so the hat sits down over the crown.
        shapes.Puck(new(0, 2.85f, -0.25f), Upward, 0.46f, 0.06f, Rubber);
        shapes.Tube(new(0, 2.85f, -0.25f), new(0, 3.35f, -0.25f), 0.28f, Rubber, 0.32f);
        shapes.Hoop(new(0, 2.22f, -0.12f), new(0, 1, 0.5f), 0.34f, 0.05f, Brass);
        var pivot = new Vector3(0, 3.7f, -1.6f);
        foreach (int side in Sides)
        {
            shapes
                .At(pivot + Ahead * side * 0.05f, new(0, 0, side * 26))
                .Prism(
                    [new(-0.2f, -1.1f), new(0.1f, -1.1f), new(0.26f, 0.2f), new(0, 2.1f), new(-0.2f, 0.2f)],
                    -0.05f,
                    0.05f,
                    0xE4ECF6
                );
            shapes.Hoop(pivot + new Vector3(side * 0.68f, -1.4f, 0), Ahead, 0.42f, 0.13f, Brass);
        }
        shapes.Puck(pivot, Ahead, 0.15f, 0.3f, Brass);
    }

    private static void TrumpetLorry(MeshBuilder shapes)
    {
        const uint velvet = 0xB8305E;
        Chassis(shapes, Brass);
        Cab(shapes, velvet, Cream);
        shapes.Box(new(0, 1.7f, -0.85f), new(2.2f, 1.1f, 3.3f), velvet, 0.15f);
        shapes.Box(new(0, 2.25f, -0.85f), new(2.28f, 0.12f, 3.38f), Brass, 0.05f);
        // The pipe rises out of the body, whose top is at y 2.25, and ends at the very point where
        // the great horn begins. Move the two points together.
        shapes.Bent(0.2f, Brass, new(0, 2.2f, -1.9f), new(0, 3.6f, -2), new(0, 4, -1.6f));
        shapes.Horn(new(0, 4, -1.6f), new(0, 4.5f, 0.2f), 1, Brass);
        foreach (int side in Sides)
        {
            // An upright pipe for each of the upper horns. The horn starts 0.1 behind the pipe's
            // axis, so the joint is closed.
            shapes.Tube(new(side * 0.7f, 2.2f, -0.6f), new(side * 0.7f, 3.05f, -0.6f), 0.11f, Brass);
            shapes.Horn(new(side * 0.7f, 3.05f, -0.7f), new(side * 0.95f, 3.35f, 1.2f), 0.52f, Brass);
            shapes.Horn(new(side * 0.3f, 2.9f, 1.3f), new(side * 0.36f, 3, 2.7f), 0.28f, Brass);
            shapes.Horn(new(side * 1.16f, 1.7f, 0.6f), new(side * 1.22f, 1.8f, 2.6f), 0.28f, Brass);
            // The drum is 0.2 thick about x 1.14, so its skin lies at 1.24, where the blue hoop
            // rims it; its back is sunk into the body, which ends at 1.1.
            shapes.Puck(new(side * 1.14f, 1.75f, -0.3f), Across, 0.46f, 0.2f, Cream); // a drum
            shapes.Hoop(new(side * 1.24f, 1.75f, -0.3f), Across, 0.46f, 0.06f, Blue);
        }
    }

    /// <summary>Spotless, and nobody at the wheel: a cap on its hook, and a cup that is still warm.</summary>
    private static void BrindlesTruck(MeshBuilder shapes)
    {
        const uint orange = 0xF59A3C;
        Chassis(shapes, orange);
        // The same box as the lower half of Cab, in size and place. The upper half is left out to
        // show the seat and the steering wheel.
        shapes.Box(new(0, 1.38f, 1.7f), new(2.1f, 1.1f, 1.6f), orange, 0.2f);
        shapes.Box(new(0, 1.93f, 1.6f), new(1.75f, 0.04f, 1.15f), Steel);
        shapes.Box(new(0, 2.2f, 1.1f), new(1.5f, 0.7f, 0.25f), 0x9A5A3C, 0.1f);
        shapes.Hoop(new(0.35f, 2.2f, 1.9f), new(0, 1, -0.9f), 0.3f, 0.06f, Cream);
        // Only the windscreen's frame, up one side, across and down the other. There is no pane in
        // it.
        shapes.Bent(
            0.06f,
            Chrome,
            new(-0.92f, 1.9f, 2.3f),
            new(-0.88f, 2.6f, 2.2f),
            new(0.88f, 2.6f, 2.2f),
            new(0.92f, 1.9f, 2.3f)
        );
        // The cap rests on the seat's back, whose upper edge is at y 2.55; the flat box before it
        // is the peak.
        shapes.Ball(new(-0.55f, 2.58f, 1.15f), 0.28f, 0.22f, Blue, Lighter(Blue), 10);
        shapes.Box(new(-0.55f, 2.56f, 1.45f), new(0.4f, 0.05f, 0.3f), Blue);
        Face(shapes, new(0, 1.3f, 2.5f), 2.1f);
        shapes.Box(new(0, 2.25f, -0.9f), new(2.3f, 2.1f, 3.4f), White, 0.16f);
        shapes.Box(new(0, 1.45f, -0.9f), new(2.34f, 0.34f, 3.44f), orange, 0.08f);
        // Three stripes that shrink towards the front: 1.15, 0.97 and 0.79 high, and 0.3, 0.25 and
        // 0.2 deep. One plank through the whole body marks both sides, 0.015 proud of each.
        foreach (var (i, z) in Spaced(-1.5f, -0.3f, 3).Index())
            shapes.Plank(new(0, 2.4f, z), new(2.33f, 1.15f - 0.18f * i, 0.3f - 0.05f * i), new(20, 0, 0), 0xB8682C);
        // The cup stands on the body's roof, at y 3.3.
        shapes.Pot(new(0, 3.3f, -0.1f), 0.32f, 0.4f, 0.65f, 0xF4705F, 0x5A3828);
        shapes.Hoop(new(0.45f, 3.63f, -0.1f), Ahead, 0.19f, 0.06f, 0xF4705F);
        // Steam: each puff is higher, smaller and 0.2 further back than the last, and the
        // remainder by 2 sways it from x 0 to 0.12 and back.
        foreach (var (i, y) in Spaced(4.15f, 4.7f, 3).Index())
            shapes.Knob(new(i % 2 * 0.12f, y, -0.15f - 0.2f * i), 0.17f - 0.03f * i, White);
        shapes.Box(new(0.6f, 2.9f, 0.81f), new(0.45f, 0.4f, 0.02f), 0xFFE880); // back in five minutes
    }
}
