/*
 * Builds the progress bar of the tasks: two sliders in one place, a counter at the right end, and
 * sockets that the bar makes through MakeSocket. Build puts these parts together below a given
 * top. Sample runs Build through a Template, then hands over the sprite lookup and after it the
 * tasks. SampleStates stacks four such strips, and the last of them also shows the prestige line.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The next few tasks' rewards on a line, below the task bar and between the columns of buttons.</summary>
internal static class TaskStrip
{
    /// <summary>
    /// Of the strip's 640, the line starts at 68 / 2 + 6 = 40 and ends at 480. The counter begins
    /// at 640 - 112 = 528, so a longer line may use up to 48 more before it meets the counter.
    /// </summary>
    private const float Way = 440;
    private const float Socket = 68;

    public static void Add() => Gallery.Add("Progression/Strip", (screen, _) => SampleStates(screen));

    public static PlayerTasksProgressBar Build(Rect top)
    {
        var at = Kit.Box("Strip", top, Kit.Top, 0, -264, 640, Socket);
        var counter = Kit.Box("Counter", at, Kit.Right, 0, 0, 112, 48);
        Kit.Surface(counter, "Plum").Catches = false;
        return at.Add(
            new PlayerTasksProgressBar
            {
                Slider = Line(at, "Tasks", Colours.Better),
                PrestigeSlider = Line(at, "Move", Colours.Wheat),
                Socket = new(MakeSocket),
                WrapProgress = counter.Add(
                    new PlayerTasksProgressBarLinesWrapProgress
                    {
                        CountText = Kit.Text(Kit.Fill("Text", counter, 8, 8), TextStyle.Small, Colours.PlumRim),
                    }
                ),
            }
        );
    }

    public static PlayerTasksProgressBar Sample(Rect top, int claimed)
    {
        var strip = new Template<PlayerTasksProgressBar>(() => Build(top)).Make();
        strip.SetSpriteHolder(TaskPictures.RewardOf);
        strip.InitProgressBar(SampleTask.Line(claimed));
        return strip;
    }

    /// <summary>Nothing of it catches a tap: the town behind it can still be dragged.</summary>
    private static Slider Line(Rect strip, string name, uint colour)
    {
        var at = Kit.Box(name, strip, Kit.Left, Socket / 2 + 6, 0, Way, 26);
        Kit.Icon(at, "Kit/Pill", Colours.PlumRim);
        var fill = Kit.Fill("Fill", at, 0, 0, 5, 5);
        Kit.Icon(fill, "Kit/Fill", colour);
        return at.Add(new Slider { Fill = fill });
    }

    private static PlayerTasksProgressBarSocket MakeSocket()
    {
        // Both anchors are the same point, so Extra alone gives the socket its size. Its place
        // along the line is not set here.
        var at = new Rect("Socket")
        {
            AnchorMin = Kit.Left,
            AnchorMax = Kit.Left,
            Extra = new(Socket),
        };
        Kit.Icon(at, "Kit/Disc", Colours.PlumRim);
        Kit.Icon(Kit.Fill("Ground", at, 4, 4, 4, 4), "Kit/Disc", Colours.Panel);
        // The check is a child of this disc, so the one node passed as ClaimedIcon carries both,
        // and hiding it uncovers the ground of the same size.
        var claimed = Kit.Fill("Claimed", at, 4, 4, 4, 4);
        Kit.Icon(claimed, "Kit/Disc", Colours.Of(Paint.Green).Shine);
        Kit.Icon(Kit.Fill("Check", claimed, 9, 9, 9, 9), "Icons/check");
        return at.Add(
            new PlayerTasksProgressBarSocket
            {
                RewardIcon = Kit.Icon(Kit.Fill("Reward", at, 9, 9, 9, 9), "Icons/town"),
                ClaimedIcon = claimed,
            }
        );
    }

    private static void SampleStates(Rect screen)
    {
        Kit.Surface(Kit.Fill("Ground", screen, -20, -20, -20, -20), "Plate", 0x7FB65A);
        // Each row starts 140 below the one before: 0, 140, 280 and 420.
        Rect Place(int row) => Kit.Fill("Place", screen, 0, 0, 140 * row);
        Sample(Place(0), claimed: 0);
        Sample(Place(1), claimed: 18);
        Sample(Place(2), claimed: 35);
        var last = Sample(Place(3), claimed: 36);
        last.EnablePrestigeLine(true);
        last.UpdatePrestigeLineProgress(0.6f);
    }
}
