using System.Numerics;
using Engine;
using Game;
using GameData;
using Xunit;
using static Tests.TestGoods;

namespace Tests.World;

/// <summary>Two mills in an empty yard. The work of the first has three parts, that of the second one.</summary>
public sealed class StationTests : GameTest
{
    private static readonly ResourceData[] Goods = [Wheat, Flour, Eggs, Mayonnaise];
    /// <summary>
    /// Turns wheat into flour, with 10 places on a pallet and 25 seconds of work at growth level 1.
    /// </summary>
    private readonly StationData _millRow = new()
    {
        StationId = "BaseLowStation1",
        ResInId = "res.t1g1",
        ResOutId = "res.t1g2",
        BaseCrops = 10,
        BaseGrow = 25,
        BaseIncome = 6,
        ModIncome = 2,
    };
    /// <summary>
    /// Turns eggs into mayonnaise. Its pallet holds only 4, so the tests of promises fill it
    /// quickly, and ModGrow makes its time depend on the growth level.
    /// </summary>
    private readonly StationData _worksRow = new()
    {
        StationId = "BaseLowStation2",
        ResInId = "res.t2g1",
        ResOutId = "res.t2g2",
        BaseCrops = 4,
        BaseGrow = 30,
        ModGrow = 0.5f,
        BaseIncome = 6,
        ModIncome = 2,
    };
    private readonly List<Resource> _sold = [];
    private DataBaseController _db = null!;
    private StationController _stations = null!;
    private Station _mill = null!;
    private Station _works = null!;

    public StationTests()
    {
        new Node("Ground").Add(new Walkable { Line = [new(-40, 0, 0), new(40, 0, 0)], Width = 40 });
        _db = new();
        Start();
    }

    [Fact]
    public void EveryPartOfTheWorkMakesAUnitInItsShareOfTheTime()
    {
        Give(_mill, Wheat, 2);
        var made = new List<double>();
        double begun = -1;
        _mill.ResourceProduced += _ => made.Add(Clock.Now - begun);
        Frame();
        // The first tick has taken a unit in and begun the work, so times are measured from here.
        begun = Clock.Now;
        Assert.Equal((1, true), (_mill.InResourceCount, _mill.TransformStartTime is not null));
        Run(24);
        // After 24 of 25 seconds the last part still runs, and the second unit of wheat stays
        // where it is.
        Check("the next unit waits for the third part", _mill is { InResourceCount: 1, TransformProcessIndex: 2 });
        Run(1.5);
        // The parts last 1, 2 and 1 of 4, so 25 seconds split into 6.25, 12.5 and 6.25. Rounding
        // to quarters takes out the length of a frame.
        Assert.Equal([6.25, 18.75, 25], made.Select(time => Math.Round(time * 4) / 4));
        // One unit in gives three out, one for each part; the second unit of wheat has meanwhile
        // gone into work.
        Assert.Equal((0, 3), (_mill.InResourceCount, _mill.OutResourceCount));
    }

    [Fact]
    public void WhatFindsNoPlaceOnTheOutPalletIsCountedAndHandedOutFirst()
    {
        for (int i = 0; i < 12; i++)
            _mill.PlaceOutFromPool(false);
        // The pallet holds 10, so two units exist only as a number.
        Assert.Equal((12, 10), (_mill.OutResourceCount, _mill.OutPallet.Count()));
        var records = Enumerable
            .Range(0, 3)
            .Select(_ =>
            {
                var view = _mill.TakeFromOut(out var unit)!;
                Check("its taker shows it", !view.Node.Active);
                Check("its taker shows it", view.Data == Flour);
                return (unit is not null, _mill.OutPallet.Count());
            });
        // The two uncounted by the pallet go first: they come without a record and leave 10
        // standing. The third is a real unit off the pallet, which leaves 9.
        Assert.Equal([(false, 10), (false, 10), (true, 9)], records);
        var made = _mill.MakeOutput();
        Assert.Equal((ResourceType.ResType1, 2, "BaseLowStation1"), (made.ResourceType, made.Grade, made.ProducedBy));
    }

