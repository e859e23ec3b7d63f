/*
 * Runs the merge view, in which other finds of a slot are chosen and used up to raise one
 * receiving find. InitUpgradePanel wires the buttons and builds the info panel, so it has to run
 * before anything else here; after it, InitItemToUpgrade sets the receiver and InitMergeItems
 * fills the grid. A click on a cell, or on select-all, goes through Toggle, which keeps three
 * things in step: the list of chosen finds, the estimated XP and the mark on the cell. The upgrade
 * button hands the choice to the merge callback and leaves the inventory itself to it.
 */
using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>Chooses the finds that are merged into another one, and shows beforehand what they will bring.</summary>
public sealed partial class GarageItemUpgradePanel : Component
{
    private const float Pale = 0.45f;
    /// <summary>
    /// Holds only finds that the grid shows now: Toggle adds them from shown cells, and
    /// InitInventory empties the list before the grid is filled anew.
    /// </summary>
    private readonly List<GarageItem> _itemsToMerge = [];
    private SpriteHolderbyId? _spriteHolder;
    private GarageItemUpgradeInfoPanel _infoPanel = null!;
    private Action? _closeCallback;
    /// <summary>
    /// The receiver's own XP plus the merge points of the chosen finds. It is a preview only and is
    /// never written back to the receiver here.
    /// </summary>
    private int _estimatedXpPoints;

    public required Label ItemIdText { get; init; }
    public required Label CurrentLevelText { get; init; }

    /// <summary>How many are chosen.</summary>
    public required Label SliderLvlText { get; init; }
    public required Label LevelPlusText { get; init; }
    public required Label CurrentBonusText { get; init; }
    public required Label EstimatedIncomeBonusText { get; init; }

    /// <summary>On the bar, while the chosen finds don't reach the next level: how much of it is missing.</summary>
    public required Label MissingText { get; init; }
    public required Label SelectAllText { get; init; }
    public required GarageGrid Candidates { get; init; }
    public required Image Icon { get; init; }
    public required Image Slider { get; init; }

    /// <summary>Lies over the full bar while the preview is above the find's own level.</summary>
    public required Image SliderOverlay { get; init; }
    public required Image ItemInfo { get; init; }
    public required Image CloseIcon { get; init; }
    public required Button CloseButton { get; init; }
    public required Button UpgradeButton { get; init; }

    /// <summary>Pales the next bonus while it isn't reached.</summary>
    public required Group EstimatedShade { get; init; }
    public required MergeFlight Flight { get; init; }
    public required Button SelectAllButton { get; init; }
    public required GarageItemSprites Sprites { get; init; }
    public GarageItem? ItemToUpgrade { get; private set; }
    /// <summary>
    /// Comparing the counts is enough because the chosen finds are a subset of the shown ones.
    /// </summary>
    private bool AreAllSelected => _itemsToMerge.Count == Candidates.Shown.Count;

    /// <summary>
    /// Call it once: the handlers are added to the buttons' signals, so a second call would make
    /// one click merge twice.
    /// </summary>
    public void InitUpgradePanel(SpriteHolderbyId? spriteHolder, Action close, Action<GarageItem[], GarageItem> merge)
    {
        _spriteHolder = spriteHolder;
        _closeCallback = close;
        _infoPanel = new(this);
        CloseButton.Clicked.Add(Close);
        SelectAllButton.Clicked.Add(SelectAll);
        UpgradeButton.Clicked.Add(() =>
        {
            if (ItemToUpgrade is not { } receiver)
                return;
            // The flight starts before the merge because it copies sprites and positions from the
            // cells, which may hold other finds once the merge has refilled the grid.
            Flight.Fly(Candidates.Shown.Where(cell => _itemsToMerge.Contains(cell.CurrentItem!)));
            // The callback gets an array of its own, so a refill that clears the list during the
            // merge can't empty what is being merged.
            merge([.. _itemsToMerge], receiver);
        });
        // This may run before a receiver is set; UpdateText then returns without writing.
        LocalizeOnDataLoaded(() =>
        {
            UpdateText();
            UpdateItemsToMergeCount();
        });
    }

    /// <summary>
    /// Must come before InitMergeItems, which leaves this find out of the candidates and starts the
    /// estimate from its XP.
    /// </summary>
    public void InitItemToUpgrade(GarageItem item)
    {
        ItemToUpgrade = item;
        Icon.Sprite = _spriteHolder?.GetSprite(item.ID);
        ItemInfo.Sprite = Sprites.GetWindowBackByRarity(item.RarityType);
        CloseIcon.Sprite = Sprites.GetCloseIconByRarity(item.RarityType);
        UpdateText();
        _estimatedXpPoints = item.XPPoints;
        _infoPanel.InitInfoPanel(item);
        Sprites.Offer(UpgradeButton, !item.IsMaxLevel, Sprites.GreenButton);
    }

