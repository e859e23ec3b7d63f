namespace Game;

/// <summary>Stations, which make one kind of goods out of another.</summary>
public interface IStationController : IFactory
{
    Station? GetStation(string stationId);

    /// <summary>The station that a jeep should serve.</summary>
    Station? GetWorkingStation(string? carId);
    void SetPurchased(Station station);
    void SetUnlocked(Station station);
    ResourceData[] GetAvailableInResources();
    ResourceData? GetHighestGradeOfType(ResourceType resourceType);
    int PurchasedStationCount { get; }
    bool HasEmptyPallets { get; }
}
