/*
 * Switches groups of nodes to show one light state of a car. OnFrame compares the agent's speed
 * with that of the last check, at most once per CheckTime, and asks SetCarLightState for Brake or
 * Off. Load comes and goes only through outside calls, since OnFrame moves just between the other
 * two.
 */
using Engine;

namespace Game;

public enum CarLightState
{
    Brake,
    Load,
    Off,
}

/// <summary>The brake lights: they shine while the car loses speed quickly.</summary>
public sealed class CarLightView : Component
{
    private double _lastCheckTime;
    private float _lastMagn;
    private CarLightState _currentState;

    public sealed record CarLightStateElements(CarLightState State, Node[] Elements);

    public required CarLightStateElements[] States { get; init; }
    public required Agent Agent { get; init; }
    public float CheckTime { get; init; } = 0.4f;

    /// <summary>So much more or less speed between two checks counts.</summary>
    public float DeltaTreshold { get; init; } = 2.2f;

    public void SetCarLightState(CarLightState state)
    {
        if (state == _currentState)
            return;
        _currentState = state;
        foreach (var group in States)
            Show(group, false);
        if (state != CarLightState.Off && Array.FindLast(States, group => group.State == state) is { } shown)
            Show(shown, true);
    }

    protected override void OnCreated()
    {
        // Set back by one interval so that the first frame already checks. The state starts as
        // Brake, so a steady speed there leads to Off, which hides the groups.
        _lastCheckTime = Clock.Now - CheckTime;
        _lastMagn = Agent.Velocity.Length();
    }

    protected override void OnFrame()
    {
        if (Clock.Now < _lastCheckTime + CheckTime)
            return;
        _lastCheckTime = Clock.Now;
        float speed = Agent.Velocity.Length(),
            change = MathF.Abs(speed - _lastMagn);
        // With the defaults, 7 to 4.5 is a drop of 2.5 and lights up; 4.5 to 3 is only 1.5 and
        // ends it.
        if (_currentState == CarLightState.Off && speed < _lastMagn && change > DeltaTreshold)
            SetCarLightState(CarLightState.Brake);
        else if (_currentState == CarLightState.Brake && (speed > _lastMagn || change <= DeltaTreshold))
            SetCarLightState(CarLightState.Off);
        _lastMagn = speed;
    }

    private static void Show(CarLightStateElements group, bool shown)
    {
        foreach (var element in group.Elements)
            element.Active = shown;
    }
}
