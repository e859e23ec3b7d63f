using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>Orders and the catalogue of buildings, played by taps in the first town. Goods are put into the order storage by hand.</summary>
public sealed class OrdersPlayTests : IDisposable
{
    private readonly Headless _game = new(() => All.AddIn(1));
    private IStorageController _storages = null!;
    private IFactoryController _buildings = null!;
    private IOrdersController _orders = null!;
    private ISoftCurrency _wallet = null!;

    /// <summary>A client who takes the whole stock would leave nobody to wait for.</summary>
    public OrdersPlayTests() => Dice.Seed(1);

    public void Dispose()
    {
        var faults = _game.Lines.Where(line => line.Level >= LogLevel.Error).ToArray();
        _game.Dispose();
        Assert.Empty(faults);
    }

    [Fact]
    public void AnOrderIsAcceptedLoadedAndPaidAlthoughThePowerFails()
    {
        Start();
        var open = Scenes.Find<OpenOrdersPanelButton>()!;
        Check("nobody orders from a storage that isn't there", !open.Node.Active);
        _wallet.AddSoft(1000);
        _storages.ProcessOrderStockClicked();
        _game.Run(3);
        Fill(ResourceType.ResType1, 20);
        _game.Run(0.5);
        _game.Tap(open);
        _game.Run(0.5);
        var window = _orders.OrdersWindow!;
        Check("three clients wait", window is { Activated: true, NewOrders.Node.Active: true, EmptyCurrentOrder.Node.Active: true });
        _game.Tap(window.NewOrders.OrdersButtons[2]);
        Assert.Equal(2, window.NewOrders.CurrentSelectedOrderIndex);
        var order = window.NewOrders.CurrentSelectedOrder!;
        _game.Tap(window.NewOrders.AcceptOrderButton);
        _game.Tap(window.CloseButton!);
        var stage = _game.Get<OrderViewHolder>();
        Check("a truck comes for it", stage.IsTruckArriving && _orders.CurrentOrder == order);
        _game.Until(() => order.ResourceCollected >= 3);
        _game.Get<CompositionRoot>().Controllers.GetController<IGameSaver>()!.SaveAll();
        _game.Frames();
        double before = _wallet.SoftAmount, due = order.SoftCurrencyReward;
        int loaded = order.ResourceCollected;

        _game.Restart(killed: true);
        Start();
        Check("nothing is paid yet", _orders.CurrentOrder!.SoftCurrencyReward == due && _wallet.SoftAmount < before + due / 2);
        Check("it goes on where it was", _orders.CurrentOrder.ResourceCollected >= loaded && _orders.CurrentOrder.ResourceCount == order.ResourceCount);
        _game.Until(() => _orders.CurrentOrder.State == OrderState.Completed, 10);
        _game.Run(0.5);
        _game.Tap(Scenes.Find<OpenOrdersPanelButton>()!);
        _game.Run(0.5);
        window = _orders.OrdersWindow!;
        Fill(ResourceType.ResType1, 5); // clients stay away from an empty storage
        before = _wallet.SoftAmount;
        _game.Tap(window.CompletedManualOrder.ClaimRewardButton);
        Check("the client has paid", _wallet.SoftAmount >= before + due && _orders.GetCompletedOrders == 1);
        _game.Run(1);
        Check("now the next ones are on their way", window is { WaitNewOrders.Node.Active: true, CharacterPanel.Node.Active: true, CompletedManualOrder.Node.Active: false });
        IsQuiet();
        _game.Tap(window.CloseButton!);
        _game.Run(1);
        IsQuiet();
    }

