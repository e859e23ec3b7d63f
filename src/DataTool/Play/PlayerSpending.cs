/*
 * Decides what crystals, truck parts and coins are spent on. SpendCrystals and BuySomething act at
 * once, while Race is an iterator that yields its waits. BuySomething lets City.Choose pick among
 * what IsOnSale admits, then pays and has Take apply the purchase; a new building goes through Buy
 * instead. Buy and Take do not check the money, so the price must be compared before they are
 * called.
 */
namespace DataTool.Play;

internal sealed partial class Player
{
    private double _nextRace;
    private double _lastReach;

    /// <summary>The longest time in a city in which nothing on sale could be paid.</summary>
    public Dictionary<int, double> EmptyPockets { get; } = [];

    /// <summary>Crystals go into the pit stop first, for which he saves, then into card boxes.</summary>
    private void SpendCrystals()
    {
        // Row PitStop - 1 holds the cost of leaving the current level; null means that the race is
        // closed or the last level is reached.
        var upgrade =
            game.RaceIsOpen && game.PitStop < _tables.ItemGeneratorCostData.Length
                ? _tables.ItemGeneratorCostData[game.PitStop - 1]
                : null;
        if (
            upgrade is not null
            && game.PitStopReady < 0
            && game.RaceLevel >= upgrade.PlayerLevel
            && game.Pay("hard", upgrade.CrystalCost)
        )
        {
            // The table counts minutes, the clock seconds: Time 30 and TimeSkip 10 leave a wait of
            // 1200 after an advertisement.
            game.PitStopReady = _clock.Real + upgrade.Time * 60;
            if (WatchAd())
                game.PitStopReady -= upgrade.TimeSkip * 60;
            game.Event("pit stop upgrade");
        }
        if (game.PitStopReady >= 0 && _clock.Real >= game.PitStopReady)
        {
            game.PitStopReady = -1;
            game.PitStop++;
            game.Event("pit stop level " + game.PitStop, note: true);
        }
        if (!game.Done.Contains("Managers"))
            return;
        // Looked up again, because PitStop may have risen just above.
        int saved =
            game.RaceIsOpen && game.PitStop < _tables.ItemGeneratorCostData.Length
                ? _tables.ItemGeneratorCostData[game.PitStop - 1].CrystalCost
                : 0;
        foreach (
            string box in City.Number > 1 && game.BoxesOpened % 3 == 0
                ? new[] { "SalesLootbox" }
                : ["PremiumLootbox", "SalesLootbox"]
        )
        {
            int price = (int)Offer(box).Price;
            // The pit stop's reserve must remain after the purchase: price 100 and saved 250 need
            // 350 crystals.
            if (game["hard"] < price + saved || !game.Pay("hard", price))
                continue;
            game.OpenBox(box);
            return;
        }
    }

    private IEnumerable<double> Race()
    {
        // With _nextRace at 1000, six or more parts allow a race from 1000 on, fewer only from
        // 1900, and none prevents it.
        if (_clock.Now < _nextRace || game["truck"] < 6 && _clock.Now < _nextRace + 900 || game["truck"] == 0)
            yield break;
        _nextRace = _clock.Now + 420;
        game.Event("race");
        yield return 5;
        while (game["truck"] > 0)
        {
            game.VisitPitStop();
            yield return 4;
        }
        var rating = game.RaceBasic.RatingData;
        // Counts defeats in a row, since a win sets it back to 0; the second ends the race.
        for (int lost = 0; lost < 2; )
        {
            var mine = game.MyTruck();
            var rival = game.NextRival();
            if (mine.Rating(rating) < rival.Rating(rating) * 0.9)
                break;
            bool won = game.Fight(mine, rival, out double seconds);
            yield return seconds;
            if (!won)
            {
                lost++;
                continue;
            }
            lost = 0;
            // Rival runs on past the table, but RivalsBeaten, which tasks read, stops at its
            // length. The event comes before Rival++ so that it names the beaten one.
            game.RivalsBeaten = Math.Max(game.RivalsBeaten, Math.Min(game.Rival, _tables.TruckBossesData.Length));
            game.Event("boss " + game.Rival + " beaten", note: true);
            game.Rival++;
            game.OpenGarageBox(
                WatchAd(orTicket: true) ? Enums.GarageLootboxType.WinBig : Enums.GarageLootboxType.WinSmall
            );
            yield return 6;
        }
    }

    private void Buy(Building building)
    {
        game.Soft -= building.Price;
        City.Buy(building);
        game.Bought("built " + building.Id, note: true);
    }

    /// <summary>Buys for coins what he finds best, if he can pay it.</summary>
    private bool BuySomething()
    {
        // At a price of 1000, with 400 coins in hand and an estimate of 60 a minute, the horizon
        // is 10 minutes; with tasks open there is no limit.
        double horizon = AreTasksDone ? (NextCityPrice - game.Soft) / City.Estimate() : double.MaxValue; // shortly before a move upgrades no longer pay back
        var (best, cheapest) = City.Choose(game.Soft, horizon, _task < _line.Length ? _line[_task] : null, IsOnSale);
        // _lastReach is the last time something was affordable: 100 then and 160 now make a dry
        // spell of 60, kept if it is the city's longest.
        if (cheapest <= game.Soft)
            _lastReach = _clock.Now;
        else
            EmptyPockets[City.Number] = Math.Max(EmptyPockets.GetValueOrDefault(City.Number), _clock.Now - _lastReach);
        if (best is null || best.Price > game.Soft)
            return false;
        if (best.Deal == Deal.Building)
        {
            Buy(City.Next!);
            return true;
        }
        game.Soft -= best.Price;
        game.Bought(Take(best));
        return true;
    }

    /// <summary>
    /// Both lookups run for every deal, but each case uses only the one that fits: building is null
    /// when no id matches, and Car maps unknown names to WaterCar.
    /// </summary>
    private string Take(Purchase purchase)
    {
        var building = City.Buildings.Find(building => building.Id == purchase.Id);
        var car = Car(purchase.Id);
        switch (purchase.Deal)
        {
            case Deal.Level:
                building!.Level++;
                return "upgrade";
            case Deal.Growth:
                building!.Growth++;
                return "growth upgrade";
            case Deal.Training:
                City.Grade[(int)car]++;
                return "training";
            default:
                City.AddCar(car);
                return "car " + car + " " + City.CarCount[(int)car];
        }
    }

    /// <summary>In the first city lessons lead to the second field and the first station.</summary>
    private bool IsOnSale(Purchase purchase) =>
        City.Number > 1
        || purchase.Deal != Deal.Building
        || purchase.Id switch
        {
            "BaseField2" => game.Done.Contains("Secfield"),
            "BaseLowStation1" => game.Done.Contains("Station"),
            _ => true,
        };
}
