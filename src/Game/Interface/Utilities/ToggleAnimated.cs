/*
 * Extends the animated toggle so that each SetState also picks the sprite of an icon and the
 * colour of a label from the new value. Either part may be left out and is then skipped.
 */
using Engine;

namespace Game;

/// <summary>A switch whose icon and label change as well.</summary>
public sealed class ToggleAnimated : AnimatedToggle
{
    public Image? TypeIconImg { get; init; }
    public Sprite? TypeIconOn { get; init; }
    public Sprite? TypeIconOff { get; init; }
    public Colour ColorOn { get; init; } = Colour.White;
    public Colour ColorOff { get; init; } = Colour.White;
    public Label? Lable { get; init; }

    public override void SetState(bool value)
    {
        base.SetState(value);
        if (TypeIconImg.Exists())
            TypeIconImg.Sprite = value ? TypeIconOn : TypeIconOff;
        if (Lable.Exists())
            Lable.Colour = value ? ColorOn : ColorOff;
    }
}
