/*
 * Lets the whole first town run and checks that its cars keep working, survive being cut off and
 * stay out of each other's way. Time moves only through the game's run, wait and frame calls, so
 * the tests can look at the fleet after each second. Work does this with an audit of reservations,
 * and Goods adds up what exists, so that nothing may vanish or double over a restart. Ids and
 * copied values are carried over a restart, while controllers are fetched anew.
 */
using System.Numerics;
using Data.Snapshots;
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>The first town at work, from the first minute on.</summary>
public sealed class WorkTests : TownTest
{
    /// <summary>
    /// Resolved at each use, because a restart builds new controllers and a kept one would belong
    /// to the game before.
    /// </summary>
    private CarsController Fleet => (CarsController)Get<ICarsController>();
    private StorageController Storages => (StorageController)Get<IStorageController>();

    [Fact]
    public void TheLoopRunsByItself()
    {
        ReachTown();
        // Exactly the price is added, so the purchase takes it away again and the balance read
        // next is what the town started with.
        Wallet.AddSoft(Storages.OrderStock!.Price);
        Storages.PurchaseStorage("OrderStock");
        double before = Wallet.SoftAmount;
        // For each car, where it was, since when, and what it was doing when it last showed a
        // change.
        var still = new Dictionary<BaseCar, (Vector3 At, double Since, string Doing)>();
        int inHub = 0,
            inOrders = 0;
        Storages.HubStock!.ResourcePlaced += _ => inHub++;
        Storages.OrderStock.ResourcePlaced += _ => inOrders++;
        for (int second = 0; second < 600; second++)
        {
            Game.Run(1);
            foreach (var car in Fleet.Cars)
            {
                // Progress and load are part of the text, so a car that stands still while it
                // harvests or loads counts as busy.
                string doing =
                    $"{car.CurrentTask?.ID} {car.CurrentTask?.GetEntityID()} {car.CurrentTask?.Progress} with {car.TrunkLoad}";
                // The entry is renewed when the car is new, has moved, does something else or has
                // no work. The old position stays until then, so slow creeping adds up: at 0.1 a
                // second the limit of 0.5 is passed in the sixth second. Only a working car
                // without any change gets older, and 20 seconds are too many.
                if (
                    !still.TryGetValue(car, out var last)
                    || Vector3.Distance(last.At, car.Position) > 0.5f
                    || last.Doing != doing
                    || !car.IsWorking
                )
                    still[car] = last = (car.Position, Clock.Now, doing);
                Check($"{car.CarId} stands at {car.Position}, {doing}", Clock.Now - last.Since < 20);
            }
        }
        Check($"money: {before} became {Wallet.SoftAmount}", Wallet.SoftAmount > before + 200);
        Check($"{inHub} goods into the barn", inHub >= 20);
        Check($"{inOrders} goods into the order storage", inOrders >= 12);
    }

    /// <summary>
    /// Whatever each car was doing, it goes on with it; nothing stays reserved for a car that doesn't come.
    /// </summary>
    [Fact]
    public void AfterAPowerCutEveryCarGoesOn()
    {
        ReachTown();
        Wallet.AddSoft(1e9);
        foreach (string id in new[] { "BaseField2", "BaseLowStation1" })
            Buildings.PurchaseFactory(id);
        Storages.PurchaseStorage("OrderStock");
        foreach (
            var type in new[]
            {
                CarType.Pickup,
                CarType.Pickup,
                CarType.Jeep,
                CarType.Jeep,
                CarType.Truck,
                CarType.WaterCar,
            }
        )
            Fleet.PurchaseCar(type);
        // Uneven stretches make the cuts fall at different moments of the cars' work, and each
        // round goes on from the last restart.
        foreach (int seconds in new[] { 50, 47, 61, 38, 9, 11, 8, 13, 7, 12 })
        {
            Work(seconds);
            // Copied into plain values before the restart, because the car objects belong to the
            // game that ends here.
            var before = Fleet.Cars.ToDictionary(car => car.CarId, car => (car.Position, car.CurrentTask?.ID));
            int goods = Goods();
            Game.Restart(killed: true);
            // Waits only until the new game runs, not until the town is reached, so the cars have
            // little time to change what is compared next.
            Game.Until(() => Scenes.Find<CompositionRoot>() is { IsRunning: true });
            Assert.Equal(goods, Goods());
            var after = Fleet.Cars.ToArray();
            // Sorted, since the cars may come back in another order. It comes before the checks
            // below because their lookup would throw for an id that wasn't there before.
            Assert.Equal(before.Keys.Order(), after.Select(car => car.CarId).Order());
            Check("where they were", after.All(car => Vector3.Distance(car.Position, before[car.CarId].Position) < 60));
            int same = after.Count(car => car.CurrentTask?.ID == before[car.CarId].ID);
            Check($"{same} of {after.Length} do what they did", same >= after.Length - 3); // a few had just begun something else
            ReachTown();
        }
        Work(60);
        Check(
            "flour",
            Storages.HubStock!.ResourceCount(ResourceType.ResType1)
                + Storages.OrderStock!.ResourceCount(ResourceType.ResType1)
                > 0
        );
    }

