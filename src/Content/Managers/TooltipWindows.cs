/*
 * Builds the tooltip window and the sheets that open in it: boxes, manager cards, garage finds, a
 * single part and a plain one. Sheet makes the common panel, a column that grows with its content,
 * and the other methods add blocks to it in the order in which they are to appear. Three sheets
 * are passed on as builders, while Part and Standard are built at once under the root. Picture,
 * Rays, RarityOf and BoxPictures come from ManagerLooks through the static using.
 */
using Engine;
using Game;
using static Content.ManagerLooks;

namespace Content;

/// <summary>The sheets that tell what is in a box. Each is as high as what it has to tell.</summary>
internal static class TooltipWindows
{
    private const float Width = 900;
    /// <summary>
    /// The width of a block between the side margins. Stat also reckons with it to place its value.
    /// </summary>
    private const float Inner = Width - 2 * Kit.Margin;

    public static void Add() => Assets.Add("Windows/Tooltips", () => new Template<TooltipWindow>(Build));

    private static TooltipWindow Build()
    {
        var root = Kit.Fill("Tooltips", null);
        // Starts hidden, as do the sheets, so nothing shows until a tooltip is asked for.
        root.Active = false;
        // Covers the whole root and is added before any sheet, so it lies behind them, and a tap
        // beside a sheet closes the tooltip.
        var behind = Kit.Fill("Behind", root);
        behind.Add(new Image());
        return root.Add(
            new TooltipWindow
            {
                ReplaceOthers = false,
                PanelCloseButton = behind.Add(new Button()),
                LootboxTooltip = new(Box),
                ManagersTooltipInfo = new(Managers),
                GarageItemsTooltipInfo = new(Finds),
                OfferGarageItemTooltip = Part(root),
                StandardTooltip = Standard(root),
                LootboxSprites = BoxPictures("Rewards"),
                ManagerSprites = Enum.GetValues<ManagerCardRarity>()
                    .ToDictionary(rarity => rarity, rarity => Sprites("Icons/card" + rarity, RarityOf(rarity))),
                GarageSprites = new Dictionary<Enums.GarageItemRarityType, TooltipSprites>
                {
                    [Enums.GarageItemRarityType.common] = Sprites("Icons/spanner", Rarity.Common),
                    [Enums.GarageItemRarityType.rare] = Sprites("Icons/garage", Rarity.Rare),
                    [Enums.GarageItemRarityType.epic] = Sprites("Icons/vip", Rarity.Epic),
                },
                CurrencySprites = new Dictionary<CurrencyTypes, Sprite>
                {
                    [CurrencyTypes.Soft] = Picture("Icons/coins"),
                    [CurrencyTypes.ManagerCoin] = Picture("Icons/coffee"),
                    [CurrencyTypes.TruckResources] = Picture("Icons/bolts"),
                },
            }
        );
    }

    /// <summary>
    /// Only the icon, the card and the rim differ between rarities; the row picture is the same for
    /// all.
    /// </summary>
    private static TooltipSprites Sprites(string icon, Rarity rarity) =>
        new(Picture(icon), Picture("Kit/Row"), Picture("Kit/Card" + rarity), Colour.Hex(Colours.Of(rarity).Rim));

    /// <summary>A panel with a header, and a column that the rest is put into.</summary>
    private static (Rect Root, Rect Head, Label Title, Button Close) Sheet(string name, Node? parent, Topic topic)
    {
        // The height of 600 is only a start, since the Flow below fits the panel to its content.
        // The panel is moved down by half of Kit.UnderCounters.
        var root = new Rect(name, parent)
        {
            Extra = new(Width, 600),
            Offset = new(0, -Kit.UnderCounters / 2),
            Active = false,
        };
        Kit.Surface(root, "Panel");
        // OutBack goes slightly past full size and settles back, which makes the sheet spring
        // open.
        root.Add(new TweenScaleOpenComponent { TweenDuration = 0.22f, EaseUp = Ease.OutBack });
        // Stacks the children in the order they are added, so the order of the Block and Grid
        // calls in the methods below is the order on the sheet.
        root.Add(
            new Flow
            {
                Gap = new(16),
                Padding = new(0, 0, 12, Kit.Margin + 10),
                Align = Align.Middle,
                Fits = true,
            }
        );
        // Narrower than the panel by 24, so 12 of the panel stay visible on either side.
        var head = new Rect("Head", root) { Extra = new(Width - 24, Kit.HeaderHeight) };
        var title = Kit.Header(head, topic, "");
        return (root, head, title, Kit.Close(Kit.Box("Close", head, Kit.Right, -16, 3, 100, 100)));
    }

