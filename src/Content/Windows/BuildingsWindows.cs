/*
 * Registers the buildings window, the holder that gives each product its pictures, and a gallery
 * sample. Build lays out the frame, the strip of figures and the list, and hands Row to the window
 * as the template of one card. Row only draws a card and names its parts for
 * BuildingsWindowElement; the texts and amounts come later, through SetItemData. Sample goes
 * through the whole sequence: make, initialize, give the sprites, give the common data, give one
 * item per building, then activate.
 */
using Engine;
using Game;

namespace Content;

/// <summary>
/// The catalogue of buildings: a row for each with its photo, then its income, its price, or what has to come first.
/// </summary>
public static class BuildingsWindows
{
    /// <summary>
    /// The inner offsets of Row are fitted to this height by hand. The picture is 206 high and so
    /// stands out of the card by 10 in all.
    /// </summary>
    private const float RowHeight = 196;

    /// <summary>What is made, and where.</summary>
    private static readonly (string Product, string Icon, string Building)[] Products =
    [
        ("res.t1g1", "wheat", "BaseField1"),
        ("res.t2g1", "eggs", "BaseField2"),
        ("res.t3g1", "cane", "BaseField3"),
        ("res.t4g1", "milk", "BaseField4"),
        ("res.t1g2", "flour", "BaseLowStation1"),
        ("res.t2g2", "mayonnaise", "BaseLowStation2"),
        ("res.t3g2", "sugar", "BaseLowStation3"),
        ("res.t4g2", "cheese", "Secret"),
    ];

    public static void Add()
    {
        Assets.Add("Windows/Buildings", () => new Template<BuildingsWindow>(Build));
        // Each product gets the photo of its building, the one shared "Photos/Secret", and its own
        // icon. A new line in Products therefore needs a photo and an icon under exactly those
        // names, because Picture requires them.
        Assets.Add(
            "Sprites/BuildingsWindow/SpriteHolderBuildingsWindow",
            () =>
                new SpriteHolderBuildingsWindow(
                    Products.Select(one => new BuildingsWindowSpriteByIdHolder(
                        one.Product,
                        Picture("Photos/" + one.Building),
                        Picture("Photos/Secret"),
                        Picture("Icons/" + one.Icon)
                    ))
                )
        );
        Gallery.Add("Windows/Buildings", (screen, _) => Sample(screen));

        static Sprite Picture(string path) => Assets.Require<Sprite>(path);
    }

    private static BuildingsWindow Build()
    {
        var frame = Kit.Window("Buildings", null, 960, 1600, "hud.buildings");
        var firm = Kit.Band("Firm", frame.Body, 0, 84);
        Kit.Surface(firm, "Tile");
        // Every call lays another label over the same band, so the three figures are kept apart by
        // their alignment alone. The middle one starts at 300 and is thus centred in what remains
        // to the right of that.
        Label Line(Align align, float left = 26) =>
            Kit.Text(Kit.Fill("Line", firm, left, 26), TextStyle.Body, "", align);
        // The insets keep the list clear of its neighbours: 98 is the band of 84 and a gap of 14,
        // and 116 is the Statistics button of 100 and a gap of 16.
        var list = Kit.List(Kit.Fill("List", frame.Body, 0, 0, 98, 116));
        frame.Springs.Rows = list;
        return frame.Root.Add(
            new BuildingsWindow
            {
                CloseButton = frame.Close,
                Stats = [Line(Align.Left), Line(Align.Middle, left: 300), Line(Align.Right)],
                StatisticsButton = Kit.Button(
                    Kit.Box("Statistics", frame.Body, Kit.Bottom, 0, 0, 420, 100),
                    Paint.Lilac,
                    "stats.title"
                ),
                Parent = list,
                Template = new(Row),
            }
        );
    }

