/*
 * Loads a station's finished goods into the car, one unit after the other. CanLoad is the gate at
 * the start, before a unit is taken and after it has landed; it also renews the car's reservation
 * on the output. Leave gives back both the reservation and the car's claim on the station.
 */
namespace Game;

/// <summary>Fetches what a station has made.</summary>
public sealed class LoadFromStationCarTask(
    Station station,
    BaseCar car,
    int index,
    int carSpotId = -1,
    float progress = -1
) : CargoCarTask(CarTaskIds.LoadFromStationTask, car, index, carSpotId, progress)
{
    protected override CarSpots? Spots => station.OutCarSpots;

    public override void StartTask()
    {
        Car.CanManual = true;
        if (CanLoad())
            GoToSpot();
        else
            IsFinished = true;
    }

    public override string GetEntityID() => station.ID + Sep + SpotText;

    internal static LoadFromStationCarTask? Restore(CarTaskSnapshot saved, BaseCar car, CarTasksController work) =>
        Parts(saved) is [var stationId, var spot, ..] && work.FindStation(stationId, car) is { } station
            ? new(station, car, saved.Index, Number(spot), saved.Progress)
            : null;

    protected override void MoveUnit()
    {
        if (!CanLoad() || station.TakeFromOut(out var unit) is not { } view)
        {
            Finish();
            return;
        }
        IsUnitInFlight = true;
        view.Node.Active = true;
        // Booked when the unit leaves the station, not when its view lands; without a unit from
        // the output, MakeOutput supplies the cargo.
        Car.LoadResource(unit ?? station.MakeOutput());
        Car.StartLoadingResource(view, OnLoaded);
    }

    protected override void Leave()
    {
        base.Leave();
        station.LiftLoadFromOutReserve(Car);
        station.LeaveStation(Car);
    }

    private void OnLoaded()
    {
        IsUnitInFlight = false;
        // Leave has its own release of the reservation, so a late landing must not reserve again
        // through CanLoad.
        if (IsOver)
            return;
        station.LiftLoadFromOutReserve(Car);
        if (!CanLoad())
            Finish();
    }

    /// <summary>
    /// The order matters: the last call reserves, so it must run after the trunk and the stock have
    /// been checked.
    /// </summary>
    private bool CanLoad() =>
        Car.CanLoadResource && station.HasResourceToGive(Car.CarId) && station.TryReserveOutToLoadFrom(Car, false);
}
