/*
 * Opens garage boxes: draws finds by rarity, pays the extras of one box type, saves, and only then
 * starts the show. Draw picks rows through RollWithDynamicWeights and hands each to Acquire, which
 * puts it in the inventory. The weights in _dynamicWeightsItems carry over from box to box and are
 * stored together with the finds. InitDynamicWeights must have filled them before a box is opened,
 * or the pools are empty and nothing is drawn.
 */
using Engine;
using static Game.Enums;
using DynamicWeightItem = Game.LootboxesController.DynamicWeightItem;

namespace Game;

// Boxes with finds. What was drawn becomes less likely, all others of its rarity more so.
public sealed partial class GarageController
{
    /// <summary>
    /// Upper limit of a weight. Math.Clamp throws if the table's MinWeight is above it.
    /// </summary>
    private const float MaxWeight = 100_000;

    private readonly List<DynamicWeightItem> _dynamicWeightsItems = [];

    public event Action<GarageLootboxType>? OnGarageLootboxesGeneratedEvent;

    /// <summary>Each call opens one box, whatever the count.</summary>
    public void OpenGarageItemsLootbox(
        string actionGroup,
        string actionName,
        string objectName,
        GarageLootboxType lootboxType,
        LootboxActionBy lootboxActionBy,
        string actionBy,
        int count,
        Action? onComplete
    )
    {
        string box = lootboxType.ToString();
        List<string> drawn = [];
        foreach (var entry in _gameData.GarageLootboxData[box].Items)
            Draw(entry, drawn);
        OnGarageLootboxesGeneratedEvent.Tell(lootboxType);
        CheckIfBetterItemsAreAvailable();

        // The same row can be drawn more than once in a box, so equal ids become one entry with a
        // count.
        List<KeyValuePair<string, double>> content =
        [
            .. drawn.GroupBy(id => id).Select(same => new KeyValuePair<string, double>(same.Key, same.Count())),
        ];
        // Only one box type pays extras. Amounts of 0 are left out of the show.
        if (lootboxType == _gameData.GarageLootboxAdditionalRewardData.AdditionalRewardLootboxType)
            content.AddRange(PayExtras(box, lootboxActionBy).Where(extra => extra.Value > 0));
        Save(); // before the show, which gives nothing
        _lootboxes.Open(new GarageLootboxInstance(box, content), onComplete, noAnim: false);
        _analytics.OnLootboxAction(actionGroup, actionName, objectName, box, actionBy, 1);
    }

    /// <summary>Tells the Derby's window what the two boxes of a win hold.</summary>
    private void ShowRaceRewards()
    {
        var tooltips = ViewHolder.GetView<TooltipWindow>();
        ViewHolder
            .GetView<BattleRacePanel>()
            ?.SetWinPanelRewardData(
                _gameData.GarageLootboxData[nameof(GarageLootboxType.WinSmall)],
                _gameData.GarageLootboxData[nameof(GarageLootboxType.WinBig)],
                _gameData.GarageLootboxAdditionalRewardData,
                () => tooltips?.OpenGarageLootboxTooltip(GarageLootboxType.WinSmall, showPurchaseButton: false),
                () => tooltips?.OpenGarageLootboxTooltip(GarageLootboxType.WinBig, showPurchaseButton: false),
                () => tooltips?.OpenGarageItemsInfo(GarageItemRarityType.common),
                () => tooltips?.OpenGarageItemsInfo(GarageItemRarityType.rare),
                () => tooltips?.OpenGarageItemsInfo(GarageItemRarityType.epic)
            );
    }

    private void Draw(GarageLootboxItemData entry, List<string> drawn)
    {
        int count = (int)entry.Count;
        // A count below 1 is a chance: with 0.3, a roll of 0.2 gives one find and 0.5 gives none.
        // From 1 up the fraction is cut off, so 2.7 gives 2.
        if (entry.Count < 1)
            count = Dice.Float() > entry.Count ? 0 : 1;

        // The pool holds the same weight objects as _dynamicWeightsItems, so each roll changes the
        // odds of the next one, in this box and in later ones. An empty pool ends the loop before
        // a roll.
        var pool = GetDynamicWeights(_gameData.GarageItemData.Values.Where(row => row.RarityType == entry.RarityType));
        for (int i = 0; i < count && pool.Count > 0; i++)
        {
            var row = RollWithDynamicWeights(pool);
            Acquire(Build(row));
            drawn.Add(row.Id);
        }
    }

    private List<DynamicWeightItem> GetDynamicWeights(IEnumerable<GarageItemData> possibleGarageItems) =>
        [
            .. possibleGarageItems.Join(
                _dynamicWeightsItems,
                row => row.Id,
                weight => weight.EntityID,
                (_, weight) => weight
            ),
        ];

    private GarageItemData RollWithDynamicWeights(List<DynamicWeightItem> pool)
    {
        float total = 0;
        foreach (var entry in pool)
            total += entry.Weight;
        float roll = Dice.Float(0, total);
        float sum = 0;
        // Takes the first entry whose running sum passes the roll. Weights 1, 3 and 6 with a roll
        // of 2.5 give sums 1 and 4, so the second is drawn. If no sum passes it, the last entry is
        // taken.
        var drawn = pool.Find(entry => (sum += entry.Weight) > roll) ?? pool[^1];

        var tuning = _gameData.BasicGameData.DynamicWeightsData;
        foreach (var entry in pool)
        {
            float weight = entry.Weight * (entry == drawn ? tuning.DroppedMultiplier : tuning.NotDroppedMultiplier);
            // The limits keep repeated multiplying from driving a weight out of range.
            entry.Weight = Math.Clamp(weight, tuning.MinWeight, MaxWeight);
        }
        return _gameData.GarageItemData[drawn.EntityID];
    }

    private KeyValuePair<string, double>[] PayExtras(string box, LootboxActionBy paidBy)
    {
        var extras = _gameData.GarageLootboxAdditionalRewardData;
        // Worked out once, so that the amount paid and the amount shown are the same.
        double soft = GetSoftReward();
        _soft.AddSoft(soft);
        _managerPoints.AddManagerPointCurrency("lootbox", "garage lootbox", box, extras.TokenCount, paidBy.ToString());
        _truckParts.AddTruckPartsCurrency("lootbox", "garage lootbox", box, extras.TruckPartsCount, paidBy.ToString());
        return [new("soft", soft), new("managercoins", extras.TokenCount), new("truckparts", extras.TruckPartsCount)];
    }

    /// <summary>
    /// Scales with the present income: 200 with a multiplier of 3 pays 600.
    /// </summary>
    private double GetSoftReward() =>
        _factoryIncome.GetTotalIncomeWithMods() * _gameData.GarageLootboxAdditionalRewardData.SoftMult;

    /// <summary>
    /// Goes by the table, not by the save: a row without a record starts at the base weight, and a
    /// record whose row is gone is dropped. It appends to the list, so it is meant to run once.
    /// </summary>
    private void InitDynamicWeights()
    {
        var saved = _dynamicWeightsSnapshots.Value?.Snapshots ?? [];
        float baseWeight = _gameData.BasicGameData.DynamicWeightsData.BaseWeight;
        foreach (var row in _gameData.GarageItemData.Values)
        {
            var record = Array.Find(saved, one => one?.ID == row.Id);
            _dynamicWeightsItems.Add(record is null ? new(row.Id) { Weight = baseWeight } : new(record));
        }
    }

    private void SaveWeights() =>
        _dynamicWeightsSnapshots.Save(
            new DynamicWeightsSnapshot { Snapshots = [.. _dynamicWeightsItems.Select(entry => entry.GetSnapshot())] }
        );
}
