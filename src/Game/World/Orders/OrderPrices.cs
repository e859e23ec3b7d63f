namespace Game;

/// <summary>
/// What a client pays for a unit: the mean price of what lies in the order stock, and something on top that changes
/// from order to order.
/// </summary>
internal sealed class OrderPrices(
    OrdersDataContainer gameData,
    BaseStorage orderStock,
    IStorageController storages,
    IStationController stations,
    IGarageController? garage
)
{
    /// <summary>The best kind of that type that somebody here makes.</summary>
    public int GradeOf(ResourceType type) => stations.GetHighestGradeOfType(type)?.Grade ?? 1;

    /// <summary>The mean price of what lies in the order stock. There must be some.</summary>
    public static double UnitIn(BaseStorage orderStock, IStorageController storages, ResourceType type) =>
        storages.GetEstimatedCostByType(storages.OrderStockId, type) / orderStock.ResourceCount(type);

    /// <summary>
    /// The reward for so many units, with one draw of the changing part. There must be some in stock.
    /// </summary>
    public double RewardFor(ResourceType type, int count, double factor)
    {
        double unit = UnitIn(orderStock, storages, type);
        double markup = gameData.OrdersBasic.OrderedProductPriceMarkupData.OrderPriceMarkup / 100;
        return (unit + unit * markup * DrawModifier())
            * count
            * factor
            * (1 + (garage?.GetActiveBonusValue(Enums.GarageItemBonusType.OrderSoft) ?? 0));
    }

    private float DrawModifier()
    {
        float drawn = Engine.Dice.Float() * 100,
            sum = 0;
        for (int number = 1; number <= gameData.OrderProductPriceMods.Length; number++)
        {
            var row = gameData.OrderProductPriceMods[number];
            if (sum < drawn && drawn <= sum + row.Chance)
                return row.Modifier;
            sum += row.Chance;
        }
        return gameData.OrderProductPriceMods[1].Modifier;
    }
}
