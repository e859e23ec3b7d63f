/*
 * Shows one rival, whose values SetBossView copies onto the card. The rival's id is kept so that
 * Localize can rebuild his name and descriptions when localization data loads, while SetBossPower
 * can be called alone to redo the comparison with the player. Init wires the buttons and names the
 * two fixed stats; the third stat is chosen anew for each rival.
 */
using Engine;

namespace Game;

/// <summary>The card of the next rival: who he is, how he compares, and what a win brings.</summary>
public sealed class BossView : Component
{
    /// <summary>
    /// Null until the first SetBossView; Localize then has no key to build and leaves the texts
    /// alone.
    /// </summary>
    private string? _bossId;

    public required TweenHolderSimplePanel Panel { get; init; }

    /// <summary>On the card, and on the button that opens it.</summary>
    public required IReadOnlyList<Image> Images { get; init; }
    public required SpriteHolderbyId SpriteHolder { get; init; }
    public required Label NameText { get; init; }
    public required Label ParameterDesc1 { get; init; }
    public required Label ParameterDesc2 { get; init; }
    public required Label RatingText { get; init; }
    public required Image RateBgImg { get; init; }

    /// <summary>For a rival who is weaker than the player.</summary>
    public required Sprite ReteBgHeight { get; init; }
    /// <summary>
    /// Also used when both are equally strong, since SetBossPower asks for strictly less power.
    /// </summary>
    public required Sprite ReteBgLow { get; init; }
    public required CarStatsViewMainPanel ParameterHp { get; init; }
    public required CarStatsViewMainPanel ParameterAtk { get; init; }
    public required CarStatsViewMainPanel ParameterTop { get; init; }
    public required Button OpenBossStatsPanelBtn { get; init; }
    public required Button CloseBossPanelBtn { get; init; }

    /// <summary>The picture of a box and the sign beside it: both tell what it holds.</summary>
    public required IReadOnlyList<Button> WinSmallButtons { get; init; }
    public required IReadOnlyList<Button> WinBigButtons { get; init; }

    /// <summary>
    /// Listeners are added without clearing earlier ones, so this belongs to a single setup; a
    /// second call would add them again.
    /// </summary>
    public void Init(Action callback, Action onCloseBossPanel)
    {
        ParameterHp.InitStat("hp", "hp");
        ParameterAtk.InitStat("attack", "atk");
        OpenBossStatsPanelBtn.Clicked.Add(callback);
        CloseBossPanelBtn.Clicked.Add(Panel.Close);
        CloseBossPanelBtn.Clicked.Add(onCloseBossPanel);
        LocalizationController.LocalizeOnDataLoaded(Localize);
    }

    public void SetTooltipButtonsCallback(Action? winSmallCallback, Action? winBigCallback)
    {
        WinSmallButtons.SetOnlyListener(winSmallCallback);
        WinBigButtons.SetOnlyListener(winBigCallback);
    }

    public void SetBossView(TruckBossesData truckBossesData, float playerPowerRate)
    {
        SetBossPower(truckBossesData, playerPowerRate);
        var stats = truckBossesData.ToItemData();
        // The sort is stable and Last takes the end of it, so among equal values the later stat
        // wins. Speed is appended last: with perks at 0.2 and 0.3 and speed at 0.3, speed is
        // shown.
        var strongest = RaceStat.Perks.Append(RaceStat.Speed).OrderBy(perk => perk.GetMinValue(stats)).Last();
        // The stat can differ from rival to rival, so icon and name are set again along with the
        // value.
        ParameterTop.InitStat(strongest.Key, strongest.Id);
        ParameterTop.SetStats(strongest.GetMinValue(stats), usePercent: true);
        ParameterHp.SetStats(truckBossesData.HP, usePercent: false);
        ParameterAtk.SetStats(truckBossesData.Damage, usePercent: false);
        foreach (var image in Images)
            image.Sprite = SpriteHolder.GetSprite(truckBossesData.Sprite);
        _bossId = truckBossesData.Id;
        // Has to follow the assignment of _bossId, from which all three text keys are built.
        Localize();
    }

    public void SetBossPower(TruckBossesData truckBossesData, float playerPowerRate)
    {
        double power = CarRaceController.PowerOf(truckBossesData);
        // A rival of 90 against a player of 100 gets ReteBgHeight; one of 100 or 110 gets
        // ReteBgLow.
        RateBgImg.Sprite = power < playerPowerRate ? ReteBgHeight : ReteBgLow;
        RatingText.Text = RaceTexts.Short(power);
    }

    private void Localize()
    {
        if (_bossId is null)
            return;
        NameText.Text = LocalizationController.Localize("Boss_" + _bossId);
        ParameterDesc1.Text = LocalizationController.Localize("BossDesc1_" + _bossId);
        ParameterDesc2.Text = LocalizationController.Localize("BossDesc2_" + _bossId);
    }
}
