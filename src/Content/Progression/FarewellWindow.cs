/*
 * Builds the window that closes a town: a moving sky with the town's picture, four figures, notes
 * on what stays and what comes, and the button to leave. Add registers the template and two
 * gallery samples, which open it by Path and fill it. Cheer animates the sky and finds the rays
 * and the confetti by their position among its children, so it depends on the order in which Build
 * makes them.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The town in the sun one last time, what was achieved there, and the button that hands over its keys.</summary>
internal static class FarewellWindow
{
    public const string Path = "Windows/Farewell";

    /// <summary>
    /// Shared by Build, which makes the pieces, and Cheer, which moves them, so both always deal
    /// with the same number.
    /// </summary>
    private const int Crumbs = 26;

    private static readonly uint[] Confetti = [Colours.Wheat, Colours.Eggs, Colours.Cane, Colours.Milk, 0xF59BB8];
    /// <summary>
    /// One loop lasts 36 seconds. Cheer works everything out from the share of the loop alone and
    /// keeps no state between frames.
    /// </summary>
    private static readonly StateMachine Cheering = new StateMachine().State(
        "Cheer",
        new Clip("cheer", 36, Cheer, loop: true)
    );

    public static void Add()
    {
        Assets.Add(Path, () => new Template<FinishPrestigePanel>(Build));
        Gallery.Add("Progression/Farewell", (screen, _) => Sample(screen, 1, new(36, 41, 12, -1)));
        Gallery.Add("Progression/FarewellLate", (screen, _) => Sample(screen, 4, new(27, 1204, 24, 9)));
    }

    private static FinishPrestigePanel Build()
    {
        var (body, title) = Kit.Demand("Farewell", null, 940, 940);
        var root = (Rect)body.Parent!;
        root.Active = false;
        root.Offset = new(0, -330);
        ((Rect)title.Node.Parent!).Width = 860;
        title.Node.Parent.Get<Image>()!.Sprite = Assets.Require<Sprite>("Kit/Head" + Topic.Towns);
        title.Rim = Colour.Hex(Colours.Of(Topic.Towns).Rim);

        // A point without size, 340 above the top of the window, round which rays, confetti and
        // picture are placed. Index 0 puts it behind the window's other parts.
        var sky = Kit.Box("Sky", root, Kit.Top, 0, 340, 0, 0);
        sky.Index = 0;
        // Must stay the first child of the sky, with the confetti right after it: Cheer turns
        // child 0 and moves children 1 to 26. Halo and town come last, so they lie over the
        // falling pieces and do not shift the count.
        Kit.Icon(new Rect("Rays", sky) { Extra = new(1500) }, "Kit/Rays", Colours.Highlight, 0.75f);
        for (int i = 0; i < Crumbs; i++)
            Kit.Icon(
                new Rect("Crumb", sky) { Extra = new(26 + i % 3 * 7) },
                "Kit/Crumb",
                Confetti[i % Confetti.Length]
            );
        Kit.Icon(new Rect("Halo", sky) { Extra = new(1000) }, "Kit/Halo", 0xFFF3C8, 0.75f);
        var picture = Kit.Icon(new Rect("Town", sky) { Extra = new(700) }, "Kit/Coin");
        sky.Add(new StatePlayer { Machine = Cheering });

        // Four tiles of 198 with gaps of 14 take 834, which fits the window's 940.
        var figures = Kit.Lines(Kit.Band("Figures", body, 200, 320), 0, 14, Align.Middle);
        var tasks = Figure(figures, "tasks", "stats.tasks");
        var orders = Figure(figures, "orders", "stats.orders");
        var cars = Figure(figures, "cars", "stats.cars");
        var derby = Figure(figures, "derby", "stats.rivals");
        Note(492, "prestige.stays");
        Note(536, "prestige.comes");
        var leave = Kit.Button(Kit.Box("Leave", body, Kit.Bottom, 0, 0, 620, 130), Paint.Green, "prestige.leave");
        leave.Node.Add(new Pulse { Body = (Rect)leave.Node, By = 0.04f });
        // For the derby the panel gets the whole tile and the extra note as nodes besides the
        // label, so it can treat them as blocks. The other figures are passed only as labels.
        return root.Add(
            new FinishPrestigePanel
            {
                ClosingByClickAway = false,
                PrestigeSprites = TownPictures.Of,
                PrestigeIcon = picture,
                PrestigeNameText = title,
                BigText = Kit.Text(Kit.Band("Words", body, 0, 180), TextStyle.Heading, "", Align.Middle),
                TasksCount = tasks,
                OrdersCount = orders,
                CarsCount = cars,
                DerbyCount = derby,
                DerbyBlock = derby.Node.Parent!,
                DerbyLuggage = Note(580, "prestige.comes.derby").Node,
                FinishPrestigeButton = leave,
            }
        );

        Label Note(float top, string key) =>
            Kit.Text(Kit.Band("Note", body, top, 44), TextStyle.Small, key, Align.Middle);
    }

    /// <summary>
    /// Returns just the label of the count. Its node sits directly in the tile, which is how Build
    /// reaches the derby's tile through the parent.
    /// </summary>
    private static Label Figure(Rect row, string icon, string key)
    {
        var at = new Rect("Figure", row) { Extra = new(198, 280) };
        Kit.Surface(at, "Row");
        Kit.Icon(Kit.Box("Icon", at, Kit.Top, 0, -16, 124, 124), "Icons/" + icon);
        Kit.Text(Kit.Box("Name", at, Kit.Bottom, 0, 24, 184, 40), TextStyle.Small, key, Align.Middle);
        var count = Kit.Text(Kit.Box("Count", at, Kit.Bottom, 0, 66, 184, 70), TextStyle.Heading, "", Align.Middle);
        count.Size = 58;
        return count;
    }

    /// <summary>The rays turn once while the confetti falls several times, so the clip joins up.</summary>
    private static void Cheer(Node sky, float share)
    {
        // A full turn ends at the angle where it began, so the loop shows no jump.
        sky.Children[0].LocalAngles = new(0, 0, -360 * share);
        for (int i = 0; i < Crumbs; i++)
        {
            // How far the piece has come in its present fall, from 0 to just under 1. Pieces fall
            // 7 to 10 times a loop; being whole numbers, these bring each back to its starting
            // point. The 0.37 spreads the starts: piece 1 at half the loop gives 8 × 0.5 + 0.37 =
            // 4.37, so 0.37.
            float fallen = (share * (7 + i % 4) + i * 0.37f) % 1;
            var crumb = sky.Children[1 + i];
            // 11 and 26 share no factor, so each piece gets a column of its own, and neighbours in
            // number land far apart: piece 0 at -500, piece 1 at about -77. The sine sways it by
            // up to 30 while it drops from 420 to -380.
            crumb.LocalPosition = new(
                -500 + 1000f * (i * 11 % Crumbs) / Crumbs + 30 * MathF.Sin(fallen * 9 + i),
                420 - 800 * fallen,
                0
            );
            // One and a half turns in each fall, with odd and even pieces turning opposite ways.
            crumb.LocalAngles = new(0, 0, (i % 2 * 2 - 1) * 540 * fallen);
            // A piece grows during the first eighth of its fall and shrinks during the last: at
            // 0.05 it has 0.4 of its size. It is at nothing when it jumps from bottom to top,
            // which hides the jump.
            crumb.LocalScale = new(Math.Min(1, 8 * Math.Min(fallen, 1 - fallen)));
        }
    }

    private static void Sample(Rect screen, int town, FinishPrestigePanel.FinishPrestigePanelStatsData stats)
    {
        // Comes before the window is opened on the same screen, so that the dimmer lies beneath
        // it.
        Kit.Dimmer(screen);
        var window = MainWindow.Open<FinishPrestigePanel>(Path, screen);
        window.SetPrestigeNumber(town);
        window.SetStats(stats);
    }
}
