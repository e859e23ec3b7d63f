/*
 * Runs a storage controller and database against hand-made views and stubs, and checks which goods
 * are picked, how the order stock is bought, what is saved and where packs land. The constructor
 * calls Start, which wires everything up. The stubs read the fields at each call, so a test
 * changes city, coins, production lines or station needs by assigning a field halfway through.
 * Again builds a second controller on a new database object, so whatever it still knows must have
 * been stored. Stocks fetched before Again belong to the old controller and have to be fetched
 * anew.
 */
using Engine;
using Game;
using GameData;
using Xunit;
using static Tests.TestGoods;

namespace Tests.World;

/// <summary>A hub stock for wheat, eggs and flour, and an order stock for wheat and eggs.</summary>
public sealed class StorageTests : GameTest
{
    private static readonly ResourceData[] Goods = [Wheat, Eggs, Flour];
    /// <summary>
    /// Filled by the StoragePurchased handler and not cleared by Again, so the count runs on across
    /// restarts.
    /// </summary>
    private readonly List<string> _bought = [];
    /// <summary>
    /// A copy, because a test takes goods out of it while Goods has to stay whole for lookups by
    /// id.
    /// </summary>
    private readonly List<ResourceData> _lines = [.. Goods];
    private ResourceData[] _needed = [];
    private int _city = 1;
    /// <summary>
    /// One coin short of the 300 that the order stock costs.
    /// </summary>
    private int _coins = 299;
    private DataBaseController _db = null!;
    private StorageController _storages = null!;

    public StorageTests()
    {
        _db = new();
        Start();
    }

    [Fact]
    public void TrucksTakeWhatThereIsMostOfAndLeaveStationsTheirs()
    {
        var hub = _storages.HubStock!;
        Give(hub, Wheat, 5);
        Give(hub, Eggs, 5);
        Give(hub, Flour, 7);
        Give(_storages.OrderStock!, Eggs, 2);
        Assert.Same(Flour, _storages.GetResourceFromBlackStorage("Truck_1"));
        // Flour drops from 7 to 5, level with wheat and eggs in the hub, and wheat, on the first
        // pallet, is expected.
        _storages.RemoveFromStorage("HubStock", Flour, 2);
        Assert.Same(Wheat, _storages.GetResourceFromBlackStorage("Truck_1"));
        // Three reservations of wheat turn the choice away from it, although its count is still 5.
        foreach (string car in new[] { "Truck_1", "Truck_2", "Truck_3" })
            hub.ReserveToLoadFrom(Wheat, car);
        Assert.Same(Flour, _storages.GetResourceFromBlackStorage("Truck_1"));

        // Once a station needs flour, the truck is sent back to wheat, reserved as that is.
        _needed = [Flour];
        Assert.Same(Wheat, _storages.GetResourceFromBlackStorage("Truck_1"));
        // The stub gives a trunk capacity of 4: flour at 5 leaves something over, at 4 it does
        // not, while eggs are still at 5.
        Check("more than one jeepful", _storages.IsLeftUnreservedForStation(Flour));
        _storages.RemoveFromStorage("HubStock", Flour, 1);
        Check("the last jeepful stays", !_storages.IsLeftUnreservedForStation(Flour));
        Check("the last jeepful stays", _storages.IsLeftUnreservedForStation(Eggs));
        // An unknown storage id is answered with -1 and null, not with an exception.
        Assert.Equal((-1, null), (_storages.GetResourceCount("garage", Flour), _storages.GetStorage("garage")));
    }

