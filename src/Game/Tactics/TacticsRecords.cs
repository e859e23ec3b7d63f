/*
 * Rows of the tactics tables: cards with their base, per-level and top values, chest levels with
 * their XP and roll chances, and chest rewards. They hold data only; TruckTactics and
 * TruckTacticsController apply the rules to the card and chest level rows.
 */
using Game;

namespace GameData;

public class TruckTacticsData : IGameDataTypeString
{
    public string Id = "";
    public Enums.TruckTacticsRarity Rarity;
    public int Stars;
    public int MaxLevel;
    public string Perk = "";
    public int BaseHp;
    public int BaseDamage;
    public float BasePerk;
    public float MaxPerk;
    public int AddHp;
    public int AddDamage;
    public float AddPerk;
    public string ID => Id;
}

public class TruckTacticsGenData : IGameDataTypeInt
{
    public int Level;
    public int XpForNextLevel;
    public TruckTacticsGenChanceData[] ChancesData = [];
    public int ID => Level;
}

public class TruckTacticsGenChanceData : IGameDataTypeInt
{
    public Enums.TruckTacticsRarity TacticsRarity;
    public int Stars;
    /// <summary>
    /// Added up in row order and compared with a roll from 0 to 99.99; a tier at zero or below is
    /// skipped.
    /// </summary>
    public float ChanceValue;
    /// <summary>
    /// Tiers of one rarity that differ in Stars share this ID.
    /// </summary>
    public int ID => (int)TacticsRarity;
}

public class TacticalChestRewardData : IGameDataTypeInt
{
    public int Level;
    public int Use;
    public int Value;
    public int ID => Level;
}
