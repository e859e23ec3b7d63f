/*
 * Keeps the point where the pointer went down and, when it comes up, measures the straight way
 * between the two. One of the two listeners from SetSwipeCallBack gets that way, and a missing one
 * is passed over.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Turns a drag on anything below it into a swipe.</summary>
public sealed class SwipeDetection : Component
{
    private Vector2 _startTouchPosition;
    private Action<Vector3>? _onSwipeHorizont;
    private Action<Vector3>? _onSwipeVertical;

    /// <summary>Pixels. A swipe is longer than this.</summary>
    public float SwipeThreshold { get; init; } = 25;

    public void SetSwipeCallBack(Action<Vector3>? horizontal, Action<Vector3>? vertical)
    {
        _onSwipeHorizont = horizontal;
        _onSwipeVertical = vertical;
    }

    protected override void OnPointer(PointerEvent what)
    {
        if (what.Kind == PointerKind.Down)
            _startTouchPosition = what.Position;
        else if (what.Kind == PointerKind.Up)
            Detect(what.Position - _startTouchPosition);
    }

    private void Detect(Vector2 way)
    {
        if (way.Length() <= SwipeThreshold)
            return;

        // The longer axis decides, and a tie is vertical: (40, -10) goes to the horizontal
        // listener, (30, 30) to the vertical one.
        var listener = MathF.Abs(way.X) > MathF.Abs(way.Y) ? _onSwipeHorizont : _onSwipeVertical;
        listener?.Invoke(new(way, 0));
    }
}
