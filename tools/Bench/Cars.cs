using System.Numerics;
using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// What cars cost in a logic frame, in microseconds: 24 at work in the first town, and 40 that only drive. The same
/// town without them is taken off.
/// </summary>
internal sealed class Cars : IFigures
{
    private const int Frames = 300;

    public string Name => "cars";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        var (cost, garbage) = AtWork();
        yield return ("cars_us", cost);
        yield return ("cars_alloc_bytes", garbage);
        yield return ("cars_40_us", Driving(40) - Driving(0));
    }

    private static (double Cost, long Garbage) AtWork()
    {
        using var game = Town(out var cars);
        long garbage = Garbage.Median(game, Frames);
        double with = Frame(game);
        foreach (var view in Scenes.Shown<BaseCarView>().ToArray())
            cars.GetCar(view.Node.Name)!.SetActive(false);
        game.Get<CompositionRoot>().SetLoadStatus(false); // nobody ticks them any more, nor anything else: what is left is the town's own life
        return (with - Frame(game), garbage);
    }

    /// <summary>The first town with all its buildings and a full fleet, two minutes later.</summary>
    internal static Headless Town(out CarsController cars)
    {
        var device = new Device { Files = new LocalFiles(), Preferences = new LocalPreferences() };
        var game = new Headless(() => All.AddTaught(1), device);
        game.Until(() => GameState.TownIsSeen);
        var controllers = game.Get<CompositionRoot>().Controllers;
        cars = (CarsController)controllers.Require<ICarsController>();
        LivingTown.Furnish(controllers);
        game.Run(120);
        return game;
    }

    private static double Driving(int count)
    {
        using var game = new Headless(All.Stage);
        game.Frames();
        new Node("Rounds").Add(new Rounds(count));
        game.Run(60);
        return Frame(game);
    }

    /// <summary>
    /// Work of the processor in the quietest of some stretches: other programs may run beside this one.
    /// </summary>
    private static double Frame(Headless game)
    {
        double least = double.PositiveInfinity;
        for (int stretch = 0; stretch < 6; stretch++)
        {
            var before = Environment.CpuUsage.TotalTime;
            game.Frames(Frames);
            least = Math.Min(least, (Environment.CpuUsage.TotalTime - before).TotalMicroseconds / Frames);
        }
        return least;
    }

    /// <summary>Cars that drive from one building of the first town to the next, for ever.</summary>
    private sealed class Rounds : Component
    {
        private readonly Content.Town _town = new(Content.Town.Plans().GetProperty("cities")[0]);
        private readonly (Car Car, PathZoneCarPathTask? Trip)[] _cars;

        public Rounds(int count)
        {
            var types = new[] { CarType.Pickup, CarType.Truck, CarType.Jeep };
            var streets = _town.Nodes.Values.ToArray();
            _cars = new (Car, PathZoneCarPathTask?)[count];
            for (int i = 0; i < count; i++)
            {
                var type = types[i % types.Length];
                var street = streets[i * 7 % streets.Length];
                var car = new Car(Assets.Require<Template<BaseCarView>>($"Cars/{type}View").Make(), type + "_" + i)
                {
                    CurrentZone = new Content.Zone("street", [street]),
                };
                car.SetPositionAndRotation(street.Node.Position, Quaternion.Identity);
                car.SetBaseSpeed(8);
                car.SetSpeed(8);
                _cars[i].Car = car;
            }
        }

        protected override void OnFrame()
        {
            foreach (ref var one in _cars.AsSpan())
            {
                one.Car.Tick();
                one.Trip?.TickTask();
                if (one.Trip is { IsFinished: false })
                    continue;
                one.Trip?.OnTaskFinished();
                one.Trip = new(
                    _town.Zones.Values.ElementAt(Dice.Int(0, _town.Zones.Count)),
                    _town.Roads,
                    CarTaskIds.StoragePathTask,
                    one.Car,
                    0,
                    0
                );
                one.Trip.StartTask();
            }
        }

        protected override void OnFixed()
        {
            foreach (var (car, _) in _cars)
                car.FixedTick();
        }
    }
}
