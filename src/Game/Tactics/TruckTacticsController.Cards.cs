/*
 * Keeps one card object for each id of the table in _allItems and derives the list of owned cards
 * from it. Changes to copies or levels end in UpdateInventory, which rebuilds that list, refreshes
 * the panel, tells listeners and saves; EquipTactics takes a shorter path, as use does not alter
 * the list. Bonuses are summed over the owned list, so a new card counts only after that update.
 * CreateCards has to run before RestoreCards, which looks up saved ids among the created cards.
 */
using Engine;

namespace Game;

/// <summary>The collection: copies, levels, slots, and what they bring.</summary>
public sealed partial class TruckTacticsController
{
    /// <summary>
    /// Keeps the order of the table, which decides between cards of equal rarity and stars when
    /// they are sorted.
    /// </summary>
    private readonly OrderedDictionary<string, TruckTactics> _allItems = [];
    /// <summary>
    /// Derived from _allItems and refilled by UpdateInventory. It holds the same card objects, so a
    /// new level shows here at once, but a first copy does not.
    /// </summary>
    private readonly List<TruckTactics> _itemsInInventory = [];

    public event Action? TacticsInUseChanged;
    public event Action? InventoryChanged;
    public event Action<TruckTactics, int>? TacticsReceived;
    public event Action<TruckTactics, int>? TacticsUpgraded;

    /// <summary>The owned cards, the best first.</summary>
    public IReadOnlyList<TruckTactics> Inventory => _itemsInInventory;

    /// <summary>
    /// Plays the level-ups through on local copies and leaves the card unchanged. With a top level
    /// of 5, a card at level 1 with 4 copies pays 1 for level 2, then 2 of the remaining 3 for
    /// level 3, and stops with 1 copy where 4 are needed: (3, 1). At the top level the count
    /// returned equals the level, as SetCount would make it.
    /// </summary>
    public static (int Level, int Count) GetLevelAndCardsCountAfterUpgrade(TruckTactics card)
    {
        int level = card.Level;
        int count = card.Count;
        while (level < card.GetMaxLevel() && count >= card.GetCountForLevelUp(level))
        {
            count -= card.GetCountForLevelUp(level) - 1; // the card itself stays
            level++;
        }
        return (level, level == card.GetMaxLevel() ? level : count);
    }

    public TruckTactics? AddTacticsById(
        string actionGroup,
        string actionName,
        string objectName,
        string id,
        int count,
        string actionBy
    ) => AddTacticsById(actionGroup, actionName, objectName, id, count, actionBy, updateInventory: true);

    public float GetPerkValue(BattleEffecType type) => SumOfPerks(type, isAnti: false);

    public float GetAntiPerkValue(BattleEffecType type) => SumOfPerks(type, isAnti: true);

    /// <summary>
    /// Sums all owned cards, in use or not, while the perk sums take only those in use.
    /// </summary>
    public int GetHpBonus() => _itemsInInventory.Sum(static card => card.GetHpBonus());

    public int GetDamageBonus() => _itemsInInventory.Sum(static card => card.GetDamageBonus());

    public int GetTacticsLevel(string id) => _allItems.GetValueOrDefault(id)?.Level ?? 0;

    public int GetTacticsCount(string id) => _allItems.GetValueOrDefault(id)?.Count ?? 0;

    public int GetTacticsCountByRarity(Enums.TruckTacticsRarity rarity) =>
        _itemsInInventory.Sum(card => card.Rarity == rarity ? card.Count : 0);

    public int GetTacticsMaxLvlItem() =>
        _itemsInInventory.Count == 0 ? 0 : _itemsInInventory.Max(static card => card.Level);

    public int GetTotalStickers() => _itemsInInventory.Count;

    /// <summary>
    /// Looks at the whole table, so a card the player does not own yet also counts as unmaxed.
    /// </summary>
    public bool HasUnmaxedTactics()
    {
        foreach (var card in _allItems.Values)
        {
            if (!card.IsMaxLevel)
                return true;
        }
        return false;
    }

    public float GetTacticsPowerBonus(IEnumerable<TruckTactics> cards) =>
        GetTacticsPowerBonus(cards.Select(static card => (card, card.Level)));

    /// <summary>
    /// Takes levels beside the cards, so that a card can be rated at a level it does not have.
    /// Perks count only for cards in use, and they scale damage, not hp: with hp 100, damage 10,
    /// perks 2 and modifiers of 1 for hp, 2 for damage and 0.5 for perks, the result is 100 + 10 *
    /// (2 + 1) = 130.
    /// </summary>
    public float GetTacticsPowerBonus(IEnumerable<(TruckTactics Card, int Level)> cards)
    {
        float hp = 0;
        float damage = 0;
        float perks = 0;
        foreach (var (card, level) in cards)
        {
            hp += card.GetHpBonus(level);
            damage += card.GetDamageBonus(level);
            if (card.IsUsed)
                perks += card.GetPerkValue(level);
        }
        var rating = _gameData.TruckBasicGameData.RatingData;
        return hp * rating.HPMod + damage * (rating.DmgMod + perks * rating.PerkMod);
    }

    public void TryUpgradeTactics(TruckTactics? card)
    {
        if (TryUpgradeTactics(card, notifyUpgraded: true))
            UpdateInventory();
    }

    public void UpgradeAll()
    {
        // Read before the first level changes, so that the gain covers the whole batch. The
        // inventory is then updated and saved once, not for each card.
        double previousPower = _race.GetPlayerPowerRating();
        var upgrades = new List<TacticsUpgrade>();
        foreach (var card in _itemsInInventory.ToArray()) // a listener may give cards
        {
            int oldLevel = card.Level;
            if (TryUpgradeTactics(card, notifyUpgraded: true))
                upgrades.Add(new(card, oldLevel, card.Level));
        }
        if (upgrades.Count == 0)
            return;

        double gain = _race.GetPlayerPowerRating() - previousPower;
        UpdateInventory();
        _truckTacticsPanel?.DisplayUpgradedItems(upgrades, previousPower, gain);
    }

