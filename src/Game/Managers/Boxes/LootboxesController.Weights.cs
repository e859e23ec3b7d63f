using Engine;

namespace Game;

// Whose cards come: who was passed over becomes more likely, who was drawn less so. All boxes share these weights.
public sealed partial class LootboxesController
{
    private const string LootboxSnapName = "lootboxes.dynamicWeights";
    private const int MAX_OPEN_COUNT = 250;
    private const float WeightCap = 100000;

    private readonly OrderedDictionary<string, DynamicWeightItem> _dynamicWeights = [];
    private DbValue<DynamicWeightsSnapshot?> _snapshot = null!;
    private DbValue<Dictionary<string, int>> _lootboxesOpenedCount = null!;
    private DbValue<bool> _doInfinityCheckOnUpdate = null!;

    public void AcquireDatabase(IDataBase db)
    {
        _snapshot = new(db, LootboxSnapName, new());
        _lootboxesOpenedCount = new(db, "lootboxes.opened.count", []);
        _lootboxesOpenedCount.Value ??= []; // a damaged record
        _doInfinityCheckOnUpdate = new(db, "lootboxes.infinityCheckOnUpdate", true);
        foreach (var saved in _snapshot.Value?.Snapshots ?? [])
        {
            if (saved?.ID is not null)
                _dynamicWeights[saved.ID] = new(saved);
        }
    }

    public bool CanHoldCards(string id) =>
        _gameData.LootboxContents[id].Pool.Any(entry => _cards.CanDropManagerCards(entry.PossibleContent));

    public void Save() =>
        _snapshot.Save(new() { Snapshots = [.. _dynamicWeights.Values.Select(item => item.GetSnapshot())] });

    private static void Cap(DynamicWeightItem item, string notice)
    {
        if (!float.IsInfinity(item.Weight))
            return;
        Log.Notice(notice);
        item.Weight = WeightCap;
    }

    private void CapInfiniteWeightsOnce()
    {
        if (!_doInfinityCheckOnUpdate.Value)
            return;
        foreach (var item in _dynamicWeights.Values)
            Cap(item, "Found infinity weight on update, capping at 100000");
        _doInfinityCheckOnUpdate.Save(false);
        Save();
    }

    /// <summary>Those of a box's pool who can use cards now, each with his weight.</summary>
    private List<(LootboxContentData Entry, DynamicWeightItem Item)> Pool(string lootboxId)
    {
        var pool = new List<(LootboxContentData, DynamicWeightItem)>();
        foreach (var entry in _gameData.LootboxContents[lootboxId].Pool)
        {
            string id = entry.PossibleContent;
            if (!_cards.CanDropManagerCards(id))
                continue;
            if (!_dynamicWeights.TryGetValue(id, out var item))
                _dynamicWeights[id] = item = new(id) { Weight = entry.Weight };
            pool.Add((entry, item));
        }
        return pool;
    }

    /// <summary>Empty, if nobody can use cards, or if the draw fails: then the stage gives coins.</summary>
    private string RollManagerCardDrop(string lootboxId)
    {
        string step = "";
        try
        {
            var pool = Pool(lootboxId);
            step = "1";
            float total = 0;
            foreach (var (_, item) in pool)
                total += item.Weight;
            step = "2";
            return pool.Count == 0 ? "" : Pick(pool, total);
        }
        catch (Exception failure)
        {
            Device.Current.Tracker.Send("crashes", "ROLLMANAGERCARD position: " + step, ("cause", failure.ToString()));
            return "";
        }
    }

    /// <summary>Weights count as they stand, below 0 too.</summary>
    private static string Pick(List<(LootboxContentData Entry, DynamicWeightItem Item)> pool, float total)
    {
        float rest = Dice.Float(0, total);
        foreach (var (_, item) in pool)
        {
            rest -= item.Weight;
            if (rest <= 0)
                return item.EntityID;
        }

        // The only one who can use cards sinks below 0 after some boxes. The box must keep its promise all the same.
        return pool.MaxBy(one => one.Item.Weight).Item.EntityID;
    }

    private void AdjustManagerCardWeightsPostStage(string lootboxId, string drawn)
    {
        float step = _gameData.LootboxContents[lootboxId].WeightMod;
        foreach (var (entry, item) in Pool(lootboxId))
        {
            bool isDrawn = item.EntityID == drawn;
            item.LootboxCount = isDrawn ? item.LootboxCount + 1 : 0;
            item.MissedRollsCount = isDrawn ? 0 : item.MissedRollsCount + 1;
            item.Weight = entry.Weight + step * item.MissedRollsCount - step * item.LootboxCount;
            Cap(item, "Got infinity weight, capping at 100000");
        }
        Save();
    }

    private void IncrementManagerCardLootboxCount(string lootboxId, HashSet<string> drawn)
    {
        foreach (var (_, item) in Pool(lootboxId))
        {
            if (!drawn.Contains(item.EntityID))
                item.LootboxCount++;
        }
    }

    private void IncrementLootboxOpeningCount(string lootboxId)
    {
        int count = _lootboxesOpenedCount.Value.GetValueOrDefault(lootboxId) + 1;
        if (count >= MAX_OPEN_COUNT)
        {
            Log.Notice($"{lootboxId} reached {count} of openings.\nContents weights will be reset");
            foreach (var entry in _gameData.LootboxContents[lootboxId].Pool)
                _dynamicWeights.Remove(entry.PossibleContent);
            count = 0;
            Save();
        }
        _lootboxesOpenedCount.Value[lootboxId] = count;
        _lootboxesOpenedCount.Save();
    }

    /// <summary>How likely one manager, or one find of the garage, is to be drawn next.</summary>
    public sealed class DynamicWeightItem(string entityID)
    {
        public DynamicWeightItem(DynamicWeightItemSnapshot snapshot)
            : this(snapshot.ID)
        {
            Weight = snapshot.Weight;
            MissedRollsCount = snapshot.MissedRollsCount;
            LootboxCount = snapshot.LootboxCount;
        }

        public string EntityID { get; } = entityID;
        public float Weight { get; set; }

        /// <summary>Stages in a row that passed him over.</summary>
        public int MissedRollsCount { get; set; }

        /// <summary>Stages in a row that drew him, and boxes that ended without him.</summary>
        public int LootboxCount { get; set; }

        public DynamicWeightItemSnapshot GetSnapshot() =>
            new()
            {
                ID = EntityID,
                Weight = Weight,
                MissedRollsCount = MissedRollsCount,
                LootboxCount = LootboxCount,
            };
    }
}
