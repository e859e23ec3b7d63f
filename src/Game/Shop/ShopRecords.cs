using CustomCollections;
using Engine;
using Game;

namespace GameData;

/// <summary>
/// What the shop sells. The store writes the price and its text into offers that are paid in store money.
/// </summary>
public class ShopOfferData : IGameDataTypeString
{
    private const string ProductPrefix = "com.velloran.meadowrun.";

    public string ItemID = "";
    public int Amount;
    public PurchaseAmountType AmountType;
    public PriceType PriceType;
    public float Price;
    public string AndroidProductID = "";
    public string IOSProductID = "";
    public bool PurchasedOnce;
    public string? Badge;
    public string PriceText = "";

    public string ID => ItemID;
    public string ShopID => AndroidProductID;

    public string GetOrderName()
    {
        if (!string.IsNullOrEmpty(AndroidProductID))
            return AndroidProductID.Replace(ProductPrefix, "", StringComparison.Ordinal);
        Log.Error("AndroidProductID is NULL or EMPTY!");
        return "";
    }
}

/// <summary>Rewards that one offer gives, in their order.</summary>
public class SpecialOffersData : IGameDataTypeString
{
    public string ItemID = "";
    public bool Reusable;
    public SpecialOfferStageContent[] StageContentData = [];
    public float Timer;
    public int Advertiser;
    public string ID => ItemID;
}

public class SpecialOfferStageContent
{
    public string RewardType = "";
    public int RewardCount;
}

public class BoostersData : IGameDataTypeString
{
    public BoosterOffersType Type;
    public RangeArray Condition = new();
    public float Power;
    public float DurationTimer;
    public float AcceptCDTimer;
    public float RejectCDTimer;
    public float OnScreenTimer;
    public string ID => Type.ToString();
}

public class SpecialDeliveryLevelData : IGameDataTypeInt
{
    public int Level;
    public int MaxOpen;
    public string RewardType = "";
    public string RewardValue = "";
    public int ID => Level;
}

/// <summary>
/// Something that a delivered case may hold, and its chance in percent at each level of the delivery.
/// </summary>
public class SpecialDeliveryPoolData : IGameDataTypeString
{
    public string RewardID = "";
    public string Value = "";
    public SerializableDictionary<int, float> LevelData = new();
    public string ID => RewardID;
}
