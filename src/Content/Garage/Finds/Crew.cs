/*
 * Describes the people who may stand in the garage, as data and drawing functions. An entry of
 * Crew joins an outfit, the props round it, a place for the feet and the motion of one arm; the
 * builder functions below are handed over as delegates and draw only when somebody calls them with
 * a MeshBuilder. They work in different spaces: heads are drawn round the head's own centre,
 * things on the chest are measured up from the feet, things in the hand start at the hand, and
 * props are placed on the mat. The front is towards +z throughout. One entry has no person, and
 * gives a chair to move instead.
 */
using System.Numerics;
using static Content.Finds.Joinery;
using static Content.Wardrobe;

namespace Content.Finds;

/// <summary>Somebody on the small mat, with the things of his trade round him.</summary>
/// <param name="Outfit">Nobody, if he has just left.</param>
/// <param name="Props">What stands still.</param>
/// <param name="At">Where his feet are.</param>
internal sealed record CrewMember(Outfit? Outfit, Action<MeshBuilder> Props, Vector3 At)
{
    /// <summary>The angles of his working arm, and how far it swings from there.</summary>
    public Vector3 Arm { get; init; }
    /// <summary>
    /// Members that set no Swing or Beats get this nod of 12 and three rounds, as the radio
    /// operator does.
    /// </summary>
    public Vector3 Swing { get; init; } = new(12, 0, 0);

    /// <summary>Swings in one round of the clip.</summary>
    public int Beats { get; init; } = 3;

    /// <summary>What moves in place of a person.</summary>
    public Action<MeshBuilder>? Seat { get; init; }
}

/// <summary>The nine who may work in the garage. Their working arm is at -x.</summary>
internal static class Crew
{
    /// <summary>
    /// Shared by Piet's outfit and his bib, so that the two match.
    /// </summary>
    private const uint Denim = 0x6F88A8;

    public static CrewMember CousinPiet { get; } =
        new(
            new(SkinA, 0xD8655A, Denim, PietsHead, PietsBib, Sandwich),
            s =>
            {
                s.Crate((1, 0, 0.2), (0.95, 0.75, 0.9), OldWood);
                // Whole-number division comes first in i / 2 * 0.38, so i counts through two
                // columns and two rows: 3 gives x 1.18 and z 0.38. Written as a fraction it would
                // pull the rows askew.
                for (int i = 0; i < 4; i++)
                    s.Orb((0.8 + i % 2 * 0.38, 0.88, i / 2 * 0.38), 0.2, i == 1 ? Green : Red);
                s.Bar((0.45, 0, 0.25), (0.6, 2.5, 0.1), 0.09, Wood);
                s.Block((0.6, 2.5, 0.1), (0.5, 0.08, 0.08), Iron);
                // The prongs stand at 0.38, 0.6 and 0.82, along a crosspiece that runs from 0.35
                // to 0.85, and begin at its height of 2.5.
                for (int i = -1; i <= 1; i++)
                    s.Block((0.6 + i * 0.22, 2.75, 0.1), (0.07, 0.5, 0.07), Iron);
            },
            new(-0.3f, 0, 0)
        )
        {
            Arm = new(-50, 0, -15),
            Swing = new(22, 0, 0),
            Beats = 2,
        };

