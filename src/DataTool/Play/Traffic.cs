/*
 * Moves goods through a city with cars that run as routines on the game's clock: each yielded
 * number is the seconds until the routine goes on. Water cars make dry packs ripen, pickups bring
 * the ripe ones to the hub, jeeps carry hub goods to stations and products back, and trucks take
 * the rest to the order storage. The cars meet only in shared state: packs, hub, stations and
 * pallets. Others may change it during a yield, so a car claims its goal before it drives and
 * looks again when it arrives.
 */
using System.Globalization;

namespace DataTool.Play;

// Each car is a routine that never ends.
internal sealed partial class City
{
    private const int CarsAtAField = 4;

    /// <summary>The barn has two sides: goods come in at the front and are fetched at the back.</summary>
    private const string Barn = "HubStock";
    /// <summary>
    /// Added to the id of the barn or a station, it names the zone behind it on the road map.
    /// </summary>
    private const string Back = "_BackZone";
    private const string BarnBack = Barn + Back;
    private const string Orders = "OrderStock";
    private const string Hangar = "hangar";
    private const string Tower = "WaterTower";

    /// <summary>
    /// A trip within one zone has length 0 and doesn't ask the road map.
    /// </summary>
    private double Trip(string from, string to, CarType car) =>
        Pace.Drive(from == to ? 0 : Roads.Length(Number, from, to), Speed(car));

    /// <summary>
    /// The routine has no end, so a car added once works until the clock drops it.
    /// </summary>
    public void AddCar(CarType car)
    {
        CarCount[(int)car]++;
        _clock.Start(
            car switch
            {
                CarType.Pickup => Pickup(),
                CarType.Truck => Truck(),
                CarType.Jeep => Jeep(),
                _ => WaterCar(),
            }
        );
    }

    private IEnumerable<double> Pickup()
    {
        string at = Hangar;
        while (true)
        {
            bool IsRipe(Pack pack) => pack.IsRipe(_clock.Now);
            // Fields with the fewest pickups come first, and among those the one with the most
            // ripe packs, which spreads the cars.
            var field = Fields
                .Where(field => field.Harvesters < CarsAtAField && field.Packs.Any(IsRipe))
                .OrderBy(field => field.Harvesters)
                .ThenByDescending(field => field.Packs.Count(IsRipe))
                .FirstOrDefault();
            if (field is null)
            {
                yield return 1;
                continue;
            }
            // Counted before the drive, so that pickups choosing meanwhile see this one coming.
            field.Harvesters++;
            yield return Trip(at, field.Id, CarType.Pickup) + Pace.FetchTool;
            at = field.Id;
            var cargo = new List<int>();
            while (cargo.Count < Hold(CarType.Pickup) && field.Packs.FirstOrDefault(IsRipe) is { } pack)
            {
                // Marks the pack as taken while the tool works on it, as other cars look at the
                // same packs during the yield.
                pack.Held = true;
                yield return Pace.NextPack + field.PackTime / _game.SpeedBoost;
                pack.Held = false;
                // Harvested packs can't ripen again until a water car sets a new time.
                pack.Dry = true;
                pack.RipeAt = double.PositiveInfinity;
                // The level is kept per unit, so an upgrade during the trip doesn't change what
                // was already picked.
                cargo.Add(field.Level);
                _game.Earn(CarIncome(CarType.Pickup) * field.Product.ResSeq, "pickup");
                _game.Quest("Field.Manager");
                _game.Count("collect:" + field.Product.ResId);
            }
            yield return Pace.ReturnTool;
            field.Harvesters--;
            // Others emptied the field during the drive; the car chooses again from where it
            // stands.
            if (cargo.Count == 0)
                continue;
            yield return Trip(at, Barn, CarType.Pickup);
            at = Barn;
            foreach (int level in cargo)
            {
                yield return Pace.Unit / _game.SpeedBoost;
                Store(field.Product, level);
            }
        }
    }

