/*
 * Declares what other code may ask of a manager: a shared contract for level, cards, unlocking and
 * views, and further ones for the kinds of work. IAutomatingManager and IVipManager do not extend
 * IManager, so code that holds one of them has to cast to reach the level or cards. State changes
 * are told through callbacks that add up, while the unlock and upgrade callbacks are set as a
 * pair.
 */
namespace Game;

/// <summary>
/// ManagerBase derives the hard currency price of a card from the rarity and throws for a value it
/// does not list, so a new rarity needs a price there.
/// </summary>
public enum ManagerCardRarity
{
    Rare,
    Epic,
    Legendary,
}

/// <summary>
/// The names are part of text keys: ManagerKind builds "desc.short.Coins.managers" from Coins, so
/// renaming a member changes the key that is looked up.
/// </summary>
public enum SaleManagerType
{
    Time,
    Product,
    Coins,
    Income,
    Sale,
    Truckparts,
}

/// <summary>
/// Somebody who makes one part of the business better. Cards and coins raise his level; at level 0 he isn't hired yet.
/// </summary>
public interface IManager
{
    string ID { get; }
    ManagerCardRarity CardRarity { get; }
    int HardCurrencyCardCost { get; }
    int Level { get; }
    int MaxLevel { get; }
    /// <summary>
    /// ManagerBase answers this from being unlocked and from the cards alone. Coins and the top
    /// level have to be asked about separately.
    /// </summary>
    bool CanUpgrade { get; }
    bool IsMaxLevel { get; }
    bool IsUnlocked { get; }
    int UnlockConditionCountLeft { get; }
    int UnlockRequirement { get; }
    int UnlockConditionCounter { get; }
    int CardsCollected { get; }
    /// <summary>
    /// The price of the step to the next level; a table with no row for that level gives 0.
    /// </summary>
    int UpgradeCardCost { get; }
    int UpgradeCoinCost { get; }

    /// <summary>The text key of his name.</summary>
    string NameID { get; }
    void UpdateViews();
    void Unlock();
    void IncrementUnlockCondition();
    /// <summary>
    /// Force skips the check of the cards, but a locked manager or one at the top level still stays
    /// as he is.
    /// </summary>
    void Upgrade(bool force);
    void CollectCards(int count);
    void Reset(bool silent);
    void SetCallbacks(Action<IManager>? onUnlock, Action<IManager>? onUpgrade);
    void AddManagerViewUI(ManagerView? view);
    ManagerSnapshot GetSnapshot();
    void OnTutorialEnd();
    void SetRequirement(int requirement);
}

public interface IManagerStateListener
{
    /// <summary>
    /// The contract has no way to take a callback back, so a listener should add itself once.
    /// </summary>
    void AddOnManagerAnyStateChangeCallback(Action callback);
}

/// <summary>
/// Lets a caller apply a manager's factor without knowing what kind he is.
/// </summary>
public interface ISingleModifierManager
{
    double Modifier { get; }
}

/// <summary>The manager of a production building.</summary>
public interface IStationManager : ISingleModifierManager, IManager, IManagerStateListener
{
    bool CanUpgradeToOptimization1 { get; }
    bool CanUpgradeToOptimization2 { get; }
    double NextLevelModifier { get; }
    double LevelModifier { get; }

    /// <summary>How far the building may be made faster.</summary>
    float CurrentMaxGrowthLevel { get; }
}

/// <summary>The manager of all cars of one type.</summary>
public interface ITransportationManager : IManager, IManagerStateListener
{
    double GetIncomeMode { get; }
    double GetIncomeModeNext { get; }
    CarType CarType { get; }
}

/// <summary>Does his work alone once his level allows it.</summary>
public interface IAutomatingManager
{
    bool IsAutomated { get; set; }
    bool CanBeAutomated { get; }
    int AutomationLevelRequirement { get; }
    void AddOnAutomationStateChangeCallback(Action<bool> callback);
}

public interface IStorageManager : ISingleModifierManager, IManager, IManagerStateListener
{
    double NextLevelModifier { get; }
    /// <summary>
    /// This, and not Modifier, is the number that ManagerKind shows as his bonus.
    /// </summary>
    double IncomeModifier { get; }
    int OrderCooldown { get; }
    int NextLevelOrderCooldown { get; }
    int OrderResourceCount { get; }
    int NextLevelOrderResourceCount { get; }
    int GetPalletCapacityIncrease(ResourceType resourceType);
    int CapacityIncrease { get; }
    int NextLevelCapacityIncrease { get; }
    int CapacityIncreaseResource { get; }
    int NextLevelCapacityIncreaseResource { get; }
}

public interface ISalesManager : ISingleModifierManager, IManager, IManagerStateListener
{
    SaleManagerType ManagerType { get; }
    double NextLevelModifier { get; }
    /// <summary>
    /// Ends the text key "prestige.name." in the line that tells how he is unlocked; a value of 2
    /// gives "prestige.name.2".
    /// </summary>
    int AccessPrestige { get; }
}

/// <summary>Gives a present now and then.</summary>
public interface IVipManager : IManagerStateListener
{
    VipManagerType ManagerType { get; }
    bool IsGiver { get; }
    float Effect1 { get; }
    float NextLevelEffect1 { get; }
    float Effect2 { get; }
    float NextLevelEffect2 { get; }
    float CurrentReward { get; }
    float CurrentCooldown { get; }
    GameTimestamp? CooldownEnd { get; set; }
    /// <summary>
    /// Separate from IManager.ID, because this interface does not extend IManager.
    /// </summary>
    string Id { get; }
    void TriggerAnyStateChangeCallback();
    void ClearCache();
}
