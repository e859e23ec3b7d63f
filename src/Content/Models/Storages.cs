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
            Gallery.Add(
                "Models/" + name,
                (_, world) =>
                    Assets
                        .Require<Template<Node>>("Yards/" + name)
                        .Make(name == "HubStock" ? Buildings.Lay(world, 42) : Buildings.Lay(world))
            );
        }
        Gallery.Add(
            "Models/OrderStock/ForSale",
            (_, world) =>
            {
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

    /// <summary>As it looks on a good day.</summary>
    public static Node Stocked(string name, Platform platform)
    {
        var storage =
            name == "HubStock" ? Barn.Make(platform, Site.Nowhere) : OrderStorage.Make(platform, Site.Nowhere);
        storage.PurchasedView.SetActiveOptimize(true);
        storage.StorageStatusPanel.SetActiveOptimize(false);
        for (int i = 0; i < storage.Pallets.Count; i++)
            Pallets.Fill(storage.Pallets[i], 17 - i * 5 % 12);
        return storage.Node;
    }
}
