/*
 * Models nine pieces of furniture for the crew's breaks, each in one method that adds painted
 * shapes to the builder it is given. FindModels lists these methods from plain to best and runs
 * them through Joinery.Mesh, so their order there, not here, decides which id they get. All stand
 * on y = 0 and look towards +z. Mirrored pieces come from loops over Sides, where side is -1 and
 * then 1 and serves as a factor. Methods that change the builder's placement or its TwoSided flag
 * set it back before they go on to other shapes.
 */
using static Content.Finds.Joinery;

namespace Content.Finds;

/// <summary>Where the crew takes its breaks: four metres by three at most.</summary>
internal static class Lounges
{
    public static void GardenChairs(MeshBuilder s)
    {
        s.Part((-1.1, 0, 0.2), 14, 1, chair => Chair(chair, 0xD8655A));
        s.Part((1.1, 0, 0.2), -6, 1, chair => Chair(chair, 0x6FA868));
        // The last ring lies at 0.5, under the rim at 0.55, so the earth dips towards the middle;
        // the stem starts at that height.
        s.Lathe((0, 0, -0.2), default, 8, (0.22, 0, Rust), (0.32, 0.55, 0xD88858), (0, 0.5, 0x6B4034));
        s.Bar((0, 0.5, -0.2), (0, 1.9, -0.2), 0.07, Green);
        s.Dial((0, 2, -0.15), 0.36, Yellow, Yellow);
        s.Orb((0, 2, -0.05), 0.17, 0x7A5034);

        // Static, with a builder of its own, so it cannot draw on the outer one by mistake. Part
        // hands it the builder to use.
        static void Chair(MeshBuilder s, uint cloth)
        {
            foreach (int side in Sides)
            {
                double x = side * 0.66;
                s.Bar((x, 0, 0.5), (x, 2.05, -0.95), 0.12, Wood);
                s.Bar((x, 0, -0.8), (x, 0.8, 1), 0.12, Wood);
                s.Bar((x, 0, -1), (x, 1.5, -0.6), 0.1, OldWood);
            }
            s.Bar((-0.66, 2.05, -0.95), (0.66, 2.05, -0.95), 0.13, Wood);
            s.Bar((-0.66, 0.8, 1), (0.66, 0.8, 1), 0.13, Wood);
            // Five strips of 0.24 cover -0.6 to 0.6, which is just the space between the side
            // rails: they stand at 0.66 and are 0.12 thick. The even strips take the cloth, so
            // both edges have the same colour.
            for (int i = 0; i < 5; i++)
            {
                uint stripe = i % 2 == 0 ? cloth : Cream;
                s.Tilted((-0.48 + i * 0.24, 1.3, -0.45), (-34, 0, 0), (0.24, 1.75, 0.05), stripe);
                s.Tilted((-0.48 + i * 0.24, 0.7, 0.5), (-14, 0, 0), (0.24, 0.05, 1.02), stripe);
            }
        }
    }

    public static void OldSofa(MeshBuilder s)
    {
        const uint plush = 0x86A060;
        s.Legs((0, 0.3, 0), 3, 1.1, 0.2, OldWood);
        // Legs still makes all four; this brick is wide enough to swallow the front right one and
        // ends at 0.28, just inside the sofa's underside at 0.275.
        s.Block((1.5, 0.14, 0.6), (0.6, 0.28, 0.45), Rust); // a brick for the missing leg
        s.Block((0, 0.55, 0), (3.3, 0.55, 1.5), 0x6F8A50, 0.1);
        foreach (int side in Sides)
        {
            s.Block((side * 0.72, 1.45, -0.55), (1.5, 1.4, 0.55), plush, 0.25);
            s.Tilted((side * 0.7, 0.95, 0.15), (0, 0, side * 4), (1.36, 0.38, 1.3), 0x9AB470, 0.16);
            s.Block((side * 1.6, 0.95, 0), (0.55, 1.15, 1.6), plush, 0.26);
        }
        s.Tilted((0.8, 1.6, -0.27), (0, 0, 14), (0.5, 0.45, 0.05), 0xE8B068);
        s.Tilted((-1.6, 0.9, 0.8), (0, 0, -10), (0.3, 0.36, 0.05), 0xD88878);
        s.Tilted((-0.95, 1.45, -0.05), (-20, 15, 12), (0.75, 0.7, 0.28), 0xD8655A, 0.13);
        // A loose spring: 14 points, each 1.4 radians further round and 0.055 higher, make 13 bars
        // and nearly three turns. It starts at 1.12, about level with the top of the right
        // cushion, so it seems to burst out of it.
        s.Wire(
            0.06,
            Steel,
            [
                .. Enumerable
                    .Range(0, 14)
                    .Select(i => (0.7 + 0.17 * Math.Cos(i * 1.4), 1.12 + i * 0.055, 0.4 + 0.17 * Math.Sin(i * 1.4))),
            ]
        );
    }