    private IEnumerable<double> WaterCar()
    {
        string at = Hangar;
        // The car starts with a full tank, so its first drive goes to a field.
        int water = Hold(CarType.WaterCar);
        // Takes the part before the first slash as seconds per unit of water: "2/3" would give 2.
        double refill = double.Parse(
            _game.Basic.MachineTimersData.WaterTimers.Split('/')[0],
            CultureInfo.InvariantCulture
        );
        while (true)
        {
            // Water left over from one field serves the next; the tower is visited once the tank
            // is empty.
            if (water <= 0)
            {
                yield return Trip(at, Tower, CarType.WaterCar);
                at = Tower;
                for (; water < Hold(CarType.WaterCar); water++)
                    yield return refill / _game.SpeedBoost;
            }
            var field = Fields
                .Where(field => field.Waterers < CarsAtAField && field.Packs.Any(pack => pack.IsThirsty))
                .OrderBy(field => field.Waterers)
                .ThenByDescending(field => field.Packs.Count(pack => pack.IsThirsty))
                .FirstOrDefault();
            if (field is null)
            {
                yield return 1;
                continue;
            }
            field.Waterers++;
            yield return Trip(at, field.Id, CarType.WaterCar);
            at = field.Id;
            while (water > 0 && field.Packs.FirstOrDefault(pack => pack.IsThirsty) is { } pack)
            {
                pack.Held = true;
                yield return Pace.NextPack + field.PackTime / _game.SpeedBoost;
                pack.Held = false;
                pack.Dry = false;
                // Ripening counts from the end of the watering, not from the arrival.
                pack.RipeAt = _clock.Now + RipeningTime(field);
                water--;
                _game.Earn(CarIncome(CarType.WaterCar) * field.Product.ResSeq, "water");
                _game.Quest("Water.Manager");
            }
            field.Waterers--;
        }
    }

    private IEnumerable<double> Truck()
    {
        string at = Hangar;
        while (true)
        {
            if (!HasOrderStock)
            {
                yield return 1;
                continue;
            }
            if (at != BarnBack)
            {
                yield return Trip(at, BarnBack, CarType.Truck);
                at = BarnBack;
            }
            var cargo = new List<(ResourceData Good, int Level)>();
            // The choice is made anew for every unit, so one load can mix goods as the stocks
            // shift.
            while (cargo.Count < Hold(CarType.Truck) && MostNeeded() is { } good)
            {
                // Taken out before the wait, so that no other car can load the same unit
                // meanwhile.
                cargo.Add((good, TakeFromHub(good.ResId)));
                yield return Pace.Unit / _game.SpeedBoost;
            }
            if (cargo.Count == 0)
            {
                yield return 1;
                continue;
            }
            yield return Trip(at, Orders, CarType.Truck);
            at = Orders;
            foreach (var (good, level) in cargo)
            {
                yield return Pace.Unit / _game.SpeedBoost;
                Deliver(good, level);
            }
        }
    }

    private IEnumerable<double> Jeep()
    {
        string at = Hangar;
        while (true)
        {
            // Fewest jeeps first, then least work, where the unit in the machine counts like one
            // waiting. First needs the city to have a station.
            var station = Stations
                .OrderBy(station => station.Jeeps)
                .ThenBy(station => station.Waiting + (station.WorkEnds > _clock.Now ? 1 : 0))
                .First();
            station.Jeeps++;
            var input = Good(station.InputId);
            if (at != BarnBack)
            {
                yield return Trip(at, BarnBack, CarType.Jeep);
                at = BarnBack;
            }
            var cargo = new List<int>();
            while (cargo.Count < Hold(CarType.Jeep) && Hub[input.ResId].Count > 0)
            {
                cargo.Add(TakeFromHub(input.ResId));
                yield return Pace.Unit / _game.SpeedBoost;
            }
            // With no input in the barn the trip still pays if products are ready or units wait;
            // otherwise the jeep gives its place back and tries again a second later.
            if (cargo.Count == 0 && station is { Made: 0, Waiting: 0 })
            {
                station.Jeeps--;
                yield return 1;
                continue;
            }
            yield return Trip(at, station.Id + Back, CarType.Jeep);
            foreach (int level in cargo)
            {
                yield return Pace.Unit / _game.SpeedBoost;
                Process(station, input, level);
            }
            yield return Trip(station.Id + Back, station.Id, CarType.Jeep);
            at = station.Id;
            // Waits for a product that is at most 6 s from done, and for 8 s at the longest. If 4
            // s are left, the jeep stays; if 10 s are left, it leaves at once.
            for (
                int waited = 0;
                station.Made == 0 && station.WorkEnds > _clock.Now && station.WorkEnds - _clock.Now <= 6 && waited < 8;
                waited++
            )
                yield return 1;
            int load = 0;
            for (; load < Hold(CarType.Jeep) && station.Made > 0; load++)
            {
                station.Made--;
                yield return Pace.Unit / _game.SpeedBoost;
            }
            // The place is free as soon as loading ends, so another jeep can set out while this
            // one drives home.
            station.Jeeps--;
            if (load == 0)
                continue;
            yield return Trip(at, Barn, CarType.Jeep);
            at = Barn;
            for (; load > 0; load--)
            {
                yield return Pace.Unit / _game.SpeedBoost;
                // Products sold as surplus at a full barn don't count for the manager's quest.
                if (Store(station.Product, station.Level))
                    _game.Quest("Station.Manager");
            }
        }
    }

