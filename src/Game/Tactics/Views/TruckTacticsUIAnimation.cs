using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets a slot swell once a second while it waits to be chosen.</summary>
public sealed class TruckTacticsUIAnimation : Component
{
    private const float Swell = 0.1f;
    private const float Seconds = 1;
    private Tween? _currentAnimTween;

    /// <summary>Only the scale is ever changed, so there is no place or turn to come back to.</summary>
    public void PlayAnimation()
    {
        StopAnimation();
        _currentAnimTween = Tween
            .Punch(this, () => Node.LocalScale, scale => Node.LocalScale = scale, new Vector3(Swell), Seconds)
            .Repeated(Repeat.Again);
    }

    public void StopAnimation()
    {
        _currentAnimTween?.Kill();
        _currentAnimTween = null;
        Node.LocalScale = Vector3.One;
    }

    protected override void OnHidden() => StopAnimation();
}
