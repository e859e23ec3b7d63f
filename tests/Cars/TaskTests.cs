/*
 * Runs single car tasks in the first town and checks their results, timing and the reservations
 * they leave behind. Lend takes a car out of the regular fleet, Do hands it a chain of tasks and
 * waits for the end, and Reward is the callback that notes what was paid for. Tests that measure
 * time start the tasks themselves, so that they can read the clock in between. The last two tests
 * interrupt cars at their ordinary work.
 */
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Cars;

/// <summary>Single pieces of work in the first town, done by a car that was lent for them.</summary>
public sealed class TaskTests : TownTest
{
    /// <summary>
    /// Filled by Reward, one resource id for each call that a task makes.
    /// </summary>
    private readonly List<string> _rewards = [];
    private readonly List<string> _heard = [];
    private readonly CarsController _cars;
    private readonly ICarTasksController _tasks;

    public TaskTests()
    {
        ReachTown();
        _cars = (CarsController)Get<ICarsController>();
        _tasks = Get<ICarTasksController>();
        Wallet.AddSoft(1e6);
    }

    [Fact]
    public void APickupFetchesItsToolFillsItsTrunkAndBringsTheToolBack()
    {
        var field = Get<IFieldController>().GetField("BaseField1")!;
        var pickup = Lend(CarType.Pickup);
        // Three units fill the trunk, and that is what ends the harvest after three packs.
        pickup.SetTrunkCapacity(3);
        int harvests = 0;
        AudioController.Called.Add(sound =>
        {
            // Only these sounds are kept, so that the exact sequence can be compared below
            // whatever else is heard in town.
            if (
                sound.StartsWith("CarTool", StringComparison.Ordinal)
                || sound.StartsWith("CarHarvest", StringComparison.Ordinal)
                || sound == "ResourceStrawDrop"
            )
                _heard.Add(sound);
        });
        // Reserved by hand before the chain starts; the count of zero at the end shows that the
        // tasks gave the reservation back.
        field.ReserveField(pickup);
        // The order is needed: the tool has to be on the car before the harvest and can only be
        // returned after it.
        Do(
            pickup,
            new EquipToolCarTask(field, pickup, 0, isEquipping: true),
            new HarvestPackCarTask(field, pickup, Reward, 1, () => harvests++),
            new EquipToolCarTask(field, pickup, 2, isEquipping: false)
        );
        Assert.Equal((3, 3, 5), (pickup.TrunkLoad, harvests, field.GetReadyForHarvestingPacksCount()));
        Assert.Equal(["res.t1g1", "res.t1g1", "res.t1g1"], _rewards);
        Check("all tools lie there again", pickup.CurrentAttachments.Count == 0);
        Check("all tools lie there again", field.Toolshed.ToolPlaces.All(place => place.HoldsTool));
        Check("all tools lie there again", !field.Toolshed.Spots.CarSpotArray.Any(spot => spot.IsOccupied));
        Assert.Equal(
            [
                "CarToolEquip",
                "CarHarvestWheat",
                "ResourceStrawDrop",
                "CarHarvestWheat",
                "ResourceStrawDrop",
                "CarHarvestWheat",
                "ResourceStrawDrop",
                "CarToolUnequip",
            ],
            _heard
        );
        Check("nobody harvests there", field.HarvestReserveCount == 0);
        Check("nobody harvests there", field.HarvestPacks.All(pack => pack.CarId != pickup.CarId));
    }

    [Fact]
    public void AStationSellsWhatItHasNoRoomFor()
    {
        foreach (string id in new[] { "BaseField2", "BaseLowStation1" })
            Buildings.PurchaseFactory(id);
        var mill = Get<IStationController>().GetStation("BaseLowStation1")!;
        var jeep = Lend(CarType.Jeep);
        Game.Run(8); // the mill has been built
        jeep.SetTrunkCapacity(4);
        jeep.LoadResourcesFromSave(Enumerable.Range(0, 3).Select(_ => Grain()));
        // Filled to the brim, so the three units in the trunk find no room.
        while (mill.InResourceCount < mill.InPallet.MaxCount)
            mill.PlaceIn(Grain(), null, false, false);
        int before = mill.InResourceCount;
        double money = Wallet.SoftAmount;
        Do(jeep, new UnloadToStationCarTask(mill, jeep, Reward, 0));
        Assert.Equal((0, 3), (jeep.TrunkLoad, _rewards.Count));
        Check("sold, not lost", Wallet.SoftAmount > money);
        // The mill may use up grain in the meantime, so the count can fall, but it must not rise
        // above the full intake.
        Check("sold, not lost", mill.InResourceCount <= before);
        Check("nobody is expected", mill.InResourceReservedIds.Length == 0);
        Check("nobody is expected", !mill.InCarSpots!.CarSpotArray.Any(spot => spot.IsOccupied));

        static Resource Grain() => new(ResourceType.ResType1, 1, "BaseField1", 1, 1);
    }

