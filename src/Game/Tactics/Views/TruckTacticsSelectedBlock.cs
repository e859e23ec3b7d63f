/*
 * Holds the selected card and draws it; TruckTacticsPanel reads its selection from here.
 * SetCurrentSelectedTactics is the one way to change the card, and calling it with the same card
 * refreshes the view. LocalizeTexts redraws only the texts that depend on language or card state,
 * not the bar, the greatest effect or the upgrade button. The buttons pass the card to callbacks
 * and do nothing while none is selected.
 */
using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>All about the selected card, with the buttons that equip and upgrade it.</summary>
public sealed class TruckTacticsSelectedBlock : Component
{
    private SpriteHolderbyId? _perkSprites;

    public required TruckTacticsItemUIView View { get; init; }
    public required Label ItemIdLabel { get; init; }
    public required Label LevelLabel { get; init; }
    public required Label InUseEffectsText { get; init; }
    public required Label MaxEffectText { get; init; }
    public required Label HpEffectText { get; init; }
    public required Label DmgEffectText { get; init; }
    public required Label DuplicatesCountText { get; init; }
    public required Label EquipButtonText { get; init; }
    public required ProgressBarRound LevelProgressBar { get; init; }
    public required Button EquipButton { get; init; }
    public required Button UpgradeButton { get; init; }
    public required Image PerkImage { get; init; }

    /// <summary>0xRRGGBB.</summary>
    public required IReadOnlyDictionary<Enums.TruckTacticsRarity, uint> RarityColors { get; init; }
    public required Node LockedContent { get; init; }
    public required Node UnlockedContent { get; init; }
    public TruckTactics? SelectedTactics { get; private set; }

    public void Init()
    {
        View.SetInUse(false);
        View.SetSelected(false);
        // With no card selected yet, LocalizeTexts returns at once, so it does not matter if the
        // data is ready this early.
        LocalizeOnDataLoaded(LocalizeTexts);
    }

    public void SetEquipCallback(Action<TruckTactics> callback) =>
        EquipButton.Clicked.Add(() =>
        {
            if (SelectedTactics is null)
                return;
            callback(SelectedTactics);
            // The callback may have changed IsUsed, on which the button's own text depends.
            LocalizeTexts();
        });

    public void SetUpgradeCallback(Action<TruckTactics> callback) =>
        UpgradeButton.Clicked.Add(() =>
        {
            if (SelectedTactics is not null)
                callback(SelectedTactics);
        });

    /// <summary>
    /// Draws nothing itself; the picture changes with the next SetPerk, which does nothing while
    /// the sprites are null.
    /// </summary>
    public void SetPerkSprites(SpriteHolderbyId? sprites) => _perkSprites = sprites;

    public void SetLocked(bool locked)
    {
        LockedContent.Active = locked;
        UnlockedContent.Active = !locked;
    }

    public void SetCurrentSelectedTactics(TruckTactics? card, Sprite? picture)
    {
        // Comes first because SetPerk and LocalizeTexts read the card from the property.
        SelectedTactics = card;
        SetLocked(card is null);
        SetPerk();
        View.SetTactics(card, picture);
        LocalizeTexts();
        // The old texts and bar stay as they were, out of sight since SetLocked has switched the
        // unlocked side off.
        if (card is null)
            return;

        MaxEffectText.Text = string.Create(Device.Current.Numbers, $"{card.GetMaxPerkValue():f0}%");
        LevelProgressBar.SetProgress(TacticsProgress.Share(card));
        UpgradeButton.Interactable = card.CanUpgrade();
    }

    public void SetPerk()
    {
        if (SelectedTactics is not null && _perkSprites is not null)
            PerkImage.Sprite = _perkSprites.GetSprite(SelectedTactics.PerkId);
    }

    public void LocalizeTexts()
    {
        if (SelectedTactics is not { } card)
            return;
        string rarity = Localize($"{card.Rarity}.tactics");
        string perk = Localize("perk." + card.PerkId);
        // X6 pads with zeros to six digits: 0x00FF88 becomes 00FF88, where a plain X would give
        // FF88 and break the colour tag.
        ItemIdLabel.Text = $"<color=#{RarityColors[card.Rarity]:X6}>{rarity}</color> {Localize(card.Id)}";
        LevelLabel.Text = Localize("lvl.tactics", card.Level);
        InUseEffectsText.Text = string.Create(Device.Current.Numbers, $"{perk} {card.GetPerkValue():f1}%");
        HpEffectText.Text = Localize("hp.short") + card.GetHpBonus();
        DmgEffectText.Text = Localize("attack.short") + card.GetDamageBonus();
        // The card itself is no duplicate, so one is taken off both numbers: a Count of 4 with 6
        // needed shows 3 and 5.
        DuplicatesCountText.Text = Localize("duplicate.tactics", card.Count - 1, card.GetCountForLevelUp() - 1);
        EquipButtonText.Text = card.IsUsed ? Localize("unequip.tactics") : Localize("equip.tactics");
    }
}
