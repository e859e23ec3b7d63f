using System.Numerics;
using Engine;

namespace Game;

/// <summary>The garage of the fleet, with its gates and parking places.</summary>
public sealed class HangarView : Component, IPathZone
{
    public required string Id { get; init; }
    public required PathNode[] PathNodes { get; init; }
    public required Vector3 CameraPos { get; init; }
    public required CarSpots ParkingSpots { get; init; }
    /// <summary>Where new cars stand before they drive out.</summary>
    public required Node SpawnPoint { get; init; }
    public string PathZoneId => Id;

    public bool IsCarParked(BaseCar car) => ParkingSpots.GetSpotIdByCar(car) >= 0;

    protected override void OnCreated() => ViewHolder.AddView(this);
}
