/*
 * Default reads the first record, so an empty array throws.
 */
namespace Game;

public class BasicGameDataContainer : IPartialGameDataContainer
{
    private BasicGameData[] _bgd = [];
    public StringKeyArray<ABTestData> ABTestData = new([]);
    public BasicGameData Default => _bgd[0];
}
