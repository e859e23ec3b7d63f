using Engine;

namespace Game;

/// <summary>One of the sheets that the tooltip window stacks.</summary>
public abstract class BaseTooltipPanel : Component
{
    public required Button CloseButton { get; init; }

    public void Open() => Node.Active = true;

    public void Close() => Node.Active = false;

    public void SetCloseButtonCallback(Action? callback) => CloseButton.SetOnlyListener(callback);

    /// <summary>Now, and after every change of language.</summary>
    protected static void Follow(Label label, string key) =>
        LocalizationController.LocalizeOnDataLoaded(() => label.Text = LocalizationController.Localize(key));
}
