/*
 * Holds the tables of the race and offers shortcuts to blocks of constants inside TruckBasicData.
 * The tables start out empty, so a reader finds no rows rather than null until they are filled.
 */
namespace Game;

public class CarRaceDataContainer : IPartialGameDataContainer
{
    public StringKeyArray<TruckBossesData> TrackBossesData = new([]);
    public TruckBasicData[] TruckBasicData = [];
    public StringKeyArray<TruckItemsPowerData> TruckItemPowerData = new([]);
    public StringKeyArray<ItemGeneratorCostData> ItemGeneratorCostData = new([]);
    public StringKeyArray<TruckItemsGenData> TruckItemGenData = new([]);
    public StringKeyArray<PlayerTruckLvl> PlayerTruckLvlData = new([]);
    public StringKeyArray<TruckExpData> TruckExpData = new([]);
    public StringKeyArray<TruckItemGenSkipData> TruckItemGenSkipData = new([]);
    public StringKeyArray<SpecialOffersData> SpecialOffers = new([]);

    /// <summary>
    /// These shortcuts look up the first record at each read and keep nothing. They throw an
    /// IndexOutOfRangeException while TruckBasicData is empty, so read them only after the data is
    /// in place; a replaced array shows at once.
    /// </summary>
    public TruckBasicData.Perks PerksData => TruckBasicData[0].PerksData;
    public TruckBasicData.Spread SpreadData => TruckBasicData[0].SpreadData;
    public TruckBasicData.Rating RatingData => TruckBasicData[0].RatingData;
    public TruckBasicData.PlayerBase PlayerBaseData => TruckBasicData[0].PlayerBaseData;
    public TruckBasicData.RarityUnlock RarityUnlock => TruckBasicData[0].RarityUnlockData;
    public TruckBasicData.Autoloot AutolootData => TruckBasicData[0].AutolootData;
    public TruckBasicData.ChampionOffer ChampionOfferData => TruckBasicData[0].ChampionOfferData;
    public TruckBasicData.ExtraBattle ExtraBattleData => TruckBasicData[0].ExtraBattleData;
    public TruckBasicData.RizozorChampion RizozorChampion => TruckBasicData[0].RizozorChampionData;
}
