/*
 * Lays out the main window of the pass. Build sets the counter, the deadline and the track at the
 * top, then makes one panel for each day. A panel has its own tab and its own list of missions,
 * and all panels cover the same area, so their tabs form a row while their lists lie on top of
 * each other. Rows and tabs are made with all their possible looks at once, and the game's
 * components are given these to choose from.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The pass: sprouts and time, the track, seven tabs, and the missions of the chosen day.</summary>
internal static class PassWindow
{
    public const string Path = "Windows/Pass";

    /// <summary>
    /// Each day gets this many rows, whatever the tables hold; a day with more missions needs a
    /// higher number here.
    /// </summary>
    private const int Missions = 5;
    private const float TrackTop = 80;
    /// <summary>
    /// Tabs start below the track: 80 + 476 + 18 = 574.
    /// </summary>
    private const float TabsTop = TrackTop + RewardTrack.Height + 18;
    private const float TabWidth = 124;
    private const float TabHeight = 116;
    /// <summary>
    /// Seven tabs span 6 × 134.6 + 124, about 932, which is the width RewardTrack is laid out for.
    /// Change step and tab width together.
    /// </summary>
    private const float TabStep = 134.6f;
    private const float RowHeight = 135;

    public static NewbiePassWindow Build()
    {
        var frame = Kit.Window("Pass", null, 1000, 1660, "pass.title", Topic.Towns);
        var points = Kit.Counter(Kit.Box("Points", frame.Body, Kit.TopLeft, 6, 0, 220, 66), "Icons/sprouts");
        return frame.Root.Add(
            new NewbiePassWindow
            {
                CloseButton = frame.Close,
                Timer = Kit.Deadline(Kit.Box("Timer", frame.Body, Kit.TopRight, 0, 0, 440, 66)),
                Track = RewardTrack.Build(Kit.Band("Track", frame.Body, TrackTop, RewardTrack.Height), points, true),
                DaysPanels = [.. Enumerable.Range(1, NewbiePassController.MaxDays).Select(day => Day(frame.Body, day))],
            }
        );
    }

    private static DayPanel Day(Rect body, int day)
    {
        var root = Kit.Fill("Day" + day, body, 0, 0, TabsTop);
        // The root covers the full width for every day, so only the tab is shifted: day 1 stands
        // at 0 and day 3 at 269.2.
        var tab = Kit.Box("Tab", root, Kit.TopLeft, (day - 1) * TabStep, 0, TabWidth, TabHeight);
        tab.Add(new Image());
        var face = Kit.Fill("Face", tab);
        // The four looks fill the same face on top of each other. They are made before the number
        // and the dot, which therefore lie above whichever look is shown.
        var button = new DayButton
        {
            SelectButton = Kit.Sinking(tab.Add(new Button()), face),
            BlockedState = TabLook(face, "ButtonGrey", Colours.Of(Paint.Grey).Rim, "Icons/lock"),
            ActiveState = TabLook(face, "ButtonLilac", Colours.Of(Paint.Lilac).Rim),
            SelectedState = TabLook(face, "Tab" + Topic.Towns, Colours.Of(Topic.Towns).Rim),
            CompleteState = TabLook(face, "ButtonGreen", Colours.Of(Paint.Green).Rim, "Icons/check"),
        };
        // Comes after the button because it needs the finished locked look.
        tab.Add(new ButtonHint { Locked = "pass.day.locked", Lock = button.BlockedState });
        var list = Kit.Fill("Missions", root, 0, 0, TabHeight + 12);
        var rows = Kit.List(list);
        return root.Add(
            new DayPanel
            {
                SelectButton = button,
                DayText = Kit.Text(Kit.Band("Number", face, 48, 54), TextStyle.Number),
                Indication = Kit.Dot(face),
                Scroll = list.Get<ScrollView>()!,
                MissionRewards = [.. Enumerable.Range(0, Missions).Select(_ => Mission(rows))],
            }
        );
    }

    /// <summary>Above the number stands a sign, or else the word for a day.</summary>
    private static Rect TabLook(Rect face, string surface, uint rim, string? sign = null)
    {
        // The surface's name also names the node. The rim colours only the word, so it has no
        // effect on a look with a sign.
        var look = Kit.Fill(surface, face);
        Kit.Surface(look, surface);
        if (sign is null)
            Kit.Text(Kit.Band("Word", look, 12, 40, 8, 8), TextStyle.Small, rim, "pass.day");
        else
            Kit.Icon(Kit.Box("Sign", look, Kit.Top, 0, -8, 46, 46), sign);
        return look;
    }

    private static NewbieMissionReward Mission(Rect list)
    {
        var row = Kit.Band("Mission", list, 0, RowHeight);
        Kit.Surface(row, "Row");
        var icon = Kit.Tile(Kit.Box("Kind", row, Kit.Left, 14, 3, 102, 102), "Icons/tasks");
        var text = Kit.Text(Kit.Band("Text", row, 10, 52, 132, 224), TextStyle.Body);
        text.SmallestSize = 27;
        var (bar, count) = Kit.TextBar(Kit.Band("Progress", row, 66, 44, 130, 232), Colours.Wheat);
        // The shadow is made after the icon, text and bar but before the states, so it darkens the
        // former and leaves the state at the right clear.
        var shadow = Kit.Surface(Kit.Fill("Shadow", row), "Row", Colours.Trough, 0.45f);

        // All four states use this one box, so they would cover each other if more than one were
        // shown.
        Rect State(string name) => Kit.Box(name, row, Kit.Right, -14, 3, 204, 104);
        var blocked = State("Blocked");
        Kit.Icon(Kit.Box("Lock", blocked, Kit.Middle, 0, 0, 80, 80), "Icons/lock");
        var active = State("Active");
        Kit.Surface(active, "Tile");
        var promised = Kit.Text(Kit.Fill("Points", active, 8, 8), TextStyle.Heading, "", Align.Middle);
        var (claim, _) = Kit.GainButton(State("Ready"), Paint.Green, "claim");
        var complete = State("Complete");
        Kit.Icon(Kit.Box("Check", complete, Kit.Middle, 0, 0, 88, 88), "Icons/check");
        // The same points are written in two places, on the active tile and on the claim button,
        // so both labels are passed. The ready state is the button's own node.
        return row.Add(
            new NewbieMissionReward
            {
                RewardButton = claim,
                MissionRewardText = text,
                ProgressFill = bar,
                ProgressText = count,
                FillInProgress = Colour.Hex(Colours.Wheat),
                FillComplete = Colour.Hex(Colours.Of(Paint.Green).Face),
                BlockedState = blocked,
                ActiveState = active,
                ReadyState = claim.Node,
                CompleteState = complete,
                Shadow = shadow.Node,
                RewardValueTexts = [promised, claim.Caption!],
                IconImage = icon,
            }
        );
    }
}
