/*
 * Builds trailers, carts, wagons and a railway car as coloured meshes, each public method adding
 * one model to the MeshBuilder it is given. Along every model x is the length, y is height above
 * the ground at 0, and the doors and windows face +z. Five models start with Undercarriage, which
 * supplies wheels, drawbar and stand, and then set a body over it; the others place their own
 * running gear. Nothing is kept here between calls, but At and TwoSided change the builder itself,
 * so the helpers that use them must restore them. ToolWagon also borrows Spanner, enlarged through
 * Part.
 */
using static Content.Finds.Joinery;

namespace Content.Finds;

/// <summary>What stands on the long mat: five metres at most, with the drawbar at +x.</summary>
internal static class Trailers
{
    public static void HayCart(MeshBuilder s)
    {
        const uint hay = 0xF4CB58;
        s.Block((-0.3, 0.9, 0), (3.3, 0.18, 1.7), OldWood);
        // The load reaches from y 0.95 to 2.35 (1.65 plus or minus half of 1.4), so its foot lies
        // inside the deck, whose top is at 0.99, and no gap shows.
        s.Block((-0.3, 1.65, 0), (3.2, 1.4, 1.75), hay, 0.5);
        foreach (var (x, y, radius) in new[] { (-1.1, 2.2, 0.8), (0.45, 2.15, 0.8), (-0.3, 2.5, 0.85) })
            s.Orb((x, y, 0), radius, 0xFADB70, 0.65);
        // Twelve loose straws run from x -1.7 to 1.16. i % 3 deals them into three rows at z
        // -0.55, 0 and 0.55, with the middle row 0.45 taller. The term (i - 5.5) fans them out
        // evenly: the first tip moves -0.495 in x and the last +0.495.
        for (int i = 0; i < 12; i++)
        {
            double x = -1.7 + i * 0.26;
            double z = (i % 3 - 1) * 0.55;
            s.Bar((x, 2.2, z), (x + (i - 5.5) * 0.09, 2.85 + (i % 3 == 1 ? 0.45 : 0), z * 1.7), 0.06, 0xE0AE3C);
        }
        foreach (int side in Sides)
        {
            s.Block((-0.3, 1.75, side * 1.02), (3.5, 0.14, 0.12), OldWood);
            // The posts lean outwards, from z 0.85 at the deck to 1.04 at the top, to meet the
            // rail drawn at 1.02.
            for (int i = 0; i < 6; i++)
                s.Bar((-1.8 + i * 0.6, 0.9, side * 0.85), (-1.8 + i * 0.6, 1.9, side * 1.04), 0.11, OldWood);
            s.Spoked((-0.4, 0.8, side * 1.12), 0.8, 0xB0503C, Wood);
            s.Bar((1.2, 0.9, side * 0.6), (2.6, 0.1, side * 0.45), 0.13, OldWood);
        }
        s.Bar((0.7, 2.4, 0.2), (1.5, 3.5, 0.3), 0.09, Rust);
    }