    public static CrewMember SundayWelder { get; } =
        new(
            new(
                SkinC,
                0x8A8F70,
                0x5A5668,
                WeldersMask,
                s => s.Block((0, 0.85, 0.48), (0.75, 0.95, 0.14), 0xA8703F),
                Torch
            ),
            s =>
            {
                // The triples are radius, height and colour, read from the bottom up. Going in to
                // radius 0 at the same height closes the top of the bottle.
                s.Lathe(
                    (1.05, 0, -0.2),
                    default,
                    8,
                    (0.33, 0, Rust),
                    (0.33, 1.5, 0xD8655A),
                    (0.1, 1.8, 0xD8655A),
                    (0.1, 2, Brass),
                    (0, 2, Brass)
                );
                s.Gauge((1.05, 2.1, -0.1), 0.2, Brass);
                // The hose leaves the bottle's shoulder at 1.8, lies along the floor at 0.08 and
                // rises towards the working arm at -x. It belongs to the props, so it stays still
                // while the arm swings.
                s.Wire(
                    0.08,
                    Rubber,
                    (1.05, 1.8, 0),
                    (1.3, 0.9, 0.4),
                    (0.9, 0.08, 0.9),
                    (-0.3, 0.08, 0.8),
                    (-0.6, 0.9, 0.3)
                );
                s.Block((-0.95, 0.3, 0.95), (0.5, 0.6, 0.45), Iron);
                s.Block((-0.95, 0.66, 0.95), (0.95, 0.2, 0.5), Steel);
            },
            new(0.1f, 0, -0.1f)
        )
        {
            Arm = new(-25, 0, -25),
            Swing = new(4, 9, 0),
            Beats = 8,
        };

    public static CrewMember Intern { get; } =
        new(
            new(SkinD, 0xF3E6D2, 0xA08868, InternsHead, Lanyard, Cups),
            s =>
            {
                uint[] folders = [Cream, 0xD8655A, Snow, 0x7FA0C0, Cream, 0xEDBE5A, Snow, 0x7FA86A, Cream];
                // Folders 0.2 thick at steps of 0.22 leave a thin gap. The turn is i * 37 % 40,
                // which gives 0, 37, 34, 31 and so on down to 16: untidy to look at, but the same
                // each time and always below 40 degrees.
                foreach (var (i, colour) in folders.Index())
                    s.Tilted(
                        (1.1 + 0.08 * Math.Sin(i), 0.11 + i * 0.22, 0.1),
                        (0, i * 37 % 40, 0),
                        (0.85, 0.2, 0.7),
                        colour
                    );
                s.Tilted((0.6, 0.03, 1), (0, 30, 0), (0.55, 0.03, 0.7), Snow);
            },
            new(-0.1f, 0, 0)
        )
        {
            Arm = new(0, 0, -18),
            Swing = new(0, 0, 6),
            Beats = 6,
        };

    public static CrewMember TyreWhisperer { get; } =
        new(
            new(SkinB, Blue, Blue, WhisperersHead, Stethoscope),
            s =>
            {
                s.Wheel((-0.85, 1, 0.1), 1, Blue, (90, 15, 0));
                // Twelve treads sit 30 degrees apart on a circle of radius 1, in a plane turned by
                // 15 degrees like the wheel. 0.97 and 0.26 are the cosine and sine of that 15, so
                // a new angle has to be changed in the wheel, in both factors and in the treads'
                // own turn. For i = 3 the tread is at the top, at (-0.85, 2, 0.06).
                for (int i = 0; i < 12; i++)
                    s.Tilted(
                        (
                            -0.85 + 0.97 * Math.Cos(i * Math.PI / 6),
                            1 + Math.Sin(i * Math.PI / 6),
                            0.06 - 0.26 * Math.Cos(i * Math.PI / 6)
                        ),
                        (0, 15, i * 30),
                        (0.14, 0.26, 0.52),
                        Rubber
                    );
                // The tube starts at x 0.75, where he stands, and ends behind the dial on the
                // tyre; moving him means moving its first point.
                s.Wire(0.07, Red, (0.75, 1, 0.6), (0.3, 0.7, 0.75), (-0.2, 0.95, 0.6), (-0.45, 1.3, 0.45));
                s.Dial((-0.45, 1.3, 0.42), 0.17, Steel, Steel);
                s.Glowing(() =>
                {
                    // Two discs and a triangle make a heart. The triangle's upper corners lie 0.31
                    // from the middle and the discs reach 0.34, so the corners don't stick out.
                    foreach (int side in Sides)
                        s.Dial((-0.8 + side * 0.15, 2.75, 0.2), 0.19, Pink, Pink);
                    s.Profile(0.2, 0.14, Pink, (-1.11, 2.65), (-0.49, 2.65), (-0.8, 2.28));
                });
            },
            new(0.75f, 0, 0)
        )
        {
            Arm = new(30, 0, -45),
            Swing = new(0, 0, 14),
        };

