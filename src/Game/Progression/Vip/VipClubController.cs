/*
 * Decides who belongs to the club and ties its gift, frenzy and sale together. Init needs the
 * saved values, tables and controllers; it applies the membership and starts the three. Tick then
 * drives the sale for everyone, and the gift and frenzy for daily members. A purchase goes through
 * SetPurchased, which saves it, and then ProcessPurchase, which updates the windows. Others are
 * offered the club after watched videos or a spent last ticket, through TryShowWindow, which
 * queues Propose until the screen is free.
 */
using Engine;

namespace Game;

/// <summary>
/// The club, bought once. Its permanent variant ends videos and raises the income; its daily one brings a gift every day.
/// This file: who is a member of which, and when the offer is shown to those who aren't.
/// </summary>
/// <remarks>Others ask before the club has started, so all answers come from saved values and tables alone.</remarks>
public sealed partial class VipClubController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IFullReset,
        IUpdateSubscriber,
        ITutorialControl,
        IVipClub
{
    private const string VariantRow = "0.1";
    private const int RewardsToShow = 2;

    // Both outlive a reload of the scene.
    private static bool OnLaunch = true;
    private static bool IsShowOnceOnSession;

    private readonly Signal _onPurchasedStateChanged = new();
    private IOnVIPStateChange[] _listeners = [];
    private ITutorialController _tutorial = null!;
    private IAdController _ads = null!;
    private IAdSkipTickets _tickets = null!;
    private ITruckPartsResourceCurrency _truckParts = null!;
    private ITacticsCouponsCurrency _coupons = null!;
    private IWelcomeReward _welcome = null!;
    private IShopController _shop = null!;
    private ICamera _camera = null!;
    private ILootboxes _lootboxes = null!;
    private IUpdateSubscription _updates = null!;
    private BasicGameData.VIPClub _data = null!;
    private float _vipMod;
    private bool _isDailyOffered;
    private DbValue<bool> _purchased = null!;
    private DbValue<bool> _purchasedNew = null!;
    private DbValue<bool> _cardClaimed = null!;
    private VipClubOfferBanner? _banner;
    private VipOfferBtn? _button;
    private VipClubOfferWindow? _offerWindow;
    private ShopWindow? _shopWindow;
    private BoostOfferPanel? _boosterWindow;
    private int _rewardShow;
    private bool _isProposalWaiting;

    static VipClubController() =>
        Host.Fresh(() =>
        {
            OnLaunch = true;
            IsShowOnceOnSession = false;
        });

    public Type ContainerType => typeof(BasicGameDataContainer);
    /// <summary>
    /// Tells which variant is on offer, not whether anyone bought it. Once the permanent one is
    /// saved it is false, whatever the table says.
    /// </summary>
    public bool IsNew => _isDailyOffered && !_purchased.Value;
    public bool Purchased => _purchased.Value || _purchasedNew.Value;

    /// <summary>A daily member counts as a permanent one where the daily variant is no longer offered.</summary>
    public bool PurchasedOld => Purchased && !IsNew;
    public bool ManagerCardClaimed => _cardClaimed.Value;
    public float VIPMod => PurchasedOld ? _vipMod : 1;

    /// <summary>
    /// With only _purchasedNew saved, the table decides: if the daily variant is offered this is
    /// true, otherwise PurchasedOld is.
    /// </summary>
    private bool IsDailyMember => Purchased && IsNew;

    /// <summary>
    /// A queued window waits until all four hold; the club's offer, the gift's banner and the
    /// frenzy popup share this through CanOpen.
    /// </summary>
    private bool CanShowOfferWindows =>
        ViewHolder.IsScreenFree
        && !_tutorial.IsTutorialInProgress
        && _welcome.IsWelcomeDialogTakenOrSkipped
        && !_lootboxes.IsOpening;

    public void GetControllers(IGetController getHolder)
    {
        _listeners = getHolder.GetControllers<IOnVIPStateChange>();
        _tutorial = getHolder.Require<ITutorialController>();
        _ads = getHolder.Require<IAdController>();
        _tickets = getHolder.Require<IAdSkipTickets>();
        _truckParts = getHolder.Require<ITruckPartsResourceCurrency>();
        _coupons = getHolder.Require<ITacticsCouponsCurrency>();
        _welcome = getHolder.Require<IWelcomeReward>();
        _shop = getHolder.Require<IShopController>();
        _camera = getHolder.Require<ICamera>();
        _lootboxes = getHolder.Require<ILootboxes>();
        _banner = ViewHolder.GetView<VipClubOfferBanner>();
        _button = ViewHolder.GetView<VipOfferBtn>();
        _offerWindow = ViewHolder.GetView<VipClubOfferWindow>();
        _shopWindow = ViewHolder.GetView<ShopWindow>();
        _boosterWindow = ViewHolder.GetView<BoostOfferPanel>();
        _effects = ViewHolder.GetView<RewardEffectContainer>();
        _ticketsBanner = ViewHolder.GetView<VipClubTicketsBanner>();
        _welcomeDialog = ViewHolder.GetView<WelcomeDialogPanel>();
        _frenzyPopup = ViewHolder.GetView<AdsFrenzyPopupWindow>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _purchased = new(db, "vipClub.purchased");
        _purchasedNew = new(db, "vipClub.purchasedNew");
        _cardClaimed = new(db, "vipClub.cardClaimed");
        _nextGift = new(db, "vipFreeAdTickets");
        _frenzyEnabled = new(db, "FrenzyEnabled");
        _lastFrenzyDay = new(db, "LastFrenzyDay");
        _frenzyEndTime = new(db, "FrenzyEndTime");
        _frenzyPopupQueued = new(db, "FrenzyPopupQueued");
        _salesTimer = new(db, "vipSalesTimer");
        _salesState = new(db, "vipSalesState");
    }

    public void AcquireGameData(IPartialGameDataContainer container)
    {
        var tables = (BasicGameDataContainer)container;
        _data = tables.Default.VIPClubData;
        _vipMod = tables.Default.Offers.VIPMod;
        _isDailyOffered = tables.ABTestData[VariantRow].A1 == 1;
    }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _updates = subscriptionObject;

    public void Init()
    {
        // A daily purchase that now counts as permanent is saved as such, so the member stays
        // permanent even if the table offers the daily variant again.
        if (PurchasedOld && !_purchased.Value)
            _purchased.Save(true);
        // Ads stay on for daily members, for whom PurchasedOld is false.
        AdController.AdsEnabled = !PurchasedOld;
        RewardAdButton.SetVipClub(this);
        ShowButton(_tutorial.IsTutorialFinished(TutorialStep.Stock));
        _button?.SetOnClickAction(() => _offerWindow?.Activate());
        // Members' videos are not counted, as there is nothing left to offer them.
        if (!Purchased)
            _ads.OnRewardShowed += OnRewardShowed;
        _tickets.AddOnTicketsCountChanged(OnTicketsCountChanged);
        _boosterWindow?.IsVipPurchase(Purchased);
        InitGift();
        InitFrenzy();
        InitSale();
    }

    public void Tick()
    {
        // Comes first because the returns below would keep the sale from running for those who are
        // not daily members.
        VipSaleTick();
        if (!_canTicketsTick || !IsDailyMember)
            return;
        long seconds = TimeUnitilTickets;
        // A due gift goes before the rest: until it is claimed, neither the shop's timer nor the
        // frenzy is updated.
        if (seconds < 0)
        {
            RequestGiftBanner();
            return;
        }
        _shopWindow?.SetVIPAdTicketsTimerTime(seconds);
        TickFrenzy();
    }

    public void FullReset()
    {
        _purchased.Reset();
        _purchasedNew.Reset();
        _cardClaimed.Reset();
        _frenzyEndTime.Reset();
        _frenzyPopupQueued.Reset();
        _frenzyEnabled.Reset();
        _lastFrenzyDay.Reset();
        _salesState.Reset();
        _salesTimer.Reset();
    }

    public void OnTutorialStarted(TutorialStep stepState)
    {
        if (stepState == TutorialStep.Stock)
            ShowButton(false);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        // The end of IntroNew starts the wait for the sale; Stock has to be over before the button
        // appears.
        if (stepState == TutorialStep.IntroNew)
            BeginVipSale();
        else if (stepState == TutorialStep.Stock)
            ShowButton(true);
    }

    public void SetPurchased(bool value)
    {
        // IsNew does not look at _purchasedNew, so it gives the same answer before and after the
        // save. The first gift comes with the next day and not with the purchase.
        if (IsNew)
        {
            _purchasedNew.Save(value);
            AwaitNextGift();
            ShowGiftTimer();
        }
        else
            _purchased.Save(value);
        // Follows the saving, since PurchasedOld is worked out from the saved values.
        AdController.AdsEnabled = !PurchasedOld;
        _onPurchasedStateChanged.Raise();
    }

    public void ProcessPurchase()
    {
        foreach (var listener in _listeners)
            Log.Guard(static one => one.OnVIPStateChange(), listener);
        // Hides the button, despite the argument, because Purchased is true by now; for that
        // SetPurchased has to have run.
        ShowButton(true);
        CloseBunner(); // it may have led him to the offer, and still lies under it
        _offerWindow?.OnVipClubOfferPurchased();
        _boosterWindow?.IsVipPurchase(Purchased);
        _shopWindow?.OnVipClubPurchased();
        // With no end saved VipSaleTick has nothing more to do, so the sale does not go on for a
        // member.
        SaveSale(CloseState, null);
    }

    public void ClaimCard() => _cardClaimed.Save(true);

    public void SetOnPurchasedStateChangedCallback(Action callback) => _onPurchasedStateChanged.Add(callback);

    /// <summary>Not during the investor's lesson, where it could not be pressed.</summary>
    public void TryActivateBanner()
    {
        if (!Purchased && !_tutorial.IsTutorialInProgress)
            _banner?.Activate();
    }

    public void CloseBunner() => _banner?.Close();

    /// <summary>True for the first one who asks in a run of the program.</summary>
    private static bool TakeLaunch()
    {
        // The flag is shared by the start-up slots of the gift and the sale: whoever asks first
        // clears it for the other.
        bool isLaunch = OnLaunch;
        OnLaunch = false;
        return isLaunch;
    }

    /// <summary>A window that is still fading would refuse to open.</summary>
    private bool CanOpen(PanelBase? window) => window is { Activated: false } && CanShowOfferWindows;

    private bool CheckToShow() => CanOpen(_offerWindow);

    private void ShowButton(bool isTaught) => _button?.Node.Active = isTaught && !Purchased;

    private void OnRewardShowed(bool isWatched)
    {
        // The first watched video only counts. From the second on each one asks, and TryShowWindow
        // turns away repeats.
        if (isWatched && ++_rewardShow >= RewardsToShow)
            TryShowWindow();
    }

    private void OnTicketsCountChanged()
    {
        // Nothing happens while tickets are left. A permanent member also ends up in
        // TryShowWindow, which does nothing for him.
        if (_tickets.TicketCount > 0)
            return;
        if (IsDailyMember)
            TryStartFrenzy();
        else
            TryShowWindow();
    }

    private void TryShowWindow()
    {
        // _isProposalWaiting covers the time in the queue, IsShowOnceOnSession the time after it,
        // also across a reload of the scene.
        if (Purchased || IsShowOnceOnSession || _isProposalWaiting)
            return;
        _isProposalWaiting = true;
        _updates.On(CheckToShow, Propose, once: true);
    }

    private void Propose()
    {
        // Set when the window gets its turn and not when it is asked for, so a proposal lost to a
        // reload can be made again.
        IsShowOnceOnSession = true;
        OpenOfferWindow();
    }

    /// <summary>Opens the club's offer, unless he has joined while the window waited for its turn.</summary>
    private void OpenOfferWindow()
    {
        if (!Purchased)
            _offerWindow?.Activate();
    }
}
