using Engine;
using Game;
using GameData;

namespace Tests.World;

/// <summary>A manager who can also place orders himself.</summary>
public interface IBusyManager : IStorageManager, IAutomatingManager;

/// <summary>
/// The orders' rules among the real controllers of a new game, with an order stock for wheat and eggs that a test fills.
/// Every unit is worth 10 at first. The rest of the game stands still: the test moves the clock, and calls each tick.
/// </summary>
internal sealed class OrderBench
{
    /// <summary>
    /// The crystals a bench starts with. The constructor adds only what is missing up to this sum,
    /// so SpentCrystals is simply the difference to the present balance.
    /// </summary>
    private const int Purse = 1000000;

    private readonly GameData.GameData _data = GameDataBase.LoadFromResources<GameData.GameData>(
        GameDataBase.GameDataName
    );
    private readonly Headless _game;
    private readonly Func<IGetController> _start;
    /// <summary>
    /// Roots that were there before the bench. Restart destroys whatever has been added since and
    /// leaves these alone.
    /// </summary>
    private readonly Node[] _before;
    private IGetController _controllers;
    /// <summary>
    /// Does nothing until Open has handed the orders their subscription and Keep has put the real
    /// callback here.
    /// </summary>
    private Action _tick = () => { };

    public OrderBench(Headless game, Func<IGetController> start, bool withTrucks = false)
    {
        _game = game;
        _before = [.. Scenes.Active.Roots];
        _start = start;
        WithTrucks = withTrucks;
        _controllers = StartGame();
        Stock = BuildStock();
        Get<ISoftCurrency>().SetSoftAmount(0);
        Get<IHardCurrency>().AddHardCurrency("", "", "", Purse - Get<IHardCurrency>().HardCurrBalance, "");
        Open();
    }

    public Storage Stock { get; private set; }
    public ResourceData[] Goods => Get<IResourceController>().GetAllResourceData();
    public OrdersController Orders { get; private set; } = null!;
    public bool WithTrucks { get; }
    public double Coins => Get<ISoftCurrency>().SoftAmount;
    public int Coffee => Get<IManagerPointCurrency>().MangerPointBalance;
    public int Bolts => Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount;
    public int SpentCrystals => Purse - Get<IHardCurrency>().HardCurrBalance;
    /// <summary>
    /// Multiplied by the units in stock whenever the orders ask for an estimate: 10 units at 12
    /// give 120. A change therefore counts at once, without a restart.
    /// </summary>
    public double UnitWorth { get; set; } = 10;
    public int City { get; set; } = 1;

    /// <summary>Of whom VIP clients have heard.</summary>
    public bool KnowsManagers { get; set; }
    public bool HasBusyManager { get; set; }
    public double TimeModifier { get; set; }

    /// <summary>Buildings that stand, by what they make.</summary>
    public HashSet<string> Bought { get; } = ["res.t1g1", "res.t2g1"];
    public List<string> Told { get; } = [];

    public void Fill(string resId, int count)
    {
        // An unknown id gives null here and fails in the loop. Whether the stock took a unit is
        // not checked, so one that it refuses goes unnoticed.
        var good = Array.Find(Goods, good => good.ResId == resId)!;
        for (int i = 0; i < count; i++)
            Stock.TryGive(new(good.ResourceType, good.Grade, "", 1, 1), good, out _, withAudio: false);
    }

    /// <summary>So many ticks, that many seconds apart.</summary>
    public void Tick(int count = 1, double seconds = 0.05)
    {
        // The clock moves first and GameTime is cached from it, so the callback sees the new time.
        // Tick(79, seconds: 1) makes 79 calls, while Tick(seconds: 91) makes a single call after
        // one long step.
        for (int i = 0; i < count; i++)
        {
            ((LocalClock)_game.Device.Clock).Advance(seconds);
            GameTime.Cache();
            _tick();
        }
    }

    /// <summary>The player accepts an offer, as a tap on its button would.</summary>
    public IOrder Accept(int index, bool isDouble = false)
    {
        var window = Orders.OrdersWindow!.NewOrders;
        window.SelectOrder(index);
        // Taken before the button is raised, as accepting may change the selection. The test gets
        // the very order that it accepted.
        var order = window.CurrentSelectedOrder!;
        if (isDouble)
            window.OrderPanel.AcceptOrderDoubleRewardButton.onClick.Raise();
        else
            window.AcceptOrderButton.Clicked.Raise();
        return order;
    }

    /// <summary>The next start of the game. Killed: only what was saved is known.</summary>
    public void Restart(bool killed = false)
    {
        // Without this save the orders know only what they wrote by themselves while running. The
        // stock does not depend on it: its units are copied here and given back below, so goods
        // already loaded for an order stay gone even after a kill.
        if (!killed)
            Orders.Save();
        Resource[] units = [.. Stock.GetStoredResources()];
        // Copied to an array first, because destroying a root changes the collection that is being
        // walked.
        foreach (var root in Scenes.Active.Roots.Except(_before).ToArray())
            root.Destroy();
        // The holder is reached statically and so outlives the destroyed roots. It has to be
        // emptied before the next game starts.
        ViewHolder.Reset();
        _controllers = StartGame();
        Stock = BuildStock();
        foreach (var unit in units)
            Stock.TryGive(unit, Get<IResourceController>().GetResourceData(unit)!, out _, withAudio: false);
        Open();
    }