    /// <summary>
    /// Ends when nothing waits; Process starts it again with the next unit.
    /// </summary>
    private IEnumerable<double> Work(Station station)
    {
        while (station.Waiting > 0)
        {
            // A unit in work is in neither Waiting nor Made; WorkEnds alone tells of it.
            station.Waiting--;
            // Growth is read for each unit, so an upgrade shows from the next one on.
            double time = station.WorkTime(station.Growth) + 1.5;
            station.WorkEnds = _clock.Now + time;
            yield return time;
            station.Made++;
        }
    }

    /// <summary>The good of which the barn holds most beyond the order storage; what a station needs stays.</summary>
    private ResourceData? MostNeeded() =>
        Hub
            .Keys.Where(id => Hub[id].Count > 0 && Stations.All(station => station.InputId != id))
            .Select(Good)
            .OrderByDescending(good =>
                Hub[good.ResId].Count
                - (OrderStock[good.ResType].Good == good ? OrderStock[good.ResType].Units.Count : 0)
            )
            .FirstOrDefault();

    /// <summary>
    /// Takes the unit stored last and returns its level. The list must not be empty, which both
    /// callers check without a yield between.
    /// </summary>
    private int TakeFromHub(string good)
    {
        var units = Hub[good];
        int level = units[^1];
        units.RemoveAt(units.Count - 1);
        return level;
    }

    /// <summary>
    /// Returns whether the unit found a place; a full barn pays the scrap price instead.
    /// </summary>
    private bool Store(ResourceData good, int level)
    {
        if (Hub[good.ResId].Count >= Limit("HubStock", good))
        {
            _game.Earn(ScrapPrice(good, level), "surplus");
            return false;
        }
        Hub[good.ResId].Add(level);
        _game.Earn(UnitPrice(good.ResId, level), "hub");
        _game.Count("unload:HubStock");
        return true;
    }

    private void Deliver(ResourceData good, int level)
    {
        var pallet = OrderStock[good.ResType];
        // The pallet has changed to another good since loading: the unit is sold at its full price
        // and brings no truck income.
        if (pallet.Good != good)
        {
            _game.Earn(UnitPrice(good.ResId, level), "grade");
            return;
        }
        if (pallet.Units.Count < Limit("OrderStock", good))
        {
            pallet.Units.Add(level);
            _game.Quest("Delivery.Manager");
            _game.Count("unload:OrderStock");
        }
        else
            _game.Earn(ScrapPrice(good, level), "surplus");
        // Paid for surplus units too, as the drive was made.
        _game.Earn(CarIncome(CarType.Truck) * good.ResSeq, "truck");
    }

    private void Process(Station station, ResourceData input, int level)
    {
        if (station.Waiting < station.Room)
        {
            station.Waiting++;
            // A second routine would work on two units at once, so one starts only for the first
            // unit waiting and after the last work has ended.
            if (station.Waiting == 1 && station.WorkEnds < _clock.Now)
                _clock.Start(Work(station));
        }
        else
            _game.Earn(ScrapPrice(input, level), "surplus");
        _game.Earn(CarIncome(CarType.Jeep) * input.ResSeq, "jeep");
    }
}
