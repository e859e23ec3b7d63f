using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.World;

/// <summary>A wheat field and a hen yard alone, with a garage that lets them grow faster.</summary>
public sealed class FieldTests : GameTest
{
    /// <summary>
    /// The controller reads this very object, which the tests share, so a test that changes it has
    /// to put the old value back.
    /// </summary>
    private static readonly FieldData WheatRow = new()
    {
        FieldId = "BaseField1",
        ResId = "res.t1g1",
        BaseGrow = 10,
        BaseIncome = 6,
        ModIncome = 2,
        PriceMod = 3,
        HarvestTimer = 2,
        HarvestUp = 0.01f,
    };
    private static readonly FieldData HensRow = new()
    {
        FieldId = "BaseField2",
        ResId = "res.t2g1",
        BaseGrow = 20,
        BaseIncome = 9,
        HarvestTimer = 2,
        HarvestUp = 0.01f,
    };

    private DataBaseController _db = null!;
    private FieldController _fields = null!;
    private int _calls;

    public FieldTests()
    {
        new Node("Ground").Add(new Walkable { Line = [new(-40, 0, 0), new(40, 0, 0)], Width = 40 });
        _db = new();
        Start();
    }

    [Fact]
    public void AWateredPointIsRipeInItsTime()
    {
        var field = _fields.GetField("BaseField1")!;
        _fields.SetPurchased(field);
        var pack = field.HarvestPacks[0];
        foreach (var point in pack.Points)
            point.HarvestResource();
        pack.Points[0].WaterResource();
        // 31 frames of 0.25 make 7.75 seconds, and the next one completes 8, which is the 10 of
        // the table less the garage's bonus of 2.
        for (int frame = 0; frame < 31; frame++)
            Frame();
        Check("not yet", !pack.Points[0].IsReadyForHarvesting);
        Frame();
        Check("8 seconds of 10, since the garage helps", pack.Points[0].IsReadyForHarvesting);
        Check("8 seconds of 10, since the garage helps", !pack.Points[1].IsReadyToGrow);
    }

    [Fact]
    public void DryPacksQueueForWaterAndTheOrderIsSaved()
    {
        var field = _fields.GetField("BaseField1")!;
        _fields.SetPurchased(field);
        Check("the first harvest waits for cars", _calls == 1);
        Check("the first harvest waits for cars", field.GetReadyForHarvestingPacksCount() == 8);
        // A frame after each pack makes them queue in the order 5, 2 and not by number. Pack 3 is
        // given to a truck before its frame, so it is held and gets no place.
        foreach (int number in new[] { 5, 2, 3 })
        {
            foreach (var point in field.HarvestPacks[number].Points)
                point.HarvestResource();
            if (number == 3)
                field.OccupyHarvestPack(3, "Truck1");
            Frame();
        }
        Check("held packs wait until the car has left", field.GetVacantReadyForWateringPackId() == 5);
        Check("held packs wait until the car has left", field.GetWateringQueueId(field.HarvestPacks[3]) == -1);
        // Only one point of the pack is wet, so the request to remove it has no effect and it
        // stays first in the queue.
        field.HarvestPacks[5].Points[0].WaterResource();
        field.RemoveFromWateringQueue(field.HarvestPacks[5]);
        Check("half a pack keeps its place", field.GetVacantReadyForWateringPackId() == 5);
        _fields.Save();

        // The first database is closed before a second one opens on the same data, and Start makes
        // a new controller, so the values below can only come from what was saved. The queue keeps
        // its order: pack 5 at 0, pack 2 at 1.
        _db.Dispose();
        _db = new();
        Start();
        field = _fields.GetField("BaseField1")!;
        Assert.Equal(
            (5, 0, 1, "Truck1"),
            (
                field.GetVacantReadyForWateringPackId(),
                field.GetWateringQueueId(field.HarvestPacks[5]),
                field.GetWateringQueueId(field.HarvestPacks[2]),
                field.HarvestPacks[3].CarId
            )
        );
        Check("water and ripeness too", field.HarvestPacks[5].Points[0].IsReadyToGrow);
        Check("water and ripeness too", field.HarvestPacks[0].IsPackReady());
    }

    [Fact]
    public void CarsGoWhereFewestAre()
    {
        Field wheat = _fields.GetField("BaseField1")!,
            hens = _fields.GetField("BaseField2")!;
        Check("nothing is bought", _fields.GetFieldForHarvesting(null) is null);
        _fields.SetPurchased(wheat);
        _fields.SetPurchased(hens);
        var cars = Enumerable.Range(0, 9).Select(number => Car("Pickup" + number)).ToArray();
        foreach (var car in cars[..8])
        {
            var field = _fields.GetFieldForHarvesting(car)!;
            // Each reservation raises the count that the next choice goes by, so eight cars split
            // four and four. Then both fields are full and the ninth car gets null.
            field.ReserveField(car);
            Check("it gets the same one again", _fields.GetFieldForHarvesting(car) == field);
        }
        Assert.Equal(
            (4, 4, null),
            (wheat.HarvestReserveCount, hens.HarvestReserveCount, _fields.GetFieldForHarvesting(cars[8]))
        );
    }

