namespace DataTool.Play;

class Pack { public double RipeAt = double.PositiveInfinity; public bool Dry = true, Held; }

class Building
{
    public required string Id; public required ResourceData Out; public FieldData? Field; public StationData? Station; public required FactoryMacrosData Tiers;
    public int Level, Growth; public bool Bought;
    // field
    public Pack[] Packs = []; public int Harvesters, Waterers;
    // station
    public int In, Done; public double WorkEnds; public int Jeeps;
    public double Price => Field?.BuildCost ?? Station!.BuildCost;
    public double LevelPrice(int level) => Math.Pow(2.7179999351501465, (Field?.BaseLevelCost ?? Station!.BaseLevelCost) + (double)(Field?.ModLevelCost ?? Station!.ModLevelCost) * level);
    public double GrowthPrice(int g) => (Field?.BaseSpeedCost ?? Station!.BaseSpeedCost) * MathF.Pow(Field?.ModSpeedCost ?? Station!.ModSpeedCost, g - 1);
    public double Total(int level) { double t = 1; foreach (var r in Tiers.LevelData) { if (level < r.MicroCountRequired) break; t = r.Total; } return t; }
    public double Base(int level) => (Field?.BaseIncome ?? Station!.BaseIncome) + (Field?.ModIncome ?? Station!.ModIncome) * level;
    public double HarvestTime(int g) => Field!.HarvestTimer - Field.HarvestUp * (g - 1);
    public double WorkTime(int g) => Station!.BaseGrow - Station.ModGrow * (g - 1);
}

/// One city while it is played: its buildings, cars, stocks and orders, by the rules of the game.
class City
{
    readonly Session g; readonly Tables t; readonly Clock clock;
    public readonly int Number; public readonly PrestigeData Row;
    public readonly List<Building> Buildings = [];
    public readonly int[] CarCount = new int[4], Grade = [1, 1, 1, 1];
    public readonly Dictionary<string, List<int>> Hub = [];          // units by kind, each with the level it was made at
    public readonly SortedDictionary<int, (ResourceData kind, List<int> units)> OrderStock = [];
    public bool OrderStockBought;

    public City(Game game, int number)
    {
        g = game; t = game.T; clock = game.Clock; Number = number;
        Row = t.PrestigeData.First(p => p.LocationTier == number);
        foreach (var p in t.ProductionBuildings.Where(p => p.Prestige <= number))
        {
            var f = t.FieldData.FirstOrDefault(x => x.FieldId == p.ID_factory); var s = t.StationData.FirstOrDefault(x => x.StationId == p.ID_factory);
            Buildings.Add(new Building { Id = p.ID_factory, Out = t.ResourceData.First(r => r.ResId == p.Product), Field = f, Station = s, Tiers = t.FactoryMacrosData.First(m => m.EntityID == p.ID_factory), Packs = f == null ? [] : [.. Enumerable.Range(0, f.Pack).Select(_ => new Pack())] });
            Hub[p.Product] = [];
        }
        foreach (var type in Buildings.Where(b => b.Field != null).Select(b => b.Out)) OrderStock[type.ResType] = (type, []);
        Buy(Buildings[0]);
        OrderStockBought = number > 1;
    }