    public static void CrateTable(MeshBuilder s)
    {
        s.Crate((0, 0, 0), (1.6, 1.25, 1.4), Wood);
        // The remainder gives the column and the whole division the row. Alternating on i alone
        // makes a chequered board only because a row has an odd number of squares: square 4 ends
        // the first row even and square 5 starts the next one odd. With an even width it would
        // show stripes.
        for (int i = 0; i < 25; i++)
            s.Block((-0.6 + i % 5 * 0.3, 1.28, -0.6 + i / 5 * 0.3), (0.3, 0.05, 0.3), i % 2 == 0 ? 0xD8655Au : Cream);
        foreach (int side in Sides)
        {
            s.Part((side * 1.55, 0, 0.25), side * 15, 1, stool => stool.Crate(default, (0.9, 0.7, 0.9), OldWood));
            s.Mug((side * 0.45, 1.3, 0.35), 0.3, side < 0 ? Snow : Yellow);
        }
        s.Orb((0, 1.62, -0.25), 0.38, 0x6FA0C0, 0.34);
        s.Orb((0, 2, -0.25), 0.09, Cream);
        s.Bar((0.3, 1.55, -0.25), (0.65, 1.9, -0.25), 0.12, 0x6FA0C0);
        s.Wire(0.07, Iron, (-0.3, 1.8, -0.25), (-0.58, 1.8, -0.25), (-0.55, 1.5, -0.25), (-0.3, 1.45, -0.25));
    }

    public static void Hammock(MeshBuilder s)
    {
        const int steps = 8;
        // The left palm is turned by 180 degrees, so that both trunks lean outwards, away from the
        // cloth.
        foreach (int side in Sides)
            s.Part((side * 1.9, 0, -0.1), side < 0 ? 180 : 0, 1, Palm);
        // The cloth is a single sheet without thickness, so it needs both faces to be seen from
        // below. The flag is cleared after the loops, or later shapes would get them too.
        s.TwoSided = true;
        for (int stripe = 0; stripe < 5; stripe++)
        {
            uint colour = stripe % 2 == 0 ? Blue : Snow;
            // Every quad makes its own points. Neighbouring stripes could not share them, since a
            // point carries one colour and the edge would blur.
            for (int i = 0; i < steps; i++)
                s.Quad(
                    Knot(i, stripe, colour),
                    Knot(i + 1, stripe, colour),
                    Knot(i + 1, stripe + 1, colour),
                    Knot(i, stripe + 1, colour)
                );
        }
        s.TwoSided = false;
        s.Tilted((-0.85, 1.2, 0), (10, 0, -28), (0.6, 0.24, 0.7), Yellow, 0.11);

        // Maps the grid to x and z from -1 to 1. The belly is 1 in the middle and 0 at both ends,
        // where all stripes meet in one point at height 2. Halfway along, the height is 0.75 at
        // the centre line, 1.18 at the back edge and 0.82 at the front, so the cloth is hollow and
        // tips forward. The 2.0 keeps the division from being done in whole numbers.
        int Knot(int along, int across, uint colour)
        {
            double x = along * 2.0 / steps - 1;
            double z = across / 2.5 - 1;
            double belly = 1 - x * x;
            return s.Point(
                Vector((x * 1.95, 2 - belly * (1.25 - 0.25 * z * z + 0.18 * z), z * 0.85 * belly)),
                new(0, 1, 0.2f),
                colour
            );
        }

        static void Palm(MeshBuilder s)
        {
            s.Drum(default, 0.45, 0.45, Blue, 0xF0D9A0);
            // The trunk starts at 0.4, inside the pot that ends at 0.45. Leaning 3 degrees moves
            // its top about 0.16 sideways, which is why the leaves are fixed at 0.15.
            s.Lathe(default, (0, 0, -3), 6, (0.2, 0.4, OldWood), (0.17, 1.6, Wood), (0.13, 3.1, OldWood));
            for (int i = 0; i < 6; i++)
                s.Part(
                    (0.15, 3.1, 0),
                    i * 60 + 10,
                    1,
                    leaf => leaf.Profile(0, 0.34, Green, (0, 0), (0.45, 0.22), (0.8, 0.08), (1, -0.3))
                );
        }
    }