    /// <summary>Only a chain's first task begins at once, so all others must be saved again as they were.</summary>
    [Fact]
    public void EveryKindOfTaskIsReadAsItWasWritten()
    {
        ReachTown();
        // The id is kept instead of the car, since it must still name the pickup after the
        // restart.
        string pickup = Fleet.GetFirstCar(CarType.Pickup)!.CarId;
        Game.Until(() => Fleet.GetCar(pickup)!.IsWorking, 60); // it has left the hangar
        // A full save comes first, so that the hand-written tasks below replace only the task list
        // and the rest fits the running town.
        Get<IGameSaver>().SaveAll();
        string tower = Get<IWaterStationController>().GetFreeWaterStation()!.Id;
        // The entity text packs several values, divided by bars. Some kinds appear twice to cover
        // other values, such as empty parts, -1 or both True and False.
        CarTaskSnapshot[] tasks =
        [
            Task(CarTaskIds.ReturnToHangarTask, "hangar|2"),
            Task(CarTaskIds.ReturnToHangarTask, "hangar|3"),
            Task(CarTaskIds.FieldPathTask, "BaseField2"),
            Task(CarTaskIds.FromFieldToStoragePathTask, "HubStock"),
            Task(CarTaskIds.StoragePathTask, "HubStock_BackZone"),
            Task(CarTaskIds.StationPathTask, "BaseLowStation1_BackZone"),
            Task(CarTaskIds.EquipToolTask, "BaseField1|2"),
            Task(CarTaskIds.UnequipToolTask, "BaseField2|-1"),
            Task(CarTaskIds.HarvestPackTask, "BaseField1|5|0|True", progress: -1),
            Task(CarTaskIds.WaterPackTask, "BaseField2|4|0|False", progress: -1),
            Task(CarTaskIds.RefillWaterTask, tower + "|1"),
            Task(CarTaskIds.UnloadToStorageTask, "HubStock|res.t1g1|res.t1g2|3|res.t2g1"),
            Task(CarTaskIds.UnloadToStorageTask, "OrderStock|||-1|"),
            Task(CarTaskIds.LoadFromStorageTask, "HubStock|2|res.t1g1"),
            Task(CarTaskIds.LoadForStationFromStorageTask, "HubStock|1|res.t1g1|BaseLowStation1"),
            Task(CarTaskIds.UnloadToStationTask, "BaseLowStation1|1"),
            Task(CarTaskIds.WaitForResourceAtStation, "BaseLowStation1|7"),
            Task(CarTaskIds.LoadFromStationTask, "BaseLowStation1|2"),
        ];
        // Indices go 0, 2, 4 and so on. The gaps show whether the saved numbers are kept: a list
        // counted afresh would give 1 where 2 is expected.
        foreach (var (i, task) in tasks.Index())
            task.Index = 2 * i;
        new DbValue<BaseSnapshots<CarTaskSnapshot, string>?>(Get<IDataBase>(), "CarTasksSnapshots").Save(
            new() { Snapshots = tasks }
        );
        Game.Host.Frame(0.001); // writes it

        Game.Restart(killed: true);
        Game.Until(() => Scenes.Find<CompositionRoot>() is { IsRunning: true });
        ((CarTasksController)Get<ICarTasksController>()).Save();
        // A new value object reads what the restarted game has stored, not what this test wrote
        // through the other one.
        var saved = new DbValue<BaseSnapshots<CarTaskSnapshot, string>?>(Get<IDataBase>(), "CarTasksSnapshots");
        // The first task is left out on both sides, by the slice and by the index. The filter on
        // the car is needed because other cars' tasks may be in the same list.
        Assert.Equal(
            tasks[1..].Select(Text),
            saved.Value!.Snapshots!.Where(task => task.CarId == pickup && task.Index > 0).Select(Text)
        );

        CarTaskSnapshot Task(string id, string entity, float progress = 0.5f) =>
            new()
            {
                ID = id,
                CarId = pickup,
                EntityID = entity,
                Progress = progress,
            };
        // All fields that must survive in one line, so a difference is readable: the third task
        // gives index 4, its id, "BaseField2" and 0.5.
        static string Text(CarTaskSnapshot task) => $"{task.Index} {task.ID} {task.EntityID} {task.Progress}";
    }

