using Engine;

namespace Game;

/// <summary>Opens the privacy statement.</summary>
public sealed class PrivacyBtn : Component
{
    /// <summary>A page that comes with the program.</summary>
    public const string PrivacyPolicyUrl = "privacy.html";

    protected override void OnCreated() =>
        Node.Get<Button>()!.Clicked.Add(() => Device.Current.Shell.OpenPage(PrivacyPolicyUrl));
}
