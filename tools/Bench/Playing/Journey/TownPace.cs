/*
 * Gathers figures about one town while it is played and prints them when it ends. Meet attaches it
 * to the controllers after each start and clears the figures only if the town is another one. From
 * then on Look adds up income in every frame, FitPart counts parts, and each noted deed ends a
 * silence. Claim takes stock of goods, finds and managers at every task, and Tell prints that last
 * stock with the rest. Journey calls Tell before Meet when the town changes, or the figures would
 * be gone.
 */
using System.Globalization;
using Game;

namespace Bench;

/// <summary>What a town asked of its player's patience, and whether its income was as shown.</summary>
internal sealed class TownPace
{
    private const double Window = 300; // seconds
    /// <summary>
    /// Eight windows of 300 seconds are printed, the first 40 minutes of a town; the total share
    /// covers all of it.
    /// </summary>
    private const int Windows = 8;

    /// <summary>Minutes of the shown income: what brings more at once is a task, a box or the investor, or else a client's coins.</summary>
    private const double SmallestGift = 0.5;

    private readonly PlayLog _log;
    private readonly Account _bolts;
    private FactoryController _buildings = null!;
    private ISoftCurrency _coins = null!;
    private int _town;
    private double _lastDeed;
    private double _lastCoins;
    private double _silence;
    /// <summary>
    /// One entry for each window since the arrival, the newest last: coins earned, and coins that
    /// the shown income promised.
    /// </summary>
    private readonly List<(double Earned, double Shown)> _income = [];
    private double _arrival;
    private bool _isOrderPaid;
    private (double Minutes, string Name) _longestTask;
    private string _leastGood = "";
    private string _finds = "";
    private int _pointsWanted;
    private int _boltsOnArrival;
    private int _boltsAtPart;
    private int _parts;
    private int _longestWait;
    private IGetController _controllers = null!;

    public TownPace(Player player, Account bolts)
    {
        _log = player.Log;
        _bolts = bolts;
        _log.Noted += _ => EndSilence();
    }

    /// <summary>After every start and every move.</summary>
    public void Meet(IGetController town)
    {
        _controllers = town;
        _buildings = (FactoryController)town.Require<IFactoryController>();
        _coins = town.Require<ISoftCurrency>();
        // The coins that he brings along are the starting point and don't count as income.
        _lastCoins = _coins.SoftAmount;
        _lastDeed = _log.Time;
        _log.EachFrame += Look;
        town.Require<IOrdersController>().OrderFinished += order => _isOrderPaid = order.SoftCurrencyReward > 0;
        town.Require<ICarRaceController>().OnItemSelectedEvent += FitPart;
        // A restart in the same town keeps its figures; only the controllers above are replaced.
        if (town.Require<IPrestige>().CurrentPrestige is var number && number == _town)
            return;
        _town = number;
        _silence = 0;
        _income.Clear();
        _arrival = _log.Time;
        _longestTask = default;
        // The account counts over the whole journey, so its state on arrival is kept to find what
        // this town alone took.
        _boltsOnArrival = _bolts.Spent;
        _parts = _longestWait = 0;
    }

    /// <summary>A task was claimed so long after the one before.</summary>
    public void Claim(double minutes, string name)
    {
        if (minutes > _longestTask.Minutes)
            _longestTask = (minutes, name);
        _leastGood = LeastGood();
        var garage = _controllers.Require<IGarageController>();
        _finds = $"{garage.GetItemsInUse().Length} put up, {garage.GetAllItems().Length} in all";
        _pointsWanted = ((ManagersController)_controllers.Require<IGetManager>())
            .Managers.Where(manager => manager is { CanUpgrade: true, IsMaxLevel: false })
            .Sum(manager => manager.UpgradeCoinCost);
    }

    /// <summary>One figure a line, for the town that ends.</summary>
    public void Tell(string left)
    {
        // Ends the silence that is still running, which may be the longest.
        EndSilence();
        Say("longest_task_min", $"{_longestTask.Minutes:0} ({_longestTask.Name})");
        Say("longest_silence_min", $"{_silence / 60:0.0}");
        Say("earned_of_shown", Share(_income));
        Say("earned_of_shown_in_each_5_min", string.Join(' ', _income.Take(Windows).Select(one => Share([one]))));
        Say("least_good_percent", _leastGood);
        Say("finds", _finds);
        Say(
            "stops_for_a_part",
            string.Create(
                CultureInfo.InvariantCulture,
                $"{(_bolts.Spent - _boltsOnArrival) / Math.Max(1.0, _parts):0.0}, at most {_longestWait}"
            )
        );
        Say("left", $"{left}; managers who have their cards wait for {_pointsWanted} points");
    }

    private void Say(string figure, string value) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"town_{_town}_{figure}: {value}"));

    /// <summary>What the barn, the drivers and the clients pay.</summary>
    private void Look()
    {
        double coins = _coins.SoftAmount;
        double shown = _buildings.GetTotalIncomeWithMods();
        double gain = Math.Max(0, coins - _lastCoins);
        // With a shown income of 600 a minute, a gain of 300 or more within one frame is taken for
        // a gift and dropped, unless an order was paid since the last look.
        if (gain >= shown * SmallestGift && !_isOrderPaid)
            gain = 0;
        _isOrderPaid = false;
        _lastCoins = coins;
        // The first frame after the arrival opens the first window, so the list is never empty
        // below. The second opens after 300 seconds, the third after 600.
        if (_log.Time >= _arrival + _income.Count * Window)
            _income.Add(default);
        var (earned, potential) = _income[^1];
        // The shown income is per minute, so a frame promises its length in seconds divided by 60
        // of it.
        _income[^1] = (earned + gain, potential + shown * Engine.Host.FrameTime / 60);
    }

    private static string Share(IReadOnlyCollection<(double Earned, double Shown)> income) =>
        (income.Sum(one => one.Earned) / Math.Max(1, income.Sum(one => one.Shown))).ToString(
            "0.00",
            CultureInfo.InvariantCulture
        );

    /// <summary>Or none, if he kept what he had: each costs him a bolt.</summary>
    private void FitPart(Item? part)
    {
        if (part is null)
            return;
        _parts++;
        // The wait is measured in bolts spent since the part before: 10 then and 17 now make 7.
        _longestWait = Math.Max(_longestWait, _bolts.Spent - _boltsAtPart);
        _boltsAtPart = _bolts.Spent;
    }

    private void EndSilence()
    {
        _silence = Math.Max(_silence, _log.Time - _lastDeed);
        _lastDeed = _log.Time;
    }

    /// <summary>Of the town's income, what the good brings that brings least.</summary>
    private string LeastGood()
    {
        double whole = _buildings.GetTotalIncomeWithMods();
        // At least one building must be bought, since MinBy gives null for none. A building that
        // brings 30 of 600 is told as 5.0 percent.
        var least = _buildings
            .GetCurrentProductionLinesInPrestige()
            .Where(building => building.IsPurchased)
            .MinBy(_buildings.GetActualIncomeWithMods)!;
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{_buildings.GetActualIncomeWithMods(least) / whole * 100:0.0} ({least.ID})"
        );
    }
}
