/*
 * Ties a tab button to its slot type and switches its look; the window that owns the tabs decides
 * which one is active and which has a sticker.
 */
using Engine;

namespace Game;

/// <summary>The tab of one slot.</summary>
public sealed class GarageTabElement : Component
{
    public required Enums.GarageItemSlotType Type { get; init; }
    public required Image Background { get; init; }
    public required Node Sticker { get; init; }
    public required Button Button { get; init; }
    public required Sprite InactiveSprite { get; init; }
    public required Sprite ActiveSprite { get; init; }

    public void Init(Action<Enums.GarageItemSlotType> onClick) => Button.Clicked.Add(() => onClick(Type));

    public void SetActive(bool isActive)
    {
        Background.Sprite = isActive ? ActiveSprite : InactiveSprite;
        // The active tab can't be pressed again, so its slot isn't reopened by a tap.
        Button.Interactable = !isActive;
    }

    public void SetSticker(bool isShown) => Sticker.Active = isShown;
}
