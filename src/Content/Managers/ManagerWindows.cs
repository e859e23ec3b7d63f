/*
 * Builds the window of a single manager and the popup that offers missing upgrade resources, and
 * registers both under asset paths. Build lays out rows from top to bottom: card, biography,
 * effect and upgrade. It then hands their parts to a ManagerWindow, which fills them when it is
 * activated. Parts for the different kinds of manager, such as the claim button and the storage
 * lines, are all built at once, since one window serves them all. The small methods below Build
 * make pieces of it, and Offer stands on its own.
 */
using Engine;
using Game;

namespace Content;

/// <summary>One manager's window, and the offer of what his next level lacks.</summary>
internal static class ManagerWindows
{
    /// <summary>
    /// Four lines start 6 below the top of the storage band, so they end at 6 + 4 * 66 = 270. The
    /// automation tile begins at 484 - 8 - 190 = 286, which leaves 16 between them; a fifth line
    /// would run into the tile.
    /// </summary>
    private const float LineHeight = 66;

    public static void Add()
    {
        // The paths are plain strings that ManagersFeature and ManagerSamples repeat, so a change
        // here has to be made there as well.
        Assets.Add("Windows/Manager", () => new Template<ManagerWindow>(Build));
        Assets.Add("Windows/ManagerOffer", () => new Template<BuyManagerUpgradeResourcesOfferWindow>(Offer));
    }

