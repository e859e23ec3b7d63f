/*
 * Shows the pit stop's level, its chances, and either the offer to upgrade or the progress of a
 * running upgrade. The owner pushes state in through the setters, which keep it in fields and
 * redraw what depends on it. ShowIndication combines permission, hard currency and the visible
 * holder into the dots, while Localize rebuilds the texts from the same fields. UpdateTimer feeds
 * the progress bar and the text of the ad button.
 */
using Engine;

namespace Game;

/// <summary>The pit stop's chances now and at its next level, and that level's price or the time it still takes.</summary>
public sealed class UpdateLvlItemGenerationView : Component
{
    private const string GenRunningLocId = "pitstop.timer.running ";
    private const string Clock = "<sprite=\"timerWhiteGen\" index=0> ";

    private TruckBasicData.RarityUnlock _rarityUnlock = new();
    private ShownSeconds _shown;
    private string _needLvl = "";
    private int _price;
    private int _hardAmount;
    private int _currentLvl;
    private int _nextLvl;
    private float _time;
    private float _skipTimeMinutes;
    /// <summary>
    /// Set by UpdateTimer and read by SkipText, which compares it with the minutes that an ad takes
    /// off.
    /// </summary>
    private float _minutesLeft;
    private bool _isAllowed;
    private bool _isMaxLvl;

