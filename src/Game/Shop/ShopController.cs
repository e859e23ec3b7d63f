/*
 * Collects the services and views the shop works with, sets the shop up in Init, drives its timers
 * from Tick, and opens the window at the block a caller asks for. GetControllers comes first,
 * since it creates the special and master offers; the database and the game data must follow
 * before Init, which needs both. From then on changes of currency and the start and end of lessons
 * are passed on to the window. Views may be null, and a call on a missing one is skipped.
 */
using Engine;

namespace Game;

/// <summary>All offers: what they cost, when they are free, and what they bring. This file: its start, and the ways into the shop.</summary>
/// <remarks>A town without a screen has none of its views.</remarks>
public sealed partial class ShopController
    : IShopUpdate,
        IGetControllers,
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
    public const string SpritesPath = "Sprites/ShopSpritesHolder";

    private readonly Dictionary<string, ShopOfferPanel> _shopOffers = [];
    private ShopDataContainer _data = null!;
    private ISoftCurrency _soft = null!;
    private IHardCurrency _hard = null!;
    private IManagerPointCurrency _managerPoints = null!;
    private ITruckPartsResourceCurrency _truckParts = null!;
    private ITacticsCouponsCurrency _tacticsCoupons = null!;
    private IAdSkipTickets _tickets = null!;
    private IAnalyticsController _analytics = null!;
    private IPauseBehavior _pause = null!;
    private IOfflineManagerOffer _offlineManager = null!;
    private IFactoryIncome _income = null!;
    private INeonSign _neonSign = null!;
    private IStorageController _storages = null!;
    private ILootboxes _lootboxes = null!;
    private IVipClub _vipClub = null!;
    private ILastVisitTime _lastVisit = null!;
    private IPayer _payer = null!;
    private ITutorialController _tutorial = null!;
    private ISpecialDelivery _specialDelivery = null!;
    private IGarageLootboxes _garageLootboxes = null!;
    private IWelcomeReward _welcomeReward = null!;
    private ICarRaceController _race = null!;
    private IChampionOffer _championOffer = null!;
    private INewbiePassOffer _newbiePassOffer = null!;
    private IOrdersController _orders = null!;
    private OfferRewards _offerRewards = null!;
    private ShopWindow? _window;
    private OpenShopWindowButton? _shopButton;
    private OfferBuyHardWindow? _hardOfferWindow;
    private RewardEffectContainer? _effects;
    private TooltipWindow? _tooltips;
    /// <summary>
    /// The once-a-second retry may begin before Init has run; TryStartPurchaser does nothing until
    /// this is true.
    /// </summary>
    private bool _init;

    /// <summary>
    /// Has to name the type that AcquireGameData casts to, or the cast throws.
    /// </summary>
    public Type ContainerType => typeof(ShopDataContainer);

    public void GetControllers(IGetController getHolder)
    {
        _soft = getHolder.Require<ISoftCurrency>();
        _hard = getHolder.Require<IHardCurrency>();
        _managerPoints = getHolder.Require<IManagerPointCurrency>();
        _truckParts = getHolder.Require<ITruckPartsResourceCurrency>();
        _tacticsCoupons = getHolder.Require<ITacticsCouponsCurrency>();
        _tickets = getHolder.Require<IAdSkipTickets>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _pause = getHolder.Require<IPauseBehavior>();
        _offlineManager = getHolder.Require<IOfflineManagerOffer>();
        _income = getHolder.Require<IFactoryIncome>();
        _neonSign = getHolder.Require<INeonSign>();
        _storages = getHolder.Require<IStorageController>();
        _lootboxes = getHolder.Require<ILootboxes>();
        _vipClub = getHolder.Require<IVipClub>();
        _lastVisit = getHolder.Require<ILastVisitTime>();
        _payer = getHolder.Require<IPayer>();
        _tutorial = getHolder.Require<ITutorialController>();
        _specialDelivery = getHolder.Require<ISpecialDelivery>();
        _garageLootboxes = getHolder.Require<IGarageLootboxes>();
        _welcomeReward = getHolder.Require<IWelcomeReward>();
        _race = getHolder.Require<ICarRaceController>();
        _championOffer = getHolder.Require<IChampionOffer>();
        _newbiePassOffer = getHolder.Require<INewbiePassOffer>();
        _orders = getHolder.Require<IOrdersController>();

        _window = ViewHolder.GetView<ShopWindow>();
        // With no window the arguments are not evaluated either, so the bundle controller is
        // needed only where there is a shop window.
        _window?.SetSprites(getHolder.Require<IBundleController>().GetItem<SpriteHolderbyId>(SpritesPath));
        _shopButton = ViewHolder.GetView<OpenShopWindowButton>();
        _hardOfferWindow = ViewHolder.GetView<OfferBuyHardWindow>();
        _tooltips = ViewHolder.GetView<TooltipWindow>();
        _effects = ViewHolder.GetView<RewardEffectContainer>();
        _offerRewards = new(getHolder);
        _specialOffer = new(getHolder, _offerRewards);
        _masterOffer = new(getHolder, _offerRewards);
        HardMoneyButton.SetOnNotEnoughHard(ShowHardOffer);
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _data = (ShopDataContainer)container;

    public void Init()
    {
        GameTime.Cache();
        SettleFreeOffers();
        if (_window is not null)
        {
            BindWindow(_window);
            BuildOffers(_window);
        }

        foreach (var offer in OffersOf(PurchaseAmountType.Case))
            _specialDelivery.AddCaseOffer(offer.PriceType, WholePrice(offer), offer.ItemID);
        InitSpecialOffer();
        InitMasterOffer();
        // Set before TryStartPurchaser, which returns at once without it, and after the offers are
        // set up, because the store's answers lead to TrySetDiscount, which writes to their views.
        // If the start fails, RetryPurchaser tries again each second.
        _init = true;
        TryStartPurchaser();
        // The listeners hear of changes, so the opening balances are pushed in by hand.
        OnHardCurrencyChanged(_hard.HardCurrBalance);
        OnSoftCurrencyChanged(_soft.SoftAmount);
        HideButtonUntilOrdersBegin();
        SetOnIndicationChangedCallback(RefreshIndications);
        _onIndicationCanChange.Raise();
        ShowBadges();
    }

    public void Tick()
    {
        // Needed even while the shop is closed: it ends a pause left by an earlier town and tells
        // the Purchaser whether purchases may be granted now.
        StoreTick();
        SpecialOfferTick();
        FreeHardTick();
        FreeLootboxTick();
        FreeTruckPartsTick();
        FreeTacticsCouponsTick();
    }

    public void OnSoftCurrencyChanged(double amount) => _window?.SetSoftCurrencyInfo(amount);

    public void OnHardCurrencyChanged(int amount) => _window?.SetHardCurrencyInfo(amount);

    public void OnTruckPartsCurrencyChanged(int amount) => _window?.SetTrackPartsCount(amount);

    /// <summary>
    /// Null for an unknown id, which callers test for to skip an offer that the data lacks.
    /// </summary>
    public ShopOfferData? GetOfferData(string offerID) =>
        _data.Offers.ContainsKey(offerID) ? _data.Offers[offerID] : null;

    public T? GetOfferPanel<T>(string id)
        where T : class => _shopOffers.GetValueOrDefault(id) as T;

    /// <summary>
    /// Takes the index of a section, while Show goes to a block of the window's content.
    /// </summary>
    public void OpenShop(int index)
    {
        _window?.SnapTo(index);
        _window?.Activate();
    }

    /// <summary>
    /// Without a window the block is null too, and Show then does nothing; the same goes for its
    /// other callers below.
    /// </summary>
    public void ShowLootboxes() => Show(_window?.LootboxOffers);

    public void ShowPartsShop() => Show(_window?.TruckPartsContent);

    public void ShowTimeSkipOffer() => Show(_window?.SkipTimeContent);

    public void ShowManagersCoinsOffer() => Show(_window?.ManagersCoinsContent);

    public void ShowAllHardOffers() => Show(_window?.HardContent);

    public void ShowAdsOffers() => Show(_window?.AdsContent);

    public void ShowTacticsCouponsOffers() => Show(_window?.TacticsCouponsContent);

    public void EnableChampionOffer() => _window?.EnableChampionOffer(true);

    public void SetAdsFrenzyOfferEnabled(bool enabled)
    {
        // Of the two ticket offers one is visible at a time: the X2 one while enabled is true, the
        // plain one otherwise. With PurchasedOld both are hidden.
        _window?.SetAdSkipTicketsOfferVisible(!_vipClub.PurchasedOld && !enabled);
        _window?.SetAdSkipTicketsX2OfferVisible(!_vipClub.PurchasedOld && enabled);
    }

    public void ShowHardOffer(int targetAmount)
    {
        // The smallest real-money pack that covers the need: with packs of 80, 500 and 1200 and a
        // target of 300 it is the one of 500. A target of 2000 finds none, and the shop opens at
        // its hard offers instead.
        var smallest = OffersOf(PurchaseAmountType.Hard)
            .Where(offer => offer.PriceType == PriceType.Real && offer.Amount >= targetAmount)
            .MinBy(offer => offer.Amount);
        if (smallest is null || _hardOfferWindow is not { } popup)
        {
            ShowAllHardOffers();
            return;
        }

        var largest = HardPacks.MaxBy(offer => offer.Amount)!;
        popup.SetNeddedCount($"{targetAmount}");
        popup.SetOfferMin(smallest.ItemID, $"{smallest.Amount}", _window?.GetSprite(smallest.ItemID), Accepted);
        popup.SetOfferMax(largest.ItemID, $"{largest.Amount}", _window?.GetSprite(largest.ItemID), Accepted);
        popup.Activate();

        void Accepted()
        {
            // Set before the popup closes; SetProductPurchasedState clears it in its finally block
            // once the purchase is answered.
            _isPopupHardOfferProcessing = true;
            popup.Close();
        }
    }

    public void OnTutorialStarted(TutorialStep stepState)
    {
        // Only the lesson on managers shows its content when it begins; the other gating lessons
        // wait for OnTutorialEnded.
        if (stepState == TutorialStep.Managers)
            ShowWhatIsTaught(stepState, true);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        if (!GatingLessons.Contains(stepState))
            return;

        // Recorded before the content is shown and the event raised, so whatever reads
        // _endedLessons from there already counts this lesson.
        _endedLessons.Add(stepState);
        ShowWhatIsTaught(stepState, true);
        _onIndicationCanChange.Raise();
    }

    private void Show(Rect? block)
    {
        if (block is null)
            return;

        // The blocks come from _window itself, so one that is not null means the window is there;
        // pass no block from elsewhere.
        _window!.Activate();
        _window.SnapTo(block);
    }

    private void BindWindow(ShopWindow window)
    {
        _shopButton?.onClick.Add(() => OpenShop(ShopWindow.OffersSection));
        _hardOfferWindow?.SetCallbackToShop(ShowAllHardOffers);
        window.SetBuyOfferCallback(BuyWithoutStore);
        window.SetAdSkipTicketsInfo(_tickets);
        window.EnableButtonAt(ShopWindow.OffersSection, true);
        window.EnableButtonAt(ShopWindow.CrystalsSection, true);
        // The purchase is looked at once, while binding: a champion offer that is already bought
        // gets no handler.
        if (!_championOffer.IsPurchased)
            window.SetChampionOfferId(() => _championOffer.ActivateOffer(window.Activate));

        var counters = ViewHolder.GetView<IncomeView>();
        var settings = new TransformMover(ViewHolder.GetView<OpenSettingsButton>()?.Node);
        // The stacked offers and the income are read anew at each opening, since both may have
        // changed while the window was closed.
        window.SetOnOpenCallBack(() =>
        {
            window.RefreshStackableOffers(_stackedOffers.Value.Offers);
            double income = _income.GetTotalIncomeWithMods();
            _skipTime.ForEach(panel => panel.UpdateReward(income));
            counters?.OverlapWindowByCurrencyLayout(window.Node, true);
            settings.MoveInfront(window.Node);
        });
        // Undoes the two moves of the opening callback; a view moved there has to be put back
        // here.
        window.SetOnCloseCallBack(() =>
        {
            counters?.OverlapWindowByCurrencyLayout(window.Node, false);
            settings.MoveBack();
        });
    }

    private void HideButtonUntilOrdersBegin()
    {
        // A missing stock counts as not purchased, so then only the finished lesson keeps the
        // button from being hidden.
        if (_storages.OrderStock is { IsPurchased: true } || _tutorial.IsTutorialFinished(TutorialStep.Stock))
            return;

        _shopButton?.Enable(false);
        _storages.StoragePurchased += storage =>
        {
            // Purchases of other storages leave the button hidden.
            if (storage.StorageId == _storages.OrderStockId)
                _shopButton?.Enable(true);
        };
    }
}
