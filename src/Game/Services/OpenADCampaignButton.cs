/*
 * Shows the state of an advertising campaign on a rewarded-video button and decides what a press
 * does. The owner hands in its callbacks through SetButtonCallbacks, then feeds times, counts and
 * states through the setters. A press arrives in OnClickSuccess, which claims a ready reward,
 * explains a full campaign, or passes on to the base class for the video. The setters keep two
 * flags, for the inactive campaign and the ready box, from which UpdateAnimation picks the one
 * animation to play.
 */
using Engine;

namespace Game;

/// <summary>The whole campaign on one button: a press extends it, or claims the day's reward when that is ready.</summary>
/// <remarks>Its times may be set in every frame.</remarks>
public sealed class OpenADCampaignButton : RewardAdButton
{
    public const string BoxReadyAnim = "BoxReady";
    public const string IdleAnim = "Idle";
    public const string InactiveAdAnim = "InactiveAd";
    private const float RegTextSize = 28.98f;
    private const float MaxTextSize = 21.5f;
    /// <summary>
    /// Handed to _shownTime in place of the seconds while the campaign is full, so the label isn't
    /// rewritten as the time below it moves.
    /// </summary>
    private const long AtMaximum = -1;

    private Func<bool>? _getRewardReadyValue;
    private Action? _claimRewardCallback;
    private bool _isAdCampaignInactive;
    private bool _isLootboxReady;
    private ShownSeconds _shownTime;
    private ShownSeconds _shownCooldown;

    public Node? Indication { get; init; }
    public ProgressBarRound? ProgressBar { get; init; }
    public Label? RewardWatchCounterText { get; init; }
    public Label? RewardCDTimerText { get; init; }
    public Label? AdCampaignRemainigTimeText { get; init; }
    public Label? AdditionText { get; init; }
    public Node? RewardActive { get; init; }
    public Node? RewardInactive { get; init; }
    public Node? RewardReadyBG { get; init; }
    public Node? RewardWatchBlock { get; init; }
    public Node? RewardCDTimerBlock { get; init; }
    public Node? InactiveAdCampaignText { get; init; }
    public Node? AdCampaignTimerBlock { get; init; }
    public Node? HideWhenAdsLoadingBlock { get; init; }
    public Node? AdsIcon { get; init; }
    public Node? TicketsIcon { get; init; }
    public Node? LootboxBlock { get; init; }

    /// <summary>The box of the day. A click takes what is ready, or tells what fills it; it never spends anything.</summary>
    public Button? LootboxButton { get; init; }
    public StatePlayer? Animator { get; init; }

    /// <summary>A video would bring nothing now, so a press only says why.</summary>
    public Func<bool>? IsFull { private get; set; }

    /// <summary>A press now would claim the reward.</summary>
    public bool ClaimsReward => _getRewardReadyValue?.Invoke() ?? false;

    /// <summary>
    /// One request serves this button and the others that go through Bind, so all of them report
    /// under the same name.
    /// </summary>
    internal static AdInfo Request { get; } =
        new(
            AdInfo.AdType.Rewarded,
            ADCampaignController.ReportName,
            ADCampaignController.ReportName,
            ADCampaignController.ReportName
        );

    /// <summary>
    /// Until this has run, a press does nothing, because OnClickSuccess returns when the ready
    /// callback is null.
    /// </summary>
    public void SetButtonCallbacks(
        Action claimRewardCallback,
        Action onAdWatchedCallback,
        Func<bool> getrewardReadyValueCallback
    )
    {
        _claimRewardCallback = claimRewardCallback;
        _getRewardReadyValue = getrewardReadyValueCallback;
        SetAdButtonPressedCallBack(onAdWatchedCallback);
    }

    public void SetAdButtonPressedCallBack(Action callback) => Bind(this, callback);

    /// <summary>Sets by how much a campaign multiplies the income: its hint tells before anything is spent.</summary>
    public void SetIncomeMod(Func<float> incomeMod) => Node.Get<ButtonHint>()?.Value = () => Math.Round(incomeMod(), 1);

    public void SetTimer(long current, long maxValue)
    {
        // The cast makes this a float division: 1800 of 3600 gives 0.5, where two longs would give
        // 0.
        ProgressBar?.SetProgress((float)current / maxValue);
        // Less than a minute short of the maximum still counts as full. With MINUTE at 60 and a
        // maximum of 3600, 3541 shows the full text and 3540 shows the time.
        bool isFull = maxValue - current < TimeFormatter.MINUTE;
        if (AdCampaignRemainigTimeText is not { } label || !_shownTime.Changes(isFull ? AtMaximum : current))
            return;
        label.Size = isFull ? MaxTextSize : RegTextSize;
        // The full text is looked up with an empty argument, and TrimEnd removes any space left at
        // its end.
        label.Text =
            "<sprite=0> "
            + (
                isFull
                    ? LocalizationController.Localize("maxtime.ADS", "").TrimEnd()
                    : Hours(current, showSeconds: true)
            );
    }

    public void SetRewardCdTimer(long seconds)
    {
        // The converted value is both compared and written, so the label changes only when what it
        // shows changes.
        long shown = Countdown.AsShown(seconds);
        if (RewardCDTimerText is not null && _shownCooldown.Changes(shown))
            RewardCDTimerText.Text = Hours(shown, showSeconds: false);
    }

