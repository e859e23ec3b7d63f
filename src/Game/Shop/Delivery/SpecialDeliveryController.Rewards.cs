/*
 * Picks a case's content by the chances of the current level and gives it out. GetRandomPoolData
 * draws and avoids cards that no manager can use; GrantCaseReward then handles cards and garage
 * boxes itself and leaves the rest to TryGrant. Level rewards go through TryGrant too, which
 * returns false for a kind it doesn't know, so that each caller logs its own error.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>Draws what is in a case, and hands out the rewards of cases and levels.</summary>
public sealed partial class SpecialDeliveryController
{
    private const float PerCent = 100;
    private const string CaseReward = "case reward";

    private static bool IsCards(SpecialDeliveryPoolData entry) =>
        entry.RewardID is DeliveryRewards.CardManagersSales or DeliveryRewards.CardManagersProduction;

    /// <summary>
    /// Anything but a whole number gives 0: "12" is 12, while "1.5" or a box name is 0.
    /// </summary>
    private static int CountOf(string value) =>
        int.TryParse(value, CultureInfo.InvariantCulture, out int count) ? count : 0;

    /// <summary>
    /// Walks the running sum until it reaches the roll. With chances 20, 30 and 50 and a roll of
    /// 35, the sum is 20, then 50, so the second entry is drawn. The pool must not be empty.
    /// </summary>
    private static SpecialDeliveryPoolData Draw((SpecialDeliveryPoolData Entry, float Chance)[] pool, float total)
    {
        float roll = Dice.Float(0, total);
        float sum = 0;
        foreach (var (entry, chance) in pool)
        {
            sum += chance;
            if (sum >= roll)
                return entry;
        }

        // Reached when the chances add up to less than the roll, as rounding can cause; the last
        // entry takes what is left.
        return pool[^1].Entry;
    }

    /// <summary>
    /// Entries and chances are paired by position, so both must keep the same order. Levels above
    /// _maxLevel use the chances of _maxLevel.
    /// </summary>
    private SpecialDeliveryPoolData GetRandomPoolData()
    {
        (SpecialDeliveryPoolData Entry, float Chance)[] pool =
        [
            .. _gameData.SpecialDeliveryPoolData.Zip(_chanceMap[Math.Min(_maxLevel, GetCurrentLevel())]),
        ];
        var drawn = Draw(pool, PerCent);
        if (CanBeGiven(drawn))
            return drawn;

        // Cards for nobody would leave the case empty.
        var rest = Array.FindAll(pool, one => CanBeGiven(one.Entry));
        // The second roll runs over the sum of what is left, which keeps the proportions: 20 and
        // 30 become 40 and 60 per cent. If nothing can be given, the first draw stands and
        // GiveCards logs the error.
        return rest.Length == 0 ? drawn : Draw(rest, rest.Sum(one => one.Chance));
    }

    private bool CanBeGiven(SpecialDeliveryPoolData entry) => !IsCards(entry) || ManagersFor(entry).Length > 0;

    /// <summary>Those who can use cards.</summary>
    private string[] ManagersFor(SpecialDeliveryPoolData cards)
    {
        string[] managers =
            cards.RewardID == DeliveryRewards.CardManagersSales
                ? _salesManagers.GetActiveSalesManagersStr()
                : _stationManagers.GetUnlockedStationManagerStrArr();
        return Array.FindAll(managers, _cards.CanDropManagerCards);
    }

    private void GrantCaseReward(SpecialDeliveryPoolData entry, PriceType priceType)
    {
        // A price kind not named here is booked as free.
        var by = priceType switch
        {
            PriceType.Hard => LootboxActionBy.hard,
            PriceType.Real => LootboxActionBy.cash,
            PriceType.ADS => LootboxActionBy.adv,
            _ => LootboxActionBy.free,
        };
        // Cards and garage boxes are sorted out first, because TryGrant has no branch for them and
        // would report them as unknown.
        if (IsCards(entry))
            GiveCards(entry);
        else if (entry.RewardID == DeliveryRewards.GarageLootbox)
            OpenGarageLootbox(entry.Value, by);
        else if (!TryGrant(entry.RewardID, entry.Value, CaseReward, CaseReward, by))
            Log.Error("No Action for opening special delivery case with reward: " + entry.RewardID);
    }

    private void GrantLevelReward(SpecialDeliveryLevelData row, int level)
    {
        if (!TryGrant(row.RewardType, row.RewardValue, "level reward", $"{level}", LootboxActionBy.free))
            Log.Error($"Behaviour for reward type {row.RewardType} is not specified");
    }

    /// <summary>The kinds that both cases and levels bring.</summary>
    private bool TryGrant(string kind, string value, string actionName, string objectName, LootboxActionBy paidBy)
    {
        // For a lootbox the value is a name, so the count is 0 there and that branch uses the
        // value itself.
        int count = CountOf(value);
        string by = paidBy.ToString();
        switch (kind)
        {
            case DeliveryRewards.Hard:
                _hard.AddHardCurrency(ActionGroup, actionName, objectName, count, by);
                _effects?.EnableRewardEffect(count, RewardType.Hard);
                return true;
            case DeliveryRewards.Soft:
                // Soft currency ignores the table's value and gives _currentSoftReward, the same
                // sum the effect shows.
                _soft.AddSoft(_currentSoftReward);
                _effects?.EnableRewardEffect(_currentSoftReward, RewardType.Soft);
                return true;
            case DeliveryRewards.TruckParts:
                _truckParts.AddTruckPartsCurrency(ActionGroup, actionName, objectName, count, by);
                _effects?.EnableRewardEffect(count, RewardType.TruckParts);
                return true;
            case DeliveryRewards.CoinsManager:
                _managerPoints.AddManagerPointCurrency(ActionGroup, actionName, objectName, count, by);
                _effects?.EnableRewardEffect(count, RewardType.ManagerCoins);
                return true;
            case DeliveryRewards.AdSkipTicket:
                _tickets.AddTickets("", "", ActionGroup, count, by);
                _effects?.EnableRewardEffect(count, RewardType.AdSkipTicket);
                return true;
            case DeliveryRewards.Lootbox:
                _lootboxes.Open(value, paidBy);
                _analytics.OnLootboxAction(ActionGroup, actionName, objectName, value, by, 1);
                return true;
            default:
                return false;
        }
    }

    private void OpenGarageLootbox(string name, LootboxActionBy by)
    {
        // The name must match a member of the enum, case included; otherwise nothing opens and the
        // error is logged.
        if (Enum.TryParse<Enums.GarageLootboxType>(name, out var type))
            _garageLootboxes.OpenGarageItemsLootbox(
                ActionGroup,
                CaseReward,
                CaseReward,
                type,
                by,
                by.ToString(),
                1,
                null
            );
        else
            Log.Error("Error parsing garage lootbox special delivery item " + name);
    }

    private void GiveCards(SpecialDeliveryPoolData entry)
    {
        // The managers are looked up afresh here, as the draw passes on only the entry.
        string[] managers = ManagersFor(entry);
        int count = CountOf(entry.Value);
        if (count == 0 || managers.Length == 0)
        {
            string whose = entry.RewardID == DeliveryRewards.CardManagersSales ? "sales" : "production";
            Log.Error($"Error giving cards to {whose} managers from special delivery");
            return;
        }

        // One manager, drawn at random, gets the whole count.
        string id = managers[Dice.Int(0, managers.Length)];
        _cards.CollectCards(id, count);
        _effects?.EnableRewardEffect(count, "managerCard#" + id);
    }
}
