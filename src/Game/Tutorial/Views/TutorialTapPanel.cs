using Engine;

namespace Game;

/// <summary>Lies unseen over the screen and swallows taps.</summary>
public sealed class TutorialTapPanel : Component
{
    private Action? _onPointerUpCallback;

    public void ToggleVisible(bool visible) => Node.Active = visible;

    /// <summary>One that is there already is not added again.</summary>
    public void SetOnPointerUpCallback(Action callback)
    {
        if (_onPointerUpCallback?.GetInvocationList().Contains(callback) != true)
            _onPointerUpCallback += callback;
    }

    public void OnPointerUp() => _onPointerUpCallback?.Invoke();

    protected override void OnPointer(PointerEvent what)
    {
        if (what.Kind == PointerKind.Up)
            OnPointerUp();
    }
}
