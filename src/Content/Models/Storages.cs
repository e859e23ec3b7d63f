/*
 * Registers both storages as stocked node templates under "Yards/" and puts pictures of them into
 * the gallery. Add must run before a picture is shown, as Show takes its template from Assets.
 * Stocked builds a storage, switches it to its purchased look and fills its pallets with counts
 * from Stock; Show lays the result into a world and writes counts from Stock on the pallets'
 * canvases.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The two storages, empty for the game and stocked for pictures.</summary>
internal static class Storages
{
    public static void Add()
    {
        foreach (string name in new[] { "HubStock", "OrderStock" })
        {
            Assets.Add(
                "Yards/" + name,
                () => new Template<Node>(() => Stocked(name, name == "HubStock" ? Platform.Barn : Platform.Orders))
            );
            Gallery.Add("Models/" + name, (_, world) => Show(name, world));
        }
        Gallery.Add(
            "Models/OrderStock/ForSale",
            (_, world) =>
            {
                // Built afresh rather than taken from "Yards/", whose template already wears the
                // purchased look.
                var storage = new Template<StorageView>(() => OrderStorage.Make(Platform.Orders, Site.Nowhere)).Make(
                    Buildings.Lay(world)
                );
                storage.SetViewLevel(0, false);
                storage.SetFactoryState(FactoryState.Unlocked);
                storage.SetPrice(300);
                storage.SetPurchaseProgress(0.6f);
            }
        );
    }

    private static void Show(string name, Node world)
    {
        var storage = Assets
            .Require<Template<Node>>("Yards/" + name)
            .Make(name == "HubStock" ? Buildings.Lay(world, 42) : Buildings.Lay(world));
        // Three pallets get 30, 19 and 8, as Stock(1) is 30 - 11 and Stock(2) is 30 - 22; Stock(0)
        // goes along as the full count.
        int i = 0;
        foreach (var pallet in storage.AllBelow<PalletView>())
            pallet.QuantityCanvas!.SetCount(Stock(i++), Stock(0));
    }

    /// <summary>The first one is full.</summary>
    private static int Stock(int pallet) => 30 - pallet * 11 % 30;

    /// <summary>As it looks on a good day.</summary>
    public static Node Stocked(string name, Platform platform)
    {
        var storage =
            name == "HubStock" ? Barn.Make(platform, Site.Nowhere) : OrderStorage.Make(platform, Site.Nowhere);
        storage.PurchasedView.SetActiveOptimize(true);
        storage.StorageStatusPanel.SetActiveOptimize(false);
        for (int i = 0; i < storage.Pallets.Count; i++)
            Pallets.Fill(storage.Pallets[i], Stock(i));
        return storage.Node;
    }
}
