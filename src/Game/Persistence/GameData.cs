/*
 * Holds the tables of one data file as private arrays, which no code in the class reads by name.
 * The constructor of GameDataBase lists the fields declared here by reflection, under the element
 * type of each array, and GetDataForType later finds them by that type. So each kind of record may
 * have one field only: of two arrays of the same type the later listed would hide the other. The
 * fields must stay declared in this class, because the listing leaves out inherited ones.
 */
using Game;

namespace GameData;

// The arrays stand in the order of the files; which container takes which is decided by the kind of record alone.

/// <summary>What the game plays with, read anew for every city.</summary>
public sealed class GameData : GameDataBase
{
    /// <summary>
    /// The empty array matters: when the file can't be read, the loader returns a new instance, and
    /// containers then get empty tables. A null here would make the Clone in PrepareContainer fail
    /// and leave the container's field unfilled.
    /// </summary>
    private BasicGameData[] _basicGameData = [];
    private OrdersBasicGameData[] _ordersBasicGameData = [];
    private LocalizationData[] _localizationData = [];
    private ResourceData[] _resourceData = [];
    private FieldData[] _fieldData = [];
    private StationData[] _stationData = [];
    private FactoryMacrosData[] _factoryMacrosData = [];
    private FieldDriverTrainingData[] _fieldDriverTrainingData = [];
    /// <summary>
    /// Found as StationDriverTrainingData: the lookup uses the element type and ignores the field's
    /// name.
    /// </summary>
    private StationDriverTrainingData[] _transDriverTrainingData = [];
    private DeliverDriverTrainingData[] _deliveryDriverTrainingData = [];
    private WaterDriverTrainingData[] _waterDriverTrainingData = [];
    private HintsData[] _hintsData = [];
    private MachineCostData[] _machineCostData = [];
    private MachineGearData[] _machineGearData = [];
    private PlayerTaskData[] _playerTaskData = [];
    private POIData[] _poiData = [];
    private BoostersData[] _boostrsData = [];
    private TutorialDialogueData[] _tutorDialogueData = [];
    private ShopOfferData[] _shopOffersData = [];
    private SpecialOffersData[] _shopSpecialOffersData = [];
    private PrestigeData[] _prestigeData = [];
    private ProductionBuildings[] _productionBuildingsData = [];
    private SoundData[] _soundData = [];
    private GarageItemData[] _garageItemsData = [];
    private GarageItemsLevelingData[] _garageItemsLevelingData = [];
    private SpecialDeliveryLevelData[] _specialDeliveryLevelData = [];
    private TierListData[] _tierListData = [];
    private ManufacturerManagerData[] _manufacturerManagersData = [];
    private TransportationManagerData[] _transportationManagersData = [];
    private StorageManagerData[] _storageManagersData = [];
    private SalesManagerData[] _saleManagersData = [];
    private VipManagerData[] _vipManagersData = [];
    private WorkshopManagerData[] _workshopManagerData = [];
    private ManagerTierData[] _managerTierData = [];
    private LootboxData[] _lootBoxData = [];
    private LootboxContentsData[] _lootBoxContentsData = [];
    /// <summary>
    /// Not to be confused with _machineCostData: a container field of type MachinesPurchasedData[]
    /// gets a clone of this array, one of type MachineCostData[] a clone of the other.
    /// </summary>
    private MachinesPurchasedData[] _machinesCostData = [];
    private SpecialDeliveryPoolData[] _specialDeliveryPoolData = [];
    private TruckBossesData[] _truckBossesData = [];
    private TruckBasicData[] _truckBasicData = [];
    private TruckItemsPowerData[] _truckItemPowerData = [];
    private TruckItemsGenData[] _truckItemGen = [];
    private GarageLootboxData[] _garageLootboxData = [];
    private PlayerTruckLvl[] _truckLvl = [];
    private TruckExpData[] _truckExpData = [];
    private ItemGeneratorCostData[] _itemGeneratorCostData = [];
    private ManagersTransportTiersData[] _managersTransportTiersData = [];
    private TruckItemGenSkipData[] _truckItemGenSkipData = [];
    private TruckTacticsData[] _truckTacticsData = [];
    private TruckTacticsGenData[] _truckTacticsGenData = [];
    private TacticalChestRewardData[] _tacticalChestRewardData = [];
    private OrderProductData[] _orderProductData = [];
    private OrderCooldownSkipHardPriceData[] _orderCooldownSkipHardPriceData = [];
    private OrderProductPriceModifierData[] _orderProductPriceModifierData = [];
    private OrderRewardsData[] _orderGaragePartsData = [];
    private ResourceMarkupData[] _resourceMarkupData = [];
    private ABTestData[] _aBTestData = [];
    private NewbiePassTaskData[] _newbiePassTaskData = [];
    /// <summary>
    /// A further kind of record needs a field of its own here. Without one GetDataForType throws,
    /// and PrepareContainer logs the error and leaves that table as the container made it.
    /// </summary>
    private NewbiePassRewards[] _newbiePassRewards = [];
}
