/*
 * Builds the window of active tasks: Jill's words, a panel for when all is done, three cards, and
 * a blocker with two buttons in front of it. PlayerTasksWindow receives these parts and fills them
 * with tasks. Each card has its own StatePlayer, but they all run the one machine Dealing, whose
 * clips move a card through Pose. Add registers the template under Path, and Sample opens the
 * window by that path, so the registration must come first.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The active tasks on cards, below a word from Jill, who keeps the list.</summary>
internal static class TasksWindow
{
    public const string Path = "Windows/Tasks";

    /// <summary>
    /// The cards are made once, in Build, and tasks are put into them afterwards. A sample should
    /// therefore pass no more than three.
    /// </summary>
    private const int Cards = 3;
    private const float CardHeight = 270;

    /// <summary>
    /// One machine can serve every card because its clips capture nothing and get the card as an
    /// argument. The ready flag works only between Idle and Ready. A card that is ready on arrival
    /// thus plays New, falls back to Idle and only then begins to pulse; without the way back to
    /// Idle it would never reach Ready.
    /// </summary>
    private static readonly StateMachine Dealing = new StateMachine()
        .State("Idle", new Clip("idle", 0, static (card, _) => Pose(card, 1, 1)))
        .State(
            "New",
            new Clip("new", 0.3f, static (card, share) => Pose(card, 0.8f + 0.2f * Ease.OutBack(share), share)),
            next: "Idle"
        )
        .State(
            "Ready",
            new Clip(
                "ready",
                1.2f,
                static (card, share) => Pose(card, 1 + 0.012f * MathF.Sin(share * MathF.Tau), 1),
                loop: true
            )
        )
        .State(
            "Claim",
            new Clip("claim", 0.35f, static (card, share) => Pose(card, 1 - 0.25f * Ease.InQuad(share), 1 - share)),
            next: "Idle",
            mark: static () => new CustomAnimBehaviour()
        )
        .On(PlayerTaskPanel.ClaimTrigger, "Claim")
        .On(PlayerTaskPanel.NewTrigger, "New")
        .While(PlayerTaskPanel.ReadyForClaimFlag, true, "Ready", from: "Idle")
        .While(PlayerTaskPanel.ReadyForClaimFlag, false, "Idle", from: "Ready");

    public static void Add()
    {
        Assets.Add(Path, () => new Template<PlayerTasksWindow>(Build));
        Gallery.Add("Progression/Tasks", (screen, _) => Sample(screen, SampleTask.Of(7, PlayerTaskState.Active, 18)));
        Gallery.Add(
            "Progression/TasksThree",
            (screen, _) =>
                Sample(
                    screen,
                    SampleTask.Of(16, PlayerTaskState.Finished, 25),
                    SampleTask.Of(60, PlayerTaskState.Active, 109),
                    SampleTask.Of(40, PlayerTaskState.Active, 3)
                )
        );
        Gallery.Add("Progression/TasksDone", (screen, _) => Sample(screen));
    }

    private static PlayerTasksWindow Build()
    {
        var frame = Kit.Window("Tasks", 960, gap: 16, "tasks.title", Topic.Towns);
        frame.Body.Get<Flow>()!.Padding = new(0, 0, 0, 150); // for the button
        var speech = Kit.Row("Speech", 174, frame.Body);
        Kit.Portrait(Kit.Box("Jill", speech, Kit.TopLeft, 0, 0, 166, 170), "jill");
        Kit.Bubble(Kit.Fill("Bubble", speech, 204, 0, 14, 18), key: "tasks.jill");
        // As high as a card, so it fills the room of one when it stands in their place.
        var completed = Kit.Row("Completed", CardHeight, frame.Body);
        Kit.Surface(completed, "Tile");
        Kit.Icon(Kit.Box("Check", completed, Kit.Left, 40, 0, 190, 190), "Icons/check");
        Kit.Text(Kit.Fill("Text", completed, 260, 30, 20, 20), TextStyle.Heading, "tasks.done");

        // It reaches 4000 past the window on each side to cover the screen around it too. It is
        // made after the body and so lies over it, along with the cards that are added to the body
        // later.
        var blocker = Kit.Fill("Blocker", frame.Root, -4000, -4000, -4000, -4000);
        blocker.Add(new Image());
        blocker.Add(new Button());
        var back = Kit.Button(
            Kit.Box("Back", frame.Root, Kit.Bottom, 0, Kit.Margin + 10, 420, 116),
            Paint.Lilac,
            "tasks.back"
        );
        // Close came with the window, before the blocker, so it has to be moved; Back was made
        // after the blocker and lends its index. This line must therefore follow both.
        frame.Close.Node.Index = back.Node.Index; // both stay in front of the blocker
        return frame.Root.Add(
            new PlayerTasksWindow
            {
                CloseButton = frame.Close,
                SecondaryClose = back,
                Panels = [.. Enumerable.Range(0, Cards).Select(_ => Card(frame.Body))],
                Sprites = TaskPictures.Icons(),
                RayBlocker = blocker,
                CompletedPanel = completed,
            }
        );
    }

    private static PlayerTaskPanel Card(Rect list)
    {
        var at = Kit.Band("Card", list, 0, CardHeight);
        // Pose fetches this group without a check for null, so a card without it would fail on its
        // first frame of animation.
        at.Add(new Group());
        var plate = Kit.Surface(at, "Bubble");
        var (bar, count) = Kit.TextBar(Kit.Box("Progress", at, Kit.BottomLeft, 26, 50, 340, 56), Colours.Better);
        var reward = Kit.Box("Reward", at, Kit.BottomLeft, 384, 36, 192, 84);
        Kit.Surface(reward, "Tile");
        // Claim and Go get the same box and lie exactly on each other, so a change of this size
        // moves both.
        Rect Action(string name) => Kit.Box(name, at, Kit.BottomRight, -24, 26, 272, 104);
        return at.Add(
            new PlayerTaskPanel
            {
                Icon = Kit.Tile(Kit.Box("Kind", at, Kit.TopLeft, 24, -20, 112, 112), "Icons/tasks"),
                Description = Kit.Text(Kit.Band("Description", at, 20, 112, 158, 26), TextStyle.Heading),
                ProgressBar = bar,
                ProgressText = count,
                RewardIcon = Kit.Icon(Kit.Box("Icon", reward, Kit.Left, 6, 0, 72, 72), "Icons/coins"),
                RewardText = Kit.Text(Kit.Fill("Amount", reward, 78, 6), TextStyle.Body, "", Align.Middle),
                ClaimButton = Kit.Button(Action("Claim"), Paint.Green, "claim"),
                GoToButton = Kit.Button(Action("Go"), Paint.Lilac, "tasks.go"),
                SwipeSpriteColl = new(
                    new SwipeSpritesInColl.SwipingItem(plate, plate.Sprite, Assets.Require<Sprite>("Kit/BubbleGold"))
                ),
                Animator = at.Add(new StatePlayer { Machine = Dealing }),
            }
        );
    }

    /// <summary>
    /// Each clip sets both values, so none inherits a half-finished pose. Claim ends at size 1 -
    /// 0.25 = 0.75 and alpha 0, and Idle then brings the card back to 1 and 1 for its next task.
    /// Ready swings by 0.012 around 1 over a full sine, which starts and ends at 1, so its loop has
    /// no jump.
    /// </summary>
    private static void Pose(Node card, float size, float alpha)
    {
        card.LocalScale = new(size);
        card.Get<Group>()!.Alpha = alpha;
    }

    private static void Sample(Rect screen, params PlayerTask[] tasks)
    {
        var window = MainWindow.Open<PlayerTasksWindow>(Path, screen);
        window.Init(TaskPictures.RewardOf);
        foreach (var task in tasks)
            window.InitPlayerTaskPanel(task);
        // With no tasks passed, this shows the completed panel, as in the sample TasksDone.
        window.SetAllTaskCompleted(tasks.Length == 0);
    }
}
