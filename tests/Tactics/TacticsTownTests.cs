/*
 * Plays the tactics cards in a whole town, with taps, keys and kills of the game, and compares
 * what the views show with what the controllers hold. ReachTown() comes first in each test and
 * again after each restart. Open() then leads to the card window and OpenPacks() one layer
 * further, to the packs. Views and controllers are looked up at each use, so the same properties
 * serve before and after a restart.
 */
using Data.Snapshots;
using Engine;
using Game;
using Xunit;

namespace Tests.Tactics;

public sealed class TacticsTownTests() : TownTest(town: 3)
{
    private static TruckTacticsPanel Window => ViewHolder.GetView<TruckTacticsPanel>()!;
    private static TruckTacticsOpenSection Section => ViewHolder.GetView<TruckTacticsOpenSection>()!;
    private static TruckTacticsGetMorePanel Packs => Window.GetMorePanel;
    private static TruckTacticsSelectedBlock Block => Window.SelectedTacticsPanel;
    /// <summary>
    /// The concrete type is needed for members such as UpgradeAll and Inventory.
    /// </summary>
    private TruckTacticsController Tactics => (TruckTacticsController)Get<ITruckTactics>();
    private double Power => Get<ICarRaceController>().GetPlayerPowerRating();
    private ITacticsCouponsCurrency Coupons => Get<ITacticsCouponsCurrency>();

    /// <summary>
    /// The IDs from the first slot to the last, with "-" for an empty one, so a gap shows up in a
    /// comparison.
    /// </summary>
    private static string Slots =>
        string.Join(' ', Window.TopSelectedTactics.Select(slot => slot.CurrentTactics?.Id ?? "-"));

    [Fact]
    public void SlotsSurviveASwapAndAKill()
    {
        ReachTown();
        // Four cards for three slots: the last finds no room and must lead to the swap state
        // instead of being equipped.
        TruckTactics[] cards = [Give("excellent01"), Give("legendary03"), Give("epic07"), Give("common30")];
        Open();
        foreach (var card in cards)
            Equip(card);
        Assert.True(Window.SwapPanel.IsInSwapState);
        Assert.False(cards[3].IsUsed);

        // The tap chooses the slot to give up. Common30 takes the place of legendary03 in the
        // middle.
        Game.Tap(Window.TopSelectedTactics[1]);
        Assert.False(Window.SwapPanel.IsInSwapState);
        Assert.Equal("Take out", Block.EquipButtonText.Text);
        Equip(cards[0]); // takes it out
        Assert.Equal("- common30 epic07", Slots);

        // What was changed must have reached the save within these two frames, for the kill gives
        // no time to store anything.
        Game.Frames(2);
        Game.Restart(killed: true);
        ReachTown();
        Assert.Equal("- common30 epic07", Slots);
        // The first slot is empty, so the selection falls on the card in the first filled one. The
        // gap itself is kept and not closed up.
        Assert.Equal("common30", Block.SelectedTactics?.Id);
        Assert.Equal([null, "common30", "epic07"], Section.EquippedItems.Select(slot => slot.CurrentTactics?.Id));

        Open();
        var cell = ((Rect)Window.CellOf(Block.SelectedTactics)!.Node).OnScreen;
        var list = Window.InventoryScroll.View.OnScreen;
        Check("the list begins with what is selected", cell.Y >= list.Y && cell.Y < list.Y + list.Height);
    }

    [Fact]
    public void CardsReachTheTrucksPowerAlsoAfterARestart()
    {
        ReachTown();
        double bare = Power;
        var card = Give("excellent01");
        double owned = Power;
        // An owned card adds its power without being equipped. The two ratings are compared with a
        // tolerance of 1.
        Assert.Equal(Tactics.GetTacticsPowerBonus([card]), owned - bare, tolerance: 1);

        Tactics.EquipTactics(card, true);
        double equipped = Power;
        Assert.True(equipped > owned);

        // The second copy is what makes the step from level 1 to 2 possible.
        Give(card.Id);
        Tactics.UpgradeAll();
        double upgraded = Power;
        Assert.True(upgraded > equipped);

        Game.Frames(2);
        Game.Restart(killed: true);
        ReachTown();
        Assert.Equal(upgraded, Power);
    }

