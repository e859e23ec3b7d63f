using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Hands on what becomes of the window, and what the player does in it.</summary>
internal sealed class WindowInput(Host host, Hand? hand)
{
    private const float Still = 10; // pixels: a hand trembles
    private readonly AppLifecycle _lifecycle = new(host.Tell);
    private readonly Clicks _clicks = new();
    private readonly Func<int> _presses = hand is null ? Clicks.OfSystem() : () => 0;
    private readonly WheelTurns? _turns = hand is null ? WheelTurns.OfSystem() : null;
    private int _pressed;
    private Vector2 _earlier;

    /// <summary>Nobody sees the window.</summary>
    public bool IsAway => _lifecycle.Away;
    public (Vector2 At, bool Down) Pointer { get; private set; }

    /// <summary>
    /// Counts presses before the window hears where the pointer is. A click that was counted only then would be looked
    /// for where the pointer came from.
    /// </summary>
    public void CountPresses()
    {
        _pressed = _presses();
        _turns?.Count();
    }

    public void Read()
    {
        _lifecycle.Look(Window.Away, Device.Current.Clock.Uptime, Window.Closes);
        var (width, height) = Window.Size;
        if ((width, height) != (Screen.Width, Screen.Height) && width > 0 && height > 0)
            host.Resize(width, height);
        if (hand is null)
            ReadPointer();
        host.Wheel(_turns?.Since(Window.Wheel) ?? Window.Wheel);
        Window.Keys(host.Press);
        foreach (var key in (ReadOnlySpan<Key>)[Key.W, Key.A, Key.S, Key.D])
            host.Hold(key, Window.IsLetterDown(key));
    }

    /// <summary>After a picture: a hand that plays in the player's place has seen it.</summary>
    public void AskHand(Renderer renderer)
    {
        if (hand is not null)
            Pointer = hand(host, renderer);
    }

    private void ReadPointer()
    {
        var last = Pointer.At;
        bool wasMoving = Vector2.Distance(_earlier, last) > Still;
        _earlier = last;
        Pointer = (Window.Pointer, Window.Pressed);
        for (int missed = _clicks.Missed(_pressed, Pointer.Down, Window.IsPointed, wasMoving); missed > 0; missed--)
        {
            host.Pointer(last, true);
            host.Pointer(last, false);
        }
    }
}
