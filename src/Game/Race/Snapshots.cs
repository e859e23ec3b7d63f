/*
 * Holds the saved state of the race as plain public fields: the parts on the truck, the player's
 * progress, the beaten bosses and a generated one. Constructors copy the values out of live
 * objects, and ToItemData and ToTruckBossesData build live data from them again. ItemsDataSnapshot
 * keeps one part for each slot and finds the slot by the part's type.
 */
using Game;

namespace Data.Snapshots;

// What is saved of the race. Fields stand in the order in which files hold them.

/// <summary>One part of the race truck.</summary>
[StoredAs("ItemDataSnapshot")]
public class ItemDataSnapshot
{
    /// <summary>
    /// Says which slot of ItemsDataSnapshot the part goes to when it is saved.
    /// </summary>
    public ItemType Type;
    public int Stars;
    public ItemRarity Rarity;
    /// <summary>
    /// Health and damage return as ClearHP and ClearDamage in ToItemData, while the perks below
    /// keep their names.
    /// </summary>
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

    /// <summary>
    /// Has to be written out, because the constructor below takes away the one that the language
    /// would supply. It leaves numbers at 0 and texts null.
    /// </summary>
    public ItemDataSnapshot() { }

    /// <summary>
    /// Copies the values one by one, so a later change to the item's numbers doesn't reach the
    /// snapshot. A new stat needs a field, a line here and a line in ToItemData to come back.
    /// </summary>
    public ItemDataSnapshot(Item item)
    {
        Type = item.Type;
        Stars = item.Stars;
        Rarity = item.Rarity;
        HP = item.HP;
        Damage = item.Damage;
        Speed = item.Data.Speed;
        Steal = item.Data.Steal;
        Stun = item.Data.Stun;
        Dodge = item.Data.Dodge;
        Crit = item.Data.Crit;
        Combo = item.Data.Combo;
        Burn = item.Data.Burn;
        Regen = item.Data.Regen;
        AntiSteal = item.Data.AntiSteal;
        AntiStun = item.Data.AntiStun;
        AntiDodge = item.Data.AntiDodge;
        AntiCrit = item.Data.AntiCrit;
        AntiCombo = item.Data.AntiCombo;
        AntiBurn = item.Data.AntiBurn;
        AntiRegen = item.Data.AntiRegen;
        Name = item.Name;
        // Only the picture's name is kept, or null if the item has no picture.
        Sprite = item.Sprite?.Name;
        Level = item.Level;
    }

    /// <summary>
    /// Makes a new block on each call. Type, Rarity, Sprite and Level aren't handed over, so a
    /// caller who needs them has to read them from the snapshot.
    /// </summary>
    public ItemData ToItemData() =>
        new(Name)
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
            Stars = Stars,
        };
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

    /// <summary>
    /// Null means an empty slot or a type that has no slot here; the caller can't tell which.
    /// </summary>
    public ItemDataSnapshot? GetItemDataByType(ItemType type) =>
        type switch
        {
            ItemType.Fender => ItemFender,
            ItemType.Charger => ItemCharger,
            ItemType.Wheels => ItemWheels,
            ItemType.Trunk => ItemTrunk,
            ItemType.Steer => ItemSuspension,
            ItemType.Engine => ItemEngine,
            _ => null,
        };

    /// <summary>
    /// Replaces whatever the slot held, and keeps the given object itself instead of a copy. The
    /// slot follows from the part's own type, and a type without a case changes nothing. The cases
    /// must match those of GetItemDataByType, or a saved part would be looked for in another field.
    /// </summary>
    public void SaveOneItem(ItemDataSnapshot item)
    {
        switch (item.Type)
        {
            case ItemType.Fender:
                ItemFender = item;
                break;
            case ItemType.Charger:
                ItemCharger = item;
                break;
            case ItemType.Wheels:
                ItemWheels = item;
                break;
            case ItemType.Trunk:
                ItemTrunk = item;
                break;
            case ItemType.Steer:
                // The one slot whose field isn't named after its type; GetItemDataByType reads the
                // same field for Steer.
                ItemSuspension = item;
                break;
            case ItemType.Engine:
                ItemEngine = item;
                break;
        }
    }
}

public class PlayerRaceSnap
{
    /// <summary>
    /// Level and experience both start at 0 in a new snapshot.
    /// </summary>
    public int Lvl;
    public int Experience;
}

/// <summary>In the order of their first defeat.</summary>
public class DefeatedBossSnapshot
{
    /// <summary>
    /// Starts as an empty list instead of null, so ids can be added at once. New ones belong at the
    /// end, or the order of defeats is lost.
    /// </summary>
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
    /// <summary>
    /// Holds the boss's Id, not a separate name; ToTruckBossesData puts it back there.
    /// </summary>
    public string? Name;
    public string? Sprite;
    public string? Mesh;
    public float Rep;

    /// <summary>
    /// Needed beside the copying constructor to make an empty snapshot; every number is then 0 and
    /// every text null.
    /// </summary>
    public BossSnap() { }

    /// <summary>
    /// Takes numbers and texts only, so the snapshot keeps no link to the boss it was made from.
    /// </summary>
    public BossSnap(TruckBossesData boss)
    {
        HP = boss.HP;
        Damage = boss.Damage;
        Speed = boss.Speed;
        Steal = boss.Steal;
        Stun = boss.Stun;
        Dodge = boss.Dodge;
        Crit = boss.Crit;
        Combo = boss.Combo;
        Burn = boss.Burn;
        Regen = boss.Regen;
        AntiSteal = boss.AntiSteal;
        AntiStun = boss.AntiStun;
        AntiDodge = boss.AntiDodge;
        AntiCrit = boss.AntiCrit;
        AntiCombo = boss.AntiCombo;
        AntiBurn = boss.AntiBurn;
        AntiRegen = boss.AntiRegen;
        Name = boss.Id;
        Sprite = boss.Sprite;
        Mesh = boss.Mesh;
        Rep = boss.Rep;
    }

    /// <summary>
    /// Builds a new boss on each call. Missing texts become empty ones, and the names of picture
    /// and mesh go to SpriteName and MeshName.
    /// </summary>
    public TruckBossesData ToTruckBossesData() =>
        new()
        {
            Id = Name ?? "",
            Rep = Rep,
            HP = HP,
            Damage = Damage,
            Speed = Speed,
            Steal = Steal,
            Stun = Stun,
            Dodge = Dodge,
            Crit = Crit,
            Combo = Combo,
            Burn = Burn,
            Regen = Regen,
            SpriteName = Sprite ?? "",
            MeshName = Mesh ?? "",
        };
}
