using Engine;

namespace Game;

/// <summary>All production buildings: which are free to buy, bought, and how far they came.</summary>
public interface IFactoryController
{
    event Action<BaseFactory> FactoryPurchased;
    event Action<BaseFactory> FactoryLevelUpgraded;
    event Action<BaseFactory> FactorySpeedUpgraded;
    ManagerView? GetManagerViewUI(IManager manager);
    ManagerViewGO? GetManagerViewGO(string managerID);
    void RegisterFactory(BaseFactory factory);
    void IncreaseQualityLevel(BaseFactory factory, int count);
    void PurchaseFactory(string factoryID);

    /// <summary>
    /// Does what a tap on the building does: buys it when it is free to buy, opens its window and looks at it.
    /// </summary>
    void OnFactoryClicked(string factoryID);
    void LookAtFactory(string factoryID);

    /// <summary>Looks at it, or while it can't be built yet, at the one that must be built first.</summary>
    void ShowWayTo(string factoryID);
    bool IsFactoryUnlocked(ResourceData resourceData);
    bool IsFactoryPurchased(ResourceData resourceData);
    BaseFactory? GetFactoryByID(string factoryID);
    int GetMinuteGrowth(ResourceData resourceData);
    double GetResourcePrice(ResourceData resourceData);
    double GetResourcePrice(Resource resource);
    BaseFactory? GetFactory(ResourceData resourceData);
    bool IsResourceTypeAvailable(ResourceType resourceType);
    BaseFactory? GetLowestQualityLevelFactory();
    int GetPurchasedFactoriesCount();
    void CloseFactoryWindow();
    FactoryWindow? GetFactoryWindow(string factoryID);
    double GetQualityUpgradePrice(BaseFactory factory, int currentLevel);
    double GetActualIncomeWithMods(BaseFactory? factory);
    float GetCurrentSpeed(BaseFactory? factory);
    float GetFieldGrowthTime(BaseFactory factory);
    BaseFactory[] GetCurrentProductionLinesInPrestige();
    string GetLastPurchasedFactoryId();
    void SetManager(IStationManager manager, Sprite? sprite, Action<string> openManagerWindow);
    void OnManagerUpdate(IStationManager manager);
    void ShowManagerIndication(IManager manager, bool show);

    /// <summary>Sells a unit that found no place.</summary>
    void UtilizeResource(Resource resource, out double reward);
}

/// <summary>Income of all production lines together, a minute.</summary>
public interface IFactoryIncome
{
    float GetAllMods { get; }
    double GetTotalIncomeWithMods();
    double GetTotalIncomeNoMods();
    void OpenStatistics();
}

/// <summary>Makes production run faster for a while.</summary>
public interface ISpeedMod
{
    float SpeedModifier { get; }
    void SetTimeScale(float scale);
    void SetActiveSpeedUpBooster(bool active);
    void SetOnSpeedModChange(Action callback);
    void InvokeOnSpeedModChange();
}

/// <summary>The neon sign, which raises all income once it is bought.</summary>
public interface INeonSign
{
    void AppendOpenNeonSignOfferWindow();
    void EnableNeonSign(bool enable);
    float CurrentNeonMod { get; }
    bool IsNeonOfferActive { get; }
    event Action<bool> OnNeonSignStateChange;
}
