/*
 * Buys the order storage once the soft currency covers its price, and lets BuyInTown check the
 * purchase through a callback.
 */
using Game;

namespace Bench;

/// <summary>Buys the order storage as soon as he can.</summary>
internal sealed class BuyStorage(Player player) : Activity(player)
{
    public override Priority Priority => Priority.Collect;

    public override bool TryDo()
    {
        // The pattern fails for null too, so a missing storage is passed over like a bought one.
        if (
            Get<IStorageController>().OrderStock is not { IsPurchased: false } storage
            || Get<ISoftCurrency>().SoftAmount
                < Get<IStorageController>().GetStoragePrice(Get<IStorageController>().OrderStockId)
        )
            return false;
        return Player.BuyInTown(storage.View.Node, "the order storage", () => storage.IsPurchased);
    }
}
