/*
 * Builds the truck's engines out of simple shapes and hands the building methods to a PartSet.
 * Each method adds its shapes to the MeshBuilder it is given and returns nothing, with X across, Y
 * up and Z ahead. Shapes come from the builder's own Box and Group and from the helpers of
 * Coachwork, which put the placement back to the default after a turned shape, so no reset is
 * needed here. Parts that look joined only touch or overlap, so whoever moves one shape must check
 * its neighbours.
 */
using System.Numerics;
using static Content.Coachwork;

namespace Content;

/// <summary>What drives the truck. Engines are only seen in pictures.</summary>
internal static class EngineParts
{
    /// <summary>
    /// Mower needs a lambda because it also takes a paint; the other builders fit as they are.
    /// </summary>
    public static readonly PartSet All = new(
        [shapes => Mower(shapes, Red), HandMixer, WashingMachine, TwoMowers],
        [VanDiesel, FirePump, BoatEngine],
        SteamBoiler,
        ForgedHeart,
        new(0, 1.5f, 0.45f)
    );

    private static void Mower(MeshBuilder shapes, uint paint)
    {
        shapes.Box(new(0, 0.35f, 0), new(1.1f, 0.36f, 1.5f), paint, 0.16f);
        // The outline runs upwards from the foot. Two radii at height 0.28 make a flat ledge, so
        // the cream cap stands 0.06 out over the iron.
        shapes.Lathe(
            new(0, 0.5f, 0.1f),
            Upward,
            14,
            (0.36f, 0, Iron),
            (0.36f, 0.28f, Iron),
            (0.42f, 0.28f, Cream),
            (0.36f, 0.48f, Cream),
            (0, 0.52f, Cream)
        );
        // The three turns lie at heights 0.57 to 0.71, below the cap, which starts at 0.5 + 0.28 =
        // 0.78.
        shapes.Tied(new(0, 0.64f, 0.1f), Upward, 0.38f);
        shapes.Bent(
            0.055f,
            Chrome,
            new(-0.42f, 0.45f, -0.6f),
            new(-0.42f, 1.6f, -1.15f),
            new(0.42f, 1.6f, -1.15f),
            new(0.42f, 0.45f, -0.6f)
        );
        // Half a step of offset puts the four ways on the diagonals, 0.71 along both X and Z.
        // Multiplied part by part, that sets the wheels at X ±0.6 and Z ±0.53. The lift of 0.26
        // equals their radius, so they stand on height 0.
        foreach (var way in Around(Upward, 4, 0.5f))
        {
            var hub = way * new Vector3(0.85f, 0, 0.75f) + Upward * 0.26f;
            shapes.Puck(hub, Across, 0.26f, 0.16f, Rubber);
            shapes.Puck(hub, Across, 0.12f, 0.2f, Cream);
        }
    }

    private static void TwoMowers(MeshBuilder shapes)
    {
        // With its wheels a mower is about 1.4 wide, so two of them 1.4 apart just meet in the
        // middle.
        shapes.Group(new(0.7f, 0, -0.2f), 0, 1, mower => Mower(mower, Green));
        shapes.Group(new(-0.7f, 0, 0.2f), 0, 1, mower => Mower(mower, Yellow));
        // The rope ends at the front of each engine body: 0.1 - 0.2 + 0.36 = 0.26 and 0.1 + 0.2 +
        // 0.36 = 0.66 along Z.
        shapes.Tube(new(0.7f, 0.7f, 0.25f), new(-0.7f, 0.7f, 0.65f), 0.05f, Twine);
    }

    private static void HandMixer(MeshBuilder shapes)
    {
        const uint mint = 0x8AD6BE;
        shapes.Box(new(0, 1.2f, 0), new(1.5f, 0.62f, 0.7f), mint, 0.28f);
        shapes.Bent(
            0.11f,
            Cream,
            new(-0.5f, 1.4f, 0),
            new(-0.42f, 1.85f, 0),
            new(0.45f, 1.85f, 0),
            new(0.55f, 1.4f, 0)
        );
        shapes.Knob(new(0.3f, 1.98f, 0), 0.1f, Red);
        // The radius must stay above the box's half depth of 0.35, else the string sinks into the
        // front.
        shapes.Tied(new(-0.25f, 1.2f, 0), Across, 0.39f);
        foreach (float x in new[] { 0.05f, 0.55f })
        {
            shapes.Tube(new(x, 1, 0.05f), new(x, 0, 0.05f), 0.04f, Chrome);
            shapes.Hoop(new(x, 0.2f, 0.05f), Ahead, 0.23f, 0.04f, Chrome);
            shapes.Hoop(new(x, 0.2f, 0.05f), Across, 0.23f, 0.04f, Chrome);
        }
    }

