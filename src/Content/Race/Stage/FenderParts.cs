/*
 * Builds the truck's bumpers from simple shapes and hands the building methods to a PartSet. The
 * origin is the middle of the nose: X runs across, Z ahead, and heights below 0 hang under that
 * middle. Each method adds to the MeshBuilder it is given, and the two sides are mostly made by
 * one loop over Sides that mirrors X. The helpers of Coachwork put the placement back to the
 * default, but code that calls At itself must do so too. RamHorn is a step of ForgedRam and not a
 * bumper of its own.
 */
using System.Numerics;
using static Content.Coachwork;

namespace Content;

/// <summary>Bumpers, built round the middle of the truck's nose.</summary>
internal static class FenderParts
{
    public static readonly PartSet All = new(
        [GardenGate, ParkBench, BedFrame, Ladder],
        [PipeBar, TramBuffer, PloughBlade],
        CastleGate,
        ForgedRam,
        new(0, 0.65f, 0.6f)
    );

    private static void GardenGate(MeshBuilder shapes)
    {
        // The slats stand at X -1, -0.6, -0.2, 0.2, 0.6 and 1. Number 4, at 0.6, is the odd one:
        // bare wood, and 7 degrees askew.
        foreach (var (i, x) in Spaced(-1, 1, 6).Index())
        {
            // The tops follow an arch: 0.61 for the two middle slats, 0.53 for the next and 0.37
            // at the ends.
            float top = 0.62f - 0.25f * x * x;
            shapes
                .At(new(x, 0, 0.24f), new(0, 0, i == 4 ? 7 : 0))
                .Prism(
                    [
                        new(-0.14f, -0.5f),
                        new(0.14f, -0.5f),
                        new(0.14f, top - 0.16f),
                        new(0, top),
                        new(-0.14f, top - 0.16f),
                    ],
                    -0.04f,
                    0.04f,
                    i == 4 ? Wood : White
                );
        }
        // Prism leaves the placement as it was set. Each slat replaces the one before, so one
        // reset after the loop is enough; without it the rails would be built from the last slat's
        // place.
        shapes.At(default);
        foreach (float y in new[] { -0.3f, 0.15f })
            shapes.Box(new(0, y, 0.15f), new(2.45f, 0.15f, 0.1f), Green);
        // The brace starts at Z 0.28, where the slats end, and the rails end at 0.2, where the
        // slats begin. So the slats are held between them.
        shapes.Plank(new(0, -0.08f, 0.31f), new(2.1f, 0.12f, 0.06f), new(0, 0, 13), Green);
        foreach (int side in Sides)
            shapes.Tied(new(side * 0.8f, 0.15f, 0.15f), Across, 0.14f);
    }

    private static void ParkBench(MeshBuilder shapes)
    {
        // Each higher slat sits 0.04 further back, so the backrest leans towards the truck.
        foreach (var (i, y) in Spaced(0.12f, 0.56f, 3).Index())
            shapes.Box(new(0, y, 0.16f - 0.04f * i), new(2.3f, 0.17f, 0.08f), i == 1 ? Wood : 0x4FA06A, 0.03f);
        foreach (float z in Spaced(0.3f, 0.74f, 3))
            shapes.Box(new(0, -0.08f, z), new(2.3f, 0.08f, 0.18f), 0x5DB478, 0.03f);
        foreach (int side in Sides)
        {
            float x = side * 1.08f;
            shapes.Bent(0.06f, Steel, new(x, 0.62f, 0), new(x, -0.15f, 0.12f), new(x, -0.55f, 0.05f));
            shapes.Bent(
                0.06f,
                Steel,
                new(x, 0.26f, 0.1f),
                new(x, 0.26f, 0.7f),
                new(x, 0.05f, 0.82f),
                new(x, -0.55f, 0.78f)
            );
            // Height 0.34 and depth 0.12 are those of the middle slat, so the string goes round
            // that one.
            shapes.Tied(new(side * 0.6f, 0.34f, 0.12f), Across, 0.15f);
        }
    }

