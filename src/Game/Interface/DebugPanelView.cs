/*
 * Joins the lines into one text with a newline after each, so an empty list clears the label.
 */
using Engine;

namespace Game;

/// <summary>Lines about a car.</summary>
public sealed class DebugPanelView : Component
{
    public required Label Text { get; init; }

    protected override void OnCreated() => ViewHolder.AddView(this);

    public void UpdateText(List<string> carInfo) => SetText(string.Concat(carInfo.Select(static line => line + "\n")));

    public void SetText(string text) => Text.Text = text;
}