    public static void BoatTrailer(MeshBuilder s)
    {
        Undercarriage(s, Steel, 0.45, 0.95);
        s.Block((0, 0.55, 0), (3.4, 0.14, 1.6), Rust);
        // The four hull layers stack by foot and height: 0.65 + 0.45 gives the next foot, 1.1, and
        // 1.1 + 0.42 gives 1.52. The last layer starts at 1.6, inside the one that ends at 1.64,
        // and rises to 1.66, so the narrower deck shows 0.02 above the rim. Change one height and
        // the feet above it must follow.
        Hull(0.65, 0.45, 0.8, 0xC8554A);
        Hull(1.1, 0.42, 0.95, Cream);
        Hull(1.52, 0.12, 1.02, 0x5FA89C);
        Hull(1.6, 0.06, 0.82, OldWood);
        foreach (double x in new[] { -1.1, 0.2 })
            s.Block((x, 1.7, 0), (0.4, 0.08, 1.7), Wood);
        // The mast stands at x 0.2, in the gap between the sails, whose upright edges are at 0.1
        // and 0.32.
        s.Bar((0.2, 1.6, 0), (0.2, 4, 0), 0.11, OldWood);
        s.Glowing(() =>
        {
            s.Profile(0, 0.06, 0xF0E4CC, (0.1, 2.05), (0.1, 3.9), (-1.6, 2.05)); // the sun shines through them
            s.Profile(0, 0.06, 0xE8866A, (0.32, 2.05), (0.32, 3.5), (1.6, 2.05));
        });
        s.Block((-0.4, 2.45, 0), (0.36, 0.36, 0.1), 0x9DB8D0);
        s.Lathe((-1, 1.25, 0.97), (90, 0, 0), 10, (0.36, 0, Orange), (0.28, 0.14, Orange), (0.17, 0, Snow));

        // Draws one flat layer of the boat. The outline is given in x and y, and the -90 degree
        // turn about x lays it down so that its thickness points up from foot.
        void Hull(double foot, double height, double size, uint colour)
        {
            s.At(new(0, (float)foot, 0), new(-90, 0, 0), (float)size);
            // At scales the thickness along with the outline, so height is divided by size first
            // and comes out right. For 0.45 and 0.8 the profile is 0.5625 thick, which scales back
            // to 0.45. The offset of half the thickness puts the underside at foot.
            s.Profile(
                height / size / 2,
                height / size,
                colour,
                (-2, -0.8),
                (-0.5, -1),
                (0.9, -0.85),
                (1.8, -0.45),
                (2.4, 0),
                (1.8, 0.45),
                (0.9, 0.85),
                (-0.5, 1),
                (-2, 0.8)
            );
            s.At(default);
        }
    }

    public static void LuggageCart(MeshBuilder s)
    {
        s.Block((-0.2, 0.62, 0), (3.6, 0.18, 1.7), 0x7F9A78);
        foreach (int side in Sides)
        {
            s.Wheel((-1.3, 0.35, side * 0.85), 0.35, Rust);
            s.Wheel((0.9, 0.35, side * 0.85), 0.35, Rust);
        }
        s.Wire(0.11, Iron, (-1.95, 0.6, 0.75), (-1.95, 2.3, 0.75), (-1.95, 2.3, -0.75), (-1.95, 0.6, -0.75));
        s.Bar((1.5, 0.6, 0), (2.4, 1.4, 0), 0.11, Iron);
        s.Bar((2.4, 1.4, -0.4), (2.4, 1.4, 0.4), 0.13, Iron);
        // Each case is placed by its centre, so its height decides where the next one goes. This
        // one spans y 0.7 to 1.8, just into the deck top at 0.71; the case above it spans 1.79 to
        // 2.41 and the topmost starts at 2.4. The 0.01 overlaps close the joints.
        Suitcase((-0.85, 1.25, 0), (1.9, 1.1, 1.4), 0x9A6242);
        Suitcase((0.85, 1.3, 0.35), (1.3, 1.2, 0.6), 0xD8655A);
        Suitcase((0.85, 1.45, -0.35), (1.2, 1.5, 0.6), 0x7FA86A);
        Suitcase((-0.75, 2.1, 0), (1.55, 0.62, 1.15), 0x5FA0B8);
        Suitcase((-0.85, 2.8, 0), (1.1, 0.8, 0.5), 0xEDBE5A);
        // The label is centred at z 0.66 because the front of the case behind it is at 0.65 (0.35
        // plus half of 0.6).
        s.Tilted((0.85, 1.35, 0.66), (0, 0, 20), (0.3, 0.3, 0.03), Cream);

        void Suitcase((double X, double Y, double Z) at, (double X, double Y, double Z) size, uint colour)
        {
            s.Block(at, size, colour, 0.1);
            // The straps are 0.04 larger than the case in height and depth, so they stand out 0.02
            // on each face instead of sharing its surface.
            foreach (int side in Sides)
                s.Block((at.X + side * size.X * 0.3, at.Y, at.Z), (0.13, size.Y + 0.04, size.Z + 0.04), 0x5E4034);
            // The handle rises 0.22 from the lid. On a case with another stacked on it, the handle
            // disappears inside the upper one.
            double top = at.Y + size.Y / 2;
            s.Wire(
                0.08,
                0x5E4034,
                (at.X - 0.2, top, at.Z),
                (at.X - 0.16, top + 0.22, at.Z),
                (at.X + 0.16, top + 0.22, at.Z),
                (at.X + 0.2, top, at.Z)
            );
        }
    }

