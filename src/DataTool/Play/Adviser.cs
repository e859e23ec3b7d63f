namespace DataTool.Play;

/// <summary>
/// The judgement of the sensible player, for somebody who plays the game itself and tells what he sees there.
/// </summary>
public sealed class Adviser
{
    private readonly City _city;

    public Adviser(int town)
    {
        var game = new Session(Tables.Make(["key\tplace\ten\tru\tde\tfr\tes\tpt"]), seed: 1);
        game.City = _city = new(game, town);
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

    /// <summary>What to buy next, perhaps after saving for it.</summary>
    public Purchase? Best(double coins, Func<Purchase, bool> isOnSale) =>
        _city.Choose(coins, double.MaxValue, null, isOnSale).Best;
}
