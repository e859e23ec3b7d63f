/*
 * Draws the excellent and legendary card pictures, again as a table of ids and drawing methods
 * that TacticsPictures reads. Each method layers shapes from back to front on its own new Drawing,
 * and Bowl and Toast build smaller drawings that are placed into a scene with Put. Add and Mark
 * change the drawing they are called on, which is why loops can ignore what they return. Shape
 * calls such as And and Without give back a shape, and only that result holds the change.
 */
using static Content.CargoFace;
using static Content.CargoPoses;
using static Content.Shape;

namespace Content;

/// <summary>The excellent and the legendary cards: gold, and it sparkles.</summary>
internal static class GrandTricks
{
    public static readonly (string Id, Func<Drawing> Draw)[] All =
    [
        ("excellent01", PhotoFinish),
        ("excellent02", SecondHelping),
        ("legendary03", FullBrake),
        ("legendary04", BorrowedBolts),
        ("legendary05", PitNap),
        ("legendary06", HotExhaust),
    ];

    /// <summary>
    /// Rose and Rubber are set after All, because static fields are filled in the order they are
    /// written. That works as All only refers to the methods; a method called while All is being
    /// built would find both tones unset.
    /// </summary>
    private static readonly Tone Rose = new(0xFF9CC4, 0xD9488A);
    private static readonly Tone Rubber = new(0x6C6682, 0x3E3850);

    private static Drawing PhotoFinish()
    {
        var drawing = new Drawing().Add(Box(54, 33, 18, 58, 2), Tones.White);
        for (int row = 0; row < 10; row++)
        {
            // Even rows fill columns 0 and 2 and odd rows only column 1, which gives the chequers.
            // The squares are 6 wide around x 48, 54 and 60, so they span 45 to 63, exactly the
            // width of the white strip.
            for (int column = row % 2; column < 3; column += 2)
                drawing.Mark(Box(48 + column * 6, 6 + row * 6, 6, 6, 0), Pupil);
        }
        // The gold bars go on after the chequers to hide their ends: the rows reach from y 3 to
        // 63, one unit beyond the white strip at either end.
        return drawing
            .Add(Box(54, 4, 22, 4).And(Box(54, 62, 22, 4)), Tones.Gold)
            .Tail((10, 41), (4, 36), (3, 29))
            .Leg(2.8f, (14, 46), (9, 53), (3, 55))
            .Leg(2.8f, (31, 45), (40, 47), (47, 47))
            .Trunk(21, 43, 15, 8.5f, -12)
            .Leg(3, (14, 47), (13, 55), (9, 60))
            .Leg(3, (29, 46), (35, 53), (42, 56))
            .Add(Curve(2.4f, (26, 35), (31, 40), (37, 40)), Rose)
            .Add(Disc(35, 44, 3.6f), Tones.Gold)
            .Put(Profile(Ears.Flying, Muzzle.Smile), 39, 28, 0.78f, -6)
            .Add(Star(24, 7, 8, 3.6f, 8, 0.5f), Tones.Gold)
            .Mark(Disc(24, 7, 3), 0xFFFFFF)
            .Sparkle(35, 5, 3.6f, Rose);
    }

    private static Drawing SecondHelping() =>
        new Drawing()
            .Put(Bust(Head(Gaze.Happy, ears: Ears.Flying)), 32, 23, 0.72f)
            .Add(Polygon(1.5f, (23, 39), (41, 39), (32, 52)), Rose)
            .Mark(Disc(29, 41, 1.2f).And(Disc(35, 41, 1.2f)).And(Disc(32, 46, 1.2f)), 0xFFFFFF)
            .Put(Bowl(), 15, 51, 0.56f, -4)
            .Put(Bowl(), 49, 51, 0.56f, 4)
            .Sparkle(5, 26, 5)
            .Sparkle(59, 26, 5)
            .Sparkle(32, 1, 4, Rose);

    /// <summary>
    /// The bone comes first, then the balls, then the bowl and its rim, so each layer hides the
    /// foot of the one behind. The front balls reach down to y 33, where the rim ends.
    /// </summary>
    private static Drawing Bowl()
    {
        var bone = Line(3, (30, 20), (42, 4)).And(Disc(40, 0, 4.5f)).And(Disc(47, 5, 4.5f));
        var bowl = new Drawing().Add(bone, Tones.White);
        foreach (var (x, y) in new[] { (32, 15), (23, 19), (41, 20), (16, 26), (27, 25), (37, 26), (47, 27) })
            bowl.Add(Disc(x, y, 6), Tones.Brick);
        return bowl.Add(Polygon(3, (11, 31), (53, 31), (57, 50), (7, 50)), Tones.Gold)
            .Mark(PawPrint(32, 42, 0.34f), 0xD9488A)
            .Add(Box(32, 30, 52, 6, 3), Rose);
    }

