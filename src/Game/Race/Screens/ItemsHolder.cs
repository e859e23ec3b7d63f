/*
 * Routes each part to the slot of its ItemType; the slots do the drawing and nothing is stored
 * here.
 */
using Engine;

namespace Game;

/// <summary>The six slots of the truck.</summary>
public sealed class ItemsHolder : Component
{
    public required IReadOnlyList<ItemView> Items { get; init; }

    /// <summary>
    /// Null entries are skipped, so their slots keep what they already show; use ClearItem or
    /// ClearItems to empty them.
    /// </summary>
    public void Init(IReadOnlyDictionary<ItemType, Item?> items)
    {
        foreach (var item in items.Values.OfType<Item>())
            UpdateItem(item);
    }

    public void UpdateItem(Item item) => Slot(item.Type).UpdateView(item);

    public void ClearItem(ItemType itemType) => Slot(itemType).UpdateView(null);

    public void ClearItems()
    {
        foreach (var slot in Items)
            slot.UpdateView(null);
    }

    /// <summary>
    /// Throws if no slot has this type.
    /// </summary>
    private ItemView Slot(ItemType type) => Items.First(slot => slot.ItemType == type);
}
