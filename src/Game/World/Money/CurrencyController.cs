/*
 * Holds the balances of five currencies and moves them through adding and try-spending methods.
 * Coins, crystals and coupons are kept in fields and copied to the database; manager points and
 * truck parts are read straight from their saved values. GetControllers and AcquireDatabase must
 * run before Init, which loads the balances, and PostInit then announces them. A change is stored
 * first, then the changed listeners get the new balance, and the gained or spent listeners get the
 * amount moved. The income bar is optional, and the wallet works without it.
 */
using Engine;

namespace Game;

/// <summary>
/// The wallet. All earning and spending goes through it; it saves, shows and reports every change, in this order,
/// before anybody else hears of it.
/// </summary>
public sealed class CurrencyController
    : IGetControllers,
        IDatabaseUser,
        IInit,
        IPostInit,
        ISavable,
        IFullReset,
        IHardCurrencyChangedListener,
        ITruckPartsCurrencyChangedListener,
        IManagerPointsChangedListener,
        IOnPrestigeChange,
        ITutorialControl,
        ITutorialBlockSave,
        ISoftCurrency,
        IHardCurrency,
        IManagerPointCurrency,
        ITruckPartsResourceCurrency,
        ITacticsCouponsCurrency,
        ICurrencyTutorialAccess
{
    /// <summary>Coins are counted in fractions; what is missing less than this is not missing.</summary>
    public const double SoftDeltaTreshold = 0.0001;
    /// <summary>
    /// Set in Init, so that the static OnInsufficientSoftCurrency can reach the running wallet.
    /// While it is null, that call does nothing.
    /// </summary>
    private static CurrencyController? Wallet;

    /// <summary>
    /// There are three arrays for each currency. The changed ones hear the new balance, the gained
    /// and spent ones the amount. They are empty until GetControllers, so anything told earlier
    /// reaches nobody.
    /// </summary>
    private ISoftCurrencyChangedListener[] _softChangedListeners = [];
    private ISoftCurrencyGainedListener[] _softGainedListeners = [];
    private ISoftCurrencySpentListener[] _softSpentListeners = [];
    private IHardCurrencyChangedListener[] _hardCurrencyChangedListeners = [];
    private IHardCurrencyGainedListener[] _hardCurrencyGainedListeners = [];
    private IHardCurrencySpentListener[] _hardCurrencySpentListeners = [];
    private ITruckPartsCurrencyChangedListener[] _truckPartsCurrencyChangedListeners = [];
    private ITruckPartsCurrencyGainedListener[] _truckPartsCurrencyGainedListeners = [];
    private ITruckPartsCurrencySpentListener[] _truckPartsCurrencySpentListeners = [];
    private IManagerPointsChangedListener[] _managerPointsChangedListeners = [];
    private IManagerPointsGainedListener[] _managerPointsGainedListeners = [];
    private IManagerPointsSpentListener[] _managerPointsSpentListeners = [];
    private ITacticsCouponsChangedListener[] _tacticalCouponsChangedListeners = [];
    private ITacticsCouponsGainedListener[] _tacticalCouponsGainedListeners = [];
    private ITacticsCouponsSpentListener[] _tacticalCouponsSpentListeners = [];

    private IShopController _shop = null!;
    private ITutorialController _tutorial = null!;
    private INeonSign _neonSign = null!;
    private ITruckTactics _truckTactics = null!;
    private IAdSkipTickets _adSkipTickets = null!;
    private IAnalyticsController _analytics = null!;
    private ICamera _camera = null!;
    private IncomeView? _incomeView;
    private TruckTacticsGetMorePanel? _getMorePanel;

    private DbValue<double> _softValue = null!;
    private DbValue<int> _hardValue = null!;
    private DbValue<int> _managerPointCurrency = null!;
    private DbValue<int> _truckPartsCurrency = null!;
    private DbValue<int> _tacticsCoupons = null!;
    /// <summary>
    /// These three are the balances that count while the game runs. With saving blocked they move
    /// on while the saved values stay behind.
    /// </summary>
    private double _currentSoftAmount;
    private int _currentHardAmount;
    private int _currentTacticsCouponsAmount;

    static CurrencyController() => Host.Fresh(() => Wallet = null);

    /// <summary>
    /// Holds back the saving of coins, crystals and coupons, both in their setters and in Save.
    /// Manager points and truck parts are saved all the same. Switching it off writes nothing by
    /// itself; the next change or Save does.
    /// </summary>
    public bool IsSavingBlockedByTutorial { private get; set; }
    public double SoftAmount => _currentSoftAmount;
    public int HardCurrBalance => _currentHardAmount;
    public int MangerPointBalance => _managerPointCurrency.Value;
    public int ResourceCurrencyAmount => _truckPartsCurrency.Value;
    public int TacticsCouponsAmount => _currentTacticsCouponsAmount;

    /// <summary>
    /// Setting this saves and shows but doesn't tell the changed listeners. SetSoftAmount adds that
    /// step, while ClearMoney leaves it to NotifyAllChanged.
    /// </summary>
    public double CurrentSoftAmount
    {
        get => _currentSoftAmount;
        set
        {
            // A sum that overflows would be infinite and stay so after any spending. 1.7e308 +
            // 1.7e308, for example, is stored as double.MaxValue, about 1.8e308.
            _currentSoftAmount = double.IsFinite(value) ? value : double.MaxValue;
            if (!IsSavingBlockedByTutorial)
                _softValue.Save(_currentSoftAmount);
            _incomeView?.SetSoftAmount(_currentSoftAmount);
            SoftMoneyButton.OnSoftCurrencyChanged(_currentSoftAmount);
        }
    }

    /// <summary>
    /// As with coins, the changed listeners are not told here but in SetHard.
    /// </summary>
    public int CurrentHardAmount
    {
        get => _currentHardAmount;
        set
        {
            _currentHardAmount = value;
            if (!IsSavingBlockedByTutorial)
                _hardValue.Save(value);
            _incomeView?.SetHardAmount(value);
            HardMoneyButton.OnHardCurrencyChanged(value);
        }
    }

    /// <summary>Unlike the other two it tells its listeners by itself.</summary>
    public int CurrentTacticsCouponsAmount
    {
        get => _currentTacticsCouponsAmount;
        set
        {
            _currentTacticsCouponsAmount = value;
            if (!IsSavingBlockedByTutorial)
                _tacticsCoupons.Save(value);
            _incomeView?.SetCurrencyAmountText(CurrencyTypes.TacticsCoupons, Utils.ShortString(value));
            // Runs after the field is set, so a listener that asks for the balance gets the new
            // one. The button comes last.
            _tacticalCouponsChangedListeners.Tell(static (one, what) => one.OnTacticsCouponsAmountChanged(what), value);
            TacticalCouponsButton.OnCouponsCountChanged(value);
        }
    }

    /// <summary>A price in coins was tapped and couldn't be paid.</summary>
    public static void OnInsufficientSoftCurrency() => Wallet?._neonSign?.AppendOpenNeonSignOfferWindow();

    public void GetControllers(IGetController getHolder)
    {
        _softChangedListeners = getHolder.GetControllers<ISoftCurrencyChangedListener>();
        _softGainedListeners = getHolder.GetControllers<ISoftCurrencyGainedListener>();
        _softSpentListeners = getHolder.GetControllers<ISoftCurrencySpentListener>();
        _hardCurrencyChangedListeners = getHolder.GetControllers<IHardCurrencyChangedListener>();
        _hardCurrencyGainedListeners = getHolder.GetControllers<IHardCurrencyGainedListener>();
        _hardCurrencySpentListeners = getHolder.GetControllers<IHardCurrencySpentListener>();
        _truckPartsCurrencyChangedListeners = getHolder.GetControllers<ITruckPartsCurrencyChangedListener>();
        _truckPartsCurrencyGainedListeners = getHolder.GetControllers<ITruckPartsCurrencyGainedListener>();
        _truckPartsCurrencySpentListeners = getHolder.GetControllers<ITruckPartsCurrencySpentListener>();
        _managerPointsChangedListeners = getHolder.GetControllers<IManagerPointsChangedListener>();
        _managerPointsGainedListeners = getHolder.GetControllers<IManagerPointsGainedListener>();
        _managerPointsSpentListeners = getHolder.GetControllers<IManagerPointsSpentListener>();
        _tacticalCouponsChangedListeners = getHolder.GetControllers<ITacticsCouponsChangedListener>();
        _tacticalCouponsGainedListeners = getHolder.GetControllers<ITacticsCouponsGainedListener>();
        _tacticalCouponsSpentListeners = getHolder.GetControllers<ITacticsCouponsSpentListener>();
        _shop = getHolder.Require<IShopController>();
        _tutorial = getHolder.Require<ITutorialController>();
        _neonSign = getHolder.Require<INeonSign>();
        _truckTactics = getHolder.Require<ITruckTactics>();
        _adSkipTickets = getHolder.Require<IAdSkipTickets>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _camera = getHolder.Require<ICamera>();
        // Both views may be absent, which is why they are used with null checks, unlike the
        // required controllers above.
        _incomeView = ViewHolder.GetView<IncomeView>();
        _getMorePanel = ViewHolder.GetView<TruckTacticsGetMorePanel>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        // The texts are the keys of the saved balances. Under a changed key the balance saved
        // before would no longer be found. The key for coupons differs from its field's name.
        _softValue = new(db, "SoftValue");
        _hardValue = new(db, "HardValue");
        _managerPointCurrency = new(db, "ManagerPointCurrency");
        _truckPartsCurrency = new(db, "TruckPartsCurrency");
        _tacticsCoupons = new(db, "TacticalCouponsAmount");
    }

    public void Init()
    {
        Wallet = this;
        // The method is static and looks up Wallet at each tap, so the button doesn't hold on to
        // this object.
        SoftMoneyButton.OnInsufficientSoftCurrency = OnInsufficientSoftCurrency;
        _currentSoftAmount = _softValue.Value;
        _currentHardAmount = _hardValue.Value;
        // The field was filled without the setter, so a NaN gets this far. Left alone it would
        // fail each HasSoft, since comparisons with NaN are false, and the next AddSoft would turn
        // it into double.MaxValue.
        if (double.IsNaN(_currentSoftAmount))
        {
            Log.Warning("The saved amount of coins is no number; it counts as 0");
            _currentSoftAmount = 0;
        }
        // Goes through the property, unlike coins and crystals above, so coupons are also shown,
        // saved unless that is blocked, and told to their listeners right here.
        CurrentTacticsCouponsAmount = _tacticsCoupons.Value;
        _incomeView?.SetSoftAmount(_currentSoftAmount);
        SoftMoneyButton.OnSoftCurrencyChanged(_currentSoftAmount);
        TacticalCouponsButton.SetCanPressCallback(_truckTactics.HasUnmaxedTactics);
        _incomeView?.SetHardAmount(_currentHardAmount);
        // Shown once by hand, because the callback added next covers later changes only.
        ShowTickets();
        _adSkipTickets.AddOnTicketsCountChanged(ShowTickets);
        if (_incomeView is { } bar)
        {
            bar.SetButtonsCallbacks(ToSoftShop, ToHardShop, ToAdsShop, ToManagerCoinsShop, ToTruckPartsShop);
            bar.SetButtonCallback(CurrencyTypes.TacticsCoupons, ToTacticalCouponsShop);
            // These four counters depend on a finished tutorial step. Steps finished in an earlier
            // session are caught here, those finished later in OnTutorialEnded.
            bar.EnableCurrencyType(CurrencyTypes.ManagerCoin, IsFinished(TutorialStep.Managers));
            bar.EnableCurrencyType(CurrencyTypes.TruckResources, IsFinished(TutorialStep.Derby));
            bar.EnableCurrencyType(CurrencyTypes.AdsCoupons, IsFinished(TutorialStep.Stock));
            bar.EnableCurrencyType(CurrencyTypes.TacticsCoupons, IsFinished(TutorialStep.Tactic));
        }
        _getMorePanel?.SetToShopCallback(ToTacticalCouponsShop);
        // The bar isn't filled directly for manager points and truck parts. The wallet listens to
        // both itself, and its own handlers write the numbers.
        _managerPointsChangedListeners.Tell(static (one, what) => one.OnManagerPointsChanged(what), MangerPointBalance);
        _truckPartsCurrency.Save();
        _truckPartsCurrencyChangedListeners.Tell(
            static (one, what) => one.OnTruckPartsCurrencyChanged(what),
            ResourceCurrencyAmount
        );
    }

    /// <summary>
    /// Listeners for coins and crystals get their starting balance from the wallet here for the
    /// first time. The other three currencies were told in Init already and are told again.
    /// </summary>
    public void PostInit() => NotifyAllChanged();

    // Coins

    public void SetSoftAmount(double amount)
    {
        CurrentSoftAmount = amount;
        // Passes on the field and not the argument, because the setter may have replaced an amount
        // that isn't finite.
        _softChangedListeners.Tell(static (one, what) => one.OnSoftCurrencyChanged(what), _currentSoftAmount);
    }

    public void AddSoft(double amount)
    {
        // The changed listeners run inside this call, so they hear the new balance before the
        // gained listeners hear the amount.
        SetSoftAmount(_currentSoftAmount + amount);
        _softGainedListeners.Tell(static (one, what) => one.OnSoftCurrencyGained(what), amount);
    }

    public bool HasSoft(double amount, bool openOfferOnFalse = false)
    {
        // Allows for rounding in fractions. With 9.99995 coins a price of 10 lacks 0.00005, which
        // is below 0.0001, so it can be paid; with 9.9998 it lacks 0.0002 and can't.
        bool has = amount - _currentSoftAmount < SoftDeltaTreshold;
        if (!has && openOfferOnFalse)
            _neonSign.AppendOpenNeonSignOfferWindow();
        return has;
    }

    public bool TrySpendSoft(double amount)
    {
        // The true makes a refused purchase open the neon sign offer by itself. For a silent check
        // call HasSoft with its default.
        if (!HasSoft(amount, true))
            return false;
        SetSoftAmount(_currentSoftAmount - amount);
        _softSpentListeners.Tell(static (one, what) => one.OnSoftCurrencySpent(what), amount);
        return true;
    }

    /// <summary>Lifts the balance to what a lesson needs.</summary>
    public void AddForTutorial(double value)
    {
        // Never lowers the balance: a need of 50 lifts 30 to 50 but leaves 80 alone. The changed
        // listeners hear of it, the gained listeners don't, as nothing was earned.
        if (value > _currentSoftAmount)
            SetSoftAmount(value);
    }

    // Crystals

    public void SetHard(int amount)
    {
        CurrentHardAmount = amount;
        _hardCurrencyChangedListeners.Tell(static (one, what) => one.OnHardCurrencyChanged(what), _currentHardAmount);
    }

    /// <summary>Reported to nobody outside the game.</summary>
    public void AddHard(int amount)
    {
        SetHard(_currentHardAmount + amount);
        _hardCurrencyGainedListeners.Tell(static (one, what) => one.OnHardCurrencyGained(what), amount);
    }

    public void AddHardCurrency(string actionGroup, string actionName, string objectName, int count, string actionBy)
    {
        // The difference from AddHard is the report to the statistics, which follows after the
        // listeners have been told.
        AddHard(count);
        _analytics.OnGoldAction(Enums.GoldAction.Get, actionGroup, actionName, objectName, count, actionBy);
    }

    public bool TrySpendHard(string actionGroup, string actionName, string objectName, int price)
    {
        // An exact match is enough: 5 crystals pay a price of 5 and leave 0. A refusal changes
        // nothing, tells nobody and reports nothing.
        if (_currentHardAmount < price)
            return false;
        SetHard(_currentHardAmount - price);
        _hardCurrencySpentListeners.Tell(static (one, what) => one.OnHardCurrencySpent(what), price);
        _analytics.OnGoldAction(Enums.GoldAction.Spent, actionGroup, actionName, objectName, price);
        return true;
    }

    // Coffee

    public void AddManagerPointCurrency(
        string actionGroup,
        string actionName,
        string objectName,
        int value,
        string actionBy,
        bool sendStats = true
    )
    {
        // Manager points have no field of their own, so this saves even while the tutorial blocks
        // saving; otherwise the gain would be lost.
        SetManagerPoints(MangerPointBalance + value);
        _managerPointsGainedListeners.Tell(static (one, what) => one.OnManagerPointsGained(what), value);
        // Listeners have heard of the amount whatever it is, but zero and negative amounts are
        // kept out of the statistics.
        if (value > 0 && sendStats)
            _analytics.OnLeadToken("get", actionGroup, actionName, objectName, value, actionBy);
    }

    /// <summary>
    /// Takes fractions, while the balance is whole: 2.5 isn't available with 2 points, but is with
    /// 3.
    /// </summary>
    public bool MangerPointCurrencyAvailable(double value) => value <= MangerPointBalance;

    public bool TrySpendManagerPointCurrency(string actionGroup, string actionName, string objectName, int price)
    {
        if (MangerPointBalance < price)
            return false;
        SetManagerPoints(MangerPointBalance - price);
        _managerPointsSpentListeners.Tell(static (one, what) => one.OnManagerPointsSpent(what), price);
        // A price of 0 succeeds and is told to the listeners as 0, without a report.
        if (price > 0)
            _analytics.OnLeadToken("spent", actionGroup, actionName, objectName, price);
        return true;
    }

    // Bolts

    public void AddTruckPartsCurrency(
        string actionGroup,
        string actionName,
        string objectName,
        int truckPartsCount,
        string actionBy,
        bool sendAnalytics = true
    )
    {
        // Keeps the balance from going below zero. With 3 parts and a count of -5 it becomes 0,
        // while the listeners and the statistics still receive -5.
        SetTruckParts(Math.Max(0, ResourceCurrencyAmount + truckPartsCount));
        _truckPartsCurrencyGainedListeners.Tell(
            static (one, what) => one.OnTruckPartsCurrencyGained(what),
            truckPartsCount
        );
        // Unlike manager points, a count of 0 is reported too; sendAnalytics alone decides.
        if (sendAnalytics)
            _analytics.OnTruckParts("get", actionGroup, actionName, objectName, truckPartsCount, actionBy);
    }

    public bool TrySpendTruckPartsCurrency(
        string actionGroup,
        string actionName,
        string objectName,
        int truckPartsCount,
        string actionBy,
        bool sendAnalytics = true
    )
    {
        // The caller must act on the result: false means that nothing was taken and no listener
        // was told.
        if (ResourceCurrencyAmount < truckPartsCount)
            return false;
        SetTruckParts(ResourceCurrencyAmount - truckPartsCount);
        _truckPartsCurrencySpentListeners.Tell(
            static (one, what) => one.OnTruckPartsCurrencySpent(what),
            truckPartsCount
        );
        if (sendAnalytics)
            _analytics.OnTruckParts("spent", actionGroup, actionName, objectName, truckPartsCount, actionBy);
        return true;
    }

    // Coupons: here the report goes out before the listeners hear of it.

    public void AddTacticsCoupons(
        string actionGroup,
        string actionName,
        string objectName,
        int value,
        string actionBy,
        bool sendStats = true
    )
    {
        // The assignment runs the whole setter, so saving, the bar, the changed listeners and the
        // button are done before the report. The gained listeners come last.
        CurrentTacticsCouponsAmount += value;
        if (value > 0 && sendStats)
            _analytics.OnTacticsCoupon("get", actionGroup, actionName, objectName, value, actionBy);
        _tacticalCouponsGainedListeners.Tell(static (one, what) => one.OnTacticsCouponsAmountGained(what), value);
    }

    public bool TrySpendTacticsCoupons(string actionGroup, string actionName, string objectName, int price)
    {
        if (_currentTacticsCouponsAmount < price)
            return false;
        // Reads and writes through the property, so the changed listeners are told within this
        // line. The check above keeps the result at zero or more for a price that isn't negative.
        CurrentTacticsCouponsAmount -= price;
        if (price > 0)
            _analytics.OnTacticsCoupon("spent", actionGroup, actionName, objectName, price);
        _tacticalCouponsSpentListeners.Tell(static (one, what) => one.OnTacticsCouponsAmountSpent(what), price);
        return true;
    }

    // The wallet hears of its own changes like everybody else.

    public void OnHardCurrencyChanged(int amount) => HardMoneyButton.OnHardCurrencyChanged(amount);

    /// <summary>
    /// Fills the counter for Init, PostInit and later changes alike. A change that bypassed the
    /// listeners would leave an old number on the bar.
    /// </summary>
    public void OnManagerPointsChanged(int currentAmount) =>
        _incomeView?.SetManagerPointsValue(Utils.ShortStringRoundOrFloorIfLessThanThousand(currentAmount));

    public void OnTruckPartsCurrencyChanged(int amount) =>
        _incomeView?.SetTruckPartsValue(Utils.ShortStringRoundOrFloorIfLessThanThousand(amount));

    // From the counters to the shelves of the shop

    public void ToSoftShop() => ToShop(null, shop => shop.ShowTimeSkipOffer());

    public void ToHardShop() => ToShop(null, shop => shop.ShowAllHardOffers());

    public void ToAdsShop() => ToShop(null, shop => shop.ShowAdsOffers());

    /// <summary>
    /// Asks for the same step that uncovers this counter, so before that step the shelf can't be
    /// opened from here either. The three shelves above ask for no step.
    /// </summary>
    public void ToManagerCoinsShop() => ToShop(TutorialStep.Managers, shop => shop.ShowManagersCoinsOffer());

    public void ToTruckPartsShop() => ToShop(TutorialStep.Derby, shop => shop.ShowPartsShop());

    public void ToTacticalCouponsShop() => ToShop(TutorialStep.Tactic, shop => shop.ShowTacticsCouponsOffers());

    public void OnTutorialStarted(TutorialStep stepState)
    {
        // Holds for each step, and OnTutorialEnded releases it, so the two calls must come in
        // pairs.
        _incomeView?.LockDropdownOpen(true);
        // The counter for ad coupons appears when its step starts; the other three wait for the
        // end of theirs.
        if (stepState == TutorialStep.Stock)
            _incomeView?.EnableCurrencyType(CurrencyTypes.AdsCoupons, true);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        _incomeView?.LockDropdownOpen(false);
        // Null stands for a step that uncovers no counter. It has to be a nullable, because the
        // default of CurrencyTypes is Hard, a real counter.
        CurrencyTypes? learned = stepState switch
        {
            TutorialStep.Stock => CurrencyTypes.AdsCoupons,
            TutorialStep.Managers => CurrencyTypes.ManagerCoin,
            TutorialStep.Derby => CurrencyTypes.TruckResources,
            TutorialStep.Tactic => CurrencyTypes.TacticsCoupons,
            _ => null,
        };
        if (learned is { } type)
            _incomeView?.EnableCurrencyType(type, true);
    }

    /// <summary>
    /// Writes the three balances that have fields. Manager points and truck parts are missing
    /// because each change to them is saved at once.
    /// </summary>
    public void Save()
    {
        if (IsSavingBlockedByTutorial)
            return;
        _softValue.Save(_currentSoftAmount);
        _hardValue.Save(_currentHardAmount);
        _tacticsCoupons.Save(_currentTacticsCouponsAmount);
    }

    /// <summary>Resets what is saved only; the scene that is loaded next reads it.</summary>
    public void Reset()
    {
        // The fields keep the old amounts. A Save or a change to coins, crystals or coupons
        // between this and the next loading would write them back.
        _softValue.Reset();
        _hardValue.Reset();
        _managerPointCurrency.Reset();
        _truckPartsCurrency.Reset();
        _tacticsCoupons.Reset();
    }

    public void FullReset() => Reset();

    /// <summary>Takes the coins away; everything else moves along.</summary>
    public void OnPrestigeChange() => _softValue.Reset();

    /// <summary>
    /// Unlike Reset it empties the running balances too, so no scene has to be loaded. Coins,
    /// crystals, manager points and truck parts are set without telling their listeners, who hear
    /// of it from the last line, when everything is at zero. Coupon listeners hear it twice, as
    /// their setter tells them as well.
    /// </summary>
    public void ClearMoney()
    {
        CurrentSoftAmount = 0;
        CurrentHardAmount = 0;
        _managerPointCurrency.Save(0);
        _truckPartsCurrency.Save(0);
        CurrentTacticsCouponsAmount = 0;
        NotifyAllChanged();
    }

    /// <summary>
    /// Changes nothing and sends the present balances, so it can be repeated. The gained and spent
    /// listeners are left out, since no amount has moved.
    /// </summary>
    private void NotifyAllChanged()
    {
        _softChangedListeners.Tell(static (one, what) => one.OnSoftCurrencyChanged(what), _currentSoftAmount);
        _hardCurrencyChangedListeners.Tell(static (one, what) => one.OnHardCurrencyChanged(what), _currentHardAmount);
        _managerPointsChangedListeners.Tell(static (one, what) => one.OnManagerPointsChanged(what), MangerPointBalance);
        _truckPartsCurrencyChangedListeners.Tell(
            static (one, what) => one.OnTruckPartsCurrencyChanged(what),
            ResourceCurrencyAmount
        );
        _tacticalCouponsChangedListeners.Tell(
            static (one, what) => one.OnTacticsCouponsAmountChanged(what),
            _currentTacticsCouponsAmount
        );
    }

    private void SetManagerPoints(int amount)
    {
        // Saved first, because MangerPointBalance reads the saved value and a listener may ask for
        // it.
        _managerPointCurrency.Save(amount);
        _managerPointsChangedListeners.Tell(static (one, what) => one.OnManagerPointsChanged(what), amount);
    }

    private void SetTruckParts(int amount)
    {
        // The same order as for manager points, as ResourceCurrencyAmount also reads the saved
        // value.
        _truckPartsCurrency.Save(amount);
        _truckPartsCurrencyChangedListeners.Tell(static (one, what) => one.OnTruckPartsCurrencyChanged(what), amount);
    }

    private void ToShop(TutorialStep? needed, Action<IShopController> show)
    {
        // The && binds tighter than the ||, so the step is checked only if one was given; null
        // asks for none. A running tutorial or zoom cutscene stops every shelf, and the tap then
        // does nothing.
        if (
            _tutorial.IsTutorialInProgress
            || _camera.IsZoomCutsceneInProgress()
            || needed is { } step && !IsFinished(step)
        )
            return;
        show(_shop);
    }

    private bool IsFinished(TutorialStep step) => _tutorial.IsTutorialFinished(step);

    /// <summary>
    /// Reads the count anew at each call, so it serves both for the first display and as the
    /// callback for changes.
    /// </summary>
    private void ShowTickets() => _incomeView?.SetAdsCouponsValue(_adSkipTickets.TicketCount);
}
