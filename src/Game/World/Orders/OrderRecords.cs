/*
 * Holds the tunable numbers behind the orders as plain records without logic. Each top-level
 * record that is looked up has an ID taken from one of its own fields, or a fixed one for the
 * single record of basic settings. That record groups its numbers in nested objects, which exist
 * from the start. OrderPrices, WaitNewOrdersPanel and OrdersController read some of these values
 * and rely on their units and on the numbering of the rows.
 */
using Game;

namespace GameData;

public class OrdersBasicGameData : IGameDataTypeString
{
    public DefaultOrders DefaultOrdersData = new();
    public OrderTimers OrderTimersData = new();
    public StoredProductPriceMarkup StoredProductPriceMarkupData = new();
    public OrderedProductPriceMarkup OrderedProductPriceMarkupData = new();
    public GreatDealChances GreatDealChancesData = new();
    public VipOrder VipOrderData = new();
    public GarageOrderChances GarageOrderChancesData = new();
    public GenerationParameters GenerationData = new();

    public string ID => "OrdersBasic";

    public class DefaultOrders
    {
        /// <summary>
        /// Saved manual orders are restored only if exactly this many of them are still sound;
        /// otherwise all of them are dropped.
        /// </summary>
        public int ManualOrderCount;
        public float OrderStockLoadThresholdForWarning;
    }

    public class OrderTimers
    {
        public int NewOrderCooldown;
    }

    public class StoredProductPriceMarkup
    {
        public float Type1;
        public float Type2;
        public float Type3;
    }

    public class OrderedProductPriceMarkup
    {
        /// <summary>
        /// In percent. OrderPrices adds it to the mean unit price after multiplying it by the drawn
        /// modifier: a unit of 10, a markup of 20 and a modifier of 1.5 make 10 + 10 * 0.2 * 1.5 =
        /// 13.
        /// </summary>
        public float OrderPriceMarkup;
    }

    public class GreatDealChances
    {
        public float Slot1Chance;
        public float Slot2Chance;
        public float Slot3Chance;
        public float GreatDealMod;
    }

    public class VipOrder
    {
        public int VipOrderDropChance;
    }

    public class GarageOrderChances
    {
        public int Slot1Chance;
        public int Slot2Chance;
        public int Slot3Chance;
    }

    public class GenerationParameters
    {
        public float PercentOfStockChance50;
        public float PercentOfStockChance60;
        public float PercentOfStockChance70;
        public float PercentOfStockChance80;
        public float PercentOfStockChance90;
        public float PercentOfStockChance100;
    }
}

public class OrderRewardsData : IGameDataTypeString
{
    public string ResourceID = "";
    public int MediumOrderSizeLowThreshold;
    public int MediumOrderSizeHighThreshold;
    public int LowOrderRewardParts;
    public int MediumOrderRewardParts;
    public int HighOrderRewardParts;
    public int LowOrderRewardTokens;
    public int MediumOrderRewardTokens;
    public int HighOrderRewardTokens;
    public string ID => ResourceID;
}

public class OrderProductPriceModifierData : IGameDataTypeInt
{
    /// <summary>
    /// OrderPrices asks for the rows from 1 up to their count, so the numbers must start at 1 and
    /// have no gaps.
    /// </summary>
    public int Number;
    public float Modifier;
    /// <summary>
    /// In percent, added up row by row against a draw of up to 100. With chances of 30 and 70, a
    /// draw of 45 falls to the second row. A draw that no row covers gets the modifier of row 1.
    /// </summary>
    public float Chance;
    public int ID => Number;
}

public class OrderCooldownSkipHardPriceData : IGameDataTypeInt
{
    public int Price;
    /// <summary>
    /// In percent of the whole wait: the price holds while at least this much of it is left.
    /// </summary>
    public float MinPercentage;
    public int ID => Price;
}

public class OrderProductData : IGameDataTypeInt
{
    public int StorageCapacity;
    public OrderProductDataItem[] OrderProductDataItems = [];
    public int ID => StorageCapacity;
}

public class OrderProductDataItem
{
    public int Product1Count;
    public int Product2Count;
    public int Product3Count;
    public float Product1CountChance;
    public float Product2CountChance;
    public float Product3CountChance;
}
