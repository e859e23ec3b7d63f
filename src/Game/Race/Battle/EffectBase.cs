using System.Numerics;
using Engine;

namespace Game;

/// <summary>A text over a truck that pops up, rises and fades. A new one takes the place of one that still shows.</summary>
public abstract class EffectBase : Component
{
    private const float FadeTime = 0.5f;
    private const float PopTime = 0.2f;
    private const float PopFrom = 0.4f;

    private Sequence? _flight;
    private Vector3 _textAnimatorStartPos;

    public required Label Text { get; init; }

    /// <summary>Fades the text and the icon beside it.</summary>
    public required Group Group { get; init; }
    public required Vector3 Rise { get; init; }

    protected override void OnCreated()
    {
        _textAnimatorStartPos = Node.LocalPosition;
        Text.Wraps = false;
        Text.Text = "";
        Node.Active = false;
    }

    protected void Float(string text, float riseTime)
    {
        _flight?.Kill();
        Text.Text = text;
        Group.Alpha = 1;
        Node.LocalPosition = _textAnimatorStartPos;
        Node.LocalScale = new(PopFrom);
        Node.Active = true;
        _flight = new Sequence(this)
            .Then(Node.TweenLocalPosition(_textAnimatorStartPos + Rise, riseTime))
            .With(Node.TweenScale(Vector3.One, PopTime).Eased(Ease.OutBack))
            .Then(Tween.To(this, () => Group.Alpha, alpha => Group.Alpha = alpha, 0, FadeTime))
            .Then(() => Node.Active = false);
    }
}
