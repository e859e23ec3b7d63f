/*
 * Builds the main Tactics window as a node tree and wires it into TruckTacticsPanel. Build stacks
 * the dashboard, the selected card and the scrolling grid, with two buttons at the bottom, and
 * adds the get-more and upgrade panels over the whole frame. Creation order matters, because later
 * siblings lie in front. Path, Slots and RoundBar are shared with the race section, the packs
 * panel and the samples.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The dashboard with its slots, the selected card at length, and all cards there are.</summary>
internal static class TacticsWindow
{
    public const string Path = "Windows/Tactics";
    /// <summary>
    /// Also sets the number of cards in the race screen's section and in its samples, whose spacing
    /// is worked out from it.
    /// </summary>
    public const int Slots = 3;
    private const int Columns = 5;
    private const float DashboardHeight = 256;
    private const float BlockHeight = 424;
    private const float ButtonHeight = 116;
    private const float Gap = 16;
    /// <summary>
    /// Left edge of the text column, measured from the selected block. Its content is inset by 20,
    /// hence the repeated DetailsLeft - 20.
    /// </summary>
    private const float DetailsLeft = 252;

    public static TruckTacticsPanel Build()
    {
        var frame = Kit.Window("Tactics", null, 960, 1690, "title.tactics", Topic.Garage);
        var body = frame.Body;
        var block = SelectedBlock(Kit.Band("Selected", body, DashboardHeight + Gap, BlockHeight));
        // The fixed heights leave the rest to the grid: it starts at 712, below the dashboard, the
        // block and two gaps, and ends 132 above the bottom, clear of the buttons.
        var grid = Grid(Kit.Fill("Cards", body, 0, 0, DashboardHeight + BlockHeight + 2 * Gap, ButtonHeight + Gap));
        var upgradeAll = Kit.Box("UpgradeAll", body, Kit.BottomLeft, 0, 0, 438, ButtonHeight);
        var getMore = Kit.Box("GetMore", body, Kit.BottomRight, 0, 0, 438, ButtonHeight);
        // Only the place is made here. Swap fills it later, since it needs the slots, and those
        // must be created after this rect to stay bright in front of the veil.
        var swap = Kit.Fill("Swap", body, -Gap, -Gap, -Gap / 2, -Gap); // behind the slots, before all else
        var slots = Dashboard(Kit.Band("Dashboard", body, 0, DashboardHeight));
        // RowLength must agree with the column count given to the grid, so both use Columns. The
        // last two panels are children of the frame's root rather than its body, and are added
        // after it, so they cover the window's header as well.
        return frame.Root.Add(
            new TruckTacticsPanel
            {
                ReplaceOthers = false,
                CloseButton = frame.Close,
                TopSelectedTactics = slots,
                SelectedTacticsPanel = block,
                CellTemplate = new(TacticsCard.Cell),
                InventoryScroll = grid,
                RowLength = Columns,
                SwapPanel = Swap(swap, slots),
                UpgradeAllButton = Kit.Button(upgradeAll, Paint.Green, "upgrade.all.tactics"),
                GetMoreButton = Kit.Button(getMore, Paint.Green, "get.more.tactics"),
                GetMoreButtonIndication = Kit.Dot(getMore),
                GetMoreVideoIndication = VideoSign(getMore),
                GetMorePanel = TacticsPacksPanel.Build(frame.Root),
                UpgradePanel = TacticsReveals.Upgrades(frame.Root),
            }
        );
    }

    /// <summary>Where the dot would be, but quieter.</summary>
    private static Rect VideoSign(Rect on)
    {
        var sign = Kit.Box("VideoSign", on, Kit.TopRight, 8, 12, 52, 52);
        var disc = MainHud.OrTicket(sign);
        Kit.Icon(disc, "Kit/Disc", Colours.Of(Paint.Violet).Face);
        Kit.Icon(Kit.Fill("Play", disc, 10, 8, 9, 9), "Icons/play");
        sign.Active = false;
        return sign;
    }

    /// <summary>A bar with round ends that fills its place.</summary>
    public static ProgressBarRound RoundBar(Rect at, uint colour)
    {
        Kit.Surface(at, "Groove");
        var fill = Kit.Fill("Fill", Kit.Fill("Way", at, 5, 5, 6, 5));
        Kit.Surface(fill, "Fill", colour);
        // MinOffsetMaxX is worked out once, here, so the place needs its final size before the
        // call. A bar of 380 by 52 gives 328.
        return at.Add(
            new ProgressBarRound
            {
                FillRect = fill,
                MinOffsetMaxX = at.Width - at.Height,
                VisibilityTreshold = 0.001f,
            }
        );
    }

    private static TruckTacticsItemUIView[] Dashboard(Rect at)
    {
        Kit.Surface(at, "Tab" + Topic.Garage);
        Kit.Icon(Kit.Box("Wheel", at, Kit.Left, 14, 4, 140, 140), "Icons/steer");
        Kit.Icon(Kit.Box("Dial", at, Kit.Right, -14, 4, 140, 140), "Icons/speed");
        return [.. Enumerable.Range(0, Slots).Select(Slot)];

        TruckTacticsItemUIView Slot(int number)
        {
            // The place has no size and only marks a centre: three slots stand at -192, 0 and 192.
            var place = Kit.Box("Slot", at, Kit.Middle, (number - (Slots - 1) / 2f) * 192, 4, 0, 0);
            return TacticsCard.In(place, 1, isPressed: true);
        }
    }

    private static ScrollView Grid(Rect at)
    {
        // Kit.List sets up both the Flow and the ScrollView that are fetched here; its plain
        // spacing is then replaced by values that suit cards.
        var content = Kit.List(at, Columns, 13);
        var flow = content.Get<Flow>()!;
        flow.Cell = TacticsCard.Size;
        flow.Gap = new(13, 20);
        flow.Padding = new(7, 7, 14, 30); // rings and badges stand out of their cells
        return at.Get<ScrollView>()!;
    }

    private static TruckTacticsSwapPanel Swap(Rect at, TruckTacticsItemUIView[] slots)
    {
        Kit.Surface(at, "Plate", Colours.Night, 0.72f);
        // The veil starts 8 above the body, so the hint's top is 308 below the body's top, 52
        // under the dashboard.
        var hint = Kit.Box("Hint", at, Kit.Top, 0, -DashboardHeight - 60, 780, 130);
        Kit.Surface(hint, "Bubble").Catches = false;
        Kit.Text(Kit.Fill("Text", hint, 30, 30, 4, 12), TextStyle.Heading, "swap.tactics", Align.Middle);
        at.Active = false;
        // Animations follow the order of the slots. The button covers the whole veil, and the hint
        // lets taps through to it.
        return at.Add(
            new TruckTacticsSwapPanel
            {
                Anims = [.. slots.Select(slot => slot.Node.Add(new TruckTacticsUIAnimation()))],
                SelectedItem = TacticsCard.In(at, 1.1f, isPressed: true),
                SelfButton = at.Add(new Button()),
            }
        );
    }

    private static TruckTacticsSelectedBlock SelectedBlock(Rect at)
    {
        Kit.Surface(at, "Row");
        // Locked and Unlocked fill the same block and both start active here; the component is
        // given both, to show the one that applies.
        var locked = Kit.Fill("Locked", at, 24, 24, 20, 26);
        Kit.Icon(Kit.Box("Pack", locked, Kit.Left, 0, 0, 320, 320), "Tactics/largePack");
        Kit.Text(Kit.Fill("Text", locked, 340, 10), TextStyle.Heading, "empty.tactics");

        var shown = Kit.Fill("Unlocked", at, 20, 20, 18, 24);
        var picture = Kit.Box("Picture", shown, Kit.TopLeft, 4, -4, 208, 264);
        // Rows run down beside the picture, and the last ends at 268. The content is 382 high, so
        // the bottom buttons, 100 high, begin at 282 and leave a gap of 14.
        var perk = Kit.Band("Perk", shown, 62, 76, DetailsLeft - 20);
        Kit.Surface(perk, "Tile");
        var stats = Kit.Band("Stats", shown, 146, 60, DetailsLeft - 20);
        var level = Kit.Band("Level", shown, 216, 52, DetailsLeft - 20);
        var bar = Kit.Box("Bar", level, Kit.Right, 0, 0, 380, 52);
        var equip = Kit.Button(Kit.Box("Equip", shown, Kit.BottomLeft, 0, 0, 418, 100), Paint.Lilac);
        var upgrade = Kit.Box("Upgrade", shown, Kit.BottomRight, 0, 0, 418, 100);
        Kit.Text(Kit.Box("Cap", perk, Kit.TopRight, -12, -4, 110, 36), TextStyle.Small, "cap.tactics", Align.Middle);
        // Insets keep texts off their neighbours: the level text stops 390 from the right because
        // the bar takes 380. RoundBar comes before the duplicates text, which would otherwise lie
        // under the fill. RarityColors covers every declared rarity, so a new one needs a look in
        // TacticsCard.
        return at.Add(
            new TruckTacticsSelectedBlock
            {
                View = TacticsCard.In(picture, 1.3f, isPressed: false, showsCopies: false),
                ItemIdLabel = Kit.Text(Kit.Band("Name", shown, 0, 56, DetailsLeft - 20), TextStyle.Heading),
                PerkImage = Kit.Icon(Kit.Box("Icon", perk, Kit.Left, 4, 0, 76, 76), "Icons/crit"),
                InUseEffectsText = Kit.Text(Kit.Fill("Text", perk, 86, 126), TextStyle.Heading),
                MaxEffectText = Kit.Text(
                    Kit.Box("Most", perk, Kit.BottomRight, -12, 4, 110, 36),
                    TextStyle.Small,
                    "",
                    Align.Middle
                ),
                HpEffectText = Stat(Kit.Box("Hp", stats, Kit.Left, 0, 0, 336, 60), "Icons/hp"),
                DmgEffectText = Stat(Kit.Box("Damage", stats, Kit.Right, 0, 0, 276, 60), "Icons/attack"),
                LevelLabel = Kit.Text(Kit.Fill("Text", level, 10, 390), TextStyle.Body),
                LevelProgressBar = RoundBar(bar, Colours.Of(Paint.Green).Shine),
                DuplicatesCountText = Kit.BarText(Kit.Fill("Text", bar, 12, 12)),
                EquipButton = equip,
                EquipButtonText = equip.Caption!,
                UpgradeButton = Kit.Button(upgrade, Paint.Green, "upgrade.tactics"),
                RarityColors = Enum.GetValues<Enums.TruckTacticsRarity>()
                    .ToDictionary(rarity => rarity, rarity => Colours.Of(TacticsCard.Look(rarity)).Lip),
                LockedContent = locked,
                UnlockedContent = shown,
            }
        );
    }

    /// <summary>
    /// The icon ends at 64, so the text starts at 68.
    /// </summary>
    private static Label Stat(Rect at, string icon)
    {
        Kit.Surface(at, "Tile");
        Kit.Icon(Kit.Box("Icon", at, Kit.Left, 6, 0, 58, 58), icon);
        return Kit.Text(Kit.Fill("Text", at, 68, 6), TextStyle.Body);
    }
}
