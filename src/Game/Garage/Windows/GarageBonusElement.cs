/*
 * Fills one row with a ground, a description and a value; a null text becomes an empty one, so
 * nothing of the last find stays behind.
 */
using Engine;

namespace Game;

/// <summary>One power of a find.</summary>
public sealed class GarageBonusElement : Component
{
    public required Image Background { get; init; }
    public required Label BonusDescriptionText { get; init; }
    public required Label BonusValueText { get; init; }

    public void SetInfo(Sprite background, string? description, string? value)
    {
        Background.Sprite = background;
        BonusDescriptionText.Text = description ?? "";
        BonusValueText.Text = value ?? "";
    }
}
