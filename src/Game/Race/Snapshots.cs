using Game;

namespace Data.Snapshots;

// What is saved of the race. Fields stand in the order in which files hold them.

/// <summary>One part of the race truck.</summary>
[StoredAs("ItemDataSnapshot")]
public class ItemDataSnapshot
{
    public ItemType Type;
    public int Stars;
    public ItemRarity Rarity;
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
    public string? Name;
    public string? Sprite;
    public string? Level;
}

/// <summary>The parts on the truck; null where there is none.</summary>
[StoredAs("ItemsDataSnapshot")]
public class ItemsDataSnapshot
{
    public ItemDataSnapshot? ItemFender;
    public ItemDataSnapshot? ItemCharger;
    public ItemDataSnapshot? ItemWheels;
    public ItemDataSnapshot? ItemTrunk;

    /// <summary>The part at <see cref="ItemType.Steer"/>.</summary>
    public ItemDataSnapshot? ItemSuspension;
    public ItemDataSnapshot? ItemEngine;
}

public class PlayerRaceSnap
{
    public int Lvl;
    public int Experience;
}

/// <summary>In the order of their first defeat.</summary>
public class DefeatedBossSnapshot
{
    public List<int> DefeatedBossesIds = [];
}

/// <summary>The rival that was made up when all others were beaten.</summary>
public class BossSnap
{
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
    public string? Name;
    public string? Sprite;
    public string? Mesh;
    public float Rep;
}
