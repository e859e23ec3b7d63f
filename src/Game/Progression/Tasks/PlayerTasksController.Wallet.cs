/*
 * Each gain or spending is offered to the whole line of tasks, whatever their state. The cast
 * gives null for tasks of other classes, which skips them, so a new currency needs both its own
 * task class and its own method here.
 */
namespace Game;

// What comes into the wallet and goes out of it is passed on to the tasks that count it.
public sealed partial class PlayerTasksController
{
    /// <summary>
    /// Feeds the prestige line and no task: an amount of 50 at a tier cost of 200 gives 0.25. The
    /// share isn't clamped here.
    /// </summary>
    public void OnSoftCurrencyChanged(double amount) =>
        _progressBar?.UpdatePrestigeLineProgress((float)(amount / _prestige.NextTierSoftCurrencyCost));

    public void OnSoftCurrencyGained(double amount)
    {
        foreach (var task in _tasks)
            (task as GainSoftPlayerTask)?.OnSoftGained(amount);
    }

    public void OnManagerPointsGained(int amount)
    {
        foreach (var task in _tasks)
            (task as GainTokenPlayerTask)?.OnTokenGained(amount);
    }

    public void OnTruckPartsCurrencyGained(int amount)
    {
        foreach (var task in _tasks)
            (task as GainTruckPartsPlayerTask)?.OnPartsGained(amount);
    }

    public void OnTruckPartsCurrencySpent(int amount)
    {
        foreach (var task in _tasks)
            (task as SpendTruckPartsPlayerTask)?.OnPartsSpent(amount);
    }

    public void OnTacticsCouponsAmountSpent(int spentAmount)
    {
        foreach (var task in _tasks)
            (task as SpendTacticsCouponsPlayerTask)?.OnTacticsCouponsSpent(spentAmount);
    }
}