    public static void Caravan(MeshBuilder s)
    {
        Undercarriage(s, Snow, 0.48, 1.08);
        s.Profile(
            0,
            2.1,
            Cream,
            (-2.1, 1.3),
            (1.7, 1.3),
            (1.6, 2),
            (1.2, 2.55),
            (0.5, 2.8),
            (-1.1, 2.8),
            (-1.75, 2.5),
            (-2.05, 2)
        );
        // The lower body meets the upper along y 1.3 with the same end points, -2.1 and 1.7. It is
        // 2.12 deep against 2.1, so it stands 0.01 proud on each side.
        s.Profile(0, 2.12, Blue, (-2.1, 1.3), (-2, 0.8), (-1.7, 0.5), (1.4, 0.5), (1.65, 0.8), (1.7, 1.3));
        s.Block((-0.2, 1.12, 0), (3.8, 0.1, 2.16), Snow);
        Window(s, (-1, 1.9, 1.05), 1.2, 0.7, Blue);
        // The curtains are centred at z 1.12 and reach 1.145, in front of the window glass, which
        // ends at 1.11.
        foreach (int side in Sides)
            s.Block((-1 + side * 0.46, 1.9, 1.12), (0.26, 0.68, 0.05), Pink);
        // Five awning stripes, as wide as their spacing of 0.28, join into one sheet centred on
        // the window at x -1. The odd count makes both end stripes red.
        for (int i = 0; i < 5; i++)
            s.Tilted((-1.56 + i * 0.28, 2.42, 1.28), (25, 0, 0), (0.28, 0.06, 0.6), i % 2 == 0 ? Red : Snow);
        s.Block((0.65, 1.45, 1.07), (0.8, 1.75, 0.1), Yellow);
        s.Dial((0.65, 1.9, 1.12), 0.25, Snow, Glass);
        s.Block((0.65, 0.35, 1.25), (0.8, 0.12, 0.4), Steel);
        // The 36 degree tilt matches the front slope of the body outline, which goes from (1.6, 2)
        // to (1.2, 2.55): 0.4 across for 0.55 up. If those points move, this pane must be tilted
        // and placed anew.
        s.Tilted((1.45, 2.24, 0), (0, 0, 36), (0.08, 0.55, 1.5), Glass);
        s.Block((-0.3, 2.86, 0), (0.9, 0.16, 0.9), Blue, 0.06);
        s.Drum((1.98, 0.55, 0), 0.22, 0.6, Red);
    }

    public static void ToolWagon(MeshBuilder s)
    {
        Undercarriage(s, Yellow, 0.48, 1);
        s.Block((-0.2, 1.2, 0), (3.6, 1.4, 1.8), Red, 0.1);
        s.Block((-0.2, 1.92, 0), (3.4, 0.06, 1.6), Iron);
        s.Tilted((-0.2, 2.5, -1), (-14, 0, 0), (3.6, 1.3, 0.14), Blue);
        foreach (int side in Sides)
        {
            for (int i = 0; i < 3; i++)
            {
                // The drawer fronts straddle the body's face at z 0.9 and end at 0.95; the handles
                // in the next call reach 1.0, so they stay visible.
                s.Block((-0.2 + side * 1.12, 0.8 + i * 0.38, 0.92), (1.1, 0.3, 0.06), 0xF4786A);
                s.Block((-0.2 + side * 1.12, 0.82 + i * 0.38, 0.97), (0.6, 0.08, 0.06), Snow);
            }
        }
        // At scale 1.9 the 0.95 high spanner is about 1.8 tall. Its foot at y 1.8 is below the top
        // of the chest at 1.9, so it seems to stand in the tray.
        s.Part((-1.3, 1.8, 0.2), 0, 1.9, Spanner);
        s.Bar((-0.1, 1.9, 0.2), (0, 3.2, 0.2), 0.2, Wood);
        s.Tilted((0, 3.3, 0.2), (0, 0, -5), (1, 0.45, 0.42), Iron, 0.06);
        s.Bar((0.9, 1.9, 0.2), (1.1, 2.7, 0.2), 0.12, Steel);
        // The handle repeats the lean of the shaft before it, which moves 0.2 across for 0.8 up,
        // or about 14 degrees.
        s.Lathe(
            (1.08, 2.6, 0.2),
            (0, 0, -14),
            8,
            (0.12, 0, Yellow),
            (0.23, 0.15, Yellow),
            (0.23, 0.8, Yellow),
            (0, 0.92, Yellow)
        );
    }

