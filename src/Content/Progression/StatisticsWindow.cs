/*
 * Builds the statistics window: a block of total tiles and, below it in the same list, a template
 * for one production line. StatsWindow receives the labels and the template and fills them in. A
 * line is a header over four cells, one for the field and three for stations, all begun by
 * MakeCell and then wired by Line or Slot to their own component. The coloured headers are drawn
 * once when the class is first used, and Sprites offers them by id together with the building
 * icons. Sample fills the window with made-up figures for the gallery.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The firm's totals on tiles, then each production line in the colour of its goods, from its field to its last station.</summary>
internal static class StatisticsWindow
{
    public const string Path = "Windows/Statistics";

    private const float Head = 76;
    private const float Cell = 320;
    /// <summary>
    /// The widths are chosen to add up. A line takes 11 + 284 + 8 + 284 + 8 + 126 + 8 + 126 + 11 =
    /// 866, two halves with a gap also take 866, and three thirds with two gaps take 865.
    /// </summary>
    private const float Wide = 284;
    private const float Narrow = 126;
    private const float Half = 429;
    private const float Third = 283;
    private const float Edge = 11;
    private const float Gap = 8;

    /// <summary>
    /// The position gives the chain number: index 0 becomes ResType1 and index 3 ResType4.
    /// Reordering the colours therefore repaints the lines.
    /// </summary>
    private static readonly uint[] Chains = [Colours.Wheat, Colours.Eggs, Colours.Cane, Colours.Milk];
    /// <summary>
    /// Each entry is both the id to look up and the name of the picture under Icons/.
    /// </summary>
    private static readonly string[] Buildings =
    [
        "BaseField1",
        "BaseField2",
        "BaseField3",
        "BaseField4",
        "BaseLowStation1",
        "BaseLowStation2",
        "BaseLowStation3",
    ];
    private static readonly Sprite PlainHeader = Header("Plain", Colours.Of(Paint.Grey).Face, pale: 0);
    private static readonly Sprite PlainCell = Header("PlainCell", Colours.Of(Paint.Grey).Face, pale: 0.65f);

    /// <summary>
    /// Static fields are set in the order they are written, so Chains must stay above this one;
    /// below it, it would still be null here and the class would fail to load. Four colours with
    /// two headers each give eight sprites, each filed under its own name.
    /// </summary>
    private static readonly SpriteByIdHolder[] Headers =
    [
        .. Chains.SelectMany(
            (colour, chain) =>
                new[]
                {
                    Header($"ResType{chain + 1}.Header", colour, pale: 0),
                    Header($"ResType{chain + 1}.HeaderSecondary", colour, pale: 0.72f),
                }.Select(sprite => new SpriteByIdHolder(sprite.Name, sprite))
        ),
    ];

    public static void Add()
    {
        Assets.Add(Path, () => new Template<StatsWindow>(Build));
        Assets.Add(StatisticController.SpritesPath, Sprites);
        Gallery.Add("Progression/Statistics", (screen, _) => Sample(screen));
    }

    /// <summary>
    /// Makes a new holder on each call but shares the header sprites. It serves the registered
    /// asset and the sample alike, so the gallery looks up the same ids as the window.
    /// </summary>
    private static SpriteHolderbyId Sprites() =>
        new([.. Headers, .. Buildings.Select(id => new SpriteByIdHolder(id, Assets.Require<Sprite>("Icons/" + id)))]);

    /// <summary>
    /// Draws a rounded square in two tones of one colour. The first tone is mixed with 0.1 more
    /// than the second, so a pale of 0.72 gives 0.82 and 0.72. The name given to Stretched is the
    /// one Headers reads back as the id.
    /// </summary>
    private static Sprite Header(string name, uint colour, float pale) =>
        new Picture(60, 60)
            .Add(
                Shape.Box(30, 30, 60, 60, 20),
                MeshBuilder.Mix(colour, 0xFFFFFF, pale + 0.1f),
                MeshBuilder.Mix(colour, 0xFFFFFF, pale)
            )
            .Stretched(name);

    private static StatsWindow Build()
    {
        var frame = Kit.Window("Statistics", null, 960, 1660, "stats.title");
        var list = Kit.List(Kit.Fill("List", frame.Body));
        frame.Springs.Rows = list;
        // Four rows of 104 and three gaps of 8, 440 in all; a fifth row needs this height raised
        // as well.
        var totals = Kit.Lines(Kit.Band("Totals", list, 0, 4 * 104 + 3 * Gap), 1, Gap);
        Rect Row() => Kit.Lines(Kit.Band("Row", totals, 0, 104), 0, Gap, Align.Middle);
        Rect[] rows = [Row(), Row(), Row(), Row()];
        // LineHolder is the list that already holds the totals, so production lines made from the
        // template share its scrolling and must not clear it. The last row has a single tile, as
        // wide as two halves and their gap.
        return frame.Root.Add(
            new StatsWindow
            {
                CloseButton = frame.Close,
                TotalIncomeText = Total(rows[0], Half, "income", "prestige.income"),
                TotalMutiplier = Total(rows[0], Half, "upGreen", "stats.bonus"),
                OwnedPrestige = Total(rows[1], Third, "town", "stats.town"),
                TotalCarsText = Total(rows[1], Third, "cars", "stats.cars"),
                TotalCrystalsText = Total(rows[1], Third, "crystals", "stats.crystals"),
                TotalOrdersText = Total(rows[2], Third, "orders", "stats.orders"),
                MissionComplited = Total(rows[2], Third, "tasks", "stats.tasks"),
                OfflineIncomeTimer = Total(rows[2], Third, "clockViolet", "stats.away"),
                OverallGameTime = Total(rows[3], 2 * Half + Gap, "clock", "stats.played"),
                LineHolder = list,
                StatisticProductLinePrefab = new(Line),
            }
        );
    }

    private static Label Total(Rect row, float width, string icon, string key)
    {
        // The tile sets its own width for the row to place and takes the row's height, so the row
        // must have its size already.
        var at = new Rect("Total", row) { Extra = new(width, row.Height) };
        Kit.Surface(at, "Row");
        Kit.Icon(Kit.Box("Icon", at, Kit.Left, 12, 3, 78, 78), "Icons/" + icon);
        Kit.Text(Kit.Band("Name", at, 8, 36, 100, 8), TextStyle.Small, key);
        // Only the value goes back to the caller; the name above it is fixed by its key. The name
        // ends at 44 and the value starts at 42, so the two bands nearly touch.
        return Kit.Text(Kit.Band("Value", at, 42, 50, 100, 8), TextStyle.Heading);
    }

    private static StatisticProductLine Line()
    {
        // Comes to 76 + 320 + 22 + 8 + 6 = 432. The cells start at 95, below the header, and end
        // at 415, which leaves 17 at the bottom.
        var at = Kit.Row("Line", Head + Cell + 2 * Edge + Gap + 6);
        Kit.Surface(at, "Row");
        var head = Kit.Band("Head", at, Edge, Head, Edge, Edge);
        var headImage = head.Add(new Image { Sprite = PlainHeader });
        var cell = MakeCell(at, Edge, Wide);
        // Left edge and width of each station: 303, 595 and 729. The last ends at 855, which
        // leaves the Edge of 11 on the right.
        var stations = new[]
        {
            (Edge + Wide + Gap, Wide),
            (Edge + 2 * (Wide + Gap), Narrow),
            (Edge + 2 * (Wide + Gap) + Narrow + Gap, Narrow),
        };
        // A station's plate is handed to its component, but the field's is not, so its look is
        // settled here.
        cell.Plate.Sprite = Assets.Require<Sprite>("Kit/Tile");
        StatisticLineGrid[] grids = [.. stations.Select(place => Slot(MakeCell(at, place.Item1, place.Item2)))];
        // One panel across the lower part of both narrow cells. It starts at their left edge, 595,
        // is 126 + 8 + 126 = 260 wide, and runs from 313 to 415, where the cells end too.
        var beyond = Kit.Box(
            "Beyond",
            at,
            Kit.TopLeft,
            stations[1].Item1,
            -Edge - Head - Gap - 218,
            2 * Narrow + Gap,
            102
        );
        Kit.Surface(beyond, "Tile");
        Kit.Text(Kit.Fill("Text", beyond, 4, 4), TextStyle.Small, "stats.line.beyond", Align.Middle);
        // Both notes lie in the same band as the field's income, so the figures and the two notes
        // have to take turns. Each note is passed on twice, as the node to switch and as the label
        // to write.
        var blocked = Note(cell.At, "Blocked");
        var waiting = Note(cell.At, "NotPurchased");
        // In the header, measured from the right, the time takes 20 to 180, the income 186 to 466,
        // and the title stops at 470. Widening one of them means moving the others.
        return at.Add(
            new StatisticProductLine
            {
                HeaderImg = headImage,
                HeaderLineTxt = Kit.Text(Kit.Fill("Title", head, 22, 470), TextStyle.Body),
                OverallIncome = Kit.Text(
                    Kit.Box("Income", head, Kit.Right, -186, 0, 280, Head),
                    TextStyle.Body,
                    "",
                    Align.Right
                ),
                TotalWorkTime = Kit.Text(
                    Kit.Box("Time", head, Kit.Right, -20, 0, 160, Head),
                    TextStyle.Body,
                    "",
                    Align.Right
                ),
                HeaderTxt = cell.Title,
                IconImg = cell.Picture,
                LockedImg = cell.Lock,
                IsPurchased = cell.Figures,
                IncomeTxt = cell.Income,
                GrowthSpeedTxt = Figure(cell.Figures, 14, "sprouts"),
                ProductionSpeedTxt = Figure(cell.Figures, 148, "clock"),
                Blocked = blocked.Node,
                OpenOnTxt = blocked,
                NotPurchased = waiting.Node,
                NotPurchasedTxt = waiting,
                HightIncome = cell.Highest,
                LowestIncome = cell.Lowest,
                MoveToBtn = cell.Button,
                Grids = grids,
            }
        );
    }

    private static StatisticLineGrid Slot(CellParts cell)
    {
        bool isNarrow = cell.At.Width < Wide; // its lower part is taken by what the narrow ones say together
        // In a narrow cell the note ends at 168 + 40 = 208, before the shared panel begins at 218.
        // In a wide one it uses the default band from 206 to 310.
        var locked = isNarrow ? Note(cell.At, "Locked", "", 168, 40) : Note(cell.At, "Locked");
        // Opened is the node of all figures, so the goods, the income and the speed show and hide
        // as one, while the title and picture stay.
        return cell.At.Add(
            new StatisticLineGrid
            {
                HeadersImage = cell.Plate,
                Header = cell.Title,
                GridImage = cell.Picture,
                LockedImg = cell.Lock,
                ProductionItemImage = Kit.Icon(
                    Kit.Box("Goods", cell.Figures, Kit.Top, 84, -134, 64, 64),
                    "Icons/flour"
                ),
                Opened = cell.Figures,
                IncomeTxt = cell.Income,
                ProductionSpeedTxt = Figure(cell.Figures, 80, "clock"),
                Locked = locked.Node,
                UnlockDesc = locked,
                CanPurchase = Note(cell.At, "CanPurchase", "stats.line.ready").Node,
                HightIncome = cell.Highest,
                LowestIncome = cell.Lowest,
                MoveToBtn = cell.Button,
            }
        );
    }

    /// <summary>What a field's cell and a station's have in common. Only the first station of a line has room for figures.</summary>
    private static CellParts MakeCell(Rect line, float left, float width)
    {
        // The top offset is negative because boxes hung from the top count downwards: 11 + 76 + 8
        // = 95 below the line's edge.
        var at = Kit.Box("Cell", line, Kit.TopLeft, left, -Edge - Head - Gap, width, Cell);
        var plate = at.Add(new Image { Sprite = PlainCell });
        var picture = Kit.Icon(Kit.Box("Picture", at, Kit.Top, 0, -62, 140, 140), "Kit/Coin");
        var figures = Kit.Fill("Figures", at);
        // Arguments run from left to right, so their order is also the order in which the children
        // are added. The income hangs from the figures and disappears with them, whereas lock and
        // arrows hang from the cell. Highest and Lowest share one spot, so only one of them should
        // be active. The lock is centred on the picture, both at 132 from the top.
        return new(
            at,
            plate,
            at.Add(new Button { Face = plate }),
            Kit.Text(Kit.Band("Title", at, 10, 48, 6, 6), TextStyle.Small, "", Align.Middle),
            picture,
            Kit.Icon(Kit.Box("Lock", at, Kit.Top, 0, -90, 84, 84), "Icons/lock", 0xFFFFFF, 0.75f).Node,
            figures,
            Kit.Text(Kit.Band("Income", figures, 208, 48, 6, 6), TextStyle.Body, "", Align.Middle),
            Kit.Icon(Kit.Box("Highest", at, Kit.TopLeft, 12, -66, 56, 56), "Icons/upGreen").Node,
            Kit.Icon(Kit.Box("Lowest", at, Kit.TopLeft, 12, -66, 56, 56), "Icons/downRed").Node
        );
    }

    private static Label Note(Rect cell, string name, string key = "", float top = 206, float height = 104) =>
        Kit.Text(Kit.Band(name, cell, top, height, 10, 10), TextStyle.Small, key, Align.Middle);

    private static Label Figure(Rect figures, float left, string icon)
    {
        // Each figure is 130 wide. The field's two, at 14 and 148, end at 144 and 278 and so just
        // fit a cell of 284; a station has one, at 80.
        var at = Kit.Box("Figure", figures, Kit.BottomLeft, left, 16, 130, 42);
        Kit.Icon(Kit.Box("Icon", at, Kit.Left, 0, 0, 40, 40), "Icons/" + icon);
        return Kit.Text(Kit.Fill("Text", at, 44), TextStyle.Small);
    }

    private static void Sample(Rect screen)
    {
        var sprites = Sprites();
        var window = MainWindow.Open<StatsWindow>(Path, screen);
        var wheat = Field(1);
        wheat.IsLower = true;
        wheat.GridDatas[0] = Station(1, isBought: true);
        var eggs = Field(2);
        eggs.GridDatas[0] = Station(2, isBought: false);
        window.AddBlockedLine(4, sprites.GetSprite("ResType4.Header"), sprites.GetSprite("ResType4.HeaderSecondary"));
        window.Init([wheat, eggs], static _ => { });
        window.InitUpdateLine();
        window.UpdateTotalIncome(123.4e9);
        window.UpdateTotalMulty(12.5f);
        window.SetCurrentPrestige(3);
        window.UpdateTotalCars(24);
        window.UpdateTotalHard(12_345);
        window.UpdateTotalOrders(1204);
        window.UpdateMissionsComleted(88);
        window.UpdateTotalOfflineTimer(600);
        window.UpdateUpdateTotalGameTime(45_296);

        // Uses the sprites found above, so it can only be called once they are assigned. Income
        // grows with the chain number: 234.5e6 for the first, 469e6 for the second.
        StatisticLineData Field(int chain) =>
            new()
            {
                ID = "BaseField" + chain,
                HeaderSprite = sprites.GetSprite($"ResType{chain}.Header"),
                SecondaryHeader = sprites.GetSprite($"ResType{chain}.HeaderSecondary"),
                ProductionSprite = sprites.GetSprite("BaseField" + chain),
                OpenPrestige = 1,
                IsPurchsed = true,
                Income = chain * 234.5e6,
                GrowSpeed = 12.5f,
                ProductionSpeed = 24.5f,
            };
        StatisticGridData Station(int chain, bool isBought) =>
            new()
            {
                HeaderLocId = "BaseLowStation" + chain,
                FactorySprite = sprites.GetSprite("BaseLowStation" + chain),
                ResOutItemSprite = Assets.Require<Sprite>("Icons/flour"),
                PrevBuildingId = "BaseField3",
                IsUnlock = isBought,
                IsPurchsed = isBought,
                IsHight = isBought,
                Income = 122.7e9,
                ProductionSpeed = 4.25f,
            };
    }

    /// <summary>
    /// Carries the pieces of a cell from MakeCell to Line and Slot, which assign them to two
    /// different component types.
    /// </summary>
    private sealed record CellParts(
        Rect At,
        Image Plate,
        Button Button,
        Label Title,
        Image Picture,
        Node Lock,
        Rect Figures,
        Label Income,
        Node Highest,
        Node Lowest
    );
}