    public static CrewMember RadioOperator { get; } =
        new(
            new(SkinE, Yellow, 0x4A5878, Headphones, Thing: Microphone),
            s =>
            {
                s.Legs((0.9, 0.8, 0.2), 1.1, 0.7, 0.12, Steel);
                s.Block((0.9, 1.25, 0.2), (1.4, 0.95, 0.9), Blue, 0.1);
                // The box's front is at 0.2 + 0.45 = 0.65. The lit scale comes out to 0.675 and
                // the needle to 0.70, so each shows in front of the one behind.
                s.Glowing(() => s.Block((0.9, 1.48, 0.65), (1.1, 0.26, 0.05), Lamplight));
                s.Block((1.05, 1.48, 0.68), (0.06, 0.26, 0.04), Red);
                foreach (int side in Sides)
                {
                    s.Dial((0.9 + side * 0.33, 1.08, 0.67), 0.19, Snow, Iron);
                    // Radio waves, as two bent lines on either side of the aerial's tip at (1.1,
                    // 3.2). With far = 0.35 and side = 1 the line runs through (1.345, 3.41),
                    // (1.45, 3.2) and (1.345, 2.99).
                    foreach (double far in new[] { 0.35, 0.62 })
                        s.Glowing(() =>
                            s.Wire(
                                0.07,
                                Mint,
                                (1.1 + side * far * 0.7, 3.2 + far * 0.6, 0),
                                (1.1 + side * far, 3.2, 0),
                                (1.1 + side * far * 0.7, 3.2 - far * 0.6, 0)
                            )
                        );
                }
                s.Bar((1.1, 1.7, 0), (1.1, 3.2, 0), 0.07, Steel);
                s.Orb((1.1, 3.2, 0), 0.15, Red);
            },
            new(-0.65f, 0, 0)
        )
        {
            Arm = new(-45, 0, -10),
        };

    public static CrewMember NightMechanic { get; } =
        new(
            new(SkinB, 0x3F4F98, 0x3F4F98, Nightcap, s => s.Star((0, 1, 0.54), 0.26, Yellow), Lantern),
            s =>
            {
                s.Block((1.15, 0.3, 0.4), (0.95, 0.6, 0.65), Red, 0.08);
                s.Part((1.15, 0.5, 0.4), 0, 1.3, Trailers.Spanner);
                s.Glowing(() =>
                {
                    // A crescent moon of eight balls on an arc from -1.9 to 1.6 radians, which
                    // bulges towards +x. The sine makes them about 0.10 at both tips and 0.23 in
                    // the middle; 0.3 and 7.6 are chosen so that i = 0 and i = 7 come out equal.
                    for (int i = 0; i < 8; i++)
                    {
                        var (sin, cos) = Math.SinCos(-1.9 + i * 0.5);
                        s.Orb(
                            (1.15 + 0.42 * cos, 2.8 + 0.42 * sin, -0.2),
                            0.08 + 0.15 * Math.Sin((i + 0.3) * Math.PI / 7.6),
                            Yellow
                        );
                    }
                    s.Star((-1, 2.9, 0), 0.2, Yellow);
                });
            },
            new(0, 0, 0)
        )
        {
            Arm = new(0, 0, -75),
            Swing = new(14, 0, 0),
            Beats = 2,
        };

