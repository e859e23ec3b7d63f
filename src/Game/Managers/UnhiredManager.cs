/*
 * Answers for a station, storage or sales manager with constants that leave a calculation as it
 * was: factors are 1, additions are 0 and the level is 0. The methods that would hire, upgrade or
 * reset him have empty bodies, so calling them changes nothing and reports nothing. What can
 * differ between two instances is the id and the two properties set at creation.
 */
namespace Game;

/// <summary>
/// Somebody whom nobody can hire yet. He changes nothing, and without him a building can be made only so fast.
/// </summary>
internal sealed class UnhiredManager(string id) : IStationManager, IStorageManager, ISalesManager
{
    private const float GrowthWithoutHelp = 24;

    public string ID => id;
    /// <summary>
    /// An ID of "Baker" gives the text key "name.bakers".
    /// </summary>
    public string NameID => "name." + id.ToLowerInvariant() + "s";
    public SaleManagerType ManagerType { get; init; }
    public double LevelModifier => 1;
    public double IncomeModifier => 1;
    public double NextLevelModifier => 1;

    /// <summary>What a sale manager adds is 0 where it is added, and 1 where it is a factor.</summary>
    public double Modifier { get; init; } = 1;
    public float CurrentMaxGrowthLevel => GrowthWithoutHelp;
    public bool CanUpgradeToOptimization1 => false;
    public bool CanUpgradeToOptimization2 => false;

    public ManagerCardRarity CardRarity => ManagerCardRarity.Rare;
    public int HardCurrencyCardCost => 0;
    public int Level => 0;
    public int MaxLevel => 1;
    public bool CanUpgrade => false;
    public bool IsMaxLevel => false;
    public bool IsUnlocked => false;
    public int UnlockConditionCountLeft => 0;
    public int UnlockRequirement => 0;
    public int UnlockConditionCounter => 0;
    public int CardsCollected => 0;
    /// <summary>
    /// One and not zero, because ManagerCardsBar compares and divides by it: 0 of 1 draws an empty
    /// bar, while 0 of 0 would count as full.
    /// </summary>
    public int UpgradeCardCost => 1;
    public int UpgradeCoinCost => 0;
    public int OrderCooldown => 0;
    public int NextLevelOrderCooldown => 0;
    public int OrderResourceCount => 1;
    public int NextLevelOrderResourceCount => 1;
    public int CapacityIncrease => 0;
    public int NextLevelCapacityIncrease => 0;
    public int CapacityIncreaseResource => 0;
    public int NextLevelCapacityIncreaseResource => 0;
    public int AccessPrestige => 0;

    public int GetPalletCapacityIncrease(ResourceType resourceType) => 0;

    /// <summary>
    /// The callback is dropped, not kept, since no state here can change after creation.
    /// </summary>
    public void AddOnManagerAnyStateChangeCallback(Action callback) { }

    public void UpdateViews() { }

    public void Unlock() { }

    public void IncrementUnlockCondition() { }

    public void Upgrade(bool force) { }

    public void CollectCards(int count) { }

    public void Reset(bool silent) { }

    public void SetCallbacks(Action<IManager>? onUnlock, Action<IManager>? onUpgrade) { }

    public void AddManagerViewUI(ManagerView? view) { }

    /// <summary>
    /// Carries the ID alone; the other fields keep the defaults of ManagerSnapshot.
    /// </summary>
    public ManagerSnapshot GetSnapshot() => new() { ID = id };

    public void OnTutorialEnd() { }

    public void SetRequirement(int requirement) { }
}
