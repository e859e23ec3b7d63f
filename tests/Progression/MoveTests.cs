/*
 * Checks the move from the first town to the second: its conditions, its purchase, its farewell
 * panel and the gift after it. Most tests start at the move's task through StartAt, set the coins,
 * and call UpgradePrestige; the farewell's button then starts the change of town, and ReachTown
 * waits for the new one. Restarts in between show what has already been saved at that point. The
 * last two tests take the gift and the news lines by themselves, without a move.
 */
using Data.Snapshots;
using Game;
using GameData;
using Xunit;

namespace Tests.Progression;

public sealed class MoveTests : ProgressionTest
{
    /// <summary>
    /// StartAt claims the tasks below the number it gets, so StartAt(36) claims 0 to 35 and leaves
    /// 36 as the next one.
    /// </summary>
    private const int MoveTask = 36;
    private const double Price = 110e6;

    private PrestigeController Towns => (PrestigeController)Get<IPrestige>();
    private int Coffee => Get<IManagerPointCurrency>().MangerPointBalance;
    private int Bolts => Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount;

    /// <summary>
    /// The purchase forgives a tiny shortfall that the button's dot does not: with 0.00005 coins
    /// missing the dot stays off, yet the move is bought. A whole coin missing, or the task before,
    /// stops both.
    /// </summary>
    [Theory]
    [InlineData(MoveTask - 1, Price, false, false)]
    [InlineData(MoveTask, Price - 1, false, false)]
    [InlineData(MoveTask, Price - 0.00005, false, true)]
    [InlineData(MoveTask, Price, true, true)]
    public void TheMoveNeedsItsTaskAndItsPrice(int task, double coins, bool hasDot, bool isBought)
    {
        StartAt(task);
        Wallet.SetSoftAmount(coins);
        Assert.Equal(hasDot, View<OpenPrestigeButton>().Indication!.Active);
        Towns.ActivatePrestigePanel();
        View<PrestigeWindow>().ActiveButton.Clicked.Raise();
        Assert.Equal(isBought, Towns.IsFinishPrestigePanelActive);
    }

    /// <summary>
    /// A second purchase while the first is pending must change nothing: one event, one gift of 50
    /// crystals.
    /// </summary>
    [Fact]
    public void APendingMoveIsBoughtOnceAndItsFarewellComesBack()
    {
        StartAt(MoveTask);
        int before = Crystals;
        var told = new List<(int New, int Current)>();
        Towns.PrestigePurchased += town => told.Add((town, Towns.CurrentPrestige));
        Wallet.SetSoftAmount(Price);
        Towns.UpgradePrestige();
        Towns.UpgradePrestige();
        // The event names town 2 while CurrentPrestige is still 1, so listeners run before the
        // change of town.
        Assert.Equal([(2, 1)], told);
        Assert.Equal(before + 50, Crystals);
        // The purchase itself leaves the coins untouched.
        Assert.Equal(Price, Wallet.SoftAmount);

        // Another window takes the farewell's place. The move button must then bring back the
        // farewell and not the window that sells the move.
        View<SettingsWindow>().Activate();
        Game.Run(0.5);
        View<OpenPrestigeButton>().OnClick();
        Assert.IsType<FinishPrestigePanel>(ViewHolder.CurrentPanel);
        Assert.False(View<FinishPrestigePanel>().DerbyBlock.Active);
    }