    private static void BedFrame(MeshBuilder shapes)
    {
        const uint pink = 0xF2A0B4;
        // Seven points on the curve 0.62 - 0.3 * x * x, joined by straight tubes, look like a bent
        // rail; its ends at ±1.1 vanish into the posts.
        shapes.Bent(0.065f, pink, [.. Spaced(-1.1f, 1.1f, 7).Select(x => new Vector3(x, 0.62f - 0.3f * x * x, 0.2f))]);
        // The bars use the same curve and fall on the five inner points of the rail, about 0.37
        // apart. With another count their tops would miss the bends and rise slightly above the
        // straight pieces.
        foreach (float x in Spaced(-0.73f, 0.73f, 5))
            shapes.Tube(new(x, -0.3f, 0.2f), new(x, 0.62f - 0.3f * x * x, 0.2f), 0.045f, White);
        shapes.Box(new(0, -0.25f, 0.45f), new(2.05f, 0.28f, 0.6f), 0xBFD8F0, 0.12f);
        shapes.Plank(new(0.35f, 0, 0.46f), new(0.9f, 0.24f, 0.46f), new(20, 8, 0), White, 0.12f);
        foreach (int side in Sides)
        {
            shapes.Tube(new(side * 1.12f, -0.55f, 0.2f), new(side * 1.12f, 0.5f, 0.2f), 0.09f, pink);
            shapes.Knob(new(side * 1.12f, 0.6f, 0.2f), 0.16f, 0xD9B25E);
            shapes.Tied(new(side * 1.12f, 0, 0.2f), Upward, 0.12f);
        }
    }

    private static void Ladder(MeshBuilder shapes)
    {
        foreach (float y in new[] { -0.34f, 0.34f })
            shapes.Plank(new(0, y, 0.22f), new(2.7f, 0.15f, 0.18f), new(0, 0, 5), 0xE3AA62, 0.03f);
        // The rails are tilted by 5 degrees, whose tangent is 0.087, so each rung is lifted by x *
        // 0.087. Its ends shift by 0.03, which is 0.34 * 0.087, to keep it square to the rails.
        foreach (var (i, x) in Spaced(-1.1f, 1.1f, 6).Index())
            shapes.Tube(
                new(x + 0.03f, x * 0.087f - 0.34f, 0.22f),
                new(x - 0.03f, x * 0.087f + 0.34f, 0.22f),
                0.07f,
                i == 1 ? Red : Wood
            );
        // At X ±0.45 the tilted rail is 0.04 higher or lower, so the string follows it.
        foreach (int side in Sides)
            shapes.Tied(new(side * 0.45f, 0.34f + side * 0.04f, 0.22f), Across, 0.15f);
        shapes.Pot(new(0.9f, -0.55f, 0.52f), 0.19f, 0.23f, 0.38f, Chrome, Red);
    }

    private static void PipeBar(MeshBuilder shapes)
    {
        // The end points go back to Z -0.1, so the bar wraps round the corners of the nose.
        shapes.Bent(
            0.15f,
            Blue,
            new(-1.3f, -0.15f, -0.1f),
            new(-1.1f, -0.15f, 0.35f),
            new(1.1f, -0.15f, 0.35f),
            new(1.3f, -0.15f, -0.1f)
        );
        shapes.Bent(
            0.12f,
            Blue,
            new(-0.6f, -0.4f, 0.35f),
            new(-0.6f, 0.4f, 0.42f),
            new(-0.42f, 0.6f, 0.42f),
            new(0.42f, 0.6f, 0.42f),
            new(0.6f, 0.4f, 0.42f),
            new(0.6f, -0.4f, 0.35f)
        );
        foreach (int side in Sides)
        {
            // A collar 0.02 wider than the bar shows as a white band on it.
            shapes.Puck(new(side * 0.88f, -0.15f, 0.35f), Across, 0.17f, 0.18f, White);
            shapes.Puck(new(side * 0.24f, 0.2f, 0.42f), Ahead, 0.2f, 0.16f, White);
            // The lit glass ends at Z 0.52 and the housing at 0.5, so the glass stands out and
            // leaves a white rim of 0.05 round it.
            shapes.Glowing(() => shapes.Puck(new(side * 0.24f, 0.2f, 0.5f), Ahead, 0.15f, 0.04f, Yellow));
        }
    }

