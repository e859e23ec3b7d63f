/*
 * Builds the workshop machines as coloured meshes, one per public method, standing on y 0 with
 * their fronts towards +z. Each method calls the MeshBuilder with fixed coordinates and returns
 * nothing, so a machine can be built without the others. Parts fit together only through matching
 * numbers: a support's top has to equal the foot of what rests on it, and moving one means moving
 * the other. SmallCar is the one shared model; CarLift, PaintBooth and WindTunnel place it through
 * Part at their own height and scale.
 */
using static Content.Finds.Joinery;

namespace Content.Finds;

/// <summary>The garage's machines: three metres by three.</summary>
internal static class Utilities
{
    public static void OilDrum(MeshBuilder s)
    {
        const uint paint = 0xD0604C;
        s.Disc(new(0.55f, 0.05f, 0.7f), 0.85f, 0x5A4E78, 0x2F2A3C, 20, 0.05f);
        // The outline is a list of radius, height and colour, from the bottom up. Where a point is
        // repeated with a new colour, as at heights 0.7 and 1.55, the band changes colour sharply.
        // The last points step in to 0.78 and down by 0.1, which makes the sunken lid inside the
        // rim.
        s.Lathe(
            default,
            default,
            14,
            (0.85, 0, Rust),
            (0.85, 0.7, paint),
            (0.85, 0.7, Rope),
            (0.85, 1.55, Cream),
            (0.85, 1.55, paint),
            (0.85, 2.25, paint),
            (0.78, 2.25, paint),
            (0.78, 2.15, Rust),
            (0, 2.15, paint)
        );
        foreach (double y in new[] { 0.06, 0.68, 1.57, 2.2 })
            s.Lathe((0, y, 0), default, 14, (0.85, -0.07, Rust), (0.92, 0, paint), (0.85, 0.07, paint));
        s.Part(
            default,
            20,
            1,
            front =>
            {
                front.Dial((0, 1.02, 0.83), 0.22, Rubber, Rubber);
                // The triangle sits on the disc to make a drop. Its base at y 1.12 is 0.19 to each
                // side, close to the disc's own half width of about 0.196 at that height, so the
                // outline runs on smoothly.
                front.Profile(0.86, 0.08, Rubber, (-0.19, 1.12), (0.19, 1.12), (0, 1.48));
            }
        );
        s.Wire(0.13, Iron, (0, 2.1, 0), (0, 2.85, 0), (0.95, 2.8, 0.5), (1, 2.5, 0.55));
        s.Bar((0, 2.85, 0), (-0.6, 3.2, -0.1), 0.11, Wood);
        // The falling drop shares x and z with the end of the spout, (1, 0.55), and must move with
        // it.
        s.Orb((1, 2.15, 0.55), 0.1, Rubber, 0.16);
        s.Lathe(
            (-1.1, 0, 0.8),
            default,
            8,
            (0.36, 0, 0xD9B050),
            (0.34, 0.4, 0xE8C468),
            (0.07, 0.65, 0xE8C468),
            (0, 0.66, Iron)
        );
        s.Bar((-1.1, 0.6, 0.8), (-1.45, 1.15, 0.9), 0.07, Iron);
    }

    public static void Workbench(MeshBuilder s)
    {
        s.Legs((0, 1.2, 0), 2.4, 1, 0.22, OldWood);
        s.Block((0, 0.4, 0), (2.5, 0.1, 1.1), OldWood);
        s.Block((0, 1.3, 0), (2.9, 0.24, 1.4), Wood);
        s.Block((0, 2.1, -0.62), (2.7, 1.45, 0.1), 0x8FA888);
        // The saw blade narrows from 0.47 at the handle to 0.17 at the tip. It lies at z -0.53,
        // just in front of the board, whose face is at -0.57.
        s.Profile(-0.53, 0.05, 0xE4ECF4, (-0.75, 2.15), (-0.75, 2.62), (0.45, 2.62), (0.45, 2.45));
        s.Block((-0.92, 2.42, -0.52), (0.36, 0.46, 0.1), 0xD8655A, 0.04);
        s.Bar((0.9, 1.7, -0.5), (0.9, 2.5, -0.5), 0.12, Wood);
        s.Block((0.9, 2.55, -0.5), (0.55, 0.24, 0.2), Iron);
        s.Block((0.95, 1.52, 0.4), (0.95, 0.22, 0.4), 0x5F88B0);
        // The vice jaws are centred 0.26 either side of x 0.95 and are 0.26 wide, which leaves an
        // open gap of the same width.
        foreach (int side in Sides)
            s.Block((0.95 + side * 0.26, 1.78, 0.4), (0.26, 0.42, 0.55), 0x5F88B0);
        s.Bar((1.4, 1.6, 0.4), (1.65, 1.6, 0.4), 0.1, Steel);
        s.Bar((1.65, 1.25, 0.4), (1.65, 1.9, 0.4), 0.08, Steel);
        s.Tilted((-0.55, 1.48, 0.2), (0, 18, 0), (1.3, 0.1, 0.35), 0xF2DCAC);
        s.Block((-0.5, 0.68, 0.15), (1, 0.45, 0.6), 0xD8655A, 0.06);
        // A drum is placed by its foot, not its centre: 0.45 is the top of the shelf (0.4 plus
        // half of 0.1).
        s.Drum((0.6, 0.45, 0.2), 0.25, 0.45, Steel, Cream);
    }

