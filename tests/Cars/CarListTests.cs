/*
 * Opens the hangar's panel in a running town and checks what its lists show. One test goes from
 * the panel to the list of cars and on to the camera that rides on a car; the other changes the
 * language while the panel is open.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>The list of single cars, for whoever wonders why one stands.</summary>
public sealed class CarListTests : TownTest
{
    [Fact]
    public void EveryCarCanBeFoundAndRidden()
    {
        CarsController.ExplainsCars = true;
        ReachTown();
        var cars = (CarsController)Get<ICarsController>();
        var panel = cars.ManagementPanel!;
        var rider = ViewHolder.GetView<CarCamera>()!;
        cars.OpenCarManagementPanel();
        Game.Run(1);
        Game.Tap(panel.CarInfoButton!);
        Game.Run(0.5);
        var bars = Scenes.Shown<CarInfoBar>().ToArray();
        // Compares the order too, which is what lets the checks below pair bar 0 with car 0.
        Assert.Equal(cars.Cars.Select(car => car.CarId), bars.Select(bar => bar.CarIdText.Text));
        Assert.Contains(cars.Cars[0].CurrentState!.GetType().Name, bars[0].InfoText.Text, StringComparison.Ordinal);
        Game.Tap(bars[0].CameraButton);
        Game.Run(1);
        Assert.Same(cars.Cars[0].CarView.CameraPosition, rider.Node.Parent);
        Check("the picture is the car's alone", rider.Node.Active && !panel.Activated);
    }

    [Fact]
    public void AnotherLanguageWritesTheHangarsNumbersAnew()
    {
        ReachTown();
        Get<ICarsController>().OpenCarManagementPanel();
        Game.Run(1);
        var income = Scenes.Shown<CarManagementBar>()[0].CurrentIncomeText;
        string before = income.Text;
        // A text the game did not write: unless the language change rewrites the bar at once, with
        // no frame in between, it stays and the comparison fails.
        income.Text = "12,3k";
        LocalizationController.SetCurrentLanguage(CurrentLanguage.Russian);
        Assert.Equal(before, income.Text);
    }
}