    private static Rect Block(string name, Rect sheet, float height) => new(name, sheet) { Extra = new(Inner, height) };

    /// <summary>
    /// The height of 100 is only a start too: the grid fits itself to its entries, and the sheet
    /// around it follows.
    /// </summary>
    private static Rect Grid(string name, Rect sheet, int columns) =>
        Kit.Lines(Block(name, sheet, 100), columns, align: Align.Middle, fits: true);

    /// <summary>
    /// The trough comes first, then the rays, then the icon, so that each lies over the one before.
    /// Rays returns its image, which is why it can be recoloured here for this darker ground.
    /// </summary>
    private static Image Showcase(Rect at, float side)
    {
        Kit.Surface(at, "Trough");
        Rays(at, 0, 900).Colour = Colour.Hex(Colours.Row, 0.9f);
        return Kit.Icon(Kit.Box("Icon", at, Kit.Middle, 0, 0, side, side), "Icons/cards");
    }

    private static LootboxTooltip Box()
    {
        var (root, _, title, close) = Sheet("Box", null, Topic.Shop);
        var icon = Showcase(Block("Picture", root, 320), 310);
        var rewards = Grid("Rewards", root, 1);
        // Room for one row: the entries are 170 high.
        var currencies = Kit.Lines(Block("Currencies", root, 172), 0, 30, Align.Middle);
        var buttons = Block("Buttons", root, 130);
        // Timer, video, free and buy get the very same box, so only one of them should be active
        // at a time.
        Rect Place(string name) => Kit.Box(name, buttons, Kit.Middle, 0, 0, 420, 130);
        var timer = Place("Timer");
        Kit.Surface(timer, "Trough");
        var time = Kit.Text(Kit.Fill("Text", timer, 20, 20), TextStyle.Heading, "", Align.Middle);
        time.Icons = "timer";
        var video = Kit.Video(Place("Video"), new RewardAdButton(), "box.open");
        var free = Kit.Button(Place("Free"), Paint.Green, "box.open");
        var hard = Kit.Price<HardMoneyButton>(Place("Buy"), Paint.Blue);
        // Hides whatever has been put into the block so far. It has to come after the last Place,
        // or a choice added later would be visible from the start, on top of the others.
        foreach (var choice in buttons.Children)
            choice.Active = false;
        return root.Add(
            new LootboxTooltip
            {
                CloseButton = close,
                LootboxIdText = title,
                Icon = icon,
                Rewards = rewards,
                Reward = new(() => Kit.TooltipReward(new Rect("Reward") { Extra = new(Inner, 172) })),
                CurrencyBlock = currencies,
                Currency = new(() => Kit.TooltipCurrency(new Rect("Currency") { Extra = new(150, 170) })),
                ButtonsBlock = buttons,
                TimerPanel = timer,
                TimerText = time,
                RewardAdButton = video,
                FreeButton = free,
                HardMoneyButton = hard,
            }
        );
    }

    /// <summary>
    /// Differs from Finds only in the component that it feeds; the sheet, the grid and the card
    /// template are the same. The image of the head is passed on so that the component can colour
    /// it by rarity.
    /// </summary>
    private static ManagersTooltipInfo Managers()
    {
        var (root, head, title, close) = ListSheet("Managers");
        return root.Add(
            new ManagersTooltipInfo
            {
                CloseButton = close,
                HeaderBg = head.Get<Image>()!,
                HeaderText = title,
                Cards = Grid("Cards", root, CardsTooltipInfo.RowWidth),
                Card = Card,
            }
        );
    }

    private static GarageItemsTooltipInfo Finds()
    {
        var (root, head, title, close) = ListSheet("Finds");
        return root.Add(
            new GarageItemsTooltipInfo
            {
                CloseButton = close,
                HeaderBg = head.Get<Image>()!,
                HeaderText = title,
                Cards = Grid("Cards", root, CardsTooltipInfo.RowWidth),
                Card = Card,
            }
        );
    }

    /// <summary>Its header takes the colour of a rarity, which the brindle would not follow.</summary>
    private static (Rect Root, Rect Head, Label Title, Button Close) ListSheet(string name)
    {
        var sheet = Sheet(name, null, Topic.Managers);
        // Goes by position: it relies on the brindle being the first child that Kit.Header gives
        // the head. If that order changed, another part would vanish instead.
        sheet.Head.Children[0].Active = false;
        return sheet;
    }

