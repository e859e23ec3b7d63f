/*
 * Draws the pictures of card packs and the chest, listed by id in All for TacticsPictures. The
 * scenes are put together from two reusable pieces, Card and Wrapper, which take a tone and are
 * shrunk and turned by Put. Both build a new Drawing on each call, so Packet and VideoPack can
 * mark a wrapper without touching another one.
 */
using static Content.CargoFace;
using static Content.CargoPoses;
using static Content.Shape;

namespace Content;

/// <summary>What cards come out of.</summary>
internal static class PackPictures
{
    public static readonly (string Id, Func<Drawing> Draw)[] All =
    [
        (
            "smallPack",
            () => new Drawing().Put(Card(Tones.Blue), 38, 20, 0.6f, 14).Put(Packet(Tones.Mint), 30, 37, 0.9f, -6)
        ),
        ("largePack", LargePack),
        ("videoPack", VideoPack),
        ("chest", Chest),
        ("legendary", () => new Drawing().Put(Card(Tones.Gold), turn: -8).Sparkle(54, 12, 8).Sparkle(9, 50, 6)),
    ];

    /// <summary>
    /// The pale field leaves 4 units of the coloured frame at the sides and the top but 10 at the
    /// bottom, which makes room for the star.
    /// </summary>
    private static Drawing Card(Tone tone) =>
        new Drawing()
            .Add(Box(32, 32, 40, 52, 5), tone)
            .Mark(Box(32, 29, 32, 38, 3), 0xFFFDF6)
            .Put(Head(Gaze.Wink), 32, 29, 0.56f)
            .Add(Star(32, 50, 4.6f, 2.2f, 5, 0.6f), Tones.White);

    private static Drawing Wrapper(Tone tone)
    {
        var packet = new Drawing().Add(Box(32, 32, 40, 50, 3), tone).Shine(18, 19, 4, 1.4f, -70);
        packet.Add(Box(32, 8, 43, 7, 1.5f).And(Box(32, 56, 43, 7, 1.5f)), tone);
        // The ten creases run from x 14 to 50. They come after both bands so as to cross them, and
        // before the disc so that the emblem stays clear.
        for (int x = 14; x < 52; x += 4)
            packet.Mark(Box(x, 32, 1.2f, 64, 0), Colours.Outline, 0.22f);
        return packet.Add(Disc(32, 32, 14), Tones.Cream);
    }

    private static Drawing Packet(Tone tone) => Wrapper(tone).Mark(PawPrint(32, 31.5f, 0.42f), Stripe);

    private static Drawing VideoPack() =>
        new Drawing().Put(Wrapper(Tones.Violet).Mark(Polygon(1.5f, (28, 26), (39, 32), (28, 38)), 0x7850BC), turn: 7);

    private static Drawing LargePack() =>
        new Drawing()
            .Put(Card(Tones.Blue), 17, 19, 0.52f, -22)
            .Put(Card(Tones.Violet), 47, 19, 0.52f, 22)
            .Put(Card(Tones.Gold), 32, 15, 0.54f)
            .Put(Packet(Tones.Mint), 15, 45, 0.6f, -14)
            .Put(Packet(Tones.Mint), 49, 45, 0.6f, 14)
            .Put(Packet(Tones.Pink), 32, 46, 0.7f);

    /// <summary>
    /// The cards go between the lid and the front, whose top edge at y 34 hides their lower ends.
    /// </summary>
    private static Drawing Chest() =>
        new Drawing()
            .Add(Box(32, 24, 50, 26, 7), Tones.Plum)
            .Put(Card(Tones.Blue), 19, 26, 0.48f, -18)
            .Put(Card(Tones.Pink), 45, 26, 0.48f, 18)
            .Put(Card(Tones.Gold), 32, 21, 0.54f)
            .Add(Box(32, 47, 54, 26, 4), Tones.Violet)
            .Add(Box(13, 47, 6, 27, 1.5f).Mirrored(), Tones.Gold)
            .Add(Box(32, 35, 58, 6, 2.5f), Tones.Gold)
            .Add(Disc(32, 45, 9), Tones.Gold)
            .Mark(PawPrint(32, 44.6f, 0.26f), 0x7C50BE);
}
