/*
 * Drives orders through an OrderBench, from the first offers over loading and payment to restarts,
 * and compares coins, counts and states with numbers worked out by hand. A usual test fills the
 * stock, scripts the draws, ticks until clients come, accepts an offer and ticks on, one unit
 * being loaded per tick. Scripted draws are used up in sequence: whether a VIP comes, which slot
 * gets the good deal, then share and price for each ordinary client. Bench ticks move only the
 * orders, while calls on Game move trucks and taps, so tests with trucks need both.
 */
using Data.Snapshots;
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>
/// What clients offer, how an order is filled and paid, and what is left of it after a restart. Draws are scripted
/// where numbers are exact.
/// </summary>
public sealed class OrderTests : StartTest
{
    /// <summary>
    /// The draws below are positions in the game's own tables, so a change of those tables can
    /// shift what they stand for.
    /// </summary>
    private const double NoVip = 0.99; // what a draw of that size means on the real tables
    private const double SlotOne = 0.1;
    private const double SlotTwo = 0.3;
    private const double HalfStock = 0.05;
    private const double AllStock = 0.99;
    private const double PlainPrice = 0.3;
    private const double GoodPrice = 0.7;

    /// <summary>Half of it, halves to the even number; the price is 10 + 10% x 1.6.</summary>
    [Theory]
    [InlineData(10, 5)]
    [InlineData(5, 2)]
    [InlineData(7, 4)]
    [InlineData(1, 1)]
    public void AnOrderAsksForAShareOfTheStockAndPaysForEachUnit(int stock, int count)
    {
        // For a stock of 5, half is 2.5 and becomes 2; for 7 it is 3.5 and becomes 4; for 1 it is
        // 0.5, which would round to 0, but an order asks for at least one unit.
        var bench = new OrderBench(Game, Start);
        bench.Fill("res.t1g1", stock);
        Dice.Script(NoVip, SlotTwo, HalfStock, GoodPrice, HalfStock, GoodPrice, HalfStock, GoodPrice);
        bench.Tick();
        var offers = bench.Orders.OrdersWindow!.NewOrders.CurrentOrders;
        Assert.Equal([count, count, count], offers.Select(order => order.ResourceCount));
        // A unit pays 10 + 1.6 = 11.6, and the good deal in the second slot a quarter more, 14.5.
        // Five units thus bring 58 and 72.5. Rewards are compared in tenths, so that rounding
        // noise does not matter.
        Assert.Equal(
            [116 * count, 145 * count, 116 * count],
            offers.Select(order => (int)Math.Round(order.SoftCurrencyReward * 10))
        );
        Assert.Equal(
            [(3, false, 1), (3, true, 2), (3, false, 3)],
            offers.Select(order => (order.ManagerPointsReward, order.IsGoodDeal, order.PortraitIndex))
        );
    }

    /// <summary>
    /// Goods take turns, a later city also sends the garage, and VIP clients come once managers are known.
    /// </summary>
    [Fact]
    public void WhoComesDependsOnTheCityAndTheDraw()
    {
        // KnowsManagers is looked up at each call, so it works here without a restart.
        var bench = new OrderBench(Game, Start) { KnowsManagers = true };
        bench.Fill("res.t1g1", 10);
        bench.Fill("res.t2g1", 10);
        // Three offers over two goods end on the good they began with, so the next round starts
        // with the other one.
        Assert.Equal("VipOrder ResType1, DefaultOrder ResType2 deal, DefaultOrder ResType1", Offered(0, 0));
        Assert.Equal(
            "DefaultOrder ResType2, DefaultOrder ResType1 deal, DefaultOrder ResType2",
            Offered(NoVip, SlotTwo)
        );
        bench.City = 3;
        bench.Restart();
        // From here the second client is from the garage, and the good deal goes to one of the
        // ordinary clients. Neither VIP nor garage orders carry it.
        Assert.Equal("VipOrder ResType1, GarageOrder ResType2, DefaultOrder ResType1 deal", Offered(0, 0));
        Assert.Equal(
            "DefaultOrder ResType2 deal, GarageOrder ResType1, DefaultOrder ResType2",
            Offered(NoVip, SlotTwo, 0)
        );
        var garage = bench.Orders.OrdersWindow!.NewOrders.CurrentOrders[1];
        Assert.Equal(
            (2, false),
            (garage.ManagerPointsReward, garage.RewardString.Contains("lead", StringComparison.Ordinal))
        );

        // Sends the present clients away, scripts the next round and describes it in one line. The
        // given draws come first; the pairs after them set share and price.
        string Offered(params double[] draws)
        {
            bench.Orders.OrdersWindow!.NewOrders.RejectOrdersButton.Clicked.Raise();
            Dice.Script([.. draws, HalfStock, PlainPrice, HalfStock, PlainPrice, HalfStock, PlainPrice]);
            // One step of 91 seconds is longer than the wait of 80, so a single tick brings the
            // next clients.
            bench.Tick(seconds: 91);
            return string.Join(
                ", ",
                bench.Orders.OrdersWindow!.NewOrders.CurrentOrders.Select(order =>
                    order.Type + " " + order.ResourceType + (order.IsGoodDeal ? " deal" : "")
                )
            );
        }
    }

