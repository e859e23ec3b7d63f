/*
 * Registers the next-town window and builds its tree of nodes, which PrestigeWindow receives
 * complete and fills with texts, pictures and sizes. Add stores a template around Build, so
 * registering alone builds nothing. Build stacks the postcard, the gifts, the news heading and the
 * unlock lines in one column, and keeps the foot apart from it for the buttons. The layout
 * constants serve both the tree and the height formula given to the window as Dimensions, so the
 * two must change together. Sample opens the same window for the gallery, with rows of the real
 * tables.
 */
using Engine;
using Game;

namespace Content;

/// <summary>This town and the next on one postcard, the gifts and news that wait there, and the button that moves.</summary>
internal static class NextTownWindow
{
    public const string Path = "Windows/NextTown";

    private const float Postcard = 470;
    private const float Heading = 52;
    /// <summary>
    /// The heading band plus tiles 150 high, 202 in all; the tiles take their own height back out
    /// as Gifts - Heading.
    /// </summary>
    private const float Gifts = Heading + 150;
    private const float Line = 92;
    private const float Gap = 10;
    private const float Foot = 170;

    /// <summary>
    /// Pairs a reward id with the name of its picture under Icons/, for ids whose picture is named
    /// differently or which the two lootbox enums don't supply. "res.t3g1", for one, leads to
    /// Icons/cane.
    /// </summary>
    private static readonly (string Id, string Icon)[] Pictures =
    [
        ("res.t1g1", "wheat"),
        ("res.t1g2", "flour"),
        ("res.t2g1", "eggs"),
        ("res.t2g2", "mayonnaise"),
        ("res.t3g1", "cane"),
        ("res.t3g2", "sugar"),
        ("res.t4g1", "milk"),
        ("garage", "garage"),
        ("delivery", "delivery"),
        ("tactics", "coupons"),
        ("final", "star"),
    ];

    public static void Add()
    {
        Assets.Add(Path, () => new Template<PrestigeWindow>(Build));
        // The four samples differ in what the foot and the dot have to show: a move held back by a
        // purchase task, too few coins, enough coins, and a town with no successor.
        Gallery.Add("Progression/TownLocked", (screen, _) => Sample(screen, town: 1, coins: 1e5, isLocked: true));
        Gallery.Add("Progression/TownSaving", (screen, _) => Sample(screen, town: 2, coins: 12.3e9, isLocked: false));
        Gallery.Add("Progression/TownReady", (screen, _) => Sample(screen, town: 3, coins: 3.4e12, isLocked: false));
        Gallery.Add("Progression/TownLast", (screen, _) => Sample(screen, town: 5, coins: 0, isLocked: false));
    }

