/*
 * Fills the order settings, rewards, price modifiers and skip prices with fixed values. It reads
 * ResourceData, which must be set before, and replaces each of its four tables as a whole, the
 * same ones that OrderTables assigns.
 */
namespace DataTool;

static class Orders
{
    public static void Fill(Tables t)
    {
        // One row only. Both groups of slot chances and the six PercentOfStockChance values each
        // add up to 100.
        t.OrdersBasicGameData =
        [
            new()
            {
                DefaultOrdersData = new() { ManualOrderCount = 3, OrderStockLoadThresholdForWarning = 0.9f },
                OrderTimersData = new() { NewOrderCooldown = 90 },
                StoredProductPriceMarkupData = new() { Type1 = 1, Type2 = 1, Type3 = 1 },
                OrderedProductPriceMarkupData = new() { OrderPriceMarkup = 30 },
                GreatDealChancesData = new() { Slot1Chance = 20, Slot2Chance = 40, Slot3Chance = 40, GreatDealMod = 1.5f },
                VipOrderData = new() { VipOrderDropChance = 18 },
                GarageOrderChancesData = new() { Slot1Chance = 20, Slot2Chance = 40, Slot3Chance = 40 },
                GenerationData = new() { PercentOfStockChance50 = 10, PercentOfStockChance60 = 15, PercentOfStockChance70 = 20, PercentOfStockChance80 = 25, PercentOfStockChance90 = 15, PercentOfStockChance100 = 15 },
            },
        ];
        // A good's place in the chain does not matter for its reward: 3, 5 or 8 points throughout.
        // The good left out is the one that no row of ProductionBuildings makes.
        t.OrderRewardsData = [.. t.ResourceData.Where(r => r.ResId != "res.t4g2").Select(r => new OrderRewardsData
        {
            ResourceID = r.ResId, MediumOrderSizeLowThreshold = 8, MediumOrderSizeHighThreshold = 15,
            LowOrderRewardParts = 2, MediumOrderRewardParts = 3, HighOrderRewardParts = 5,
            LowOrderRewardTokens = 3, MediumOrderRewardTokens = 5, HighOrderRewardTokens = 8,
        })];
        t.OrderProductPriceModifierData = [new() { Number = 1, Modifier = 1, Chance = 60 }, new() { Number = 2, Modifier = 1.6f, Chance = 30 }, new() { Number = 3, Modifier = 2.5f, Chance = 10 }];
        // MinPercentage rises together with the price; a new step needs its place in both orders.
        t.OrderCooldownSkipHardPriceData = [new() { Price = 1, MinPercentage = 0 }, new() { Price = 2, MinPercentage = 30 }, new() { Price = 3, MinPercentage = 60 }, new() { Price = 4, MinPercentage = 85 }];
    }
}
