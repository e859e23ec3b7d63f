/*
 * Turns what happens in the game into named events with text parameters. Most methods only pick
 * the name and the keys and hand them to Send, which builds an ordered dictionary through
 * Parameters and passes it to SendAttributionEvent. UnlessEmpty gives null for an empty value, and
 * Parameters leaves such a pair out. Tutorial steps differ, as SendStepOnce remembers in a saved
 * snapshot which ones have gone out.
 */
namespace Game;

// Each event with its keys. The service knows them exactly so: in this order, misspelt, and some with a blank at the end.
public sealed partial class AnalyticsController
{
    public void OnNewSession() { }

    public void OnGameLaunch() { }

    public void SetPayed() { }

    public void OnVIPCampaignChanged(bool active) { }

    public void OnTruckTactics(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        string truckStickerId,
        string actionBy = ""
    ) { }

    public void OnAdAction(AdInfo? info, string isSkip)
    {
        // A video may be shown without a description; there is then nothing to report.
        if (info is null)
            return;
        Send(
            "advertisement",
            ("type", "rw"),
            ("action_group", info.ActionGroup),
            ("action_name", info.ActionName),
            ("object_name", info.ObjectName),
            ("is_skip", isSkip)
        );
    }

    /// <summary>
    /// Starts and ends are remembered in separate lists, so one step can send one event of each
    /// kind.
    /// </summary>
    public void OnTutorialStepStart(string name) =>
        SendStepOnce(name, "start", _tutorialSnapshot.Value.SentStartEvents);

    public void OnTutorialStepEnd(string name) => SendStepOnce(name, "complete", _tutorialSnapshot.Value.SentEndEvents);

    public void OnPrestige(int prestige, bool sendEvent)
    {
        // The session's parameters are refreshed first, so that the events below go out with the
        // current ones. The item event is sent even if sendEvent is false; the flag governs only
        // the prestige event.
        SetSessionParameters();
        OnFactoryPurchased(_factories.GetLastPurchasedFactoryId());
        if (sendEvent)
            Send("prestige");
    }

    public void OnFactoryPurchased(string id)
    {
        // There may be no last purchased factory when OnPrestige asks for it, and then no item
        // event is sent.
        if (string.IsNullOrEmpty(id))
            return;
        // Set before Send, so that the event already goes out with this item and not with the
        // previous one.
        SetSessionCallbackParam("item", id);
        Send("item");
    }

    public void OnLootboxAction(
        string actionGroup,
        string actionName,
        string objectName,
        string name,
        string actionBy,
        int count
    ) =>
        Send(
            "lootbox",
            ("get_spent", "get"),
            ("action_group", actionGroup),
            ("action_name", actionName),
            ("object_name", objectName),
            ("lootbox name", name),
            ("by", actionBy),
            ("lootbox", Text(count))
        );

    public void OnGoldAction(
        Enums.GoldAction action,
        string actionGroup,
        string actionName,
        string objectName,
        int count,
        string actionBy = ""
    ) =>
        Send(
            "hard",
            ("get_spent", action == Enums.GoldAction.Get ? "get" : "spent"),
            ("action_group", actionGroup),
            ("action_name", actionName),
            ("object_name", objectName),
            ("hard", Text(count)),
            UnlessEmpty("by", actionBy)
        );

    public void OnPurchaseGet(string id, string orderId, string[] rewards) =>
        Send("purchase get", ("order_id", orderId), ("order_name", id), ("reward", string.Join(',', rewards)));

    public void OnLeadToken(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int leadToken,
        string actionBy = ""
    ) =>
        Send(
            "lead token",
            ("get_spent", getSpent),
            ("action_group", actionGroup),
            ("action_name", actionName),
            ("object_name", objectName),
            ("lead token", Text(leadToken)),
            UnlessEmpty("by", actionBy)
        );

    public void OnTruckParts(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int truckPartsCount,
        string actionBy = ""
    ) =>
        Send(
            "truck part",
            ("get_spent", getSpent),
            ("action_group", actionGroup),
            ("action_name", actionName),
            UnlessEmpty("object_name", objectName),
            UnlessEmpty("by", actionBy),
            ("truck part", Text(truckPartsCount))
        );

    public void OnAdsTickets(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int ticketsCount,
        string actionBy = ""
    ) =>
        Send(
            "coupon",
            UnlessEmpty("by", actionBy),
            UnlessEmpty("object_name", objectName),
            ("coupon", Text(ticketsCount))
        );

