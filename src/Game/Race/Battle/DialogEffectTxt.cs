using System.Numerics;
using Engine;

namespace Game;

/// <summary>What one of the two drivers says when a battle begins, or after it.</summary>
public sealed class DialogEffectTxt : Component
{
    public const int PlayerBanters = 5;

    private const float MoveTime = 1;
    private const float ReadingTime = 1.5f;
    private const float PopTime = 0.25f;
    private const float PopFrom = 0.6f;

    private Sequence? _tween;

    public required bool IsPlayer { get; init; }
    public required Label EffectTxt { get; init; }

    /// <summary>Offsets of its rectangle.</summary>
    public required Vector2 StartPosition { get; init; }
    public required Vector2 EndPos { get; init; }

    public void Init() => Node.Active = false;

    public void ShowEffect(float value, bool isExtra) => Say(LocalizationController.Localize(Key((int)value, isExtra)));

    public void Say(string words)
    {
        var bubble = (Rect)Node;
        _tween?.Kill();
        EffectTxt.Text = words;
        bubble.Offset = StartPosition;
        bubble.LocalScale = new(PopFrom);
        bubble.Active = true;
        _tween = new Sequence(this)
            .Then(Tween.To(this, () => bubble.Offset, offset => bubble.Offset = offset, EndPos, MoveTime))
            .With(bubble.TweenScale(Vector3.One, PopTime).Eased(Ease.OutBack))
            .Then(ReadingTime)
            .Then(() => bubble.Active = false);
    }

    private string Key(int number, bool isExtra)
    {
        if (IsPlayer)
            return $"PlayerBanter_{Dice.Int(1, PlayerBanters + 1)}";
        return isExtra ? "BossBanter_extra" : $"BossBanter_{number}";
    }
}
