/*
 * Gives coins, buys by name, overfills storages and stations, and puts the camera on a car. The
 * three controllers at the top of Take are fetched for any step, so even ride needs them to be
 * there. The local function Unit builds the single piece of goods that both branches of goods push
 * in.
 */
using Desktop;
using Game;

namespace Bench;

/// <summary>Coins, buildings, cars and goods.</summary>
internal sealed class TownShortcuts : IShortcuts
{
    public string Help =>
        "coins=AMOUNT, buy=BUILDING, STORAGE or CAR (as a present), goods=STORAGE or STATION (more than it holds), ride=TYPE (on the roof of the first car of that type)";

    public bool Take(IGetController controllers, string what, string value)
    {
        var wallet = controllers.Require<ISoftCurrency>();
        var buildings = controllers.Require<IFactoryController>();
        var storages = (StorageController)controllers.Require<IStorageController>();
        switch (what)
        {
            case "coins":
                wallet.AddSoft(Arguments.Number(value));
                return true;
            case "buy":
                double before = wallet.SoftAmount;
                // Lends a large sum so that the ordinary purchase can run; the amount from before
                // is put back afterwards, which makes it a present.
                wallet.AddSoft(1e15);
                // The name is tried as a car type, then as an unlocked building, then as a
                // storage, and the first match wins. A building that is still locked falls through
                // and is refused, unless a storage has that ID.
                if (Enum.TryParse<CarType>(value, out var type))
                    ((CarsController)controllers.Require<ICarsController>()).PurchaseCar(type);
                else if (buildings.GetFactoryByID(value) is { IsUnlocked: true })
                    buildings.PurchaseFactory(value);
                else if (storages.GetStorage(value) is not null)
                    storages.PurchaseStorage(value);
                else
                    throw new Refusal($"\"{value}\" is not for sale.");
                wallet.SetSoftAmount(before);
                return true;
            case "goods":
                if (buildings.GetFactoryByID(value) is Station station)
                {
                    // Counts down to zero inclusive, so one unit more is placed than there is room
                    // for: with 4 free places, 5 go in.
                    for (int i = station.InPallet.GetFreeSpace; i >= 0; i--)
                        station.PlaceIn(Unit(station.InResourceData), null, false, utilizeOnFullStock: true);
                    return true;
                }
                storages.AddProductPackMax(value);
                // After the large pack, one more unit is offered for each pallet, to go past what
                // fits.
                foreach (var pallet in storages.GetStorage(value)!.Pallets)
                    storages
                        .GetStorage(value)!
                        .TryGive(Unit(pallet.ResourceData), pallet.ResourceData, out _, utilizeOnFullStock: true);
                return true;
            case "ride":
                var fleet = (CarsController)controllers.Require<ICarsController>();
                fleet.EnableCamera(fleet.GetFirstCar(Enum.Parse<CarType>(value))!);
                return true;
            default:
                return false;
        }

        // Where GetFactory finds none for the goods, the ID is an empty string and not null.
        Resource Unit(GameData.ResourceData goods) =>
            new(goods.ResourceType, goods.Grade, buildings.GetFactory(goods)?.ID ?? "", 1, 1);
    }
}
