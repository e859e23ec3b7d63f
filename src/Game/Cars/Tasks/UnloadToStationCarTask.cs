/*
 * Unloads one kind of goods, the station's input, from the trunk unit by unit. StartTask goes to a
 * spot only if CanUnload has got a reservation. MoveUnit then sends a unit on its way, and
 * OnUnloaded books it when it lands, pays the reward and reserves for the next one, or finishes.
 */
namespace Game;

/// <summary>Brings a station what it works on. What finds no room there is sold.</summary>
public sealed class UnloadToStationCarTask(
    Station station,
    BaseCar car,
    Action<BaseCar, ResourceData>? rewardCallback,
    int index,
    int carSpotId = -1,
    float progress = -1
) : CargoCarTask(CarTaskIds.UnloadToStationTask, car, index, carSpotId, progress, rewardCallback)
{
    protected override CarSpots? Spots => station.InCarSpots;

    public override void StartTask()
    {
        Car.CanManual = true;
        if (CanUnload())
            GoToSpot();
        else
            IsFinished = true;
    }

    public override string GetEntityID() => station.ID + Sep + SpotText;

    internal static UnloadToStationCarTask? Restore(CarTaskSnapshot saved, BaseCar car, CarTasksController work) =>
        Parts(saved) is [var stationId, var spot, ..] && work.FindStation(stationId, car) is { } station
            ? new(station, car, work.RewardCarTask, saved.Index, Number(spot), saved.Progress)
            : null;

    protected override void MoveUnit()
    {
        if (station.GetNextTo(true) is not { } place)
        {
            Finish();
            return;
        }
        // Set before the unit starts and cleared first in OnUnloaded, so it spans the whole
        // flight.
        IsUnitInFlight = true;
        Car.StartUnloadingResource(station.InResourceData, place, () => OnUnloaded(place), station.PlayPlaceInAudio);
    }

    protected override void Leave()
    {
        base.Leave();
        station.LiftUnloadToInReserve(Car);
    }

    private void OnUnloaded(Engine.Node place)
    {
        IsUnitInFlight = false;
        Car.UnloadResource(station.InResourceData, out var unit);
        if (unit is not null)
        {
            station.PlaceIn(unit, place, withAudio: false, utilizeOnFullStock: true);
            RewardCallback?.Invoke(Car, station.InResourceData);
        }
        // Checked only after the unit is placed and rewarded, so one that was in flight when the
        // work ended still counts.
        if (IsOver)
            return;
        // The old reservation covered the unit just landed; CanUnload takes a fresh one for the
        // next.
        station.LiftUnloadToInReserve(Car);
        if (!CanUnload())
            Finish();
    }

    /// <summary>
    /// Has a side effect: the last test makes the reservation. It stands last so that nothing is
    /// reserved for a car without the goods or a station without room.
    /// </summary>
    private bool CanUnload() =>
        Car.HasResourceInTrunk(station.InResourceData)
        && station.HasVacantPlaceForResource(Car.CarId, true)
        && station.TryReserveInToUnload(Car, true);
}
