/*
 * Builds the delivery window from Kit's parts and registers it as a template under Path. Build
 * lays two pages over the same frame body, the cases and the list of chances, and hands the parts
 * that change to SpecialDeliveryWindow. Case makes one card of the grid, Chances the second page,
 * and Chance the card which that page repeats. Positions are fixed numbers that depend on one
 * another, so a changed size usually means changing its neighbours.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The level above, six cases, and the wait for new ones below. The list of chances lies in the same frame.</summary>
internal static class DeliveryWindow
{
    public const string Path = "Windows/Delivery";
    /// <summary>
    /// Six cases make two rows of three. Their height, 2 * 392 + 20 = 804, is just that of the
    /// grid's band, so a third row would need a new layout.
    /// </summary>
    private const int Cases = 6;
    /// <summary>
    /// Shared by the button at the foot of each page and by the level picker with its arrows.
    /// </summary>
    private const float FootHeight = 104;

    public static void Add() => Assets.Add(Path, () => new Template<SpecialDeliveryWindow>(Build));

    private static SpecialDeliveryWindow Build()
    {
        var frame = Kit.Window("Delivery", null, 960, 1370, "title.specialdelivery");
        var page = Kit.Fill("Cases", frame.Body);
        var level = Kit.Band("Level", page, 0, 200);
        Kit.Surface(level, "Row");
        var medal = Kit.Icon(Kit.Box("Medal", level, Kit.Left, 22, 2, 136, 142), "Kit/RoundOrders");
        var bar = Kit.Box("Bar", level, Kit.Left, 176, -32, 426, 58);
        var (fill, count) = Kit.TextBar(bar, Colours.Wheat);
        // Both marks take the same spot at the bar's right end and neither is hidden here; which
        // one shows is left to the window.
        var ready = Goal(bar, "Ready", "Icons/star");
        var notReady = Goal(bar, "NotReady", "Icons/delivery");

        // The green button and the plain tile lie on the same spot and carry the same icon and
        // amount, one for a reward to claim, the other for one still promised.
        var upgrade = Kit.Button(RewardPlace(level, "Upgrade"), Paint.Green);
        var fake = RewardPlace(level, "Promised");
        Kit.Surface(fake, "Tile");
        var given = LevelIcon(upgrade.Face!.Node);
        var givenAmount = Kit.Text(LevelAmount(upgrade.Face.Node), TextStyle.Number, Colours.Of(Paint.Green).Rim);
        var promised = LevelIcon(fake);
        var promisedAmount = Kit.Amount(LevelAmount(fake), TextStyle.Number);
        Kit.Text(Under(upgrade.Face.Node), TextStyle.Body, Colours.Of(Paint.Green).Rim, "claim");
        Kit.Text(Under(fake), TextStyle.Small, "reward.specialdelivery", Align.Middle);

        // The level's band ends at 200, so the grid begins at 220 and ends at 1024, above the
        // foot.
        var grid = Kit.Lines(Kit.Band("Grid", page, 220, 804), 3, 20);
        Kit.Text(
            Kit.Box("Next", page, Kit.BottomLeft, 6, 20, 320, 64),
            TextStyle.Body,
            "next.specialdelivery",
            Align.Right
        );
        // The caption before it is aligned right and ends at 6 + 320 = 326, which leaves 14 before
        // the countdown at 340.
        var timer = Kit.Countdown(Kit.Box("Timer", page, Kit.BottomLeft, 340, 20, 256, 64));
        timer.Node.Active = true;
        // The initializer runs from top to bottom, so the cases are made in the order 1 to 6 and
        // the info page comes after everything on the first page. Reward icons and texts are
        // listed in the same order, the button's first and the tile's second, so an index means
        // the same place in both.
        return frame.Root.Add(
            new SpecialDeliveryWindow
            {
                CloseButton = frame.Close,
                Bg = page,
                CaseViews = [.. Enumerable.Range(1, Cases).Select(number => Case(grid, number))],
                CurrentLevelBadgeText = Kit.Text(
                    Kit.Fill("Number", medal.Node, 10, 10, 0, 8),
                    TextStyle.Title,
                    Colours.Of(Topic.Orders).Rim
                ),
                CurrentLevelProgressBarText = Kit.Text(
                    Kit.Box("Caption", level, Kit.Left, 182, 36, 430, 56),
                    TextStyle.Heading
                ),
                CasesOpenCountText = count,
                ProgressBarFill = fill,
                ProgressBarClaimReadyBlock = ready,
                ProgressBarClaimNotReadyBlock = notReady,
                UpgradeButton = upgrade,
                FakeUpgradeButton = fake,
                UpgradeButtonRewardIcons = [given, promised],
                UpgradeButtonRewardTexts = [givenAmount, promisedAmount],
                Timer = timer,
                OpenInfoButton = Kit.Button(
                    Kit.Box("Chances", page, Kit.BottomRight, 0, 0, 272, FootHeight),
                    Paint.Lilac,
                    "chances.specialdelivery"
                ),
                InfoPanel = Chances(Kit.Fill("Info", frame.Body)),
            }
        );
    }

    private static Node Goal(Rect bar, string name, string icon) =>
        Kit.Icon(Kit.Box(name, bar, Kit.Right, 30, 2, 88, 88), icon).Node;

    private static Rect RewardPlace(Rect level, string name) => Kit.Box(name, level, Kit.Right, -18, 2, 226, 162);

    private static Rect Under(Node place) => Kit.Box("Word", place, Kit.Bottom, 0, 16, 204, 44);

    /// <summary>
    /// The crystals are only the first picture: the window receives both images and can show
    /// another reward in them.
    /// </summary>
    private static Image LevelIcon(Node place) =>
        Kit.Icon(Kit.Box("Icon", place, Kit.TopLeft, 14, -10, 92, 92), "Icons/crystals");

    private static Rect LevelAmount(Node place) => Kit.Box("Amount", place, Kit.TopRight, -10, -28, 112, 56);

    private static SpecialDeliveryCaseView Case(Rect grid, int number)
    {
        // Starts inactive, so a new window shows no case until one is switched on. Three cards and
        // two gaps are 3 * 284 + 2 * 20 = 892 wide.
        var at = new Rect("Case" + number, grid) { Extra = new(284, 392), Active = false };
        Kit.Surface(at, "Row");
        // Ends at 12 + 250 = 262; the buttons begin at 392 - 18 - 102 = 272, which leaves 10
        // between them.
        var sky = Kit.Band("Sky", at, 12, 250, 12, 12);
        Kit.Surface(sky, "Plate", Colours.Of(Topic.Orders).Shine);
        Kit.Icon(Kit.Fill("Halo", sky), "Kit/Halo", 0xFFFFFF, 0.9f);
        // Its sprite is read again below as ActiveSprite, so the closed picture is named only
        // once.
        var box = Kit.Icon(Kit.Box("Box", sky, Kit.Middle, 0, 0, 236, 236), "Delivery/caseClosed");
        var opened = Price("Opened");
        Kit.Icon(Kit.Box("Check", opened, Kit.Middle, 0, 2, 88, 88), "Icons/check");
        return at.Add(
            new SpecialDeliveryCaseView
            {
                BoxIcon = box,
                ActiveSprite = box.Sprite!,
                InactiveSprite = Assets.Require<Sprite>("Delivery/caseOpen"),
                ClaimedCheckmark = opened,
                FreeButton = Kit.Button(Price("Free"), Paint.Green, "box.open"),
                HardMoneyButton = Kit.Price<HardMoneyButton>(Price("Buy"), Paint.Blue),
                RewardAdButton = Kit.Video(Price("Video"), new RewardAdButton(), "box.open"),
            }
        );

        // The checkmark and the three kinds of button all get this same place, so a case should
        // show one of them at a time.
        Rect Price(string name) => Kit.Box(name, at, Kit.Bottom, 0, 18, 262, 102);
    }

    private static SpecialDeliveryInfoPanel Chances(Rect page)
    {
        var picker = Kit.Band("Picker", page, 0, FootHeight);
        // Kept 136 from either side: 120 for the arrow and 16 of air.
        var caption = Kit.Value(Kit.Fill("Level", picker, 136, 136, 12, 16));
        return page.Add(
            new SpecialDeliveryInfoPanel
            {
                SelectedLevelText = caption,
                SelectPreviousLevel = Arrow(Kit.Box("Previous", picker, Kit.Left, 0, 0, 120, FootHeight), -90),
                SelectNextLevel = Arrow(Kit.Box("Next", picker, Kit.Right, 0, 0, 120, FootHeight), 90),
                InfoCardsHolder = Kit.Lines(Kit.Band("Cards", page, 124, 900), 4, 16),
                InfoCard = new(Chance),
                CloseButton = Kit.Button(
                    Kit.Box("Back", page, Kit.Bottom, 0, 0, 420, FootHeight),
                    Paint.Lilac,
                    "back.specialdelivery"
                ),
            }
        );
    }

    /// <summary>
    /// The picture points down, so -90 turns it to the left and 90 to the right. Only the tip is
    /// turned; the button keeps its upright shape.
    /// </summary>
    private static Button Arrow(Rect at, float turn)
    {
        var button = Kit.Button(at, Paint.Lilac);
        var tip = Kit.Box("Tip", button.Face!.Node, Kit.Middle, 0, 4, 56, 42);
        Kit.Icon(tip, "Kit/TailDown");
        tip.LocalAngles = new(0, 0, turn);
        return button;
    }

    /// <summary>
    /// Called through the InfoCard template, so the card is made without a parent. Four of them and
    /// three gaps are 4 * 211 + 3 * 16 = 892 wide, like the cases; three rows take 899 of the
    /// holder's 900, so there is room for twelve.
    /// </summary>
    private static SpecialDeliveryInfoCard Chance()
    {
        var at = new Rect("Chance") { Extra = new(211, 289) };
        Kit.Surface(at, "Row");
        var tile = Kit.Band("Reward", at, 10, 208, 10, 10);
        Kit.Surface(tile, "Tile");
        return at.Add(
            new SpecialDeliveryInfoCard
            {
                Icon = Kit.Icon(Kit.Box("Icon", tile, Kit.Top, 0, -6, 156, 156), "Icons/coins"),
                RewardValueText = Kit.Amount(Kit.Box("Amount", tile, Kit.Bottom, 0, 6, 184, 50), TextStyle.Number),
                ChanceText = Kit.Text(
                    Kit.Box("Chance", at, Kit.Bottom, 0, 16, 190, 50),
                    TextStyle.Body,
                    "",
                    Align.Middle
                ),
            }
        );
    }
}
