using System.Globalization;
using Game;

namespace GameData;

/// <summary>The constants of the race, by subject. The data has exactly one such record.</summary>
public class TruckBasicData : IGameDataTypeString
{
    public PlayerBase PlayerBaseData = new();
    public Rating RatingData = new();
    public Perks PerksData = new();
    public Spread SpreadData = new();
    public RarityUnlock RarityUnlockData = new();
    public Autoloot AutolootData = new();
    public ChampionOffer ChampionOfferData = new();
    public ExtraBattle ExtraBattleData = new();
    public TacticalChest TacticalChestData = new();
    public RizozorChampion RizozorChampionData = new();

    public string ID => "TruckBasic";

    public class PlayerBase
    {
        public float BaseHP, BaseDmg;
    }

    public class Rating
    {
        public float HPMod, DmgMod, PerkMod;
    }

    public class Perks
    {
        public int StunCounts, BurnCounts;
        public float CritMod, ComboChance, BurnDmgMod, MaxPerksValue;
    }

    public class Spread
    {
        public float MinimalDmg, MaxDmg;
    }

    public class RarityUnlock
    {
        public int Common1 = 1, Common2 = 1, Rare1 = 1, Rare2 = 1, Epic1 = 1, Epic2 = 1, Tempered1 = 1, Tempered2 = 1, Ascendant1 = 1, Ascendant2 = 1;
    }

    public class Autoloot
    {
        public int PlayerLvlReq;
        public float ChekingValue, TimeToGarage = 1, TimeToRace = 1;
    }

    public class ChampionOffer
    {
        public string ItemLvl = "";
        public int Stars;
        public ItemRarity Rarity = ItemRarity.Rare;
        public float HP = 1, DMG;
        public BattleEffecType EffecType;
        public float EffectValue = 1;
    }

    public class ExtraBattle
    {
        public float HPRate, DmgRate;
    }

    public class TacticalChest
    {
        public RangeArray SmallPackRewardAndCost = new(), LargePackRewardAndCost = new();
        public int RewardPackCooldownInSec, RewardPackDailyLimit, RewardPackSize, LegendaryTargetCount, LegendaryTimerInHours;
    }

    public class RizozorChampion
    {
        public int LvlMod;
        public float OfferTimer, OfferTimerCooldown;
        public int LooseCount;
    }
}

/// <summary>A rival of the race; his picture is named by his id unless the data names another.</summary>
public class TruckBossesData : IGameDataTypeString
{
    public string Id = "";
    public float Rep, HP, Damage, Speed, Steal, Stun, Dodge, Crit, Combo, Burn, Regen, AntiSteal, AntiStun, AntiDodge, AntiCrit, AntiCombo, AntiBurn, AntiRegen;
    public string SpriteName = "", MeshName = "";

    public string ID => Id;
    public string Sprite => string.IsNullOrEmpty(SpriteName) ? Id : SpriteName;
    public string Mesh => MeshName;
}

public class PlayerTruckLvl : IGameDataTypeInt
{
    public int Level, ExpNext, ExpTotal, PrestigeRequered, MinItemLvl, MaxItemLvl, ScrapPower;
    public int ID => Level;
}

public class TruckItemsPowerData : IGameDataTypeString
{
    public int Level;
    public TruckItemPowerData[] TruckItemPowerDatas = [];
    public string ID => Level.ToString(CultureInfo.InvariantCulture);
}

public class TruckItemPowerData
{
    public ItemRarity Rarity;
    public int Stars;
    public float HPmin, HPmax, DMGmin, DMGmax, Perk;
}

public class TruckItemsGenData : IGameDataTypeString
{
    public int Level;
    public TruckItemGenData[] ItemsGenDatas = [];
    public string ID => Level.ToString(CultureInfo.InvariantCulture);
}

public class TruckItemGenData
{
    public ItemRarity Rarity;
    public int Stars;
    public float Chance;
}

public class ItemGeneratorCostData : IGameDataTypeString
{
    public int Level, PlayerLevel, CrystalCost;
    public float Time, TimeSkip;
    public string ID => Level.ToString(CultureInfo.InvariantCulture);
}

public class TruckItemGenSkipData : IGameDataTypeString
{
    public float TimerPercent, CostPercent;
    public string ID => TimerPercent.ToString(CultureInfo.InvariantCulture);
}

public class TruckExpData : IGameDataTypeString
{
    public int Stars;
    public TruckExpRarityData[] TruckExpRarityData = [];
    public string ID => Stars.ToString(CultureInfo.InvariantCulture);
}

public class TruckExpRarityData
{
    public ItemRarity Rarity;
    public int Exp;
    public float CashMod;
}
