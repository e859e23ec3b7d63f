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
        var opening = Blob((32, 15), (45, 21), (45, 37), (35, 47), (32, 56), (29, 47), (19, 37), (19, 21));
        var drawing = new Drawing()
            .Add(Oval(32, 62, 22, 3), Tones.Sky)
            .Leg(3.6f, (26, 46), (26, 57))
            .Leg(3.6f, (38, 46), (38, 57))
            .Add(Oval(32, 32, 17, 19), EarFur)
            .Put(Head(Gaze.Sad, Muzzle.Flat, Ears.Covered), 32, 30, 0.76f)
            .Add(blanket.Without(opening), Tones.Blue);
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
        for (int stripe = 0; stripe < 5; stripe++)
            drawing.Add(Box(8 + stripe * 12, 10, 12, 18, 5.5f).Below(4), stripe % 2 == 0 ? Tones.Blue : Tones.White);
        return drawing;
    }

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

    private static Drawing LuckyKick()
    {
        var drawing = new Drawing()
            .Add(
                Line(2, (47, 28), (47, 20)).And(Line(2, (54, 28), (54, 20))).And(Line(2, (61, 28), (61, 20))),
                Tones.Steel
            )
            .Add(Box(54, 45, 23, 32, 3), Tones.Blue)
            .Mark(Box(54, 37, 26, 2.4f, 0), 0xFFFFFF)
            .Add(Box(54, 29, 27, 8, 3), Tones.Iron)
            .Add(Disc(56, 50, 7.4f), Tones.Dark)
            .Mark(Star(56, 50, 5.5f, 1.6f, 5, 0.6f), 0xEDF3F8)
            .Add(Star(41, 44, 11, 5.5f, 7, 0.5f), Tones.Gold);
        return drawing
            .Tail((12, 46), (4, 45), (1, 39))
            .Leg(3.4f, (16, 47), (15, 54), (17, 60))
            .Trunk(17, 41, 12, 8.5f, -100)
            .Leg(3.8f, (20, 47), (29, 47), (38, 44))
            .Put(Head(Gaze.Wink), 18, 22, 0.66f, -10)
            .Add(Disc(46, 6, 3).And(Disc(46, 11.4f, 3)).Mirrored(48.7f), Tones.Green);
    }

    private static Drawing LoosePockets() =>
        new Drawing()
            .Add(Polygon(1.5f, (38, 2), (55, 3), (50, 11), (42, 11)), Tones.Blue)
            .Add(Blob((46, 9), (58, 15), (63, 29), (57, 39), (36, 39), (29, 28), (34, 15)), Tones.Blue)
            .Mark(Box(46, 21, 40, 2.6f, 0), 0xFFFFFF)
            .Mark(Star(50, 35, 9, 5, 6, 0.2f), 0x2E2748)
            .Add(Line(1.6f, (41, 10), (51, 10)), Tones.Wood)
            .Put(Seated(Head(Gaze.Happy, Muzzle.Smile)), 18, 32, 0.58f)
            .Add(Star(21, 43, 6.5f, 4, 5, 0.4f), Tones.Blue)
            .Nut(50, 38, 4, Tones.Gold)
            .Put(Bolt(Tones.Steel), 54, 48, 0.26f, 50)
            .Nut(44, 59, 4.4f, Tones.Gold)
            .Nut(53, 59, 4.4f, Tones.Steel)
            .Nut(61, 59, 4, Tones.Gold);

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
            .Put(Profile(), 20, 21, 0.7f, -12);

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
