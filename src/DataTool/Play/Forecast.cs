/*
 * Estimates a city's income per minute without playing it. Estimate lets Harvest work out what the
 * fields yield, passes those rates through the stations with Manufacture, and values what remains
 * by truck capacity and orders. The shared rates map a good to units a minute; a station takes its
 * input out and puts its product in. Stations are handled in building order, so one that feeds
 * another must come before it.
 */
namespace DataTool.Play;

internal sealed partial class City
{
    /// <summary>What a thoughtful player expects: coins for a minute, by the slowest link of each chain.</summary>
    public double Estimate()
    {
        double income = 0;
        var rates = new Dictionary<string, double>();
        income += Harvest(rates);
        foreach (var station in Stations)
            income += Manufacture(station, rates);

        // With 10 seconds each way, a hold of 5 and 0.5 a unit, a round takes 25 seconds, so one
        // truck moves 12 units a minute. Without order storage nothing is carried and the goods
        // count as scrap.
        double trucks = HasOrderStock
            ? CarCount[1]
                * 60
                * Hold(CarType.Truck)
                / (
                    Trip(BarnBack, Orders, CarType.Truck)
                    + Trip(Orders, BarnBack, CarType.Truck)
                    + 2 * Hold(CarType.Truck) * Pace.Unit
                )
            : 0;
        // The share of goods that the trucks can take; the 0.01 avoids a division by zero when
        // nothing is produced.
        double carried = Math.Min(1, trucks / Math.Max(0.01, rates.Values.Sum()));
        double minutesPerOrder = (_game.OrderCooldown + 25) / 60;
        int goods = Math.Min(OrderStock.Count, rates.Count(rate => rate.Value > 0));
        foreach (var (good, rate) in rates.Where(rate => rate.Value > 0))
        {
            var maker = Maker(good);
            double price = UnitPrice(good, maker.Level),
                scrap = price * 0.5 / Markup(maker.Product);
            double moved = rate * carried,
                sold = Math.Min(moved, 0.76 * Limit("OrderStock", maker.Product) / minutesPerOrder / goods);
            income +=
                moved * price
                + (rate - moved) * scrap
                + moved * CarIncome(CarType.Truck) * maker.Product.ResSeq
                + sold * price * 1.45
                + (moved - sold) * scrap;
        }
        return income;
    }

    /// <summary>Packs a minute, shared among the fields; the one that ripens slowest chooses first.</summary>
    private double Harvest(Dictionary<string, double> rates)
    {
        var fields = Fields.ToArray();
        int hold = Hold(CarType.Pickup),
            tank = Hold(CarType.WaterCar);
        double Round(Field field) =>
            Trip(Barn, field.Id, CarType.Pickup)
            + Trip(field.Id, Barn, CarType.Pickup)
            + Pace.FetchTool
            + Pace.ReturnTool
            + hold * (Pace.NextPack + field.PackTime + Pace.Unit);
        double WaterRound(Field field) =>
            Trip(Tower, field.Id, CarType.WaterCar)
            + Trip(field.Id, Tower, CarType.WaterCar)
            + tank * (Pace.NextPack + field.PackTime + 1.5);
        // Pickups split their time evenly: with a hold of 5 and rounds of 60 and 30 seconds, one
        // brings 2.5 + 5 = 7.5 packs a minute. Cars beyond the fields' room add nothing.
        double harvested =
            fields.Sum(field => 1.0 / fields.Length * 60 * hold / Round(field))
            * Math.Min(CarCount[0], CarsAtAField * fields.Length);
        // Average throws on an empty sequence, so at least one field must be bought.
        double watered = fields.Average(field => 60 * tank / WaterRound(field)) * CarCount[3];
        // A pack needs both watering and harvest, so the scarcer of the two sets the limit.
        double left = Math.Min(harvested, watered),
            income = 0;
        double Ripening(Field field) => field.Packs.Length / (RipeningTime(field) + 14);
        foreach (var (i, field) in fields.OrderBy(Ripening).Index())
        {
            // An even share of what is left, capped by the field's own ripening; the surplus
            // passes on. With 30 packs and caps of 6, 10 and 40, the fields get 6, 10 and 14.
            double rate = Math.Min(left / (fields.Length - i), 60 * field.Packs.Length / (RipeningTime(field) + 14));
            left -= rate;
            rates[field.Product.ResId] = rate;
            income += rate * field.Product.ResSeq * (CarIncome(CarType.Pickup) + CarIncome(CarType.WaterCar));
        }
        return income;
    }

    private double Manufacture(Station station, Dictionary<string, double> rates)
    {
        double supply = rates.GetValueOrDefault(station.InputId),
            share = (double)CarCount[2] / Stations.Count();
        double round =
            Trip(BarnBack, station.Id + Back, CarType.Jeep)
            + Trip(station.Id + Back, station.Id, CarType.Jeep)
            + Trip(station.Id, Barn, CarType.Jeep)
            + Trip(Barn, BarnBack, CarType.Jeep);
        double brought = share * 60 * Hold(CarType.Jeep) / (round + 4 * Hold(CarType.Jeep) * Pace.Unit + 2);
        // The slowest link decides: a supply of 12, deliveries of 20 and work for 60 / (4.5 + 1.5)
        // = 10 make 10.
        double made = Math.Min(supply, Math.Min(brought, 60 / (station.WorkTime(station.Growth) + 1.5)));
        var grower = Maker(station.InputId);
        double price = UnitPrice(station.InputId, grower.Level);
        // The input is settled here, with its unused part paid as scrap below, so Estimate mustn't
        // count it again.
        rates[station.InputId] = 0;
        rates[station.Product.ResId] = made;
        return made * CarIncome(CarType.Jeep) * grower.Product.ResSeq
            + made * price
            + (supply - made) * price / Markup(grower.Product) * 0.5;
    }
}
