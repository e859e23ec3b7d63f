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
        public int ManualOrderCount;
        public float OrderStockLoadThresholdForWarning;
    }

    public class OrderTimers
    {
        public int NewOrderCooldown;
    }

    public class StoredProductPriceMarkup
    {
        public float Type1, Type2, Type3;
    }

    public class OrderedProductPriceMarkup
    {
        public float OrderPriceMarkup;
    }

    public class GreatDealChances
    {
        public float Slot1Chance, Slot2Chance, Slot3Chance, GreatDealMod;
    }

    public class VipOrder
    {
        public int VipOrderDropChance;
    }

    public class GarageOrderChances
    {
        public int Slot1Chance, Slot2Chance, Slot3Chance;
    }

    public class GenerationParameters
    {
        public float PercentOfStockChance50, PercentOfStockChance60, PercentOfStockChance70, PercentOfStockChance80, PercentOfStockChance90, PercentOfStockChance100;
    }
}

public class OrderRewardsData : IGameDataTypeString
{
    public string ResourceID = "";
    public int MediumOrderSizeLowThreshold, MediumOrderSizeHighThreshold, LowOrderRewardParts, MediumOrderRewardParts, HighOrderRewardParts,
        LowOrderRewardTokens, MediumOrderRewardTokens, HighOrderRewardTokens;
    public string ID => ResourceID;
}

public class OrderProductPriceModifierData : IGameDataTypeInt
{
    public int Number;
    public float Modifier, Chance;
    public int ID => Number;
}

public class OrderCooldownSkipHardPriceData : IGameDataTypeInt
{
    public int Price;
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
    public int Product1Count, Product2Count, Product3Count;
    public float Product1CountChance, Product2CountChance, Product3CountChance;
}
