/*
 * Paints the delivery's pictures and offers them as assets. The private methods only describe
 * shapes; the static fields turn each drawing into a sprite in the main atlas, at the latest when
 * Add first reads them, and Add then hands those sprites out under "Delivery/" paths.
 */
using Engine;
using static Content.Shape;

namespace Content;

/// <summary>The winged case, closed and open, and the smaller of two amounts.</summary>
internal static class DeliveryPictures
{
    private const int Texels = 224;
    private const uint Ribbon = 0xE0584C;

    /// <summary>
    /// Must stay above Made: static fields are set in the order of the text, and Made would find
    /// null here otherwise. The ids must differ, or ToDictionary throws.
    /// </summary>
    private static readonly (string Id, Func<Drawing> Draw)[] Drawings =
    [
        ("caseClosed", Closed),
        ("caseOpen", Open),
        ("fewCrystals", () => Small(Currencies.Crystals())),
        ("fewBolts", () => Small(Currencies.Bolts())),
        ("littleCoffee", () => Small(Currencies.Coffee())),
    ];

    private static readonly Dictionary<string, Sprite> Made = Drawings.ToDictionary(
        one => one.Id,
        one => Atlas.Main.Add(one.Id, Texels, one.Draw)
    );

    public static void Add()
    {
        foreach (var (id, sprite) in Made)
            Assets.Add("Delivery/" + id, () => sprite);
    }

    private static Drawing Small(Drawing thing) => new Drawing().Put(thing, 32, 35, 0.72f).Stays();

    /// <summary>
    /// The wings come first so that the box covers their inner ends: they reach x 17, while the box
    /// begins at 32 - 36 / 2 = 14.
    /// </summary>
    private static Drawing Closed() =>
        new Drawing()
            .Add(
                Blob((17, 30), (11, 19), (2, 13), (3, 21), (1, 25), (5, 29), (4, 34), (9, 38), (17, 41)).Mirrored(),
                Tones.White
            )
            .Mark(Line(0.5f, (5, 23), (12, 29)).And(Line(0.5f, (7, 31), (13, 35))).Mirrored(), 0xB9C8DA)
            .Add(Box(32, 44, 36, 28, 3), Tones.Wood)
            .Mark(Box(32, 33, 36, 5, 0), 0x9A6232, 0.45f)
            .Mark(Box(32, 44, 7, 40, 0), Ribbon)
            .Mark(Box(43, 50, 9, 7, 1), 0xFFF9EA)
            .Mark(Line(0.45f, (40.5f, 49), (45.5f, 49)).And(Line(0.45f, (40.5f, 51.4f), (44, 51.4f))), 0x9A6232)
            .Add(Box(32, 27, 41, 10, 3), Tones.Wood)
            .Mark(Box(32, 27, 7, 20, 0), Ribbon)
            .Shine(18, 25, 3.5f, 1.1f, 0)
            .Add(Oval(25, 16.5f, 7, 4.4f, 28).Mirrored(), Tones.Red)
            .Mark(Oval(26, 17.2f, 3.2f, 1.4f, 28).Mirrored(), 0xA8322C)
            .Add(Disc(32, 20, 3.2f), Tones.Red);

    /// <summary>
    /// The label has the same numbers as in Closed, so it keeps its place when a case changes
    /// pictures. The lid and its ribbon share one centre and a turn of 14, and have to be changed
    /// together.
    /// </summary>
    private static Drawing Open() =>
        new Drawing()
            .Add(Box(35, 17, 39, 9, 3, 14), Tones.Wood)
            .Mark(Box(35, 17, 7, 20, 0, 14), Ribbon)
            .Add(Polygon(1.5f, (19, 28), (45, 28), (48.5f, 36), (15.5f, 36)), Tones.Brown)
            .Mark(Polygon(1, (20, 30), (44, 30), (46, 36), (18, 36)), 0x5A3422)
            .Add(Box(32, 46.5f, 36, 23, 3), Tones.Wood)
            .Mark(Box(32, 46, 7, 40, 0), Ribbon)
            .Mark(Box(43, 50, 9, 7, 1), 0xFFF9EA)
            .Add(Oval(8, 54, 6, 2.4f, -30), Tones.White)
            .Mark(Line(0.4f, (4.5f, 56), (11, 52.3f)), 0xB9C8DA);
}