    public static void TrolleyJack(MeshBuilder s)
    {
        const uint paint = 0xE88A3C;
        foreach (int side in Sides)
        {
            s.Profile(side * 0.48, 0.14, paint, (-1.1, 0.15), (1.4, 0.15), (1.4, 0.42), (-0.5, 0.85), (-1.1, 0.85));
            s.Wheel((1.1, 0.3, side * 0.68), 0.3, Steel);
            s.Wheel((-0.85, 0.26, side * 0.68), 0.26, Steel);
        }
        s.Block((-0.6, 0.5, 0), (0.9, 0.5, 0.85), Iron);
        // At 38 degrees the upper end of the 1.7 long arm comes to about (1.02, 1.57), which is
        // where the saddle is placed. A change of angle or length must be carried over to the
        // saddle and the tyre.
        s.Tilted((0.35, 1.05, 0), (0, 0, 38), (1.7, 0.3, 0.6), paint);
        s.Bar((0.5, 0.3, 0), (0.85, 1.35, 0), 0.16, Steel);
        s.Lathe(
            (1, 1.5, 0),
            default,
            10,
            (0.15, 0, Iron),
            (0.45, 0.2, Iron),
            (0.48, 0.36, Steel),
            (0.36, 0.36, Steel),
            (0, 0.28, Rubber)
        );
        s.Bar((-0.9, 0.7, 0), (-1.5, 2.6, 0), 0.14, Steel);
        s.Bar((-1.5, 2.6, -0.45), (-1.5, 2.6, 0.45), 0.2, Red);
        s.Block((-0.1, 0.42, 0.56), (0.4, 0.2, 0.03), Rust);
        // The tyre rests on the saddle's rim: 2.58 - 0.72 is 1.86, the same as 1.5 + 0.36.
        s.Wheel((1, 2.58, 0), 0.72, Rope);
    }

    public static void TyrePress(MeshBuilder s)
    {
        s.Block((-0.2, 0.3, 0), (2.5, 0.6, 1.7), Blue, 0.08);
        s.Block((-0.2, 0.34, 0), (2.54, 0.12, 1.74), Snow);
        s.Block((-0.2, 3, -0.1), (2.6, 0.55, 0.8), Blue, 0.1);
        // The columns start on the bed at y 0.6 and end at 2.8, inside the crossbeam, whose
        // underside is at 2.725.
        foreach (int side in Sides)
            s.Drum((-0.2 + side * 1.05, 0.6, -0.1), 0.15, 2.2, Steel);
        // The tyre spans y 0.58 to 2.18 while the red plate's underside is at 2.1, so it looks
        // gripped between plate and bed.
        s.Wheel((-0.2, 1.38, 0.15), 0.8, Yellow);
        s.Block((-0.2, 2.2, 0.1), (1.4, 0.2, 0.9), Red);
        s.Drum((-0.2, 2.3, 0), 0.24, 0.5, Steel);
        s.Drum((-0.2, 3.25, -0.1), 0.38, 0.45, Red);
        s.Gauge((-0.9, 3.02, 0.34), 0.3, Steel);
        s.Bar((1.05, 2.9, 0), (1.6, 3.4, 0.2), 0.09, Steel);
        s.Orb((1.62, 3.42, 0.2), 0.17, Red);
        // The spare tyres lie flat in a pile, 0.28 apart in height, each turned 20 degrees further
        // than the one below.
        for (int i = 0; i < 3; i++)
            s.Wheel((1.45, 0.16 + i * 0.28, 0.9), 0.48, Iron, (0, i * 20, 0));
    }

