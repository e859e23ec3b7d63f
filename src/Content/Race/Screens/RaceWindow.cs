/*
 * Assembles the race screen and registers it as a template under Path. Build places the fixed
 * pieces on an inactive root: the level at the top, the rival's button at the left and the drawer
 * with the truck's parts and buttons. It then adds the panels that open over them and gathers the
 * references in one BattleRacePanel. Some pieces feed later ones: the rival's picture goes to the
 * rival's card, and the upgrade button's dot to the pit stop window. The private builders each
 * make one button or popup and return what the panel needs of it.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The Derby's screen round the road: the level above, the rival at the left, the truck's parts below.</summary>
internal static class RaceWindow
{
    public const string Path = "Windows/Derby";
    private const float Edge = MainHud.Edge;
    /// <summary>
    /// The strip's bands follow one another from the top: summary 22 to 140, slots 154 to 410,
    /// buttons 424 to 634. That leaves 32 at the bottom, so a higher band means a higher strip.
    /// </summary>
    private const float StripHeight = 666;
    private const float Inside = 26;
    /// <summary>
    /// Two side buttons stand above each other at the right, 2 * 100 in a band of 210, so 10 stay
    /// between them. The pit stop button gets the middle: 1048 - 2 * 26 - 2 * 304 = 388 wide.
    /// </summary>
    private const float SideButton = 290;
    private const float SideButtonHeight = 100;

    /// <summary>
    /// Only registers the recipe; Build runs when the template is made, not here.
    /// </summary>
    public static void Add() => Assets.Add(Path, () => new Template<BattleRacePanel>(Build));

    /// <summary>
    /// The unlocked sprite is read from the icon at the moment of the call, so the icon must
    /// already show its normal picture.
    /// </summary>
    public static OpenBattleRaceButton HudButton(RoundParts at) =>
        new()
        {
            Indication = at.Dot,
            Icon = at.Icon,
            UnlockedSprite = at.Icon.Sprite,
            LockedSprite = RaceBlocks.Sprite("Icons/derbyLocked"),
        };

    private static BattleRacePanel Build()
    {
        // Has no parent yet and starts inactive, so nothing of the half-built screen is seen.
        var root = Kit.Fill("Derby", null);
        root.Active = false;
        var level = RaceLevel.Build(Kit.Box("Level", root, Kit.Top, 0, -140, 700, 112));
        // Comes before the rival's card, which is given the picture on this button as well.
        var (openCard, rivalPicture) = RivalButton(Kit.Box("Rival", root, Kit.TopLeft, Edge, -310, 210, 236));

        var itemsPanel = RaceBlocks.Drawer("Strip", root, StripHeight);
        var strip = (Rect)itemsPanel.Node;
        var tactics = Kit.Box("Tactics", strip, Kit.TopLeft, 8, 204, 440, 190); // comes and goes with the strip
        var summary = Kit.Band("Summary", strip, 22, 118, Inside, Inside);
        var slots = TruckStrip.Slots(Kit.Band("Slots", strip, 154, 256, Inside, Inside));
        var buttons = Kit.Band("Buttons", strip, 424, 210, Inside, Inside);
        // The medal's label and the dot are returned apart from the button because they go to
        // different owners: the label to the panel, the dot to the pit stop window.
        var (upgrade, pitStopLevel, upgradeDot) = UpgradeButton(buttons);

        var recycled = Recycled(root);
        var fighting = BattleHud.Panel(root);
        var choice = PartChoice.Build(root);
        var confirmation = PartChoice.Confirmation(root);
        var (win, takeSmall, takeBig) = WinPanel.Build(root);
        var exit = Kit.Close(Kit.Box("Exit", root, Kit.TopRight, -Edge, -Edge + 4, 100, 100));
        var (card, fight) = RivalCard.Build(root, rivalPicture);
        var window = new BattleRacePanel
        {
            DarkBackground = false,
            ClosingByClickAway = false,
            CloseButton = exit,
            PlayerLvlHolder = level,
            OpenBossPanelBtn = openCard,
            ItemsPanel = itemsPanel,
            ItemsHolder = slots,
            TruckTacticsOpenSection = TacticsSection.Build(tactics),
            RacePlayerBasic = TruckStrip.Summary(summary),
            OpenPlayerStatsPanelBtn = Kit.IconButton(
                Kit.Box("Stats", summary, Kit.Right, 0, 0, 100, 104),
                Paint.Lilac,
                "Icons/info"
            ),
            CurrecyHolder = Kit.Counter(Kit.Box("Bolts", buttons, Kit.TopLeft, 4, -8, 190, 80), "Icons/bolts"),
            GoToShopBtn = Kit.IconButton(
                Kit.Box("MoreBolts", buttons, Kit.TopLeft, SideButton - 88, -2, 88, 94),
                Paint.Yellow,
                "Icons/plus"
            ),
            UpgradeGeneratorBtn = upgrade,
            PitStopLvl = pitStopLevel,
            StartMiningBtn = PitStopButton(Kit.Fill("PitStop", buttons, SideButton + 14, SideButton + 14)),
            MultyLootBtn = MultiButton(Kit.Box("Multi", buttons, Kit.TopRight, 0, 0, SideButton, SideButtonHeight)),
            AutoLootBtn = AutoButton(Kit.Box("Auto", buttons, Kit.BottomRight, 0, 0, SideButton, SideButtonHeight)),
            RecycledPopups = recycled,
            FightingPanel = fighting,
            SelectItemPanel = choice,
            ConfirmChoosePanel = confirmation,
            WinPanel = win,
            BaseRewardBtn = takeSmall,
            RareRewardBtn = takeBig,
            BossView = card,
            StartBattleBtn = fight,
            GeneratorUpdateLvlvView = PitStopUpgrade.Build(root, upgradeDot),
            RaceStatisticPanelView = StatsSheet.Build(root),
            EffectSwitches = EffectSwitches.Build(root),
            TruckPartsOffer = Assets.Require<Template<TruckPartsOfferWindows>>("Windows/BoltsShort").Make(root),
        };
        // Must come after the initialiser above, which still builds buttons, those of nested
        // windows among them; a button added later would get no sound from here. Buttons with a
        // BaseButton on the same node are passed over.
        foreach (var button in root.AllBelow<Button>().Where(button => button.Node.Get<BaseButton>() is null))
            button.Clicked.Add(static () => AudioController.CallTrigger("AnyButtonClick"));
        return root.Add(window);
    }

    private static (Button Button, Image Picture) RivalButton(Rect at)
    {
        // Made without a caption, since the name sits at the lower edge under the picture and not
        // in the middle. Everything is put on the face, so it belongs to the part of the button
        // that is seen.
        var button = Kit.Button(at, Paint.Red);
        var face = button.Face!.Node;
        var sky = Kit.Fill("Sky", face, 10, 10, 10, 70);
        Kit.Surface(sky, "Sky");
        var picture = Kit.Box("Picture", sky, Kit.Middle, 0, 10, 216, 216).Add(new Image { Catches = false });
        Kit.Text(
            Kit.Box("Name", face, Kit.Bottom, 0, 14, 196, 52),
            TextStyle.Body,
            Colours.Of(Paint.Red).Rim,
            "race.rival"
        );
        return (button, picture);
    }

    private static Button PitStopButton(Rect at)
    {
        var button = Kit.Button(at, Paint.Green, "race.pitstop");
        var name = (Rect)button.Caption!.Node;
        // Raises the caption's lower edge by 90 to make room for the price beneath it.
        name.InsetMin = name.InsetMin with { Y = 90 };
        button.Caption.Size = 54;
        button.Caption.SmallestSize = 46;
        // The price is written once and its label is not kept, so it stays at 1 unless someone
        // finds the label by other means.
        Kit.Counter(Kit.Box("Price", button.Face!.Node, Kit.Bottom, 0, 30, 140, 64), "Icons/bolts").Text = "1";
        return button;
    }

    private static (UpgradeGeneratorBtn Button, Label Level, Node Dot) UpgradeButton(Rect buttons)
    {
        var at = Kit.Box("UpgradePitStop", buttons, Kit.BottomLeft, 0, 0, SideButton, SideButtonHeight);
        var button = Kit.Button(at, Paint.Blue, "race.upgrade");
        var face = (Rect)button.Face!.Node;
        var caption = (Rect)button.Caption!.Node;
        // Moves the caption's left edge to 88, past nearly all of the medal, which covers 8 to 90.
        // The smaller text sizes make up for the width this costs.
        caption.InsetMin = caption.InsetMin with { X = 88 };
        button.Caption.Size = 34;
        button.Caption.SmallestSize = 29;
        var level = PitStopUpgrade.Medal(Kit.Box("Level", face, Kit.Left, 8, 3, 82, 82));
        return (at.Add(new UpgradeGeneratorBtn { Btn = button }), level, Kit.Dot(face));
    }

    private static MultyLootBnt MultiButton(Rect at)
    {
        var button = Kit.Button(at, Paint.Green);
        var caption = (Rect)button.Caption!.Node;
        caption.InsetMin = caption.InsetMin with { X = 90 };
        Kit.Icon(Kit.Box("Bolts", button.Face!.Node, Kit.Left, 56, 4, 68, 68), "Icons/bolts");
        // The caption itself is the count text, so the button is made without a text key.
        return at.Add(new MultyLootBnt { Btn = button, CountTxt = button.Caption });
    }

    private static AutoLootBtn AutoButton(Rect at)
    {
        // Starts lilac, which is none of the three sprites given below; the face's image is handed
        // over so that it can be changed with the state. The caption doubles as the state's text.
        var button = Kit.Button(at, Paint.Lilac);
        button.Caption!.Size = 34;
        button.Caption.SmallestSize = 29;
        return at.Add(
            new AutoLootBtn
            {
                Btn = button,
                StateTxt = button.Caption,
                Image = button.Face!,
                OnSprite = RaceBlocks.Sprite("Kit/ButtonGreen"),
                OffSprite = RaceBlocks.Sprite("Kit/ButtonRed"),
                BlockedSprite = RaceBlocks.Sprite("Kit/ButtonGrey"),
            }
        );
    }

    /// <summary>Pops up above the truck, rises towards the level and the counters, and fades.</summary>
    private static RecycledPopups Recycled(Rect root)
    {
        const float seconds = 1.5f;
        const float start = -520;
        const float rise = 150;
        var at = Kit.Box("Recycled", root, Kit.Top, 0, start, 600, 84);
        // Invisible until the motion sets the alpha, and the motion's last frame brings it back to
        // 0.
        var group = at.Add(new Group { Alpha = 0 });
        Kit.Lines(at, 0, 20, Align.Middle); // narrow enough for the campaign beside it
        var experience = Kit.Counter(new Rect("Experience", at) { Extra = new(170, 76) }, "Icons/star");
        var coins = Kit.Counter(new Rect("Coins", at) { Extra = new(244, 76) }, "Icons/coins");
        // An alpha of 0 alone need not stop a graphic from catching presses. Runs after both
        // counters are made, so that their icons and labels are included.
        foreach (var graphic in at.AllBelow<Graphic>())
            graphic.Catches = false;
        var motion = new Clip(
            "Rise",
            seconds,
            (_, share) =>
            {
                // Over 1.5 seconds the popup rises from -520 to -370. It grows from half size
                // during the first sixth, 0.25 seconds, and OutBack carries it a little past full
                // size on the way. The alpha is full after a twelfth, 0.125 seconds, and falls
                // from share 0.8, where (1 - 0.8) * 5 = 1, to 0 at the end.
                at.Offset = new(0, start + rise * Ease.OutQuad(share));
                at.LocalScale = new(0.5f + 0.5f * Ease.OutBack(Math.Min(1, share * 6)));
                group.Alpha = Math.Min(1, Math.Min(share * 12, (1 - share) * 5));
            }
        );
        return at.Add(
            new RecycledPopups
            {
                Experience = experience,
                Coins = coins,
                ExperienceHolder = experience.Node.Parent!,
                CoinsHolder = coins.Node.Parent!,
                Motion = at.Add(new ClipPlayer { Default = motion }),
            }
        );
    }
}