    private T Get<T>()
        where T : class => _controllers.Require<T>();

    /// <summary>Its controllers answer, but nothing runs, and its own orders leave the stage.</summary>
    private IGetController StartGame()
    {
        var controllers = _start();
        // The last root shown is taken for the one that _start has just brought up.
        Scenes.Shown<CompositionRoot>()[^1].SetLoadStatus(false);
        foreach (var stage in Scenes.Shown<OrderViewHolder>())
            stage.Node.Destroy();
        return controllers;
    }

    /// <summary>
    /// One pallet for wheat and one for eggs, so flour has no place here even once it is in Bought.
    /// </summary>
    private Storage BuildStock()
    {
        var view = new Template<StorageView>(() =>
        {
            var root = new Node("OrderStock");
            return root.Add(
                new StorageView
                {
                    Id = "OrderStock",
                    PathNodes = [],
                    CameraPos = default,
                    Pallets = [Pallet(root, "res.t1g1"), Pallet(root, "res.t2g1")],
                }
            );
        }).Make();
        return new("OrderStock", view, 200, Get<IResourceController>(), null, null);
    }

    private void Open()
    {
        var screen = new Rect("Screen of orders");
        screen.Add(new Canvas());
        var window = Assets.Require<Template<OrdersWindow>>("Windows/Orders").Make(screen);
        window.SetPanelHolder(null);
        window.Initialize();
        // The busy one also answers as an automating manager: orders of 6 units, a cooldown of 180
        // and an income factor of 0.7. Tests count their ticks by these numbers.
        var manager = HasBusyManager
            ? StandIn.For<IBusyManager>(
                ("IsAutomated", _ => true),
                ("CanBeAutomated", _ => true),
                ("OrderCooldown", _ => 180),
                ("OrderResourceCount", _ => 6),
                ("IncomeModifier", _ => 0.7),
                ("NameID", _ => "name.storage.managers")
            )
            : StandIn.For<IStorageManager>(("NameID", _ => "name.storage.managers"));
        // GetHighestGradeOfType answers null until a good of grade 2 or more is in Bought. With
        // only res.t1g1 and res.t2g1 there is no finer good; after Bought.Add("res.t1g2") the next
        // call returns flour.
        var holder = new Among(
            _controllers,
            StandIn.For<IStorageController>(
                ("OrderStock", _ => Stock),
                ("OrderStockId", _ => "OrderStock"),
                ("GetEstimatedCostByType", type => UnitWorth * Stock.ResourceCount((ResourceType)type[1]!))
            ),
            StandIn.For<IStationController>(
                (
                    "GetHighestGradeOfType",
                    type =>
                        Goods
                            .Where(good =>
                                good.Grade > 1
                                && good.ResourceType == (ResourceType)type[0]!
                                && Bought.Contains(good.ResId)
                            )
                            .FirstOrDefault()
                )
            ),
            StandIn.For<IFactoryController>(
                ("GetResourcePrice", _ => 10.0),
                ("IsResourceTypeAvailable", _ => true),
                ("IsFactoryPurchased", good => Bought.Contains(((ResourceData)good[0]!).ResId))
            ),
            StandIn.For<ITutorialController>(
                ("IsTutorialFinished", step => (TutorialStep)step[0]! != TutorialStep.Managers || KnowsManagers),
                ("IsOrderTutorialFinished", _ => true)
            ),
            StandIn.For<IStorageManagers>(("StorageManager", _ => manager)),
            StandIn.For<ISalesManagers>(
                ("GetActiveSalesManagers", _ => Array.Empty<ISalesManager>()),
                (
                    "GetActiveSalesManager",
                    type =>
                        StandIn.For<ISalesManager>(
                            ("Modifier", _ => (SaleManagerType)type[0]! == SaleManagerType.Time ? TimeModifier : 1)
                        )
                )
            ),
            StandIn.For<ILootboxes>(("FreelootboxID", _ => "FreeLootbox"), ("Open", call => Tell("box " + call[0]))),
            StandIn.For<IPrestige>(("CurrentPrestige", _ => City)),
            StandIn.For<IAnalyticsController>(("OnOrderCompleted", kind => Tell((string)kind[0]!))),
            WithTrucks ? Get<IBundleController>() : StandIn.For<IBundleController>()
        );
        // Controllers, database and data have to be in place before Init, and so does the
        // subscription, or the callback could not be caught.
        Orders = new();
        Orders.GetControllers(holder);
        Orders.AcquireDatabase(Get<IDataBase>());
        Orders.AcquireGameData(_data.PrepareContainer<OrdersDataContainer>());
        Orders.ReceiveSubscriberObject(StandIn.For<IUpdateSubscription>(("Every", call => Keep((Action)call[1]!))));
        Orders.Init();
    }

    private object? Tell(string what)
    {
        Told.Add(what);
        return null;
    }

    /// <summary>
    /// The interval, which is the first argument, is ignored, as the test sets the pace. Only the
    /// latest callback is kept, so after a restart the ticks go to the new orders.
    /// </summary>
    private object? Keep(Action tick)
    {
        _tick = tick;
        return null;
    }

    private static PalletView Pallet(Node root, string resId) =>
        new Node(resId, root).Add(new PalletView { ResId = resId, StackPoints = [new("Place", root)] });
}
