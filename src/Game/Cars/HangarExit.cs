using System.Collections;
using Engine;

namespace Game;

/// <summary>Cars that wait behind the gates of the hangar and drive out one after another.</summary>
public sealed class HangarExit(ICarTasksController tasks)
{
    private static readonly object BeforeWork = Wait.Seconds(0.5f);
    private static readonly object BetweenCars = Wait.Seconds(0.7f);
    private static readonly object BeforeClosing = Wait.Seconds(0.5f);
    private readonly List<BaseCar> _cars = [];

    /// <summary>The gates stay open for whoever joins the queue.</summary>
    public bool IsStarted { get; private set; }

    /// <summary>While the game still loads nobody could drive off, so they all wait.</summary>
    public bool CanDrive { private get; set; }
    public bool IsEmpty => _cars.Count == 0;

    public bool Contains(BaseCar car) => _cars.Contains(car);

    /// <summary>It is hidden until its turn comes.</summary>
    public void Add(BaseCar car)
    {
        if (_cars.Contains(car))
            return;
        _cars.Add(car);
        car.SetActive(false);
    }

    /// <summary>Whether it was there. Whoever fetches it shows it.</summary>
    public bool Remove(BaseCar car) => _cars.Remove(car);

    public void Start(HangarView hangar)
    {
        hangar.OpenGates();
        hangar.Run(DriveOut(hangar));
    }

    private IEnumerator DriveOut(HangarView hangar)
    {
        IsStarted = !IsEmpty;
        if (!IsStarted)
            yield break;
        if (!CanDrive)
            yield return Wait.Until(() => CanDrive);
        while (!IsEmpty)
        {
            var car = _cars[0];
            car.SetActive(true);
            car.SetPositionAndRotation(hangar.SpawnPoint.Position, hangar.SpawnPoint.Rotation);
            hangar.ParkingSpots.LeaveSpot(hangar.ParkingSpots.GetVacantSpotId(car), true);
            tasks.CancelWork(car, true);
            yield return Wait.Until(() => hangar.AreGatesOpen);
            if (_cars.Contains(car))
                tasks.ActivateCar(car); // a lesson may have fetched it
            yield return BeforeWork;
            _cars.Remove(car);
            yield return BetweenCars;
        }
        IsStarted = false;
        yield return BeforeClosing;
        if (!IsStarted)
            hangar.CloseGates();
    }
}
