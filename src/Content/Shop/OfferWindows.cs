/*
 * Builds the windows that each sell one thing and registers them with Assets by path. They share
 * one plan: a showcase across the top, words under it, and the price at the bottom right, drawn by
 * the small helpers before the windows. Each builder hands its nodes to the panel class of its
 * window, which fills in prices, counts and times. Reduced offers have a discount and an old price
 * at the bottom, the others a button to put the offer off.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The windows of single offers: one picture that leads, a few words, one price.</summary>
public static class OfferWindows
{
    /// <summary>
    /// Words measures from this too, so the text moves along when the showcase changes. The rows of
    /// rewards have fixed positions and do not.
    /// </summary>
    private const float ShowcaseHeight = 400;

    /// <summary>
    /// This one id also names the portrait in the Porter window.
    /// </summary>
    private static string Emil => OfferIds.OfflineMaster;

    public static void Add()
    {
        // Path and type belong together: whoever asks for one of these paths has to ask for the
        // Template type registered here.
        Assets.Add("Windows/MasterOffer", () => new Template<MasterOfferWindow>(Master));
        Assets.Add("Windows/NeonOffer", () => new Template<NeonOfferWindow>(Neon));
        Assets.Add("Windows/PorterOffer", () => new Template<ManagerOfferWindow>(Porter));
        Assets.Add("Windows/CrystalsShort", () => new Template<OfferBuyHardWindow>(CrystalsShort));
        Assets.Add("Windows/StarterPack", () => new Template<StarterPackOfferWindow>(StarterPack));
        Assets.Add("Windows/BoltsShort", () => new Template<TruckPartsOfferWindows>(BoltsShort));
        // Not a window but a single tile, registered so that the rewards of the starter pack can
        // be made one by one.
        Assets.Add("UI/Offers/StarterPackReward", () => new Template<RewardItem>(StarterReward));
    }

    /// <summary>A reward with its count, in a row of three or four.</summary>
    internal static Label Tile(Node row, string sprite, float width = 270, float height = 220) =>
        Kit.RewardTile(new Rect("Reward", row) { Extra = new(width, height) }, sprite);

    private static Rect Showcase(Rect body, Rarity rarity) =>
        Kit.Showcase(Kit.Band("Showcase", body, 0, ShowcaseHeight), rarity, Kit.Middle);

    /// <summary>
    /// At 360 it leaves 20 of the showcase's 400 above and below, less the shift by 6.
    /// </summary>
    private static void Picture(Rect showcase, string sprite) =>
        Kit.Icon(Kit.Box("Picture", showcase, Kit.Middle, 0, 6, 360, 360), sprite);

    private static void Person(Rect showcase, string id) =>
        Kit.Portrait(Kit.Box("Portrait", showcase, Kit.Middle, 0, -6, 290, 290), id);

    /// <summary>
    /// Takes the space from 414 to 564 below the top. Without a key the label starts empty, for a
    /// panel that writes the text itself, as in Porter.
    /// </summary>
    private static Label Words(Rect body, string key = "") =>
        Kit.Text(Kit.Band("Text", body, ShowcaseHeight + 14, 150, 20, 20), TextStyle.Heading, key, Align.Middle);

    /// <summary>
    /// Its 420 and the 320 of Later need 740 side by side; the windows that have both are 860 wide.
    /// </summary>
    private static RealMoneyButton Buy(Rect body) =>
        Kit.RealPrice(Kit.Box("Buy", body, Kit.BottomRight, 0, 0, 420, 130));

    private static Button Later(Rect body) =>
        Kit.Button(Kit.Box("Later", body, Kit.BottomLeft, 0, 0, 320, 130), Paint.Lilac, "later");

    /// <summary>
    /// Sits in the corner that Later uses, so a window can have one or the other.
    /// </summary>
    private static Label Discount(Rect body) => Kit.Burst(Kit.Box("Discount", body, Kit.BottomLeft, 24, -10, 160, 160));

    /// <summary>
    /// Ends 450 from the right edge, which is 30 left of the buy button and its 420.
    /// </summary>
    private static Label OldPrice(Rect body) => Kit.OldPrice(Kit.Box("Old", body, Kit.BottomRight, -450, 40, 230, 56));

    private static MasterOfferWindow Master()
    {
        var frame = Kit.Window("MasterOffer", null, 960, 1180, "product.MasterOffer", Topic.Shop);
        Person(Showcase(frame.Body, Rarity.Rare), "Time.Manager");
        Words(frame.Body, "offer.master.text");
        // Starts 12 below the end of the words and is as high as a tile. Three tiles of 270 with
        // two gaps of 20 take 850, so a fourth would not fit in this window.
        var row = Kit.Lines(Kit.Band("Rewards", frame.Body, 576, 220), 0, 20, Align.Middle);
        // Kept in variables because both labels are used twice: as texts to fill in, and in
        // SaleObjects.
        var discount = Discount(frame.Body);
        var oldPrice = OldPrice(frame.Body);
        // SaleObjects takes the parent of the discount label, so the burst around it is included,
        // but the old price's own node.
        return frame.Root.Add(
            new MasterOfferWindow
            {
                CloseButton = frame.Close,
                HardRewardAmountText = Tile(row, "Offers/crystals3"),
                ManagerCoinsRewardAmountText = Tile(row, "Offers/ManagerCoins2"),
                ManagerCardsRewardAmountText = Tile(row, "Icons/cardEpic"),
                MasterOfferSaleLabelText = discount,
                DiscountedPriceText = oldPrice,
                SaleObjects = [discount.Node.Parent!, oldPrice.Node],
                BuyButton = Buy(frame.Body),
            }
        );
    }

    private static NeonOfferWindow Neon()
    {
        var frame = Kit.Window("NeonOffer", null, 860, 930, "product.neon.sign", Topic.Shop);
        Picture(Showcase(frame.Body, Rarity.Epic), "Offers/neon.sign");
        Words(frame.Body, "offer.neon.text");
        return frame.Root.Add(
            new NeonOfferWindow
            {
                CloseButton = frame.Close,
                BackButton = Later(frame.Body),
                RealMoneyButton = Buy(frame.Body),
            }
        );
    }

    private static ManagerOfferWindow Porter()
    {
        var frame = Kit.Window("PorterOffer", null, 860, 930, "product.offline.master", Topic.Shop);
        // The same showcase as in the Master window, with the portrait found by the offer's id.
        Person(Showcase(frame.Body, Rarity.Rare), Emil);
        return frame.Root.Add(
            new ManagerOfferWindow
            {
                CloseButton = frame.Close,
                DescriptionText = Words(frame.Body),
                BackButton = Later(frame.Body),
                RealMoneyButton = Buy(frame.Body),
            }
        );
    }

    private static OfferBuyHardWindow CrystalsShort()
    {
        var frame = Kit.Popup("CrystalsShort", null, 760, 790, "shop.crystals", Topic.Shop);
        var header = Kit.Text(Kit.Band("Header", frame.Body, 0, 64), TextStyle.Heading, "", Align.Middle);
        // The packs end at 84 + 396 = 480, well above the button to the shop at the bottom.
        var row = Kit.Lines(Kit.Band("Packs", frame.Body, 84, 396), 0, 30, Align.Middle);
        return frame.Root.Add(
            new OfferBuyHardWindow
            {
                ReplaceOthers = false,
                CloseButton = frame.Close,
                HeaderText = header,
                BuyButtonMin = Pack(),
                BuyButtonMax = Pack(),
                ToShop = Kit.Button(Kit.Box("ToShop", frame.Body, Kit.Bottom, 0, 0, 420, 120), Paint.Lilac, "shop.all"),
            }
        );

        // Makes a new pack at each call and moves it into the row. The initializer above runs in
        // the order it is written, so BuyButtonMin comes first in the row; swapping those two
        // lines would swap the packs on screen.
        HardCurrencyShopOffer Pack()
        {
            var pack = ShopPanels.CrystalPack();
            pack.Node.Put(row, Keep.Local);
            return pack;
        }
    }

    private static StarterPackOfferWindow StarterPack()
    {
        var frame = Kit.Window("StarterPack", null, 960, 1120, "offer.starter", Topic.Shop);
        Picture(Showcase(frame.Body, Rarity.Legendary), "Rewards/FreeLootbox");
        // As in the Master window, the label is for the text, while its parent is handed over as
        // the whole burst.
        var discount = Discount(frame.Body);
        // RewardHolder is left empty here. Four tiles of the size StarterReward makes, with gaps
        // of 16, take 888 of the window's 960.
        return frame.Root.Add(
            new StarterPackOfferWindow
            {
                CloseButton = frame.Close,
                RewardHolder = Kit.Lines(Kit.Band("Rewards", frame.Body, 420, 220), 0, 16, Align.Middle),
                Timer = Kit.SimpleTimer(Kit.Box("Timer", frame.Body, Kit.Bottom, 0, 170, 320, 64)),
                Advertizer = discount.Node.Parent!,
                AdvertizerText = discount,
                PriceText = OldPrice(frame.Body),
                RealMoneyButton = Buy(frame.Body),
            }
        );
    }

    private static RewardItem StarterReward()
    {
        // Its height of 220 is that of the band in StarterPack, so the two should change together.
        var at = new Rect("Reward") { Extra = new(210, 220) };
        var amount = Kit.RewardTile(at, "Kit/Coin");
        // Counts on the tile's first child carrying the picture; if Kit.RewardTile put something
        // else first, RewardImage would be wrong or missing.
        return at.Add(new RewardItem { RewardImage = at.Children[0].Get<Image>()!, RewardAmountText = amount });
    }

    /// <summary>Fills what it is put on, with a dimmer of its own. It starts hidden.</summary>
    private static TruckPartsOfferWindows BoltsShort()
    {
        var root = Kit.Fill("BoltsShort", null);
        // The outer node is the one to switch on and off, as it holds both the dimmer and the
        // window.
        root.Active = false;
        Kit.Dimmer(root);
        var frame = Kit.Window("Offer", root, 860, 930, "shop.bolts", Topic.Garage);
        // Switched on by itself, so that showing the outer node is enough to show the window in
        // it.
        frame.Root.Active = true;
        var showcase = Showcase(frame.Body, Rarity.Rare);
        // Smaller than in Picture and hung from the top, to leave the lower part of the showcase
        // for the count.
        Kit.Icon(Kit.Box("Picture", showcase, Kit.Top, 0, -16, 290, 290), "Offers/TruckParts3");
        Words(frame.Body, "offer.bolts.text");
        // The panel goes on the outer node, not on the window's own root, so the dimmer belongs to
        // what it controls.
        return root.Add(
            new TruckPartsOfferWindows
            {
                CloseButton = frame.Close,
                PartsTxt = Kit.Text(
                    Kit.Box("Count", showcase, Kit.Bottom, 0, 20, 500, 84),
                    TextStyle.Reward,
                    Colours.Of(Rarity.Rare).Rim
                ),
                BackButton = Later(frame.Body),
                RealMoneyButton = Buy(frame.Body),
            }
        );
    }
}
