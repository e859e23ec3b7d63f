/*
 * Splits what CurrencyController offers by currency, so that a caller can ask for just the money
 * it handles. Each currency has a balance, a way to add and a try-spend that returns false and
 * takes nothing when the balance is too small. ICurrencyTutorialAccess is kept apart for lessons,
 * and CurrencyTypes names the counters to show or hide.
 */
namespace Game;

// The wallet, one interface for each currency. The texts say where money came from or went; they are passed on to the statistics unchanged.

public interface ISoftCurrency
{
    /// <summary>
    /// Replaces the balance; AddSoft is the one that counts as a gain.
    /// </summary>
    void SetSoftAmount(double amount);
    void AddSoft(double amount);
    bool TrySpendSoft(double amount);
    /// <summary>
    /// Takes nothing. With openOfferOnFalse a shortage also opens an offer window.
    /// </summary>
    bool HasSoft(double amount, bool openOfferOnFalse = false);
    /// <summary>
    /// Coins are fractional; the other balances are whole numbers.
    /// </summary>
    double SoftAmount { get; }
}

public interface IHardCurrency
{
    int HardCurrBalance { get; }
    void AddHardCurrency(string actionGroup, string actionName, string objectName, int count, string actionBy);
    bool TrySpendHard(string actionGroup, string actionName, string objectName, int price);
}

public interface IManagerPointCurrency
{
    int MangerPointBalance { get; }
    void AddManagerPointCurrency(
        string actionGroup,
        string actionName,
        string objectName,
        int value,
        string actionBy,
        bool sendStats = true
    );
    /// <summary>
    /// A check without spending, which accepts fractional amounts.
    /// </summary>
    bool MangerPointCurrencyAvailable(double value);
    bool TrySpendManagerPointCurrency(string actionGroup, string actionName, string objectName, int price);
}

public interface ITruckPartsResourceCurrency
{
    void AddTruckPartsCurrency(
        string actionGroup,
        string actionName,
        string objectName,
        int truckPartsCount,
        string actionBy,
        bool sendAnalytics = true
    );
    /// <summary>
    /// Unlike the other spending methods it takes actionBy and can leave out the report.
    /// </summary>
    bool TrySpendTruckPartsCurrency(
        string actionGroup,
        string actionName,
        string objectName,
        int truckPartsCount,
        string actionBy,
        bool sendAnalytics = true
    );
    int ResourceCurrencyAmount { get; }
}

public interface ITacticsCouponsCurrency
{
    int TacticsCouponsAmount { get; }
    void AddTacticsCoupons(
        string actionGroup,
        string actionName,
        string objectName,
        int value,
        string actionBy,
        bool sendStats = true
    );
    bool TrySpendTacticsCoupons(string actionGroup, string actionName, string objectName, int price);
}

public interface ICurrencyTutorialAccess
{
    /// <summary>
    /// Raises the coins to this value if they are below it; it doesn't add it.
    /// </summary>
    void AddForTutorial(double value);
}

/// <summary>The counters of the currency bar.</summary>
public enum CurrencyTypes
{
    Hard,
    Soft,
    ManagerCoin,
    Default,
    Experience,
    TruckResources,
    AdsCoupons,
    TacticsCoupons,
}
