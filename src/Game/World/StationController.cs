namespace Game;

/// <summary>Stations, which make one kind of goods out of another.</summary>
public sealed class StationController : IGetControllers, IGameDataConsumer, IDatabaseUser, ITick, ISavable, IFullReset, IFactory, IPathZoneHolder, IOnPrestigeChange, ITutorialBlockSave,
    IStationController
{
    public Type ContainerType => typeof(StationDataContainer);
    public int PurchasedStationCount => 0;
    public bool HasEmptyPallets => false;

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
    public Station? GetStation(string stationId) => null;
    public Station? GetWorkingStation(string carId) => null;
    public void SetPurchased(Station station) { }
    public void SetUnlocked(Station station) { }
    public ResourceData[] GetAvailableInResources() => [];
    public ResourceData? GetHighestGradeOfType(ResourceType resourceType) => null;
}
