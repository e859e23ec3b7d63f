using Engine;

namespace Game;

/// <summary>Buttons of the main screen that come and go together.</summary>
public sealed class HudHolder : Component
{
    public required IReadOnlyList<OpenPanelButton> Buttons { get; init; }
    public IReadOnlyList<Node> SecondaryItems { get; init; } = [];

    public void EnableALL(bool flag)
    {
        foreach (var button in Buttons)
            button.Enable(flag);
        foreach (var item in SecondaryItems)
            item.Active = flag;
    }
}
