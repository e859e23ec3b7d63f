namespace DataTool;

/// <summary>
/// How many percent less a bundle costs than its goods do one by one in the shop. What isn't sold there counts nothing.
/// </summary>
internal static class Savings
{
    /// <summary>Stages of one offer are bought together; of two offers with the same goods the dearer one counts.</summary>
    public static void Fill(Tables t)
    {
        foreach (var offer in t.SpecialOffersData.GroupBy(bundle => bundle.ItemID.Split('.')[0]))
        {
            double apart = CostApart(t, [.. offer.SelectMany(bundle => bundle.StageContentData)]);
            double price = t
                .ShopOfferData.Where(one => one.ItemID.StartsWith(offer.Key, StringComparison.Ordinal))
                .Select(one => Price(t, one))
                .DefaultIfEmpty(apart)
                .Max();
            int percent = Math.Max(0, (int)(100 - 100 * price / apart));
            while (percent > 0 && percent > Saved(price, percent))
                percent--;
            foreach (var bundle in offer)
                bundle.Advertiser = percent;
        }
    }

    /// <summary>In percent of the old price that stands beside it, which is shown without cents.</summary>
    private static double Saved(double price, int percent) =>
        100 - 100 * price / Math.Round(price * 100 / (100 - percent));

    private static double CostApart(Tables t, SpecialOfferStageContent[] goods)
    {
        double boxes = goods.Sum(good => Crystals(good.RewardType) * good.RewardCount);
        return Cost(PurchaseAmountType.Hard, Count("hard") + boxes)
            + Cost(PurchaseAmountType.CoinsManager, Count("managercoins"))
            + Cost(PurchaseAmountType.TruckParts, Count("truck"))
            + Cost(PurchaseAmountType.AdSkipTicket, Count("adtickets"));

        int Count(string currency) => goods.Where(good => good.RewardType == currency).Sum(good => good.RewardCount);
        float Crystals(string id) =>
            t.ShopOfferData.FirstOrDefault(offer => offer.ItemID == id && offer.PriceType == PriceType.Hard)?.Price
            ?? 0;

        // at the rate of the largest pack that isn't larger, else of the smallest
        double Cost(PurchaseAmountType currency, double count)
        {
            var packs = t
                .ShopOfferData.Where(offer => offer.AmountType == currency && offer.PriceType == PriceType.Real)
                .OrderBy(offer => offer.Amount)
                .ToArray();
            var pack = packs.LastOrDefault(pack => pack.Amount <= count) ?? packs[0];
            return count * Price(t, pack) / pack.Amount;
        }
    }

    private static double Price(Tables t, ShopOfferData offer) =>
        (double)t.StorePriceData.First(price => price.ProductID == offer.AndroidProductID).Price;
}
