/*
 * Claims the task that the bar shows as claimable, either on the bar or in the tasks' window, and
 * then waits up to a second for the task's state to change.
 */
using Game;

namespace Bench;

/// <summary>Claims a finished task: mostly on the bar, now and then on its card.</summary>
internal sealed class ClaimTasks(Player player) : Activity(player)
{
    private const int OnCardEvery = 4;

    public override Priority Priority => Priority.Collect;

    public override bool TryDo()
    {
        if (
            ViewHolder.GetView<PlayerTaskTopBarView>()
                is not { State: PlayerTaskTopBarView.BarState.Claimable, Current: { } task } bar
            || !Finger.Sees(bar.TaskButton.Node)
        )
            return false;

        // Of the tasks 0 to 7, numbers 3 and 7 are claimed on their cards.
        if (task.Number % OnCardEvery == OnCardEvery - 1)
            ClaimOnCard(task);
        else
            Finger.Touch(bar.TaskButton.Node);

        // A claim that didn't work is blamed only with no panel or the tasks' window in front,
        // since any other panel may have come between.
        if (Finger.Until(() => task.CurrentState == PlayerTaskState.Claimed, 1))
            Log.Note($"claimed task {task.Number}: {task.Main} {task.TargetObject} {task.TargetToDisplay}");
        else if (ViewHolder.CurrentPanel is null or PlayerTasksWindow)
            Log.Blame($"Task {task.Number} is finished and can't be claimed.");
        return true;
    }

    /// <summary>
    /// Doesn't tell whether it worked: TryDo checks the task's state for both ways.
    /// </summary>
    private void ClaimOnCard(PlayerTask task)
    {
        var window = ViewHolder.GetView<PlayerTasksWindow>()!;
        Finger.Touch(ViewHolder.GetView<OpenPlayerTasksWindowButton>()!.Node);
        Finger.Wait(0.5);
        Player.Read(window);
        Finger.Touch(window.GetTaskPanel(task)!.ClaimButton.Node);
    }
}