    /// <summary>
    /// RewardWatchBlock is also set by SetRewardCount and SetRewardReady, so the last of the three
    /// calls decides whether it shows.
    /// </summary>
    public void SetRewardCdTimerActive(bool isCdActive)
    {
        RewardActive.SetActiveOptimize(!isCdActive);
        RewardWatchBlock.SetActiveOptimize(!isCdActive);
        RewardInactive.SetActiveOptimize(isCdActive);
        RewardCDTimerBlock.SetActiveOptimize(isCdActive);
    }

    public void SetAdCampaignActive(bool isAdCampaignActive)
    {
        InactiveAdCampaignText.SetActiveOptimize(!isAdCampaignActive);
        AdCampaignTimerBlock.SetActiveOptimize(isAdCampaignActive);
        if (!isAdCampaignActive)
            ProgressBar?.SetProgress(-1);
        // Stored the other way round, so that before the first call the default of false leads to
        // the idle animation.
        _isAdCampaignInactive = !isAdCampaignActive;
        UpdateAnimation();
    }

    /// <summary>
    /// Without the counter label nothing happens, and the block is left as it is. Otherwise 2 of 3
    /// shows the block and 3 of 3 hides it.
    /// </summary>
    public void SetRewardCount(int count, int maxCount)
    {
        if (RewardWatchCounterText is null)
            return;
        RewardWatchCounterText.Text = $"{count}/{maxCount}";
        RewardWatchBlock.SetActiveOptimize(count < maxCount);
    }

    public void SetRewardReady(bool isLootboxReady)
    {
        RewardReadyBG.SetActiveOptimize(isLootboxReady);
        // A ready box only hides the block. Turning ready off doesn't bring it back; that is left
        // to SetRewardCount or SetRewardCdTimerActive.
        if (isLootboxReady)
            RewardWatchBlock.SetActiveOptimize(false);
        _isLootboxReady = isLootboxReady;
        UpdateAnimation();
    }

    public void EnableIndication(bool enabled) => Indication.SetActiveOptimize(enabled);

    public void EnableLootboxBlock(bool enableLootboxBlock) => LootboxBlock.SetActiveOptimize(enableLootboxBlock);

    public void UpdateAnimation()
    {
        // While the button is hidden only the flags change; OnShown calls this again and plays
        // what fits them by then.
        if (!Node.ActiveInTree)
            return;
        // The ready box comes first, so a reward that can be claimed is shown even if the campaign
        // is inactive.
        Animator?.Play(
            _isLootboxReady ? BoxReadyAnim
            : _isAdCampaignInactive ? InactiveAdAnim
            : IdleAnim
        );
    }

    /// <summary>
    /// Doesn't call the base method, so neither the action text nor the early end of a rest is
    /// handled here. With advertisements off, both icons are hidden.
    /// </summary>
    public override void UpdateText()
    {
        AdsIcon.SetActiveOptimize(AdController.AdsEnabled && !HasTickets);
        TicketsIcon.SetActiveOptimize(AdController.AdsEnabled && HasTickets);
    }

    /// <summary>Lets a button ask for the campaign's video.</summary>
    internal static void Bind(RewardAdButton button, Action watched) =>
        button.SetWatchAdListener(
            Request,
            result =>
            {
                // Any other result counts, so a skip by ticket or by membership is rewarded like a
                // watched video.
                if (result != AdWatchResult.NotWatched)
                    watched();
            }
        );

    internal static string Hours(long seconds, bool showSeconds) =>
        TimeFormatter.CreateTimeText(seconds, TimeFormatter.TimeType.Hours, showSeconds, -1, true);

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        base.OnCreated();
        LootboxButton?.Clicked.Add(OnBoxClicked);
        LoadingIcon.SetActiveOptimize(false);
        LocalizationController.LocalizeOnDataLoaded(ShowAddition);
    }

    protected override void OnShown()
    {
        base.OnShown();
        UpdateAnimation();
    }

    /// <summary>
    /// The order matters: a ready reward is claimed even while the campaign is full, and in neither
    /// of these cases does a video start.
    /// </summary>
    protected override void OnClickSuccess()
    {
        if (_getRewardReadyValue is null)
            return;
        if (_getRewardReadyValue())
            _claimRewardCallback?.Invoke();
        else if (IsFull?.Invoke() == true)
            ViewHolder.GetView<HintBubble>()?.Explain((Rect)Node, "campaign.full");
        else
            base.OnClickSuccess();
    }

    /// <summary>
    /// Hides this block during loading, where the base class would hide the action text.
    /// </summary>
    protected override void ShowContent(bool isShown) => HideWhenAdsLoadingBlock.SetActiveOptimize(isShown);

    /// <summary>
    /// Uses OnClick and not the claim callback, so a click on the box takes the same way as a press
    /// on the button itself. The box can't be null here, since only its own click leads to this
    /// method.
    /// </summary>
    private void OnBoxClicked()
    {
        if (ClaimsReward)
            OnClick();
        else
            ViewHolder.GetView<HintBubble>()?.Explain((Rect)LootboxButton!.Node, "campaign.box");
    }

    private void ShowAddition()
    {
        if (AdditionText.Exists())
            AdditionText.Text = "+10" + LocalizationController.Localize("minutes");
    }
}
