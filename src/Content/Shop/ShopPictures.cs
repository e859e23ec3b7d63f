/*
 * Draws the shop's offer pictures from simple shapes and registers them as sprites, along with the
 * table that gives the shop a sprite for an offer id. Drawings pairs ids with drawing functions,
 * Made turns these into sprites when the class is first used, and Add publishes the result. Paths
 * joins them to pictures registered elsewhere. In the drawings x = 32 is the middle and y grows
 * downwards; what is put later covers what came before.
 */
using Engine;
using Game;
using static Content.Shape;

namespace Content;

/// <summary>The picture of every offer. The more there is in a pack, the higher its pile.</summary>
internal static class ShopPictures
{
    private const int Texels = 224;
    private const string InRaces = "TruckParts3"; // the race's window offers it, and nothing else of these

    /// <summary>
    /// The id is both the key of the offer and the end of the asset's path, "Offers/" + id, so it
    /// has to match the id the shop asks for.
    /// </summary>
    private static readonly (string Id, Func<Drawing> Draw)[] Drawings =
    [
        ("TimeSkip1", () => TimeSkip(Tones.Blue, 1)),
        ("TimeSkip2", () => TimeSkip(Tones.Violet, 3)),
        ("TimeSkip3", () => TimeSkip(Tones.Red, 7)),
        ("AdTickets1", () => Fan(Currencies.Tickets, 2)),
        ("AdTickets2", () => Fan(Currencies.Tickets, 4)),
        ("AdTickets3", () => Crate(Currencies.Tickets, Tones.Violet)),
        ("ManagerCoins1", () => Packs.Heap(Currencies.Coffee, 1)),
        ("ManagerCoins2", CoffeePot),
        ("ManagerCoins3", CoffeeSack),
        (OfferIds.TruckParts1, TwoBolts),
        (OfferIds.TruckParts1Ads, () => TwoBolts().Put(Marks.Plus(), 52, 50, 0.4f)),
        ("TruckParts2", BoltPocket),
        (InRaces, Toolbox),
        ("TacticsCoupons1", () => Fan(Currencies.Coupons, 2)),
        ("TacticsCoupons2", () => Fan(Currencies.Coupons, 4)),
        ("TacticsCoupons3", () => Crate(Currencies.Coupons, Tones.Mint)),
        ("neon.sign", NeonSign),
    ];

    /// <summary>
    /// Static fields are set in the order they are written, so this one must stay below Drawings. A
    /// duplicate id makes ToDictionary throw, and the class then cannot be used at all. The race's
    /// picture is kept out of the main atlas, and the neon sign gets 2 × 224 = 448 texels.
    /// </summary>
    private static readonly Dictionary<string, Sprite> Made = Drawings.ToDictionary(
        one => one.Id,
        one =>
            one.Id == InRaces
                ? Atlas.Alone(one.Id, Texels, one.Draw)
                : Atlas.Main.Add(one.Id, one.Id == "neon.sign" ? 2 * Texels : Texels, one.Draw)
    );

    /// <summary>
    /// Several ids may share one picture: ChampionRizozor01 to 06 all lead to the same portrait.
    /// Hard3 leads to Offers/crystals3, which is not drawn in this class.
    /// </summary>
    private static IEnumerable<(string Id, string Path)> Paths =>
        [
            .. Made.Keys.Select(id => (id, "Offers/" + id)),
            .. Enumerable.Range(1, 6).Select(size => ("Hard" + size, "Offers/crystals" + size)),
            .. BoxIcons.All.Select(box => (box.Item1, "Rewards/" + box.Item1)),
            .. Enumerable.Range(1, 6).Select(stage => ("ChampionRizozor0" + stage, "Portraits/champion")),
            (OfferIds.SpecialOfferID, "Rewards/PremiumLootbox"),
            (OfferIds.MasterOfferID, "Portraits/Time.Manager"),
            (OfferIds.VipClub, "Portraits/vip"),
            (OfferIds.VipClubSale, "Portraits/vip"),
            (OfferIds.OfflineMaster, "Portraits/offline.master"),
            (OfferIds.NewbiePassOffer1, "Rewards/sprouts"),
            (OfferIds.NewbiePassOffer2, "Rewards/sprouts"),
        ];

