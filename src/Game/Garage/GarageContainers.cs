/*
 * Holds the garage tables that GarageController reads; both basic properties take the first row of
 * one array, so reading either needs at least one row there.
 */
namespace Game;

public class GarageDataContainer : IPartialGameDataContainer
{
    private BasicGameData[] _basic = [];
    public StringKeyArray<GarageItemData> GarageItemData = new([]);
    public GarageItemsLevelingData[] GarageItemsLevelingData = [];
    public StringKeyArray<GarageLootboxData> GarageLootboxData = new([]);

    public BasicGameData BasicGameData => _basic[0];
    public BasicGameData.GarageLootboxAdditionalRewardData GarageLootboxAdditionalRewardData =>
        _basic[0].GarageLootboxExtraRewardData;
}
