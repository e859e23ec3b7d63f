/*
 * Plays the hangar window through taps and checks what it shows against the cars controller and
 * the wallet. The constructor brings the game into town and resolves the controller, and xUnit
 * runs it before each test, so a test can start buying at once. Purchases are checked by reading
 * price and balance first, acting, then comparing. The last test needs no purchase: it adds a bar
 * by hand and feeds it numbers.
 */
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>Cars and training, bought by taps in the hangar's window.</summary>
public sealed class HangarWindowTests : TownTest
{
    private readonly CarsController _cars;

    public HangarWindowTests()
    {
        ReachTown();
        _cars = (CarsController)Get<ICarsController>();
    }

    /// <summary>
    /// Looked up again at each use, so no test holds on to a bar from before a purchase.
    /// </summary>
    private CarManagementBar Pickups => _cars.GetCarManagementBar(CarType.Pickup)!;

    [Fact]
    public void CarsAreBoughtAndDriversTrained()
    {
        var button = Game.Get<OpenCarManagementPanelButton>();
        // With an empty wallet first, the change of the dot can only come from the money added
        // next.
        Wallet.SetSoftAmount(0);
        Check("nothing can be paid", !button.Indication!.Active);
        Wallet.AddSoft(1e6);
        Check("its dot says so", button.Indication.Active);
        Game.Tap(button.ActualButton!);
        Game.Run(1);
        Check("the window is open", _cars.ManagementPanel!.Activated);
        Check("no player sees the list of single cars", !_cars.ManagementPanel.CarInfoButton!.Node.Active);

        // Both are read before the tap because buying changes them: the cost asked for afterwards
        // is that of the next pickup.
        double price = _cars.GetMachineCost(CarType.Pickup),
            before = Wallet.SoftAmount;
        Game.Tap(Pickups.PurchaseButton);
        Assert.Equal((2, before - price), (_cars.GetPurchasedCarsCount(CarType.Pickup), Wallet.SoftAmount));
        Check("the next one costs more", Pickups.PurchaseButton.Price == _cars.GetMachineCost(CarType.Pickup));
        Check("the next one costs more", Pickups.PurchaseButton.Price > price);
        Assert.EndsWith("x2", Pickups.CarCountText.Text);

        price = Pickups.UpgradeButton.Price;
        before = Wallet.SoftAmount;
        // Kept as a plain number, so it still holds the old speed if the upgrade changes the same
        // car object.
        float speed = _cars.GetFirstCar(CarType.Pickup)!.Speed;
        Game.Tap(Pickups.UpgradeButton);
        var first = _cars.GetFirstCar(CarType.Pickup)!;
        Assert.Equal((2, "2", before - price), (first.DriverGrade, Pickups.DriverGradeText.Text, Wallet.SoftAmount));
        Check("they drive faster", first.Speed > speed);
        // The tap above led to grade 2, so a hold of one second has to add between three and eight
        // more grades.
        Game.Tap(Pickups.UpgradeButton, hold: 1);
        Assert.InRange(_cars.GetFirstCar(CarType.Pickup)!.DriverGrade, 5, 10); // a held button goes on

        var trucks = _cars.GetCarManagementBar(CarType.Truck)!;
        Check("trucks wait for the order storage", trucks is { PurchaseLockedObj.Active: true });
        Assert.False(trucks.PurchaseButton.Node.Active);
        ((StorageController)Get<IStorageController>()).PurchaseStorage("OrderStock");
        Check("and then they can be had", _cars.GetCarManagementBar(CarType.Truck)!.PurchaseButton.Node.Active);
    }

    [Fact]
    public void TheFirstFactoryComesWithACarOfItsOwn()
    {
        Wallet.AddSoft(1e9);
        Buildings.PurchaseFactory("BaseField2");
        Assert.Equal(0, _cars.GetPurchasedCarsCount(CarType.Jeep));
        Buildings.PurchaseFactory("BaseLowStation1");
        Assert.Equal(1, _cars.GetPurchasedCarsCount(CarType.Jeep));
        // A negative cost marks the end of the price list and ends the loop. The money added above
        // must cover the whole list, since a purchase that did nothing would leave the cost as it
        // is and the loop running.
        while (_cars.GetMachineCost(CarType.Jeep) >= 0)
            _cars.PurchaseCar(CarType.Jeep);
        int all = _cars.GetPurchasedCarsCount(CarType.Jeep);
        _cars.PurchaseCar(CarType.Jeep);
        Check("no more than there are prices", _cars.GetPurchasedCarsCount(CarType.Jeep) == all);
        Check(
            "no more than there are prices",
            _cars.GetCarManagementBar(CarType.Jeep)!
                is { MaximumPurchasedObj.Active: true, PurchaseButton.Node.Active: false }
        );
    }

    [Fact]
    public void NumbersNeedCars()
    {
        var bar = _cars.ManagementPanel!.AddCarManagementBar();
        // Both numbers are set before the count. With no cars the texts end in dashes, and a count
        // of 1 must bring the numbers back without setting them again.
        bar.SetSpeed(4.2f, 4.3f);
        bar.SetCarIncome(100, 100.05);
        bar.SetCount(0);
        Assert.EndsWith("--", bar.CarSpeedText.Text.TrimEnd());
        Assert.EndsWith("--", bar.CurrentIncomeText.Text.TrimEnd());
        bar.SetCount(1);
        Assert.EndsWith("43", bar.CarSpeedText.Text);
        Assert.EndsWith("100", bar.CurrentIncomeText.Text.TrimEnd());
        // With 100.05 the text ended in 100, with 100.2 it ends in 100.2: a twentieth is too
        // little to be shown.
        bar.SetCarIncome(100, 100.2);
        Assert.EndsWith("100.2", bar.CurrentIncomeText.Text);
        // The order matters here: a later call that declares the button available must not undo
        // the maximum.
        bar.SetMaxUpgrade();
        bar.SetUpgradeButtonState(CarManagementBar.UpgradeButtonState.Available);
        Check("the best stay the best", bar.MaximumLevelObj.Active);
        Check("the best stay the best", !bar.UpgradeButton.Node.Active);
    }
}