    public static CrewMember RallyVeteran { get; } =
        new(
            new(SkinC, Snow, Red, Helmet, Laurels, Flag),
            s =>
            {
                s.Podium(1.45);
                s.Block((0.95, 0.4, 0.35), (0.65, 0.5, 0.65), Rubber);
                // After the rim at height 1.2 the outline turns back down to radius 0 at height 1,
                // which hollows the cup instead of closing it flat. The handles below end at 0.65
                // + 0.65 = 1.3, where the bowl has its radius of 0.36.
                s.Lathe(
                    (0.95, 0.65, 0.35),
                    default,
                    10,
                    (0.3, 0, Brass),
                    (0.08, 0.18, Brass),
                    (0.08, 0.4, Brass),
                    (0.36, 0.65, Brass),
                    (0.45, 1.2, 0xFFE080),
                    (0, 1, 0xC98F2A)
                );
                foreach (int side in Sides)
                    s.Wire(
                        0.08,
                        Brass,
                        (0.95 + side * 0.4, 1.72, 0.35),
                        (0.95 + side * 0.66, 1.68, 0.35),
                        (0.95 + side * 0.36, 1.3, 0.35)
                    );
            },
            new(-0.3f, 0.15f, -0.1f)
        )
        {
            Arm = new(0, 0, -22),
            Swing = new(0, 14, 10),
            Beats = 4,
        };

    public static CrewMember OperaSinger { get; } =
        new(
            new(SkinA, 0xD8385A, 0xD8385A, HornedHelmet, Gown),
            s =>
            {
                s.Podium(1.45);
                s.Glowing(() =>
                {
                    s.Note((1.25, 2.1, 0.4), Yellow);
                    s.Note((-1.55, 2.5, 0.3), 0xFF6FA8);
                });
                s.Bar((0.6, 0.2, 1.1), (1.1, 0.2, 0.7), 0.06, Green);
                s.Orb((0.55, 0.28, 1.12), 0.16, Red);
            },
            new(0, 0.15f, 0)
        )
        {
            Arm = new(-15, 0, -100),
            Swing = new(0, 0, 25),
            Beats = 1,
        };

    public static CrewMember GeraldsChair { get; } =
        new(
            null,
            s =>
            {
                s.Podium(1.45);
                // Five feet, 72 degrees apart, make the full circle. They and the column are props
                // because they stand still while the seat moves; both use x -0.25, the same as the
                // member's own place, or the seat would leave its column.
                for (int i = 0; i < 5; i++)
                    s.Part((-0.25, 0, 0), i * 72, 1, foot => foot.Bar((0, 0.45, 0), (0, 0.22, 0.75), 0.15, Brass));
                s.Drum((-0.25, 0.4, 0), 0.12, 0.6, Brass);
                s.Lathe(
                    (1.1, 0.15, 0.4),
                    default,
                    8,
                    (0.28, 0, Brass),
                    (0.06, 0.1, Brass),
                    (0.06, 1, Brass),
                    (0.42, 1.05, Brass),
                    (0, 1.08, Cream)
                );
                s.Mug((1.1, 1.22, 0.4), 0.42, Snow);
                s.Puffs((1.1, 1.85, 0.4), 0.17);
            },
            new(-0.25f, 0, 0)
        )
        {
            // Used in place of the missing outfit. Armchair is drawn round x 0 and gets its place
            // from the member.
            Seat = Armchair,
        };

    private static void PietsHead(MeshBuilder s)
    {
        s.Hair(Ginger);
        s.Brim(0xE8C878, Rust, 0.95f);
        s.Bar((0.1, -0.25, 0.55), (0.6, -0.1, 0.85), 0.05, Straw);
    }

    private static void PietsBib(MeshBuilder s)
    {
        s.Block((0, 0.98, 0.46), (0.62, 0.62, 0.16), Denim);
        s.Bar((0.22, 1.2, 0.48), (0.2, 1.46, 0.28), 0.12, Denim);
        s.Tilted((0.1, 0.9, 0.55), (0, 0, 15), (0.24, 0.24, 0.03), Yellow);
    }