    /// <summary>The lesson leads there: it is drawn again while another one has the good deal, or pays more.</summary>
    [Fact]
    public void TheFirstTimeTheSecondClientPaysBest()
    {
        var bench = new OrderBench(Game, Start);
        bench.Fill("res.t1g1", 10);
        // Both scripted rounds must be turned down. The first gives the good deal to client one.
        // The second gives it to client two, but client one then wants all 10 units at 11.6, which
        // is 116, against 5 x 11 x 1.25 = 68.75.
        Dice.Script([
            .. new[] { NoVip, SlotOne, HalfStock, PlainPrice, HalfStock, PlainPrice, HalfStock, PlainPrice },
            .. new[] { NoVip, SlotTwo, AllStock, GoodPrice, HalfStock, PlainPrice, HalfStock, PlainPrice },
        ]);
        bench.Tick();
        var offers = bench.Orders.OrdersWindow!.NewOrders.CurrentOrders;
        // The round that is accepted lies beyond the script, so only the rule is checked and no
        // exact price.
        Assert.True(offers[1].IsGoodDeal);
        Assert.Equal(offers.Max(order => order.SoftCurrencyReward), offers[1].SoftCurrencyReward);
    }

    /// <summary>Both are due when a truck puts down the first goods in an empty storage.</summary>
    [Fact]
    public void ClientsComeWithTheFirstGoodsAndBeforeTheManager()
    {
        var bench = new OrderBench(Game, Start) { HasBusyManager = true };
        // The first start in the constructor did not know the manager yet.
        bench.Restart();
        // The truck's reservation exists before its goods do, so the orders meet a storage that is
        // being unloaded into.
        bench.Stock.TryReserveToUnloadTo(bench.Goods[0], "truck", true);
        bench.Fill("res.t1g1", 1);
        bench.Tick();
        // The offers take the first tick and the manager the second. If he came first, he could
        // take the only unit and leave nothing to offer.
        Assert.Equal((true, null), (bench.Orders.ManualOrderIsAvailable, bench.Orders.CurrentOrder));
        bench.Tick();
        Assert.Equal(OrderType.ManagerGeneratedOrder, bench.Orders.CurrentOrder!.Type);
    }

    /// <summary>Whoever accepted them would keep everybody waiting at an empty pallet.</summary>
    [Fact]
    public void OffersForGoodsThatWereSoldMeanwhileAreRenewed()
    {
        var bench = new OrderBench(Game, Start);
        var window = bench.Orders.OrdersWindow!;
        bench.Fill("res.t1g1", 10);
        bench.Fill("res.t2g1", 8);
        bench.Tick();
        var offers = window.NewOrders.CurrentOrders;
        Assert.Contains(offers, order => order.ResourceType == ResourceType.ResType2);
        window.Activate();
        // Nothing has been sold yet, so opening the window must keep the very same list.
        Assert.Same(offers, window.NewOrders.CurrentOrders);
        window.CloseInstant(true, true);
        var eggs = Array.Find(bench.Goods, good => good.ResId == "res.t2g1")!;
        // Takes out the eggs one by one until none is left; the wheat stays, so new offers are
        // still possible.
        while (bench.Stock.HasResource(eggs))
            bench.Stock.TryTake(bench.Stock.GetNextResourceView(eggs), out _);
        // Offers are checked against the stock when the window opens, which is why it was closed
        // before the sale.
        window.Activate();
        Assert.All(window.NewOrders.CurrentOrders, order => Assert.Equal(ResourceType.ResType1, order.ResourceType));
    }

