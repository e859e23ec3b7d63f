namespace Game;

public interface IWaterStationController
{
    WaterStation? GetWaterStation(string id);

    /// <summary>The tower at which the fewest cars refill.</summary>
    WaterStation? GetFreeWaterStation();
}
