/*
 * Models the steering parts, from a pizza tray to a forged yoke, by adding simple shapes to a
 * MeshBuilder. All hands the building methods to TruckParts as delegates, so nothing is modelled
 * until one of them is run. Each part is centred on the origin with a radius of roughly 1 and
 * faces along Ahead; details are moved a little forward so that they show on the surface beneath.
 * Column and TiedColumn supply the two shared kinds of support.
 */
using static Content.Coachwork;

namespace Content;

/// <summary>Things to steer with. They are only seen in pictures, and face z.</summary>
internal static class SteerParts
{
    public static readonly PartSet All = new(
        [PizzaTray, DinnerPlate, BikeBars, PotLid],
        [BusWheel, RallyWheel, Tiller],
        ShipsWheel,
        ForgedYoke,
        new(0, 0.35f, 0.2f)
    );

    /// <summary>
    /// Slants down and backwards from just behind the wheel.
    /// </summary>
    private static void Column(MeshBuilder shapes) =>
        shapes.Tube(new(0, 0, -0.05f), new(0, -1.15f, -0.7f), 0.11f, Iron);

    /// <summary>
    /// For things that were never meant to steer: an upright pole 0.15 behind the face, with a
    /// binding near its foot.
    /// </summary>
    private static void TiedColumn(MeshBuilder shapes)
    {
        shapes.Tube(new(0, 0, -0.15f), new(0, -1.4f, -0.15f), 0.1f, Wood);
        shapes.Tied(new(0, -1.12f, -0.15f), Upward, 0.13f);
    }

    private static void PizzaTray(MeshBuilder shapes)
    {
        TiedColumn(shapes);
        shapes.Puck(default, Ahead, 1, 0.06f, Chrome);
        // Cheese, crust and toppings sit at 0.05, 0.07 and 0.09, so each shows above the layer
        // before it.
        shapes.Puck(Ahead * 0.05f, Ahead, 0.8f, 0.06f, 0xFFD25E);
        shapes.Hoop(Ahead * 0.07f, Ahead, 0.8f, 0.09f, 0xD9934A);
        foreach (var way in Around(Ahead, 6))
        {
            shapes.Puck(way * 0.48f + Ahead * 0.09f, Ahead, 0.14f, 0.04f, Red);
            // Swapping X and Y mirrors the direction, so the greens don't simply follow the red
            // slices: (1, 0) lands at (0, 0.24).
            shapes.Knob(new(way.Y * 0.24f, way.X * 0.24f, 0.08f), 0.055f, Green);
        }
    }

    private static void DinnerPlate(MeshBuilder shapes)
    {
        TiedColumn(shapes);
        // The profile lists distance from the axis, then height along it. It runs out along the
        // back to the rim at 0.92 and returns over the front to 0, which closes the plate.
        shapes.Lathe(
            default,
            Ahead,
            24,
            (0, -0.04f, White),
            (0.92f, 0.06f, White),
            (0.92f, 0.12f, White),
            (0.62f, 0.08f, White),
            (0.52f, 0.02f, 0xD8DEE8),
            (0, 0.02f, White)
        );
        foreach (var way in Around(Ahead, 12))
            shapes.Puck(way * 0.77f + Ahead * 0.1f, Ahead, 0.07f, 0.03f, 0xE87A94);
        // Handles for knife and fork, outside the rim at 0.92. The knife's blade goes on the left,
        // the fork's bar and prongs on the right.
        foreach (int side in Sides)
            shapes.Box(new(side * 1.08f, -0.2f, 0.1f), new(0.11f, 1.1f, 0.06f), Chrome);
        shapes.Box(new(-1.05f, 0.45f, 0.1f), new(0.2f, 0.7f, 0.04f), Chrome, 0.02f);
        shapes.Box(new(1.08f, 0.36f, 0.1f), new(0.3f, 0.12f, 0.05f), Chrome);
        foreach (float x in Spaced(0.96f, 1.2f, 3))
            shapes.Box(new(x, 0.58f, 0.1f), new(0.06f, 0.4f, 0.05f), Chrome);
    }

    private static void BikeBars(MeshBuilder shapes)
    {
        shapes.Tube(default, new(0, -1, 0), 0.1f, Red);
        shapes.Tied(new(0, -0.6f, 0), Upward, 0.13f);
        foreach (int side in Sides)
        {
            shapes.Bent(
                0.075f,
                Chrome,
                default,
                new(side * 0.35f, 0.03f, 0),
                new(side * 0.58f, 0.5f, 0),
                new(side * 0.8f, 0.58f, 0)
            );
            // The grip starts at 0.75, before the bar ends at 0.8, so the overlap hides the joint.
            shapes.Tube(new(side * 0.75f, 0.56f, 0), new(side * 1.15f, 0.6f, 0.1f), 0.12f, Red);
        }
        shapes.Knob(new(-0.48f, 0.52f, 0.15f), 0.2f, Yellow);
        shapes.Lathe(
            new(0, -0.15f, 0.1f),
            Ahead,
            14,
            (0.1f, 0, Chrome),
            (0.26f, 0.25f, Chrome),
            (0.22f, 0.27f, Cream),
            (0, 0.33f, White)
        );
    }

