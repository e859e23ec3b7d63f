/*
 * Builds the campaign button's nodes and hands them to an OpenADCampaignButton, whose own methods
 * then switch and fill them. Make does the building: Pill and Parcel supply repeated pieces, and
 * Moods supplies the looping movements that the button picks by state name. The rest serves the
 * gallery, where Sample makes one button per entry of States, puts it into the same starting
 * condition with ShowNew and then applies that entry. Entries therefore describe only what differs
 * from a new day.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The campaign on the main screen: its time runs round the button, and the day's box waits beside it.</summary>
internal static class CampaignButton
{
    private const float PillHeight = 42;
    private const long Hour = TimeFormatter.HOUR;

    /// <summary>For the gallery.</summary>
    private static readonly Action<OpenADCampaignButton>[] States =
    [
        button => button.EnableLootboxBlock(false),
        _ => { },
        button => Run(button, 598, 1),
        button =>
        {
            // Run leaves the two signs alone, so the swap from video to ticket is made by hand.
            Run(button, 1187, 2);
            button.AdsIcon!.Active = false;
            button.TicketsIcon!.Active = true;
        },
        button => Run(button, 1790, 3),
        button => Rest(button, Hour - 60, 23 * Hour + 58 * 60),
        button =>
        {
            // 48 * 60 + 48 is 2928 seconds, a cooldown of less than an hour, unlike the 23 hours
            // and 58 minutes of the entry before.
            Rest(button, Hour, 48 * 60 + 48);
            button.AdsIcon!.Active = false;
        },
        button =>
        {
            // Hiding the content takes the icon and both signs away at once. The clock is its
            // sibling under the face and so stays visible.
            button.HideWhenAdsLoadingBlock!.Active = false;
            button.LoadingIcon!.Active = true;
        },
    ];

    public static void Add() => Gallery.Add("Hud/Campaign", (screen, _) => Sample(screen));

    /// <summary>
    /// Expects the parts of a finished round button, including its face and icon, and builds on
    /// them. The caller must still add the returned component to a node, as Sample does.
    /// </summary>
    public static OpenADCampaignButton Make(RoundParts at)
    {
        var body = at.Button.Face!.Node;
        var ring = MainHud.TimeRing(at.At, at.At.Extra.X);
        var track = ring.Node.Parent!;
        // The track is made after the face, so it is given the face's index rather than the place
        // that the order of creation would leave it.
        track.Index = body.Index;

        var content = Kit.Fill("Content", body);
        // Moves the existing icon into the content block, so that it is hidden along with the
        // video and ticket signs while adverts load.
        at.Icon.Node.Put(content, Keep.Local);
        var loading = Kit.Box("Loading", body, Kit.Middle, 0, 4, 76, 76);
        Kit.Icon(loading, "Icons/clockViolet");
        loading.Add(new Turning());

        var addition = Kit.Box("Addition", body, Kit.Bottom, 0, -14, 112, PillHeight);
        var time = Pill("Left", body, -14, MainHud.ClockPillWidth);
        time.Icons = "timer_AD";
        var box = Kit.Box("Box", at.At, Kit.Left, -146, -2, 112, 124);
        box.Add(new Image());
        box.Add(new ButtonHint { Name = "campaign.daily" });
        // Ties the box to the button's own hint; if the button has none, nothing happens.
        at.At.Get<ButtonHint>()?.Companion = box;
        var ready = Kit.Fill("Ready", box);
        Kit.Icon(Kit.Fill("Glow", ready, -50, -50, -56, -32), "Kit/Halo", Colours.Highlight);
        var active = Kit.Fill("Active", box);
        var parcel = Parcel(active);
        var count = Pill("Count", active, -6, 84);
        var inactive = Kit.Fill("Inactive", box);
        // The box has two parcels, one in each block. This grey one stands still, as only the
        // parcel of the active block is passed to Moods.
        Parcel(inactive).Grey = true;
        var cooldown = Pill("Cooldown", inactive, -6, 112);
        cooldown.Size = 24;
        var tick = Kit.Box("Tick", ready, Kit.Bottom, 0, -8, 48, 48);
        Kit.Icon(tick, "Kit/Disc", Colours.Row);
        Kit.Icon(Kit.Fill("Check", tick, 6, 6, 6, 6), "Icons/check");

        // These blocks start hidden and wait for the component to show them. A pill is hidden
        // through its label's parent, since Pill returns the label and not the box round it.
        foreach (var later in new[] { ready, inactive, time.Node.Parent! })
            later.Active = false;
        count.Text = "0/3";
        ring.Fill = 0;

        return new OpenADCampaignButton
        {
            Indication = at.Dot,
            ProgressBar = track.Add(new ProgressBarRound { Ring = ring }),
            RewardWatchCounterText = count,
            RewardWatchBlock = count.Node.Parent,
            RewardCDTimerText = cooldown,
            RewardCDTimerBlock = cooldown.Node.Parent,
            AdCampaignRemainigTimeText = time,
            AdCampaignTimerBlock = time.Node.Parent,
            AdditionText = Kit.Badge(addition, Paint.Violet),
            InactiveAdCampaignText = addition,
            RewardActive = active,
            RewardInactive = inactive,
            RewardReadyBG = ready,
            HideWhenAdsLoadingBlock = content,
            LoadingIcon = loading,
            AdsIcon = MainHud.VideoSign(content),
            TicketsIcon = Kit.Icon(Kit.Box("Ticket", content, Kit.TopLeft, -20, 14, 60, 60), "Icons/tickets").Node,
            LootboxBlock = box,
            LootboxButton = box.Add(new Button()),
            Animator = at.At.Add(new StatePlayer { Machine = Moods(at.Icon.Node, parcel.Node), KeepsState = true }),
        };
    }

    /// <summary>
    /// The picture fills a child of the place, so it can be turned without moving the place itself.
    /// </summary>
    private static Image Parcel(Rect on)
    {
        var place = Kit.Box("Place", on, Kit.Top, 0, 0, 96, 96);
        return Kit.Icon(Kit.Fill("Parcel", place), "Icons/FreeLootbox");
    }

    /// <summary>
    /// Returns the label, whose node is a direct child of the pill. Make relies on this wherever it
    /// takes Node.Parent as the block to show or hide, so put no node between them.
    /// </summary>
    private static Label Pill(string name, Node on, float y, float width)
    {
        var pill = Kit.Box(name, on, Kit.Bottom, 0, y, width, PillHeight);
        Kit.Surface(pill, "Plum").Catches = false;
        var label = Kit.Text(Kit.Fill("Text", pill, 7, 7), TextStyle.Small, Colours.PlumRim);
        label.SmallestSize = 20;
        label.Wraps = false;
        return label;
    }

    /// <summary>It sways while it runs and calls while it doesn't; a box that is ready rattles.</summary>
    private static StateMachine Moods(Node icon, Node parcel)
    {
        // The sway makes one full swing of 4 degrees per loop and ends where it began, so the seam
        // doesn't jump. Abs turns one swing of Burst into two swellings within the first quarter:
        // about 1.09 at t = 0.06, then about 1.03 at t = 0.19. The rattle fits three swings into
        // the first 0.72 of its 1.6 seconds. Burst reaches zero at the end of its share, so the
        // pause begins smoothly.
        return new StateMachine()
            .State(OpenADCampaignButton.IdleAnim, Loop(3, t => Pose(sway: 4 * MathF.Sin(t * MathF.Tau))))
            .State(
                OpenADCampaignButton.InactiveAdAnim,
                Loop(3.2f, t => Pose(swell: 0.12f * MathF.Abs(Burst(t, 0.25f, 1))))
            )
            .State(OpenADCampaignButton.BoxReadyAnim, Loop(1.6f, t => Pose(rattle: Burst(t, 0.45f, 3))));

        static Clip Loop(float seconds, Action<float> pose) => new("mood", seconds, (_, t) => pose(t), loop: true);

        // Sets all three values each time, with zero for those not named. A state thereby clears
        // what the last one left, such as an icon caught in mid-sway.
        void Pose(float sway = 0, float swell = 0, float rattle = 0)
        {
            icon.LocalAngles = new(0, 0, sway);
            icon.LocalScale = new Vector3(1 + swell);
            parcel.LocalAngles = new(0, 0, 11 * rattle);
        }
    }

    /// <summary>Some swings that die away within the first share of a clip.</summary>
    private static float Burst(float t, float share, int swings) =>
        t < share ? MathF.Sin(t / share * swings * MathF.Tau) * (1 - t / share) : 0;

    private static void Sample(Rect screen)
    {
        for (int i = 0; i < States.Length; i++)
        {
            // Two columns and four rows, by whole-number division: i = 0 lands at (-140, 330) and
            // i = 7 at (260, -330).
            var place = new Vector2(i % 2 * 400 - 140, 330 - i / 2 * 220);
            var button = new Template<OpenADCampaignButton>(() =>
            {
                var at = Kit.Box("Campaign", null, Kit.Middle, place.X, place.Y, 116, 122);
                var (round, dot, icon) = Kit.RoundButton(at, Topic.Garage, "Icons/campaign");
                return at.Add(Make(new(at, round, dot, icon, MainHud.Time(round))));
            }).Make(screen);
            // Must come before the entry, which changes only some of the settings; the empty entry
            // shows just this.
            ShowNew(button);
            States[i](button);
        }
    }

    /// <summary>As a new day finds it.</summary>
    private static void ShowNew(OpenADCampaignButton button)
    {
        button.EnableIndication(true);
        button.SetRewardCdTimerActive(false);
        button.SetRewardCount(0, 3);
        button.SetRewardReady(false);
        button.SetAdCampaignActive(false);
    }

    private static void Run(OpenADCampaignButton button, long seconds, int count)
    {
        // A running campaign needs no call for attention, so the dot goes off. The box counts as
        // ready at exactly 3, the same total that is shown in the counter.
        button.EnableIndication(false);
        button.SetTimer(seconds, Hour);
        button.SetRewardCount(count, 3);
        button.SetRewardReady(count == 3);
        button.SetAdCampaignActive(true);
    }

    private static void Rest(OpenADCampaignButton button, long seconds, long cooldown)
    {
        // Run comes first because it sets the count to 0 and the box to not ready; the cooldown is
        // then laid over a campaign that is still running.
        Run(button, seconds, 0);
        button.SetRewardCdTimerActive(true);
        button.SetRewardCdTimer(cooldown);
    }
}
