/*
 * Models one city: the constructor gathers its buildings from the tables, Buy brings them into
 * play, and the rest works out prices, loads and incomes on demand from levels, grades and the
 * session's bonuses. Hub and OrderStock keep for each unit the level it was made at, so that its
 * value can be worked out when it is sold. CarCount and Grade are indexed by CarType. The session
 * supplies clock, tables and modifiers and receives the coins.
 */
namespace DataTool.Play;

/// <summary>
/// The pallet of a type of good in the order storage: its highest grade, and the building level at which each unit was
/// made.
/// </summary>
internal sealed record Pallet(ResourceData Good, List<int> Units);

/// <summary>
/// One city while it is played: what stands in it and what everything costs and earns. Its cars are beside it.
/// </summary>
internal sealed partial class City
{
    private readonly Session _game;
    private readonly Tables _tables;
    private readonly Clock _clock;

    public City(Session game, int number)
    {
        _game = game;
        _tables = game.Tables;
        _clock = game.Clock;
        Number = number;
        Row = _tables.PrestigeData.First(row => row.LocationTier == number);
        // A city also gets the buildings of lower prestiges. They stay in table order, which is
        // the order in which Next offers them.
        foreach (var row in _tables.ProductionBuildings.Where(row => row.Prestige <= number))
        {
            var product = Good(row.Product);
            var tiers = _tables.FactoryMacrosData.First(tier => tier.EntityID == row.ID_factory);
            var field = _tables.FieldData.FirstOrDefault(data => data.FieldId == row.ID_factory);
            Buildings.Add(
                field is null
                    ? new Station(_tables.StationData.First(data => data.StationId == row.ID_factory), product, tiers)
                    : new Field(field, product, tiers)
            );
            Hub[row.Product] = [];
        }
        // These pallets must exist before a station is bought, because Buy looks up the one that
        // it replaces.
        foreach (var field in Buildings.OfType<Field>())
            OrderStock[field.Product.ResType] = new(field.Product, []);
        Buy(Buildings[0]);
        HasOrderStock = number > 1;
    }

    public int Number { get; }
    public PrestigeData Row { get; }
    public List<Building> Buildings { get; } = [];
    public int[] CarCount { get; } = new int[4];
    public int[] Grade { get; } = [1, 1, 1, 1];

    /// <summary>Units in the barn by good, each with the level it was made at.</summary>
    public Dictionary<string, List<int>> Hub { get; } = [];
    public SortedDictionary<int, Pallet> OrderStock { get; } = [];
    public bool HasOrderStock { get; set; }

    private IEnumerable<Field> Fields => Buildings.OfType<Field>().Where(one => one.IsBought);
    private IEnumerable<Station> Stations => Buildings.OfType<Station>().Where(one => one.IsBought);

    private ResourceData Good(string id) => _tables.ResourceData.First(good => good.ResId == id);

    // Buying

    public Building? Next => Buildings.FirstOrDefault(building => !building.IsBought);

    /// <summary>
    /// Charges nothing itself; it sets the starting state and what comes with the building.
    /// </summary>
    public void Buy(Building building)
    {
        // Set first, since Stations lists bought buildings alone and the count below must include
        // this one.
        building.IsBought = true;
        building.Level = building.Growth = 1;
        _game.Unlock(building.Id + ".Manager");
        if (building is Field field)
        {
            // A new field is ripe at once, so its first harvest needs neither watering nor
            // waiting.
            foreach (var pack in field.Packs)
            {
                pack.Dry = false;
                pack.RipeAt = _clock.Now;
            }
            return;
        }
        // The first station brings a jeep with it; for later ones the count is above 1.
        if (Stations.Count() == 1)
            AddCar(CarType.Jeep);
        // A higher grade of a good takes the place of the lower one.
        var old = OrderStock[building.Product.ResType];
        // Units of the old grade are sold before their pallet goes, each by the level it was made
        // at: levels 3, 3 and 5 bring the price for 3 twice and that for 5 once.
        _game.Earn(old.Units.Sum(level => UnitPrice(old.Good.ResId, level)), "grade");
        OrderStock[building.Product.ResType] = new(building.Product, []);
    }

    public static string NameOf(CarType car) =>
        car switch
        {
            CarType.Pickup => "Field",
            CarType.Truck => "Delivery",
            CarType.Jeep => "Station",
            _ => "Water",
        };

    public bool CanUse(CarType car) =>
        car switch
        {
            CarType.Truck => HasOrderStock,
            CarType.Jeep => Stations.Any(),
            _ => true,
        };

    /// <summary>Nothing when there are no more to be had.</summary>
    public double? CarPrice(CarType car) =>
        _tables
            .MachinesPurchasedData.First(row => row.CarType == car)
            .LevelData.ElementAtOrDefault(CarCount[(int)car])
            ?.Cost;

