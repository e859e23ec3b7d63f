/*
 * Drives cars by hand through the steps that the game would otherwise take: a test gives a car a
 * path or a task, then alternates Game.Frames, which moves the world, with the car's Tick, which
 * moves its states on. Time limits are measured on the game's Clock. Shakes are counted by the
 * Forward and Maneuver states and add up over a car's life, so a test compares totals or starts
 * with a new car.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>One car alone on the roads of a town.</summary>
public sealed class DrivingTests : GameTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void NoNodeOrPlaceOfALessonLiesOnAnIsland(int city)
    {
        // Cities are numbered from 1 and the designs from 0.
        var town = new Town(TownDesign.All[city - 1]);
        var places = town
            .Plan.GetProperty("locations")
            .EnumerateObject()
            .Select(place => (place.Name, At: town.Nodes[place.Value.GetString()!].Node.Position))
            .Concat(town.Nodes.Select(node => (Name: node.Key, At: node.Value.Node.Position)));
        var barn = town.Nodes["HubStock.yard"].Node.Position;
        // Collects the names of all unreachable places, so that a failure lists them together
        // instead of stopping at the first.
        Assert.Empty(places.Where(place => !Nav.Way(barn, place.At, [])).Select(place => place.Name));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void EveryPlaceCanBeReachedFromEveryOther(int city)
    {
        var town = new Town(TownDesign.All[city - 1]);
        var zones = town.Zones.Values.ToArray();
        var car = Make(CarType.Truck, zones[0].PathNodes[0].Node.Position);
        car.CurrentZone = zones[0];
        // Each round starts with the car at zones[from], goes to and fro between it and each later
        // zone, then moves on to the next. With three zones the trips are 0-1, 1-0, 0-2, 2-0, 0-1,
        // 1-2, 2-1, 1-2, which covers both directions of each pair.
        for (int from = 0; from < zones.Length; from++)
        {
            for (int to = from + 1; to < zones.Length; to++)
            {
                Drive(zones[to]);
                Drive(zones[from]);
            }
            if (from + 1 < zones.Length)
                Drive(zones[from + 1]);
        }

        void Drive(Zone to)
        {
            string trip = $"{car.CurrentZone!.PathZoneId} to {to.PathZoneId}";
            // The counters are never reset here, so the limit of two shakes is checked against
            // their value before the trip.
            int shakes = car.Forward.Shakes + car.Maneuver.Shakes;
            var task = new PathZoneCarPathTask(to, town.Roads, CarTaskIds.StoragePathTask, car, 0, 0);
            task.StartTask();
            // The task ticks after the frame and the car's own tick, so it judges the state the
            // car has just reached.
            for (double start = Clock.Now; !task.IsFinished; task.TickTask())
            {
                Check(trip + " takes too long", Clock.Now < start + 90);
                Check(trip + ": off the road", Nav.Nearest(car.MovingAgent.Agent.Node.Position, 0.1f, out _));
                Game.Frames();
                car.Tick();
            }
            task.OnTaskFinished();
            Check(trip + ": shaken more than twice", car.Forward.Shakes + car.Maneuver.Shakes <= shakes + 2);
        }
    }

    /// <summary>A car that looks to +z at its base speed times a factor.</summary>
    [Theory]
    [InlineData(1, true, false, 2, 3.464)]
    [InlineData(2, true, false, -4, 6.928)]
    [InlineData(1, false, false, -2, 3.464)]
    [InlineData(1, true, true, -2, -3.464)]
    [InlineData(20, true, false, -78.252, 16.633)]
    public void TurnsAreWiderTheFasterACarIs(float factor, bool isLeft, bool backwards, float right, float ahead)
    {
        // The expected points lie 4 units from the car per unit of factor: 2 and 3.464 give 4, 4
        // and 6.928 give 8, 78.252 and 16.633 give 80. Hence the very wide field. The side does
        // not follow from isLeft alone: with it set, factor 1 expects x = 2 and factor 2 expects x
        // = -4.
        new Node("Field").Add(new Walkable { Line = [new(0, 0, -200), new(0, 0, 200)], Width = 400 });
        var node = new Node("Car");
        var moving = new Template<CarMovingAgent>(() =>
            node.Add(new CarMovingAgent { Agent = new Node("Agent", node).Add(new Agent()) })
        ).Make();
        moving.SetBaseSpeed(5);
        moving.SetDefaultSpeed(5 * factor);
        Check("there is ground", moving.TryFindTurnPoint(isLeft, backwards, out var point, false, true));
        Assert.True(Vector3.Distance(new(right, 0, ahead), point) < 0.01f, point.ToString());
    }

    /// <summary>Bays at the barn lie as close as these.</summary>
    [Theory]
    [InlineData(20, false)]
    [InlineData(-20, false)]
    [InlineData(20, true)]
    public void ACarBacksOutOfItsBayToFaceWhereItGoes(float toX, bool hasNeighbours)
    {
        // The car looks to +z while its goals lie behind it at z = -27, so it cannot simply drive
        // forwards out of the bay.
        new Node("Yard").Add(new Walkable { Line = [new(-30, 0, -26), new(30, 0, -26)], Width = 13 });
        var car = Make(CarType.Truck, new(0, 0, -20));
        var neighbours = hasNeighbours
            ? new[] { Make(CarType.Truck, new(-2.85f, 0, -20)), Make(CarType.Truck, new(2.85f, 0, -20)) }
            : [];
        Game.Run(0.5);
        car.SetPath(new([new Vector3(toX, 0, -27)]));
        for (double end = Clock.Now + 8; !car.PathIsFinished; car.Tick())
        {
            Check("it takes too long", Clock.Now < end);
            Check("it backed out to the wrong side", !car.MovingAgent.IsTurningRound);
            // Footprints may overlap by up to 0.15, as the bays are only 2.85 apart.
            foreach (var other in neighbours)
                Check(
                    "it touches a neighbour",
                    car.MovingAgent.Agent.Footprint.GapTo(other.MovingAgent.Agent.Footprint) > -0.15f
                );
            Game.Frames();
        }
        // One manoeuvre has to be enough: a second entry or a single shake fails the test.
        Assert.Equal((1, 0), (car.Maneuver.Entries, car.Maneuver.Shakes + car.Forward.Shakes));
    }

    [Fact]
    public void ACarThatIsSentOnWhileItParksDoesNotLeapThere()
    {
        var car = Make(CarType.Truck, new(0, 0, 1));
        car.CanManual = true;
        car.SetPath(new([new Vector3(0, 0, 15)]));
        // Waits for the moment when the car is already in its final parking move, since that is
        // when the new path must take over.
        Game.Until(
            () =>
            {
                car.Tick();
                return car.MovingAgent.InEndManual;
            },
            10
        );
        car.SetPath(new([new Vector3(0, 0, 55)]));
        double start = Clock.Now;
        Game.Until(
            () =>
            {
                car.Tick();
                return car.PathIsFinished;
            },
            10
        );
        // From about z = 15 to 55 is 40 units, some 5 seconds at speed 8. A leap would end below
        // the range, a car that hangs in its parking above it.
        Assert.InRange(Clock.Now - start, 4.5, 7);
    }

    [Fact]
    public void ACarThatFindsNoGroundToBackOntoStaysAsItStands()
    {
        // A patch of ground only 0.6 long with the car in its middle leaves no room to back into.
        new Node("Island").Add(new Walkable { Line = [new(50, 0, 0), new(50, 0, 0.6f)], Width = 0.6f });
        var car = Make(CarType.Pickup, new(50, 0, 0.3f));
        car.SetDestination(car.Position);
        car.Maneuver.EnterState();
        car.MovingAgent.SetDestination(new(0, 0, 5), true, false);
        car.Maneuver.Tick();
        Game.Lines.Clear(); // that no way leads there
        Assert.Equal(
            (true, Quaternion.Identity),
            (car.Maneuver.IsManeuverFinished, car.MovingAgent.Agent.Node.Rotation)
        );
    }

    [Fact]
    public void ARestoredCarHeadsForTheNodeThatItHeadedFor()
    {
        new Node("Field").Add(new Walkable { Line = [new(0, 0, 0), new(0, 0, 60)], Width = 30 });
        var car = Make(CarType.Pickup, new(0, 0, 1));
        var path = new NodePath([.. Enumerable.Range(1, 5).Select(i => (Vector3?)new Vector3(0, 0, 10 * i))]);
        // Of the five nodes, index 7 is cut to the last, 4, and -1 is raised to 0. A valid 3 heads
        // for z = 40, and NextNodeId is then 4, one past the node being driven to.
        foreach (var (saved, node) in new[] { (7, 4), (3, 3), (-1, 0) })
        {
            car.SetPath(path, saved);
            Assert.Equal(
                (node + 1, 10 * (node + 1)),
                (car.NextNodeId, (int)MathF.Round(car.MovingAgent.CurrentDestination.Z))
            );
        }
    }

    [Fact]
    public void BoosterAndBrakeLights()
    {
        var car = Make(CarType.Truck, new(0, 0, 1));
        var agent = car.MovingAgent;
        var lights = car.CarView.Node.Tree().Single(node => node.Name == "BrakeLights");
        car.SetSpeedMultiplier(0.5f);
        // The multiplier halves the driving speed of 8 to 4 but leaves SpeedMod at 1.
        Assert.Equal((4, 1), (agent.DefaultSpeed, car.SpeedMod));
        car.SetSpeed(8);
        car.SetSpeedMultiplier(1.1f);
        // Read now, because the next multiplier changes what the node shows.
        bool before = Nitro();
        car.SetSpeedMultiplier(2);
        Check("above a tenth more one sees it", !before);
        Check("above a tenth more one sees it", Nitro());
        Check("above a tenth more one sees it", agent.DefaultSpeed == 16);
        // The order of the rows matters, as each speed is judged against the one before: falls of
        // 3, 3 and 2.5 light the lamp, while the fall from 4 to 3 and the rise at the end do not.
        foreach (
            var (speed, shines) in new[]
            {
                (10f, false),
                (7f, true),
                (4f, true),
                (3f, false),
                (0.5f, true),
                (1f, false),
            }
        )
        {
            agent.Agent.Stopped = true;
            for (double until = Clock.Now + 0.45; Clock.Now < until; Game.Frames())
                agent.Agent.Velocity = new(0, 0, speed);
            Check($"at {speed} the light is {shines}", lights.Active == shines);
        }

        bool Nitro() => car.CarView.Node.Tree().Single(node => node.Name == "Nitro").Active;
    }

    /// <summary>
    /// Cars of one type get the same id here, so tests tell them apart by reference. Base speed and
    /// speed are both 8, which the expected times and speeds rely on.
    /// </summary>
    private static Car Make(CarType type, Vector3 at)
    {
        var car = new Car(Assets.Require<Template<BaseCarView>>($"Cars/{type}View").Make(), type + "_1");
        car.SetPositionAndRotation(at, Quaternion.Identity);
        car.SetBaseSpeed(8);
        car.SetSpeed(8);
        return car;
    }
}