    // ---- buying ----
    public Building? Next => Buildings.FirstOrDefault(b => !b.Bought);
    public void Buy(Building b)
    {
        b.Bought = true; b.Level = b.Growth = 1;
        foreach (var p in b.Packs) { p.Dry = false; p.RipeAt = clock.Now; }
        g.Unlock(b.Id + ".Manager");
        if (b.Station == null) return;
        if (Buildings.Count(x => x.Station != null && x.Bought) == 1) AddCar(CarType.Jeep);
        var (old, units) = OrderStock[b.Out.ResType];
        g.Earn(units.Sum(l => UnitPrice(old.ResId, l)), "grade");
        OrderStock[b.Out.ResType] = (b.Out, []);
    }
    public double CarPrice(CarType c) { var rows = t.MachinesPurchasedData.First(m => m.CarType == c).LevelData; return CarCount[(int)c] >= rows.Length ? -1 : rows[CarCount[(int)c]].Cost; }
    public bool CarAllowed(CarType c) => c switch { CarType.Truck => OrderStockBought, CarType.Jeep => Buildings.Any(b => b.Bought && b.Station != null), _ => true };
    public void AddCar(CarType c)
    {
        CarCount[(int)c]++;
        clock.Start(c switch { CarType.Pickup => Pickup(), CarType.Truck => Truck(), CarType.Jeep => Jeep(), _ => Water() });
    }
    public static string GearId(CarType c) => c switch { CarType.Pickup => "Field", CarType.Truck => "Delivery", CarType.Jeep => "Station", _ => "Water" };
    public (double income, double cost, double min)? Training(CarType c, int grade) => c switch
    {
        CarType.Pickup => t.FieldDriverTrainingData.Where(r => r.Number == grade).Select(r => ((double)r.FieldIncome, (double)r.FieldCost, (double)r.FieldMin)).Cast<(double, double, double)?>().FirstOrDefault(),
        CarType.Truck => t.DeliverDriverTrainingData.Where(r => r.Number == grade).Select(r => ((double)r.DelIncome, (double)r.DelCost, (double)r.DelMin)).Cast<(double, double, double)?>().FirstOrDefault(),
        CarType.Jeep => t.StationDriverTrainingData.Where(r => r.Number == grade).Select(r => ((double)r.StationIncome, (double)r.StationCost, (double)r.StationMin)).Cast<(double, double, double)?>().FirstOrDefault(),
        _ => t.WaterDriverTrainingData.Where(r => r.Number == grade).Select(r => ((double)r.WaterIncome, (double)r.WaterCost, (double)r.WaterMin)).Cast<(double, double, double)?>().FirstOrDefault(),
    };
    public int ManagerForGrade(CarType c, int grade)
    {
        var row = t.ManagersTransportTiersData.FirstOrDefault(r => r.UpgradeLevel == grade)?.LevelData.FirstOrDefault(r => r.CarType == c);
        return row == null ? 0 : Number switch { 1 => row.Prestige01, 2 => row.Prestige02, 3 => row.Prestige03, 4 => row.Prestige04, 5 => row.Prestige05, _ => row.Prestige06 };
    }

    // ---- prices and incomes ----
    public double Speed(CarType c) { var r = t.MachineGearData.First(m => m.EntityID == GearId(c)).LevelData[0]; return (r.Start + g.Garage(c, "speed") + r.Upgrade * (Grade[(int)c] - 1)) * g.SpeedBoost; }
    public int Hold(CarType c, int grade) { var r = t.MachineGearData.First(m => m.EntityID == GearId(c)).LevelData[1]; return (int)r.Start + (int)r.Upgrade * ((grade - 1) / 10) + (int)Math.Round(g.Garage(c, "load"), MidpointRounding.ToEven); }
    int Hold(CarType c) => Hold(c, Grade[(int)c]);
    public double AllMods => Math.Max(1, g.AdMod * g.GarageIncome * Row.ModLocation);
    public double CarIncome(CarType c, int grade) => Training(c, grade)!.Value.income * g.TransportMod(c) * AllMods * (1 + g.Garage(c, "income"));
    double CarIncome(CarType c) => CarIncome(c, Grade[(int)c]);
    double Markup(ResourceData r) => t.ResourceMarkupData.First(m => m.ResourceType == r.ResType).Grades.First(x => x.Grade == r.Grade).Markup;
    public Building Maker(string kind) => Buildings.First(b => b.Out.ResId == kind);
    public double UnitPrice(string kind, int level) { var b = Maker(kind); return UnitPrice(b, level, b.Level); }
    public double UnitPrice(Building b, int madeAt, int levelNow) =>
        b.Base(madeAt) * b.Total(levelNow) * g.ManagerMod(b.Id) * (1 + g.GarageType(b.Out.ResType)) * (b.Field?.PriceMod ?? b.Station!.BaseGrow / 60.0) * Markup(b.Out) * AllMods;
    public double ShownIncome(Building b) => !b.Bought ? 0 : b.Base(b.Level) * b.Total(b.Level) * (b.Field != null ? b.Field.HarvestTimer / b.HarvestTime(b.Growth) : b.Station!.BaseGrow / b.WorkTime(b.Growth)) * g.ManagerMod(b.Id) * (1 + g.GarageType(b.Out.ResType));
    public double TotalNoMods => Buildings.Sum(ShownIncome);
    public double TotalIncome => TotalNoMods * AllMods;
    double GrowTime(Building f) => f.Field!.BaseGrow - g.GarageGrowth(f.Id);
    int Limit(string storage, ResourceData r) { var p = t.POIData.First(x => x.Id == storage); return p.Limit + (p.IsManaged ? g.PalletBonus(r.ResType) : 0); }
    bool IsStationInput(string kind) => Buildings.Any(b => b.Bought && b.Station?.ResInId == kind);
    double Scrap(ResourceData r, int level) => UnitPrice(r.ResId, level) / Markup(r) * t.BasicGameData[0].Utilize.UtilizeCoeff;

