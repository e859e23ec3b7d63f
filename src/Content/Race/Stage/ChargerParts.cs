/*
 * Draws the models of the chargers, one method for each, out of simple solids added to a
 * MeshBuilder. All refers to these methods without calling them, so a new charger has to be
 * entered there to be found. The methods share no state but the builder they are given, and work
 * in local coordinates with the foot near y = 0 and the front towards positive z. Colours,
 * directions and helpers such as Around, Spaced and Sides come from Coachwork.
 */
using System.Numerics;
using static Content.Coachwork;

namespace Content;

/// <summary>Chargers. They stand on the bonnet, low enough to look over.</summary>
internal static class ChargerParts
{
    public static readonly PartSet All = new(
        [CoffeePot, Bellows, WateringCan, KitchenHood],
        [LeafBlower, TwinFans, BrassSnail],
        FairOrgan,
        ForgedTurbine,
        new(0, 0.98f, 0)
    );

    private static void CoffeePot(MeshBuilder shapes)
    {
        // Each entry is a radius, a height along the axis and a colour, from the foot up. The last
        // radius of 0 closes the lid.
        shapes.Lathe(
            default,
            Upward,
            16,
            (0.44f, 0, Darker(Red)),
            (0.46f, 0.12f, Red),
            (0.3f, 0.8f, Red),
            (0.34f, 0.82f, Cream),
            (0.24f, 0.95f, Cream),
            (0, 1, Cream)
        );
        shapes.Knob(new(0, 1.06f, 0), 0.09f, Rubber);
        shapes.Bent(
            0.075f,
            Red,
            new(-0.35f, 0.25f, 0),
            new(-0.58f, 0.4f, 0),
            new(-0.62f, 0.72f, 0),
            new(-0.78f, 0.84f, 0)
        );
        shapes.Hoop(new(0.44f, 0.48f, 0), Ahead, 0.25f, 0.06f, Rubber);
        // At height 0.52 the wall's radius is about 0.37, so dots of 0.075 centred at 0.32 are
        // mostly sunk and stand out by some 0.03. A change to the profile above needs this radius
        // changed too.
        foreach (var way in Around(Upward, 7))
            shapes.Knob(way * 0.32f + new Vector3(0, 0.52f, 0), 0.075f, Cream);
        shapes.Tied(new(0, 0.18f, 0), Upward, 0.46f);
    }

    private static void Bellows(MeshBuilder shapes)
    {
        // Seven discs open like a fan about one hinge, by 0.11 radians each, from 0 to 0.66 (about
        // 38 degrees). The first and last are the boards with handles; those between alternate in
        // radius, 0.47 for odd and 0.38 for even, which makes the folds.
        for (int i = 0; i <= 6; i++)
        {
            bool board = i is 0 or 6;
            var up = new Vector3(0, MathF.Cos(i * 0.11f), MathF.Sin(i * 0.11f));
            // This is up turned by a right angle, so it lies in the disc's plane and points from
            // the hinge to the disc's centre. For i = 0 it is straight back, (0, 0, -1).
            var back = new Vector3(0, up.Z, -up.Y);
            var hinge = new Vector3(0, 0.08f, 0.5f);
            shapes.Puck(
                hinge + back * 0.6f,
                up,
                board ? 0.52f : 0.38f + i % 2 * 0.09f,
                0.09f,
                board ? Wood
                    : i % 2 == 0 ? 0x7A3A34u
                    : 0xB8564Au
            );
            if (board)
                shapes.Tube(hinge + back, hinge + back * 1.45f, 0.075f, DarkWood);
        }
        shapes.Tube(new(0, 0.14f, 0.3f), new(0, 0.14f, 1), 0.18f, 0xD9B25E, 0.05f);
        shapes.Tied(new(0, 0.14f, 0.5f), Ahead, 0.17f);
    }

    private static void WateringCan(MeshBuilder shapes)
    {
        shapes.Pot(new(0.15f, 0, 0), 0.42f, 0.38f, 0.72f, Green, 0x6CC3DA);
        shapes.Tube(new(-0.15f, 0.15f, 0.1f), new(-0.72f, 0.8f, 0.4f), 0.1f, Green, 0.06f);
        // The second radius is larger than the first here, so the tube widens into the rose, while
        // the spout before it narrows to 0.06 to meet it.
        shapes.Tube(new(-0.68f, 0.75f, 0.38f), new(-0.8f, 0.9f, 0.54f), 0.06f, Yellow, 0.25f);
        shapes.Hoop(new(0.15f, 0.7f, 0), Across, 0.36f, 0.05f, Darker(Green));
        shapes.Hoop(new(0.58f, 0.38f, 0), Ahead, 0.23f, 0.05f, Darker(Green));
        shapes.Tied(new(0.15f, 0.2f, 0), Upward, 0.43f);
    }

