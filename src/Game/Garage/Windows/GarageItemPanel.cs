/*
 * Shows one find with its level, income bonus and other powers, and turns button presses into
 * callbacks for that find. Init has to come first and only once, since it adds the button
 * listeners and keeps the picture source and the close callback. OpenGarageItemPanel then sets
 * CurrentItem, fills the panel and shows it. The button handlers and the rewriting of texts work
 * on CurrentItem and do nothing while it is null. Close forgets the find and calls back, which
 * leaves hiding the node to the owner.
 */
using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>One find in detail: what it brings, and the ways to equip and to upgrade it.</summary>
public sealed class GarageItemPanel : Component
{
    private Action? _closeCallback;
    private SpriteHolderbyId? _spriteHolder;

    public required Label HeaderIdText { get; init; }
    public required Label RarityTypeText { get; init; }
    public required Label LevelText { get; init; }
    public required Label CurrentIncreaseText { get; init; }
    public required Label MaxIncreaseText { get; init; }
    public required Label CurrentIncreaseTopText { get; init; }
    public required Button CloseButton { get; init; }
    public required Button UpgradeButton { get; init; }
    public required Button EquipButton { get; init; }
    public required IReadOnlyList<GarageBonusElement> BonusPanels { get; init; }
    public required Image Icon { get; init; }
    public required Image Slider { get; init; }
    public required Image LvlBack { get; init; }
    public required Image WindowBack { get; init; }
    public required Image CloseIcon { get; init; }
    public required Image ItemInfoBack { get; init; }
    public required GarageItemSprites Sprites { get; init; }
    public GarageItem? CurrentItem { get; private set; }

    public void Init(Action<GarageItem> upgrade, Action<GarageItem> equip, Action close, SpriteHolderbyId? spriteHolder)
    {
        _closeCallback = close;
        _spriteHolder = spriteHolder;
        UpgradeButton.Clicked.Add(() => WithItem(upgrade));
        EquipButton.Clicked.Add(() => WithItem(equip));
        CloseButton.Clicked.Add(Close);
        // These texts are put together in code, so they must be written again when texts are
        // loaded; with no find open there is nothing to write.
        LocalizeOnDataLoaded(() => WithItem(WriteTexts));
    }

    public void OpenGarageItemPanel(GarageItem? item)
    {
        // Null counts as a request to close: the owner is called back and the panel isn't filled.
        if (item is null)
        {
            _closeCallback?.Invoke();
            return;
        }
        CurrentItem = item;
        Icon.Sprite = _spriteHolder?.GetSprite(item.ID);
        LvlBack.Sprite = Sprites.GetLvlBackByRarity(item.RarityType);
        WindowBack.Sprite = Sprites.GetWindowBackByRarity(item.RarityType);
        CloseIcon.Sprite = Sprites.GetCloseIconByRarity(item.RarityType);
        ItemInfoBack.Sprite = Sprites.GetBonusBackByRarity(item.RarityType);
        // Both states are read only here, so after an equip or an upgrade the panel must be opened
        // again for its buttons to follow.
        Sprites.Offer(EquipButton, !item.IsInUse, Sprites.BlueButton);
        Sprites.Offer(UpgradeButton, !item.IsMaxLevel, Sprites.GreenButton);
        WriteTexts(item);
        Node.Active = true;
    }

    public void Close()
    {
        CurrentItem = null;
        _closeCallback?.Invoke();
    }

    private void WithItem(Action<GarageItem> action)
    {
        if (CurrentItem is { } item)
            action(item);
    }

    private void WriteTexts(GarageItem item)
    {
        UpdateHeaderText(item);
        // Has to run before the line for CurrentIncreaseText, which copies the finished LevelText.
        UpdateLevelText(item);
        UpdateRarityText(item);
        UpdatePanels(item);
        CurrentIncreaseTopText.Text = $"<sprite=\"TotalIncomeIcon\" index=0> +{item.GetIncomeBonus()}%";
        CurrentIncreaseText.Text = $"{item.GetIncomeBonus()}%({LevelText.Text})";
        MaxIncreaseText.Text = $"{item.GetMaxIncomeBonus()}%({Localize("level.garage", item.LevelCap)})";
    }

    private void UpdateHeaderText(GarageItem item) => HeaderIdText.Text = Localize(item.ID);

    private void UpdateLevelText(GarageItem item)
    {
        LevelText.Text = Localize("level.garage", item.Level);
        // The bar shows the level against its cap, not experience. The cast avoids whole-number
        // division: level 5 of 20 gives 0.25 instead of 0.
        Slider.Fill = (float)item.Level / item.LevelCap;
    }

    /// <summary>
    /// The enum member's name is part of the text key, as in "rare.garage", so renaming a member
    /// also changes the key.
    /// </summary>
    private void UpdateRarityText(GarageItem item) => RarityTypeText.Text = Localize(item.RarityType + ".garage");

    private void UpdatePanels(GarageItem item)
    {
        foreach (var (i, row) in BonusPanels.Index())
        {
            // the first bonus is the income, which stands above
            if (item.Bonuses.ElementAtOrDefault(i + 1) is not { } power)
            {
                row.SetInfo(Sprites.BonusBackDisable, "", "");
                continue;
            }
            // One localized text carries both columns, split at the bar sign: "Speed|+5%" gives
            // "Speed" and "+5%". Without the sign the second piece is null, which SetInfo shows as
            // empty.
            string[] pieces = Localize(power.GetLocalizationId, power.GetBonusValueUIString()).Split('|');
            row.SetInfo(Sprites.GetBonusBackByRarity(item.RarityType), pieces[0], pieces.ElementAtOrDefault(1));
        }
    }
}
