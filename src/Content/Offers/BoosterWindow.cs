/*
 * Builds the window for booster offers and registers it with sample pictures in the gallery. Build
 * makes one frame with a close button, a header image and a video button that all pages share,
 * then a Page for each offer. Booster, Goods, Bolts and InvestorBlock fill a page's showcase and
 * the row under it, and Page.Done packs the result into the record that BoostOfferPanel works
 * with. Sample opens the registered window through Path, gives it made-up values and activates one
 * page.
 */
using Engine;
using Game;
using static Game.BoosterOffersType;

namespace Content;

/// <summary>One window with five pages: somebody makes an offer, a picture shows it, and a video takes it.</summary>
public static class BoosterWindow
{
    public const string Path = "Windows/Booster";
    private const float ShowcaseTop = 196;
    private const float ShowcaseHeight = 390;
    /// <summary>
    /// Comes to 196 + 390 + 16 = 602, so the row follows the showcase when that is moved or
    /// resized.
    /// </summary>
    private const float EffectTop = ShowcaseTop + ShowcaseHeight + 16;
    private const int Visits = 5;

    public static void Add()
    {
        Assets.Add(Path, () => new Template<BoostOfferPanel>(Build));
        // One picture for each value of the enum, so a new offer type also needs its page in
        // Build.
        foreach (var type in Enum.GetValues<BoosterOffersType>())
            Gallery.Add("Windows/Booster" + type, (screen, _) => Sample(screen, type));
        Gallery.Add(
            "Windows/BoosterBarnFull",
            (screen, _) => Sample(screen, UploadBoost).SetUseful(UploadBoost, false)
        );
    }

    private static BoostOfferPanel Build()
    {
        var frame = Kit.Window("Booster", null, 900, 1116, "", Topic.Garage);
        var header = frame.Title.Node.Parent!;
        header.Children.First(part => part.Name == "Brindle").Get<Image>()!.Colour = Colour.Hex(Colours.Night, 0.12f); // suits every page's colour
        // Made ahead of the panel because it is needed twice, for the investor's own view and for
        // the list of pages. A second Page would lay another title and portrait over the first.
        var investor = new Page(frame, Investor, Topic.Managers, "investor");
        return frame.Root.Add(
            new BoostOfferPanel
            {
                CloseButton = frame.Close,
                ColorHeader = header.Get<Image>()!,
                Investor = InvestorBlock(investor),
                BoosterPanels =
                [
                    investor.Done(null),
                    Booster(new(frame, AllSpeedBoost, Topic.Cars, "jack"), Rarity.Rare, "Truck", 350),
                    Goods(new(frame, UploadBoost, Topic.Orders, "jack")),
                    Booster(new(frame, SuddenSaleBoost, Topic.Shop, "jill"), Rarity.Legendary, "OrderStock", 480),
                    Bolts(new(frame, TruckBoost, Topic.Garage, "garage")),
                ],
                AdButton = Kit.Video(
                    Kit.Box("Take", frame.Body, Kit.Bottom, 0, 0, 460, 130),
                    new RewardAdButton(),
                    "claim"
                ),
                YPosParams = (-Kit.UnderCounters / 2, 20),
            }
        );
    }

    /// <summary>The booster's sign beside what it acts on.</summary>
    private static PanelsByBoostertype Booster(Page page, Rarity colour, string photo, float side)
    {
        // The photo stands right of the middle and the sign left of it with the strength beneath.
        // The sign's picture is found by the offer type's name, so each type that comes through
        // here needs an icon called like it.
        var showcase = page.Showcase(colour);
        Kit.Icon(Kit.Box("Photo", showcase, Kit.Middle, 130, 6, side, side), "Photos/" + photo);
        Kit.Icon(Kit.Box("Sign", showcase, Kit.Middle, -250, 10, 260, 260), "Icons/" + page.Type);
        var strength = Kit.Text(
            Kit.Box("Strength", showcase, Kit.Bottom, -250, 8, 260, 84),
            TextStyle.Reward,
            Colours.Of(colour).Rim
        );
        return page.Done(page.Effect("")) with { Strength = strength };
    }

    private static PanelsByBoostertype Goods(Page page)
    {
        var goods = Booster(page, Rarity.Rare, "HubStock", 500);
        // The description's parent is the row that Effect made. The text for a full barn goes into
        // it with the same margins as the description, so the two share one place; it starts
        // inactive to keep them from overlapping.
        var row = (Rect)goods.SecondaryDesc!.Node.Parent!;
        var full = Kit.Text(
            Kit.Fill("Full", row, 24, 24, 8, 16),
            TextStyle.Heading,
            "booster.UploadBoost.full",
            Align.Middle
        );
        full.Node.Active = false;
        return goods with { Obstacle = full.Node };
    }

    private static PanelsByBoostertype Bolts(Page page)
    {
        // This text is fixed, so its label is not kept. The label that Done receives is the amount
        // in the showcase, which is filled in later.
        page.Effect("booster.TruckBoost.use");
        return page.Done(Amount(page.Showcase(Rarity.Rare), "Offers/TruckParts3", Rarity.Rare));
    }

