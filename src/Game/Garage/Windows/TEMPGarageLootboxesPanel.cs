/*
 * Writes the contents of an opened box into one label. DisplayLootboxesResults replaces the text
 * and AddAdditionalReward appends to it, so the items have to be written first or the reward lines
 * are lost.
 */
using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>What a garage box held, as plain text.</summary>
public sealed class TEMPGarageLootboxesPanel : PanelBase
{
    public required Label AddedItems { get; init; }

    /// <summary>
    /// Numbers start at 1, and with no items only the heading remains.
    /// </summary>
    public void DisplayLootboxesResults(GarageItem[] items) =>
        AddedItems.Text =
            "ITEMS RECEIVED FROM THE LOOTBOX:\n\n\n"
            + string.Concat(
                items.Select((item, i) => $"{i + 1}) ID: <color={ColourOf(item)}>{Localize(item.ID)}</color>\n")
            );

    public void AddAdditionalReward(double soft, int tokens, int truckParts) =>
        AddedItems.Text +=
            $"\n{Localize("garage.garant.soft", Utils.ShortString(soft))}"
            + $"\n{Localize("garage.garant.lead", tokens)}"
            + $"\n{Localize("garage.garant.truck", truckParts)}";

    /// <summary>
    /// Rarities other than rare and epic are written in white.
    /// </summary>
    private static string ColourOf(GarageItem item) =>
        item.RarityType switch
        {
            Enums.GarageItemRarityType.rare => "#FF51A3",
            Enums.GarageItemRarityType.epic => "#FFE152",
            _ => "#FFFFFF",
        };
}
