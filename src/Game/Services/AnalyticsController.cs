namespace Game;

/// <summary>Reports what happened.</summary>
[Unbuilt]
public sealed class AnalyticsController
    : IGetControllers,
        IDatabaseUser,
        IFullReset,
        IUpdateSubscriber,
        IAnalyticsController
{
    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void FullReset() { }

    public void Initialize() { }

    public void OnFirstOpen() { }

    public void OnNewSession() { }

    public void OnGameLaunch() { }

    public void OnPurchase(
        ShopOfferData offerData,
        string id,
        float price,
        string currencyCode,
        PurchaseInfo purchaseInfo
    ) { }

    public void OnAdAction(AdInfo? info, string isSkip) { }

    public void OnTutorialStepStart(string name) { }

    public void OnTutorialStepEnd(string name) { }

    public void OnPrestige(int prestige, bool sendEvent) { }

    public void OnFactoryPurchased(string id) { }

    public void SetPayed() { }

    public void OnVIPCampaignChanged(bool active) { }

    public void OnLootboxAction(
        string actionGroup,
        string actionName,
        string objectName,
        string name,
        string actionBy,
        int count
    ) { }

    public void OnGoldAction(
        Enums.GoldAction action,
        string actionGroup,
        string actionName,
        string objectName,
        int count,
        string actionBy = ""
    ) { }

    public void OnPurchaseGet(string id, string orderId, string[] rewards) { }

    public void OnLeadToken(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int leadToken,
        string actionBy = ""
    ) { }

    public void OnTruckParts(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int truckPartsCount,
        string actionBy = ""
    ) { }

    public void OnAdsTickets(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int ticketsCount,
        string actionBy = ""
    ) { }

    public void OnGarageItem(string actionGroup, string itemType, string itemId, int itemLevel) { }

    public void OnRaceBattleChanged(
        string bossId,
        bool isEndlessBoss,
        string playerLvl,
        string pitstopLvl,
        string status,
        string hp
    ) { }

    public void OnRacePitStopLvlChange(string level) { }

    public void OnRacePlayerLvlChange(string level) { }

    public void OnManagerAction(string managerId, string analyticsId, int level) { }

    public void OnOrderCompleted(string type) { }

    public void OnTaskCompleted(string task) { }

    public void OnMachineAction(string status, string level, string name, string carNum) { }

    public void OnTacticsCoupon(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int tacticsCouponCount,
        string actionBy = ""
    ) { }

    public void OnTruckTactics(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        string truckStickerId,
        string actionBy = ""
    ) { }

    public void OnTruckTacticsLevelUp(string truckTacticsId, int gainedLevel) { }

    public void OnTruckTacticsChestLevelUp(int level) { }

    public void OnTruckTacticsRewardLevelUp(int level) { }

    public void OnNewbiePassTask(string status, int dayFromStart, int dayNum, int taskNum) { }

    public void OnNewbiePassGoal(string status, int dayNum, int taskNum) { }
}
