using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

// Claims are shown one after another, each with all that follows from it before the next begins.
public sealed partial class PlayerTasksProgressBar
{
    private const float SliderMoveDuration = 0.5f;
    private const float RectMoveDuration = 0.3f;

    /// <summary>Places of claimed tasks in the line.</summary>
    private readonly Queue<int> _actionQueue = new();
    private Routine? _queueRoutine;
    private Tween? _actionTween;

    /// <summary>The first task whose claim is neither shown nor in the queue.</summary>
    private int _nextToShow;

    public bool IsMoving => _queueRoutine is { Running: true };

    /// <summary>After each claim.</summary>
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
        _actionQueue.Enqueue(claimed);
        if (!IsMoving)
            _queueRoutine = Run(ShowClaims());
    }

    public void CancelActions()
    {
        _actionQueue.Clear();
        _actionTween?.Kill();
        _queueRoutine?.Stop();
        ResetView();
    }

    private IEnumerator ShowClaims()
    {
        yield return null;
        while (_actionQueue.TryDequeue(out int claimed))
        {
            _actionTween = UpdateSockets(claimed);
            while (_actionTween is { Running: true })
                yield return null;
        }
    }

    /// <summary>Ticks the task's socket, and starts the movement that follows, if any.</summary>
    private Tween? UpdateSockets(int claimed)
    {
        int slot = Array.FindIndex(_currentSockets, socket => socket.PlayerTask == _currentPrestigeTasks[claimed]);
        _currentSockets[slot].SetClaimed(true);
        if (claimed == _currentPrestigeTasks.Length - 1)
            return null;

        if (_layout.IsOnlyMoveLeft(claimed + 1))
        {
            EnablePrestigeLine(true);
            return null;
        }
        return slot < _layout.LastSlot ? MoveSlider(slot + 1, SliderMoveDuration) : ShiftSockets(claimed + 1);
    }

    private Tween MoveSlider(int slot, float seconds) =>
        Tween.To(this, () => Slider.Value, Slider.SetQuietly, slot, seconds).Eased(Ease.Linear);

    /// <summary>Slides the sockets to the left, slot by slot, while the fill goes back with them.</summary>
    private Tween ShiftSockets(int firstUnclaimed)
    {
        int first = _layout.FirstAfterSlide(firstUnclaimed);
        int steps = first - Array.IndexOf(_currentPrestigeTasks, _currentSockets[0].PlayerTask);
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
        return slide.OnEnd(() => ResetSockets(first, firstUnclaimed));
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
