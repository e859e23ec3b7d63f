using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

// Claims are shown one after another, each with all that follows from it before the next begins.
public sealed partial class PlayerTasksProgressBar
{
    private const float SliderMoveDuration = 0.5f;
    private const float RectMoveDuration = 0.3f;

    private readonly List<(ActionType Type, int Value)> _actionQueue = [];
    private Routine? _queueRoutine;
    private Tween? _actionTween;

    /// <summary>The first task whose claim is neither shown nor in the queue.</summary>
    private int _nextToShow;

    private enum ActionType
    {
        /// <summary>With the place of the claimed task in the line.</summary>
        UpdateSockets,

        /// <summary>With the slot that it moves to.</summary>
        MoveSlider,

        /// <summary>With the first unclaimed task.</summary>
        ShiftSockets,
        EnablePrestigeLine,
    }

    public bool IsMoving => _queueRoutine is { Running: true };

    /// <summary>Moves the strip on after each claim.</summary>
    public void OnTasksUpdated()
    {
        int claimed = Array.FindLastIndex(_currentPrestigeTasks, task => task.CurrentState == PlayerTaskState.Claimed);
        if (claimed < 0)
            return;

        bool isInTurn = claimed == _nextToShow && claimed == FirstUnclaimed() - 1;
        if (!Node.ActiveInTree || !isInTurn)
        {
            CancelActions();
            return;
        }
        _nextToShow++;
        AddActionToQueue(ActionType.UpdateSockets, claimed);
    }

    public void CancelActions()
    {
        _actionQueue.Clear();
        _actionTween?.Kill();
        _queueRoutine?.Stop();
        ResetView();
    }

    /// <summary>Inserted, it comes before all that waits: it belongs to the action that is under way.</summary>
    private void AddActionToQueue(ActionType type, int value = 0, bool insert = false)
    {
        _actionQueue.Insert(insert ? 0 : _actionQueue.Count, (type, value));
        if (!IsMoving)
            _queueRoutine = Run(PlayActions());
    }

    private IEnumerator PlayActions()
    {
        yield return null;
        while (_actionQueue.Count > 0)
        {
            var (type, value) = _actionQueue[0];
            _actionQueue.RemoveAt(0);
            _actionTween = Play(type, value);
            while (_actionTween is { Running: true })
                yield return null;
        }
    }

    private Tween? Play(ActionType type, int value)
    {
        switch (type)
        {
            case ActionType.MoveSlider:
                return MoveSlider(value, SliderMoveDuration);
            case ActionType.ShiftSockets:
                return ShiftSockets(value);
            case ActionType.EnablePrestigeLine:
                EnablePrestigeLine(true);
                return null;
            default:
                UpdateSockets(value);
                return null;
        }
    }

    /// <summary>Ticks the task's socket. What follows from that comes next.</summary>
    private void UpdateSockets(int claimed)
    {
        int slot = Array.FindIndex(_currentSockets, socket => socket.PlayerTask == _currentPrestigeTasks[claimed]);
        _currentSockets[slot].SetClaimed(true);
        if (claimed == _currentPrestigeTasks.Length - 1)
            return;

        if (_layout.IsOnlyMoveLeft(claimed + 1))
            AddActionToQueue(ActionType.EnablePrestigeLine, insert: true);
        else if (slot < GetMaxSliderValue())
            AddActionToQueue(ActionType.MoveSlider, slot + 1, insert: true);
        else
            AddActionToQueue(ActionType.ShiftSockets, claimed + 1, insert: true);
    }

    private Tween MoveSlider(int slot, float seconds) =>
        Tween.To(this, () => Slider.Value, Slider.SetQuietly, slot, seconds).Eased(Ease.Linear);

    /// <summary>Slides the sockets to the left, slot by slot, while the fill goes back with them.</summary>
    private Tween ShiftSockets(int firstUnclaimed)
    {
        var ids = _layout.GetIds(firstUnclaimed);
        int steps = ids.FirstShown - GetTaskId(_currentSockets[0].PlayerTask);
        var slide = new Sequence(this);
        for (int step = 1; step <= steps; step++)
        {
            slide.Then(MoveSlider(_layout.Sockets - step, RectMoveDuration));
            for (int from = 0; from <= _layout.Sockets; from++)
            {
                var socket = _currentSockets[from + step - 1];
                if (socket.PlayerTask is not null)
                    slide.With(Shift(socket, from).Eased(Ease.Linear));
            }
        }
        WrapProgress.SetProgress(_layout.GetCurrentWrapID(firstUnclaimed));
        return slide.OnEnd(() => ResetSockets(ids, firstUnclaimed));
    }

    /// <summary>The first one shrinks away, the one beyond the last slot grows there, and all others move one slot.</summary>
    private Tween Shift(PlayerTasksProgressBarSocket socket, int from)
    {
        if (from == 0)
            return socket.Node.TweenScale(Vector3.Zero, RectMoveDuration).OnEnd(() => socket.Node.Active = false);
        if (from < _layout.Sockets)
            return Tween.To(
                this,
                () => socket.RectT.Offset,
                at => socket.RectT.Offset = at,
                GetAnchoredPosition(from - 1),
                RectMoveDuration
            );

        return Tween.To(this, () => Vector3.Zero, Grow, Vector3.One, RectMoveDuration);

        void Grow(Vector3 scale)
        {
            socket.RectT.Offset = GetAnchoredPosition(_layout.LastSlot);
            socket.Node.LocalScale = scale;
            socket.Node.Active = true;
        }
    }
}
