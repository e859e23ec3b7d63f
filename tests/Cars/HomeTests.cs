/*
 * Checks that parked and working cars are found again after a restart as they were before it. Each
 * test calls Start, which waits for the fleet, fetches the controller, runs an optional first
 * check and then goes on into town. It must be called again after each restart, because it refills
 * the two fields through which Truck, Spot and Fleet reach the cars. What is compared across a
 * restart is therefore copied out beforehand.
 */
using System.Numerics;
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>A fleet that has nothing to do.</summary>
public sealed class HomeTests : TownTest
{
    private CarsController _cars = null!;
    private HangarView _hangar = null!;

    [Fact]
    public void ATruckWithNothingToDeliverParksAndStandsThereTomorrow()
    {
        Start();
        // An id without a car drops out of the right-hand list, so a failure shows which one is
        // missing.
        Assert.Equal(
            ["Pickup_0", "Truck_1", "WaterCar_2"],
            new[] { "Pickup_0", "Truck_1", "WaterCar_2" }.Where(id => _cars.GetCar(id) is not null)
        );
        // Being idle isn't enough: a truck still inside the hangar has no work either, so it must
        // also be out and parked.
        Game.Until(() => !Truck.IsWorking && !_cars.IsCarInsideHangar(Truck) && _hangar.IsCarParked(Truck), 60);
        Check("on its place", Truck.CurrentZone == _hangar);
        Check("on its place", Vector3.Distance(Truck.Position, Spot(Truck)) < 1);
        Game.Run(5);
        Check("the gates are closed", !_hangar.AreGatesOpen);
        var before = Truck.Position;

        Game.Restart();
        Start();
        Game.Run(3);
        Check(
            "it hasn't moved, nor does it look for work that isn't there",
            Vector3.Distance(Truck.Position, before) < 0.3f
        );
        Check("it hasn't moved, nor does it look for work that isn't there", !Truck.IsWorking);
    }

    /// <summary>Whatever each of them was doing, a few seconds apart.</summary>
    [Fact]
    public void EveryCarGoesOnWhereItWas()
    {
        Start();
        for (int time = 0; time < 4; time++)
        {
            // Each pass goes on from the game restarted in the pass before, so the four stops
            // catch the cars at different work and small shifts could add up.
            Game.Run(11);
            Game.Until(() => !Fleet().Any(car => car.CurrentTask is { IsFinished: true })); // what is done isn't saved
            // ToArray reads the cars now. Left as a query, it would run only after the restart and
            // compare the new cars with themselves.
            var before = Fleet()
                .Select(car => (car.CarId, At: At(car), Doing(car), Load(car), car.CurrentZone))
                .ToArray();
            Game.Restart();
            // Passed as the first look, the comparison runs before ReachTown lets the cars drive
            // on. Zones are compared by their id, since the remembered zone belongs to the game
            // before the restart.
            Start(() =>
                Assert.All(
                    before,
                    was =>
                    {
                        var car = _cars.GetCar(was.CarId)!;
                        Assert.Equal(
                            (was.Item3, was.Item4, was.CurrentZone?.PathZoneId),
                            (Doing(car), Load(car), car.CurrentZone?.PathZoneId)
                        );
                        Assert.True(
                            Vector3.Distance(was.At, At(car)) < 0.5f,
                            $"{was.CarId} was at {was.At} and is at {At(car)}"
                        );
                    }
                )
            );
        }

        IEnumerable<BaseCar> Fleet() =>
            new[] { "Pickup_0", "Truck_1", "WaterCar_2" }.Select(_cars.GetCar).OfType<BaseCar>();
        static Vector3 At(BaseCar car) => car.MovingAgent.Agent.Node.Position; // the body is a little behind
        static string? Doing(BaseCar car) => car.CurrentTask?.ID;
        // Goods come first, then tools, both in their order on the car: one unit of ResType1 in
        // grade 1 reads "ResType11".
        static string Load(BaseCar car) =>
            string.Join(
                ' ',
                car.GetLoadedResources()
                    .Select(unit => $"{unit.ResourceType}{unit.Grade}")
                    .Concat(car.CurrentAttachments.Select(tool => tool.ToolType.ToString()))
            );
    }

    private BaseCar Truck => _cars.GetCar("Truck_1")!;

    private Vector3 Spot(BaseCar car) =>
        _hangar.ParkingSpots.GetSpot(_hangar.ParkingSpots.GetSpotIdByCar(car)).Spot.Position;

    /// <summary>The first look comes before anything moves.</summary>
    private void Start(Action? first = null)
    {
        // An active scene may still be without cars, so this also waits until the controller
        // counts at least one.
        Game.Until(() => Scenes.Active.Number == 1 && Find() is { TotalCars: > 0 });
        _cars = Find()!;
        first?.Invoke();
        ReachTown();
        _hangar = Game.Get<HangarView>();

        // Null as long as no composition root is shown, which lets the wait above go on instead of
        // failing.
        CarsController? Find() =>
            Scenes.Shown<CompositionRoot>() is [var root, ..]
                ? (CarsController?)root.Controllers.Require<ICarsController>()
                : null;
    }
}