    /// <summary>Fields are raised while they wait. Nobody is sent home for it, and VIP clients pay with a box anyway.</summary>
    [Fact]
    public void ClientsPayWhatTheirGoodsAreWorthToday()
    {
        var bench = new OrderBench(Game, Start) { KnowsManagers = true };
        bench.Fill("res.t1g1", 10);
        // The VIP client uses up only a share, as his reward has no price in coins. The other two
        // take a share and a price each.
        Dice.Script(0, 0, HalfStock, HalfStock, PlainPrice, HalfStock, PlainPrice);
        bench.Tick();
        // A copy, so that the comparison further down shows the same orders with new prices and
        // not a new set of clients.
        IOrder[] offers = [.. bench.Orders.OrdersWindow!.NewOrders.CurrentOrders];
        Assert.Equal([0, 68.75, 55], Rewards()); // the second one is a good deal
        // A rise of 5% is too small to change the offers.
        Open(worth: 10.5);
        Assert.Equal([0, 68.75, 55], Rewards());
        // 5 units x 12 x 1.1 = 66, and a quarter more for the good deal is 82.5. At 20 the same
        // sum gives 110 and 137.5.
        Open(worth: 12);
        Assert.Equal([0, 82.5, 66], Rewards());
        Open(worth: 20);
        Assert.Equal([0, 137.5, 110], Rewards());
        Assert.Equal(offers, bench.Orders.OrdersWindow!.NewOrders.CurrentOrders);
        // The raised prices survive a kill, so they are in the record without a save on leaving.
        bench.Restart(killed: true);
        Assert.Equal([0, 137.5, 110], Rewards());

        IEnumerable<double> Rewards() =>
            bench.Orders.OrdersWindow!.NewOrders.CurrentOrders.Select(order => Math.Round(order.SoftCurrencyReward, 2));

        // Prices are looked at again on opening, so the window has to be closed first. One plain
        // price is scripted for each of the two clients who pay in coins, which keeps the factor
        // at 1.1.
        void Open(double worth)
        {
            bench.UnitWorth = worth;
            Dice.Script(PlainPrice, PlainPrice);
            bench.Orders.OrdersWindow!.CloseInstant(true, true);
            bench.Orders.OrdersWindow!.Activate();
        }
    }

    /// <summary>Nothing is loaded before the truck has parked; then one unit a tick.</summary>
    [Fact]
    public void TwentyUnitsAreLoadedInTwentyTicks()
    {
        var bench = new OrderBench(Game, Start, withTrucks: true);
        bench.Fill("res.t1g1", 20);
        // Each client wants the whole stock, so any of the three would ask for 20 units.
        Dice.Script(NoVip, SlotTwo, AllStock, PlainPrice, AllStock, PlainPrice, AllStock, PlainPrice);
        bench.Tick();
        var order = bench.Accept(0);
        var stage = Game.Get<OrderViewHolder>();
        Assert.Equal((20, OrderState.Accepted, true), (order.ResourceCount, order.State, stage.IsTruckArriving));
        // The tick tries to load and Game.Frames moves the truck. The limit of 2000 keeps the test
        // from hanging if the truck never parks.
        for (int frames = 0; stage.IsTruckArriving && frames < 2000; frames++)
        {
            bench.Tick();
            Assert.Equal(0, order.ResourceCollected);
            Game.Frames();
        }
        // Stops one unit short, to show that the order stays open until the last unit is in.
        bench.Tick(19);
        var truck = Game.Get<OrderTruck>(hiddenToo: false);
        Assert.Equal(
            (19, OrderState.Accepted, 1),
            (order.ResourceCollected, order.State, bench.Stock.ResourceCount(ResourceType.ResType1))
        );
        Assert.All(truck.Pallets, slot => Assert.True(slot.Children is [{ Active: true }]));
        // The twentieth unit completes the order and sends the truck off within the same tick.
        bench.Tick();
        Assert.Equal(
            (20, OrderState.Completed, "ParkOut"),
            (order.ResourceCollected, order.State, truck.OrderTruckAnimator.State)
        );
        Game.Until(() => !truck.Node.Active, 60);

        // Two presses on the claim button must pay once: the coins equal a single reward, and one
        // order is counted.
        double due = order.SoftCurrencyReward;
        for (int press = 0; press < 2; press++)
            bench.Orders.OrdersWindow!.CompletedManualOrder.ClaimRewardButton.Clicked.Raise();
        Assert.Equal((due, 8, 1), (bench.Coins, bench.Coffee, bench.Orders.GetCompletedOrders));
    }

