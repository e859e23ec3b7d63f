/*
 * Shows one find in a cell whose grounds depend on its rarity and on whether it is in use. SetItem
 * sets the level, the grounds and the selection, while the icon, the indication and the click
 * callback have calls of their own. SetEmpty clears all of these, listeners included, so a cell
 * that is filled again also needs its callback again.
 */
using Engine;
using static Game.Enums;

namespace Game;

/// <summary>A cell for one find that has a ground of its own while the find is in use.</summary>
public sealed class GarageItemUIView : Component
{
    public required Button Button { get; init; }
    public required Image Icon { get; init; }
    public required Label LevelText { get; init; }
    public required Label InUseText { get; init; }
    public required Node RegularBG { get; init; }
    public required Node RareBG { get; init; }
    public required Node EpicBG { get; init; }
    public required Node InUseBG { get; init; }
    public required Node LevelTextLabel { get; init; }
    public required Node SelectedOverlay { get; init; }
    public Node? Indication { get; init; }
    public GarageItem? CurrentItem { get; set; }

    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(UpdateLevelText);

    public void SetItem(GarageItem item)
    {
        // Must be set before the next two calls, which take the level text and the rarity from
        // CurrentItem.
        CurrentItem = item;
        SetLevel(item.Level);
        SetInUse(item.IsInUse);
        SetSelected(false);
    }

    public void SetEmpty()
    {
        CurrentItem = null;
        Button.Clicked.Clear();
        SetInUse(false);
        LevelTextLabel.Active = false;
        SetSprite(null);
        SetSelected(false);
        EnableIndication(false);
    }

    public void SetInUse(bool inUse)
    {
        var rarity = CurrentItem?.RarityType;
        // A common find keeps this ground on while in use, together with InUseBG; the rare and
        // epic grounds go off. A cell without a find shows it only when not in use.
        RegularBG.Active = rarity == GarageItemRarityType.common || (rarity is null && !inUse);
        RareBG.Active = !inUse && rarity == GarageItemRarityType.rare;
        EpicBG.Active = !inUse && rarity == GarageItemRarityType.epic;
        InUseBG.Active = inUse;
        InUseText.Node.Active = inUse;
    }

    /// <summary>
    /// The argument only decides whether the label is shown, from 0 upwards; the number in the text
    /// comes from CurrentItem.
    /// </summary>
    public void SetLevel(int level)
    {
        UpdateLevelText();
        LevelTextLabel.Active = level >= 0;
    }

    public void SetSprite(Sprite? sprite)
    {
        Icon.Sprite = sprite;
        Icon.Node.Active = sprite is not null;
    }

    public void SetSelected(bool isSelected) => SelectedOverlay.Active = isSelected;

    public void EnableIndication(bool isOn) => Indication.SetActiveOptimize(isOn);

    public void SetClickCallback(Action<GarageItemUIView> onClick)
    {
        // Replaces earlier listeners, so that a reused cell doesn't also call the callbacks of its
        // former uses.
        Button.SetOnlyListener(() => onClick(this));
    }

    public void UpdateLevelText()
    {
        if (CurrentItem is { } item)
            LevelText.Text = LocalizationController.Localize("level.garage", item.Level);
    }
}
