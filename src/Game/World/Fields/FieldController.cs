/*
 * Builds the fields of a town from game data and views, and ties them to saves, income and the
 * work of cars. The controllers, the database and the game data have to be there before
 * InitFactory, and LoadData comes after it, since it only restores state onto fields that exist.
 * Tick then drives growth with the garage bonus taken in, and changes on a field reach the work
 * controller through the callbacks set in InitFactory. Cars get a field through Choose, while
 * prices and totals all go through GetIncome. Save writes a snapshot of every field at once.
 */
using Engine;

namespace Game;

/// <summary>Fields: what they earn, what grows on them, and who may harvest or water which.</summary>
public sealed class FieldController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        ITick,
        ISavable,
        IFullReset,
        IPathZoneHolder,
        IOnPrestigeChange,
        ITutorialBlockSave,
        IFieldController
{
    private const int WaterCars = 4;
    private readonly List<Field> _fields = [];
    private IWorkController _work = null!;
    private IBundleController _bundle = null!;
    private DbValue<BaseSnapshots<FieldSnapshot, string>?> _fieldSnapshots = null!;
    private IResourceController _resources = null!;
    private IFactoryController _factories = null!;
    private IGarageController _garage = null!;
    private FieldDataContainer? _gameData;

    /// <summary>One point of any field.</summary>
    public event Action? OnFieldWatered;
    public event Action? OnHarvested;
    public Type ContainerType => typeof(FieldDataContainer);

    public void GetControllers(IGetController getHolder)
    {
        _resources = getHolder.Require<IResourceController>();
        _factories = getHolder.Require<IFactoryController>();
        _garage = getHolder.Require<IGarageController>();
        _work = getHolder.Require<IWorkController>();
        _bundle = getHolder.Require<IBundleController>();
    }

    public void AcquireDatabase(IDataBase db) => _fieldSnapshots = new(db, "FieldSnapshots");

    /// <summary>
    /// A container of another type leaves null here. Each look-up of a row relies on this being
    /// set.
    /// </summary>
    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = container as FieldDataContainer;

    public void Tick()
    {
        foreach (var field in _fields)
        {
            // The growth time is worked out anew each frame, so a changed garage bonus acts at
            // once, also on points that are already growing.
            if (field.IsPurchased && Row(field.ID) is { } row)
                field.GrowResources(GetGrowthTime(field), row.BaseGrow);
        }
    }

    public void FullReset() => Reset();

    /// <summary>
    /// Touches the stored snapshots only; the fields in memory keep their state.
    /// </summary>
    public void Reset() => _fieldSnapshots.Reset();

    public void Save()
    {
        // A blocked save is dropped and not made up for later. Nothing is lost for good, as the
        // next one writes the whole state again.
        if (!IsSavingBlockedByTutorial)
            _fieldSnapshots.Save(new() { Snapshots = [.. _fields.Select(Snapshot)] });
    }

    public void InitFactory()
    {
        var views = ViewHolder.GetAllViews<FieldView>();
        foreach (var row in _gameData!.FieldData.Values)
        {
            var resource = _resources.GetDataById(row.ResId)!;
            // Views are matched by resource type, so one row can give several fields, or none in a
            // town that lacks the crop.
            var own = views.Where(view => view.ResourceType == resource.ResourceType).ToArray();
            if (own.Length == 0)
                Log.Notice($"No field for resource of type: ResType{resource.ResType}"); // some towns don't grow everything
            foreach (var view in own)
            {
                view.InitView();
                _fields.Add(
                    new Field(
                        row,
                        view,
                        resource,
                        view.Toolshed.ToolsCount,
                        WaterCars,
                        () => OnFieldWatered.Tell(),
                        () => OnHarvested.Tell()
                    )
                );
            }
        }
        foreach (var field in _fields)
        {
            var row = Row(field.ID)!;
            field.Init(row.BaseGrow, row.HarvestTimer, row.HarvestUp);
            field.Toolshed.Init(_bundle.GetAttachmentView(field.Toolshed.ToolType));
            // Null stands for no saved spots. The spots thus work without a save, and Restore sets
            // them up again if there is one.
            field.Toolshed.Spots.InitCarSpots(Save, null);
            field.SetOnResourcePackReadyCallback(() =>
            {
                int ready = field.GetReadyForHarvestingPacksCount();
                // Work is reset for the first ripe pack and for the last one, not for those
                // between: with 6 packs at 1 and at 6. Held packs are not counted, so while one is
                // held the second case does not occur.
                if (ready == 1 || ready == field.PackCount)
                    _work.ResetWork();
            });
            field.SetResetWorkAction(() => _work.ResetWork());
            _factories.RegisterFactory(field);
        }
    }

    public void LoadData()
    {
        if (_fieldSnapshots.Value is not { } saved)
            return;
        foreach (var field in _fields)
        {
            // Matched by id: a field without a snapshot stays as InitFactory left it, and a
            // snapshot without a field is ignored.
            if (Array.Find(saved.Snapshots, one => one.ID == field.ID) is { } snapshot)
                Restore(field, snapshot);
        }
    }

    /// <summary>Seconds until a watered pack is ripe.</summary>
    public float GetGrowthTime(BaseFactory factory) => Row(factory.ID)!.BaseGrow - _garage.GetGrowthBonus(factory.ID);

    public float GetGrowthTime(ResourceData resourceData) => GetGrowthTime(FieldOf(resourceData)!);

    public float GetGrowthTimeNext(BaseFactory factory) => 0;

    /// <summary>The income of a minute. The actual one also counts how fast the harvest is.</summary>
    public double GetIncome(BaseFactory factory, bool actual) =>
        GetIncome(factory, factory.CurrentLevel, factory.CurrentMacroModTotal, actual);

    public double GetIncome(BaseFactory factory, int level, float macroModTotal, bool actual)
    {
        IFactoryData row = Row(factory.ID)!;
        double income = row.Income(level) * macroModTotal;
        if (actual && factory is Field field)
            income *= field.HarvestTimer / field.HarvestTime;
        return income * factory.IncomeBonuses(_garage);
    }

    public double GetIncome(ResourceData resourceData, bool actual) => GetIncome(FieldOf(resourceData)!, actual);

    public double GetTotalIncome()
    {
        double sum = 0;
        foreach (var field in _fields)
        {
            if (field.IsPurchased)
                sum += GetIncome(field, true);
        }
        return sum;
    }

    /// <summary>
    /// Whole ripenings in a minute, but at least 1: 25 seconds give 60 / 25 = 2, and 90 seconds
    /// give 0, raised to 1. A time that rounds to 0 is caught first, since it would divide by zero.
    /// </summary>
    public int GetMinuteGrowth(ResourceData resourceData) =>
        (int)MathF.Round(GetGrowthTime(resourceData)) is var seconds and not 0 ? Math.Max(1, 60 / seconds) : 1;

    public double GetResourcePrice(ResourceData resourceData) =>
        FieldOf(resourceData) is { } field ? GetIncome(field, false) * Row(field.ID)!.PriceMod : 0;

    /// <summary>The unit's price at the level at which it was grown.</summary>
    public double GetResourcePrice(Resource resource) =>
        Row(resource.ProducedBy) is { } row && GetField(resource.ProducedBy) is { } field
            ? GetIncome(field, resource.ProducedAtLevel, field.CurrentMacroModTotal, actual: false)
                * row.PriceMod
                * _gameData!.GetResourceMarkup(resource.ResourceType, resource.Grade)
            : 0;

    public BaseFactory? GetFactory(ResourceData outResourceData) =>
        _fields.Find(field => field.Resource == outResourceData);

    public IPathZone[] GetAllPathZones() => [.. _fields];

    public void OnPrestigeChange() => Reset();

    public bool IsSavingBlockedByTutorial { private get; set; }

    public Field? GetField(string fieldId) => _fields.Find(field => field.ID == fieldId);

    /// <summary>
    /// The car's own one, else the least crowded with something ripe, and of those the one with the most.
    /// </summary>
    public Field? GetFieldForHarvesting(BaseCar? car) => Choose(car, forHarvest: true);

    public Field? GetFieldForWatering(BaseCar? car) => Choose(car, forHarvest: false);

    public void SetPurchased(Field field)
    {
        // Set before GrowAll, because its callback may reset the work, and Choose passes over
        // fields that aren't purchased. Saving comes last so that the ripe crop is in the
        // snapshot.
        field.IsUnlocked = field.IsPurchased = true;
        field.GrowAll();
        Save();
    }

    public void SetUnlocked(Field field)
    {
        field.IsUnlocked = true;
        Save();
    }

    /// <summary>Hands a restored car the tools that it wore. They wait at their places, marked as taken.</summary>
    public void EquipFromSave(BaseCar car, string[]? attachmentsIds)
    {
        foreach (string id in attachmentsIds ?? [])
        {
            if (!Enum.TryParse<ToolType>(id, out var type))
                continue;
            var place = _fields
                .Where(field => field.IsPurchased && field.Toolshed.ToolType == type)
                .SelectMany(field => field.Toolshed.ToolPlaces)
                .FirstOrDefault(place => place is { IsToolTaken: true, Tool: not null });
            if (place is null)
                continue;
            car.SetTool(place.Tool!);
            // Emptied so that the next car with the same kind of tool gets another place. The mark
            // stays, as the tool is still in use.
            place.SetTool(null);
        }
    }

    public void FillAllFields()
    {
        foreach (var field in _fields)
            field.GrowAllWatering();
        // Stays on until it is switched off: what is watered later is ripe at the next tick.
        EnableFastGrow(true);
        Save();
    }

    public bool CanBoostWateringFields(float condition) =>
        _fields.Exists(field => field.IsPurchased && field.IsNeedBoostWatering(condition));

    public void EnableFastGrow(bool value) => _fields.ForEach(field => field.IsFastGrowActive = value);

    public bool IsFieldPurchased(ResourceType resourceType) =>
        _fields.Find(field => field.Resource.ResourceType == resourceType) is { IsPurchased: true };

    /// <summary>
    /// Null for an unknown id. Callers that add an exclamation mark count on a field built from a
    /// row of this very table.
    /// </summary>
    private FieldData? Row(string fieldId) =>
        _gameData!.FieldData.ContainsKey(fieldId) ? _gameData.FieldData[fieldId] : null;

    /// <summary>
    /// Compares the resource's number and not the object, and takes the first field if several grow
    /// the same.
    /// </summary>
    private Field? FieldOf(ResourceData resourceData) =>
        _fields.Find(field => field.Resource.ResType == resourceData.ResType);

    private Field? Choose(BaseCar? car, bool forHarvest)
    {
        // A reservation goes before everything else, even if the field has nothing to do at the
        // moment, so a car stays with its field until it leaves it.
        if (car is not null && _fields.Find(field => field.IsReserved(car, forHarvest)) is { } own)
            return own;
        Field? best = null;
        int fewest = int.MaxValue;
        int most = 0;
        foreach (var field in _fields)
        {
            var (cars, room, packs) = forHarvest
                ? (field.HarvestReserveCount, field.MaxHarvestReserveCount, field.GetReadyForHarvestingPacksCount())
                : (field.WaterReserveCount, field.MaxWaterReserveCount, field.GetPacksToWaterCount());
            // Fewer cars win, and packs only break a tie. With A at 1 car and 5 packs, B at 0 and
            // 2, and C at 0 and 3, A is taken first, B replaces it, and C replaces B. A full field
            // or one without ready packs is out from the start.
            if (!field.IsPurchased || packs == 0 || cars >= room || cars > fewest || cars == fewest && packs <= most)
                continue;
            best = field;
            fewest = cars;
            most = packs;
        }
        return best;
    }

    /// <summary>
    /// Packs and taken tools are stored by their index, so changing the order of either array in a
    /// view would hand saved state to the wrong one.
    /// </summary>
    private static FieldSnapshot Snapshot(Field field) =>
        new()
        {
            ID = field.ID,
            ToolShedSnapshot = new()
            {
                CarSpotsSnapshots = new() { Snapshots = field.Toolshed.Spots.GetSnapshots() },
                TakenToolsIds =
                [
                    .. field
                        .Toolshed.ToolPlaces.Index()
                        .Where(place => place.Item.IsToolTaken)
                        .Select(place => place.Index),
                ],
            },
            HarvestPackSnapshots =
            [
                .. field.HarvestPacks.Select(
                    (pack, i) =>
                        new HarvestPackSnapshot
                        {
                            ID = i,
                            CarId = pack.CarId,
                            WateringQueueId = field.GetWateringQueueId(pack),
                            ResourceSnapshots = pack.GetSnapshots(),
                        }
                ),
            ],
            HarvestingCarsIds = field.HarvestingCarsIds,
            WateringCarsIds = field.WateringCarsIds,
        };

    private void Restore(Field field, FieldSnapshot snapshot)
    {
        if (snapshot.ToolShedSnapshot is { } shed)
        {
            field.Toolshed.Spots.InitCarSpots(Save, shed.CarSpotsSnapshots?.Snapshots);
            foreach (int place in shed.TakenToolsIds ?? [])
            {
                // The cast turns a negative index into a huge number, so one comparison covers
                // both ends: -1 becomes 4294967295.
                if ((uint)place < (uint)field.Toolshed.ToolPlaces.Length)
                    field.Toolshed.ToolPlaces[place].IsToolTaken = true;
            }
        }
        field.SetHarvestingCarsIds(snapshot.HarvestingCarsIds);
        field.SetWateringCarsIds(snapshot.WateringCarsIds);
        // Packs are saved in array order, so the saved queue index has to bring back the order of
        // waiting: pack 0 with index 2 comes after pack 3 with index 0. If two packs claim the
        // same index, the first keeps it and the other is left out.
        var queue = new SortedList<int, HarvestPackView>();
        foreach (var saved in snapshot.HarvestPackSnapshots ?? [])
        {
            if ((uint)saved.ID >= (uint)field.PackCount)
                continue; // the field had more packs then
            var pack = field.HarvestPacks[saved.ID];
            if (saved.WateringQueueId >= 0)
                queue.TryAdd(saved.WateringQueueId, pack);
            if (!string.IsNullOrEmpty(saved.CarId))
                field.OccupyHarvestPack(saved.ID, saved.CarId);
            foreach (var state in saved.ResourceSnapshots ?? [])
            {
                if (pack.GetResourceHarvestPointView(state.ID) is not { } point)
                    continue;
                // Watering comes before the saved time and progress, so those have the last word
                // on the point's state.
                if (state.IsReadyToGrow)
                    point.WaterResource();
                // One check for two values: if either is NaN or infinite, so is the sum. The point
                // then stays watered where the save says so, but takes over neither number.
                if (!float.IsFinite(state.GrowProgress + state.CurrentGrowTime))
                    continue;
                point.CurrentGrowTime = state.CurrentGrowTime;
                point.SetGrowProgress(state.GrowProgress);
            }
        }
        if (queue.Count > 0)
            field.AddToWateringQueue([.. queue.Values]);
    }
}
