/*
 * Leads the player through the tutorial, which unlocks the parts of the game. Live runs Lessons in
 * each round; it picks the routine for the city, which tests what is done and which conditions
 * hold, waits through a lesson and then applies its effect. Finished steps are kept in game.Done,
 * which other code asks before it uses a feature, so the names must match there. Steps not yet due
 * are simply tested again in the next round.
 */
namespace DataTool.Play;

internal sealed partial class Player
{
    /// <summary>
    /// Read by SideOffers, which makes no offers while this is set.
    /// </summary>
    private bool _isLearning;

    private bool HasGoods => City.OrderStock.Values.Any(pallet => pallet.Units.Count > 0);

    /// <summary>
    /// The step counts as done only when the routine is resumed after the wait. Callers must
    /// therefore run it to its end before they apply the effects.
    /// </summary>
    private IEnumerable<double> Lesson(string step, double seconds)
    {
        _isLearning = true;
        yield return seconds;
        _isLearning = false;
        game.Done.Add(step);
        game.Event("lesson " + step, note: true);
    }

    /// <summary>A lesson in which an order is taken.</summary>
    private IEnumerable<double> OrderLesson(string step, double seconds)
    {
        // Set for the whole lesson and cleared after it, as the wait lies between the two
        // assignments.
        _lessonNeedsOrder = true;
        foreach (double wait in Lesson(step, seconds))
            yield return wait;
        _lessonNeedsOrder = false;
    }

    private IEnumerable<double> Lessons() =>
        City.Number switch
        {
            1 => FirstCity(),
            2 => SecondCity(),
            _ => LaterCities(),
        };

    private IEnumerable<double> FirstCity()
    {
        bool Done(string step) => game.Done.Contains(step);
        if (!Done("Fields"))
        {
            var field = City.Buildings[0];
            // From level 1 this adds the prices of levels 1 to 9. The level must not be above 10,
            // since Range takes no negative count.
            double price = Enumerable.Range(field.Level, 10 - field.Level).Sum(field.LevelPrice);
            foreach (double wait in Lesson("Fields", 22))
                yield return wait;
            // If the coins don't reach, the rest is let off and the field still gets its level.
            game.Soft = Math.Max(0, game.Soft - price);
            field.Level = 10;
            game.Event("first upgrades");
        }
        // All later lessons of this city wait for the first tasks.
        if (_task < 2)
            yield break;
        if (!Done("Water"))
        {
            double price = City.CarPrice(CarType.WaterCar)!.Value;
            // Coins are raised to the price if needed, so that the payment after the lesson can be
            // made.
            game.Soft = Math.Max(game.Soft, price);
            foreach (double wait in Lesson("Water", 35))
                yield return wait;
            game.Soft -= price;
            City.AddCar(CarType.WaterCar);
            game.Event("water car", note: true);
        }
        if (!Done("Stock") && _task >= 4)
        {
            foreach (double wait in Lesson("Stock", 50))
                yield return wait;
            double price = _tables.POIData.First(row => row.Id == "OrderStock").Cost,
                gift = City.TotalIncome * 2;
            // The gift is raised until the storage can be paid with one coin to spare: with 300
            // coins, a price of 1000 and an income of 100, it goes from 200 to 701.
            if (game.Soft + gift < price)
                gift = price - game.Soft + 1;
            game.Earn(gift, "investor");
            game.Soft -= price;
            City.HasOrderStock = true;
            game.Give("adtickets", 2);
            game.Event("order storage", note: true);
        }
        // The order matters: the station needs the second field's lesson, which may be finished in
        // the same pass if the coins last.
        foreach (
            var (step, before, building) in new[]
            {
                ("Secfield", "Stock", City.Buildings[1]),
                ("Station", "Secfield", City.Buildings[2]),
            }
        )
        {
            // Coins are tested before the lesson, because Buy follows it without another test.
            if (!Done(before) || Done(step) || game.Soft < building.Price)
                continue;
            foreach (double wait in Lesson(step, 25))
                yield return wait;
            Buy(building);
        }
        if (Done("Stock") && !Done("Order") && HasGoods)
        {
            foreach (double wait in OrderLesson("Order", 18))
                yield return wait;
        }
        if (Done("Order") && !Done("Reward") && _orderIsReady)
        {
            foreach (double wait in Lesson("Reward", 15))
                yield return wait;
        }
        if (Done("Reward") && !Done("Ads"))
        {
            foreach (double wait in Lesson("Ads", 20))
                yield return wait;
            // The first campaign starts without an advertisement; ExtendCampaign takes over from
            // here.
            game.AdsEnd = _clock.Real + 60 * game.Basic.AdsCampaignData.MinutesAddOnClick;
        }
        // The trigger task has to be behind him, not merely reached. If the line lacks that task,
        // FindIndex gives -1 and the lesson comes at once.
        if (
            !Done("Managers")
            && _task
                > Array.FindIndex(
                    _line,
                    task => task.TaskNumber == game.Basic.TutorialData.ManagerTutorTriggerTaskNumber
                )
        )
        {
            foreach (double wait in Lesson("Managers", 40))
                yield return wait;
            var first = game.Managers["BaseField1.Manager"];
            // Ensures one card, so that the hiring below has a manager to work with; a larger
            // number is kept.
            first.Cards = Math.Max(first.Cards, 1);
            game.Hire();
        }
    }

    private IEnumerable<double> SecondCity()
    {
        bool Done(string step) => game.Done.Contains(step);
        if (!Done("Derbygate") && HasGoods)
        {
            foreach (double wait in OrderLesson("Derbygate", 28))
                yield return wait;
        }
        // Waits until at least one order has been submitted.
        if (Done("Derbygate") && !Done("GarageOrderReward") && game.Counts.GetValueOrDefault("submit") > 0)
        {
            foreach (double wait in Lesson("GarageOrderReward", 12))
                yield return wait;
        }
        if (Done("GarageOrderReward") && !Done("Derby"))
        {
            foreach (double wait in Lesson("Derby", 95))
                yield return wait;
            // Fixed parts and a fixed result: the first race is not run but entered as won, with
            // the next rival set directly.
            foreach (var part in new Part[] { new(0, 20, 8), new(2, 18, 10), new(3, 16, 12) })
            {
                game.Pay("truck", 1);
                game.Fit(part);
            }
            game.Rival = 2;
            game.RivalsBeaten = 1;
            game.OpenGarageBox(Enums.GarageLootboxType.WinSmall);
            game.Give("truck", 10);
            game.Event("first race won", note: true);
        }
        if (Done("Derby") && !Done("Garage"))
        {
            foreach (double wait in Lesson("Garage", 25))
                yield return wait;
        }
    }

    private IEnumerable<double> LaterCities()
    {
        // Taught once, in the first city after the second; in later ones the routine ends here.
        if (game.Done.Contains("Tactic"))
            yield break;
        foreach (double wait in Lesson("Tactic", 40))
            yield return wait;
        // The coupons must come first, as BuyPack pays with them.
        game.Give("TacticsCoupons", 50);
        BuyPack();
        _legendaryEnds = _clock.Real + 3600 * game.RaceBasic.TacticalChestData.LegendaryTimerInHours;
    }
}