    public void OnGarageItem(string actionGroup, string itemType, string itemId, int itemLevel) =>
        Send("garage", ("action_group", actionGroup), ("type", itemType), ("name", itemId), ("level", Text(itemLevel)));

    public void OnRaceBattleChanged(
        string bossId,
        bool isEndlessBoss,
        string playerLvl,
        string pitstopLvl,
        string status,
        string hp
    ) =>
        Send(
            "race",
            ("boss_num", bossId),
            ("boss_type", isEndlessBoss ? "endless_battle" : "simple"),
            ("player_level", playerLvl),
            ("pitstop_level", pitstopLvl),
            ("status", status),
            ("hitpoints", hp)
        );

    public void OnRacePitStopLvlChange(string level) => Send("pit stop levelup", ("level", level));

    public void OnRacePlayerLvlChange(string level) => Send("race levelup", ("level", level));

    public void OnManagerAction(string managerId, string analyticsId, int level) =>
        Send("manager", ("manager ", managerId), ("level", Text(level)), ("type", analyticsId));

    public void OnOrderCompleted(string type) => Send("warehouse order", ("type ", type));

    public void OnTaskCompleted(string task) => Send("achivement", ("task ", task));

    public void OnMachineAction(string status, string level, string name, string carNum) =>
        Send("machine", ("status ", status), ("level ", level), ("name ", name), ("car_num ", carNum));

    public void OnTacticsCoupon(
        string getSpent,
        string actionGroup,
        string actionName,
        string objectName,
        int tacticsCouponCount,
        string actionBy = ""
    ) =>
        Send(
            "tactical coupon",
            ("get_spent", getSpent),
            ("action_group", actionGroup),
            ("action_name", actionName),
            UnlessEmpty("object_name", objectName),
            ("tactical coupon", Text(tacticsCouponCount)),
            UnlessEmpty("by", actionBy)
        );

    public void OnTruckTacticsLevelUp(string truckTacticsId, int gainedLevel) =>
        Send("truck sticker", ("name", truckTacticsId), ("level", Text(gainedLevel)));

    public void OnTruckTacticsChestLevelUp(int level) => Send("stickercase levelup", ("level", Text(level)));

    public void OnTruckTacticsRewardLevelUp(int level) => Send("source sticker levelup", ("level", Text(level)));

    public void OnNewbiePassTask(string status, int dayFromStart, int dayNum, int taskNum) =>
        Send(
            "newbiepass task",
            ("status", status),
            ("day_num", Text(dayFromStart)),
            ("task_num", Text(dayNum) + "_" + Text(taskNum))
        );

    /// <summary>
    /// Here day_num is the goal's own day and task_num a plain number, unlike in OnNewbiePassTask,
    /// so the two events can't be read by the same rule.
    /// </summary>
    public void OnNewbiePassGoal(string status, int dayNum, int taskNum) =>
        Send("newbiepass goal", ("status", status), ("day_num", Text(dayNum)), ("task_num", Text(taskNum)));

    /// <summary>
    /// Use it for keys that may be missing. A pair given directly is sent even when its value is
    /// empty.
    /// </summary>
    private static (string Key, string Value)? UnlessEmpty(string key, string? value) =>
        string.IsNullOrEmpty(value) ? null : (key, value);

    private static OrderedDictionary<string, string> Parameters(params ReadOnlySpan<(string Key, string Value)?> pairs)
    {
        // Keeps the pairs in the order they were given. Add throws on a repeated key, so each
        // event must name a key only once.
        var parameters = new OrderedDictionary<string, string>();
        foreach (var pair in pairs)
        {
            if (pair is { } present)
                parameters.Add(present.Key, present.Value);
        }
        return parameters;
    }

    private void Send(string name, params ReadOnlySpan<(string Key, string Value)?> pairs) =>
        SendAttributionEvent(name, Parameters(pairs));

    /// <summary>
    /// The list must be the snapshot's own and not a copy, because the Save below stores the
    /// snapshot, and a name added elsewhere would be lost and sent again.
    /// </summary>
    private void SendStepOnce(string name, string status, List<string> sentSteps)
    {
        if (sentSteps.Contains(name))
            return;
        // Sent first and noted after: if sending throws, the step stays unmarked and can go out at
        // the next call.
        Send("tutorial", ("status", status), ("stage", name));
        sentSteps.Add(name);
        _tutorialSnapshot.Save();
    }
}