    private static BuildingsWindowElement Row()
    {
        var at = Kit.Row("Building", RowHeight);
        // Both plates fill the card and each carries its own surface and description. What has to
        // stay whichever plate shows, such as the picture, the title and the price, hangs on the
        // card itself.
        var available = Kit.Fill("Available", at);
        var waits = Kit.Fill("Unavailable", at);
        Kit.Surface(available, "Row");
        Kit.Surface(waits, "Tile");
        // The width is what is left of 850 after the 232 for the picture and the room kept on the
        // right: 298 with 320 kept for the price button, which needs 286 + 18, and 588 with 30
        // kept.
        Rect About(Rect plate, float right) => Kit.Box("About", plate, Kit.TopLeft, 232, -74, 850 - 232 - right, 96);
        var picture = Kit.Icon(Kit.Box("Picture", at, Kit.Left, 6, 6, 206, 206), "Kit/Coin");
        var small = Kit.Box("Product", at, Kit.BottomLeft, 150, 10, 72, 72);
        // Two discs make a rim: the ground is inset by 3 and leaves that much of the lip colour
        // visible. The product's icon is added later, in the initialiser below, and so comes to
        // lie on both.
        Kit.Icon(small, "Kit/Disc", Colours.RowLip);
        Kit.Icon(Kit.Fill("Ground", small, 3, 3, 3, 3), "Kit/Disc", Colours.Row);

        var price = Kit.Box("Buy", at, Kit.Right, -18, 3, 286, 134);
        var buy = Kit.GainPrice<SoftMoneyButtonWithProgressBar>(price, Paint.Green, "build");
        buy.MoneyText!.Wraps = false; // it shrinks: "221.1m/200m"
        buy.MoneyText.SmallestSize = buy.MoneyText.Size * 0.75f;
        var sticker = Kit.Dot(price);
        var bought = Kit.Box("Bought", at, Kit.TopRight, -20, -22, 64, 64);
        Kit.Icon(bought, "Icons/check");
        // The initialiser still creates nodes, in the order in which it is written, so moving its
        // lines changes what lies over what.
        return at.Add(
            new BuildingsWindowElement
            {
                AvailablePlate = available,
                UnavailablePlate = waits,
                BoughtIcon = bought,
                Sticker = sticker,
                Visit = available.Add(new Button()),
                BigIcon = picture,
                SmallIcon = Kit.Icon(Kit.Fill("Icon", small, 9, 9, 9, 9), "Icons/wheat"),
                SmallIconPlace = small,
                TitleText = Kit.Text(Kit.Box("Title", at, Kit.TopLeft, 232, -22, 330, 52), TextStyle.Heading),
                DescriptionText = Kit.Text(About(available, 320), TextStyle.Small),
                UnavailableText = Kit.Text(About(waits, 30), TextStyle.Body),
                IncomeText = Kit.Text(
                    Kit.Box("Income", at, Kit.BottomRight, -22, 26, 290, 54),
                    TextStyle.Heading,
                    "",
                    Align.Right
                ),
                BuyButton = buy,
            }
        );
    }

    private static void Sample(Rect screen)
    {
        // Row below compares costs with the same 21000. Change both together, or the buttons and
        // the item data will disagree about what can be paid.
        SoftMoneyButton.OnSoftCurrencyChanged(21000);
        var window = Assets.Require<Template<BuildingsWindow>>("Windows/Buildings").Make(screen);
        window.SetPanelHolder(null);
        window.Initialize();
        window.SetSpritesHolder(
            Assets.Load<SpriteHolderBuildingsWindow>("Sprites/BuildingsWindow/SpriteHolderBuildingsWindow")
        );
        window.SetCommonData(123456, 2, 2.5f);
        Row("BaseField1", 1, true, true, income: 98765);
        Row("BaseField2", 2, true, true, income: 24700);
        Row("BaseLowStation1", 1, true, true, cost: 20000);
        Row("BaseField3", 3, true, true, cost: 1.5e6);
        // From here on the rows show buildings that cannot be bought yet: first one whose
        // predecessor is missing, then those whose flag for the town is false. The text argument
        // names what is needed, here a building and below a number.
        Row("BaseLowStation2", 2, true, false, "BaseField3");
        Row("BaseLowStation3", 3, false, false, "3");
        Row("BaseField4", 4, false, false, "4");
        Row("BaseLowStation4", 4, false, false, "6");
        window.Activate();

        // Inside Sample this name hides the method that draws a card. An amount of -1 stands for
        // none, so a cost of 20000 counts as payable, while 1.5e6 and -1 do not. The product key
        // follows from the id: "BaseLowStation4" with type 4 gives "res.t4g2", and "BaseField4"
        // gives "res.t4g1".
        void Row(
            string id,
            int type,
            bool inTown,
            bool previous,
            string? about = null,
            double income = -1,
            double cost = -1
        ) =>
            window.SetItemData(
                id,
                inTown,
                previous,
                $"res.t{type}g{(id.Contains("Station", StringComparison.Ordinal) ? 2 : 1)}",
                id,
                about ?? id,
                cost is > 0 and <= 21000,
                income,
                cost,
                static () => { }
            );
    }
}
