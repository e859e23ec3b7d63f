/*
 * Moves a list's horizontal position between 0 and 1, turning round near each end. OnFrame does
 * the drifting; OnPointer halts it on a press and starts the pause on release. Every change of
 * position goes through Stand.
 */
using Engine;

namespace Game;

/// <summary>Drifts from end to end by itself, and rests for a while after it was touched.</summary>
public sealed class AutoScrollView : Component
{
    private bool _isUserInteracting;
    /// <summary>
    /// 1 heads for position 1, -1 for position 0.
    /// </summary>
    private float _direction = 1;
    private float _pauseTimer;
    private float _velocity;

    /// <summary>Without one, the list on the same node.</summary>
    public ScrollView? ScrollRect { get; set; }
    public float ScrollSpeed { get; init; } = 0.5f;
    public float Acceleration { get; init; } = 0.1f;
    public float PauseDuration { get; init; } = 1;
    public float EdgeThreshold { get; init; } = 0.01f;

    public void SetScrollPosition(float position)
    {
        // Drops the speed of the former drift, which would otherwise carry on from the new place.
        _velocity = 0;
        Stand(Math.Clamp(position, 0, 1));
    }

    protected override void OnCreated() => ScrollRect ??= Node.Get<ScrollView>();

    protected override void OnStarted() => Stand(0);

    protected override void OnFrame()
    {
        if (_isUserInteracting || _pauseTimer > 0)
        {
            // Counted down here, so the drift resumes on a frame after the pause has run out.
            if (_pauseTimer > 0)
                _pauseTimer -= Clock.Delta;
            return;
        }
        if (ScrollRect is null)
            return;
        // The velocity lives in a field because the damping continues from it in the next frame.
        float at = Maths.Damp(
            ScrollRect.Position.X,
            _direction > 0 ? 1 : 0,
            ref _velocity,
            Acceleration,
            Clock.Delta,
            ScrollSpeed
        );
        Stand(Math.Clamp(at, 0, 1));
        // Damping slows down towards its goal, so the turn comes a little early: at 0.99 or 0.01
        // with the default threshold.
        if (_direction > 0 && at >= 1 - EdgeThreshold)
            _direction = -1;
        else if (_direction < 0 && at <= EdgeThreshold)
            _direction = 1;
    }

    protected override void OnPointer(PointerEvent what)
    {
        if (what.Kind == PointerKind.Down)
        {
            _isUserInteracting = true;
            _velocity = 0;
        }
        else if (what.Kind == PointerKind.Up)
        {
            _isUserInteracting = false;
            _pauseTimer = PauseDuration;
            // Heads for the farther end: from 0.7 back to 0. At exactly 0.5, or without a list, it
            // goes towards 1.
            _direction = ScrollRect?.Position.X > 0.5f ? -1 : 1;
        }
    }

    private void Stand(float at)
    {
        // Only the horizontal part changes; the vertical one is kept.
        if (ScrollRect is not null)
            ScrollRect.Position = new(at, ScrollRect.Position.Y);
    }
}
