namespace Game;

/// <summary>Finds in the garage, and what they do for the business while they are in use.</summary>
[Unbuilt]
public sealed class GarageController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ISavable,
        IFullReset,
        ITutorialControl,
        IGarageController,
        IGarageLootboxes
{
    public event Action<GarageItem[]> ItemsInUseChanged
    {
        add { }
        remove { }
    }
    public event Action<GarageItem[]> OnGageItemUpdate
    {
        add { }
        remove { }
    }
    public event Action<Enums.GarageLootboxType> OnGarageLootboxesGeneratedEvent
    {
        add { }
        remove { }
    }
    public Type ContainerType => typeof(GarageDataContainer);
    public bool HasInventoryItems => false;
    public GarageView? GarageView => null;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void Init() { }

    public void Save() { }

    public void Reset() { }

    public void FullReset() { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    public void OpenGarageWindow() { }

    public float GetGlobalIncomeBonus() => 1;

    public bool TryAddGarageItem(string gameDataID) => false;

    public float GetActiveBonusValue(Enums.GarageItemBonusType bonusType) => 0;

    public float GetIncomeBonus(ResourceData resourceData) => 0;

    public float GetIncomeBonus(CarType carType) => 0;

    public int GetLoadBonus(CarType carType) => 0;

    public float GetSpeedBonus(CarType carType) => 0;

    public float GetGrowthBonus(string fieldId) => 0;

    public GarageItem[] GetItemsInUse() => [];

    public GarageItem[] GetAllItems() => [];

    public GarageItem[] GetItemsBySlotType(Enums.GarageItemSlotType slotType) => [];

    public void SetGarageTruckItem(string itemId, ItemType itemType) { }

    public void OpenGarageItemsLootbox(
        string actionGroup,
        string actionName,
        string objectName,
        Enums.GarageLootboxType lootboxType,
        LootboxActionBy lootboxActionBy,
        string actionBy,
        int count,
        Action? onComplete
    ) { }
}
