/*
 * Pairs ten card ids with the methods that draw their pictures. Each picture starts an empty
 * Drawing, places the dog from CargoFace and CargoPoses at a reduced size, and adds props around
 * it. Painting order gives the depth: what is added later lies in front, so paws that grip
 * something follow the thing they hold. AlarmClock, Receiver and Dial are props kept apart so that
 * they can be drawn in their own coordinates or repeated by rule.
 */
using static Content.CargoFace;
using static Content.CargoPoses;
using static Content.Shape;

namespace Content;

/// <summary>The common cards: household things, wood and string.</summary>
internal static class CommonTricks
{
    /// <summary>
    /// Holds methods, not drawings, so a picture is made when its Draw is called, and anew on each
    /// call. An id has to stay with its own method, because this table is the only link between
    /// them here.
    /// </summary>
    public static readonly (string Id, Func<Drawing> Draw)[] All =
    [
        ("common21", EarlyStart),
        ("common22", LooseGravel),
        ("common23", WarmBonnet),
        ("common24", EarMuffs),
        ("common25", ClosedZip),
        ("common26", Bucket),
        ("common27", StraightAhead),
        ("common28", Cushion),
        ("common29", OffTheHook),
        ("common30", OutOfPlasters),
    ];

    /// <summary>
    /// Seated reaches 52 below its reference point, so at y = 26 and scale 0.68 the dog ends near y
    /// = 61. The other seated cards are fitted to the same ground in this way.
    /// </summary>
    private static Drawing EarlyStart() =>
        new Drawing()
            .Put(Seated(Head(Gaze.Wide, Muzzle.Gasp, Ears.Flying)), 22, 26, 0.68f)
            .Put(AlarmClock(), 49, 44, 0.7f, 12);

    /// <summary>
    /// Feet and knob come first so that the red case covers their inner ends. Each bell is a disc
    /// cut flat at y = 17, then tilted about its own centre and mirrored.
    /// </summary>
    private static Drawing AlarmClock() =>
        new Drawing()
            .Add(Line(2.6f, (20, 50), (15, 58)).Mirrored().And(Line(2, (32, 14), (32, 7))), Tones.Iron)
            .Add(Disc(16, 14, 10).Above(17).Turned(-38, 16, 14).Mirrored(), Tones.Gold)
            .Add(Disc(32, 35, 23), Tones.Red)
            .Mark(Disc(32, 35, 17.5f), 0xFFFDF6)
            .Mark(Line(1.8f, (32, 22), (32, 35), (38, 43)), Pupil);

    private static Drawing LooseGravel()
    {
        // Three legs are drawn before the body, which hides their upper ends, and one after it, so
        // that leg lies in front.
        var drawing = new Drawing()
            .Add(Polygon(2, (3, 45), (61, 60), (3, 60)), Tones.Wood)
            .Leg(3, (24, 34), (14, 34), (8, 28))
            .Leg(3, (34, 33), (45, 31), (52, 24))
            .Leg(3.4f, (33, 43), (44, 42), (53, 42))
            .Add(Oval(30, 39, 10, 12, -25), Fur)
            .Mark(Oval(32, 39, 5, 8, -25), Pale)
            .Leg(3.6f, (30, 47), (39, 50), (48, 51))
            .Put(Head(Gaze.Wide, ears: Ears.Flying), 26, 19, 0.64f, -18);
        // The stones come last and cover the paws and the slope's edge. Their x also sets turn and
        // tone, which varies them without random numbers, so the picture comes out the same each
        // time: 6, 9 and 42 are divisible by 3 and become steel, the other six iron.
        foreach (
            var (x, y) in new[]
            {
                (6, 46),
                (14, 49),
                (22, 54),
                (9, 56),
                (32, 58),
                (42, 59),
                (56, 57),
                (61, 48),
                (62, 34),
            }
        )
            drawing.Add(Oval(x, y, 3.8f, 2.9f, x * 23), x % 3 == 0 ? Tones.Steel : Tones.Iron);
        return drawing;
    }

    /// <summary>
    /// The bonnet is a rounded box from y 43 to 73, cut at 62 to give it a flat foot. It covers the
    /// lower part of the head, and the paws are added afterwards on its upper edge.
    /// </summary>
    private static Drawing WarmBonnet() =>
        new Drawing()
            .Put(Head(Gaze.Happy, Muzzle.Smile), 17, 31, 0.62f, 8)
            .Add(Box(32, 58, 62, 30, 11).Above(62), Tones.Mint)
            .Mark(Box(32, 57, 22, 9, 2), 0x2F6F5B)
            .Mark(Box(28, 57, 1.6f, 9, 0).Mirrored(), 0xABEBD4)
            .Add(Disc(11, 55, 4.6f).Mirrored(), Tones.Cream)
            .Paw(8, 44, 3.8f)
            .Paw(24, 45, 3.8f)
            .Add(Arc(50, 25, 8, 2.6f, 170, 370), Tones.Dark)
            .Add(Taper(3.2f, 1.8f, (43, 37), (38, 32), (36, 25)), Tones.Red)
            .Add(Oval(50, 38, 12.5f, 14).Above(44), Tones.Red)
            .Shine(45, 31, 3, 1.4f)
            .Add(Box(50, 25, 10, 3, 1.5f).And(Disc(50, 22.5f, 1.8f)), Tones.Steel)
            .Add(Disc(35, 17, 2.6f).And(Disc(32, 10, 4.2f)).And(Disc(38, 6, 5)).And(Disc(44, 7, 3.4f)), Tones.White);

