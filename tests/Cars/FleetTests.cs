using System.Numerics;
using Data.Snapshots;
using Engine;
using Game;
using GameData;
using Xunit;
using static Tests.TestGoods;

namespace Tests.Cars;

/// <summary>The fleet alone, with a hangar without gates on the road of the empty stage.</summary>
public sealed class FleetTests : GameTest
{
    /// <summary>
    /// Shared by all tests, so it must not be changed by one of them. The same two gears serve all
    /// four kinds of car, which lets one set of expected numbers hold for each. Numbers 3 and 4 are
    /// left out of the field drivers on purpose of the income test, which asks for 3.
    /// </summary>
    private static readonly CarDataContainer Tables = new()
    {
        MachineGearData = new([
            .. new[] { "Field", "Delivery", "Station", "Water" }.Select(name => new MachineGearData
            {
                EntityID = name,
                LevelData =
                [
                    new()
                    {
                        Part = "Gear",
                        Start = 5,
                        Upgrade = 0.5f,
                    },
                    new()
                    {
                        Part = "Hold",
                        Start = 4.7f,
                        Upgrade = 2.9f,
                    },
                ],
            }),
        ]),
        FieldDriverTrainingData = [new() { Number = 1, FieldIncome = 3 }, new() { Number = 2 }, new() { Number = 5 }],
        DeliverDriverTrainingData = [new() { Number = 1 }],
        TransDriverTrainingData = [new() { Number = 1 }],
        WaterDriverTrainingData = [new() { Number = 1 }],
    };

    /// <summary>
    /// Lives as long as the test and survives Start, which is what carries saved cars over to the
    /// next controller.
    /// </summary>
    private readonly DataBaseController _db = new();
    private readonly HangarView _hangar;
    private readonly List<string> _active = [];
    private CarsController _cars = null!;
    private bool _hasIntro;
    private int _workLoads;

    /// <summary>
    /// Field initialisers run before this body, so Tables already exists. The settings go in by
    /// reflection because their field is private.
    /// </summary>
    static FleetTests()
    {
        var all = new BasicGameData();
        all.MachineTimersData.PickupTimers = "1";
        all.MachineTimersData.TruckTimers = "1";
        all.MachineTimersData.JeepTimers = "1";
        all.MachineTimersData.WaterTimers = "2.5/3";
        Fill(Tables, "_bgd", new[] { all });
    }

    public FleetTests()
    {
        var node = new Node("hangar");
        _hangar = node.Add(
            new HangarView
            {
                Id = "hangar",
                PathNodes = [],
                CameraPos = default,
                SpawnPoint = new Node("Spawn") { Position = new(0, 0, 5) },
                ParkingSpots = node.Add(
                    new CarSpots
                    {
                        Spots =
                        [
                            .. Enumerable
                                .Range(0, 3)
                                .Select(i => new Node("Spot") { Position = new(0, 0, 20 + 6 * i) }),
                        ],
                    }
                ),
            }
        );
        Start();
    }

    [Fact]
    public void CarsLeaveOneAfterAnother()
    {
        double start = Clock.Now;
        var times = new Dictionary<string, double>();
        var first = _cars.SpawnNewCar(CarType.Pickup)!;
        BaseCar? second = null;
        for (; Clock.Now < start + 4; Frame())
        {
            // The second car is ordered at 0.4 seconds, while the first is still leaving, and may
            // only appear at about 1.2.
            if (second is null && Clock.Now >= start + 0.4)
                second = _cars.SpawnNewCar(CarType.Truck);
            Note("first", first.IsActive);
            Note("second", second is { IsActive: true });
            // Counts only after the first car is out, otherwise gates that have not opened yet
            // would pass for closed ones.
            Note("closed", times.ContainsKey("first") && !_hangar.AreGatesOpen);
        }
        Assert.Equal(["Pickup_0", "Truck_1"], _active);
        foreach (var (what, when) in new[] { ("first", 0), ("second", 1.2), ("closed", 2.9) })
            Assert.InRange(times[what], when, when + 0.17); // each wait ends with a frame

        void Note(string what, bool now)
        {
            if (now)
                times.TryAdd(what, Clock.Now - start);
        }
    }