    [Fact]
    public void TheWayToTheShopAndTheBackKeyBothLeadBackToTheRace()
    {
        ReachTown();
        OpenPacks();
        Assert.Equal("500", Packs.OfferDesc.Text);
        // The coupon counter is itself a button that leads to the shop and closes the card window
        // behind it.
        Game.Tap(Packs.TacticalCouponsCurrencyView);
        Game.Run(1);
        Assert.IsType<ShopWindow>(ViewHolder.CurrentPanel);
        Assert.False(Window.Activated);

        Game.Press(Key.Escape);
        Game.Run(1);
        Game.Tap(Section.OpenButton);
        Game.Run(1);
        // The window comes back without the packs layer that was open when the shop was entered,
        // so one press of the back key is enough to reach the race.
        Assert.False(Packs.Node.Active);
        Game.Press(Key.Escape);
        Game.Run(1);
        Assert.IsType<BattleRacePanel>(ViewHolder.CurrentPanel);
    }

    [Fact]
    public void TheBackKeyClosesOneLayerAfterAnother()
    {
        ReachTown();
        OpenPacks();
        Game.Tap(Packs.OpenRewardInfoPanelButton);
        Game.Run(0.5);
        // From the topmost layer down. Each must still be visible before its own press, which
        // shows that the press before it closed one layer only, and the window stays activated
        // until its turn comes.
        foreach (var closes in new Node[] { Packs.RewardInfoPanel.Node, Packs.Node, Window.Node })
        {
            Assert.True(closes.ActiveInTree);
            Game.Press(Key.Escape);
            Game.Run(1);
            Assert.False(closes.ActiveInTree);
            Assert.Equal(closes != Window.Node, Window.Activated);
        }
        Assert.IsType<BattleRacePanel>(ViewHolder.CurrentPanel);
    }

    [Fact]
    public void AKillWhileAPackOpensLosesNothingAndGivesNothingTwice()
    {
        ReachTown();
        Coupons.AddTacticsCoupons("", "", "", 500, "", false);
        int wealth = Coupons.TacticsCouponsAmount;
        // The kill comes at different moments after the purchase: at once, and after 1, 2 and 8
        // frames.
        foreach (int frames in new[] { 0, 1, 2, 8 })
        {
            OpenPacks();
            Game.Tap(Packs.GetSmallPackButton);
            Game.Frames(frames);
            Game.Restart(killed: true);
            ReachTown();
            // A small pack turns 50 coupons into 5 cards, so coupons plus ten per card stay the
            // same whether the purchase was saved or not. A loss or a double gift would break the
            // sum. No card may be upgraded here, since that uses up copies.
            Assert.Equal(wealth, Coupons.TacticsCouponsAmount + 10 * Tactics.Inventory.Sum(card => card.Count));
        }
        // The sum would also hold if no pack had ever been bought, so at least one must have come
        // through.
        Assert.NotEmpty(Tactics.Inventory);
    }

    [Fact]
    public void TheLegendaryCardShinesAfterTheRevealAndClosingEarlyEndsIt()
    {
        ReachTown();
        // Enough for four large packs at 150.
        Coupons.AddTacticsCoupons("", "", "", 600, "", false);
        OpenPacks();
        var reveal = Packs.RewardPanel;
        for (int pack = 0; pack < 3; pack++)
        {
            Game.Tap(Packs.GetLargePackButton);
            Assert.True(reveal.IsOpeningRewards);
            // During the reveal this button ends it early. The three packs make 48 cards, still
            // short of the 60 after which the legendary one is due.
            Game.Tap(reveal.AcceptButton);
            Assert.False(reveal.IsOpeningRewards);
        }

        Game.Tap(Packs.GetLargePackButton);
        // The card is in this pack, but its effect has to wait until the reveal is over.
        Assert.DoesNotContain(reveal.CurrentRewards, Shines);
        Game.Until(() => !reveal.IsOpeningRewards, 2);
        // Sixteen cards and the legendary one, which is the last in the row and the only one to
        // shine.
        Assert.Equal(17, reveal.CurrentRewards.Count);
        Assert.Same(reveal.CurrentRewards[^1], Assert.Single(reveal.CurrentRewards, Shines));
        Assert.All(reveal.CurrentRewards, view => Assert.Equal(1, view.Node.LocalScale.X));
        Assert.Equal("The legendary card is yours", Packs.LegendaryDescText.Text);

        static bool Shines(TruckTacticsItemUIView view) =>
            view.Node.Get<TruckTacticsUIItemLegendaryEffect>()!.Effect!.Active;
    }

