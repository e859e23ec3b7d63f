/*
 * Runs the window where packs are got by coupons or video, with the chest's level, the legendary
 * period and the panels that open on top. It decides nothing about the game: the controller pushes
 * values in through the Set methods, and clicks go out through callbacks given at Init and
 * InitTacticalCouponsButtons. Chest, legendary and timer values are kept in fields, so their texts
 * can be written again when the language data loads or the window is shown. The two timers pass
 * through IsDue, which skips writing while hidden or unchanged.
 */
using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>Where more tactics cards come from: the packs, the chest's level and the legendary period.</summary>
public sealed class TruckTacticsGetMorePanel : Component
{
    private const long Minute = 60;
    /// <summary>
    /// From an hour up, IsDue rounds down to the minute: 7325 seconds count as 7320, so the text is
    /// written once a minute. Below an hour each second counts, so 3599 and 3598 are written
    /// separately.
    /// </summary>
    private const long Hour = 60 * Minute;

    private Action? _closeCallback;
    private bool _isLegendaryCollected;
    private int _itemsToUnpackCount;
    private int _currentChestLevel;
    private int _chestMaxLevel;
    private int _currentOpenedStickersCount;
    private int _targetOpenedStickersCount;
    private long _secondsUntilLegendaryEnd;
    private long _secondsUntilRewardCdEnd;
    /// <summary>
    /// Remembers which time was written, separately for each timer. Both are passed by ref, so they
    /// cannot be readonly.
    /// </summary>
    private ShownSeconds _shownLegendaryEnd;
    private ShownSeconds _shownRewardCdEnd;

    public required Button CloseButton { get; init; }
    public required CurrencyView TacticalCouponsCurrencyView { get; init; }
    public required Label ChestLevelText { get; init; }
    public required Label ChestProgressText { get; init; }
    public required ProgressBarRound ChestLevelProgressBar { get; init; }
    public required Label LegendaryDescText { get; init; }
    public required Label LegendaryTimerText { get; init; }
    public required TacticalCouponsButton GetSmallPackButton { get; init; }
    public required TacticalCouponsButton GetLargePackButton { get; init; }
    public required TacticalChestRewardButton GetRewardPackButton { get; init; }
    public required Label RewardChestUseCountText { get; init; }
    public required ProgressBarRound RewardChestLevelProgressBar { get; init; }

    /// <summary>Stands in for the video's button until midnight.</summary>
    public required Node RewardCooldownButton { get; init; }
    public required Label RewardCooldownTimerText { get; init; }
    public required Label OfferDesc { get; init; }
    public required RealMoneyButton OfferRealMoneyButton { get; init; }
    public required TruckTacticsRewardPanel RewardPanel { get; init; }
    public required Button OpenChestInfoButton { get; init; }
    public required Button OpenRewardInfoPanelButton { get; init; }
    public required TruckTacticsRewardInfoPanel RewardInfoPanel { get; init; }
    public required TacticalChestDropChancesPanel ChestInfoPanel { get; init; }

    public Rect GetSmallPackButtonRect => (Rect)GetSmallPackButton.Node;

    /// <summary>
    /// Call it once, before the controller looks up its views: AddView at the end makes this window
    /// known to ViewHolder, and the click handlers are added on each call.
    /// </summary>
    public void Init(Action? closeCallback, Func<TruckTactics, Sprite?> getSprite)
    {
        _closeCallback = closeCallback;
        CloseButton.Clicked.Add(Close);
        LocalizeOnDataLoaded(LocalizeTexts);
        RewardInfoPanel.Init(null);
        OpenRewardInfoPanelButton.Clicked.Add(RewardInfoPanel.Open);
        RewardPanel.Init(getSprite);
        ViewHolder.AddView(this);
    }

    /// <summary>
    /// Until this is called, the info button has no handler and the chances panel has no data.
    /// </summary>
    public void InitChestChancesPanel(StringKeyArray<TruckTacticsGenData> genData)
    {
        ChestInfoPanel.Init(genData);
        OpenChestInfoButton.Clicked.Add(ChestInfoPanel.Open);
    }

