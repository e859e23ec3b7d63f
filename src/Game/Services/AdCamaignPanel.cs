/*
 * Shows a campaign's progress bar, press counters, reward and cooldown, using values that its user
 * pushes in through the setters. The panel keeps the last arguments of UpdateValues, so that the
 * callback registered in Initialize can write the localized texts again without asking for them.
 * Clicks go out through the two callbacks. Several setters switch the same reward nodes, so the
 * last call decides what is seen.
 */
using Engine;

namespace Game;

/// <summary>The campaign's window. Nothing opens it: the campaign is played by its button alone.</summary>
public sealed class AdCamaignPanel : AdCampaignWindowBase
{
    private long _singleClickSeconds;
    private long _maxSeconds;
    private float _incomeMod;
    private ShownSeconds _shownCooldown;

    public required RewardAdButton WatchAdButton { get; init; }
    public required Button RewardBtn { get; init; }
    public required ProgressBar TimerSlider { get; init; }
    public required SimpleTimer TimerText { get; init; }
    public required Label MaxTimeText { get; init; }
    public required Label RewardCooldownTimer { get; init; }
    public required Label DescriptionText { get; init; }
    public required Node RewardActiveBlock { get; init; }
    public required Node RewardTakenBlock { get; init; }
    public required Node RewardBlock { get; init; }
    public required IReadOnlyList<Image> PressedCounters { get; init; }
    public required IReadOnlyList<Image> CheckMarks { get; init; }
    public required Sprite PressedCounterBaseImage { get; init; }
    public required Sprite PressedCounterFilledImage { get; init; }

    /// <summary>This window's button can't be locked.</summary>
    public override bool IsWatchAdButtonLocked
    {
        // Reading throws as well as writing, so code that holds this panel as an
        // AdCampaignWindowBase must not touch the property.
        get => throw new NotImplementedException();
        set => throw new NotImplementedException();
    }

    public override void Initialize()
    {
        base.Initialize();
        // The fields are read when the callback runs, so it writes the latest values, or zeros if
        // UpdateValues has not been called yet.
        LocalizationController.LocalizeOnDataLoaded(() => UpdateValues(_singleClickSeconds, _maxSeconds, _incomeMod));
    }

    public override void SetAdButtonPressedCallBack(Action callback) =>
        OpenADCampaignButton.Bind(WatchAdButton, callback);

    /// <summary>
    /// Each call adds one more handler to the button and replaces none, so a second call would make
    /// one click run both callbacks.
    /// </summary>
    public override void SetRewardButtonPressedCallBack(Action callback) =>
        RewardBtn.Clicked.Add(() =>
        {
            // Both blocks are hidden before the callback runs. In the other order this would hide
            // again whatever the callback had just shown, for instance through
            // EnableCooldownRewardTimer.
            RewardActiveBlock.Active = false;
            RewardTakenBlock.Active = false;
            callback();
        });

    public override void SetBarValue(long current, long maxValue)
    {
        TimerSlider.SetValueImg(current, maxValue, rise: true);
        TimerText.SetText(current, null, showSeconds: true, TimeFormatter.TimeType.Hours);
    }

    public override void UpdateValues(long singleClickSeconds, long maxSeconds, float incomeMod)
    {
        _singleClickSeconds = singleClickSeconds;
        _maxSeconds = maxSeconds;
        _incomeMod = incomeMod;
        // Math.Round takes a midpoint to the even digit, so 1.25 is shown as 1.2.
        DescriptionText.Text = LocalizationController.Localize("descripton.ADS", Math.Round(incomeMod, 1));
        MaxTimeText.Text = LocalizationController.Localize(
            "maxtime.ADS",
            OpenADCampaignButton.Hours(maxSeconds, showSeconds: false)
        );
    }

    public override void SetPressedCount(int count)
    {
        // One index serves both lists, so CheckMarks needs at least as many entries as
        // PressedCounters. With three counters, a count of 2 fills the first two and keeps the
        // reward button hidden; 3 or more fills them all and shows it.
        for (int i = 0; i < PressedCounters.Count; i++)
        {
            PressedCounters[i].Sprite = i < count ? PressedCounterFilledImage : PressedCounterBaseImage;
            CheckMarks[i].Node.Active = i < count;
        }
        RewardBtn.Node.Active = count >= PressedCounters.Count;
    }

    public override void SetRewardBlockVisible(bool visible) => RewardActiveBlock.Active = visible;

    public override void SetRewardCooldownTimerText(long seconds)
    {
        RewardCooldownTimer.Node.Active = seconds > 0;
        // The text is built again only when the shown value changes, as this may be called far
        // more often than that.
        if (seconds > 0 && _shownCooldown.Changes(seconds))
            RewardCooldownTimer.Text =
                Enums.TMPSprite[Enums.TMPSpriteType.TimerAD0]
                + " "
                + OpenADCampaignButton.Hours(seconds, showSeconds: true);
    }

    public override void SetVipOffer() { }

    public override void EnableCooldownRewardTimer(bool value)
    {
        // The taken and active blocks are set as opposites here, which overrides an earlier
        // SetRewardBlockVisible.
        RewardCooldownTimer.Node.Active = value;
        RewardTakenBlock.Active = value;
        RewardActiveBlock.Active = !value;
    }

    public override void EnableRewardBlock(bool state) => RewardBlock.Active = state;

    protected override void OnDestroyed()
    {
        CloseButton?.Clicked.Clear();
        WatchAdButton.onClick.Clear();
    }
}
