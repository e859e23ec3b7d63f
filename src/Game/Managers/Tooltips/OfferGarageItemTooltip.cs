/*
 * Fills the sheet for an offered truck part from the item and a power gain that the caller
 * supplies. SetItemData can be called again for another item, since it assigns texts and pictures,
 * makes no rows, and shows or hides the perk row each time.
 */
using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>The part of the race truck that the champion offers.</summary>
public sealed class OfferGarageItemTooltip : BaseTooltipPanel
{
    public required Image ItemIcon { get; init; }
    public required Label ItemNameText { get; init; }
    public required Label PartTypeNameText { get; init; }
    public required Label ItemLevelText { get; init; }
    public required Label PowerValueText { get; init; }
    public required CarStatsViewSelectPanel StatHp { get; init; }
    public required CarStatsViewSelectPanel StatAtk { get; init; }
    public required CarStatsViewStatPanel StatPerk { get; init; }

    public void SetItemData(Item item, double powerChange)
    {
        string rarity = item.Rarity.ToString().ToLowerInvariant();
        string type = item.Type.ToString().ToLowerInvariant();
        ItemIcon.Sprite = item.Sprite;
        ItemNameText.Text = Localize(item.Name);
        PartTypeNameText.Text = Localize(rarity + ".type") + " " + Localize("truck." + type);
        ItemLevelText.Text = item.Level;
        PowerValueText.Text =
            $"+{Utils.ShortStringAfter1K(powerChange, (0, 0))} <sprite=\"icon_total_power_positive\" index=0>";
        ShowGain(StatHp, "hp", "hp", item.HP);
        ShowGain(StatAtk, "attack", "atk", item.Damage);
        var perks = ItemData.GetItemPerks(item.Data);
        // Set before the early return, so an item without perks hides the row left from the last
        // one.
        StatPerk.Node.Active = perks.Count > 0;
        // Takes the first perk alone, as there is one row for it.
        if (perks is not [var (key, value), ..])
            return;
        // The stat id is the key without its prefix; a key shorter than KeyPrefix would make the
        // slice throw.
        StatPerk.InitStat(key, key[RaceStat.KeyPrefix.Length..]);
        StatPerk.SetStats(value, usePercent: true);
    }

    private static void ShowGain(CarStatsViewSelectPanel row, string nameId, string statId, float value)
    {
        row.InitStat(nameId, statId);
        row.IsBigger(true);
        row.SetStats(value, usePercent: false);
    }
}