    /// <summary>
    /// Holds on to the picture and the frame and builds a new card from them each time the template
    /// is used.
    /// </summary>
    private static Template<Node> Card(Sprite? picture, Sprite frame) =>
        new(() =>
        {
            var at = new Rect("Card") { Extra = new(196, 204) };
            // Without a picture the card is an empty trough of the same size, so it takes up a
            // full place in the grid.
            if (picture is null)
            {
                Kit.Surface(at, "Trough");
                return at;
            }
            // The rarity given here has no bearing on the frame, because the next line replaces
            // its sprite. That line needs the Image that Kit.Card puts on the outer Rect.
            var paper = Kit.Card(at, Rarity.Common, 0);
            at.Get<Image>()!.Sprite = frame;
            Kit.Icon(Kit.Box("Icon", paper, Kit.Middle, 0, 0, 170, 170), "Icons/cards").Sprite = picture;
            return at;
        });

    private static OfferGarageItemTooltip Part(Node parent)
    {
        var (root, _, title, close) = Sheet("Part", parent, Topic.Garage);
        var picture = Block("Picture", root, 320);
        // An initialiser runs in the order it is written, and here that order shapes the sheet.
        // Showcase fills the picture before the level and power labels are laid over it, and the
        // type, the two gains and the perk become rows from top to bottom. Moving a line moves its
        // row.
        return root.Add(
            new OfferGarageItemTooltip
            {
                CloseButton = close,
                ItemNameText = title,
                ItemIcon = Showcase(picture, 280),
                ItemLevelText = Kit.Value(Kit.Box("Level", picture, Kit.BottomLeft, 18, 18, 200, 60)),
                PowerValueText = Kit.Value(Kit.Box("Power", picture, Kit.BottomRight, -18, 18, 220, 60)),
                PartTypeNameText = Kit.Text(Block("Type", root, 54), TextStyle.Heading, "", Align.Middle),
                StatHp = Gain(root),
                StatAtk = Gain(root),
                StatPerk = Perk(root),
            }
        );
    }

    private static StandardTooltip Standard(Node parent)
    {
        var (root, _, _, close) = Sheet("Standard", parent, Topic.Shop);
        return root.Add(new StandardTooltip { CloseButton = close });
    }

    /// <summary>
    /// The basic, attack and resistance backs all get the one sprite that the row already has, so
    /// the ground looks the same whichever stat is shown.
    /// </summary>
    private static CarStatsViewSelectPanel Gain(Rect sheet)
    {
        var (row, ground, icon, name, value) = Stat(sheet);
        var sprite = ground.Sprite!;
        return row.Add(
            new CarStatsViewSelectPanel
            {
                StatBack = ground,
                BasicSprite = sprite,
                AtkSprite = sprite,
                ResistanceSprite = sprite,
                StatsSprites = RaceBlocks.StatIcons,
                StatsImg = icon,
                StatsNameTxt = name,
                StatsValueTxt = value,
            }
        );
    }

    /// <summary>
    /// Looks the same as a Gain row but feeds another component; here too, the base and top sprites
    /// are the one already on the row.
    /// </summary>
    private static CarStatsViewStatPanel Perk(Rect sheet)
    {
        var (row, ground, icon, name, value) = Stat(sheet);
        return row.Add(
            new CarStatsViewStatPanel
            {
                StatBack = ground,
                BaseSprite = ground.Sprite!,
                TopSprite = ground.Sprite!,
                StatsSprites = RaceBlocks.StatIcons,
                StatsImg = icon,
                StatsNameTxt = name,
                StatsValueTxt = value,
            }
        );
    }

    /// <summary>
    /// Tuple parts are evaluated from left to right, so the ground is made first and lies under the
    /// icon and the texts.
    /// </summary>
    private static (Rect Row, Image Ground, Image Icon, Label Name, Label Value) Stat(Rect sheet)
    {
        // Name and value meet 260 from the right edge: the name stops there, and the value starts
        // at Inner - 260, which is the same spot because a block is Inner wide. The name begins at
        // 100, clear of the icon, which ends at 16 + 68 = 84.
        var row = Block("Stat", sheet, 92);
        return (
            row,
            Kit.Surface(row, "Row"),
            Kit.Icon(Kit.Box("Icon", row, Kit.Left, 16, 3, 68, 68), "Icons/hp"),
            Kit.Text(Kit.Fill("Name", row, 100, 260, 0, 6), TextStyle.Body),
            Kit.Text(Kit.Fill("Value", row, Inner - 260, 30, 0, 6), TextStyle.Heading, "", Align.Right)
        );
    }
}
