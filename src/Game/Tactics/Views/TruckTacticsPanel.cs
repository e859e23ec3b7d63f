/*
 * Joins the grid of cards, the block about the selected card and the panels that open over the
 * window. Initialize builds the pool and wires the buttons, and must run before UpdateInventory;
 * Init hands over the callbacks and pictures and empties the slots. UpdateInventory then rebuilds
 * the grid, and SelectTactics moves the selection between cells, slots and block. The block alone
 * stores the selected card, which Selected reads back. Equipping and upgrading are left to the
 * callbacks, so a changed card shows up here only when it is drawn again.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>The tactics window. This file: its wiring, the grid of all cards, and the selection.</summary>
public sealed partial class TruckTacticsPanel : PanelBase
{
    /// <summary>
    /// Keeps the order in which the cards were added, on which FirstOwnedCard relies. Filler cells
    /// are not in it, so CellOf finds only cells that hold a card.
    /// </summary>
    private readonly OrderedDictionary<TruckTactics, TruckTacticsItemUIView> _currentInventoryTactics = [];
    private ObjectPool<TruckTacticsItemUIView>? _inventoryPool;
    private Action<TruckTactics, bool>? _equipCallback;
    private Action<TruckTactics>? _upgradeCallback;
    private Action? _upgradeAllCallback;
    private SpriteHolderbyId? _tacticsSprites;
    private TruckTacticsOpenSection? _openSection;

    public required TruckTacticsSelectedBlock SelectedTacticsPanel { get; init; }
    public required Template<TruckTacticsItemUIView> CellTemplate { get; init; }

    /// <summary>Its content is the grid.</summary>
    public required ScrollView InventoryScroll { get; init; }
    public required Button GetMoreButton { get; init; }
    public required Button UpgradeAllButton { get; init; }
    public required TruckTacticsGetMorePanel GetMorePanel { get; init; }
    public required TruckTacticsUpgradePanel UpgradePanel { get; init; }
    public Node? GetMoreButtonIndication { get; init; }

    /// <summary>
    /// Stands in place of the other mark while no coupons are left, but a pack can be had for a video.
    /// </summary>
    public Node? GetMoreVideoIndication { get; init; }
    public int RowLength { get; init; } = 5;

    /// <summary>Rows that the grid fills at least; 0 or less: as many as can be seen.</summary>
    public int RowCount { get; set; } = 4;

    public Rect GetMoreButtonRect => (Rect)GetMoreButton.Node;
    public Rect? FirstInvItemRect => CellOf(FirstOwnedCard)?.Node as Rect;

    /// <summary>
    /// Five in a row and four rows make 20; with a RowCount of 0 it is 0 until the window has been
    /// measured.
    /// </summary>
    private int MinInventoryCount => RowLength * RowCount;
    private TruckTactics? Selected => SelectedTacticsPanel.SelectedTactics;
    private TruckTactics? FirstOwnedCard => _currentInventoryTactics.Keys.FirstOrDefault(card => card.Count > 0);

    public override void Initialize()
    {
        base.Initialize();
        _inventoryPool = new(CellTemplate, InventoryScroll.Content, MinInventoryCount);
        SelectedTacticsPanel.Init();
        SelectedTacticsPanel.SetEquipCallback(OnCurrentSelectedTacticsEquipButtonClicked);
        SelectedTacticsPanel.SetUpgradeCallback(OnCurrentSelectedTacticsUpgradeButtonClicked);
        SwapPanel.Init();
        // The panels are closed at both ends, so the window does not open with a swap or a pack
        // left over from the last time.
        SetOnCloseCallBack(ClosePanels);
        SetOnOpenCallBack(ClosePanels);
        GetMoreButton.Clicked.Add(OpenGetMorePanel);
        UpgradeAllButton.Clicked.Add(OnUpgradeAllClicked);
        GetMorePanel.Init(OnCloseGetMorePanel, GetTacticsSprite);
        UpgradePanel.Init(GetTacticsSprite);
    }

    public void Init(
        Action<TruckTactics, bool> equip,
        Action<TruckTactics> upgrade,
        Action upgradeAll,
        SpriteHolderbyId? cardSprites,
        SpriteHolderbyId? perkSprites,
        TruckTacticsOpenSection? openSection
    )
    {
        _equipCallback = equip;
        _upgradeCallback = upgrade;
        _upgradeAllCallback = upgradeAll;
        _tacticsSprites = cardSprites;
        _openSection = openSection;
        SelectedTacticsPanel.SetPerkSprites(perkSprites);
        // Goes through ShowInSlot so that the race screen's slots are emptied too.
        for (int slot = 0; slot < TopSelectedTactics.Count; slot++)
        {
            ShowInSlot(slot, null);
            TopSelectedTactics[slot].SetOnClickCallback(OnTopSelectedClicked);
        }
    }

    /// <summary>What lies on top goes first, the window last.</summary>
    public override void ProcessBackButtonPressed()
    {
        if (SwapPanel.IsInSwapState)
            SetSwapTactics(null);
        else if (UpgradePanel.IsActivated)
            UpgradePanel.Close();
        else if (GetMorePanel.Node.Active)
            GetMorePanel.GoBack();
        else
            Close();
    }

    /// <summary>All cards of the table, in the order of the grid.</summary>
    public void UpdateInventory(IReadOnlyList<TruckTactics> cards)
    {
        _currentInventoryTactics.Clear();
        // Has to come before the first AddCell: the cells return to the pool, and SetEmptySlots
        // counts the active ones.
        _inventoryPool!.DisableAll();
        foreach (var card in cards)
            _currentInventoryTactics[card] = AddCell(card);
        // Each slot keeps its card and is drawn anew, as the picture or the selection may have
        // changed.
        for (int slot = 0; slot < TopSelectedTactics.Count; slot++)
            ShowInSlot(slot, TopSelectedTactics[slot].CurrentTactics);
        SetEmptySlots();

        // SelectTactics would return at once for the card that is already selected, so the block
        // is refreshed directly to show new counts and levels.
        if (cards.Count > 0 && Selected is not null)
            SelectedTacticsPanel.SetCurrentSelectedTactics(Selected, GetTacticsSprite(Selected));
        else
            SetInitSelected();
        UpgradeAllButton.Interactable = cards.Any(static card => card.Count > 0 && card.CanUpgrade());
    }

    public void SelectTactics(TruckTactics? card)
    {
        // Only cards that the player has can be selected; null, a Count of 0 and the current card
        // change nothing.
        if (card is not { Count: > 0 } || card == Selected)
            return;

        if (Selected is { } previous)
        {
            // The old card's marks must go before SetCurrentSelectedTactics, after which Selected
            // names the new one.
            SetTopSlotSelected(previous, false);
            if (CellOf(previous) is { } previousCell)
                previousCell.SetSelected(false);
            else
                Log.Notice($"Couldn't find in inventorytactics {previous}");
        }
        SelectedTacticsPanel.SetCurrentSelectedTactics(card, GetTacticsSprite(card));
        SetTopSlotSelected(card, true);
        if (CellOf(card) is { } cell)
            cell.SetSelected(true);
        else
            Log.Notice("No view in inventory for " + card.Id + " tactics");
    }

    public void DisplayUpgradedItems(IReadOnlyList<TacticsUpgrade> upgrades, double previousPower, double powerGain)
    {
        UpgradePanel.SetRewards(upgrades, previousPower, powerGain);
        UpgradePanel.Open();
    }

    /// <summary>
    /// At most one of the two marks is lit: isForVideo picks which, and without isOn both go out.
    /// </summary>
    public void EnableGetMoreIndication(bool isOn, bool isForVideo = false)
    {
        GetMoreButtonIndication?.Active = isOn && !isForVideo;
        GetMoreVideoIndication?.Active = isOn && isForVideo;
    }

    public void ScrollToItem(Rect item)
    {
        Ui.LayOut((Rect)Node); // the grid may have been rebuilt in this frame
        // Otherwise a scroll that is still running would carry the grid away from the item.
        InventoryScroll.Velocity = default;
        ScrollRectUtilities.FocusOnItem(InventoryScroll, item);
    }

    public TruckTacticsItemUIView? CellOf(TruckTactics? card) =>
        card is null ? null : _currentInventoryTactics.GetValueOrDefault(card);

    public Sprite? GetTacticsSprite(TruckTactics? card) => card is null ? null : _tacticsSprites?.GetSprite(card.Id);

    /// <summary>
    /// A swap is left first, then the selection starts afresh, so a card picked during the last
    /// visit gives way to the first equipped one. The scroll comes last, since it needs both the
    /// selection and the finished grid.
    /// </summary>
    protected override void OnShown()
    {
        SetSwapTactics(null);
        SetInitSelected();
        SetMinInventorySlotsCount();
        Run(ScrollToSelected());
    }

    /// <summary>The grid begins with the rarest cards, which stay grey for long.</summary>
    private IEnumerator ScrollToSelected()
    {
        yield return null; // the first time, the cells are shown only after the window, and have no places yet
        if (CellOf(Selected) is { } cell)
            ScrollToItem((Rect)cell.Node);
    }

    private void OnCurrentSelectedTacticsUpgradeButtonClicked(TruckTactics card) => _upgradeCallback?.Invoke(card);

    private void OnUpgradeAllClicked() => _upgradeAllCallback?.Invoke();

    private void OpenGetMorePanel() => GetMorePanel.Open();

    /// <summary>The cards of a pack have been in the grid since it was opened.</summary>
    private void OnCloseGetMorePanel() { }

    private void ClosePanels()
    {
        SetSwapTactics(null);
        GetMorePanel.Close();
        UpgradePanel.Close();
    }

    /// <summary>
    /// Cells are reused, so each property is set even for an empty cell; otherwise a filler could
    /// keep the marks or the click of the card that it showed before.
    /// </summary>
    private TruckTacticsItemUIView AddCell(TruckTactics? card)
    {
        var cell = _inventoryPool!.GetItem();
        cell.SetTactics(card, GetTacticsSprite(card));
        cell.SetOnClickCallback(card is null ? null : SelectTactics);
        cell.SetInUse(card is { IsUsed: true });
        cell.SetSelected(card is not null && card == Selected);
        cell.Node.Active = true;
        return cell;
    }

    /// <summary>
    /// Adds fillers until the minimum is reached and the last row is full. With rows of 5 and a
    /// minimum of 20, 7 cards get 13 fillers, and 23 cards get 2. Fillers added earlier are active
    /// and count as shown, so a second call adds only what is missing.
    /// </summary>
    private void SetEmptySlots()
    {
        // A negative RowCount means that the rows are not measured yet; SetMinInventorySlotsCount
        // fills the grid later.
        if (MinInventoryCount < 0)
            return;
        int shown = _inventoryPool!.Items.Count(static cell => cell.Node.Active);
        for (; shown < MinInventoryCount || shown % RowLength != 0; shown++)
            AddCell(null);
    }

    private void SetMinInventorySlotsCount()
    {
        // Once RowCount is above 0 it is kept, so the measuring is not repeated on later openings.
        if (RowCount > 0 || _inventoryPool is null)
            return;
        var grid = InventoryScroll.Content.Get<Flow>()!;
        // Rows that fit only in part are dropped: a height of 900 with cells of 200 and gaps of 10
        // gives 4.28, so 4 rows.
        RowCount = (int)(InventoryScroll.View.Height / (grid.Cell.Y + grid.Gap.Y));
        SetEmptySlots();
    }

    /// <summary>
    /// Takes the first equipped card in slot order, else the first owned one in grid order. If
    /// there is neither, or the grid has no cards, the block is cleared and shows its locked side.
    /// </summary>
    private void SetInitSelected()
    {
        var equipped = TopSelectedTactics.Select(static slot => slot.CurrentTactics).OfType<TruckTactics>();
        if (_currentInventoryTactics.Count > 0 && (equipped.FirstOrDefault() ?? FirstOwnedCard) is { } card)
            SelectTactics(card);
        else
            SelectedTacticsPanel.SetCurrentSelectedTactics(null, null);
    }
}