    private static void WashingMachine(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.85f, 0), new(1.45f, 1.7f, 1.2f), White, 0.1f);
        shapes.Box(new(0, 1.46f, 0.6f), new(1.25f, 0.26f, 0.04f), 0xC9D8E2);
        // The knobs fall at -0.42, -0.16 and 0.1, so the last one alone is red.
        foreach (float x in Spaced(-0.42f, 0.1f, 3))
            shapes.Knob(new(x, 1.46f, 0.62f), 0.08f, x < 0 ? Iron : Red);
        shapes.Hoop(new(0, 0.72f, 0.62f), Ahead, 0.44f, 0.09f, Iron);
        // The edge of the pane, at 0.42, hides inside the ring, which covers radii from 0.35 to
        // 0.53.
        shapes.Puck(new(0, 0.72f, 0.6f), Ahead, 0.42f, 0.08f, 0x5CB4E0);
        shapes.Plank(new(0.05f, 0.66f, 0.65f), new(0.16f, 0.4f, 0.04f), new(0, 0, 30), Red); // the missing sock
        shapes.Plank(new(0.06f, 0.52f, 0.65f), new(0.3f, 0.15f, 0.04f), new(0, 0, 30), Red);
        // A thin slab, 0.025 wider than the case on each side, shows as a strap round it.
        shapes.Box(new(0, 0.86f, -0.1f), new(1.5f, 1.74f, 0.07f), Twine);
        // The bubbles are 0.2 * √3 = 0.35 apart, a little less than two radii, so they cling
        // together.
        foreach (var way in Around(Upward, 3))
            shapes.Knob(way * 0.2f + new Vector3(0.3f, 1.8f, 0.1f), 0.18f, 0xDDF2FA);
    }

    private static void VanDiesel(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.5f, 0), new(1, 1, 1.6f), Iron, 0.1f);
        shapes.Box(new(0, 1.15f, 0), new(0.9f, 0.4f, 1.6f), Blue, 0.14f);
        shapes.Box(new(0, 1.16f, 0), new(0.22f, 0.42f, 1.62f), White, 0.1f);
        foreach (float z in Spaced(-0.57f, 0.57f, 4))
            shapes.Bent(0.1f, Chrome, new(0.4f, 0.85f, z), new(0.75f, 0.8f, z), new(0.8f, 0.3f, z - 0.1f));
        shapes.Puck(new(0, 1.5f, -0.35f), Upward, 0.36f, 0.2f, Blue);
        // Adding part of the outward way to the axis leans each blade outwards by about 17
        // degrees, so the fan is dished. Puck makes the axis unit length again.
        foreach (var way in Around(Ahead, 5))
            shapes.Puck(way * 0.3f + new Vector3(0, 0.55f, 0.92f), Ahead + way * 0.3f, 0.17f, 0.04f, Blue);
        shapes.Knob(new(0, 0.55f, 0.92f), 0.14f, White);
    }

    private static void FirePump(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.1f, 0), new(1.8f, 0.2f, 1), Iron, 0.05f);
        shapes.Lathe(
            new(0.45f, 0.2f, 0),
            Upward,
            16,
            (0.4f, 0, Blue),
            (0.4f, 0.95f, Blue),
            (0.48f, 0.95f, White),
            (0.48f, 1.1f, White),
            (0.38f, 1.1f, Blue),
            (0.25f, 1.38f, Blue),
            (0, 1.46f, Blue)
        );
        shapes.Puck(new(0.45f, 0.8f, 0.42f), Ahead, 0.21f, 0.1f, White);
        shapes.Plank(new(0.48f, 0.84f, 0.48f), new(0.04f, 0.2f, 0.02f), new(0, 0, -35), Red);
        // Radii 0.15, 0.33 and 0.51 are 0.18 apart, less than two thicknesses of 0.1, so the rings
        // overlap and look like one coiled hose.
        foreach (float radius in Spaced(0.15f, 0.51f, 3))
            shapes.Hoop(new(-0.5f, 0.78f, 0.25f), Ahead, radius, 0.1f, Red);
        shapes.Tube(new(-0.85f, 1.1f, 0.25f), new(-0.7f, 1.8f, 0.35f), 0.13f, Brass, 0.06f);
        shapes.Knob(new(-0.66f, 1.98f, 0.37f), 0.11f, 0x8AD8F5);
    }

    private static void BoatEngine(MeshBuilder shapes)
    {
        shapes.Box(new(0, 1.65f, 0), new(1.15f, 0.8f, 0.8f), Blue, 0.28f);
        shapes.Box(new(0, 1.55f, 0), new(1.18f, 0.16f, 0.83f), White, 0.08f);
        shapes.Box(new(0, 0.75f, 0), new(0.4f, 1.3f, 0.22f), Chrome, 0.08f);
        shapes.Tube(new(-0.4f, 1.35f, 0), new(-1.15f, 1.5f, 0), 0.08f, Rubber);
        shapes.Tube(new(-0.35f, 0.2f, 0), new(0.5f, 0.2f, 0), 0.1f, Blue, 0.18f);
        // The cross product points along the circle, so each blade is pitched by about 22 degrees
        // in the same turning sense, as a propeller needs.
        foreach (var way in Around(Across, 3))
            shapes.Puck(
                way * 0.28f + new Vector3(0.58f, 0.2f, 0),
                Across + Vector3.Cross(way, Across) * 0.4f,
                0.21f,
                0.04f,
                White
            );
        shapes.Knob(new(0.6f, 0.2f, 0), 0.13f, Red);
    }

    private static void SteamBoiler(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.12f, 0), new(1, 0.24f, 1.7f), Steel, 0.05f);
        shapes.Puck(new(0, 0.78f, 0), Ahead, 0.6f, 1.7f, Violet);
        foreach (float z in Spaced(-0.8f, 0.8f, 4))
            shapes.Hoop(new(0, 0.78f, z), Ahead, 0.6f, 0.05f, Brass);
        shapes.Horn(new(0, 0.9f, 0.45f), new(0, 2, 0.45f), 0.42f, Brass);
        shapes.Knob(new(0, 1.38f, -0.35f), 0.28f, Brass);
        // Rim, dial and needle end at Z 0.91, 0.93 and 0.95; each must stand out past the one
        // before to be seen.
        shapes.Puck(new(0, 0.78f, 0.87f), Ahead, 0.3f, 0.08f, Brass);
        shapes.Puck(new(0, 0.78f, 0.9f), Ahead, 0.23f, 0.06f, White);
        shapes.Plank(new(0.04f, 0.84f, 0.94f), new(0.04f, 0.22f, 0.02f), new(0, 0, -35), Red);
        var hub = new Vector3(0.7f, 0.5f, -0.2f);
        shapes.Hoop(hub, Across, 0.45f, 0.07f, Brass);
        foreach (var way in Around(Across, 6))
            shapes.Tube(hub, hub + way * 0.45f, 0.04f, Brass);
    }

    private static void ForgedHeart(MeshBuilder shapes)
    {
        // The smaller hearts are deeper, so each shows in front of the larger ones. The ember
        // heart of 0.88 is seen as a glowing rim between the steel ones of 1.05 and 0.72.
        shapes.Glowing(() => Heart(0.88f, 0.44f, Ember));
        Heart(1.05f, 0.36f, Steel);
        Heart(0.72f, 0.5f, Steel);
        shapes.Glowing(() => Heart(0.36f, 0.56f, 0xFFB060));
        foreach (int side in Sides)
        {
            shapes.Bent(
                0.13f,
                Iron,
                new(side * 0.4f, 1.3f, -0.1f),
                new(side * 0.45f, 1.8f, -0.1f),
                new(side * 0.7f, 2, -0.1f)
            );
            shapes.Glowing(() => shapes.Knob(new(side * 0.72f, 2.02f, -0.1f), 0.12f, Ember));
        }

        // A heart is a square stood on its corner with a disc on each upper edge. Its tip lies at
        // 0.85 - 0.807 * size, which for 1.05 is just above 0.
        void Heart(float size, float half, uint colour)
        {
            shapes.Plank(new(0, 0.85f - 0.1f * size, 0), new(size, size, 2 * half), new(0, 0, 45), colour);
            // A disc's middle is the middle of an edge: half a side at 45 degrees is 0.354 * size,
            // and 0.354 - 0.1 gives the 0.254. The side also changes the thickness by 0.01, so
            // that the overlapping faces do not share a plane and flicker.
            foreach (int side in Sides)
                shapes.Puck(
                    new(side * 0.354f * size, 0.85f + 0.254f * size, 0),
                    Ahead,
                    size / 2,
                    2 * half + 0.01f * side,
                    colour
                );
        }
    }
}