    public static void CarLift(MeshBuilder s)
    {
        foreach (int side in Sides)
        {
            s.Block((side * 1.45, 1.65, -0.3), (0.36, 3.3, 0.5), Blue);
            s.Block((side * 1.45, 0.07, -0.2), (0.7, 0.14, 1.4), Iron);
            s.Block((side * 1.45, 3, -0.3), (0.4, 0.14, 0.54), Snow);
            // Here side picks a runway in z, while in the other calls it picks a post in x. Nine
            // plates 0.32 wide join without gaps from x -1.44 to 1.44, yellow at both ends.
            for (int i = 0; i < 9; i++)
                s.Block((-1.28 + i * 0.32, 1.55, side * 0.55), (0.32, 0.18, 0.42), i % 2 == 0 ? Yellow : Rubber);
            s.Block((side * 1.35, 1.42, 0), (0.24, 0.2, 1.5), Iron);
        }
        s.Block((1.45, 0.9, 0), (0.28, 0.4, 0.14), Green);
        // The car's wheels touch its own y 0, so 1.64 is the runway's top, 1.55 plus half of 0.18.
        s.Part((0, 1.64, 0.05), 0, 1, car => car.SmallCar(Red, Red));
    }

    public static void Compressor(MeshBuilder s)
    {
        const uint tank = 0x4FA8DC;
        // The 90 degree turn about z lays the tank down, so the heights in the outline become
        // positions along x, from -1.4 to 1.4. The full radius of 0.7 holds between -0.9 and 0.9,
        // where the white bands at 0.7 fit around it with a radius of 0.72.
        s.Lathe(
            (0, 1, 0),
            (0, 0, 90),
            12,
            (0, -1.4, tank),
            (0.48, -1.25, tank),
            (0.7, -0.9, tank),
            (0.7, 0.9, tank),
            (0.48, 1.25, tank),
            (0, 1.4, tank)
        );
        foreach (int side in Sides)
        {
            s.Lathe((side * 0.7, 1, 0), (0, 0, 90), 12, (0.72, -0.08, Snow), (0.72, 0.08, Snow));
            s.Wheel((-0.7, 0.42, side * 0.78), 0.42, Yellow);
            s.Block((0.8, 0.22, side * 0.4), (0.16, 0.44, 0.16), Iron);
        }
        s.Block((-0.3, 1.95, 0), (1.2, 0.6, 0.8), Red, 0.12);
        // Cooling fins 0.07 thick at steps of 0.14 leave gaps as wide as themselves.
        for (int i = 0; i < 4; i++)
            s.Block((-0.3, 2.3 + i * 0.14, 0), (0.7, 0.07, 0.65), Steel);
        s.Block((-0.3, 2.45, 0), (0.45, 0.45, 0.45), Iron);
        s.Bar((0.7, 1.6, 0.1), (0.7, 2.1, 0.1), 0.12, Brass);
        s.Gauge((0.7, 2.35, 0.15), 0.42, Steel);
        s.Wire(0.1, Iron, (-1.1, 1.4, 0.4), (-1.5, 2.3, 0.4), (-1.5, 2.3, -0.4), (-1.1, 1.4, -0.4));
        // The hose leaves the tank's end and then coils beside it. Each step turns 1.25 radians,
        // about five points to a turn, and moves 0.06 towards -x, so 22 points give a little over
        // four turns. With its centre at y 0.3 and a radius of 0.23 the coil stays above the
        // ground, at 0.07 or more.
        s.Wire(
            0.1,
            Yellow,
            [
                (1.35, 1, 0),
                .. Enumerable
                    .Range(0, 22)
                    .Select(i => (1.5 - i * 0.06, 0.3 + 0.23 * Math.Cos(i * 1.25), 1.1 + 0.23 * Math.Sin(i * 1.25))),
            ]
        );
    }

