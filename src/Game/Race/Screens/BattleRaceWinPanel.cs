/*
 * Fills the labels that say what each of the two boxes holds. SetRewardData stores both boxes,
 * then UpdateTexts reads each rarity's count from them and words it as a guaranteed amount or as a
 * chance. Init hands the same UpdateTexts to LocalizationController, so the wording can be rebuilt
 * from the stored boxes without the caller passing them again.
 */
using Engine;
using static Game.Enums;

namespace Game;

/// <summary>The prize of a won race: the two boxes of which the player may take one, and what each holds.</summary>
public sealed class BattleRaceWinPanel : Component
{
    private const string Unknown = "???";
    /// <summary>
    /// Both fields start as fresh objects, not null, because UpdateTexts may run through the
    /// localization callback before SetRewardData has been called.
    /// </summary>
    private GarageLootboxData _small = new();
    private GarageLootboxData _big = new();

    public required TweenHolderSimplePanel Panel { get; init; }
    public required Label CommonSmallCountLabel { get; init; }
    public required Label CommonBigCountLabel { get; init; }
    public required Label RareChanceSmallLabel { get; init; }
    public required Label RareChanceBigLabel { get; init; }
    public required Label EpicChanceBigLabel { get; init; }
    public required Label SoftRewardLabel { get; init; }
    public required Label TokenRewardLabel { get; init; }
    public required Label TruckPartsRewardLabel { get; init; }
    public required IReadOnlyList<Button> ToCommonItemsInfoButtons { get; init; }
    public required IReadOnlyList<Button> ToRareItemsInfoButtons { get; init; }
    public required IReadOnlyList<Button> ToEpicItemsInfoButtons { get; init; }

    public void Init()
    {
        UpdateSoftText();
        LocalizationController.LocalizeOnDataLoaded(UpdateTexts);
    }

    public void SetRewardData(
        GarageLootboxData winSmallLootboxData,
        GarageLootboxData winBigLootboxData,
        BasicGameData.GarageLootboxAdditionalRewardData additionalRewardData
    )
    {
        // The boxes must be stored before UpdateTexts, which takes no arguments and reads only
        // these fields.
        _small = winSmallLootboxData;
        _big = winBigLootboxData;
        UpdateTexts();
        TokenRewardLabel.Text = "x" + RaceTexts.Short(additionalRewardData.TokenCount);
        TruckPartsRewardLabel.Text = "x" + RaceTexts.Short(additionalRewardData.TruckPartsCount);
    }

    public void SetToInfoPanelCallbacks(Action? common, Action? rare, Action? epic)
    {
        ToCommonItemsInfoButtons.SetOnlyListener(common);
        ToRareItemsInfoButtons.SetOnlyListener(rare);
        ToEpicItemsInfoButtons.SetOnlyListener(epic);
    }

    public void UpdateTexts()
    {
        // Common parts are worded as guaranteed whatever their count, so it is rounded to a whole
        // number first. MathF.Round sends halves to the even neighbour: 2.5 becomes 2 and 3.5
        // becomes 4.
        CommonSmallCountLabel.Text = Sure(MathF.Round(Count(_small, GarageItemRarityType.common)));
        CommonBigCountLabel.Text = Sure(MathF.Round(Count(_big, GarageItemRarityType.common)));
        RareChanceSmallLabel.Text = SureOrChance(Count(_small, GarageItemRarityType.rare));
        RareChanceBigLabel.Text = SureOrChance(Count(_big, GarageItemRarityType.rare));
        EpicChanceBigLabel.Text = SureOrChance(Count(_big, GarageItemRarityType.epic));
    }

    /// <summary>A box's coins are only drawn when it is opened.</summary>
    public void UpdateSoftText() => SoftRewardLabel.Text = Unknown;

    /// <summary>
    /// Takes the first row of the rarity and ignores later ones; a box without such a row counts as
    /// 0, which SureOrChance then words as a chance.
    /// </summary>
    private static float Count(GarageLootboxData box, GarageItemRarityType rarity) =>
        box.Items.FirstOrDefault(row => row.RarityType == rarity)?.Count ?? 0;

    private static string Sure(float count) => LocalizationController.Localize("garage.garant", RaceTexts.Short(count));

    /// <summary>
    /// A count of 1 or more is an amount, below that a probability: 2 goes through Sure, while 0.25
    /// is passed unrounded to the chance text.
    /// </summary>
    private static string SureOrChance(float count) =>
        count >= 1 ? Sure(count) : LocalizationController.Localize("garage.chance", count);
}
