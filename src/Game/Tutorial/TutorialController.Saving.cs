/*
 * Loads and saves the record of lessons. AcquireDatabase binds the stored values, sorts the
 * snapshot rows into finished steps and one unfinished step, then credits lessons that the save
 * must have passed already. Save writes the finished steps back with the running one as the active
 * row. CountResources keeps the two counters current through factory and stock events.
 */
namespace Game;

// What is remembered of the lessons, and what a save without any is credited with.
public sealed partial class TutorialController
{
    private const string HarvestedCountKey = "Field1ResourceHarvestedCount";

    private DbValue<BaseSnapshots<TutorialSnapshot, string>?> _snapshots = null!;
    private DbValue<int> _field1ResourceHarvestedCount = null!;
    private DbValue<int> _hubStockResourcePlacedCount = null!;
    private DbValue<bool> _fieldTutorPending = null!;
    private DbValue<bool> _receivedStockTickets = null!;
    private TutorialSnapshot? _unfinishedTutorialSnapshot;

    public void AcquireDatabase(IDataBase db)
    {
        // Must be read before the counter is saved below, which creates this very key. A save
        // without the key has not met these lessons.
        bool knowsLessons = db.GetContainer<int>(null).Exist(HarvestedCountKey);
        _snapshots = new(db, Lessons.SaveKey);
        _field1ResourceHarvestedCount = new(db, HarvestedCountKey);
        _hubStockResourcePlacedCount = new(db, "HubStockResourcePlacedCount");
        _fieldTutorPending = new(db, "FieldTutorPending");
        _receivedStockTickets = new(db, "ReceivedStockTickets");
        foreach (var row in _snapshots.Value?.Snapshots ?? [])
        {
            // The active row is kept apart from the finished ones; if there were several, the last
            // would win.
            if (row.IsActive)
                _unfinishedTutorialSnapshot = row;
            else if (TryParse(row.StepId, out var step))
                _finishedSteps.Add(step);
        }

        // Taken after the rows are read, so that the comparison at the end sees just what was
        // credited here.
        int known = _finishedSteps.Count;
        if (!IsTutorialFinished(TutorialStep.Stock))
            RecordAll(Lessons.UpTo(Town - 1)); // nobody comes to a later town by playing without that lesson
        // Only a save with no key and no finished lesson is judged by what it owns.
        if (!knowsLessons && known == 0)
            RecordAll(Lessons.OwnedBy(db, Town));
        if (!knowsLessons)
            _field1ResourceHarvestedCount.Save(); // before the intro's cars are saved, which would make it an older save
        // With 4 known and 4 afterwards nothing is written; with 4 and 7 the new record is stored
        // at once.
        if (_finishedSteps.Count > known)
            Save();
    }

    public void Save()
    {
        // Until a first lesson is finished nothing is written, not even the running one.
        if (_finishedSteps.Count == 0)
            return;
        var rows = _finishedSteps.ConvertAll(step => new TutorialSnapshot { ID = step.ToString(), IsFinished = true });
        // RelatedData comes from the step itself and is an empty string unless the step overrides
        // GetRelatedData.
        if (CurrentStep is { } running)
            rows.Add(
                new()
                {
                    ID = running.StepType.ToString(),
                    IsActive = true,
                    RelatedData = running.GetRelatedData(),
                }
            );
        _snapshots.Save(new() { Snapshots = [.. rows] });
    }

    public void Reset() => _snapshots.Reset();

    public void FullReset()
    {
        Reset();
        _field1ResourceHarvestedCount.Reset();
        _hubStockResourcePlacedCount.Reset();
        _fieldTutorPending.Reset();
    }

    /// <summary>By name alone: a number would parse as well.</summary>
    private static bool TryParse(string? name, out TutorialStep step) =>
        Enum.TryParse(name, out step) && step.ToString() == name && Enum.IsDefined(step);

    private void RecordAll(IEnumerable<TutorialStep> steps)
    {
        foreach (var step in steps)
            RecordFinished(step);
    }

    /// <summary>
    /// Subscribes anew at each call, so a second call on the same buildings would count each
    /// resource twice. A missing field or hub is passed over.
    /// </summary>
    private void CountResources()
    {
        if (_factories.GetFactoryByID(FirstFieldId) is { } field)
            field.ResourceTaken += _ => _field1ResourceHarvestedCount.Save(_field1ResourceHarvestedCount.Value + 1);
        if (_storages.HubStock is { } hub)
            hub.ResourcePlaced += _ => _hubStockResourcePlacedCount.Save(_hubStockResourcePlacedCount.Value + 1);
    }
}
