/*
 * Adds two texts to the sliding switch, of which SetState shows the one that fits.
 */
using Engine;

namespace Game;

/// <summary>Shows one of two texts, and can be blocked.</summary>
public sealed class AutomatedToggleAnimated : AnimatedToggle
{
    public required Node OnTxt { get; init; }
    public required Node OffTxt { get; init; }

    /// <summary>
    /// Applies the stored state again, so texts, background and knob agree with it on showing.
    /// </summary>
    protected override void OnShown() => SetState(State);

    public override void SetState(bool value)
    {
        base.SetState(value);
        OnTxt.Active = value;
        OffTxt.Active = !value;
    }

    public void SetBlocked(bool value) => TapBtn.Interactable = !value;
}