    /// <summary>
    /// 80 seconds from the end of one order to the next offers; a video or crystals end the wait, and the Time manager
    /// makes it shorter.
    /// </summary>
    [Fact]
    public void ClientsComeAfterTheWait()
    {
        var bench = new OrderBench(Game, Start);
        var window = bench.Orders.OrdersWindow!;
        // An empty storage neither brings clients nor starts a countdown, however often it is
        // asked.
        bench.Tick(100);
        Check("nobody comes for an empty storage", !bench.Orders.ManualOrderIsAvailable);
        Check("nobody comes for an empty storage", !window.WaitNewOrders.Node.Active);
        bench.Fill("res.t1g1", 100);
        // The first clients come on the next tick. The wait of 80 seconds applies only after
        // offers have been rejected or an order has ended.
        bench.Tick();
        window.NewOrders.RejectOrdersButton.Clicked.Raise();
        // 79 steps of a second are one short of the wait, and the step after them completes it.
        // That close to the end, no video is offered any more.
        bench.Tick(79, seconds: 1);
        Check("still waiting", !bench.Orders.ManualOrderIsAvailable);
        Check("still waiting", window.WaitNewOrders is { Node.Active: true, RewardedButton.Node.Active: false });
        bench.Tick(seconds: 1);
        Check("they are here", bench.Orders.ManualOrderIsAvailable);
        Check("they are here", window.NewOrders.Node.Active);
        Check("they are here", !window.WaitNewOrders.Node.Active);

        window.NewOrders.RejectOrdersButton.Clicked.Raise();
        // 50 of 80 seconds are left, or 62.5%, which costs 3 crystals.
        bench.Tick(seconds: 30);
        window.WaitNewOrders.HardCurrencyButton.onClick.Raise();
        bench.Restart(killed: true); // the crystals are gone, so the wait must be, too
        bench.Tick();
        Check("for 3 crystals with two thirds of the wait left", bench.Orders.ManualOrderIsAvailable);
        Check("for 3 crystals with two thirds of the wait left", bench.SpentCrystals == 3);

        // 80 - 30.7 leaves more than 49 and less than 50 seconds. So 49 ticks bring nobody and the
        // fiftieth does; a modifier rounded up to 31 would let them in one tick early.
        bench.TimeModifier = 30.7;
        bench.Restart();
        // The offers came back with the restart. Rejecting them starts a new wait, now with the
        // modifier.
        bench.Orders.OrdersWindow!.NewOrders.RejectOrdersButton.Clicked.Raise();
        bench.Tick(49, seconds: 1);
        Check("30 seconds less", !bench.Orders.ManualOrderIsAvailable);
        bench.Tick(seconds: 1);
        Check("and not one more", bench.Orders.ManualOrderIsAvailable);
    }

    /// <summary>
    /// When the mill is bought, flour takes the place of wheat: the wheat is sold, its clients get along with what they
    /// have, and their truck leaves.
    /// </summary>
    [Fact]
    public void AFinerGoodEndsOrdersForTheOldOne()
    {
        var bench = new OrderBench(Game, Start, withTrucks: true);
        bench.Fill("res.t1g1", 40);
        Dice.Script(NoVip, SlotTwo, AllStock, PlainPrice);
        bench.Tick();
        var order = bench.Accept(0);
        var stage = Game.Get<OrderViewHolder>();
        // Only the game runs here and the bench does not tick, so nothing is loaded until the
        // truck has parked. The ten ticks after it load exactly ten units and leave 30.
        Game.Until(() => !stage.IsTruckArriving, 60);
        bench.Tick(10);
        var flour = Array.Find(bench.Goods, good => good.ResId == "res.t1g2")!;
        // Told of flour while the mill is not in Bought: order and wheat must stay untouched.
        bench.Orders.OnResourceUnlocked(flour);
        Assert.Equal((OrderState.Accepted, 30), (order.State, bench.Stock.ResourceCount(ResourceType.ResType1))); // it can only be bought yet
        bench.Bought.Add("res.t1g2");
        bench.Orders.OnResourceUnlocked(flour);
        // The 30 units left are sold at 10 each, which makes 300. The order ends with the 10 it
        // has, and its truck leaves at once.
        Assert.Equal(
            (OrderState.Completed, 10, 300.0, 0, "ParkOut"),
            (
                order.State,
                order.ResourceCollected,
                bench.Coins,
                bench.Stock.ResourceCount(ResourceType.ResType1),
                Game.Get<OrderTruck>(hiddenToo: false).OrderTruckAnimator.State
            )
        );
        bench.Orders.ClaimManualOrderReward();
        // The sale and the reward are added up separately. The reward is read after the order was
        // cut short.
        Assert.Equal(300 + order.SoftCurrencyReward, bench.Coins);
    }