    /// <summary>Frames from the purchase on; the farewell's button is pressed in the second.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, false)]
    [InlineData(7, true)]
    [InlineData(30, false)]
    [InlineData(52, true)]
    [InlineData(120, true)]
    public void AnEndDuringTheMoveLeavesTheNewTownWithMoneyAndGiftOnce(int frames, bool killed)
    {
        // The coins and the extra field belong to the old town, so either of them showing up after
        // the move means that old state was carried over.
        StartAt(MoveTask);
        Wallet.SetSoftAmount(1e12);
        Buildings.PurchaseFactory("BaseField2");
        int crystals = Crystals;
        int bolts = Bolts;
        Towns.UpgradePrestige();
        Game.Frames();
        // With frames at 1 the button is never pressed, and the paid move must still be completed
        // after the restart. With 7, one frame passes before the press and six after it.
        if (frames > 1)
            View<FinishPrestigePanel>().OnFinishPrestigeCallback();
        Game.Frames(frames - 1);

        Game.Restart(killed);
        ReachTown();
        Game.Frames(5);
        Assert.Equal(2, Towns.CurrentPrestige);
        // The upper bound shows that the starting money came once: twice 1500 would already be
        // 3000. The 1e12 coins of the old town must be gone.
        Assert.InRange(Wallet.SoftAmount, 1500, 2999);
        Assert.False(Buildings.GetFactoryByID("BaseField2")!.IsPurchased);
        Assert.Equal(crystals + 50, Crystals);
        Assert.Equal(MoveTask + 1, Assert.Single(Tasks.ActiveTasks).Number);
        // Exactly 6 more, so the gift's bolts are neither lost nor given again by the restart.
        Assert.Equal(bolts + 6, Bolts);
    }

    /// <summary>The client has his goods, and says that it's all paid.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALoadedOrderIsPaidBeforeTheMove(bool killed)
    {
        StartWithLoadedOrder(OrderType.DefaultOrder);
        // Read after the order has been set up, so that the difference is only the order's reward
        // of 7, paid once whether the farewell is confirmed or the game is killed.
        int coffee = Coffee;
        Towns.UpgradePrestige();
        Game.Frames();
        if (killed)
            Game.Restart(killed);
        else
            View<FinishPrestigePanel>().OnFinishPrestigeCallback();
        Game.Frames(2);
        ReachTown();
        Assert.Equal((2, coffee + 7), (Towns.CurrentPrestige, Coffee));
    }

    /// <summary>
    /// A VIP order pays with a box, which opens over the farewell. Closing the box must bring the
    /// farewell back within two seconds, or the player could not go on.
    /// </summary>
    [Fact]
    public void TheFarewellComesBackAfterAClientsBox()
    {
        StartWithLoadedOrder(OrderType.VipOrder);
        Towns.UpgradePrestige();
        Game.Until(() => ViewHolder.CurrentPanel is LootboxOpenAnimationView, 2);
        View<LootboxOpenAnimationView>().Close();
        Game.Until(() => Towns.IsFinishPrestigePanelActive, 2);
    }

    /// <summary>
    /// Writes a fully loaded order, 5 of 5, straight to the database and restarts, since the
    /// running orders controller has its own state. The coins are set last, in the town that the
    /// test goes on with.
    /// </summary>
    private void StartWithLoadedOrder(OrderType type)
    {
        StartAt(MoveTask);
        new DbValue<OrdersControllerSnapshot>(Get<IDataBase>(), "OrdersControllerSnapshot").Save(
            new()
            {
                CurrentOrder = new()
                {
                    OrderType = type,
                    OrderState = OrderState.Completed,
                    ResourceCount = 5,
                    ResourceCollected = 5,
                    ManagerPointsReward = 7,
                },
            }
        );
        Game.Frames();
        Game.Restart(killed: true);
        Settle();
        Wallet.SetSoftAmount(Price);
    }

    /// <summary>Its clips and tweens go on for some frames, and whatever ends then saves its owner.</summary>
    [Fact]
    public void WhatTheOldTownSavesWhileTheNextOneLoadsIsNotKept()
    {
        StartAt(MoveTask);
        Wallet.SetSoftAmount(1e12);
        Buildings.PurchaseFactory("BaseField2");
        Towns.UpgradePrestige();
        Game.Frames();
        View<FinishPrestigePanel>().OnFinishPrestigeCallback();
        // Saves the old town after the move has begun, and the coins added next change the wallet
        // once more. Neither may reach the new town's save.
        Get<IGameSaver>().SaveAll();
        Wallet.AddSoft(1e9);

        Game.Frames(2);
        ReachTown();
        Assert.Equal(2, Towns.CurrentPrestige);
        Assert.False(Buildings.GetFactoryByID("BaseField2")!.IsPurchased);
        Assert.InRange(Wallet.SoftAmount, 1500, 2999);
    }

