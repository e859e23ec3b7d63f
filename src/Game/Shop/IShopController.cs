namespace Game;

public interface IShopController
{
    void ShowHardOffer(int targetAmount);
    void OnProductPurchase(string id, string orderName, string orderId);
    T? GetOfferPanel<T>(string id)
        where T : class;
    void ShowLootboxes();
    void ShowPartsShop();
    void ShowTimeSkipOffer();
    void ShowManagersCoinsOffer();
    void ShowAllHardOffers();
    void ShowAdsOffers();
    void ShowTacticsCouponsOffers();
    ShopOfferData? GetOfferData(string offerID);

    /// <summary>How much of it a purchase would bring now.</summary>
    int AmountNow(ShopOfferData offer);
    void EnableChampionOffer();

    /// <summary>A free box waits.</summary>
    bool CanShowLootboxIndication { get; }

    // Seconds until something free comes again, 0 when nothing is waited for.
    long TimeUntilHardAppear { get; }
    long TimeUntilLootboxAppearDay { get; }
    long TimeUntilLootboxAppear { get; }
    long TimeUntilTruckPartsAppear { get; }
    long TimeUntilTacticsCoupons { get; }
    void SetOnIndicationChangedCallback(Action callback);
    void SetAdsFrenzyOfferEnabled(bool enabled);
    void RefreshChampionOfferDiscount();
}

/// <summary>Buys what costs real money.</summary>
public interface IRealOfferPurchase
{
    void RealOfferPurchase(string id, Action<bool>? onCompleted);
    string GetPrice(string id);
    event Action<string> OnRealPurchase;
}

public interface IRestorePurchases
{
    void RestorePurchases();
}

public interface IOpenShop
{
    void OpenShop(int index);
}

/// <summary>What the store tells of one purchase.</summary>
public sealed record PurchaseInfo(string OrderId, string TransactionId, string ProductId);