    /// <summary>Whoever offers is accepted, whoever is done pays, while the town's own trucks bring goods as well.</summary>
    [Fact]
    public void ClientsComeAndGoWhileTheTownWorks()
    {
        Start();
        _wallet.AddSoft(1000);
        _storages.ProcessOrderStockClicked();
        int trucks = 0, paid = 0;
        var window = _orders.OrdersWindow!;
        for (int second = 0; second < 600; second++)
        {
            if (second % 20 == 0) Fill(ResourceType.ResType1, 6);
            if (window.NewOrders.Node.Active) window.NewOrders.AcceptOrderButton.Clicked.Raise();
            if (window.CompletedManualOrder.Node.Active)
            {
                double due = _wallet.SoftAmount + _orders.CurrentOrder!.SoftCurrencyReward;
                for (int press = 0; press < 2; press++) window.CompletedManualOrder.ClaimRewardButton.Clicked.Raise();
                Assert.Equal(due, _wallet.SoftAmount);
                paid++;
            }
            for (int i = 0; i < 3; i++)
            {
                ((LocalClock)_game.Device.Clock).Advance(1 / 3.0);
                _game.Host.Frame(1 / 3.0);
            }
            trucks = Math.Max(trucks, Scenes.Shown<OrderTruck>().Length);
        }
        Check($"{paid} clients in ten minutes, {trucks} trucks at once", paid is >= 4 and <= 7 && trucks is 1 or 2);
        Assert.Equal(paid, _orders.GetCompletedOrders);
    }

    [Fact]
    public void TheNextBuildingIsBoughtFromTheCatalogue()
    {
        Start();
        var open = Scenes.Find<OpenStatsButton>()!;
        Check("300 coins are not enough", !open.Indication!.Active);
        _wallet.AddSoft(200);
        Check("now they are", open.Indication.Active);
        _game.Tap(open);
        _game.Run(1);
        var window = _game.Get<BuildingsWindow>();
        var rows = window.Parent.Children.Select(row => row.Get<BuildingsWindowElement>()!).ToArray();
        Assert.Equal("Wheat field bought, Hen yard for sale, Flour mill First: Hen yard, ??? Town: Tarriport, ??? Town: Tarriport, ??? Town: Acornby, ??? Town: Mildfrost, ??? Town: Yonderby", string.Join(", ", rows.Select(row =>
            row.TitleText.Text + (row.BoughtIcon.Active ? " bought" : row.BuyButton.Node.Active ? " for sale" : row.UnavailableText.Text[row.UnavailableText.Text.IndexOf('>')..].TrimStart('>')))));
        _game.Tap(rows[1].BuyButton);
        _game.Run(1);
        Check("it is built, and its window is open", _buildings.GetFactoryByID("BaseField2")!.IsPurchased && !window.Activated && _buildings.GetFactoryWindow("BaseField2")!.Activated);
        Check("the mill is still too dear", !open.Indication.Active);
        Assert.Equal(100, _wallet.SoftAmount);
    }

    private static void Check(string what, bool holds) => Assert.True(holds, what);

    /// <summary>Only the clock's own stamps; now and then a second passes on a label.</summary>
    private void IsQuiet()
    {
        _game.Run(3);
        var made = new long[60];
        for (int i = 0; i < made.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            _game.Frames();
            made[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(made);
        Check("Most frames make nothing, but this one " + made[45], made[45] <= 3 * 64);
    }

    private void Fill(ResourceType type, int count)
    {
        var stock = _storages.OrderStock!;
        var good = stock.Pallets.First(pallet => pallet.ResourceData.ResourceType == type).ResourceData;
        for (int i = 0; i < count && stock.GetNextPlace(good, null, false) is { } place; i++) stock.TryGive(new(type, good.Grade, "BaseField" + (int)type, 1, 1), good, out _, place);
    }

    private void Start()
    {
        _game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        var controllers = _game.Get<CompositionRoot>().Controllers;
        _storages = controllers.GetController<IStorageController>()!;
        _buildings = controllers.GetController<IFactoryController>()!;
        _orders = controllers.GetController<IOrdersController>()!;
        _wallet = controllers.GetController<ISoftCurrency>()!;
    }
}
