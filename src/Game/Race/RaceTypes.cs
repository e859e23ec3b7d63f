namespace Game;

/// <summary>Where a part sits on the race truck.</summary>
public enum ItemType
{
    Fender,
    Charger,
    Wheels,
    Trunk,
    Steer,
    Engine,
}

public enum ItemRarity
{
    Common,
    Rare,
    Epic,
    Tempered,
    Ascendant,
}

public enum BattleEffecType
{
    Stun,
    Steal,
    Burn,
    Dodge,
    Crit,
    Regen,
    Combo,
    Speed,
}
