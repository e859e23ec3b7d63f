/*
 * Builds the stations, drives their work, prices their goods and saves them. The other controllers
 * and the game data must be there before InitFactory, and the database before LoadData, which
 * restores the stations that InitFactory has listed. From then on Tick lets each station begin its
 * next unit; a station asks back for its growth time, and hands over units that find the in pallet
 * full. Income and prices come from the data row that Row finds by ID. Save writes the whole list
 * at once, so a change to one station stores them all.
 */
namespace Game;

/// <summary>
/// Stations, which make one kind of goods out of another: what they earn, how fast they are, and which of them a jeep
/// serves.
/// </summary>
public sealed class StationController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        ITick,
        ISavable,
        IFullReset,
        IPathZoneHolder,
        IOnPrestigeChange,
        ITutorialBlockSave,
        IStationController
{
    /// <summary>
    /// Filled by InitFactory. Its order decides ties in GetWorkingStation, where the earlier
    /// station wins.
    /// </summary>
    private readonly List<Station> _stations = [];
    private IResourceController _resources = null!;
    private IFactoryController _factories = null!;
    private IGarageController _garage = null!;
    private IWorkController _work = null!;
    private IBundleController _bundle = null!;
    private ISpeedMod _speedMod = null!;
    private StationDataContainer? _gameData;
    private DbValue<BaseSnapshots<StationSnapshot, string>?> _stationSnapshots = null!;

    public Type ContainerType => typeof(StationDataContainer);
    public int PurchasedStationCount => _stations.Count(station => station.IsPurchased);

    /// <summary>Some station has nothing to work on.</summary>
    public bool HasEmptyPallets => _stations.Exists(station => station is { IsPurchased: true, IsInPlacesEmpty: true });

    public void GetControllers(IGetController getHolder)
    {
        _resources = getHolder.Require<IResourceController>();
        _factories = getHolder.Require<IFactoryController>();
        _garage = getHolder.Require<IGarageController>();
        _work = getHolder.Require<IWorkController>();
        _bundle = getHolder.Require<IBundleController>();
        _speedMod = getHolder.Require<ISpeedMod>();
    }

    public void AcquireDatabase(IDataBase db) => _stationSnapshots = new(db, "StationSnapshots");

    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = container as StationDataContainer;

    public void Tick() => CheckWork();

    /// <summary>
    /// While the tutorial blocks saving, a call is dropped and not made up for: the change stays in
    /// memory until a later Save writes it.
    /// </summary>
    public void Save()
    {
        if (!IsSavingBlockedByTutorial)
            _stationSnapshots.Save(new() { Snapshots = [.. _stations.Select(Snapshot)] });
    }

    /// <summary>
    /// Touches the saved value and not the running stations, so a later Save writes their present
    /// state again.
    /// </summary>
    public void Reset() => _stationSnapshots.Reset();

    public void FullReset() => Reset();

    public void OnPrestigeChange() => Reset();

    public void InitFactory()
    {
        var views = ViewHolder.GetAllViews<StationView>();
        foreach (var row in _gameData!.StationData.Values)
        {
            ResourceData taken = _resources.GetDataById(row.ResInId)!,
                made = _resources.GetDataById(row.ResOutId)!;
            // A row that turns grade 1 into grade 2 needs a view of the made type with an InGrade
            // of 1. Without one the row is passed over, and lookups won't find a station for its
            // product.
            if (
                Array.Find(views, view => view.ResourceType == made.ResourceType && view.InGrade == taken.Grade)
                is not { } view
            )
                continue;
            // Comes before the constructor, which takes both pallet views from it.
            view.InitView();
            var station = new Station(row, view, taken, made, this);
            if (_bundle.GetTextMoneyEffectPrefab(small: false) is { } money)
                station.SetTexMoneyEffectPrefab(money);
            // Units that arrive at a full in pallet are sold through this callback.
            station.SetUtilizeCallback(UtilizeResource);
            // No saved spots are at hand yet; LoadData calls this again with them.
            station.InCarSpots?.InitCarSpots(Save, null);
            station.OutCarSpots?.InitCarSpots(Save, null);
            _stations.Add(station);
            _factories.RegisterFactory(station);
            // Each handler holds its own view and station. The new speed is set before the running
            // part is played again with the new duration.
            _speedMod.SetOnSpeedModChange(() =>
            {
                view.CurrentGPAnimations?.SetAnimationSpeed(_speedMod.SpeedModifier);
                UpdateAnimationProgress(station);
            });
        }
    }

    public void LoadData()
    {
        foreach (var station in _stations)
        {
            // Matched by ID and not by position, so the rows may change their order between saves.
            // A station without a snapshot keeps the state it was built with.
            var snapshot = _stationSnapshots.Value?.Snapshots is { } saved
                ? Array.Find(saved, one => one.ID == station.ID)
                : null;
            station.InCarSpots?.InitCarSpots(Save, snapshot?.InSpotsSnapshots);
            station.OutCarSpots?.InitCarSpots(Save, snapshot?.OutSpotsSnapshots);
            if (snapshot is not null)
                Restore(station, snapshot);
        }
    }

    /// <summary>Seconds for one unit.</summary>
    public float GetGrowthTime(BaseFactory factory) => TimeAt(Row(factory), factory.CurrentGrowthLevel);

    /// <summary>
    /// Only for goods that some station makes, since there is no time to give for others.
    /// </summary>
    public float GetGrowthTime(ResourceData resourceData) => GetGrowthTime(GetFactory(resourceData)!);

    public float GetGrowthTimeNext(BaseFactory factory) => TimeAt(Row(factory), factory.CurrentGrowthLevel + 1);

    /// <summary>The income of a minute. The actual one also counts how fast it works.</summary>
    public double GetIncome(BaseFactory factory, bool actual) =>
        GetIncome(factory, factory.CurrentLevel, factory.CurrentMacroModTotal, actual);

    /// <summary>
    /// Level and macro factor are handed in, so that a unit can be priced at a level other than the
    /// current one. The pace always is the current one: a row income of 100 and a macro factor of
    /// 1.5 give 150, and a BaseGrow of 30 against 20 seconds now makes the actual income 225,
    /// before bonuses.
    /// </summary>
    public double GetIncome(BaseFactory factory, int level, float macroModTotal, bool actual)
    {
        IFactoryData row = Row(factory);
        double income = row.Income(level) * macroModTotal;
        if (actual)
            income *= Row(factory).BaseGrow / GetGrowthTime(factory);
        return income * factory.IncomeBonuses(_garage);
    }

    public double GetIncome(ResourceData resourceData, bool actual) => GetIncome(GetFactory(resourceData)!, actual);

    public double GetTotalIncome()
    {
        double sum = 0;
        foreach (var station in _stations)
        {
            if (station.IsPurchased)
                sum += GetIncome(station, true);
        }
        return sum;
    }

    /// <summary>
    /// Takes the income of a minute down to one unit at base pace: 120 with a BaseGrow of 30 gives
    /// 60. The present speed is left out.
    /// </summary>
    public double GetIncomeAtLevel(BaseFactory station, int level, int optimizationLevel) =>
        GetIncome(station, level, station.CurrentMacroModTotal, actual: false) * (Row(station).BaseGrow / 60f);

    /// <summary>
    /// The division drops the remainder: 25 seconds give 2 units, not 2.4. Slower than a minute
    /// still gives 1, and so does a time that rounds to 0.
    /// </summary>
    public int GetMinuteGrowth(ResourceData resourceData) =>
        (int)MathF.Round(GetGrowthTime(resourceData)) is var seconds and > 0 ? Math.Max(1, 60 / seconds) : 1;

    public double GetResourcePrice(ResourceData resourceData)
    {
        if (GetFactory(resourceData) is not { } station)
            return 0;
        // An income of 120, a BaseGrow of 30 and a present time of 15 seconds give 120 * 0.5 * 2 =
        // 120. The last factor raises the price with the station's speed.
        float seconds = Row(station).BaseGrow;
        return GetIncome(station, false) * (seconds / 60) * (seconds / GetGrowthTime(station));
    }

    /// <summary>The unit's price at the level at which it was made.</summary>
    public double GetResourcePrice(Resource resource)
    {
        // Compares type and grade, because a unit carries these and not the ResourceData that
        // GetFactory looks for.
        var station = _stations.Find(station =>
            station.Resource.ResourceType == resource.ResourceType && station.Resource.Grade == resource.Grade
        );
        return station is null
            ? 0
            : GetIncomeAtLevel(station, resource.ProducedAtLevel, resource.ProducedAtOptimizationLevel)
                * _gameData!.GetResourceMarkup(resource.ResourceType, resource.Grade);
    }

    /// <summary>
    /// Looks at what stations make; one that merely takes this good isn't found.
    /// </summary>
    public BaseFactory? GetFactory(ResourceData outResourceData) =>
        _stations.Find(station => station.Resource == outResourceData);

    /// <summary>Each station, where goods are fetched, and then its other side, where they are brought.</summary>
    public IPathZone[] GetAllPathZones() =>
        [.. _stations.SelectMany(station => station.UnloadZone is { } other ? new[] { station, other } : [station])];

    public bool IsSavingBlockedByTutorial { private get; set; }

    public Station? GetStation(string stationId) => _stations.Find(station => station.ID == stationId);

    /// <summary>The one it already serves, else the least crowded, and of those the one with the least to do.</summary>
    public Station? GetWorkingStation(string? carId)
    {
        // A jeep without an id can't own a station and goes straight to the search. A jeep that
        // has one keeps it, however crowded it is.
        if (!string.IsNullOrEmpty(carId) && _stations.Find(station => station.IsServedBy(carId)) is { } own)
            return own;
        Station? best = null;
        var least = (Cars: int.MaxValue, Load: int.MaxValue);
        foreach (var station in _stations)
        {
            if (!station.IsPurchased)
                continue;
            // Jeeps are compared first and the load just on a tie: (1, 5) beats (2, 0), and (1, 2)
            // beats (1, 3). The unit being worked on has left the in pallet, so it is added here
            // and not counted twice. With no purchased station the result is null.
            var now = (station.ReserveCount, station.InResourceCount + (station.TransformStartTime is null ? 0 : 1));
            if (now.CompareTo(least) < 0)
            {
                best = station;
                least = now;
            }
        }
        return best;
    }

    public void SetPurchased(Station station)
    {
        // Comes before the work is reset, so that GetAvailableInResources and
        // GetHighestGradeOfType already count this station.
        station.IsUnlocked = station.IsPurchased = true;
        _work.ResetWork();
        _work.SaveWork(); // order storage, orders and trucks change over to its product in this frame
        Save();
    }

    public void SetUnlocked(Station station)
    {
        station.IsUnlocked = true;
        Save();
    }

    /// <summary>
    /// A good appears once for each purchased station that takes it, so the list can hold
    /// duplicates.
    /// </summary>
    public ResourceData[] GetAvailableInResources() =>
        [.. _stations.Where(station => station.IsPurchased).Select(station => station.InResourceData)];

    /// <summary>
    /// Null when no purchased station makes this type.
    /// </summary>
    public ResourceData? GetHighestGradeOfType(ResourceType resourceType) =>
        _stations
            .Where(station => station.IsPurchased && station.Resource.ResourceType == resourceType)
            .MaxBy(station => station.Resource.Grade)
            ?.Resource;

    public void UtilizeResource(Resource resource, Station station)
    {
        _factories.UtilizeResource(resource, out double reward);
        // The station shows the money over its in pallet if the good is the one it takes, and over
        // its out pallet otherwise.
        station.EnableTextMoneyEffect(_resources.GetResourceData(resource), reward);
    }

    /// <summary>Production has become faster or slower: the running part goes on at the new pace.</summary>
    public void UpdateAnimationProgress(Station station)
    {
        // Nothing to adjust while the station is idle, once the end time has passed, or when the
        // view has no animations.
        if (
            station.TransformStartTime is null
            || station.TransformEndTime is not { } end
            || GameTime.TicksUntil(end) <= 0
            || station.View.CurrentGPAnimations is not { } animations
        )
            return;
        // Keeps the fraction done and changes the duration: a part that is half played goes on
        // from 0.5, timed for 30 seconds of work instead of 40, for example.
        animations.PlayWorkAnimation(
            animations.GetWorkAninmationProgress(out _),
            GetGrowthTime(station),
            station.OnTransformAnimEnded,
            station.TransformProcessIndex
        );
    }

    /// <summary>
    /// Calls stations that aren't purchased too; Station.Tick itself turns them away.
    /// </summary>
    private void CheckWork()
    {
        foreach (var station in _stations)
            station.Tick();
    }

    /// <summary>
    /// A unit on its way into the station still lies on the in pallet and no end time is set, so it
    /// is saved as unused and begun afresh after loading. Progress is 0 while idle, and a negative
    /// one is raised to 0.
    /// </summary>
    private static StationSnapshot Snapshot(Station station) =>
        new()
        {
            ID = station.ID,
            WorkingCarsIds = station.WorkingCarsIds,
            InResourceCount = station.InResourceCount,
            OutResourceCount = station.OutResourceCount,
            InResources = [.. station.InPallet.PeekResources().Select(unit => unit.GetSnapshot())],
            OutResources = [.. station.OutPallet.PeekResources().Select(unit => unit.GetSnapshot())],
            TransformProcessIndex = station.TransformProcessIndex,
            InResourceReservedIds = station.InResourceReservedIds,
            OutResourceReservedIds = station.OutResourceReservedIds,
            SavedWorkProgress = station.TransformEndTime is null
                ? 0
                : Math.Max(0, station.View.CurrentGPAnimations?.GetWorkAninmationProgress(out _) ?? 0),
            InSpotsSnapshots = station.InCarSpots?.GetSnapshots(),
            OutSpotsSnapshots = station.OutCarSpots?.GetSnapshots(),
            TransformStartTime = station.TransformStartTime,
            TransformEndTime = station.TransformEndTime,
        };

    /// <summary>
    /// Goods come back before the work does. RestartWorkFromSave plays the part that
    /// TransformProcessIndex names, so the index has to be set before that call.
    /// </summary>
    private static void Restore(Station station, StationSnapshot snapshot)
    {
        station.SetWorkingCarsIds(snapshot.WorkingCarsIds);
        // Adds to the reservations instead of replacing them, so the station must not have any
        // yet.
        station.SetReservedIds(snapshot.InResourceReservedIds, snapshot.OutResourceReservedIds);
        // Silent and without a sale: a unit that finds no place is left out and earns nothing.
        // Units of another good than the station now takes are skipped.
        foreach (var unit in snapshot.InResources ?? [])
        {
            if (unit.IsOf(station.InResourceData))
                station.PlaceIn(new(unit), null, withAudio: false, utilizeOnFullStock: false);
        }
        // PlaceOut raises the count by one for each unit, so the number of finished units is
        // rebuilt here and not read from the snapshot.
        foreach (var unit in snapshot.OutResources ?? [])
        {
            if (unit.IsOf(station.OutResourceData))
                station.PlaceOut(new(unit));
        }
        station.TransformStartTime = snapshot.TransformStartTime;
        station.TransformEndTime = snapshot.TransformEndTime;
        station.TransformProcessIndex = Math.Max(0, snapshot.TransformProcessIndex);
        // The saved end time just tells that work was running; the restart replaces both times,
        // counting from now. A progress such as 1.2, or one that is not a number, fails the range
        // check and becomes 0.
        if (snapshot.TransformEndTime is not null)
            station.RestartWorkFromSave(snapshot.SavedWorkProgress is >= 0 and <= 1 ? snapshot.SavedWorkProgress : 0);
    }

    /// <summary>
    /// Level 1 has the full BaseGrow, and each further level takes ModGrow off: 20 - 2 * (3 - 1) =
    /// 16 seconds at level 3.
    /// </summary>
    private static float TimeAt(StationData row, int growth) => row.BaseGrow - row.ModGrow * (growth - 1);

    private StationData Row(BaseFactory station) => _gameData!.StationData[station.ID];
}