    [Fact]
    public void AFleetComesBackAsItWas()
    {
        var truck = _cars.SpawnNewCar(CarType.Truck)!;
        var water = (WaterCar)_cars.SpawnNewCar(CarType.WaterCar)!;
        // Gives the truck and the water car time to leave, so that the jeep bought afterwards is
        // the one still inside when the fleet is saved.
        for (int i = 0; i < 120; i++)
            Frame();
        truck.SetPositionAndRotation(new(1, 0, 30), Maths.Turn(new(0, 70, 0)));
        truck.LoadResourcesFromSave([Unit(Flour), Unit(Eggs), Unit(Flour)]);
        water.UseWater();
        var waiting = _cars.SpawnNewCar(CarType.Jeep)!;
        _cars.Save();

        Start();
        Assert.Equal(
            (3, 3, true),
            (
                _cars.TotalCars,
                ((WaterCar)_cars.GetCar(water.CarId)!).WaterUnitsCount,
                _cars.IsCarInsideHangar(_cars.GetCar(waiting.CarId)!)
            )
        );
        // The old reference belongs to the controller before the restart, so the car is fetched
        // again by its id.
        truck = _cars.GetCar(truck.CarId)!;
        Assert.Equal(
            ["1/2", "2/1", "1/2"],
            truck.GetLoadedResources().Select(unit => $"{(int)unit.ResourceType}/{unit.Grade}")
        );
        Check("its load can be seen", truck.Animations.Cargo.Count == 3);
        Check("its load can be seen", truck.Animations.Cargo[1].Data == Eggs);
        Check("same place, same way, same zone", Vector3.Distance(truck.Position, new(1, 0, 30)) < 0.1f);
        Check("same place, same way, same zone", MathF.Abs(truck.MovingAgent.Agent.Node.Angles.Y - 70) < 0.1f);
        Check("same place, same way, same zone", truck.CurrentZone == _hangar);
        // Removes both units of Flour, from below and above the Eggs; the Eggs must then sink to
        // height 0.
        truck.UnloadResourcesInstant(Flour);
        Check("what is thrown away leaves no gap", truck.GetLoadedResources().Length == 1);
        Check("what is thrown away leaves no gap", truck.Animations.Cargo.Single().Node.LocalPosition.Y == 0);
    }

    /// <summary>A place that is gone, a name that means nothing, and a number that comes up twice.</summary>
    [Fact]
    public void OddSavesCostNoCars()
    {
        CarSnapshot[] saved =
        [
            new() { ID = "Truck_1", CurrentZoneId = "gone" },
            new() { ID = "Tractor_2" },
            new()
            {
                ID = "Pickup_2",
                CurrentZoneId = "hangar",
                PosZ = 30,
            },
        ];
        // Writes straight under the key that the fleet reads, without a fleet that could have made
        // such a save itself.
        new DbValue<BaseSnapshots<CarSnapshot, string>>(_db, "CarSnapshotContainer").Save(new() { Snapshots = saved });
        Start();
        Check("it begins anew from the hangar", _cars.GetCar("Truck_1")!.CurrentZone == _hangar);
        Check("it begins anew from the hangar", _cars.IsCarInsideHangar(_cars.GetCar("Truck_1")!));
        // The highest number in the save is 2, so the next car gets 3, whatever its type.
        Assert.Equal("Pickup_3", _cars.SpawnNewCar(CarType.Pickup)!.CarId);
    }

    /// <summary>Loading frees all reservations, so it must be over before a lesson's car makes any.</summary>
    [Fact]
    public void TheWorkIsLoadedAtTheStartEvenWithoutCars()
    {
        Assert.Equal(0, _cars.TotalCars);
        Assert.Equal(1, _workLoads);
    }