    public static void SteamCrane(MeshBuilder s)
    {
        s.Podium(1.45);
        s.Block((-0.3, 0.6, 0), (2, 0.6, 1.5), Violet, 0.1);
        s.Block((-0.3, 0.9, 0), (2.1, 0.1, 1.6), Brass);
        s.Lathe(
            (-0.75, 0.9, 0),
            default,
            10,
            (0.55, 0, 0x2F8F78),
            (0.55, 0.6, 0x3FB090),
            (0.59, 0.62, Brass),
            (0.55, 0.74, Brass),
            (0.55, 0.74, 0x3FB090),
            (0.55, 1.3, 0x3FB090),
            (0.55, 1.3, Brass),
            (0.2, 1.65, Brass),
            (0.2, 1.65, Iron),
            (0.2, 2.2, Iron),
            (0.34, 2.45, Brass),
            (0, 2.4, Rubber)
        );
        s.Puffs((-0.8, 3.4, 0), 0.2);
        s.Gauge((-0.75, 1.9, 0.55), 0.22, Brass);
        s.Spoked((0.05, 1, 0.88), 0.62, Brass, Red);
        foreach (int side in Sides)
            s.Bar((0.3, 0.9, side * 0.4), (1.55, 3.8, side * 0.1), 0.16, Red);
        // The braces zigzag up between the jib's two beams. Each one ends at the x and y where the
        // next begins, 0.18 along and 0.42 up, which is nearly the slope of the beams; the parity
        // of i swaps the side it starts from.
        for (int i = 0; i < 6; i++)
            s.Bar(
                (0.4 + i * 0.18, 1.15 + i * 0.42, i % 2 > 0 ? 0.3 : -0.3),
                (0.58 + i * 0.18, 1.57 + i * 0.42, i % 2 > 0 ? -0.25 : 0.25),
                0.08,
                Brass
            );
        s.Dial((1.55, 3.8, 0.14), 0.27, Brass, Violet);
        // The cable passes over the pulley centred at (1.55, 3.8) and then drops to (1.8, 2.7),
        // the point where the ball is centred and the hook's wire begins.
        s.Wire(0.05, Iron, (-0.4, 2.2, 0), (1.55, 4.03, 0), (1.8, 3.8, 0), (1.8, 2.7, 0));
        s.Orb((1.8, 2.7, 0), 0.17, Brass);
        s.Wire(
            0.13,
            Brass,
            (1.8, 2.7, 0),
            (1.8, 2.35, 0),
            (2.02, 2.15, 0),
            (1.85, 1.92, 0),
            (1.6, 1.98, 0),
            (1.55, 2.18, 0)
        );
    }

    public static void PaintBooth(MeshBuilder s)
    {
        // The order matters: each colour's index sets the size of its arch and the place of its
        // can. A fifth colour would put a can at x 1.43, and with its radius of 0.24 it would hang
        // over the platform's edge at 1.55.
        uint[] paints = [0xFF6FA8, Yellow, 0x5FE0D0, Blue];
        s.Block((0, 0.08, 0), (3.1, 0.16, 2.6), Brass);
        s.Block((0, 0.11, 0), (2.9, 0.16, 2.4), Cream);
        s.Block((0, 1.5, -1.15), (3, 2.8, 0.2), Violet);
        s.Block((-1.42, 1.5, -0.5), (0.18, 2.8, 1.4), Violet);
        s.Block((0, 2.95, -0.85), (3.2, 0.22, 0.9), Brass, 0.06);
        foreach (var (i, paint) in paints.Index())
        {
            // The arches shrink from 2.6 wide by 0.5 a step, and each is 0.02 further forward, so
            // the smaller ones show in front of the larger and leave coloured bands.
            s.Glowing(() => s.Arch((0.05, 1.35, -1.04 + i * 0.02), (2.6 - i * 0.5, 1.3 - i * 0.25, 0.04), paint));
            s.Drum((-1.05 + i * 0.62, 0.19, 0.98), 0.24, 0.42, i % 2 == 0 ? Steel : Snow, paint);
            s.Block((-1.05 + i * 0.62, 0.4, 1.2), (0.22, 0.26, 0.06), paint);
        }
        // The car stands on the floor's top at y 0.19, as the cans do. Its front half has the
        // spray's colour and its back half is still bare steel.
        s.Part((-0.05, 0.19, -0.1), 0, 0.92, car => car.SmallCar(Steel, 0xFF6FA8));
        s.Wire(0.12, Iron, (1.4, 2.95, -0.6), (2, 2.6, 0.1), (1.85, 2.15, 0.1));
        s.Drum((1.6, 2.25, 0.1), 0.24, 0.55, Snow, 0xFF6FA8);
        s.Bar((1.8, 2.15, 0.1), (2.1, 1.65, 0.1), 0.18, Iron);
        // The spray cone and the gun use the same origin and tilt. The cone narrows to 0.05 at
        // 0.8, exactly where the gun's nozzle starts, so the two calls must be changed together.
        s.Glowing(() => s.Lathe((0.85, 1.05, 0.1), (0, 0, -42), 8, (0.42, 0, 0xFF6FA8), (0.05, 0.8, 0xFFB8D8)));
        s.Lathe(
            (0.85, 1.05, 0.1),
            (0, 0, -42),
            8,
            (0.05, 0.8, Brass),
            (0.2, 1, Brass),
            (0.2, 1.5, Brass),
            (0, 1.55, Brass)
        );
    }

