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
        if (Target.Exists())
            CurrentTween?.Kill();
    }
}
