namespace DataTool;

/// <summary>
/// What the store asks for an offer in real money. Not part of the game data: stores know their prices themselves.
/// </summary>
public sealed record StorePriceData(string ProductID, decimal Price, string Currency, string PriceText, bool OneTime);

/// <summary>All tables of the game data, one array for each kind of record. The files in Make fill them.</summary>
public sealed class Tables
{
    /// <summary>
    /// A copy in the cache folder is played with when its number is higher than that of the program's own data.
    /// </summary>
    public SupportedAppVersionData Version = new()
    {
        GameDataVersion = 1,
        AndroidVersion = AppVersion.Parse("1.0.0"),
        IOSVersion = AppVersion.Parse("1.0.0"),
    };
    public BasicGameData[] BasicGameData = [];
    public ABTestData[] ABTestData = [];
    public OrdersBasicGameData[] OrdersBasicGameData = [];
    public ResourceData[] ResourceData = [];
    public FieldData[] FieldData = [];
    public StationData[] StationData = [];
    public FactoryMacrosData[] FactoryMacrosData = [];
    public ResourceMarkupData[] ResourceMarkupData = [];
    public POIData[] POIData = [];
    public ProductionBuildings[] ProductionBuildings = [];
    public PrestigeData[] PrestigeData = [];
    public OrderRewardsData[] OrderRewardsData = [];
    public OrderProductPriceModifierData[] OrderProductPriceModifierData = [];
    public OrderCooldownSkipHardPriceData[] OrderCooldownSkipHardPriceData = [];
    public MachineGearData[] MachineGearData = [];
    public FieldDriverTrainingData[] FieldDriverTrainingData = [];
    public DeliverDriverTrainingData[] DeliverDriverTrainingData = [];
    public StationDriverTrainingData[] StationDriverTrainingData = [];
    public WaterDriverTrainingData[] WaterDriverTrainingData = [];
    public MachinesPurchasedData[] MachinesPurchasedData = [];
    public ManagersTransportTiersData[] ManagersTransportTiersData = [];
    public ManufacturerManagerData[] ManufacturerManagerData = [];
    public TransportationManagerData[] TransportationManagerData = [];
    public StorageManagerData[] StorageManagerData = [];
    public SalesManagerData[] SalesManagerData = [];
    public VipManagerData[] VipManagerData = [];
    public ManagerTierData[] ManagerTierData = [];
    public LootboxData[] LootboxData = [];
    public LootboxContentsData[] LootboxContentsData = [];
    public GarageItemData[] GarageItemData = [];
    public GarageItemsLevelingData[] GarageItemsLevelingData = [];
    public GarageLootboxData[] GarageLootboxData = [];
    public TruckTacticsData[] TruckTacticsData = [];
    public TruckTacticsGenData[] TruckTacticsGenData = [];
    public TacticalChestRewardData[] TacticalChestRewardData = [];
    public TruckBasicData[] TruckBasicData = [];
    public TruckBossesData[] TruckBossesData = [];
    public PlayerTruckLvl[] PlayerTruckLvl = [];
    public TruckItemsPowerData[] TruckItemsPowerData = [];
    public TruckItemsGenData[] TruckItemsGenData = [];
    public ItemGeneratorCostData[] ItemGeneratorCostData = [];
    public TruckItemGenSkipData[] TruckItemGenSkipData = [];
    public TruckExpData[] TruckExpData = [];
    public PlayerTaskData[] PlayerTaskData = [];
    public NewbiePassTaskData[] NewbiePassTaskData = [];
    public NewbiePassRewards[] NewbiePassRewards = [];
    public ShopOfferData[] ShopOfferData = [];
    public SpecialOffersData[] SpecialOffersData = [];
    public BoostersData[] BoostersData = [];
    public SpecialDeliveryLevelData[] SpecialDeliveryLevelData = [];
    public SpecialDeliveryPoolData[] SpecialDeliveryPoolData = [];
    public TutorialDialogueData[] TutorialDialogueData = [];
    public HintsData[] HintsData = [];
    public SoundData[] SoundData = [];
    public StorePriceData[] StorePriceData = [];
    public LocalizationData[] LocalizationData = [];

    /// <summary>On which line of its file each task stands: its number, which names it, is counted and not written.</summary>
    internal readonly Dictionary<string, int> TaskLines = [];

    /// <summary>As the game ships them; the words are the lines of the translators' file.</summary>
    public static Tables Make(IEnumerable<string> words)
    {
        var made = new Tables();
        ProductionTables.Fill(made);
        CityTables.Fill(made);
        OrderTables.Fill(made);
        CarTables.Fill(made);
        ManagerTables.Fill(made);
        CardBoxTables.Fill(made);
        GarageTables.Fill(made);
        TacticsTables.Fill(made);
        RaceTables.Fill(made);
        ProgressTables.Fill(made);
        PassTables.Fill(made);
        ShopTables.Fill(made);
        DeliveryTables.Fill(made);
        GlobalTables.Fill(made);
        TalkTables.Fill(made);
        SoundTables.Fill(made);
        TextTables.Fill(made, words);
        return made;
    }

    /// <summary>Gives a data file every table that it has a place for.</summary>
    public GameDataBase Fill(GameDataBase store, params Type[] except)
    {
        foreach (
            var field in GetType()
                .GetFields()
                .Where(field => field.FieldType.IsArray && !except.Contains(field.FieldType.GetElementType()))
        )
            store.SetDataForType((Array)field.GetValue(this)!);
        return store;
    }
}
