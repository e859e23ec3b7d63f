/*
 * Relays presses and releases on its node to one down and one up callback, each replaced whole by
 * its setter, where null silences it; OnPointer sorts the events by kind and drops those that are
 * neither.
 */
using Engine;

namespace Game;

/// <summary>Tells when the hand's area is pressed and released.</summary>
public sealed class TutorialPointerEventsDetector : Component
{
    private Action<PointerEvent>? _onPointerDown;
    private Action<PointerEvent>? _onPointerUp;

    public void SetOnPointerDownCallback(Action<PointerEvent>? callback) => _onPointerDown = callback;

    public void SetOnPointerUpCallback(Action<PointerEvent>? callback) => _onPointerUp = callback;

    public void OnPointerDown(PointerEvent what) => _onPointerDown?.Invoke(what);

    public void OnPointerUp(PointerEvent what) => _onPointerUp?.Invoke(what);

    protected override void OnPointer(PointerEvent what)
    {
        if (what.Kind == PointerKind.Down)
            OnPointerDown(what);
        else if (what.Kind == PointerKind.Up)
            OnPointerUp(what);
    }
}
