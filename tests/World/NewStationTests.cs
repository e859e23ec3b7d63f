/*
 * Checks in a started town that buying BaseLowStation1 puts res.t1g2 in the place of res.t1g1 in
 * the order storage, even if the game is killed right afterwards. Both tests buy through the real
 * controllers, look at what was saved or noticed, go through StartAgain and look once more. The
 * properties below resolve their controllers at each use, so after StartAgain they show the new
 * game and not the old one.
 */
using Data.Snapshots;
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>With the mill, flour takes the place of wheat in the order storage, whenever the game may end.</summary>
public sealed class NewStationTests() : TownTest(town: 1)
{
    private StorageController Storages => (StorageController)Get<IStorageController>();
    private Pallet GrainPallet =>
        Storages.OrderStock!.Pallets.First(pallet => pallet.ResourceData.ResourceType == ResourceType.ResType1);
    private BaseCar Truck => ((CarsController)Get<ICarsController>()).GetFirstCar(CarType.Truck)!;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AKillRightAfterThePurchaseLeavesAPalletForFlour(bool isStorageUnsaved)
    {
        ReachTown();
        Wallet.AddSoft(1e9);
        Storages.PurchaseStorage(Storages.OrderStockId);
        Buildings.PurchaseFactory("BaseField2");
        Game.Frames();
        Get<IGameSaver>().SaveAll();
        // Set after SaveAll, so with true the record still holds res.t1g1 from before the
        // purchase, and the next start has to put it right.
        Storages.IsSavingBlockedByTutorial = isStorageUnsaved;
        Buildings.PurchaseFactory("BaseLowStation1");
        Game.Frames();
        var saved = new DbValue<BaseSnapshots<StorageSnapshot, string>>(Get<IDataBase>(), "StorageSnapshots");
        var pallets = saved.Value.Snapshots.Single(storage => storage.ID == Storages.OrderStockId).PalletSnapshots!;
        Assert.Contains(isStorageUnsaved ? "res.t1g1" : "res.t1g2", pallets.Select(pallet => pallet.ID));
        StartAgain();
        Assert.Equal("res.t1g2", GrainPallet.ResourceData.ResId);
    }

    [Fact]
    public void WheatOnATruckIsNoticedAndGoneAfterTheNextStart()
    {
        ReachTown();
        Wallet.AddSoft(1e9);
        Buildings.PurchaseFactory("BaseField2");
        Buildings.PurchaseFactory("BaseLowStation1");
        // One unit of wheat that has no pallet left to go to, since the station is already bought.
        Truck.LoadResourcesFromSave([new(ResourceType.ResType1, 1, "BaseField1", 1, 1)]);
        Get<IGameSaver>().SaveAll();
        ((CarsController)Get<ICarsController>()).ConvertTutorialCar(Truck, false); // so that it stays as it is
        var audit = new ReservationAudit(Controllers);
        audit.Look();
        Game.Run(11);
        Assert.Contains(audit.Look(), fault => fault.Contains("can't unload", StringComparison.Ordinal));
        StartAgain();
        Assert.Equal(0, Truck.TrunkLoad);
    }

    private void StartAgain()
    {
        // Killed, so that the test sees only what the record can restore. The new root must be
        // running before anything is read from it.
        Game.Restart(killed: true);
        Game.Until(() => Scenes.Find<CompositionRoot>() is { IsRunning: true });
    }
}
