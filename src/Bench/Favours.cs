/*
 * Changes a running game on request, one name and value at a time, through the same controllers
 * that the game uses. Do needs a scene with a CompositionRoot already loaded. It answers false for
 * an unknown name and throws a Refusal for a building that nobody knows.
 */
using Desktop;
using Game;

namespace Bench;

/// <summary>What a picture of the running game would have to be played for.</summary>
internal static class Favours
{
    public const string Help = "coins=AMOUNT, buy=BUILDING, goods=STORAGE or STATION (more than it holds)";

    /// <summary>False: there is no such favour.</summary>
    public static bool Do(string what, string value)
    {
        var controllers = Engine.Scenes.Find<CompositionRoot>()!.Controllers;
        var wallet = controllers.GetController<ISoftCurrency>()!;
        var buildings = controllers.GetController<IFactoryController>()!;
        var storages = (StorageController)controllers.GetController<IStorageController>()!;
        switch (what)
        {
            case "coins":
                wallet.AddSoft(Words.Number(value));
                return true;
            case "buy":
                // The price is looked up among the factories, then among the storages. An unknown
                // ID throws here, before any coins are added or anything is bought.
                wallet.AddSoft(buildings.GetFactoryByID(value)?.Price ?? storages.GetStorage(value)?.Price ?? throw new Refusal($"There is no building \"{value}\"."));
                buildings.PurchaseFactory(value);
                storages.PurchaseStorage(value);
                return true;
            case "goods":
                if (buildings.GetFactoryByID(value) is Station station)
                {
                    // Counting down to zero inclusive places one unit more than there is room for:
                    // with 5 places free, 6 units go in. The last one meets a full pallet, hence
                    // utilizeOnFullStock.
                    for (int i = station.InPallet.GetFreeSpace; i >= 0; i--) station.PlaceIn(Unit(station.InResourceData), null, false, utilizeOnFullStock: true);
                    return true;
                }
                storages.AddProductPackMax(value);
                // The storage has just been filled, so this offers each pallet one more unit on
                // top.
                foreach (var pallet in storages.GetStorage(value)!.Pallets) storages.GetStorage(value)!.TryGive(Unit(pallet.ResourceData), pallet.ResourceData, out _, utilizeOnFullStock: true);
                return true;
            default: return false;
        }

        // The unit carries the ID of the building found for these goods, or an empty one if there
        // is none.
        Resource Unit(GameData.ResourceData goods) => new(goods.ResourceType, goods.Grade, buildings.GetFactory(goods)?.ID ?? "", 1, 1);
    }
}
