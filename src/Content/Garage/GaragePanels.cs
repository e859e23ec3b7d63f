/*
 * Builds the two sheets that the garage window opens over itself and returns each as a panel whose
 * fields point at the nodes just made. Details and Merge both start from Sheet, which lays out the
 * frame, and then fill its body with fixed measures. Smaller helpers make the picture card, the
 * lines for powers, the answer buttons and the icons that fly in a merge. GarageWindows.Build
 * calls both with its own root, and the sheets stay inactive until a panel is opened.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The two panels that are laid over the garage's window: one find in detail, and merging others into it.</summary>
internal static class GaragePanels
{
    /// <summary>
    /// This is 210 more than the window's 1040. As both stand on the same lower edge, the merge
    /// sheet rises above the window.
    /// </summary>
    private const float MergeHeight = 1250;
    private const float PowerHeight = 84;
    private const float ButtonHeight = 112;
    /// <summary>
    /// Two of these side by side take 876, just as the picture (390) and the info (486) do in the
    /// details.
    /// </summary>
    private const float ButtonWidth = 438;

    public static GarageItemPanel Details(Rect window)
    {
        var sheet = Sheet("Details", window, GarageWindows.Height);
        var body = sheet.Body;
        var (card, icon) = Picture(Kit.Box("Picture", body, Kit.TopLeft, 0, 0, 390, 390));
        var info = Kit.Box("Info", body, Kit.TopRight, 0, 0, 486, 390);
        var infoBack = Kit.Surface(info, "Row");
        var rarity = Kit.Text(Kit.Band("Rarity", info, 18, 44, 24, 24), TextStyle.Body, "", Align.Middle);
        Kit.Text(Kit.Band("Income", info, 84, 40, 24, 24), TextStyle.Small, "garage.income", Align.Middle);
        var income = Kit.Amount(
            Kit.Band("Bonus", info, 122, 96, 24, 24),
            TextStyle.Reward,
            Colours.Of(Paint.Green).Rim
        );
        var bar = Kit.Bar(Kit.Band("Bar", info, 256, 52, 24, 24), Colours.Wheat);
        // Three rows of 84 with two gaps of 12 make 276, which is 3 * 84 + 24. Another power needs
        // 96 more here, and a further entry in BonusPanels.
        var powers = Kit.Lines(Kit.Band("Powers", body, 408, 3 * PowerHeight + 24), 1, 12);
        // The two increase texts share one line of the info, which is 486 wide: the insets let the
        // first run from 26 to 236 and the second from 240 to 460, so they don't meet.
        return sheet.Root.Add(
            new GarageItemPanel
            {
                HeaderIdText = sheet.Title,
                RarityTypeText = rarity,
                LevelText = Kit.Value(Kit.Box("Level", card.Node, Kit.BottomLeft, -4, -2, 150, 58)),
                CurrentIncreaseTopText = income,
                CurrentIncreaseText = Kit.Text(Kit.Band("Now", info, 316, 44, 26, 250), TextStyle.Small),
                MaxIncreaseText = Kit.Text(Kit.Band("Most", info, 316, 44, 240, 26), TextStyle.Small, "", Align.Right),
                BonusPanels = [Power(powers), Power(powers), Power(powers)],
                CloseButton = sheet.Close,
                EquipButton = Answer(body, "Equip", Kit.BottomLeft, Paint.Blue, "garage.equip"),
                UpgradeButton = Answer(body, "Upgrade", Kit.BottomRight, Paint.Green, "garage.upgrade"),
                Icon = icon,
                Slider = bar,
                LvlBack = card,
                WindowBack = sheet.Head,
                CloseIcon = sheet.Close.Face!,
                ItemInfoBack = infoBack,
                Sprites = GarageCells.Sprites(),
            }
        );
    }

    public static GarageItemUpgradePanel Merge(Rect window)
    {
        var sheet = Sheet("Merge", window, MergeHeight);
        var body = sheet.Body;
        var top = Kit.Band("Receiver", body, 0, 280);
        Kit.Surface(top, "Row");
        var icon = Kit.Tile(Kit.Box("Picture", top, Kit.Left, 16, 3, 244, 244), "Kit/Coin");
        // The picture ends at 16 + 244 = 260, so the left inset of 284 leaves 24 between it and
        // the info. The insets above and below leave 280 - 36 = 244, the picture's own height.
        var info = Kit.Fill("Info", top, 284, 24, 16, 20);
        Kit.Text(Kit.Band("Income", info, 0, 40), TextStyle.Small, "garage.income", Align.Middle);
        Kit.Icon(Kit.Box("Arrow", info, Kit.Top, 0, -54, 72, 72), "Icons/change");
        // The place is kept apart from the bar because the overlay and the missing text are laid
        // inside it, and the flying icons take it as their goal.
        var barAt = Kit.Box("Bar", info, Kit.Bottom, 0, 20, 330, 52);
        var bar = Kit.Bar(barAt, Colours.Wheat);
        // It has no text key, since the panel receives the caption as SelectAllText. Kit.Button
        // always sets a caption, which is why the null check can be waived below.
        var selectAll = Answer(body, "SelectAll", Kit.BottomLeft, Paint.Lilac, "");
        var upgrade = Answer(body, "Upgrade", Kit.BottomRight, Paint.Green, "garage.upgrade");
        uint green = Colours.Of(Paint.Green).Rim;
        // The estimated amount lies inside this box, and the group is put on the box itself, so
        // the group takes in the amount as a whole.
        var then = Kit.Box("Then", info, Kit.Top, 160, -44, 220, 92);
        // The initializer runs in the order written, and that order decides the order of the
        // children: in the bar's place the overlay follows the bar and the missing text follows
        // both. Flight comes after the other parts of the sheet, so its icons are the last child
        // of the root. Moving these lines changes what lies on top.
        return sheet.Root.Add(
            new GarageItemUpgradePanel
            {
                ItemIdText = sheet.Title,
                Icon = icon,
                CurrentBonusText = Kit.Amount(Kit.Box("Now", info, Kit.Top, -160, -44, 220, 92), TextStyle.Reward),
                EstimatedIncomeBonusText = Kit.Amount(Kit.Fill("Text", then), TextStyle.Reward, green),
                EstimatedShade = then.Add(new Group()),
                CurrentLevelText = Kit.Text(Kit.Box("Level", info, Kit.BottomLeft, 0, 20, 120, 52), TextStyle.Body),
                LevelPlusText = Kit.Amount(
                    Kit.Box("Gain", info, Kit.BottomRight, 0, 14, 116, 64),
                    TextStyle.Title,
                    green
                ),
                Slider = bar,
                SliderOverlay = Kit.Surface(
                    Kit.Fill("Overlay", barAt, 5, 5, 6, 5),
                    "Fill",
                    Colours.Of(Paint.Green).Face
                ),
                MissingText = Kit.BarText(Kit.Fill("Missing", barAt, 12, 12)),
                SliderLvlText = Kit.Text(Kit.Band("Note", body, 290, 50), TextStyle.Body, "", Align.Middle),
                Candidates = GarageCells.Grid(Kit.Fill("Finds", body, 0, 0, 348, ButtonHeight + 16)),
                SelectAllButton = selectAll,
                SelectAllText = selectAll.Caption!,
                UpgradeButton = upgrade,
                Flight = Flight(sheet.Root, barAt),
                CloseButton = sheet.Close,
                CloseIcon = sheet.Close.Face!,
                ItemInfo = sheet.Head,
                Sprites = GarageCells.Sprites(),
            }
        );
    }

    /// <summary>
    /// Makes ten icons once, to be used again for merges, rather than one for each find that is
    /// chosen. The spread runs the local function at once, so the icons exist before the flight is
    /// added.
    /// </summary>
    private static MergeFlight Flight(Rect sheet, Rect bar)
    {
        var flight = Kit.Fill("Flight", sheet);
        return flight.Add(new MergeFlight { Icons = [.. Enumerable.Range(0, 10).Select(_ => Icon())], Goal = bar });

        Image Icon()
        {
            var at = Kit.Box("Find", flight, Kit.Middle, 0, 0, 150, 150);
            // An icon rests inactive until it flies, and it catches no presses, so it doesn't
            // block the sheet below it.
            at.Active = false;
            return at.Add(new Image { Catches = false });
        }
    }

    /// <summary>It covers the window, so nothing of that can be pressed meanwhile.</summary>
    private static SheetParts Sheet(string name, Rect window, float height)
    {
        var root = Kit.Box(name, window, Kit.Bottom, 0, 0, GarageWindows.Width, height);
        // The sheet is built closed; opening a panel is what makes it visible.
        root.Active = false;
        Kit.Surface(root, "Panel");
        var head = Kit.Band("Head", root, 12, Kit.HeaderHeight, 12, 12);
        var ground = Kit.Surface(head, "CardCommon");
        // The close button reaches 128 in from the root's right edge. The head's inset of 12 and
        // the title's of 122 make 134, so a long title stays clear of it, and the equal inset on
        // the left keeps the title centred.
        var title = Kit.Text(Kit.Fill("Title", head, 122, 122, 0, 10), TextStyle.Title);
        var close = GarageCells.Heard(Kit.Close(Kit.Box("Close", root, Kit.TopRight, -28, -27, 100, 100)));
        // The head ends at 12 + HeaderHeight, so the body begins 22 below it.
        var body = Kit.Fill("Body", root, Kit.Margin, Kit.Margin, Kit.HeaderHeight + 34, Kit.Margin + 10);
        return new(root, body, ground, title, close);
    }

    /// <summary>
    /// Returns the card besides the icon, because the details panel needs the card's surface as
    /// LvlBack and hangs the level on its node.
    /// </summary>
    private static (Image Card, Image Icon) Picture(Rect at)
    {
        var card = Kit.Surface(at, "CardCommon");
        var paper = Kit.Fill("Paper", at, 12, 12, 12, 20);
        Kit.Surface(paper, "Paper");
        return (card, Kit.Icon(Kit.Fill("Icon", paper, 10, 10, 4, 8), "Kit/Coin"));
    }

    private static GarageBonusElement Power(Rect list)
    {
        var row = Kit.Row("Power", PowerHeight, list);
        var ground = Kit.Surface(row, "Row");
        // The value takes 28 + 170 = 198 from the right edge, and the description stops at 200, so
        // the two can't overlap. Widen one and the other must give way.
        var value = Kit.Text(Kit.Box("Value", row, Kit.Right, -28, 3, 170, 60), TextStyle.Heading, "", Align.Right);
        value.Colour = Colour.Hex(Colours.BetterInk);
        return row.Add(
            new GarageBonusElement
            {
                Background = ground,
                BonusDescriptionText = Kit.Text(Kit.Fill("Text", row, 28, 200, 0, 6), TextStyle.Body),
                BonusValueText = value,
            }
        );
    }

    private static Button Answer(Rect body, string name, System.Numerics.Vector2 corner, Paint paint, string key) =>
        GarageCells.Heard(Kit.Button(Kit.Box(name, body, corner, 0, 0, ButtonWidth, ButtonHeight), paint, key));

    /// <summary>
    /// Head is the surface behind the title, not the node: the panels take it as WindowBack and
    /// ItemInfo.
    /// </summary>
    private sealed record SheetParts(Rect Root, Rect Body, Image Head, Label Title, Button Close);
}
