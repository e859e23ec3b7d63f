namespace Game;

/// <summary>The truck with all its parts and tactics. It is made anew whenever one of them changes.</summary>
public sealed class PlayerValues(
    ItemData data,
    float basePlayerHP,
    float basePlayerDamage,
    float hpMod,
    float damageMod
)
{
    public ItemData Data => data;
    public float HP => basePlayerHP + Data.ClearHP;
    public float Damage => basePlayerDamage + Data.ClearDamage;
    public float AllPerksValue => Data.AllPerksValue;
    public float BattleRate => Rate(HP, Damage, AllPerksValue);

    /// <summary>By how much the rating changes with another part in a slot. The perks that go with the old one count, too.</summary>
    public float ChangeWith(Item part, Item? old) =>
        Rate(
            HP + part.HP - (old?.HP ?? 0),
            Damage + part.Damage - (old?.Damage ?? 0),
            AllPerksValue + part.Data.AllPerksValue - (old?.Data.AllPerksValue ?? 0)
        ) - BattleRate;

    /// <summary>The truck as a battle sees it.</summary>
    public ItemData ToItemData() =>
        new(Data)
        {
            Name = "Player",
            ClearHP = HP,
            ClearDamage = Damage,
        };

    private float Rate(float hp, float damage, float perks) =>
        hp * hpMod + damage * (damageMod + perks * CarRaceController.PerksMod);
}
