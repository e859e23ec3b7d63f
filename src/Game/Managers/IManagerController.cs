/*
 * Splits what others may ask of the managers into narrow interfaces: windows and counts, lookup by
 * ID, cards, and the kinds of work. A class requires only those it needs, as the loot box
 * controller does in GetControllers with the card inventory, the sales managers and the lookup. A
 * lookup of a single manager may answer null, so its callers must be ready for that.
 */
using Engine;

namespace Game;

// What others ask of the managers.

public interface IManagerController
{
    /// <summary>
    /// Does not say who was upgraded; a listener who needs the manager takes OnUpgradeManager.
    /// </summary>
    event Action OnUpgrade;
    event Action<IManager> OnUpgradeManager;
    int GetManagersByLevel(int level);

    /// <summary>How many are hired.</summary>
    int GetAllUnlockedManagers();
    void OpenManagersWindow();

    /// <summary>Opens the window at that manager.</summary>
    void OpenManagersWindow(ITransportationManager? manager);
    void OpenManagerWindow(string managerId);
    Sprite? GetSprite(string id);
}

public interface IGetManager
{
    IManager? GetManagerByID(string managerId);
}

public interface ICardInventory
{
    bool CanDropManagerCards(string managerId);
    bool CanDropParkManagerCards(string managerId);
    /// <summary>
    /// Loot boxes pay their cards through this, as one total for each manager in the box.
    /// </summary>
    void CollectCards(string managerId, int cardCount);

    /// <summary>The share of this level's cards that is still missing.</summary>
    float GetCardRatio(string managerId);
    /// <summary>
    /// While this is false, a loot box stage that draws manager coins adds nothing.
    /// </summary>
    bool HasCardInProgress { get; }
}

public interface IStationManagers
{
    IStationManager? GetStationManager(string manufacturerId);
    IStationManager[] GetActiveStationManagers();
    string[] GetUnlockedStationManagerStrArr();
    string[] GetAllStationManagers();
    double GetStationManagerModifier(string manufacturerId);
    bool CanUpgradeToOptimization1(string manufacturerId);
    bool CanUpgradeToOptimization2(string manufacturerId);
    int ManagerRequiredForOptimization(string id, int optimizationMacroLevel);
    void OnStationPurchase(string manufacturerId);
    IManager? GetTutorialManager();
    void OpenTutorialManagerWindow();
    void UpgradeTutorialManager();
}

public interface ITransportationManagers
{
    ITransportationManager? GetManagerByType(CarType carType);
    ITransportationManager[] GetActiveTransportationManagers();
    event Action<ITransportationManager> OnTransportationManagerUpgrade;
    /// <summary>
    /// Shares its name with the method of IManagerController that takes an ID; the type of the
    /// argument decides which one is meant.
    /// </summary>
    void OpenManagerWindow(CarType carType);
}

public interface IStorageManagers
{
    IStorageManager? StorageManager { get; }
    IStorageManager[] GetActiveStorageManagers();
}

/// <summary>
/// Loot boxes ask for the Coins type here and multiply the manager coins by his Modifier, or by 1
/// if the answer is null.
/// </summary>
public interface ISalesManagers
{
    ISalesManager[] GetActiveSalesManagers();
    string[] GetActiveSalesManagersStr();

    /// <summary>The manager of that type, also while he is locked.</summary>
    ISalesManager? GetActiveSalesManager(SaleManagerType type);
}

public interface IVipManagers
{
    IVipManager[] GetAllAvailableVipManagers();
    IVipManager? GetVipManagerByType(VipManagerType type);
    float GetVipMangerEffect1ByType(VipManagerType type);
    float GetVipMangerEffect2ByType(VipManagerType type);
    event Action OnAnyVipManagerStateChange;
    void TryClaimVipManagerReward(VipManagerType type);
    int GetWarehouseManagerStorageCapacity(int id);
    void OnVIPClubPurchase();
}