    public static void Add()
    {
        foreach (var (id, sprite) in Made)
            Assets.Add("Offers/" + id, () => sprite);
        // The table is put together inside the factory because it requires pictures from other
        // classes, which need to be registered only by the time it runs.
        Assets.Add(
            ShopController.SpritesPath,
            () =>
                new SpriteHolderbyId(
                    Paths.Select(one => new SpriteByIdHolder(one.Id, Assets.Require<Sprite>(one.Path)))
                )
        );
        Assets.Add(
            "Icons/boxCards",
            () =>
                new IconSheet(
                    ("blue", Assets.Require<Sprite>("Icons/cardRare")),
                    ("purple", Assets.Require<Sprite>("Icons/cardEpic"))
                )
        );
    }

    private static Drawing TimeSkip(Tone tone, int coins)
    {
        (float X, float Y)[] places = [(50, 50), (14, 52), (32, 56), (58, 36), (6, 38), (42, 58), (22, 59)];
        // The first places are taken and then sorted by height, so a lower coin is painted over a
        // higher one. The turn is x - 32: a coin at 50 gets 18 and one at 14 gets -18. There are
        // seven places, so a larger count still gives seven coins.
        var drawing = new Drawing().Put(Marks.Clock(tone), 32, 28, 0.85f);
        foreach (var (x, y) in places.Take(coins).OrderBy(place => place.Y))
            drawing.Put(Currencies.Coins(), x, y, 0.42f, x - 32);
        return drawing;
    }

    /// <summary>
    /// Things are spread evenly about the middle, and the root narrows the step as their number
    /// grows. Two have sides -0.5 and 0.5 and stand about 15.6 apart; four go from -1.5 to 1.5 and
    /// stand 11 apart, at 15.5, 26.5, 37.5 and 48.5.
    /// </summary>
    private static Drawing Fan(Func<Drawing> thing, int count)
    {
        var fan = new Drawing();
        for (int i = 0; i < count; i++)
        {
            float side = i - (count - 1) / 2f;
            fan.Put(thing(), 32 + side * 22 / MathF.Sqrt(count), 32 + side * 5, 0.74f, side * 16);
        }

        return fan;
    }

    /// <summary>Filled over its brim, with one more painted on its front.</summary>
    private static Drawing Crate(Func<Drawing> thing, Tone tone) =>
        new Drawing()
            .Put(thing(), 32, 11, 0.46f, 8)
            .Put(thing(), 17, 19, 0.46f, -24)
            .Put(thing(), 47, 19, 0.46f, 26)
            .Put(thing(), 24, 27, 0.46f, -8)
            .Put(thing(), 41, 27, 0.46f, 12)
            .Add(Box(32, 48, 52, 26, 5), tone)
            .Add(Box(32, 36, 58, 9, 3.5f), tone)
            .Shine(13, 35, 5, 1.4f, 0)
            .Add(Disc(32, 50, 9), Tones.Cream)
            .Put(thing(), 32, 50, 0.22f);

    // Grey on grey runs together, so bolts stand apart.
    private static Drawing TwoBolts() =>
        new Drawing().Put(Currencies.Bolts(), 16, 32, 0.66f, 28).Put(Currencies.Bolts(), 47, 34, 0.66f, 58);

    /// <summary>
    /// The bolts go first, so that the pocket hides their lower ends.
    /// </summary>
    private static Drawing BoltPocket() =>
        new Drawing()
            .Put(Currencies.Bolts(), 20, 21, 0.52f, 24)
            .Put(Currencies.Bolts(), 44, 19, 0.52f, 58)
            .Add(Polygon(4, (13, 33), (51, 33), (50, 52), (32, 60), (14, 52)), Tones.Blue)
            .Add(Box(32, 33, 48, 8, 3), Tones.Blue)
            .Mark(Line(0.7f, (17, 41), (18, 50), (32, 56), (46, 50), (47, 41)), 0xFFE58A)
            .Add(Disc(32, 44, 3.4f), Tones.Gold);

