/*
 * Measures a town's traffic from the log's frame event and blames in the log what looks wrong.
 * Each frame it brings its list of cars up to date, times their tasks and checks for standstill;
 * about once a second it also checks speed, ground, overlaps and silent buildings or storages.
 * Frames are watched from construction on, but goods are counted only after Begin, which attaches
 * the storage handlers and starts the clock behind the hourly and per-minute rates. The shares and
 * rates are worked out from running counters when they are read.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Game;

namespace Bench;

/// <summary>Watches every car of a town at work: who stands still, who races, and whether goods keep flowing.</summary>
internal sealed class Auditor
{
    private const double MostStill = 20; // seconds
    private const double MostSilent = 300; // seconds
    private const float Moved = 0.3f; // metres; nobody sees a graze
    /// <summary>
    /// A factor on the car's speed, to which LookAtSpeed adds one metre: at speed 10 a car may
    /// cover 16 metres between two looks.
    /// </summary>
    private const float TooFast = 1.5f; // metres; nobody sees a graze
    private const float Graze = 0.15f; // metres; nobody sees a graze

    /// <summary>
    /// What was last seen of one car, so that each look can work with differences. It starts from
    /// the car's present state, so earlier shakes and load aren't counted.
    /// </summary>
    private sealed class Watched(BaseCar car)
    {
        public BaseCar Car => car;
        public Vector3 Stood = car.Position;
        public Vector3 SecondAgo = car.Position;
        public double Still;
        public int Shakes = ShakesOf(car);
        public float Speed { get; set; }
        public int Load = car.TrunkLoad;
        public int Units;
        public BaseCarTask? Task;
        public Vector3 WasAt = car.Position;
        public double TaskTime;
        public double TaskWay;
    }

    private readonly PlayLog _log;
    private readonly List<Watched> _cars = [];
    /// <summary>
    /// When each building or storage last gave or received something. The key is the opening of the
    /// sentence that is blamed, so the keys in Begin and in its handler must match word for word.
    /// </summary>
    private readonly Dictionary<string, double> _lastGift = [];
    private readonly IFactoryController _buildings;
    private readonly IStorageController _storages;
    private readonly CarsController _fleet;
    private double _begin;
    private double _second;
    private long _frames;
    private long _idle;
    private int _stored;
    private int _looks;
    private int _overlaps;

    public Auditor(IGetController town, PlayLog log)
    {
        _log = log;
        _buildings = town.Require<IFactoryController>();
        _storages = town.Require<IStorageController>();
        _fleet = (CarsController)town.Require<ICarsController>();
        log.EachFrame += Look;
    }

    public int Stuck { get; private set; }
    public int Shakes { get; private set; }
    public int Delivered { get; private set; }
    public double LongestStill { get; private set; }
    /// <summary>
    /// 30 shakes among 10 cars in half an hour make 6. It means something only once there are cars
    /// and time has passed since Begin.
    /// </summary>
    public double ShakesPerCarAndHour => Shakes / (double)_cars.Count / Hours;
    public double DeliveriesPerMinute => Delivered / Hours / 60;
    public double IdleShare => _idle / (double)Math.Max(1, _frames);

    /// <summary>
    /// How much of its time a car lies in another one, each with its own length. Where two do, both count.
    /// </summary>
    public double OverlapShare => _overlaps / (double)Math.Max(1, _looks);

    /// <summary>Of the goods that reached a storage, those that found no place there.</summary>
    public double SurplusShare => Delivered == 0 ? 1 : 1 - _stored / (double)Delivered;

    /// <summary>By kind of car, task and units moved: how often, seconds, metres.</summary>
    public SortedDictionary<string, (int Count, double Seconds, double Metres)> Times { get; } =
        new(StringComparer.Ordinal);

    private double Hours => (_log.Time - _begin) / 3600;

    /// <summary>From now on every building and storage has to be busy.</summary>
    public void Begin()
    {
        // Call it once per auditor: the handlers below are added at each call, and a second set
        // would count the same goods twice.
        _begin = _log.Time;
        Stuck = 0;
        Shakes = 0;
        _frames = 0;
        _idle = 0;
        _looks = 0;
        _overlaps = 0;
        foreach (var storage in new[] { _storages.HubStock!, _storages.OrderStock! })
        {
            storage.ResourcePlacedByCar += (_, _) => _stored++;
            storage.WorkUpdated += (_, at, goods, work) =>
            {
                if (work != StorageWorkType.UnloadStarted)
                    return;
                // Counted when unloading starts, whereas _stored grows when a unit is placed;
                // SurplusShare lives on the difference. With 100 delivered and 90 placed it is
                // 0.1.
                Delivered++;
                _lastGift[at.StorageId + " received nothing"] = _log.Time;
                // Goods that reach the hub also prove that the building making them still gives.
                // Arrivals at the order storage say nothing about it.
                if (at == _storages.HubStock && _buildings.GetFactory(goods) is { } maker)
                    _lastGift[maker.ID + " gave nothing"] = _log.Time;
            };
            // Without this first entry, a storage that never receives anything would have no key
            // and would never be blamed.
            _lastGift[storage.StorageId + " received nothing"] = _begin;
        }
        foreach (var building in _buildings.GetCurrentProductionLinesInPrestige())
            _lastGift[building.ID + " gave nothing"] = _begin;
    }

    /// <summary>How long each piece of work takes.</summary>
    public void TellTimes()
    {
        foreach (var (work, (count, seconds, metres)) in Times)
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{work, -55} {count, 5} times, {seconds / count, 5:0.0} s, {metres / count, 4:0} m"
                )
            );
    }

    private void Look()
    {
        if (_cars.Count != _fleet.TotalCars)
            MeetCars();
        // Adds one for each car, as _idle does, so IdleShare is a share of car frames: 10 cars
        // over 100 frames make 1000.
        _frames += _cars.Count;
        foreach (var watched in _cars)
            Look(watched);
        if (_log.Time < _second)
            return;
        _second = _log.Time + 1;
        foreach (var watched in _cars)
            LookAtSpeed(watched);
        _looks += _cars.Count;
        foreach (var watched in _cars)
        {
            if (watched.Car.IsActive && LiesInAnother(watched.Car))
                _overlaps++;
        }
        // Goes through a copy, because the loop writes to the dictionary.
        foreach (var (silence, last) in _lastGift.ToArray())
        {
            if (_log.Time - last < MostSilent)
                continue;
            _log.Blame($"{silence} for {MostSilent / 60:0} minutes.");
            // Starts the silence anew, so that a lasting one is blamed every 300 seconds and not
            // at every look.
            _lastGift[silence] = _log.Time;
        }
    }

    private void Look(Watched watched)
    {
        var car = watched.Car;
        // Has to be read before Count, which overwrites the remembered load.
        bool hasMovedGoods = car.TrunkLoad != watched.Load; // a large trunk takes long to fill
        Count(watched);
        if (!car.IsWorking)
        {
            _idle++;
            watched.Still = 0;
            return;
        }
        // Measured from where the car last counted as moved, not from the last frame, so slow
        // creeping adds up until it passes 0.3 metres.
        if (hasMovedGoods || Vector3.Distance(car.Position, watched.Stood) > Moved)
        {
            watched.Stood = car.Position;
            watched.Still = 0;
            return;
        }
        // Lets only the frame that crosses the limit through, so one standstill counts as stuck
        // once however long it lasts. LongestStill goes on growing meanwhile.
        bool was = watched.Still > MostStill;
        watched.Still += Clock.Delta; // behind a video the town stands still with him
        LongestStill = Math.Max(LongestStill, watched.Still);
        if (was || watched.Still <= MostStill)
            return;
        Stuck++;
        _log.Blame(
            $"{car.CarId} stands still at ({car.Position.X:0}, {car.Position.Z:0}) during {car.CurrentTask?.ID} of {car.CurrentTask?.GetEntityID()}, in {car.CurrentState?.GetType().Name}."
        );
    }

    private void MeetCars()
    {
        foreach (var car in _fleet.Cars)
        {
            if (!_cars.Exists(known => known.Car == car))
                _cars.Add(new(car));
        }
    }

    private void Count(Watched watched)
    {
        var car = watched.Car;
        // A change of task closes the old one's tally. This frame's time, way and units already go
        // to the new task, and time without a task is not tallied.
        if (car.CurrentTask != watched.Task)
        {
            if (watched.Task is { } done)
            {
                // The number is padded to two places so that the ordinal order of Times puts 5
                // units before 12.
                string name = $"{car.CarType} {done.ID}{(watched.Units > 0 ? $", {watched.Units, 2} units" : "")}";
                var (count, seconds, metres) = Times.GetValueOrDefault(name);
                Times[name] = (count + 1, seconds + watched.TaskTime, metres + watched.TaskWay);
            }
            watched.Task = car.CurrentTask;
            watched.TaskTime = 0;
            watched.TaskWay = 0;
            watched.Units = 0;
        }
        watched.TaskTime += Host.FrameTime;
        watched.TaskWay += Vector3.Distance(car.Position, watched.WasAt);
        // Loading and unloading both add: taking on 4 and setting down 4 within one task makes 8
        // units.
        watched.Units += Math.Abs(car.TrunkLoad - watched.Load);
        watched.WasAt = car.Position;
        watched.Load = car.TrunkLoad;
    }

    private void LookAtSpeed(Watched watched)
    {
        var car = watched.Car;
        float way = Vector3.Distance(car.Position, watched.SecondAgo);
        int shakes = ShakesOf(car);
        // The higher of the speeds at this look and the last, so a car that slowed down in between
        // isn't taken for racing.
        float speed = Math.Max(car.Speed * car.SpeedMod, watched.Speed); // a booster or a scene may have ended within this second
        watched.Speed = car.Speed * car.SpeedMod;
        // A car that shook since the last look is let off, however far it got.
        if (shakes == watched.Shakes && way > speed * TooFast + 1)
            _log.Blame(
                $"{car.CarId} raced from ({watched.SecondAgo.X:0}, {watched.SecondAgo.Z:0}) to ({car.Position.X:0}, {car.Position.Z:0}) in a second during {car.CurrentTask?.ID} of {car.CurrentTask?.GetEntityID()} at {car.CurrentTask?.Progress:0.00}."
            );
        if (car.IsActive && !Nav.Nearest(car.MovingAgent.Agent.Node.Position, 1, out _))
            _log.Blame(
                $"{car.CarId} left the ground at ({car.Position.X:0}, {car.Position.Z:0}) during {car.CurrentTask?.ID}."
            );
        // The cars' own counters only give totals, so just the growth since the last look is
        // added.
        Shakes += shakes - watched.Shakes;
        watched.Shakes = shakes;
        watched.SecondAgo = car.Position;
    }

    private bool LiesInAnother(BaseCar car)
    {
        var body = car.MovingAgent.Agent.Footprint;
        foreach (var other in _cars)
        {
            // A negative gap means that the footprints overlap: -0.1 passes as a graze, -0.2
            // counts. One such neighbour is enough, so a car adds at most one per look.
            if (other.Car != car && other.Car.IsActive && body.GapTo(other.Car.MovingAgent.Agent.Footprint) < -Graze)
                return true;
        }
        return false;
    }

    /// <summary>
    /// Sums the counters of both ways of driving, so a switch between them loses none.
    /// </summary>
    private static int ShakesOf(BaseCar car) => car.Forward.Shakes + car.Maneuver.Shakes;
}