    public static void Pinball(MeshBuilder s)
    {
        s.Legs((0, 1, 0.1), 1.5, 2.1, 0.15, Steel);
        // From here to At(default) measures belong to the sloping table, whose back is the higher
        // end. Keep Lathe, Tilted and Star out of this stretch, as they would reset the placement.
        // The legs come earlier because they stay upright.
        s.At(new(0, 1.25f, 0.15f), new(10, 0, 0));
        s.Block(default, (1.8, 0.6, 2.5), Blue);
        s.Block((0, 0, 0), (1.84, 0.12, 2.54), Snow);
        s.Block((0, 0.3, 0), (1.55, 0.04, 2.25), 0x2F3F78);
        s.Block((0.6, 0, 1.4), (0.14, 0.14, 0.35), Red);
        s.Glowing(() =>
        {
            foreach (var (x, z, colour) in new[] { (-0.4, -0.6, Red), (0.4, -0.55, Yellow), (0, -0.05, Mint) })
                s.Orb((x, 0.4, z), 0.24, colour, 0.17);
            foreach (int side in Sides)
                s.Bar((side * 0.6, 0.37, 0.65), (side * 0.14, 0.37, 0.95), 0.14, Yellow);
        });
        s.Orb((0.3, 0.42, 0.35), 0.13, Snow);
        // Resets the placement first, so that the upright back box is measured from the floor
        // again.
        s.At(default).Block((0, 2.4, -1.1), (1.9, 1.6, 0.45), Red, 0.1);
        s.Block((0, 2.42, -0.87), (1.6, 1.3, 0.05), 0x2F3F78);
        s.Glowing(() =>
        {
            s.Star((0, 2.6, -0.82), 0.45, Yellow);
            for (int i = 0; i < 5; i++)
            {
                s.Block((-0.56 + i * 0.28, 1.98, -0.83), (0.19, 0.24, 0.05), Orange);
                s.Orb((-0.7 + i * 0.35, 3.26, -1.05), 0.12, Lamplight);
            }
        });
    }

    public static void CoffeeBar(MeshBuilder s)
    {
        s.Block((0, 0.62, -0.3), (3.5, 1.24, 1.2), Blue);
        s.Block((0, 0.85, -0.3), (3.54, 0.16, 1.24), Snow);
        s.Block((0, 1.3, -0.3), (3.8, 0.14, 1.5), Wood, 0.05);
        s.Block((-0.9, 1.9, -0.6), (1.4, 1.05, 0.6), Steel, 0.1);
        s.Block((-0.9, 2.35, -0.4), (1.5, 0.4, 0.95), Red, 0.1);
        foreach (int side in Sides)
        {
            // Spout and mug use the same x, so each mug stands under its spout; its foot at 1.38
            // rests on the counter, whose top is at 1.37.
            s.Block((-0.9 + side * 0.32, 2.05, -0.05), (0.16, 0.22, 0.3), Iron);
            s.Mug((-0.9 + side * 0.32, 1.38, 0), 0.28, Snow);
            s.Lathe(
                (side * 1, 0, 0.95),
                default,
                8,
                (0.32, 0, Steel),
                (0.07, 0.1, Steel),
                (0.07, 0.7, Steel),
                (0.38, 0.72, Red),
                (0.38, 0.88, Red),
                (0, 0.93, 0xF4786A)
            );
        }
        // The outline climbs the outside, crosses the lip from 0.62 to 0.54 and drops 0.07 to the
        // coffee. The repeated ring at 0.88 separates the white wall from the dark edge of the
        // drink, which then fades to a paler middle.
        s.Lathe(
            (0.85, 1.37, -0.3),
            default,
            12,
            (0.72, 0.06, Snow),
            (0.3, 0.08, Rope),
            (0.55, 0.45, Snow),
            (0.62, 0.95, Snow),
            (0.54, 0.95, Snow),
            (0.54, 0.88, 0x6B4034),
            (0, 0.88, 0xA8703F)
        );
        s.Wire(0.13, Snow, (1.42, 2.15, -0.3), (1.78, 2.1, -0.3), (1.72, 1.8, -0.3), (1.35, 1.72, -0.3));
        s.Puffs((0.8, 2.5, -0.3), 0.2);
    }