    private static Label Amount(Rect showcase, string picture, Rarity colour)
    {
        Kit.Icon(Kit.Box("Picture", showcase, Kit.Top, 0, -14, 280, 280), picture);
        return Kit.Text(
            Kit.Box("Amount", showcase, Kit.Bottom, 0, 20, 600, 84),
            TextStyle.Reward,
            Colours.Of(colour).Rim
        );
    }

    private static InvestorBoostOfferView InvestorBlock(Page page)
    {
        var amount = Amount(page.Showcase(Rarity.Epic), "Icons/coins", Rarity.Epic);
        // Takes the bare row instead of Effect, because rule, visits and crystals share it. The
        // rule and the visits keep 210 free on the right for the crystals and their count.
        var row = page.Row();
        Kit.Text(Kit.Band("Rule", row, 8, 46, 24, 210), TextStyle.Body, "investor.special", Align.Middle);
        var marks = Kit.Lines(Kit.Band("Visits", row, 56, 76, 24, 210), 0, 26, Align.Middle);
        Kit.Icon(Kit.Box("Crystals", row, Kit.Right, -104, 3, 104, 104), "Icons/crystals");
        return page.Body.Add(
            new InvestorBoostOfferView
            {
                RewardText = amount,
                SpecialRewardCountText = Kit.Text(Kit.Box("Count", row, Kit.Right, -10, 3, 100, 60), TextStyle.Heading),
                ProgressImgs = [.. Enumerable.Range(0, Visits).Select(_ => Mark(marks))],
                WatchedSprite = Assets.Require<Sprite>("Icons/check"),
                NoWatchedSprite = Assets.Require<Sprite>("Icons/play"),
            }
        );
    }

    private static Image Mark(Rect marks)
    {
        var disc = Kit.Icon(new Rect("Visit", marks) { Extra = new(76) }, "Kit/Disc", Colours.Trough);
        // Returns the inner picture and not the disc, so that exchanging its sprite for a check
        // leaves the disc behind it alone. It starts with the same picture as NoWatchedSprite.
        return Kit.Icon(Kit.Fill("Mark", disc.Node, 8, 8, 8, 8), "Icons/play");
    }

    /// <summary>
    /// All pages get their values, whichever is shown, and Activate comes after them. The window is
    /// returned so that a caller can alter it further.
    /// </summary>
    private static BoostOfferPanel Sample(Rect screen, BoosterOffersType type)
    {
        var window = MainWindow.Open<BoostOfferPanel>(Path, screen);
        window.Init([(AllSpeedBoost, 60), (UploadBoost, 0), (SuddenSaleBoost, 90)]);
        window.SetStrength(AllSpeedBoost, 2);
        window.SetStrength(UploadBoost, 0.4f);
        window.SetRewardDescription(TruckBoost, 12);
        window.Investor.SetSoftReward(888_800);
        window.Investor.SetSpecialReward(15);
        window.Investor.SetSpecialRewardProgress(2);
        window.IsVipPurchase(false);
        window.Activate(type);
        MainWindow.Open<VipClubOfferBanner>("Windows/VipBanner", screen);
        return window;
    }

    /// <summary>What all pages have: a title on the shared header, and who speaks.</summary>
    private sealed class Page
    {
        /// <summary>
        /// Everything on the page hangs below this node, so switching it takes title, portrait and
        /// words along.
        /// </summary>
        private readonly Rect _root;
        private readonly Topic _topic;

        /// <summary>
        /// The texts are looked up by the type's name: UploadBoost needs "booster.UploadBoost" for
        /// its title and "booster.UploadBoost.says" for the bubble.
        /// </summary>
        public Page(Frame frame, BoosterOffersType type, Topic topic, string speaker)
        {
            Type = type;
            _topic = topic;
            _root = Kit.Fill(type.ToString(), frame.Root);
            Kit.Text(
                Kit.Band("Title", _root, 12, Kit.HeaderHeight - 10, 134, 134),
                TextStyle.Title,
                Colours.Of(topic).Rim,
                $"booster.{type}"
            );
            Body = Kit.Fill("Body", _root, Kit.Margin, Kit.Margin, Kit.HeaderHeight + 34, Kit.Margin + 10);
            Kit.Portrait(Kit.Box("Portrait", Body, Kit.TopLeft, 6, -6, 174, 174), speaker);
            Kit.Bubble(Kit.Band("Words", Body, 18, 150, 216, 4), key: $"booster.{type}.says");
        }

        public BoosterOffersType Type { get; }
        public Rect Body { get; }

        public Rect Showcase(Rarity colour) =>
            Kit.Showcase(Kit.Band("Showcase", Body, ShowcaseTop, ShowcaseHeight), colour, Kit.Middle);

        /// <summary>
        /// Lays a new surface at each call, always in the same place, so a page should call this or
        /// Effect just once.
        /// </summary>
        public Rect Row() => (Rect)Kit.Surface(Kit.Band("Effect", Body, EffectTop, 150), "Row").Node;

        public Label Effect(string key) =>
            Kit.Text(Kit.Fill("Text", Row(), 24, 24, 8, 16), TextStyle.Heading, key, Align.Middle);

        /// <summary>
        /// The topic's name picks the header's sprite: Topic.Cars leads to "Kit/HeadCars", which
        /// must be among the assets.
        /// </summary>
        public PanelsByBoostertype Done(Label? description) =>
            new(Type, _root, description, Assets.Require<Sprite>("Kit/Head" + _topic));
    }
}
