/*
 * Both tests save a real town, damage the stored records, kill and restart the game, and judge
 * what was loaded. Open waits for the town and returns its controllers, which have to be fetched
 * again after a restart. Spoil damages one list of records in the database. The first test then
 * lets the town run for a minute and demands finite money, sound reservations and a log without
 * errors; the second checks the limit on the number of cars.
 */
using Content;
using Data.Snapshots;
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>
/// A saved town in which every record holds something that can't be: what makes sense is kept, and the town works on.
/// </summary>
public sealed class ImpossibleRecordsTests : IDisposable
{
    private readonly Headless _game = new(() => All.AddTaught(1));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheRestIsKeptAndWorksOn()
    {
        var controllers = Open();
        // The records must exist before they can be spoiled: purchases, a pack in the hub stock
        // and two seconds of work fill them, and SaveAll stores them.
        controllers.Require<ISoftCurrency>().AddSoft(1e6);
        var buildings = controllers.Require<IFactoryController>();
        foreach (string id in new[] { "BaseField2", "BaseLowStation1" })
            buildings.PurchaseFactory(id);
        var storages = controllers.Require<IStorageController>();
        ((StorageController)storages).AddProductPackMax("HubStock");
        _game.Run(2);
        controllers.Require<IGameSaver>().SaveAll();
        var db = controllers.Require<IDataBase>();
        // Minus 5 lies below the first level, and 999999 far above the 75 at which growth ends.
        Spoil<FactorySnapshot>(
            db,
            "FactorySnapshots",
            all => all[1].CurrentQualityLevel = all[1].CurrentMacro = -5,
            all => all[2].CurrentGrowthLevel = 999999,
            all => all[0].ID = "BaseField1"
        );
        Spoil<FieldSnapshot>(
            db,
            "FieldSnapshots",
            all =>
            {
                var field = all[0];
                // The numbers here and below point outside their lists, and the car id belongs to
                // no car in the town.
                field.ToolShedSnapshot!.TakenToolsIds = [-1, 99];
                field.ToolShedSnapshot.CarSpotsSnapshots!.Snapshots =
                [
                    new()
                    {
                        ID = -4,
                        CarId = "Gerald",
                        IsOccupied = true,
                    },
                ];
                field.HarvestPackSnapshots![0].ID = -1;
                field.HarvestPackSnapshots[1].ID = 99;
                // A comparison with NaN is false whether it asks for more or less, so a point that
                // kept it could never be found ripe.
                field.HarvestPackSnapshots[2].ResourceSnapshots![0] = new()
                {
                    GrowProgress = float.NaN,
                    CurrentGrowTime = float.NaN,
                    IsReadyToGrow = true,
                };
                field.HarvestingCarsIds = ["Gerald"];
                field.WateringCarsIds = null;
            }
        );
        Spoil<StationSnapshot>(
            db,
            "StationSnapshots",
            all =>
            {
                var mill = all[0];
                mill.InResources =
                [
                    .. Enumerable.Repeat(new ResourceSnapshot { ResourceType = ResourceType.ResType1, Grade = 1 }, 500),
                ];
                mill.OutResources = [new() { ResourceType = (ResourceType)9, Grade = -3 }];
                mill.InSpotsSnapshots = null;
                mill.TransformProcessIndex = 77;
                mill.SavedWorkProgress = float.NaN;
                mill.TransformEndTime = GameTime.Now;
            }
        );
        Spoil<StorageSnapshot>(
            db,
            "StorageSnapshots",
            all =>
            {
                var pallets = all[0].PalletSnapshots!;
                pallets[1].ID = "res.t9g9";
                // The 500 units of an undefined type come first, so a loader that cut the list to
                // a small capacity before sorting them out would lose the real goods, which follow
                // twice.
                pallets[0].Resources =
                [
                    .. Enumerable.Repeat(new ResourceSnapshot { ResourceType = (ResourceType)9 }, 500),
                    .. pallets[0].Resources!,
                    .. pallets[0].Resources!,
                ];
                pallets[0].LoadingCarIds = ["Gerald", "Gerald"];
            }
        );
        Spoil<WaterStationSnapshot>(db, "WaterStationsSnapshots", all => all[0].RefillingCarsIds = ["Gerald"]);
        // The actions run one after another on the same array, so the first car gets both a height
        // of 500 and an infinite angle.
        Spoil<CarSnapshot>(
            db,
            "CarSnapshotContainer",
            all => all[0].PosY = 500,
            all => all[1].PosX = float.NaN,
            all => all[0].EulY = float.PositiveInfinity,
            all => all[1].ResourcesInTrunk = [new() { ResourceType = (ResourceType)9, Grade = -3 }, null!],
            all => all[2].WaterRefillSpeed = float.NaN
        );
        // Given no action, this list gets only the null and the unknown record.
        Spoil<CarTaskSnapshot>(db, "CarTasksSnapshots");
        foreach (var (type, grade) in new[] { (CarType.Pickup, 999), (CarType.Truck, -3), (CarType.WaterCar, 0) })
            new DbValue<int>(db, type + "Grade").Save(grade);
        new DbValue<double>(db, "SoftValue").Save(double.NaN);
        _game.Host.Frame(0.001); // writes it

        // From here on the log holds only what the restart and the minute after it write.
        _game.Lines.Clear();
        _game.Restart(killed: true);
        controllers = Open();
        var audit = new ReservationAudit(controllers);
        for (int second = 0; second < 60; second++)
        {
            // Checked before time passes, so the first round judges the loaded balance itself,
            // which was saved as NaN.
            Assert.True(double.IsFinite(controllers.Require<ISoftCurrency>().SoftAmount));
            _game.Run(1);
            Assert.Empty(audit.Look());
        }
        Assert.Empty(_game.Lines.Where(line => line.Level >= LogLevel.Error).Select(line => line.Text));
        var fleet = ((CarsController)controllers.Require<ICarsController>()).Cars;
        Assert.True(fleet.Count >= 3);
        Assert.DoesNotContain(fleet, controllers.Require<ICarsController>().IsCarInsideHangar);
        Assert.DoesNotContain(fleet.SelectMany(car => car.GetLoadedResources()), unit => unit.Grade < 1);
        Assert.All(fleet, car => Assert.InRange(car.Position.Y, -1, 1));
        var stored = controllers.Require<IStorageController>().HubStock!.GetStoredResources().ToArray();
        // More than 5 units show that real goods were kept; the next check shows that the
        // undefined type was not.
        Assert.True(stored.Length > 5);
        Assert.True(Array.TrueForAll(stored, unit => Enum.IsDefined(unit.ResourceType)));
        Assert.Equal(3, controllers.Require<IFactoryController>().GetPurchasedFactoriesCount());
        // The sum is NaN as soon as either part is, so one test covers both values.
        Assert.DoesNotContain(
            _game.Get<FieldView>().HarvestPacks.SelectMany(pack => pack.Points),
            point => float.IsNaN(point.GrowProgress + point.CurrentGrowTime)
        );
    }

