/*
 * Gives derived components a scale tween in both directions, measured from the scale stored at
 * creation. Each move first stops the running tween through Stop, then keeps the new one in
 * CurrentTween.
 */
using System.Numerics;
using Engine;

namespace Game;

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

    /// <summary>
    /// Kills the tween directly, because Stop does nothing once the target is gone.
    /// </summary>
    protected override void OnDestroyed() => CurrentTween?.Kill();

    public virtual void ScaleDown()
    {
        Stop();
        // Multiplies the stored scale, not the current one, so repeated calls don't shrink
        // further: 1 goes to 0.95 each time.
        if (Target.Exists())
            CurrentTween = Target.TweenScale(_initScale * TweenScaleFactor, TweenDuration).Eased(TweenEase);
    }

    public virtual void ScaleUp()
    {
        Stop();
        if (Target.Exists())
            CurrentTween = Target.TweenScale(_initScale, TweenDuration).Eased(EaseUp ?? TweenEase);
    }

    /// <summary>
    /// Jumps to the stored scale without a tween.
    /// </summary>
    protected void Rest()
    {
        Stop();
        if (Target.Exists())
            Target.LocalScale = _initScale;
    }
}
