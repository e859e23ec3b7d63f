/*
 * Plays the first town for several minutes of game time while Carry moves goods by hand next to
 * the town's own cars. After each second an audit of the reservations must find nothing. Three
 * times the game is saved and killed, and State, a text of money, pallets, reservations and
 * fields, must read the same before and after. Open has to run after each restart, because the
 * storages and the audit belong to the controllers of one session.
 */
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.World;

/// <summary>
/// The first town at full work, with hands that carry goods from one building to the next, and a power cut now and
/// then.
/// </summary>
public sealed class TownGoodsTests : TownTest
{
    /// <summary>
    /// Four of these make the one second between two audits.
    /// </summary>
    private const double Frame = 0.25;
    /// <summary>
    /// The fixed seed gives the same play times in each run, so a failure can be repeated.
    /// </summary>
    private readonly Random _random = new(4);
    private IStorageController _storages = null!;

    [Fact]
    public void NothingIsLostAndNothingPromisedInVain()
    {
        // Called before anything is bought or carried, since Carry and State use the _storages
        // that Open sets.
        var audit = Open();
        Wallet.AddSoft(1e6);
        foreach (string id in new[] { "BaseField2", "BaseLowStation1" })
            Buildings.PurchaseFactory(id);
        ((TutorialController)Get<ITutorialController>()).CancelTutorialStart(TutorialStep.Stock); // its end gives the order storage
        int carried = 0;
        for (int kill = 0; kill < 3; kill++)
        {
            // Between 60 and 199 seconds, as the upper bound of Next is exclusive, so each kill
            // meets the town in a different state.
            for (int second = _random.Next(60, 200); second > 0; second--)
            {
                carried += Carry();
                for (int i = 0; i < 4; i++)
                {
                    (Game.Device.Clock as LocalClock)?.Advance(Frame);
                    Game.Host.Frame(Frame);
                }
                Assert.Empty(audit.Look());
            }
            Get<IGameSaver>().SaveAll();
            // Taken with no frame between it and the save, so that both describe the same moment.
            string before = State();
            Game.Host.Frame(0.001); // what was saved is written when the frame ends
            Game.Restart(killed: true);
            audit = Open();
            // Compared before ReachTown, which lets the game go on and would change the figures.
            Assert.Equal(before, State());
            ReachTown();
        }
        // Guards against an empty success: if hardly anything moved, the audits above would prove
        // little.
        Assert.True(carried > 200, carried + " units carried; " + State());
        Assert.True(
            _storages.OrderStock!.ResourceCount(ResourceType.ResType2) > 0,
            carried + " units carried; " + State()
        );
        // A reservation slipped in by hand must be reported. Without this, an audit that saw
        // nothing at all would pass the whole test.
        _storages.HubStock!.ReserveToLoadFrom(_storages.HubStock.Pallets[0].ResourceData, "Truck_99");
        Assert.Contains(
            audit.Look(),
            fault => fault.StartsWith("HubStock, loading res.t1g1: Truck_99", StringComparison.Ordinal)
        ); // the others are still on their way
    }

    /// <summary>Before the first frame of play, so that nothing has changed since it was restored.</summary>
    private ReservationAudit Open()
    {
        // Waits for the order stock as well as the scene, because State reads both stocks straight
        // away.
        Game.Until(() =>
            Scenes.Active.Number == 1
            && Scenes.Find<CompositionRoot>()?.Controllers?.Require<IStorageController>() is { OrderStock: not null }
        );
        _storages = Get<IStorageController>();
        return new(Controllers);
    }

    /// <summary>
    /// Puts all that must survive a kill into one text, one line per pallet or building, so that a
    /// failed comparison shows where it differs. Of a mill's work only whether it is running is
    /// noted, not when it ends.
    /// </summary>
    private string State()
    {
        var text = new List<string>
        {
            "money " + Wallet.SoftAmount.ToString("R", System.Globalization.CultureInfo.InvariantCulture),
        };
        foreach (var storage in new[] { _storages.HubStock!, _storages.OrderStock! })
            text.AddRange(storage.Pallets.Select(pallet => storage.StorageId + " " + Of(pallet)));
        foreach (var building in Buildings.GetCurrentProductionLinesInPrestige())
        {
            if (building is Station mill)
                text.Add(
                    $"{mill.ID} {Of(mill.InPallet)} {Of(mill.OutPallet)} {mill.TransformEndTime is not null} {string.Join(' ', mill.WorkingCarsIds)}"
                );
            if (building is Field field)
                text.Add(
                    $"{field.ID} ripe {field.GetReadyForHarvestingPacksCount()} dry {field.GetPacksToWaterCount()} {string.Join(' ', field.HarvestingCarsIds)}"
                );
        }
        return string.Join('\n', text);

        static string Of(Pallet pallet) =>
            $"{pallet.ResourceData.ResId} {pallet.Count()} to {string.Join(' ', pallet.UnloadingCarIds)} from {string.Join(' ', pallet.LoadingCarIds)}";
    }

    /// <summary>One unit on every way that cars drive.</summary>
    private int Carry()
    {
        int carried = 0;
        var hub = _storages.HubStock!;
        foreach (var building in Buildings.GetCurrentProductionLinesInPrestige())
        {
            if (building is Field field)
            {
                // Waters dry vacant packs without a car, then takes them off the watering queue,
                // where they would still be waiting for one.
                foreach (var pack in field.HarvestPacks.Where(pack => pack.IsVacant && pack.IsDry()))
                {
                    foreach (var point in pack.Points)
                        point.WaterResource();
                    field.RemoveFromWateringQueue(pack);
                }
                // At most one ripe pack per field and call.
                if (Array.Find(field.HarvestPacks, field.IsPackReadyForHarvesting) is not { } ripe)
                    continue;
                // The unit is fetched from the pack and stored first; only then are its points
                // harvested.
                Give(hub, field.Resource, field.HarvestResource(ripe)!);
                foreach (var point in ripe.Points)
                    point.HarvestResource();
            }
            else if (building is Station mill)
            {
                if (Take(hub, mill.InResourceData) is { } grain)
                {
                    // The grain has already left the hub, so it must go somewhere even when the
                    // mill's pallet is full.
                    mill.PlaceIn(grain, mill.GetNextTo(true), false, utilizeOnFullStock: true);
                    carried++;
                }
                if (!mill.HasResourceToGive(null))
                    continue;
                // Only the view is switched off here. If no unit comes out with it, the mill makes
                // one, so that the flour still reaches the hub.
                mill.TakeFromOut(out var flour)!.Node.Active = false;
                Give(hub, mill.OutResourceData, flour ?? mill.MakeOutput());
            }
        }
        // The order of the conditions matters: Take removes the unit from the hub, so room in the
        // order stock is checked before it. The other way round, a full order stock would cost a
        // unit.
        if (
            _storages.GetResourceFromBlackStorage("") is { } goods
            && _storages.OrderStock!.HasPlaceForResource(goods, "", true)
            && Take(hub, goods) is { } unit
        )
            Give(_storages.OrderStock!, goods, unit);
        return carried;

        // A refusal fails the test at once, since the unit is in nobody's hands by then and would
        // be lost.
        void Give(BaseStorage storage, ResourceData good, Resource one)
        {
            Assert.True(
                storage.TryGive(one, good, out _, storage.GetNextPlace(good, "", true), utilizeOnFullStock: true),
                storage.StorageId + " refuses " + good.ResId
            );
            carried++;
        }

        static Resource? Take(BaseStorage storage, ResourceData good) =>
            storage.TryTake(storage.GetNextResourceView(good), out var one) ? one : null;
    }
}
