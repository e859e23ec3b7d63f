/*
 * Combines the clock's scale with a doubling booster and tells the registered callbacks about
 * either change.
 */
using Engine;

namespace Game;

/// <summary>The speed of the whole game.</summary>
public sealed partial class FactoryController
{
    private readonly List<Action> _onSpeedModChanged = [];
    private bool _speedUpBoostActive;

    /// <summary>
    /// A scale of 1.5 with the booster on gives 3.
    /// </summary>
    public float SpeedModifier => Clock.Scale * (_speedUpBoostActive ? 2 : 1);

    public void SetTimeScale(float scale)
    {
        Clock.Scale = scale;
        InvokeOnSpeedModChange();
    }

    public void SetActiveSpeedUpBooster(bool active)
    {
        _speedUpBoostActive = active;
        InvokeOnSpeedModChange();
    }

    public void SetOnSpeedModChange(Action callback) => _onSpeedModChanged.Add(callback);

    public void InvokeOnSpeedModChange()
    {
        // Callbacks must not register others here, since changing a List during foreach throws.
        foreach (var callback in _onSpeedModChanged)
            callback();
    }
}
