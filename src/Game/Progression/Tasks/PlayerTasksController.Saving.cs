/*
 * Keeps the line of tasks as snapshots, matched by task number, beside the count of claimed tasks.
 * Restore needs the tasks to be built already, and Init attaches this controller's handlers only
 * after it, so restoring doesn't set off a save for each task.
 */
namespace Game;

public sealed partial class PlayerTasksController
{
    public const string SaveKey = "PlayerTaskSnapshots";

    private DbValue<BaseSnapshots<PlayerTaskSnapshot, int>?> _snapshots = null!;
    private DbValue<int>? _claimedCount;

    public bool IsSavingBlockedByTutorial { private get; set; }

    public void AcquireDatabase(IDataBase db)
    {
        _snapshots = new(db, SaveKey);
        _claimedCount = new(db, "ClaimedPlayerTasksCount");
    }

    public void Save()
    {
        if (IsSavingBlockedByTutorial)
            return;

        _snapshots.Save(new() { Snapshots = [.. _tasks.Select(WithTarget)] });
        _claimedCount!.Save();
    }

    public void Reset()
    {
        _snapshots.Reset();
        _claimedCount!.Reset();
    }

    public void FullReset() => Reset();

    public void OnPrestigeChange()
    {
        foreach (var task in _tasks.Where(task => task.Progress < task.Target))
            task.Progress = 0;
        // Written directly and not through Save, so a tutorial's block doesn't hold it back;
        // SnapshotOf also leaves updated targets out.
        _snapshots.Save(new() { Snapshots = [.. _tasks.Select(SnapshotOf)] });
    }

    private static PlayerTaskSnapshot SnapshotOf(PlayerTask task) =>
        new()
        {
            ID = task.Number,
            State = task.CurrentState.ToString(),
            Progress = task.Progress,
        };

    private static PlayerTaskSnapshot WithTarget(PlayerTask task)
    {
        var snapshot = SnapshotOf(task);
        if (task is IUpdatableTargetPlayerTask { IsTargetUpdated: true })
        {
            snapshot.IsTargetUpdated = true;
            snapshot.Target = task.Target;
        }
        return snapshot;
    }

    private void Restore()
    {
        foreach (var snapshot in _snapshots.Value?.Snapshots ?? [])
        {
            // Snapshots of tasks that aren't in the current line are skipped, and a task without a
            // snapshot stays as it was built.
            if (GetPlayerTask(snapshot.ID) is not { } task)
                continue;

            // TryParse also accepts numbers, so "99" would parse; IsDefined turns away values that
            // name no state, and the task then counts as not begun.
            bool isKnown = Enum.TryParse<PlayerTaskState>(snapshot.State, out var state) && Enum.IsDefined(state);
            task.SetState(isKnown ? state : PlayerTaskState.Inactive);
            task.Progress = snapshot.Progress;
            if (task is IUpdatableTargetPlayerTask updatable && snapshot.IsTargetUpdated)
            {
                updatable.IsTargetUpdated = true;
                updatable.UpdateTargetFromSave(snapshot.Target);
            }
        }
    }
}