    [Fact]
    public void PlacesArePromisedOnce()
    {
        BaseCar a = Car("a"),
            b = Car("b"),
            c = Car("c");
        Give(_works, Eggs, 2);
        Check("two come", _works.TryReserveInToUnload(a, false));
        Check("two come", _works.TryReserveInToUnload(b, false));
        // Asking again must not use up another place; the three ids counted below are a, b and c,
        // with a in there once.
        Check("two come", _works.TryReserveInToUnload(a, false));
        // There is no free place left, but a may still come because one is promised to it.
        Check("a third finds no room", _works.HasVacantPlaceForResource("a", false));
        Check("a third finds no room", !_works.HasVacantPlaceForResource("c", false));
        Check("a third finds no room", !_works.TryReserveInToUnload(c, false));
        Check("unless his load may be sold", _works.TryReserveInToUnload(c, true));
        Check("unless his load may be sold", _works.InResourceReservedIds.Length == 3);
        Give(_works, Eggs, 2);
        // With 4 of 4 places taken the unit is sold instead of stacked. Its level 7 is there to
        // recognise it in _sold.
        _works.PlaceIn(
            new(ResourceType.ResType2, 1, "BaseField2", 7, 1),
            _works.GetNextTo(true),
            false,
            utilizeOnFullStock: true
        );
        Assert.Equal((4, 7), (_works.InResourceCount, Assert.Single(_sold).ProducedAtLevel));

        _works.PlaceOutFromPool(false);
        Check("one unit for one car", _works.TryReserveOutToLoadFrom(a, false));
        Check("one unit for one car", !_works.TryReserveOutToLoadFrom(b, false));
        Check("one unit for one car", _works.HasResourceToGive("a"));
        Check("one unit for one car", !_works.HasResourceToGive("b"));
        _works.LiftLoadFromOutReserve(a);
        Check("and then for the next", _works.HasResourceToGive("b"));
        Check("and then for the next", !_works.IsReservedOutToLoadFrom(a));
    }

    [Fact]
    public void JeepsGoWhereFewestAreAndLeastIsToDo()
    {
        // A controller without stations answers null instead of failing.
        Assert.Null(new StationController().GetWorkingStation("a"));
        Give(_mill, Wheat, 2);
        // No car is bound anywhere yet, so the goods waiting decide: two at the mill, none at the
        // works.
        Assert.Same(_works, _stations.GetWorkingStation("a"));
        Give(_works, Eggs, 2);
        Assert.Same(_mill, _stations.GetWorkingStation("a"));
        _mill.Reserve(Car("a"));
        // Both hold two units, so now the car bound to the mill tips the choice.
        Assert.Same(_works, _stations.GetWorkingStation("b"));
        _mill.IsPurchased = false;
        // Car a stays with the station it is bound to, even though that one no longer counts as
        // bought.
        Assert.Same(_mill, _stations.GetWorkingStation("a"));
    }

    [Fact]
    public void NothingBeginsWhileTheBuildingIsBuilt()
    {
        Give(_mill, Wheat, 1);
        // The build clip lasts two seconds: after one the wheat must still lie there, after two
        // and a half the work has begun.
        _mill.View.CurrentGPAnimations!.PlayBuild(null);
        Run(1);
        Assert.Equal((1, false), (_mill.InResourceCount, _mill.IsBeginningTransform));
        Run(1.5);
        Assert.NotNull(_mill.TransformEndTime);
    }