    private static void Sandwich(MeshBuilder s)
    {
        // The layers lie one behind another along z. Their widths are 0.5, 0.55, 0.6 and 0.5, so
        // the filling looks out between two equal slices.
        foreach (var (i, colour) in new[] { Wood, Green, Red, 0xE8C088u }.Index())
            s.Block((0, 0, 0.15 + i * 0.1), (0.5 + i % 3 * 0.05, 0.5, 0.1), colour);
    }

    private static void WeldersMask(MeshBuilder s)
    {
        s.Hair(Auburn);
        s.Block((0, 0, 0.42), (1.15, 1.3, 0.7), Iron, 0.24);
        // Mask, frame and pane end at z 0.77, 0.80 and 0.83, so each stands 0.03 in front of the
        // last and none is buried.
        s.Block((0, 0.15, 0.77), (0.8, 0.42, 0.06), Steel);
        s.Glowing(() => s.Block((0, 0.15, 0.8), (0.64, 0.26, 0.06), Mint));
    }

    private static void Torch(MeshBuilder s)
    {
        s.Wire(0.11, Brass, (0, 0, 0), (0, 0.1, 0.5), (0, -0.05, 0.7));
        s.Glowing(() =>
        {
            s.Orb((0, -0.1, 0.8), 0.17, 0xC8F4FF);
            // Seven sparks at steps of 0.9 radians make 6.3, almost exactly a full turn, so they
            // are spread evenly. Another number of sparks needs another step.
            for (int i = 0; i < 7; i++)
            {
                var (sin, cos) = Math.SinCos(i * 0.9);
                s.Bar(
                    (cos * 0.25, sin * 0.25 - 0.1, 0.85),
                    (cos * 0.55, sin * 0.55 - 0.1, 0.95),
                    0.07,
                    i % 2 == 0 ? Yellow : Orange
                );
            }
        });
    }

    private static void InternsHead(MeshBuilder s)
    {
        s.Hair(Black);
        s.Cap(0x7FA86A, -1);
        s.Glasses(Red);
    }

    private static void Lanyard(MeshBuilder s)
    {
        s.Wire(0.06, Red, (-0.22, 1.45, 0.35), (0, 1.1, 0.54), (0.22, 1.45, 0.35));
        // The card's upper edge is at 0.92 + 0.18 = 1.1, the lowest point of the ribbon, so it
        // seems to hang from it.
        s.Block((0, 0.92, 0.55), (0.46, 0.36, 0.05), Blue);
    }

    private static void Cups(MeshBuilder s)
    {
        // A cup is 0.4 high and the next starts 0.42 further up and a little to the side. Where a
        // radius and height appear twice with two colours, they mark the edge between cup and
        // sleeve.
        for (int i = 0; i < 4; i++)
            s.Lathe(
                (-0.1 - i * 0.03, i * 0.42, 0.25),
                (0, 0, -14),
                7,
                (0.16, 0, Snow),
                (0.19, 0.12, Snow),
                (0.19, 0.12, Rust),
                (0.22, 0.28, Rust),
                (0.22, 0.28, Snow),
                (0.24, 0.4, Snow),
                (0, 0.4, 0x6B4034)
            );
    }

    private static void WhisperersHead(MeshBuilder s)
    {
        s.Hair(Grey, 0.3f);
        s.Beard(White, 0.12f);
        s.Lathe(default, default, 9, (0.68, 0.22, Red), (0.62, 0.4, Red));
    }

    private static void Stethoscope(MeshBuilder s) =>
        s.Wire(0.08, Steel, (-0.35, 1.5, 0.35), (-0.22, 1.1, 0.55), (0, 1, 0.6), (0.22, 1.1, 0.55), (0.35, 1.5, 0.35));

    private static void Headphones(MeshBuilder s)
    {
        s.Hair(Black);
        s.Tail(Black, Yellow, 0.4f);
        s.Wire(0.16, Snow, (-0.7, 0.1, 0), (-0.55, 0.6, 0), (0, 0.8, 0), (0.55, 0.6, 0), (0.7, 0.1, 0));
        // The pads sit at the ends of the band, at 0.7 to either side, and are large enough to
        // hide them.
        foreach (int side in Sides)
            s.Block((side * 0.7, 0, 0.05), (0.34, 0.62, 0.58), Red, 0.15);
    }

