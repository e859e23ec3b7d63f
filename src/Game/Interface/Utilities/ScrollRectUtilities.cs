/*
 * Turns a place in a scroll view's content into a normalized scroll position, from 0 to 1 on each
 * axis that can scroll. The item overload converts the item's middle to a point and hands it to
 * the point overload, which does the arithmetic. The FocusAtPoint and FocusOnItem methods assign
 * the result at once, while their coroutine versions pass it to LerpToScrollPositionCoroutine.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Brings a point or an item of a list to the middle of its view, at once or gliding.</summary>
public static class ScrollRectUtilities
{
    /// <summary>
    /// The point in the content's own units, from its lower left corner. An axis on which nothing can be scrolled keeps
    /// its position.
    /// </summary>
    public static Vector2 CalculateFocusedScrollPosition(ScrollView scrollRect, Vector2 focusPoint)
    {
        var content = scrollRect.Content;
        Vector2 scale = new(content.LocalScale.X, content.LocalScale.Y),
            size = content.Size * scale,
            view = ((Rect)content.Parent!).Size;
        // With content 1000 high at scale 1 in a view 400 high, room is 600, and a point at 500
        // gives (500 - 200) / 600 = 0.5. Where room is 0 the quotient is no usable number, so the
        // checks below must come before its use.
        Vector2 room = size - view,
            goal = (focusPoint * scale - view / 2) / room,
            position = scrollRect.Position;
        if (scrollRect.Across && room.X > 0)
            position.X = Math.Clamp(goal.X, 0, 1);
        // Points near an edge cannot be centred: in the same example a point at 100 gives a goal
        // below 0 and is held at 0.
        if (scrollRect.UpDown && room.Y > 0)
            position.Y = Math.Clamp(goal.Y, 0, 1);
        return position;
    }

    public static Vector2 CalculateFocusedScrollPosition(ScrollView scrollRect, Rect item)
    {
        var content = scrollRect.Content;
        var middle = content.ToLocal(Pivots.Middle(item));
        // Adding size times pivot moves the origin to the lower left corner, which the other
        // overload expects.
        return CalculateFocusedScrollPosition(
            scrollRect,
            new Vector2(middle.X, middle.Y) + content.Size * content.Pivot
        );
    }

    public static void FocusAtPoint(ScrollView scrollRect, Vector2 focusPoint) =>
        scrollRect.Position = CalculateFocusedScrollPosition(scrollRect, focusPoint);

    public static void FocusOnItem(ScrollView scrollView, Rect item) =>
        scrollView.Position = CalculateFocusedScrollPosition(scrollView, item);

    /// <summary>Takes 1 / speed seconds of real time.</summary>
    public static IEnumerator LerpToScrollPositionCoroutine(
        ScrollView scrollRect,
        Vector2 targetNormalizedPos,
        float speed,
        Action? onEndCallback = null
    )
    {
        var start = scrollRect.Position;
        // Speed must be above 0, or t never reaches 1 and the routine goes on without end.
        for (float t = 0; t < 1; t += speed * Clock.RealDelta)
        {
            // Fast at first and slow at the end: halfway through the time, t = 0.5 gives 0.75 of
            // the way.
            scrollRect.Position = Vector2.Lerp(start, targetNormalizedPos, 1 - (1 - t) * (1 - t));
            yield return null;
        }
        // The loop ends before it draws t = 1, so the exact target is set here, ahead of the
        // callback.
        scrollRect.Position = targetNormalizedPos;
        onEndCallback?.Invoke();
    }

    public static IEnumerator FocusAtPointCoroutine(
        ScrollView scrollRect,
        Vector2 focusPoint,
        float speed,
        Action? onEndCallback = null
    )
    {
        yield return LerpToScrollPositionCoroutine(
            scrollRect,
            CalculateFocusedScrollPosition(scrollRect, focusPoint),
            speed,
            onEndCallback
        );
    }

    public static IEnumerator FocusOnItemCoroutine(
        ScrollView scrollRect,
        Rect item,
        float speed,
        Action? onEndCallback = null
    )
    {
        yield return LerpToScrollPositionCoroutine(
            scrollRect,
            CalculateFocusedScrollPosition(scrollRect, item),
            speed,
            onEndCallback
        );
    }
}
