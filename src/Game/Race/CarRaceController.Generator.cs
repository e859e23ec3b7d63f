/*
 * Raises the pit stop's level for crystals and waiting time, and selects the part chances that
 * belong to the level. TryStartUpgradeGeneratorLvl takes the payment and saves _upgradeEnd, which
 * alone marks an upgrade as running. UpdateTimerGeneration counts down to it, a watched skip pulls
 * it nearer, and TryFastSkipUpgrade pays to end the wait. The countdown and the paid skip both
 * finish in OnGenerationUpgradeTimerEnd, which raises the level and refreshes the window and the
 * chances.
 */
using Engine;

namespace Game;

/// <summary>Upgrades of the pit stop: they cost crystals and time, and make better parts likelier.</summary>
public sealed partial class CarRaceController
{
    private DbValue<int> _generatorLevel = null!;
    private DbValue<GameTimestamp?> _upgradeEnd = null!;
    private SkipPrices _skipPrices = null!;
    private ItemGeneratorCostData? _runningUpgrade; // kept, so that its timer looks nothing up in every frame
    /// <summary>
    /// Both what the window was last given and what TryFastSkipUpgrade charges, so the two agree.
    /// </summary>
    private int _fastSkipCost;
    private TruckItemGenData[] _itemsGenDataCurrent = [];

    public event Action<int>? OnPitstopUpgradedEvent;

    public int GetPitStopLvl => _generatorLevel.Value;

    private int MaxGeneratorLevel => _data.ItemGeneratorCostData.Last().Level;
    /// <summary>
    /// A saved level above the table would find no row, so lookups use this capped one. The cap is
    /// the last row's level, which requires the table to be in rising order.
    /// </summary>
    private int GeneratorLevel => Math.Min(GetPitStopLvl, MaxGeneratorLevel);
    private bool IsGeneratorAtMax => GetPitStopLvl >= MaxGeneratorLevel;
    private bool IsUpgrading => _upgradeEnd.Value is not null;
    /// <summary>
    /// The cost row is that of the present level, so its PlayerLevel is what the player needs to
    /// leave this level.
    /// </summary>
    private bool IsUpgradeAllowed => !IsGeneratorAtMax && PlayerLevel >= GeneratorCost.PlayerLevel;
    private ItemGeneratorCostData GeneratorCost => _data.ItemGeneratorCostData[Id(GeneratorLevel)];

    /// <summary>
    /// The cap lets callers ask for the level after the last; at the maximum the preview repeats
    /// the top row.
    /// </summary>
    private TruckItemsGenData GeneratorRows(int level) =>
        _data.TruckItemGenData[Id(Math.Min(level, MaxGeneratorLevel))];

    private void SetItemGeneratoLvlTxt()
    {
        SetItemGenDataList();
        if (_window is null)
            return;
        var cost = GeneratorCost;
        _window.UpdateGenLvlData(GeneratorRows(GeneratorLevel), GeneratorRows(GeneratorLevel + 1));
        _window.SetupUgradeGenPriceTime(cost.CrystalCost, cost.Time);
        _window.SetupUgradeGenSetSkipTime(cost.TimeSkip);
        TryEnableUpgradeGenerationBtn();
        CheckCanUpgradeGeheration();
    }

    /// <summary>The chances of the parts that are made now.</summary>
    private void SetItemGenDataList() => _itemsGenDataCurrent = GeneratorRows(GeneratorLevel).ItemsGenDatas;

    private void TryEnableUpgradeGenerationBtn() => _window?.EnableUpgradeGenBtn(!IsUpgrading);

    private void SetGenerationMaxLvl()
    {
        _window?.EnableUpgradeGenBtn(true);
        _window?.SetMaxLvl();
    }

    private void CheckCanUpgradeGeheration()
    {
        _window?.SetIneractableUpgradeGenBtn(IsUpgradeAllowed, Id(GeneratorCost.PlayerLevel));
        if (IsGeneratorAtMax)
            SetGenerationMaxLvl();
    }

    private void TryStartUpgradeGeneratorLvl()
    {
        var cost = GeneratorCost;
        if (IsUpgrading || !IsUpgradeAllowed)
            return;
        // Tried last, because success has already taken the crystals.
        if (!_hard.TrySpendHard(ActionGroup, "pitstop levelup", Id(GetPitStopLvl + 1), cost.CrystalCost))
            return;
        _upgradeEnd.Save(GameTime.Now.AddMinutes(cost.Time));
        TryEnableUpgradeGenerationBtn();
        SetFastSkipCost(cost.CrystalCost);
    }

    private void UpdateTimerGeneration()
    {
        if (_upgradeEnd.Value is not { } end)
            return;
        long seconds = GameTime.SecondsUntil(end);
        // An end that passed between two updates gives a negative number, so the test can't ask
        // for exactly zero.
        if (seconds <= 0)
        {
            OnGenerationUpgradeTimerEnd();
            return;
        }
        // The level changes only when the upgrade ends, where this row is dropped, so the kept one
        // stays right.
        _runningUpgrade ??= GeneratorCost;
        _window?.UpdateUpgradeGenTimer(seconds, _runningUpgrade.Time);
        UpdateFastSkipCost(_runningUpgrade, seconds);
    }

    private void UpdateFastSkipCost(ItemGeneratorCostData upgrade, long secondsLeft)
    {
        // No price found leaves the last one standing, and an unchanged price isn't sent to the
        // window again.
        if (_skipPrices.FindFastSkipCost(upgrade, secondsLeft) is { } price && price != _fastSkipCost)
            SetFastSkipCost(price);
    }

    private void SetFastSkipCost(int price)
    {
        _fastSkipCost = price;
        _window?.UpdateGenHardCost(price);
    }

    private void TrySkipUpdateGenerationTimer(bool isWatched)
    {
        // With 30 minutes left and a TimeSkip of 10, 20 remain. An end moved into the past is
        // picked up by the next UpdateTimerGeneration.
        if (isWatched && _upgradeEnd.Value is { } end)
            _upgradeEnd.Save(end.SubtractMinutes(GeneratorCost.TimeSkip));
    }

    private void TryFastSkipUpgrade()
    {
        // IsUpgrading is checked first, so no crystals are spent once the timer has run out by
        // itself.
        if (IsUpgrading && _hard.TrySpendHard(ActionGroup, "cooldown skip", "cooldown skip", _fastSkipCost))
            OnGenerationUpgradeTimerEnd();
    }

    private void OnGenerationUpgradeTimerEnd()
    {
        _runningUpgrade = null;
        // The end is cleared and the new level saved before the refresh below, which enables the
        // button by IsUpgrading and reads the new level's costs. The report and the event also
        // carry the new level.
        _upgradeEnd.Reset();
        _generatorLevel.Save(GetPitStopLvl + 1);
        _analytics.OnRacePitStopLvlChange(Id(GetPitStopLvl));
        OnPitstopUpgradedEvent.Tell(GetPitStopLvl);
        SetItemGeneratoLvlTxt();
    }
}
