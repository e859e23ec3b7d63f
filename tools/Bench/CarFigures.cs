/*
 * Measures what 40 driving cars cost per logic frame on an otherwise empty stage. Measure adds a
 * Rounds component, lets it run for 60 seconds so that the cars are under way, and then divides
 * the work of 1,800 frames by their number. Rounds makes the cars, ticks them and sends each one
 * on a new trip when the last is over.
 */
using System.Numerics;
using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>What a logic frame costs on an empty stage where 40 cars only drive.</summary>
internal sealed class CarFigures : IFigures
{
    private const int Count = 40;
    private const int Frames = 1800;

    public string Name => "cars";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var game = new Headless(All.Stage);
        game.Frames();
        new Node("Rounds").Add(new Rounds(Count));
        game.Run(60);
        // Takes working time instead of time on the clock, so waiting is not counted. The result
        // is a mean, so rare dear frames weigh in.
        var start = OwnTime.Now;
        game.Frames(Frames);
        yield return ("cars_40_us", (OwnTime.Now - start).TotalMicroseconds / Frames);
    }

    /// <summary>Cars that drive from one building of the first town to the next, for ever.</summary>
    private sealed class Rounds : Component
    {
        private readonly Content.Town _town = new(TownDesign.All[0]);
        private readonly (Car Car, PathZoneCarPathTask? Trip)[] _cars;

        public Rounds(int count)
        {
            var types = new[] { CarType.Pickup, CarType.Truck, CarType.Jeep };
            var streets = _town.Nodes.Values.ToArray();
            _cars = new (Car, PathZoneCarPathTask?)[count];
            for (int i = 0; i < count; i++)
            {
                var type = types[i % types.Length];
                // Steps of seven spread the cars over the town, and the same way in each run: with
                // 50 streets, car 8 starts at 56 % 50 = 6.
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
            // The entries are structs, so they are taken by reference. With a copy the new trip
            // would be lost and every frame would start another.
            foreach (ref var one in _cars.AsSpan())
            {
                one.Car.Tick();
                one.Trip?.TickTask();
                // A car without a trip falls through as well, which is how it gets its first one
                // on the first frame.
                if (one.Trip is { IsFinished: false })
                    continue;
                // The old trip is closed before its place is taken.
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