    public void InitMergeItems(IEnumerable<GarageItem> items, Enums.GarageItemSlotType slotType)
    {
        InitInventory(items, slotType);
        // Starts the preview over together with the emptied choice; otherwise points of finds no
        // longer chosen would still count.
        _estimatedXpPoints = ItemToUpgrade?.XPPoints ?? 0;
        UpdateItemsToMergeCount();
    }

    /// <summary>
    /// The callback does the hiding. The owner also calls this while the panel is hidden, so the
    /// callback has to bear that.
    /// </summary>
    public void Close()
    {
        _infoPanel.CancelAnimation();
        _closeCallback?.Invoke();
    }

    private void InitInventory(IEnumerable<GarageItem> items, Enums.GarageItemSlotType slotType)
    {
        _itemsToMerge.Clear();
        // Equipped finds and the receiver itself can't be used up, so they are never offered.
        List<GarageItem> candidates = [.. items.Where(item => !item.IsInUse && item != ItemToUpgrade)];
        candidates.Sort(GarageItem.Comparison);
        Candidates.Show(candidates, slotType, _spriteHolder);
        Candidates.ScrollToTop();
        SelectAllButton.Interactable = candidates.Count > 0;
        Action<GarageInventoryElement> onClick = OnGarageItemUIViewClicked;
        foreach (var cell in Candidates.Shown)
        {
            // In this grid the in-use mark means "chosen for the merge", so it starts cleared on
            // each cell.
            cell.SetInUse(false);
            cell.SetClickUICallback(onClick);
        }
    }

    private void UpdateText()
    {
        if (ItemToUpgrade is not { } item)
            return;
        ItemIdText.Text = Localize(item.ID);
        CurrentLevelText.Text = Localize("level.garage", item.Level);
    }

    private void UpdateItemsToMergeCount()
    {
        SliderLvlText.Text = Localize("garage.mergenote", _itemsToMerge.Count);
        SelectAllText.Text = Localize(AreAllSelected ? "garage.deselectall" : "garage.selectall");
    }

    private void SelectAll()
    {
        // Read once before the loop, since Toggle changes the list and with it the answer. With 3
        // of 3 chosen, a fresh look after the first cell would find 2 of 3.
        bool deselects = AreAllSelected;
        foreach (var cell in Candidates.Shown)
        {
            // When selecting, cells already chosen are skipped, or Toggle would drop them. Finds
            // refused because the top level is reached stay unchosen.
            if (deselects || !_itemsToMerge.Contains(cell.CurrentItem!))
                Toggle(cell);
        }
        UpdateItemsToMergeCount();
    }

    private void OnGarageItemUIViewClicked(GarageInventoryElement cell)
    {
        Toggle(cell);
        UpdateItemsToMergeCount();
    }

    /// <summary>
    /// Flips one find. Remove serves as both the test and the first half of the change: if it was
    /// in the list it is out now, and its points are subtracted; if not, its points are offered and
    /// it joins the list only when they are accepted.
    /// </summary>
    private void Toggle(GarageInventoryElement cell)
    {
        var item = cell.CurrentItem!;
        bool wasSelected = _itemsToMerge.Remove(item);
        int points = item.GetMergePoints();
        bool isSelected = TryAddEstimatedXPPoints(wasSelected ? -points : points) && !wasSelected;
        if (isSelected)
            _itemsToMerge.Add(item);
        cell.SetInUse(isSelected);
    }

    /// <summary>The find that reaches the top level is taken whole; any after it would be wasted.</summary>
    private bool TryAddEstimatedXPPoints(int xp)
    {
        if (ItemToUpgrade is not { } item)
        {
            Log.Error("GARAGE ITEM TO UPGRADE IS NULL, CAN'T UPDATE INFO PANEL");
            return false;
        }
        // Looks at the estimate before the addition, and only when adding. If the top level needs
        // 100 and the estimate is 90, a find worth 30 is accepted and gives 120; the next one is
        // refused. Subtractions pass, so a choice can still be undone.
        if (xp > 0 && item.IsMaxLevelAtXp(_estimatedXpPoints))
            return false;

        // The estimate can't fall below what the receiver already has. From 100 XP, choosing 30
        // and 20 gives 150, and dropping the 30 gives 120.
        _estimatedXpPoints = Math.Max(_estimatedXpPoints + xp, item.XPPoints);
        _infoPanel.UpdateTargetValue(_estimatedXpPoints);
        return true;
    }
}
