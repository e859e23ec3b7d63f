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
    public float BattleRate => HP * hpMod + Damage * (damageMod + AllPerksValue * CarRaceController.PerksMod);

    /// <summary>The truck as a battle sees it.</summary>
    public ItemData ToItemData() =>
        new(Data)
        {
            Name = "Player",
            ClearHP = HP,
            ClearDamage = Damage,
        };
}
