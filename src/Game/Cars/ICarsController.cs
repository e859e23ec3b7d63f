using System.Numerics;

namespace Game;

/// <summary>The fleet: its cars, what they cost, and how good their drivers are.</summary>
public interface ICarsController
{
    event Action<CarType> CarPurchased;

    /// <summary>With the grade that the type's drivers now have.</summary>
    event Action<CarType, int> CarUpgraded;
    CarType? GetCarType(string gameDataName);
    string GetGameDataName(CarType carType);
    BaseCar[] GetRestingCars();
    void OpenCarManagementPanel();

    /// <summary>A negative grade means the one that the type has.</summary>
    int GetTrunkCapacity(CarType carType, int grade);
    int GetPurchasedCarsCount(CarType carType);
    int GetPurchasedCarsCount(string gameDataName);
    int GetDriverLevel(CarType carType);
    BaseCar? GetCar(string id);
    CarSpriteHolderbyId? GetCarData();
    void LookAtHangar();
    CarManagementBar? GetCarManagementBar(CarType carType);
    CarManagementPanel? ManagementPanel { get; }
    BaseCar? GetFirstCar(CarType carType);
    HangarView? Hangar { get; }
    int TotalCars { get; }

    /// <summary>What the next car of the type costs; -1 when there can be no more.</summary>
    double GetMachineCost(CarType carType);
    double GetCarIncome(BaseCar car);
    bool IsCarInsideHangar(BaseCar car);
    void ShowManagerIndication(ITransportationManager manager, bool show);
}

/// <summary>Lends cars to the steps of the tutorial.</summary>
public interface IGetTutorialCar
{
    BaseCar? GetTutorialCar(CarType carType, Vector3 spawnPos, Vector3 spawnEulers, bool spawnNew);
    void ConvertTutorialCar(BaseCar car, bool toRegular);
}

public interface IInvestorCar
{
    BaseCar? GetInvestorCar(Vector3 position, Vector3 eulerAngles);
    void DisableInvestorCar();
}

public interface ICarsSpeed
{
    void SetCarSpeedMultiplier(float multiplier);
}
