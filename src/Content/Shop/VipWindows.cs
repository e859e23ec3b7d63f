/*
 * Builds three templates for the club: the offer window, the banner and the daily gift popup. Add
 * registers a factory for each; each factory builds its nodes and puts one component on the root,
 * holding the texts, buttons and holders that change later. Offer and Banner both carry a usual
 * and a sale variant, with the sale one hidden at first. Offer also owns the fireworks: Fireworks
 * makes the sparks and a clip, and the clip calls Burst with its progress to place, turn and fade
 * them.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The club: its offer, the banner that leads to it, and its gift of the day.</summary>
internal static class VipWindows
{
    private const float FireworksSeconds = 2.4f;
    /// <summary>
    /// Sparks in one burst. Dividing a spark's index by this gives its burst, so with five bursts
    /// there are 70 sparks, and 14 to 27 belong to burst 1.
    /// </summary>
    private const int Sparks = 14;

    private static readonly uint Rim = Colours.Of(Rarity.Legendary).Rim;
    /// <summary>
    /// Centres of the bursts, in firing order. The colour list in Fireworks is indexed by burst, so
    /// it needs at least as many entries, and the timing in Burst is fitted to five.
    /// </summary>
    private static readonly Vector2[] Bursts =
    [
        new(-260, 380),
        new(280, 240),
        new(-120, -40),
        new(200, 520),
        new(60, -260),
    ];

    public static void Add()
    {
        Assets.Add("Windows/VipOffer", () => new Template<VipClubOfferWindow>(Offer));
        Assets.Add("Windows/VipBanner", () => new Template<VipClubOfferBanner>(Banner));
        Assets.Add("Windows/VipGift", () => new Template<VipClubTicketsBanner>(Gift));
    }

    /// <summary>
    /// The body holds two panels of the same extent, main and help, and only main is active at
    /// first. The info button sits in main and the back button in help, so each panel carries the
    /// way to the other.
    /// </summary>
    private static VipClubOfferWindow Offer()
    {
        var frame = Kit.Window("VipOffer", null, 960, 1400, "product.vip.club", Topic.Shop);
        var main = Kit.Fill("Main", frame.Body);
        var top = Kit.Showcase(Kit.Band("Top", main, 0, 330), Rarity.Legendary, Kit.Left, 150);
        Kit.Portrait(Kit.Box("Portrait", top, Kit.Left, 36, 0, 240, 240), "vip", Colours.Of(Rarity.Epic).Shine);
        Perk(top, 40, "Icons/tickets", "vip.perk.videos");
        Perk(top, 170, "Icons/FreeLootbox", "vip.perk.gift");

        // The rows are placed by hand: the showcase ends at 330, this row runs from 346 to 640 and
        // the daily row starts at 654. Changing the height in Gifts means moving these numbers
        // too.
        var now = Gifts(main, 346, "offer.stage.now");
        var hard = OfferWindows.Tile(now, "Offers/crystals3", height: 200);
        var tickets = OfferWindows.Tile(now, "Offers/AdTickets2", height: 200);
        // The manager's count is fixed here and its label is not passed to the window, unlike the
        // labels of the other tiles.
        OfferWindows.Tile(now, "Portraits/Crystal.Manager", height: 200).Text = "x1";
        var daily = Gifts(main, 654, "vip.daily");

        // Usual and sale fill the same area and each has its own buy button in the same spot, so
        // only one of them should be active at a time.
        var usual = Kit.Fill("Usual", main);
        Kit.Text(Kit.Box("Once", usual, Kit.Bottom, 0, 150, 880, 64), TextStyle.Body, "shop.vip.text", Align.Middle);
        var sale = Kit.Fill("Sale", main);
        sale.Active = false;
        var oldPrice = Kit.Box("Old", sale, Kit.BottomLeft, 40, 40, 170, 56);
        // The old price is a RealMoneyButton too, but with DoPurchase off, so here it serves to
        // show a price. Its loading icon is a bare node with nothing drawn on it.
        var crossedOut = oldPrice.Add(
            new RealMoneyButton
            {
                DoPurchase = false,
                MoneyText = Kit.Text(Kit.Fill("Price", oldPrice), TextStyle.Heading, "", Align.Middle),
                LoadingIcon = new Rect("Loading", oldPrice),
            }
        );
        Kit.Surface(Kit.Box("Line", oldPrice, Kit.Middle, 0, 0, 150, 6), "Pill", Colours.Worse);

        // The fade is added here and the tween holder only in the initializer below, so the fade
        // is already on the node when the holder arrives.
        var help = Kit.Fill("Help", frame.Body);
        help.Active = false;
        help.Add(new Group());
        help.Add(new CanvasGroupTweenFade { FadeInDuration = 0.15f });
        Kit.Portrait(Kit.Box("Portrait", help, Kit.Top, 0, -30, 240, 240), "vip", Colours.Of(Rarity.Epic).Shine);
        Explain(help, 300, "Icons/tickets", "vip.help.tickets");
        Explain(help, 540, "Icons/clock", "vip.help.daily");
        Explain(help, 780, "Portraits/Crystal.Manager", "offer.manager.crystal");
        return frame.Root.Add(
            new VipClubOfferWindow
            {
                ReplaceOthers = false,
                CloseButton = frame.Close,
                MainPanel = main,
                ToolTipPanel = help,
                ToolTipTweens = help.Add(new AutoUITweenHolder()),
                OpenToolTipPanel = Kit.IconButton(
                    Kit.Box("Info", main, Kit.BottomRight, -30, 14, 96, 100),
                    Paint.Lilac,
                    "Icons/info"
                ),
                CloseToolTipPanel = Kit.Button(
                    Kit.Box("Back", help, Kit.Bottom, 0, 0, 420, 130),
                    Paint.Lilac,
                    "okay.UI"
                ),
                HardInstantRewardAmountText = hard,
                TicketsInstantRewardAmountText = tickets,
                TicketsDailyRewardAmountText = OfferWindows.Tile(daily, "Offers/AdTickets1", height: 200),
                TruckPartsDailyRewardAmountText = OfferWindows.Tile(daily, "Offers/TruckParts2", height: 200),
                TacticalCouponsDailyRewardAmountText = OfferWindows.Tile(daily, "Offers/TacticsCoupons1", height: 200),
                BaseHolder = usual,
                SaleHolder = sale,
                RealMoneyButton = Kit.RealPrice(Kit.Box("Buy", usual, Kit.Bottom, 0, 0, 420, 130)),
                RealMoneyButtonSale = Kit.RealPrice(Kit.Box("Buy", sale, Kit.Bottom, 0, 0, 420, 130)),
                RealMoneyButtonSale2 = crossedOut,
                Timer = Kit.Deadline(Kit.Box("Timer", sale, Kit.Bottom, 0, 150, 560, 64)),
                FireworksAnimator = Fireworks(frame.Root),
            }
        );
    }

    /// <summary>
    /// The text starts 116 in, past the 100 wide icon. Each line is 112 high, so the tops 40 and
    /// 170 leave a gap of 18 between two perks.
    /// </summary>
    private static void Perk(Rect on, float top, string icon, string key)
    {
        var line = Kit.Band("Perk", on, top, 112, 304, 24);
        Kit.Icon(Kit.Box("Icon", line, Kit.Left, 0, 0, 100, 100), icon);
        Kit.Text(Kit.Fill("Text", line, 116), TextStyle.Heading, key);
    }

    /// <summary>
    /// Returns the inner line that tiles are added to, not the row with the surface and title.
    /// </summary>
    private static Rect Gifts(Rect on, float top, string key)
    {
        var row = Kit.Band("Gifts", on, top, 294);
        Kit.Surface(row, "Row");
        Kit.Text(Kit.Band("Title", row, 12, 54), TextStyle.Heading, key, Align.Middle);
        return Kit.Lines(Kit.Band("Rewards", row, 70, 200), 0, 16, Align.Middle);
    }

    /// <summary>
    /// Each row is 220 high, so the callers' tops 300, 540 and 780 leave gaps of 20.
    /// </summary>
    private static void Explain(Rect on, float top, string icon, string key)
    {
        var row = Kit.Band("Help", on, top, 220);
        Kit.Surface(row, "Row");
        Kit.Tile(Kit.Box("Tile", row, Kit.Left, 24, 3, 160, 160), icon);
        Kit.Text(Kit.Fill("Text", row, 210, 24, 14, 20), TextStyle.Body, key);
    }

    /// <summary>
    /// The sparks hang under one node that starts inactive, so they stay unseen until it is
    /// activated. The state machine has two states, Show with the clip and Over with none.
    /// </summary>
    private static StatePlayer Fireworks(Rect window)
    {
        var sky = Kit.Fill("Fireworks", window);
        sky.Active = false;
        uint[] colours = [Colours.New, Colours.Milk, Colours.Cane, Colours.Warning, Colours.Of(Rarity.Epic).Face];
        // Sparks are made burst by burst, the order Burst relies on when it works out the burst
        // from the index.
        Image[] sparks =
        [
            .. Enumerable
                .Range(0, Bursts.Length * Sparks)
                .Select(i => Kit.Icon(new Rect("Spark", sky) { Extra = new(44) }, "Kit/Crumb", colours[i / Sparks], 0)),
        ];
        var show = new Clip("Fireworks", FireworksSeconds, (_, share) => Burst(sparks, share));
        return sky.Add(
            new StatePlayer
            {
                Machine = new StateMachine().State("Show", show, "Over", () => new CustomAnimBehaviour()).State("Over"),
            }
        );
    }

    /// <summary>One burst after another flies apart, sinks and fades.</summary>
    private static void Burst(Image[] sparks, float share)
    {
        for (int i = 0; i < sparks.Length; i++)
        {
            int burst = i / Sparks;
            // Burst n starts at 0.14 n of the clip and lasts 0.44 of it. The fifth starts at 0.56
            // and ends exactly at 1; a sixth would start at 0.70 and be cut off. In seconds, each
            // lasts about 1.06 of the 2.4.
            float age = Math.Clamp((share - 0.14f * burst) / 0.44f, 0, 1);
            // Fourteen sparks share a full turn, about 25.7 degrees apart. Adding the burst
            // number, in radians, turns each burst a little so that they do not look alike.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Sparks + burst);
            var spark = (Rect)sparks[i].Node;
            // Even sparks fly 170 and odd ones 240, which gives two rings. The eased distance
            // grows quickly at first, while the fall grows with the square of age and reaches 90
            // at the end.
            spark.Offset =
                Bursts[burst]
                + new Vector2(cos, sin) * (170 + 70 * (i % 2)) * Ease.OutCubic(age)
                - new Vector2(0, 90 * age * age);
            spark.LocalAngles = new(0, 0, 260 * age + 40 * i);
            // Alpha is 0 at age 0, which hides bursts still waiting for their turn. It then stays
            // at 1 until age 2/3 and falls in a straight line: 0.6 at age 0.8, 0 at age 1.
            sparks[i].Colour = sparks[i].Colour with { A = age == 0 ? 0 : Math.Min(1, 3 - 3 * age) };
        }
    }

    /// <summary>
    /// The root starts inactive and so does the sale part. The usual icon and the sale part overlap
    /// at the right, so one has to be hidden when the other is shown.
    /// </summary>
    private static VipClubOfferBanner Banner()
    {
        var root = Kit.Box("VipBanner", null, Kit.Bottom, 0, 30, 900, 190);
        root.Active = false;
        var face = Kit.Showcase(Kit.Fill("Face", root), Rarity.Legendary, Kit.Left, 100);
        Kit.Portrait(Kit.Box("Portrait", face, Kit.Left, 26, 4, 140, 140), "vip", Colours.Of(Rarity.Epic).Shine);
        Kit.Text(Kit.Band("Name", face, 14, 62, 190, 290), TextStyle.Title, Rim, "product.vip.club").Align = Align.Left;
        Kit.Text(Kit.Band("Text", face, 78, 84, 190, 290), TextStyle.Body, "vip.perk.videos");
        var usual = Kit.Box("Usual", face, Kit.Right, -70, 4, 140, 140);
        Kit.Icon(usual, "Icons/vip");
        var sale = Kit.Box("Sale", face, Kit.Right, -24, 4, 260, 130);
        sale.Active = false;
        Kit.Badge(Kit.Band("Badge", sale, 0, 58), Paint.Red, "shop.sale");
        return root.Add(
            new VipClubOfferBanner
            {
                ReplaceOthers = false,
                DarkBackground = false,
                Button = Kit.Sinking(root.Add(new Button()), face),
                BaseGo = usual,
                SaleGo = sale,
                Timer = Kit.SimpleTimer(Kit.Band("Timer", sale, 70, 58)),
            }
        );
    }

    private static VipClubTicketsBanner Gift()
    {
        var frame = Kit.Popup("VipGift", null, 900, 800, "vip.gift", Topic.Shop);
        frame.Close.Node.Active = false; // the only way out is to take it
        Kit.Portrait(
            Kit.Box("Portrait", frame.Body, Kit.TopLeft, 10, -20, 190, 190),
            "vip",
            Colours.Of(Rarity.Epic).Shine
        );
        Kit.Bubble(Kit.Band("Words", frame.Body, 36, 160, 240, 10), key: "vip.gift.text");
        var row = Kit.Lines(Kit.Band("Rewards", frame.Body, 250, 220), 0, 16, Align.Middle);
        // Click-away closing is switched off along with the hidden close button above; leaving
        // either on would let the player dismiss the popup without pressing Claim.
        return frame.Root.Add(
            new VipClubTicketsBanner
            {
                ClosingByClickAway = false,
                AdTicketAmount = OfferWindows.Tile(row, "Offers/AdTickets1", 254),
                TruckPartsAmount = OfferWindows.Tile(row, "Offers/TruckParts2", 254),
                TacticsCouponsAmount = OfferWindows.Tile(row, "Offers/TacticsCoupons1", 254),
                Button = Kit.Button(Kit.Box("Claim", frame.Body, Kit.Bottom, 0, 0, 420, 130), Paint.Green, "claim"),
            }
        );
    }
}
