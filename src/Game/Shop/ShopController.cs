namespace Game;

/// <summary>All offers: what they cost, when they are free, and what they bring.</summary>
[Unbuilt]
public sealed class ShopController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IFocus,
        IFullReset,
        IUpdateSubscriber,
        IInternetUser,
        ISoftCurrencyChangedListener,
        IHardCurrencyChangedListener,
        ITruckPartsCurrencyChangedListener,
        ITutorialControl,
        IRealOfferPurchase,
        IShopController,
        IRestorePurchases,
        IOpenShop
{
    public event Action<string> OnRealPurchase
    {
        add { }
        remove { }
    }
    public Type ContainerType => typeof(ShopDataContainer);
    public bool CanShowLootboxIndication => false;
    public long TimeUntilHardAppear => 0;
    public long TimeUntilLootboxAppearDay => 0;
    public long TimeUntilLootboxAppear => 0;
    public long TimeUntilTruckPartsAppear => 0;
    public long TimeUntilTacticsCoupons => 0;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init() { }

    public void Tick() { }

    public void FocusChange(bool status) { }

    public void OnNetworkStateChanged(bool available) { }

    public void FullReset() { }

    public void OnSoftCurrencyChanged(double amount) { }

    public void OnHardCurrencyChanged(int amount) { }

    public void OnTruckPartsCurrencyChanged(int amount) { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    public void RealOfferPurchase(string id, Action<bool>? onCompleted) { }

    public string GetPrice(string id) => "";

    public void ShowHardOffer(int targetAmount) { }

    public void OnProductPurchase(string id, string orderName, string orderId) { }

    public T? GetOfferPanel<T>(string id)
        where T : class => null;

    public void ShowLootboxes() { }

    public void ShowPartsShop() { }

    public void ShowTimeSkipOffer() { }

    public void ShowManagersCoinsOffer() { }

    public void ShowAllHardOffers() { }

    public void ShowAdsOffers() { }

    public void ShowTacticsCouponsOffers() { }

    public ShopOfferData? GetOfferData(string offerID) => null;

    public void EnableChampionOffer() { }

    public void SetOnIndicationChangedCallback(Action callback) { }

    public void SetAdsFrenzyOfferEnabled(bool enabled) { }

    public void RefreshChampionOfferDiscount() { }

    public void RestorePurchases() { }

    public void OpenShop(int index) { }
}
