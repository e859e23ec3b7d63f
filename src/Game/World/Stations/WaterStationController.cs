/*
 * Builds a WaterStation for each tower view, restores it from the database and saves it again.
 * GetControllers must have collected the views and AcquireDatabase must have opened the stored
 * value before Init runs, as Init uses both. After that cars look for a tower by id or take the
 * one with the fewest refilling cars; both lookups give null when there are no stations.
 */
namespace Game;

/// <summary>The towers at which water cars refill.</summary>
public sealed class WaterStationController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ISavable,
        IFullReset,
        IPathZoneHolder,
        IOnPrestigeChange,
        IWaterStationController
{
    private const string TowerId = "WaterTower"; // all towers share it, so a town has one
    private readonly List<WaterStation> _stations = [];
    private WaterStationView[] _views = [];
    private DbValue<BaseSnapshots<WaterStationSnapshot, string>?> _stationSnapshots = null!;

    public Type ContainerType => typeof(WaterStationDataContainer);

    public void GetControllers(IGetController getHolder) => _views = ViewHolder.GetAllViews<WaterStationView>();

    public void AcquireDatabase(IDataBase db) => _stationSnapshots = new(db, "WaterStationsSnapshots");

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void Init()
    {
        // Null when nothing is stored or no snapshot has this id; the station then starts without
        // refilling cars.
        var saved = _stationSnapshots.Value is { } all ? Array.Find(all.Snapshots, one => one.ID == TowerId) : null;
        foreach (var view in _views)
        {
            var station = new WaterStation(TowerId, view);
            station.SetRefillingCars(saved?.RefillingCarsIds);
            // The spots get Save as a callback, so a change there can write the whole state
            // without knowing this class.
            view.CarSpots.InitCarSpots(Save, saved?.CarSpotSnapshots);
            _stations.Add(station);
        }
        // Names can be set only once the texts are loaded, so this waits in a callback that goes
        // through the stations when it runs. The key is "land." plus the id, here
        // "land.WaterTower", and a missing text becomes an empty name.
        LocalizationController.LocalizeOnDataLoaded(() =>
            _stations.ForEach(static station =>
                station.View.SetDisplayedName(LocalizationController.Localize("land." + station.Id) ?? "")
            )
        );
    }

    /// <summary>
    /// Builds the snapshots anew from the live stations. The ID written here is what Init searches
    /// for on the next start, so the two must stay the same.
    /// </summary>
    public void Save() =>
        _stationSnapshots.Save(
            new()
            {
                Snapshots =
                [
                    .. _stations.Select(station => new WaterStationSnapshot
                    {
                        ID = station.Id,
                        CarSpotSnapshots = station.CarSpots.GetSnapshots(),
                        RefillingCarsIds = station.RefillingCarsIds,
                    }),
                ],
            }
        );

    /// <summary>
    /// Acts on the stored value; the list of stations is left alone.
    /// </summary>
    public void Reset() => _stationSnapshots.Reset();

    public void FullReset() => Reset();

    public void OnPrestigeChange() => Reset();

    public IPathZone[] GetAllPathZones() => [.. _stations];

    /// <summary>
    /// The first station with that id, or null.
    /// </summary>
    public WaterStation? GetWaterStation(string id) => _stations.Find(station => station.Id == id);

    /// <summary>The one with the fewest cars.</summary>
    public WaterStation? GetFreeWaterStation() => _stations.MinBy(station => station.RefillingCars);
}