    /// <summary>It came for the manager's order, which waits until another client has paid.</summary>
    [Fact]
    public void NoTruckWaitsForAnOrderThatAFinerGoodHasEnded()
    {
        var bench = new OrderBench(Game, Start, withTrucks: true);
        bench.Fill("res.t1g1", 60);
        // The manager is only known after the Restart below, so the player's order is loaded first
        // without him.
        bench.HasBusyManager = true;
        Dice.Script(NoVip, SlotTwo, HalfStock, PlainPrice, HalfStock, PlainPrice);
        bench.Tick();
        var stage = Game.Get<OrderViewHolder>();
        var own = bench.Accept(0);
        Fulfil();
        // The player's order is finished but not claimed, so it stays the current one. The new
        // start adds the manager, whose order has to wait behind it.
        bench.Restart();
        bench.Fill("res.t1g1", 60);
        // The restart destroyed the former stage, so the variable must be set anew. Fulfil reads
        // it too and was called before.
        stage = Scenes.Shown<OrderViewHolder>()[^1];
        // 200 seconds are longer than the manager's cooldown of 180, so his order is due and a
        // truck sets out for it.
        bench.Tick(200, seconds: 1);
        Assert.True(stage.IsTruckArriving);
        Game.Until(() => !stage.IsTruckArriving, 60);

        bench.Bought.Add("res.t1g2");
        bench.Orders.OnResourceUnlocked(Array.Find(bench.Goods, good => good.ResId == "res.t1g2")!);
        Game.Run(60);
        // The player's order, still unclaimed, remains the current one. The manager's has ended,
        // so after a minute no truck may be left standing.
        Assert.Equal(OrderState.Completed, bench.Orders.CurrentOrder!.State);
        Assert.DoesNotContain(Scenes.Shown<OrderTruck>(), truck => truck.Node.Active);

        // One unit is loaded per tick once the truck has parked, so as many ticks as units
        // complete the order.
        void Fulfil()
        {
            Game.Until(() => !stage.IsTruckArriving, 60);
            bench.Tick(own.ResourceCount);
            Assert.Equal(OrderState.Completed, own.State);
        }
    }

    /// <summary>
    /// Only eggs are in stock and 10 of 80 seconds have passed when flour arrives. The new offers
    /// must end the countdown, whether one of them is then accepted or not. Otherwise the button
    /// for skipping would still sell a wait that is over.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OffersThatAFinerGoodBringsEndTheWait(bool isOneTaken)
    {
        var bench = new OrderBench(Game, Start);
        var window = bench.Orders.OrdersWindow!;
        bench.Fill("res.t2g1", 40);
        bench.Tick();
        window.NewOrders.RejectOrdersButton.Clicked.Raise();
        bench.Tick(seconds: 10);
        bench.Bought.Add("res.t1g2");
        bench.Orders.OnResourceUnlocked(Array.Find(bench.Goods, good => good.ResId == "res.t1g2")!);
        bench.Tick();
        Assert.True(bench.Orders.ManualOrderIsAvailable);
        if (isOneTaken)
            bench.Accept(0);
        bench.Tick();
        Assert.False(window.WaitNewOrders.Node.Active);
        // Raised without a wait to skip, the button must not take crystals.
        window.WaitNewOrders.HardCurrencyButton.onClick.Raise();
        Assert.Equal(0, bench.SpentCrystals);
    }

