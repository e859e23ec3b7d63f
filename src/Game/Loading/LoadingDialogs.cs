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
    /// <summary>In its place while the game tries.</summary>
    public required Node WaitGO { get; init; }

    public void SetReconnectCallback(Action reconnectCallBack)
    {
        RetryButton.Clicked.Clear();
        RetryButton.Clicked.Add(() =>
        {
            ActivateWaiting(true);
            reconnectCallBack();
        });
    }

    public void ResetRecconectBtn() => ActivateWaiting(false);

    public void ActivateWaiting(bool value) => (TextBtn.Node.Active, WaitGO.Active) = (!value, value);

    public void Localize() => LocalizationController.LocalizeOnDataLoaded(Locolize);

    public void Locolize()
    {
        TextHeader.Text = LocalizationController.Localize("popup.nointernet.UI");
        TextDesc.Text = LocalizationController.Localize("nointernet.description.UI");
        TextBtn.Text = LocalizationController.Localize("check.connection.UI");
    }

    protected override void OnCreated() => RetryButton.Clicked.Add(() => ActivateWaiting(true));
}

/// <summary>Asks once, on the first start, and the game waits for the answer.</summary>
public sealed class PrivacyWindowView : Component
{
    public required Button AcceptButton { get; init; }
    public Action? OnPolicyAccepted { get; set; }

    public void Initialize()
    {
        AcceptButton.Clicked.Clear();
        AcceptButton.Clicked.Add(() =>
        {
            OnPolicyAccepted?.Invoke();
            Node.Active = false;
        });
    }
}

/// <summary>Opens the privacy statement.</summary>
public sealed class PrivacyBtn : Component
{
    /// <summary>A page that comes with the program.</summary>
    public const string PrivacyPolicyUrl = "privacy.html";

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(() => Device.Current.Shell.OpenPage(PrivacyPolicyUrl));
}

/// <summary>Rolls for as long as it is shown: something is being tried.</summary>
public sealed class Turning : Component
{
    protected override void OnFrame() => Node.LocalAngles = new(0, 0, -360 * (float)(Clock.RealNow % 1));
}
