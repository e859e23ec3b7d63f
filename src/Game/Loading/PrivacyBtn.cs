using Engine;

namespace Game;

/// <summary>Opens the privacy statement.</summary>
public sealed class PrivacyBtn : Component
{
    /// <summary>A page that comes with the program.</summary>
    public const string PrivacyPolicyUrl = "privacy.html";

    /// <summary>Says where the statement lies if no browser opens.</summary>
    public required Label Answer { get; init; }

    protected override void OnCreated() =>
        Node.Get<Button>()!.Clicked.Add(() => Device.Current.Shell.OpenPage(PrivacyPolicyUrl, Tell));

    public void Tell(string address)
    {
        if (Answer.Exists())
            Answer.Text = LocalizationController.Localize("privacy.unopened", Breakable(address));
    }

    /// <summary>Into several lines if need be: it has no blanks.</summary>
    private static string Breakable(string address) =>
        address[..1] + address[1..].Replace("/", "/" + Label.MayBreak).Replace("\\", "\\" + Label.MayBreak);
}