    /// <summary>
    /// Where no way leads through a crop, cars stand beside it: every point takes its time, and a saved share of it is
    /// done.
    /// </summary>
    [Theory]
    [InlineData(-1, 4)]
    [InlineData(0.5f, 3.5f)]
    public void PointsAreHarvestedInTheirTime(float progress, float points)
    {
        var field = Get<IFieldController>().GetField("BaseField1")!;
        var pickup = Lend(CarType.Pickup);
        int packId = field.GetVacantReadyForHarvestingPackId(pickup.Position);
        // The pack is taken in the car's name before the task is made, and it stays taken through
        // the watering until the test releases it at the end.
        var pack = field.OccupyHarvestPack(packId, pickup.CarId)!;
        var harvest = new HarvestResourceCarTask(field, pack, null, pickup, -1, progress);
        _tasks.ActivateTutorialCar(pickup, [harvest]);
        // Progress below zero means that harvesting hasn't begun, so in the row with -1 the drive
        // there isn't timed.
        Game.Until(() => harvest.Progress >= 0, 60);
        double start = Clock.Now;
        Game.Until(() => !pickup.IsWorking, 60);
        // Four points take four harvest times. A saved progress of 0.5 is half of one point, which
        // leaves 4 - 0.5 = 3.5.
        Assert.InRange(Clock.Now - start, field.HarvestTime * points - 0.2, field.HarvestTime * points + 0.4);

        var tank = (WaterCar)Lend(CarType.WaterCar);
        // This needs the pack as the harvest left it, so the tank is sent only when the pickup is
        // done.
        _tasks.ActivateTutorialCar(tank, [new WaterResourceCarTask(field, pack, tank, -1, true, -1)]);
        Game.Until(() => !tank.IsWorking, 120);
        Check("and watered again", pack.IsWatered());
        Check("and watered again", tank.WaterUnitsCount == tank.MaxWaterUnitsCount); // whoever sent it counts the water
        field.LeaveHarvestPack(pack);
    }

    [Fact]
    public void ATankIsFilledUnitByUnit()
    {
        var tower = Get<IWaterStationController>().GetFreeWaterStation()!;
        var tank = (WaterCar)Lend(CarType.WaterCar);
        // Only whole units count: 5.9 gives room for 5.
        tank.SetTrunkCapacity(5.9f);
        tank.InitWaterCar(2, 1);
        tower.OccupyWaterStation(tank);
        var refill = new RefillWaterCarTask(tower, tank, 0);
        _tasks.ActivateTutorialCar(tank, [refill]);
        // The clock starts when filling has begun, which keeps the drive to the tower out of the
        // measured time.
        Game.Until(() => refill.Progress > 0, 90);
        double start = Clock.Now;
        Game.Until(() => !tank.IsWorking, 60);
        Assert.Equal(5, tank.WaterUnitsCount);
        // The tank starts with 2 of its 5 units, so 3 are filled, each taking the first timer's
        // length.
        Assert.InRange(Clock.Now - start, 3 * tank.Timers!.Array[0] - 0.2, 3 * tank.Timers.Array[0] + 0.3);
        Check("the place is free", tower.RefillingCars == 0);
        Check("the place is free", !tower.CarSpots.CarSpotArray.Any(spot => spot.IsOccupied));
    }

    /// <summary>Called away in the middle of a row: neither the pack nor the tool is lost.</summary>
    [Fact]
    public void ACarThatIsCalledAwayHoldsNothing()
    {
        var field = Get<IFieldController>().GetField("BaseField1")!;
        var pickup = _cars.GetFirstCar(CarType.Pickup)!;
        // Past 0.3 the row is begun but not finished, which is the state where a pack or a tool
        // could get lost.
        Game.Until(() => pickup.CurrentTask is HarvestPackCarTask { Progress: > 0.3f }, 60);
        _cars.ConvertTutorialCar(pickup, toRegular: false);
        // Read without running the game in between: the reservation, the pack and the work must be
        // gone as soon as the call returns.
        Assert.Equal(
            (0, true, false),
            (field.HarvestReserveCount, field.HarvestPacks.All(pack => pack.IsVacant), pickup.IsWorking)
        );
        Game.Run(1);
        Check("what was begun asks for water", field.GetPacksToWaterCount() > 0);
        _cars.ConvertTutorialCar(pickup, toRegular: true);
        Game.Until(() => pickup.HasLoadedResources, 60);
        Check("with the tool that it still wore", pickup.CurrentAttachments.Count == 1);
    }

    [Fact]
    public void AToolInTheAirStillArrives()
    {
        var pickup = _cars.GetFirstCar(CarType.Pickup)!;
        // A progress of exactly 0 means that the tool has started on its way but isn't on the car
        // yet; 0.3 seconds later the work is cancelled.
        Game.Until(() => pickup.CurrentTask is EquipToolCarTask { Progress: 0 }, 60);
        Game.Run(0.3);
        _tasks.CancelWork(pickup, activateImmediately: true);
        Game.Until(() => pickup.CurrentTask is HarvestPackCarTask { Progress: > 0 }, 60);
        var shed = Get<IFieldController>().GetField("BaseField1")!.Toolshed;
        // One tool on the car and three in the shed: the cancelled one has arrived, and the one on
        // the car has left its place.
        Assert.Equal((1, 3), (pickup.CurrentAttachments.Count, shed.ToolPlaces.Count(place => place.HoldsTool)));
    }

    private void Reward(BaseCar car, ResourceData goods) => _rewards.Add(goods.ResId);

    /// <summary>
    /// An existing car is preferred and a new one spawned only if there is none. It must have left
    /// the hangar before it is converted, so the tasks start with a car that stands outside.
    /// </summary>
    private BaseCar Lend(CarType type)
    {
        var car = _cars.GetFirstCar(type) ?? _cars.SpawnNewCar(type)!;
        Game.Until(() => !_cars.IsCarInsideHangar(car), 30);
        _cars.ConvertTutorialCar(car, toRegular: false);
        return car;
    }

    private void Do(BaseCar car, params BaseCarTask[] tasks)
    {
        _tasks.ActivateTutorialCar(car, [.. tasks]);
        Game.Until(() => !car.IsWorking, 180);
        // The extra second lets what the last task set off come to an end before the caller looks.
        Game.Run(1);
    }
}
