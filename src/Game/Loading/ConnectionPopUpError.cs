/*
 * Switches a connection notice between offering a retry and showing that one is under way, and
 * fills in its texts. A press of the button shows the waiting sign and runs the callback from
 * SetReconnectCallback; ResetRecconectBtn brings the label back.
 */
using Engine;

namespace Game;

/// <summary>Shown as long as the game waits for the network.</summary>
public sealed class ConnectionPopUpError : Component
{
    public required Button RetryButton { get; init; }
    public required Label TextHeader { get; init; }
    public required Label TextDesc { get; init; }

    /// <summary>On the retry button.</summary>
    public required Label TextBtn { get; init; }

    /// <summary>Stands in place of the button while the game tries.</summary>
    public required Node WaitGO { get; init; }

    public void SetReconnectCallback(Action reconnectCallBack)
    {
        RetryButton.SetOnlyListener(() =>
        {
            // Waiting is shown before the callback runs, so a callback that resets the button at
            // once has the last word.
            ActivateWaiting(true);
            reconnectCallBack();
        });
    }

    public void ResetRecconectBtn() => ActivateWaiting(false);

    public void ActivateWaiting(bool value)
    {
        // The two are always set to opposite values, so the label and the waiting sign are not
        // switched on together.
        TextBtn.Node.Active = !value;
        WaitGO.Active = value;
    }

    public void Localize() => LocalizationController.LocalizeOnDataLoaded(Locolize);

    public void Locolize()
    {
        TextHeader.Text = LocalizationController.Localize("popup.nointernet.UI");
        TextDesc.Text = LocalizationController.Localize("nointernet.description.UI");
        TextBtn.Text = LocalizationController.Localize("check.connection.UI");
    }

    protected override void OnCreated() => RetryButton.Clicked.Add(() => ActivateWaiting(true));
}
