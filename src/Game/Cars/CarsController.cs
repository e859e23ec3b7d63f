using System.Numerics;

namespace Game;

/// <summary>The fleet: its cars, what they cost, and how good their drivers are.</summary>
public sealed class CarsController : IGetControllers, IGameDataConsumer, IDatabaseUser, IInit, ITick, IFixedTick, ISavable, IFullReset, IUpdateSubscriber, IPathZoneHolder, IResourceUnlockedListener, ISoftCurrencyChangedListener, IOnPrestigeChange, ITutorialControl, ITutorialBlockSave,
    ICarsController, IGetTutorialCar, IInvestorCar, ICarsSpeed
{
    public event Action<CarType> CarPurchased { add { } remove { } }
    public event Action<CarType, int> CarUpgraded { add { } remove { } }
    public Type ContainerType => typeof(CarDataContainer);
    public CarManagementPanel? ManagementPanel => null;
    public HangarView? Hangar => null;
    public int TotalCars => 0;

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }
    public void Init() { }
    public void Tick() { }
    public void FixedTick() { }
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }

    public IPathZone[] GetAllPathZones() => [];
    public void OnResourceUnlocked(ResourceData resourceData) { }
    public void OnSoftCurrencyChanged(double amount) { }
    public void OnPrestigeChange() { }
    public void OnTutorialStarted(TutorialStep stepState) { }
    public void OnTutorialEnded(TutorialStep stepState) { }
    public bool IsSavingBlockedByTutorial { private get; set; }
    public CarType? GetCarType(string gameDataName) => null;
    public string GetGameDataName(CarType carType) => "";
    public BaseCar[] GetRestingCars() => [];
    public void OpenCarManagementPanel() { }
    public int GetTrunkCapacity(CarType carType, int grade) => 0;
    public int GetPurchasedCarsCount(CarType carType) => 0;
    public int GetPurchasedCarsCount(string gameDataName) => 0;
    public int GetDriverLevel(CarType carType) => 0;
    public BaseCar? GetCar(string id) => null;
    public CarSpriteHolderbyId? GetCarData() => null;
    public void LookAtHangar() { }
    public CarManagementBar? GetCarManagementBar(CarType carType) => null;
    public BaseCar? GetFirstCar(CarType carType) => null;
    public double GetMachineCost(CarType carType) => 0;
    public double GetCarIncome(BaseCar car) => 0;
    public bool IsCarInsideHangar(BaseCar car) => false;
    public void ShowManagerIndication(ITransportationManager manager, bool show) { }
    public BaseCar? GetTutorialCar(CarType carType, Vector3 spawnPos, Vector3 spawnEulers, bool spawnNew) => null;
    public void ConvertTutorialCar(BaseCar car, bool toRegular) { }
    public BaseCar? GetInvestorCar(Vector3 position, Vector3 eulerAngles) => null;
    public void DisableInvestorCar() { }
    public void SetCarSpeedMultiplier(float multiplier) { }
}
