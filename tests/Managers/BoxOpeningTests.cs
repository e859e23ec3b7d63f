/*
 * Opens boxes on the running screen and treats them as an impatient player would: waiting,
 * tapping, skipping, pressing Escape or killing the game. Box makes a box of known contents,
 * Boxes.Open queues it, and the views are then read frame by frame. Most tests end with
 * AssertTownIsBack, which demands that camera, bars and queue are as they were. Since rewards are
 * paid when a box is generated, opening one is only show, and the test of the kill relies on that.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Managers;

/// <summary>A box on the screen, with a player who does what he likes; and the sheets that tell what is in one.</summary>
public sealed class BoxOpeningTests : TownTest
{
    public BoxOpeningTests()
        : base(1) => ReachTown();

    private static LootboxOpenAnimationView Panel => ViewHolder.GetView<LootboxOpenAnimationView>()!;
    private static LootboxView Scene => ViewHolder.GetView<LootboxView>()!;
    private static PanelHolder Holder => ViewHolder.GetView<PanelHolder>()!;
    /// <summary>
    /// Asked for at each use, so that after a restart the controller of the new game answers.
    /// </summary>
    private ILootboxes Boxes => Get<ILootboxes>();

    [Fact]
    public void EveryShakeRevealsOneRewardWhetherHeWaitsOrTaps()
    {
        var seconds = new List<double>();
        // The first round only waits and the second taps, so that the two durations can be
        // compared below.
        foreach (bool taps in new[] { false, true })
        {
            var seen = new List<string>();
            double start = Clock.Now;
            Boxes.Open(Box(3), null, noAnim: false);
            Assert.NotSame(Camera.Main, Camera.Front);
            for (int frame = 0; frame < 300 && !Panel.ShowEnded; frame++)
            {
                // In the second round the pointer is down in even frames and up in odd ones, which
                // makes a tap every two frames.
                Game.Host.Pointer(new(300, 700), taps && frame % 2 == 0);
                Game.Frames();
                if (Panel.LootItemUIBig.Node.ActiveInTree)
                    seen.Add(Panel.RemainingLootCountText.Text + Panel.LootItemUIBig.Reward.RewardAmountText.Text);
            }
            seconds.Add(Clock.Now - start);
            // Each entry joins the number of rewards left to the amount shown. The box holds the
            // amounts 1, 2 and 3, so 3x1 is the first reward with three to go. Repeated frames
            // fall away through Distinct, which keeps the order.
            Assert.Equal(["3x1", "2x2", "1x3"], seen.Distinct());
            // The loop can end with the pointer down, which would spoil the tap on the close
            // button.
            Game.Host.Pointer(new(300, 700), false);
            Game.Run(1);
            Game.Tap(Panel.CloseButton!);
            AssertTownIsBack();
        }
        // Tapping must at least halve the time, but the show may not shrink to less than a second.
        Assert.InRange(seconds[1], 1, seconds[0] / 2);
    }

    [Fact]
    public void BoxesWaitForOneAnotherAndTheWindowReturnsAfterTheLast()
    {
        var told = new List<string>();
        var collection = ViewHolder.GetView<ManagersWindow>()!;
        collection.Activate();
        Get<IManagerController>().OpenManagerWindow("BaseField1.Manager");
        Boxes.OnLootboxOpened += _ => told.Add("shown");
        // The empty box is asked for only when the first one completes. By then the box of nine is
        // already waiting, so it comes before the empty one.
        Boxes.Open(Box(10), () => Boxes.Open(Box(0), () => told.Add("third"), false), false);
        Boxes.Open(Box(9), () => told.Add("second"), false);
        // Nine rewards fill one page, a tenth begins a second, and an empty box has no page at
        // all.
        foreach (var (items, pages) in new[] { (10, 2), (9, 1), (0, 0) })
        {
            Game.Run(0.6);
            Assert.Same(Panel, ViewHolder.FarPanel);
            Assert.True(Boxes.IsOpening);
            Assert.Equal(1, Scene.BoxShadow.LocalScale.X);
            Assert.Equal((items, pages), (Panel.Items.Count, Panel.Pagination.Pages.Content.Children.Count));
            Game.Tap(Panel.SkipButton);
            // The width becomes 600, 700 and then 1600, so the list is laid out anew while its
            // items are still appearing.
            Game.Host.Resize(1600 - 100 * items, 900);
            Game.Run(2);
            Assert.All(Panel.Items, item => Assert.Equal(1, item.Node.LocalScale.X));
            Panel.Pagination.Pages.Page = Math.Max(0, pages - 1); // the next box begins with its first
            Game.Tap(Panel.CloseButton!);
        }
        // The first box adds no word of its own on completing; it only queues the third. That is
        // why two openings stand before the word second.
        Assert.Equal(["shown", "shown", "second", "shown", "third"], told);
        Assert.Same(collection, ViewHolder.CurrentPanel);
        Game.Run(0.5);
        Game.Tap(collection.CloseButton!);
        AssertTownIsBack();
    }

    [Fact]
    public void ABoxWaitsForAVideoToEnd()
    {
        var collection = ViewHolder.GetView<ManagersWindow>()!;
        collection.Activate();
        Game.Run(0.5);
        // While this flag is set the box has to hold back, and the window below stays the current
        // one.
        ViewHolder.AdActive = true;
        Boxes.Open(Box(1), null, noAnim: false);
        Game.Frames(3);
        Assert.Same(collection, ViewHolder.CurrentPanel);
        ViewHolder.AdActive = false;
        Game.Frames(3);
        Assert.Same(Panel, ViewHolder.CurrentPanel);
        // The collection is put away while the box is shown and returns after it, so it is closed
        // separately at the end.
        Assert.False(collection.Activated);

        Game.Until(() => Panel.ShowEnded);
        Game.Run(1);
        Game.Tap(Panel.CloseButton!);
        Game.Run(0.5);
        Game.Tap(collection.CloseButton!);
        AssertTownIsBack();
    }

    [Fact]
    public void EveryPictureOfAnOpeningIsAskedForWhileTheBoxFalls()
    {
        Boxes.Open("PremiumLootbox", LootboxActionBy.free);
        // Copied before the first frame runs, so a picture asked for later than that would be
        // missing from the set.
        var expected = Ui.Expected.ToHashSet();
        for (int frame = 0; frame < 300; frame++)
        {
            Game.Frames();
            var seen = Panel.Node.AllBelow<Image>(hiddenToo: false).Select(image => image.Sprite).OfType<Sprite>();
            // The first argument is the larger set. A sprite cut from a sheet counts as its whole
            // sheet, since that is what is loaded.
            Assert.Subset(expected, seen.Select(sprite => sprite.Whole ?? sprite).ToHashSet());
        }
        // Makes sure that the 300 frames covered the whole show.
        Assert.True(Panel.ShowEnded);
    }

    [Fact]
    public void EscapeAtAnyMomentEndsTheBoxOnce()
    {
        int boxes = 0;
        int completed = 0;
        // Escape comes after 0, 7, 14 and so on up to 98 frames, which makes fifteen boxes.
        for (int frames = 0; frames < 100; frames += 7, boxes++)
        {
            Boxes.Open(Box(1), () => completed++, false);
            Game.Frames(frames);
            Game.Press(Key.Escape);
            AssertTownIsBack();
        }
        // One callback per box: a box cut short still completes, and it does so once.
        Assert.Equal(boxes, completed);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(50)]
    public void AKillLosesNothingAndGivesNothingTwice(int frames)
    {
        Dice.Script(0, 0, 0.9, 0.5, 0); // cards, points, coins
        double coins = Wallet.SoftAmount;
        // Generate pays at once. Coins are noted before it and points after it, so the coins must
        // have grown at the end while the points must be unchanged.
        var box = Boxes.Generate("PremiumLootbox", LootboxActionBy.hard, false);
        int points = Get<IManagerPointCurrency>().MangerPointBalance;
        Boxes.Open(box, null, false);
        Game.Frames(frames);
        Game.Restart(killed: true);
        ReachTown();
        Assert.Equal(8, Get<IGetManager>().GetManagerByID("BaseField1.Manager")!.CardsCollected);
        Assert.Equal(points, Get<IManagerPointCurrency>().MangerPointBalance);
        // The lower bound proves that the coins were kept. The upper one leaves room for other
        // income but not for a second payment, which would reach twice the amount.
        Assert.InRange(Wallet.SoftAmount - coins, box.LootDictionary["soft"] - 0.01, 1.5 * box.LootDictionary["soft"]);
        Assert.False(Boxes.IsOpening);
    }

    [Fact]
    public void TooltipsStackOverTheWindowBelow()
    {
        var collection = ViewHolder.GetView<ManagersWindow>()!;
        var tooltips = ViewHolder.GetView<TooltipWindow>()!;
        var box = tooltips.GetLootboxTooltipWindow(LootboxesType.SalesLootbox)!;
        collection.Activate();
        tooltips.OpenLootboxTooltip(LootboxesType.SalesLootbox, showPurchaseButton: false);
        Game.Run(0.5);
        Assert.False(box.ButtonsBlock.Active);
        // The list of managers opens in place of the box's tooltip, which is hidden but
        // remembered: Escape goes back one step to it.
        Game.Tap(box.Node.GetBelow<TooltipReward>()!.ToInfoButton);
        Game.Run(0.5);
        var list = Assert.IsType<ManagersTooltipInfo>(tooltips.Current);
        Assert.Equal("Sales managers", list.HeaderText.Text);
        Assert.False(box.Node.Active);
        Game.Press(Key.Escape);
        Assert.Same(box, tooltips.Current);
        Game.Run(0.5);
        // A drag without length is a tap, here near the edge. It closes the tooltip but must leave
        // the collection below open.
        Game.Drag(new(4, 600), new(4, 600));
        Assert.Same(collection, ViewHolder.CurrentPanel);
        Assert.Null(tooltips.Current);
    }

    /// <summary>
    /// The same manager appears in each reward, with the amounts 1, 2, 3 and so on, so that a
    /// reward can be told by its amount. Zero rewards give an empty box.
    /// </summary>
    private static LootboxInstance Box(int rewards) =>
        new(
            "SalesLootbox",
            LootboxesType.SalesLootbox,
            Enumerable
                .Range(1, rewards)
                .Select(count => KeyValuePair.Create("managerCard#Time.Manager", (double)count)),
            isMultiplierSoft: false
        );

    /// <summary>
    /// Runs no frames itself, so whatever animation must end first has to be waited for by the
    /// caller.
    /// </summary>
    private void AssertTownIsBack()
    {
        Assert.False(Boxes.IsOpening);
        Assert.False(Boxes.IsLootboxWindowActive);
        Assert.Same(Camera.Main, Camera.Front);
        Assert.True(Holder.TopHUDHolder.Active);
        Assert.True(Holder.IncomeView.Node.Active);
    }
}
