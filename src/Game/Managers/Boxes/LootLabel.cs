/*
 * Turns the rarity of a manager or a garage item into the grade that picks its card's look, and
 * pairs it with the key of its name.
 */
namespace Game;

/// <summary>The colour of a reward's card.</summary>
public enum LootGrade
{
    Common,
    Rare,
    Epic,
    Legendary,
}

/// <summary>What a reward's card tells besides picture and amount.</summary>
public sealed record LootLabel(string NameKey, LootGrade Grade)
{
    /// <summary>
    /// Any rarity but Legendary and Epic gives Rare, so no manager gets a Common card.
    /// </summary>
    public static LootLabel Of(IManager manager) =>
        new(
            manager.NameID,
            manager.CardRarity switch
            {
                ManagerCardRarity.Legendary => LootGrade.Legendary,
                ManagerCardRarity.Epic => LootGrade.Epic,
                _ => LootGrade.Rare,
            }
        );

    public static LootLabel Of(GarageItemData find) =>
        new(
            find.Id,
            find.RarityType switch
            {
                Enums.GarageItemRarityType.epic => LootGrade.Epic,
                Enums.GarageItemRarityType.rare => LootGrade.Rare,
                _ => LootGrade.Common,
            }
        );
}
