/*
 * Runs the cycles of the booster offers and grants what is accepted. Init needs the controllers
 * and the game data; it builds one SideOfferBase per booster, each with its own tick rule, and
 * Tick drives them once the order storage is owned or its tutorial finished. Pressing the button
 * of a waiting offer opens the shared window, whose answer returns to ProccesAcceptBooster or
 * ProccesRejectBooster. An accepted offer either pays at once and cools down, or stays active
 * until its timer ends. IsActiveRace limits which buttons may slide in.
 */
using static Game.BoosterOffersType;

namespace Game;

/// <summary>Decides when each of the four boosters is offered, and grants it. Nothing of it is saved.</summary>
public sealed class SideOffersController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IUpdateSubscriber,
        ITutorialControl,
        ITransportBoost
{
    private const int StartupSlot = 4;
    private const string ActionGroup = "hud";
    private const string ActionName = "boosters";

    /// <summary>The share of a pallet below which anything fits on it.</summary>
    private const float AlmostFull = 0.9999f;

    private readonly List<SideOfferBase> _offers = [];
    private ITutorialController _tutorial = null!;
    private IStorageController _storages = null!;
    private ICarsSpeed _carsSpeed = null!;
    private IVipClub _vipClub = null!;
    private IWelcomeReward _welcome = null!;
    private ICarRaceController _race = null!;
    private ITruckPartsResourceCurrency _truckParts = null!;
    private IOrdersController _orders = null!;
    private IPrestige _prestige = null!;
    private IStorageManagers _storageManagers = null!;
    private BoostersContainer _gameData = null!;
    private RewardEffectContainer? _effects;
    private BoostOfferPanel? _window;
    private PanelHolder? _hud;
    /// <summary>
    /// While false, no offer changes state by itself, although the timers set at construction go on
    /// running out.
    /// </summary>
    private bool _canTick;

    /// <summary>Never raised: the one booster for cars counts for all of them.</summary>
    public event Action<CarType, float> OnTransportBoostChanged
    {
        add { }
        remove { }
    }

    public Type ContainerType => typeof(BoostersContainer);
    public bool IsActiveRace { get; private set; }

    private bool HasOrderStock => _storages.OrderStock is { IsPurchased: true };
    /// <summary>
    /// Zero while there is no truck data; TickTruckParts keeps the offer in its state until the
    /// data exists.
    /// </summary>
    private int ScrapPower => _race.GetPlayerTruckLvlData?.ScrapPower ?? 0;

    public void GetControllers(IGetController getHolder)
    {
        _tutorial = getHolder.Require<ITutorialController>();
        _storages = getHolder.Require<IStorageController>();
        _carsSpeed = getHolder.Require<ICarsSpeed>();
        _vipClub = getHolder.Require<IVipClub>();
        _welcome = getHolder.Require<IWelcomeReward>();
        _race = getHolder.Require<ICarRaceController>();
        _truckParts = getHolder.Require<ITruckPartsResourceCurrency>();
        _orders = getHolder.Require<IOrdersController>();
        _prestige = getHolder.Require<IPrestige>();
        _storageManagers = getHolder.Require<IStorageManagers>();
        // The views may be absent, as in a town without a screen, so their uses are null-checked
        // and the cycles run without them.
        _effects = ViewHolder.GetView<RewardEffectContainer>();
        _window = ViewHolder.GetView<BoostOfferPanel>();
        _hud = ViewHolder.GetView<PanelHolder>();
    }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = (BoostersContainer)container;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init()
    {
        _window?.SetOnOpenCallBack(_vipClub.TryActivateBanner);
        // Starts from normal speed, since no booster is active yet.
        _carsSpeed.SetCarSpeedMultiplier(1);

        var speed = AddOffer<SpeedSideOfferBtn>(AllSpeedBoost, TickSpeed);
        // The callback gets true on activation and false when Reset ends an active offer, so
        // cutting the boost short also brings the multiplier back to 1.
        speed.SetChangeStateAction(isActive => _carsSpeed.SetCarSpeedMultiplier(isActive ? speed.Data.Mod : 1));
        AddOffer<AddProductSideOfferBtn>(UploadBoost, TickProducts);
        AddOffer<TruckPartsSideOfferBtn>(TruckBoost, TickTruckParts);
        AddOffer<SuddenSaleSideOfferButton>(SuddenSaleBoost, TickSuddenSale)
            .SetChangeStateAction(_orders.EnableSuddenSale);

        _canTick = HasOrderStock || _tutorial.IsTutorialFinished(TutorialStep.Stock);
        if (!_canTick)
            _storages.StoragePurchased += StartWithOrderStock;
        // The window's texts are built from _offers, so this must follow the AddOffer calls.
        _window?.Init([.. _offers.Select(offer => (offer.Data.Type, offer.Data.ActiveTime))]);
        foreach (var offer in _offers)
            _window?.SetStrength(offer.Data.Type, offer.Data.Mod);
        _welcome.SetOnTakenOrSkipped(StartupSlot, OnStartupSlot);
        _race.RaceActivated += OnRaceActivate;
    }

    public void Tick()
    {
        if (!_canTick)
            return;
        foreach (var offer in _offers)
            offer.Tick();
    }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        // The offer's cooldown may have run out long ago while TickTruckParts held it back; a
        // fresh one keeps it from appearing the moment the tutorial ends.
        if (stepState == TutorialStep.Derby)
            GetOffer(TruckBoost).Reset(immediately: false);
    }

    /// <summary>
    /// Throws if the type was not added, and so also before Init.
    /// </summary>
    public SideOfferBase GetOffer(BoosterOffersType type) => _offers.First(offer => offer.Data.Type == type);

    private static float PackThreshold(SideOfferBase offer) => (float)offer.Data.Condition[0];

    private static void TickSpeed(SideOfferBase offer)
    {
        if (offer.IsDue)
            offer.ChangeState();
    }

    private SideOfferBase AddOffer<TButton>(BoosterOffersType type, Action<SideOfferBase> tick)
        where TButton : SideOfferBtnBase
    {
        // The condition is asked each time the offer starts waiting, not now, so it sees the race
        // as it is then.
        var offer = new SideOfferBase(SetBoosterData(type), ViewHolder.GetView<TButton>(), () => MayBeSeen(type));
        offer.SetTickAction(tick);
        offer.Button?.SetOnClickAction(() => ActivateWindow(offer));
        _offers.Add(offer);
        return offer;
    }

    /// <summary>
    /// Rows are found by the name of the enum member, so renaming a member breaks the match with
    /// the data.
    /// </summary>
    private BoostrData SetBoosterData(BoosterOffersType type) => new(_gameData.BoostersData[type.ToString()]);

    private bool MayBeSeen(BoosterOffersType type) => !IsActiveRace || type == TruckBoost;

    /// <summary>It comes only while the barn has room, and leaves when that is gone.</summary>
    private void TickProducts(SideOfferBase offer)
    {
        // From cooldown it needs both an expired timer and room below the pack's threshold; from
        // waiting, either an expired timer or the loss of that room sends it back.
        bool changes = offer.State == BoosterState.Cooldown ? offer.IsDue && HasRoom() : offer.IsDue || !HasRoom();
        if (changes)
            offer.ChangeState();
        // This test uses AlmostFull, not the pack's threshold, so an open window stays useful
        // while any pallet has a little room. SetUseful ignores the call if the window shows
        // another booster.
        if (_window is { Activated: true })
            _window.SetUseful(UploadBoost, _storages.CheckFreeSpace(_storages.HubStockId, AlmostFull));

        bool HasRoom() => _storages.CheckFreeSpace(_storages.HubStockId, PackThreshold(offer));
    }

    private void TickTruckParts(SideOfferBase offer)
    {
        // The tutorial and truck conditions hold for both directions, so without truck data a
        // waiting offer would stay waiting.
        if (offer.IsDue && _tutorial.IsTutorialFinished(TutorialStep.Derby) && _race.GetPlayerTruckLvlData is not null)
            offer.ChangeState();
    }

    private void TickSuddenSale(SideOfferBase offer)
    {
        // The thresholds guard only the way out of cooldown; waiting and active offers end by time
        // alone. With thresholds 2, 50 and 3, the sale needs prestige 2, a load of 0.5 and a
        // manager of level 3, a missing manager counting as level 0.
        if (offer.IsDue && (offer.State != BoosterState.Cooldown || IsSaleWorthIt(offer.Data.Condition)))
            offer.ChangeState();
    }

    /// <summary>The least town, the least percent of the order storage that is full, the least level of its manager.</summary>
    private bool IsSaleWorthIt(double[] least) =>
        _prestige.CurrentPrestige >= (int)least[0]
        && _storages.GetTotalStorageLoadPercent(_storages.OrderStockId, onlyAvailablePallets: true) >= least[1] / 100
        && (_storageManagers.StorageManager?.Level ?? 0) >= (int)least[2];

    private void StartWithOrderStock(BaseStorage purchased)
    {
        // The purchased storage itself is not looked at; what counts is whether the order storage
        // is owned by now.
        if (!HasOrderStock)
            return;
        // Cooldowns began in Init and may have expired unticked, so without a new start several
        // offers could appear at once.
        foreach (var offer in _offers)
            offer.Reset(immediately: false);
        _canTick = true;
    }

    private void OnStartupSlot(bool isLaunch, Action next)
    {
        if (isLaunch)
        {
            foreach (var offer in _offers)
                offer.Reset(immediately: true);
        }
        // Called on both paths, after the resets, so the startup sequence gets control back either
        // way.
        next();
    }

    private void OnRaceActivate(bool isActive)
    {
        // Set before the loop, because MayBeSeen reads it.
        IsActiveRace = isActive;
        // Offers in cooldown have no button to show. One that began waiting during the race had
        // its slide-in withheld and gets it here when the race ends.
        foreach (var offer in _offers.Where(offer => offer.State != BoosterState.Cooldown))
        {
            if (!isActive)
                offer.Button?.TriggerStartAnim();
            else if (!MayBeSeen(offer.Data.Type))
                offer.Button?.DisableOffer();
        }
        _hud?.EnebleRewardBoostersButtons(true);
    }

    /// <summary>During the Derby the window replaces its screen, which the main screen brings back afterwards.</summary>
    private void ActivateWindow(SideOfferBase offer)
    {
        // An active offer's button also receives presses, and they must not open the window again.
        if (offer.State != BoosterState.Wait || _window is null)
            return;
        _window.SetRewardDescription(offer.Data.Type, ScrapPower);
        // Both answers are set before the window opens, and they receive the type the window shows
        // rather than this offer.
        _window.SetAcceptAction(
            ProccesAcceptBooster,
            new(AdInfo.AdType.Rewarded, ActionGroup, ActionName, offer.Data.Id)
        );
        _window.SetRejectAction(ProccesRejectBooster);
        _window.Activate(offer.Data.Type);
    }

    private void ProccesAcceptBooster(BoosterOffersType type, bool adIsWatched)
    {
        // Without a reward the window stays open and the offer keeps its state and timer.
        if (!adIsWatched)
            return;
        CloseWindow();
        var offer = GetOffer(type);
        switch (type)
        {
            case UploadBoost:
                // the barn may have filled up while the window was open, and the pack is paid for
                float fullest = PackThreshold(offer);
                // With a threshold of 0.8 and no pallet below it, the pack is added with a limit
                // of 1; otherwise the limit stays 0.8.
                if (!_storages.CheckFreeSpace(_storages.HubStockId, fullest))
                    fullest = 1;
                _storages.AddProductPack(_storages.HubStockId, offer.Data.Mod, fullest);
                offer.Reset(immediately: false);
                break;
            case TruckBoost:
                _truckParts.AddTruckPartsCurrency(ActionGroup, ActionName, offer.Data.Id, ScrapPower, "free");
                // A grant paid in one go has no active phase, so the offer goes straight to its
                // cooldown.
                offer.Reset(immediately: false);
                _effects?.EnableRewardEffect(ScrapPower, RewardType.TruckParts);
                break;
            case AllSpeedBoost:
                // Raises the state callback set in Init, which applies the effect; it works even
                // if the waiting time ran out during the video.
                offer.SetActiveState();
                AudioController.CallTrigger("BoosterNitro");
                break;
            case SuddenSaleBoost:
                offer.SetActiveState();
                break;
        }
    }

    private void ProccesRejectBooster(BoosterOffersType type)
    {
        GetOffer(type).Reset(immediately: false);
        CloseWindow();
    }

    private void CloseWindow()
    {
        _window?.Close();
        // The club's banner is brought up by the window's open callback, so it has to go together
        // with the window.
        _vipClub.CloseBunner();
    }
}
