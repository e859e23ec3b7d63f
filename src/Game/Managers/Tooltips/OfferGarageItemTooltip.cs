using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>One value of a part, with its name.</summary>
public sealed record TooltipStat(Node Row, Label Name, Label Value)
{
    public void Show(string nameId, string value)
    {
        Name.Text = Localize(nameId);
        Value.Text = value;
    }
}

/// <summary>The part of the race truck that the champion offers.</summary>
public sealed class OfferGarageItemTooltip : BaseTooltipPanel
{
    private const string Up = "<sprite=\"StatArrowGreen\" index=0> ";

    public required Image ItemIcon { get; init; }
    public required Label ItemNameText { get; init; }
    public required Label PartTypeNameText { get; init; }
    public required Label ItemLevelText { get; init; }
    public required Label PowerValueText { get; init; }
    public required TooltipStat StatHp { get; init; }
    public required TooltipStat StatAtk { get; init; }
    public required TooltipStat StatPerk { get; init; }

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
        StatHp.Show("hp", Up + Utils.ShortString(item.HP));
        StatAtk.Show("attack", Up + Utils.ShortString(item.Damage));
        var perks = ItemData.GetItemPerks(item.Data);
        StatPerk.Row.Active = perks.Count > 0;
        if (perks is [var (key, value), ..])
            StatPerk.Show(key, value.ToString("0.##", Device.Current.Numbers) + "%");
    }
}
