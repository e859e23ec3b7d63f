/*
 * Builds a station for each data row that has a matching view, and works out income, speed and
 * prices from those rows. GetControllers and AcquireGameData must run before InitFactory, which
 * fills the list that the other methods search. Figures start at Row, which finds a station's data
 * by its ID, and pass through TimeAt, IncomeAt and Bonuses. Tick, Save and LoadData do nothing
 * here.
 */
namespace Game;

/// <summary>Stations, which make one kind of goods out of another.</summary>
public sealed class StationController : IGetControllers, IGameDataConsumer, IDatabaseUser, ITick, ISavable, IFullReset, IPathZoneHolder, IOnPrestigeChange, ITutorialBlockSave,
    IStationController
{
    private readonly List<Station> _stations = [];
    private IResourceController? _resources;
    private IFactoryController? _factories;
    private IGarageController? _garage;
    private IWorkController? _work;
    private StationDataContainer? _gameData;

    public Type ContainerType => typeof(StationDataContainer);
    public int PurchasedStationCount => _stations.Count(station => station.IsPurchased);
    public bool HasEmptyPallets => false;

    public void GetControllers(IGetController getHolder)
    {
        _resources = getHolder.GetController<IResourceController>();
        _factories = getHolder.GetController<IFactoryController>();
        _garage = getHolder.GetController<IGarageController>();
        _work = getHolder.GetController<IWorkController>();
    }

    public void AcquireDatabase(IDataBase db) { }
    /// <summary>
    /// A container of another type leaves null here, and InitFactory can't run without the data.
    /// </summary>
    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = container as StationDataContainer;
    public void Tick() { }
    public void FullReset() { }

    public void Save() { }
    public void Reset() { }

    public void InitFactory()
    {
        var views = ViewHolder.GetAllViews<StationView>();
        foreach (var row in _gameData!.StationData.Values)
        {
            ResourceData taken = _resources!.GetDataById(row.ResInId)!, made = _resources.GetDataById(row.ResOutId)!;
            // The view must show the made type and take the grade of the input. A row without such
            // a view gets no station and is not registered.
            if (Array.Find(views, view => view.ResourceType == made.ResourceType && view.InGrade == taken.Grade) is not { } view) continue;
            view.InitView();
            var station = new Station(row, view, taken, made);
            _stations.Add(station);
            _factories!.RegisterFactory(station);
        }
    }

    public void LoadData() { }

    /// <summary>Seconds for one unit.</summary>
    public float GetGrowthTime(BaseFactory factory) => TimeAt(Row(factory), factory.CurrentGrowthLevel);
    public float GetGrowthTime(ResourceData resourceData) => GetGrowthTime(GetFactory(resourceData)!);
    public float GetGrowthTimeNext(BaseFactory factory) => TimeAt(Row(factory), factory.CurrentGrowthLevel + 1);

    /// <summary>A minute. The actual one also counts how fast it works.</summary>
    public double GetIncome(BaseFactory factory, bool actual)
    {
        var row = Row(factory);
        double income = IncomeAt(row, factory, factory.CurrentLevel);
        // With a BaseGrow of 30 and a present time of 15 seconds the factor is 2: twice the pace,
        // twice the income.
        if (actual) income *= row.BaseGrow / GetGrowthTime(factory);
        return income * Bonuses(factory);
    }

    public double GetIncome(ResourceData resourceData, bool actual) => GetIncome(GetFactory(resourceData)!, actual);

    public double GetTotalIncome()
    {
        double sum = 0;
        foreach (var station in _stations) if (station.IsPurchased) sum += GetIncome(station, true);
        return sum;
    }

    /// <summary>
    /// Turns the income of a minute into that of one unit at base pace: 120 a minute with a
    /// BaseGrow of 30 gives 120 * 0.5 = 60.
    /// </summary>
    public double GetIncomeAtLevel(BaseFactory station, int level) => IncomeAt(Row(station), station, level) * (Row(station).BaseGrow / 60f) * Bonuses(station);

    /// <summary>
    /// Whole units a minute, at least 1: 25 seconds give 2, and 90 seconds would give 0 and are
    /// raised to 1. A time that rounds to 0 also gives 1, which avoids dividing by it.
    /// </summary>
    public int GetMinuteGrowth(ResourceData resourceData) => (int)MathF.Round(GetGrowthTime(resourceData)) is var seconds and > 0 ? Math.Max(1, 60 / seconds) : 1;

    public double GetResourcePrice(ResourceData resourceData)
    {
        // A good that no station makes is worth 0 here.
        if (GetFactory(resourceData) is not { } station) return 0;
        float seconds = Row(station).BaseGrow;
        return GetIncome(station, false) * (seconds / 60) * (seconds / GetGrowthTime(station));
    }

    /// <summary>At the level at which the unit was made.</summary>
    public double GetResourcePrice(Resource resource)
    {
        var station = _stations.Find(station => station.Resource.ResourceType == resource.ResourceType && station.Resource.Grade == resource.Grade);
        return station is null ? 0 : GetIncomeAtLevel(station, resource.ProducedAtLevel) * _gameData!.GetResourceMarkup(resource.ResourceType, resource.Grade);
    }

    public BaseFactory? GetFactory(ResourceData outResourceData) => _stations.Find(station => station.Resource == outResourceData);
    public IPathZone[] GetAllPathZones() => [];
    public void OnPrestigeChange() { }
    public bool IsSavingBlockedByTutorial { private get; set; }
    public Station? GetStation(string stationId) => _stations.Find(station => station.ID == stationId);
    public Station? GetWorkingStation(string carId) => null;

    public void SetPurchased(Station station)
    {
        // Set before ResetWork, so that whatever it asks about purchased stations already includes
        // this one.
        station.IsUnlocked = station.IsPurchased = true;
        _work?.ResetWork();
        Save();
    }

    public void SetUnlocked(Station station)
    {
        station.IsUnlocked = true;
        Save();
    }

    /// <summary>
    /// Two purchased stations that take the same good list it twice.
    /// </summary>
    public ResourceData[] GetAvailableInResources() => [.. _stations.Where(station => station.IsPurchased).Select(station => station.InResourceData)];
    public ResourceData? GetHighestGradeOfType(ResourceType resourceType) => _stations.Where(station => station.IsPurchased && station.Resource.ResourceType == resourceType).MaxBy(station => station.Resource.Grade)?.Resource;

    /// <summary>
    /// Growth levels count from 1, where the time is BaseGrow. With a BaseGrow of 20 and a ModGrow
    /// of 2, level 3 takes 20 - 2 * 2 = 16 seconds.
    /// </summary>
    private static float TimeAt(StationData row, int growth) => row.BaseGrow - row.ModGrow * (growth - 1);
    /// <summary>
    /// Here the level counts in full: 10 + 2 * 5 = 20 at level 5, and a macro factor of 1.5 makes
    /// it 30.
    /// </summary>
    private static double IncomeAt(StationData row, BaseFactory station, int level) => (row.BaseIncome + row.ModIncome * level) * station.CurrentMacroModTotal;
    /// <summary>
    /// Without a manager the factor is 1. The garage's bonus is a share on top: a modifier of 2 and
    /// a bonus of 0.25 give 2 * 1.25 = 2.5.
    /// </summary>
    private double Bonuses(BaseFactory station) => (station.Manager?.LevelModifier ?? 1) * (1 + (_garage?.GetIncomeBonus(station.Resource) ?? 0));
    private StationData Row(BaseFactory station) => _gameData!.StationData[station.ID];
}
