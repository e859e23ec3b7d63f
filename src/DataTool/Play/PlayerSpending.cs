namespace DataTool.Play;

internal sealed partial class Player
{
    private double _nextRace, _lastReach;

    /// <summary>The longest time in a city in which nothing on sale could be paid.</summary>
    public Dictionary<int, double> EmptyPockets { get; } = [];

    /// <summary>Crystals go into the pit stop first, for which he saves, then into card boxes.</summary>
    private void SpendCrystals()
    {
        var upgrade = game.RaceIsOpen && game.PitStop < _tables.ItemGeneratorCostData.Length ? _tables.ItemGeneratorCostData[game.PitStop - 1] : null;
        if (upgrade is not null && game.PitStopReady < 0 && game.RaceLevel >= upgrade.PlayerLevel && game.Pay("hard", upgrade.CrystalCost))
        {
            game.PitStopReady = _clock.Real + upgrade.Time * 60;
            if (WatchAd()) game.PitStopReady -= upgrade.TimeSkip * 60;
            game.Event("pit stop upgrade");
        }
        if (game.PitStopReady >= 0 && _clock.Real >= game.PitStopReady)
        {
            game.PitStopReady = -1;
            game.PitStop++;
            game.Event("pit stop level " + game.PitStop, note: true);
        }
        if (!game.Done.Contains("Managers")) return;
        int saved = game.RaceIsOpen && game.PitStop < _tables.ItemGeneratorCostData.Length ? _tables.ItemGeneratorCostData[game.PitStop - 1].CrystalCost : 0;
        foreach (string box in City.Number > 1 && game.BoxesOpened % 3 == 0 ? new[] { "SalesLootbox" } : ["PremiumLootbox", "SalesLootbox"])
        {
            int price = (int)Offer(box).Price;
            if (game["hard"] < price + saved || !game.Pay("hard", price)) continue;
            game.OpenBox(box);
            return;
        }
    }

    private IEnumerable<double> Race()
    {
        if (_clock.Now < _nextRace || game["truck"] < 6 && _clock.Now < _nextRace + 900 || game["truck"] == 0) yield break;
        _nextRace = _clock.Now + 420;
        game.Event("race");
        yield return 5;
        while (game["truck"] > 0)
        {
            game.VisitPitStop();
            yield return 4;
        }
        var rating = game.RaceBasic.RatingData;
        for (int lost = 0; lost < 2;)
        {
            var (mine, rival) = (game.MyTruck(), game.NextRival());
            if (mine.Rating(rating) < rival.Rating(rating) * 0.9) break;
            bool won = game.Fight(mine, rival, out double seconds);
            yield return seconds;
            if (!won)
            {
                lost++;
                continue;
            }
            lost = 0;
            game.RivalsBeaten = Math.Max(game.RivalsBeaten, Math.Min(game.Rival, _tables.TruckBossesData.Length));
            game.Event("boss " + game.Rival + " beaten", note: true);
            game.Rival++;
            game.OpenGarageBox(WatchAd(orTicket: true) ? Enums.GarageLootboxType.WinBig : Enums.GarageLootboxType.WinSmall);
            yield return 6;
        }
    }

    private void Buy(Building building)
    {
        game.Soft -= building.Price;
        City.Buy(building);
        game.Bought("built " + building.Id, note: true);
    }