    private static void KitchenHood(MeshBuilder shapes)
    {
        const uint copper = 0xD98A58;
        shapes.Box(new(0, 0.1f, 0), new(1.25f, 0.2f, 1.1f), Cream, 0.03f);
        // A turn of 45 degrees sets the four-sided hood square with the box under it.
        shapes.At(default, new(0, 45, 0)).Turned(4, (0.82f, 0.2f, Darker(copper, 0.1f)), (0.32f, 0.6f, copper));
        // At(default) clears that turn, which would otherwise hold for the shapes below. The flue
        // starts at 0.55, a little inside the hood that ends at 0.6, so no gap shows.
        shapes.At(default).Box(new(0, 0.8f, 0), new(0.46f, 0.5f, 0.46f), copper);
        shapes.Box(new(0, 1.055f, 0), new(0.34f, 0.02f, 0.34f), Rubber);
        // The knobs stand at -0.4, -0.2 and 0. Since only the last isn't below zero, it alone is
        // red.
        foreach (float x in Spaced(-0.4f, 0, 3))
            shapes.Knob(new(x, 0.1f, 0.56f), 0.06f, x < 0 ? Rubber : Red);
        shapes.Tied(new(0, 0.78f, 0), Upward, 0.32f);
        shapes.Tube(new(0.68f, 0.5f, 0.3f), new(0.68f, 0.05f, 0.5f), 0.03f, Chrome); // a ladle came with it
        shapes.Knob(new(0.68f, 0.02f, 0.54f), 0.13f, Chrome);
    }

