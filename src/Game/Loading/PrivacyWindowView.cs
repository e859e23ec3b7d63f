using Engine;

namespace Game;

/// <summary>Asks once, on the first start, and the game waits for the answer.</summary>
public sealed class PrivacyWindowView : Component
{
    public required Button AcceptButton { get; init; }
    public Action? OnPolicyAccepted { get; set; }

    public void Initialize()
    {
        AcceptButton.SetOnlyListener(() =>
        {
            OnPolicyAccepted?.Invoke();
            Node.Active = false;
        });
    }
}
