/*
 * Shows one find in a cell, or an outline when it is given null, and passes taps on to one
 * listener. SetItem switches the cell between the two states; the pictures, and the marks of a
 * filled cell, come from separate calls. Cells can be filled again and again, so the level label
 * remembers what it shows and is rewritten only for another level or after texts are loaded.
 */
using Engine;

namespace Game;

/// <summary>A cell with one find, or with the outline of what could stand there.</summary>
public sealed class GarageInventoryElement : Component
{
    /// <summary>
    /// At most one of these two is set, because each setter clears the other.
    /// </summary>
    private Action<GarageItem>? _onClick;
    private Action<GarageInventoryElement>? _onClickUIElement;
    /// <summary>
    /// The level that LevelText shows, or 0 if it must be written anew. Only levels above 0 are
    /// written, so 0 can't match one.
    /// </summary>
    private int _writtenLevel;

    public required Image Background { get; init; }
    public required Image EmptyIcon { get; init; }

    /// <summary>The icon with its ground.</summary>
    public required Node Picture { get; init; }
    public required Image Icon { get; init; }
    public required Node LevelBackground { get; init; }
    public required Label LevelText { get; init; }
    public required Node Sticker { get; init; }

    /// <summary>These two also mark what is chosen for a merge.</summary>
    public required Node Equipped { get; init; }
    public required Node EquippedOverlay { get; init; }
    public required Sprite EmptyBG { get; init; }
    public required Sprite CommonBG { get; init; }
    public required Sprite RareBG { get; init; }
    public required Sprite EpicBG { get; init; }
    public Button? Button { get; init; }
    public GarageItem? CurrentItem { get; private set; }

    protected override void OnCreated()
    {
        Button?.Clicked.Add(OnClick);
        LocalizationController.LocalizeOnDataLoaded(() =>
        {
            // Loading texts doesn't change the level, so without this reset UpdateLevelText would
            // return early and leave the old wording.
            _writtenLevel = 0;
            UpdateLevelText();
        });
    }

    /// <summary>One tap.</summary>
    public new void OnClick()
    {
        if (CurrentItem is not { } item)
            return;
        _onClick?.Invoke(item);
        _onClickUIElement?.Invoke(this);
    }

    public void SetItem(GarageItem? item)
    {
        CurrentItem = item;
        EmptyIcon.Node.Active = item is null;
        Picture.Active = item is not null;
        Button?.Interactable = item is not null;
        Background.Sprite = item is null
            ? EmptyBG
            : GarageItemSprites.ByRarity(item.RarityType, CommonBG, RareBG, EpicBG);
        // An emptied cell loses its marks here, while a filled one keeps those of the find before
        // it until the caller sets them.
        if (item is null)
        {
            EnableIndication(false);
            SetInUse(false);
        }
        UpdateLevelText();
    }

    public void UpdateLevelText()
    {
        int level = CurrentItem?.Level ?? 0;
        LevelBackground.Active = level > 0;
        // A cell that goes from level 3 to empty and back to level 3 only has its label hidden and
        // shown again; the text is still right.
        if (level <= 0 || level == _writtenLevel)
            return;
        _writtenLevel = level;
        LevelText.Text = LocalizationController.Localize("level.garage", level);
    }

    public void SetClickCallback(Action<GarageItem> onClick)
    {
        _onClick = onClick;
        _onClickUIElement = null;
    }

    public void SetClickUICallback(Action<GarageInventoryElement> onClick)
    {
        _onClick = null;
        _onClickUIElement = onClick;
    }

    public void SetSprite(Sprite? sprite) => Icon.Sprite = sprite;

    public void SetEmptySprite(Sprite? sprite) => EmptyIcon.Sprite = sprite;

    public void SetInUse(bool isInUse)
    {
        Equipped.Active = isInUse;
        EquippedOverlay.Active = isInUse;
    }

    public void EnableIndication(bool isOn) => Sticker.Active = isOn;
}
