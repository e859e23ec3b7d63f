/*
 * Simulates a town's traffic frame by frame and sums up stuck cars, trips, waiting, overlaps and
 * the cost of a frame. Run loads an empty scene, starts the fleet and loops over game time; within
 * the loop Compare measures overlaps into the shared counters and Shoot adds pictures to an
 * optional film. The counters are never reset, so an instance serves for one run. The number of
 * stuck cars is also the result of the mode.
 */
using System.Diagnostics;
using System.Numerics;
using Content;
using Engine;

namespace Bench;

/// <summary>Drives a town full of cars, without a window, and says how they fared. Ends with the number of cars that stood still without a reason.</summary>
internal sealed class Traffic : IMode
{
    /// <summary>Metres that nobody sees.</summary>
    internal const float Graze = 0.15f;
    private List<Driver> _cars = [];
    /// <summary>
    /// Samples count the calls of Compare, overlaps the pairs found too deep in one another; the
    /// depths are summed for the average.
    /// </summary>
    private int _samples, _overlaps;
    private double _depths;
    private bool _loud;

    public string Name => "traffic";
    public string Help => "TOWN SEED MINUTES [--cars N] [--fast] [--loud] [--film FILE FROM SECONDS EVERY X Z METRES]: drives a town full of cars and says how they fare";

    public int Run(Words words)
    {
        // Without --cars, towns 1 and 2 get 24 cars and later ones 40. The town is counted from 1,
        // the list of cities from 0.
        int number = (int)words.Number(0, 1), seed = (int)words.Number(1, 1), count = (int)words.Number("cars", number < 3 ? 24 : 40);
        double minutes = words.Number(2, 10);
        _loud = words.Has("loud");
        using var game = new Headless(() => { All.Stage(); Scenes.Define(1, "Traffic", () => { }); });
        Dice.Seed(seed);
        Scenes.Load(1);
        game.Frames(2);
        var town = new Town(Town.Plans().GetProperty("cities")[number - 1]);
        _cars = Fleet.Start(town, count, words.Has("fast") ? 2 : 1).Drivers;

        // The film's seven words by place: 0 file, 1 from, 2 seconds, 3 every, 4 X, 5 Z, 6 metres.
        string[] film = [.. words.All("film")];
        float Of(int place) => (float)Words.Number(film[place]);
        var picture = film.Length == 0 ? null : new Film(town.Plan, new(Of(4), Of(5)), Of(6), 420);
        var known = new HashSet<Driver>();
        int frame = 0, shots = 0, stuck = 0;
        double logic = 0;
        // This is time in the game, not on the clock, so the loop runs as fast as the machine can.
        for (double time = 0; time < minutes * 60; time += Host.FrameTime)
        {
            // Only the frame itself is timed; comparing and filming stay out of the logic figure.
            long start = Stopwatch.GetTimestamp();
            game.Frames();
            logic += Stopwatch.GetElapsedTime(start).TotalMicroseconds;
            if (frame++ % 30 == 0) Compare(time);
            foreach (var driver in _cars)
            {
                // A car counts as stuck once it has stood for 20 seconds, and once only while it
                // goes on standing. When it has moved it is forgotten, so standing still again
                // counts anew.
                if (driver.Still < 20) { known.Remove(driver); continue; }
                if (!known.Add(driver)) continue;
                stuck++;
                if (_loud) Console.WriteLine($"{time:F0} s: {driver} stands, waits for {_cars.Find(other => other.Car.MovingAgent.Agent == driver.Car.MovingAgent.Agent.WaitsFor)}");
            }
            // The next picture is due at the start plus shots times the interval. From 10, for 6
            // seconds, every 2 gives pictures at about 10, 12, 14 and 16; the fifth would be 8
            // seconds in, past the 6, and is left out.
            if (picture is null || shots * Of(3) is var next && (next > Of(2) || time < Of(1) + next)) continue;
            Shoot(picture);
            shots++;
        }
        picture?.SaveStrip(film[0], 4);

        int Sum(Func<Driver, int> what) => _cars.Sum(what);
        int trips = Sum(driver => driver.Trips);
        Console.WriteLine($"town {number}, seed {seed}: {stuck} stuck, longest still {_cars.Max(driver => driver.LongestStill):F0} s; {trips / minutes:F1} trips a minute, {_cars.Sum(driver => driver.DriveTime) / _cars.Sum(driver => driver.FreeTime):F2} x free time, longest {_cars.Max(driver => driver.LongestDrive):F0} s; "
            + $"{Sum(driver => driver.Car.Maneuver.Entries) / (double)trips:F2} manoeuvres a trip, {Sum(driver => driver.Car.Forward.Shakes + driver.Car.Maneuver.Shakes)} shakes; waiting for places {_cars.Sum(driver => driver.WaitTime) / minutes / 60 / count:P1}; "
            + $"overlapping {100.0 * _overlaps / _samples / count:F1} % of the time by {_depths / Math.Max(1, _overlaps):F1}; a logic frame takes {logic / frame:F0} us; {game.Lines.Count(line => line.Level >= LogLevel.Error)} errors");
        return stuck;
    }

    private void Shoot(Film film)
    {
        film.Clear();
        foreach (var driver in _cars) film.Car(driver.Car.CarView.Node.Position, driver.Car.CarView.Node.Forward, driver.Paint, driver.Car.MovingAgent.Agent.WaitsFor is not null);
        film.Keep();
    }

    private void Compare(double time)
    {
        _samples++;
        for (int i = 0; i < _cars.Count; i++)
        {
            // Stopping below i compares each pair once and no car with itself.
            for (int j = 0; j < i; j++)
            {
                float depth = Overlap(_cars[i].Car.CarView.Node, _cars[j].Car.CarView.Node);
                if (depth <= Graze) continue;
                (_overlaps, _depths) = (_overlaps + 1, _depths + depth);
                if (_loud && depth > 2) Console.WriteLine($"{time:F0} s: {_cars[i]} and {_cars[j]} overlap by {depth:F1}");
            }
        }
    }

    /// <summary>How far two bodies lie in one another.</summary>
    internal static float Overlap(Node a, Node b)
    {
        var between = b.Position - a.Position;
        // A body reaches 2.3 ahead and 1.2 aside, so its corner is at most 2.6 from the centre.
        // Two can touch only within 5.19 of each other, whose square is 26.9, so beyond 28 the
        // axes needn't be tried.
        if (between.LengthSquared() > 28) return 0;
        float least = float.PositiveInfinity;
        // Two rectangles are apart if they are apart along any of their own axes, so the smallest
        // overlap along the four is the depth. Side by side with the same heading and 2 between
        // centres, the sides give 1.2 + 1.2 - 2 = 0.4 and the lengths 4.6, so the answer is 0.4.
        foreach (var axis in new[] { a.Forward, a.Right, b.Forward, b.Right })
        {
            float half = 0;
            foreach (var car in new[] { a, b }) half += MathF.Abs(Vector3.Dot(car.Forward, axis)) * 2.3f + MathF.Abs(Vector3.Dot(car.Right, axis)) * 1.2f;
            least = Math.Min(least, half - MathF.Abs(Vector3.Dot(between, axis)));
        }
        // A negative value is a gap along some axis, which means no overlap.
        return Math.Max(0, least);
    }
}
