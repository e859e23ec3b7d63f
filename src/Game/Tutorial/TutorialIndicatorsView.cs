using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The hand that shows what to press, and the light round it. Everything else is out of reach meanwhile.
/// </summary>
public sealed class TutorialIndicatorsView : Component
{
    public required Node TapPanel { get; init; }
    public required Rect Root { get; init; }
    public required Rect Hand { get; init; }
    public required Rect Effect { get; init; }
    public required Button ClickButton { get; init; }

    protected override void OnShown() =>
        Tween
            .To(this, () => Hand.LocalScale, value => Hand.LocalScale = value, new Vector3(0.88f), 0.45f)
            .Eased(Ease.InOutSine)
            .Repeated(Repeat.BackAndForth);

    protected override void OnHidden()
    {
        Tween.KillAll(this);
        Hand.LocalScale = Vector3.One;
    }
}
