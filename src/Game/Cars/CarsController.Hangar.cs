/*
 * Lets queued cars out of the hangar one by one. QueueInHangar hides a car and lists it, and
 * StartOutHangar opens the gates and runs OutHangar, which places each car at the spawn point and
 * has the tasks controller give it work. SaveSpots stores the parking spots unless a tutorial
 * blocks saving.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>The hangar: who parks there, and who waits behind the gates to drive out.</summary>
public sealed partial class CarsController
{
    private static readonly object BeforeWork = Wait.Seconds(0.5f);
    private static readonly object BetweenCars = Wait.Seconds(0.7f);
    private static readonly object BeforeClosing = Wait.Seconds(0.5f);
    /// <summary>
    /// The queue, in order of arrival. A car stays in it until it has been given time to drive off,
    /// so IsCarInsideHangar remains true for a while after it appears.
    /// </summary>
    private readonly List<BaseCar> _carsInHangar = [];
    private DbValue<BaseSnapshots<CarSpotSnapshot, int>?> _spotSnapshots = null!;
    private bool _isOutHangarStarted;
    private bool _isTicking;

    public IPathZone[] GetAllPathZones() => Hangar is null ? [] : [Hangar];

    public bool IsCarInsideHangar(BaseCar car) => _carsInHangar.Contains(car);

    public void LookAtHangar()
    {
        if (Hangar is not null)
            _camera.SetBuildingPanelPosition(Hangar.CameraPos);
    }

    private void SaveSpots()
    {
        if (Hangar is not null && !IsSavingBlockedByTutorial)
            _spotSnapshots.Save(new() { Snapshots = Hangar.ParkingSpots.GetSnapshots() });
    }

    private void QueueInHangar(BaseCar car)
    {
        if (_carsInHangar.Contains(car))
            return;
        _carsInHangar.Add(car);
        car.SetActive(false);
    }

    private void StartOutHangar()
    {
        // A running OutHangar also picks up cars that are queued meanwhile, so a second run isn't
        // needed.
        if (_isOutHangarStarted || Hangar is not { } hangar)
            return;
        hangar.OpenGates();
        hangar.Run(OutHangar(hangar));
    }

    /// <summary>One after another. While the game still loads nobody could drive off, so they all wait.</summary>
    private IEnumerator OutHangar(HangarView hangar)
    {
        _isOutHangarStarted = _carsInHangar.Count > 0;
        if (!_isOutHangarStarted)
            yield break;
        if (!_isTicking)
            yield return Wait.Until(() => _isTicking);
        while (_carsInHangar.Count > 0)
        {
            var car = _carsInHangar[0];
            car.SetActive(true);
            car.SetPositionAndRotation(hangar.SpawnPoint.Position, hangar.SpawnPoint.Rotation);
            hangar.ParkingSpots.LeaveSpot(hangar.ParkingSpots.GetVacantSpotId(car), true);
            _tasks.CancelWork(car, true);
            yield return Wait.Until(() => hangar.AreGatesOpen);
            if (_carsInHangar.Contains(car))
                _tasks.ActivateCar(car); // a lesson may have fetched it
            yield return BeforeWork;
            // Removed by reference, as the list may have changed during the waits.
            _carsInHangar.Remove(car);
            yield return BetweenCars;
        }
        // Lowered before the wait, so that a new run can start during it. The flag is then up
        // again, and the gates stay open for that run.
        _isOutHangarStarted = false;
        yield return BeforeClosing;
        if (!_isOutHangarStarted)
            hangar.CloseGates();
    }
}
