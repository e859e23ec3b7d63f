/*
 * Makes Field objects out of data rows and the views in the scene, and works out their growth
 * times, incomes and prices. GetControllers and AcquireGameData must come before InitFactory,
 * which fills _fields and registers each field with the factory controller. Later queries find the
 * field in that list and its numbers in the row with the same id. Levels and purchase state live
 * on the fields, while manager and garage bonuses are read afresh at each query.
 */
using Engine;

namespace Game;

/// <summary>Fields: what they earn, what grows on them, and who may harvest or water which.</summary>
public sealed class FieldController : IGetControllers, IGameDataConsumer, IDatabaseUser, ITick, ISavable, IFullReset, IPathZoneHolder, IOnPrestigeChange, ITutorialBlockSave,
    IFieldController
{
    private readonly List<Field> _fields = [];
    private IResourceController? _resources;
    private IFactoryController? _factories;
    private IGarageController? _garage;
    private FieldDataContainer? _gameData;

    public event Action OnFieldWatered { add { } remove { } }
    public event Action OnHarvested { add { } remove { } }
    public Type ContainerType => typeof(FieldDataContainer);

    public void GetControllers(IGetController getHolder)
    {
        _resources = getHolder.GetController<IResourceController>();
        _factories = getHolder.GetController<IFactoryController>();
        _garage = getHolder.GetController<IGarageController>();
    }

    public void AcquireDatabase(IDataBase db) { }
    /// <summary>
    /// A container of another type leaves null here, and InitFactory would then throw.
    /// </summary>
    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = container as FieldDataContainer;
    public void Tick() { }
    public void FullReset() { }

    public void Save() { }
    public void Reset() { }

    public void InitFactory()
    {
        var views = ViewHolder.GetAllViews<FieldView>();
        foreach (var row in _gameData!.FieldData.Values)
        {
            var resource = _resources!.GetDataById(row.ResId)!;
            // Each view of the row's resource type gets a field of its own, all with the same row
            // and id. Lookups with Find return the first of them, while GetTotalIncome adds up
            // each one that is purchased.
            var own = views.Where(view => view.ResourceType == resource.ResourceType).ToArray();
            if (own.Length == 0) Log.Notice($"No field for resource of type: ResType{resource.ResType}"); // some towns don't grow everything
            foreach (var view in own)
            {
                view.InitView();
                _fields.Add(new Field(row, view, resource));
            }
        }
        // Registering waits until the list is complete, so a field can already be looked up here
        // while any of them is being registered.
        foreach (var field in _fields) _factories!.RegisterFactory(field);
    }

    public void LoadData() { }

    /// <summary>Seconds until a watered pack is ripe.</summary>
    public float GetGrowthTime(BaseFactory factory) => Row(factory.ID)!.BaseGrow - (_garage?.GetGrowthBonus(factory.ID) ?? 0);
    /// <summary>
    /// The resource must have a field here, otherwise the null passed on throws. GetIncome by
    /// resource has the same condition.
    /// </summary>
    public float GetGrowthTime(ResourceData resourceData) => GetGrowthTime(FieldOf(resourceData)!);
    public float GetGrowthTimeNext(BaseFactory factory) => 0;

    /// <summary>A minute. The actual one also counts how fast the harvest is.</summary>
    public double GetIncome(BaseFactory factory, bool actual)
    {
        var row = Row(factory.ID)!;
        double income = IncomeAt(row, factory, factory.CurrentLevel);
        // With a HarvestTimer of 10, a HarvestUp of 1 and growth level 3, the factor is 10 / (10 -
        // 1 * 2) = 1.25; at level 1 it is 1. The upgrades together must stay below HarvestTimer,
        // or the divisor reaches zero or turns negative.
        if (actual) income *= row.HarvestTimer / (row.HarvestTimer - row.HarvestUp * (factory.CurrentGrowthLevel - 1));
        return income * Bonuses(factory);
    }

    public double GetIncome(ResourceData resourceData, bool actual) => GetIncome(FieldOf(resourceData)!, actual);

    public double GetTotalIncome()
    {
        double sum = 0;
        foreach (var field in _fields) if (field.IsPurchased) sum += GetIncome(field, true);
        return sum;
    }

    /// <summary>
    /// Whole packs a minute, but at least 1: 25 seconds give 60 / 25 = 2, and 90 seconds give 0,
    /// raised to 1. A time that rounds to 0 skips the division and gives 1.
    /// </summary>
    public int GetMinuteGrowth(ResourceData resourceData) => (int)MathF.Round(GetGrowthTime(resourceData)) is var seconds and not 0 ? Math.Max(1, 60 / seconds) : 1;

    /// <summary>
    /// Priced at the field's current level, without harvest speed and without the markup that a
    /// grown unit gets below. A resource with no field costs 0.
    /// </summary>
    public double GetResourcePrice(ResourceData resourceData) => FieldOf(resourceData) is { } field ? GetIncome(field, false) * Row(field.ID)!.PriceMod : 0;

    /// <summary>At the level at which the unit was grown.</summary>
    public double GetResourcePrice(Resource resource) =>
        Row(resource.ProducedBy) is { } row && GetField(resource.ProducedBy) is { } field
            ? IncomeAt(row, field, resource.ProducedAtLevel) * Bonuses(field) * row.PriceMod * _gameData!.GetResourceMarkup(resource.ResourceType, resource.Grade)
            : 0;

    /// <summary>
    /// Compares the ResourceData itself, where FieldOf compares only its ResType.
    /// </summary>
    public BaseFactory? GetFactory(ResourceData outResourceData) => _fields.Find(field => field.Resource == outResourceData);
    public IPathZone[] GetAllPathZones() => [.. _fields];
    public void OnPrestigeChange() { }
    public bool IsSavingBlockedByTutorial { private get; set; }
    public Field? GetField(string fieldId) => _fields.Find(field => field.ID == fieldId);
    /// <summary>
    /// Finds no field for any car, as does the method below, so callers must handle null.
    /// </summary>
    public Field? GetFieldForHarvesting(BaseCar? car) => null;
    public Field? GetFieldForWatering(BaseCar? car) => null;

    public void SetPurchased(Field field)
    {
        // Buying also unlocks, so a field marked as purchased here is never left locked.
        field.IsUnlocked = field.IsPurchased = true;
        Save();
    }

    public void SetUnlocked(Field field)
    {
        field.IsUnlocked = true;
        Save();
    }

    public void EquipFromSave(BaseCar car, string[]? attachmentsIds) { }
    public void FillAllFields() { }
    public bool CanBoostWateringFields(float condition) => false;
    public void EnableFastGrow(bool value) { }
    /// <summary>
    /// Looks at the first field of that type only; with no such field the pattern fails and the
    /// answer is false.
    /// </summary>
    public bool IsFieldPurchased(ResourceType resourceType) => _fields.Find(field => field.Resource.ResourceType == resourceType) is { IsPurchased: true };

    /// <summary>
    /// With a BaseIncome of 10, a ModIncome of 2, level 5 and a macro modifier of 3 this is (10 + 2
    /// * 5) * 3 = 60. The level is passed in because a grown unit is priced at its own level, while
    /// the macro modifier is the field's current one.
    /// </summary>
    private static double IncomeAt(FieldData row, BaseFactory field, int level) => (row.BaseIncome + row.ModIncome * level) * field.CurrentMacroModTotal;
    /// <summary>
    /// A manager modifier of 2 and a garage bonus of 0.25 give 2 * 1.25 = 2.5. Without a manager or
    /// a garage that part counts as 1.
    /// </summary>
    private double Bonuses(BaseFactory field) => (field.Manager?.LevelModifier ?? 1) * (1 + (_garage?.GetIncomeBonus(field.Resource) ?? 0));
    /// <summary>
    /// Null for an unknown id, which lets the price of a unit not grown on a field come out as 0
    /// instead of throwing.
    /// </summary>
    private FieldData? Row(string fieldId) => _gameData!.FieldData.ContainsKey(fieldId) ? _gameData.FieldData[fieldId] : null;
    private Field? FieldOf(ResourceData resourceData) => _fields.Find(field => field.Resource.ResType == resourceData.ResType);
}
