/*
 * Holds the rows that describe managers of several kinds, their levels, and the contents of
 * lootboxes. A manager row carries an ID and an array of level rows and hands both on through
 * IManagerData; a level row gives its level and two costs through IManagerLevelData, so shared
 * code can price any kind without knowing its class. ManagerTierData stands apart and maps a tier
 * to the manager levels asked for there. Arrays start empty rather than null, so a row that was
 * never filled can still be enumerated.
 */
using Game;

namespace GameData;

public class ManufacturerManagerData : IManagerData<ManufacturerManagerLevelData>
{
    public string ManagerID = "";
    public string Icon = "";
    public ManufacturerManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
    public string IconId => Icon;
    /// <summary>
    /// Implemented explicitly, so the name Levels is seen only through the interface; code that
    /// holds the class itself uses LevelData.
    /// </summary>
    ManufacturerManagerLevelData[] IManagerData<ManufacturerManagerLevelData>.Levels => LevelData;
}

public class ManufacturerManagerLevelData : IManagerLevelData
{
    public int Level;
    public float Modifier = 1;
    /// <summary>
    /// Starts at 1 while CoinCost starts at 0, so a row that leaves both out asks for one card and
    /// no coins.
    /// </summary>
    public int CardCost = 1;
    public int CoinCost;
    int IManagerLevelData.Level => Level;
    int IManagerLevelData.CardCost => CardCost;
    int IManagerLevelData.CoinCost => CoinCost;
}

public class TransportationManagerData : IManagerData<TransportationManagerLevelData>
{
    public string ManagerID = "";
    public CarType CarType;
    public TransportationManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
    TransportationManagerLevelData[] IManagerData<TransportationManagerLevelData>.Levels => LevelData;
}

/// <summary>
/// Keeps the same contract under other field names: CostCard and CostCoin are what the interface
/// calls CardCost and CoinCost. IncomeMod starts at 0, unlike the Modifier of other level rows,
/// which starts at 1.
/// </summary>
public class TransportationManagerLevelData : IManagerLevelData
{
    public int Level;
    public float IncomeMod;
    public int CostCard = 1;
    public int CostCoin;
    int IManagerLevelData.Level => Level;
    int IManagerLevelData.CardCost => CostCard;
    int IManagerLevelData.CoinCost => CostCoin;
}

public class StorageManagerData : IManagerData<StorageManagerLevelData>
{
    public string ManagerID = "";
    public string Icon = "";
    public StorageManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
    public string IconId => Icon;
    StorageManagerLevelData[] IManagerData<StorageManagerLevelData>.Levels => LevelData;
}

public class StorageManagerLevelData : IManagerLevelData
{
    public int Level;
    public int CardCost = 1;
    public int CoinCost;
    /// <summary>
    /// This and the effects below start at 0, so a level row that omits one reads as 0 there.
    /// </summary>
    public int StorageCapacityIncrease;
    public int ResourcePalletsAffected;
    public int OrderSize;
    public int OrderCooldownSeconds;
    public double IncomeModifier;
    int IManagerLevelData.Level => Level;
    int IManagerLevelData.CardCost => CardCost;
    int IManagerLevelData.CoinCost => CoinCost;
}

public class SalesManagerData : IManagerData<SalesManagerLevelData>
{
    public string ManagerID = "";
    public int AccessTier;
    public string Icon = "";
    public SalesManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
    public string IconId => Icon;
    SalesManagerLevelData[] IManagerData<SalesManagerLevelData>.Levels => LevelData;
}

public class SalesManagerLevelData : IManagerLevelData
{
    public int Level;
    public float Modifier = 1;
    public int CardCost = 1;
    public int CoinCost;
    int IManagerLevelData.Level => Level;
    int IManagerLevelData.CardCost => CardCost;
    int IManagerLevelData.CoinCost => CoinCost;
}

public class VipManagerData : IManagerData<VipManagerLevelData>
{
    public string ManagerID = "";
    /// <summary>
    /// May be null, unlike the icons of the other kinds, so whoever reads IconId here has to allow
    /// for a missing one.
    /// </summary>
    public string? Icon;
    public VipManagerType type;
    public VipManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
    public string? IconId => Icon;
    VipManagerLevelData[] IManagerData<VipManagerLevelData>.Levels => LevelData;
}

public class VipManagerLevelData : IManagerLevelData
{
    public int Level;
    /// <summary>
    /// Both effects start at 1, the same value ManagersController answers with when it finds no
    /// manager of a type.
    /// </summary>
    public float Effect1 = 1;
    public float Effect2 = 1;
    public int CardCost = 1;
    public int CoinCost;
    int IManagerLevelData.Level => Level;
    int IManagerLevelData.CardCost => CardCost;
    int IManagerLevelData.CoinCost => CoinCost;
}

public class WorkshopManagerData : IManagerData<WorkshopManagerLevelData>
{
    public string ManagerID = "";
    public string Icon = "";
    public WorkshopManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
    public string IconId => Icon;
    WorkshopManagerLevelData[] IManagerData<WorkshopManagerLevelData>.Levels => LevelData;
}

public class WorkshopManagerLevelData : IManagerLevelData
{
    public int Level;
    public float Modifier = 1;
    public int CardCost = 1;
    public int CoinCost;
    int IManagerLevelData.Level => Level;
    int IManagerLevelData.CardCost => CardCost;
    int IManagerLevelData.CoinCost => CoinCost;
}

/// <summary>The manager levels that open growth and automation, city by city.</summary>
public class ManagerTierData : IGameDataTypeString
{
    public string ManagerID = "";
    public ManagerTierLevelData[] LevelData = [];
    public string ID => ManagerID;

    /// <summary>
    /// Matches the tier exactly and takes the first row if two share it. A tier without a row gives
    /// null, not the nearest one, and ManagerRequiredForOptimization then falls back to 1.
    /// </summary>
    public ManagerTierLevelData? AtTier(int tier) => Array.Find(LevelData, row => row.Tier == tier);
}

public class ManagerTierLevelData
{
    public int Tier;
    public int Level1Tier = 1;
    public int Level2Tier;

    /// <summary>
    /// Levels below 2, zero and negatives included, read Level1Tier, and the rest read Level2Tier.
    /// With Level1Tier 1 and Level2Tier 3, level 1 needs 1, while levels 2 and 5 both need 3.
    /// </summary>
    public int LevelAtMacroLevel(int level) => level < 2 ? Level1Tier : Level2Tier;
}

public sealed class LootboxContentsData : IGameDataTypeString
{
    public string LootboxID = "";
    public float WeightMod;
    public LootboxContentData[] Pool = [];
    public string ID => LootboxID;
}

public sealed class LootboxContentData
{
    public string PossibleContent = "";
    public float Weight;
}