    /// <summary>
    /// The two coupon buttons share one callback and differ by the pack id they pass. The video
    /// button takes its own callback, which gets the result of the ad instead of an id.
    /// </summary>
    public void InitTacticalCouponsButtons(
        int smallPrice,
        int smallPackCount,
        int largePrice,
        int largePackCount,
        Action<string> callback,
        AdInfo adInfo,
        Action<AdWatchResult> adCallback
    )
    {
        GetSmallPackButton.SetPrice(smallPrice);
        GetSmallPackButton.SetReward(smallPackCount);
        GetSmallPackButton.onClick.Add(() => callback(TruckTacticsController.SMALL_TACTICS_PACK_ID));
        GetLargePackButton.SetPrice(largePrice);
        GetLargePackButton.SetReward(largePackCount);
        GetLargePackButton.onClick.Add(() => callback(TruckTacticsController.LARGE_TACTICS_PACK_ID));
        GetRewardPackButton.SetWatchAdListener(adInfo, adCallback);
    }

    public void InitCouponsOffer(int couponsCount, string offerId)
    {
        OfferDesc.Text = $"{couponsCount}";
        OfferRealMoneyButton.SetOfferId(offerId);
    }

    public void SetToShopCallback(Action callback) => TacticalCouponsCurrencyView.SetButtonCallback(callback);

    public void UpdateCurrentCouponsCount(int count) => TacticalCouponsCurrencyView.SetText(Utils.ShortString(count));

    public void DisplayTacticsPackRewards(
        IReadOnlyList<TruckTactics?> cards,
        TruckTactics? legendary,
        double previousPower,
        double powerGain
    )
    {
        // Filled before it opens, so the panel never opens on the cards of an earlier pack.
        RewardPanel.SetRewards(cards, legendary, previousPower, powerGain);
        RewardPanel.Open();
    }

    public void Open()
    {
        // Panels left open from an earlier visit must not cover the window.
        ClosePanels();
        Node.Active = true;
    }

    public void Close()
    {
        ClosePanels();
        // Runs while the window is still active, and is skipped if Init was given none.
        _closeCallback?.Invoke();
        Node.Active = false;
    }

    /// <summary>Closes what lies on it, or else itself.</summary>
    public void GoBack()
    {
        if (RewardPanel.Node.Active || RewardInfoPanel.Node.Active || ChestInfoPanel.Node.Active)
            ClosePanels();
        else
            Close();
    }

    public void SetRewardWatchCount(int count) => GetRewardPackButton.SetWatchedCount(count);

    public void EnableRewardButton(bool enabled)
    {
        // Button and countdown share one state, so exactly one of them is active.
        GetRewardPackButton.Node.Active = enabled;
        RewardCooldownButton.Active = !enabled;
    }

    public void SetRewardCooldownTimer(long seconds)
    {
        // Kept even when the window is hidden and no text is written, so that OnShown has the
        // latest time.
        _secondsUntilRewardCdEnd = seconds;
        LocalizeRewardTimer();
    }

    public void SetRewardChestProgress(int used, int target)
    {
        // 3 uses of 5 fill the bar to 0.6; a target of 0 counts as full.
        RewardChestLevelProgressBar.SetProgress(TacticsProgress.Share(used, target));
        RewardChestUseCountText.Text = $"{used}/{target}";
        RewardInfoPanel.SetProgress(used, target);
    }

    public void SetRewardAmount(int amount, int nextAmount)
    {
        // The info panel shows this level's amount beside the next one's; on the top level the
        // controller passes the same number twice.
        RewardInfoPanel.SetAmount(amount, nextAmount);
        GetRewardPackButton.SetChestAmount(amount);
    }

    public void SetRewardCanGetTactics(bool canGet) => GetRewardPackButton.SetCanGetTactics(canGet);

