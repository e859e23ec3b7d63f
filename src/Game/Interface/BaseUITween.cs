using System.Numerics;
using Engine;

namespace Game;

/// <summary>One part of how a window comes and goes. A <see cref="UITweenHolder"/> above starts all of them together. One that has nothing to move ends at once.</summary>
public abstract class BaseUITween : Component
{
    private Tween? _openTween, _closeTween;
    private bool _isInit;

    public Func<float, float> Easing { get; init; } = Ease.Linear;
    public Func<float, float> AltEasing { get; init; } = Ease.Linear;
    public Signal<BaseUITween> OpenTweenComplete { get; } = new();
    public Signal<BaseUITween> CloseTweenComplete { get; } = new();

    protected override void OnCreated() => EnsureInit();
    protected override void OnDestroyed() => Kill();

    public virtual void OnOpenPanel()
    {
        EnsureInit();
        Kill();
    }

    public virtual void OnClosePanel()
    {
        EnsureInit();
        Kill();
    }

    /// <summary>Jumps to the end without reporting it.</summary>
    public void FinishTweens(bool isOpen)
    {
        EnsureInit();
        Kill();
        if (isOpen) FinishOpenTween();
        else FinishCloseTween();
    }

    /// <summary>Remembers where it rests.</summary>
    protected abstract void Init();
    protected abstract void FinishOpenTween();
    protected abstract void FinishCloseTween();

    protected void Opens(Tween? tween) => _openTween = Report(tween, OpenTweenComplete);
    protected void Closes(Tween? tween) => _closeTween = Report(tween, CloseTweenComplete);

    private Tween? Report(Tween? tween, Signal<BaseUITween> end)
    {
        if (tween is null) end.Raise(this);
        return tween?.OnEnd(() => end.Raise(this));
    }

    private void EnsureInit()
    {
        if (_isInit) return;
        _isInit = true;
        Init();
    }

    private void Kill()
    {
        _openTween?.Kill();
        _closeTween?.Kill();
    }
}

/// <summary>Slides in from an offset.</summary>
public sealed class PositionUITween : BaseUITween
{
    private Rect? _rect;
    private Vector2 _initAnchoredPosition;
    public Vector2 Offset { get; init; }
    public float Duration { get; init; } = 0.2f;

    protected override void Init()
    {
        _rect = Node as Rect;
        _initAnchoredPosition = _rect?.Offset ?? default;
    }

    public override void OnOpenPanel()
    {
        base.OnOpenPanel();
        Opens(Move(_initAnchoredPosition + Offset, _initAnchoredPosition));
    }

    public override void OnClosePanel()
    {
        base.OnClosePanel();
        Closes(Move(_initAnchoredPosition, _initAnchoredPosition + Offset));
    }

    protected override void FinishOpenTween() => Stand(_initAnchoredPosition);
    protected override void FinishCloseTween() => Stand(_initAnchoredPosition + Offset);

    private Tween? Move(Vector2 from, Vector2 to)
    {
        if (_rect is not { } rect) return null;
        rect.Offset = from;
        return Tween.To(this, () => rect.Offset, value => rect.Offset = value, to, Duration).Eased(Easing);
    }

    private void Stand(Vector2 at)
    {
        if (_rect is not null) _rect.Offset = at;
    }
}

/// <summary>Slides in and bumps once. The bump adds the place of rest, so this belongs on what rests at (0, 0).</summary>
public sealed class BouncePositionUITween : BaseUITween
{
    private Rect? _rect;
    private Vector2 _initAnchoredPosition;
    public Vector2 PositionOffset { get; init; }
    public Vector2 BounceOffset { get; init; }
    public float PosDuration { get; init; } = 0.2f;
    public float BounceInDuration { get; init; } = 0.1f;
    public float BounceOutDuration { get; init; } = 0.1f;
    public Func<float, float> BounceEasing { get; init; } = Ease.Linear;
    public Func<float, float> AltBounceEasing { get; init; } = Ease.Linear;

    protected override void Init()
    {
        _rect = Node as Rect;
        _initAnchoredPosition = _rect?.Offset ?? default;
    }

    public override void OnOpenPanel()
    {
        base.OnOpenPanel();
        if (_rect is not null) _rect.Offset = _initAnchoredPosition + PositionOffset;
        Opens(_rect is null ? null : new Sequence(this).Then(Move(_rect, _initAnchoredPosition, Easing)).Then(Bump(_rect, BounceInDuration, BounceEasing)));
    }

    public override void OnClosePanel()
    {
        base.OnClosePanel();
        if (_rect is not null) _rect.Offset = _initAnchoredPosition;
        Closes(_rect is null ? null : new Sequence(this).Then(Bump(_rect, BounceOutDuration, AltBounceEasing)).Then(Move(_rect, _initAnchoredPosition + PositionOffset, AltEasing)));
    }

    protected override void FinishOpenTween() => Stand(_initAnchoredPosition);
    protected override void FinishCloseTween() => Stand(_initAnchoredPosition + PositionOffset);