    public static void PonyBox(MeshBuilder s)
    {
        const uint coat = 0xB9774A;
        Undercarriage(s, Snow, 0.46, 1.05);
        s.Block((-0.3, 1.05, 0), (3.3, 1.1, 2), 0x4FA070);
        // The upper half is 0.2 shallower and shifted back by 0.1, so both halves are flush at z
        // -1 while the front steps in from 1.0 to 0.8. The white band at y 1.58 covers the seam at
        // 1.6.
        s.Block((-0.3, 2.15, -0.1), (3.3, 1.1, 1.8), Cream);
        s.Block((-0.3, 1.58, 0), (3.36, 0.12, 2.06), Snow);
        // Arch takes its length along z, so the roof is turned by 90 degrees to run along the box.
        s.Part((-0.3, 2.7, -0.1), 90, 1, roof => roof.Arch(default, (2, 0.5, 3.5), 0x4FA070));
        s.Block((0.2, 2.12, 0.8), (1.5, 0.95, 0.06), 0x4A3848);
        s.Lathe(
            (-1.3, 2.1, 0.82),
            (90, 0, 0),
            10,
            (0.38, 0, Brass),
            (0.36, 0.06, Brass),
            (0.22, 0.06, Brass),
            (0.2, 0, Brass)
        );
        // The block has the colour of the wall and reaches z 0.9, past the ring's 0.88, so it
        // hides the top of the ring.
        s.Block((-1.3, 2.42, 0.84), (0.34, 0.3, 0.12), Cream); // the opening of the horseshoe
        // Pony is modelled around its own origin; this call sets it in the dark opening, a quarter
        // larger and turned by 48 degrees. Being a static local function it can use coat only
        // because coat is a constant.
        s.Part((0.1, 1.75, 0.95), 48, 1.25, Pony);

        static void Pony(MeshBuilder s)
        {
            s.Tilted((0, 0.25, -0.05), (20, 0, 0), (0.5, 0.95, 0.55), coat, 0.18);
            s.Tilted((0, 0.62, 0.38), (25, 0, 0), (0.52, 0.52, 0.95), coat, 0.18);
            s.Tilted((0, 0.42, 0.8), (25, 0, 0), (0.5, 0.44, 0.38), 0xF6DCC4, 0.16);
            s.Tilted((0, 0.62, -0.22), (20, 0, 0), (0.2, 1, 0.34), Cream, 0.08);
            s.Orb((0, 0.98, 0.2), 0.18, Cream);
            foreach (int side in Sides)
            {
                s.Lathe((side * 0.2, 0.92, 0.02), (0, 0, -side * 12), 4, (0.12, 0, coat), (0, 0.4, coat));
                s.Block((side * 0.25, 0.74, 0.36), (0.06, 0.13, 0.12), Rubber);
            }
        }
    }

