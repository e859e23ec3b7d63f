/*
 * Declares two contracts of the garage: one for the finds, the bonuses they give and the events
 * about them, the other for opening a number of boxes of one type. Bonuses can be asked for by
 * bonus type, resource, car or field, so a caller passes the thing it deals with and needn't go
 * through the finds itself.
 */
namespace Game;

/// <summary>Finds in the garage, and what they do for the business while they are in use.</summary>
public interface IGarageController
{
    void OpenGarageWindow();
    float GetGlobalIncomeBonus();
    bool TryAddGarageItem(string gameDataID);

    /// <summary>Over everything in use; 0 without any.</summary>
    float GetActiveBonusValue(Enums.GarageItemBonusType bonusType);
    float GetIncomeBonus(ResourceData resourceData);
    float GetIncomeBonus(CarType carType);
    int GetLoadBonus(CarType carType);
    float GetSpeedBonus(CarType carType);

    /// <summary>Seconds less.</summary>
    float GetGrowthBonus(string fieldId);
    event Action<GarageItem[]> ItemsInUseChanged;
    event Action<GarageItem[]> OnGageItemUpdate;
    GarageItem[] GetItemsInUse();
    GarageItem[] GetAllItems();
    GarageItem[] GetItemsBySlotType(Enums.GarageItemSlotType slotType);
    bool HasInventoryItems { get; }
    /// <summary>
    /// Can be null, so callers have to check it before they use the view.
    /// </summary>
    GarageView? GarageView { get; }
    void SetGarageTruckItem(string itemId, ItemType itemType);
}

public interface IGarageLootboxes
{
    void OpenGarageItemsLootbox(
        string actionGroup,
        string actionName,
        string objectName,
        Enums.GarageLootboxType lootboxType,
        LootboxActionBy lootboxActionBy,
        string actionBy,
        int count,
        Action? onComplete
    );
    event Action<Enums.GarageLootboxType> OnGarageLootboxesGeneratedEvent;
}
