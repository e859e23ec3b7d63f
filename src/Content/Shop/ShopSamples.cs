/*
 * Registers gallery entries that show the shop and its offer windows with offers from the real
 * catalogue and with fixed times, counts and some fixed prices. Each entry opens its window afresh
 * and then makes the calls that fill it. The sample store is opened before the window, so the
 * real-money buttons already have a source of prices. Shop fills the main window offer by offer
 * through Place, and the entries made by AddPlace differ only in where they scroll to.
 */
using Engine;
using Game;
using GameData;

namespace Content;

/// <summary>The shop and its offer windows in the gallery, filled from the real catalogue.</summary>
internal static class ShopSamples
{
    /// <summary>
    /// In seconds: 3 hours, 42 minutes and 10 seconds.
    /// </summary>
    private const long Wait = 13_330;

    /// <summary>
    /// The names become part of the gallery's keys, as in Windows/ShopSpecialLastChance, so
    /// renaming a state renames its entry.
    /// </summary>
    private enum Bought
    {
        NotYet,
        LastChance,
        Yes,
    }

    public static void Add()
    {
        Gallery.Add("Windows/Shop", (screen, _) => Shop(screen).SnapTo(ShopWindow.CrystalsSection));
        AddPlace("Offers", shop => shop.SpecialOffer);
        AddPlace("OffersEnd", shop => (Rect)shop.OfflineManager.Node);
        AddPlace("Tickets", shop => shop.AdsContent);
        AddPlace("Boxes", shop => shop.LootboxOffers);
        AddPlace("Derby", shop => shop.TruckPartsContent);
        AddPlace("DerbyEnd", shop => (Rect)shop.GarageLootboxesOffers.Node);
        foreach (var state in Enum.GetValues<Bought>())
            Gallery.Add("Windows/ShopSpecial" + state, (screen, _) => Special(screen, state));
        Gallery.Add("Windows/ShopMaster", (screen, _) => Master(screen));
        Gallery.Add(
            "Windows/ShopNeon",
            (screen, _) => Open<NeonOfferWindow>("NeonOffer", screen).SetOfferId("neon.sign")
        );
        Gallery.Add(
            "Windows/ShopPorter",
            (screen, _) => Open<ManagerOfferWindow>("PorterOffer", screen).SetOfferId(OfferIds.OfflineMaster)
        );
        Gallery.Add("Windows/ShopCrystalsShort", (screen, _) => CrystalsShort(screen));
        Gallery.Add("Windows/ShopStarter", (screen, _) => Starter(screen));
        Gallery.Add("Windows/ShopBoltsShort", (screen, _) => BoltsShort(screen));
        Gallery.Add("Windows/ShopVip", (screen, _) => Vip(screen));
        Gallery.Add("Windows/ShopVipSale", (screen, _) => Vip(screen).EnableSale(true));
        Gallery.Add("Windows/ShopVipHelp", (screen, _) => Vip(screen).SetPanelsState(false));
        // The handler is called directly, because the sample store reports failure and raises no
        // purchase event that could lead to it.
        Gallery.Add("Screens/VipFireworks", (screen, _) => Vip(screen).OnVipClubOfferPurchased());
        Gallery.Add("Windows/ShopVipBanner", (screen, _) => VipBanner(screen));
        Gallery.Add(
            "Windows/ShopVipGift",
            (screen, _) => Open<VipClubTicketsBanner>("VipGift", screen).SetRewardAmounts(5, 10, 25)
        );
        Gallery.Add(
            "Windows/ShopVipGiftWithoutTickets",
            (screen, _) => Open<VipClubTicketsBanner>("VipGift", screen).SetRewardAmounts(0, 10, 25)
        );
    }

    /// <summary>
    /// The place is given as a function because its Rect exists only once the shop has been opened
    /// and filled.
    /// </summary>
    private static void AddPlace(string name, Func<ShopWindow, Rect> place) =>
        Gallery.Add(
            "Windows/Shop" + name,
            (screen, _) =>
            {
                var shop = Shop(screen);
                shop.SnapTo(place(shop));
            }
        );

    private static T Open<T>(string name, Rect screen)
        where T : PanelBase
    {
        SampleStore.Open();
        return MainWindow.Open<T>("Windows/" + name, screen);
    }

