using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>The fleet of a new game in the first town, which has nothing to do yet.</summary>
public sealed class HomeTests : IDisposable
{
    private readonly Headless _game = new(All.Add);
    private CarsController _cars = null!;
    private HangarView _hangar = null!;

    public void Dispose()
    {
        var faults = _game.Lines.Where(line => line.Level >= LogLevel.Error).ToArray();
        _game.Dispose();
        Assert.Empty(faults);
    }

    [Fact]
    public void NewCarsDriveOutParkAndStandThereTomorrow()
    {
        Start();
        Assert.Equal(["Pickup_0", "Truck_1", "WaterCar_2"], _cars.GetRestingCars().Concat(All3()).Distinct().Select(car => car.CarId).Order());
        _game.Until(() => All3().All(car => !car.IsWorking && !_cars.IsCarInsideHangar(car) && _hangar.IsCarParked(car)), 60);
        Assert.All(All3(), car => Assert.True(car.CurrentZone == _hangar && Vector3.Distance(car.Position, Spot(car)) < 1));
        Check("the gates are closed", !_hangar.AreGatesOpen);
        _game.Run(1);
        var before = All3().Select(car => (car.CarId, car.Position)).ToArray();

        _game.Restart();
        Start();
        _game.Run(3);
        Assert.All(before, saved => Assert.True(Vector3.Distance(_cars.GetCar(saved.CarId)!.Position, saved.Position) < 0.3f, saved.CarId + " has moved"));
        Check("nobody looks for work that isn't there", All3().All(car => !car.IsWorking));
    }

    private static void Check(string what, bool holds) => Assert.True(holds, what);
    private BaseCar[] All3() => [.. new[] { "Pickup_0", "Truck_1", "WaterCar_2" }.Select(_cars.GetCar).OfType<BaseCar>()];
    private Vector3 Spot(BaseCar car) => _hangar.ParkingSpots.GetSpot(_hangar.ParkingSpots.GetSpotIdByCar(car)).Spot.Position;

    private void Start()
    {
        _game.Until(() => Scenes.Shown<PrivacyWindowView>().Length > 0 || Scenes.Active.Number == 1);
        if (Scenes.Shown<PrivacyWindowView>().Length > 0) _game.Tap(_game.Get<PrivacyWindowView>().AcceptButton);
        _game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        _cars = (CarsController)_game.Get<CompositionRoot>().Controllers.GetController<ICarsController>()!;
        _hangar = _game.Get<HangarView>();
    }
}
