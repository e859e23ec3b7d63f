/*
 * Keeps a manager's level, cards and unlock state and tells listeners when they change. The
 * constructor restores these from a snapshot, and GetSnapshot writes them back. Subclasses supply
 * the rarity and can call CountTowardsUnlock, which leads to Unlock once the requirement is met.
 * Unlock and Upgrade run the callbacks but do not refresh the views, so UpdateViews has to be
 * called where the screen must follow.
 */
namespace Game;

/// <summary>What all managers share: level, cards, and being unlocked. It touches neither wallet nor save.</summary>
public abstract class ManagerBase<TDataType> : IManager, IManagerStateListener
    where TDataType : IManagerData
{
    private readonly List<ManagerView?> _managerUIViews = new(3);
    private Action? _onAnyStateChanges;
    private Action<IManager>? _onUnlock;
    private Action<IManager>? _onUpgrade;
    private bool _isUnlocked;

    protected ManagerBase(TDataType managerData, ManagerTierData? tierData, int currentTier, ManagerSnapshot? snapshot)
    {
        Data = managerData;
        Tier = tierData?.AtTier(currentTier);
        MaxLevel = managerData.MaximumLevel;
        // Without a snapshot he starts at level 0, locked, with no cards and with his switch on.
        if (snapshot is null)
            return;
        // Saved values are brought back into range, so MaxLevel must be set first: a saved level
        // 12 becomes 10 if the table ends at 10.
        Level = Math.Clamp(snapshot.Level, 0, MaxLevel);
        CardsCollected = Math.Max(0, snapshot.CardsCollected);
        _isUnlocked = snapshot.IsUnlocked;
        IsActive = snapshot.IsActive;
        UnlockConditionCounter = Math.Max(0, snapshot.UnlockConditionCounter);
    }

    public string ID => Data.ID;
    public string NameID => "name." + ID.ToLowerInvariant() + "s";
    public abstract ManagerCardRarity CardRarity { get; }
    public virtual int HardCurrencyCardCost =>
        CardRarity switch
        {
            ManagerCardRarity.Rare => 25,
            ManagerCardRarity.Epic => 60,
            ManagerCardRarity.Legendary => 100,
            _ => throw new ArgumentOutOfRangeException(nameof(CardRarity)),
        };
    public int Level { get; private set; }
    public int MaxLevel { get; }
    /// <summary>
    /// Where the table has no next level the card cost is 0, so this stays true for a hired manager
    /// at the top. Upgrade therefore tests IsMaxLevel itself.
    /// </summary>
    public bool CanUpgrade => IsUnlocked && CardsCollected >= UpgradeCardCost;
    public bool IsMaxLevel => Level >= MaxLevel;
    /// <summary>
    /// A subclass may answer this in its own way, so the methods here read the property and not the
    /// field.
    /// </summary>
    public virtual bool IsUnlocked => _isUnlocked;
    public int UnlockConditionCountLeft => UnlockConditionCounter - UnlockRequirement;
    public int UnlockRequirement { get; private set; }
    public int UnlockConditionCounter { get; private set; }
    public int CardsCollected { get; private set; }
    public int UpgradeCardCost => Data.UpgradeCardCostAtLevel(Level);
    public int UpgradeCoinCost => Data.UpgradeCoinCostAtLevel(Level);

    protected TDataType Data { get; }

    /// <summary>The levels that this town asks of him; not every kind has any.</summary>
    protected ManagerTierLevelData? Tier { get; }

    /// <summary>His own switch; only automation uses it.</summary>
    protected bool IsActive { get; set; } = true;

    public void UpdateViews()
    {
        foreach (var view in _managerUIViews)
            view?.UpdateManager();
    }

    public void Unlock()
    {
        _isUnlocked = true;
        TellStateChange();
        _onUnlock?.Invoke(this);
    }

    public virtual void IncrementUnlockCondition() { }

    /// <summary>Forced, it takes the cards even if there are too few.</summary>
    public virtual void Upgrade(bool force)
    {
        if (!IsUnlocked || IsMaxLevel || (!force && !CanUpgrade))
            return;
        // The cost depends on the current level, so the cards are taken before the level rises.
        // With 30 cards at level 2 and a cost of 20 in the row of level 3, he ends at level 3 with
        // 10 cards.
        CardsCollected -= UpgradeCardCost;
        Level++;
        TellStateChange();
        _onUpgrade?.Invoke(this);
    }

    public void CollectCards(int count) => CardsCollected += count;

    /// <summary>
    /// Being unlocked and the unlock counter survive a reset, and the upgrade callback is not run.
    /// </summary>
    public void Reset(bool silent)
    {
        Level = 0;
        CardsCollected = 0;
        if (!silent)
            TellStateChange();
    }

    public void SetCallbacks(Action<IManager>? onUnlock, Action<IManager>? onUpgrade)
    {
        // Replaces the earlier pair, and null clears it, unlike the state callbacks, which add up.
        _onUnlock = onUnlock;
        _onUpgrade = onUpgrade;
    }

    public void AddManagerViewUI(ManagerView? view) => _managerUIViews.Add(view);

    public void AddOnManagerAnyStateChangeCallback(Action callback) => _onAnyStateChanges += callback;

    /// <summary>
    /// Saves the property IsUnlocked, so a subclass's own answer is what the next start restores.
    /// </summary>
    public virtual ManagerSnapshot GetSnapshot() =>
        new()
        {
            ID = ID,
            Level = Level,
            CardsCollected = CardsCollected,
            IsUnlocked = IsUnlocked,
            IsActive = IsActive,
            UnlockConditionCounter = UnlockConditionCounter,
        };

    public void OnTutorialEnd()
    {
        // Each view first ends its tutorial and is then refreshed; null entries in the list are
        // skipped.
        foreach (var view in _managerUIViews)
        {
            view?.OnTutorialComplete();
            view?.UpdateManager();
        }
    }

    public void SetRequirement(int requirement) => UnlockRequirement = requirement;

    protected void TellStateChange() => _onAnyStateChanges?.Invoke();

    /// <summary>One more of the deeds that unlock him.</summary>
    protected void CountTowardsUnlock()
    {
        if (IsUnlocked)
            return;
        UnlockConditionCounter++;
        TellStateChange();
        UpdateViews();
        // Tested after counting: with a requirement of 5, the fifth deed unlocks him. The
        // requirement is 0 until SetRequirement is called, and then the first deed is enough.
        // State listeners hear of the unlocking deed twice, once for the count and once from
        // Unlock.
        if (UnlockConditionCounter >= UnlockRequirement)
            Unlock();
    }
}