    private static ShopWindow Shop(Rect screen)
    {
        var catalogue = SampleStore.Open().Catalogue;
        var shop = MainWindow.Open<ShopWindow>("Windows/Shop", screen);
        // Tells the crystal buttons of a balance of 1000, against which they can set their prices.
        HardMoneyButton.OnHardCurrencyChanged(1000);
        // The table of sprites comes before the offers, since the calls in Place hand over an id
        // and no picture.
        shop.SetSprites(Assets.Require<SpriteHolderbyId>(ShopController.SpritesPath));
        // Place gives null for an offer that has no panel here, and then no badge is set.
        foreach (var offer in catalogue.Offers)
            Place(shop, offer, catalogue)?.SetBadge(offer.Badge);
        // Turns on each section's button and all direct children of its content, whatever state
        // they were left in. The lower buttons get their dot from the managers' section onwards.
        foreach (var (index, section) in shop.ScrollCarouselAnim.Sections.Index())
        {
            shop.EnableButtonAt(index, true);
            shop.EnableBottomButtonIndication(index, index >= ShopWindow.ManagersSection);
            foreach (var block in section.ContentHolder!.Children)
                block.Active = true;
        }

        shop.InitOffeBase("Hard3", shop.Close);
        shop.AdsGridOffer.CounterText!.Text = "<sprite=0>12";
        // This entry takes the moment at which the offer ends, while the timers below take the
        // time that is left.
        shop.SpecialOfferEntry.SetEndTime(GameTime.Now.AddSeconds(Wait));
        shop.SetMasterOfferSaleValue(Saving(OfferIds.MasterOfferID));
        shop.EnableVipClubSale(true);
        shop.SetSaleTimer(Wait);
        shop.EnableVipTicketsTimer(true);
        shop.SetVIPAdTicketsTimerTime(Wait);
        shop.SetNewbieOfferDiscount(Saving(OfferIds.NewbiePassOffer));
        // 40 × 13,330 seconds is a little over six days, so this timer shows days as well.
        shop.SetNewbieOfferTimer(40 * Wait);
        shop.SetChampionOfferDiscount(Saving("ChampionRizozor01"));
        shop.SetChampionTimer(Wait);
        return shop;
    }

    /// <summary>
    /// Adds the panel for one catalogue offer and returns it for its badge. The first switch
    /// handles kinds that need further calls or a guard. TruckParts1 fails the guard, matches
    /// nothing in the second switch either, and so gives null.
    /// </summary>
    private static ShopOfferPanel? Place(ShopWindow shop, ShopOfferData offer, ShopDataContainer catalogue)
    {
        string id = offer.ItemID;
        int price = (int)offer.Price;
        switch (offer.AmountType)
        {
            case PurchaseAmountType.Time:
                // The first time skip is added with two already collected, so that this state can
                // be seen beside skips with none.
                var skip = shop.AddSkipTimeOffer(id, offer.Amount, price, collected: id == "TimeSkip1" ? 2 : 0);
                skip.UpdateReward(1234);
                return skip;
            case PurchaseAmountType.TruckParts when id != OfferIds.TruckParts1:
                return shop.TruckPartsResourceOffer(id, offer.Amount, offer.PriceType, price);
            case PurchaseAmountType.TacticsCoupons:
                var coupons = shop.AddTacticsCouponsOffer(id, offer.Amount, offer.PriceType, price);
                if (offer.PriceType == PriceType.FreeTime)
                    coupons.SetTimerText(Wait);
                return coupons;
        }

        // Arms are tried from the top, so the free crystals must stand before the general crystal
        // offer.
        return offer.AmountType switch
        {
            PurchaseAmountType.Hard when id == OfferIds.FreeHard => shop.AddFreeHardOffer(id, offer.Amount, null),
            PurchaseAmountType.Hard => shop.AddHardOffer(id, offer.Amount),
            PurchaseAmountType.AdSkipTicket => shop.AddSkipAdOffer(id, offer.Amount),
            PurchaseAmountType.CoinsManager => shop.AddManagerCoinOffer(id, offer.Amount),
            PurchaseAmountType.Lootbox => shop.AddLootboxOffer(
                id,
                catalogue.DefaultLootboxes[id],
                offer.PriceType,
                false,
                null,
                price,
                0
            ),
            PurchaseAmountType.GarageLootbox => shop.AddGarageLootboxOffer(id, offer.PriceType, price),
            PurchaseAmountType.NeonSign => shop.SetNeonOffer(id),
            PurchaseAmountType.OfflineMaster => shop.SetOfflineManagerOffer(id),
            _ => null,
        };
    }

