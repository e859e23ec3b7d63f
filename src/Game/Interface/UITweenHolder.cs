/*
 * Drives the tweens below a node as one group. Init collects them and subscribes to their ends;
 * OnOpenPanel and OnClosePanel then list and start the active ones. Each end passes through End,
 * which takes the tween off the list and raises the open or close callbacks when the list is empty
 * and the matching flag is set. ForceFinishTweens skips the list and raises the callbacks itself.
 * AutoUITweenHolder ties the same machinery to being shown and hides its node after closing.
 */
using Engine;

namespace Game;

/// <summary>Starts all tweens of a view together and reports once the last one has ended.</summary>
public class UITweenHolder : Component
{
    private readonly Signal _onCloseCallback = new();
    private readonly Signal _onOpenCallback = new();
    private readonly List<BaseUITween> _activeTweensList = [];
    private BaseUITween[] _tweens = [];
    private bool _isInit;
    private bool _notifyOpenEnd;
    private bool _notifyCloseEnd;

    protected override void OnCreated() => Init();

    protected override void OnHidden()
    {
        ClearActive();
        // An end that arrives after the list was cleared would find it empty and report, so the
        // close flag is dropped too.
        _notifyCloseEnd = false;
    }

    /// <summary>Finds its tweens; those that come later are not driven.</summary>
    public void Init()
    {
        // Also called by the open, close and finish methods, so they work before OnCreated; the
        // guard prevents double subscriptions.
        if (_isInit)
            return;
        _isInit = true;
        _tweens = [.. Node.AllBelow<BaseUITween>()];
        foreach (var tween in _tweens)
        {
            // The flag is read when the tween ends, not here, so a change made during the tween
            // still counts.
            tween.OpenTweenComplete.Add(ended => End(ended, _notifyOpenEnd, _onOpenCallback));
            tween.CloseTweenComplete.Add(ended => End(ended, _notifyCloseEnd, _onCloseCallback));
        }
    }

    public virtual void SetOnOpenCallback(Action callback) => _onOpenCallback.Add(callback);

    public virtual void SetOnCloseCallback(Action callback) => _onCloseCallback.Add(callback);

    public virtual void OnOpenPanel(bool notifyEnd)
    {
        Init();
        _activeTweensList.Clear();
        _notifyOpenEnd = notifyEnd;
        foreach (var tween in _tweens)
        {
            // Tweens that are gone or on an inactive node are left off the list, or it would wait
            // for them.
            if (!tween.Exists() || !tween.Node.Active)
                continue;
            // Listed before it starts: a tween that ends at once must already be there for End to
            // remove.
            _activeTweensList.Add(tween);
            tween.OnOpenPanel();
        }
    }

    public virtual void OnClosePanel(bool notifyEnd)
    {
        Init();
        _activeTweensList.Clear();
        _notifyCloseEnd = notifyEnd;
        foreach (var tween in _tweens)
        {
            if (!tween.Exists() || !tween.Node.Active)
                continue;
            _activeTweensList.Add(tween);
            tween.OnClosePanel();
        }
    }

    public void ForceFinishTweens(bool isOpen)
    {
        Init();
        foreach (var tween in _tweens)
        {
            if (tween.Exists() && tween.Node.Active)
                tween.FinishTweens(isOpen);
        }
        // Uses the flag left by the last open, close or SetNotifyEnd call; turn it off first for a
        // silent finish.
        if (isOpen ? _notifyOpenEnd : _notifyCloseEnd)
            (isOpen ? _onOpenCallback : _onCloseCallback).Raise();
    }

    /// <summary>
    /// Forgets the tweens without stopping them. Their ends can still report unless
    /// SetNotifyEnd(false) follows.
    /// </summary>
    public void ClearActive() => _activeTweensList.Clear();

    public void SetNotifyEnd(bool notify) => _notifyOpenEnd = _notifyCloseEnd = notify;

    protected void ReplaceOnCloseCallback(Action callback)
    {
        _onCloseCallback.Clear();
        _onCloseCallback.Add(callback);
    }

    /// <summary>
    /// Reports whenever the list runs empty, also when a tween ended at once before the next one began.
    /// </summary>
    private void End(BaseUITween tween, bool notify, Signal callbacks)
    {
        _activeTweensList.Remove(tween);
        if (_activeTweensList.Count == 0 && notify)
            callbacks.Raise();
    }
}

/// <summary>Comes in when it is shown, and hides itself when it has gone out.</summary>
public sealed class AutoUITweenHolder : UITweenHolder
{
    protected override void OnCreated()
    {
        base.OnCreated();
        // Comes after the base call and leaves Hide as the only close callback.
        ReplaceOnCloseCallback(Hide);
    }

    protected override void OnShown() => OnOpenPanel(false);

    /// <summary>
    /// Opening is never reported here, so the callback is dropped.
    /// </summary>
    public override void SetOnOpenCallback(Action callback) { }

    /// <summary>
    /// Ignores the callback given and keeps Hide, on which closing depends.
    /// </summary>
    public override void SetOnCloseCallback(Action callback) => ReplaceOnCloseCallback(Hide);

    public override void OnOpenPanel(bool notifyEnd) => base.OnOpenPanel(false);

    /// <summary>
    /// Reports whatever the caller asks, since Hide runs only through that report.
    /// </summary>
    public override void OnClosePanel(bool notifyEnd) => base.OnClosePanel(true);

    private void Hide() => Node.Active = false;
}
