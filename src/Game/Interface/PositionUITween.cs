/*
 * Slides a Rect between its resting place and that place plus Offset. Init notes the resting
 * place; opening and closing each hand a tween to the base class, and the Finish methods set the
 * end position directly.
 */
using System.Numerics;
using Engine;

namespace Game;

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
        // Resting at (0, 20) with Offset (0, -100), it starts at (0, -80) and ends at (0, 20).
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
        // A node that isn't a Rect has no offset to move, so there is no tween.
        if (_rect is not { } rect)
            return null;
        rect.Offset = from;
        return Tween.To(this, () => rect.Offset, value => rect.Offset = value, to, Duration).Eased(Easing);
    }

    private void Stand(Vector2 at)
    {
        if (_rect is not null)
            _rect.Offset = at;
    }
}
