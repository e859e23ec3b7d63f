/*
 * Runs a recurring offer of money for a watched advertisement. Tick counts a cooldown down,
 * ShowInvestorSideOffer then brings up the side button with a deadline, and the button either runs
 * out in TickButton or leads to OpenOffer, which draws the reward and opens the window. Accept
 * pays that reward, and Leave, which a rejection also goes through, starts the next cooldown.
 * _isActive, _investorOfferShowTimeEnd and _investorCooldown together hold the phase and are set
 * back in CoolDown. Ticking waits until the player owns the order stock or has finished the Stock
 * lesson.
 */
using Engine;

namespace Game;

/// <summary>Somebody who brings money for nothing but a look at an advertisement.</summary>
public sealed class InvestorController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IFullReset,
        ITutorialControl,
        IInvestorController,
        IInvestorReward
{
    private const int StartupSlot = 5;
    private const string Reported = "investor";

    private IFactoryIncome _income = null!;
    private IStorageController _storages = null!;
    private ISoftCurrency _soft = null!;
    private IHardCurrency _hard = null!;
    private IVipClub _vipClub = null!;
    private IWelcomeReward _welcome = null!;
    private ITutorialController _tutorial = null!;
    private IGarageController _garage = null!;
    private BasicGameData.InvestorData _data = null!;
    private DbValue<int> _currentSpecialRewardStepCount = null!;
    private BoostOfferPanel? _window;
    private RewardEffectContainer? _effects;
    private float _investorCooldown;
    /// <summary>
    /// Drawn in OpenOffer and paid in Accept, so that the player gets the amount that the window
    /// showed.
    /// </summary>
    private double _currentReward;
    /// <summary>
    /// True from the showing of the button until CoolDown, thus also while the window is open; it
    /// keeps Tick from starting a second offer.
    /// </summary>
    private bool _isActive;
    private bool _canTick;
    private bool _isInvestorTutorialStepReward;

    /// <summary>None once her button was pressed: she then waits for an answer.</summary>
    private GameTimestamp? _investorOfferShowTimeEnd;

    public Type ContainerType => typeof(BasicGameDataContainer);
    public InvestorSideOfferBtn? InvestorSideOffer { get; private set; }

    private bool HasOrderStock => _storages.OrderStock is { IsPurchased: true };
    private bool IsIntroduced => HasOrderStock || _tutorial.IsTutorialFinished(TutorialStep.Stock);

    public void GetControllers(IGetController getHolder)
    {
        _income = getHolder.Require<IFactoryIncome>();
        _storages = getHolder.Require<IStorageController>();
        _soft = getHolder.Require<ISoftCurrency>();
        _hard = getHolder.Require<IHardCurrency>();
        _vipClub = getHolder.Require<IVipClub>();
        _welcome = getHolder.Require<IWelcomeReward>();
        _tutorial = getHolder.Require<ITutorialController>();
        _garage = getHolder.Require<IGarageController>();
        _window = ViewHolder.GetView<BoostOfferPanel>();
        _effects = ViewHolder.GetView<RewardEffectContainer>();
        InvestorSideOffer = ViewHolder.GetView<InvestorSideOfferBtn>();
    }

    public void AcquireDatabase(IDataBase db) =>
        _currentSpecialRewardStepCount = new(db, "InvestorSpecialRewardStepCount");

    public void AcquireGameData(IPartialGameDataContainer container) =>
        _data = ((BasicGameDataContainer)container).Default.Investor;

    public void Init()
    {
        if (!_tutorial.IsTutorialFinished(TutorialStep.Stock))
            _currentSpecialRewardStepCount.Save(0); // her lesson will be played again
        _window?.Investor.SetSpecialRewardProgress(_currentSpecialRewardStepCount.Value);
        _window?.Investor.SetSpecialReward(_data.SpecialRewardAmount);
        _vipClub.SetOnPurchasedStateChangedCallback(() =>
            _window?.Investor.SetSpecialRewardPosition(_vipClub.PurchasedOld)
        );
        InvestorSideOffer?.SetOnClickAction(OpenOffer);
        InvestorSideOffer?.DisableOffer();
        _welcome.SetOnTakenOrSkipped(StartupSlot, OnStartupSlot);
    }

    public void Tick()
    {
        if (!_canTick)
            return;
        _investorCooldown -= Clock.Delta;
        if (_isActive)
            TickButton();
        else if (_investorCooldown <= 0)
            ShowInvestorSideOffer();
    }

    public void FullReset() => _currentSpecialRewardStepCount.Save(0);

    public void OnTutorialStarted(TutorialStep stepState)
    {
        _canTick = false;
        _isInvestorTutorialStepReward = stepState == TutorialStep.Stock;
        InvestorSideOffer?.EnableTimers(!_isInvestorTutorialStepReward);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        _isInvestorTutorialStepReward = false;
        InvestorSideOffer?.EnableTimers(true);
        _canTick = IsIntroduced;
    }

    public void ShowInvestorSideOffer()
    {
        _isActive = true;
        InvestorSideOffer?.TriggerStartAnim();
        // The deadline is a point in GameTime, so unlike the cooldown it comes nearer even while
        // _canTick holds Tick back.
        _investorOfferShowTimeEnd = GameTime.Now.AddSeconds(_data.SideOfferShowTimeInSec);
    }

    public void AcceptFreeBonus() => Accept(BoosterOffersType.Investor, adIsWatched: true);

    public double GetInvestorReward() => RewardAt(Dice.Float(_data.MinMod, _data.MaxMod));

    public double GetMeanInvestorReward() => RewardAt((_data.MinMod + _data.MaxMod) * 0.5f);

    /// <summary>
    /// An income of 100, a factor of 3 and a garage bonus of 0.5 give 100 * 3 * 1.5 = 450.
    /// </summary>
    private double RewardAt(float factor) =>
        _income.GetTotalIncomeWithMods()
        * factor
        * (1 + _garage.GetActiveBonusValue(Enums.GarageItemBonusType.InvestorIncome));

    private void OnStartupSlot(bool isFirstPass, Action next)
    {
        _investorCooldown = _data.CooldownAfterAccept;
        // Later passes only restart the cooldown: subscribing again would run StartWithOrderStock
        // twice for one purchase. next is called on every path, so that this slot doesn't hold up
        // what follows it.
        if (isFirstPass && IsIntroduced)
            _canTick = true;
        else if (isFirstPass)
            _storages.StoragePurchased += StartWithOrderStock;
        next();
    }

    private void StartWithOrderStock(BaseStorage purchased)
    {
        // Any storage purchase arrives here; those made before the order stock is owned change
        // nothing.
        if (!HasOrderStock)
            return;
        _canTick = true;
        CoolDown(_data.CooldownAfterAccept);
    }

    private void TickButton()
    {
        // Without a deadline the window is waiting for an answer, and in the Stock lesson the
        // offer must not run out.
        if (_investorOfferShowTimeEnd is null || _isInvestorTutorialStepReward)
            return;
        long seconds = GameTime.SecondsUntil(_investorOfferShowTimeEnd);
        InvestorSideOffer?.SetShowOnScreenTimerValue(Math.Max(0, seconds), _data.SideOfferShowTimeInSec);
        // An open panel postpones the end; the passed deadline stays, so the button goes on the
        // first tick after the panel closes.
        if (seconds > 0 || _window is { Activated: true })
            return;
        InvestorSideOffer?.TriggerEndAnim();
        CoolDown(_data.CooldownAfterAccept);
    }

    private void CoolDown(float seconds)
    {
        _isActive = false;
        _investorOfferShowTimeEnd = null;
        _investorCooldown = seconds;
    }

    private void OpenOffer()
    {
        if (_window is null)
            return;
        // Stops TickButton from ending the offer behind the open window.
        _investorOfferShowTimeEnd = null;
        _window.SetAcceptAction(Accept, new(AdInfo.AdType.Rewarded, Reported, Reported, Reported));
        _window.SetRejectAction(_ => Leave(_data.CooldownAfterReject));
        _window.Activate(BoosterOffersType.Investor);
        _currentReward = GetInvestorReward();
        if (_isInvestorTutorialStepReward)
            CoverOrderStock();
        _window.Investor.SetSoftReward(_currentReward);
    }

    /// <summary>
    /// Makes the lesson's payment large enough to buy the order stock. With a price of 500, 120 in
    /// hand and 200 drawn, 380 is missing, so 381 is paid and the balance becomes 501; had 400 been
    /// drawn, it would stay 400.
    /// </summary>
    private void CoverOrderStock()
    {
        double missing = _storages.GetStoragePrice(_storages.OrderStockId) - _soft.SoftAmount;
        if (missing > _currentReward)
            _currentReward = missing + 1;
    }

    private void Accept(BoosterOffersType type, bool adIsWatched)
    {
        // After an unwatched advertisement nothing is closed, counted or paid here.
        if (!adIsWatched)
            return;
        Leave(_data.CooldownAfterAccept);
        // The remainder wraps the counter: with 3 steps it runs 1, 2, 0, and 0 is the visit that
        // brings crystals besides the money. SpecialRewardStepCount must not be zero, since an
        // integer remainder by zero throws.
        int count = (_currentSpecialRewardStepCount.Value + 1) % _data.SpecialRewardStepCount;
        _currentSpecialRewardStepCount.Save(count);
        _window?.Investor.SetSpecialRewardProgress(count);
        _soft.AddSoft(_currentReward);
        if (count > 0)
            _effects?.EnableRewardEffect(_currentReward, RewardType.Soft);
        else
        {
            _hard.AddHardCurrency("offer", Reported, Reported, _data.SpecialRewardAmount, "adv");
            _effects?.EnableMultipleEffects([(_currentReward, "soft"), (_data.SpecialRewardAmount, "hard")]);
        }
    }

    private void Leave(float cooldown)
    {
        _window?.Close();
        _vipClub.CloseBunner();
        InvestorSideOffer?.DisableOffer();
        CoolDown(cooldown);
    }
}
