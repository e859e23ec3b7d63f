using Engine;

namespace Game;

/// <summary>One part of the race truck. It keeps the rating's multipliers that held when it was made.</summary>
public sealed class Item(
    ItemType type,
    ItemData data,
    int stars,
    Sprite? sprite,
    float hpMod,
    float damageMod,
    ItemRarity rarity,
    string level
)
{
    public ItemType Type => type;
    public ItemData Data => data;
    public int Stars => stars;
    public Sprite? Sprite => sprite;
    public string Name { get; } = data.Name ?? "";
    public ItemRarity Rarity => rarity;
    public string Level => level;
    public float HP => Data.ClearHP;
    public float Damage => Data.ClearDamage;

    /// <summary>Its power; perks don't count.</summary>
    public float BattleRate => HP * hpMod + Damage * damageMod;

    public ItemDataSnapshot GetSnapshot() => new(this) { Sprite = Sprite?.Name ?? "" };
}