    [Fact]
    public void AUnitOnItsWayInWaitsForTheHammers()
    {
        // A real building is used because the yard has only one look, and this test needs several
        // to change between. The mill isn't one of the controller's stations, so the test ticks it
        // by hand.
        var view = (StationView)Assets.Require<Template<BaseFactoryView>>("Buildings/BaseLowStation1").Make();
        var mill = new Station(_millRow, view, Wheat, Flour, _stations) { IsPurchased = true, CurrentGrowthLevel = 1 };
        view.SetViewLevel((int)Look.Patched, false);
        Give(mill, Wheat, 2);
        mill.Tick();
        // A unit that is being carried in still counts as lying on the pallet until the work
        // begins.
        Check("it is being carried", mill is { IsBeginningTransform: true, InResourceCount: 2 });
        view.SetViewLevel((int)Look.Painted, true);
        Game.Run(1.5);
        Give(mill, Wheat, 1);
        // The change of look holds the carried unit back, and goods that arrive meanwhile are
        // simply added.
        Assert.Equal((true, 3, null), (mill.IsBeginningTransform, mill.InResourceCount, mill.TransformEndTime));
        view.SetViewLevel((int)Look.Proud, true);
        Game.Run(1.5);
        Check("the next look takes two seconds more", mill.IsBeginningTransform);
        Game.Run(1);
        Assert.Equal(
            (false, 2, true),
            (mill.IsBeginningTransform, mill.InResourceCount, mill.TransformEndTime is not null)
        );
        // Two places hold exactly one visible unit at full width, so the interrupted carrying left
        // nothing doubled or shrunk.
        Assert.Equal(2, mill.InPallet.Points.Count(point => point.Children is [{ Active: true, LocalScale.X: 1 }]));
    }

    [Fact]
    public void AKilledGameGoesOnWhereItWasSaved()
    {
        Give(_mill, Wheat, 3);
        for (int i = 0; i < 14; i++)
            _mill.PlaceOutFromPool(false);
        var car = Car("Jeep_1");
        _mill.Reserve(car);
        _mill.TryReserveInToUnload(car, false);
        _mill.InCarSpots!.OccupySpot(1, car, save: false);
        // The first part ended at 6.25 seconds and the second runs to 18.75, so 6.25 seconds of it
        // are left.
        Run(12.5); // the second part is half over
        _stations.Save();
        _stations.IsSavingBlockedByTutorial = true;
        // The car leaves after saving was blocked, so the second Save must not write this, and the
        // car is still expected at its spot after the restart.
        _mill.LeaveStation(car);
        _stations.Save();

        _db.Dispose();
        _db = new();
        Start();
        // The 14 units set out and the one made since come back as 10, what the pallet holds; the
        // surplus isn't restored.
        Assert.Equal(
            (2, 10, 1, "Jeep_1", "Jeep_1", 1),
            (
                _mill.InResourceCount,
                _mill.OutResourceCount,
                _mill.TransformProcessIndex,
                _mill.WorkingCarsIds.Single(),
                _mill.InResourceReservedIds.Single(),
                _mill.InCarSpots!.GetSpotIdByCar(car)
            )
        );
        Run(6);
        Assert.Equal(1, _mill.TransformProcessIndex);
        // 6.6 seconds pass the 6.25 that were left, so the part went on from its middle and didn't
        // begin again.
        Run(0.6);
        Assert.Equal((2, 11), (_mill.TransformProcessIndex, _mill.OutResourceCount));
    }

    [Fact]
    public void SpeedAndQualityCountAsTheTableSays()
    {
        _works.SetLevel(3);
        _works.CurrentGrowthLevel = 11;
        // Growth level 11 is ten steps above the first: 30 - 10 * 0.5 = 25 seconds, and 24.5 at
        // the next. In a minute two whole units of 25 seconds get done.
        Assert.Equal(
            (25, 24.5f, 2),
            (
                _stations.GetGrowthTime(_works),
                _stations.GetGrowthTimeNext(_works),
                _stations.GetMinuteGrowth(Mayonnaise)
            )
        );
        Assert.Equal(
            (12, 14.4),
            (_stations.GetIncome(_works, false), Math.Round(_stations.GetIncome(_works, true), 4))
        );
        Assert.Equal(7.2, _stations.GetResourcePrice(Mayonnaise), 4);
        // The 10 fits the row at level 2: 6 + 2 * 2.
        Assert.Equal(10 * 0.5 * 2, _stations.GetResourcePrice(new Resource(ResourceType.ResType2, 2, "", 2, 1)), 4); // at the level at which it was made, twice for the mark-up
    }

