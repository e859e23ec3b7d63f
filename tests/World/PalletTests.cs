/*
 * Checks how a Pallet stacks, hands out and reuses the views of goods, and how a Storage built on
 * pallets keeps reservations and restores saved units. The pallets are made by hand through View
 * and Store, mostly with two places side by side, so a unit's height tells its layer. Unit writes
 * a serial number into ProducedAtLevel, and the tests read it back to see which unit was taken,
 * sold or restored. Resources answers the storage's lookups in place of the real controller.
 */
using System.Numerics;
using Data.Snapshots;
using Engine;
using Game;
using Xunit;
using static Tests.TestGoods;

namespace Tests.World;

/// <summary>Goods pile up in layers, and what is promised is kept.</summary>
public sealed class PalletTests : GameTest
{
    /// <summary>
    /// An id outside these three goods gives null, which is how the unknown pallet in the saved
    /// data comes about.
    /// </summary>
    private static readonly IResourceController Resources = StandIn.For<IResourceController>(
        ("GetDataById", id => new[] { Wheat, Flour, Eggs }.FirstOrDefault(one => one.ResId == (string?)id[0])),
        ("GetResourceData", of => Wheat)
    );

    /// <summary>
    /// xUnit makes a new instance for each test, so the goods are shown anew before each one.
    /// </summary>
    public PalletTests() => Show(Wheat, Flour, Eggs);

    [Fact]
    public void FiveUnitsOnTwoPlacesMakeThreeLayers()
    {
        var pallet = new Pallet(View("res.t1g1", 2), 5, Wheat);
        // Both places are asked for before either is filled, so the pallet must remember what it
        // has handed out.
        Node first = pallet.GetNextTo()!,
            second = pallet.GetNextTo()!;
        Assert.NotSame(first, second);
        // The second place is filled first on purpose. Unit 1 still comes off before unit 0 below,
        // so the order of taking follows the places and not the arrivals.
        Assert.True(pallet.TryPlaceView(Unit(1), second, null, false));
        Assert.True(pallet.TryPlaceView(Unit(0), first, null, false));
        var heights = new List<float> { first.Position.Y, second.Position.Y };
        for (int i = 2; i < 5; i++)
        {
            var place = pallet.GetNextTo()!;
            heights.Add(place.Position.Y);
            Assert.True(pallet.TryPlaceView(Unit(i), place, null, false));
        }
        // Two places to a layer: units 0 and 1 at height 0, 2 and 3 at 1, and the fifth alone at
        // 2.
        Assert.Equal([0, 0, 1, 1, 2], heights);
        Assert.False(pallet.TryPlaceView(Unit(9), null, null, false));
        var taken = new List<int>();
        while (pallet.GetNextResourceView() is { } top)
        {
            Assert.True(pallet.TryRemoveView(top, out var unit));
            taken.Add(unit!.ProducedAtLevel);
        }
        Assert.Equal([4, 3, 2, 1, 0], taken);
    }

    [Fact]
    public void AUnitAimedAtAFullPalletLandsOnTheLowestPlaceThatOpened()
    {
        var pallet = new Pallet(View("res.t1g1", 2), 4, Wheat);
        // The aim is the pallet's last point, but nothing stands below it, so the unit has to
        // settle at height 0 instead of hanging in the air.
        var aim = pallet.GetLastPoint();
        Assert.True(pallet.TryPlaceView(Unit(0), aim, null, false));
        Assert.Equal(0, pallet.GetNextResourceView()!.Node.Position.Y);
    }

    [Fact]
    public void ASmallerCapacityLeavesWhatStandsThere()
    {
        var pallet = new Pallet(View("res.t1g1", 2), 10, Wheat);
        for (int i = 0; i < 8; i++)
            pallet.TryPlaceView(Unit(i), null, null, false);
        pallet.UpdateMaxCount(6);
        // Nothing is thrown out, so free space is 6 - 8 = -2; callers have to reckon with a
        // negative number.
        Assert.Equal((8, -2), (pallet.Count(), pallet.GetFreeSpace));
        pallet.TryRemoveView(pallet.GetNextResourceView(), out var top);
        // The next one taken is unit 5, the sixth and last within the new capacity, not unit 7,
        // which was placed last.
        Assert.Equal(5, top!.ProducedAtLevel);
    }

    [Fact]
    public void ViewsAreUsedAgain()
    {
        var pallet = new Pallet(View("res.t1g1", 2), 4, Wheat);
        pallet.TryPlaceView(Unit(0), null, null, false);
        var view = pallet.GetNextResourceView();
        pallet.TryRemoveView(view, out _);
        pallet.TryPlaceView(Unit(1), null, null, false);
        // The same view now stands for another unit, so a reference kept after removal may show
        // foreign goods.
        Assert.Same(view, pallet.GetNextResourceView());
    }

    [Fact]
    public void GoodsFallOneByOneAsLongAsThereIsRoom()
    {
        var pallet = new Pallet(View("res.t1g1", 2), 3, Wheat);
        var counts = new List<int>();
        pallet.AirDropResources([.. Enumerable.Range(0, 5).Select(Unit)], null, (_, count) => counts.Add(count));
        Game.Run(0.5);
        Assert.Empty(counts);
        Game.Run(1);
        // Only three of the five find room, and the callback gets the running count for those
        // alone.
        Assert.Equal([1, 2, 3], counts);
    }

