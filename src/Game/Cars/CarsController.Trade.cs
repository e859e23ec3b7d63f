namespace Game;

/// <summary>What cars and drivers cost, and the window in which one buys them.</summary>
public sealed partial class CarsController
{
    public event Action<CarType> CarPurchased { add { } remove { } }
    public event Action<CarType, int> CarUpgraded { add { } remove { } }

    public CarSpriteHolderbyId? GetCarData() => null;
    public void OpenCarManagementPanel() { }
    public CarManagementBar? GetCarManagementBar(CarType carType) => null;
    public double GetMachineCost(CarType carType) => 0;
    public void ShowManagerIndication(ITransportationManager manager, bool show) { }
    public void OnSoftCurrencyChanged(double amount) { }

    // the fleet calls these when it starts and changes
    partial void GetTradeControllers(IGetController getHolder);
    partial void BindTrade();
    partial void InitManagementBars();
    partial void InitTrade();
    partial void AddCarInfoBar(BaseCar car);
    partial void UpdateManagementBar(CarType carType);
    partial void UpdatePrices();
}
