/*
 * Registers the shop with the game: its windows, two HUD buttons, the assets it relies on and one
 * stage node. Add passes control to the classes that supply the pictures, windows, purchase sheet
 * and gallery samples. The paths listed under Windows are the ones ShopSamples opens, so a path
 * changed here has to change there too.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The shop and its own offers.</summary>
internal sealed class ShopFeature : Feature
{
    public override IEnumerable<MainWindow> Windows =>
        [
            MainWindow.Of<ShopWindow>("Windows/Shop"),
            MainWindow.Of<SpecialOfferWindow>("Windows/SpecialOffer"),
            MainWindow.Of<MasterOfferWindow>("Windows/MasterOffer"),
            MainWindow.Of<NeonOfferWindow>("Windows/NeonOffer"),
            MainWindow.Of<ManagerOfferWindow>("Windows/PorterOffer"),
            MainWindow.Of<StarterPackOfferWindow>("Windows/StarterPack"),
            MainWindow.Of<VipClubTicketsBanner>("Windows/VipGift"),
            MainWindow.Of<VipClubOfferBanner>("Windows/VipBanner", WindowLayer.Front),
            MainWindow.Of<VipClubOfferWindow>("Windows/VipOffer", WindowLayer.Front),
            MainWindow.Of<OfferBuyHardWindow>("Windows/CrystalsShort", WindowLayer.Front),
        ];

    public override IEnumerable<HudRow> Buttons =>
        [
            new(HudArea.Below, 5, "shop", Topic.Shop, parts => new OpenShopWindowButton { Indication = parts.Dot }),
            new(HudArea.ToBuy, 4, "PremiumLootbox", Topic.Shop, SpecialOfferButton)
            {
                Title = "product.SpecialOffer",
                StartsHidden = true,
                Offer = PurchaseAmountType.SpecialOffer,
            },
        ];

    /// <summary>
    /// The bolts view is listed as a bare template and not among the windows, because it is made
    /// straight from that template.
    /// </summary>
    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [
            ("Windows/Shop", typeof(Template<ShopWindow>)),
            (ShopController.SpritesPath, typeof(SpriteHolderbyId)),
            ("UI/Offers/StarterPackReward", typeof(Template<RewardItem>)),
            ("Windows/BoltsShort", typeof(Template<TruckPartsOfferWindows>)),
        ];

    public override void BuildStages() => new Node("PocketMoney").Add(new PocketMoney());

    public override void Add()
    {
        // The first use of ShopPictures also runs its static fields, which hand the offers'
        // drawings to the atlas before the other registrations.
        ShopPictures.Add();
        ShopWindows.Add();
        SpecialOfferWindows.Add();
        OfferWindows.Add();
        VipWindows.Add();
        PurchaseSheet.Add();
        ShopSamples.Add();
    }

    private static SpecialOfferSideOfferBtn SpecialOfferButton(RoundParts parts)
    {
        // The plate is the node around the time label, so that label must already sit in a Rect or
        // the cast fails.
        var plate = (Rect)parts.Time.Node.Parent!;
        plate.Width = MainHud.ClockPillWidth;
        return new()
        {
            Button = parts.Button,
            TimerTxt = parts.Time,
            WaitSticker = plate,
            Indication = parts.Dot,
        };
    }
}