    public static void Jukebox(MeshBuilder s)
    {
        s.Podium(1.55);
        uint[] tubes = [Violet, 0xFF6FA8, 0xFFC84A, 0x5FE0D0, 0x50307A];
        // Five cases stand inside one another. Each is 0.3 narrower but 0.06 deeper than the last,
        // so it comes 0.03 further forward and leaves a band of 0.15 of the one behind, round the
        // arch as well. The outermost and innermost stay dull, and the three between them glow.
        foreach (var (i, colour) in tubes.Index())
        {
            double width = 2.3 - i * 0.3;
            double depth = 1.2 + i * 0.06;
            if (i is 0 or 4)
                Case();
            else
                s.Glowing(Case);

            void Case()
            {
                s.Block((0, 1.18, 0), (width, 2.05, depth), colour);
                s.Arch((0, 2.2, 0), (width, width / 2, depth), colour);
            }
        }
        // The innermost case ends at z = 0.72. The record and its label are set at 0.74 and 0.8,
        // so that each shows in front of what lies behind it.
        s.Dial((0, 2.15, 0.74), 0.46, Rubber, Rubber);
        s.Dial((0, 2.15, 0.8), 0.17, Red, Cream);
        s.Block((0, 1.5, 0.72), (1.7, 0.26, 0.25), Brass);
        for (int i = -2; i <= 2; i++)
        {
            s.Block((i * 0.2, 0.75, 0.74), (0.08, 1.1, 0.06), Brass);
            s.Block((i * 0.28, 1.52, 0.86), (0.18, 0.14, 0.05), Snow);
        }
        s.Block((0, 3.35, 0), (0.4, 0.3, 1.35), Brass);
        s.Glowing(() =>
        {
            s.Note((1.55, 2.7, 0.3), 0xFF6FA8);
            s.Note((-1.7, 2.3, 0.5), Yellow);
        });
    }

    public static void HotTub(MeshBuilder s)
    {
        // Goes up the outer wall, over the brass rim at 1.24 and down inside to the water at 1.05.
        // The water is a flat disc, so the tub has no depth below it.
        s.Lathe(
            default,
            default,
            18,
            (1.45, 0, 0x6A44A8),
            (1.6, 1.05, Violet),
            (1.6, 1.05, Brass),
            (1.7, 1.12, Brass),
            (1.62, 1.24, 0xFFD978),
            (1.38, 1.22, Brass),
            (1.36, 1.05, Brass),
            (1.36, 1.05, 0x3FB8E0),
            (0, 1.05, 0xA8F4FA)
        );
        // An open hoop without caps, about 0.02 wider than the sloping wall at the same height, so
        // that it shows on the outside.
        s.Lathe(default, default, 18, (1.51, 0.3, Brass), (1.53, 0.44, Brass));
        // Foam along an arc: steps of 0.42 radians from 1.9 to 6.1 cover about 240 degrees and
        // leave the rest of the edge clear. The radii repeat 0.14, 0.19 and 0.24.
        for (int i = 0; i < 11; i++)
            s.Orb((1.1 * Math.Cos(i * 0.42 + 1.9), 1.1, 1.1 * Math.Sin(i * 0.42 + 1.9)), 0.14 + i % 3 * 0.05, Snow);
        s.Wire(0.16, Brass, (-1.25, 1.2, -0.9), (-1.25, 2.1, -0.9), (-0.8, 2.15, -0.6), (-0.75, 1.85, -0.55));
        // The falling water reaches from 1.05, the surface, to 1.85, where the pipe ends; move one
        // and the block must follow.
        s.Block((-0.75, 1.45, -0.55), (0.11, 0.8, 0.11), Glass);
        s.Block((1.75, 0.3, 0.6), (0.7, 0.6, 1), Wood);
        s.Block((1.75, 0.68, 0.6), (0.55, 0.16, 0.7), Pink, 0.07);
        s.Orb((0.1, 1.25, 0.25), 0.46, 0xFFDC48, 0.33);
        s.Orb((0.35, 1.72, 0.3), 0.29, 0xFFDC48);
        s.Block((0.68, 1.68, 0.34), (0.28, 0.1, 0.24), Orange);
        s.Block((0.45, 1.8, 0.55), (0.08, 0.1, 0.06), Rubber);
        s.Puffs((0.6, 1.7, -0.9), 0.27);
    }