    public static void CircusWagon(MeshBuilder s)
    {
        s.Block((-0.2, 0.85, 0), (4, 0.3, 2.1), Brass);
        // Nine panels, as wide as their spacing of 0.42, fill x -2.09 to 1.69 without gaps, red at
        // both ends. x is declared inside the loop, so each lamp's lambda holds its own value.
        for (int i = 0; i < 9; i++)
        {
            uint stripe = i % 2 == 0 ? Red : Cream;
            double x = -1.88 + i * 0.42;
            s.Block((x, 1.8, 0), (0.42, 1.6, 1.9), stripe);
            s.Glowing(() => s.Block((x, 2.52, 1.14), (0.16, 0.16, 0.16), Lamplight));
        }
        s.Block((-0.2, 2.68, 0), (4.2, 0.18, 2.3), Brass);
        s.Part((-0.2, 2.76, 0), 90, 1, roof => roof.Arch(default, (2.2, 0.45, 4.1), Violet));
        // Ten gores at 36 degrees close the tent roof. An even count is needed: with an odd one,
        // the last and first gores would have the same colour.
        for (int i = 0; i < 10; i++)
        {
            s.At(new(-0.2f, 3.05f, 0), new(0, i * 36, 0));
            Gore(i % 2 == 0 ? Red : Cream);
        }
        // The default placement returns before the pole, whose coordinates are the wagon's own.
        // The pole starts at y 3.9, below the tent's tip at 4.0.
        s.At(default).Bar((-0.2, 3.9, 0), (-0.2, 4.6, 0), 0.08, Brass);
        s.Profile(0, 0.05, Yellow, (-0.2, 4.2), (-0.2, 4.6), (0.6, 4.4));
        s.Dial((-0.2, 1.8, 1), 0.68, Brass, Violet);
        s.Glowing(() => s.Star((-0.2, 1.8, 1.1), 0.48, Yellow));
        s.Block((1.72, 1.7, 0), (0.08, 1.3, 0.8), Violet);
        foreach (int side in Sides)
        {
            // Each wheel's centre is as high as its radius, 0.68 or 0.55, so both sizes touch the
            // ground.
            s.Spoked((-1.45, 0.68, side * 1.15), 0.68, Yellow, Red);
            s.Spoked((1.1, 0.55, side * 1.15), 0.55, Yellow, Red);
        }
        s.Bar((1.7, 0.8, 0), (2.6, 0.15, 0), 0.14, Brass);

        // One triangular roof panel, drawn in the placement the caller has just set. At distance 1
        // from the axis a 36 degree slice needs a half width of tan 18, about 0.325; 0.33 leaves a
        // slight overlap. TwoSided is on only for this triangle.
        void Gore(uint colour)
        {
            s.TwoSided = true;
            s.Triangle(
                s.Point(new(-0.33f, 0, 1), new(0, 1, 1), colour),
                s.Point(new(0.33f, 0, 1), new(0, 1, 1), colour),
                s.Point(new(0, 0.95f, 0), new(0, 1, 1), colour)
            );
            s.TwoSided = false;
        }
    }

    public static void SilverCaravan(MeshBuilder s)
    {
        const uint silver = 0xC9D6E8;
        Undercarriage(s, Brass, 0.48, 1.12);
        s.Block((-0.25, 1.65, 0), (4.2, 2.4, 2.2), silver, 0.85);
        s.Block((-0.25, 0.85, 0), (4.1, 0.75, 2.24), Violet, 0.36);
        s.Block((-0.25, 1.25, 0), (4.26, 0.12, 2.28), Brass, 0.05);
        // The roof strips are centred at y 2.84 and reach 2.865, just above the body's top at
        // 2.85.
        foreach (double z in new[] { -0.3, 0, 0.3 })
            s.Glowing(() => s.Block((-0.25, 2.84, z), (2.6, 0.05, 0.08), Snow));
        s.Block((0.65, 1.3, 1.08), (0.86, 1.4, 0.16), Brass);
        // The arch starts at y 2, where the door block ends (1.3 plus half of 1.4), so the two
        // read as one round-topped frame.
        s.Arch((0.65, 2, 1.02), (0.86, 0.43, 0.28), Brass);
        s.Block((0.65, 1.3, 1.12), (0.66, 1.3, 0.14), 0xEDF2FA);
        s.Block((0.65, 0.4, 1.3), (0.8, 0.12, 0.45), Brass);
        s.Block((1.8, 1.8, 0), (0.16, 0.66, 1.3), Brass);
        s.Glowing(() =>
        {
            s.Block((1.83, 1.8, 0), (0.16, 0.5, 1.12), Glass);
            s.Dial((0.65, 1.85, 1.2), 0.24, Brass, Lamplight);
            foreach (double x in new[] { -1.25, -0.4 })
                s.Dial((x, 1.82, 1.12), 0.36, Brass, Lamplight);
            s.Star((-1.2, 3.55, 0), 0.42, Lamplight);
        });
        s.Bar((-1.2, 2.7, 0), (-1.2, 3.4, 0), 0.07, Brass);
    }