    /// <summary>Buys for coins whatever pays back soonest, the time to save for it included. A task makes its own object more tempting.</summary>
    private bool BuySomething()
    {
        double now = City.Estimate(), best = double.MaxValue, price = 0, cheapest = double.MaxValue;
        double horizon = AreTasksDone ? (NextCityPrice - game.Soft) / now : double.MaxValue; // shortly before a move upgrades no longer pay back
        Action? buy = null;
        var task = _task < _line.Length ? _line[_task] : null;

        void Consider(double cost, double total, double gain, Action how, double temptation = 1)
        {
            cheapest = Math.Min(cheapest, cost);
            if (gain <= 0 || total / gain > horizon * 0.8 && temptation <= 1) return;
            double wait = total / gain / temptation + Math.Max(0, cost - game.Soft) / now;
            if (wait < best) (best, price, buy) = (wait, cost, how);
        }

        double Gain(Action change, Action undo)
        {
            change();
            double then = City.Estimate();
            undo();
            return then - now;
        }

        void Pay(double cost, string what, Action change)
        {
            game.Soft -= cost;
            change();
            game.Bought(what);
        }

        foreach (var building in City.Buildings.Where(building => building.IsBought))
        {
            int level = building.Level, tier = building.NextTier(level), growth = building.Growth;
            double cost = building.LevelPrice(level), toTier = Enumerable.Range(level, tier - level).Sum(building.LevelPrice);
            double temptation = task?.Main == "lvlup" && task.Object == building.Id ? 8 : 1;
            void Upgrade() => Pay(cost, "upgrade", () => building.Level++);
            Consider(cost, cost, Gain(() => building.Level++, () => building.Level = level), Upgrade, temptation);
            Consider(cost, toTier, Gain(() => building.Level = tier, () => building.Level = level), Upgrade, temptation);
            if (growth >= Math.Min(75, game.HighestGrowth(building))) continue;
            double growthCost = building.GrowthPrice(growth);
            double growthGain = Math.Max(now * 1e-5, Gain(() => building.Growth++, () => building.Growth = growth));
            Consider(growthCost, growthCost, growthGain, () => Pay(growthCost, "growth upgrade", () => building.Growth++), task?.Main == "speedup" && task.Object == building.Id ? 200 : 1);
        }
        if (City.Next is { } next && IsFree(next))
        {
            double toTier = next.Price + Enumerable.Range(1, 24).Sum(next.LevelPrice);
            Consider(next.Price, toTier, Math.Max(Gain(() => Imagine(next), () => Forget(next)), now * 0.2), () => Buy(next), 3);
        }
        foreach (var car in Enum.GetValues<CarType>().Where(City.CanUse))
        {
            int place = (int)car, grade = City.Grade[place];
            double Temptation(string kind) => task?.Main == kind && Car(task.Object) == car ? 100 : 1;
            if (City.CarPrice(car) is { } cost)
            {
                double gain = Math.Max(now * 1e-5, Gain(() => City.CarCount[place]++, () => City.CarCount[place]--));
                Consider(cost, cost, gain, () => Pay(cost, "car " + car + " " + (City.CarCount[place] + 1), () => City.AddCar(car)), Temptation("buymachine"));
            }
            if (City.CarCount[place] == 0 || City.Training(car, grade + 1) is not { } training) continue;
            if (game.Managers[City.NameOf(car) + ".Manager"].Level < City.ManagerForGrade(car, grade + 1)) continue;
            double better = Math.Max(now * 1e-5, Gain(() => City.Grade[place]++, () => City.Grade[place] = grade));
            Consider(training.Cost, training.Cost, better, () => Pay(training.Cost, "training", () => City.Grade[place]++), Temptation("driverup"));
        }
        if (cheapest <= game.Soft) _lastReach = _clock.Now;
        else EmptyPockets[City.Number] = Math.Max(EmptyPockets.GetValueOrDefault(City.Number), _clock.Now - _lastReach);
        if (buy is null || price > game.Soft) return false;
        buy();
        return true;
    }

    /// <summary>In the first city lessons lead to the second field and the first station.</summary>
    private bool IsFree(Building next) => City.Number > 1 || next.Id switch { "BaseField2" => game.Done.Contains("Secfield"), "BaseLowStation1" => game.Done.Contains("Station"), _ => true };

    private void Imagine(Building next)
    {
        (next.IsBought, next.Level, next.Growth) = (true, 25, 1);
        if (next is Station && City.CarCount[(int)CarType.Jeep] == 0) City.CarCount[(int)CarType.Jeep]++;
    }

    private void Forget(Building next)
    {
        (next.IsBought, next.Level, next.Growth) = (false, 0, 0);
        if (next is Station && !City.CanUse(CarType.Jeep)) City.CarCount[(int)CarType.Jeep] = 0;
    }
}
