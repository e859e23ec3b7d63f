/*
 * Draws the rare card pictures, one method for each id in All, which TacticsPictures turns into
 * sprites. A method usually paints what lies behind, then the cat, then whatever covers or is held
 * by it, so moving a call changes what is hidden. LuckyKick places the drawing that Engine builds;
 * the other scenes stand on their own. Patterns that repeat come from short loops, and pairs come
 * from Mirrored, which keeps a shape and adds its reflection, about x 32 unless another axis is
 * given.
 */
using static Content.CargoFace;
using static Content.CargoPoses;
using static Content.Shape;

namespace Content;

/// <summary>The rare cards: clean blue paint with a white stripe.</summary>
internal static class RareTricks
{
    public static readonly (string Id, Func<Drawing> Draw)[] All =
    [
        ("rare13", WetBlanket),
        ("rare14", ClosedShop),
        ("rare15", Binoculars),
        ("rare16", ColdStare),
        ("rare17", LuckyKick),
        ("rare18", LoosePockets),
        ("rare19", DoubleKnock),
        ("rare20", SparePlaster),
    ];

    private static Drawing WetBlanket()
    {
        var blanket = Blob(
            (32, 3),
            (47, 9),
            (54, 28),
            (58, 48),
            (48, 51),
            (32, 48),
            (16, 51),
            (6, 48),
            (10, 28),
            (17, 9)
        );
        // The lowest point, at y 56, lies below the hem at about 48. The cut therefore runs out
        // through the bottom edge and the blanket hangs open in front instead of having a closed
        // hole.
        var opening = Blob((32, 15), (45, 21), (45, 37), (35, 47), (32, 56), (29, 47), (19, 37), (19, 21));
        var drawing = new Drawing()
            .Add(Oval(32, 62, 22, 3), Tones.Sky)
            .Leg(3.6f, (26, 46), (26, 57))
            .Leg(3.6f, (38, 46), (38, 57))
            .Add(Oval(32, 32, 17, 19), EarFur)
            .Put(Head(Gaze.Sad, Muzzle.Flat, Ears.Covered), 32, 30, 0.76f)
            .Add(blanket.Without(opening), Tones.Blue);
        // line takes 14, 26, 38 and 50. Upright stripes stand at those x values and level ones 5
        // higher up, at y 9, 21, 33 and 45, so one loop makes the whole check.
        for (int line = 14; line < 56; line += 12)
            drawing.Mark(Box(line, 32, 2.4f, 64, 0).And(Box(32, line - 5, 64, 2.4f, 0)), 0xFFFFFF, 0.5f);
        return drawing.Drip(8, 58, 2.6f).Drip(56, 58, 2.6f).Drip(3, 22, 2.6f).Drip(60, 16, 2.6f);
    }

    private static Drawing ClosedShop()
    {
        var drawing = new Drawing()
            .Add(Box(32, 38, 54, 48), Tones.Cream)
            .Mark(Box(32, 36, 46, 36, 1), 0x2E2748)
            .Put(Head(Gaze.Sly, Muzzle.Flat), 28, 42, 0.62f)
            .Add(Box(32, 23, 48, 14, 1), Tones.Steel)
            .Mark(Box(32, 23, 50, 1, 0).And(Box(32, 27, 50, 1, 0)), 0x66738A)
            .Add(Box(32, 58, 60, 8), Tones.Blue)
            .Paw(19, 55, 3.8f)
            .Paw(37, 55, 3.8f)
            .Add(Ring(52, 33, 4, 2.4f), Tones.Steel)
            .Add(Box(52, 40, 13, 11, 2.4f), Tones.Gold)
            .Mark(Line(1.2f, (52, 38.5f), (52, 42)), Pupil);
        // Five strips 12 wide are centred on x 8 to 56 and fill 2 to 62 without gaps. Below cuts
        // off their rounded tops at y 4 and leaves the scalloped lower edge. An odd number of
        // strips makes both outer ones blue.
        for (int stripe = 0; stripe < 5; stripe++)
            drawing.Add(Box(8 + stripe * 12, 10, 12, 18, 5.5f).Below(4), stripe % 2 == 0 ? Tones.Blue : Tones.White);
        return drawing;
    }

