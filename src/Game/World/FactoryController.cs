/*
 * Meets four interfaces with neutral answers: multipliers of 1, amounts of 0, null or false for
 * lookups, and no action on commands. Factories, managers and callbacks handed in are not kept, so
 * a query gives the same answer before and after them. Callers must therefore cope with null
 * factories, views and windows. The tutorial flag is the only value stored.
 */
using Engine;

namespace Game;

/// <summary>All production buildings: which are free to buy, bought, and how far they came.</summary>
public sealed class FactoryController : IGetControllers, IGameDataConsumer, IDatabaseUser, IInit, ISavable, IFullReset, IUpdateSubscriber, ISoftCurrencyChangedListener, IOnPrestigeChange, ITutorialControl, ITutorialBlockSave,
    IFactoryController, IFactoryIncome, ISpeedMod, INeonSign
{
    /// <summary>
    /// The empty add and remove accept a handler without keeping it. Subscribing and unsubscribing
    /// are both harmless, but no handler is ever called; the other events here work alike.
    /// </summary>
    public event Action<BaseFactory> FactoryPurchased { add { } remove { } }
    public event Action<BaseFactory> FactoryLevelUpgraded { add { } remove { } }
    public event Action<BaseFactory> FactorySpeedUpgraded { add { } remove { } }
    public event Action<bool> OnNeonSignStateChange { add { } remove { } }
    public Type ContainerType => typeof(FactoryDataContainer);
    /// <summary>
    /// 1 is neutral in a product: an income of 200 stays 200 * 1 = 200. SpeedModifier and
    /// CurrentNeonMod follow the same rule.
    /// </summary>
    public float GetAllMods => 1;
    public float SpeedModifier => 1;
    public float CurrentNeonMod => 1;
    public bool IsNeonOfferActive => false;

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }
    public void Init() { }
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }

    public void OnSoftCurrencyChanged(double amount) { }
    public void OnPrestigeChange() { }
    public void OnTutorialStarted(TutorialStep stepState) { }
    public void OnTutorialEnded(TutorialStep stepState) { }
    public bool IsSavingBlockedByTutorial { private get; set; }
    public ManagerView? GetManagerViewUI(IManager manager) => null;
    public ManagerViewGO? GetManagerViewGO(string managerID) => null;
    /// <summary>
    /// FieldController.InitFactory passes each of its fields here. They are not stored, so
    /// GetFactoryByID still gives null for them afterwards.
    /// </summary>
    public void RegisterFactory(BaseFactory factory) { }
    public void IncreaseQualityLevel(BaseFactory factory, int count) { }
    /// <summary>
    /// Changes no state, so IsFactoryPurchased stays false and GetPurchasedFactoriesCount stays 0.
    /// </summary>
    public void PurchaseFactory(string factoryID) { }
    public void OnFactoryClicked(string factoryID) { }
    public void LookAtFactory(string factoryID) { }
    public bool IsFactoryUnlocked(ResourceData resourceData) => false;
    public bool IsFactoryPurchased(ResourceData resourceData) => false;
    public BaseFactory? GetFactoryByID(string factoryID) => null;
    /// <summary>
    /// Unlike FieldController.GetMinuteGrowth, which gives at least 1, this gives 0, so it can't
    /// serve as a divisor.
    /// </summary>
    public int GetMinuteGrowth(ResourceData resourceData) => 0;
    public double GetResourcePrice(ResourceData resourceData) => 0;
    public double GetResourcePrice(Resource resource) => 0;
    public BaseFactory? GetFactory(ResourceData resourceData) => null;
    public bool IsResourceTypeAvailable(ResourceType resourceType) => false;
    public BaseFactory? GetLowestQualityLevelFactory() => null;
    public int GetPurchasedFactoriesCount() => 0;
    public void CloseFactoryWindow() { }
    public FactoryWindow? GetFactoryWindow(string factoryID) => null;
    public double GetQualityUpgradePrice(BaseFactory factory, int currentLevel) => 0;
    public double GetActualIncomeWithMods(BaseFactory? factory) => 0;
    public float GetCurrentSpeed(BaseFactory? factory) => 0;
    public float GetFieldGrowthTime(BaseFactory factory) => 0;
    /// <summary>
    /// An empty array and not null, so callers can loop over it without a check; it agrees with the
    /// count of 0 above.
    /// </summary>
    public BaseFactory[] GetCurrentProductionLinesInPrestige() => [];
    public string GetLastPurchasedFactoryId() => "";
    public void SetManager(IStationManager manager, Sprite? sprite, Action<string> openManagerWindow) { }
    public void OnManagerUpdate(IStationManager manager) { }
    public void ShowManagerIndication(IManager manager, bool show) { }
    /// <summary>
    /// An out parameter must be set before returning; the reward is 0 for any resource.
    /// </summary>
    public void UtilizeResource(Resource resource, out double reward) => reward = 0;
    public double GetTotalIncomeWithMods() => 0;
    public double GetTotalIncomeNoMods() => 0;
    public void OpenStatistics() { }
    /// <summary>
    /// SpeedModifier stays 1 whatever scale is passed, and the same goes for the booster below.
    /// </summary>
    public void SetTimeScale(float scale) { }
    public void SetActiveSpeedUpBooster(bool active) { }
    /// <summary>
    /// The callback isn't kept, so InvokeOnSpeedModChange has nothing to call.
    /// </summary>
    public void SetOnSpeedModChange(Action callback) { }
    public void InvokeOnSpeedModChange() { }
    public void AppendOpenNeonSignOfferWindow() { }
    /// <summary>
    /// Neither changes CurrentNeonMod nor raises OnNeonSignStateChange.
    /// </summary>
    public void EnableNeonSign(bool enable) { }
}
