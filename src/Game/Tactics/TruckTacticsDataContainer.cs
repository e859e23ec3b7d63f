/*
 * Holds the tables that the tactics code reads, each empty at first.
 */
namespace Game;

public class TruckTacticsDataContainer : IPartialGameDataContainer
{
    private TruckBasicData[] _truckBasic = [];
    public TruckTacticsData[] TruckTacticsData = [];
    public StringKeyArray<TruckTacticsGenData> TruckTacticsGenData = new([]);
    public StringKeyArray<TacticalChestRewardData> TacticalChestRewardData = new([]);
    /// <summary>
    /// Needs at least one row; an empty array throws.
    /// </summary>
    public TruckBasicData TruckBasicGameData => _truckBasic[0];
}