    /// <summary>A client's truck keeps hold of what it gave back, and switches all of that off when it comes again.</summary>
    [Fact]
    public void WhatFallsIsNobodyElses()
    {
        var slot = new Node("Slot");
        ResourcePoolController.Instance!.AddAsAChild(Wheat, slot, out var old);
        // Switched off but still a child of the slot, as a truck leaves a view that it gave back.
        old!.Node.Active = false;
        var pallet = new Pallet(View("res.t1g1", 2), 3, Wheat);
        pallet.AirDropResources([Unit(0)], null, null);
        Game.Run(0.3);
        // The unit is still in the air here. Were its view still a child of the slot, this loop
        // would switch it off.
        foreach (var unit in slot.Children)
            unit.Active = false;
        // Asked for during the fall, the pool must not hand out the view that is falling.
        var other = ResourcePoolController.Instance!.GetProduceFromPool(Wheat)!;
        other.Node.Active = true;
        Game.Run(1);
        Assert.Equal(1, pallet.Count());
        Assert.NotSame(other, pallet.GetNextResourceView());
    }

    [Fact]
    public void AStorageKeepsItsPromises()
    {
        var storage = Store(10);
        var sold = new List<Resource>();
        storage.SetUtilizeCallback((unit, _) => sold.Add(unit));
        for (int i = 0; i < 8; i++)
            Assert.True(storage.TryGive(Unit(i), Wheat, out _));
        // Eight of ten places are taken, so these two promises use up the rest. "me" still finds
        // room through its own promise, while "third" gets in only with the last argument set.
        Assert.True(storage.TryReserveToUnloadTo(Wheat, "me", false));
        Assert.True(storage.TryReserveToUnloadTo(Wheat, "other", false));
        Assert.True(storage.HasPlaceForResource(Wheat, "me", false));
        Assert.False(
            storage.HasPlaceForResource(Wheat, "third", false) || storage.TryReserveToUnloadTo(Wheat, "third", false)
        );
        Assert.True(storage.TryReserveToUnloadTo(Wheat, "third", true));
        for (int i = 0; i < 8; i++)
            storage.ReserveToLoadFrom(Wheat, "car " + i);
        // A second promise to the same car counts once. All 8 units are promised, so none is free,
        // and "car 3" sees the 7 other cars.
        storage.ReserveToLoadFrom(Wheat, "car 0");
        Assert.Equal((false, 7), (storage.HasResource(Wheat), storage.GetLoadingReserveCount(Wheat, "car 3")));
        storage.TryGive(Unit(8), Wheat, out _);
        storage.TryGive(Unit(9), Wheat, out _);
        // At 10 of 10 a unit is refused. With utilizeOnFullStock it is accepted and goes to the
        // callback instead of the pallet.
        Assert.False(storage.TryGive(Unit(10), Wheat, out _));
        Assert.True(storage.TryGive(Unit(11), Wheat, out bool isSold, utilizeOnFullStock: true));
        Assert.True(isSold);
        Assert.Equal(11, Assert.Single(sold).ProducedAtLevel);
        // No pallet holds flour, so selling the surplus doesn't help: the kind has to match first.
        Assert.False(storage.TryGive(Unit(1), Flour, out _, utilizeOnFullStock: true));
        var old = storage.UpdatePalletResource(Wheat, Flour);
        Assert.Equal((10, 0, Flour), (old.Count, storage.ResourceCount(Flour), storage.Pallets[0].ResourceData));
        Assert.Equal((0, 0), (storage.Pallets[0].LoadingCarIds.Count, storage.Pallets[0].UnloadingCarIds.Count)); // those cars were sent for wheat
    }

    [Fact]
    public void WhatWasSavedIsStackedAgain()
    {
        var units = Enumerable.Range(0, 7).Select(i => Unit(i).GetSnapshot()).ToArray();
        // Wheat of grade 2 is flour, which makes the units fit the saved id res.t1g2.
        foreach (var unit in units)
            unit.Grade = 2;
        var storage = Store(
            5,
            new()
            {
                ID = "res.t1g2",
                Resources = units,
                LoadingCarIds = ["car"],
            },
            new() { ID = "res.t9g9", Resources = units }
        );
        // The saved id turns the wheat pallet into one for flour. Of seven units the first five
        // fit, so the last has number 4; the entry with the unknown id only leaves a line in the
        // log.
        Assert.Equal(
            (5, 4, "car"),
            (
                storage.ResourceCount(Flour),
                storage.GetStoredResources().Last().ProducedAtLevel,
                storage.Pallets[0].LoadingCarIds[0]
            )
        );
        Assert.Contains(Game.Lines, line => line.Text.Contains("res.t9g9"));
    }

    private static Resource Unit(int level) => new(ResourceType.ResType1, 1, "BaseField1", level, 1);

    private static Storage Store(int capacity, params PalletSnapshot[] saved)
    {
        var view = new Node("Store").Add(
            new StorageView
            {
                Id = "HubStock",
                PathNodes = [],
                CameraPos = default,
                Pallets = [View("res.t1g1", 2), View("res.t2g1", 2)],
            }
        );
        return new("HubStock", view, capacity, Resources, null, saved);
    }

    /// <summary>
    /// The places differ only in X and lie at height 0, so Position.Y of a stacked unit comes from
    /// its layer alone.
    /// </summary>
    private static PalletView View(string resId, int places)
    {
        var root = new Node(resId);
        return root.Add(
            new PalletView
            {
                ResId = resId,
                StackPoints =
                [
                    .. Enumerable
                        .Range(0, places)
                        .Select(i => new Node("Place", root) { LocalPosition = new Vector3(i, 0, 0) }),
                ],
                ResourceAnimation = root.Add(new ResourceAnimation()),
            }
        );
    }
}