    public void EquipTactics(TruckTactics? card, bool isInUse)
    {
        if (card is null || card.IsUsed == isInUse)
            return;
        card.SetIsUsed(isInUse);
        // The panel must hear of it before the save, because SaveInventory asks the panel for the
        // card's slot.
        _truckTacticsPanel?.SetTacticsInUse(card, isInUse, TruckTacticsPanel.NoSlot);
        TacticsInUseChanged.Tell();
        SaveInventory();
    }

    private TruckTactics? AddTacticsById(
        string actionGroup,
        string actionName,
        string objectName,
        string id,
        int count,
        string actionBy,
        bool updateInventory
    )
    {
        if (!_allItems.TryGetValue(id, out var card))
        {
            Log.Error("No tactics with id " + id);
            return null;
        }

        // For a card at its top level the sum is dropped and the count stays at MaxLevel; the
        // event and the analytics below still go out.
        card.SetCount(card.Count + count);
        if (card.Count == 1)
        {
            card.SetLevel(1);
            _analytics.OnTruckTacticsLevelUp(id, 1);
        }
        // OpenPack passes false to deal many cards and update once. When true, the update comes
        // before TacticsReceived, so its listeners find the card in the owned list.
        if (updateInventory)
            UpdateInventory();
        TacticsReceived.Tell(card, card.Count);
        for (int i = 0; i < count; i++)
            _analytics.OnTruckTactics("get", actionGroup, actionName, objectName, id, actionBy);
        return card;
    }

    private bool TryUpgradeTactics(TruckTactics? card, bool notifyUpgraded)
    {
        if (card is null || !card.CanUpgrade())
            return false;

        var (level, count) = GetLevelAndCardsCountAfterUpgrade(card);
        // Runs before SetLevel because it needs the old level. Going from 1 to 3 reports 2 and 3.
        for (int gained = card.Level + 1; gained <= level; gained++)
            _analytics.OnTruckTacticsLevelUp(card.Id, gained);
        // Level before count: SetCount pins the count if the new level is the top one.
        card.SetLevel(level);
        card.SetCount(count);
        if (notifyUpgraded)
            TacticsUpgraded.Tell(card, card.Level);
        return true;
    }

    private float SumOfPerks(BattleEffecType type, bool isAnti) =>
        _itemsInInventory
            .Where(card => card.IsUsed && card.IsAnti == isAnti && card.PerkType == type)
            .Sum(static card => card.GetPerkValue());

    private void CreateCards()
    {
        // If two rows share an id, the later one replaces the card of the earlier.
        foreach (var row in _gameData.TruckTacticsData)
            _allItems[row.Id] = new(row);
    }

    private void RestoreCards()
    {
        foreach (var saved in _snapshots.Value?.Snapshots ?? [])
        {
            if (saved.ID is null || !_allItems.TryGetValue(saved.ID, out var card))
            {
                Log.Notice("No Tactics witg id " + saved.ID + "!");
                continue;
            }

            // The level goes first, as SetCount depends on it. SetLevel also clamps: a saved level
            // of 7 becomes 5 if the table now ends at 5.
            card.SetLevel(saved.Level);
            card.SetCount(saved.Count);
            // A single copy saved without a level is an owned card, and owned cards start at level
            // 1.
            if (card.Count == 1 && card.Level < 1)
                card.SetLevel(1);
            card.SetIsUsed(saved.IsUsed);
            if (card.IsUsed)
                _truckTacticsPanel?.SetTacticsInUse(card, true, saved.EquippedSlotNum);
        }
    }

    private void UpdateInventory()
    {
        // The panel gets this full list, cards without copies included, while the owned list takes
        // only those with at least one. The owned list is refilled before the panel and the
        // listeners are told, so both can read it.
        TruckTactics[] sorted =
        [
            .. _allItems
                .Values.OrderByDescending(static card => card.Rarity)
                .ThenByDescending(static card => card.Stars),
        ];
        _itemsInInventory.Clear();
        _itemsInInventory.AddRange(sorted.Where(static card => card.Count > 0));
        _truckTacticsPanel?.UpdateInventory(sorted);
        InventoryChanged.Tell();
        SaveInventory();
        TacticalCouponsButton.UpdateAllButtons();
        CheckUpgradeIndication();
    }

    private void SaveInventory()
    {
        // A lesson may have everybody save before the cards are restored: that must not wipe them.
        if (IsSavingBlockedByTutorial || _allItems.Count == 0)
            return;
        _snapshots.Save(new() { Snapshots = [.. _allItems.Values.Select(Snapshot)] });
    }

    private TruckTacticSnapshot Snapshot(TruckTactics card) =>
        new()
        {
            ID = card.Id,
            Level = card.Level,
            Count = card.Count,
            IsUsed = card.IsUsed,
            EquippedSlotNum = card.IsUsed ? SlotOf(card) : TruckTacticsPanel.NoSlot,
        };

    /// <summary>The slots live in the window. Without one, they stay as they were saved.</summary>
    private int SlotOf(TruckTactics card) =>
        _truckTacticsPanel?.GetEquippedSlotNum(card)
        ?? _snapshots.Value?.Snapshots.FirstOrDefault(saved => saved.ID == card.Id)?.EquippedSlotNum
        ?? TruckTacticsPanel.NoSlot;
}