    void ToHub(ResourceData r, int level, CarType by)
    {
        if (Hub[r.ResId].Count < Limit("HubStock", r)) { Hub[r.ResId].Add(level); g.Earn(UnitPrice(r.ResId, level), "hub"); g.Count("unload:HubStock"); if (by == CarType.Jeep) g.Quest("Station.Manager"); }
        else g.Earn(Scrap(r, level), "surplus");
    }
    int FromHub(string kind) { var l = Hub[kind]; int v = l[^1]; l.RemoveAt(l.Count - 1); return v; }

    // ---- cars ----
    IEnumerable<double> Pickup()
    {
        string at = "Hangar";
        while (true)
        {
            var field = Buildings.Where(b => b.Bought && b.Field != null && b.Harvesters < 4 && b.Packs.Any(p => !p.Held && p.RipeAt <= clock.Now)).OrderBy(b => b.Harvesters).ThenByDescending(b => b.Packs.Count(p => !p.Held && p.RipeAt <= clock.Now)).FirstOrDefault();
            if (field == null) { yield return 1; continue; }
            field.Harvesters++;
            yield return Town.Trip(at, field.Id, Speed(CarType.Pickup)) + Town.FitTool;
            at = field.Id;
            var cargo = new List<int>();
            while (cargo.Count < Hold(CarType.Pickup) && field.Packs.FirstOrDefault(p => !p.Held && p.RipeAt <= clock.Now) is { } pack)
            {
                pack.Held = true;
                yield return Town.NextPack + field.HarvestTime(field.Growth) * field.Field!.BaseSlots / g.SpeedBoost;
                pack.Held = false; pack.Dry = true; pack.RipeAt = double.PositiveInfinity;
                cargo.Add(field.Level);
                g.Earn(CarIncome(CarType.Pickup) * field.Out.ResSeq, "pickup"); g.Quest("Field.Manager"); g.Count("collect:" + field.Out.ResId);
            }
            yield return Town.FitTool;
            field.Harvesters--;
            if (cargo.Count == 0) continue;
            yield return Town.Trip(at, "Hub", Speed(CarType.Pickup));
            at = "Hub";
            foreach (int level in cargo) { yield return Town.Unit / g.SpeedBoost; ToHub(field.Out, level, CarType.Pickup); }
        }
    }

    IEnumerable<double> Water()
    {
        string at = "Hangar"; int water = Hold(CarType.WaterCar);
        double refill = double.Parse(t.BasicGameData[0].MachineTimersData.WaterTimers.Split('/')[0], System.Globalization.CultureInfo.InvariantCulture);
        while (true)
        {
            if (water <= 0)
            {
                yield return Town.Trip(at, "Tower", Speed(CarType.WaterCar)); at = "Tower";
                while (water < Hold(CarType.WaterCar)) { yield return refill / g.SpeedBoost; water++; }
            }
            var field = Buildings.Where(b => b.Bought && b.Field != null && b.Waterers < 4 && b.Packs.Any(p => p.Dry && !p.Held)).OrderBy(b => b.Waterers).ThenByDescending(b => b.Packs.Count(p => p.Dry && !p.Held)).FirstOrDefault();
            if (field == null) { yield return 1; continue; }
            field.Waterers++;
            yield return Town.Trip(at, field.Id, Speed(CarType.WaterCar)); at = field.Id;
            while (water > 0 && field.Packs.FirstOrDefault(p => p.Dry && !p.Held) is { } pack)
            {
                pack.Held = true;
                yield return Town.NextPack + field.HarvestTime(field.Growth) * field.Field!.BaseSlots / g.SpeedBoost;
                pack.Held = pack.Dry = false; pack.RipeAt = clock.Now + GrowTime(field); water--;
                g.Earn(CarIncome(CarType.WaterCar) * field.Out.ResSeq, "water"); g.Quest("Water.Manager");
            }
            field.Waterers--;
        }
    }

