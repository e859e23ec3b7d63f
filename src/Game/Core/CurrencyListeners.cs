/*
 * Splits the news of five currencies into changed, gained and spent interfaces, so that a class
 * implements only the events it reacts to.
 */
namespace Game;

// Who hears of money. The wallet tells them in the order of their registration.

public interface ISoftCurrencyChangedListener
{
    /// <summary>
    /// Soft currency travels as a double where the other currencies use int. A handler that narrows
    /// it loses fractions, and sums above 2,147,483,647 do not fit.
    /// </summary>
    void OnSoftCurrencyChanged(double amount);
}

public interface ISoftCurrencyGainedListener
{
    void OnSoftCurrencyGained(double amount);
}

public interface ISoftCurrencySpentListener
{
    void OnSoftCurrencySpent(double amount);
}

public interface IHardCurrencyChangedListener
{
    void OnHardCurrencyChanged(int amount);
}

public interface IHardCurrencyGainedListener
{
    void OnHardCurrencyGained(int amount);
}

public interface IHardCurrencySpentListener
{
    void OnHardCurrencySpent(int amount);
}

public interface ITruckPartsCurrencyChangedListener
{
    void OnTruckPartsCurrencyChanged(int amount);
}

public interface ITruckPartsCurrencyGainedListener
{
    void OnTruckPartsCurrencyGained(int amount);
}

public interface ITruckPartsCurrencySpentListener
{
    void OnTruckPartsCurrencySpent(int amount);
}

public interface IManagerPointsChangedListener
{
    /// <summary>
    /// Carries the current total by its parameter's name, while the gained and spent calls below
    /// carry an amount. Adding this value to a stored total would count it twice.
    /// </summary>
    void OnManagerPointsChanged(int currentAmount);
}

public interface IManagerPointsGainedListener
{
    void OnManagerPointsGained(int amount);
}

public interface IManagerPointsSpentListener
{
    void OnManagerPointsSpent(int amount);
}

public interface ITacticsCouponsChangedListener
{
    void OnTacticsCouponsAmountChanged(int currentAmount);
}

public interface ITacticsCouponsGainedListener
{
    void OnTacticsCouponsAmountGained(int gainedAmount);
}

public interface ITacticsCouponsSpentListener
{
    void OnTacticsCouponsAmountSpent(int spentAmount);
}