    public static void DiningCar(MeshBuilder s)
    {
        const uint lacquer = 0x74409C;
        foreach (int side in Sides)
        {
            s.Block((0, 0.14, side * 0.85), (5.2, 0.12, 0.12), Steel);
            // The wheels reach down to y 0.19, a hair into the rail, whose top is at 0.2.
            foreach (double x in new[] { -1.75, -1.05, 1.05, 1.75 })
                s.Lathe((x, 0.52, side * 0.9), (90, 0, 0), 8, (0.33, -0.1, Iron), (0.33, 0.08, Iron), (0, 0.12, Brass));
            s.Block((2.4, 0.85, side * 0.55), (0.35, 0.25, 0.25), Brass);
        }
        for (int i = 0; i < 7; i++)
            s.Block((-2.4 + i * 0.8, 0.05, 0), (0.3, 0.1, 2.4), OldWood);
        s.Block((0, 1.15, 0), (4.6, 0.85, 1.9), lacquer);
        s.Block((0, 2.05, 0), (4.56, 1, 1.86), Cream);
        s.Block((0, 1.5, 0), (4.64, 0.09, 1.94), Brass);
        s.Block((0, 0.8, 0), (4.64, 0.09, 1.94), Brass);
        s.Part((0, 2.55, 0), 90, 1, roof => roof.Arch(default, (2.1, 0.45, 4.85), lacquer));
        s.Block((2.3, 1.7, 0), (0.08, 1.5, 0.75), Brass);
        foreach (double x in new[] { -1.65, -0.55, 0.55, 1.65 })
        {
            s.Glowing(() => s.Block((x, 2.03, 0.93), (0.82, 0.72, 0.06), 0xFFD678));
            s.Profile(0.98, 0.05, Red, (x - 0.2, 1.98), (x + 0.2, 1.98), (x + 0.1, 2.22), (x - 0.1, 2.22));
            s.Block((x, 1.85, 0.98), (0.06, 0.28, 0.04), OldWood);
        }
        s.Dial((0, 3.5, 0.1), 0.62, Brass, Snow);
        s.Block((0.95, 3.3, 0.1), (0.1, 0.8, 0.1), Brass);
        s.Profile(0.1, 0.1, Brass, (0.9, 3.5), (1.14, 3.5), (1.1, 3.95), (0.9, 4.15));
        s.Block((-0.95, 3.3, 0.1), (0.1, 0.8, 0.1), Brass);
        s.Block((-0.95, 3.68, 0.1), (0.4, 0.12, 0.1), Brass);
        // Three fork tines 0.08 wide at a spacing of 0.16 leave equal gaps. Their outer edges, at
        // x -1.15 and -0.75, match the ends of the 0.4 wide crossbar.
        for (int i = -1; i <= 1; i++)
            s.Block((-0.95 + i * 0.16, 3.9, 0.1), (0.08, 0.42, 0.1), Brass);
    }

    /// <summary>Upright, 0.95 high.</summary>
    public static void Spanner(MeshBuilder s)
    {
        s.Block((0, 0.3, 0), (0.14, 0.6, 0.07), Steel);
        s.Profile(0, 0.08, Steel, (-0.08, 0.55), (0.08, 0.55), (0.21, 0.72), (-0.21, 0.72));
        foreach (int side in Sides)
            s.Profile(
                0,
                0.08,
                Steel,
                (side * 0.21, 0.72),
                (side * 0.08, 0.72),
                (side * 0.08, 0.95),
                (side * 0.18, 0.9)
            );
    }

    /// <summary>
    /// Shared base of the towed models. The wheel centre is set at radius, so the tyre touches y 0,
    /// and track is the distance from the middle to one wheel, not between the two. The drawbar
    /// arms start 0.6 off centre and meet at x 2.5; their height of 0.55 is fixed, whatever the
    /// radius.
    /// </summary>
    private static void Undercarriage(MeshBuilder s, uint hub, double radius, double track)
    {
        foreach (int side in Sides)
        {
            s.Wheel((-0.3, radius, side * track), radius, hub);
            s.Bar((1.2, 0.55, side * 0.6), (2.5, 0.55, 0), 0.13, Iron);
        }
        s.Block((2.35, 0.35, 0), (0.11, 0.7, 0.11), Steel);
        s.Orb((2.55, 0.6, 0), 0.14, Red);
    }

    /// <summary>
    /// Both blocks share one centre. The frame shows as a rim of 0.08 around the pane, and the
    /// glass, deeper by 0.04, stands 0.02 in front of it.
    /// </summary>
    private static void Window(
        MeshBuilder s,
        (double X, double Y, double Z) at,
        double width,
        double height,
        uint frame
    )
    {
        s.Block(at, (width + 0.16, height + 0.16, 0.08), frame);
        s.Block(at, (width, height, 0.12), Glass);
    }
}