    IEnumerable<double> Truck()
    {
        string at = "Hangar";
        while (true)
        {
            if (!OrderStockBought) { yield return 1; continue; }
            if (at != "Hub") { yield return Town.Trip(at, "Hub", Speed(CarType.Truck)); at = "Hub"; }
            var cargo = new List<(ResourceData kind, int level)>();
            while (cargo.Count < Hold(CarType.Truck))
            {
                var kind = Hub.Keys.Where(k => !IsStationInput(k) && Hub[k].Count > 0).Select(k => t.ResourceData.First(r => r.ResId == k))
                    .OrderByDescending(r => Hub[r.ResId].Count - (OrderStock[r.ResType].kind == r ? OrderStock[r.ResType].units.Count : 0)).FirstOrDefault();
                if (kind == null) break;
                cargo.Add((kind, FromHub(kind.ResId)));
                yield return Town.Unit / g.SpeedBoost;
            }
            if (cargo.Count == 0) { yield return 1; continue; }
            yield return Town.Trip(at, "OrderStock", Speed(CarType.Truck)); at = "OrderStock";
            foreach (var (kind, level) in cargo)
            {
                yield return Town.Unit / g.SpeedBoost;
                var (now, units) = OrderStock[kind.ResType];
                if (now != kind) { g.Earn(UnitPrice(kind.ResId, level), "grade"); continue; }
                if (units.Count < Limit("OrderStock", kind)) { units.Add(level); g.Quest("Delivery.Manager"); g.Count("unload:OrderStock"); }
                else g.Earn(Scrap(kind, level), "surplus");
                g.Earn(CarIncome(CarType.Truck) * kind.ResSeq, "truck");
            }
        }
    }

    IEnumerable<double> Jeep()
    {
        string at = "Hangar";
        while (true)
        {
            var s = Buildings.Where(b => b.Bought && b.Station != null).OrderBy(b => b.Jeeps).ThenBy(b => b.In + (b.WorkEnds > clock.Now ? 1 : 0)).First();
            s.Jeeps++;
            var input = t.ResourceData.First(r => r.ResId == s.Station!.ResInId);
            if (at != "Hub") { yield return Town.Trip(at, "Hub", Speed(CarType.Jeep)); at = "Hub"; }
            var cargo = new List<int>();
            while (cargo.Count < Hold(CarType.Jeep) && Hub[input.ResId].Count > 0) { cargo.Add(FromHub(input.ResId)); yield return Town.Unit / g.SpeedBoost; }
            if (cargo.Count == 0 && s.Done == 0 && s.In == 0) { s.Jeeps--; yield return 1; continue; }
            yield return Town.Trip(at, s.Id, Speed(CarType.Jeep)); at = s.Id;
            foreach (int level in cargo)
            {
                yield return Town.Unit / g.SpeedBoost;
                if (s.In < s.Station!.BaseCrops) { s.In++; if (s.In == 1 && s.WorkEnds < clock.Now) clock.Start(Work(s)); }
                else g.Earn(Scrap(input, level), "surplus");
                g.Earn(CarIncome(CarType.Jeep) * input.ResSeq, "jeep");
            }
            for (double waited = 0; s.Done == 0 && s.WorkEnds > clock.Now && s.WorkEnds - clock.Now <= 6 && waited < 8; waited++) yield return 1;
            int load = 0;
            while (load < Hold(CarType.Jeep) && s.Done > 0) { s.Done--; load++; yield return Town.Unit / g.SpeedBoost; }
            s.Jeeps--;
            if (load == 0) continue;
            yield return Town.Trip(at, "Hub", Speed(CarType.Jeep)); at = "Hub";
            while (load-- > 0) { yield return Town.Unit / g.SpeedBoost; ToHub(s.Out, s.Level, CarType.Jeep); }
        }
    }