    private Tween Move(Rect rect, Vector2 to, Func<float, float> ease) => Tween.To(this, () => rect.Offset, value => rect.Offset = value, to, PosDuration).Eased(ease);

    private Tween Bump(Rect rect, float seconds, Func<float, float> ease) =>
        Tween.Punch(this, () => rect.Offset, value => rect.Offset = value, _initAnchoredPosition + BounceOffset, seconds).Eased(ease);

    private void Stand(Vector2 at)
    {
        if (_rect is not null) _rect.Offset = at;
    }
}

/// <summary>Grows from a share of its size, and shrinks back to it.</summary>
public sealed class ScaleUITween : BaseUITween
{
    private Vector3 _initScale;
    public float FromScale { get; init; } = 0.85f;
    public float Duration { get; init; } = 0.3f;

    protected override void Init() => _initScale = Node.LocalScale;

    public override void OnOpenPanel()
    {
        base.OnOpenPanel();
        Node.LocalScale = _initScale * FromScale;
        Opens(Grow(_initScale));
    }

    public override void OnClosePanel()
    {
        base.OnClosePanel();
        Node.LocalScale = _initScale;
        Closes(Grow(_initScale * FromScale));
    }

    protected override void FinishOpenTween() => Node.LocalScale = _initScale;
    protected override void FinishCloseTween() => Node.LocalScale = _initScale * FromScale;

    private Tween Grow(Vector3 to) => Tween.To(this, () => Node.LocalScale, value => Node.LocalScale = value, to, Duration).Eased(Easing);
}

/// <summary>Swells once. A negative duration leaves it out.</summary>
public sealed class PunchScaleUITween : BaseUITween
{
    private Vector3 _initScale;
    public float InScaleFactor { get; init; } = 0.15f;
    public float OutScaleFactor { get; init; } = 0.15f;
    public float InDuration { get; init; }
    public float OutDuration { get; init; } = 0.3f;
    public float InDelay { get; init; } = -1;
    public float OutDelay { get; init; } = -1;
    public bool ForceToCenterAnchor { get; init; }

    protected override void Init()
    {
        _initScale = Node.LocalScale;
        if (ForceToCenterAnchor) Pivots.Centre(Node);
    }

    public override void OnOpenPanel()
    {
        base.OnOpenPanel();
        Opens(Swell(InScaleFactor, InDuration, InDelay));
    }

    public override void OnClosePanel()
    {
        base.OnClosePanel();
        Closes(Swell(OutScaleFactor, OutDuration, OutDelay));
    }

    protected override void FinishOpenTween() => Node.LocalScale = _initScale;
    protected override void FinishCloseTween() => Node.LocalScale = _initScale;

    private Tween? Swell(float factor, float seconds, float delay)
    {
        Node.LocalScale = _initScale;
        return seconds < 0 ? null : Tween.Punch(this, () => Node.LocalScale, value => Node.LocalScale = value, new Vector3(factor), seconds).Eased(Easing).After(Math.Max(0, delay));
    }
}

/// <summary>Fades a group in and out. A negative duration does it at once.</summary>
public sealed class CanvasGroupTweenFade : BaseUITween
{
    private Group? _group;
    public float FadeInDuration { get; init; } = 0.3f;
    public float FadeOutDuration { get; init; } = 0.2f;
    public float FadeInDelay { get; init; } = -1;
    public float FadeOutDelay { get; init; } = -1;

    protected override void Init() => _group = Node.Get<Group>();

    public override void OnOpenPanel()
    {
        base.OnOpenPanel();
        Opens(Fade(0, 1, FadeInDuration, FadeInDelay));
    }

    public override void OnClosePanel()
    {
        base.OnClosePanel();
        Closes(Fade(1, 0, FadeOutDuration, FadeOutDelay));
    }

    protected override void FinishOpenTween() => Set(1);
    protected override void FinishCloseTween() => Set(0);

    private Tween? Fade(float from, float to, float seconds, float delay)
    {
        if (_group is not { } group) return null;
        group.Alpha = seconds < 0 ? to : from;
        return seconds < 0 ? null : Tween.To(this, () => group.Alpha, value => group.Alpha = value, to, seconds).Eased(Easing).After(Math.Max(0, delay));
    }

    private void Set(float alpha)
    {
        if (_group is not null) _group.Alpha = alpha;
    }
}

internal static class Pivots
{
    /// <summary>Moves the pivot to the middle without moving the widget.</summary>
    public static void Centre(Node node)
    {
        if (node is not Rect rect) return;
        var shift = (new Vector2(0.5f) - rect.Pivot) * rect.Size;
        rect.Pivot = new(0.5f);
        rect.Offset += shift;
    }

    /// <summary>Where the widget's middle lies in the world.</summary>
    public static Vector3 Middle(Rect rect) => rect.ToWorld(new((new Vector2(0.5f) - rect.Pivot) * rect.Size, 0));
}
