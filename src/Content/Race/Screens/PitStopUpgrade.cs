/*
 * Builds the window that compares the chances of each kind of part at two levels of the pit stop.
 * Build lays a table of rows made from Kinds, and under it two holders in the same place, one for
 * buying the upgrade and one for waiting on it. Now and Next place the headings as well as the
 * values, which keeps the columns in line. The result is nested: an inner view on the window's
 * body holds the texts and buttons, and the outer component on the overlay holds that view. Medal
 * also serves the upgrade button of the race window.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The pit stop's chances now and after its next upgrade, over that upgrade's price or its timer.</summary>
internal static class PitStopUpgrade
{
    private const float RowHeight = 88;
    /// <summary>
    /// Leaves 8 between rows. The seventh row starts at 66 + 6 * 96 = 642 and ends at 730, inside
    /// the table's 754.
    /// </summary>
    private const float RowStep = 96;
    private const float ValueWidth = 170;
    /// <summary>
    /// The distance from the row's right edge to the end of the coloured bar. The Now column
    /// reaches 246 + 170 = 416 from that edge, so 24 stay free between them.
    /// </summary>
    private const float BarEnd = 440;

    /// <summary>
    /// The order here is the order of the rows. An eighth entry would end at 66 + 7 * 96 + 88 =
    /// 826, below the table, so the table and what lies under it would have to move too.
    /// </summary>
    private static readonly (ItemRarity Rarity, int Stars)[] Kinds =
    [
        (ItemRarity.Common, 1),
        (ItemRarity.Common, 2),
        (ItemRarity.Rare, 1),
        (ItemRarity.Rare, 2),
        (ItemRarity.Epic, 1),
        (ItemRarity.Epic, 2),
        (ItemRarity.Tempered, 1),
    ];

    /// <summary>The pit stop's level.</summary>
    public static Label Medal(Rect at)
    {
        // Draws the medal straight on the given rect and returns just the label, which has no text
        // yet. A caller that needs another size sets it afterwards, as Build does with 72.
        Kit.Icon(at, "Kit/Medal");
        return Kit.Text(Kit.Fill("Text", at, 4, 4, 0, 2), TextStyle.Number, Colours.Of(Rarity.Legendary).Rim);
    }

    /// <summary>
    /// The dot belongs to the button that opens this window, so that button must be built first;
    /// the view gets it next to the dot on its own upgrade button.
    /// </summary>
    public static GeneratorUpdateLvlvView Build(Rect window, Node buttonDot)
    {
        var overlay = RaceBlocks.Overlay("PitStopUpgrade", window);
        var frame = RaceBlocks.Window(overlay, 960, 1390, "race.pitstop");
        var body = frame.Body;
        var level = Medal(Kit.Box("Level", body, Kit.TopLeft, 6, 0, 136, 136));
        level.Size = 72;
        Kit.Text(Kit.Band("About", body, 0, 130, 166), TextStyle.Body, "pitstop.about");

        var table = Kit.Band("Chances", body, 148, 754);
        Kit.Surface(table, "Trough");
        var heads = Kit.Band("Heads", table, 12, 48, 16, 16);
        Kit.Text(Now(heads), TextStyle.Body, "pitstop.now", Align.Middle);
        Kit.Text(Next(heads), TextStyle.Body, "pitstop.next", Align.Middle);
        GenerationValueItem[] rows =
        [
            .. Kinds.Select(
                (kind, i) => Row(Kit.Band("Kind", table, 66 + i * RowStep, RowHeight, 16, 16), kind.Rarity, kind.Stars)
            ),
        ];

        // Purchase and Waiting fill the same area, 14 below the table's end at 902. They would
        // cover each other if both were shown.
        var purchase = Kit.Fill("Purchase", body, 0, 0, 916);
        var buy = Kit.Box("Buy", purchase, Kit.Bottom, 0, 20, 480, 136);
        var upgrade = Kit.GainPrice<HardMoneyButton>(buy, Paint.Blue, "race.upgrade");
        // The button's face is found as the parent of its price label. The requirement text and
        // the dot go on it, so they belong to the button and not to the holder. A button without a
        // price label would fail here.
        var face = (Rect)upgrade.MoneyText!.Node.Parent!;
        var waiting = Kit.Fill("Waiting", body, 0, 0, 916);
        var (bar, time) = Kit.TextBar(Kit.Band("Time", waiting, 52, 60), Colours.Milk);
        var view = new UpdateLvlItemGenerationView
        {
            Lvl = level,
            GenerationValueItems = rows,
            PurchaseHolder = purchase,
            UpgradeDurationTxt = Kit.Text(Kit.Band("Duration", purchase, 20, 60), TextStyle.Body, "", Align.Middle),
            UpgradeLvlButton = upgrade,
            UpgradeTxt = upgrade.DescriptionText!.Node,
            PriceTxt = upgrade.MoneyText.Node,
            RequireTxt = Kit.Text(
                Kit.Fill("Require", face, 16, 16, 2, 10),
                TextStyle.Number,
                Colours.Of(Paint.Grey).Rim
            ),
            Indication = Kit.Dot(face),
            IndicationBtn = buttonDot,
            WaitingHolder = waiting,
            LvlNextTxt = Kit.Text(Kit.Band("Next", waiting, 0, 48), TextStyle.Body, "", Align.Middle),
            ProgressBar = waiting.Add(new ProgressBar { FillImg = bar, Text = time }),
            RewardAdButton = Kit.Video(Kit.Box("Skip", waiting, Kit.BottomLeft, 0, 0, 438, 130), new RewardAdButton()),
            FastUpgradeBtn = Kit.GainPrice<HardMoneyButton>(
                Kit.Box("Finish", waiting, Kit.BottomRight, 0, 0, 438, 130),
                Paint.Blue,
                "pitstop.finish.now"
            ),
        };
        return overlay.Node.Add(
            new GeneratorUpdateLvlvView
            {
                Panel = overlay,
                CloseButton = frame.Close,
                GenerationView = body.Add(view),
            }
        );
    }

    /// <summary>
    /// Heads and rows are both inset by 16 at each side, so the same offset from the right puts a
    /// heading exactly over its values. Moving a column here moves both.
    /// </summary>
    private static Rect Now(Rect row) => Kit.Box("Now", row, Kit.Right, -246, 2, ValueWidth, 50);

    private static Rect Next(Rect row) => Kit.Box("Next", row, Kit.Right, -14, 2, ValueWidth, 50);

    private static GenerationValueItem Row(Rect at, ItemRarity rarity, int stars)
    {
        Kit.Surface(at, "Row");
        var bar = Kit.Fill("Bar", at, 0, BarEnd);
        // The two enums are matched by name, not by number. A rarity whose name is missing from
        // Rarity makes Parse throw, and the card sprite must carry that name too.
        var look = Enum.Parse<Rarity>(rarity.ToString());
        Kit.Surface(bar, "Card" + look);
        // One star starts at 38; two start at 18 and 54. The pair ends at 102, clear of the name
        // at 112, and a third star would run into it.
        for (int i = 0; i < stars; i++)
            Kit.Icon(Kit.Box("Star", bar, Kit.Left, 58 - stars * 20 + i * 36, 4, 48, 48), "Icons/star");
        var name = Kit.Text(Kit.Box("Rarity", bar, Kit.Left, 112, 4, 230, 50), TextStyle.Body, Colours.Of(look).Rim);
        name.Align = Align.Left;
        // Both layers cover the whole row. The current value lies on Opened, the lock and its text
        // on Locked, while the arrow and the next value hang on the row itself and so stay when
        // either layer is switched off.
        var opened = Kit.Fill("Opened", at);
        var locked = Kit.Fill("Locked", at);
        Kit.Icon(Kit.Box("Lock", locked, Kit.Left, 358, 4, 54, 54), "Icons/lock");
        var arrow = new Rect("Arrow", at)
        {
            AnchorMin = Kit.Right,
            AnchorMax = Kit.Right,
            Offset = new(-210, 3),
            Extra = new(44),
        };
        Kit.Icon(arrow, "Icons/better");
        return at.Add(
            new GenerationValueItem
            {
                Rarity = rarity,
                Stars = stars,
                RarityTxt = name,
                RectColorImg = bar,
                RightOpenRect = BarEnd,
                RightLockedRect = BarEnd + 70,
                Opened = opened,
                Locked = locked,
                CurrentValueTxt = Kit.Text(Now(opened), TextStyle.Heading, "", Align.Middle),
                LockedTxt = Kit.Text(Kit.Box("Text", locked, Kit.Left, 416, 3, 210, 50), TextStyle.Small),
                NextValueTxt = Kit.Text(Next(at), TextStyle.Heading, "", Align.Middle),
                Triangle = arrow,
            }
        );
    }
}
