/*
 * Lays the tasks out as sockets on a slider and works out how they stand from the first unclaimed
 * one. InitProgressBar builds the layout, the sockets and the prestige line, then calls ResetView,
 * which asks TaskStripLayout where the strip rests. The queued claim movements work on the same
 * sockets and slider, and CancelActions ends in ResetView, so a movement broken off halfway leaves
 * the strip as the task states demand. Until a non-empty array has come in, HasTasks is false and
 * the view methods return early.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The strip below the task bar: the next few tasks as sockets on a slider, and at last the coins for the move.</summary>
public sealed partial class PlayerTasksProgressBar : Component
{
    private PlayerTasksProgressBarSocket[] _currentSockets = [];
    private PlayerTask[] _currentPrestigeTasks = [];
    private Func<PlayerTask, PlayerTasksRewardSprites?>? _rewardSpritesGetter;
    /// <summary>
    /// Null until InitProgressBar gets tasks, so check HasTasks before use.
    /// </summary>
    private TaskStripLayout _layout = null!;
    private float _widthDelta;

    public required Slider Slider { get; init; }
    public required Slider PrestigeSlider { get; init; }
    public required Template<PlayerTasksProgressBarSocket> Socket { get; init; }
    public required PlayerTasksProgressBarLinesWrapProgress WrapProgress { get; init; }

    /// <summary>From the left; those beyond the last slot wait hidden to slide in.</summary>
    public IReadOnlyList<PlayerTasksProgressBarSocket> Sockets => _currentSockets;

    private PrestigeLine MoveLine => field ??= new(PrestigeSlider);
    private bool HasTasks => _currentPrestigeTasks.Length > 0;

    public void SetSpriteHolder(Func<PlayerTask, PlayerTasksRewardSprites?> rewardSprites) =>
        _rewardSpritesGetter = rewardSprites;

    /// <summary>
    /// An empty array changes nothing. The order matters: GetMaxSliderValue needs both the tasks
    /// and the layout, and the prestige line needs _widthDelta. With 9 tasks the layout shows 5
    /// sockets, so Slider.Max is 4, the width is split into 4 steps and 10 sockets are made: 5 in
    /// sight and up to 5 waiting to slide in.
    /// </summary>
    public void InitProgressBar(PlayerTask[] tasks)
    {
        if (tasks.Length == 0)
            return;

        _currentPrestigeTasks = tasks;
        _layout = new(tasks.Length, endsWithMove: tasks[^1] is PrestigePlayerTask);
        Slider.Max = GetMaxSliderValue();
        _widthDelta = ((Rect)Slider.Node).Width / GetMaxSliderValue();
        WrapProgress.SetWrapsCount(_layout.Lines);
        _currentSockets = [.. Enumerable.Range(0, 2 * _layout.Sockets).Select(_ => Socket.Make(Slider.Node))];
        InitPrestigeLine();
        ResetView();
    }

    public void UpdatePrestigeLineProgress(float progress) => MoveLine.UpdateProgress(progress);

    /// <summary>
    /// Sets the counter to the last stretch even when it turns the line off, so ResetView has to
    /// write its own stretch afterwards.
    /// </summary>
    public void EnablePrestigeLine(bool enabled)
    {
        if (!HasTasks)
            return;

        WrapProgress.SetProgress(_layout.GetCurrentWrapID(_currentPrestigeTasks.Length - 1));
        Slider.Node.Active = !enabled;
        MoveLine.Enable(enabled);
    }

    /// <summary>Shows how the tasks stand, without any movement.</summary>
    public void ResetView()
    {
        if (!HasTasks)
            return;

        int firstUnclaimed = FirstUnclaimed();
        // Puts the queue's bookkeeping level with what is drawn; otherwise OnTasksUpdated would
        // take the next claim as out of turn and cancel its movement.
        _nextToShow = firstUnclaimed;
        var rest = _layout.RestAt(firstUnclaimed);
        EnablePrestigeLine(rest.IsPrestigeLine);
        ResetSockets(rest.Tasks, firstUnclaimed);
        Slider.SetQuietly(rest.Slider);
        WrapProgress.SetProgress(rest.Line);
    }

    /// <summary>The place of the last socket.</summary>
    public int GetMaxSliderValue() => HasTasks ? _layout.LastSlot : (int)MathF.Round(Slider.Max);

    public Vector2 GetAnchoredPosition(int slot) => new(_widthDelta * slot, 0);

    protected override void OnCreated() => ViewHolder.AddView(this);

    protected override void OnHidden() => CancelActions();

    private int FirstUnclaimed()
    {
        int index = Array.FindIndex(_currentPrestigeTasks, task => task.CurrentState != PlayerTaskState.Claimed);
        // With all tasks claimed this is the length, one past the last index, which RestAt answers
        // with the last slot.
        return index < 0 ? _currentPrestigeTasks.Length : index;
    }

    /// <summary>Its place in the line; -1 if it is of another town.</summary>
    private int GetTaskId(PlayerTask? task) => Array.IndexOf(_currentPrestigeTasks, task);

    private void InitPrestigeLine()
    {
        Socket.Make(PrestigeSlider.Node).SetClaimed(true);
        var move = Socket.Make(PrestigeSlider.Node);
        move.RectT.Offset = GetAnchoredPosition(GetMaxSliderValue());
        move.SetClaimed(false);
        move.SetTask(_currentPrestigeTasks[^1]);
    }

    private void ResetSockets(TaskStripLayout.Ids ids, int firstUnclaimed)
    {
        // Also runs when a slide ends: the sockets go back to their own slots and take over the
        // tasks that had moved there, so the picture stays the same. With 9 tasks and FirstShown
        // 0, slots 0 to 4 are shown, 5 to 8 hold hidden tasks and slot 9 is empty.
        foreach (var (slot, socket) in _currentSockets.Index())
        {
            int id = ids.FirstShown + slot;
            var task = id <= ids.LastPlaced ? _currentPrestigeTasks[id] : null;
            socket.SetTask(task);
            socket.Node.Active = id <= ids.LastShown;
            if (task is null)
                continue;

            socket.RectT.Offset = GetAnchoredPosition(slot);
            socket.Node.LocalScale = Vector3.One;
            socket.SetRewardSprite(_rewardSpritesGetter?.Invoke(task)?.ProgressBarSprite);
            socket.SetClaimed(id < firstUnclaimed);
        }
    }

    /// <summary>Takes the sockets' place when only the move is left: the coins, on their way to its price.</summary>
    private sealed class PrestigeLine(Slider slider)
    {
        public void Enable(bool enabled) => slider.Node.Active = enabled;

        public void UpdateProgress(float progress) => slider.SetQuietly(progress);
    }
}
