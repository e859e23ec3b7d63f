/*
 * Builds the shop's rows, their store prices, the bundles and the booster offers. Fill makes the
 * rows first, then the bundles, and lets Savings weigh one against the other and write a percent
 * into each bundle's Advertiser. Only text ties the tables together: a bundle finds its price by
 * the start of a shop ItemID, a row its store price by product ID.
 */
using System.Globalization;

namespace DataTool;

/// <summary>What the shop sells, and what the store asks for it.</summary>
internal static class ShopTables
{
    private const string Prefix = "com.velloran.meadowrun.";

    public static void Fill(Tables t)
    {
        FillOffers(t);
        // The text before the first dot names the offer, so the three SpecialOffer stages are
        // weighed as one purchase. Besides hard, managercoins, truck and adtickets, a reward
        // counts only if its name equals the ItemID of a row sold for Hard, as PremiumLootbox
        // does; tempered_real adds nothing.
        t.SpecialOffersData =
        [
            Special("SpecialOffer.1", ("hard", 300), ("managercoins", 150), ("PremiumLootbox", 1)),
            Special("SpecialOffer.2", ("hard", 150), ("truck", 25), ("ShopSmall", 1)),
            Special("SpecialOffer.3", ("hard", 150), ("truck", 40), ("Crystal.Manager", 1), ("ShopBig", 1)),
            Special("VipClub", ("hard", 300), ("adtickets", 10), ("Crystal.Manager", 1)),
            Special("MasterOffer", ("hard", 500), ("managercoins", 400), ("Time.Manager", 10)),
            Special("NewbiePassOffer", ("hard", 400), ("truck", 40), ("Crystal.Manager", 3)),
            .. Enumerable.Range(1, 6).Select(stage =>
                Special("ChampionRizozor0" + stage, ("hard", 50 + 50 * stage), ("truck", 5 + 5 * stage), ("tempered_real", 1), ("champion.offer", 1))),
        ];
        // Reads the tables set above, so it must follow them. For MasterOffer, 500 hard at Hard3's
        // rate (6.24) and 400 managercoins at ManagerCoins1's (3.98) make 10.22. Against 7.99 that
        // saves 21 percent, but from an old price rounded to 10 only 20.1, so Advertiser becomes
        // 20.
        Savings.Fill(t);
        t.BoostersData =
        [
            new() { Type = BoosterOffersType.UploadBoost, Condition = new(0.5), Power = 0.4f, DurationTimer = 0, AcceptCDTimer = 240, RejectCDTimer = 240, OnScreenTimer = 45 },
            new() { Type = BoosterOffersType.TruckBoost, Condition = new(0), Power = 1, DurationTimer = 0, AcceptCDTimer = 420, RejectCDTimer = 420, OnScreenTimer = 60 },
            new() { Type = BoosterOffersType.AllSpeedBoost, Condition = new(0), Power = 2, DurationTimer = 60, AcceptCDTimer = 240, RejectCDTimer = 240, OnScreenTimer = 45 },
            new() { Type = BoosterOffersType.SuddenSaleBoost, Condition = new(2, 50, 1), Power = 1, DurationTimer = 90, AcceptCDTimer = 420, RejectCDTimer = 420, OnScreenTimer = 45 },
        ];
    }