    /// <summary>
    /// The band is the upper half of a circle of radius 21 about (32, 27). It ends at x 11 and 53,
    /// under the pads centred at 10 and 54, so the pads have to be added after it.
    /// </summary>
    private static Drawing EarMuffs() =>
        new Drawing()
            .Put(Bust(Head(Gaze.Shut, Muzzle.Smile)), 32, 32, 0.82f)
            .Add(Arc(32, 27, 21, 4.4f, 180, 360), Tones.Red)
            .Add(Star(10, 28, 9, 7.6f, 10, 1.6f).Mirrored(), Tones.Pink)
            .Mark(Disc(9, 27, 4.5f).Mirrored(), 0xFFFFFF, 0.55f, 4);

    private static Drawing ClosedZip()
    {
        var drawing = new Drawing()
            .Put(Head(Gaze.Sly, Muzzle.Smile), 32, 16, 0.66f)
            .Add(Blob((32, 28), (54, 31), (62, 46), (55, 61), (32, 63), (9, 61), (2, 46), (10, 31)), Tones.Green)
            .Mark(Box(14, 54, 9, 8, 1, 12), 0xF2C488)
            .Mark(Box(32, 42, 64, 8, 0), 0x35683A);
        // Teeth step 3.2 to the right and alternate between y 41 and 43, which makes the two sides
        // interlock. The last one stands at 5 + 13 * 3.2 = 46.6, beneath the slider added next, so
        // the zip looks closed up to there.
        for (int tooth = 0; tooth < 14; tooth++)
            drawing.Mark(Box(5 + tooth * 3.2f, 41 + tooth % 2 * 2, 2.4f, 4, 0.5f), 0xFFF6DC);
        return drawing
            .Add(Box(49, 42, 9, 8), Tones.Gold)
            .Add(Box(50, 51, 7, 14, 3, -8), Tones.Gold)
            .Mark(Disc(50.5f, 54, 1.7f), 0x35683A)
            .Paw(18, 31)
            .Paw(46, 31);
    }

    /// <summary>
    /// The dark opening, tail and head come before the bucket's front, so the dog appears to sit
    /// inside. Rim, handle and paws follow, in front of everything.
    /// </summary>
    private static Drawing Bucket() =>
        new Drawing()
            .Add(Oval(32, 34, 21, 5), Tones.Dark)
            .Tail((46, 34), (55, 28), (57, 19))
            .Put(Head(), 31, 20, 0.72f, -6)
            .Add(Polygon(2, (13, 38), (51, 38), (46, 62), (18, 62)), Tones.Red)
            .Mark(Blob((32, 43), (38, 52), (36, 59), (28, 59), (26, 53), (29, 49), (31, 51)), 0xFFF1DC)
            .Add(Curve(2, (11, 35), (32, 38), (53, 35)), Tones.Steel)
            .Add(Curve(1.1f, (11, 36), (5, 46), (8, 56), (15, 57)), Tones.Iron)
            .Paw(20, 37)
            .Paw(43, 37);

    /// <summary>
    /// The far legs are drawn before the trunk and the near ones after it. The head is last, so it
    /// covers the front end of the trunk.
    /// </summary>
    private static Drawing StraightAhead() =>
        new Drawing()
            .Add(Box(44, 36, 5, 54, 1.5f), Tones.Brown)
            .Add(Polygon(1.5f, (14, 6), (48, 6), (48, 1), (63, 12), (48, 23), (48, 18), (14, 18)), Tones.Gold)
            .Mark(Line(1.3f, (20, 12), (53, 12)).And(Line(1.3f, (49, 8.5f), (54, 12), (49, 15.5f))), Stripe)
            .Tail((9, 47), (3, 44), (0, 38))
            .Leg(2.8f, (16, 52), (17, 57), (18, 61))
            .Leg(2.8f, (32, 49), (42, 52), (52, 51))
            .Trunk(21, 48, 15, 8)
            .Leg(3, (11, 51), (9, 56), (9, 61))
            .Leg(3, (29, 51), (30, 56), (30, 61))
            .Put(Profile(mouth: Muzzle.Smile), 38, 36, 0.68f);

