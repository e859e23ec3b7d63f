/*
 * Claims tasks from the front of the active list, or sets the first one to finished without
 * claiming it.
 */
using Game;

namespace Bench;

/// <summary>Tasks.</summary>
internal sealed class ProgressionShortcuts : IShortcuts
{
    public string Help => "tasks=COUNT (claims so many), finish=task (the current one waits for its claim)";

    public bool Take(IGetController controllers, string what, string value)
    {
        var tasks = (PlayerTasksController)controllers.Require<IPlayerTasks>();
        switch (what)
        {
            case "tasks":
                // Ends early when no active task is left; zero or less claims nothing. The first
                // task is read anew each turn, as a claim may change the list.
                for (int left = (int)Arguments.Number(value); left > 0 && tasks.ActiveTasks.Count > 0; left--)
                    tasks.ClaimTask(tasks.ActiveTasks[0]);
                return true;
            case "finish":
                tasks.ActiveTasks[0].SetState(PlayerTaskState.Finished);
                return true;
            default:
                return false;
        }
    }
}
