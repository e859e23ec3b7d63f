using Engine;

namespace Game;

/// <summary>Cells of finds in a scroll list, followed by empty ones up to a least number, or to the end of the row.</summary>
public sealed class GarageGrid : Component
{
    public const int ItemsInRowCount = 5;
    private const int MinItemsCount = 15;

    private readonly List<GarageInventoryElement> _pool = [];
    private readonly List<GarageInventoryElement> _shown = [];

    public required Template<GarageInventoryElement> Cell { get; init; }
    public required ScrollView List { get; init; }

    /// <summary>Lies round the selected cell, or hidden.</summary>
    public required Node Selection { get; init; }

    /// <summary>The cells that hold a find, in the order in which they stand.</summary>
    public IReadOnlyList<GarageInventoryElement> Shown => _shown;

    /// <summary>Makes cells ahead of time, so that no opening has to make hundreds.</summary>
    public void Reserve(int items)
    {
        while (_pool.Count < CellsFor(items))
        {
            var cell = Cell.Make(List.Content);
            cell.Node.Active = false;
            _pool.Add(cell);
        }
    }

    /// <summary>Marks and markers are the caller's to set.</summary>
    public void Show(IReadOnlyList<GarageItem> items, Enums.GarageItemSlotType slot, SpriteHolderbyId? pictures)
    {
        Reserve(items.Count);
        _shown.Clear();
        Deselect();
        var outline = pictures?.GetSprite(EmptyPictureId(slot));
        int cells = CellsFor(items.Count);
        for (int i = 0; i < _pool.Count; i++)
        {
            var cell = _pool[i];
            var item = i < items.Count ? items[i] : null;
            cell.Node.Active = i < cells;
            cell.SetItem(item);
            cell.SetEmptySprite(outline);
            if (item is null)
                continue;
            cell.SetSprite(pictures?.GetSprite(item.ID));
            _shown.Add(cell);
        }
    }

    public void ScrollToTop()
    {
        List.Velocity = default;
        List.Position = new(0, 1);
    }

    /// <summary>Brings that find into sight with a frame round it.</summary>
    public void Select(GarageItem item)
    {
        if (CellOf(item) is not { } cell)
            return;
        List.Velocity = default;
        ScrollRectUtilities.FocusOnItem(List, (Rect)cell.Node);
        Selection.Put(cell.Node, Keep.Local);
        Selection.Active = true;
    }

    public void Deselect() => Selection.Active = false;

    public GarageInventoryElement? CellOf(GarageItem item) => _shown.Find(cell => cell.CurrentItem == item);

    public static string EmptyPictureId(Enums.GarageItemSlotType slot) => "empty_" + slot.ToString().ToLowerInvariant();

    private static int CellsFor(int items) =>
        Math.Max(MinItemsCount, (items + ItemsInRowCount - 1) / ItemsInRowCount * ItemsInRowCount);
}
