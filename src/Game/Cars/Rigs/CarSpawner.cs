/*
 * Hands what is set on a test panel to two callbacks: a click passes on the chosen car type, a
 * moved slider its speed, which is then also shown as text. Each setter replaces the callback
 * before it, and without one the click does nothing, while the slider still renews its text.
 */
using Engine;

namespace Game.Rigs;

/// <summary>A panel from which a test scene lets cars appear and sets their speed.</summary>
public sealed class CarSpawner : Component
{
    private const int FirstSimulatedType = 3;
    private Action<CarType>? _spawnButtonCallback;
    private Action<float>? _onSpeedValueChanged;
    private CarType _currentCarType;

    public bool IsSimulation { get; init; }
    public required Button SpawnButton { get; init; }
    public required Label CounterText { get; init; }
    public required Label SpeedText { get; init; }
    public required Slider SpeedSlider { get; init; }

    /// <summary>One for each type, of which one is on.</summary>
    public required Toggle[] CarTypes { get; init; }

    public void SetSpawnButtonCallback(Action<CarType> callback) => _spawnButtonCallback = callback;

    public void SetOnSpeedValueChanged(Action<float> callback) => _onSpeedValueChanged = callback;

    public void SetSpawnedCount(int count) => CounterText.Text = count.ToString(Device.Current.Numbers);

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        // The first type is chosen before any toggle reports a change, so a click has a type from
        // the start.
        Select(0);
        foreach (var (place, toggle) in CarTypes.Index())
        {
            toggle.Changed.Add(isOn =>
            {
                if (isOn)
                    Select(place);
            });
        }
        SpawnButton.Clicked.Add(() => _spawnButtonCallback?.Invoke(_currentCarType));
        SpeedSlider.Changed.Add(speed =>
        {
            _onSpeedValueChanged?.Invoke(speed);
            SpeedText.Text = speed.ToString("F1", Device.Current.Numbers);
        });
    }

    /// <summary>
    /// The toggles must stand in the order of the enum's values: place 1 gives 1, or 1 + 3 = 4 in a
    /// simulation.
    /// </summary>
    private void Select(int place) => _currentCarType = (CarType)(place + (IsSimulation ? FirstSimulatedType : 0));
}
