/*
 * Defines the rows of the race's data, which hold numbers and little logic. TruckBasicData groups
 * the constants and the other records are table rows, each with an ID made from one of its own
 * fields, by which it can be looked up. Rows for levels and stars hold arrays whose entries are
 * told apart by rarity, and in part also by stars. TruckBossesData does more: it can be built from
 * a generated block of perks, and it turns into the ItemData that a battle works with.
 */
using System.Globalization;
using Game;

namespace GameData;

/// <summary>The constants of the race, by subject. The data has exactly one such record.</summary>
public class TruckBasicData : IGameDataTypeString
{
    /// <summary>
    /// Each block starts as an object with its defaults, so a block that nobody fills reads as
    /// those defaults and not as null.
    /// </summary>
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

    /// <summary>
    /// Fixed, because there is a single record and no field to take a key from.
    /// </summary>
    public string ID => "TruckBasic";

    public class PlayerBase
    {
        public float BaseHP;
        public float BaseDmg;
    }

    /// <summary>
    /// Weights of the battle rating. HP counts by HPMod, while perks don't stand alone: they raise
    /// the weight of damage, as Power and PlayerValues show.
    /// </summary>
    public class Rating
    {
        public float HPMod;
        public float DmgMod;
        public float PerkMod;
    }

    public class Perks
    {
        public int StunCounts;
        public int BurnCounts;
        public float CritMod;
        public float ComboChance;
        public float BurnDmgMod;
        public float MaxPerksValue;
    }

    public class Spread
    {
        public float MinimalDmg;
        public float MaxDmg;
    }

    public class RarityUnlock
    {
        /// <summary>
        /// These are levels of the pit stop, one for each rarity and star count. A kind that is
        /// left unset stays at 1, which keeps it apart from the 0 that LevelOf returns for an
        /// unknown pair, such as Epic with 3 stars.
        /// </summary>
        public int Common1 = 1;
        public int Common2 = 1;
        public int Rare1 = 1;
        public int Rare2 = 1;
        public int Epic1 = 1;
        public int Epic2 = 1;
        public int Tempered1 = 1;
        public int Tempered2 = 1;
        public int Ascendant1 = 1;
        public int Ascendant2 = 1;

        /// <summary>The level of the pit stop from which such parts are made; 0 for a kind that doesn't exist.</summary>
        public int LevelOf(ItemRarity rarity, int stars) =>
            (rarity, stars) switch
            {
                (ItemRarity.Common, 1) => Common1,
                (ItemRarity.Common, 2) => Common2,
                (ItemRarity.Rare, 1) => Rare1,
                (ItemRarity.Rare, 2) => Rare2,
                (ItemRarity.Epic, 1) => Epic1,
                (ItemRarity.Epic, 2) => Epic2,
                (ItemRarity.Tempered, 1) => Tempered1,
                (ItemRarity.Tempered, 2) => Tempered2,
                (ItemRarity.Ascendant, 1) => Ascendant1,
                (ItemRarity.Ascendant, 2) => Ascendant2,
                _ => 0,
            };
    }

    public class Autoloot
    {
        public int PlayerLvlReq;
        public float ChekingValue;
        public float TimeToGarage = 1;
        public float TimeToRace = 1;
    }

    public class ChampionOffer
    {
        /// <summary>
        /// Text, not a number, like the level that Item carries.
        /// </summary>
        public string ItemLvl = "";
        public int Stars;
        public ItemRarity Rarity = ItemRarity.Rare;
        public float HP = 1;
        public float DMG;
        public BattleEffecType EffecType;
        public float EffectValue = 1;
    }

    public class ExtraBattle
    {
        public float HPRate;
        public float DmgRate;
    }

    public class TacticalChest
    {
        public RangeArray SmallPackRewardAndCost = new();
        public RangeArray LargePackRewardAndCost = new();
        public int RewardPackCooldownInSec;
        public int RewardPackDailyLimit;
        public int RewardPackSize;
        public int LegendaryTargetCount;
        public int LegendaryTimerInHours;
    }

    public class RizozorChampion
    {
        public int LvlMod;
        public float OfferTimer;
        public float OfferTimerCooldown;
        public int LooseCount;
    }
}

/// <summary>A rival of the race; his picture is named by his id unless the data names another.</summary>
public class TruckBossesData : IGameDataTypeString
{
    /// <summary>
    /// Also the ID of the row, the picture when SpriteName is empty, and the end of the name that
    /// ToItemData gives.
    /// </summary>
    public string Id = "";
    public float Rep;
    public float HP;
    public float Damage;
    public float Speed;
    public float Steal;
    public float Stun;
    public float Dodge;
    public float Crit;
    public float Combo;
    public float Burn;
    public float Regen;
    public float AntiSteal;
    public float AntiStun;
    public float AntiDodge;
    public float AntiCrit;
    public float AntiCombo;
    public float AntiBurn;
    public float AntiRegen;
    public string SpriteName = "";
    public string MeshName = "";