    IEnumerable<double> Work(Building s)
    {
        while (s.In > 0)
        {
            s.In--;
            double time = s.WorkTime(s.Growth) + 1.5;
            s.WorkEnds = clock.Now + time;
            yield return time;
            s.Done++;
        }
    }

    // ---- what a thoughtful player expects: soft money for a minute, from the slowest link of each chain ----
    public double Estimate()
    {
        double pickups = 0, income = 0, boost = 1;
        var fields = Buildings.Where(b => b.Bought && b.Field != null).ToArray();
        int hold = Hold(CarType.Pickup), tank = Hold(CarType.WaterCar);
        double Cycle(Building f, int units) => 2 * Town.Trip("Hub", f.Id, Speed(CarType.Pickup)) + 2 * Town.FitTool + units * (Town.NextPack + f.HarvestTime(f.Growth) * f.Field!.BaseSlots / boost + Town.Unit);
        double WaterCycle(Building f) => 2 * Town.Trip("Tower", f.Id, Speed(CarType.WaterCar)) + tank * (Town.NextPack + f.HarvestTime(f.Growth) * f.Field!.BaseSlots + 1.5);
        foreach (var f in fields) pickups += 1.0 / fields.Length * 60 * hold / Cycle(f, hold);
        double harvest = pickups * Math.Min(CarCount[0], 4 * fields.Length), water = fields.Average(f => 60 * tank / WaterCycle(f)) * CarCount[3];
        double all = Math.Min(harvest, water), left = all; var rate = new Dictionary<string, double>();
        foreach (var (f, i) in fields.OrderBy(f => f.Packs.Length / (GrowTime(f) + 14)).Select((f, i) => (f, i)))
        {
            double r = Math.Min(left / (fields.Length - i), 60 * f.Packs.Length / (GrowTime(f) + 14)); left -= r;
            rate[f.Out.ResId] = r;
            income += r * f.Out.ResSeq * (CarIncome(CarType.Pickup) + CarIncome(CarType.WaterCar));
        }
        var stations = Buildings.Where(b => b.Bought && b.Station != null).ToArray();
        double jeepRuns = CarCount[2];
        foreach (var s in stations)
        {
            double supply = rate.GetValueOrDefault(s.Station!.ResInId), share = jeepRuns / stations.Length;
            double jeeps = share * 60 * Hold(CarType.Jeep) / (2 * Town.Trip("Hub", s.Id, Speed(CarType.Jeep)) + 4 * Hold(CarType.Jeep) * Town.Unit + 2);
            double made = Math.Min(supply, Math.Min(jeeps, 60 / (s.WorkTime(s.Growth) + 1.5)));
            income += made * CarIncome(CarType.Jeep) * t.ResourceData.First(r => r.ResId == s.Station.ResInId).ResSeq;
            var input = Maker(s.Station.ResInId);
            income += made * UnitPrice(input, input.Level, input.Level) + (supply - made) * UnitPrice(input, input.Level, input.Level) / Markup(input.Out) * 0.5;
            rate[s.Station.ResInId] = 0; rate[s.Out.ResId] = made;
        }
        double trucks = OrderStockBought ? CarCount[1] * 60 * Hold(CarType.Truck) / (2 * Town.Trip("Hub", "OrderStock", Speed(CarType.Truck)) + 2 * Hold(CarType.Truck) * Town.Unit) : 0;
        double flow = rate.Values.Sum(), carried = Math.Min(1, trucks / Math.Max(0.01, flow));
        double cycle = (g.OrderCooldown + 25) / 60, kinds = OrderStock.Count;
        foreach (var (kind, r) in rate.Where(x => x.Value > 0))
        {
            var b = Maker(kind); double price = UnitPrice(b, b.Level, b.Level), moved = r * carried, sold = Math.Min(moved, 0.76 * Limit("OrderStock", b.Out) / cycle / Math.Min(kinds, rate.Count(x => x.Value > 0)));
            income += moved * price + (r - moved) * price * 0.5 / Markup(b.Out) + moved * CarIncome(CarType.Truck) * b.Out.ResSeq + sold * price * 1.45 + (moved - sold) * price * 0.5 / Markup(b.Out);
        }
        return income;
    }
}
