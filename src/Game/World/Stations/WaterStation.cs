/*
 * Keeps track of which cars are refilling at one tower, by car id, and passes on the path nodes
 * and car spots of its view. A car enters with OccupyWaterStation and goes with LeaveWaterStation;
 * the controller reads the ids when saving and puts them back with SetRefillingCars.
 */
namespace Game;

/// <summary>A tower at which water cars refill.</summary>
public sealed class WaterStation(string id, WaterStationView view) : IPathZone
{
    private readonly List<string> _refillingCarsIds = [];

    public string Id { get; set; } = id;
    public WaterStationView View => view;
    public PathNode[] PathNodes => view.PathNodes;
    public string? PathZoneId => Id;
    public CarSpots CarSpots => view.CarSpots;
    /// <summary>
    /// A fresh array on each call, so changing it doesn't change the station.
    /// </summary>
    public string[] RefillingCarsIds => [.. _refillingCarsIds];
    public int RefillingCars => _refillingCarsIds.Count;

    public void OccupyWaterStation(BaseCar? car)
    {
        // A car counts once however often it arrives, which keeps RefillingCars equal to the
        // number of different cars.
        if (car is not null && !_refillingCarsIds.Contains(car.CarId))
            _refillingCarsIds.Add(car.CarId);
    }

    public void LeaveWaterStation(BaseCar? car)
    {
        if (car is not null)
            _refillingCarsIds.Remove(car.CarId);
    }

    public void SetRefillingCars(string[]? refillingCarsIds)
    {
        // Null means nothing was saved and leaves the list as it is, whereas an empty array clears
        // it.
        if (refillingCarsIds is null)
            return;
        _refillingCarsIds.Clear();
        _refillingCarsIds.AddRange(refillingCarsIds);
    }
}
