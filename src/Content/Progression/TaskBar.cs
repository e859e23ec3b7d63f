using Engine;
using Game;

namespace Content;

/// <summary>The current task, at the top of the main screen.</summary>
internal static class TaskBar
{
    public static void Sample(Rect top)
    {
        var task = Build(Kit.Box("Task", top, Kit.Top, 0, -142, 700, 124));
        task.Description.Text = LocalizationController.Localize("task.field.level");
        task.ProgressText.Text = "18/25";
        task.ProgressBar.Fill = 18 / 25f;
        task.RewardText.Text = "15";
    }

    /// <summary>What to do now, how far it is, and what it brings.</summary>
    private static PlayerTaskTopBarView Build(Rect at)
    {
        at.Add(new Image());
        var body = Kit.Fill("Body", at);
        var plate = Kit.Surface(Kit.Fill("Plate", body, 40, 0, 10, 10), "Bubble");
        var round = Kit.Box("Round", body, Kit.Left, 0, 0, 124, 124);
        var ring = Kit.Ring(round, Colours.Better);
        Kit.Icon(Kit.Fill("Icon", round, 28, 28, 28, 28), "Icons/tasks");
        var reward = Kit.Box("Reward", body, Kit.Right, -22, 2, 148, 72);
        Kit.Surface(reward, "Tile");
        return at.Add(
            new PlayerTaskTopBarView
            {
                Btn = Kit.Sinking(at.Add(new Button { Face = plate }), body),
                ProgressBar = ring,
                Description = Kit.Text(Kit.Box("Description", body, Kit.TopLeft, 140, -18, 372, 46), TextStyle.Body),
                ProgressText = Kit.Text(Kit.Box("Progress", body, Kit.BottomLeft, 140, 20, 372, 38), TextStyle.Small),
                RewardImg = Kit.Icon(Kit.Box("Icon", reward, Kit.Left, 6, 0, 60, 60), "Icons/crystals"),
                RewardText = Kit.Text(Kit.Fill("Amount", reward, 66, 8), TextStyle.Heading, "", Align.Middle),
            }
        );
    }
}