    /// <summary>
    /// Bolts first, then the box, then its lid over the joint. The clasp at 17 is mirrored across
    /// the middle to 47.
    /// </summary>
    private static Drawing Toolbox() =>
        new Drawing()
            .Put(Currencies.Bolts(), 11, 24, 0.46f, 18)
            .Put(Currencies.Bolts(), 32, 19, 0.5f, 42)
            .Put(Currencies.Bolts(), 53, 24, 0.46f, 66)
            .Add(Box(32, 47, 56, 26, 5), Tones.Red)
            .Add(Box(32, 35, 62, 9, 3.5f), Tones.Red)
            .Shine(11, 34, 5, 1.4f, 0)
            .Add(Box(17, 40, 6, 10, 2).Mirrored(), Tones.Gold)
            .Add(Box(32, 51, 20, 5, 2.5f), Tones.Dark);

    /// <summary>
    /// Handle and spout come before the body, which covers the ends where they join it.
    /// </summary>
    private static Drawing CoffeePot() =>
        new Drawing()
            .Add(Ring(52, 30, 9, 5), Tones.Dark)
            .Add(Taper(5, 2.5f, (24, 38), (14, 28), (10, 16)), Tones.Steel)
            .Add(Polygon(4, (27, 14), (45, 14), (51, 52), (21, 52)), Tones.Steel)
            .Mark(Box(36, 38, 40, 7, 0), 0xF4705F)
            .Shine(29, 24, 5, 1.6f, -80)
            .Add(Disc(36, 4, 3.5f), Tones.Red)
            .Add(Oval(36, 11, 13, 5), Tones.Red)
            .Put(Currencies.Coffee(), 15, 50, 0.46f)
            .Put(Currencies.Coffee(), 54, 52, 0.42f);

    /// <summary>
    /// The heap of beans is painted first; the sack covers its lower part and the cream band hides
    /// the sack's upper edge.
    /// </summary>
    private static Drawing CoffeeSack() =>
        new Drawing()
            .Add(Oval(32, 13, 18, 10), Tones.Brown)
            .Mark(
                Oval(25, 9, 3.4f, 2.2f, 20).And(Oval(35, 7, 3.4f, 2.2f, -25)).And(Oval(41, 12, 3.4f, 2.2f, 30)),
                0x5A3422
            )
            .Add(Blob((13, 19), (32, 19), (51, 19), (55, 40), (51, 57), (32, 59), (13, 57), (9, 40)), Tones.Wood)
            .Add(Box(32, 19, 46, 9, 4.5f), Tones.Cream)
            .Add(Oval(32, 39, 8, 10, 20), Tones.Brown)
            .Mark(Curve(1.1f, (36, 30), (31, 36), (33, 42), (28, 48)), 0xF2C488)
            .Put(Currencies.Coffee(), 8, 53, 0.42f)
            .Put(Currencies.Coffee(), 57, 53, 0.42f);

    /// <summary>Cargo's head as a glowing tube, in a ring of bulbs.</summary>
    private static Drawing NeonSign()
    {
        var head = Oval(32, 31, 11.5f, 13).And(Oval(19.5f, 27, 4.5f, 9, 22).Mirrored());
        // Head and ears are already one shape, so the outline has no lines inside it. The head
        // grown by 1, less the head shrunk by 0.8, leaves a tube 1.8 thick.
        var tube = head.Grown(1).Without(head.Grown(-0.8f));
        var face = Disc(27.5f, 28, 1.6f)
            .Mirrored()
            .And(Oval(32, 34, 3, 2.1f))
            .And(Curve(0.8f, (32, 35), (30.5f, 38.5f), (27, 38)).Mirrored());
        var sign = new Drawing()
            .Add(Box(21, 56, 4, 14, 1).Mirrored(), Tones.Iron)
            .Add(Disc(32, 30, 28), Tones.Pink)
            .Add(Disc(32, 30, 22), new(0x52436E, 0x33284E))
            .Mark(tube.Grown(1.2f), 0xFF7FB0, 0.7f, 2.5f)
            .Mark(tube, 0xFFE3EF)
            .Mark(face.Grown(0.8f), 0x6FE6F5, 0.6f, 2)
            .Mark(face, 0xE2FDFF);
        // Sixteen bulbs stand 22.5 degrees apart, starting at (57, 30). With radius 1.9 at
        // distance 25 they reach from 23.1 to 26.9, inside the pink ring between 22 and 28. The
        // count must stay even, or two gold bulbs would meet.
        for (int i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            sign.Add(Disc(32 + 25 * cos, 30 + 25 * sin, 1.9f), i % 2 == 0 ? Tones.Gold : Tones.White);
        }

        return sign;
    }
}
