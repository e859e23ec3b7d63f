/*
 * Checks the strip that shows a few tasks of the line at a time, first its arithmetic and then its
 * movement. The layout test compares plain numbers. The movement test claims tasks one after
 * another at random moments, lets the strip come to rest and compares its look with the one that
 * ResetView builds from the same tasks. Look turns what is visible into a text for that
 * comparison.
 */
using Content;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Progression;

public sealed class TaskStripTests : ScreenTest
{
    /// <summary>
    /// A line shows five tasks and shares one with the next, so it advances by four: 37 tasks make
    /// 36 / 4 = 9 lines. The last line is pushed back to stay full: with 27 tasks it starts at 27 -
    /// 5 = 22, and 25 claimed puts the slider at 3. With all 19 claimed the slider stops at 4, the
    /// end of the line.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 1, 0, 0, 0)]
    [InlineData(6, 0, 2, 0, 0, 0)]
    [InlineData(6, 5, 2, 1, 1, 4)]
    [InlineData(37, 4, 9, 0, 0, 4)]
    [InlineData(37, 5, 9, 1, 4, 1)]
    [InlineData(27, 25, 7, 6, 22, 3)]
    [InlineData(19, 19, 5, 4, 14, 4)]
    public void NeighbouringLinesShareATask(int tasks, int claimed, int lines, int line, int first, int slider)
    {
        var layout = new TaskStripLayout(tasks, endsWithMove: false);
        var rest = layout.RestAt(claimed);
        Assert.Equal((lines, line), (layout.Lines, rest.Line));
        Assert.Equal((first, slider), (rest.Tasks.FirstShown, rest.Slider));
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(6, false)]
    [InlineData(19, false)]
    [InlineData(27, true)]
    [InlineData(28, true)]
    [InlineData(37, true)]
    public void AnyMixOfClaimsAndHidingEndsAtRest(int count, bool endsWithMove)
    {
        Build(() => MainScreens.Build(Front));
        var strip = ViewHolder.GetView<PlayerTasksProgressBar>()!;
        PlayerTask[] tasks =
        [
            .. Enumerable.Range(0, count).Select(number => Task(number, endsWithMove && number == count - 1)),
        ];
        strip.InitProgressBar(tasks);
        foreach (var task in tasks)
        {
            task.SetState(PlayerTaskState.Claimed);
            strip.OnTasksUpdated();
            // A random number of frames, so the next claim or the hiding may come in the middle of
            // a movement.
            Game.Frames(Dice.Int(0, 20));
            if (Dice.Int(0, 7) == 0)
                strip.Node.Active = !strip.Node.Active;
            // Lets claims pile up before a check, but the last task always goes on to it.
            if (Dice.Int(0, 2) == 0 && task != tasks[^1])
                continue;

            Game.Until(() => !strip.IsMoving);
            string moved = Look(strip);
            strip.ResetView();
            Assert.Equal(Look(strip), moved);
            strip.Node.Active = true;
        }
        Assert.Equal(endsWithMove, strip.PrestigeSlider.Node.Active);
    }

    private static PlayerTask Task(int number, bool isMove)
    {
        var row = new PlayerTaskData { TaskNumber = number };
        return isMove
            ? new PrestigePlayerTask(row, StandIn.For<IPrestige>(), static _ => { })
            : new GainTokenPlayerTask(row, StandIn.For<IOrdersController>());
    }

    /// <summary>
    /// While the slider is hidden the sockets are left out, so their leftover positions cannot make
    /// two equal looks differ.
    /// </summary>
    private static string Look(PlayerTasksProgressBar strip)
    {
        var sockets = strip
            .Sockets.Where(socket => socket.Node.Active)
            .Select(socket =>
                $"{socket.PlayerTask!.Number} {socket.ClaimedIcon.Active} {socket.RectT.Offset} {socket.Node.LocalScale}"
            );
        return strip.WrapProgress.CountText.Text
            + (strip.Slider.Node.Active ? $" {strip.Slider.Value} {string.Join(", ", sockets)}" : " coins");
    }
}
