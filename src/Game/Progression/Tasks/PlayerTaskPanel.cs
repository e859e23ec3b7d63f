/*
 * Shows one task on a reusable card and leads the player through its claim. InitPanel fills the
 * card, and UpdateProgress and EnableClaim keep it current. StartClaim plays the leaving
 * animation, whose end calls OnFinishClaim, which frees the card and then invokes the claim
 * callback. IsClaimInAction guards this path, so that repeated presses claim once.
 * SetClaimCallback has to come before the first claim, or the card leaves and nobody is told.
 */
using Engine;

namespace Game;

/// <summary>A task's card in the window. It is free while it is hidden.</summary>
public sealed class PlayerTaskPanel : Component
{
    public const string NewTrigger = "New";
    public const string ClaimTrigger = "Claim";
    public const string ReadyForClaimFlag = "Ready";

    private Action<PlayerTask>? _claimCallback;
    private Node? _rayBlocker;
    private bool _isReadyForClaim;

    public required Image Icon { get; init; }
    public required Label Description { get; init; }
    public required Label ProgressText { get; init; }
    public required Image ProgressBar { get; init; }
    public required Label RewardText { get; init; }
    public required Image RewardIcon { get; init; }
    public required Button ClaimButton { get; init; }
    public required Button GoToButton { get; init; }
    public required SwipeSpritesInColl SwipeSpriteColl { get; init; }
    public required StatePlayer Animator { get; init; }

    public PlayerTask? Task { get; private set; }

    /// <summary>True from the press until the card has left.</summary>
    public bool IsClaimInAction { get; private set; }

    /// <summary>The mark on the state in which the card leaves.</summary>
    public CustomAnimBehaviour? AnimPlaneBehaviour => Animator.Mark<CustomAnimBehaviour>();

    public void InitPanel(PlayerTask task, Sprite? icon, Sprite? rewardSprite)
    {
        Task = task;
        IsClaimInAction = false;
        Icon.Sprite = icon;
        RewardText.Text = Utils.ShortString(task.Reward);
        RewardIcon.Sprite = rewardSprite;
        UpdateDescription();
        EnableClaim(task.CurrentState == PlayerTaskState.Finished);
        Node.Active = true;
        // A card in a hidden window plays no entrance; OnShown brings its progress up to date
        // later.
        if (!Node.ActiveInTree)
            return;

        ResetAnimTriggers();
        Animator.Set(NewTrigger);
    }

    public void SetClaimCallback(Action<PlayerTask> callback, Node rayBlocker)
    {
        _claimCallback = callback;
        _rayBlocker = rayBlocker;
    }

    /// <summary>
    /// Adds a handler at each call, so it is meant to be called once per card. Task is read at the
    /// press, so the handler follows the card to its next task.
    /// </summary>
    public void SetGoToCallback(Action<PlayerTask> callback) => GoToButton.Clicked.Add(() => callback(Task!));

    /// <summary>A card that isn't seen catches up when it is.</summary>
    public void UpdateProgress()
    {
        if (Task is null || !Node.ActiveInTree)
            return;

        bool isFinished = Task.CurrentState == PlayerTaskState.Finished;
        ProgressBar.Fill = isFinished ? 1 : Task.Share;
        // A finished task that is short of its target shows the target twice: 3 of 5 reads "5/5"
        // once finished. Above the target the real count stays, as in "7/5".
        ProgressText.Text =
            (isFinished && !Task.IsTargetReached() ? Task.TargetToDisplay : Task.ProgressToDisplay)
            + "/"
            + Task.TargetToDisplay;
    }

    public void EnableClaim(bool enable)
    {
        ClaimButton.Node.Active = enable;
        GoToButton.Node.Active = !enable;
        SwipeSpriteColl.SwipeSprites(!enable);
        _isReadyForClaim = enable;
        SetReadyForClaimAnimation();
        UpdateProgress();
    }

    public void StartClaim()
    {
        if (IsClaimInAction)
            return;

        IsClaimInAction = true;
        _isReadyForClaim = false;
        SetReadyForClaimAnimation();
        _rayBlocker.SetActiveOptimize(true);
        AudioController.CallTrigger("AnyButtonClick");
        // Without the leaving mark nothing would report the end of the animation, and the claim
        // would hang with the ray blocker on, so it finishes at once.
        if (AnimPlaneBehaviour is not { } leaving)
        {
            OnFinishClaim();
            return;
        }
        leaving.Left = OnFinishClaim;
        ResetAnimTriggers();
        Animator.Set(ClaimTrigger);
    }

    public void OnFinishClaim()
    {
        // Free clears the flag, so an animation that ends after the card was freed claims nothing.
        if (!IsClaimInAction)
            return;

        // Comes before the callback, since the claim goes on to set up cards for the next task and
        // a hidden card counts as free. Free leaves Task in place, so the callback still gets it.
        Free();
        _claimCallback?.Invoke(Task!);
    }

    public void SetReadyForClaimAnimation() => Animator.Flag(ReadyForClaimFlag, _isReadyForClaim);

    /// <summary>One that no state has used must not play later.</summary>
    public void ResetAnimTriggers()
    {
        Animator.Clear(NewTrigger);
        Animator.Clear(ClaimTrigger);
    }

    /// <summary>A claim that was under way is dropped: whoever frees the card claims its task.</summary>
    public void Free()
    {
        // The blocker is turned on only by a claim, so a card freed without one must leave it
        // alone.
        if (IsClaimInAction)
            _rayBlocker.SetActiveOptimize(false);
        IsClaimInAction = false;
        Node.Active = false;
        // Moves the card to the last place among its siblings.
        Node.Index = Node.Parent!.Children.Count - 1;
    }

    protected override void OnCreated()
    {
        ClaimButton.Clicked.Add(StartClaim);
        LocalizationController.LocalizeOnDataLoaded(UpdateDescription);
    }

    protected override void OnShown() => UpdateProgress();

    /// <summary>Without the currency's sign, which only the bar shows.</summary>
    private void UpdateDescription()
    {
        if (Task is not null)
            Description.Text = LocalizationController.Localize(Task.TextKey, "").Trim();
    }
}
