/*
 * Builds the window that lies over an opening box, and the motions in it. Add registers a template
 * whose Build lays out two halves: a single panel with one large card, and a list with pages of
 * small cards. The view gets the parts, the factories for pages and small cards, and FitList,
 * which sizes the list by its number of items. Motion is written as functions of a clip's time, so
 * a pose depends on that time alone.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>What lies over an opening box: the card that flies out of it, and afterwards all of them.</summary>
internal static class LootWindows
{
    /// <summary>
    /// Three to a row with two gaps make 3 * 290 + 2 * 20 = 910, which has to fit the page's width
    /// of 930.
    /// </summary>
    private const float ItemWidth = 290;
    private const float ItemHeight = 336;
    private const float ItemGap = 20;
    private const float DotsHeight = 60;
    private const float AroundPages = 330;

    /// <summary>From the card's place down to the box's mouth.</summary>
    private const float Rise = 640;

    /// <summary>A card has its time set, so it comes and goes quickly and is read in between.</summary>
    private const float FlightSeconds = 0.22f;
    private const float LeavingSeconds = 0.09f;

    private static readonly StateMachine Listing = Opens(
        LootboxOpenAnimationView.OpenBig,
        new Clip("List", 0.35f, static (list, t) => Appear(list, t)),
        new Clip("Unseen", 0, static (list, _) => Appear(list, 0))
    );

    /// <summary>
    /// Both clips take the panel's first child, so Build has to make the Flash box before anything
    /// else in Single. Dark holds the end of the flash, t = 1, where the light is transparent.
    /// </summary>
    private static readonly StateMachine Flashing = Opens(
        LootboxOpenAnimationView.Open,
        new Clip("Flash", 0.45f, static (panel, t) => Flash(panel.Children[0], t)),
        new Clip("Dark", 0, static (panel, _) => Flash(panel.Children[0], 1))
    );

    /// <summary>
    /// The swing is 0 at both ends, so the picture starts and ends at scale 1; at t = 1/6 it stands
    /// at about 1.21.
    /// </summary>
    private static readonly StateMachine Settling = new StateMachine()
        .State("Rest")
        .State(
            RewardEffect.REWARD_LOOTBOX_ANIM_NAME,
            new Clip("Settle", 0.55f, static (picture, t) => picture.LocalScale = new(1 + 0.3f * Swing(t, 1.5f)))
        );

    /// <summary>
    /// Cards of both sizes share this table, so a new grade needs its entry here.
    /// </summary>
    private static readonly Dictionary<LootGrade, LootLook> Looks = new()
    {
        [LootGrade.Common] = Look(Rarity.Common, Colours.Highlight),
        [LootGrade.Rare] = Look(Rarity.Rare, 0x9ADCFF),
        [LootGrade.Epic] = Look(Rarity.Epic, 0xEDB4FF),
        [LootGrade.Legendary] = Look(Rarity.Legendary, 0xFFD84D),
    };

    public static void Add() => Assets.Add("Windows/Loot", () => new Template<LootboxOpenAnimationView>(Build));

    private static LootLook Look(Rarity rarity, uint light) =>
        new(ManagerLooks.Picture("Kit/Card" + rarity), Colour.Hex(Colours.Of(rarity).Rim), Colour.Hex(light));

    /// <summary>
    /// The trigger's word is also the name of the state it leads to. Before comes first and has a
    /// clip of no length, which holds the hidden pose until the trigger comes.
    /// </summary>
    private static StateMachine Opens(string trigger, Clip opening, Clip before) =>
        new StateMachine().State("Before", before).State(trigger, opening).On(trigger, trigger);

    /// <summary>Out, back, and dying away.</summary>
    private static float Swing(float t, float swings) => MathF.Sin(t * MathF.Tau * swings) * (1 - t) * (1 - t);

    private static void Appear(Node list, float t)
    {
        // Fully opaque at t = 0.4, while the scale is still on its way from 0.85 to 1. The Group
        // has to be on the list already, which Build sees to.
        list.Get<Group>()!.Alpha = Math.Min(1, 2.5f * t);
        list.LocalScale = new(0.85f + 0.15f * Ease.OutBack(t));
    }

    private static void Flash(Node light, float t)
    {
        light.Get<Image>()!.Colour = Colour.Hex(0xFFF6D8, 1 - t);
        light.LocalScale = new(0.4f + 0.9f * Ease.OutQuad(t));
    }

    private static LootboxOpenAnimationView Build()
    {
        var root = Kit.Fill("Loot", null);
        root.Active = false;
        var anywhere = Kit.Fill("Anywhere", root);
        anywhere.Add(new Image());
        var single = Kit.Fill("Single", root);
        Kit.Icon(Kit.Box("Flash", single, Kit.Middle, 0, -260, 1500, 1500), "Kit/Halo");
        var counter = Kit.Box("Counter", root, Kit.Bottom, -330, 70, 210, 92);
        var list = Kit.Box("List", root, Kit.Middle, 0, -70, 960, 1390);
        list.Add(new Group());
        Kit.Icon(Kit.Box("Halo", list, Kit.Top, 0, 370, 760, 760), "Kit/Halo", 0xFFF3C8, 0.6f);
        var box = Kit.Icon(Kit.Box("Opened", list, Kit.Top, 0, 220, 280, 280), "Rewards/PremiumLootbox");
        Kit.Header(Kit.Box("Head", list, Kit.Top, 0, 0, 700, 124), Topic.Shop, "box.opened", brindle: false);
        var pages = Kit.Box("Pages", list, Kit.Top, 0, -156, 930, 1030);
        var dots = Kit.Pages(pages);
        var claim = Kit.Button(Kit.Box("Claim", list, Kit.Bottom, 0, 0, 420, 130), Paint.Green, "claim");
        // A page reads the content's height at the moment it is made, so FitList has to run before
        // the pages are built.
        return root.Add(
            new LootboxOpenAnimationView
            {
                DarkBackground = false,
                ClosingByClickAway = false,
                CloseButton = claim,
                SkipStageFullscreenButton = anywhere.Add(new Button()),
                SkipButton = Kit.Button(Kit.Box("Skip", root, Kit.Bottom, 300, 64, 300, 104), Paint.Lilac, "box.skip"),
                Counter = counter,
                RemainingLootCountText = Kit.Counter(counter, "Icons/star"), // as on the backs of the cards that are still in it
                SinglePanelAnimator = single.Add(new StatePlayer { Machine = Flashing }),
                LootItemUIBig = Large(Kit.Box("Reward", single, Kit.Middle, 0, 330, 560, 680)),
                RewardsListAnimator = list.Add(new StatePlayer { Machine = Listing }),
                BoxImage = box,
                BoxSprites = ManagerLooks.BoxPictures("Rewards"),
                Pagination = dots,
                Page = new(() =>
                    Kit.Lines(
                        new Rect("Page") { Extra = new(930, dots.Pages.Content.Height) },
                        3,
                        ItemGap,
                        Align.Middle
                    )
                ),
                SmallItem = new(Small),
                FitList = count => Fit(list, pages, dots.Pages.Content, count),
            }
        );
    }

    private static void Fit(Rect list, Rect pages, Rect content, int items)
    {
        // Whole-number division rounds the rows up: 4 items give 6 / 3 = 2 rows and a height of
        // 712; no items still give one row, 356.
        float height = Math.Max(1, (items + 2) / 3) * (ItemHeight + ItemGap);
        // 300 more than the pages: 156 above them for the heading and 144 below, where the claim
        // button takes 130.
        list.Height = height + DotsHeight + AroundPages - 30;
        pages.Height = height + DotsHeight;
        content.Height = height;
    }

    private static LootCard Large(Rect at)
    {
        at.Active = false;
        // Made before the card and so behind it. It has no size of its own and serves as the point
        // about which rays and halo grow together.
        var light = Kit.Box("Light", at, Kit.Middle, 0, 0, 0, 0);
        var rays = Kit.Icon(Kit.Box("Rays", light, Kit.Middle, 0, 0, 1700, 1700), "Kit/Rays", Colours.Highlight, 0.8f);
        var halo = Kit.Icon(Kit.Box("Halo", light, Kit.Middle, 0, 0, 1300, 1400), "Kit/Halo", Colours.Highlight, 0.7f);
        var card = Kit.Fill("Card", at);
        var paper = Kit.Card(card, Rarity.Common, 108);
        var picture = Kit.Icon(Kit.Box("Picture", paper, Kit.Top, 0, -14, 450, 450), "Rewards/coins");
        var name = Kit.Text(Kit.Box("Name", paper, Kit.Bottom, 0, 4, 510, 84), TextStyle.Heading, "", Align.Middle);
        var amount = Kit.Text(Kit.Box("Amount", card, Kit.Bottom, 0, 18, 520, 96), TextStyle.Reward);
        var back = Kit.Fill("Back", card);
        Kit.Surface(back, "HeadSettings");
        Kit.Icon(Kit.Box("Mark", back, Kit.Middle, 0, 0, 300, 300), "Icons/star");
        // Has to follow the last graphic made under the card, or a later one would be missed.
        foreach (var graphic in card.AllBelow<Graphic>())
            graphic.Catches = false; // a tap on the card hurries the box like any other
        // Turns the clip's share back into seconds, so that the times in Fly hold whatever
        // RevealSeconds is.
        var flight = new Clip(
            "Flight",
            LootboxOpenAnimationView.RevealSeconds,
            (_, t) => Fly(t * LootboxOpenAnimationView.RevealSeconds)
        );
        var machine = new StateMachine().State(RewardEffect.REWARD_LOOTBOX_ANIM_NAME, flight);
        return at.Add(
            new LootCard
            {
                Reward = at.Add(
                    new RewardEffect
                    {
                        RewardImage = picture,
                        RewardAmountText = amount,
                        Animator = at.Add(new StatePlayer { Machine = machine }),
                    }
                ),
                Frame = card.Get<Image>()!,
                Looks = Looks,
                NameText = name,
                Lights = [rays, halo],
            }
        );

        // Out of the box with its back to the player, over, and to rest with a swing.
        void Fly(float time)
        {
            // Three phases, each from 0 to 1: flown takes the first 0.22 seconds, settled the 0.5
            // after it, and gone the last 0.09 before RevealSeconds. Gone is 0 at RevealSeconds -
            // 0.09, 0.5 halfway and 1 at the end.
            float flown = Math.Min(time / FlightSeconds, 1);
            float settled = Math.Clamp((time - FlightSeconds) / 0.5f, 0, 1);
            float gone = Math.Clamp((time - LootboxOpenAnimationView.RevealSeconds) / LeavingSeconds + 1, 0, 1);
            // The cosine stands for the card turning over: -1 is the back, 0 the edge at 0.11
            // seconds, 1 the face.
            float turn = MathF.Cos(MathF.PI * (1 - flown));
            float size =
                (0.2f + 0.8f * Ease.OutQuad(flown)) * (1 + 0.14f * Swing(settled, 1.5f)) * (1 - 0.6f * gone * gone);
            // The back covers the face until the card is edge on, so the change can't be seen.
            back.Active = turn < 0;
            // Starts 640 below its place, overshoots it through OutBack and settles; on leaving it
            // goes 260 further up.
            card.Offset = new(0, -Rise * (1 - Ease.OutBack(flown)) + 260 * gone * gone);
            // The width follows the turn but stops at 0.04, so the card never quite vanishes as it
            // turns over.
            card.LocalScale = new Vector3(Math.Max(MathF.Abs(turn), 0.04f), 1, 1) * size;
            card.LocalAngles = new(0, 0, 14 * (1 - flown) - 3 * Swing(settled, 1));
            amount.Node.LocalScale = new(Ease.OutBack(Math.Min(settled * 4, 1)));
            // The light starts at 0.11 seconds, as the face comes round, and is full at 0.41; it
            // shrinks to nothing as the card leaves.
            light.LocalScale = new(Ease.OutQuad(Math.Clamp((time - FlightSeconds / 2) / 0.3f, 0, 1)) * (1 - gone));
            rays.Node.LocalAngles = new(0, 0, -16 * time);
        }
    }

    private static LootCard Small()
    {
        var at = new Rect("Item") { Extra = new(ItemWidth, ItemHeight) };
        var paper = Kit.Card(at, Rarity.Common, 62);
        var picture = Kit.Icon(Kit.Box("Icon", paper, Kit.Top, 0, -4, 176, 176), "Icons/coins");
        // The animator sits on the picture's node, so Settling swings the picture alone and leaves
        // the frame and the texts still.
        return at.Add(
            new LootCard
            {
                Reward = at.Add(
                    new RewardEffect
                    {
                        RewardImage = picture,
                        RewardAmountText = Kit.Text(
                            Kit.Box("Amount", at, Kit.Bottom, 0, 12, 270, 54),
                            TextStyle.Number
                        ),
                        Animator = picture.Node.Add(new StatePlayer { Machine = Settling }),
                    }
                ),
                Frame = at.Get<Image>()!,
                Looks = Looks,
                NameText = Kit.Text(
                    Kit.Box("Name", paper, Kit.Bottom, 0, 4, 262, 70),
                    TextStyle.Small,
                    "",
                    Align.Middle
                ),
            }
        );
    }
}
