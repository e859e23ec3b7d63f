/*
 * Builds the bar that shows the current task and animates it as the task is completed, claimed and
 * replaced. PlayerTaskTopBarView sends the triggers, the state machine answers with clips, and two
 * of those clips call back into the view when they end. Each clip is a function of its share from
 * 0 to 1 that sets the whole look through Pose. The animation runs on the "Moving" node, a direct
 * child of the node with the view, and both View and Pose rely on that layout.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The current task, at the top of the main screen.</summary>
internal static class TaskBar
{
    private const float Width = 760;
    private const float Height = 124;

    /// <summary>
    /// One machine serves all bars, so the clips keep nothing themselves and work on the node they
    /// are given. Complete runs on into the looping Claim, and Collecting waits at its end for the
    /// view. The idle trigger then leads to Arrive if the bar has just left, and from any other
    /// state straight to Idle.
    /// </summary>
    private static readonly StateMachine Glowing = new StateMachine()
        .State("Idle", new Clip("idle", 0, static (bar, _) => Pose(bar, glow: 0, size: 1)))
        .State(
            "Complete",
            new Clip("complete", 0.4f, Complete).At(1, static bar => View(bar).OnCompleteShown()),
            next: "Claim"
        )
        .State("Claim", new Clip("claim", 1.3f, Breathe, loop: true))
        .State("Collecting", new Clip("collecting", 0.35f, Leave).At(1, static bar => View(bar).OnCollected()))
        .State("Arrive", new Clip("arrive", 0.3f, Arrive), next: "Idle")
        .On(PlayerTaskTopBarView.CompleteAnimTrigger, "Complete")
        .On(PlayerTaskTopBarView.ClaimAnimTrigger, "Collecting")
        .On(PlayerTaskTopBarView.InstantClaimStateTrigger, "Claim")
        .On(PlayerTaskTopBarView.InstantIdleStateTrigger, "Arrive", from: "Collecting")
        .On(PlayerTaskTopBarView.InstantIdleStateTrigger, "Idle");

    public static void Add() => Gallery.Add("Progression/Bar", (screen, _) => SampleStates(screen));

    public static void Sample(Rect top)
    {
        // Seven claimed tasks are numbers 0 to 6, which makes number 7 the current one on the bar.
        TaskStrip.Sample(top, claimed: 7);
        Show(top, SampleTask.Of(7, PlayerTaskState.Active, 18));
    }

    /// <summary>The first task of all, on the bar that is there.</summary>
    public static void ShowFirst(Node top)
    {
        // Builds nothing: the bar and the strip must already be below the top node, or the lookups
        // give null and this fails.
        var task = SampleTask.Of(0, PlayerTaskState.Active);
        top.GetBelow<PlayerTaskTopBarView>()!.SetCurrentTask(task, TaskPictures.RewardOf(task)?.RewardSprite);
        var strip = top.GetBelow<PlayerTasksProgressBar>()!;
        strip.SetSpriteHolder(TaskPictures.RewardOf);
        strip.InitProgressBar(SampleTask.Line(claimed: 0));
    }

    /// <summary>What to do now, how far it is, and once it is done what it brings.</summary>
    public static PlayerTaskTopBarView Build(Rect top)
    {
        var at = Kit.Box("Task", top, Kit.Top, 0, -136, Width, Height);
        var moving = Kit.Fill("Moving", at);
        // Pose fades the whole bar through this group.
        moving.Add(new Group());
        // Must stay the first child of Moving, because Pose finds the glow by position and not by
        // name.
        Kit.Icon(Kit.Fill("Glow", moving, -6, -46, -36, -36), "Kit/Glow");

        var press = Kit.Fill("Press", moving, 40, 0, 6, 6);
        press.Add(new Image());
        var body = Kit.Fill("Body", press);
        var plate = Kit.Surface(body, "Bubble");
        var progress = Kit.Box("Progress", body, Kit.Right, -20, 4, 190, 72);
        Kit.Surface(progress, "Tile");
        var reward = Kit.Box("Reward", body, Kit.Right, -14, 3, 200, 86);
        Kit.Surface(reward, "ButtonGreen");
        // The right inset of 222 clears both boxes that can stand there: progress reaches 20 + 190
        // = 210 from the edge, reward 14 + 200 = 214.
        var description = Kit.Text(Kit.Fill("Description", body, 98, 222, 6, 14), TextStyle.Body);
        description.Size = 32;
        description.SmallestSize = 26;
        var count = Kit.Text(Kit.Fill("Text", progress, 8, 8), TextStyle.Body, "", Align.Middle);
        count.Wraps = false;
        count.SmallestSize = 24;

        return at.Add(
            new PlayerTaskTopBarView
            {
                TaskButton = Kit.Sinking(press.Add(new Button { Face = plate }), body),
                Description = description,
                ProgressGO = progress,
                ProgressText = count,
                ProgressBar = Round(Kit.Box("Round", moving, Kit.Left, 0, 0, Height, Height)),
                RewardGO = reward,
                RewardImg = Kit.Icon(Kit.Box("Icon", reward, Kit.Left, 4, 4, 72, 72), "Icons/crystals"),
                RewardText = Kit.Text(
                    Kit.Fill("Amount", reward, 72, 10, 2, 10),
                    TextStyle.Body,
                    Colours.Of(Paint.Green).Rim
                ),
                Backgrounds = new(
                    new SwipeSpritesInColl.SwipingItem(plate, plate.Sprite, Assets.Require<Sprite>("Kit/BubbleGold"))
                ),
                TopTaskGlowAnimator = moving.Add(new StatePlayer { Machine = Glowing }),
            }
        );
    }

    /// <summary>The ring of progress is a button of its own, which opens the window.</summary>
    private static Image Round(Rect at)
    {
        // The button sits on the outer node while the face inside it sinks. Only the ring is
        // returned, since the view has just the progress to set.
        at.Add(new Image());
        var face = Kit.Fill("Face", at);
        var ring = Kit.Ring(face, Colours.Better);
        Kit.Icon(Kit.Fill("Icon", face, 28, 28, 28, 28), "Icons/tasks");
        Kit.Sinking(at.Add(new Button()), face);
        at.Add(new OpenPlayerTasksWindowButton { Indication = Kit.Dot(face) });
        return ring;
    }

    /// <summary>
    /// The clips are given the Moving node, and the view is on its parent.
    /// </summary>
    private static PlayerTaskTopBarView View(Node bar) => bar.Parent!.Get<PlayerTaskTopBarView>()!;

    /// <summary>
    /// Swells to 1.08 halfway and is back at 1 at the end, with full glow, which is where Breathe
    /// starts.
    /// </summary>
    private static void Complete(Node bar, float share) =>
        Pose(bar, glow: share, size: 1 + 0.08f * MathF.Sin(share * MathF.PI));

    /// <summary>
    /// The glow goes from 1 down to 0.5 at half time and back to 1, so the loop has no jump.
    /// </summary>
    private static void Breathe(Node bar, float share) =>
        Pose(bar, glow: 0.75f + 0.25f * MathF.Cos(share * MathF.Tau), size: 1);

    /// <summary>
    /// Ends unseen at size 0.85, the size at which Arrive begins.
    /// </summary>
    private static void Leave(Node bar, float share) =>
        Pose(bar, glow: 1 - share, size: 1 - 0.15f * Ease.InQuad(share), alpha: 1 - share);

    /// <summary>
    /// Fully opaque by half time, while the size is still settling.
    /// </summary>
    private static void Arrive(Node bar, float share) =>
        Pose(bar, glow: 0, size: 0.85f + 0.15f * Ease.OutBack(share), alpha: Math.Min(1, 2 * share));

    /// <summary>
    /// Sets glow, size and alpha on every call, so nothing from an interrupted clip remains.
    /// Without glow the light is switched off altogether.
    /// </summary>
    private static void Pose(Node bar, float glow, float size, float alpha = 1)
    {
        var light = bar.Children[0];
        light.Active = glow > 0;
        light.Get<Image>()!.Colour = Colour.Hex(0xFFFFFF, glow);
        bar.LocalScale = new(size);
        bar.Get<Group>()!.Alpha = alpha;
    }

    private static PlayerTaskTopBarView Show(Rect top, PlayerTask task)
    {
        var bar = new Template<PlayerTaskTopBarView>(() => Build(top)).Make();
        bar.SetCurrentTask(task, TaskPictures.RewardOf(task)?.RewardSprite);
        return bar;
    }

    /// <summary>Regular, with the longest text, completing, claimable and collecting.</summary>
    private static void SampleStates(Rect screen)
    {
        Kit.Surface(Kit.Fill("Ground", screen, -20, -20, -20, -20), "Plate", 0x7FB65A);
        // Rows are 200 apart, enough for a bar 124 high.
        Rect Place(int row) => Kit.Fill("Place", screen, 0, 0, 200 * row);
        Show(Place(0), SampleTask.Of(7, PlayerTaskState.Active, 18));
        Show(Place(1), SampleTask.Of(60, PlayerTaskState.Active, 109));
        Hold(Show(Place(2), SampleTask.Of(2, PlayerTaskState.Active, 1)), "Complete");
        Show(Place(3), SampleTask.Of(16, PlayerTaskState.Finished, 25));
        Hold(Show(Place(4), SampleTask.Of(8, PlayerTaskState.Finished, 1)), "Collecting");

        static void Hold(PlayerTaskTopBarView bar, string state)
        {
            // Stopping the player right after Play freezes the pose, so the clip can't run on and
            // call the view.
            bar.TopTaskGlowAnimator.Play(state, 0.5f);
            bar.TopTaskGlowAnimator.Enabled = false;
        }
    }
}
