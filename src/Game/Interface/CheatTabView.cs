/*
 * Passes the header's text to the callback, read at each click, so a later SetHeaderText changes
 * what is reported.
 */
using Engine;

namespace Game;

/// <summary>The head of one tab.</summary>
public sealed class CheatTabView : Component
{
    public required Label Header { get; init; }
    public required Button Button { get; init; }

    public void SetHeaderText(string text) => Header.Text = text;

    public void SetButtonCallback(Action<string> onClick) => Button.Clicked.Add(() => onClick(Header.Text));
}
