using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>A fleet that has nothing to do.</summary>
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
    public void ATruckWithNothingToDeliverParksAndStandsThereTomorrow()
    {
        Start();
        Assert.Equal(["Pickup_0", "Truck_1", "WaterCar_2"], new[] { "Pickup_0", "Truck_1", "WaterCar_2" }.Where(id => _cars.GetCar(id) is not null));
        _game.Until(() => !Truck.IsWorking && !_cars.IsCarInsideHangar(Truck) && _hangar.IsCarParked(Truck), 60);
        Check("on its place", Truck.CurrentZone == _hangar && Vector3.Distance(Truck.Position, Spot(Truck)) < 1);
        _game.Run(5);
        Check("the gates are closed", !_hangar.AreGatesOpen);
        var before = Truck.Position;

        _game.Restart();
        Start();
        _game.Run(3);
        Check("it hasn't moved, nor does it look for work that isn't there", Vector3.Distance(Truck.Position, before) < 0.3f && !Truck.IsWorking);
    }

    private BaseCar Truck => _cars.GetCar("Truck_1")!;
    private static void Check(string what, bool holds) => Assert.True(holds, what);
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
