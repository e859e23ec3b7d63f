/*
 * Groups the game tables by who reads them, so that a consumer such as the loot box controller
 * gets one container and casts it to its own type. The tables start out empty. Properties that
 * read the first basic row throw an index error until that row is there.
 */
namespace Game;

public class ManagersDataContainer : IPartialGameDataContainer
{
    public StringKeyArray<ManufacturerManagerData> ManufacturerManagersData = new([]);
    public StringKeyArray<TransportationManagerData> TransportationManagersData = new([]);
    public StringKeyArray<ManagerTierData> ManagersTierData = new([]);
    public StringKeyArray<StorageManagerData> StorageManagersData = new([]);
    public StringKeyArray<SalesManagerData> SalesManagersData = new([]);
    public StringKeyArray<VipManagerData> VipManagersData = new([]);
    private BasicGameData[] _bgd = [];

    /// <summary>How often a manager's work must have been done before he can be hired.</summary>
    public Dictionary<string, int> ManagerQuestData => _bgd[0].ManagerQuest.GetManagerQuestsDic;

    /// <summary>
    /// Null means that the manager has no tier row; ManagerBase then leaves his Tier null.
    /// </summary>
    public ManagerTierData? GetTierData(string managerId) =>
        ManagersTierData.ContainsKey(managerId) ? ManagersTierData[managerId] : null;
}

/// <summary>
/// The loot box controller starts with an empty one of these, so until it is given data, Generate
/// finds no box and throws.
/// </summary>
public class LootboxesDataContainer : IPartialGameDataContainer
{
    public BasicGameData[] BasicGameData = [];
    /// <summary>
    /// Loot boxes read a single row of this, the one whose smallest order reward is the unit of
    /// manager coins.
    /// </summary>
    public StringKeyArray<OrderRewardsData> OrderRewardsData = new([]);
    public StringKeyArray<LootboxData> Lootboxes = new([]);
    public StringKeyArray<LootboxContentsData> LootboxContents = new([]);
    public BasicGameData.DynamicWeights DynamicWeightsData => BasicGameData[0].DynamicWeightsData;
}

public class TooltipDataContainer : IPartialGameDataContainer
{
    private BasicGameData[] _basic = [];
    public StringKeyArray<GarageItemData> GarageItemData = new([]);
    public StringKeyArray<GarageLootboxData> GarageLootboxData = new([]);
    public StringKeyArray<LootboxData> Lootboxes = new([]);
    public StringKeyArray<LootboxContentsData> LootboxContents = new([]);

    /// <summary>
    /// Reads the first row only, as does the property below.
    /// </summary>
    public BasicGameData BasicGameData => _basic[0];
    public BasicGameData.GarageLootboxAdditionalRewardData GarageLootboxAdditionalRewardData =>
        _basic[0].GarageLootboxExtraRewardData;
}