    private static void PotLid(MeshBuilder shapes)
    {
        const uint enamel = 0x58B8A4;
        TiedColumn(shapes);
        shapes.Lathe(
            default,
            Ahead,
            24,
            (0, 0, Chrome),
            (0.98f, 0, Chrome),
            (0.96f, 0.06f, Chrome),
            (0.86f, 0.07f, Darker(enamel)),
            (0.6f, 0.28f, enamel),
            (0, 0.4f, Lighter(enamel))
        );
        // The lid is about 0.34 high where the handle meets it, so feet at 0.3 are sunk in and
        // leave no gap.
        shapes.Bent(
            0.08f,
            Rubber,
            new(-0.32f, 0, 0.3f),
            new(-0.26f, 0, 0.66f),
            new(0.26f, 0, 0.66f),
            new(0.32f, 0, 0.3f)
        );
        foreach (var way in Around(Ahead, 8, 0.5f))
            shapes.Puck(way * 0.62f + Ahead * 0.26f, Ahead + way * 0.5f, 0.08f, 0.04f, White);
    }

    private static void BusWheel(MeshBuilder shapes)
    {
        Column(shapes);
        shapes.Hoop(default, Ahead, 1, 0.09f, Blue);
        foreach (int side in Sides)
            shapes.Tube(default, new(side * 0.97f, -0.22f, 0), 0.1f, White, 0.06f);
        shapes.Puck(default, Ahead, 0.3f, 0.2f, Blue);
        shapes.Puck(Ahead * 0.1f, Ahead, 0.16f, 0.08f, White);
        shapes.Knob(new(0.66f, 0.72f, 0.2f), 0.16f, White);
    }

    private static void RallyWheel(MeshBuilder shapes)
    {
        Column(shapes);
        shapes.Hoop(default, Ahead, 0.8f, 0.17f, Blue);
        // A band around the top of the rim. At 0.19 it is a little thicker than the rim's 0.17, or
        // it would be hidden inside.
        shapes.Puck(Upward * 0.8f, Across, 0.19f, 0.24f, White);
        // No spoke points up, where the band is.
        foreach (var way in new[] { Across, -Across, -Upward })
        {
            shapes.Beam(default, way * 0.75f, 0.22f, Chrome);
            shapes.Puck(way * 0.46f, Ahead, 0.06f, 0.24f, Rubber);
        }
        shapes.Puck(default, Ahead, 0.28f, 0.3f, Rubber);
        // Narrower but deeper than the rubber hub, so the red comes through at the front.
        shapes.Puck(default, Ahead, 0.15f, 0.36f, Red);
    }

    private static void Tiller(MeshBuilder shapes)
    {
        shapes.Tube(new(-0.4f, -0.9f, 0), new(-0.4f, 0.7f, 0), 0.1f, Chrome);
        shapes.Box(new(-0.62f, -0.5f, 0), new(0.9f, 1.15f, 0.16f), Blue, 0.08f);
        // The stripe is 0.02 wider and deeper than the blade, so it shows on both faces without
        // sharing their planes.
        shapes.Box(new(-0.62f, -0.45f, 0), new(0.92f, 0.2f, 0.18f), White);
        shapes.Bent(0.11f, Wood, new(-0.55f, 0.55f, 0), new(0.1f, 0.58f, 0), new(0.6f, 0.8f, 0));
        shapes.Tube(new(0.55f, 0.78f, 0), new(1.1f, 0.9f, 0), 0.15f, Blue);
        shapes.Knob(new(1.12f, 0.9f, 0), 0.18f, White);
    }

    private static void ShipsWheel(MeshBuilder shapes)
    {
        shapes.Hoop(default, Ahead, 0.74f, 0.13f, Violet);
        shapes.Hoop(Ahead * 0.11f, Ahead, 0.74f, 0.04f, Brass);
        foreach (var way in Around(Ahead, 8))
        {
            shapes.Tube(default, way * 1.1f, 0.06f, Brass);
            // The handle begins at 0.9, just outside the rim's edge at 0.87, and widens outwards
            // over the brass spoke.
            shapes.Tube(way * 0.9f, way * 1.16f, 0.06f, Violet, 0.11f);
            shapes.Knob(way * 1.17f, 0.11f, Brass);
        }
        shapes.Puck(default, Ahead, 0.27f, 0.24f, Violet);
        shapes.Knob(Ahead * 0.1f, 0.17f, Brass);
    }

    private static void ForgedYoke(MeshBuilder shapes)
    {
        Column(shapes);
        shapes.Box(default, new(0.8f, 0.55f, 0.36f), Iron, 0.12f);
        foreach (int side in Sides)
        {
            shapes.Bent(
                0.16f,
                Steel,
                default,
                new(side * 0.7f, -0.25f, 0),
                new(side * 0.98f, 0.05f, 0),
                new(side * 0.92f, 0.65f, 0)
            );
            // The glowing tip continues from the arm's end and narrows to a point. The thin vein
            // follows the arm's bends at a depth of 0.15, so with its radius of 0.04 it stands out
            // of the 0.16 thick steel.
            shapes.Glowing(() =>
            {
                shapes.Tube(new(side * 0.92f, 0.65f, 0), new(side * 0.78f, 1.05f, 0), 0.16f, Ember, 0.01f);
                shapes.Bent(
                    0.04f,
                    Ember,
                    new(side * 0.3f, -0.1f, 0.16f),
                    new(side * 0.7f, -0.25f, 0.15f),
                    new(side * 0.98f, 0.05f, 0.15f),
                    new(side * 0.92f, 0.6f, 0.15f)
                );
            });
        }
        // The block's front is at 0.18 and the turned plate reaches 0.21, so it shows as a glowing
        // diamond.
        shapes.Glowing(() => shapes.Plank(Ahead * 0.17f, new(0.26f, 0.26f, 0.08f), new(0, 0, 45), Ember));
    }
}
