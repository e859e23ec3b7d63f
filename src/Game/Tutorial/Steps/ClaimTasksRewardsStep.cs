/*
 * Builds a script of one command, a hand on the task button that stays until the task leaves its
 * finished state.
 */
using Engine;

namespace Game;

/// <summary>Points at the task bar until the task's reward is claimed.</summary>
public sealed class ClaimTasksRewardsStep : ScriptedStep
{
    public ClaimTasksRewardsStep(StepContext context, TutorialStep stepType, PlayerTask task)
        : base(context, stepType)
    {
        // If the view or its button is missing, the element is null and the command is skipped, so
        // the tap's lambda never meets a null button.
        var button = ViewHolder.GetView<PlayerTaskTopBarView>()?.TaskButton;
        // A tap raises the button's own click, and the state is checked right after; a reward
        // still unclaimed keeps the hand up.
        Add(
            new ClickOnUIPlaceCommand(
                OnCommandFinished,
                context.Indicators,
                button?.Node as Rect,
                () => button!.Clicked.Raise(),
                () => task.CurrentState != PlayerTaskState.Finished,
                ClickSound
            )
        );
    }
}
