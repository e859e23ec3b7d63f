using Engine;

namespace Game;

/// <summary>Tells when the hand's area is pressed and released.</summary>
public sealed class TutorialPointerEventsDetector : Component
{
    private Action<PointerEvent>? _onPointerDown;
    private Action<PointerEvent>? _onPointerUp;

    public void SetOnPointerDownCallback(Action<PointerEvent>? callback) => _onPointerDown = callback;

    public void SetOnPointerUpCallback(Action<PointerEvent>? callback) => _onPointerUp = callback;

    protected override void OnPointer(PointerEvent what)
    {
        if (what.Kind == PointerKind.Down)
            _onPointerDown?.Invoke(what);
        else if (what.Kind == PointerKind.Up)
            _onPointerUp?.Invoke(what);
    }
}