    private static void Microphone(MeshBuilder s)
    {
        s.Bar((0, -0.1, 0.1), (0, 0.25, 0.35), 0.12, Iron);
        s.Orb((0, 0.35, 0.42), 0.22, Steel);
    }

    private static void Nightcap(MeshBuilder s)
    {
        s.Moustache(Auburn);
        s.Lathe(
            (0, 0.2, 0),
            (0, 0, 10),
            9,
            (0.66, 0, Snow),
            (0.66, 0.2, Snow),
            (0.62, 0.2, Blue),
            (0.45, 0.55, Blue),
            (0.45, 0.55, Snow),
            (0.35, 0.72, Snow),
            (0.35, 0.72, Blue),
            (0, 1.15, Blue)
        );
        // The cap is 1.15 high from 0.2 and leans by 10 degrees, which puts its tip near (-0.2,
        // 1.33). The bobble has to follow if the lean or the height changes.
        s.Orb((-0.25, 1.32, 0), 0.18, Yellow);
    }

    /// <summary>It hangs down from an arm that is held out.</summary>
    private static void Lantern(MeshBuilder s)
    {
        // The turn of 75 undoes the -75 of the night mechanic's arm, so the lantern hangs upright.
        // Turned with the arm, its origin lies about 0.79 below the hand, and the top at 0.8 just
        // reaches it. The three pieces share origin and turn, and must be changed together.
        s.Glowing(() =>
            s.Lathe(
                (0.75, -0.25, 0.1),
                (0, 0, 75),
                8,
                (0.22, 0, Lamplight),
                (0.3, 0.25, Lamplight),
                (0.2, 0.5, Lamplight)
            )
        );
        s.Lathe((0.75, -0.25, 0.1), (0, 0, 75), 8, (0, -0.1, Red), (0.28, -0.1, Red), (0.24, 0.02, Red));
        s.Lathe((0.75, -0.25, 0.1), (0, 0, 75), 8, (0.3, 0.48, Red), (0.05, 0.68, Red), (0.04, 0.8, Iron));
    }

    private static void Helmet(MeshBuilder s)
    {
        s.Hood(Red);
        s.Block((0, 0.5, -0.05), (0.24, 0.66, 1.3), Snow, 0.1);
        s.Part((0, 0.08, 0.06), 0, 1.05, goggles => goggles.Goggles());
        s.Moustache(White);
        foreach (int side in Sides)
            s.Bar((side * 0.2, -0.15, 0.64), (side * 0.5, -0.02, 0.62), 0.12, White);
    }

    private static void Laurels(MeshBuilder s)
    {
        // Steps of 0.52 bring the seventh leaf to 3.12, nearly half a turn, so the wreath hangs
        // from one shoulder to the other. Its lowest leaf, i = 3, is at about (0, 0.8), where the
        // medal sits.
        for (int i = 0; i < 7; i++)
            s.Orb(
                (0.42 * Math.Cos(i * 0.52), 1.35 - 0.55 * Math.Sin(i * 0.52), 0.42 + 0.1 * Math.Sin(i * 0.52)),
                0.14,
                Green
            );
        s.Dial((0, 0.8, 0.64), 0.19, Brass, Yellow);
    }

    private static void Flag(MeshBuilder s)
    {
        s.Bar((0, -0.2, 0.15), (-0.9, 2, 0.15), 0.08, Brass);
        // From here shapes are placed from the pole's tip and turned by 22 degrees, which is the
        // pole's own slant: 0.9 across on 2.2 up.
        s.At(new(-0.9f, 2, 0.15f), new(0, 0, 22));
        // Four columns and three rows. Adding i / 4 shifts the colours by one in every row: i = 0
        // is dark and i = 4, just below it, is light. Without it, four being even, the columns
        // would be plain stripes.
        for (int i = 0; i < 12; i++)
            s.Block(
                (-0.15 - i % 4 * 0.24, -0.12 - i / 4 * 0.24, i % 2 * 0.03),
                (0.24, 0.24, 0.04),
                (i + i / 4) % 2 == 0 ? Rubber : Snow
            );
        // Puts the builder back to its own origin, or whatever is drawn with it next would land at
        // the pole's tip.
        s.At(default);
    }

