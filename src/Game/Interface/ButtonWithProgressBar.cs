using Engine;

namespace Game;

/// <summary>A button with a value and a fill of its own.</summary>
public sealed class ButtonWithProgressBar : Component
{
    public required Button Button { get; init; }
    public Label? ButtonValueText { get; init; }
    public Image? FillImage { get; init; }

    public void UpdateProgressValue(string text, float progress)
    {
        if (ButtonValueText.Exists())
            ButtonValueText.Text = text;
        if (FillImage.Exists())
            FillImage.Fill = progress;
    }
}
