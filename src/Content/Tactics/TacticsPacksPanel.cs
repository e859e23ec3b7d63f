/*
 * Builds the panel for getting more cards, as a hidden child that covers the Tactics window. Build
 * stacks the chest, legendary, packs and offer blocks in one frame, then gives every changing
 * label, bar and button to TruckTacticsGetMorePanel, which is driven through its own methods.
 * Small helpers make the parts that repeat, while the info popups and the card reveal are added to
 * the same root. Prices, counts and timers are not known here and must be set before the panel is
 * worth showing.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The chest, the legendary period, three packs side by side, and coupons for money.</summary>
internal static class TacticsPacksPanel
{
    /// <summary>
    /// Number of watch marks on the video pack. Three marks of 62 with two gaps of 14 take 214 of
    /// the row's 256.
    /// </summary>
    private const int Marks = 3;
    private const float PackWidth = 288;
    private const float PackHeight = 620;

    public static TruckTacticsGetMorePanel Build(Rect window)
    {
        var root = Kit.Fill("GetMore", window);
        // Only this root is switched off; Raised turns the frame inside it on, so activating the
        // root shows both.
        root.Active = false;
        var frame = Raised(Kit.Window("Packs", root, window.Width, window.Height, "packs.tactics", Topic.Garage));
        var body = frame.Body;

        // The blocks are placed by hand, 18 apart: the chest ends at 290, the legendary runs from
        // 308 to 518, the packs start at 536. A change to one height means moving all the blocks
        // below it.
        var chest = Kit.Band("Chest", body, 0, 290);
        Kit.Surface(chest, "Row");
        Kit.Icon(Kit.Box("Picture", chest, Kit.Left, 0, 6, 270, 270), "Tactics/chest");
        Kit.Text(Kit.Band("Note", chest, 186, 80, 274, 20), TextStyle.Small, "chest.desc.tactics");
        var chestBar = Kit.Box("Bar", chest, Kit.TopLeft, 270, -110, 480, 60);

        var legendary = Kit.Band("Legendary", body, 308, 210);
        Kit.Surface(legendary, "BubbleGold");
        Kit.Icon(Kit.Box("Card", legendary, Kit.Left, 24, 6, 226, 226), "Tactics/legendary");

        // The extra 124 above the pack height holds the coupons counter: packs stand 14 off the
        // bottom and so reach 634 of 744, and the counter takes 18 to 94 from the top, leaving 16
        // between them.
        var packs = Kit.Band("Packs", body, 536, PackHeight + 124);
        Kit.Surface(Kit.Fill("Trough", packs, -14, -14), "Trough");
        var small = Pack(Kit.Box("Small", packs, Kit.BottomLeft, 0, 14, PackWidth, PackHeight), "smallPack", 300);
        var large = Pack(Kit.Box("Large", packs, Kit.Bottom, 0, 14, PackWidth, PackHeight), "largePack", 330);
        var video = Pack(Kit.Box("Video", packs, Kit.BottomRight, 0, 14, PackWidth, PackHeight), "videoPack", 280);
        var ladderBar = Kit.Box("Ladder", video, Kit.BottomLeft, 16, 152, 180, 48);
        // The cooldown plate takes the very place of the Watch button, so it starts hidden.
        var cooldown = ButtonPlace(video, "Cooldown");
        Kit.Surface(cooldown, "ButtonGrey");
        var time = Kit.Text(Kit.Fill("Time", cooldown, 10, 10, 2, 10), TextStyle.Body, Colours.Of(Paint.Grey).Rim);
        time.Icons = "icon_cooldown_timer";
        cooldown.Active = false;

        var offer = Kit.Box("Offer", body, Kit.Bottom, 0, 0, body.Width, 178);
        Kit.Surface(offer, "Row");
        Kit.Icon(Kit.Box("Coupons", offer, Kit.Left, 50, 4, 170, 170), "Icons/coupons");
        // Initialisers run in the order written, and later siblings lie in front. Each RoundBar
        // therefore comes before the text on it, or its groove would cover the figures, and the
        // two popups and the card reveal come last so that they lie over the frame.
        return root.Add(
            new TruckTacticsGetMorePanel
            {
                CloseButton = frame.Close,
                TacticalCouponsCurrencyView = Coupons(Kit.Box("Coupons", packs, Kit.Top, 0, -18, 340, 76)),
                ChestLevelText = Kit.Text(Kit.Band("Level", chest, 36, 60, 274, 130), TextStyle.Heading),
                ChestLevelProgressBar = TacticsWindow.RoundBar(chestBar, Colours.Wheat),
                ChestProgressText = Kit.BarText(Kit.Fill("Text", chestBar, 12, 12)),
                OpenChestInfoButton = Info(Kit.Box("Chances", chest, Kit.TopRight, -24, -92, 96, 96)),
                LegendaryDescText = Kit.Text(Kit.Band("Text", legendary, 24, 104, 274, 24), TextStyle.Heading),
                LegendaryTimerText = Kit.Text(Kit.Band("Time", legendary, 132, 44, 274, 24), TextStyle.Body),
                GetSmallPackButton = CouponsButton(small),
                GetLargePackButton = CouponsButton(large),
                GetRewardPackButton = VideoButton(video),
                RewardChestLevelProgressBar = TacticsWindow.RoundBar(ladderBar, Colours.Of(Paint.Violet).Shine),
                RewardChestUseCountText = Kit.BarText(Kit.Fill("Text", ladderBar, 8, 8)),
                OpenRewardInfoPanelButton = Info(Kit.Box("Info", video, Kit.BottomRight, -14, 142, 70, 70)),
                RewardCooldownButton = cooldown,
                RewardCooldownTimerText = time,
                OfferDesc = Kit.Amount(Kit.Fill("Count", offer, 274, 330, 0, 8), TextStyle.Reward, align: Align.Left),
                OfferRealMoneyButton = Kit.RealPrice(Kit.Box("Buy", offer, Kit.Right, -16, 3, 256, 112)),
                RewardInfoPanel = TacticsInfoPanels.Ladder(root),
                ChestInfoPanel = TacticsInfoPanels.Chances(root),
                RewardPanel = TacticsReveals.Pack(root),
            }
        );
    }

    /// <summary>A frame inside the window: it is shown with its layer, and pops up by itself.</summary>
    public static Frame Raised(Frame frame)
    {
        // The offset is cleared and the frame switched on because its parent layer decides when it
        // is seen. The tween takes 0.2 seconds and overshoots a little before it settles.
        frame.Root.Offset = default;
        frame.Root.Active = true;
        frame.Root.Add(new TweenScaleOpenComponent { TweenDuration = 0.2f, EaseUp = Ease.OutBack });
        return frame;
    }

    /// <summary>
    /// The icon's inset follows the button's size: about 11.5 for a width of 96 and 8.4 for 70.
    /// </summary>
    private static Button Info(Rect at) => Kit.IconButton(at, Paint.Lilac, "Icons/info", at.Width * 0.12f);

    /// <summary>
    /// Shared by the buy, watch and cooldown pieces, so they line up across the packs. It takes 22
    /// to 134 from the pack's bottom; whatever else is placed low in a pack must start above that.
    /// </summary>
    private static Rect ButtonPlace(Rect pack, string name) => Kit.Box(name, pack, Kit.Bottom, 0, 22, 256, 112);

    private static Rect Pack(Rect at, string picture, float side)
    {
        Kit.Surface(at, "Row");
        // A point without size on which the halo and the picture are both centred. Larger pictures
        // hang lower: a side of 300 puts the centre 190 below the top, and 330 puts it 226 below.
        var middle = Kit.Box("Middle", at, Kit.Top, 0, -side * 1.2f + 170, 0, 0);
        Kit.Icon(Kit.Box("Light", middle, Kit.Middle, 0, 0, 300, 300), "Kit/Halo", Colours.Highlight);
        Kit.Icon(Kit.Box("Picture", middle, Kit.Middle, 0, 0, side, side), "Tactics/" + picture);
        return at;
    }

    private static CurrencyView Coupons(Rect at)
    {
        // The plus sign takes 60 from the right edge, its 56 and a margin of 4, so the amount is
        // then cut short by 64 to keep long numbers off it.
        var amount = Kit.Counter(at, "Icons/coupons");
        Kit.Icon(Kit.Box("Plus", at, Kit.Right, -4, 0, 56, 56), "Icons/plus");
        ((Rect)amount.Node).InsetMax = new(-64, 0);
        return at.Add(
            new CurrencyView
            {
                CurrencyType = CurrencyTypes.TacticsCoupons,
                Text = amount,
                Button = at.Add(new Button()),
            }
        );
    }

    private static TacticalCouponsButton CouponsButton(Rect pack)
    {
        // Kit.Price must have made the money label, as it is used without a check. The pattern,
        // text id and description label are set before the first SetReward call.
        var button = Kit.Price<TacticalCouponsButton>(ButtonPlace(pack, "Buy"), Paint.Green);
        button.MoneyText!.Icons = "currency_tactical_coupons";
        button.UseTextPattern = true;
        button.DescLocId = "cards.tactics";
        button.DescriptionText = Kit.Amount(Kit.Box("Cards", pack, Kit.Bottom, 0, 160, 256, 84), TextStyle.Reward);
        button.SetReward(0);
        return button;
    }

    private static TacticalChestRewardButton VideoButton(Rect pack)
    {
        var row = Kit.Lines(Kit.Box("Marks", pack, Kit.Bottom, 0, 222, 256, 62), 0, 14, Align.Middle);
        var view = new TacticalChestRewardButton
        {
            ChestMarks = [.. Enumerable.Range(0, Marks).Select(_ => Mark(row))],
            AdTextPattern = "{0} {1}",
        };
        return Kit.Video(ButtonPlace(pack, "Watch"), view, "cards.tactics");
    }

    private static ChestMark Mark(Rect row)
    {
        var mark = new Rect("Mark", row) { Extra = new(62) };
        Kit.Surface(mark, "Tile");
        var watched = Kit.Icon(Kit.Fill("Watched", mark, 4, 4, 4, 4), "Icons/check").Node;
        watched.Active = false;
        // Both pictures fill the same tile. The check starts hidden and the play sign shown, so a
        // fresh mark reads as not yet watched.
        return new(watched, Kit.Icon(Kit.Fill("Open", mark, 4, 4, 4, 4), "Icons/play").Node);
    }
}
