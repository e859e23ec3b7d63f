using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// One part of how a window comes and goes. A <see cref="UITweenHolder"/> above starts all of them together. One that
/// has nothing to move ends at once.
/// </summary>
public abstract class BaseUITween : Component
{
    private Tween? _openTween;
    private Tween? _closeTween;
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
        if (isOpen)
            FinishOpenTween();
        else
            FinishCloseTween();
    }

    /// <summary>Remembers where it rests.</summary>
    protected abstract void Init();
    protected abstract void FinishOpenTween();
    protected abstract void FinishCloseTween();

    protected void Opens(Tween? tween) => _openTween = Report(tween, OpenTweenComplete);

    protected void Closes(Tween? tween) => _closeTween = Report(tween, CloseTweenComplete);

    private Tween? Report(Tween? tween, Signal<BaseUITween> end)
    {
        if (tween is null)
            end.Raise(this);
        return tween?.OnEnd(() => end.Raise(this));
    }

    private void EnsureInit()
    {
        if (_isInit)
            return;
        _isInit = true;
        Init();
    }

    private void Kill()
    {
        _openTween?.Kill();
        _closeTween?.Kill();
    }
}

internal static class Pivots
{
    /// <summary>Moves the pivot to the middle without moving the widget.</summary>
    public static void Centre(Node node)
    {
        if (node is not Rect rect)
            return;
        var shift = (new Vector2(0.5f) - rect.Pivot) * rect.Size;
        rect.Pivot = new(0.5f);
        rect.Offset += shift;
    }

    /// <summary>Where the widget's middle lies in the world.</summary>
    public static Vector3 Middle(Rect rect) => rect.ToWorld(new((new Vector2(0.5f) - rect.Pivot) * rect.Size, 0));
}