    private static void FillOffers(Tables t)
    {
        var offers = new List<ShopOfferData>();
        var prices = new List<StorePriceData>();
        void Offer(string id, PurchaseAmountType what, int amount, PriceType pay, double price, bool once = false, string? badge = null)
        {
            // The id vip.club ends in vip_club. Ids must differ in more than case or dot against
            // underscore, since Savings takes the first store price with a matching product.
            string product = Prefix + id.ToLowerInvariant().Replace(".", "_");
            offers.Add(new()
            {
                ItemID = id,
                Amount = amount,
                AmountType = what,
                PriceType = pay,
                Price = pay == PriceType.Real ? 0 : (float)price,
                AndroidProductID = product,
                IOSProductID = product,
                PurchasedOnce = once,
                Badge = badge,
            });
            // A real price is kept only here, while its shop row holds 0; other ways of paying
            // keep their number in the row. The invariant culture writes "1.99 €" with a point on
            // any machine.
            if (pay == PriceType.Real) prices.Add(new(product, (decimal)price, "EUR", price.ToString("0.00", CultureInfo.InvariantCulture) + " €", once));
        }
        Offer("Hard1", PurchaseAmountType.Hard, 20, PriceType.FreeTime, 0);
        // Paid Hard packs set the rate for hard in bundles: the largest pack not above the count,
        // else the smallest. So 100 hard counts as 100 * 1.99 / 150, about 1.33.
        Offer("Hard2", PurchaseAmountType.Hard, 150, PriceType.Real, 1.99);
        Offer("Hard3", PurchaseAmountType.Hard, 400, PriceType.Real, 4.99, badge: "badge.popular");
        Offer("Hard4", PurchaseAmountType.Hard, 900, PriceType.Real, 9.99);
        Offer("Hard5", PurchaseAmountType.Hard, 2000, PriceType.Real, 19.99);
        Offer("Hard6", PurchaseAmountType.Hard, 5500, PriceType.Real, 49.99, badge: "badge.profit");
        Offer("TimeSkip1", PurchaseAmountType.Time, 15, PriceType.Hard, 25);
        Offer("TimeSkip2", PurchaseAmountType.Time, 60, PriceType.Hard, 80, badge: "badge.popular");
        Offer("TimeSkip3", PurchaseAmountType.Time, 240, PriceType.Hard, 250, badge: "badge.profit");
        Offer("vip.club", PurchaseAmountType.VipClub, 1, PriceType.Real, 9.99, once: true);
        Offer("vip.clubsale", PurchaseAmountType.VipClub, 1, PriceType.Real, 4.99, once: true);
        Offer("AdTickets1", PurchaseAmountType.AdSkipTicket, 10, PriceType.Real, 1.99);
        Offer("AdTickets2", PurchaseAmountType.AdSkipTicket, 30, PriceType.Real, 4.99, badge: "badge.popular");
        Offer("AdTickets3", PurchaseAmountType.AdSkipTicket, 100, PriceType.Real, 12.99, badge: "badge.profit");
        Offer("offline.master", PurchaseAmountType.OfflineMaster, 1, PriceType.Real, 4.99, once: true);
        Offer("neon.sign", PurchaseAmountType.NeonSign, 1, PriceType.Real, 6.99, once: true);
        Offer("Delivery1", PurchaseAmountType.Case, 1, PriceType.FreeTime, 0);
        Offer("Delivery2", PurchaseAmountType.Case, 1, PriceType.ADS, 0);
        Offer("Delivery3", PurchaseAmountType.Case, 1, PriceType.ADS, 0);
        Offer("Delivery4", PurchaseAmountType.Case, 1, PriceType.Hard, 15);
        Offer("Delivery5", PurchaseAmountType.Case, 1, PriceType.Hard, 25);
        Offer("Delivery6", PurchaseAmountType.Case, 1, PriceType.Hard, 40);
        Offer("FreeLootbox", PurchaseAmountType.Lootbox, 1, PriceType.ADS, 30);
        Offer("PremiumLootbox", PurchaseAmountType.Lootbox, 1, PriceType.Hard, 120, badge: "badge.popular");
        Offer("SalesLootbox", PurchaseAmountType.Lootbox, 1, PriceType.Hard, 150);
        Offer("ShopSmall", PurchaseAmountType.GarageLootbox, 1, PriceType.Hard, 60);
        Offer("ShopBig", PurchaseAmountType.GarageLootbox, 1, PriceType.Hard, 140);
        Offer("ShopEpic", PurchaseAmountType.GarageLootbox, 1, PriceType.Hard, 300);
        Offer("ManagerCoins1", PurchaseAmountType.CoinsManager, 200, PriceType.Real, 1.99);
        Offer("ManagerCoins2", PurchaseAmountType.CoinsManager, 600, PriceType.Real, 4.99);
        Offer("ManagerCoins3", PurchaseAmountType.CoinsManager, 1500, PriceType.Real, 9.99, badge: "badge.profit");
        Offer("TruckParts1", PurchaseAmountType.TruckParts, 4, PriceType.FreeTime, 0);
        Offer("TruckParts1ADS", PurchaseAmountType.TruckParts, 4, PriceType.ADS, 0);
        Offer("TruckParts2", PurchaseAmountType.TruckParts, 15, PriceType.Hard, 40);
        // The one truck pack with a real price, so bundles count parts at 4.99 / 160. Savings
        // prices all four currencies for each offer, so without this row it would throw even where
        // a bundle has no parts.
        Offer("TruckParts3", PurchaseAmountType.TruckParts, 160, PriceType.Real, 4.99);
        Offer("TacticsCoupons1", PurchaseAmountType.TacticsCoupons, 25, PriceType.FreeTime, 2);
        Offer("TacticsCoupons2", PurchaseAmountType.TacticsCoupons, 50, PriceType.Hard, 45);
        Offer("TacticsCoupons3", PurchaseAmountType.TacticsCoupons, 500, PriceType.Real, 4.99);
        // A row whose id begins with an offer's name needs a real price, or Savings finds none in
        // the store; of the two NewbiePassOffer rows the dearer would count.
        Offer("SpecialOffer", PurchaseAmountType.SpecialOffer, 1, PriceType.Real, 4.99);
        Offer("MasterOffer", PurchaseAmountType.MasterOffer, 1, PriceType.Real, 7.99);
        Offer("NewbiePassOffer1", PurchaseAmountType.NewbiePassOffer, 1, PriceType.Real, 4.49);
        Offer("NewbiePassOffer2", PurchaseAmountType.NewbiePassOffer, 1, PriceType.Real, 4.49);
        double[] champion = [0.99, 1.49, 1.99, 2.49, 2.99, 3.49];
        // The ids must equal those of the champion bundles in Fill, and each stage needs its own
        // entry in the price array.
        for (int stage = 1; stage <= 6; stage++) Offer("ChampionRizozor0" + stage, PurchaseAmountType.ChampionRizozor, 1, PriceType.Real, champion[stage - 1]);
        t.ShopOfferData = [.. offers];
        t.StorePriceData = [.. prices];
    }

    private static SpecialOffersData Special(string id, params (string What, int Count)[] rewards) =>
        new() { ItemID = id, StageContentData = [.. rewards.Select(reward => new SpecialOfferStageContent { RewardType = reward.What, RewardCount = reward.Count })] };
}