    private void Frame()
    {
        Game.Frames();
        // The controller was made by the test, so it is ticked here, after the game's own frame.
        _stations.Tick();
    }

    private void Run(double seconds)
    {
        // Thirty frames make a second, and rounding keeps a length such as 0.6 at its full 18
        // frames.
        for (int i = (int)Math.Round(seconds * 30); i > 0; i--)
            Frame();
    }

    private static void Give(Station station, ResourceData goods, int count)
    {
        // No place is named and selling is off, so give no more than the pallet holds if the count
        // matters.
        for (int i = 0; i < count; i++)
            station.PlaceIn(new(goods.ResourceType, goods.Grade, "", 1, 1), null, false, false);
    }

    private static Car Car(string id) => new(Assets.Require<Template<BaseCarView>>("Cars/PickupView").Make(), id);

    private void Start()
    {
        // Drops the views of the run before, so that the yards made next are the ones found.
        ViewHolder.Reset();
        Yard(ResourceType.ResType1, 1, 2, 1);
        Yard(ResourceType.ResType2, 2);
        Show(Goods);
        _stations = new();
        _stations.GetControllers(
            new Nobody(
                StandIn.For<IResourceController>(
                    ("GetDataById", id => Array.Find(Goods, good => good.ResId == (string?)id[0]))
                ),
                StandIn.For<IFactoryController>(
                    (
                        "UtilizeResource",
                        unit =>
                        {
                            _sold.Add((Resource)unit[0]!);
                            // UtilizeResource hands its price back through its second parameter;
                            // DispatchProxy copies what is left in the argument array to the
                            // caller.
                            unit[1] = 5.0;
                            return null;
                        }
                    )
                )
            )
        );
        _stations.AcquireDatabase(_db);
        _stations.AcquireGameData(
            new StationDataContainer
            {
                StationData = new([_millRow, _worksRow]),
                ResourceMarkupData = new([
                    new() { ResourceType = 1, Grades = [] },
                    new() { ResourceType = 2, Grades = [new() { Grade = 2, Markup = 2 }] },
                ]),
            }
        );
        // Needs the controllers, the database and the rows from above, and makes the stations
        // fetched below.
        _stations.InitFactory();
        _mill = _stations.GetStation("BaseLowStation1")!;
        _works = _stations.GetStation("BaseLowStation2")!;
        foreach (var station in new[] { _mill, _works })
        {
            station.IsPurchased = true;
            station.CurrentGrowthLevel = 1;
            station.View.SetViewLevel(0, false);
        }
        // Comes last, so that saved values replace the defaults set in the loop; with a new game
        // there is nothing to replace them.
        _stations.LoadData();
    }

    /// <summary>With a part of the work for each length.</summary>
    private static void Yard(ResourceType type, params float[] parts) =>
        new Template<StationView>(() =>
        {
            var root = new Node("Yard");
            var look = new Node("Look", root);
            var tent = new Node("Tent", look);
            // Its two seconds are how long building holds up the work.
            tent.Add(new ClipPlayer { Default = new Clip("build", 2) });
            look.Add(
                new GPAnimations
                {
                    Animation = look.Add(new ClipPlayer()),
                    AnimationClipList = [.. parts.Select((seconds, i) => new Clip("part" + i, seconds))],
                    Building = tent,
                }
            );
            return root.Add(
                new StationView
                {
                    ResourceType = type,
                    PathNodes = [],
                    CameraPos = default,
                    LevelViews = [new(0, look)],
                    InPalletView = Pallet("g1"),
                    OutPalletView = Pallet("g2"),
                    InCarSpots = root.Add(new CarSpots { Spots = [new("0", root), new("1", root)] }),
                }
            );

            PalletView Pallet(string grade)
            {
                var pallet = new Node(grade, root);
                return pallet.Add(
                    new PalletView
                    {
                        ResId = $"res.t{(int)type}{grade}",
                        StackPoints = [new Node("Place", pallet) { LocalPosition = Vector3.UnitX }],
                    }
                );
            }
        }).Make();
}
