/*
 * Draws a slot that is not sold yet and makes parts for it at rising offsets until one is no
 * weaker than the equipped part. GenerateItem sets OfferedPart and its saved snapshot together,
 * and ForgetPart clears both. MakePart builds new parts for CreateItem and also rebuilds the saved
 * one in Init. After a purchase, Mount puts the part on the truck and into the garage.
 */
using Engine;

namespace Game;

/// <summary>Makes the part that is offered: never weaker than the one on the truck, as far as the table reaches.</summary>
public sealed partial class RizozorOffersChainController
{
    private const int TriesAtTopLevel = 20;

    /// <summary>For the bumper of those who bought the champion's earlier offer.</summary>
    private const int VeteranFenderOffset = 24;

    private static readonly ItemType[] Slots = Enum.GetValues<ItemType>();

    public Item? OfferedPart { get; private set; }

    private static BattleEffecType EffectOf(ItemType type) =>
        type switch
        {
            ItemType.Fender => BattleEffecType.Stun,
            ItemType.Charger => BattleEffecType.Crit,
            ItemType.Wheels => BattleEffecType.Dodge,
            ItemType.Trunk => BattleEffecType.Regen,
            ItemType.Steer => BattleEffecType.Combo,
            _ => BattleEffecType.Burn,
        };

    private static Item MakePart(ItemType type, ItemData data, int stars, ItemRarity rarity, string level) =>
        new(
            type,
            data,
            stars,
            Assets.Require<SpriteHolderbyId>(CarRaceController.PartPicturesPath).GetSprite(data.Name ?? ""),
            CarRaceController.HpMod,
            CarRaceController.DamageMod,
            rarity,
            level
        );

    private Item GenerateItem()
    {
        var type = DrawType();
        // DrawType takes the fender away from these buyers while another slot is left, so this
        // offset applies only when the fender is the last one unsold.
        bool isVeteranFender = _championOfferIsPurchsedSnapshot.Value && type == ItemType.Fender;
        int offset = isVeteranFender ? VeteranFenderOffset : Tuning.LvlMod;
        Log.Info($"Start generate item {offset}");

        float equipped = _race.GetItemBytype(type)?.BattleRate ?? 0;
        int topLevel = _data.TruckItemPowerData.Last().Level;
        var best = CreateItem(offset, type, out int level);
        double gain = _race.ComparePowerWithEquippedItem(best);
        // Only parts made at the table's top level count as tries. Below it the loop goes on
        // climbing by one offset a round; at the top it stops after 20 parts, the first included.
        int tries = level == topLevel ? 1 : 0;
        while (gain < 0 && tries < TriesAtTopLevel)
        {
            Log.Info($"Ricee generate item {Strengths()}");
            offset++;
            var part = CreateItem(offset, type, out level);
            double change = _race.ComparePowerWithEquippedItem(part);
            // The strongest part so far is kept, so when the tries run out the offer is the best
            // of those made, even if it is weaker than the equipped one.
            if (change > gain)
            {
                best = part;
                gain = change;
            }
            if (level == topLevel)
                tries++;
        }

        Log.Info($"Create generate item {Strengths()}");
        OfferedPart = best;
        _offerItem.Save(best.GetSnapshot());
        // ShowOffer reads OfferedPart, so it has to come after the assignment.
        ShowOffer();
        return best;

        string Strengths() => $"{offset} _currentOfferItem.BattleRate {best.BattleRate}  currentItemPower {equipped}";
    }

    /// <summary>
    /// Needs the saved table of sold slots, which Init creates.
    /// </summary>
    private ItemType DrawType()
    {
        var left = _partsPurchasedSnap.Value!.PurchasedItems.Where(one => !one.Value).Select(one => one.Key).ToList();
        if (left.Count == 0)
            left.AddRange(Slots); // a late answer of the store is paid for all the same
        if (_championOfferIsPurchsedSnapshot.Value && left.Count > 1)
            left.Remove(ItemType.Fender);
        return left[Dice.Int(0, left.Count)];
    }

    private Item CreateItem(int offset, ItemType type, out int level)
    {
        // The offset goes in by reference, and what GetItemVariant leaves there is the level the
        // part carries and the caller compares with the top one.
        level = offset;
        var row = _race.GetItemVariant(ref level).First(one => one is { Stars: 1, Rarity: ItemRarity.Tempered });
        string name = type.ToString().ToLowerInvariant() + "_tempered_offer";
        return MakePart(type, new(name, row, [EffectOf(type), EffectOf(type)]), row.Stars, row.Rarity, $"{level}");
    }

    /// <summary>
    /// Both go together: a snapshot left behind would bring the part back at the next Init.
    /// </summary>
    private void ForgetPart()
    {
        OfferedPart = null;
        _offerItem.Reset();
    }

    private void Mount(Item part)
    {
        _race.SetNewItem(part);
        _race.SetDetail(part.Name, part.Type);
        _garage.SetGarageTruckItem(part.Name, part.Type);
        if (_garage.GarageView is { } garage)
            _camera.SetPosition(garage.GarageOverviewCamPos);
    }

    private void OpenPartTooltip()
    {
        // Without a part or a tooltip window the press does nothing.
        if (OfferedPart is not { } part || ViewHolder.GetView<TooltipWindow>() is not { } tooltips)
            return;

        tooltips.GetOfferGarageItemTooltip().SetItemData(part, _race.ComparePowerWithEquippedItem(part));
        tooltips.OpenOfferGarageItemTooltip();
    }
}
