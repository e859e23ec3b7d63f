/*
 * Holds the fleet, spawns its cars, drives them each frame and works out their speed, hold and
 * income from game data, grades, garage and managers. GetControllers, AcquireGameData and
 * AcquireDatabase have to be done before Init, which loads the prefabs, repairs the grades, builds
 * the bars, restores or gives the cars and then opens the trade. New cars of the fleet pass
 * through SpawnCar, which enters them in _cars and _carsByType, refreshes bars and prices, and
 * saves. SpawnNewCar adds the wait behind the gates. From then on Tick and FixedTick move them,
 * and changes of grade or garage come in through UpdateCarStats.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The fleet: which cars there are, how fast they drive, how much they carry, and what they earn.</summary>
public sealed partial class CarsController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IFixedTick,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        IPathZoneHolder,
        IResourceUnlockedListener,
        ISoftCurrencyChangedListener,
        IOnPrestigeChange,
        ITutorialControl,
        ITutorialBlockSave,
        ICarsController,
        IGetTutorialCar,
        IInvestorCar,
        ICarsSpeed
{
    private const float AvoidancePrediction = 3; // seconds
    private const float ZoneCheckTime = 1; // seconds
    private const int GradesPerHold = 10;

    /// <summary>The order of all that is done for every type.</summary>
    private static readonly CarType[] Types = [CarType.Pickup, CarType.WaterCar, CarType.Truck, CarType.Jeep];
    /// <summary>
    /// The game data has its own words for the types. Gear tables are keyed by these, purchase
    /// prices by the enum's name.
    /// </summary>
    private static readonly Dictionary<CarType, string> GameDataNames = new()
    {
        [CarType.Pickup] = "Field",
        [CarType.Truck] = "Delivery",
        [CarType.Jeep] = "Station",
        [CarType.WaterCar] = "Water",
    };

    private readonly List<BaseCar> _cars = [];
    /// <summary>
    /// The same cars as in _cars, sorted by type, so both must change together. Each entry of Types
    /// has a list from the start, which is why these keys are indexed without a check.
    /// </summary>
    private readonly Dictionary<CarType, List<BaseCar>> _carsByType = Types.ToDictionary(
        type => type,
        _ => new List<BaseCar>()
    );
    private readonly Dictionary<CarType, Template<BaseCarView>> _prefabs = [];
    /// <summary>
    /// Filled by GetTrainingData when a type is first asked for, and kept. The game data must
    /// therefore have arrived before the first request.
    /// </summary>
    private readonly Dictionary<CarType, StringKeyArray<DriverTrainingData>> _driverTrainingDataByType = [];
    private CarZoneView[] _zones = [];
    private CarDataContainer _gameData = new();
    private IBundleController _bundle = null!;
    private ICarTasksController _tasks = null!;
    private IPathController _pathController = null!;
    private IResourceController _resources = null!;
    private IFieldController _fields = null!;
    private IFactoryIncome _factoryIncome = null!;
    private IGarageController _garage = null!;
    private ITransportationManagers _managers = null!;
    private ITutorialController _tutorial = null!;
    private IPrestige _prestige = null!;
    private ICamera _camera = null!;
    private IWorkController _work = null!;
    private IAnalyticsController _analytics = null!;
    private HangarExit _carsInHangar = null!;
    /// <summary>
    /// Shared by all types and raised by each spawn. It is a place to start looking and may be
    /// taken already; SpawnCar then steps on.
    /// </summary>
    private int _nextCarId;
    /// <summary>
    /// The factor last set. It is not part of GetSpeed, so bars multiply it in, and cars get it
    /// separately.
    /// </summary>
    private float _currentSpeedBooster = 1;

    /// <summary>
    /// Both switches are static and outlive a controller, so Host is given the way to turn them
    /// off.
    /// </summary>
    static CarsController() => Host.Fresh(() => DebugCars = ExplainsCars = false);

    /// <summary>Cars write down where they found no place to turn, and the hangar lists what each one does.</summary>
    public static bool DebugCars { get; set; }

    /// <summary>Every town of this run begins with <see cref="DebugCars"/>.</summary>
    public static bool ExplainsCars { private get; set; }
    public Type ContainerType => typeof(CarDataContainer);
    public CarManagementPanel? ManagementPanel { get; private set; }
    public HangarView? Hangar { get; private set; }
    public int TotalCars => _cars.Count;
    private bool _isOutHangarStarted => _carsInHangar.IsStarted;

    /// <summary>In the order in which they came, those included that a lesson has.</summary>
    public IReadOnlyList<BaseCar> Cars => _cars;

    public void GetControllers(IGetController getHolder)
    {
        _bundle = getHolder.Require<IBundleController>();
        _tasks = getHolder.Require<ICarTasksController>();
        // Needs the tasks controller and so comes after it.
        _carsInHangar = new(_tasks);
        _pathController = getHolder.Require<IPathController>();
        _resources = getHolder.Require<IResourceController>();
        _fields = getHolder.Require<IFieldController>();
        _factoryIncome = getHolder.Require<IFactoryIncome>();
        _garage = getHolder.Require<IGarageController>();
        _managers = getHolder.Require<ITransportationManagers>();
        _tutorial = getHolder.Require<ITutorialController>();
        _prestige = getHolder.Require<IPrestige>();
        _camera = getHolder.Require<ICamera>();
        _work = getHolder.Require<IWorkController>();
        _analytics = getHolder.Require<IAnalyticsController>();
        Hangar = ViewHolder.GetView<HangarView>();
        ManagementPanel = ViewHolder.GetView<CarManagementPanel>();
        // Fetched here because ReceiveSubscriberObject decides by their number whether zones are
        // checked at all.
        _zones = ViewHolder.GetAllViews<CarZoneView>();
        GetTradeControllers(getHolder);
    }

    /// <summary>
    /// A container of another kind is replaced by an empty one, so _gameData is not null.
    /// </summary>
    public void AcquireGameData(IPartialGameDataContainer container) =>
        _gameData = container as CarDataContainer ?? new();

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject)
    {
        if (_zones.Length > 0)
            subscriptionObject.Every(ZoneCheckTime, MarkZones);
    }

    public void Init()
    {
        Nav.LookAhead = AvoidancePrediction;
        foreach (var type in Types)
        {
            // A type without a view gets no prefab. SpawnCar then returns null for it, and neither
            // a purchase nor a record makes a car.
            if (_bundle.GetCarView(type + "View") is { } prefab)
                _prefabs[type] = prefab;
        }
        Hangar?.ParkingSpots.InitCarSpots(SaveSpots, _spotSnapshots.Value?.Snapshots);
        // Before the bars and cars, as both look up the training row of the saved grade.
        MendGrades();
        InitManagementBars();
        // The bars exist by now, so each restored car can update its own. SpawnFirstCars follows,
        // as it counts the water cars that came back.
        RestoreCars();
        SpawnFirstCars();
        LocalizationController.LocalizeOnDataLoaded(() =>
            Hangar?.SetDisplayedName(LocalizationController.Localize("land." + Hangar.Id) ?? "")
        );
        InitTrade();
        DebugCars = ExplainsCars;
        // Items in the garage add to speed, hold and income, so a change there recomputes the cars
        // and the bars.
        _garage.ItemsInUseChanged += _ => UpdateCarStats();
        UpdateCarStats();
        // Loaded last, when the whole fleet has been spawned.
        _work.LoadWork();
        _work.ResetWork();
    }

    public void Tick()
    {
        _carsInHangar.CanDrive = true;
        // The count is taken before the loop. A car that is spawned during a Tick gets its first
        // one in the next frame, and the growing list doesn't break the loop as it would a
        // foreach.
        for (int i = 0, count = _cars.Count; i < count; i++)
            _cars[i].Tick();
        if (IsInvestorCarShown)
        {
            _investorCar!.Tick();
            // Without work the investor's car is hidden, except during a tutorial, where it may
            // stand idle.
            if (!_investorCar.IsWorking && !_tutorial.IsTutorialInProgress)
                _investorCar.SetActive(false);
        }
        // After the cars have moved, so tasks are checked against their state in this frame; the
        // debug list then shows the outcome.
        _tasks.CheckTasks();
        if (DebugCars)
            TellWhatCarsDo();
    }

    public void FixedTick()
    {
        for (int i = 0, count = _cars.Count; i < count; i++)
            _cars[i].FixedTick();
        if (IsInvestorCarShown)
            _investorCar!.FixedTick();
    }

    public IPathZone[] GetAllPathZones() => Hangar is null ? [] : [Hangar];

    public bool IsCarInsideHangar(BaseCar car) => _carsInHangar.Contains(car);

    public void LookAtHangar()
    {
        if (Hangar is not null)
            _camera.SetBuildingPanelPosition(Hangar.CameraPos);
    }

    /// <summary>
    /// The way back from GetGameDataName: Field gives Pickup. An unknown name gives null, which the
    /// count by name turns into 0.
    /// </summary>
    public CarType? GetCarType(string gameDataName)
    {
        foreach (var (type, name) in GameDataNames)
        {
            if (name == gameDataName)
                return type;
        }
        return null;
    }

    public string GetGameDataName(CarType carType) => GameDataNames.GetValueOrDefault(carType, "");

    /// <summary>
    /// Cars free for a task. Those on loan to a lesson and those still behind the gates look idle
    /// as well, but must not be handed work.
    /// </summary>
    public BaseCar[] GetRestingCars() =>
        [.. _cars.Where(car => !car.IsWorking && !_tutorialCars.Contains(car) && !_carsInHangar.Contains(car))];

    /// <summary>
    /// Counts what was spawned, bought or given, cars on loan included. The investor's jeep isn't
    /// in the list.
    /// </summary>
    public int GetPurchasedCarsCount(CarType carType) =>
        _carsByType.TryGetValue(carType, out var cars) ? cars.Count : 0;

    public int GetPurchasedCarsCount(string gameDataName) =>
        GetCarType(gameDataName) is { } type ? GetPurchasedCarsCount(type) : 0;

    /// <summary>
    /// Read from the first car and 0 if there is none, whereas GetGrade gives the saved grade of
    /// the type even without a car.
    /// </summary>
    public int GetDriverLevel(CarType carType) => GetFirstCar(carType)?.DriverGrade ?? 0;

    public BaseCar? GetCar(string id) => _cars.Find(car => car.CarId == id);

    public BaseCar? GetFirstCar(CarType carType) =>
        _carsByType.TryGetValue(carType, out var cars) ? cars.FirstOrDefault() : null;

    /// <summary>What one job of a car pays, before the goods count.</summary>
    public double GetCarIncome(BaseCar car) =>
        car.GetIncome() * ManagerFactor(car.CarType) * _factoryIncome.GetAllMods * GarageFactor(car.CarType);

    /// <summary>It grows every tenth grade.</summary>
    public int GetTrunkCapacity(CarType carType, int grade)
    {
        // A negative grade stands for the present one, here and in the speed and income below.
        if (grade < 0)
            grade = GetGrade(carType);
        var hold = _gameData.MachineGearData[GetGameDataName(carType)].GearData["Hold"];
        // Whole units only. The integer division gives 0 steps for grades 1 to 10, 1 for 11 to 20
        // and so on. With a start of 4 and an upgrade of 2, grade 10 holds 4 and grade 11 holds 6,
        // plus the garage bonus. Start and step are rounded down separately, so a step of 1.9 adds
        // 1.
        return (int)MathF.Floor(hold.Start)
            + (int)MathF.Floor(hold.Upgrade) * ((grade - 1) / GradesPerHold)
            + _garage.GetLoadBonus(carType);
    }

    public float GetSpeed(CarType carType, int grade)
    {
        if (grade < 0)
            grade = GetGrade(carType);
        var gear = _gameData.MachineGearData[GetGameDataName(carType)].GearData["Gear"];
        // Grade 1 is the start value, and each further grade adds one step: 5 with steps of 0.5 is
        // 6 at grade 3, plus the garage bonus.
        return gear.Start + _garage.GetSpeedBonus(carType) + gear.Upgrade * (grade - 1);
    }

    public int GetGrade(CarType carType) => _savedGrades.TryGetValue(carType, out var grade) ? grade.Value : 1;

    public StringKeyArray<DriverTrainingData> GetTrainingData(CarType carType)
    {
        if (_driverTrainingDataByType.TryGetValue(carType, out var known))
            return known;
        return _driverTrainingDataByType[carType] = new(
            carType switch
            {
                CarType.Pickup => [.. _gameData.FieldDriverTrainingData],
                CarType.Truck => [.. _gameData.DeliverDriverTrainingData],
                CarType.Jeep => [.. _gameData.TransDriverTrainingData],
                CarType.WaterCar => [.. _gameData.WaterDriverTrainingData],
                _ => [],
            }
        );
    }

    /// <summary>Of a type at a grade, a minute; -1 when there is no such grade.</summary>
    public double GetIncomeByType(CarType carType, int grade)
    {
        var training = GetTrainingData(carType);
        if (grade < 0)
            grade = GetGrade(carType);
        // The row's income times all factors: 50 a minute with mods of 1.5, a manager's factor of
        // 2 and a garage bonus of 0.1 makes 2 * 75 * 1.1 = 165.
        return training.ContainsIndex(grade)
            ? ManagerFactor(carType) * (training[grade].Min * _factoryIncome.GetAllMods) * GarageFactor(carType)
            : -1;
    }

    /// <summary>The speed booster, for all cars that there are and will be.</summary>
    public void SetCarSpeedMultiplier(float multiplier)
    {
        foreach (var car in _cars)
            car.SetSpeedMultiplier(multiplier);
        // Set before the bars are redrawn, as they multiply the speeds they show by it.
        _currentSpeedBooster = multiplier;
        foreach (var type in Enum.GetValues<CarType>())
            UpdateManagementBar(type);
    }

    /// <summary>A new car waits behind the gates and drives out.</summary>
    public BaseCar? SpawnNewCar(CarType carType)
    {
        // Null without a hangar or without a prefab. PurchaseCar relies on that to take no money
        // for a car that didn't come.
        if (
            Hangar is not { } hangar
            || SpawnCar(_nextCarId, hangar.SpawnPoint.Position, hangar.SpawnPoint.Angles, carType, hangar)
                is not { } car
        )
            return null;
        car.SetZoneType(ZoneType.SafeZone);
        _carsInHangar.Add(car);
        StartOutHangar();
        ReportNewCar(carType);
        return car;
    }

    private void StartOutHangar()
    {
        // One start serves all waiting cars. While it is running, a new car only has to be in the
        // list.
        if (!_isOutHangarStarted && Hangar is not null)
            _carsInHangar.Start(Hangar);
    }

    /// <summary>At home in the scene. The number is stepped on where a car has it already.</summary>
    private BaseCar? SpawnCar(int number, Vector3 position, Vector3 eulers, CarType carType, IPathZone? zone)
    {
        if (!_prefabs.TryGetValue(carType, out var prefab))
            return null;
        // Ids must be unique, as GetCar and the saved records find cars by them. If Truck_0 and
        // Truck_1 exist, a start at 0 ends at Truck_2. Numbers of other types don't clash, since
        // the type is part of the id.
        while (GetCar(carType + "_" + number) is not null)
            number++;
        string id = carType + "_" + number;
        BaseCar car =
            carType == CarType.WaterCar
                ? new WaterCar(id, prefab, position, eulers, GetTrainingData(carType))
                : new Car(carType, id, prefab, position, eulers, GetTrainingData(carType));
        if (_bundle.GetTextMoneyEffectPrefab(true) is { } money)
            car.TextMoneyEffectContainer.SetPrefab(money);
        car.SetDriverGrade(GetGrade(carType));
        // The base speed is the start value of the gear alone. SetStats then sets the real speed
        // with grade and garage, and the hold, from which a water car is filled a few lines down.
        car.SetBaseSpeed(_gameData.MachineGearData[GetGameDataName(carType)].GearData["Gear"].Start);
        SetStats(car);
        car.SetTimers(ObjectArray<float>.Parse(TimersOf(carType)));
        car.SetSpeedMultiplier(Math.Max(_currentSpeedBooster, 1));
        (car as WaterCar)?.InitWaterCar((int)MathF.Floor(car.TrunkCapacity), 1);
        // Each change in the trunk saves the work.
        car.CarView.Trunk.Changed = _work.SaveWork;
        // In both lists before the bar and the prices are refreshed, as these count the cars.
        _cars.Add(car);
        _carsByType[carType].Add(car);
        _nextCarId++;
        UpdateManagementBar(carType);
        // Set before SaveCars, because the record holds the id of the zone, and Restore treats a
        // car without a known zone as lost.
        car.CurrentZone = zone;
        UpdatePrices();
        SaveCars();
        return car;
    }

    private void UpdateCarStats(CarType carType)
    {
        foreach (var car in _carsByType[carType])
            SetStats(car);
    }

    /// <summary>
    /// Cars first, then the bar of each type, so that both show the same grade and bonuses.
    /// </summary>
    private void UpdateCarStats()
    {
        foreach (var type in Types)
        {
            UpdateCarStats(type);
            UpdateManagementBar(type);
        }
    }

    private void SetStats(BaseCar car)
    {
        // The -1 asks for the type's saved grade, not for the grade that the car itself holds.
        car.SetSpeed(GetSpeed(car.CarType, -1));
        car.SetTrunkCapacity(GetTrunkCapacity(car.CarType, -1));
    }

    private string TimersOf(CarType carType)
    {
        var timers = _gameData.Default.MachineTimersData;
        return carType switch
        {
            CarType.Pickup => timers.PickupTimers,
            CarType.Truck => timers.TruckTimers,
            CarType.Jeep => timers.JeepTimers,
            _ => timers.WaterTimers,
        };
    }

    /// <summary>
    /// Multiplies the income, so 1 leaves it unchanged where a type has no manager.
    /// </summary>
    private double ManagerFactor(CarType carType) => _managers.GetManagerByType(carType)?.GetIncomeMode ?? 1;

    /// <summary>
    /// The garage gives a share on top: a bonus of 0.25 becomes a factor of 1.25.
    /// </summary>
    private float GarageFactor(CarType carType) => 1 + _garage.GetIncomeBonus(carType);

    /// <summary>
    /// Called after the car is in the lists, so the count includes it. Numbers are written in the
    /// invariant culture, so reports look the same in each language.
    /// </summary>
    private void ReportNewCar(CarType carType) =>
        _analytics.OnMachineAction(
            "get",
            GetDriverLevel(carType).ToString(System.Globalization.CultureInfo.InvariantCulture),
            carType.ToString(),
            GetPurchasedCarsCount(carType).ToString(System.Globalization.CultureInfo.InvariantCulture)
        );

    private void MarkZones()
    {
        foreach (var car in _cars)
        {
            // A car outside all zones is set back to None. Where zones overlap, the first in the
            // array wins. As this runs once a second, a car may keep its former zone for that
            // long.
            var type = ZoneType.None;
            foreach (var zone in _zones)
            {
                if (!zone.IsInside(car.Position))
                    continue;
                type = zone.ZoneType;
                break;
            }
            car.SetZoneType(type);
        }
    }
}
