/*
 * Shows the garage: a row of equipped finds, tabs per slot, and a grid with the finds of the open
 * slot. Items arrive through AddItem and leave through RemoveItemFromInventory; both change only
 * the lists per slot, and the grid follows when OnSlotChanged or ShowItems runs. A click in the
 * grid opens the item panel, from which the find can be equipped or taken on to the upgrade panel.
 * Equipping and merging go out through the callbacks given to InitGarageWindow, and the public
 * update methods bring the results back into view.
 */
using Engine;
using static Game.Enums;

namespace Game;

/// <summary>The finds of one slot at a time. It mirrors the controller's inventory and changes nothing by itself.</summary>
public sealed class GarageWindow : PanelBase
{
    /// <summary>
    /// The order is that of EquippedElements, since a slot's index here picks its cell there. The
    /// dictionaries take their keys from it too, so a slot missing here would make their lookups
    /// throw.
    /// </summary>
    private static readonly GarageItemSlotType[] EquippedRow =
    [
        GarageItemSlotType.Trailer,
        GarageItemSlotType.Lounge,
        GarageItemSlotType.Man,
        GarageItemSlotType.Utility,
    ];

    private readonly Dictionary<GarageItemSlotType, List<GarageItem>> _itemsBySlotType = EquippedRow.ToDictionary(
        slot => slot,
        _ => new List<GarageItem>()
    );
    /// <summary>
    /// Marks are kept per find and not in the cells, because the grid shows one slot at a time and
    /// its cells are given new finds.
    /// </summary>
    private readonly Dictionary<GarageItemSlotType, HashSet<GarageItem>> _itemsWithEnabledIndication =
        EquippedRow.ToDictionary(slot => slot, _ => new HashSet<GarageItem>());
    private SpriteHolderbyId? _spriteHolder;
    /// <summary>
    /// Null until a slot is first shown; until then no find counts as being on display.
    /// </summary>
    private GarageItemSlotType? _currentSlotType;
    private Action<GarageItemSlotType>? _onChangeTab;
    private int _currentTotalIncomeValue;

    public required Label TotalIncomeBonusText { get; init; }

    /// <summary>Trailer, lounge, man, utility.</summary>
    public required IReadOnlyList<GarageInventoryElement> EquippedElements { get; init; }
    public required IReadOnlyList<GarageTabElement> Tabs { get; init; }
    public required GarageGrid Inventory { get; init; }

    /// <summary>Where some buttons of the main screen stand while the window is open.</summary>
    public required Node ButtonsParent { get; init; }
    public required Button WhereToGetButton { get; init; }
    public required Button ToShopButton { get; init; }
    public required GarageItemPanel GarageItemPanel { get; init; }
    public required GarageItemUpgradePanel UpgradePanel { get; init; }
    public GarageInventoryElement[] CurrentlyDisplayedViews => [.. Inventory.Shown];

    public override void Initialize()
    {
        base.Initialize();
        foreach (var tab in Tabs)
            tab.Init(OnTabClicked);
        // Writes the starting value as well, which UpdateTotalIncomeBonusText would skip as
        // unchanged while it is 0.
        LocalizationController.LocalizeOnDataLoaded(WriteTotalIncome);
    }

    /// <summary>
    /// Call it once and before the window opens: handlers are added to the buttons, and opening
    /// closes both panels, which relies on the callbacks set here.
    /// </summary>
    public void InitGarageWindow(
        SpriteHolderbyId? spriteHolder,
        Action<GarageItem, bool> equip,
        Action<GarageItem[], GarageItem> merge,
        Action goToShop,
        Action whereToGet,
        Action<GarageItemSlotType> changeTab
    )
    {
        _spriteHolder = spriteHolder;
        _onChangeTab = changeTab;
        GarageItemPanel.Init(OpenUpgradeItemWindow, Equip, HideItemPanel, spriteHolder);
        UpgradePanel.InitUpgradePanel(spriteHolder, HideUpgradePanel, merge);
        ToShopButton.Clicked.Add(goToShop);
        WhereToGetButton.Clicked.Add(whereToGet);

        void HideItemPanel() => GarageItemPanel.Node.Active = false;

        void HideUpgradePanel()
        {
            // Opening the window closes this panel even when it is hidden. Without this check that
            // would select the receiver of an earlier merge in the grid.
            if (!UpgradePanel.Node.Active)
                return;
            UpgradePanel.Node.Active = false;
            if (UpgradePanel.ItemToUpgrade is { } item)
                Inventory.Select(item); // its level may have given it another place
        }

        void Equip(GarageItem item)
        {
            HideItemPanel();
            equip(item, true);
        }
    }