    private static Drawing Cushion()
    {
        var cushion = Blob(
            (6, 3),
            (19, 5),
            (32, 3),
            (45, 5),
            (58, 3),
            (56, 14),
            (59, 26),
            (45, 25),
            (32, 26),
            (19, 25),
            (5, 26),
            (8, 14)
        );
        // Cushion, corner dots and cross-stitch belong together, but only the first two are
        // tilted, both by -6 about (32, 14); keep that pivot the same or the dots slide off their
        // corners. The centre button sits on the pivot and needs no turn. Both ribbons end at (32,
        // 57), where the last disc covers the join with the bow.
        return new Drawing()
            .Put(Head(Gaze.Open, Muzzle.Smile), 32, 39, 0.9f)
            .Add(cushion.Turned(-6, 32, 14), Tones.Mint)
            .Mark(Disc(13, 12, 2).And(Disc(14, 22, 2)).Mirrored().Turned(-6, 32, 14), 0xFFFFFF, 0.8f)
            .Mark(Line(0.6f, (26, 10), (38, 18)).And(Line(0.6f, (26, 19), (38, 9))), 0x2F6F5B, 0.5f)
            .Add(Disc(32, 14, 2.6f), Tones.Cream)
            .Add(Curve(1.2f, (21, 5), (18, 22), (17, 42), (22, 53), (32, 57)), Tones.Red)
            .Add(Curve(1.2f, (41, 3), (45, 20), (47, 42), (42, 53), (32, 57)), Tones.Red)
            .Add(Polygon(1.4f, (32, 58), (24, 56), (25, 63)).Mirrored(), Tones.Red)
            .Add(Disc(32, 58, 2.2f), Tones.Red);
    }

    /// <summary>
    /// The cord precedes the receiver and the telephone so that both can cover its ends. The
    /// telephone is centred on x = 47, which is why the cradle is mirrored about 47 and not about
    /// the usual middle.
    /// </summary>
    private static Drawing OffTheHook() =>
        new Drawing()
            .Put(Seated(Head(Gaze.Happy)), 17, 29, 0.62f)
            .Add(Curve(1.1f, (58, 22), (63, 27), (59, 30), (64, 34), (60, 37), (64, 41), (60, 50)), Tones.Cream)
            .Put(Receiver(), 45, 14, 0.66f, 16)
            .Add(Line(1.8f, (41, 42), (40, 37)).Mirrored(47), Tones.Steel)
            .Add(Polygon(3, (39, 44), (55, 44), (61, 60), (33, 60)), Tones.Red)
            .Add(Disc(47, 52, 8.4f), Tones.Cream)
            .Mark(Dial(47, 52), Pupil, 0.8f);

    /// <summary>
    /// Drawn around x = 32, with the earpieces cut flat at y = 42 before they are tilted and
    /// mirrored.
    /// </summary>
    private static Drawing Receiver() =>
        new Drawing()
            .Add(Curve(5, (12, 32), (20, 24), (32, 22), (44, 24), (52, 32)), Tones.Red)
            .Add(Oval(12, 40, 11, 12).Above(42).Turned(12, 12, 40).Mirrored(), Tones.Red);

    /// <summary>
    /// Starts from the centre dot and joins on one hole per step, each turned 45 degrees further.
    /// Seven holes fill 0 to 270 degrees, and the eighth place stays empty as the gap in the dial.
    /// </summary>
    private static Shape Dial(float x, float y) =>
        Enumerable
            .Range(0, 7)
            .Aggregate(Disc(x, y, 2), (dial, hole) => dial.And(Disc(x, y + 5.4f, 1.4f).Turned(hole * 45, x, y)));

    /// <summary>
    /// The tin's wall runs from y 47 to 57, between the centres of its rim and base ovals, so the
    /// three join into one shape. The lighter floor is limited to the opening with Within;
    /// otherwise it would reach y = 55 and spill over the front, as the opening ends at 52.4. The
    /// wings are mirrored about x = 50.5, the line on which the body is drawn.
    /// </summary>
    private static Drawing OutOfPlasters() =>
        new Drawing()
            .Put(Seated(Head(Gaze.Sad, Muzzle.Flat)), 16, 27, 0.66f)
            .Add(Box(47, 31, 32, 22, 4), Tones.Mint)
            .Mark(Box(47, 31, 24, 9, 4.4f, -18), 0xF2A577)
            .Mark(Box(47, 31, 8, 6.6f, 1, -18), 0xFFF9EA)
            .Add(Oval(46, 47, 18, 7.5f).And(Box(46, 52, 36, 10, 0)).And(Oval(46, 57, 18, 6)), Tones.Steel)
            .Mark(Oval(46, 47, 15.4f, 5.4f), 0x56607A)
            .Mark(Oval(46, 51, 12, 4).Within(Oval(46, 47, 15.4f, 5.4f)), 0x9DB0C4)
            .Add(Oval(46, 7, 4.6f, 3.2f, 35).And(Oval(47.4f, 12, 3, 2.2f, -30)).Mirrored(50.5f), Tones.Cream)
            .Add(Line(1.1f, (50.5f, 6), (50.5f, 13)), Tones.Brown);
}
