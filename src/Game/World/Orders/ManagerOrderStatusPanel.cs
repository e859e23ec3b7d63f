/*
 * Shows the state of the manager's automatic orders as one line of text and offers a switch made
 * of two buttons, one visible at a time. The status setters all go through Show, which remembers
 * the key and the seconds, and Write turns them into text, also when the language data is loaded.
 */
using Engine;

namespace Game;

/// <summary>Switches the manager's own orders on and off, and tells when the next one comes.</summary>
public sealed class ManagerOrderStatusPanel : Component
{
    private bool _onEnabled = true;
    /// <summary>
    /// The key is null until the first Show, and Write checks for that because loaded language data
    /// may call it earlier.
    /// </summary>
    private (string Key, int Seconds) _shown;
    public required Label StatusText { get; init; }
    public required Button OnButton { get; init; }
    public required Button OffButton { get; init; }

    public void SetTurnedOn(bool value) => Show(value ? "autoorder.stage2.SnO" : "autoorder.stage1.SnO", 0);

    /// <summary>
    /// Cuts to whole seconds, so 12.9 and 12.1 count as the same text and the label isn't written
    /// again between them.
    /// </summary>
    public void SetTimeInSeconds(float seconds) => Show("autoorder.stage3.SnO", (int)seconds);

    /// <summary>Her order stands behind one that is done, but not yet claimed.</summary>
    public void SetWaitsForClaim() => Show("autoorder.waits", 0);

    public void SetAutomationEnabled(bool value)
    {
        _onEnabled = value;
        OnButton.Node.Active = value;
        OffButton.Node.Active = !value;
    }

    public void SetActiveToggle(bool state) => OnButton.Interactable = OffButton.Interactable = state;

    /// <summary>
    /// Both buttons get the same listener, as one of them is hidden. The state flips first, so the
    /// callback receives the new value.
    /// </summary>
    public void SetOnAutomationToggle(Action<bool> callback)
    {
        OnButton.Clicked.Add(Toggle);
        OffButton.Clicked.Add(Toggle);

        void Toggle()
        {
            SetAutomationEnabled(!_onEnabled);
            callback(_onEnabled);
        }
    }

    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(Write);

    private void Show(string key, int seconds)
    {
        if (_shown == (key, seconds))
            return;
        _shown = (key, seconds);
        Write();
    }

    private void Write()
    {
        if (_shown.Key is not null)
            StatusText.Text = LocalizationController.Localize(_shown.Key, _shown.Seconds);
    }
}
