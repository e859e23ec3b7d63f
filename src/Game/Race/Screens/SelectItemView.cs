/*
 * Draws one part, or an empty slot, for a comparison of two. The three Set methods first call
 * ShowPart, which resets the whole view, and then fill in either the stats or the picture of the
 * empty slot. The part is remembered in _item, so that Localize can write the names again when
 * language data arrives. The two sides differ in the rule for green arrows that they hand to
 * ShowStats.
 */
using Engine;

namespace Game;

/// <summary>One side of the choice: a part with the stats in which it differs from the other, or the empty slot.</summary>
public sealed class SelectItemView : Component
{
    /// <summary>
    /// Null stands for the empty slot. ShowPart sets it before it calls Localize, which reads it.
    /// </summary>
    private Item? _item;

    public required Image Image { get; init; }
    public required Label NameTxt { get; init; }
    public required Label RarityTxt { get; init; }
    public required Label LvlTxt { get; init; }
    public required Image LvlImg { get; init; }
    public required Image HeaderImg { get; init; }
    public required CarStatsViewSelectPanel Hp { get; init; }
    public required CarStatsViewSelectPanel Atk { get; init; }
    public required IReadOnlyList<CarStatsViewSelectPanel> Params { get; init; }
    public required IReadOnlyDictionary<ItemType, Sprite> EmptySprites { get; init; }
    public required RaritySprites HeaderSprites { get; init; }
    public required RaritySprites LvlSprites { get; init; }

    /// <summary>Only the side of the old part has it.</summary>
    public Label? OldEmptyTxt { get; init; }

    /// <summary>Only the side of the new part has it.</summary>
    public RatingChange? Rating { get; init; }

    /// <summary>The part on the truck, or a new one for an empty slot: all its arrows are green.</summary>
    public void SetItem(Item item, Item? newItem)
    {
        ShowPart(item);
        ShowStats(item, newItem, static (_, _) => true);
    }

    /// <summary>
    /// An arrow is green only where the new part is strictly better, so an equal value doesn't get
    /// one.
    /// </summary>
    public void SetNewItem(Item item, Item oldItem)
    {
        ShowPart(item);
        ShowStats(item, oldItem, static (own, other) => own > other);
    }

    /// <summary>
    /// The type is needed because there is no part to ask: it picks the picture that stands for the
    /// empty slot.
    /// </summary>
    public void SetOldNullItem(ItemType itemType)
    {
        ShowPart(null);
        Image.Sprite = EmptySprites[itemType];
    }

    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(Localize);

    /// <summary>
    /// Speed is tested first, then the prefix: "speed" gives Basic, "antistun" gives Ressistance,
    /// and "stun" falls through to Attack.
    /// </summary>
    private static StatType TypeOf(string id) =>
        id == RaceStat.Speed.Id ? StatType.Basic
        : id.StartsWith("anti", StringComparison.Ordinal) ? StatType.Ressistance
        : StatType.Attack;

    private void ShowPart(Item? item)
    {
        _item = item;
        var rarity = item?.Rarity ?? ItemRarity.Common;
        HeaderImg.Sprite = HeaderSprites.Of(rarity);
        Image.Sprite = item?.Sprite;
        Image.Grey = item is null;
        LvlImg.Sprite = LvlSprites.Of(rarity);
        LvlImg.Node.Active = item is not null;
        LvlTxt.Text = item?.Level ?? "";
        Hp.Node.Active = item is not null;
        Atk.Node.Active = item is not null;
        // Rows are hidden first because ShowStats turns on only those that it fills; otherwise
        // rows of an earlier part would stay visible.
        foreach (var row in Params)
            row.Node.Active = false;
        Localize();
    }

    private void ShowStats(Item item, Item? other, Func<float, float, bool> isGreen)
    {
        Hp.InitStat("hp", "hp");
        // With no other part its health counts as 0, and so does its damage below.
        Hp.IsBigger(isGreen(item.HP, other?.HP ?? 0));
        Hp.SetStats(item.HP, usePercent: false);
        Atk.InitStat("attack", "atk");
        Atk.IsBigger(isGreen(item.Damage, other?.Damage ?? 0));
        Atk.SetStats(item.Damage, usePercent: false);
        // Without a second part there is nothing to differ from, so the perk rows stay hidden as
        // ShowPart left them.
        if (other is null)
            return;
        // Zip stops at the shorter list: spare rows stay hidden, and differences beyond the last
        // row aren't shown.
        foreach (var (row, perk) in Params.Zip(ItemData.GetOtherParrams(item.Data, other.Data)))
        {
            // Cuts off the prefix, so that "perk.antistun" becomes "antistun", the form that
            // InitStat and TypeOf take.
            string id = perk.Key[RaceStat.KeyPrefix.Length..];
            row.Node.Active = true;
            row.InitStat(perk.Key, id);
            row.SetStateType(TypeOf(id));
            row.IsBigger(isGreen(perk.Current, perk.Candidate));
            row.SetStats(perk.Current, usePercent: true);
        }
    }

    private void Localize()
    {
        OldEmptyTxt?.Text = LocalizationController.Localize(_item is null ? "truck.empty.notice" : "truck.old.notice");
        if (_item is null)
        {
            NameTxt.Text = LocalizationController.Localize("empty.slot");
            RarityTxt.Text = "";
            return;
        }
        string star = Enums.TMPSprite[Enums.TMPSpriteType.ItemsStar].Trim();
        // The star tag is repeated once for each star, so a part with three stars has three after
        // its name and one with none has only the space.
        NameTxt.Text = RaceTexts.NameOf(_item) + " " + string.Concat(Enumerable.Repeat(star, _item.Stars));
        RarityTxt.Text = RaceTexts.NameOf(_item.Rarity);
    }
}