    /// <summary>
    /// Each half is given once, on the left: a disc at x 20 gets its twin at x 44. The pupils are
    /// mirrored too, so shifting one to the right moves the other to the left. The paws come last,
    /// to lie over the barrels.
    /// </summary>
    private static Drawing Binoculars() =>
        new Drawing()
            .Put(Bust(Head(Gaze.Shut, Muzzle.Gasp)), 32, 28, 0.92f)
            .Leg(3.6f, (15, 58), (7, 47), (8, 33))
            .Leg(3.6f, (49, 58), (57, 47), (56, 33))
            .Add(Box(32, 18, 12, 7), Tones.Dark)
            .Add(Disc(20, 18, 11.5f).Mirrored(), Tones.Blue)
            .Mark(Ring(20, 18, 9, 1.4f).Mirrored(), 0xFFFFFF)
            .Add(Disc(19, 18.5f, 6).Mirrored(), Tones.Dark)
            .Mark(Disc(19, 18.5f, 3.8f).Mirrored(), 0xE6FAFF)
            .Mark(Disc(19.4f, 18.7f, 1.3f).Mirrored(), Pupil)
            .Paw(9, 28)
            .Paw(55, 28);

    private static Drawing ColdStare()
    {
        var drawing = new Drawing();
        // Each entry is a root and a length, so the first icicle runs from y 40 to 55. Mirrored
        // repeats it at x 59, while the one at x 32 falls on itself. They come before the head,
        // which covers their roots.
        foreach (var (x, y, length) in new[] { (5, 40, 15), (11, 43, 10), (25, 50, 9), (32, 52, 12) })
            drawing.Add(Taper(2.8f, 0.5f, (x, y), (x, y + length)).Mirrored(), Tones.Sky);
        return drawing
            .Put(Head(Gaze.Shut, Muzzle.Flat), 32, 32, 1.1f)
            .Add(Disc(23, 26, 7.4f).Mirrored(), Tones.White)
            .Mark(Disc(23.6f, 27, 4.4f).Mirrored(), 0x4FB0F0)
            .Mark(Disc(23.6f, 27, 1.9f).Mirrored(), Pupil)
            .Add(Line(1.8f, (15, 18.5f), (30, 21.5f)).Mirrored(), EarFur)
            .Add(Oval(32, 8, 16, 5).And(Disc(22, 11, 3.6f)).And(Disc(40, 11.5f, 4)).And(Disc(31, 5, 5)), Tones.White);
    }

    /// <summary>
    /// Two discs at x 48.4, mirrored about 51.7, get twins at x 55. That puts the four clover
    /// leaves 6.6 apart both across and down.
    /// </summary>
    private static Drawing LuckyKick() =>
        new Drawing()
            .Put(Engine(), 51, 43, 0.62f, 7)
            .Add(Star(36, 47, 9.5f, 4.6f, 7, 0.5f), Tones.Gold)
            .Tail((9, 47), (2, 46), (-1, 40))
            .Leg(3.4f, (12, 48), (11, 55), (13, 60))
            .Trunk(13, 42, 12, 8.5f, -100)
            .Leg(3.6f, (16, 48), (25, 49), (33, 47))
            .Put(Head(Gaze.Wink), 16, 23, 0.66f, -10)
            .Add(Line(1, (52, 9), (55, 17)), Tones.Green)
            .Add(Disc(48.4f, 4, 3.6f).And(Disc(48.4f, 10.6f, 3.6f)).Mirrored(51.7f), Tones.Green);

    private static Drawing Engine()
    {
        var head = Box(15, 16, 20, 24, 3, -32);
        var engine = new Drawing().Add(head.Mirrored(), Tones.Steel);
        // Three fins, at y 8, 14 and 20, turn by the angle of the cylinder head about its centre,
        // so they lie straight across it. Mirrored has to follow Turned, or both banks would lean
        // the same way.
        for (int fin = 8; fin < 26; fin += 6)
            engine.Mark(Box(15, fin, 24, 2, 0).Turned(-32, 15, 16).Mirrored(), 0x56607A);
        return engine
            .Add(Polygon(4, (14, 28), (50, 28), (54, 44), (46, 58), (18, 58), (10, 44)), Tones.Blue)
            .Mark(Box(32, 55, 50, 3, 0), 0xFFFFFF)
            .Add(Taper(7.5f, 11, (32, 24), (36, 43)), Tones.Dark)
            .Add(Disc(32, 24, 5).And(Disc(36, 43, 8.4f)), Tones.Steel)
            .Mark(Disc(32, 24, 1.8f).And(Disc(36, 43, 3)), Pupil);
    }