    /// <summary>
    /// The bundle must be a key of SpecialOffers, which is not the same set as Offers; staged
    /// bundles are asked for by their first stage, such as SpecialOfferID + ".1".
    /// </summary>
    private static int Saving(string bundle) => SampleStore.Open().Catalogue.SpecialOffers[bundle].Advertiser;

    private static void Special(Rect screen, Bought state)
    {
        var catalogue = SampleStore.Open().Catalogue;
        var window = MainWindow.Open<SpecialOfferWindow>("Windows/SpecialOffer", screen);
        bool isBought = state == Bought.Yes;
        window.SetOfferId(OfferIds.SpecialOfferID);
        window.SetData(catalogue.DefaultLootboxes, null, catalogue.GarageLootboxData);
        window.SetPrestigeRequirements(2, 3);
        // The three stages are separate bundles whose keys end in .1, .2 and .3.
        for (int stage = 1; stage <= 3; stage++)
            window.SetStageContent(catalogue.SpecialOffers[$"{OfferIds.SpecialOfferID}.{stage}"]);
        window.SetDiscountedPriceText(Saving(OfferIds.SpecialOfferID + ".1"), "13 €");
        // The last chance is an offer whose time ran out a second ago and which has not been
        // bought.
        window.SetEndTime(GameTime.Now.AddSeconds(state == Bought.LastChance ? -1 : Wait));
        window.SetPurchasedState(isBought);
        // Rewards of both tiers can be taken only in the bought state.
        window.SetCanTakeRewardsTier1(isBought);
        window.SetCanTakeRewardsTier2(isBought, isNotTaken: true, canTakeReward: true);
    }

    private static void Master(Rect screen)
    {
        var window = Open<MasterOfferWindow>("MasterOffer", screen);
        window.SetOfferID(OfferIds.MasterOfferID);
        window.SetRewards(SampleStore.Open().Catalogue.SpecialOffers[OfferIds.MasterOfferID].StageContentData);
        window.SetMasterOfferSaleValue(Saving(OfferIds.MasterOfferID), "10 €");
    }

    private static void CrystalsShort(Rect screen)
    {
        var window = Open<OfferBuyHardWindow>("CrystalsShort", screen);
        window.SetNeddedCount("1280");
        // Both offers, 2000 and 5500, cover the 1280 that are needed, and choosing either closes
        // the window. Id and picture must be kept in step by hand.
        window.SetOfferMin("Hard5", "2000", Assets.Require<Sprite>("Offers/crystals5"), window.Close);
        window.SetOfferMax("Hard6", "5500", Assets.Require<Sprite>("Offers/crystals6"), window.Close);
    }

    private static void Starter(Rect screen)
    {
        var window = Open<StarterPackOfferWindow>("StarterPack", screen);
        window.SetOfferId("Hard3");
        window.SetTime(Wait);
        window.SetAdvertizer(40, "8 €");
        // The rewards are given as amount, picture and kind, and the panel makes its items from
        // the template passed last.
        window.InitRewards(
            [
                (600, Assets.Require<Sprite>("Offers/crystals4"), "hard"),
                (10, Assets.Require<Sprite>("Offers/AdTickets1"), "AdSkipTicket"),
            ],
            Assets.Require<Template<RewardItem>>("UI/Offers/StarterPackReward")
        );
    }

    private static void BoltsShort(Rect screen)
    {
        SampleStore.Open();
        // This view is not a registered window, so Open cannot be used: it is made from its
        // template, initialized by hand before its data is set, and switched on last.
        var view = Assets.Require<Template<TruckPartsOfferWindows>>("Windows/BoltsShort").Make(screen);
        view.Initialize();
        view.SetOfferId("TruckParts3");
        view.SetPartsCount(100);
        view.Node.Active = true;
    }

    /// <summary>
    /// Both the normal and the sale offer are set, so that a caller can turn the sale on afterwards
    /// without supplying an id.
    /// </summary>
    private static VipClubOfferWindow Vip(Rect screen)
    {
        var window = Open<VipClubOfferWindow>("VipOffer", screen);
        window.SetOfferId(OfferIds.VipClub);
        window.SetSaleOfferId(OfferIds.VipClubSale);
        window.SetRewardAmounts(300, 10, 5, 10, 25);
        window.SetTime(Wait);
        return window;
    }

    private static void VipBanner(Rect screen)
    {
        var banner = Open<VipClubOfferBanner>("VipBanner", screen);
        banner.EnableSale(true);
        banner.SetTime(Wait);
    }
}