    public void SetChestValues(int level, int maxLevel, int opened, int target)
    {
        _currentChestLevel = level;
        _chestMaxLevel = maxLevel;
        _currentOpenedStickersCount = opened;
        _targetOpenedStickersCount = target;
        // Only sets the level the chances panel opens on; a panel already open keeps its page.
        ChestInfoPanel.SetCurrentLevel(level);
        // 30 of 120 fills a quarter. At the maximum level there is no next target, so the bar is
        // full whatever the count.
        ChestLevelProgressBar.SetProgress(level < maxLevel ? TacticsProgress.Share(opened, target) : 1);
        LocalizeChest();
    }

    public void SetLegendaryCollected(bool isCollected)
    {
        _isLegendaryCollected = isCollected;
        // The sentence around the time changes though the time does not. Without this, IsDue would
        // hold the new sentence back until the time itself changed.
        _shownLegendaryEnd.Forget();
        LocalizeLegendaryCount();
        LocalizeLegendaryEndTime();
    }

    public void SetLegendaryCount(int remaining)
    {
        _itemsToUnpackCount = remaining;
        LocalizeLegendaryCount();
    }

    public void SetLegendaryTimer(long seconds)
    {
        _secondsUntilLegendaryEnd = seconds;
        LocalizeLegendaryEndTime();
    }

    /// <summary>
    /// Called when language data loads and each time the window is shown, so it must work from the
    /// kept fields alone.
    /// </summary>
    public void LocalizeTexts()
    {
        LocalizeLegendaryCount();
        LocalizeLegendaryEndTime();
        LocalizeChest();
        LocalizeRewardTimer();
    }

    /// <summary>The timers run in every town, and are only written while they can be seen.</summary>
    protected override void OnShown() => LocalizeTexts();

    private static string TimeText(long seconds) =>
        TimeFormatter.CreateTimeText(seconds, TimeFormatter.TimeType.Hours, false, -1, true);

    /// <summary>Whether the text changes; beside hours it has no seconds.</summary>
    private bool IsDue(ref ShownSeconds shown, long seconds) =>
        seconds >= 0 && Node.ActiveInTree && shown.Changes(seconds < Hour ? seconds : seconds - seconds % Minute);

    /// <summary>
    /// Closes all three whether or not they are open, so callers need not know which one is on top.
    /// </summary>
    private void ClosePanels()
    {
        RewardPanel.Close();
        RewardInfoPanel.Close();
        ChestInfoPanel.Close();
    }

    private void LocalizeChest()
    {
        ChestLevelText.Text = Localize("chest.lvl.tactics", _currentChestLevel);
        // The same test as for the bar in SetChestValues, so a full bar at the maximum goes with
        // the maximum text and not with a count.
        ChestProgressText.Text =
            _currentChestLevel < _chestMaxLevel
                ? $"{_currentOpenedStickersCount}/{_targetOpenedStickersCount}"
                : Localize("max.lvl");
    }

    private void LocalizeLegendaryCount() =>
        LegendaryDescText.Text = _isLegendaryCollected
            ? Localize("desc.done.tactics")
            : Localize("desc.tactics", _itemsToUnpackCount);

    private void LocalizeLegendaryEndTime()
    {
        // IsDue looks at visibility before it records a time, so a tick on a hidden window does
        // not mark its text as written, and OnShown can still write it. Negative seconds leave the
        // old text.
        if (!IsDue(ref _shownLegendaryEnd, _secondsUntilLegendaryEnd))
            return;
        string time = TimeText(_secondsUntilLegendaryEnd);
        LegendaryTimerText.Text = _isLegendaryCollected
            ? Localize("end.done.tactics", time)
            : Localize("end.tactics", time);
    }

    private void LocalizeRewardTimer()
    {
        // Runs with each reward tick, twice a second during a lock, but the text is built only
        // when the shown time changes.
        if (IsDue(ref _shownRewardCdEnd, _secondsUntilRewardCdEnd))
            RewardCooldownTimerText.Text = "<sprite=0> " + TimeText(_secondsUntilRewardCdEnd);
    }
}