    /// <summary>Nobody can buy them, and thousands would hold up the start for minutes.</summary>
    [Fact]
    public void AFleetBeyondAllMeasureIsCut()
    {
        var db = Open().Require<IDataBase>();
        var cars = new DbValue<BaseSnapshots<CarSnapshot, string>?>(db, "CarSnapshotContainer");
        // The 300 entries are one car under one id, and 100 of them are still loaded: the limit
        // counts entries and does not drop repeated ids.
        cars.Value!.Snapshots = [.. Enumerable.Repeat(cars.Value.Snapshots[^1], 300)];
        cars.Save();
        _game.Host.Frame(0.001); // writes it
        _game.Restart(killed: true);
        Assert.InRange(Open().Require<ICarsController>().TotalCars, 100, 101); // a water car is given
    }

    /// <summary>
    /// The order inside matters. The unknown record is appended, so the indexes used by the actions
    /// still mean the real records; the null goes in front only after the actions have run, as it
    /// shifts every index by one. The list must have been saved before, because a missing value
    /// would fail here.
    /// </summary>
    private static void Spoil<T>(IDataBase db, string key, params Action<T[]>[] how)
        where T : BaseSnapshot<string>, new()
    {
        var value = new DbValue<BaseSnapshots<T, string>?>(db, key);
        value.Value!.Snapshots = [.. value.Value.Snapshots, new() { ID = "Atlantis" }];
        foreach (var one in how)
            one(value.Value.Snapshots);
        value.Value.Snapshots = [null!, .. value.Value.Snapshots];
        value.Save();
    }

    /// <summary>
    /// The scene number alone is not enough, since the loading canvas can still be shown in the
    /// town's scene; the controllers are handed out once it is gone.
    /// </summary>
    private IGetController Open()
    {
        _game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        return _game.Get<CompositionRoot>().Controllers;
    }
}
