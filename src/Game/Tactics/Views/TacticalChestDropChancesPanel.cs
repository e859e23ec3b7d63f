/*
 * Lets the player page through the drop chances of the chest's levels. The chest's own level and
 * the level on display are kept apart: SetCurrentLevel only remembers the first, and showing the
 * panel copies it to the second. Each change of the displayed level goes through
 * SetDisplayedLevel, which refills the strips and sets the arrows.
 */
using Engine;

namespace Game;

/// <summary>The chances of each level of the chest. It opens on the present one.</summary>
public sealed class TacticalChestDropChancesPanel : Component
{
    private StringKeyArray<TruckTacticsGenData>? _genData;
    /// <summary>
    /// Until SetCurrentLevel is called this is -1, which SetDisplayedLevel ignores.
    /// </summary>
    private int _currentLevel = -1;
    private int _displayedLevel = -1;

    public required IReadOnlyList<TacticalChestChanceStrip> ChancesStrips { get; init; }
    public required Label LevelText { get; init; }
    public required Button CloseButton { get; init; }
    public required Button PrevLvlButton { get; init; }
    public required Button NextLvlButton { get; init; }
    public required Node PrevLvlArrow { get; init; }
    public required Node NextLvlArrow { get; init; }

    /// <summary>
    /// At least 1 without data, so that the clamp in SetCurrentLevel has a valid range.
    /// </summary>
    private int LevelCount => _genData?.Length ?? 1;

    /// <summary>
    /// Call it once, as each call adds the click handlers.
    /// </summary>
    public void Init(StringKeyArray<TruckTacticsGenData> genData)
    {
        _genData = genData;
        CloseButton.Clicked.Add(Close);
        PrevLvlButton.Clicked.Add(() => SetDisplayedLevel(_displayedLevel - 1));
        NextLvlButton.Clicked.Add(() => SetDisplayedLevel(_displayedLevel + 1));
        LocalizationController.LocalizeOnDataLoaded(UpdateLevelText);
    }

    public void Open() => Node.Active = true;

    public void Close() => Node.Active = false;

    public void SetCurrentLevel(int level) => _currentLevel = Math.Clamp(level, 1, LevelCount);

    public void SetDisplayedLevel(int level)
    {
        if (level <= 0)
            return;
        // Levels run from 1 to LevelCount; with 10 levels, a request for 11 shows 10.
        _displayedLevel = Math.Min(level, LevelCount);
        UpdateData();
    }

    public TacticalChestChanceStrip? GetStrip(Enums.TruckTacticsRarity rarity, int stars) =>
        ChancesStrips.FirstOrDefault(strip => strip.Rarity == rarity && strip.StarsCount == stars);

    public void UpdateData()
    {
        if (_genData is null || _displayedLevel < 1)
            return;
        // A tier without a strip of its rarity and stars is skipped.
        foreach (var tier in _genData[_displayedLevel].ChancesData)
            GetStrip(tier.TacticsRarity, tier.Stars)?.SetChance(tier.ChanceValue);
        PrevLvlButton.Interactable = _displayedLevel > 1;
        PrevLvlArrow.Active = PrevLvlButton.Interactable;
        NextLvlButton.Interactable = _displayedLevel < LevelCount;
        NextLvlArrow.Active = NextLvlButton.Interactable;
        UpdateLevelText();
    }

    public void UpdateLevelText() =>
        LevelText.Text = LocalizationController.Localize("lvl.drop.tactics", _displayedLevel);

    /// <summary>
    /// Returns to the chest's own level, wherever the player had paged to before.
    /// </summary>
    protected override void OnShown() => SetDisplayedLevel(_currentLevel);
}