    [Fact]
    public void TrucksThatWaitForGoodsStandInNobodysWay()
    {
        ReachTown();
        Wallet.AddSoft(1e9);
        Storages.PurchaseStorage("OrderStock");
        for (int i = 0; i < 2; i++)
            Fleet.PurchaseCar(CarType.Truck);
        int waiting = 0;
        for (int second = 0; second < 240; second++)
        {
            Game.Run(1);
            // Only trucks that rest and have finished their path are compared; those still driving
            // may pass close to others.
            BaseCar[] idle =
            [
                .. Fleet.GetRestingCars().Where(car => car.CarType == CarType.Truck && car.PathIsFinished),
            ];
            waiting = Math.Max(waiting, idle.Length);
            // A gap below zero means that two footprints overlap. The car itself is skipped, as it
            // would overlap with itself.
            foreach (var car in idle)
                Check(
                    car.CarId + " stands in another one",
                    !idle.Any(other =>
                        other != car && other.MovingAgent.Agent.Footprint.GapTo(car.MovingAgent.Agent.Footprint) < 0
                    )
                );
        }
        // Without this the test could pass with nobody waiting, since an empty or single list has
        // no pairs to compare.
        Check("they had to wait", waiting > 1);
    }

    [Fact]
    public void ATruckWhoseBayStaysTakenStandsAsideAndLeavesItsUnitToOthers()
    {
        ReachTown();
        Wallet.AddSoft(1e9);
        var hub = Storages.HubStock!;
        var truck = Fleet.GetFirstCar(CarType.Truck)!;
        var wheat = hub.Pallets[0];
        var bays = hub.Pallets[0].View.LoadCarSpots!;
        Game.Until(() => wheat.Count() > 0, 120);
        // The bays are marked as taken without a car in them, so no departure will free them. This
        // has to happen before the purchase that gives the truck a reason to load.
        foreach (var bay in bays.CarSpotArray)
            bay.IsOccupied = true;
        Storages.PurchaseStorage("OrderStock");
        Game.Until(() => truck.CurrentTask is CargoCarTask { WaitsForSpot: true }, 120);
        Game.Run(1);
        // While it waits for a bay, the truck still holds its claim on a unit of wheat.
        Assert.Equal([truck.CarId], wheat.LoadingCarIds);
        Game.Run(7);
        // Eight seconds after the wait began it has given up: the claim is gone, so others can
        // load the unit, and the truck has no task.
        Assert.Equal((0, false), (wheat.LoadingCarIds.Count, truck.IsWorking));
        var waiting = hub.View.BackZone!.WaitingSpots!;
        Check(
            "out of the lane",
            Vector3.Distance(truck.Position, waiting.GetSpotOccupiedBy(waiting.GetSpotIdByCar(truck)).Position) < 1
        );

        // With the bays free again, the truck must take up work, renew its claim and give up its
        // waiting spot, for which the lookup then returns -1.
        bays.Clear();
        Game.Until(() => truck.IsWorking, 60);
        Game.Frames(2);
        Assert.Equal((truck.CarId, -1), (wheat.LoadingCarIds.Single(), waiting.GetSpotIdByCar(truck)));
        Game.Until(() => truck.HasLoadedResources, 20);
    }

    /// <summary>Those of stations too: one goes in, one comes out.</summary>
    private int Goods()
    {
        int goods =
            Fleet.Cars.Sum(car => car.TrunkLoad)
            + Storages.HubStock!.Pallets.Concat(Storages.OrderStock!.Pallets).Sum(pallet => pallet.Count());
        var mill = Get<IStationController>().GetStation("BaseLowStation1")!;
        // A unit being transformed has left the intake and isn't on the output pallet yet, so it
        // counts as one: 3 in, 2 out and a running transform make 6. The mill must have been
        // bought before this is called.
        return goods + mill.InResourceCount + mill.OutPallet.Count() + (mill.TransformStartTime is null ? 0 : 1);
    }

    private void Work(int seconds)
    {
        // Made anew for each stretch, because the controllers it looks at are replaced by a
        // restart.
        var audit = new ReservationAudit(Controllers);
        for (int second = 0; second < seconds; second++)
        {
            Game.Run(1);
            // Looking after each second catches a wrong reservation near the moment it appears,
            // even if it would be gone by the end.
            Assert.Empty(audit.Look());
        }
    }
}
