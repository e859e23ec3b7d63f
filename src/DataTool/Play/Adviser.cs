namespace DataTool.Play;

/// <summary>
/// The judgement of the sensible player, for somebody who plays the game itself and tells what he sees there.
/// </summary>
public sealed class Adviser
{
    private readonly City _city;
    private readonly Tables _tables = Tables.Make(["key\tplace\ten\tru\tde\tfr\tes\tpt"]);
    private readonly Session _session;
    private PlayerTaskData? _task;
    private double? _movePrice;

    public Adviser(int town)
    {
        _session = new(_tables, seed: 1);
        _session.City = _city = new(_session, town);
    }

    public bool HasOrderStorage
    {
        set => _city.HasOrderStock = value;
    }

    /// <summary>Coins a minute that he would expect.</summary>
    public double Income => _city.Estimate();

    /// <summary>Level 0: not bought yet.</summary>
    public void See(string building, int level, int growth)
    {
        if (_city.Buildings.Find(one => one.Id == building) is { } seen)
        {
            seen.IsBought = level > 0;
            seen.Level = level;
            seen.Growth = growth;
        }
    }

    public void See(CarType car, int count, int grade) =>
        (_city.CarCount[(int)car], _city.Grade[(int)car]) = (count, Math.Max(1, grade));

    /// <summary>Their levels decide how far buildings can be sped up and drivers trained.</summary>
    public void SeeManagers(Func<string, int> levelOf)
    {
        foreach (var (id, manager) in _session.Managers)
            manager.Level = levelOf(id);
    }

    /// <summary>The task that he works towards, if any, and the next town's price once only that is left to save for.</summary>
    public void SeeGoal(int? task, double? movePrice)
    {
        _task = _tables.PlayerTaskData.FirstOrDefault(row => row.TaskNumber == task);
        _movePrice = movePrice;
    }

    /// <summary>What to buy next, perhaps after saving for it.</summary>
    public Purchase? Best(double coins, Func<Purchase, bool> isOnSale) =>
        _city.Choose(coins, (_movePrice - coins) / Income ?? double.MaxValue, _task, isOnSale).Best;
}