    [Fact]
    public void ABorrowedCarIsSavedAsItWasBefore()
    {
        var truck = _cars.GetTutorialCar(CarType.Truck, new(0, 0, 10), default, false)!;
        truck.SetPositionAndRotation(new(0, 0, 40), Quaternion.Identity);
        _cars.Save();
        // While a lesson holds the car it must not count as resting, or it could be given work.
        Check("it gets no work", _cars.GetRestingCars().Length == 0);
        // The car stands at z = 40 by now, but the save holds 10, where the lesson put it.
        Assert.Equal(10, Saved().PosZ);
        _cars.ConvertTutorialCar(truck, true);
        // Handing the car back has to store its real place without a further call to Save, and to
        // activate it once.
        Assert.Equal((40, "Truck_0"), (Saved().PosZ, _active.Single()));

        CarSnapshot Saved() =>
            new DbValue<BaseSnapshots<CarSnapshot, string>>(_db, "CarSnapshotContainer").Value.Snapshots.Single();
    }

    [Fact]
    public void ALessonMayFetchACarThatIsStillInTheHangar()
    {
        var truck = _cars.SpawnNewCar(CarType.Truck)!;
        // No frame passes between buying the jeep and fetching it, so it is still waiting behind
        // the truck.
        var jeep = _cars.SpawnNewCar(CarType.Jeep)!;
        Assert.Equal(jeep, _cars.GetTutorialCar(CarType.Jeep, new(0, 0, 40), default, false));
        Check("it is there", jeep.IsActive);
        Check("it is there", jeep.Position.Z == 40);
        for (int i = 0; i < 120; i++)
            Frame();
        // After the truck has left, the jeep must not follow: it is no longer in the hangar's
        // queue, is not activated and keeps its place.
        Assert.Equal([truck.CarId], _active);
        Assert.Equal(40, jeep.Position.Z);
    }

    [Fact]
    public void ABorrowedCarForgetsItsBay()
    {
        var truck = _cars.GetTutorialCar(CarType.Truck, new(0, 0, 10), default, false)!;
        // Along gives the direction in which to stand at the end, here straight along +z.
        truck.SetPath(new(new Vector3(0, 0, 20)) { Along = Vector3.UnitZ });
        for (int i = 0; i < 150; i++)
            Frame();
        _cars.GetTutorialCar(CarType.Truck, new(0, 0, 40), new(0, 60, 0), false);
        for (int i = 0; i < 60; i++)
            Frame();
        // The second lesson turned the car by 60 degrees. Had it kept the bay's direction, it
        // would have swung back towards 0 during these frames.
        Assert.InRange(Maths.Angle(truck.CarView.Node.Forward, Vector3.UnitZ), 59, 61);
    }

    [Fact]
    public void GradesAndBoostersCountForEveryCar()
    {
        // Start 5 plus 0.5 for each grade above the first plus the garage's 1: grade 1 gives 6,
        // grade 3 gives 7.
        Assert.Equal((6, 7), (_cars.GetSpeed(CarType.Truck, 1), _cars.GetSpeed(CarType.Truck, 3))); // the garage gives 1
        // The trunk grows once in ten grades, and the results fit a table cut to whole numbers:
        // 4.7 counts as 4 and 2.9 as 2, so grade 11 holds 6 and grade 21 holds 8.
        Assert.Equal(
            [4, 4, 6, 8],
            new[] { 1, 10, 11, 21 }.Select(grade => _cars.GetTrunkCapacity(CarType.Jeep, grade))
        );
        // No driver row has the number 3, and -1 reports that.
        Assert.Equal(-1, _cars.GetIncomeByType(CarType.Pickup, 3));
        _cars.SetCarSpeedMultiplier(2);
        var late = _cars.SpawnNewCar(CarType.Pickup)!;
        // A car bought while the booster runs gets it too, 6 * 2 = 12, and its income of 3 comes
        // from the first driver's row.
        Assert.Equal((12, 3), (late.MovingAgent.DefaultSpeed, _cars.GetCarIncome(late)));
        _cars.SetCarSpeedMultiplier(1);
        Assert.Equal(6, late.MovingAgent.DefaultSpeed);
    }

