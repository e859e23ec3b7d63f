/*
 * Fills the water station role with no stations at all: the life-cycle calls do nothing, no path
 * zones are offered, and both lookups return null whatever the id, so a caller has to cope with
 * getting no station.
 */
namespace Game;

/// <summary>The towers at which water cars refill.</summary>
public sealed class WaterStationController : IGetControllers, IGameDataConsumer, IDatabaseUser, IInit, ISavable, IFullReset, IPathZoneHolder, IOnPrestigeChange,
    IWaterStationController
{
    public Type ContainerType => typeof(WaterStationDataContainer);

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void Init() { }
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }

    public IPathZone[] GetAllPathZones() => [];
    public void OnPrestigeChange() { }
    public WaterStation? GetWaterStation(string id) => null;
    public WaterStation? GetFreeWaterStation() => null;
}
