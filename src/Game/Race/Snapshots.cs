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
    public float HP, Damage, Speed, Steal, Stun, Dodge, Crit, Combo, Burn, Regen, AntiSteal, AntiStun, AntiDodge, AntiCrit, AntiCombo, AntiBurn, AntiRegen;
    public string? Name, Sprite, Level;
}

/// <summary>The parts on the truck; null where there is none.</summary>
[StoredAs("ItemsDataSnapshot")]
public class ItemsDataSnapshot
{
    public ItemDataSnapshot? ItemFender, ItemCharger, ItemWheels, ItemTrunk;
    /// <summary>The part at <see cref="ItemType.Steer"/>.</summary>
    public ItemDataSnapshot? ItemSuspension;
    public ItemDataSnapshot? ItemEngine;
}

public class PlayerRaceSnap { public int Lvl, Experience; }

/// <summary>In the order of their first defeat.</summary>
public class DefeatedBossSnapshot { public List<int> DefeatedBossesIds = []; }

/// <summary>The rival that was made up when all others were beaten.</summary>
public class BossSnap
{
    public float HP, Damage, Speed, Steal, Stun, Dodge, Crit, Combo, Burn, Regen, AntiSteal, AntiStun, AntiDodge, AntiCrit, AntiCombo, AntiBurn, AntiRegen;
    public string? Name, Sprite, Mesh;
    public float Rep;
}