    [Fact]
    public void TrucksDropWhatABetterGradeReplaces()
    {
        var truck = _cars.SpawnNewCar(CarType.Truck)!;
        var jeep = _cars.SpawnNewCar(CarType.Jeep)!;
        foreach (var car in new[] { truck, jeep })
            car.LoadResourcesFromSave([Unit(Wheat), Unit(Eggs), Unit(Wheat)]);
        // Eggs replace nothing in the load. Flour then makes the two units of Wheat go from the
        // truck, which leaves one; the jeep keeps its three.
        _cars.OnResourceUnlocked(Eggs);
        _cars.OnResourceUnlocked(Flour);
        Assert.Equal((1, 1, 3), (truck.TrunkLoad, truck.Animations.Cargo.Count, jeep.TrunkLoad));
    }

    [Fact]
    public void ANewCityBeginsWithTwoCars()
    {
        _cars.SpawnNewCar(CarType.Jeep);
        _cars.OnPrestigeChange();
        _hasIntro = true;
        Start();
        Assert.Equal(
            (2, 1, 1),
            (_cars.TotalCars, _cars.GetPurchasedCarsCount("Field"), _cars.GetPurchasedCarsCount("Delivery"))
        );
    }

    /// <summary>As the store of the game data does.</summary>
    private static T Fill<T>(T container, string field, object value)
    {
        // The name is not checked by the compiler: a wrong one makes GetField return null and the
        // call fail. Private fields are found only if T itself declares them.
        typeof(T)
            .GetField(field, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!
            .SetValue(container, value);
        return container;
    }

    private static Resource Unit(ResourceData data) => new(data.ResourceType, data.Grade, "", 1, 1);

    private void Frame()
    {
        Game.Frames();
        _cars.Tick();
    }

    private void Start()
    {
        // Views stay in the scene when their controller is replaced, so the old ones are removed
        // before the new fleet makes its own. The copy keeps the enumeration apart from the
        // destruction.
        foreach (var old in Scenes.Shown<BaseCarView>().ToArray())
            old.Node.Destroy();
        var bundle = new BundleController();
        var pool = new ResourcePoolController();
        var resources = new ResourceController();
        resources.GetControllers(new Nobody(bundle, pool));
        resources.AcquireGameData(Fill(new ResourceDataContainer(), "_resourceData", new[] { Wheat, Flour, Eggs }));
        resources.Init();
        // Fleet and work need each other, so both are created before either is handed its
        // controllers.
        _cars = new();
        var work = new WorkController();
        work.GetControllers(
            new Nobody(
                _cars,
                StandIn.For<ICarTasksController>(
                    (
                        "LoadWork",
                        _ =>
                        {
                            _workLoads++;
                            return null;
                        }
                    )
                )
            )
        );
        _cars.GetControllers(
            new Nobody(
                work,
                bundle,
                resources,
                StandIn.For<IPathController>(("GetZoneById", id => (string?)id[0] == "hangar" ? _hangar : null)),
                StandIn.For<ICarTasksController>(
                    (
                        "ActivateCar",
                        car =>
                        {
                            _active.Add(((BaseCar)car[0]!).CarId);
                            return null;
                        }
                    )
                ),
                StandIn.For<IGarageController>(("GetSpeedBonus", _ => 1f)),
                StandIn.For<IFactoryIncome>(("GetAllMods", _ => 1f)),
                StandIn.For<ITutorialController>(("IsPrestigeIntroFinished", _ => _hasIntro))
            )
        );
        // Database and tables must be in place before Init, after which the tests expect the saved
        // cars to be there.
        _cars.AcquireDatabase(_db);
        _cars.AcquireGameData(Tables);
        _cars.Init();
    }
}
