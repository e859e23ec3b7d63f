using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>Cars and training, bought by taps in the hangar's window.</summary>
public sealed class HangarWindowTests : IDisposable
{
    private readonly Headless _game = new(() => All.AddIn(1));
    private readonly CarsController _cars;
    private readonly ISoftCurrency _wallet;
    private readonly IGetController _controllers;

    public HangarWindowTests()
    {
        _game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        _controllers = _game.Get<CompositionRoot>().Controllers;
        _cars = (CarsController)_controllers.GetController<ICarsController>()!;
        _wallet = _controllers.GetController<ISoftCurrency>()!;
    }

    private CarManagementBar Pickups => _cars.GetCarManagementBar(CarType.Pickup)!;

    public void Dispose()
    {
        var faults = _game.Lines.Where(line => line.Level >= LogLevel.Error).ToArray();
        _game.Dispose();
        Assert.Empty(faults);
    }

    [Fact]
    public void CarsAreBoughtAndDriversTrained()
    {
        var button = _game.Get<OpenCarManagementPanelButton>();
        _wallet.SetSoftAmount(0);
        Check("nothing can be paid", !button.Indication!.Active);
        _wallet.AddSoft(1e6);
        Check("its dot says so", button.Indication.Active);
        _game.Tap(button.ActualButton!);
        _game.Run(1);
        Check("the window is open", _cars.ManagementPanel!.Activated);

        double price = _cars.GetMachineCost(CarType.Pickup), before = _wallet.SoftAmount;
        _game.Tap(Pickups.PurchaseButton);
        Assert.Equal((2, before - price), (_cars.GetPurchasedCarsCount(CarType.Pickup), _wallet.SoftAmount));
        Check("the next one costs more", Pickups.PurchaseButton.Price == _cars.GetMachineCost(CarType.Pickup) && Pickups.PurchaseButton.Price > price);
        Assert.EndsWith("x2", Pickups.CarCountText.Text);

        (price, before) = (Pickups.UpgradeButton.Price, _wallet.SoftAmount);
        float speed = _cars.GetFirstCar(CarType.Pickup)!.Speed;
        _game.Tap(Pickups.UpgradeButton);
        var first = _cars.GetFirstCar(CarType.Pickup)!;
        Assert.Equal((2, "2", before - price), (first.DriverGrade, Pickups.DriverGradeText.Text, _wallet.SoftAmount));
        Check("they drive faster", first.Speed > speed);

        Check("trucks wait for the order storage", _cars.GetCarManagementBar(CarType.Truck)! is { PurchaseLockedObj.Active: true } trucks && !trucks.PurchaseButton.Node.Active);
        ((StorageController)_controllers.GetController<IStorageController>()!).PurchaseStorage("OrderStock");
        Check("and then they can be had", _cars.GetCarManagementBar(CarType.Truck)!.PurchaseButton.Node.Active);
    }

    [Fact]
    public void TheFirstFactoryComesWithACarOfItsOwn()
    {
        var buildings = _controllers.GetController<IFactoryController>()!;
        _wallet.AddSoft(1e9);
        buildings.PurchaseFactory("BaseField2");
        Assert.Equal(0, _cars.GetPurchasedCarsCount(CarType.Jeep));
        buildings.PurchaseFactory("BaseLowStation1");
        Assert.Equal(1, _cars.GetPurchasedCarsCount(CarType.Jeep));
        while (_cars.GetMachineCost(CarType.Jeep) >= 0) _cars.PurchaseCar(CarType.Jeep);
        int all = _cars.GetPurchasedCarsCount(CarType.Jeep);
        _cars.PurchaseCar(CarType.Jeep);
        Check("no more than there are prices", _cars.GetPurchasedCarsCount(CarType.Jeep) == all && _cars.GetCarManagementBar(CarType.Jeep)! is { MaximumPurchasedObj.Active: true, PurchaseButton.Node.Active: false });
    }

    [Fact]
    public void NumbersNeedCars()
    {
        var bar = _cars.ManagementPanel!.AddCarManagementBar();
        bar.SetSpeed(4.2f, 4.3f);
        bar.SetCarIncome(100, 100.05);
        bar.SetCount(0);
        Assert.EndsWith("--", bar.CarSpeedText.Text.TrimEnd());
        Assert.EndsWith("--", bar.CurrentIncomeText.Text.TrimEnd());
        bar.SetCount(1);
        Assert.EndsWith("43", bar.CarSpeedText.Text);
        Assert.EndsWith("100", bar.CurrentIncomeText.Text.TrimEnd());
        bar.SetCarIncome(100, 100.2);
        Assert.EndsWith("100.2", bar.CurrentIncomeText.Text);
        bar.SetMaxUpgrade();
        bar.SetUpgradeButtonState(CarManagementBar.UpgradeButtonState.Available);
        Check("the best stay the best", bar.MaximumLevelObj.Active && !bar.UpgradeButton.Node.Active);
    }

    private static void Check(string what, bool holds) => Assert.True(holds, what);
}