    public static void Fireplace(MeshBuilder s)
    {
        s.Block((0, 0.04, 0.85), (2.9, 0.08, 1.3), Brass);
        s.Block((0, 0.06, 0.85), (2.65, 0.08, 1.05), Violet);
        s.Block((0, 0.12, -0.35), (3.5, 0.24, 1.6), 0xB4A8B4);
        s.Block((0, 1.1, -0.7), (3, 2, 0.8), 0xC8664E);
        // The hearth opening is no hole but a thin plate and an arch of the same colour, 0.05 in
        // front of the brickwork. The fire burns before it.
        s.Block((0, 0.75, -0.28), (1.8, 1, 0.06), 0x3A2838);
        s.Arch((0, 1.25, -0.28), (1.8, 0.6, 0.06), 0x3A2838);
        s.Profile(-0.75, 0.7, 0xC8664E, (-1.1, 2.2), (1.1, 2.2), (0.65, 3.7), (-0.65, 3.7));
        s.Block((0, 3.72, -0.75), (1.55, 0.22, 0.95), Cream);
        s.Block((0, 2.15, -0.55), (3.5, 0.24, 1.2), Cream, 0.06);
        s.Gauge((0, 2.85, -0.36), 0.42, Brass);
        foreach (int side in Sides)
        {
            s.Block((side * 1.28, 1.1, -0.25), (0.45, 1.9, 0.4), Cream);
            s.Block((side * 1.28, 1.9, -0.22), (0.55, 0.16, 0.48), Brass);
            // With side in both ends, the two logs run from opposite corners and cross near the
            // middle.
            s.Bar((side * 0.7, 0.35, 0.3), (-side * 0.5, 0.5, -0.1), 0.24, 0x7A5034);
            s.Lathe(
                (side * 1.35, 2.27, -0.3),
                default,
                6,
                (0.2, 0, Brass),
                (0.07, 0.25, Brass),
                (0.08, 0.25, Snow),
                (0.08, 0.65, Snow)
            );
            // The candle ends at 2.92 and its flame starts at 2.9, so no gap shows between them.
            s.Glowing(() => Flame((side * 1.35, 2.9, -0.3), 0.22, Yellow));
            s.Glowing(() => Flame((side * 0.45, 0.45, 0), 0.7, 0xF4603C));
        }
        s.Glowing(() =>
        {
            // The tallest flame is 1.2 times 1.15, or 1.38 high, and ends at 1.83, just under the
            // top of the arch at 1.85. A larger size would lick over the brickwork.
            Flame((0, 0.45, 0), 1.15, Orange);
            Flame((0, 0.45, 0.28), 0.68, 0xFFE060);
        });

        // All measures grow with size. The foot is yellow whatever the colour, so each flame fades
        // from yellow into its own paint. Callers wrap it in Glowing, as it sets no glow itself.
        void Flame((double, double, double) foot, double size, uint colour) =>
            s.Lathe(
                foot,
                default,
                7,
                (size * 0.2, 0, Yellow),
                (size * 0.36, size * 0.3, colour),
                (size * 0.22, size * 0.7, colour),
                (0, size * 1.2, colour)
            );
    }

    /// <summary>
    /// The stem starts 0.15 from the middle of the head, inside its radius of 0.2, so the two join.
    /// The second bar of the wire slants down as the flag. Whether the note glows is up to the
    /// caller.
    /// </summary>
    public static void Note(this MeshBuilder s, (double X, double Y, double Z) head, uint colour)
    {
        s.Orb(head, 0.2, colour, 0.16);
        s.Wire(
            0.08,
            colour,
            (head.X + 0.15, head.Y, head.Z),
            (head.X + 0.15, head.Y + 0.65, head.Z),
            (head.X + 0.42, head.Y + 0.45, head.Z)
        );
    }
}
