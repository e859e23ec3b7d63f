/*
 * Holds the tables of car data, each of them empty rather than null until something fills it.
 */
namespace Game;

public class CarDataContainer : IPartialGameDataContainer
{
    public StringKeyArray<MachineGearData> MachineGearData = new([]);
    public FieldDriverTrainingData[] FieldDriverTrainingData = [];
    public StationDriverTrainingData[] TransDriverTrainingData = [];
    public DeliverDriverTrainingData[] DeliverDriverTrainingData = [];
    public WaterDriverTrainingData[] WaterDriverTrainingData = [];
    public StringKeyArray<MachinesPurchasedData> MachinesPurchasedData = new([]);
    public StringKeyArray<ManagersTransportTiersData> ManagersTransportTiersData = new([]);
    private BasicGameData[] _bgd = [];
    /// <summary>
    /// The first row of _bgd; reading it while that array is empty throws.
    /// </summary>
    public BasicGameData Default => _bgd[0];
}