    private static ManagerWindow Build()
    {
        var frame = Kit.Window("Manager", 960, gap: 14, "", Topic.Managers);
        var body = frame.Body;
        var card = Kit.Row("Card", 380, body);
        var ground = Kit.Surface(card, "CardRare");
        // Ends at 14 + 344 = 358 from the left; the texts of the card start at 384.
        var paper = Kit.Box("Paper", card, Kit.TopLeft, 14, -14, 344, 344);
        Kit.Surface(paper, "Paper");
        // The square has to cover the paper at every angle, because it turns. Half its side is
        // 380, while the farthest corner of the paper is about 258 from its centre, the shift of
        // 20 included.
        var rays = ManagerLooks.Rays(paper, 0, 760);
        rays.Node.Add(new Rotate { z = -8 });
        var portrait = Kit.Fill("Portrait", paper, 6, 6);
        var icon = Kit.Face(portrait, "manager");
        var perk = Kit.Tile(Kit.Box("Perk", card, Kit.TopRight, -24, -140, 124, 124), "Icons/wheat");
        var bio = Kit.Fill("Text", Kit.Row("Bio", 170, body), 20, 20);
        // Given no height of its own: it fits itself to the bands inside, whose heights differ
        // greatly, 124 for a single value and 484 for storage.
        var effect = Kit.Lines(Kit.Row("Effect", 0, body), gap: 6, fits: true);
        // Kit.Lines has put the Flow on this Rect, and only the padding is changed here.
        effect.Get<Flow>()!.Padding = new(30, 20, 20, 14);
        Kit.Surface(effect, "Row");
        var job = Kit.Band("Job", effect, 0, 44, 30, 30);
        var single = Kit.Band("Single", effect, 0, 124, 30, 20);
        var claim = Kit.Button(Kit.Box("Claim", single, Kit.Right, 0, 6, 290, 104), Paint.Green);
        // Stops 296 short of the right edge, 6 clear of the claim button, which is 290 wide.
        var line = Kit.Text(Kit.Fill("Line", single, 0, 296), TextStyle.Heading);
        line.Size = 54;
        var storage = Kit.Band("Storage", effect, 0, 484, 30, 30);
        // Wider than its band by 10 on both sides, so the tile reaches a little beyond the texts
        // above it.
        var automation = Kit.Box("Automation", storage, Kit.Bottom, 0, 8, storage.Width + 20, 190);
        Kit.Surface(automation, "Tile");
        Kit.Text(Kit.Band("Title", automation, 16, 50, 24, 240), TextStyle.Heading, "storage.noparam.managers");
        var next = Kit.Row("Next", 136, body);
        // This and Top take up the same row. Neither is hidden here: the window receives them as
        // UpdateGO and MaxLvlGO.
        var upgrade = Kit.Fill("Upgrade", next, 0, 0, 6);
        // Keeps 436 free on the right for the button of 420, which leaves a gap of 16.
        var price = Kit.Fill("Price", upgrade, 0, 436, 6, 6);
        Kit.Surface(price, "Row");
        var button = Kit.Button(Kit.Fill("Button", Kit.Box("Place", upgrade, Kit.Right, 0, 0, 420, 130)), Paint.Green);
        var top = Kit.Box("Top", next, Kit.Bottom, 0, 10, 520, 110);
        Kit.Surface(top, "Trough");
        Kit.Icon(Kit.Box("Star", top, Kit.Left, 24, 0, 84, 84), "Icons/star");
        Kit.Text(Kit.Fill("Text", top, 110, 30), TextStyle.Heading, "maxlevel.notion.small", Align.Middle);
        // Made before the window because two of its parts need it, Promotion and LevelTxt. It
        // fills 166 to 242 from the top of the card, between the kind, which ends at 124, and the
        // card bar, which starts at 286.
        var level = Kit.Box("Level", card, Kit.TopLeft, 384, -166, 320, 76);
        return frame.Root.Add(
            new ManagerWindow
            {
                CloseButton = frame.Close,
                ReplaceOthers = false,
                Looks = ManagerLooks.ByRarity,
                ManagerBg = ground,
                Rays = rays,
                Icon = icon,
                Promotion = Kit.Cheer(paper, 250, level),
                PerkImage = perk,
                PerkSpriteHolder = ManagerLooks.Perks,
                ManagerNameTxt = frame.Title,
                ManagerNameDescTxt = OnCard(Kit.Band("Position", card, 22, 56, 384, 24), TextStyle.Number),
                MainHeaderTxt = OnCard(Kit.Band("Kind", card, 80, 44, 384, 24), TextStyle.Body),
                LevelTxt = Level(level),
                ProgressBar = ManagerLooks.CardsBar(Kit.Band("Cards", card, 286, 60, 384, 24)),
                DescMainTxt = Kit.Text(bio, TextStyle.Body, "", Align.Middle),
                DescHeaderTxt = Kit.Text(job, TextStyle.Small),
                BaseParam = single,
                SingleParramTxt = line,
                ClaimBtn = claim,
                ClaimValueTxt = claim.Caption!,
                ClaimTimer = Timer(Kit.Fill("Timer", claim.Face!.Node, 16, 16, 2, 10)),
                StorageParam = storage,
                StockCapacityTxt = Line(storage, 0, "storage.capacity.managers"),
                OrderSizeTxt = Line(storage, 1, "storage.size.managers"),
                OrderRewardsTxt = Line(storage, 2, "storage.reward.managers"),
                OrderCooldownTxt = Line(storage, 3, "storage.cooldown.managers"),
                Automation = automation,
                AutomatedToggleAnimated = Switch(Kit.Box("Switch", automation, Kit.Right, -40, 18, 150, 76)),
                ToolTipTxt = Kit.Text(Kit.Band("Note", automation, 68, 106, 24, 240), TextStyle.Small),
                UpdateGO = upgrade,
                MaxLvlGO = top,
                UpdateBtn = button,
                ManagerPointBalanceTxt = Kit.Text(
                    Kit.Fill("Text", price, 14, 14, 0, 6),
                    TextStyle.Heading,
                    "",
                    Align.Middle
                ),
                GreenBtnSprite = ManagerLooks.Picture("Kit/ButtonGreen"),
                GreyBtnSprite = ManagerLooks.Picture("Kit/ButtonGrey"),
            }
        );
    }

    /// <summary>
    /// Name and kind are both made here, so that they begin at the same left edge.
    /// </summary>
    private static Label OnCard(Rect at, TextStyle style)
    {
        var label = Kit.Text(at, style, Colours.Outline);
        label.Align = Align.Left;
        return label;
    }

