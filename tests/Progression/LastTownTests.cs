/*
 * Checks what a player in town 5 sees where other towns would point to the next. One test claims
 * the tasks down to the last, from the top bar or from the tasks window, and expects the panel for
 * completed tasks. The others look at the prestige window and at the derby's level text.
 */
using Content;
using Game;
using Xunit;

namespace Tests.Progression;

/// <summary>Behind the last town lies nothing, and the game says so.</summary>
public sealed class LastTownTests() : ShopTest(static () => All.AddTaught(5))
{
    private PlayerTasksController Tasks => (PlayerTasksController)Get<IPlayerTasks>();

    [Theory]
    [InlineData("bar")]
    [InlineData("window")]
    public void TheLastClaimEndsWithTheWordThatAllIsDone(string on)
    {
        var window = ViewHolder.GetView<PlayerTasksWindow>()!;
        var bar = ViewHolder.GetView<PlayerTaskTopBarView>()!;
        // Leaves exactly one task unclaimed, so that the last claim goes through the real buttons
        // below.
        while (Tasks.GetCompletedTasksOnCurrentPrestige < Tasks.GetTotalTasksCount - 1)
            Tasks.ClaimTask(Tasks.ActiveTasks[0]);
        ClearScreen();
        // Makes the task claimable without playing it through.
        Tasks.ActiveTasks[0].SetState(PlayerTaskState.Finished);
        Game.Run(1);
        if (on == "window")
        {
            Game.Tap(ViewHolder.GetView<OpenPlayerTasksWindowButton>()!);
            Game.Run(0.5);
            Game.Tap(window.GetTaskPanel(bar.Current!)!.ClaimButton);
        }
        else
            Game.Tap(bar.TaskButton);
        Game.Until(() => ViewHolder.CurrentPanel is LootboxOpenAnimationView);
        ViewHolder.CurrentPanel!.Close();
        Game.Run(2);
        // After the reward box the tasks window must be in front even when the claim came from the
        // bar and the window had not been opened.
        Assert.Same(window, ViewHolder.CurrentPanel);
        Assert.True(window.CompletedPanel.ActiveInTree);
    }

    [Fact]
    public void ItsSignpostDoesNotAskForTasksToGetToWhereNoRoadLeads()
    {
        Get<IPrestige>().ActivatePrestigePanel();
        var window = Assert.IsType<PrestigeWindow>(ViewHolder.CurrentPanel);
        Assert.False(window.LockedButton.Active);
        Assert.True(window.LastPrestigeTextBlock.Active);
    }

    [Fact]
    public void TheDerbysTopLevelPromisesNoMoreInATownThatIsNotThere()
    {
        var level = ViewHolder.GetView<BattleRacePanel>()!.PlayerLvlHolder;
        level.PlayerLvlLoc();
        Assert.Equal("There is nothing higher", level.RequarePrestigeTxt.Text);
    }
}
