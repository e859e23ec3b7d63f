/*
 * Draws a slot from an Item or, when given null, as an empty slot with a grey base picture.
 * UpdateView redraws everything and remembers the item, so Localize can write the name again when
 * localization data loads.
 */
using Engine;

namespace Game;

/// <summary>One slot of the truck in the strip: its part, or the picture of what would go there.</summary>
public sealed class ItemView : Component
{
    /// <summary>
    /// Null means an empty slot, which is also the state before the first UpdateView.
    /// </summary>
    private Item? _item;

    public required ItemType ItemType { get; init; }
    public required Image Image { get; init; }
    public required Sprite BaseSprite { get; init; }
    public required Label Name { get; init; }
    public required Label LvlText { get; init; }
    public required IReadOnlyList<Node> Stars { get; init; }
    public required Image LvlBackground { get; init; }
    public required Sprite CommonBackground { get; init; }
    public required Sprite RareBackground { get; init; }
    public required Sprite EpicBackground { get; init; }

    /// <summary>The card behind the picture, and how it looks for each rarity.</summary>
    public required Image Card { get; init; }
    public required RaritySprites Cards { get; init; }

    public void UpdateView(Item? item)
    {
        _item = item;
        // The index starts at 0, so an item with 2 stars lights nodes 0 and 1. For a null item the
        // comparison with null is false, and every star goes dark.
        foreach (var (i, star) in Stars.Index())
            star.Active = i < item?.Stars;
        Image.Sprite = item is null ? BaseSprite : item.Sprite;
        Image.Grey = item is null;
        // An empty slot borrows the Common card, since there is no rarity to choose by.
        Card.Sprite = Cards.Of(item?.Rarity ?? ItemRarity.Common);
        LvlBackground.Node.Active = item is not null;
        LvlBackground.Sprite = item?.Rarity switch
        {
            ItemRarity.Epic => EpicBackground,
            ItemRarity.Rare => RareBackground,
            _ => CommonBackground,
        };
        LvlText.Text = item?.Level ?? "";
        Localize();
    }

    protected override void OnCreated()
    {
        // Draws whatever is remembered, so an item set before creation is kept and an untouched
        // slot appears empty.
        UpdateView(_item);
        LocalizationController.LocalizeOnDataLoaded(Localize);
    }

    private void Localize() =>
        Name.Text = _item is null
            ? LocalizationController.Localize("empty.slot")
            : RaceTexts.NameOf(_item) + " " + _item.Level;
}
