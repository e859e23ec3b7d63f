/*
 * Works out what an offer would cost without its discount and hands that price, with the percent,
 * to the views that show it. TrySetDiscount goes through the offers one after another, and each is
 * passed over by itself when the data it needs is missing. UpdateRealPrices and
 * LoadProductPurchase call it, so the texts follow the store's prices.
 */
using System.Text.RegularExpressions;
using Engine;

namespace Game;

/// <summary>Prices in money, and the crossed-out ones beside them.</summary>
public sealed partial class ShopController
{
    public static string CurrencyCode => Purchaser?.CurrencyCode ?? "₽";

    /// <summary>What it would cost without so many percent off, written as the store writes its price.</summary>
    public static string GetDiscountedPrice(int advertiser, ShopOfferData offer)
    {
        Log.Info($"Discounted price for {offer.ItemID} on advertiser {advertiser} price {offer.PriceText}");
        // The price is what remains after the discount, so it is divided by the remaining share:
        // 4.99 at 50 percent off gives 100 / 50 * 4.99 = 9.98. The percent must stay below 100.
        float full = 100f / (100 - advertiser) * offer.Price;
        Log.Info($"Discounted price for {offer.ItemID} is {full}");
        // Only the first number in the text is replaced, and what stands around it, such as a
        // currency sign, stays. N0 drops the decimals, so "$4.99" becomes "$10".
        string text = WholeNumber().Replace(offer.PriceText, full.ToString("N0", Device.Current.Numbers), 1);
        Log.Info("Discounted price after replace " + text);
        return text;
    }

    public string GetPrice(string id) => Money.Localize(GetOfferData(id)?.PriceText ?? "");

    public void TrySetDiscount()
    {
        if (GetOfferData(OfferIds.SpecialOfferID) is { } special)
        {
            int percent = _data.Default.SpecialOfferData.Advertiser;
            _specialOffer.Window?.SetDiscountedPriceText(percent, GetDiscountedPrice(percent, special));
        }

        if (GetOfferData(OfferIds.MasterOfferID) is { } master && _data.RewardList(OfferIds.MasterOfferID) is { } list)
        {
            _masterOffer.Window?.SetMasterOfferSaleValue(list.Advertiser, GetDiscountedPrice(list.Advertiser, master));
            _window?.SetMasterOfferSaleValue(list.Advertiser);
        }

        SetNewbieDiscount(OfferIds.NewbiePassOffer1, isBase: true);
        SetNewbieDiscount(OfferIds.NewbiePassOffer2, isBase: false);
        RefreshChampionOfferDiscount();
    }

    private void SetNewbieDiscount(string id, bool isBase)
    {
        // Both newbie offers take their percent from the one NewbiePassOffer list, while each has
        // its own price.
        if (GetOfferData(id) is not { } offer || _data.RewardList(OfferIds.NewbiePassOffer) is not { } list)
            return;

        string price = GetDiscountedPrice(list.Advertiser, offer);
        ViewHolder.GetView<NewbieOffer>()?.SetDiscountedPriceValue(list.Advertiser, price, isBase);
    }

    public void RefreshChampionOfferDiscount()
    {
        string id = _championOffer.CurrentOffer;
        if (_data.RewardList(id) is not { } list || GetOfferData(id) is not { } offer)
            return;

        _window?.SetChampionOfferDiscount(list.Advertiser);
        ViewHolder
            .GetView<ChampionOfferPanel>()
            ?.SetDiscountedPriceText(list.Advertiser, GetDiscountedPrice(list.Advertiser, offer));
    }

    /// <summary>With its thousands and decimals, whatever stands between them.</summary>
    [GeneratedRegex(@"\d+(?:\D\d+)*")]
    private static partial Regex WholeNumber();
}
