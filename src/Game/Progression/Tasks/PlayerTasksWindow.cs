/*
 * Shows active tasks on a fixed set of cards and keeps the top bar in step with them.
 * InitPlayerTaskPanel puts a task on a free card, the progress and claim methods pass its changes
 * to both card and bar, and ClaimTopTask frees the card again. A card is in use while its node is
 * active; the searches here rely on that flag. The top bar and the reward getter are optional, but
 * have to be set before the calls that hand them callbacks or ask for sprites.
 */
using Engine;

namespace Game;

/// <summary>The active tasks on cards. It also keeps the bar of the main screen at the first of them.</summary>
public sealed class PlayerTasksWindow : PanelBase
{
    private PlayerTaskTopBarView? _playerTasksTopBar;
    private Func<PlayerTask, PlayerTasksRewardSprites?>? _rewardSpritesGetter;

    public required PlayerTaskPanel[] Panels { get; init; }

    /// <summary>The icons of tasks, by their kind.</summary>
    public required SpriteHolderbyId Sprites { get; init; }
    public required Button SecondaryClose { get; init; }
    public required Node RayBlocker { get; init; }
    public required Node CompletedPanel { get; init; }

    public override void Initialize()
    {
        foreach (var panel in Panels)
            panel.Node.Active = false;
        RayBlocker.Active = false;
        CloseButton?.Clicked.Add(CheckAndClose);
        SecondaryClose.Clicked.Add(CheckAndClose);
        SetOnCloseCallBack(FinishClaims); // also the back key, a tap beside it and another window
        ViewHolder.AddView(this);
    }

    public void CheckAndClose()
    {
        // Claims still under way on the cards are finished before the window closes.
        FinishClaims();
        Close();
    }

    public void Init(Func<PlayerTask, PlayerTasksRewardSprites?> rewardSprites) => _rewardSpritesGetter = rewardSprites;

    public void SetPlayerTaskTopBar(PlayerTaskTopBarView? topBar) => _playerTasksTopBar = topBar;

    public void SetOnClaimCallback(Action<PlayerTask> callback)
    {
        // Only the bar known at this moment gets the callback, so SetPlayerTaskTopBar has to come
        // first.
        foreach (var panel in Panels)
            panel.SetClaimCallback(callback, RayBlocker);
        _playerTasksTopBar?.SetOnClaimCallback(callback);
    }

    public void SetOnGoToCallback(Action<PlayerTask> callback)
    {
        foreach (var panel in Panels)
            panel.SetGoToCallback(callback);
        _playerTasksTopBar?.SetOnGoToCallback(callback);
    }

    /// <summary>Gives it a free card, unless it has one.</summary>
    public void InitPlayerTaskPanel(PlayerTask task)
    {
        // With no inactive card left, the task gets none and nothing is reported.
        if (GetTaskPanel(task) is null)
            Array
                .Find(Panels, panel => !panel.Node.Active)
                ?.InitPanel(task, GetTaskSprite(task), GetRewardSprite(task));
    }

    public PlayerTaskPanel? GetTaskPanel(PlayerTask task)
    {
        foreach (var panel in Panels)
        {
            // The task alone is not enough: an inactive card counts as free, whatever task it
            // still refers to.
            if (panel.Task == task && panel.Node.Active)
                return panel;
        }
        return null;
    }

    public Sprite? GetTaskSprite(PlayerTask task) => Sprites.GetSprite(task.Main);

    public Sprite? GetRewardSprite(PlayerTask task) => _rewardSpritesGetter?.Invoke(task)?.RewardSprite;

    public void UpdateProgress(PlayerTask task)
    {
        GetTaskPanel(task)?.UpdateProgress();
        if (_playerTasksTopBar?.Current == task)
            _playerTasksTopBar.UpdateProgress();
    }

    public void EnableClaim(PlayerTask task)
    {
        GetTaskPanel(task)?.EnableClaim(true);
        // The card is enabled in either case; the bar only if it shows this very task. The notice
        // prints -1 where there is no bar or no task on it.
        if (_playerTasksTopBar?.Current == task)
            _playerTasksTopBar.EnableClaim(skipAnim: false);
        else
            Log.Notice(
                $"Error on enable claim for task{task.Number}, current top bar task num is: {_playerTasksTopBar?.Current?.Number ?? -1}"
            );
    }

    public void ClaimTopTask(PlayerTask task) => GetTaskPanel(task)?.Free();

    public void InitTopBar(bool isInit)
    {
        // Without isInit, a bar whose task is still active is left alone; isInit makes it choose
        // anew regardless.
        if (_playerTasksTopBar is not { } bar || !isInit && bar.Current is { CurrentState: PlayerTaskState.Active })
            return;

        // The lowest number among the cards in use wins: of 7, 5 and 9 it is 5. With no card in
        // use MinBy gives null and the bar is hidden.
        var first = Panels.Where(panel => panel.Node.Active).Select(panel => panel.Task!).MinBy(task => task.Number);
        if (first is null)
            bar.Node.Active = false;
        else if (first != bar.Current)
            bar.SetCurrentTask(first, GetRewardSprite(first));
    }

    public void SetAllTaskCompleted(bool value) => CompletedPanel.Active = value;

    private void FinishClaims()
    {
        foreach (var panel in Panels)
            panel.OnFinishClaim();
    }
}
