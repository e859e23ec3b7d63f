using System.Numerics;
using Engine;

namespace Game;

public enum InputType
{
    LoadScreen,
    MainScreen,
}

/// <summary>Lies behind all widgets and hears the presses that began on none of them.</summary>
public sealed class InputView : Component
{
    private readonly Signal<Vector2> _onPointerDown = new();
    private readonly Signal<Vector2> _onPointerUp = new();

    public InputType InputType { get; init; }

    public void SubToOnPointerDown(Action<Vector2> listener) => _onPointerDown.Add(listener);

    public void SubToOnPointerUp(Action<Vector2> listener) => _onPointerUp.Add(listener);

    protected override void OnCreated()
    {
        if (InputType == InputType.MainScreen)
            ViewHolder.AddView(this);
    }

    protected override void OnPointer(PointerEvent what)
    {
        if (what.Kind == PointerKind.Down)
            _onPointerDown.Raise(what.Position);
        if (what.Kind == PointerKind.Up)
            _onPointerUp.Raise(what.Position);
    }
}

/// <summary>Something in the town that does what it was told when it is tapped.</summary>
public sealed class TapColliderView : Component
{
    private Action? _tapCallback;

    public void SetOnTapCallback(Action? tapCallback) => _tapCallback = tapCallback;

    public void OnTap() => _tapCallback?.Invoke();
}

/// <summary>Makes any widget react to a click.</summary>
public sealed class PointClickCall : Component
{
    private Action? _action;

    public void SetCallback(Action? action) => _action = action;

    protected override void OnClick() => _action?.Invoke();
}