    private static void HornedHelmet(MeshBuilder s)
    {
        s.Hair(Straw);
        s.Lathe(
            default,
            default,
            10,
            (0.69, 0.24, Brass),
            (0.68, 0.38, Brass),
            (0.64, 0.38, Steel),
            (0.45, 0.72, 0xE4ECF4),
            (0, 0.86, Snow)
        );
        s.Orb((0, -0.27, 0.52), 0.15, 0x9E2840, 0.17);
        foreach (int side in Sides)
        {
            // A horn is two pieces: this one leans out by 65 degrees and ends near (0.91, 0.69),
            // and the next starts a little inside that end and rises to a point. The turn takes
            // the opposite sign of side, so that both horns lean outwards.
            s.Lathe((side * 0.5, 0.5, 0), (0, 0, -side * 65), 6, (0.2, 0, Cream), (0.16, 0.45, Cream));
            s.Lathe((side * 0.87, 0.62, 0), (0, 0, -side * 8), 6, (0.17, 0, Cream), (0, 0.62, Snow));
            for (int i = 0; i < 4; i++)
                s.Orb((side * 0.58, -0.2 - i * 0.25, 0.25 + i * 0.06), 0.18, Straw);
        }
    }

    private static void Gown(MeshBuilder s)
    {
        // The skirt narrows from 1.05 at the floor to 0.54 at height 0.9. The belt starts there
        // with 0.56, a little wider, so that it lies over the cloth.
        s.Lathe(
            default,
            default,
            12,
            (1.05, 0, Brass),
            (1.03, 0.14, Brass),
            (1.03, 0.14, 0xB82848),
            (0.88, 0.55, 0xD8385A),
            (0.54, 0.9, 0xE85070),
            (0.56, 0.9, Brass),
            (0.54, 1.02, Brass)
        );
        s.Dial((0, 1.22, 0.46), 0.14, Brass, Glass);
    }

    private static void Armchair(MeshBuilder s)
    {
        const uint leather = 0xB83848;
        s.Block((0, 1.1, 0.05), (1.4, 0.36, 1.3), leather, 0.16);
        // The seat's top is at 1.1 + 0.18 = 1.28, and the warm patch lies 0.01 above it, since on
        // the same height the two would fight for the same pixels.
        s.Glowing(() => s.Disc(new(0, 1.29f, 0.12f), 0.48f, 0xFFB060, leather));
        s.Block((0, 2.1, -0.55), (1.45, 1.9, 0.4), leather, 0.19);
        // Two rows of three buttons. The back's front face is at z -0.35, so with their centres at
        // -0.34 about half of each shows.
        for (int i = 0; i < 6; i++)
            s.Orb((-0.35 + i % 3 * 0.35, 1.8 + i / 3 * 0.5, -0.34), 0.07, Brass);
        foreach (int side in Sides)
        {
            s.Wire(0.11, Brass, (side * 0.72, 1.1, 0.45), (side * 0.78, 1.6, 0.45));
            s.Block((side * 0.78, 1.66, 0.05), (0.26, 0.18, 1.15), leather, 0.08);
        }
        s.Part((0.45, 2.92, -0.5), 20, 0.72, cap => cap.Cap(Yellow));
        // It is deeper than the back, 0.48 against 0.4, and ends at 3.1 where the back ends at
        // 3.05, so it appears laid over the top and shows on both sides.
        s.Block((-0.45, 2.6, -0.55), (0.32, 1, 0.48), Mint); // his scarf
    }
}