    [Fact]
    public void ABrokenOffHarvestIsNotLostForEver()
    {
        var field = _fields.GetField("BaseField1")!;
        _fields.SetPurchased(field);
        var pack = field.OccupyHarvestPack(field.GetVacantReadyForHarvestingPackId(default), "Pickup1")!;
        // One point is cut and the others are still ripe, so the pack is neither fully ripe nor
        // fully harvested. Abandoning it must free it and still let it queue for water.
        pack.Points[0].HarvestResource();
        field.AbandonHarvestPack(pack);
        Frame();
        Check("it asks for water", field.GetWateringQueueId(pack) == 0);
        Check("it asks for water", pack.IsVacant);
    }

    [Fact]
    public void ToolsAreTakenFromTheNearestPlaceAndBroughtBack()
    {
        var shed = _fields.GetField("BaseField1")!.Toolshed;
        var car = Car("Pickup1");
        // The car stands at the third place, so that one is nearest. True searches the places that
        // hold a tool and false the empty ones: once the tool is taken, the third is the only
        // empty place and therefore also the farthest.
        car.CarView.Node.Position = shed.ToolPlaces[2].CarPoint.Position;
        int spot = shed.GetClosestToolpoint(car, true);
        var tool = shed.TakeTool(spot)!;
        Check("the third", shed.GetToolPlace(spot) == shed.ToolPlaces[2]);
        Check("the third", tool.ToolType == ToolType.Cutter);
        Check("the third", shed.GetFarthestToolpoint(car, false) == spot);
        shed.ReturnTool(spot, tool);
        Check("it lies there again", tool.Node.Parent == shed.ToolPlaces[2].ToolPoint);
        Check("it lies there again", shed.GetClosestToolpoint(car, true) == spot);
    }

    [Theory]
    [InlineData(2.5f, 30)]
    [InlineData(3.5f, 15)]
    [InlineData(0.4f, 1)]
    [InlineData(61, 1)]
    public void MinutesOfGrowthAreWhole(float seconds, int units)
    {
        // The added 2 cancels the garage's bonus and leaves the given seconds. They are rounded,
        // halves to the even number, and divide 60: 2.5 becomes 2 and gives 30, 3.5 becomes 4 and
        // gives 15. The result is at least 1, both when 0.4 rounds to 0 and when 61 is longer than
        // the minute.
        WheatRow.BaseGrow = seconds + 2;
        try
        {
            Assert.Equal(units, _fields.GetMinuteGrowth(_fields.GetField("BaseField1")!.Resource));
        }
        finally
        {
            WheatRow.BaseGrow = 10;
        }
    }

    /// <summary>At the level at which it was grown, and with the good's mark-up.</summary>
    [Fact]
    public void AHarvestedUnitHasItsPrice() =>
        Assert.Equal(
            (6 + 2 * 5) * 3 * 0.5,
            _fields.GetResourcePrice(new Resource(ResourceType.ResType1, 1, "BaseField1", 5, 1)),
            4
        );

    /// <summary>
    /// Time passes first, so the controller's tick already sees the points as they are after this
    /// quarter second.
    /// </summary>
    private void Frame()
    {
        Game.Host.Frame(0.25);
        _fields.Tick();
    }

    private static Car Car(string id) => new(Assets.Require<Template<BaseCarView>>("Cars/PickupView").Make(), id);

    private void Start()
    {
        // A test can start twice, so what the views of the first start left behind is dropped
        // before new ones are made.
        ViewHolder.Reset();
        foreach (string id in new[] { "BaseField1", "BaseField2" })
            Assets.Require<Template<BaseFactoryView>>("Buildings/" + id).Make();
        ResourceData[] goods =
        [
            new()
            {
                ResId = "res.t1g1",
                ResType = 1,
                Grade = 1,
            },
            new()
            {
                ResId = "res.t2g1",
                ResType = 2,
                Grade = 1,
            },
        ];
        _fields = new();
        _fields.GetControllers(
            new Nobody(
                StandIn.For<IResourceController>(
                    ("GetDataById", id => Array.Find(goods, good => good.ResId == (string)id[0]!))
                ),
                StandIn.For<IFactoryController>(),
                new BundleController(),
                StandIn.For<IGarageController>(("GetGrowthBonus", _ => 2f)),
                StandIn.For<IWorkController>(
                    (
                        "ResetWork",
                        _ =>
                        {
                            _calls++;
                            return null;
                        }
                    )
                )
            )
        );
        _fields.AcquireDatabase(_db);
        _fields.AcquireGameData(
            new FieldDataContainer
            {
                FieldData = new([WheatRow, HensRow]),
                ResourceMarkupData = new([new() { ResourceType = 1, Grades = [new() { Grade = 1, Markup = 0.5f }] }]),
            }
        );
        // Needs the collaborators, database and tables handed over above. Loading comes last,
        // because the saved state is put onto the fields that are set up here.
        _fields.InitFactory();
        _fields.LoadData();
    }
}
