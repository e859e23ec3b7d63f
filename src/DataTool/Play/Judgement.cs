/*
 * Decides what the player should buy next by trying purchases out on the city itself. Choose
 * changes a level, a growth, a car count or a grade, asks Estimate for the income, undoes the
 * change and passes the difference to Consider, which keeps the purchase with the shortest
 * weighted wait. Because the trials touch live state, each change needs an undo that restores it
 * exactly, and nothing else may read the city in between. Nothing is bought here: the caller gets
 * the purchase and the lowest price on sale.
 */
namespace DataTool.Play;

/// <summary>What coins can buy.</summary>
public enum Deal
{
    Level,
    Growth,
    Building,
    Car,
    Training,
}

/// <summary>One thing on sale: of which building or type of car, and its price.</summary>
public sealed record Purchase(Deal Deal, string Id, double Price);

internal sealed partial class City
{
    /// <summary>
    /// A share of present income that growth, single cars and training are credited with at least,
    /// so that they remain candidates when Estimate doesn't move. At an income of 1,000,000 it is
    /// 10.
    /// </summary>
    private const double LeastGain = 1e-5;

    /// <summary>
    /// A new building that costs no more minutes than this is bought before anything else: everybody wants to see it.
    /// </summary>
    private const double Curiosity = 4;