    public string ID => Id;
    public string Sprite => string.IsNullOrEmpty(SpriteName) ? Id : SpriteName;
    /// <summary>
    /// Unlike the picture, the mesh doesn't fall back to the id: it stays empty when the row names
    /// none.
    /// </summary>
    public string Mesh => MeshName;
    /// <summary>
    /// Builds a whole ItemData at each read so that the sum is defined in one place. Anti-perks are
    /// part of it, so they raise the rival's power too. Keep the value in a local where it is
    /// needed often.
    /// </summary>
    public float AllPerksValue => ToItemData().AllPerksValue;

    /// <summary>A rival that is made up: speed and perks are those of the block, and he has no anti-perks.</summary>
    public static TruckBossesData Generated(
        string id,
        float hp,
        float damage,
        float rep,
        ItemData perks,
        string sprite,
        string mesh
    ) =>
        new()
        {
            Id = id,
            Rep = rep,
            HP = hp,
            Damage = damage,
            Speed = perks.Speed,
            Steal = perks.Steal,
            Stun = perks.Stun,
            Dodge = perks.Dodge,
            Crit = perks.Crit,
            Combo = perks.Combo,
            Burn = perks.Burn,
            Regen = perks.Regen,
            SpriteName = sprite,
            MeshName = mesh,
        };

    /// <summary>
    /// The same formula as PlayerValues uses, so that both ratings can be compared; change them
    /// together. With HP 100, damage 10, perks 20 and the weights 1, 4 and 0.1 it gives 100 + 10 *
    /// (2 + 4) = 160. The sum is worked out in float and only then widened to double.
    /// </summary>
    public double Power(float hpMod, float dmgMod, float percksMod) =>
        HP * hpMod + Damage * (AllPerksValue * percksMod + dmgMod);

    /// <summary>The rival as a battle sees him.</summary>
    public ItemData ToItemData() =>
        new("Boss_" + Id)
        {
            ClearHP = HP,
            ClearDamage = Damage,
            Speed = Speed,
            Steal = Steal,
            Stun = Stun,
            Dodge = Dodge,
            Crit = Crit,
            Combo = Combo,
            Burn = Burn,
            Regen = Regen,
            AntiSteal = AntiSteal,
            AntiStun = AntiStun,
            AntiDodge = AntiDodge,
            AntiCrit = AntiCrit,
            AntiCombo = AntiCombo,
            AntiBurn = AntiBurn,
            AntiRegen = AntiRegen,
            Stars = 1,
        };
}

/// <summary>
/// One step of the player's race level, keyed by the number itself and not by text as the other
/// rows are.
/// </summary>
public class PlayerTruckLvl : IGameDataTypeInt
{
    public int Level;
    public int ExpNext;
    public int ExpTotal;
    public int PrestigeRequered;
    public int MinItemLvl;
    public int MaxItemLvl;
    public int ScrapPower;
    public int ID => Level;
}

/// <summary>
/// The bands for parts of one level. An entry is picked by rarity and stars, and ItemData then
/// rolls a part from it.
/// </summary>
public class TruckItemsPowerData : IGameDataTypeString
{
    public int Level;
    public TruckItemPowerData[] TruckItemPowerDatas = [];
    /// <summary>
    /// The invariant culture keeps the key the same whatever language the device is set to.
    /// </summary>
    public string ID => Level.ToString(CultureInfo.InvariantCulture);
}

public class TruckItemPowerData
{
    public ItemRarity Rarity;
    public int Stars;
    /// <summary>
    /// The lower and upper limits between which ItemData rolls the part's HP; damage is rolled
    /// separately from its own pair.
    /// </summary>
    public float HPmin;
    public float HPmax;
    public float DMGmin;
    public float DMGmax;
    /// <summary>
    /// Given in full to each effect of the part, not divided among them; ItemData takes a value
    /// below 0 as 0.
    /// </summary>
    public float Perk;
}

/// <summary>
/// The chances of one level of the pit stop. The upgrade view is given two of these rows, the
/// current and the next, to set side by side.
/// </summary>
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

/// <summary>
/// What an upgrade of the pit stop asks for, in one row for each level.
/// </summary>
public class ItemGeneratorCostData : IGameDataTypeString
{
    public int Level;
    public int PlayerLevel;
    public int CrystalCost;
    public float Time;
    public float TimeSkip;
    public string ID => Level.ToString(CultureInfo.InvariantCulture);
}

public class TruckItemGenSkipData : IGameDataTypeString
{
    public float TimerPercent;
    public float CostPercent;
    /// <summary>
    /// This key comes from a float, so the culture matters: 0.5 must become "0.5" everywhere, while
    /// a German format would make "0,5" and a lookup by text would miss the row.
    /// </summary>
    public string ID => TimerPercent.ToString(CultureInfo.InvariantCulture);
}

/// <summary>
/// Keyed by stars, with the rarities inside, so finding an entry takes two steps: first the row of
/// the stars, then the entry of the rarity.
/// </summary>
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
