/*
 * Shows a chance beside the one that follows it. SetValue stores both numbers and the unlock
 * level, switches between the locked and opened look, and sets the triangle; Localize writes the
 * texts from the stored numbers and also runs when localization data loads. A current chance of 0
 * or less means locked in both methods, so the two tests must stay the same.
 */
using Engine;

namespace Game;

/// <summary>The chance of one kind of part, now and after the next upgrade of the pit stop.</summary>
public sealed class GenerationValueItem : Component
{
    private const float UpsideDown = 180;
    private float _currentValue;
    private float _nextValue;
    private int _unlockLvl;

    public required ItemRarity Rarity { get; init; }
    public required int Stars { get; init; }
    public required Label RarityTxt { get; init; }
    public required Label CurrentValueTxt { get; init; }
    public required Label NextValueTxt { get; init; }
    public required Label LockedTxt { get; init; }
    public required Node Locked { get; init; }
    public required Node Opened { get; init; }
    public required Rect Triangle { get; init; }

    /// <summary>The bar in the rarity's colour; it ends so far from the row's right end.</summary>
    public required Rect RectColorImg { get; init; }
    public required float RightLockedRect { get; init; }
    public required float RightOpenRect { get; init; }

    /// <summary>
    /// Identifies the row by rarity and stars, for example Rare_2; KeyOf is static so that the same
    /// key can be built without a row.
    /// </summary>
    public string ItemKey => KeyOf(Rarity, Stars);

    public static string KeyOf(ItemRarity rarity, int stars) => $"{rarity}_{stars}";

    public void SetValue(float currentValue, float nextValue, int nextLvl)
    {
        _currentValue = currentValue;
        _nextValue = nextValue;
        _unlockLvl = nextLvl;
        bool isLocked = currentValue <= 0;
        Locked.Active = isLocked;
        Opened.Active = !isLocked;
        // The inset is negative because it is measured back from the right end; only X changes and
        // the other component is kept.
        RectColorImg.InsetMax = RectColorImg.InsetMax with { X = -(isLocked ? RightLockedRect : RightOpenRect) };
        Triangle.Active = currentValue != nextValue;
        // The triangle keeps its normal position for a rise and is turned by 180 degrees for a
        // fall, as from 0.5 to 0.4.
        Triangle.LocalAngles = new(0, 0, currentValue > nextValue ? UpsideDown : 0);
        Localize();
    }

    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(Localize);

    private void Localize()
    {
        bool isLocked = _currentValue <= 0;
        RarityTxt.Text = RaceTexts.NameOf(Rarity);
        CurrentValueTxt.Text = isLocked ? "" : RaceTexts.Percent(_currentValue);
        LockedTxt.Text = LocalizationController.Localize("locked.slot", _unlockLvl);
        // A change always shows the next chance, even on a locked row: 0 to 0.05 gives the
        // percentage of 0.05. Without a change, a locked row stays blank and an open one, say 0.2
        // to 0.2, gets the localized text. That text is filled with an empty argument, and Trim
        // removes any space left at its ends.
        if (_currentValue != _nextValue)
            NextValueTxt.Text = RaceTexts.Percent(_nextValue);
        else
            NextValueTxt.Text = isLocked ? "" : LocalizationController.Localize("maxtime.ADS", "").Trim();
    }
}