    public required Label Lvl { get; init; }
    public required Label LvlNextTxt { get; init; }
    public required Label UpgradeDurationTxt { get; init; }
    public required Label RequireTxt { get; init; }
    public required Node UpgradeTxt { get; init; }
    public required Node PriceTxt { get; init; }
    public required IReadOnlyList<GenerationValueItem> GenerationValueItems { get; init; }
    public required HardMoneyButton UpgradeLvlButton { get; init; }
    public required HardMoneyButton FastUpgradeBtn { get; init; }
    public required RewardAdButton RewardAdButton { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    public required Node PurchaseHolder { get; init; }
    public required Node WaitingHolder { get; init; }

    /// <summary>The dots that say that the upgrade can be bought now: here, and on the button that leads here.</summary>
    public required Node Indication { get; init; }
    public required Node IndicationBtn { get; init; }

    public void Init()
    {
        // The button gets the method, not a text, so each UpdateText can ask for the wording that
        // fits the time left.
        RewardAdButton.SetGetLocationTxt(SkipText);
        ShowIndication();
        LocalizationController.LocalizeOnDataLoaded(Localize);
    }

    /// <summary>
    /// Adds listeners to the buttons, so a second call would add them again. The price is stored
    /// along with the duration already known, which SetPriceTime may replace later.
    /// </summary>
    public void SetCallbacksPrice(Action tryPurchase, int price, Action<bool> rewardCallBack, Action tryFastSkipUpgrade)
    {
        SetPriceTime(price, _time);
        UpgradeLvlButton.onClick.Add(tryPurchase);
        FastUpgradeBtn.onClick.Add(tryFastSkipUpgrade);
        // Any result but NotWatched is passed on as true.
        RewardAdButton.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "race", "pitstop", "speedup"),
            result => rewardCallBack(result != AdWatchResult.NotWatched)
        );
    }

    public void SetRarityUnlock(TruckBasicData.RarityUnlock rarityUnlock) => _rarityUnlock = rarityUnlock;

    /// <summary>The time is in minutes.</summary>
    public void SetPriceTime(int price, float time)
    {
        _price = price;
        _time = time;
        UpgradeLvlButton.SetPrice(price);
        Localize();
    }

    /// <summary>
    /// The time is in minutes. The button's text is refreshed at once, because a longer skip may
    /// now cover all that is left.
    /// </summary>
    public void SetSkipTime(float time)
    {
        _skipTimeMinutes = time;
        RewardAdButton.UpdateText();
    }

    public void SetIneractableUpgradeGenBtn(bool interactable, string needLvl)
    {
        _isAllowed = interactable;
        _needLvl = needLvl;
        // Clears what SetMaxLvl may have set, so that the duration shows again and the requirement
        // names the player's level.
        _isMaxLvl = false;
        ShowOffer();
    }

    /// <summary>
    /// Shares the path of a forbidden upgrade, but the flag hides the duration and swaps the
    /// requirement for the notice of the highest level.
    /// </summary>
    public void SetMaxLvl()
    {
        _isAllowed = false;
        _isMaxLvl = true;
        ShowOffer();
    }

    /// <summary>
    /// Only the dots depend on the amount: the purchase button stays usable even when the player
    /// can't pay.
    /// </summary>
    public void OnHardChanged(int hard)
    {
        _hardAmount = hard;
        ShowIndication();
    }

    /// <summary>False while an upgrade runs.</summary>
    public void EnableUpgradeGen(bool isEnable)
    {
        PurchaseHolder.Active = isEnable;
        WaitingHolder.Active = !isEnable;
        // Must follow the switch of PurchaseHolder, whose state decides whether the dots may show.
        ShowIndication();
    }

    /// <summary>May be called in every frame.</summary>
    public void UpdateTimer(long seconds, float time)
    {
        // Stored before the early return, so the time left is current even while the view is
        // hidden.
        _minutesLeft = seconds / (float)TimeFormatter.MINUTE;
        // Visibility is asked first, so a hidden view doesn't ask whether the second has changed.
        if (!Node.ActiveInTree || !_shown.Changes(seconds))
            return;
        // Both are in minutes: 90 seconds left of a 6-minute upgrade are 1.5 / 6, which fills a
        // quarter of the bar.
        ProgressBar.SetProgressFillAmount(_minutesLeft / time);
        ProgressBar.SetValueText(
            Clock + TimeFormatter.CreateTimeText(seconds, TimeFormatter.TimeType.Hours, true, -1, true)
        );
        RewardAdButton.UpdateText();
    }

    public void UpdateGenHardCost(int cost) => FastUpgradeBtn.SetPrice(cost);

    /// <summary>At the highest level both are the same.</summary>
    public void UpdateGenLvlData(TruckItemsGenData curr, TruckItemsGenData next)
    {
        _currentLvl = curr.Level;
        _nextLvl = next.Level;
        // The two lists are paired by position, and the row is found by the rarity and stars of
        // the current level. Both levels must therefore list the same parts in the same order, and
        // a part without a row makes First throw.
        foreach (var (now, then) in curr.ItemsGenDatas.Zip(next.ItemsGenDatas))
        {
            GenerationValueItems
                .First(row => row.ItemKey == GenerationValueItem.KeyOf(now.Rarity, now.Stars))
                .SetValue(now.Chance, then.Chance, _rarityUnlock.LevelOf(now.Rarity, now.Stars));
        }
        Localize();
    }

    private void ShowOffer()
    {
        // The button's text and price give way to the requirement when buying isn't allowed;
        // exactly one of the two sides is visible.
        UpgradeLvlButton.Interactable = _isAllowed;
        UpgradeTxt.Active = _isAllowed;
        PriceTxt.Active = _isAllowed;
        RequireTxt.Node.Active = !_isAllowed;
        UpgradeDurationTxt.Node.Active = !_isMaxLvl;
        ShowIndication();
        Localize();
    }

    private void ShowIndication()
    {
        bool canBuy = _isAllowed && PurchaseHolder.Active && _hardAmount >= _price;
        Indication.Active = canBuy;
        IndicationBtn.Active = canBuy;
    }

    /// <summary>
    /// With 12.5 minutes left, a skip of 30 offers to finish now; a skip of 10 names its 10
    /// minutes.
    /// </summary>
    private string SkipText() =>
        _skipTimeMinutes >= _minutesLeft
            ? LocalizationController.Localize("pitstop.finish.now")
            : LocalizationController.Localize("pitstop.skip", (int)_skipTimeMinutes);

    private void Localize()
    {
        // The cast applies to the minutes before they are multiplied, so only whole minutes reach
        // the text.
        long seconds = (long)_time * TimeFormatter.MINUTE;
        string duration = TimeFormatter.CreateTimeText(seconds, TimeFormatter.TimeType.Hours, false, -1, true);
        Lvl.Text = RaceTexts.Whole(_currentLvl);
        UpgradeDurationTxt.Text = LocalizationController.Localize("pitstop.timer.disclaimer", duration);
        LvlNextTxt.Text = LocalizationController.Localize(GenRunningLocId, _nextLvl);
        RequireTxt.Text = _isMaxLvl
            ? LocalizationController.Localize("hud.maxlevel", _currentLvl)
            : LocalizationController.Localize("demand.playerlevel", _needLvl);
        RewardAdButton.UpdateText();
    }
}