    /// <summary>Three orders at once in the record, and each is paid once.</summary>
    [Fact]
    public void WhatWaitsIsThereAfterARestart()
    {
        var bench = new OrderBench(Game, Start) { HasBusyManager = true };
        bench.Restart();
        bench.Fill("res.t1g1", 60);
        Dice.Script(NoVip, SlotTwo, HalfStock, PlainPrice, HalfStock, PlainPrice, HalfStock, PlainPrice, PlainPrice);
        bench.Tick(2); // the manager comes behind the offers
        var own = bench.Accept(1, isDouble: false);
        var window = bench.Orders.OrdersWindow!;
        // The manager's order came first and is current, so the player's stands in the first place
        // of the queue.
        bench.Tick();
        Assert.Equal(
            (OrderType.ManagerGeneratedOrder, true, false),
            (bench.Orders.CurrentOrder!.Type, window.QueueOrders[0].Node.Active, window.QueueOrders[1].Node.Active)
        );
        bench.Restart();
        Assert.Equal(OrderType.ManagerGeneratedOrder, bench.Orders.CurrentOrder!.Type);
        double his = bench.Orders.CurrentOrder.SoftCurrencyReward;
        // Six ticks load the manager's six units. His order is paid without anyone claiming it.
        bench.Tick(6);
        Assert.Equal((his, 1), (bench.Coins, bench.Orders.GetCompletedOrders));
        // The player's order follows by itself. It ends as completed and keeps its reward and
        // portrait from before the restart.
        bench.Tick(own.ResourceCount + 1);
        Assert.Equal(
            (OrderState.Completed, own.SoftCurrencyReward, own.PortraitIndex),
            (
                bench.Orders.CurrentOrder!.State,
                bench.Orders.CurrentOrder.SoftCurrencyReward,
                bench.Orders.CurrentOrder.PortraitIndex
            )
        );
        bench.Restart(killed: true);
        Check(
            "whoever was killed begins to load again",
            bench.Orders.CurrentOrder is { State: OrderState.Accepted, ResourceCollected: 1 }
        );
        // The units loaded before the kill are missing from the stock, which the bench carries
        // over as it was, while the order starts again from one. Without new goods it could run
        // dry.
        bench.Fill("res.t1g1", 30);
        bench.Tick(own.ResourceCount);
        bench.Orders.ClaimManualOrderReward();
        // Each order is paid once, although one was loaded twice.
        Assert.Equal(his + own.SoftCurrencyReward, bench.Coins, 6);

        bench.Tick(20, seconds: 1);
        bench.Restart();
        // 20 + 59 = 79 seconds are one short of the wait; two more carry it past 80.
        bench.Tick(59, seconds: 1); // the countdown stood still meanwhile
        Check("not before 60 seconds have passed", !bench.Orders.ManualOrderIsAvailable);
        bench.Tick(2, seconds: 1);
        Check("then they come", bench.Orders.ManualOrderIsAvailable);
        // A change of city drops the orders but not the number of completed ones. The kill shows
        // that this is recorded at once. The manager is taken away, or he could bring a new order.
        bench.Orders.OnPrestigeChange();
        bench.HasBusyManager = false;
        bench.Restart(killed: true);
        Assert.Equal((null, 2), (bench.Orders.CurrentOrder, bench.Orders.GetCompletedOrders));
    }

    /// <summary>The next order has moved up below his hand, but he meant the one before it.</summary>
    [Theory]
    [InlineData("double click", 0.1, false)]
    [InlineData("double click", 0.6, true)]
    [InlineData("order is done", 0.1, false)]
    [InlineData("order is done", 0.6, true)]
    public void ACrossCancelsOnlyTheOrderThatWasSeen(string before, double pause, bool cancels)
    {
        var bench = new OrderBench(Game, Start) { HasBusyManager = true };
        bench.Restart();
        bench.Fill("res.t1g1", 60);
        bench.Tick(2); // the manager comes behind the offers
        var own = bench.Accept(1);
        var window = bench.Orders.OrdersWindow!;
        window.Activate();
        bench.Tick();
        // The manager's order has been in view for a second, so the first tap or the last unit
        // really belongs to it.
        Game.Run(1);
        var cross = window.CurrentManualOrder.CancelOrderButton;
        // Two ways to make the player's order move up: the cross cancels the manager's order, or
        // six ticks finish it.
        if (before == "double click")
            Game.Tap(cross);
        else
            bench.Tick(6);
        Assert.Same(own, bench.Orders.CurrentOrder);
        bench.Tick();
        // After 0.1 seconds the tap still counts for the order that has just gone and is ignored.
        // After 0.6 seconds it cancels the one now shown.
        Game.Run(pause);
        Game.Tap(cross);
        Assert.Equal(cancels, bench.Orders.CurrentOrder is null);
    }