    /// <summary>
    /// Goes back one layer at a time: the item panel first, then the upgrade panel, and the window
    /// itself only when neither is open.
    /// </summary>
    public override void ProcessBackButtonPressed()
    {
        if (GarageItemPanel.Node.Active)
            GarageItemPanel.Close();
        else if (UpgradePanel.Node.Active)
            UpgradePanel.Close();
        else
            Close();
    }

    /// <summary>
    /// Null when no tab has this slot or when the tab's node isn't a Rect.
    /// </summary>
    public Rect? GetButtonRectTransformBySlotType(GarageItemSlotType slotType) => TabOf(slotType)?.Node as Rect;

    public void OnOpenGarageWindow()
    {
        GarageItemPanel.Close();
        UpgradePanel.Close(); // first: it brings its find into sight
        OnSlotChanged(GarageItemSlotType.Trailer);
        Inventory.ScrollToTop();
        // Showing the trailer slot has refreshed only that slot's equipped cell; this covers the
        // others.
        UpdateEquippedItems();
    }

    /// <summary>It is seen when its tab is shown next.</summary>
    public void AddItem(GarageItem item)
    {
        var items = _itemsBySlotType[item.SlotType];
        items.Add(item);
        // Both grids can come to show this slot's list, so both are told its new size.
        Inventory.Reserve(items.Count);
        UpgradePanel.Candidates.Reserve(items.Count);
    }

    /// <summary>
    /// With updateSlots false the grid keeps its present cells until the slot is shown again. With
    /// true the window also switches to the find's slot, whichever was open.
    /// </summary>
    public void RemoveItemFromInventory(GarageItem item, bool updateSlots)
    {
        // The mark goes with the find; otherwise the tab's sticker would go on counting something
        // that is no longer there.
        if (_itemsBySlotType[item.SlotType].Remove(item))
            EnableIndication(item, false);
        if (updateSlots)
            OnSlotChanged(item.SlotType);
    }

    /// <summary>
    /// Makes a slot the open one and rebuilds the grid, also when it is open already, so it serves
    /// as a refresh too.
    /// </summary>
    public void OnSlotChanged(GarageItemSlotType slotType)
    {
        _onChangeTab?.Invoke(slotType);
        _currentSlotType = slotType;
        foreach (var tab in Tabs)
        {
            tab.SetActive(tab.Type == slotType);
            tab.SetSticker(tab.Type != slotType && _itemsWithEnabledIndication[tab.Type].Count > 0);
        }
        // The list is sorted here and not in AddItem or ShowItems, so a find added later stays at
        // the end until this runs again.
        _itemsBySlotType[slotType].Sort(GarageItem.Comparison);
        ShowItems(slotType);
    }

    public void SetGarageItemUIViewInUse(GarageItem item)
    {
        if (ShownCellOf(item) is null)
            return;
        // The whole grid is laid out again, not just one cell, because the equipped find stands
        // first and its place changes with its state.
        ShowItems(item.SlotType);
        if (item.IsInUse)
            Inventory.ScrollToTop(); // where it has gone
    }

    public void SetGarageItemUIViewLevel(GarageItem item) => ShownCellOf(item)?.UpdateLevelText();

    /// <summary>Without an item, the slot's equipped one is looked for.</summary>
    public void UpdateEquippedItem(GarageItemSlotType slotType, GarageItem? item)
    {
        // If nothing is equipped this stays null, and the cell loses its find and sprite and is
        // left with the slot's empty picture.
        item ??= _itemsBySlotType[slotType].Find(one => one.IsInUse);
        var cell = EquippedElements[Array.IndexOf(EquippedRow, slotType)];
        cell.SetItem(item);
        cell.SetSprite(item is null ? null : _spriteHolder?.GetSprite(item.ID));
        cell.SetEmptySprite(_spriteHolder?.GetSprite(GarageGrid.EmptyPictureId(slotType)));
    }