    private static Label Level(Rect at)
    {
        Kit.Surface(at, "Plum");
        return Kit.Text(Kit.Fill("Text", at, 16, 16), TextStyle.Number, Colours.PlumRim);
    }

    private static SimpleTimer Timer(Rect at) =>
        at.Add(
            new SimpleTimer { TimeText = Kit.Text(Kit.Fill("Time", at), TextStyle.Number, Colours.Of(Paint.Grey).Rim) }
        );

    /// <summary>
    /// Place counts from 0, so place 2 starts at 6 + 2 * 66 = 138. Only the label of the value is
    /// returned, since the name is fixed by its key and the window has no need to reach it.
    /// </summary>
    private static Label Line(Rect lines, int place, string key)
    {
        var line = Kit.Band("Line", lines, 6 + place * LineHeight, LineHeight);
        Kit.Text(Kit.Fill("Name", line, 0, 440), TextStyle.Body, key);
        return Kit.Text(Kit.Fill("Value", line, 400), TextStyle.Heading);
    }

    /// <summary>
    /// Built in its off state: the off picture lies behind, and the knob sits on the left. The
    /// picture set here is read back as BackOff, so the two can't differ.
    /// </summary>
    private static AutomatedToggleAnimated Switch(Rect at)
    {
        var back = Kit.Surface(at, "SwitchOff");
        // With a height of 76 the knob is 66, which leaves 5 above and below.
        float knobSide = at.Height - 10;
        // Here x is -1 for the left end and 1 for the right. A switch of 150 by 76 gives (150 -
        // 76) / 2 = 37, so the centres lie 37 to either side, and the knob stays 5 from the end.
        // Off and On have no size, as only their positions count.
        Rect Place(string name, float x, float side) =>
            new(name, at) { Offset = new(x * (at.Width - at.Height) / 2, 1), Extra = new(side) };
        // Both words get the same box under the switch, and the toggle holds each of them as a
        // node of its own.
        Node Word(string key) =>
            Kit.Text(Kit.Box("Word", at, Kit.Bottom, 0, -46, 210, 40), TextStyle.Small, key, Align.Middle).Node;
        return at.Add(
            new AutomatedToggleAnimated
            {
                Off = Place("Off", -1, 0),
                On = Place("On", 1, 0),
                Image = Kit.Icon(Place("Knob", -1, knobSide), "Kit/Knob"),
                BackImg = back,
                BackOn = ManagerLooks.Picture("Kit/SwitchOn"),
                BackOff = back.Sprite!,
                TapBtn = at.Add(new Button()),
                OnTxt = Word("storage.on.managers"),
                OffTxt = Word("storage.off.managers"),
                Duration = 0.18f,
            }
        );
    }

    /// <summary>
    /// The amounts and the price are left open, because Activate brings them. The popup can be left
    /// in two ways, by the cross in its frame and by the Later button.
    /// </summary>
    private static BuyManagerUpgradeResourcesOfferWindow Offer()
    {
        var frame = Kit.Popup("ManagerOffer", null, 860, 600, "manager.missing.title", Topic.Managers);
        Kit.Text(Kit.Band("Text", frame.Body, 0, 84), TextStyle.Body, "manager.missing.text", Align.Middle);
        var missing = Kit.Band("Missing", frame.Body, 104, 180);
        Kit.Surface(missing, "Trough");
        return frame.Root.Add(
            new BuyManagerUpgradeResourcesOfferWindow
            {
                CloseButton = frame.Close,
                ReplaceOthers = false,
                MissingElements = Kit.Amount(Kit.Fill("Text", missing, 20, 20), TextStyle.Reward),
                SecondaryClose = Kit.Button(
                    Kit.Box("Later", frame.Body, Kit.BottomLeft, 0, 0, 320, 124),
                    Paint.Lilac,
                    "manager.missing.later"
                ),
                BuyButton = Kit.Price<HardMoneyButton>(
                    Kit.Box("Buy", frame.Body, Kit.BottomRight, 0, 0, 420, 124),
                    Paint.Blue
                ),
            }
        );
    }
}