    /// <summary>
    /// Somebody who accepts, rejects, cancels, skips, claims twice, and loses power. Every coin is in the list of paid
    /// orders.
    /// </summary>
    [Fact]
    public void AMonthOfOrdersAddsUp()
    {
        var bench = new OrderBench(Game, Start)
        {
            HasBusyManager = true,
            KnowsManagers = true,
            City = 2,
        };
        bench.Restart();
        // A fixed seed, so a failure can be repeated.
        var random = new Random(11);
        double owed = 0;
        int paid = 0;
        // The event belongs to one OrdersController, and Restart creates another, so this must be
        // called again after each restart or payments would be missed.
        void Listen() =>
            bench.Orders.OrderFinished += order =>
            {
                owed = owed + order.SoftCurrencyReward;
                paid = paid + 1;
            };
        Listen();
        // 30 days in steps of 6 minutes are 7200 rounds. Each has 20 ticks of 18 seconds, which
        // are those 6 minutes.
        for (int minute = 0; minute < 30 * 24 * 60; minute += 6)
        {
            if (random.Next(3) == 0)
                bench.Fill(random.Next(2) == 0 ? "res.t1g1" : "res.t2g1", random.Next(12));
            var window = bench.Orders.OrdersWindow!;
            // A case whose condition fails falls to the default, so the claim button is pressed
            // more often than one time in eight.
            switch (random.Next(8))
            {
                case 0 when window.NewOrders.Node.Active:
                    bench.Accept(random.Next(3));
                    break;
                case 1 when window.NewOrders.Node.Active:
                    window.NewOrders.RejectOrdersButton.Clicked.Raise();
                    break;
                case 2:
                    Game.Run(0.5); // or it would be meant for the order before
                    window.CurrentManualOrder.CancelOrderButton.Clicked.Raise();
                    break;
                case 3:
                    window.QueueOrders[random.Next(2)].CancelOrderButton.Clicked.Raise();
                    break;
                case 4:
                    window.WaitNewOrders.HardCurrencyButton.onClick.Raise();
                    break;
                // One round in 320 on average, so some 22 restarts in the month, about half of
                // them kills.
                case 5 when random.Next(40) == 0:
                    bench.Restart(killed: random.Next(2) == 0);
                    Listen();
                    break;
                default:
                    // Pressed twice, to show that a second claim adds no coins.
                    for (int press = 0; press < 2; press++)
                        window.CompletedManualOrder.ClaimRewardButton.Clicked.Raise();
                    break;
            }
            for (int i = 0; i < 20; i++)
            {
                // Remembered before the tick, because a paid order is no longer the current one
                // afterwards. Manager's orders are counted through what analytics is told, the
                // others through OrderFinished.
                var his = bench.Orders.CurrentOrder is { Type: OrderType.ManagerGeneratedOrder } order ? order : null;
                // Emptied before each tick, so a "manager" in the list can only come from this
                // one.
                bench.Told.Clear();
                bench.Tick(seconds: 18);
                if (bench.Told.Contains("manager"))
                {
                    owed = owed + his!.SoftCurrencyReward;
                    paid = paid + 1;
                }
            }
            // The tolerance grows with the sum, as rounding errors do. The fixed part covers the
            // beginning, when nothing is owed.
            Assert.Equal(owed, bench.Coins, 1e-6 * owed + 1e-6);
            Check("it has not stood still", bench.Stock.GetStoredResources().All(unit => unit.Grade == 1));
            Check("it has not stood still", double.IsFinite(bench.Coins));
        }
        Assert.Equal(paid, bench.Orders.GetCompletedOrders);
        // Lower bounds, so that the sums above can't agree merely because hardly anything was
        // ordered.
        Check("orders paid: " + paid, paid > 500);
        Check("coffee earned: " + bench.Coffee, bench.Coffee > 100);
        Check("bolts earned: " + bench.Bolts, bench.Bolts > 100);
    }

