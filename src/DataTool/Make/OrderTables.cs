/*
 * Fills the four order tables: basic settings, rewards for each good, price modifiers and the
 * crystal price for skipping a wait. ResourceData must be set first, as the rewards get one row
 * for each good in it, except the last. The points of a reward are 3, 5 or 8 times PointsFactor,
 * which goes by ResSeq: a good with ResSeq 4 pays 9, 15 and 24, one with ResSeq 6 pays 12, 20 and
 * 32. Orders assigns the same tables, so whichever Fill runs later decides their content.
 */
namespace DataTool;

internal static class OrderTables
{
    public static void Fill(Tables t)
    {
        // A table with a single row. The slot chances add up to 100 in both groups, and so do the
        // six PercentOfStockChance values, so raising one means lowering another.
        t.OrdersBasicGameData =
        [
            new()
            {
                DefaultOrdersData = new() { ManualOrderCount = 3, OrderStockLoadThresholdForWarning = 0.9f },
                OrderTimersData = new() { NewOrderCooldown = 80 },
                StoredProductPriceMarkupData = new() { Type1 = 1, Type2 = 1, Type3 = 1 },
                OrderedProductPriceMarkupData = new() { OrderPriceMarkup = 10 },
                GreatDealChancesData = new() { Slot1Chance = 20, Slot2Chance = 40, Slot3Chance = 40, GreatDealMod = 1.25f },
                VipOrderData = new() { VipOrderDropChance = 18 },
                GarageOrderChancesData = new() { Slot1Chance = 20, Slot2Chance = 40, Slot3Chance = 40 },
                GenerationData = new()
                {
                    PercentOfStockChance50 = 25,
                    PercentOfStockChance60 = 25,
                    PercentOfStockChance70 = 20,
                    PercentOfStockChance80 = 15,
                    PercentOfStockChance90 = 10,
                    PercentOfStockChance100 = 5,
                },
            },
        ];
        // No building makes the last good.
        t.OrderRewardsData = [.. t.ResourceData.Where(good => good.ResId != "res.t4g2").Select(good => new OrderRewardsData
        {
            ResourceID = good.ResId,
            MediumOrderSizeLowThreshold = 8,
            MediumOrderSizeHighThreshold = 15,
            LowOrderRewardParts = 2,
            MediumOrderRewardParts = 3,
            HighOrderRewardParts = 5,
            LowOrderRewardTokens = 3 * PointsFactor(good),
            MediumOrderRewardTokens = 5 * PointsFactor(good),
            HighOrderRewardTokens = 8 * PointsFactor(good),
        })];
        (float Modifier, float Chance)[] prices = [(1, 60), (1.6f, 30), (2.5f, 10)];
        // Number comes from the position, starting at 1, and the three chances add up to 100.
        t.OrderProductPriceModifierData = [.. prices.Select((price, i) => new OrderProductPriceModifierData { Number = i + 1, Modifier = price.Modifier, Chance = price.Chance })];
        // One crystal more from each share of the wait that is left.
        float[] shares = [0, 30, 60, 85];
        // The price is the position plus one, so the shares must stay in rising order: 0 costs 1
        // crystal, 85 costs 4.
        t.OrderCooldownSkipHardPriceData = [.. shares.Select((share, i) => new OrderCooldownSkipHardPriceData { Price = i + 1, MinPercentage = share })];
    }

    /// <summary>Later goods pay more: by then a manager's level costs the points of twenty orders.</summary>
    private static int PointsFactor(ResourceData good) => good.ResSeq switch
    {
        <= 3 => 1,
        <= 5 => 3,
        _ => 4,
    };
}
