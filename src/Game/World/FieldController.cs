namespace Game;

/// <summary>Fields: what grows on them, and who may harvest or water which.</summary>
public sealed class FieldController : IGetControllers, IGameDataConsumer, IDatabaseUser, ITick, ISavable, IFullReset, IFactory, IPathZoneHolder, IOnPrestigeChange, ITutorialBlockSave,
    IFieldController
{
    public event Action OnFieldWatered { add { } remove { } }
    public event Action OnHarvested { add { } remove { } }
    public Type ContainerType => typeof(FieldDataContainer);

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void Tick() { }
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }

    public void InitFactory() { }
    public void LoadData() { }
    public float GetGrowthTime(BaseFactory factory) => 0;
    public double GetIncome(BaseFactory factory, bool actual) => 0;
    public float GetGrowthTime(ResourceData resourceData) => 0;
    public double GetIncome(ResourceData resourceData, bool actual) => 0;
    public double GetTotalIncome() => 0;
    public int GetMinuteGrowth(ResourceData resourceData) => 0;
    public double GetResourcePrice(ResourceData resourceData) => 0;
    public double GetResourcePrice(Resource resource) => 0;
    public BaseFactory? GetFactory(ResourceData outResourceData) => null;
    public float GetGrowthTimeNext(BaseFactory factory) => 0;
    public IPathZone[] GetAllPathZones() => [];
    public void OnPrestigeChange() { }
    public bool IsSavingBlockedByTutorial { private get; set; }
    public Field? GetField(string fieldId) => null;
    public Field? GetFieldForHarvesting(BaseCar? car) => null;
    public Field? GetFieldForWatering(BaseCar? car) => null;
    public void SetPurchased(Field field) { }
    public void SetUnlocked(Field field) { }
    public void EquipFromSave(BaseCar car, string[]? attachmentsIds) { }
    public void FillAllFields() { }
    public bool CanBoostWateringFields(float condition) => false;
    public void EnableFastGrow(bool value) { }
    public bool IsFieldPurchased(ResourceType resourceType) => false;
}