    /// <summary>
    /// Traces one gift over two lives of the game: the bolts come at once, the box later, and
    /// neither twice. The third row has no box, so it ends without the two further calls.
    /// </summary>
    [Theory]
    [InlineData("PremiumLootbox", "cards")]
    [InlineData("ShopSmall", "garage")]
    [InlineData("0", "")]
    public void TheBoxWaitsForAQuietMomentAndIsStillDueAfterAKill(string reward, string box)
    {
        Settle();
        var given = new List<string>();
        Action? due = null;
        var neighbours = new Nobody(
            Get<ITutorialController>(),
            Get<IWelcomeReward>(),
            StandIn.For<ITruckPartsResourceCurrency>(("AddTruckPartsCurrency", _ => Give("bolts"))),
            StandIn.For<ILootboxes>(("Open", _ => Give("cards"))),
            StandIn.For<IGarageLootboxes>(("OpenGarageItemsLootbox", _ => Give("garage")))
        );
        // Keeps the callback that the gift subscribes, so the test decides when its next step
        // happens.
        var calls = StandIn.For<IUpdateSubscription>(("On", asked => Wait((Action)asked[1]!)));
        var row = new PrestigeData { Reward = reward, RewardTruck = 6 };
        // Each call makes a new gift over the same database, as a restart would. What it knows of
        // earlier steps can only come from there.
        PrestigeGift Start() => new(neighbours, Get<IDataBase>(), town: 2, isGivenUnlessSaved: false);

        Start().GiveReward(row, calls, static () => { });
        Assert.Equal("bolts", string.Concat(given));
        View<SettingsWindow>().Activate();
        // An open window is no quiet moment.
        Assert.False(Start().CheckCanGetReward());

        int over = 0;
        Start().GiveReward(row, calls, () => over++);
        // The bolts were saved as given in the first life, so this step adds the box alone.
        due?.Invoke();
        Assert.Equal("bolts" + box, string.Concat(given));
        Assert.False(Start().IsDue);
        if (box != "")
        {
            due?.Invoke();
            Assert.Equal(0, over); // the bolts are still being shown
            due?.Invoke();
        }
        Assert.Equal(1, over);

        object? Give(string what)
        {
            given.Add(what);
            return null;
        }
        object? Wait(Action action)
        {
            due = action;
            return null;
        }
    }

    /// <summary>
    /// Covers how the kind and value of a piece of news choose its line. Under "product", g1 gives
    /// the field line and g2 the product line; an unmatched product or a "maxlevel" without a slash
    /// gives none.
    /// </summary>
    [Theory]
    [InlineData("product", "res.t3g1", "Field")]
    [InlineData("product", "res.t3g2", "Product")]
    [InlineData("maxlevel", "10/20", "MaxLevel")]
    [InlineData("building", "garage", "Building")]
    [InlineData("derby", "1", "Derby")]
    [InlineData("global", "final", "Global")]
    [InlineData("product", "res.t9g1", "")]
    [InlineData("maxlevel", "20", "")]
    public void EachKindOfNewsHasItsLine(string kind, string value, string line)
    {
        Settle();
        var window = View<PrestigeWindow>();
        window.SetPrestigeData(
            new() { LocationTier = 1 },
            new()
            {
                LocationTier = 2,
                Unlock1 = kind,
                Value1 = value,
            }
        );
        // Joins the types of all visible lines, so a second line would show up as well:
        // "FieldProduct" would not equal "Field".
        Assert.Equal(
            line,
            string.Concat(
                window
                    .RewardFields.Where(field => field.Line.Active && field.Text.Text != "")
                    .Select(field => field.RewardType)
            )
        );
    }
}
