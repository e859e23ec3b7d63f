/*
 * Keeps the owned finds, those in use and those not yet looked at, and tells the window, the
 * garage view and listeners about each change. Public methods change the lists, refresh the
 * markers and then save; the WithoutSave variants let Restore replay stored finds without writing.
 * A find in use sits in both _inventoryItems and _itemsInUse, and a slot holds one find in use at
 * a time.
 */
using Engine;
using static Game.Enums;

namespace Game;

// Owning, equipping and merging finds, and the markers that point at them.
public sealed partial class GarageController
{
    private readonly List<GarageItem> _inventoryItems = [];
    private readonly List<GarageItem> _itemsInUse = [];
    private readonly HashSet<GarageItem> _unreviewedItems = [];
    /// <summary>
    /// Keys of reports already sent. They are saved with the finds, so a restart does not send them
    /// again.
    /// </summary>
    private readonly List<string> _usedAnalyticsMessages = [];

    public event Action<GarageItem[]>? ItemsInUseChanged;
    public event Action<GarageItem[]>? OnGageItemUpdate;

    public bool HasInventoryItems => _inventoryItems.Count > 0;

    public GarageItem[] GetItemsInUse() => [.. _itemsInUse];

    public GarageItem[] GetAllItems() => [.. _inventoryItems];

    public GarageItem[] GetItemsBySlotType(GarageItemSlotType slotType) =>
        [.. _inventoryItems.Where(item => item.SlotType == slotType)];

    /// <summary>
    /// False for an empty or unknown id, which is only logged; nothing is changed or saved then.
    /// </summary>
    public bool TryAddGarageItem(string gameDataID)
    {
        if (CreateItem(gameDataID) is not { } item)
            return false;

        Acquire(item);
        CheckIfBetterItemsAreAvailable();
        Save();
        return true;
    }

    public void SetGarageItemInUse(GarageItem item, bool isInUse)
    {
        SetGarageItemInUseWithoutSave(item, isInUse);
        OnItemsInUseChanged();
        // Runs after the change, so the camera goes to the new find, or back to the whole garage
        // when the slot was emptied.
        LookAtView(item.SlotType);
        Save();
    }

    /// <summary>The window offers only finds of the receiver's slot that are not in use.</summary>
    public void MergeItemsInto(GarageItem[] itemsToMerge, GarageItem itemReceiver)
    {
        int points = 0;
        foreach (var item in itemsToMerge)
        {
            // Read the points before the delete, because ResetItem sets the experience to 0.
            points += item.GetMergePoints();
            DeleteItemFromInventory(item);
        }
        int level = itemReceiver.Level;
        AddGarageItemXpPointsAndSave(itemReceiver, points);

        _window?.OnSlotChanged(itemReceiver.SlotType); // fills the equipped row as well
        _window?.RestartMerge();
        if (itemReceiver.IsInUse && itemReceiver.Level > level)
            ItemsInUseChanged.Tell(GetItemsInUse()); // buildings and hangar show what it brings
    }

    public void AddGarageItemXpPointsAndSave(GarageItem item, int xpPoints)
    {
        AddGarageItemXpPointsWithoutSave(item, xpPoints, sendAnalytics: true);
        CheckIfBetterItemsAreAvailable();
        Save();
    }

    public void OnInventoryChanged() => CheckIfBetterItemsAreAvailable();

    private GarageItem? CreateItem(string? gameDataID)
    {
        if (string.IsNullOrEmpty(gameDataID))
        {
            Log.Error("Trying to add garage item by empty id");
            return null;
        }
        if (_gameData.GarageItemData.ContainsKey(gameDataID))
            return Build(_gameData.GarageItemData[gameDataID]);

        Log.Error("No Garage Item Data for " + gameDataID);
        return null;
    }

    /// <summary>
    /// The curve array is shared by the finds of a rarity, so it must not be changed through one of
    /// them.
    /// </summary>
    private GarageItem Build(GarageItemData row) => GarageItem.Of(row, _levelXpPointsByRarity[row.RarityType]);

    private GarageItem? EquippedIn(GarageItemSlotType slotType) => _itemsInUse.Find(item => item.SlotType == slotType);

    /// <summary>A find that the player has just got.</summary>
    private void Acquire(GarageItem item)
    {
        item.SetAcquireNumber(NextAcquireNumber());
        AddToInventory(item);
        AddItemForReview(item);
        ReportOnce(item.ID, "get module", item, item.Level);
    }

