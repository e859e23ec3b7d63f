/*
 * Plays the order business and the catalogue through the whole game, from the purchase of the
 * order storage to the paid reward. Each test begins with Start, which reaches the town and
 * fetches the two controllers that the helpers use. The order tests then call BuyOrderStorage and
 * Fill, since no client is served without a storage and goods in it. Time passes only when a test
 * runs frames, so each check sees the state that the last run left behind.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>
/// Orders and the catalogue of buildings, played by taps in the first town. Goods are put into the order storage by
/// hand.
/// </summary>
public sealed class OrdersPlayTests : TownTest
{
    /// <summary>
    /// Null until Start has run. After a restart both fields still point into the killed game, so
    /// Start has to run again before they are used.
    /// </summary>
    private IStorageController _storages = null!;
    private IOrdersController _orders = null!;

    [Fact]
    public void AnOrderIsAcceptedLoadedAndPaidAlthoughThePowerFails()
    {
        Start();
        var open = Scenes.Find<OpenOrdersPanelButton>()!;
        Check("nobody orders from a storage that isn't there", !open.Node.Active);
        Wallet.AddSoft(1000);
        BuyOrderStorage();
        Game.Run(3);
        Fill(ResourceType.ResType1, 20);
        Game.Run(0.5);
        Game.Tap(open);
        Game.Run(0.5);
        var window = _orders.OrdersWindow!;
        Check(
            "three clients wait",
            window is { Activated: true, NewOrders.Node.Active: true, EmptyCurrentOrder.Node.Active: true }
        );
        Game.Tap(window.NewOrders.OrdersButtons[2]);
        Assert.Equal(2, window.NewOrders.CurrentSelectedOrderIndex);
        var order = window.NewOrders.CurrentSelectedOrder!;
        Game.Tap(window.NewOrders.AcceptOrderButton);
        Game.Tap(window.CloseButton!);
        var stage = Game.Get<OrderViewHolder>();
        Check("a truck comes for it", stage.IsTruckArriving);
        Check("a truck comes for it", _orders.CurrentOrder == order);
        // Three units on the truck put the save in the middle of loading, so the second run has a
        // half-done order to take up.
        Game.Until(() => order.ResourceCollected >= 3);
        Get<IGameSaver>().SaveAll();
        Game.Frames();
        double before = Wallet.SoftAmount,
            due = order.SoftCurrencyReward;
        int loaded = order.ResourceCollected;

        Game.Restart(killed: true);
        Start();
        Check("nothing is paid yet", _orders.CurrentOrder!.SoftCurrencyReward == due);
        // The town earns a little by itself, so the amount isn't compared exactly; half the reward
        // is the margin that tells such income from a payment.
        Check("nothing is paid yet", Wallet.SoftAmount < before + due / 2);
        Check("it goes on where it was", _orders.CurrentOrder.ResourceCollected >= loaded);
        // Here order is still the object from the killed run, kept to compare the restored order
        // with it.
        Check("it goes on where it was", _orders.CurrentOrder.ResourceCount == order.ResourceCount);
        Game.Until(() => _orders.CurrentOrder.State == OrderState.Completed, 10);
        Game.Run(0.5);
        Game.Tap(Scenes.Find<OpenOrdersPanelButton>()!);
        Game.Run(0.5);
        // Button and window are looked up again because those of the first run went with the
        // killed game.
        window = _orders.OrdersWindow!;
        Fill(ResourceType.ResType1, 5); // clients stay away from an empty storage
        before = Wallet.SoftAmount;
        Game.Tap(window.CompletedManualOrder.ClaimRewardButton);
        // At least the reward, not exactly it, as the town may have earned something too.
        Check("the client has paid", Wallet.SoftAmount >= before + due);
        Check("the client has paid", _orders.GetCompletedOrders == 1);
        Game.Run(1);
        Check(
            "now the next ones are on their way",
            window
                is {
                    WaitNewOrders.Node.Active: true,
                    CharacterPanel.Node.Active: true,
                    CompletedManualOrder.Node.Active: false
                }
        );
        IsQuiet();
        Game.Tap(window.CloseButton!);
        Game.Run(1);
        IsQuiet();
    }

    /// <summary>
    /// Whoever offers is accepted, whoever is done pays, while the town's own trucks bring goods as well.
    /// </summary>
    [Fact]
    public void ClientsComeAndGoWhileTheTownWorks()
    {
        Start();
        Wallet.AddSoft(1000);
        BuyOrderStorage();
        int trucks = 0,
            paid = 0;
        var window = _orders.OrdersWindow!;
        // Each round is one game second made of three frames, so the town works for ten minutes.
        for (int second = 0; second < 600; second++)
        {
            if (second % 20 == 0)
                Fill(ResourceType.ResType1, 6);
            // The click is raised on the button itself, so the window needn't be opened by a tap.
            if (window.NewOrders.Node.Active)
                window.NewOrders.AcceptOrderButton.Clicked.Raise();
            if (window.CompletedManualOrder.Node.Active)
            {
                // Worked out before the claim. No frame runs until the comparison below, so no
                // other income can slip in between.
                double due = Wallet.SoftAmount + _orders.CurrentOrder!.SoftCurrencyReward;
                bool paysABox = _orders.CurrentOrder.Type == OrderType.VipOrder;
                window.CompletedManualOrder.ClaimRewardButton.Clicked.Raise();
                if (paysABox)
                    due = Wallet.SoftAmount; // its coins are drawn
                // The second click must pay nothing. For an ordinary order the comparison proves
                // both the amount and that it came once; for a VipOrder, whose due was reset after
                // the first click, only the latter.
                window.CompletedManualOrder.ClaimRewardButton.Clicked.Raise();
                Assert.Equal(due, Wallet.SoftAmount);
                paid++;
            }
            for (int i = 0; i < 3; i++)
            {
                ((LocalClock)Game.Device.Clock).Advance(1 / 3.0);
                Game.Host.Frame(1 / 3.0);
            }
            trucks = Math.Max(trucks, Scenes.Shown<OrderTruck>().Length);
        }
        Assert.InRange(paid, 4, 7);
        Assert.InRange(trucks, 1, 2);
        // The claims counted here must match the game's own count, so the second click may not
        // count as another order.
        Assert.Equal(paid, _orders.GetCompletedOrders);
    }

    [Fact]
    public void TheNextBuildingIsBoughtFromTheCatalogue()
    {
        Start();
        var open = Scenes.Find<OpenStatsButton>()!;
        Check("300 coins are not enough", !open.Indication!.Active);
        Wallet.AddSoft(200);
        Check("now they are", open.Indication.Active);
        Game.Tap(open);
        Game.Run(1);
        var window = Game.Get<BuildingsWindow>();
        // The rows are the children of the parent of the window's node, in the order in which they
        // are listed.
        var rows = window.Parent.Children.Select(row => row.Get<BuildingsWindowElement>()!).ToArray();
        // Each row is put down as its title and its state. A row that is neither bought nor for
        // sale shows its reason, cut after the first '>' to drop the opening tag; a text without
        // '>' would throw here.
        Assert.Equal(
            "Wheat field bought, Hen yard for sale, Flour mill First: Hen yard, ??? Town: Tarriport, ??? Town: Tarriport, ??? Town: Acornby, ??? Town: Mildfrost, ??? Town: "
                + LocalizationController.Localize("prestige.name." + (Get<IPrestige>().MaxPrestige + 1)),
            string.Join(
                ", ",
                rows.Select(row =>
                    row.TitleText.Text
                    + (
                        row.BoughtIcon.Active ? " bought"
                        : row.BuyButton.Node.Active ? " for sale"
                        : row.UnavailableText.Text[row.UnavailableText.Text.IndexOf('>')..].TrimStart('>')
                    )
                )
            )
        );
        Game.Tap(rows[1].BuyButton);
        Game.Run(1);
        Check("it is built, and its window is open", Buildings.GetFactoryByID("BaseField2")!.IsPurchased);
        Check("it is built, and its window is open", !window.Activated);
        Check("it is built, and its window is open", Buildings.GetFactoryWindow("BaseField2")!.Activated);
        Check("the mill is still too dear", !open.Indication.Active);
        // 300 + 200 coins less the price leave 100, so the yard cost 400.
        Assert.Equal(100, Wallet.SoftAmount);

        Game.Press(Key.Escape);
        Game.Run(1);
        Game.Tap(open);
        Game.Run(1);
        // The row objects from the first opening are used again, so the window has to keep them
        // when it closes.
        Game.Tap(rows[0].Visit);
        Game.Run(1);
        Assert.False(window.Activated);
        Assert.True(Buildings.GetFactoryWindow("BaseField1")!.Activated); // its row leads there
    }

    /// <summary>Only the clock's own stamps; now and then a second passes on a label.</summary>
    private void IsQuiet()
    {
        Game.Run(3);
        var made = new long[60];
        for (int i = 0; i < made.Length; i++)
        {
            // Counts the bytes of this thread alone, so the frames have to run on it.
            long before = GC.GetAllocatedBytesForCurrentThread();
            Game.Frames();
            made[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(made);
        // With 60 samples in ascending order, index 45 means that at least 46 of them stay within
        // 192 bytes, while the 14 largest may be of any size.
        Check("Most frames make nothing, but this one " + made[45], made[45] <= 3 * 64);
    }

    /// <summary>
    /// Asks for a free place before each unit and stops quietly when there is none, so fewer than
    /// count may arrive. A type without a pallet in the storage throws at First.
    /// </summary>
    private void Fill(ResourceType type, int count)
    {
        var stock = _storages.OrderStock!;
        var good = stock.Pallets.First(pallet => pallet.ResourceData.ResourceType == type).ResourceData;
        for (int i = 0; i < count && stock.GetNextPlace(good, null, false) is { } place; i++)
            stock.TryGive(new(type, good.Grade, "BaseField" + (int)type, 1, 1), good, out _, place);
    }

    /// <summary>As in its lesson, whose end opens the orders.</summary>
    private void BuyOrderStorage()
    {
        ((StorageController)_storages).PurchaseStorage(_storages.OrderStockId);
        ((TutorialController)Get<ITutorialController>()).CancelTutorialStart(TutorialStep.Stock);
    }

    private void Start()
    {
        ReachTown();
        _storages = Get<IStorageController>();
        _orders = Get<IOrdersController>();
    }
}