    /// <summary>
    /// Whatever pays back soonest, the time to save for it included, and the lowest price of all. A task makes its own
    /// object more tempting. Beyond the horizon, in minutes, nothing earned helps any more.
    /// </summary>
    public (Purchase? Best, double Cheapest) Choose(
        double coins,
        double horizon,
        PlayerTaskData? task,
        Func<Purchase, bool> isOnSale
    )
    {
        double now = Estimate(),
            soonest = double.MaxValue,
            cheapest = double.MaxValue;
        Purchase? best = null;

        void Consider(Purchase purchase, double total, double gain, double temptation = 1)
        {
            if (!isOnSale(purchase))
                return;
            // Counted before the payback test, so the lowest price includes things that are on
            // sale but not worth buying.
            cheapest = Math.Min(cheapest, purchase.Price);
            // With a horizon of 100 minutes, a payback of more than 80 is refused unless a
            // temptation above 1 lifts the limit. Without a gain even a tempting purchase is
            // dropped, which also keeps the division below sound.
            if (gain <= 0 || total / gain > horizon * 0.8 && temptation <= 1)
                return;
            // Payback plus saving time. A price and total of 500, a gain of 10, 200 coins in hand
            // and an income of 100 give 500 / 10 + 300 / 100 = 53; a temptation of 8 shortens only
            // the first part, giving 9.25.
            double wait = total / gain / temptation + Math.Max(0, purchase.Price - coins) / now;
            if (wait < soonest)
            {
                soonest = wait;
                best = purchase;
            }
        }

        double Gain(Action change, Action undo)
        {
            change();
            double then = Estimate();
            undo();
            return then - now;
        }

        foreach (var building in Buildings.Where(building => building.IsBought))
        {
            int level = building.Level,
                tier = building.NextTier(level),
                growth = building.Growth;
            // Sums the prices of all levels still missing to the next tier.
            double toTier = Enumerable.Range(level, tier - level).Sum(building.LevelPrice);
            double temptation = task?.Main == "lvlup" && task.Object == building.Id ? 8 : 1;
            var upgrade = new Purchase(Deal.Level, building.Id, building.LevelPrice(level));
            Consider(upgrade, upgrade.Price, Gain(() => building.Level++, () => building.Level = level), temptation);
            // The same single level is offered again, now weighed with the cost and gain of the
            // whole way to the tier. So a level that brings little by itself can still win as a
            // step towards it.
            Consider(upgrade, toTier, Gain(() => building.Level = tier, () => building.Level = level), temptation);
            if (growth >= Math.Min(75, _game.HighestGrowth(building)))
                continue;
            var faster = new Purchase(Deal.Growth, building.Id, building.GrowthPrice(growth));
            double growthGain = Math.Max(
                now * LeastGain,
                Gain(() => building.Growth++, () => building.Growth = growth)
            );
            Consider(faster, faster.Price, growthGain, task?.Main == "speedup" && task.Object == building.Id ? 200 : 1);
        }
        if (Next is { } next)
        {
            // Returns before any car is looked at, so the lowest price then covers only the
            // upgrades and this building.
            if (
                next.Price < now * Curiosity
                && new Purchase(Deal.Building, next.Id, next.Price) is var wonder
                && isOnSale(wonder)
            )
                return (wonder, Math.Min(cheapest, next.Price));
            // Levels 1 to 24 are what it costs to get from level 1 to 25, the level that Imagine
            // sets; cost and gain must describe the same state.
            double toTier = next.Price + Enumerable.Range(1, 24).Sum(next.LevelPrice);
            Consider(
                new(Deal.Building, next.Id, next.Price),
                toTier,
                Math.Max(Gain(() => Imagine(next), () => Forget(next)), now * 0.2),
                3
            );
        }
        ConsiderPairs();
        foreach (var car in Enum.GetValues<CarType>().Where(CanUse))
        {
            int place = (int)car,
                grade = Grade[place];
            string name = NameOf(car);
            double Temptation(string kind) => task?.Main == kind && task.Object == name ? 100 : 1;
            // No price means that no further car can be had; training is still considered below.
            if (CarPrice(car) is { } price)
                Consider(
                    new(Deal.Car, name, price),
                    price,
                    Math.Max(now * LeastGain, Gain(() => CarCount[place]++, () => CarCount[place]--)),
                    Temptation("buymachine")
                );
            // Training needs a car of this type and a grade above the present one.
            if (CarCount[place] == 0 || Training(car, grade + 1) is not { } training)
                continue;
            if (_game.Managers[name + ".Manager"].Level < ManagerForGrade(car, grade + 1))
                continue;
            Consider(
                new(Deal.Training, name, training.Cost),
                training.Cost,
                Math.Max(now * LeastGain, Gain(() => Grade[place]++, () => Grade[place] = grade)),
                Temptation("driverup")
            );
        }
        return (best, cheapest);

        // More harvest needs more water: neither car alone brings anything.
        void ConsiderPairs()
        {
            if (CarPrice(CarType.Pickup) is not { } pickup || CarPrice(CarType.WaterCar) is not { } water)
                return;
            // Both counts go up for one estimate and down again, so the gain belongs to the pair.
            double gain = Gain(
                () =>
                    (CarCount[(int)CarType.Pickup], CarCount[(int)CarType.WaterCar]) = (
                        CarCount[(int)CarType.Pickup] + 1,
                        CarCount[(int)CarType.WaterCar] + 1
                    ),
                () =>
                    (CarCount[(int)CarType.Pickup], CarCount[(int)CarType.WaterCar]) = (
                        CarCount[(int)CarType.Pickup] - 1,
                        CarCount[(int)CarType.WaterCar] - 1
                    )
            );
            // The cheaper car is offered but weighed with the cost of both: with a pickup at 300
            // and a water car at 200, the water car is proposed at 200 with a total of 500.
            Consider(
                pickup < water
                    ? new(Deal.Car, NameOf(CarType.Pickup), pickup)
                    : new(Deal.Car, NameOf(CarType.WaterCar), water),
                pickup + water,
                gain
            );
        }
    }

    private void Imagine(Building next)
    {
        next.IsBought = true;
        next.Level = 25;
        next.Growth = 1;
        // A station is tried out with at least one jeep, or the estimate would be made without its
        // car.
        if (next is Station && CarCount[(int)CarType.Jeep] == 0)
            CarCount[(int)CarType.Jeep]++;
    }

    /// <summary>
    /// Sets zeros instead of restoring old values, so it suits only a building that was not bought
    /// before Imagine.
    /// </summary>
    private void Forget(Building next)
    {
        next.IsBought = false;
        next.Level = 0;
        next.Growth = 0;
        // Asked after the building has been reset, so that a jeep lent by Imagine goes when jeeps
        // can't be used without it.
        if (next is Station && !CanUse(CarType.Jeep))
            CarCount[(int)CarType.Jeep] = 0;
    }
}
