/*
 * Reports a purchase to two services, each time with the store's cut taken off the price.
 * OnPurchase passes the attribution event on at once in the store's currency, then hands the
 * dollar event to WithRate, which runs it now or once the exchange service has answered. Within 24
 * hours of the first start it also goes through the milestone names that a payment fulfils. Rates
 * that came in stay in _cachedRates for later purchases, while the token table, the blocked list
 * and the record of sent events are shared with the rest of the class.
 */
using System.Globalization;
using Engine;

namespace Game;

// A purchase is told twice: to the attribution service in the store's currency, and to the analytics service in dollars.
public sealed partial class AnalyticsController
{
    public const string Service = "analytics";
    public const string Dollars = "USD";

    /// <summary>What the store leaves of a price.</summary>
    private const double NetShare = 0.7;

    /// <summary>
    /// Dollars for one unit of each currency, so price times rate gives dollars. The dollar's own 1
    /// spares it a request. A rate is kept as long as the controller lives and isn't asked for
    /// again.
    /// </summary>
    private readonly Dictionary<string, float> _cachedRates = new() { [Dollars] = 1 };

    private static IRates ExchangeRates => Device.Current.Rates;

    public void OnPurchase(
        ShopOfferData offerData,
        string id,
        float price,
        string currencyCode,
        PurchaseInfo purchaseInfo
    )
    {
        var parameters = Parameters(
            ("order_id", purchaseInfo.OrderId),
            ("order_name", offerData.GetOrderName()),
            ("action_group", ActionGroupOf(offerData.AmountType)),
            ("action_name", ActionNameOf(offerData)),
            ("object_name", offerData.ItemID),
            UnlessEmpty("type", TypeOf(offerData.AmountType))
        );
        // A price of 10 is reported as 7, still in the store's currency, so nothing has to wait
        // for a rate. This overload doesn't ask IsTooEarlyFor.
        SendAttributionEvent(
            "purchase",
            price * (float)NetShare,
            currencyCode,
            parameters,
            purchaseInfo.TransactionId,
            purchaseInfo.ProductId
        );
        // This may run after OnPurchase has returned, so the lambda holds on to the arguments it
        // needs.
        WithRate(currencyCode, () => SendRevenueAllEvent(id, price, currencyCode, purchaseInfo.OrderId));
        // Without a first start time MinutesFromStart is null, which fails the comparison, so the
        // method ends here then too. Minute 1440 still counts, 1441 doesn't.
        if (MinutesFromStart is not <= MilestoneMinutes)
            return;
        foreach (var names in TokensByAdShowed.Values)
            SendAttributionEvent(names.WatchedOrPaid);
    }

    /// <summary>
    /// A type that isn't listed, a newly added one included, falls into the shop group.
    /// </summary>
    private static string ActionGroupOf(PurchaseAmountType type) =>
        type switch
        {
            PurchaseAmountType.SpecialOffer
            or PurchaseAmountType.ChampionOffer
            or PurchaseAmountType.NewbiePassOffer
            or PurchaseAmountType.ChampionRizozor
            or PurchaseAmountType.MasterOffer => "offer",
            _ => "shop inapp",
        };

    private static string? TypeOf(PurchaseAmountType type) =>
        type switch
        {
            PurchaseAmountType.Hard => "hard",
            PurchaseAmountType.OfflineMaster => "increase offline",
            PurchaseAmountType.NeonSign => "soft x2",
            PurchaseAmountType.CoinsManager => "lead token",
            PurchaseAmountType.TacticsCoupons => "tactical coupon",
            _ => null,
        };

    /// <summary>
    /// The VipClub arm with the condition must stand before the plain one, which takes every other
    /// club offer. Case doesn't matter there: an ItemID with "VIP.ClubSale" in it gives "no ads
    /// -50".
    /// </summary>
    private string ActionNameOf(ShopOfferData offer) =>
        offer.AmountType switch
        {
            PurchaseAmountType.AdSkipTicket => _vipClub.IsFrenzyEnabled ? "coupon fever" : "ad coupons",
            PurchaseAmountType.OfflineMaster => "increase offline",
            PurchaseAmountType.NeonSign => "soft x2",
            PurchaseAmountType.VipClub when offer.ItemID.Contains("vip.clubsale", StringComparison.OrdinalIgnoreCase) =>
                "no ads -50",
            PurchaseAmountType.VipClub => "no ads",
            PurchaseAmountType.TruckParts => "spares",
            PurchaseAmountType.SpecialOffer => "newcomer offer",
            PurchaseAmountType.ChampionOffer => "champion offer",
            PurchaseAmountType.NewbiePassOffer => "newbiepass",
            PurchaseAmountType.ChampionRizozor => "rizozor offer",
            PurchaseAmountType.MasterOffer => "master offer",
            _ => "simple",
        };

    private void SendAttributionEvent(
        string name,
        float revenue,
        string currencyCode,
        OrderedDictionary<string, string> parameters,
        string transactionOrToken,
        string productID
    )
    {
        if (TokenToSend(name) is not { } token)
            return;
        RecordSent(name);
        // Without a product ID Purchase stays null, and the event then carries neither product nor
        // purchase token.
        SendAttributionEvent(
            new AttributionEvent(name, token, parameters)
            {
                Revenue = (revenue, currencyCode),
                Purchase = string.IsNullOrEmpty(productID) ? null : (productID, transactionOrToken),
            }
        );
    }

    /// <summary>Goes on at once if the rate is known or nobody could know it, else when the answer is there.</summary>
    private void WithRate(string currencyCode, Action goOn)
    {
        // A code that can't be normalised leaves nothing to ask for, so the event goes on without
        // a rate.
        if (ExchangeRates.Normalize(currencyCode) is not { } code || _cachedRates.ContainsKey(code))
        {
            goOn();
            return;
        }
        ExchangeRates.Ask(
            code,
            Dollars,
            quote =>
            {
                // A missing quote isn't cached, so the next purchase in this currency asks again.
                // goOn runs either way, or the purchase would go unreported.
                if (quote is { } rate)
                    _cachedRates[code] = (float)rate;
                goOn();
            }
        );
    }

    /// <summary>Without a rate the value is 0.</summary>
    private void SendRevenueAllEvent(string id, float price, string currencyCode, string orderId)
    {
        // A price of 10 at a rate of 0.5 gives 10 * 0.7 * 0.5 = 3.5. The code is normalised as in
        // WithRate, or the cached key wouldn't be found; the fallback is there because a
        // dictionary lookup throws on null.
        double value = price * NetShare * _cachedRates.GetValueOrDefault(ExchangeRates.Normalize(currencyCode) ?? "");
        Log.Info(
            string.Create(
                CultureInfo.InvariantCulture,
                $"Revenue for analytics and attribution: value {value}, currency USD, order_id: {orderId}, order_name: {id}"
            )
        );
        Device.Current.Tracker.Send(
            Service,
            "RevenueAll",
            ("order_id", orderId),
            ("order_name", id),
            ("value", value),
            ("currency", Dollars)
        );
    }
}
