/*
 * Wraps a counter whose button and label are both optional, so callers can set a callback or text
 * without checking which parts this counter has.
 */
using Engine;

namespace Game;

/// <summary>One counter. A tap leads to the shop.</summary>
public sealed class CurrencyView : Component
{
    public required CurrencyTypes CurrencyType { get; init; }
    public Button? Button { get; init; }
    public Label? Text { get; init; }
    public bool IsInsideDropdownMenu { get; init; }

    public void SetButtonCallback(Action? callback)
    {
        if (!Button.Exists())
            return;
        Button.SetOnlyListener(callback);
    }

    public void SetText(string text)
    {
        if (Text.Exists())
            Text.Text = text;
    }

    /// <summary>
    /// Switches the whole node, so label and button vanish together.
    /// </summary>
    public void EnableView(bool enabled) => Node.Active = enabled;

    public bool IsEnabled() => Node.Active;
}