    private static PrestigeWindow Build()
    {
        var frame = Kit.Window("NextTown", null, 960, 1000, "prestige.title", Topic.Towns);
        // The bottom inset of Foot keeps the column clear of the buttons, which hang from the body
        // and not from the column.
        var column = Kit.Lines(Kit.Fill("Column", frame.Body, 0, 0, 0, Foot), 1, Gap);

        var card = Kit.Band("Postcard", column, 0, Postcard);
        Kit.Surface(card, "Sky");
        Kit.Icon(Kit.Box("Cloud", card, Kit.TopLeft, 40, -24, 190, 90), "Kit/Cloud");
        Kit.Icon(Kit.Box("Halo", card, Kit.Right, 0, 10, 520, 460), "Kit/Halo", 0xFFF8D8);
        var here = Kit.Icon(Kit.Box("Here", card, Kit.BottomLeft, 14, 54, 310, 310), "Kit/Coin");
        var there = Kit.Icon(Kit.Box("There", card, Kit.BottomRight, -22, 20, 470, 470), "Kit/Coin");
        Kit.Icon(Kit.Box("Arrow", card, Kit.BottomLeft, 322, 150, 84, 84), "Icons/change");

        var gifts = Kit.Band("Gifts", column, 0, Gifts);
        Kit.Text(Kit.Band("Heading", gifts, 4, Heading - 8, 8), TextStyle.Body, "prestige.gifts");
        // Three tiles of 288 with two gaps of 14 make 892, the same width as the foot.
        var tiles = Kit.Lines(Kit.Band("Tiles", gifts, Heading, Gifts - Heading), 0, 14, Align.Middle);
        // This band is Heading - Gap = 42 high because the column adds a Gap of 10 after it;
        // together they give the 52 that Dimensions counts for the heading.
        var heading = Kit.Band("News", column, 0, Heading - Gap);
        Kit.Text(Kit.Fill("Text", heading, 8), TextStyle.Body, "prestige.news");

        // The order of these calls is the order of the lines in the column. Only Derby brings a
        // fixed text; the others start empty, and the window reaches them through RewardFields.
        var field = Unlock(column, "Field", "cane");
        var product = Unlock(column, "Product", "sugar");
        var building = Unlock(column, "Building", "buildings");
        var levels = Unlock(column, "MaxLevel", "cars");
        var derby = Unlock(column, "Derby", "derby", "unlock.derby");
        var global = Unlock(column, "Global", "star");

        var foot = Kit.Box("Foot", frame.Body, Kit.Bottom, 0, 0, 892, Foot - 20);
        // The move button, the locked button and the text for the last town all lie over the same
        // foot, so they overlap unless just one of them is active.
        var build = BuildButton(Kit.Box("Move", foot, Kit.Middle, 0, 0, 620, Foot - 20));
        var dot = Kit.Dot((Rect)build.Node);
        dot.Active = false;
        var last = Kit.Fill("Last", foot);
        Kit.Surface(last, "Tile");
        Kit.Text(Kit.Fill("Text", last, 30, 30, 10, 10), TextStyle.Body, "prestige.last", Align.Middle);

        // Dimensions must mirror the column. With two unlock lines and gifts it gives 214 + 470 +
        // 170 = 854, then 212 for the gifts and 52 + 2 * 102 = 256 for the news, 1322 in all. With
        // no lines the heading's share drops out too.
        return frame.Root.Add(
            new PrestigeWindow
            {
                CloseButton = frame.Close,
                PrestigeSprites = TownPictures.Of,
                RewardSprites = RewardSprites(),
                CurrentCityIcon = here,
                NextCityIcon = there,
                CurrentCityIdText = Kit.Badge(Kit.Box("HereName", card, Kit.BottomLeft, 44, 18, 250, 54), Paint.Lilac),
                NextCityIdText = Kit.Header(
                    Kit.Box("ThereName", card, Kit.BottomRight, -52, 12, 410, 88),
                    Topic.Towns,
                    "",
                    brindle: false
                ),
                GiftsBlock = gifts,
                IncomeMod = Gift(tiles, "income", "prestige.income"),
                Lootbox = Gift(tiles, "FreeLootbox", "prestige.box"),
                TruckParts = Gift(tiles, "bolts", "prestige.bolts"),
                UnlocksHeading = heading,
                RewardFields = [field, product, building, levels, derby, global],
                CurrentMaxCarLevelText = LevelsBefore(levels),
                BuildButton = build,
                Indication = dot,
                LockedPurchaseInactiveButton = LockedButton(Kit.Box("Locked", foot, Kit.Middle, 0, 0, 620, Foot - 20)),
                LastPrestigeTextBlock = last,
                Dimensions = static (lines, hasGifts) =>
                    214
                    + Postcard
                    + Foot
                    + (hasGifts ? Gifts + Gap : 0)
                    + (lines > 0 ? Heading + lines * (Line + Gap) : 0),
            }
        );
    }

    /// <summary>
    /// Joins three sources into one lookup by id. The names of both enums serve as id and picture
    /// name at once, so a new enum member also needs a picture of that name under Icons/, or
    /// Require has nothing to find.
    /// </summary>
    private static SpriteHolderbyId RewardSprites() =>
        new(
            Enum.GetNames<LootboxesType>()
                .Concat(Enum.GetNames<Enums.GarageLootboxType>())
                .Select(box => (Id: box, Icon: box))
                .Concat(Pictures)
                .Select(one => new SpriteByIdHolder(one.Id, Assets.Require<Sprite>("Icons/" + one.Icon)))
        );

    private static PrestigeWindow.Gift Gift(Rect row, string icon, string key)
    {
        // The row places its tiles itself, so a tile only states its size: 288 by 150.
        var at = new Rect("Gift", row) { Extra = new(288, Gifts - Heading) };
        Kit.Surface(at, "Row");
        Kit.Text(Kit.Box("Name", at, Kit.BottomRight, -10, 26, 146, 40), TextStyle.Small, key, Align.Middle);
        var count = Kit.Text(
            Kit.Box("Count", at, Kit.TopRight, -10, -22, 146, 62),
            TextStyle.Heading,
            "",
            Align.Middle
        );
        count.Size = 54;
        // The tile, its icon and its count go back together, so that the window can reach each of
        // them; the name is fixed here by its key.
        return new(at, Kit.Icon(Kit.Box("Icon", at, Kit.Left, 12, 3, 122, 122), "Icons/" + icon), count);
    }

