/*
 * Draws the epic card pictures in code, one method for each id in the table All. TacticsPictures
 * passes those methods on as delegates, so loading this class draws nothing. Each method chains
 * shapes onto a new Drawing, and what is added later covers what came before, so the order of
 * calls sets the depth. Coordinates lie on a grid about 64 units wide with y growing downwards.
 * NameTags also places a smaller drawing that Tag builds.
 */
using static Content.CargoFace;
using static Content.CargoPoses;
using static Content.Shape;

namespace Content;

/// <summary>The epic cards: violet enamel and brass.</summary>
internal static class EpicTricks
{
    public static readonly (string Id, Func<Drawing> Draw)[] All =
    [
        ("epic07", SideStep),
        ("epic08", Tailwind),
        ("epic09", GoodUmbrella),
        ("epic10", NameTags),
        ("epic11", HardHat),
        ("epic12", OneAtATime),
    ];

    private static Drawing SideStep() =>
        new Drawing()
            .Add(Oval(32, 58, 22, 5.5f).And(Oval(44, 61, 13, 4)), Tones.Blue)
            .Mark(Oval(30, 58, 12, 2.8f).Without(Oval(30, 58, 9.5f, 1.5f)), 0xFFFFFF, 0.8f)
            .Leg(3, (28, 41), (19, 45), (12, 45))
            .Leg(3, (36, 41), (45, 43), (52, 40))
            .Add(Box(11, 45, 11, 8.5f, 2).And(Box(7, 42, 7, 13, 3)), Tones.Violet)
            .Mark(Box(16, 45, 2.5f, 10, 0), 0xFFD04A)
            .Add(Box(53, 40, 11, 8.5f, 2).And(Box(57, 37, 7, 13, 3)).Turned(-15, 53, 40), Tones.Violet)
            .Mark(Box(48, 41, 2.5f, 12, 0, -15), 0xFFD04A)
            .Leg(2.8f, (27, 32), (18, 32), (11, 28))
            .Leg(2.8f, (37, 31), (46, 28), (52, 22))
            .Add(Oval(32, 36, 9, 11, -8), Fur)
            .Mark(Oval(32, 38, 5, 8, -8), Pale)
            .Put(Head(Gaze.Wink, ears: Ears.Flying), 30, 18, 0.62f, -8);

    /// <summary>
    /// Both scarf ends come before the neck wrap and the ear before the head, so the places where
    /// they begin are hidden. The gold disc covers part of the profile, so the eye is marked again
    /// on the glass.
    /// </summary>
    private static Drawing Tailwind() =>
        new Drawing()
            .Add(Line(1.5f, (0, 34), (12, 34)).And(Line(1.5f, (2, 62), (16, 62))), Tones.White)
            .Add(Blob((30, 40), (46, 42), (52, 56), (50, 70), (24, 70), (25, 52)).Above(63), Fur)
            .Mark(Oval(48, 58, 7, 12), Pale)
            .Add(Taper(3, 4.6f, (29, 46), (20, 43), (12, 46), (3, 42)), Tones.Violet)
            .Mark(Line(1, (6, 36), (4, 50)), 0xFFD04A)
            .Add(Taper(2.6f, 3.6f, (29, 47), (21, 51), (11, 53)), Tones.Violet)
            .Add(Curve(4, (28, 45), (37, 48), (46, 46)), Tones.Violet)
            .Add(Blob((36, 16), (28, 9), (17, 9), (16, 14), (28, 19)), EarFur)
            .Put(Profile(Ears.Flying, Muzzle.Smile), 39, 30, 1.02f, -8)
            .Add(Line(1.8f, (26, 30), (40, 24)), Tones.Plum)
            .Add(Disc(42, 23.5f, 7), Tones.Gold)
            .Mark(Disc(42, 23.5f, 4.8f), 0xD6F5FC)
            .Mark(Oval(43, 24, 2.2f, 2.9f), Pupil)
            .Mark(Disc(42.3f, 22.8f, 0.9f), 0xFFFFFF);