    [Fact]
    public void AGameThatWasCreditedWithTheLessonHasALegendaryPeriodToo()
    {
        ReachTown();
        var saved = new DbValue<LegendaryTacticsSnapshot?>(Get<IDataBase>(), "TacticsLegendarySnapshot").Value;
        Assert.NotNull(saved?.LegendaryEndTimestamp);
        // No lesson is played in this test, yet a period must be running, with at least an hour to
        // go. The upper bound only leaves the range open.
        Assert.InRange(GameTime.SecondsUntil(saved.LegendaryEndTimestamp), TimeFormatter.HOUR, long.MaxValue);
    }

    [Fact]
    public void TheCardsArePaintedAheadOnceTheRaceIsOpen()
    {
        ReachTown();
        var page = Window.GetTacticsSprite(Give("common30"))!.Whole;
        // Three seconds in the town show that the page is not asked for merely because time
        // passes; opening the race does it, and without a further frame.
        Game.Run(3);
        Assert.DoesNotContain(page, Ui.Expected);
        Get<ICarRaceController>().ActivateRaceWindow();
        Assert.Contains(page, Ui.Expected);
    }

    [Fact]
    public void UpgradingAllShowsEachCardWithItsLevels()
    {
        ReachTown();
        Give("rare13", 3);
        Give("epic07");
        Give("epic07", 3);
        Give("common21");
        Open();
        Assert.True(Block.LevelProgressBar.FillRect!.Active);
        Game.Tap(Window.UpgradeAllButton);

        // Epic07 comes first, with 1 + 3 copies: 4 - 1 - 2 leaves 1, from level 1 to 3. Rare13
        // came as three at once and climbs from 0 to 2, where the 2 copies left are one short. The
        // single common21 has no step to make and is not listed.
        Assert.Equal(
            ["1 <sprite=0> 3", "0 <sprite=0> 2"],
            Window.UpgradePanel.CurrentRewards.Select(view => view.LevelUpgradeText.Text)
        );
        Assert.False(Window.UpgradeAllButton.Interactable);
    }

    [Fact]
    public void TheChancesPageThroughTheLevelsAndOpenOnThePresentOne()
    {
        ReachTown();
        OpenPacks();
        var chances = Packs.ChestInfoPanel;
        var strip = chances.GetStrip(Enums.TruckTacticsRarity.rare, 2)!;
        Game.Tap(Packs.OpenChestInfoButton);
        Game.Run(0.5);
        Assert.False(chances.PrevLvlButton.Interactable);
        // From level 1, where there is no level before, three taps lead to level 4.
        for (int i = 0; i < 3; i++)
            Game.Tap(chances.NextLvlButton);
        Assert.Equal("7.5%", strip.ChanceText.Text);

        Game.Tap(chances.CloseButton);
        Game.Tap(Packs.OpenChestInfoButton);
        // Opened again, the page starts from the chest's own level and not from the one last
        // looked at.
        Assert.Equal("1%", strip.ChanceText.Text);
    }

    [Fact]
    public void AVideoBringsAPack()
    {
        ReachTown();
        OpenPacks();
        Game.Tap(Packs.GetRewardPackButton);
        // The pack comes only once the video has ended, so the test waits for the panel and not
        // for a fixed time.
        Game.Until(() => Packs.RewardPanel.IsActivated);

        Assert.Equal(3, Packs.RewardPanel.CurrentRewards.Count);
        Assert.Equal("1/3", Packs.RewardChestUseCountText.Text);
    }

    private TruckTactics Give(string id, int count = 1) => Tactics.AddTacticsById("", "", "", id, count, "")!;

    private void Open()
    {
        Game.Run(1);
        Game.Tap(ViewHolder.GetView<OpenBattleRaceButton>()!);
        Game.Run(1);
        Game.Tap(Section.GetItemInPanelRect(2)!);
        // Taps meant for the window have to wait until it has finished opening.
        Game.Until(() => !Window.IsOpening);
    }

    private void OpenPacks()
    {
        Open();
        Game.Tap(Window.GetMoreButton);
        Game.Run(0.5);
    }

    /// <summary>
    /// Works as a switch: for a card that is already in a slot the same button takes it out.
    /// </summary>
    private void Equip(TruckTactics card)
    {
        var cell = Window.CellOf(card)!;
        // A tap needs the cell on the screen, and in a long list it may lie outside the visible
        // part.
        Window.ScrollToItem((Rect)cell.Node);
        Game.Tap(cell);
        Game.Tap(Block.EquipButton);
    }
}
