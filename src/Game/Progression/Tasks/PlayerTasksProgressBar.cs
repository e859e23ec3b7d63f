using System.Numerics;
using Engine;

namespace Game;

/// <summary>The strip below the task bar: the next few tasks as sockets on a slider, and at last the coins for the move.</summary>
public sealed partial class PlayerTasksProgressBar : Component
{
    private PlayerTasksProgressBarSocket[] _currentSockets = [];
    private PlayerTask[] _currentPrestigeTasks = [];
    private Func<PlayerTask, PlayerTasksRewardSprites?>? _rewardSpritesGetter;
    private TaskStripLayout _layout = null!;
    private float _widthDelta;

    public required Slider Slider { get; init; }
    public required Slider PrestigeSlider { get; init; }
    public required Template<PlayerTasksProgressBarSocket> Socket { get; init; }
    public required PlayerTasksProgressBarLinesWrapProgress WrapProgress { get; init; }

    /// <summary>From the left; those beyond the last slot wait hidden to slide in.</summary>
    public IReadOnlyList<PlayerTasksProgressBarSocket> Sockets => _currentSockets;

    private bool HasTasks => _currentPrestigeTasks.Length > 0;

    public void SetSpriteHolder(Func<PlayerTask, PlayerTasksRewardSprites?> rewardSprites) =>
        _rewardSpritesGetter = rewardSprites;

    public void InitProgressBar(PlayerTask[] tasks)
    {
        if (tasks.Length == 0)
            return;

        _currentPrestigeTasks = tasks;
        _layout = new(tasks.Length, endsWithMove: tasks[^1] is PrestigePlayerTask);
        Slider.Max = _layout.LastSlot;
        _widthDelta = ((Rect)Slider.Node).Width / _layout.LastSlot;
        WrapProgress.SetWrapsCount(_layout.Lines);
        _currentSockets = [.. Enumerable.Range(0, 2 * _layout.Sockets).Select(_ => Socket.Make(Slider.Node))];
        InitPrestigeLine();
        ResetView();
    }

    public void UpdatePrestigeLineProgress(float progress) => PrestigeSlider.SetQuietly(progress);

    public void EnablePrestigeLine(bool enabled)
    {
        if (!HasTasks)
            return;

        WrapProgress.SetProgress(_layout.GetCurrentWrapID(_currentPrestigeTasks.Length - 1));
        Slider.Node.Active = !enabled;
        PrestigeSlider.Node.Active = enabled;
    }

    /// <summary>Shows how the tasks stand, without any movement.</summary>
    public void ResetView()
    {
        if (!HasTasks)
            return;

        int firstUnclaimed = FirstUnclaimed();
        _nextToShow = firstUnclaimed;
        var rest = _layout.RestAt(firstUnclaimed);
        EnablePrestigeLine(rest.IsPrestigeLine);
        ResetSockets(rest.FirstTask, firstUnclaimed);
        Slider.SetQuietly(rest.Slider);
        WrapProgress.SetProgress(rest.Line);
    }

    public Vector2 GetAnchoredPosition(int slot) => new(_widthDelta * slot, 0);

    protected override void OnCreated() => ViewHolder.AddView(this);

    protected override void OnHidden() => CancelActions();

    private int FirstUnclaimed()
    {
        int index = Array.FindIndex(_currentPrestigeTasks, task => task.CurrentState != PlayerTaskState.Claimed);
        return index < 0 ? _currentPrestigeTasks.Length : index;
    }

    private void InitPrestigeLine()
    {
        var done = Socket.Make(PrestigeSlider.Node);
        done.SetClaimed(true);
        var move = Socket.Make(PrestigeSlider.Node);
        move.RectT.Offset = GetAnchoredPosition(_layout.LastSlot);
        move.SetClaimed(false);
        move.SetTask(_currentPrestigeTasks[^1]);
    }

    private void ResetSockets(int firstTask, int firstUnclaimed)
    {
        foreach (var (slot, socket) in _currentSockets.Index())
        {
            var task = _currentPrestigeTasks.ElementAtOrDefault(firstTask + slot);
            socket.SetTask(task);
            socket.Node.Active = task is not null && slot <= _layout.LastSlot;
            if (task is null)
                continue;

            socket.RectT.Offset = GetAnchoredPosition(slot);
            socket.Node.LocalScale = Vector3.One;
            socket.SetRewardSprite(_rewardSpritesGetter?.Invoke(task)?.ProgressBarSprite);
            socket.SetClaimed(firstTask + slot < firstUnclaimed);
        }
    }
}