    private static Drawing LoosePockets()
    {
        // The tear reaches down to y 48, past the pocket's lower edge at about 42, so it opens the
        // bottom as well. The dark oval painted before the pocket shows through the gap.
        var tear = Polygon(0, (36, 48), (39, 38), (43, 42), (46, 33), (50, 41), (54, 37), (57, 48));
        return new Drawing()
            .Put(Seated(Head(Gaze.Wide, Muzzle.Gasp)), 15, 30, 0.6f)
            .Add(Oval(46, 37, 10, 5), Tones.Dark)
            .Add(Polygon(1.5f, (38, 1), (43, 4), (47, 0), (50, 4), (55, 2), (50, 12), (42, 12)), Tones.Blue)
            .Add(Blob((46, 10), (57, 17), (62, 31), (57, 42), (36, 42), (30, 30), (35, 17)).Without(tear), Tones.Blue)
            .Mark(Curve(1.2f, (29, 24), (46, 28), (63, 24)), 0xFFFFFF)
            .Add(Line(1.8f, (41, 11), (51, 11)), Tones.Wood)
            .Nut(46, 42, 4.2f, Tones.Gold)
            .Put(Bolt(Tones.Steel), 55, 49, 0.26f, 50)
            .Nut(40, 59, 4.4f, Tones.Gold)
            .Nut(50, 59, 4.4f, Tones.Steel)
            .Nut(60, 59, 4.4f, Tones.Gold);
    }

    /// <summary>
    /// Both door boxes reach below y 63 and are cut there, which removes their lower round corners
    /// and leaves an arch standing on the floor. The blue one is 3 units smaller on each side, so
    /// the white shows as a frame. One arm is drawn before the trunk and one after it, for the far
    /// and the near side.
    /// </summary>
    private static Drawing DoubleKnock() =>
        new Drawing()
            .Add(Box(47, 38, 32, 70, 15).Above(63), Tones.White)
            .Add(Box(47, 38, 26, 64, 12.5f).Above(63), Tones.Blue)
            .Mark(Box(47, 54, 16, 11, 1.5f).And(Box(47, 17, 14, 12, 5)), 0x2A5E96, 0.55f)
            .Add(Disc(56, 42, 2.6f), Tones.Gold)
            .Add(Star(44, 27, 8, 4, 7, 0.4f), Tones.Gold)
            .Add(Star(43, 42, 8, 4, 7, 0.4f), Tones.Gold)
            .Tail((12, 52), (4, 49), (2, 42))
            .Leg(3, (22, 36), (33, 34), (42, 28))
            .Leg(3.4f, (21, 52), (23, 57), (26, 60))
            .Trunk(18, 44, 14, 9, -75)
            .Leg(3.4f, (14, 52), (13, 57), (15, 60))
            .Leg(3.2f, (21, 41), (31, 44), (41, 42))
            .Add(Curve(2, (14, 31), (20, 34), (26, 32)), Tones.Red)
            .Put(Profile(mouth: Muzzle.Smile), 20, 21, 0.7f, -12);

    /// <summary>
    /// The pad is turned by -35 degrees like the second strip, which is the upper one of the cross,
    /// so it has to stay after both.
    /// </summary>
    private static Drawing SparePlaster() =>
        new Drawing()
            .Put(Head(), 32, 16, 0.66f)
            .Add(Box(11, 59, 10, 10, 3).Mirrored(), Tones.Dark)
            .Add(Blob((32, 27), (52, 29), (59, 40), (59, 55), (32, 57), (5, 55), (5, 40), (12, 29)), Tones.Blue)
            .Add(Disc(11, 46, 5.4f).Mirrored(), Tones.Steel)
            .Mark(Disc(11, 46, 3.6f).Mirrored(), 0xFFE58A)
            .Add(Box(32, 57, 60, 5, 2.5f), Tones.Steel)
            .Add(Box(32, 42, 30, 10, 4.5f, 35), Tones.Peach)
            .Add(Box(32, 42, 30, 10, 4.5f, -35), Tones.Peach)
            .Mark(Box(32, 42, 10, 7.4f, 1, -35), 0xFFF9EA)
            .Paw(16, 30)
            .Paw(48, 30);
}