    [Fact]
    public void TheOrderStockIsBoughtByATapInItsLessonAndKeptAtOnce()
    {
        // This tap comes before the lesson has started and must do nothing; the next one is in the
        // lesson but a coin short.
        _storages.ProcessOrderStockClicked();
        _storages.OnTutorialStarted(TutorialStep.Stock);
        _storages.ProcessOrderStockClicked();
        Check("too dear", _storages is { HubStock.IsPurchased: true, OrderStock.IsPurchased: false });
        _coins = 300;
        _storages.ProcessOrderStockClicked();
        // The second tap must not buy again: Assert.Single fails if the purchase was announced
        // twice.
        _storages.ProcessOrderStockClicked();
        Assert.Equal((0, "OrderStock"), (_coins, Assert.Single(_bought)));
        // Save has not been called, so the purchase must have stored itself.
        Again();
        Check("also when the game is killed now", _storages.OrderStock!.IsPurchased);
        _storages.OnPrestigeChange();
        Again();
        Check("but not in the next city", !_storages.OrderStock!.IsPurchased);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void LaterCitiesBringIt(int city, bool owned)
    {
        // In city 1 PostInit leaves the stock unowned and the end of the lesson gives it; in city
        // 2 PostInit gives it, and the end of the lesson must not announce it a second time.
        _city = city;
        _storages.PostInit();
        Assert.Equal((owned, owned ? 1 : 0), (_storages.OrderStock!.IsPurchased, _bought.Count));
        _storages.OnTutorialEnded(TutorialStep.Stock);
        Assert.Equal((true, 1), (_storages.OrderStock!.IsPurchased, _bought.Count));
    }

    [Fact]
    public void GoodsReservationsAndBaysAreRestored()
    {
        var hub = _storages.HubStock!;
        Give(hub, Eggs, 7);
        hub.ReserveToLoadFrom(Eggs, "Truck_1");
        hub.TryReserveToUnloadTo(Wheat, "Pickup_1", false);
        // The first order pallet changes from wheat to flour, so the 3 flour found later show that
        // a pallet's goods are saved along with its count.
        _storages.OrderStock!.UpdatePalletResource(Wheat, Flour);
        Give(_storages.OrderStock, Flour, 3);
        _storages.Save();
        // Taken out after the save, so the 7 eggs expected below can only come from the stored
        // state.
        _storages.RemoveFromStorage("HubStock", Eggs, 7);
        Again();
        hub = _storages.HubStock!;
        Assert.Equal(
            (7, "Truck_1", "Pickup_1", 3),
            (
                hub.ResourceCount(Eggs),
                hub.Pallets[1].LoadingCarIds.Single(),
                hub.Pallets[0].UnloadingCarIds.Single(),
                _storages.OrderStock!.ResourceCount(Flour)
            )
        );
    }

    [Fact]
    public void PacksFallWhereThereIsRoomAndSomebodyToMakeThem()
    {
        var hub = _storages.HubStock!;
        Give(hub, Wheat, 8);
        Give(hub, Eggs, 20);
        // Each pallet counts as its share of the limit of 20: wheat 8/20 = 0.4, eggs 1, flour 0,
        // averaged over three.
        Assert.Equal((0.4f + 1) / 3, _storages.GetTotalStorageLoadPercent("HubStock", false), 4);
        _lines.Remove(Flour);
        // With true, only goods that somebody makes count: (0.4 + 1) / 2 = 0.7.
        Assert.Equal(0.7f, _storages.GetTotalStorageLoadPercent("HubStock", true), 4);
        Check("only flour has so much room, and nobody makes it", !_storages.CheckFreeSpace("HubStock", 0.39f));
        Check("only flour has so much room, and nobody makes it", _storages.CheckFreeSpace("HubStock", 0.4f));
        // Neither pack may change the wheat: the first finds no made goods filled to 0.39 or less,
        // and the second is 0.04 of 20, less than one unit.
        _storages.AddProductPack("HubStock", 0.38f, 0.39f);
        _storages.AddProductPack("HubStock", 0.04f, 1);
        Game.Run(3);
        Assert.Equal(8, hub.ResourceCount(Wheat));
        // Wheat at 0.4 just qualifies, and 0.38 of 20 is 7.6, of which 7 whole units arrive: 8
        // becomes 15.
        _storages.AddProductPack("HubStock", 0.38f, 0.4f);
        Game.Run(3);
        Assert.Equal((15, 20, 0), (hub.ResourceCount(Wheat), hub.ResourceCount(Eggs), hub.ResourceCount(Flour)));
        _lines.Clear();
        // Without any line the average is zero divided by zero. Assert.Equal takes NaN as equal to
        // itself, which == would not.
        Assert.Equal(float.NaN, _storages.GetTotalStorageLoadPercent("HubStock", true));
    }

    /// <summary>
    /// Puts units in one by one and fails the test at the first that finds no room, so later counts
    /// can be relied on.
    /// </summary>
    private static void Give(BaseStorage storage, ResourceData goods, int count)
    {
        for (int i = 0; i < count; i++)
            Check("there is room", storage.TryGive(new(goods.ResourceType, goods.Grade, "", 1, 1), goods, out _));
    }

    private void Again()
    {
        _db.Dispose();
        _db = new();
        Start();
    }

    /// <summary>
    /// The views come first, then the controllers, the database and the game data, and Init last.
    /// The purchase handler is attached before Init so that a purchase announced there would be
    /// counted too.
    /// </summary>
    private void Start()
    {
        ViewHolder.Reset();
        View("HubStock", Wheat, Eggs, Flour);
        View("OrderStock", Wheat, Eggs);
        Show(Goods);
        var field = new Field(
            new() { FieldId = "BaseField1" },
            (FieldView)Assets.Require<Template<BaseFactoryView>>("Buildings/BaseField1").Make(),
            Wheat,
            4,
            4,
            null,
            null
        );
        _storages = new();
        _storages.GetControllers(
            new Nobody(
                StandIn.For<IResourceController>(
                    ("GetDataById", id => Array.Find(Goods, good => good.ResId == (string?)id[0])),
                    ("GetResourceData", _ => Wheat),
                    ("GetAvailableResourceTypes", _ => Array.Empty<ResourceType>())
                ),
                StandIn.For<IFactoryController>(
                    ("IsFactoryPurchased", good => _lines.Contains((ResourceData)good[0]!)),
                    ("GetFactory", _ => field)
                ),
                StandIn.For<IStationController>(("GetAvailableInResources", _ => _needed)),
                StandIn.For<ICarsController>(("GetTrunkCapacity", _ => 4)),
                StandIn.For<IPrestige>(("CurrentPrestige", _ => _city)),
                StandIn.For<ISoftCurrency>(
                    (
                        "TrySpendSoft",
                        price =>
                        {
                            // The price arrives boxed and must be a double, since unboxing to
                            // another type throws. A refusal leaves the coins as they were.
                            if ((double)price[0]! > _coins)
                                return false;
                            _coins -= (int)(double)price[0]!;
                            return true;
                        }
                    )
                )
            )
        );
        _storages.AcquireDatabase(_db);
        _storages.AcquireGameData(
            new StorageDataContainer
            {
                POIData = new([
                    new() { Id = "HubStock", Limit = 20 },
                    new()
                    {
                        Id = "OrderStock",
                        Limit = 20,
                        Cost = 300,
                    },
                ]),
            }
        );
        _storages.StoragePurchased += storage => _bought.Add(storage.StorageId);
        _storages.Init();
    }

    /// <summary>
    /// Makes one pallet per goods in the order given, which is why the tests find wheat at
    /// Pallets[0] and eggs at Pallets[1].
    /// </summary>
    private static void View(string id, params ResourceData[] goods) =>
        new Template<StorageView>(() =>
        {
            var root = new Node(id);
            return root.Add(
                new StorageView
                {
                    Id = id,
                    PathNodes = [],
                    CameraPos = default,
                    Pallets = [.. goods.Select(good => Pallet(new(good.ResId, root), good.ResId))],
                }
            );
        }).Make();

    private static PalletView Pallet(Node at, string resId) =>
        at.Add(
            new PalletView
            {
                ResId = resId,
                StackPoints = [new("Place", at)],
                ResourceAnimation = at.Add(new ResourceAnimation()),
            }
        );
}
