/*
 * Holds the shop's catalogue, the boosters and the special deliveries as data containers. The
 * collections start empty, so lookups by ID find nothing before they are filled; RewardList
 * answers null for an unknown ID.
 */
namespace Game;

public class ShopDataContainer : IPartialGameDataContainer
{
    public StringKeyArray<ShopOfferData> Offers = new([]);
    public StringKeyArray<SpecialOffersData> SpecialOffers = new([]);
    private BasicGameData[] _bgd = [];
    public StringKeyArray<LootboxData> DefaultLootboxes = new([]);
    public StringKeyArray<GarageLootboxData> GarageLootboxData = new([]);
    /// <summary>
    /// Reads the first entry, so it throws while _bgd is empty.
    /// </summary>
    public BasicGameData Default => _bgd[0];

    /// <summary>What that offer brings.</summary>
    public SpecialOffersData? RewardList(string id) => SpecialOffers.ContainsKey(id) ? SpecialOffers[id] : null;
}

public class BoostersContainer : IPartialGameDataContainer
{
    private BasicGameData[] _bgd = [];
    public StringKeyArray<BoostersData> BoostersData = new([]);
    public BasicGameData Default => _bgd[0];
}

public class SpecialDeliveryDataContainer : IPartialGameDataContainer
{
    public SpecialDeliveryPoolData[] SpecialDeliveryPoolData = [];
    public StringKeyArray<SpecialDeliveryLevelData> SpecialDeliveryLevelData = new([]);
}
