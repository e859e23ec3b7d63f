/*
 * Answers the currency interfaces with fixed results: balances read 0, added amounts are not kept,
 * and attempts to spend or to check for funds return false. The tutorial flag is the only state,
 * so the order of calls changes no result.
 */
namespace Game;

/// <summary>The wallet.</summary>
public sealed class CurrencyController : IGetControllers, IDatabaseUser, IInit, IPostInit, ISavable, IFullReset, IHardCurrencyChangedListener, ITruckPartsCurrencyChangedListener, IManagerPointsChangedListener, IOnPrestigeChange, ITutorialControl, ITutorialBlockSave,
    ISoftCurrency, IHardCurrency, IManagerPointCurrency, ITruckPartsResourceCurrency, ITacticsCouponsCurrency, ICurrencyTutorialAccess
{
    /// <summary>
    /// Stays 0 after SetSoftAmount, AddSoft or AddForTutorial, as none of them stores its amount.
    /// </summary>
    public double SoftAmount => 0;
    public int HardCurrBalance => 0;
    public int MangerPointBalance => 0;
    public int ResourceCurrencyAmount => 0;
    public int TacticsCouponsAmount => 0;

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void Init() { }
    public void PostInit() { }
    /// <summary>
    /// Writes nothing, whether or not the tutorial blocks saving.
    /// </summary>
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }

    public void OnHardCurrencyChanged(int amount) { }
    public void OnTruckPartsCurrencyChanged(int amount) { }
    public void OnManagerPointsChanged(int currentAmount) { }
    public void OnPrestigeChange() { }
    public void OnTutorialStarted(TutorialStep stepState) { }
    public void OnTutorialEnded(TutorialStep stepState) { }
    /// <summary>
    /// Others can only set this, since the getter is private.
    /// </summary>
    public bool IsSavingBlockedByTutorial { private get; set; }
    public void SetSoftAmount(double amount) { }
    public void AddSoft(double amount) { }
    /// <summary>
    /// False for an amount of 0 too, so a caller that hands over goods only on true hands over
    /// none.
    /// </summary>
    public bool TrySpendSoft(double amount) => false;
    /// <summary>
    /// The result is false without an offer being opened, even when openOfferOnFalse is true.
    /// </summary>
    public bool HasSoft(double amount, bool openOfferOnFalse = false) => false;
    /// <summary>
    /// The action names, which the other hard currency, manager point, truck part and coupon
    /// methods take as well, are not passed on anywhere.
    /// </summary>
    public void AddHardCurrency(string actionGroup, string actionName, string objectName, int count, string actionBy) { }
    public bool TrySpendHard(string actionGroup, string actionName, string objectName, int price) => false;
    public void AddManagerPointCurrency(string actionGroup, string actionName, string objectName, int value, string actionBy, bool sendStats = true) { }
    public bool MangerPointCurrencyAvailable(double value) => false;
    public bool TrySpendManagerPointCurrency(string actionGroup, string actionName, string objectName, int price) => false;
    public void AddTruckPartsCurrency(string actionGroup, string actionName, string objectName, int truckPartsCount, string actionBy, bool sendAnalytics = true) { }
    /// <summary>
    /// Refuses like the other spending methods, and sendAnalytics makes no difference to that.
    /// </summary>
    public bool TrySpendTruckPartsCurrency(string actionGroup, string actionName, string objectName, int truckPartsCount, string actionBy, bool sendAnalytics = true) => false;
    public void AddTacticsCoupons(string actionGroup, string actionName, string objectName, int value, string actionBy, bool sendStats = true) { }
    public bool TrySpendTacticsCoupons(string actionGroup, string actionName, string objectName, int price) => false;
    public void AddForTutorial(double value) { }
}