    private static Drawing FullBrake()
    {
        var drawing = new Drawing()
            .Add(Line(3, (52, 46), (62, 58)), Tones.Iron)
            .Add(Disc(12, 57, 6).And(Disc(21, 59, 5)).And(Disc(5, 52, 4.5f)).And(Disc(28, 61, 3)), Tones.White)
            .Add(Box(49, 44, 18, 40, 4, 24), Tones.Gold)
            .Mark(Box(49, 44, 12, 34, 2, 24), 0xD8433B);
        // The ribs sit at y 31.2, 37.6, 44, 50.4 and 56.8 before the turn. They turn by 24 degrees
        // about (49, 44), the centre and angle of the pedal, so they stay square to its sides.
        for (int rib = -2; rib <= 2; rib++)
            drawing.Mark(Box(49, 44 + rib * 6.4f, 12, 1.8f, 0).Turned(24, 49, 44), 0x8F2A2A);
        return drawing
            .Tail((14, 45), (6, 42), (2, 36))
            .Leg(3, (28, 33), (39, 31), (49, 32))
            .Leg(3.2f, (22, 45), (33, 47), (42, 48))
            .Trunk(22, 39, 13, 9.5f, -80)
            .Leg(3.4f, (20, 47), (29, 53), (39, 56))
            .Leg(3.2f, (25, 37), (35, 39), (46, 40))
            .Put(Head(Gaze.Wide, Muzzle.Gasp, Ears.Flying), 24, 20, 0.66f, -16)
            .Sparkle(56, 13, 6.5f)
            .Sparkle(63, 22, 3.6f);
    }

    private static Drawing BorrowedBolts() =>
        new Drawing()
            .Put(Bust(Head(Gaze.Sly, Muzzle.Flat)), 32, 22, 0.86f)
            .Add(Oval(32, 39, 8, 6), new(Pale, Pale))
            .Put(Bolt(Tones.Steel), 33, 35, 1.02f, 84)
            .Add(Polygon(0.6f, (25, 29), (29, 29), (27, 34)).Mirrored(), Tones.White)
            .Add(Oval(28, 27.5f, 5.5f, 3.6f).Mirrored(), Tones.Cream)
            .Add(Oval(32, 24.6f, 4.8f, 3.2f), Tones.Dark)
            .Nut(14, 50, 5, Tones.Amber)
            .Nut(8, 58, 5.6f, Tones.Gold)
            .Nut(19, 58, 5.6f, Tones.Gold)
            .Nut(45, 58, 5.6f, Tones.Gold)
            .Nut(56, 58, 5.6f, Tones.Amber)
            .Sparkle(60, 6, 5);

    private static Drawing PitNap()
    {
        // The tyre is painted twice. The whole of it goes behind the sleeper, then its part below
        // y 41, less the hole, goes in front, so the body seems to lie inside. The paws follow
        // later and rest on the rim.
        var tyre = Oval(32, 41, 30, 12).And(Box(32, 46, 60, 10, 0)).And(Oval(32, 51, 30, 12));
        var drawing = new Drawing()
            .Add(tyre, Rubber)
            .Mark(Oval(32, 40, 22, 7.5f), 0x2A2140)
            .Tail((46, 38), (54, 33), (54, 26))
            .Trunk(40, 37, 12, 8)
            .Put(Head(Gaze.Shut, Muzzle.Smile), 26, 32, 0.68f, -12)
            .Add(tyre.Without(Oval(32, 38, 24, 9)).Below(41), Rubber)
            .Mark(Oval(32, 41, 29, 11).Without(Oval(32, 39.5f, 28, 9.6f)), 0xFFD04A);
        for (int x = 8; x < 60; x += 8)
        {
            // This bends the row of treads along the round front: y is 58 in the middle at x 32
            // and about 53.6 at x 8 and 56. The divisor has to be a float, as whole-number
            // division would turn 576 / 130 into 4 and make the curve jump in steps.
            float y = 58 - (x - 32) * (x - 32) / 130f;
            drawing.Mark(Line(1, (x - 1, y - 3), (x + 1, y), (x - 1, y + 3)), 0x2A2140);
        }
        return drawing
            .Paw(18, 47)
            .Paw(36, 48)
            .Add(Disc(50, 11, 9).Without(Disc(45, 7, 8)), Tones.Gold)
            .Sparkle(31, 6, 4.5f)
            .Sparkle(20, 12, 3.4f);
    }

    private static Drawing HotExhaust() =>
        new Drawing()
            .Put(Seated(Head(Gaze.Happy)), 18, 28, 0.6f)
            .Add(
                Blob((45, 45), (41, 36), (45, 29), (48, 33), (53, 24), (57, 32), (61, 29), (62, 38), (57, 45)),
                Tones.Red
            )
            .Mark(Blob((47, 46), (46, 39), (52, 32), (57, 39), (55, 46)), 0xFFD04A)
            .Add(Curve(5, (51, 47), (50, 55), (43, 59), (34, 59)), Tones.Gold)
            .Mark(Line(1, (41, 52), (41, 66)).And(Line(1, (36, 52), (36, 66))), 0xC97A14)
            .Add(Box(51, 46, 16, 5), Tones.Amber)
            .Add(Line(1.1f, (27, 47), (44, 18)), Tones.Steel)
            .Paw(29, 44, 3.4f)
            .Put(Toast(), 49, 12, 0.46f, 14)
            .Sparkle(24, 4, 5);

    private static Drawing Toast()
    {
        // The crumb below is this same outline shrunk by 4, so the crust keeps an even width and
        // follows any change made here.
        var slice = Box(32, 38, 42, 38, 5).And(Oval(32, 18, 27, 12));
        return new Drawing()
            .Add(slice, Tones.Brown)
            .Mark(slice.Grown(-4), 0xFFE0A0)
            .Mark(Disc(32, 34, 10), 0xE09A48, 0.9f, 12)
            .Add(Box(32, 30, 14, 12, 2, 15), Tones.Gold);
    }
}
