using Game;

namespace GameData;

public class ManufacturerManagerData : IGameDataTypeString
{
    public string ManagerID = "";
    public string Icon = "";
    public ManufacturerManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
}

public class ManufacturerManagerLevelData
{
    public int Level;
    public float Modifier = 1;
    public int CardCost = 1;
    public int CoinCost;
}

public class TransportationManagerData : IGameDataTypeString
{
    public string ManagerID = "";
    public CarType CarType;
    public TransportationManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
}

public class TransportationManagerLevelData
{
    public int Level;
    public float IncomeMod;
    public int CostCard = 1;
    public int CostCoin;
}

public class StorageManagerData : IGameDataTypeString
{
    public string ManagerID = "";
    public string Icon = "";
    public StorageManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
}

public class StorageManagerLevelData
{
    public int Level;
    public int CardCost = 1;
    public int CoinCost;
    public int StorageCapacityIncrease;
    public int ResourcePalletsAffected;
    public int OrderSize;
    public int OrderCooldownSeconds;
    public double IncomeModifier;
}

public class SalesManagerData : IGameDataTypeString
{
    public string ManagerID = "";
    public int AccessTier;
    public string Icon = "";
    public SalesManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
}

public class SalesManagerLevelData
{
    public int Level;
    public float Modifier = 1;
    public int CardCost = 1;
    public int CoinCost;
}

public class VipManagerData : IGameDataTypeString
{
    public string ManagerID = "";
    public string? Icon;
    public VipManagerType type;
    public VipManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
}

public class VipManagerLevelData
{
    public int Level;
    public float Effect1 = 1;
    public float Effect2 = 1;
    public int CardCost = 1;
    public int CoinCost;
}

public class WorkshopManagerData : IGameDataTypeString
{
    public string ManagerID = "";
    public string Icon = "";
    public WorkshopManagerLevelData[] LevelData = [];
    public string ID => ManagerID;
}

public class WorkshopManagerLevelData
{
    public int Level;
    public float Modifier = 1;
    public int CardCost = 1;
    public int CoinCost;
}

/// <summary>The manager levels that open growth and automation, city by city.</summary>
public class ManagerTierData : IGameDataTypeString
{
    public string ManagerID = "";
    public ManagerTierLevelData[] LevelData = [];
    public string ID => ManagerID;
}

public class ManagerTierLevelData
{
    public int Tier;
    public int Level1Tier = 1;
    public int Level2Tier;

    public int LevelAtMacroLevel(int level) => level < 2 ? Level1Tier : Level2Tier;
}

/// <summary>A box of manager cards: what its three stages may hold, and how likely.</summary>
public class LootboxData : IGameDataTypeString
{
    public LootboxesType LootboxID;
    public int MinCardsCount;
    public int MaxCardsCount;
    public List<Dictionary<string, float>> LootChancePerStage = [];
    public List<Dictionary<int, float>> ManagerChancePerStage = [];
    public float SoftMod;
    public float ManagerCoinsMinMod;
    public float ManagerCoinsMaxMod;
    public string ID => LootboxID.ToString();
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