    /// <summary>
    /// One above the highest number, starting from 0. Near the top of int the finds are renumbered
    /// 0, 1, 2 and so on, which keeps the age order between finds of equal rarity and experience,
    /// where the number decides.
    /// </summary>
    private int NextAcquireNumber()
    {
        if (!HasInventoryItems)
            return 0;
        int highest = _inventoryItems.Max(item => item.AcquireNumber);
        if (highest < int.MaxValue - 1)
            return highest + 1;

        _inventoryItems.Sort(GarageItem.Comparison);
        foreach (var (number, item) in _inventoryItems.Index())
            item.SetAcquireNumber(number);
        return _inventoryItems.Count;
    }

    private void AddToInventory(GarageItem item)
    {
        _inventoryItems.Add(item);
        _window?.AddItem(item);
    }

    private void DeleteItemFromInventory(GarageItem item)
    {
        item.ResetItem();
        _inventoryItems.Remove(item);
        // The slots are left alone here, since MergeItemsInto refreshes the receiver's slot once
        // after the last delete.
        _window?.RemoveItemFromInventory(item, updateSlots: false);
        RemoveItemFromReview(item);
    }

    private void AddGarageItemXpPointsWithoutSave(GarageItem item, int xpPoints, bool sendAnalytics)
    {
        int before = item.Level;
        item.AddXpPoints(xpPoints);
        if (item.IsInUse)
            ShowTotalIncomeBonus();
        OnGageItemUpdate.Tell(GetAllItems());
        if (!sendAnalytics || item.Level <= before)
            return;

        // Going from level 1 to 3 reports 2 and 3. The level before is tried again as well, but
        // ReportOnce drops it if it was sent. Level 1 is not reported.
        for (int level = Math.Max(before, 2); level <= item.Level; level++)
            ReportOnce($"{item.ID}.{level}", "levelup", item, level);
    }

    /// <summary>
    /// Keys are built from the id of the kind, so a second find of that kind does not repeat a
    /// report.
    /// </summary>
    private void ReportOnce(string key, string action, GarageItem item, int level)
    {
        if (_usedAnalyticsMessages.Contains(key))
            return;
        _usedAnalyticsMessages.Add(key);
        _analytics.OnGarageItem(action, item.SlotType.ToString(), item.ID, level);
    }

    private void SetGarageItemInUseWithoutSave(GarageItem item, bool isInUse)
    {
        if (isInUse)
        {
            // The former find leaves the slot first. If it is this same find, it is taken out and
            // added again, so the list gets no duplicate. The inner call passes false and goes no
            // deeper.
            if (EquippedIn(item.SlotType) is { } former)
                SetGarageItemInUseWithoutSave(former, isInUse: false);
            _itemsInUse.Add(item);
        }
        else
            _itemsInUse.Remove(item);

        item.SetInUse(isInUse);
        _window?.SetGarageItemUIViewInUse(item);
        ShowTotalIncomeBonus();
        GarageView?.EnableItemView(item, isInUse);
    }

    private void OnItemsInUseChanged()
    {
        CheckIfBetterItemsAreAvailable();
        ItemsInUseChanged.Tell(GetItemsInUse());
        OnGageItemUpdate.Tell(GetAllItems());
    }

    private void AddItemForReview(GarageItem item)
    {
        _unreviewedItems.Add(item);
        _window?.EnableIndication(item, true);
        _button?.Indication.SetActiveOptimize(true);
    }

    /// <summary>
    /// Leaves markers and storage as they are; the merge refreshes and saves both afterwards.
    /// </summary>
    private void RemoveItemFromReview(GarageItem item) => _unreviewedItems.Remove(item);

    private void RemoveAllItemsFromReview()
    {
        _unreviewedItems.Clear();
        CheckIfBetterItemsAreAvailable();
        Save();
    }

    /// <summary>Marks what is new, and the first find of each slot unless it is in use.</summary>
    private void CheckIfBetterItemsAreAvailable()
    {
        // The sort puts the best find of each slot ahead of its others, which the loop below
        // relies on. It reorders the inventory itself, so GetAllItems follows this order too.
        _inventoryItems.Sort(GarageItem.Comparison);
        HashSet<GarageItemSlotType> seenSlots = [];
        bool anyMarked = false;
        foreach (var item in _inventoryItems)
        {
            // Add is true only for the first find of a slot. With an epic in use and a reviewed
            // rare behind it, neither is marked.
            bool isBest = seenSlots.Add(item.SlotType);
            bool isMarked = (isBest && !item.IsInUse) || _unreviewedItems.Contains(item);
            _window?.EnableIndication(item, isMarked);
            anyMarked |= isMarked;
        }
        _button?.Indication.SetActiveOptimize(anyMarked);
    }
}
