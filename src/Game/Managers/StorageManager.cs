/*
 * Reads its figures from the table row of the current or the next level, and holds the switch for
 * automation. Callbacks added through AddOnAutomationStateChangeCallback run when a write to
 * IsAutomated changes IsActive; nothing is replayed to a late subscriber, which has to read
 * IsAutomated itself.
 */
namespace Game;

/// <summary>Makes room on the pallets, and from some level on takes orders alone.</summary>
public sealed class StorageManager(
    StorageManagerData managerData,
    ManagerTierData? tierData,
    int currentTier,
    ManagerSnapshot? snapshot
) : ManagerBase<StorageManagerData>(managerData, tierData, currentTier, snapshot), IStorageManager, IAutomatingManager
{
    private Action<bool>? _onAutomationStateChange;

    public override ManagerCardRarity CardRarity => ManagerCardRarity.Rare;
    public double Modifier => IncomeModifier;
    public double IncomeModifier => Now?.IncomeModifier ?? 1;
    /// <summary>
    /// Zero when the table has no row above Level.
    /// </summary>
    public double NextLevelModifier => Next?.IncomeModifier ?? 0;
    public int OrderCooldown => Now?.OrderCooldownSeconds ?? 0;
    public int NextLevelOrderCooldown => Next?.OrderCooldownSeconds ?? 0;
    public int OrderResourceCount => Now?.OrderSize ?? 1;
    public int NextLevelOrderResourceCount => Next?.OrderSize ?? 0;
    /// <summary>
    /// Takes the current level's row alone, where GetPalletCapacityIncrease adds up the rows to
    /// that level.
    /// </summary>
    public int CapacityIncrease => Now?.StorageCapacityIncrease ?? 1;
    public int NextLevelCapacityIncrease => Next?.StorageCapacityIncrease ?? 0;
    public int CapacityIncreaseResource => Now?.ResourcePalletsAffected ?? 1;
    public int NextLevelCapacityIncreaseResource => Next?.ResourcePalletsAffected ?? 0;
    public int AutomationLevelRequirement => Tier?.Level1Tier ?? MaxLevel;
    public bool CanBeAutomated => Level >= AutomationLevelRequirement;

    public bool IsAutomated
    {
        get => IsActive && CanBeAutomated;
        set
        {
            // Below the required level a request for true turns into false, so automation can be
            // switched off there but not on.
            bool state = value && CanBeAutomated;
            if (state == IsActive)
                return;
            // Stored before the callbacks run, so that one that reads IsAutomated sees the new
            // state.
            IsActive = state;
            _onAutomationStateChange?.Invoke(state);
        }
    }

    private StorageManagerLevelData? Now => Data.AtLevel(Level);
    private StorageManagerLevelData? Next => Data.AtLevel(Level + 1);

    /// <summary>All levels that were reached add up.</summary>
    public int GetPalletCapacityIncrease(ResourceType resourceType) =>
        Data
            .LevelData.Where(row => row.Level <= Level && row.ResourcePalletsAffected == (int)resourceType)
            .Sum(row => row.StorageCapacityIncrease);

    public void AddOnAutomationStateChangeCallback(Action<bool> callback) => _onAutomationStateChange += callback;

    public override void IncrementUnlockCondition() => CountTowardsUnlock();
}
