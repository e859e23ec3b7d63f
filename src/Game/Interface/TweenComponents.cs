using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves one target, with one tween at a time.</summary>
public abstract class TweenComponent : Component
{
    protected Tween? CurrentTween { get; set; }
    /// <summary>What moves; without one, the component's own node.</summary>
    public Node? Target { get; set; }
    public Func<float, float> TweenEase { get; init; } = Ease.InOutSine;

    protected virtual void Stop()
    {
        if (Target.Exists()) CurrentTween?.Kill();
    }
}

/// <summary>Scales its target down and up again.</summary>
public abstract class TweenScaleComponent : TweenComponent
{
    private Vector3 _initScale;
    public float TweenDuration { get; init; } = 0.2f;
    public float TweenScaleFactor { get; init; } = 0.95f;
    /// <summary>For the way up, when it is another one.</summary>
    public Func<float, float>? EaseUp { get; init; }

    protected override void OnCreated()
    {
        Target ??= Node;
        _initScale = Node.LocalScale;
        Pivots.Centre(Target);
    }

    protected override void OnDestroyed() => CurrentTween?.Kill();

    public virtual void ScaleDown()
    {
        Stop();
        if (Target.Exists()) CurrentTween = Target.TweenScale(_initScale * TweenScaleFactor, TweenDuration).Eased(TweenEase);
    }

    public virtual void ScaleUp()
    {
        Stop();
        if (Target.Exists()) CurrentTween = Target.TweenScale(_initScale, TweenDuration).Eased(EaseUp ?? TweenEase);
    }

    protected void Rest()
    {
        Stop();
        if (Target.Exists()) Target.LocalScale = _initScale;
    }
}

/// <summary>Sinks under the pointer and springs back. What it moves lies inside the button, so the button's own place stays free for layouts.</summary>
public sealed class ButtonClickTweenScaleComponent : TweenScaleComponent
{
    protected override void OnPointer(PointerEvent what)
    {
        if (what.Kind == PointerKind.Up) ScaleUp();
        else if (what.Kind == PointerKind.Down && Node.Get<Button>() is not { Interactable: false } && Node.Get<BaseButton>() is not { CanPress: false }) ScaleDown();
    }

    protected override void OnHidden() => Rest();
}

/// <summary>Grows from nothing whenever it is shown.</summary>
public sealed class TweenScaleOpenComponent : TweenScaleComponent
{
    protected override void OnShown()
    {
        if (!Target.Exists()) return;
        Target.LocalScale = Vector3.Zero;
        ScaleUp();
    }
}