    private static PrestigeWindow.RewardField Unlock(Rect column, string type, string icon, string key = "")
    {
        // The type names the node and is also handed to the RewardField, so it is more than a
        // label for the tree.
        var at = Kit.Band(type, column, 0, Line);
        Kit.Surface(at, "Tile");
        return new(
            type,
            at,
            Kit.Text(Kit.Fill("Text", at, 112, 20), TextStyle.Body, key),
            Kit.Icon(Kit.Box("Icon", at, Kit.Left, 14, 0, 82, 82), "Icons/" + icon)
        );
    }

    /// <summary>This line reads: name, level now, arrow, level then.</summary>
    private static Label LevelsBefore(PrestigeWindow.RewardField levels)
    {
        ((Rect)levels.Text.Node).InsetMin = new(780, 0);
        Kit.Text(Kit.Fill("Name", levels.Line, 112, 290), TextStyle.Body, "unlock.maxlevel");
        Kit.Icon(Kit.Box("Arrow", levels.Line, Kit.Left, 716, 0, 52, 52), "Icons/change");
        return Kit.Text(Kit.Box("Now", levels.Line, Kit.Left, 610, 0, 94, 52), TextStyle.Body, "", Align.Right);
    }

    private static SoftMoneyButtonWithProgressBar BuildButton(Rect at)
    {
        // The bar and the count belong to the button's own tree, but are passed on separately
        // because the component drives them apart from the button.
        var (button, bar, count) = BarButton(at, Paint.Green, "prestige.move", Colours.Wheat);
        return at.Add(
            new SoftMoneyButtonWithProgressBar
            {
                ActualButton = button,
                MoneyText = count,
                FillImage = bar,
            }
        );
    }

    private static ButtonWithProgressBar LockedButton(Rect at)
    {
        var (button, bar, count) = BarButton(at, Paint.Grey, "prestige.locked", Colours.Better);
        Kit.Icon(Kit.Box("Lock", button.Face!.Node, Kit.Left, -44, 6, 100, 100), "Icons/lock");
        button.Interactable = false;
        // BarButton insets the label through this property, so it can only be cleared afterwards.
        button.Caption = null; // what it asks for stays readable
        Kit.Highlight(at);
        return at.Add(
            new ButtonWithProgressBar
            {
                Button = button,
                ButtonValueText = count,
                FillImage = bar,
            }
        );
    }

    /// <summary>What it does, over how far the player is from it.</summary>
    private static (Button Button, Image Bar, Label Count) BarButton(Rect at, Paint paint, string key, uint fill)
    {
        var button = Kit.Button(at, paint, key);
        ((Rect)button.Caption!.Node).InsetMin = new(16, 76);
        // The bar begins 22 above the bottom edge and is 52 high, so it ends at 74, just below the
        // caption's lower inset of 76. Its width follows the button, 620 - 130 = 490 here, so the
        // rect must have its size before this call.
        var place = Kit.Box("Bar", button.Face!.Node, Kit.Bottom, 0, 22, at.Width - 130, 52);
        var bar = Kit.Bar(place, fill, onPlum: true);
        return (button, bar, Kit.Text(Kit.Fill("Count", place, 12, 12), TextStyle.Body, Colours.PlumRim));
    }

    private static void Sample(Rect screen, int town, double coins, bool isLocked)
    {
        var towns = SampleTables.Of<PrestigeDataConteiner>().Prestiges;
        // Where the table has no town after this one, the entry at index -1 is used instead. Its
        // price is read below, so it must be a real entry.
        var next = towns[towns.ContainsIndex(town + 1) ? town + 1 : -1];
        // A static call that isn't tied to any one window, made before this one opens.
        SoftMoneyButton.OnSoftCurrencyChanged(coins);
        var window = MainWindow.Open<PrestigeWindow>(Path, screen);
        window.SetPrestigeData(towns[town], next);
        window.SetIsLockedByPurchaseTask(isLocked);
        window.UpdateTasksProgress(14, 36);
        // The dot is set here by hand, from the price of the next town; an amount exactly equal to
        // the price lights it.
        window.Indication.Active = coins >= next.PriceSoft;
    }
}
