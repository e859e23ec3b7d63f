/*
 * Picks the template for a find by narrowing in three steps, slot pack, rarity pack, then place in
 * the list, and gives null as soon as one step has no match.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>How finds look in the garage: by slot, by rarity, and by the two digits that end their id.</summary>
public sealed class GarageItemViewWorldHolder(IReadOnlyList<GarageItemViewInWorldPack> slotPacks)
{
    public Template<GarageItemViewInWorld>? GetView(GarageItem? garageItem)
    {
        if (garageItem is not { ID.Length: >= 2 })
            return null;
        if (!int.TryParse(garageItem.ID[^2..], CultureInfo.InvariantCulture, out int number))
            return null;

        // Ids count from 1 and the list from 0, so an id that ends in "03" takes Views[2]. "00"
        // asks for -1, which ElementAtOrDefault answers with null, as it does past the end.
        return slotPacks
            .FirstOrDefault(pack => pack.SlotType == garageItem.SlotType)
            ?.RarityPacks.FirstOrDefault(pack => pack.RarityType == garageItem.RarityType)
            ?.Views.ElementAtOrDefault(number - 1);
    }
}

public sealed record GarageItemViewInWorldPack(
    Enums.GarageItemSlotType SlotType,
    IReadOnlyList<GarageItemViewRarityPack> RarityPacks
);

public sealed record GarageItemViewRarityPack(
    Enums.GarageItemRarityType RarityType,
    IReadOnlyList<Template<GarageItemViewInWorld>> Views
);
