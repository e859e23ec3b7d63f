/*
 * Holds the game's tables, grouped by the part of the game that reads them. Tables start empty, so
 * a lookup by key finds nothing until rows are put in, while a getter that takes row 0 throws.
 * Containers with a markup table pass it to one shared function, which keeps the fallback of 1 the
 * same for fields, stations, factories and orders.
 */
namespace Game;

/// <summary>
/// One rule for all containers with markups: the row is found by its resource type, and what has no row has no markup.
/// </summary>
public static class ResourceMarkups
{
    /// <summary>
    /// Falls back to 1 in two places: here when the type has no row, and in GetMarkup when the row
    /// lacks the grade. The result can thus be used as a factor without a check.
    /// </summary>
    public static float Of(StringKeyArray<ResourceMarkupData> markups, ResourceType type, int grade) =>
        markups.ContainsIndex((int)type) ? markups[(int)type].GetMarkup(grade) : 1;
}

public class ResourceDataContainer : IPartialGameDataContainer
{
    /// <summary>
    /// FleetTests sets this private field by its name through reflection, so renaming it breaks
    /// that test without a compile error.
    /// </summary>
    private ResourceData[] _resourceData = [];
    public ResourceData[] ResourceData => _resourceData;
}

public class FieldDataContainer : IPartialGameDataContainer
{
    public StringKeyArray<FieldData> FieldData = new([]);
    public StringKeyArray<ResourceMarkupData> ResourceMarkupData = new([]);

    public float GetResourceMarkup(ResourceType resourceType, int grade) =>
        ResourceMarkups.Of(ResourceMarkupData, resourceType, grade);
}

public class StationDataContainer : IPartialGameDataContainer
{
    public StringKeyArray<StationData> StationData = new([]);
    public StringKeyArray<ResourceMarkupData> ResourceMarkupData = new([]);

    public float GetResourceMarkup(ResourceType resourceType, int grade) =>
        ResourceMarkups.Of(ResourceMarkupData, resourceType, grade);
}

public class WaterStationDataContainer : IPartialGameDataContainer;

public class FactoryDataContainer : IPartialGameDataContainer
{
    public StringKeyArray<FactoryMacrosData> FactoryMacrosData = new([]);
    public StringKeyArray<StationData> StationData = new([]);
    public StringKeyArray<FieldData> FieldData = new([]);
    private BasicGameData[] _bgd = [];
    public StringKeyArray<ResourceMarkupData> ResourceMarkupData = new([]);

    /// <summary>
    /// Settings are a table with its values in the first row; reading them while the array is empty
    /// throws IndexOutOfRangeException.
    /// </summary>
    public BasicGameData.OffersData Offers => _bgd[0].Offers;
    public BasicGameData.UtilizeData Utilize => _bgd[0].Utilize;

    /// <summary>
    /// Fields are searched first, so an id present in both tables gives the field. An unknown id
    /// gives null, not an exception.
    /// </summary>
    public IFactoryData? GetFactoryData(string id) =>
        FieldData.ContainsKey(id) ? FieldData[id]
        : StationData.ContainsKey(id) ? StationData[id]
        : null;

    public float GetResourceMarkup(ResourceType resourceType, int grade) =>
        ResourceMarkups.Of(ResourceMarkupData, resourceType, grade);
}

public class StorageDataContainer : IPartialGameDataContainer
{
    public StringKeyArray<POIData> POIData = new([]);
}

public class OrdersDataContainer : IPartialGameDataContainer
{
    private BasicGameData[] _basic = [];
    private OrdersBasicGameData[] _ordersBasic = [];
    public StringKeyArray<OrderProductPriceModifierData> OrderProductPriceMods = new([]);
    public OrderCooldownSkipHardPriceData[] OrderCooldownSkipHardPriceData = [];
    public StringKeyArray<OrderRewardsData> OrderRewardsData = new([]);
    public StringKeyArray<ResourceMarkupData> ResourceMarkupData = new([]);

    /// <summary>
    /// Like the other single-row settings, this needs a filled array; only the markup lookup below
    /// copes with empty tables.
    /// </summary>
    public BasicGameData Basic => _basic[0];
    public OrdersBasicGameData OrdersBasic => _ordersBasic[0];

    public float GetResourceMarkup(ResourceType resourceType, int grade) =>
        ResourceMarkups.Of(ResourceMarkupData, resourceType, grade);
}

/// <summary>What the statistics and the list of buildings know of the production chain.</summary>
public class StatisticContainer : IPartialGameDataContainer
{
    public StringKeyArray<ProductionBuildings> ProductionBuildingsData = new([]);
    private BasicGameData[] _bgd = [];
    public BasicGameData Default => _bgd[0];
}