    /// <summary>
    /// Null when the table has no row for the grade. The cast gives the arms a common array type.
    /// </summary>
    public DriverTrainingData? Training(CarType car, int grade) =>
        (
            car switch
            {
                CarType.Pickup => _tables.FieldDriverTrainingData,
                CarType.Truck => _tables.DeliverDriverTrainingData,
                CarType.Jeep => _tables.StationDriverTrainingData,
                _ => (DriverTrainingData[])_tables.WaterDriverTrainingData,
            }
        ).FirstOrDefault(row => row.Number == grade);

    /// <summary>
    /// 0 when there is no row for this grade and car. Cities from 6 on share the last column.
    /// </summary>
    public int ManagerForGrade(CarType car, int grade)
    {
        var row = _tables
            .ManagersTransportTiersData.FirstOrDefault(row => row.UpgradeLevel == grade)
            ?.LevelData.FirstOrDefault(row => row.CarType == car);
        return row is null
            ? 0
            : Number switch
            {
                1 => row.Prestige01,
                2 => row.Prestige02,
                3 => row.Prestige03,
                4 => row.Prestige04,
                5 => row.Prestige05,
                _ => row.Prestige06,
            };
    }

    // Prices and incomes

    private MachineGearLevelData Gear(CarType car, int part) =>
        _tables.MachineGearData.First(row => row.EntityID == NameOf(car)).LevelData[part];

    private double Speed(CarType car)
    {
        var gear = Gear(car, 0);
        return (gear.Start + _game.Bonus(car, "speed") + gear.Upgrade * (Grade[(int)car] - 1)) * _game.SpeedBoost;
    }

    /// <summary>
    /// Integer division makes the load grow in steps of ten grades: 1 to 10 add nothing, 11 to 20
    /// one Upgrade. With Start 4 and Upgrade 2, grade 21 holds 8. Fractions of Start and Upgrade
    /// are cut off, and a bonus of 2.5 rounds to 2.
    /// </summary>
    private int Hold(CarType car)
    {
        var hold = Gear(car, 1);
        return (int)hold.Start
            + (int)hold.Upgrade * ((Grade[(int)car] - 1) / 10)
            + (int)Math.Round(_game.Bonus(car, "load"), MidpointRounding.ToEven);
    }

    /// <summary>
    /// Held at 1 or more, so these modifiers together can't lower an income.
    /// </summary>
    private double AllMods => Math.Max(1, _game.AdsMod * _game.GarageIncome * Row.ModLocation);

    /// <summary>
    /// Needs a training row for the current grade; without one this throws.
    /// </summary>
    private double CarIncome(CarType car) =>
        Training(car, Grade[(int)car])!.Income * _game.TransportMod(car) * AllMods * (1 + _game.Bonus(car, "income"));

    private double Markup(ResourceData good) =>
        _tables.ResourceMarkupData.First(row => row.ResourceType == good.ResType).GetMarkup(good.Grade);

    private double TypeBonus(Building building) => 1 + _game.Bonus("t" + building.Product.ResType + ".income");

    private Building Maker(string good) => Buildings.First(building => building.Product.ResId == good);

    /// <summary>
    /// The level at making sets the basic income, but tier, manager and bonuses are those of now,
    /// so units in store gain value as their maker improves. Income 60, PriceMod 0.5 and tier 2
    /// give 60 if the other factors are 1.
    /// </summary>
    public double UnitPrice(string good, int madeAt)
    {
        var maker = Maker(good);
        return maker.Income(madeAt)
            * maker.Tier(maker.Level)
            * _game.ManagerMod(maker.Id)
            * TypeBonus(maker)
            * maker.PriceMod
            * Markup(maker.Product)
            * AllMods;
    }

    /// <summary>For a unit that finds no place.</summary>
    private double ScrapPrice(ResourceData good, int madeAt) =>
        UnitPrice(good.ResId, madeAt) / Markup(good) * _game.Basic.Utilize.UtilizeCoeff;

    /// <summary>
    /// Counts Faster in place of PriceMod and Markup, because it is a rate for the whole building
    /// and not the worth of a unit.
    /// </summary>
    private double ShownIncome(Building building) =>
        !building.IsBought
            ? 0
            : building.Income(building.Level)
                * building.Tier(building.Level)
                * building.Faster
                * _game.ManagerMod(building.Id)
                * TypeBonus(building);

    public double IncomeWithoutMods => Buildings.Sum(ShownIncome);
    public double TotalIncome => IncomeWithoutMods * AllMods;

    private double RipeningTime(Field field) => field.RipeningTime - _game.GrowthBonus(field.Id);

    /// <summary>
    /// MorePlaces depends on the type of good and counts for managed storages alone.
    /// </summary>
    private int Limit(string storage, ResourceData good)
    {
        var row = _tables.POIData.First(row => row.Id == storage);
        return row.Limit + (row.IsManaged ? _game.MorePlaces(good.ResType) : 0);
    }
}