    private static Drawing GoodUmbrella()
    {
        var cloth = Oval(32, 28, 28, 18).Above(28);
        // x takes 11, 25, 39 and 53 and each oval reaches 7 to either side, so four bites run from
        // 4 to 60, the full width of the cloth. Without returns the cut shape, so the result has
        // to be assigned.
        for (int x = 11; x < 60; x += 14)
            cloth = cloth.Without(Oval(x, 29.5f, 7, 4));
        return new Drawing()
            .Add(Line(1.3f, (32, 7), (32, 20)).And(Line(1.3f, (50, 24), (50, 56))), Tones.Gold)
            .Put(Bust(Head(Gaze.Happy, Muzzle.Smile)), 29, 42, 0.6f)
            .Add(Arc(53, 58, 3, 2.8f, 0, 180), Tones.Gold)
            .Paw(49, 52, 3.8f)
            .Add(cloth.Turned(8, 32, 24), Tones.Violet)
            .Mark(Oval(32, 28, 14, 19).Without(Oval(32, 28, 5, 19)).Turned(8, 32, 24), 0xFFE9A8)
            .Put(Bolt(Tones.Steel), 20, 3, 0.26f, -50)
            .Put(Bolt(Tones.Steel), 56, 7, 0.28f, 35)
            .Put(Bolt(Tones.Steel), 4, 40, 0.26f, 15)
            .Nut(61, 42, 3.4f, Tones.Steel);
    }

    private static Drawing NameTags() =>
        new Drawing()
            .Put(Bust(Head(Gaze.Wink, Muzzle.Smile)), 32, 18, 0.68f)
            .Put(Bolt(Tones.Steel), 7, 44, 0.68f, -6)
            .Put(Bolt(Tones.Steel), 57, 44, 0.68f, 6)
            .Put(Tag(), 20, 51, 0.56f, -38)
            .Put(Tag(), 44, 51, 0.56f, 38);

    /// <summary>
    /// The pale label spans 19.5 to 44.5 inside a tag of 18 to 46, which leaves a violet rim of 1.5
    /// units at the sides and, likewise, at the bottom.
    /// </summary>
    private static Drawing Tag() =>
        new Drawing()
            .Add(Polygon(2.5f, (32, 10), (46, 22), (46, 54), (18, 54), (18, 22)), Tones.Violet)
            .Mark(Box(32, 39, 25, 27, 3), 0xFFF9EA)
            .Mark(PawPrint(32, 39, 0.42f), 0x7C50BE)
            .Add(Ring(32, 10, 6, 3.6f), Tones.Gold);

    /// <summary>
    /// Above cuts the dome before Turned tilts it, so the flat edge tilts too. The badge is at x
    /// 30.5 because a point 10 above the pivot (32, 31) moves about 1.4 to the left at 8 degrees.
    /// </summary>
    private static Drawing HardHat() =>
        new Drawing()
            .Put(Bust(Head()), 32, 38, 0.7f)
            .Add(Oval(32, 31, 25, 25).Above(31).Turned(-8, 32, 31), Tones.Gold)
            .Shine(18, 18)
            .Add(Box(32, 16, 10, 25, 4).Turned(-8, 32, 31), Tones.Amber)
            .Add(Box(32, 32, 62, 7, 3.5f, -8), Tones.Gold)
            .Add(Disc(30.5f, 21, 6.4f), Tones.Violet)
            .Mark(PawPrint(30.5f, 20.7f, 0.19f), 0xFFFFFF)
            .Add(Star(57, 7, 5, 2.4f, 5, 0.8f), Tones.Violet);

    /// <summary>
    /// The arm goes under the sheet and the paw over it, so the sheet looks held. The sheet and its
    /// digit share the pivot (52, 17) to stay aligned. Mirrored repeats the post at x 4 at x 60,
    /// where the rope ends.
    /// </summary>
    private static Drawing OneAtATime() =>
        new Drawing()
            .Put(Bust(Head(Gaze.Shut, Muzzle.Smile)), 23, 28, 0.72f)
            .Leg(3.2f, (33, 46), (44, 43), (49, 34))
            .Add(Box(52, 17, 21, 28, 2).Without(Disc(52, 2, 3.5f)).Turned(10, 52, 17), Tones.White)
            .Mark(Line(2, (48, 14), (53, 10), (53, 24)).Turned(10, 52, 17), 0xD8433B)
            .Paw(49, 32, 4)
            .Add(Curve(2.8f, (4, 48), (17, 56), (32, 58), (47, 56), (60, 48)), Tones.Violet)
            .Add(Line(2, (4, 46), (4, 62)).And(Box(4, 63, 10, 3.4f, 1.6f)).Mirrored(), Tones.Gold)
            .Add(Disc(4, 45, 4.2f).Mirrored(), Tones.Gold);
}