    [Fact]
    public void TheStorageSpeaksThePlayersLanguage()
    {
        var bench = new OrderBench(Game, Start);
        bench.Fill("res.t1g1", 100);
        bench.Tick();
        var window = bench.Orders.OrdersWindow!;
        // The client's line is kept to show that it changes with the language while the window
        // stays open.
        string line = window.NewOrders.CharacterBubbleText.Text;
        LocalizationController.SetCurrentLanguage(CurrentLanguage.Russian);
        Assert.Equal(
            ("Заказ", "Занято: 25%"),
            (window.NewOrders.OrderPanel.HeaderText.Text, window.CurrentLoadText.Text)
        );
        Check("the client too", window.NewOrders.CharacterBubbleText.Text != line);
        window.NewOrders.RejectOrdersButton.Clicked.Raise();
        // 10 of 80 seconds have passed, so 70 are left, shown as 1m 10s.
        bench.Tick(seconds: 10);
        Assert.Equal(
            ("Новые заказы через 1м 10с", "Новые клиенты уже едут."),
            (window.WaitNewOrders.TimerText.Text, window.CharacterPanel.BubbleText.Text)
        );
        // Switched during the same wait: the timer and the bubble must follow without another
        // tick.
        LocalizationController.SetCurrentLanguage(CurrentLanguage.English);
        Assert.Equal(
            ("New orders in 1m 10s", "New clients are on their way."),
            (window.WaitNewOrders.TimerText.Text, window.CharacterPanel.BubbleText.Text)
        );
    }

    [Fact]
    public void OrdersThatNobodyUnderstandsAreDropped()
    {
        // Written and disposed before the bench starts, so that the orders find this record when
        // they load.
        using (var db = new DataBaseController())
        {
            OrderSnapshot Order(ResourceType type, double pays, OrderState state = OrderState.Accepted) =>
                new()
                {
                    ResourceType = type,
                    ResourceGrade = 1,
                    ResourceCount = 5,
                    SoftCurrencyReward = pays,
                    OrderState = state,
                    PortraitIndex = 1,
                };
            new DbValue<OrdersControllerSnapshot>(db, "OrdersControllerSnapshot").Save(
                new()
                {
                    IsManualOrdersAvailable = true,
                    ManualOrders = [Order(ResourceType.ResType1, 1), Order((ResourceType)9, 1)],
                    OrderQueue = [Order(ResourceType.ResType2, double.NaN)],
                    CurrentOrder = Order((ResourceType)9, 70, OrderState.Completed),
                }
            );
        }
        var bench = new OrderBench(Game, Start);
        // One of the two saved offers has the unknown type 9, so no offers are available although
        // the record says so. The current order has that type too but is completed, so it is kept
        // and can still pay its 70.
        Assert.Equal(
            (false, OrderState.Completed),
            (bench.Orders.ManualOrderIsAvailable, bench.Orders.CurrentOrder!.State)
        );
        bench.Orders.ClaimManualOrderReward();
        Assert.Equal((70.0, null), (bench.Coins, bench.Orders.CurrentOrder)); // whoever got his goods pays
        Assert.Equal(
            ["Dropped a saved order of 5 x 9, grade 1", "Dropped a saved order of 5 x ResType2, grade 1"],
            Game.Lines.Where(line =>
                    line.Level == LogLevel.Warning
                    && line.Text.StartsWith("Dropped a saved order", StringComparison.Ordinal)
                )
                .Select(line => line.Text)
                .Distinct() // the game's own orders read the record, too
        );
    }

    /// <summary>
    /// Out of a total of 100, the seconds left are also the percentage. The price comes from the
    /// highest row whose minimum is reached: 75 passes 60 and costs 3, 45 passes only 30 and costs
    /// 2. The bound itself counts, so 30 still costs 2, while 10 and 0 fall to the first row. The
    /// video is already gone at 30.
    /// </summary>
    [Theory]
    [InlineData(100, 4, true)]
    [InlineData(75, 3, true)]
    [InlineData(45, 2, true)]
    [InlineData(30, 2, false)]
    [InlineData(10, 1, false)]
    [InlineData(0, 1, false)]
    public void TheWaitBecomesCheaper(int left, int price, bool hasVideo)
    {
        Gallery.Show("Windows/Orders");
        var wait = Game.Get<OrdersWindow>().WaitNewOrders;
        wait.SetHardPercentageTable([
            new() { Price = 1 },
            new() { Price = 2, MinPercentage = 30 },
            new() { Price = 3, MinPercentage = 60 },
            new() { Price = 4, MinPercentage = 90 },
        ]);
        wait.SetTimeInSeconds(left, 100);
        Assert.Equal((price, hasVideo), ((int)wait.HardCurrencyButton.Price, wait.RewardedButton.Node.Active));
    }
}