    public static void WindTunnel(MeshBuilder s)
    {
        s.Podium(1.5);
        s.Profile(-0.4, 1.2, Iron, (-1, 0.15), (1, 0.15), (0.6, 0.8), (-0.6, 0.8));
        // The turn about x points the duct's axis at +z. The outline follows the outer skin to the
        // flared lip, turns back inside at 0.7 and closes the throat with a flat wall at 0.2.
        s.Lathe(
            (0, 1.85, -0.3),
            (90, 0, 0),
            16,
            (1.05, -1, Brass),
            (1.05, -0.8, Brass),
            (1.05, -0.8, Violet),
            (1.15, 0, Violet),
            (1.35, 0.55, 0xAE88E8),
            (1.35, 0.55, Brass),
            (1.44, 0.62, Brass),
            (1.36, 0.76, 0xFFD978),
            (1.2, 0.7, Brass),
            (1.2, 0.7, 0x3A3060),
            (1, 0.2, 0x3A3060),
            (0, 0.2, 0x2A2140)
        );
        // Five blades at 72 degrees fill the circle. Their tips reach about 1.1 from the hub,
        // which is also the duct's inner radius at that depth, so longer blades would cut into the
        // wall.
        for (int i = 0; i < 5; i++)
        {
            s.At(new(0, 1.85f, 0.15f), new(0, 0, i * 72 + 10));
            s.Glowing(() => s.Profile(0, 0.06, 0x8FE8F0, (0, 0), (0.42, 0.75), (0.2, 1.08), (-0.22, 1.02)));
        }
        s.Lathe((0, 1.85, 0.15), (90, 0, 0), 8, (0.28, 0, Brass), (0.2, 0.25, Brass), (0, 0.42, 0xFFD978));
        s.Bar((0, 3, -0.5), (0, 3.85, -0.5), 0.08, Brass);
        // Each length of the windsock starts with the radius the last one ended on: 0.32 to 0.27,
        // then 0.27 to 0.22, down to 0.12. The 97 degree tilt lets it stream towards -x with a
        // slight droop.
        for (int i = 0; i < 4; i++)
        {
            uint stripe = i % 2 == 0 ? Orange : Snow;
            s.Lathe(
                (0, 3.75, -0.5),
                (0, 0, 97),
                8,
                (0.32 - i * 0.05, i * 0.3, stripe),
                (0.27 - i * 0.05, i * 0.3 + 0.3, stripe)
            );
        }
        s.Block((0, 0.3, 1.05), (1.3, 0.3, 0.7), Brass);
        // At scale 0.52 the 2.4 long car measures about 1.25 and so fits the 1.3 long stand, whose
        // top is at y 0.45.
        s.Part((0, 0.45, 1.05), 0, 0.52, car => car.SmallCar(Red, Red));
    }

    /// <summary>2.4 long, its nose at +x.</summary>
    private static void SmallCar(this MeshBuilder s, uint back, uint front)
    {
        s.Block((-0.5, 0.58, 0), (1.4, 0.6, 1.2), back, 0.22);
        // The halves overlap between x -0.2 and 0.2. The front one is 0.01 larger in height and
        // depth, so its colour wins there and the surfaces do not coincide.
        s.Block((0.5, 0.58, 0), (1.4, 0.61, 1.21), front, 0.22);
        s.Block((-0.15, 1.05, 0), (1.25, 0.55, 1.05), Glass, 0.18);
        s.Block((-0.15, 1.32, 0), (1.15, 0.14, 1.05), Cream, 0.06);
        s.Block((-0.15, 1.05, 0), (0.12, 0.5, 1.08), back);
        foreach (int side in Sides)
        {
            s.Wheel((-0.7, 0.29, side * 0.56), 0.29, Cream);
            s.Wheel((0.7, 0.29, side * 0.56), 0.29, Cream);
            s.Orb((1.17, 0.66, side * 0.36), 0.13, Lamplight);
        }
    }
}
