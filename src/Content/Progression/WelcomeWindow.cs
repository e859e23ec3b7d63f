/*
 * Builds the dialog that greets a returning player with the money earned meanwhile. Build lays out
 * the speech, the sum with its time bar, the buttons, and the blocks for the porter and the club.
 * It makes the variants of those blocks all at once and hands them to WelcomeDialogPanel, whose
 * setters are then told what is bought or on sale. Add registers the template under Path, which
 * Sample needs to open it, and two helpers change a sample's state further.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Jill has counted what the firm earned alone. Below her sum: two ways to more, the night porter and the club.</summary>
internal static class WelcomeWindow
{
    public const string Path = "Windows/Welcome";

    /// <summary>His portrait and his offer.</summary>
    private static string Porter => OfferIds.OfflineMaster;

    public static void Add()
    {
        Assets.Add(Path, () => new Template<WelcomeDialogPanel>(Build));
        Gallery.Add("Progression/Welcome", (screen, _) => Sample(screen, minutes: 47, limit: 120));
        Gallery.Add(
            "Progression/WelcomeOverflowSale",
            (screen, _) => SampleSale(Sample(screen, minutes: 3000, limit: 120))
        );
        Gallery.Add("Progression/WelcomeMember", (screen, _) => SampleMember(Sample(screen, minutes: 505, limit: 600)));
        Gallery.Add(
            "Progression/WelcomeMultiplied",
            (screen, _) => Sample(screen, minutes: 47, limit: 100_000).OnRewardMultiplied()
        );
        Gallery.Add("Progression/WelcomeAfterMonths", (screen, _) => Sample(screen, minutes: 150_000, limit: 120));
    }

    private static WelcomeDialogPanel Build()
    {
        var frame = Kit.Window("Welcome", 960, gap: 16, "welcome.title");
        var body = frame.Body;
        var speech = Kit.Row("Speech", 174, body);
        Kit.Portrait(Kit.Box("Jill", speech, Kit.Left, 0, 0, 166, 170), "jill");
        var bubble = Kit.Fill("Bubble", speech, 204, 0, 4, 4);
        var sentence = Kit.Bubble(bubble);
        // It sits in the same bubble as the sentence but is a text of its own, so that its node
        // can be switched without touching the sentence.
        var uncounted = Kit.Text(Kit.Fill("Uncounted", bubble, 36, 36, 12, 20), TextStyle.Body, "welcome.uncounted");

        var sum = Kit.Row("Sum", 334, body);
        Kit.Surface(sum, "Plate", Colours.Plum);
        Sky(sum);
        var amount = Kit.Text(Kit.Box("Amount", sum, Kit.Top, 0, -58, 800, 140), TextStyle.Reward, Colours.PlumRim);
        amount.Size = 120;
        amount.Icons = "valute";
        var time = Kit.Box("Time", sum, Kit.Bottom, 20, 34, 680, 58);
        var bar = TimeBar(time);

        // Of the height of 294, the upper pair takes 6 + 134 and Claim takes 126 + 10, which
        // leaves 18 between them. A higher button needs a higher row.
        var buttons = Kit.Row("Buttons", 294, body);
        var triple = Kit.GainPrice<HardMoneyButton>(
            Kit.Box("Triple", buttons, Kit.TopRight, 0, -6, 436, 134),
            Paint.Blue,
            "welcome.triple"
        );
        var twice = Kit.Video(
            Kit.Box("Double", buttons, Kit.TopLeft, 0, -6, 436, 134),
            new RewardAdButton(),
            "welcome.double"
        );
        Factor(twice, "x2");
        Factor(triple, "x3");

        // Two whole blocks for the two states of one offer. The first keeps 310 free on the right
        // for the action, which needs 272 + 22 = 294; the second keeps 130 for the check, which
        // needs 84 + 30 = 114.
        var hire = Block(body, Porter, "Row");
        Lines(hire, "welcome.porter", "welcome.porter.offer", right: 310);
        var hired = Block(body, Porter, "Tile");
        Lines(hired, "welcome.porter", "welcome.porter.hired", right: 130);
        Kit.Icon(Kit.Box("Check", hired, Kit.Right, -30, 0, 84, 84), "Icons/check");

        // Here the two states are layers within one block, not two blocks. Both fill it, so the
        // portrait and the button, which hang on the block itself, serve either of them.
        var club = Block(body, "vip", "BubbleGold");
        var usual = Kit.Fill("Usual", club);
        Lines(usual, "welcome.club", "welcome.club.offer", right: 310);
        // Its timer stands 32 above the bottom of the 176, from 90 to 144, and so within the band
        // from 68 to 154 that Lines gives to the second text.
        var sale = Kit.Fill("Sale", club);
        Lines(sale, "welcome.club.sale", "", right: 310);

        return frame.Root.Add(
            new WelcomeDialogPanel
            {
                ClosingByClickAway = false,
                CloseButton = frame.Close,
                AbsentTimeText = sentence,
                UncountedAbsence = uncounted.Node,
                MoneyAmountLabel = amount,
                AbsentTimeProgressBar = bar,
                AbsentTimeProgressText = Kit.Text(Kit.Fill("Text", time, 60, 20), TextStyle.Body, Colours.PlumRim),
                Multiply2Button = twice,
                Multiply3Button = triple,
                ClaimButton = Kit.Button(Kit.Box("Claim", buttons, Kit.Bottom, 0, 10, 520, 126), Paint.Green, "claim"),
                ManagerToPurchaseBlock = hire,
                ManagerBoughtBlock = hired,
                HireManagerButton = Kit.RealPrice(Action(hire)),
                VipOfferBlock = club,
                VipBaseBlock = usual,
                VipSaleBlock = sale,
                VipSaleTimer = Kit.SimpleTimer(Kit.Box("Timer", sale, Kit.BottomLeft, 180, 32, 330, 54)),
                VipButton = Kit.Button(Action(club), Paint.Yellow, "welcome.club.open"),
            }
        );
    }

    /// <summary>The night in which it was earned.</summary>
    private static void Sky(Rect at)
    {
        Kit.Icon(Kit.Box("Halo", at, Kit.Top, 0, 10, 760, 280), "Kit/Halo", Colours.Highlight, 0.55f);
        foreach (
            var (x, y, size) in new[]
            {
                (-390, -30, 46),
                (-320, -150, 26),
                (-400, -190, 20),
                (-250, -24, 22),
                (385, -40, 34),
                (300, -22, 20),
                (340, -160, 44),
                (410, -130, 18),
            }
        )
        {
            var star = Kit.Box("Star", at, Kit.Top, x, y, size, size);
            // A tilt that looks random but stays the same on each build. The remainder keeps the
            // sign of x: -390 gives -20 and 385 gives 15.
            star.LocalAngles = new(0, 0, x % 37);
            Kit.Icon(star, "Icons/star");
        }
    }

    /// <summary>
    /// The groove must have its size already, since the limit is worked out here. From 680 by 58
    /// the insets leave a way of 670 by 47, and 670 - 47 = 623 is how far the right end can draw in
    /// while the fill stays as wide as it is high.
    /// </summary>
    private static ProgressBarRound TimeBar(Rect at)
    {
        Kit.Surface(at, "GroovePlum");
        var way = Kit.Fill("Way", at, 5, 5, 6, 5);
        var fill = Kit.Fill("Fill", way);
        Kit.Surface(fill, "Fill", Colours.Wheat);
        Kit.Icon(Kit.Box("Clock", at, Kit.Left, -52, 2, 84, 84), "Icons/clock");
        return at.Add(new ProgressBarRound { FillRect = fill, MinOffsetMaxX = way.Width - way.Height });
    }

    private static void Factor(BaseButton button, string factor) =>
        Kit.Burst(Kit.Box("Factor", button.Node, Kit.TopLeft, -14, 18, 92, 92)).Text = factor;

    /// <summary>
    /// The one name serves both the row and the portrait, so it has to be one that Kit.Portrait
    /// knows.
    /// </summary>
    private static Rect Block(Rect body, string who, string surface)
    {
        var at = Kit.Row(who, 176, body);
        Kit.Surface(at, surface);
        Kit.Portrait(Kit.Box("Portrait", at, Kit.Left, 20, 3, 136, 138), who);
        return at;
    }

    /// <summary>
    /// The title covers 18 to 68 and the second text follows at once, from 68 to 154. The 180 on
    /// the left clears the portrait, which ends at 20 + 136 = 156.
    /// </summary>
    private static void Lines(Rect block, string title, string about, float right)
    {
        Kit.Text(Kit.Band("Title", block, 18, 50, 180, right), TextStyle.Heading, title);
        Kit.Text(Kit.Band("About", block, 68, 86, 180, right), TextStyle.Small, about);
    }

    private static Rect Action(Rect block) => Kit.Box("Action", block, Kit.Right, -22, 3, 272, 112);

    /// <summary>
    /// Times come in minutes and go to the window in seconds. Only time within the limit is paid:
    /// 3000 minutes with a limit of 120 give 120 * 2630 = 315,600, while 47 give 123,610. Nothing
    /// is bought at first, so the helpers for sale and member start from a known state.
    /// </summary>
    private static WelcomeDialogPanel Sample(Rect screen, long minutes, long limit)
    {
        SampleStore.Open();
        HardMoneyButton.OnHardCurrencyChanged(120);
        var window = MainWindow.Open<WelcomeDialogPanel>(Path, screen);
        window.SetTime(minutes * 60, limit * 60);
        window.SetReceivedMoneyAmount(Math.Min(minutes, limit) * 2630);
        window.SetX3Price(40, interactable: true);
        window.SetBuyManagerID(Porter);
        window.SetManagerBought(false);
        window.SetVIPBought(false);
        return window;
    }

    private static void SampleSale(WelcomeDialogPanel window)
    {
        window.SetSaleVip(true);
        window.SetVipSaleTimer(86_399);
    }

    /// <summary>
    /// Turns round the two values that Sample has just set to false, so it must be given a window
    /// that Sample returned.
    /// </summary>
    private static void SampleMember(WelcomeDialogPanel window)
    {
        window.SetManagerBought(true);
        window.SetVIPBought(true);
    }
}