    /// <summary>The nose of a tram, with its lamp and bell, behind two sprung buffers.</summary>
    private static void TramBuffer(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.2f, 0.1f), new(1.7f, 0.85f, 0.26f), Blue, 0.11f);
        shapes.Box(new(0, 0.58f, 0.1f), new(1.76f, 0.16f, 0.32f), White, 0.05f);
        shapes.Puck(new(0, 0.3f, 0.28f), Ahead, 0.25f, 0.16f, Chrome);
        shapes.Glowing(() => shapes.Knob(new(0, 0.3f, 0.32f), 0.18f, Yellow));
        // The foot at 0.66 is the top of the white strip, 0.58 + 0.08, so the bell rests on it.
        shapes.Lathe(new(0, 0.66f, 0.1f), Upward, 12, (0.2f, 0, Brass), (0.13f, 0.17f, Brass), (0, 0.25f, Brass));
        shapes.Box(new(0, -0.25f, 0.18f), new(2.3f, 0.42f, 0.32f), Red, 0.05f);
        shapes.Hoop(new(0, -0.3f, 0.46f), Across, 0.14f, 0.05f, Steel);
        foreach (int side in Sides)
        {
            float x = side * 0.8f;
            shapes.Tube(new(x, -0.25f, 0.3f), new(x, -0.25f, 0.9f), 0.09f, Steel);
            // Three separate hoops pass for a spring. Their inner radius of 0.115 keeps them clear
            // of the rod of 0.09.
            foreach (float z in Spaced(0.42f, 0.76f, 3))
                shapes.Hoop(new(x, -0.25f, z), Ahead, 0.16f, 0.045f, Yellow);
            // Where the paint changes, a point is given twice at the same place, so one colour
            // does not fade into the next. The outline starts and ends at radius 0 to close the
            // buffer at both faces.
            shapes.Lathe(
                new(x, -0.25f, 0.86f),
                Ahead,
                18,
                (0, 0, Steel),
                (0.27f, 0, Steel),
                (0.27f, 0.08f, Steel),
                (0.27f, 0.08f, Red),
                (0.18f, 0.11f, Red),
                (0.18f, 0.11f, White),
                (0, 0.13f, White)
            );
        }
    }

    private static void PloughBlade(MeshBuilder shapes)
    {
        foreach (int side in Sides)
        {
            // The wings turn by opposite angles. Half a wing is 0.75 long, and 0.75 * cos 26° =
            // 0.67 is more than the 0.62 offset, so they overlap at the middle and leave no gap.
            shapes.Group(
                new(side * 0.62f, 0, 0.5f),
                side * 26,
                1,
                wing =>
                {
                    // Inside the group, places are measured from the wing's own middle. The lower
                    // board tilts one way and the upper one the other, which together give a
                    // hollow blade.
                    wing.Plank(new(0, -0.28f, 0.1f), new(1.5f, 0.55f, 0.1f), new(-32, 0, 0), Blue);
                    wing.Box(new(0, 0.05f, -0.04f), new(1.4f, 0.22f, 0.1f), White);
                    wing.Plank(new(0, 0.34f, 0.02f), new(1.44f, 0.42f, 0.1f), new(18, 0, 0), Blue, 0.04f);
                    wing.Box(new(0, -0.52f, 0.26f), new(1.56f, 0.08f, 0.16f), Chrome);
                }
            );
            shapes.Tube(new(side * 1.2f, 0.4f, 0.2f), new(side * 1.2f, 0.85f, 0.2f), 0.04f, White);
            shapes.Knob(new(side * 1.2f, 0.88f, 0.2f), 0.09f, Red);
        }
    }

    private static void CastleGate(MeshBuilder shapes)
    {
        foreach (float x in Spaced(-0.6f, 0.6f, 5))
        {
            shapes.Box(new(x, 0.05f, 0.36f), new(0.09f, 0.8f, 0.09f), Brass);
            // The spike starts 0.02 inside the bar and tapers almost to nothing, so each bar ends
            // in a point.
            shapes.Tube(new(x, -0.33f, 0.36f), new(x, -0.6f, 0.36f), 0.09f, Brass, 0.005f);
        }
        foreach (float y in new[] { -0.18f, 0.1f })
            shapes.Box(new(0, y, 0.38f), new(1.6f, 0.08f, 0.09f), Brass);
        shapes.Box(new(0, 0.45f, 0.32f), new(1.7f, 0.26f, 0.34f), Violet, 0.04f);
        foreach (float x in Spaced(-0.5f, 0.5f, 3))
            shapes.Box(new(x, 0.65f, 0.36f), new(0.26f, 0.18f, 0.24f), Lighter(Violet));
        foreach (int side in Sides)
        {
            var foot = new Vector3(side * 1.03f, -0.55f, 0.36f);
            // The step from 0.37 to 0.4 at height 1.15 makes the eaves, and from there the roof
            // narrows to a point.
            shapes.Lathe(
                foot,
                Upward,
                12,
                (0.34f, 0, Darker(Violet)),
                (0.28f, 0.9f, Violet),
                (0.37f, 1, Lighter(Violet)),
                (0.37f, 1.15f, Lighter(Violet)),
                (0.4f, 1.15f, Brass),
                (0, 1.65f, Lighter(Brass))
            );
            // At height 0.6 the tower's radius has shrunk to 0.3, and the window reaches 0.32, so
            // just its front shows. Moving the window up or down changes how far it stands out.
            shapes.Glowing(() => shapes.Box(foot + new Vector3(0, 0.6f, 0.29f), new(0.12f, 0.26f, 0.06f), Yellow));
        }
    }

    /// <summary>A ram's head with glowing horns, on a spiked beam.</summary>
    private static void ForgedRam(MeshBuilder shapes)
    {
        const uint face = 0xA9AEC2;
        shapes.Box(new(0, -0.28f, 0.16f), new(2.3f, 0.4f, 0.32f), Steel, 0.08f);
        shapes.Knob(new(0, 0.3f, 0.42f), 0.43f, face);
        shapes.Tube(new(0, 0.22f, 0.55f), new(0, -0.18f, 0.98f), 0.33f, face, 0.2f);
        // The ball has the radius of the muzzle's end and the same middle, so it rounds it off.
        shapes.Knob(new(0, -0.18f, 0.98f), 0.2f, Steel);
        foreach (int side in Sides)
        {
            RamHorn(shapes, side);
            // A positive angle raises the +X end, so the outer ends of both brows go up and the
            // ram frowns.
            shapes.Plank(new(side * 0.2f, 0.51f, 0.77f), new(0.26f, 0.08f, 0.12f), new(0, 0, side * 24), Steel);
            shapes.Glowing(() =>
            {
                shapes.Knob(new(side * 0.21f, 0.38f, 0.78f), 0.085f, Yellow);
                shapes.Tube(new(side * 1.02f, -0.3f, 0.3f), new(side * 1.08f, -0.3f, 0.75f), 0.14f, Ember, 0.01f);
            });
        }
    }

    /// <summary>From the brow up and outwards, then down and round on itself.</summary>
    private static void RamHorn(MeshBuilder shapes, int side)
    {
        const int rings = 18;
        // Each ring is a ball and a tube that narrows to the next ring's thickness. The ball fills
        // the corner where two tubes meet at an angle, and the changing colour makes the ridges.
        for (int ring = 0; ring < rings; ring++)
        {
            // Without the cast this would be a whole-number division and give 0 for each ring.
            float share = ring / (float)rings;
            float next = (ring + 1) / (float)rings;
            uint colour = ring % 2 == 0 ? Ember : Lighter(Ember);
            shapes.Knob(At(share), Thickness(share), colour);
            shapes.Tube(At(share), At(next), Thickness(share), colour, Thickness(next));
        }

        Vector3 At(float share)
        {
            // The angle falls by 7.4 radians, about 1.2 turns, while the radius shrinks from 0.48
            // to 0.18 and the horn moves 0.4 ahead. Both keep the last part from running into the
            // first. The horn starts near X 0.27, height 0.6, at the brow, and the side mirrors X
            // alone.
            float angle = 2.7f - 7.4f * share;
            float radius = 0.48f - 0.3f * share;
            return new(
                side * (0.7f + radius * MathF.Cos(angle)),
                0.4f + radius * MathF.Sin(angle),
                0.3f + 0.4f * share
            );
        }

        // From 0.19 at the brow to 0.04 at the tip; the share must stay between 0 and 1, or the
        // radius could fall below zero.
        static float Thickness(float share) => 0.19f - 0.15f * share;
    }
}