    private static void LeafBlower(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.36f, -0.25f), new(0.66f, 0.7f, 0.8f), Blue, 0.26f);
        shapes.Puck(new(0, 0.36f, -0.25f), Across, 0.26f, 0.72f, White);
        // Each disc along this axis is longer and narrower than the one before (0.66, 0.72, 0.76),
        // so both stand out from the housing at either side.
        shapes.Puck(new(0, 0.36f, -0.25f), Across, 0.17f, 0.76f, Rubber);
        shapes.Tube(new(0, 0.3f, 0), new(0, 0.42f, 1), 0.2f, Rubber, 0.13f);
        shapes.Puck(new(0, 0.34f, 0.3f), new(0, 0.12f, 1), 0.21f, 0.14f, White);
        shapes.Bent(
            0.06f,
            Blue,
            new(0, 0.6f, -0.55f),
            new(0, 0.95f, -0.45f),
            new(0, 0.95f, -0.05f),
            new(0, 0.6f, 0.08f)
        );
        shapes.Plank(new(0.12f, 0.62f, 1.15f), new(0.26f, 0.03f, 0.18f), new(-40, 30, 20), 0xF09A3C);
        shapes.Plank(new(-0.16f, 0.4f, 1.22f), new(0.22f, 0.03f, 0.16f), new(50, -20, 0), Yellow);
    }

    private static void TwinFans(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.07f, 0), new(1.2f, 0.14f, 0.7f), Blue, 0.05f);
        foreach (int side in Sides)
        {
            var hub = new Vector3(side * 0.42f, 0.52f, 0.1f);
            // The profile runs out along the back, over the rim and in again to a depth of 0,
            // which leaves a hollow for the blades. The point at 0.42, 0.16 comes twice, so that
            // blue changes to white at a sharp edge.
            shapes.Lathe(
                hub,
                Ahead,
                18,
                (0, -0.3f, Blue),
                (0.4f, -0.22f, Blue),
                (0.42f, 0.16f, Blue),
                (0.42f, 0.16f, White),
                (0.35f, 0.2f, White),
                (0.33f, 0, Rubber),
                (0, 0, Rubber)
            );
            // The phase of side * 0.2 mirrors one fan in the other. Blades reach 0.19 + 0.115 =
            // 0.305, inside the opening of 0.33, and sit 0.08 in front of its floor.
            foreach (var way in Around(Ahead, 4, side * 0.2f))
                shapes.Puck(hub + way * 0.19f + Ahead * 0.08f, Ahead + way * 0.3f, 0.115f, 0.03f, White);
            shapes.Knob(hub + Ahead * 0.12f, 0.09f, Blue);
        }
    }

    private static void BrassSnail(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.06f, 0), new(1.2f, 0.12f, 0.7f), Blue, 0.05f);
        // The shell reaches 0.3 + 0.2 = 0.5 from its centre at 0.6, down to 0.1, so it rests
        // slightly inside the base, whose top is at 0.12.
        shapes.Hoop(new(0.15f, 0.6f, 0), Ahead, 0.3f, 0.2f, Brass);
        shapes.Hoop(new(0.12f, 0.6f, 0.17f), Ahead, 0.14f, 0.1f, Darker(Brass, 0.12f));
        shapes.Knob(new(0.11f, 0.6f, 0.24f), 0.09f, White);
        shapes.Bent(0.17f, Blue, new(0.55f, 0.22f, 0), new(-0.45f, 0.24f, 0), new(-0.56f, 0.5f, 0.08f));
        shapes.Knob(new(-0.56f, 0.52f, 0.08f), 0.19f, Blue);
        shapes.Puck(new(-0.33f, 0.24f, 0), Across, 0.19f, 0.1f, White);
        foreach (int side in Sides)
        {
            // Both stalks start from one point in the head and part to x = -0.71 and -0.45.
            var eye = new Vector3(-0.58f + side * 0.13f, 0.92f, 0.12f);
            shapes.Tube(new(-0.56f, 0.55f, 0.08f), eye, 0.03f, Blue);
            shapes.Knob(eye, 0.07f, White);
        }
    }

    private static void FairOrgan(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.2f, 0), new(1.35f, 0.4f, 0.8f), Violet, 0.08f);
        shapes.Box(new(0, 0.42f, 0), new(1.42f, 0.06f, 0.86f), Brass);
        shapes.Box(new(0, 0.24f, 0.48f), new(1.05f, 0.08f, 0.24f), White);
        foreach (float x in Spaced(-0.54f, 0.54f, 7))
        {
            // The pipes make a gable: 1.25 high in the middle, at x = 0, and about 0.79 at the
            // ends, where x is 0.54 either way.
            float top = 1.25f - MathF.Abs(x) * 0.85f;
            shapes.Tube(new(x, 0.4f, 0), new(x, top, 0), 0.085f, Brass);
            shapes.Puck(new(x, top, 0), Upward, 0.1f, 0.07f, Violet);
            shapes.Box(new(x, 0.58f, 0.08f), new(0.07f, 0.09f, 0.03f), Rubber);
            // Keys are drawn closer together than the pipes, by 0.8, so that the outermost, at
            // 0.432, stay on the white board, which ends at 0.525.
            shapes.Box(new(x * 0.8f, 0.29f, 0.45f), new(0.06f, 0.04f, 0.13f), Rubber);
        }
        foreach (int side in Sides)
            shapes.Horn(new(side * 0.6f, 0.3f, 0), new(side * 0.92f, 0.62f, 0.42f), 0.22f, Brass);
    }

    private static void ForgedTurbine(MeshBuilder shapes)
    {
        var hub = new Vector3(0, 0.55f, 0);
        shapes.Box(new(0, 0.08f, 0), new(0.8f, 0.16f, 0.9f), Iron, 0.05f);
        // The profile turns back at the front, from 0.58 to 0.38, to form an inner wall, and stays
        // open there. The glowing disc below, with radius 0.41 against 0.4, closes the opening.
        shapes.Lathe(
            hub,
            Ahead,
            18,
            (0.26f, -0.65f, Steel),
            (0.46f, -0.2f, Steel),
            (0.5f, 0.55f, Iron),
            (0.41f, 0.58f, Iron),
            (0.4f, 0.38f, Rubber)
        );
        // The spokes lie at 0.44, in front of the glowing disc at 0.37, so they show dark against
        // it.
        foreach (var way in Around(Ahead, 8))
            shapes.Beam(hub + Ahead * 0.44f, hub + way * 0.42f + Ahead * 0.44f, 0.09f, Steel);
        shapes.Tube(hub + Ahead * 0.4f, hub + Ahead * 0.82f, 0.16f, Iron, 0.01f);
        foreach (int side in Sides)
            shapes.Plank(
                hub + new Vector3(side * 0.55f, 0.1f, -0.2f),
                new(0.5f, 0.06f, 0.45f),
                new(0, side * 25, side * 25),
                Steel
            );
        // What is drawn inside this callback glows, so steel and iron parts must stay outside it.
        // The hoops are thick enough to stand out of the casing: the front one reaches 0.48 +
        // 0.045 = 0.525, where the casing has at most 0.5.
        shapes.Glowing(() =>
        {
            shapes.Puck(hub + Ahead * 0.37f, Ahead, 0.41f, 0.02f, Ember);
            shapes.Hoop(hub + Ahead * 0.55f, Ahead, 0.48f, 0.045f, Ember);
            shapes.Hoop(hub - Ahead * 0.1f, Ahead, 0.46f, 0.04f, Ember);
        });
    }
}
