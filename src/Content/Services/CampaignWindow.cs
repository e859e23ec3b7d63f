/*
 * Registers the campaign window with Assets and puts three samples of it in the gallery. Build
 * lays out the picture, the time bar, the daily reward and the video button, then hands the
 * finished nodes to a new AdCamaignPanel, which is what callers work with. The reward block holds
 * two layouts in one place, one for collecting presses and one for waiting, and the second is
 * hidden when built. Each sample goes through Open, which fills the panel with fixed figures
 * before the sample adds its own state.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The campaign at length: what it brings, how long it lasts, and the way to the day's box.</summary>
internal static class CampaignWindow
{
    public const string Path = "Windows/Campaign";
    /// <summary>
    /// Sets how many marks Build makes, and is also the count that the "Ready" sample passes as
    /// pressed, so that sample follows if the number changes.
    /// </summary>
    private const int Marks = 3;

    public static void Add()
    {
        Assets.Add(Path, () => new Template<AdCamaignPanel>(Build));
        Gallery.Add(Path, (screen, _) => Open(screen, count: 2));
        Gallery.Add(Path + "Ready", (screen, _) => Open(screen, Marks));
        Gallery.Add(
            Path + "Taken",
            (screen, _) =>
            {
                // Open has already filled the bar and the marks here; the two calls after it only
                // add the waiting state of the reward.
                var window = Open(screen, count: 0);
                window.EnableCooldownRewardTimer(true);
                window.SetRewardCooldownTimerText(40_271);
            }
        );
    }

    private static AdCamaignPanel Open(Rect screen, int count)
    {
        var window = MainWindow.Open<AdCamaignPanel>(Path, screen);
        window.UpdateValues(600, 3600, 1.5f);
        // The bar gets a value and its maximum: 1187 of 3600 fills about a third.
        window.SetBarValue(1187, 3600);
        window.SetPressedCount(count);
        return window;
    }

    private static AdCamaignPanel Build()
    {
        var frame = Kit.Window("Campaign", null, 900, 960, "campaign.title", Topic.Garage);
        var body = frame.Body;
        Kit.Tile(Kit.Box("Picture", body, Kit.TopLeft, 0, 0, 200, 200), "Icons/campaign", 18);
        // The last 190 keeps the right end of the band free for the "Most" box below, which is 180
        // wide and sits at the same height, 232.
        var (bar, left) = Kit.TextBar(Kit.Band("Bar", body, 232, 60, 0, 190), Colours.Wheat);

        var reward = Kit.Band("Reward", body, 324, 260);
        Kit.Surface(reward, "Trough");
        Kit.Text(Kit.Band("Title", reward, 14, 60, 30, 30), TextStyle.Heading, "campaign.daily", Align.Middle);
        // Has the same insets as "Taken" below, because the two stand in for each other; change
        // both together.
        var active = Kit.Fill("Active", reward, 30, 30, 84, 24);
        var counters = new List<Image>();
        var checks = new List<Image>();
        for (int i = 0; i < Marks; i++)
        {
            // Marks are 108 wide and 122 apart, which leaves 14 between them. The third ends at 2
            // * 122 + 108 = 352 and the box follows at 366, so another mark would run into the box
            // unless that is moved too.
            var mark = Kit.Box("Mark", active, Kit.Left, i * 122, 0, 108, 108);
            // Each pass adds one entry to counters and one to checks, so the same index means the
            // same mark in both lists.
            counters.Add(Kit.Surface(mark, "ButtonGrey"));
            Kit.Icon(Kit.Fill("Video", mark, 20, 20, 16, 24), "Icons/play");
            var check = Kit.Box("Check", mark, Kit.TopRight, 10, 14, 48, 48);
            checks.Add(Kit.Icon(check, "Kit/Disc", Colours.Row));
            Kit.Icon(Kit.Fill("Tick", check, 6, 6, 6, 6), "Icons/check");
        }
        Kit.Icon(Kit.Box("Box", active, Kit.Left, 366, 0, 140, 140), "Icons/FreeLootbox");
        var taken = Kit.Fill("Taken", reward, 30, 30, 84, 24);
        Kit.Icon(Kit.Box("Box", taken, Kit.Middle, -170, 0, 140, 140), "Icons/FreeLootbox").Grey = true;
        // Without this both layouts would show at once, one on top of the other.
        taken.Active = false;
        return frame.Root.Add(
            new AdCamaignPanel
            {
                CloseButton = frame.Close,
                DescriptionText = Kit.Text(Kit.Band("Description", body, 0, 200, 230), TextStyle.Body),
                TimerSlider = bar.Node.Parent!.Add(new ProgressBar { FillImg = bar }),
                TimerText = left.Node.Add(new SimpleTimer { TimeText = left }),
                MaxTimeText = Kit.Text(
                    Kit.Box("Most", body, Kit.TopRight, 0, -232, 180, 60),
                    TextStyle.Body,
                    "",
                    Align.Middle
                ),
                RewardBlock = reward,
                RewardActiveBlock = active,
                RewardTakenBlock = taken,
                RewardCooldownTimer = Kit.Text(
                    Kit.Box("Cooldown", taken, Kit.Middle, 110, 0, 380, 70),
                    TextStyle.Heading
                ),
                RewardBtn = Kit.Button(Kit.Box("Claim", active, Kit.Right, 0, 0, 260, 108), Paint.Green, "claim"),
                PressedCounters = counters,
                CheckMarks = checks,
                PressedCounterBaseImage = Assets.Require<Sprite>("Kit/ButtonGrey"),
                PressedCounterFilledImage = Assets.Require<Sprite>("Kit/ButtonGreen"),
                WatchAdButton = Kit.Video(
                    Kit.Box("Watch", body, Kit.Bottom, 0, 0, 420, 126),
                    new RewardAdButton(),
                    "campaign.extend"
                ),
            }
        );
    }
}