    public void UpdateEquippedItems()
    {
        foreach (var slot in EquippedRow)
            UpdateEquippedItem(slot, null);
    }

    public void EnableIndication(GarageItem item, bool isOn)
    {
        var marked = _itemsWithEnabledIndication[item.SlotType];
        // Add and Remove tell whether the set changed, so a repeated call touches neither sticker
        // nor cell.
        bool hasChanged = isOn ? marked.Add(item) : marked.Remove(item);
        if (!hasChanged)
            return;

        TabOf(item.SlotType)?.SetSticker(marked.Count > 0);
        // Finds of other slots have no cell now; ShowItems reads the set and marks them when their
        // slot is opened.
        if (item.SlotType == _currentSlotType)
            Inventory.CellOf(item)?.EnableIndication(isOn);
    }

    public void UpdateTotalIncomeBonusText(int percent)
    {
        if (percent == _currentTotalIncomeValue)
            return;
        _currentTotalIncomeValue = percent;
        WriteTotalIncome();
    }

    /// <summary>
    /// Prepares the same receiver again with the current list, which clears the choice and sets the
    /// estimate back to the find's present XP.
    /// </summary>
    public void RestartMerge()
    {
        if (UpgradePanel.ItemToUpgrade is { } item)
            PrepareMerge(item);
    }

    private void WriteTotalIncome() =>
        TotalIncomeBonusText.Text = LocalizationController.Localize("total.garage.income", _currentTotalIncomeValue);

    private GarageTabElement? TabOf(GarageItemSlotType slotType) => Tabs.FirstOrDefault(tab => tab.Type == slotType);

    /// <summary>
    /// A find of another slot gives null silently, since that is normal; one missing from the open
    /// slot's grid is logged.
    /// </summary>
    private GarageInventoryElement? ShownCellOf(GarageItem item)
    {
        if (item.SlotType != _currentSlotType)
            return null;
        var cell = Inventory.CellOf(item);
        if (cell is null)
            Log.Notice("Couldn't find garage item ui view for " + item.ID);
        return cell;
    }

    /// <summary>The equipped one first, the others in the order of the inventory.</summary>
    private void ShowItems(GarageItemSlotType slotType)
    {
        // False sorts before true, so the equipped find comes first, and OrderBy is stable, so the
        // rest keep their order: A, B (equipped), C becomes B, A, C.
        Inventory.Show([.. _itemsBySlotType[slotType].OrderBy(item => !item.IsInUse)], slotType, _spriteHolder);
        Action<GarageItem> onClick = OnGarageItemUIViewClicked;
        foreach (var cell in Inventory.Shown)
        {
            var item = cell.CurrentItem!;
            cell.SetInUse(item.IsInUse);
            cell.EnableIndication(_itemsWithEnabledIndication[slotType].Contains(item));
            cell.SetClickCallback(onClick);
        }
        UpdateEquippedItem(slotType, null);
    }

    private void OnTabClicked(GarageItemSlotType slotType)
    {
        if (slotType == _currentSlotType)
            return;
        OnSlotChanged(slotType);
        Inventory.ScrollToTop();
    }

    private void OnGarageItemUIViewClicked(GarageItem item)
    {
        // One find at a time: while the item panel is open, clicks on the grid behind it are
        // ignored.
        if (GarageItemPanel.Node.Active)
            return;
        Inventory.Deselect();
        GarageItemPanel.OpenGarageItemPanel(item);
    }

    private void OpenUpgradeItemWindow(GarageItem item)
    {
        PrepareMerge(item);
        UpgradePanel.Node.Active = true;
        GarageItemPanel.Close();
    }

    /// <summary>
    /// The receiver is set first because the candidates are filtered against it and the estimate
    /// starts from its XP.
    /// </summary>
    private void PrepareMerge(GarageItem item)
    {
        UpgradePanel.InitItemToUpgrade(item);
        UpgradePanel.InitMergeItems(_itemsBySlotType[item.SlotType], item.SlotType);
    }
}
