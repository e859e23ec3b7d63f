/*
 * Shows the current task and moves between the four states of BarState. EnableClaim starts the
 * completing clip, whose end calls OnCompleteShown and makes the bar claimable. A press then
 * switches to Collecting and invokes the claim callback, and the end of that clip calls
 * OnCollected, which draws whichever task is current by then. Meanwhile SetCurrentTask only stores
 * the next task, so that the old one can leave first.
 */
using Engine;

namespace Game;

/// <summary>The current task, below the counters. A tap leads to it, or claims it once it is finished.</summary>
public sealed class PlayerTaskTopBarView : Component
{
    public const string CompleteAnimTrigger = "Complete";
    public const string ClaimAnimTrigger = "Collecting";
    public const string InstantClaimStateTrigger = "ToClaimInstant";
    public const string InstantIdleStateTrigger = "ToIdleInstant";

    /// <summary>
    /// The list that Trigger clears before it sets one; a new trigger has to be added here, or it
    /// could stay pending beside a later one.
    /// </summary>
    private static readonly string[] Triggers =
    [
        CompleteAnimTrigger,
        ClaimAnimTrigger,
        InstantClaimStateTrigger,
        InstantIdleStateTrigger,
    ];

    private Action<PlayerTask>? _claimCallback;
    private Action<PlayerTask>? _goToCallback;
    private Sprite? _currentTaskSprite;

    public enum BarState
    {
        Regular,

        /// <summary>The task has just been finished; the bar lights up.</summary>
        Completing,
        Claimable,

        /// <summary>The old task leaves. The bar may hold the next one already, but doesn't show it yet.</summary>
        Collecting,
    }

    public required Button TaskButton { get; init; }
    public required Label Description { get; init; }
    public required Label ProgressText { get; init; }
    public required Image ProgressBar { get; init; }
    public required Image RewardImg { get; init; }
    public required Label RewardText { get; init; }
    public required Node ProgressGO { get; init; }
    public required Node RewardGO { get; init; }
    public required SwipeSpritesInColl Backgrounds { get; init; }

    /// <summary>Its clips end in <see cref="OnCompleteShown"/> and <see cref="OnCollected"/>.</summary>
    public required StatePlayer TopTaskGlowAnimator { get; init; }

    public PlayerTask? Current { get; private set; }
    public BarState State { get; private set; }

    public void SetOnClaimCallback(Action<PlayerTask> callback) => _claimCallback = callback;

    public void SetOnGoToCallback(Action<PlayerTask> callback) => _goToCallback = callback;

    public void SetCurrentTask(PlayerTask task, Sprite? rewardSprite)
    {
        Current = task;
        _currentTaskSprite = rewardSprite;
        if (State != BarState.Collecting)
            InitTaskBar();
    }

    /// <summary>Draws everything anew from the task's state.</summary>
    public void InitTaskBar()
    {
        if (Current is null)
            return;

        UpdateDescriptionLoc();
        RewardText.Text = "x" + Utils.ShortString(Current.Reward);
        RewardImg.Sprite = _currentTaskSprite;
        if (Current.CurrentState == PlayerTaskState.Finished)
        {
            SetClaimState();
            Trigger(InstantClaimStateTrigger);
        }
        else
        {
            SetRegularState();
            Trigger(InstantIdleStateTrigger);
        }
        // Has to follow the change of state: OnCollected arrives here while the bar is still
        // Collecting, and UpdateProgress does nothing in that state.
        UpdateProgress();
    }

    /// <summary>
    /// Also ends Collecting early: the redraw replaces the state, so an OnCollected that comes
    /// later does nothing.
    /// </summary>
    public void SkipCollectAnimAndInit() => InitTaskBar();

    public void UpdateDescriptionLoc()
    {
        if (Current is not null)
            Description.Text = LocalizationController.Localize(Current.TextKey, Current.LocParams);
    }

    public void UpdateProgress()
    {
        if (Current is null || State == BarState.Collecting)
            return;

        // A finished task fills the bar even below its target: 3 of 5 gives 1 and not 0.6.
        ProgressBar.Fill = Current.CurrentState == PlayerTaskState.Finished ? 1 : Current.Share;
        ProgressText.Text = Current.ProgressToDisplay + "/" + Current.TargetToDisplay;
    }

    public void EnableClaim(bool skipAnim)
    {
        // The next task may finish as soon as it begins, while the old one is still leaving.
        // Nothing is lost by returning, as OnCollected draws the bar from the task's state.
        if (State == BarState.Collecting)
            return;

        if (skipAnim)
        {
            InitTaskBar();
            return;
        }
        State = BarState.Completing;
        UpdateProgress();
        Trigger(CompleteAnimTrigger);
    }

    public void SetRegularState() => Show(BarState.Regular);

    public void SetClaimState() => Show(BarState.Claimable);

    public void OnCompleteShown()
    {
        // The bar may have been redrawn while the clip ran; its end then must not change the
        // state.
        if (State == BarState.Completing)
            SetClaimState();
    }

    public void OnCollected()
    {
        if (State == BarState.Collecting)
            InitTaskBar();
    }

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        TaskButton.Clicked.Add(OnPressed);
        LocalizationController.LocalizeOnDataLoaded(UpdateDescriptionLoc);
        TopTaskGlowAnimator.KeepsState = true;
        SetRegularState();
    }

    private void OnPressed()
    {
        if (Current is null || State == BarState.Collecting)
            return;

        AudioController.CallTrigger("AnyButtonClick");
        // Holds during Completing too, so a press before that clip has ended goes to the task
        // instead of claiming it.
        if (State != BarState.Claimable)
        {
            _goToCallback?.Invoke(Current);
            return;
        }
        // The bar's state can lag behind the task's, which may have been claimed from the window,
        // so the task itself is asked before it is claimed.
        if (Current.CurrentState != PlayerTaskState.Finished)
            return;

        State = BarState.Collecting; // first, since the claim hands the bar its next task
        Trigger(ClaimAnimTrigger);
        _claimCallback?.Invoke(Current);
    }

    /// <summary>
    /// Shows either the progress or the reward. Completing and Collecting are set directly on State
    /// instead, which leaves the visible parts as they were until the clip ends.
    /// </summary>
    private void Show(BarState state)
    {
        State = state;
        bool isRegular = state == BarState.Regular;
        ProgressGO.Active = isRegular;
        RewardGO.Active = !isRegular;
        Backgrounds.SwipeSprites(isRegular);
    }

    /// <summary>Triggers wait while a window hides the bar; only the last one may be left then.</summary>
    private void Trigger(string trigger)
    {
        foreach (string other in Triggers)
            TopTaskGlowAnimator.Clear(other);
        TopTaskGlowAnimator.Set(trigger);
    }
}
