/*
 * Moves a widget between its place of rest and a shifted place, with a bump at rest. Opening
 * slides in and then bumps; closing bumps first and then slides out. The base class stores the
 * place of rest once through Init and kills the running tween before a new one starts, so two
 * never write the offset at once.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Slides in and bumps once. The bump adds the place of rest, so this belongs on what rests at (0, 0).
/// </summary>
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
        // Has to be read before the first shift, or the shifted place would be taken for the place
        // of rest.
        _initAnchoredPosition = _rect?.Offset ?? default;
    }

    public override void OnOpenPanel()
    {
        base.OnOpenPanel();
        if (_rect is not null)
            _rect.Offset = _initAnchoredPosition + PositionOffset;
        // Without a Rect the base gets null and reports the end at once, so whoever waits for it
        // isn't held up. Otherwise the defaults take 0.2 + 0.1 = 0.3 s.
        Opens(
            _rect is null
                ? null
                : new Sequence(this)
                    .Then(Move(_rect, _initAnchoredPosition, Easing))
                    .Then(Bump(_rect, BounceInDuration, BounceEasing))
        );
    }

    public override void OnClosePanel()
    {
        base.OnClosePanel();
        // An opening cut short may have left the widget halfway; the bump has to start from rest.
        if (_rect is not null)
            _rect.Offset = _initAnchoredPosition;
        Closes(
            _rect is null
                ? null
                : new Sequence(this)
                    .Then(Bump(_rect, BounceOutDuration, AltBounceEasing))
                    .Then(Move(_rect, _initAnchoredPosition + PositionOffset, AltEasing))
        );
    }

    protected override void FinishOpenTween() => Stand(_initAnchoredPosition);

    protected override void FinishCloseTween() => Stand(_initAnchoredPosition + PositionOffset);

    private Tween Move(Rect rect, Vector2 to, Func<float, float> ease) =>
        Tween.To(this, () => rect.Offset, value => rect.Offset = value, to, PosDuration).Eased(ease);

    /// <summary>
    /// At rest (0, 0) the push equals BounceOffset; at (0, 50) a bounce of (0, 10) would push by
    /// (0, 60).
    /// </summary>
    private Tween Bump(Rect rect, float seconds, Func<float, float> ease) =>
        Tween
            .Punch(this, () => rect.Offset, value => rect.Offset = value, _initAnchoredPosition + BounceOffset, seconds)
            .Eased(ease);

    private void Stand(Vector2 at)
    {
        if (_rect is not null)
            _rect.Offset = at;
    }
}
