/*
 * Lets game code report events without knowing the services behind them; AnalyticsController
 * implements it. Initialize and OnFirstOpen prepare what later reports rely on, and the rest each
 * report one kind of happening. Many parameters are neighbouring strings, so swapped arguments
 * compile and go out wrong; named arguments help.
 */
namespace Game;

/// <summary>Reports what happened. Texts go out as they are given.</summary>
public interface IAnalyticsController
{
    /// <summary>
    /// Call it once, after the controllers and the database have been handed over.
    /// </summary>
    void Initialize();
    /// <summary>
    /// Sets the start from which OnPurchase and the video milestones count their 24 hours.
    /// </summary>
    void OnFirstOpen();
    void OnNewSession();
    void OnGameLaunch();
    /// <summary>
    /// Give the full price in the currency of currencyCode; the store's share is taken off inside.
    /// </summary>
    void OnPurchase(ShopOfferData offerData, string id, float price, string currencyCode, PurchaseInfo purchaseInfo);
    void OnAdAction(AdInfo? info, string isSkip);
    void OnTutorialStepStart(string name);
    void OnTutorialStepEnd(string name);
    void OnPrestige(int prestige, bool sendEvent);
    /// <summary>
    /// After Initialize this is called for each FactoryPurchased event, so a caller that also
    /// reports the same purchase would double it.
    /// </summary>
    void OnFactoryPurchased(string id);
    void SetPayed();
    void OnVIPCampaignChanged(bool active);
    void OnLootboxAction(
        string actionGroup,
        string actionName,
        string objectName,
        string name,
        string actionBy,
        int count
    );
    /// <summary>
    /// The default of actionBy is taken from the type the call is made through, so an implementing
    /// method should declare the same one.
    /// </summary>
    void OnGoldAction(
        Enums.GoldAction action,
        string actionGroup,
        string actionName,
        string objectName,
        int count,
        string actionBy = ""
    );
    void OnPurchaseGet(string id, string orderId, string[] rewards);
    void OnLeadToken(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int leadToken,
        string actionBy = ""
    );
    void OnTruckParts(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int truckPartsCount,
        string actionBy = ""
    );
    void OnAdsTickets(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int ticketsCount,
        string actionBy = ""
    );
    void OnGarageItem(string actionGroup, string itemType, string itemId, int itemLevel);
    /// <summary>
    /// Levels and hp are texts here, so the caller formats them, independent of the device's
    /// language.
    /// </summary>
    void OnRaceBattleChanged(
        string bossId,
        bool isEndlessBoss,
        string playerLvl,
        string pitstopLvl,
        string status,
        string hp
    );
    void OnRacePitStopLvlChange(string level);
    void OnRacePlayerLvlChange(string level);
    void OnManagerAction(string managerId, string analyticsId, int level);
    void OnOrderCompleted(string type);
    void OnTaskCompleted(string task);
    void OnMachineAction(string status, string level, string name, string carNum);
    void OnTacticsCoupon(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int tacticsCouponCount,
        string actionBy = ""
    );
    void OnTruckTactics(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        string truckStickerId,
        string actionBy = ""
    );
    void OnTruckTacticsLevelUp(string truckTacticsId, int gainedLevel);
    void OnTruckTacticsChestLevelUp(int level);
    void OnTruckTacticsRewardLevelUp(int level);
    /// <summary>
    /// Three whole numbers in a row: days from the start, then the day, then the task.
    /// OnNewbiePassGoal lacks the first.
    /// </summary>
    void OnNewbiePassTask(string status, int dayFromStart, int dayNum, int taskNum);
    void OnNewbiePassGoal(string status, int dayNum, int taskNum);
}
